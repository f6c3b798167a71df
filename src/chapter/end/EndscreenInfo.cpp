#include "chapter/end/EndscreenInfo.h"

#include "accounts/LoginHandler.h"
#include "accounts/popups/LoginPopup.h"
#include "accounts/popups/WelcomePopup.h"
#include "browse/chapters/FavouriteButton.h"
#include "browse/home/ShareUtility.h"
#include "browse/home/StoryShelf.h"
#include "browse/opening/StoryPlayHandler.h"
#include "chapter/end/NextChapterDetails.h"
#include "chapter/end/RecomendStoryIcon.h"
#include "engine/app/Screen.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "state/ProgressionData.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void EndscreenInfo::Describe(Description<EndscreenInfo, Component>& it) {
  it.Fields(FIELD(categoryName), FIELD(storyName), FIELD(completedText), FIELD(RecommendStoryText),
            FIELD(StoryThumb), FIELD(favorite), FIELD(ChapterEndPanel), FIELD(storyEndPanel),
            FIELD(LoginButton), FIELD(farewell), FIELD(hero), FIELD(card), FIELD(recomendStories))
      .Operations(OPERATION(OnShare), OPERATION(OnLoginTap));
}
REGISTER(EndscreenInfo);

void EndscreenInfo::SetInfo(const Place& next, bool storyCompleted) {
  auto config = G::ResolveStoryConfig(next.story);
  if (!config) return;
  categoryName->SetText(TextLocalization::Get(G::GetGenreDisplayKey(config)));
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(next.story));
  favorite->SetInfo(next.story, "levelend");
  ChapterEndPanel->node->SetActive(!storyCompleted);
  storyEndPanel->SetActive(storyCompleted);
  storyCompleted ? ShowCompleted(next.story) : ChapterEndPanel->SetInfo(next);
  ShowPicture(next);
  // In an opened foldable, once everything has its place.
  Screen::OnChanged->Add({this, [this, next] { After(0, {this, &EndscreenInfo::ShowPicture, next}); }});
}

// Of its three pictures the one whose shape is nearest to the room, so that nobody loses their head.
void EndscreenInfo::ShowPicture(const Place& next) {
  auto story = G::ResolveStoryConfig(next.story);
  if (!story) return;
  float shape = hero->Size().x / hero->Size().y;
  bool isHigh = shape < 1.15f;
  bool isWide = shape > 1.5f;
  if (isWide) return story->SetBanner(next.part, StoryThumb);
  isHigh ? story->SetIntroImage(next.part, StoryThumb, false) : story->SetHero(next.part, StoryThumb);
}

void EndscreenInfo::ShowCompleted(int story) {
  bool isEpisode = G::IsMicrodramaStory(story), isLost = MiniGameDataManager::IsLost(story);
  auto stories = StoryShelf::GetRecommandedList(int(recomendStories.size()));
  const char* otherWay = "other_way_leads_on";
  completedText->SetText(TextLocalization::Get(isEpisode                    ? "microdrama_end_completed"
                                               : isLost && !stories.empty() ? otherWay
                                                                            : "end_screen_storycompleted"));
  RecommendStoryText->SetText(
      TextLocalization::Get(isEpisode ? "microdrama_play_next" : "Check_out_these_recommendations"));
  RecommendStoryText->node->SetActive(!stories.empty());
  farewell->node->SetActive(stories.empty());
  LocalizeConstants::SetDescription(farewell,
                                    TextLocalization::Get(isEpisode ? "microdrama_end_completed_text"
                                                          : isLost  ? otherWay
                                                                    : "end_screen_storycompleted_text"));
  for (size_t i = 0; i < recomendStories.size(); ++i) {
    bool isShown = i < stories.size();  // else its place stays free, and the others keep their shape
    auto* group = recomendStories[i]->node->Need<CanvasGroup>();
    group->SetAlpha(isShown);
    group->interactable = isShown;
    if (isShown) recomendStories[i]->SetInfo(stories[i], {this, &EndscreenInfo::OnTapRecommend});
  }
  if (!stories.empty()) MakeRoomForCovers();
}

// They are higher than the words about a chapter. The story's own picture gives what it can.
void EndscreenInfo::MakeRoomForCovers() {
  constexpr float wished = 250, kept = 600;
  float room = std::clamp(hero->Size().y - kept, 0.f, wished);
  for (Node* part : {card->Parent(), card.Get()}) part->SetSizeDelta(part->SizeDelta() + Vec2{0, room});
  hero->SetSizeDelta(hero->SizeDelta() - Vec2{0, room});
  hero->SetAnchoredPosition(hero->AnchoredPosition() + Vec2{0, room / 2});
}

void EndscreenInfo::OnTapRecommend(int story) {
  StoryPlayHandler::OnPlayStory(story, "story_complete_recommend");
}

void EndscreenInfo::OnShare() { ShareUtility::OnShare("levelend"); }

// --- An account, to keep the stories in

void EndscreenInfo::Enabled() {
  ShowLogin();
  LoginHandler::onLogoutCallback->Add({this, &EndscreenInfo::ShowLogin});
  ProgressionData::OnProgressionDataUpdated->Add({this, &EndscreenInfo::OnCloudDataUpdate});
  GameManager::OnLoginProcessComplete->Add({this, &EndscreenInfo::OnLoginProcessComplete});
}

// With the progress of another device the reader stands somewhere else.
void EndscreenInfo::OnCloudDataUpdate() {
  G::ChangeLanguage(G::currentLanguage);
  Scenes::Load("_StoriesSelection");
}

void EndscreenInfo::ShowLogin() {
  LoginButton->SetActive(GameManager::GetFirebaseLoggedInPlatform() == SocialManager::Type::NONE &&
                         Popup::Exists("LoginPopup"));
}

void EndscreenInfo::OnLoginTap() {
  auto* popup = PopupManager::Instance().Open<LoginPopup>("LoginPopup");
  if (!popup) return;
  popup->SetInfo({});
  popup->Show();
}

void EndscreenInfo::OnLoginProcessComplete(bool success) {
  ShowLogin();
  if (success) WelcomePopup::Open({});
}

}  // namespace vym
