#include "accounts/SocialManager.h"

#include "accounts/FirebaseFacebookPlatform.h"
#include "accounts/FirebasePlatform.h"
#include "accounts/GPGSPlatform.h"
#include "engine/Node.h"
#include "engine/Scenes.h"

using namespace engine;

namespace vym {

SocialManager& SocialManager::Instance() {
  if (!*instance) {
    Node* node = Node::Create("SocialManager");
    Scenes::Survive(node);
    instance = node->Add<SocialManager>();
  }
  return **instance;
}

static SocialManager::Platform* NewPlatform(SocialManager::Type type, Node* node) {
  using enum SocialManager::Type;
  switch (type) {
    case F_GOOGLE: return node->Add<FirebaseGooglePlatform>();
    case F_FACEBOOK: return node->Add<FirebaseFacebookPlatform>();
    case F_APPLE: return node->Add<FirebaseApplePlatform>();
    case F_ANONYMOUS: return node->Add<FirebaseAnonymousPlatform>();
    case F_GPGS: return node->Add<FirebaseGPGSPlatform>();
    case GPGS: return node->Add<GPGSPlatform>();
    default: return nullptr;
  }
}

void SocialManager::Init(Type type) {
  if (platforms.contains(type)) return;
  Platform* platform = NewPlatform(type, node);
  if (!platform) return;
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
  return platform && platform->userInfo ? &*platform->userInfo : nullptr;
}

void SocialManager::ShowAchievements(Type type) {
  Platform* platform = Find(type);
  if (!platform) return;
  if (platform->IsLoggedIn()) {
    showAchievementsPlatfom = Type::NONE;
    platform->ShowAchievements();
  } else if (showAchievementsPlatfom == Type::NONE) {
    showAchievementsPlatfom = type;
    platform->LoginInteractive();
  }
}

void SocialManager::UnlockAchievements(const std::string& id, Type type, ActionWith<bool> callback) {
  if (Platform* platform = Find(type)) platform->UnlockAchievements(id, callback);
}

void SocialManager::OnPlatformInitProgress(Type type, SocialState state, SocialProcessResult result) {
  OnSocialStateChange.Raise(type, state, result);
  if (type == Type::NONE || showAchievementsPlatfom != type) return;
  showAchievementsPlatfom = Type::NONE;
  if (state == SocialState::VERIFIED) ShowAchievements(type);
}

}  // namespace vym
