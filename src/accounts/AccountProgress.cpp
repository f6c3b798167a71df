#include "accounts/AccountProgress.h"

#include "accounts/FireStoreCloudSave.h"
#include "accounts/LocalSave.h"
#include "accounts/LoginHandler.h"
#include "accounts/SaveGameManager.h"
#include "accounts/popups/DataConflictPopup.h"
#include "accounts/popups/ProcessPopup.h"
#include "analytics/events/app/AccountEvents.h"
#include "engine/files/Preferences.h"
#include "services/Reply.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "state/StoreConstants.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using services::Reply;

namespace vym {

using Type = SocialManager::Type;

static constexpr double longestWait = 10;  // seconds for an answer of the cloud

// --- What there is to choose between

int AccountProgress::GetStoriesStarted(const SaveGame::Record& record) {
  VymPrefs store;
  store.gameSaveData = record;
  auto wasBegun = [&store](int story) {
    std::string progress = store.GetString(fmt::format("S{}_levelprogress", story), "");
    return ParseRecord<LevelProgress>(progress).value_or(LevelProgress()).unlock > 0 ||
           store.HasKey(fmt::format("isStory{}Part1Opened", story));
  };
  return int(std::ranges::count_if(GameData::gameConfigManager->GetAllStories(), wasBegun));
}

DataConflict DataConflict::Of(const SaveGame::Record& record) {
  VymPrefs store;
  store.gameSaveData = record;
  return {.coins = store.GetInt("totalCoins", 0),
          .moves = store.GetInt("totalMoves", 0),
          .storiesStarted = AccountProgress::GetStoriesStarted(record),
          .diamonds = store.GetInt("totalDiamonds", 0)};
}

// --- Whose progress this device plays

// Who signs out gets a file of their own on this device; it ends when they are back.
bool AccountProgress::IsPlayed(const std::string& account) {
  return Preferences::GetString("user_id") == account && !LocalSave::Exists(account);
}

bool AccountProgress::IsUndecided() {
  UserInfo* user = SocialManager::Instance().GetUserInfo(GameManager::GetFirebaseLoggedInPlatform());
  return user && !IsPlayed(user->id);
}

// The one moment from which the new id counts.
void AccountProgress::Play(const std::string& account) {
  DataFiles::Delete(SaveGame::FileOf(account));
  FireStoreCloudSave::ForgetOthers(account);
  GameManager::SetUserId(account);
  SaveGameManager::Instance().Use(
      {.ID = account, .type = CloudSaveConfig::Type::FIRESTORE, .isDefault = true, .isRead = true});
}

void AccountProgress::GoOnHere() {
  std::string player = GameConstants::FirebaseUserID;
  SaveGameManager::Instance().Use({.ID = player, .type = CloudSaveConfig::Type::LOCAL, .isDefault = true});
  GameData::Save(true);
}

// --- The decision

static void ClosePleaseWait() {
  if (auto* process = PopupManager::Instance().GetPopupOfType<ProcessPopup>()) process->CloseProcess();
}

void AccountProgress::KeepReplaced(const std::string& account, const GameSaveData& record) {
  std::string name = DateTime::Now().ToString() + "_" + account;
  DataFiles::Write("replaced/" + SaveGame::FileOf(name), record.ToText());
}

Task AccountProgress::Decide(Type platform, std::string source) {
  UserInfo* user = SocialManager::Instance().GetUserInfo(platform);
  std::string account = user ? user->id : "";
  if (SaveGame::FileOf(account).empty()) co_return Refuse(platform, source);
  SaveGame::Record seen;
  Reply<bool> takesAccount;
  while (true) {
    Reply<LoadedSave> cloud;
    FireStoreCloudSave::Read(account, cloud);
    co_await cloud.Within(longestWait);
    if (!cloud || (*cloud).answer == DataFiles::Answer::Failed) co_return Refuse(platform, source);
    SaveGame::Record theirs = (*cloud).data;
    auto known = FireStoreCloudSave::LastKnown(account);
    bool isNew = !theirs || theirs->Values().empty(), isOurs = !isNew && known && known->IsChangeOf(*theirs);
    // Another device may have played on while the player thought about it: then they are asked anew.
    bool isChosen = takesAccount && theirs && theirs->Values() == seen->Values();
    if (!seen) {
      AccountEvents::CloudProcessEvents("complete", source, AccountEvents::PlatformName(),
                                        isNew ? "new" : "updated");
    }
    if (isChosen && *takesAccount) co_return TakeAccount(account, theirs);
    if (isNew || isOurs || isChosen) {
      co_await KeepDevice(platform, source, account, theirs);
      co_return;
    }

    auto* popup = PopupManager::Instance().Open<DataConflictPopup>("DataConflictPopup");
    if (!popup) co_return Refuse(platform, source);
    seen = theirs;
    takesAccount = {};
    popup->SetInfo(DataConflict::Of(GameData::progressionData->gameSaveData), DataConflict::Of(theirs),
                   takesAccount, Action::Free(&AccountProgress::Leave, platform));
    popup->Show();
    Ref<DataConflictPopup> question = popup;
    co_await Until([takesAccount, question] { return takesAccount || !question; });
    if (!takesAccount) co_return ClosePleaseWait();  // closed, or swept away
  }
}

Task AccountProgress::KeepDevice(Type platform, std::string source, std::string account,
                                 SaveGame::Record theirs) {
  if (theirs) KeepReplaced(account, *theirs);
  Reply<bool> written;
  FireStoreCloudSave::Replace(account, GameData::progressionData->gameSaveData, written);
  co_await written.Within(longestWait);
  if (!written || !*written) co_return Refuse(platform, source);
  SaveManager::TakeAlong(account);
  Play(account);
  ClosePleaseWait();
  GameData::Save(true);
  GameManager::OnLoginProcessComplete->Raise(true);
}

void AccountProgress::TakeAccount(const std::string& account, SaveGame::Record theirs) {
  KeepReplaced(account, *GameData::progressionData->gameSaveData);
  FireStoreCloudSave::ForgetLastKnown(account);
  Play(account);
  LoginHandler::ShowWelcomeAfter = true;
  GameData::progressionData->UpdateData(theirs);  // which closes the please-wait popup
}

// Nothing was decided: the player is signed out again, and both sides stay as they are.
void AccountProgress::Leave(Type platform) {
  ClosePleaseWait();
  SocialManager::Instance().Logout(platform);
  LoginHandler::onLogoutCallback->Raise();
}

// Without a word of the cloud nobody knows what would be lost.
void AccountProgress::Refuse(Type platform, const std::string& source) {
  Leave(platform);
  LoginHandler::TellFailure(platform, source);
}

}  // namespace vym
