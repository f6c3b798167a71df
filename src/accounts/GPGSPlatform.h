/*
 * Puts the device's game services behind the interface of SocialManager's platforms. Both logins
 * answer through OnSignedIn, which sets status, while IsLoggedIn asks GameServices itself.
 * Achievements need no state of this class.
 */
#pragma once

#include "accounts/SocialManager.h"
#include "accounts/popups/AchievementsPopup.h"
#include "services/GameServices.h"

namespace vym {

// The device's own game services: achievements and the platform's saved game.
class GPGSPlatform : public SocialManager::Platform {
 public:
  GPGSPlatform() : Platform(SocialManager::Type::GPGS) {}
  void Login() override;
  void LoginInteractive() override;
  bool IsLoggedIn() const override { return services::GameServices::IsSignedIn(); }
  void ShowAchievements() override { AchievementsPopup::Open(); }
  void UnlockAchievements(const std::string& id, engine::ActionWith<bool> callback) override {
    services::GameServices::UnlockAchievement(id, callback);
  }

 private:
  void OnSignedIn(services::Outcome outcome);
};

}  // namespace vym
