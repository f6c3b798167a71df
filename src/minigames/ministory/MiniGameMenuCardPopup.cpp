#include "minigames/ministory/MiniGameMenuCardPopup.h"

#include "analytics/EventContext.h"
#include "analytics/events/MiniStoryEvents.h"
#include "analytics/events/StoreEvents.h"
#include "engine/app/Random.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// --- An attempt

void MiniGameOptionsHolder::Describe(Description<MiniGameOptionsHolder, Component>& it) {
  it.Fields(FIELD(optionsTextElements), FIELD(ticks), FIELD(crosses), FIELD(pass), FIELD(fail));
}
REGISTER(MiniGameOptionsHolder);

void MiniGameOptionsHolder::Populate(const MiniStoryData& story,
                                     const MiniGameDataManager::Attempt& attempt) {
  size_t cells = std::min({attempt.size(), story.choicePoints.size(), optionsTextElements.size()});
  for (size_t i = 0; i < cells; ++i) {
    bool isRight = attempt[i] == story.choicePoints[i].correctOptionID;
    LocalizeConstants::SetDescription(optionsTextElements[i], story.choicePoints[i].TextOf(attempt[i]));
    ticks.at(i)->SetActive(isRight);
    crosses.at(i)->SetActive(!isRight);
  }
  bool isPassed = MiniGameDataManager::IsRight(story, attempt);
  pass->SetActive(isPassed);
  fail->SetActive(!isPassed);
}

// --- The card

void MiniGameMenuCardPopup::Describe(Description<MiniGameMenuCardPopup, MessagePopup>& it) {
  it.Fields(FIELD(choicePoints), FIELD(answers), FIELD(priceText), FIELD(rows), FIELD(hearts),
            FIELD(unlockSolutionObject), FIELD(solutionUnlockedObject))
      .Operations(OPERATION(OnClickContinueButton), OPERATION(OnBuy));
}
REGISTER(MiniGameMenuCardPopup);

// Nothing can be bought for money here, so only tests see the answers.
static const Synced<bool> isSolutionOwned{"menucard_owned_{}"};

void MiniGameMenuCardPopup::SetInfo(const UnlockOffer& made) {
  offer = made;
  currentStoryData = MiniGameDataManager::LoadStoryDataByID(offer.storyID);
  solution = currentStoryData ? IAPItem::Find(currentStoryData->iapItem) : nullptr;
  if (!solution) return;
  priceText->SetText(solution->localizedPriceString());
  bool isKnown = isSolutionOwned.Of(offer.storyID) || HasFoundIt();
  unlockSolutionObject->SetActive(!isKnown);
  solutionUnlockedObject->SetActive(isKnown);
  endReason = MiniGameDataManager::IsLost(offer.storyID) ? "lose" : "win";
  ShowChecklist();
}

bool MiniGameMenuCardPopup::HasFoundIt() const {
  return std::ranges::any_of(
      MiniGameDataManager::LoadAllAttempts(offer.storyID),
      [this](const auto& attempt) { return MiniGameDataManager::IsRight(*currentStoryData, attempt); });
}

void MiniGameMenuCardPopup::ShowChecklist() {
  const auto& points = currentStoryData->choicePoints;
  for (size_t i = 0; i < std::min(points.size(), choicePoints.size()); ++i) {
    choicePoints[i]->SetText(points[i].Title());
    answers.at(i)->SetText(points[i].TextOf(points[i].correctOptionID));
  }
  constexpr int fewestRows = 9;
  auto attempts = MiniGameDataManager::LoadAllAttempts(offer.storyID);
  totalAttempt = int(attempts.size());
  std::ranges::reverse(attempts);
  for (const auto& attempt : attempts) {
    Template::Find("UI/MiniStory/Attempt")
        .Instantiate<MiniGameOptionsHolder>(rows)
        ->Populate(*currentStoryData, attempt);
  }
  for (int row = totalAttempt; row < fewestRows; ++row) {
    Template::Find("UI/MiniStory/NoAttempt").Instantiate(rows);
  }
}

static void TellScorecard(const std::string& action, const std::string& button, int attempts,
                          const std::string& endReason, int story) {
  MiniStoryEvents::MiniStoryScorecard(action, button, EventContext::HasChoices, attempts, endReason,
                                      isSolutionOwned.Of(story) ? "unlocked" : "locked");
}

// A story without a scorecard, or without its offer, has nothing to show and holds nobody up.
void MiniGameMenuCardPopup::Show() {
  if (!solution) {
    Popup::Close();
    return offer.onAfterClose();
  }
  MessagePopup::Show();
  TellScorecard("shown", "", totalAttempt, endReason, offer.storyID);
  StoreEvents::TriggerStoryIapEvent("ministory_unlock_popup", "shown", "", solution,
                                    {.source = offer.source});
  Start(SpawnHearts());
}

void MiniGameMenuCardPopup::OnBuy() {
  if (G::isNetConnected("ministory_unlock_popup")) solution->Tap(offer.source, "", "", totalAttempt);
}

void MiniGameMenuCardPopup::CloseThis(const std::string& button) {
  TellScorecard("tap", button, totalAttempt, endReason, offer.storyID);
  EventContext::HasChoices = false;
  offer.onBeforeClose();
  Popup::Close();
  offer.onAfterClose();
}

// Hearts rise behind the card.
Task MiniGameMenuCardPopup::SpawnHearts() {
  constexpr float screenTop = 1500, aside = 450;
  while (true) {
    Node* heart = Template::Find("UI/MiniStory/Heart").Instantiate(hearts);
    heart->SetRotation(Random::Range(-30.f, 30.f));
    heart->SetScale(Random::Range(0.25f, 1.f));
    heart->SetAnchoredPosition({Random::Range(-aside, aside), 0});
    heart->Need<Image>()->SetAlpha(Random::Range(0.1f, 0.4f));
    float speed = Random::Range(200.f, 300.f);
    Tween::MoveY(heart, screenTop, screenTop / speed);
    Destroy(heart, screenTop / speed);
    co_await Seconds(Random::Range(0.1f, 0.6f));
  }
}

}  // namespace vym
