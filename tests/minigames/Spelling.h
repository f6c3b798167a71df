#pragma once

#include <vector>

#include "engine/Finger.h"
#include "engine/tree/Scenes.h"
#include "minigames/words/LetterWheel.h"

// The player's finger on the wheel of letters: goes from one to the next.
inline void Spell(const std::string& word, bool letsGo = true) {
  using Letter = vym::WordConnect::LetterUI;
  auto* game = engine::Scenes::Find<vym::WordConnect::LetterWheel>();
  if (!game) throw std::runtime_error("there are no letters");
  auto dealt = game->node->AllBelow<Letter>();
  std::vector<engine::Ref<Letter>> wheel(dealt.begin(), dealt.end());  // another level may come meanwhile
  for (size_t i = 0; i < word.size(); ++i) {
    auto letter = std::ranges::find_if(
        wheel, [&](const engine::Ref<Letter>& one) { return one && one->Text() == word.substr(i, 1); });
    if (letter == wheel.end()) throw std::runtime_error("the wheel can't spell " + word);
    engine::Vec2 from = engine::Input::Current().at, way = Finger::On((*letter)->node) - from;
    wheel.erase(letter);
    for (int step = 1; i > 0 && step <= 6; ++step) Finger::MoveTo(from + way * (float(step) / 6));
    if (i == 0) Finger::Press(from + way);
  }
  if (letsGo) Finger::Release();
}
