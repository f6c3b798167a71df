#pragma once

#include "engine/sound/Sound.h"
#include "flow/Command.h"

namespace flow {

// <PlayMusic music="Music/Calm" fadeDuration="2"/>
class PlayMusic : public Command {
 public:
  static void Describe(engine::Description<PlayMusic, Command>& it);
  void OnEnter() override;
  const engine::Sound& Music() const { return music; }

 private:
  engine::Sound music;
  bool loop = true;
  float fadeDuration = 2;
};

}  // namespace flow
