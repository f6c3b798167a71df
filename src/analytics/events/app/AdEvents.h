#pragma once

#include <string>

#include "state/Price.h"

namespace vym {

// Ads from the button that asks for one to what they paid.
class AdEvents {
 public:
  static void TriggerVideoTapEvents(const std::string& sPlacement);
  static void NoAdsAvailable(const std::string& type);
  // The search for one. Location: where it was asked for; empty for the screen itself.
  static void TriggerLookingForAdsEvents(const std::string& placement, const std::string& location,
                                         const std::string& action);
  static void TriggerAdNotFoundEvents(const std::string& placement, const std::string& location,
                                      const std::string& action, int count);
  // Type: "interstitials", "rewarded_video", or "rv_to_Interstitial" for one in a video's place.
  static void TriggertInterstialAdsEvents(const std::string& status, const std::string& type);

  // It led the player somewhere.
  static void GetAdClick(const std::string& type);

  // How many the player has seen. Action: "interstitial", "rewarded_video" or "rv_to_interstials_ads".
  static void AdsWatched(const std::string& action);
  // What a video has paid.
  static void WatchRewardEvents(const std::string& source, const std::string& popup, const std::string& type,
                                int count);
  static void AwardCoinsFirebaseEvents(const std::string& item_category, const std::string& item_name,
                                       const std::string& type, const Price& reward);
  static void VideoStatus(const Price& reward, const std::string& reward_type, const std::string& source);
  static void TriggerCurrencyRewardsEvents(const std::string& action, const Price& reward,
                                           const std::string& source, const std::string& button_name = "");
  static void TriggerCurrencyRewardsEvents(const std::string& action, int coinAmount, int moveAmount,
                                           const std::string& source, const std::string& button_name,
                                           const std::string& item_name);

  // Ads before a free answer tell which one it was.
  static bool ShouldAttachDialogueFreeButtonName(const std::string& placementId);
};

}  // namespace vym
