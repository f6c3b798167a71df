#include "chapter/end/ChapterCompletePopup.h"

#include "ads/VymAdHelper.h"
#include "analytics/EventContext.h"
#include "analytics/events/ChapterEndEvents.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "economy/wallet/CoinFlyAnimation.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "minigames/ministory/MiniGameDataManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "story/stage/CastList.h"
#include "story/stage/Character.h"
#include "story/stage/Figure.h"
#include "ui/MathUtil.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void ChapterCompletePopup::Describe(Description<ChapterCompletePopup, MessagePopup>& it) {
  it.Fields(FIELD(defaultCoinReward), FIELD(defaultDiamondReward), FIELD(rewarCoindBonus),
            FIELD(rewarDiamonddBonus), FIELD(claimDiamondObject), FIELD(bonusDiamondObject),
            FIELD(claimCoins), FIELD(bonusCoins), FIELD(bonusButton), FIELD(bonusButtonText), FIELD(feast),
            FIELD(cheer), FIELD(dressed), FIELD(bonusTimes))
      .Operations(OPERATION(OnClaim), OPERATION(OnClaim2x), OPERATION(PreClosePopup));
}
REGISTER(ChapterCompletePopup);

ChapterCompletePopup* ChapterCompletePopup::Offer(Action onComplete, const Action& save) {
  using Type = StoryConfig::STORY_TYPE;
  auto story = GameConstants::GetCurrentStoryConfig();
  Type type = story ? story->GetStoryType() : Type::STORY;
  if (type == Type::CHAT_STORY) return nullptr;
  auto* popup = PopupManager::Instance().Open<ChapterCompletePopup>("ChapterCompletePopup");
  if (!popup) return nullptr;
  popup->SetInfo(std::move(onComplete), save);
  popup->Show();
  return popup;
}

void ChapterCompletePopup::SetInfo(Action onComplete, const Action& save) {
  auto config = G::GetStoryConfig();
  bool mini = config && config->IsMiniStory();
  _onComplete = std::move(onComplete);
  EventContext::HasChoices = false;
  levelEndCoinsAwarded = DynamicConstants::CurrentLevelEndCoinsAwarded();
  levelEndDiamondsAwarded = DynamicConstants::CurrentLevelEndDiamondsAwarded();
  multiplier = DynamicConstants::CurrentEndScreenCoinRewardMutliplier();
  titleText->SetText(TextLocalization::Get(mini                     ? "claim_your_rewards"
                                           : G::IsMicrodramaStory() ? "episodecomplete"
                                                                    : "chaptercomplete"));
  feast->SetActive(!MiniGameDataManager::IsLost(G::currentStoryNumber));
  ShowCheer();
  defaultCoinReward->SetText(MathUtil::FormatNumber(levelEndCoinsAwarded));
  defaultDiamondReward->SetText(MathUtil::FormatNumber(levelEndDiamondsAwarded));
  rewarCoindBonus->SetText(MathUtil::FormatNumber(levelEndCoinsAwarded * multiplier));
  rewarDiamonddBonus->SetText(MathUtil::FormatNumber(levelEndDiamondsAwarded * multiplier));
  bonusTimes->SetText(fmt::format("{}x", multiplier));
  if (multiplier != 2) bonusButtonText->SetKey("more_of_it");
  bonusButton->SetActive(multiplier > 1 && (levelEndCoinsAwarded > 0 || levelEndDiamondsAwarded > 0));
  claimCoins->SetActive(levelEndCoinsAwarded > 0);
  bonusCoins->SetActive(levelEndCoinsAwarded > 0);
  claimDiamondObject->SetActive(levelEndDiamondsAwarded > 0);
  bonusDiamondObject->SetActive(levelEndDiamondsAwarded > 0);
  ChapterEndEvents::InterimScreenEvents("shown", levelEndCoinsAwarded, levelEndDiamondsAwarded, "", "");
  In(Store::Synced)
      .SetInt(fmt::format("S{}P{}C{}collected", G::currentStoryNumber, G::currentPlayingStoryPart,
                          G::currentChapterNumber),
              2);
  ChapterEndEvents::EndLevelFireBaseEvents(levelEndCoinsAwarded, levelEndDiamondsAwarded);
  // Last: with the books of the chapter the reader stands in the next one.
  winnings.Win({{levelEndCoinsAwarded, Reward::Type::COIN}, {levelEndDiamondsAwarded, Reward::Type::DIAMOND}},
               save);
}

static void Dress(Figure* figure, const CastList::Member& lead, const Node* onStage) {
  auto* clothes = onStage->Need<CharacterClothes>();
  figure->Play(lead, 1);
  figure->SetLit(true);
  figure->LookLike(*onStage->GetBelow<Figure>(Hidden::Too));
  figure->DoHair(onStage->Need<CharacterHairstyles>()->CurrentHair());
  figure->Wear(clothes->GetLevelDress(clothes->CurrentDress()));
  figure->Gesture();
  figure->Feel(2);
}

