/*
 * Brings the player's progress in from the save backend and decides which contents play goes on
 * with. Init leads through OnInit and Ask to OnDataLoaded, which weighs the answer against what
 * this device knows and then either begins play or swaps the contents under a running game.
 * StopWaiting lets play begin without an answer; isLoaded and isSettled keep these two states
 * apart, so an answer that comes afterwards is treated as late. A player with neither a backend
 * save nor a known copy starts from local data or from the old preferences file.
 */
#include "state/ProgressionData.h"

#include <pugixml.hpp>
#include <set>

#include "accounts/AccountProgress.h"
#include "accounts/Headway.h"
#include "accounts/SaveGameManager.h"
#include "accounts/popups/ProcessPopup.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Settings.h"
#include "engine/files/WholeFile.h"
#include "engine/text/Numbers.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/KeyOptimization.h"
#include "state/StoreConstants.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// The key under which the preferences of earlier versions counted their own format; no progress.
static std::string VersionMarker() { return Settings::Text("oldPreferencesVersionKey"); }

void ProgressionData::Init(CloudSaveConfig config) {
  config.isDefault = true;
  // The handler is added before Init is called, so that an event raised during that call is heard
  // as well.
  SaveGameManager::OnSaveGameInitEvent->Add({this, &ProgressionData::OnInit});
  SaveGameManager::Instance().Init(config);
}

void ProgressionData::OnInit() {
  // One answer to this event is enough: a later init of the save manager must not ask for the data
  // again from here.
  SaveGameManager::OnSaveGameInitEvent->Remove({this, &ProgressionData::OnInit});
  Ask();
}

// Keeps one request under way at a time. Asked at second 100, a call at 120 does nothing, while
// one at 130 asks again. An answer clears askedAt, after which the next call asks at once.
void ProgressionData::Ask() {
  constexpr double longestWait = 30;  // seconds; what takes longer is not answered any more
  if (askedAt && Clock::Real() - *askedAt < longestWait) return;
  askedAt = Clock::Real();
  SaveGameManager::Instance().Load({this, &ProgressionData::OnDataLoaded});
}

// Handles the answer in two situations: before play has begun, and late, when StopWaiting has
// already let it begin. Late contents may not simply be put in place, because the game may be in
// the middle of a chapter.
void ProgressionData::OnDataLoaded(LoadedSave loaded) {
  // Cleared before anything else, so that after a failed answer the next Save can ask again
  // without waiting out the 30 seconds.
  askedAt.reset();
  if (loaded.answer == DataFiles::Answer::Failed) return StopWaiting();
  // With repeated requests more than one answer can arrive. The first successful one counts and
  // the rest are dropped, as they would overwrite what was played since. From here on Save also
  // hands over contents without asking again.
  if (std::exchange(isSettled, true)) return;

  bool isLate = isLoaded;
  // Before play the device's last copy is the one to compare with. Later it is the contents in
  // use, but only if they came from such a copy; a start from nothing is not knowledge of this
  // player.
  auto known = !isLate ? SaveGameManager::Instance().LastCopy() : isKnownPlayer ? gameSaveData : nullptr;
  if (loaded.data) {
    using Side = Headway::Side;
    // Whoever has begun a story from nothing meanwhile has gone on, too.
    bool isPlaying = isLate && SaveGameManager::Instance().IsInCloud();
    bool isReading = isPlaying && AccountProgress::IsChapterOpen();
    bool hasBegun = isPlaying && !(*GameConstants::StartedStoryList).empty();
    // Without known contents there is nothing to compare, so the loaded save wins, unless a story
    // was begun during the wait: then both sides have gone on.
    Side side = known ? Headway::WhoWentOn(known, known, loaded.data) : hasBegun ? Side::Both : Side::There;
    if (isReading && side == Side::Here) return Save();
    // An open chapter is not interrupted by a change of contents, whichever side is ahead. If play
    // has not begun yet, it begins with the device's contents; known is set in that case, since
    // hasBegun needs a late answer.
    if (isReading || side == Side::Both) {
      SaveGameManager::Instance().LeaveAlone(CloudSaveConfig::Type::FIRESTORE);  // home decides
      if (isLate) return;
      gameSaveData = known;
      return Begin();
    }
    // The result is gathered in loaded.data, which is why that object and not known is put in
    // place below.
    if (known) Headway::Join(*loaded.data, *known, side);
    if (isLate) return UpdateData(loaded.data);
    gameSaveData = loaded.data;
  } else if (isLate) {
    // The backend holds nothing, so what was played while waiting becomes its first contents.
    Save();
  } else if (known) {
    gameSaveData = known;
  } else {
    BeginAnew();
  }
  if (!isLate) Begin();
  // The next launch may have to do with what this device knows now.
  if (loaded.data) Save();
}

// Sets isLoaded but leaves isSettled alone, so Save goes on asking and a later answer takes the
// late path. Once play has begun the call has no effect, which also covers failed answers to later
// requests.
void ProgressionData::StopWaiting() {
  if (isLoaded) return;
  auto known = SaveGameManager::Instance().LastCopy();
  Log::Warning("the player's progress cannot be read now; play goes on {}",
               known ? "with what this device knows" : "without it");
  isKnownPlayer = known != nullptr;
  if (known) gameSaveData = known;
  if (!known) gameSaveData->inCloud = {""};  // whatever is found there, it comes from elsewhere
  Begin();
}

