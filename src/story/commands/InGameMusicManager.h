#pragma once

#include <vector>

#include "engine/sound/AudioSource.h"
#include "engine/tree/Component.h"

namespace vym {

// The music of a chapter, by its number.
class InGameMusicManager : public engine::Component {
 public:
  static void Describe(engine::Description<InGameMusicManager, engine::Component>& it);

  void SoundToggle(float volume);

 protected:
  void Started() override;

 private:
  int ClipFor(int chapter) const;  // -1: the source keeps its own
  engine::Task Play();

  engine::Ref<engine::AudioSource> musicManager;
  std::vector<engine::Sound> audioclips;
};

}  // namespace vym
