#pragma once

#include "rewards/gifts/GiftPopup.h"
#include "rewards/gifts/SurpriseGiftData.h"

namespace engine {
class Label;
}

namespace vym {

enum class AdResult;
class GiftTag;
class ToggleImage;

// A gift that comes up between the choices of a chapter, once in each story. A video makes it bigger; whoever
// leaves takes it as it is.
class SurpriseGiftPopup : public GiftPopup {
 public:
  static void Describe(engine::Description<SurpriseGiftPopup, GiftPopup>& it);

  // Source: "dialogues" or "dressup_tray".
  virtual void SetInfo(const SurpriseData& gift, const std::string& source);
  void Show() override;
  void Close() override { Take("back_claim"); }
  void ClosePopup() { Take("close_claim"); }
  void OnClaim() { Take("claim"); }
  void OnClaim2X();

 private:
  void Take(const std::string& button);
  void AdVideoWatched(AdResult result);

  engine::Ref<ToggleImage> bgImage;  // has one for each ID
  engine::Ref<engine::Label> title, info, info2;
  engine::Ref<GiftTag> giftAmount, bonusGiftAmount;

  SurpriseData surpriseData;
  std::string source;
};

}  // namespace vym
