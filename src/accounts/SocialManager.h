#pragma once

#include <map>
#include <optional>
#include <string>

#include "accounts/UserInfo.h"
#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"

namespace vym {

// Every account that the game can sign in with. Lives on a node of its own that survives the scenes, with its
// platforms as further components.
class SocialManager : public engine::Component {
 public:
  class Platform;
  enum class Type {
    NONE,
    GAME_CENTER,
    GOOGLE,
    F_APPLE,
    GPGS,
    F_GOOGLE,
    F_ANONYMOUS,
    F_FACEBOOK,
    F_GPGS,
    MAX
  };
  enum class SocialState { NONE, VERIFIED, FAILED };
  enum class SocialProcessResult { NONE, SUCCESS, USER_CANCELLED, FAILED, AccountExist };
  using Progress = engine::ActionWith<Type, SocialState, SocialProcessResult>;

  static SocialManager& Instance();

  // Adds the platform; one where somebody is signed in tells so at once.
  void Init(Type type);
  void Login(Type type);
  void Logout(Type type);
  void UnLink(Type type);
  void DeleteAccount(Type type, engine::ActionWith<bool> callback);
  bool IsLoggedIn(Type type) const;
  // None when nobody is signed in there.
  UserInfo* GetUserInfo(Type type) const;

  // Signs in first when that is needed.
  void ShowAchievements(Type type);
  void UnlockAchievements(const std::string& id, Type type, engine::ActionWith<bool> callback);

  // Everything that happens on any platform.
  engine::Event<Type, SocialState, SocialProcessResult> OnSocialStateChange;

 private:
  Platform* Find(Type type) const;
  void ForgetAchievements();
  void OnPlatformInitProgress(Type type, SocialState state, SocialProcessResult result);

  std::map<Type, engine::Ref<Platform>> platforms;
  Type showAchievementsPlatfom = Type::NONE;  // to be shown once its player has signed in
};

// One way to sign in.
class SocialManager::Platform : public engine::Component {
 public:
  virtual void Init(Progress onPlatformProgressEvent) { listener = std::move(onPlatformProgressEvent); }
  virtual void Login() {}
  virtual void LoginInteractive() { Login(); }
  virtual void Logout() { status = SocialState::NONE; }
  virtual void UnLink() {}
  virtual void DeleteAccount(engine::ActionWith<bool> callback) { status = SocialState::NONE; }
  virtual bool IsLoggedIn() const { return status == SocialState::VERIFIED; }
  virtual void ShowAchievements() {}
  virtual void UnlockAchievements(const std::string& id, engine::ActionWith<bool> callback) {}

  std::optional<UserInfo> userInfo;

 protected:
  explicit Platform(SocialManager::Type selected) : selected(selected) {}
  void Report(SocialProcessResult result) { listener(selected, status, result); }

  SocialState status = SocialState::NONE;

 private:
  SocialManager::Type selected;
  Progress listener;
};

}  // namespace vym
