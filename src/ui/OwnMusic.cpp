#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

// The music of a screen that has its own. That of home waits as long as it is there.
class OwnMusic : public AudioSource {
 public:
  static void Describe(Description<OwnMusic, AudioSource>&) {}
  OwnMusic() { loop = playsAtOnce = true; }

 protected:
  void Enabled() override {
    AudioSource::Enabled();
    auto* home = SoundManager::Instance();
    holdsHome = home && !home->IsPaused();
    if (holdsHome) home->PauseMusic();
  }
  void Disabled() override {
    AudioSource::Disabled();
    auto* home = SoundManager::Instance();
    if (holdsHome && home) home->ResumeMusic();
  }

 private:
  bool holdsHome = false;
};
REGISTER(OwnMusic);

}  // namespace vym
