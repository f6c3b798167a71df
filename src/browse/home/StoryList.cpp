#include "browse/home/StoryList.h"

#include "ads/consent/ConcentPopups.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Button.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void StoryList::Describe(Description<StoryList, Component>& it) { it.Fields(FIELD(rows)); }
REGISTER(StoryList);

void StoryList::Started() {
  SceneUtils::hideChapterDetailsPopup();
  if (auto* sounds = SoundManager::Instance()) sounds->ResumeMusic();
  Template card = Template::Find("UI/StorySelection/StoryRow");
  for (int story : GameManager::gameConfigManager->GetAvailableStories()) {
    auto config = GameConstants::ResolveStoryConfig(story);
    Button* row = config ? card.Instantiate<Button>(rows) : nullptr;
    if (!row) continue;
    config->SetBanner(1, row->node->GetBelow<Image>());
    auto* name = row->node->GetBelow<TextLocalize>();
    name->key = fmt::format("story{}name", story);
    name->Localize();
    auto* genre = row->node->FindBelow("genre")->GetBelow<TextLocalize>();
    genre->key = GameConstants::GetGenreDisplayKey(config);
    genre->Localize();
    row->click.Add({this, &StoryList::ShowStory, story});
  }
  ConcentPopups::HandleConcentPopups();
}

void StoryList::ShowStory(int story) { node->Need<StoryPlayHandler>()->OnPlayStory(story, "home", 1); }

}  // namespace vym
