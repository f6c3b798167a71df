#pragma once

#include "engine/tree/Component.h"
#include "services/StandIn.h"

namespace services {

// The platform's own question for a rating: first it is asked for, then shown. Nobody learns what the player
// said. Here it is a sheet with stars.
class Reviews {
 public:
  using Answered = engine::ActionWith<Outcome>;
  static void Request(Answered done);
  // Done when the sheet is gone, however that was.
  static void Launch(Answered done);
};

// It on the screen, above everything.
class ReviewSheet : public engine::Component {
 public:
  static void Describe(engine::Description<ReviewSheet, engine::Component>& it);
  void Close();
  Reviews::Answered onClosed;
};

}  // namespace services
