#include "chapter/episodes/SeekSign.h"

#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void SeekSign::Describe(Description<SeekSign, Component>& it) { it.Fields(FIELD(Arrow), FIELD(way)); }
REGISTER(SeekSign);

void SeekSign::Created() {
  for (const Ref<Image>& arrow : Arrow) places.push_back(arrow->node->AnchoredPosition().x);
}

void SeekSign::Show(const Course& next) {
  course = next;
  passed = 0;
  node->Need<CanvasGroup>()->SetAlpha(0);
  node->SetActive(true);
}

static float Smooth(float share) {
  share = std::clamp(share, 0.f, 1.f);
  return share * share * (3 - 2 * share);
}

void SeekSign::EachFrame() {
  auto [fadeIn, hold, fadeOut] = course;
  float whole = fadeIn + hold + fadeOut;
  passed += Clock::UnscaledDelta();
  if (passed >= whole) return Hide();
  float share = passed / whole;
  node->Need<CanvasGroup>()->SetAlpha(passed < fadeIn ? Smooth(passed / fadeIn)
                                                      : 1 - Smooth((passed - fadeIn - hold) / fadeOut));
  for (size_t i = 0; i < Arrow.size(); ++i) {
    Node* arrow = Arrow[i]->node;
    arrow->SetAnchoredPosition({places[i] + way * 20 * share, arrow->AnchoredPosition().y});
    Arrow[i]->SetAlpha((1 - 0.35f * share) * (0.4f + 0.3f * float(i)));
  }
}

}  // namespace vym
