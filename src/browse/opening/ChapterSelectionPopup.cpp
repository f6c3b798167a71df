#include "browse/opening/ChapterSelectionPopup.h"

#include "analytics/events/StoryNoticeEvents.h"
#include "browse/chapters/ChapterListScript.h"
#include "browse/chapters/ChapterPreview.h"
#include "browse/chapters/FavouriteButton.h"
#include "browse/home/ShareUtility.h"
#include "browse/opening/StoryPlayHandler.h"
#include "economy/panels/OutOfCurrencyPopup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterSelectionPopup::Describe(Description<ChapterSelectionPopup, MessagePopup>& it) {
  it.Fields(FIELD(preview), FIELD(favorite), FIELD(categoryName), FIELD(dealsUI), FIELD(allChaptersText))
      .Operations(OPERATION(OnPlayStory), OPERATION(CloseOverride), OPERATION(OnShare), OPERATION(OnFavorite),
                  OPERATION(OpenChapterList));
}
REGISTER(ChapterSelectionPopup);

void ChapterSelectionPopup::SetInfo(int story, const std::string& storySource) {
  G::StartLevelSource = storySource.empty() ? ChapterSelectSource : storySource;
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(G::ResolveStoryConfig(story))));
  LocalizeConstants::SetDescription(titleText, LocalizeConstants::StoryLocalized(story));
  favorite->SetInfo(story, "story_landing_page");
  preview->SetInfo(story);
  if (G::IsMicrodramaStory(story)) allChaptersText->SetKey("episodes");
  dealsUI->SetActive(!G::IsMicrodramaStory(story) && DynamicConstants::EnableDeals(story));
}

void ChapterSelectionPopup::OnPlayStory() {
  StoryPlayHandler::OnPlayStory(preview->Selected(), G::StartLevelSource);
}

void ChapterSelectionPopup::OpenChapterList() {
  Tell("tap", "chapters_button");
  ChapterListScript::Open({.story = preview->Selected().story,
                           .source = "story_landing_page",
                           .play = {this, &ChapterSelectionPopup::PlayFromList}});
}

void ChapterSelectionPopup::PlayFromList(const Place& chapter) {
  StoryPlayHandler::OnPlayStory(chapter, "chapter_list");
}

void ChapterSelectionPopup::OnShare() {
  Tell("tap", "share");
  ShareUtility::OnShare("story_landing_page");
}

void ChapterSelectionPopup::OnFavorite() { Tell("tap", "heart"); }

void ChapterSelectionPopup::Tell(const std::string& action, const std::string& button) const {
  StoryNoticeEvents::StoryLandingPopupEvents(action, button, preview->Selected());
}

void ChapterSelectionPopup::Show() {
  Tell("shown", "");
  MessagePopup::Show();
}

void ChapterSelectionPopup::Close() {
  OutOfCurrencyPopup::CloseOpen();
  Tell("hide", "close");
  MessagePopup::Close();
}

void ChapterSelectionPopup::CloseOverride() {
  Tell("tap", "close");
  MessagePopup::Close();
}

}  // namespace vym
