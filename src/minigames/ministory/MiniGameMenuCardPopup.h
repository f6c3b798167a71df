#pragma once

#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOfferPopup.h"
#include "minigames/ministory/MiniGameDataManager.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// A way through a mini story: each answer with its tick or cross, and whether all were right.
class MiniGameOptionsHolder : public engine::Component {
 public:
  static void Describe(engine::Description<MiniGameOptionsHolder, engine::Component>& it);
  void Populate(const MiniStoryData& story, const MiniGameDataManager::Attempt& attempt);

 private:
  std::vector<engine::Ref<engine::Label>> optionsTextElements;
  std::vector<engine::Ref<engine::Node>> ticks, crosses;
  engine::Ref<engine::Node> pass, fail;
};

// The scorecard of a mini story: all that the player tried, the newest on top, and for who has bought or
// found them the right answers.
class MiniGameMenuCardPopup : public UnlockOfferPopup {
 public:
  static void Describe(engine::Description<MiniGameMenuCardPopup, MessagePopup>& it);

  void SetInfo(const UnlockOffer& offer) override;
  void Show() override;
  void Close() override { CloseThis("close"); }
  void OnClickContinueButton() { CloseThis("continue"); }
  void OnBuy();

 private:
  void CloseThis(const std::string& button);
  bool HasFoundIt() const;
  void ShowChecklist();
  engine::Task SpawnHearts();

  const MiniStoryData* currentStoryData = nullptr;
  const IAPItem* solution = nullptr;
  UnlockOffer offer;
  int totalAttempt = 0;
  std::string endReason;

  std::vector<engine::Ref<engine::Label>> choicePoints, answers;
  engine::Ref<engine::Label> priceText;
  engine::Ref<engine::Node> rows, hearts, unlockSolutionObject, solutionUnlockedObject;
};

}  // namespace vym
