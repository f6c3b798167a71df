#include "devtools/Extras.h"

#include <pugixml.hpp>

#include "accounts/FireStoreCloudSave.h"
#include "accounts/SaveGameManager.h"
#include "ads/VymAdHelper.h"
#include "ads/consent/GoogleCMPHandler.h"
#include "devtools/BuildData.h"
#include "devtools/DeveloperTools.h"
#include "engine/app/Log.h"
#include "engine/files/DataFiles.h"
#include "engine/files/WholeFile.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "services/ads/AdNetwork.h"
#include "services/ads/Consent.h"
#include "state/GameConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"

using namespace engine;

namespace vym {

static const OnDevice<bool> testAds{"test_ads"}, dailyGift{"daily_gift_every_launch"};

void Extras::Describe(Description<Extras, WalletCheats>& it) {
  it.Fields(FIELD(Cheatpanel), FIELD(testAdsToggle), FIELD(giftToggle), FIELD(AdData), FIELD(RwData),
            FIELD(WriteCallsText), FIELD(BuildInfo), FIELD(totalKeyCountText), FIELD(concentInfo))
      .Operations(OPERATION(ToggleCheats), OPERATION(ToggleFPS), OPERATION(Yellow), OPERATION(MinusYellow),
                  OPERATION(Green), OPERATION(MinusGreen), OPERATION(SetSpaceRequired),
                  OPERATION(ToggleDailyGift), OPERATION(ToggleTestAds), OPERATION(FetchRemote),
                  OPERATION(ResetConcent), OPERATION(OnGetAllPrefs), OPERATION(OnCopyToken));
}
REGISTER(Extras);

void Extras::Started() {
  testAdsToggle->SetSilently(testAds);
  services::AdNetwork::areShort = testAds;
  // As if it had been taken yesterday.
  if (dailyGift && LoginRewardsPopup::HasCollectedToday()) {
    LoginRewardsPopup::SetLastClaimDate(LoginRewardsPopup::Today().AddDays(-1));
  }
  Cheatpanel->SetActive(false);
}

void Extras::ToggleCheats() {
  Cheatpanel->SetActive(!Cheatpanel->IsActive());
  BuildInfo->SetText(fmt::format("{} : {} : {}", DynamicConstants::AppVersion(), BuildData::GetBuildCode(),
                                 GameData::gameConfigManager->gameConfig().version));
  giftToggle->SetSilently(dailyGift);
  Changed();
}

void Extras::Changed() { totalKeyCountText->SetText(std::to_string(KeyCount())); }

void Extras::EachFrame() {
  if (!Cheatpanel->IsActive()) return;
  AdData->SetText(fmt::format("Interstitial {} and No Ad since {}",
                              VymAdHelper::IsInterstitialAvailable() ? "Ready" : "Not Ready",
                              VymAdHelper::interstitialTimer()));
  RwData->SetText(services::AdNetwork::IsReady(services::AdNetwork::Kind::Rewarded)
                      ? "Rewarded Ad Ready"
                      : "Rewarded Ad Not Ready");
  WriteCallsText->SetText(fmt::format("FirestoreWriteCalls {}", *FireStoreCloudSave::FirestoreWriteCalls));
  concentInfo->SetText(fmt::format("Consent={} :: IABTCF={}",
                                   GoogleCMPHandler::GetConsent() ? "True" : "False",
                                   GoogleCMPHandler::Get_IABTCF_AddtlConsent()));
}

void Extras::ToggleFPS() { FPSCounter::Show(!FPSCounter::IsShown()); }

void Extras::MinusYellow() { StoreConstants::totalCoins <= 100 ? ZeroCoins() : RemoveCoins("100"); }

void Extras::SetSpaceRequired(int megabytes) { GameConstants::RequiredSpaceForStory = megabytes; }

void Extras::ToggleDailyGift(bool on) {
  dailyGift = on;
  SaveGameManager::Instance().Save(GameData::progressionData->gameSaveData);
}

void Extras::ToggleTestAds(bool on) {
  testAds = on;
  services::AdNetwork::areShort = on;
  GameData::Save(false);
}

void Extras::FetchRemote() {
  if (auto* values = VymRemoteConfigHelper::Instance()) values->RefetchValues();
}

void Extras::ResetConcent() { services::Consent::Reset(); }

static bool IsSecret(const std::string& name) {
  std::string lower = Letters::Lower(name);
  return lower.find("token") != lower.npos || lower.find("id") != lower.npos;
}

void Extras::OnGetAllPrefs(std::string path) {
  std::error_code why;
  auto text = ReadWholeFile(path, why);
  if (!text) return Log::Info("No preference file exists at {}", path);
  pugi::xml_document file;
  if (!file.load_buffer(text->data(), text->size())) return Log::Info("{} is no preference file", path);
  std::string listed;
  for (const char* kind : {"string", "int", "float"}) {
    for (const pugi::xml_node& value : file.child("map").children(kind)) {
      std::string name = value.attribute("name").value();
      if (IsSecret(name)) continue;
      std::string content =
          std::string(kind) == "string" ? value.text().get() : value.attribute("value").value();
      listed += fmt::format("{} : {}\n", name, content);
    }
  }
  Log::Info("{}", listed);
  constexpr const char* kept = "playerPrefs.txt";
  DataFiles::Write(kept, DataFiles::Read(kept).text + listed);
}

}  // namespace vym
