/*
 * Keeps one component for each sign-in type that was set up and passes calls on to it. Init has to
 * come first: it makes the platform on the manager's own node and hands it a listener. What
 * platforms report there goes out through OnSocialStateChange. A wish to see achievements before
 * signing in is remembered until that platform reports or the scene changes.
 */
#include "accounts/SocialManager.h"

#include "accounts/FirebaseFacebookPlatform.h"
#include "accounts/FirebasePlatform.h"
#include "accounts/GPGSPlatform.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"

using namespace engine;

namespace vym {

SocialManager& SocialManager::Instance() { return Survivors::Shared<SocialManager>("SocialManager"); }

namespace {
// Nobody can sign in there on this device.
class GameCenterPlatform : public SocialManager::Platform {
 public:
  GameCenterPlatform() : Platform(SocialManager::Type::GAME_CENTER) {}
};
class GooglePlatform : public SocialManager::Platform {
 public:
  // Keeps the empty defaults as well: its status stays NONE, so nobody counts as signed in.
  GooglePlatform() : Platform(SocialManager::Type::GOOGLE) {}
};

// Gives each platform class a maker with the same signature, so that one table can hold them all.
template <class T>
SocialManager::Platform* New(Node* node) {
  return node->Add<T>();
}
// Init passes over a type that has no entry here, and later calls for it find no platform.
const std::map<SocialManager::Type, SocialManager::Platform* (*)(Node*)> makers{
    {SocialManager::Type::GAME_CENTER, &New<GameCenterPlatform>},
    {SocialManager::Type::GOOGLE, &New<GooglePlatform>},
    {SocialManager::Type::F_APPLE, &New<FirebaseApplePlatform>},
    {SocialManager::Type::GPGS, &New<GPGSPlatform>},
    {SocialManager::Type::F_GOOGLE, &New<FirebaseGooglePlatform>},
    {SocialManager::Type::F_ANONYMOUS, &New<FirebaseAnonymousPlatform>},
    {SocialManager::Type::F_FACEBOOK, &New<FirebaseFacebookPlatform>},
    {SocialManager::Type::F_GPGS, &New<FirebaseGPGSPlatform>},
};
}  // namespace

void SocialManager::Init(Type type) {
  auto maker = makers.find(type);
  if (platforms.contains(type) || maker == makers.end()) return;
  Platform* platform = maker->second(node);
  platform->Init({this, &SocialManager::OnPlatformInitProgress});
  platforms[type] = platform;
}

SocialManager::Platform* SocialManager::Find(Type type) const {
  auto found = platforms.find(type);
  return found == platforms.end() ? nullptr : found->second.Get();
}

// Whoever waits for the end of a sign-in hears of one that cannot even begin.
void SocialManager::Login(Type type) {
  if (Platform* platform = Find(type)) {
    platform->Login();
  } else {
    OnSocialStateChange.Raise(type, SocialState::NONE, SocialProcessResult::FAILED);
  }
}

void SocialManager::Logout(Type type) {
  if (Platform* platform = Find(type)) platform->Logout();
}

void SocialManager::UnLink(Type type) {
  if (Platform* platform = Find(type)) platform->UnLink();
}

void SocialManager::DeleteAccount(Type type, ActionWith<bool> callback) {
  if (Platform* platform = Find(type)) platform->DeleteAccount(callback);
}

bool SocialManager::IsLoggedIn(Type type) const {
  Platform* platform = Find(type);
  return platform && platform->IsLoggedIn();
}

UserInfo* SocialManager::GetUserInfo(Type type) const {
  Platform* platform = Find(type);
  // Points into the platform's own userInfo, so it must not be held beyond a change there.
  return platform && platform->userInfo ? &*platform->userInfo : nullptr;
}

// When nobody is signed in, the request is remembered and an interactive sign-in starts. Once the
// platform reports VERIFIED, OnPlatformInitProgress calls this again and the first branch shows
// them. While one request waits, others that need a sign-in do nothing, whichever platform they
// name.
void SocialManager::ShowAchievements(Type type) {
  Platform* platform = Find(type);
  if (!platform) return;
  if (platform->IsLoggedIn()) {
    showAchievementsPlatfom = Type::NONE;
    platform->ShowAchievements();
  } else if (showAchievementsPlatfom == Type::NONE) {
    // Set before the sign-in starts, because a platform that reports at once must already find the
    // request.
    showAchievementsPlatfom = type;
    Scenes::OnActiveChanged->AddOnce({this, &SocialManager::ForgetAchievements});
    platform->LoginInteractive();
  }
}

// Whoever has gone on meanwhile is not disturbed.
void SocialManager::ForgetAchievements() { showAchievementsPlatfom = Type::NONE; }

void SocialManager::UnlockAchievements(const std::string& id, Type type, ActionWith<bool> callback) {
  if (Platform* platform = Find(type)) platform->UnlockAchievements(id, callback);
}

void SocialManager::OnPlatformInitProgress(Type type, SocialState state, SocialProcessResult result) {
  OnSocialStateChange.Raise(type, state, result);
  // Without the check for NONE, a report of that type would match the state in which no request
  // waits.
  if (type == Type::NONE || showAchievementsPlatfom != type) return;
  // Cleared after a failure too, so that a later sign-in does not open achievements nobody asked
  // for any more.
  showAchievementsPlatfom = Type::NONE;
  if (state == SocialState::VERIFIED) ShowAchievements(type);
}

}  // namespace vym
