#include "services/ads/HouseAd.h"

#include <cmath>

#include "engine/app/Clock.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace services {

void HouseAdScreen::Describe(Description<HouseAdScreen, Component>& it) {
  it.Fields(FIELD(picture), FIELD(ring), FIELD(prizeSign), FIELD(ribbon), FIELD(title), FIELD(line),
            FIELD(prize), FIELD(countdown), FIELD(clock), FIELD(close))
      .Operations(OPERATION(Close), OPERATION(Tap));
}
REGISTER(HouseAdScreen);

HouseAdScreen* HouseAdScreen::Open(const HouseAd& ad, float seconds) {
  Node* sheet = Template::Find("UI/HouseAd").Instantiate();
  auto* screen = sheet ? sheet->GetBelow<HouseAdScreen>() : nullptr;
  if (!screen) return nullptr;
  Scenes::Survive(sheet);
  screen->seconds = seconds;
  screen->picture->SetSprite(ad.picture);
  screen->ribbon->SetText(ad.ribbon);
  screen->title->SetText(ad.title);
  screen->line->SetText(ad.line);
  for (Label* label : {screen->title.Get(), screen->line.Get()}) label->SetLineSpacing(ad.lineSpacing);
  screen->prizeSign->SetSprite(ad.prizeSign);
  screen->prize->SetText(ad.prize);
  screen->prize->node->Parent()->SetActive(!ad.prize.empty());
  return screen;
}

void HouseAdScreen::EachFrame() {
  constexpr float longest = 120;  // nobody is there to close it
  bool wasSeen = passed >= seconds;
  passed += Clock::UnscaledDelta();
  if (wasSeen && passed >= longest) return Close();
  if (wasSeen) return;
  countdown->SetText(std::to_string(int(std::ceil(std::max(0.f, seconds - passed)))));
  ring->SetFillAmount(1 - passed / seconds);
  if (passed < seconds) return;
  clock->SetActive(false);
  close->SetActive(true);
  onSeen();
}

void HouseAdScreen::Close() {
  if (passed < seconds) return;
  Destroy(node->Root());
  onClosed();
}

}  // namespace services
