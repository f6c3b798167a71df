#include "browse/chapters/PartTabs.h"

#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void PartTabs::Describe(Description<PartTabs, Component>& it) {
  it.Fields(FIELD(part1), FIELD(part2), FIELD(chosen)).Operations(OPERATION(Choose));
}
REGISTER(PartTabs);

bool PartTabs::IsPart2Open(int story) { return GameConstants::IsStoryPartCompleted(story, 1); }

void PartTabs::SetInfo(int story, int openPart) {
  auto config = GameConstants::ResolveStoryConfig(story);
  node->SetActive(config && config->GetNumberOfParts() > 1);
  part2->node->GetOrAdd<CanvasGroup>()->SetAlpha(IsPart2Open(story) ? 1 : 0.6f);
  for (auto [tab, number] : {std::pair{part1, 1}, {part2, 2}}) {
    if (Node* mark = tab->node->FindBelow("complete")) {
      mark->SetActive(GameConstants::IsStoryPartCompleted(story, number));
    }
  }
  Show(openPart);
}

void PartTabs::Show(int part) {
  open = part;
  for (auto [tab, number] : {std::pair{part1, 1}, {part2, 2}}) {
    tab->node->GetBelow<Label>(Hidden::Too)->SetText(LocalizeConstants::Numbered("part", number));
    tab->node->Need<ToggleImage>()->ToggleImageTo(part == number);
  }
}

void PartTabs::Choose(int part) {
  if (part == open) return;
  Show(part);
  chosen.Raise(part);
}

}  // namespace vym
