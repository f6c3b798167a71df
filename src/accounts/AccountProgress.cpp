#include "accounts/AccountProgress.h"

#include "accounts/FireStoreCloudSave.h"
#include "accounts/Headway.h"
#include "accounts/LocalSave.h"
#include "accounts/LoginHandler.h"
#include "accounts/SaveGameManager.h"
#include "accounts/popups/DataConflictPopup.h"
#include "accounts/popups/ProcessPopup.h"
#include "analytics/events/app/AccountEvents.h"
#include "browse/opening/ChapterDetailsUI.h"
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
static constexpr auto cloudSave = CloudSaveConfig::Type::FIRESTORE;

// --- What there is to choose between

int AccountProgress::GetStoriesStarted(const SaveGame::Record& record) {
  VymPrefs store;
  store.gameSaveData = record;
  auto wasBegun = [&store](int story) {
    std::string progress = store.GetString(SavedRecords::LevelProgressKey(story), "");
    return ParseRecord<LevelProgress>(progress).value_or(LevelProgress()).unlock > 0 ||
           store.HasKey(fmt::format("isStory{}Part1Opened", story));
  };
  return int(std::ranges::count_if(GameData::gameConfigManager->GetAllStories(), wasBegun));
}

DataConflict DataConflict::Of(const SaveGame::Record& record) {
  VymPrefs store;
  store.gameSaveData = record;
  return {.coins = store.GetInt(StoreConstants::totalCoins.Key(), 0),
          .moves = store.GetInt(StoreConstants::totalMoves.Key(), 0),
          .storiesStarted = AccountProgress::GetStoriesStarted(record),
          .diamonds = store.GetInt(StoreConstants::totalDiamonds.Key(), 0)};
}

// --- Whose progress this device plays

// Who signs out gets a file of their own on this device; it ends when they are back.
bool AccountProgress::IsPlayed(const std::string& account) {
  return Preferences::GetString(GameConstants::LastUserID.Key()) == account && !LocalSave::Exists(account);
}

bool AccountProgress::IsUndecided() {
  UserInfo* user = SocialManager::Instance().GetUserInfo(GameManager::GetFirebaseLoggedInPlatform());
  return user && (!IsPlayed(user->id) || HasGoneOnElsewhere());
}

// Who has put the question off is asked at the next launch.
static PerLaunch<bool> isPutOff{false};

bool AccountProgress::HasGoneOnElsewhere() {
  SaveGameManager& saves = SaveGameManager::Instance();
  return !isPutOff && saves.IsInCloud() && saves.IsLeftAlone(cloudSave);
}

bool AccountProgress::IsChapterOpen() {
  return GameConstants::IsStoryPlayScene() || GameConstants::IsDownloadScreen() ||
         PopupManager::Instance().GetPopupOfType<ChapterDetailsUI>();
}

// The one moment from which the new id counts.
void AccountProgress::Play(const std::string& account) {
  isPutOff = false;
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

// Without an answer the next write finds out.
Task AccountProgress::LookAgain() {
  SaveGameManager& saves = SaveGameManager::Instance();
  std::string account = GameConstants::FirebaseUserID;
  if (!saves.IsInCloud() || saves.IsLeftAlone(cloudSave)) co_return;
  Reply<LoadedSave> cloud;
  FireStoreCloudSave::Read(account, cloud);
  co_await cloud.Within(longestWait);
  bool isSame = saves.IsInCloud() && account == *GameConstants::FirebaseUserID;
  if (!isSame || !cloud || !(*cloud).data) co_return;
  // Where it could not be read so far, a save does that first.
  if (!GameData::progressionData->IsSettled()) co_return GameData::Save(true);
  auto& ours = GameData::progressionData->gameSaveData;
  bool isOurs = Headway::WhoWentOn(ours, ours, (*cloud).data) == Headway::Side::Here;
  isOurs ? GameData::Save(true) : saves.LeaveAlone(cloudSave);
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
    if (IsPlayed(account) && IsChapterOpen()) co_return ClosePleaseWait();  // home asks again
    if (!cloud || (*cloud).answer == DataFiles::Answer::Failed) co_return Refuse(platform, source);
    SaveGame::Record theirs = (*cloud).data;
    auto ours = GameData::progressionData->gameSaveData;
    auto known = IsPlayed(account) ? ours : FireStoreCloudSave::LastKnown(account);
    bool isNew = !theirs || theirs->Values().empty();
    auto side = known && !isNew ? Headway::WhoWentOn(known, ours, theirs) : Headway::Side::Both;
    // Another device may have played on while the player thought about it: then they are asked anew.
    bool isChosen = takesAccount && theirs && Headway::Of(theirs) == Headway::Of(seen);
    if (!seen) {
      AccountEvents::CloudProcessEvents("complete", source, AccountEvents::PlatformName(),
                                        isNew ? "new" : "updated");
    }
    if (isChosen && *takesAccount) co_return TakeAccount(account, theirs);
    if (side == Headway::Side::There) {
      Headway::Join(*theirs, *ours, side);
      co_return TakeAccount(account, theirs);
    }
    if (side == Headway::Side::Here && IsPlayed(account)) co_return WriteOn();
    if (isNew || side == Headway::Side::Here || isChosen) {
      co_await KeepDevice(platform, source, account, theirs);
      co_return;
    }

    auto* popup = PopupManager::Instance().Open<DataConflictPopup>("DataConflictPopup");
    if (!popup) co_return Refuse(platform, source);
    seen = theirs;
    takesAccount = {};
    popup->SetInfo(DataConflict::Of(ours), DataConflict::Of(theirs), takesAccount,
                   Action::Free(&AccountProgress::Leave, platform));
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
  FireStoreCloudSave::Replace(account, GameData::progressionData->gameSaveData, theirs, written);
  co_await written.Within(longestWait);
  if (!written || !*written) co_return Refuse(platform, source);
  bool isNewHere = !IsPlayed(account);
  SaveManager::TakeAlong(account);
  Play(account);
  ClosePleaseWait();
  GameData::Save(true);
  GameManager::OnLoginProcessComplete->Raise(isNewHere);
}

// Nobody else has gone on after all.
void AccountProgress::WriteOn() {
  SaveGameManager::Instance().WriteAgain(cloudSave);
  ClosePleaseWait();
  GameData::Save(true);
  GameManager::OnLoginProcessComplete->Raise(false);
}

void AccountProgress::TakeAccount(const std::string& account, SaveGame::Record theirs) {
  KeepReplaced(account, *GameData::progressionData->gameSaveData);
  FireStoreCloudSave::ForgetLastKnown(account);
  LoginHandler::ShowWelcomeAfter = !IsPlayed(account);
  Play(account);
  GameData::progressionData->UpdateData(theirs);  // which closes the please-wait popup
}

// Nothing was decided: both sides stay as they are. Who has just signed in is signed out again.
void AccountProgress::Leave(Type platform) {
  ClosePleaseWait();
  if (HasGoneOnElsewhere()) {
    isPutOff = true;
    return GameManager::OnLoginProcessComplete->Raise(false);
  }
  SocialManager::Instance().Logout(platform);
  LoginHandler::onLogoutCallback->Raise();
  GameManager::OnLoginProcessComplete->Raise(false);
}

// Without a word of the cloud nobody knows what would be lost.
void AccountProgress::Refuse(Type platform, const std::string& source) {
  bool isSigningIn = !HasGoneOnElsewhere();
  Leave(platform);
  if (isSigningIn) LoginHandler::TellFailure(platform, source);
}

}  // namespace vym
