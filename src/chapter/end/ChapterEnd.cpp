#include "chapter/end/ChapterEnd.h"

#include "accounts/AppRequestReview.h"
#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/ChapterEndEvents.h"
#include "analytics/events/StoryLaunchEvents.h"
#include "browse/chapters/ChapterListScript.h"
#include "browse/home/SocialMediaOpener.h"
#include "browse/home/popups/StoryRecomendationHelper.h"
#include "browse/opening/ChapterPrice.h"
#include "chapter/end/ChapterEndPlay.h"
#include "chapter/end/EndscreenInfo.h"
#include "chapter/end/FollowInstagramPopup.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/LiveOpsManager.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "story/stage/CameraManager.h"
#include "ui/MathUtil.h"
#include "ui/SceneUtils.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static const OnDevice<int> InstagramPopupCount{"InstagramPopupCount"};
static PerLaunch<bool> SessionInstagramPopupShown{false};

void ChapterEnd::Describe(Description<ChapterEnd, Component>& it) {
  it.Fields(FIELD(headerPanel), FIELD(chapterDetails), FIELD(footerPanel), FIELD(promo), FIELD(MoveIcon),
            FIELD(replay), FIELD(MoveText), FIELD(replayText), FIELD(chaptersText), FIELD(nextButtonText),
            FIELD(endscreenInfo))
      .Operations(OPERATION(OnNext), OPERATION(Replay), OPERATION(Home), OPERATION(OpenChapterList),
                  OPERATION(FollowInsta));
}
REGISTER(ChapterEnd);

void ChapterEnd::Started() {
  finished = Place::Ended();
  next = Place::Current();
  CameraManager::Instance()->SetEnabled(false);
  G::open_settings_source = "chapter_end";
  VymFireBaseHelper::LogFireBaseEvent(
      "screen", {{"story_type", EventContext::GetCurrentStoryType()},
                 {"end_screen", fmt::format("{} {}", G::getStoryName(), finished.part)},
                 {"content_name", EventContext::StoryPartName(finished), G::IsMicrodramaStory()},
                 {"level", finished.Combined(), G::IsMicrodramaStory()}});
  endscreenInfo->SetInfo(next, finished.EndsStory());
  if (!finished.EndsStory() && IsNextOut())
    nextButtonText->SetKey(G::IsMicrodramaStory() ? "next_episode" : "next_chapter");
  if (IsLost()) nextButtonText->SetKey("try_another_way");
  replay->SetActive(!IsLost());  // that is what its strong button does
  replayText->SetText(TextLocalization::Get(G::IsMicrodramaStory() ? "watch_again" : "read_again"));
  chaptersText->SetText(LocalizeConstants::ChaptersLocalized());
  SlideIn();
  ShowMoves();
  if (MoveIcon->IsActive()) ChapterEndEvents::DisplayNextOnLevelEndEvent();
  if (auto* sounds = SoundManager::Instance()) sounds->ResumeMusic();
  StoreConstants::MoveDeductionCallback->Add({this, &ChapterEnd::ShowMoves});
  LiveOpsManager::onEventChanged->Add({this, &ChapterEnd::ShowMoves});
  AppRequestReview::OnRateUsPopupClose->Add({this, &ChapterEnd::Continue});
}

// What the next chapter costs, once it is out; that a story is free for a while can begin and end meanwhile.
void ChapterEnd::ShowMoves() {
  int cost = IsNextOut() ? ChapterPrice::Of(next).amount : 0;
  MoveIcon->SetActive(cost > 0);
  MoveText->SetText(MathUtil::FormatNumber(cost));
}

bool ChapterEnd::IsNextOut() const {
  return DynamicConstants::IsChapterUnlocked(next.story, next.Combined());
}

bool ChapterEnd::IsLost() const { return MiniGameDataManager::IsLost(finished.story); }

// --- The buttons

bool ChapterEnd::CanShowRateUs() const {
  int chapters = G::OnSessionPlayedChapterCount;
  return (chapters == 1 || chapters == 3) && !AppRequestReview::hasRated;
}

void ChapterEnd::OnNext() {
  if (IsLost()) return Replay();
  if (finished.EndsStory()) {
    if (StoryRecomendationHelper::HandleStoryRecomendation("end_screen", {this, &ChapterEnd::Continue}))
      return;
  } else if (CanShowRateUs()) {
    return AppRequestReview::RequestNativeReviewAndContinue(this);
  } else if (CanShowFollowInstaPopup()) {
    return ShowFollowInstaPopup();
  }
  Continue();
}

// Twice ever, and not to who has been there.
bool ChapterEnd::CanShowFollowInstaPopup() const {
  return G::OnSessionPlayedChapterCount == 2 && InstagramPopupCount <= 1 && !SessionInstagramPopupShown;
}

void ChapterEnd::ShowFollowInstaPopup() {
  auto* invitation = PopupManager::Instance().Open<FollowInstagramPopup>("FollowPopup");
  if (!invitation) return Continue();
  SessionInstagramPopupShown = true;
  InstagramPopupCount += 1;
  auto text = [](const char* key) { return TextLocalization::Get(key); };
  invitation->SetInfo(text("follow_title"), text("follow_insta_comingsoonchapter"),
                      {this, &ChapterEnd::FollowAndContinue}, {this, &ChapterEnd::Continue},
                      text("follow_us"), text("later"));
  invitation->Show();
}

void ChapterEnd::FollowAndContinue() {
  FollowInsta();
  Continue();
}

void ChapterEnd::Continue() {
  (*EventContext::storyCompleteActions)["button_name"] = "next";
  ChapterEndEvents::TriggerLevelContinueEvents(MoveIcon->IsActive());
  if (finished.EndsStory() || !IsNextOut()) return SceneUtils::GoHome();
  G::select_content_source = "end_screen";
  if (next.part != finished.part) {
    StoryLaunchEvents::SelectContentFirebaseEvents(next.story, next.part, "unlocked", "end_screen");
  }
  Play(next, "end_screen_next");
}

void ChapterEnd::Replay() {
  ChapterEndEvents::ReplayLevelFirebaseEvents("end_screen");
  Play(finished, "end_screen_replay");
}

void ChapterEnd::Play(const Place& chapter, const std::string& source) {
  if (auto* launcher = node->Get<ChapterEndPlay>()) launcher->Play(chapter, source);
}

void ChapterEnd::OpenChapterList() {
  ChapterListScript::Open(
      {.story = next.story, .source = "levelend", .play = {this, &ChapterEnd::PlayFromList}});
}

void ChapterEnd::Home() {
  (*EventContext::storyCompleteActions)["button_name"] = "home";
  SceneUtils::GoHome("end_screen_home");
}

void ChapterEnd::FollowInsta() {
  ChapterEndEvents::TriggerInstagramPopupEvents("opened", "levelend_next");
  InstagramPopupCount = 5;
  node->Need<SocialMediaOpener>()->InstagramOpener(false);
}

void ChapterEnd::SlideIn() {
  struct Part {
    Node* area;
    float from, delay;
  };
  for (const Part& part : {Part{chapterDetails, -2000, 0},
                           {headerPanel, 300, 0.5f},
                           {footerPanel, -500, 0.5f},
                           {promo, -500, 0.5f}}) {
    Vec2 place = part.area->AnchoredPosition();
    part.area->SetAnchoredPosition(place + Vec2{0, part.from});
    Tween::Move(part.area, place, 0.5f).Eased(Ease::OutCubic).Delayed(part.delay);
  }
}

}  // namespace vym
