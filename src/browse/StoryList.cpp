#include "browse/StoryList.h"

#include "core/GameConstants.h"
#include "core/GameManager.h"
#include "engine/Button.h"
#include "engine/Describe.h"
#include "engine/Image.h"
#include "engine/Template.h"
#include "ui/OKPopup.h"
#include "ui/PopupManager.h"
#include "ui/TextLocalization.h"

using namespace engine;

namespace vym {

void StoryList::Describe(Description<StoryList, Component>& it) { it.Fields(FIELD(rows)); }
REGISTER(StoryList);

void StoryList::Started() {
  Template card = Template::Find("UI/StorySelection/StoryRow");
  for (int story : GameManager::gameConfigManager->GetAvailableStories()) {
    auto config = GameConstants::ResolveStoryConfig(story);
    Button* row = config ? card.Instantiate<Button>(rows) : nullptr;
    if (!row) continue;
    config->SetBanner(1, row->node->GetBelow<Image>());
    row->click.Add({this, &StoryList::ShowStory, story});
  }
}

void StoryList::ShowStory(int story) {
  auto* page = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!page) return;
  page->SetInfo(TextLocalization::Get(fmt::format("story{}name", story)),
                TextLocalization::Get(fmt::format("story_description_{}", story)));
  page->Show();
}

}  // namespace vym
