#pragma once

#include "engine/tree/Component.h"

namespace vym {

// The sign of waiting that a screen shows until the server has said the time. After two tries it goes without
// a word.
class ServerTimeFetcher : public engine::Component {
 public:
  static void Describe(engine::Description<ServerTimeFetcher, engine::Component>& it);
  void FetchServerDate(engine::Action onFetchDate);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  engine::Task Retry();
  void OnTime(int64_t now);
  engine::Action onFetchDate;
};

}  // namespace vym
