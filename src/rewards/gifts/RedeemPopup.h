#pragma once

#include "rewards/hub/MiniGamePopup.h"

namespace engine {
class TextField;
}

namespace vym {

struct RewardSet;

// Takes the codes that are announced for a day. Each brings its reward once to each account.
class RedeemPopup : public MiniGamePopup {
 public:
  static void Describe(engine::Description<RedeemPopup, MiniGamePopup>& it);

  void Show() override;
  void Close() override { Leave("back"); }
  void OnCloseTap() override { Leave("close"); }
  void OnRedeem();
  void OnInstagram();

  // A notice above everything; the keys of its title and its text.
  static void ShowInfoPoup(const std::string& titleKey, const std::string& infoKey);

 private:
  // What the code brings; none unless its day is now.
  static std::optional<RewardSet> ValidateCode(const std::string& code);
  void Leave(const std::string& button);

  engine::Ref<engine::TextField> codefield;
};

}  // namespace vym
