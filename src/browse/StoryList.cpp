#include "browse/StoryList.h"

#include "browse/StoryPlayHandler.h"
#include "core/GameConstants.h"
#include "core/GameManager.h"
#include "engine/Button.h"
#include "engine/Describe.h"
#include "engine/Image.h"
#include "engine/Template.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/TextLocalize.h"

using namespace engine;

namespace vym {

void StoryList::Describe(Description<StoryList, Component>& it) { it.Fields(FIELD(rows)); }
REGISTER(StoryList);

void StoryList::Started() {
  SceneUtils::hideChapterDetailsPopup();
  if (auto* sounds = SoundManager::instance->Get()) sounds->ResumeMusic();
  Template card = Template::Find("UI/StorySelection/StoryRow");
  for (int story : GameManager::gameConfigManager->GetAvailableStories()) {
    auto config = GameConstants::ResolveStoryConfig(story);
    Button* row = config ? card.Instantiate<Button>(rows) : nullptr;
    if (!row) continue;
    config->SetBanner(1, row->node->GetBelow<Image>());
    auto* name = row->node->GetBelow<TextLocalize>();
    name->key = fmt::format("story{}name", story);
    name->Localize();
    row->click.Add({this, &StoryList::ShowStory, story});
  }
}

void StoryList::ShowStory(int story) { node->Need<StoryPlayHandler>()->OnPlayStory(story, "home", 1); }

}  // namespace vym