// As they are dressed on the stage. Who isn't there has a picture, and one more in the clothes of a part that
// is far from the usual ones.
void ChapterCompletePopup::ShowCheer() {
  CastList cast = CastList::Of(G::currentStoryNumber);
  const CastList::Member* lead = cast.Lead();
  if (!lead) return;
  Node* onStage = Scenes::FindNode(lead->name, Hidden::Too);
  auto* character = onStage ? onStage->Get<Character>() : nullptr;
  dressed->SetActive(character);
  cheer->node->SetActive(!character);
  if (character) return Dress(dressed->GetBelow<Figure>(Hidden::Too), *lead, character->GetClone()->node);
  std::string usual = "UI/Onlookers/Glad/" + lead->person;
  Sprite inPart = Sprite::FromPath(usual + "-" + lead->Outfit(1));
  cheer->SetSprite(inPart ? inPart : Sprite::FromPath(usual));
}

// Towers of hair need room, too.
void ChapterCompletePopup::Show() {
  MessagePopup::Show();
  auto* figure = dressed->GetBelow<Figure>();
  if (!figure) return;
  constexpr float usual = 90, room = 370, air = 1.85f;  // pixels a unit, above her neck; units above the hair
  float size = std::min(usual, room / (figure->Top() - air));
  figure->node->Parent()->SetScale({size, size});
}

// The store may have hidden it while the reward flew.
void ChapterCompletePopup::Enabled() {
  MessagePopup::Enabled();
  if (claimed) RequestEndScreenInterstitial();
}

void ChapterCompletePopup::OnClaim() {
  if (claimed) return;
  buttonSufix = "_claim";
  Claim();
  ChapterEndEvents::InterimScreenEvents("tap", levelEndCoinsAwarded, levelEndDiamondsAwarded, "claim", "");
}

void ChapterCompletePopup::OnClaim2x() {
  if (claimed) return;
  buttonSufix = "_claim_video";
  VymAdHelper::ShowRewardedVideo(G::GetChapterEnd2XPlacementID(), "interim",
                                 {this, &ChapterCompletePopup::OnVideoOver});
  ChapterEndEvents::InterimScreenEvents("tap", levelEndCoinsAwarded * multiplier,
                                        levelEndDiamondsAwarded * multiplier, "claim_video", "");
}

void ChapterCompletePopup::OnVideoOver(AdResult result) {
  if (result != AdResult::Rewarded) return;
  winnings.Double(multiplier);
  Claim();
}

void ChapterCompletePopup::Claim() {
  if (!std::exchange(claimed, true)) Start(FlyRewards());
}

// It stands before its amount.
static Node* SignOf(const Label* amount) { return amount->node->Parent()->Child(0); }

Task ChapterCompletePopup::FlyRewards() {
  co_await Frames(2);
  CoinFlyAnimation::StartAnimation({levelEndCoinsAwarded}, SignOf(defaultCoinReward));
  CoinFlyAnimation::StartAnimation({levelEndDiamondsAwarded, Reward::Type::DIAMOND},
                                   SignOf(defaultDiamondReward));
  winnings.Land();
  if (levelEndCoinsAwarded > 0 || levelEndDiamondsAwarded > 0) co_await RealSeconds(1.5);
  ChapterEndEvents::InterimScreenEvents("tap", -1, -1, "next", "");
  RequestEndScreenInterstitial();
}

void ChapterCompletePopup::Close() {
  if (node->IsActive()) ClosePopup("");
}

void ChapterCompletePopup::PreClosePopup() {
  buttonSufix = claimed ? "_close" : "_close_coin_collect";
  ClosePopup(buttonSufix.substr(1));
}

void ChapterCompletePopup::ClosePopup(const std::string& button) {
  ChapterEndEvents::InterimScreenEvents("hide", levelEndCoinsAwarded, levelEndDiamondsAwarded, button, "");
  claimed ? RequestEndScreenInterstitial() : Claim();
}

void ChapterCompletePopup::RequestEndScreenInterstitial() {
  if (std::exchange(endScreenRequested, true)) return;
  // Whoever has watched a video for an episode has seen enough.
  if (G::IsMicrodramaStory() && winnings.IsDoubled()) return OnAdOver();
  VymAdHelper::CheckForInterstitial("ChapterEndScreen", G::GetEndScreenIntPlacementID(),
                                    "endscreen" + buttonSufix, {this, &ChapterCompletePopup::OnAdOver});
}

void ChapterCompletePopup::OnAdOver() { std::exchange(_onComplete, {})(); }

}  // namespace vym
