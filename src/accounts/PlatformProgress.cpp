#include "accounts/PlatformProgress.h"

#include "accounts/AccountProgress.h"
#include "accounts/Headway.h"
#include "accounts/SaveGameManager.h"
#include "accounts/popups/DataConflictPopup.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "story/saves/SaveManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

using G = GameConstants;
constexpr auto platform = CloudSaveConfig::Type::GPGS;

// Only installations that have to read it have this: earlier versions did so in their first session.
static const OnDevice<bool> isRead{"native_save_read"};
static PerLaunch<SaveGame::Record> found;
// In the progress that was taken over: how far it was (Headway). Whoever was cut off then is not asked.
static const Synced<std::string> takenSave{"taken_save"};

void PlatformProgress::Expect() {
  if (G::sessionCount > 0 || isRead.Exists()) return;
  isRead = false;
  GameData::Save(false);
}

bool PlatformProgress::IsExpected() { return isRead.Exists() && !isRead; }

static bool HasBegun() { return !(*G::StartedStoryList).empty(); }

void PlatformProgress::Found(const LoadedSave& saved) {
  if (saved.answer == DataFiles::Answer::Failed) return;  // the next launch asks again
  if (!saved.data || saved.data->Values().empty()) return Keep();
  if (takenSave == Headway::Of(saved.data)) return Keep();
  SaveGameManager::Instance().LeaveAlone(platform);
  found = saved.data;
  if (!HasBegun() && !AccountProgress::IsChapterOpen()) Take();
}

bool PlatformProgress::IsUndecided() { return *found != nullptr; }

void PlatformProgress::Decide(Action next) {
  if (!HasBegun()) return Take();
  auto* question = PopupManager::Instance().Open<DataConflictPopup>("DataConflictPopup");
  if (!question) return;
  question->SetInfo(DataConflict::Of(GameData::progressionData->gameSaveData), DataConflict::Of(*found),
                    ActionWith<bool>::Free(&PlatformProgress::OnAnswer, next),
                    Action::Free(&PlatformProgress::PutOff, next));
  question->AskAboutSavedGame();
  question->Show();
}

void PlatformProgress::OnAnswer(Action next, bool takesSaved) {
  if (takesSaved) return Take();
  AccountProgress::KeepReplaced(G::FirebaseUserID, **found);
  Keep();
  next();
}

// Who closes the question has not said anything: the next launch asks again.
void PlatformProgress::PutOff(Action next) {
  found->reset();
  next();
}

// What is here is the player's progress, and from now on the services get it, too.
void PlatformProgress::Keep() {
  found->reset();
  SaveGameManager::Instance().WriteAgain(platform);
  isRead = true;
  GameData::Save(true);
}

void PlatformProgress::Take() {
  ProgressionData& progress = *GameData::progressionData;
  SaveGame::Record saved = std::exchange(*found, nullptr);
  AccountProgress::KeepReplaced(G::FirebaseUserID, *progress.gameSaveData);
  saved->Put(takenSave.Key(), Headway::Of(saved));
  saved->TakePlaceOf(*progress.gameSaveData);  // who is signed in has it in their account, too
  ProgressionData::OnProgressionDataUpdated->AddOnce(Action::Free(&PlatformProgress::Taken));
  progress.UpdateData(saved);
}

// Only now that it is on the disk: a launch that ends before has lost nothing.
void PlatformProgress::Taken() {
  ProgressionData::OnProgressionDataUpdated->Remove(Action::Free(&PlatformProgress::Taken));
  SaveManager::Instance().DeleteAll();
  Keep();
}

}  // namespace vym