void ProgressionData::Begin() {
  // Set before the event is raised, so that listeners who ask IsLoaded get true.
  isLoaded = true;
  DeleteKey(VersionMarker(), false);
  OnProgressionDataLoaded->Raise();
}

// A new player, or one of an earlier version of the game.
void ProgressionData::BeginAnew() {
  LoadLocalData();
  // The old preferences are read only if the local data is empty; otherwise they would overwrite
  // newer values with old ones.
  if (gameSaveData->Values().empty()) LoadFromPlayerPrefs();
  GameData::Save(true);
}

// Contents that started from nothing are held back until the backend has answered, so that they
// cannot replace a save that could not be read. Each call before that also renews the request,
// within the limit in Ask.
void ProgressionData::Save() {
  if (isSettled || isKnownPlayer) SaveGameManager::Instance().Save(gameSaveData);
  if (!isSettled) Ask();
}

// Swaps the whole contents at once. Language and sound are applied again because their settings
// may differ in the new save. Listeners hear of the change only from OnCompleteOptimization, after
// the keys have been worked through.
void ProgressionData::UpdateData(std::shared_ptr<GameSaveData> data) {
  gameSaveData = std::move(data);
  isSettled = true;
  DeleteKey(VersionMarker(), false);
  GameConstants::ChangeLanguage(GameManager::GetCurrentLanguage());
  SoundManager::ApplySetting();
  KeyOptimization::Start({this, &ProgressionData::OnCompleteOptimization}, *GameManager::Instance());
}

void ProgressionData::OnCompleteOptimization() {
  if (auto* process = PopupManager::Instance().GetPopupOfType<ProcessPopup>()) process->CloseProcess();
  GameManager::VerifyContinueCategory();
  GameData::Save(true);
  OnProgressionDataUpdated->Raise();
}

// Lists that the game has long had from elsewhere.
static std::set<std::string> GetUnwantedKeys() {
  // Names are compared as they stand in the file, before decoding, hence the %20 in some of them.
  std::set<std::string> unwanted{"dialogUnlockCoinsValueArray",
                                 "SpecialDressUnlockValues",
                                 "DressUnlockValues",
                                 "StoryImagesUpdateValues",
                                 "SpecialDressUnlockRewardVideos",
                                 "DressUnlockRewardVideos",
                                 "HairUnlockRewardVideos",
                                 "HairUnlockValues",
                                 GameConstants::rewardVideoUnlockDialogue,
                                 "ActiveMissions",
                                 "storyGenres",
                                 "UnlockDialogRewardVideosArray",
                                 "storyname_data_array",
                                 "VideoButtonOrder",
                                 "Display%20Resolution%20Width",
                                 "Display%20Fullscreen%20mode",
                                 "Display%20Resolution%20Height",
                                 VersionMarker()};
  // Story 60 is included. For story 12 this adds names such as story_12_languages_data_array and
  // StoryImageUrl12.
  for (int story = 0; story <= 60; ++story) {
    for (const char* list : {"languages", "parallel_track_chapters", "dressup_chapters", "skin_colorcode"}) {
      unwanted.insert(fmt::format("story_{}_{}_data_array", story, list));
    }
    for (const char* value : {"StoryImageUrl", "StoryImageName", "StoryImageUpdateValue"}) {
      unwanted.insert(fmt::format("{}{}", value, story));
    }
  }
  return unwanted;
}

// A string has its content inside the element, a number in the value attribute. An int that cannot
// be parsed is not tried as a float but gives nothing.
static std::optional<GameSaveData::Value> ReadPreference(const pugi::xml_node& element) {
  std::string kind = element.name();
  if (kind == "string") return GameSaveData::Decoded(element.text().get());
  std::string_view text = element.attribute("value").value();
  if (kind == "int") {
    if (auto number = Numbers::ParseInt(text)) return *number;
  } else if (auto number = Numbers::ParseFloat(text)) {
    return *number;
  }
  return std::nullopt;
}

// Earlier versions kept everything in the platform's preferences, with names and texts encoded as in links.
void ProgressionData::LoadFromPlayerPrefs() {
  std::error_code why;
  std::string path = Settings::Text("oldPreferences");
  // No path, or a file that cannot be read, ends up as an empty text, and the import is skipped
  // without an error.
  std::string text = path.empty() ? "" : ReadWholeFile(path, why).value_or("");
  pugi::xml_document file;
  if (!text.empty() && file.load_buffer(text.data(), text.size())) {
    std::set<std::string> unwanted = GetUnwantedKeys();
    for (const char* kind : {"string", "int", "float"}) {
      for (const pugi::xml_node& element : file.child("map").children(kind)) {
        std::string name = element.attribute("name").value();
        if (unwanted.contains(name)) continue;
        if (auto value = ReadPreference(element)) {
          SetValue(GameSaveData::Decoded(name), std::move(*value));
        } else {
          Log::Warning("the old preference {} cannot be read", name);
        }
      }
    }
  }
  // Put even if nothing was imported.
  gameSaveData->Put("existingDataPushed", 1);
}

}  // namespace vym
