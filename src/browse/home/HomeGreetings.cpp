#include "browse/home/HomeGreetings.h"

#include "accounts/AccountProgress.h"
#include "accounts/PlatformProgress.h"
#include "accounts/popups/LoginPopup.h"
#include "accounts/popups/WelcomePopup.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/panels/GenrePanel.h"
#include "browse/home/panels/MoodLandingPanel.h"
#include "browse/home/popups/AlsoPlayPromoScript.h"
#include "browse/home/popups/FtuePromoScript.h"
#include "browse/home/popups/StoryRecomendationHelper.h"
#include "browse/home/popups/UpdatePopup.h"
#include "browse/search/SearchPopup.h"
#include "browse/settings/SettingsUIScript.h"
#include "economy/offers/Promotions.h"
#include "economy/offers/SpecialOfferUIHandler.h"
#include "engine/app/Settings.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/widgets/Input.h"
#include "remote/values/DynamicConstants.h"
#include "remote/values/ServerTimeManager.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "rewards/entries/RewardsInfo.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "services/Links.h"
#include "start/GameManager.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/UIManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void HomeGreetings::Describe(Description<HomeGreetings, Component>&) {}
REGISTER(HomeGreetings);

// Whoever chose another language has been here already.
void HomeGreetings::Created() {
  std::string former = std::exchange(*language, *GameConstants::currentLanguage);
  hasAsked = !former.empty() && former != *language;
}

// Lists over the whole screen are no popups.
static bool IsLookingAround() {
  auto* stories = Scenes::Find<GenrePanel>();
  auto* moods = Scenes::Find<MoodLandingPanel>();
  return Input::Current().isDown || (stories && stories->IsVisible()) || (moods && moods->IsVisible());
}

// Whoever comes back on another day without a launch finds that day's home: its gift, events and chapters.
static Task WaitForTomorrow() {
  DateTime today = LoginRewardsPopup::Today();
  co_await Until([today] {
    return ServerTimeManager::IsActualTimeSet() && LoginRewardsPopup::Today() > today && !IsLookingAround() &&
           !PopupManager::Instance().GetActivePopup() && !Scenes::IsLoaded("Store");
  });
  DynamicConstants::UpdateStoryUnlockData();
  Scenes::Load("_StoriesSelection");
}

void HomeGreetings::Started() {
  Start(WaitForSavedGame());
  Start(WaitForTomorrow());
}

// It may be found while somebody is here: their turn comes as soon as nothing else is open.
Task HomeGreetings::WaitForSavedGame() {
  while (true) {
    co_await NextFrame();  // what is known already was asked with the other greetings
    co_await Until([] {
      bool isFound = PlatformProgress::IsUndecided() || AccountProgress::HasGoneOnElsewhere();
      return isFound && !PopupManager::Instance().GetActivePopup() && !Scenes::IsLoaded("Store");
    });
    HandlePopupFlow();
  }
}

void HomeGreetings::HandlePopupFlow() {
  if (AccountProgress::IsUndecided()) return LoginHandler::Resume();
  if (PlatformProgress::IsUndecided())
    return PlatformProgress::Decide({this, &HomeGreetings::HandlePopupFlow});
  if (CanShowFTUEPopup()) return ShowFTUEPopup();
  if (CanShowUpdatePopup()) return ShowUpdatePopup();
  if (CanShowLoginPopup()) return ShowLoginPopup();
  if (std::exchange(*LoginHandler::ShowWelcomeAfter, false)) {
    return WelcomePopup::Open({this, &HomeGreetings::HandlePopupFlow});
  }
  if (PopupManager::Instance().GetPopupOfType<SettingsUIScript>()) return;   // they signed in there
  if (PopupManager::Instance().GetPopupOfType<LoginRewardsPopup>()) return;  // its end calls again
  if (CanShowLoginRewards() && ShowLoginRewardsPopup("auto")) return;
  if (SearchPopup::canShowSearch) return ShowSearchPopup();
  if (CanShowPopupUpsell()) return ShowPopupUpsell();
}

// --- A new player

static std::vector<int> FirstStories() {
  return StoryShelf::Offered(DynamicConstants::dynamicStoryOrderForFTUE());
}

bool HomeGreetings::CanShowFTUEPopup() { return !FtuePromoScript::WasShown() && !FirstStories().empty(); }

void HomeGreetings::ShowFTUEPopup() {
  auto* popup = PopupManager::Instance().Open<FtuePromoScript>("FTUEPromoPopup");
  if (!popup) return;
  popup->SetInfo(FirstStories(), "ftue", "home_screen", nullptr);
  popup->Show();
  LoginRewardsPopup::SetLastClaimDate(LoginRewardsPopup::Today());  // the gifts begin tomorrow
  showPopupUpsell = false;
  maxPopupUpsellCount = 2;
  GameData::Save(true);
}

// --- A newer version of the game

// How often a version was asked for; three times are enough.
static const OnDevice<int> updateCounter{"UpdateCounter{}"};

bool HomeGreetings::CanShowUpdatePopup() {
  int newest = DynamicConstants::UpdatedGameVersion();
  return !checkedForUpdate && DynamicConstants::CurrentGameVersion() < newest && updateCounter.Of(newest) < 3;
}

void HomeGreetings::ShowUpdatePopup() {
  auto* popup = PopupManager::Instance().Open<UpdatePopup>("UpdatePopup");
  if (!popup) return;
  popup->SetInfo("", TextLocalization::Get("updatetext"), {this, &HomeGreetings::updateNowHandler},
                 {this, &HomeGreetings::HandlePopupFlow}, TextLocalization::Get("update_button"),
                 TextLocalization::Get("later"));
  popup->Show();
  checkedForUpdate = true;
  updateCounter.Of(DynamicConstants::UpdatedGameVersion()) += 1;
}

void HomeGreetings::updateNowHandler() {
  if (!GameConstants::NetAvailable()) {
    return UIManager::Instance()->ShowNoInternetPopup("storyselection",
                                                      {this, &HomeGreetings::HandlePopupFlow}, "");
  }
  services::Links::Open(fmt::format("{}/store/apps/details?id={}&referrer=utm_source%3Dingame_update",
                                    Settings::Text("appStore"), Settings::Text("package")));
  HandlePopupFlow();
}

// --- An account, to keep the stories in

bool HomeGreetings::CanShowLoginPopup() {
  return GameManager::GetFirebaseLoggedInPlatform() == SocialManager::Type::NONE &&
         GameConstants::sessionCount >= 2 && !LoginPopup::wasShown && VymFirebaseInitialize::IsFirebaseInited;
}

void HomeGreetings::ShowLoginPopup() {
  auto* popup = PopupManager::Instance().Open<LoginPopup>("LoginPopup");
  if (!popup) return;
  popup->SetInfo({this, &HomeGreetings::OnLoginPopupClosed});
  popup->Show();
  hasAsked = true;
}

void HomeGreetings::OnLoginPopupClosed(bool success) {
  LoginHandler::ShowWelcomeAfter = success;
  HandlePopupFlow();
}

// --- The gift of the day

static const OnDevice<std::string> lastAutoLoginRewards{"last_auto_login_rewards_shown"};

bool HomeGreetings::CanShowLoginRewards() { return !LoginRewardsPopup::HasCollectedToday(); }

// Without a table, or while the popup cannot come, the next greeting has its turn.
bool HomeGreetings::ShowLoginRewardsPopup(const std::string& source) {
  const auto& week = VymRemoteConfigHelper::Instance()->GetLoginRewardsData();
  auto* popup = week ? PopupManager::Instance().Open<LoginRewardsPopup>("LoginRewardsPopup") : nullptr;
  if (!popup) return false;
  lastAutoLoginRewards = DateTime::Now().ToString("MM/dd/yyyy");
  popup->SetInfo(*week, {this, &HomeGreetings::HandlePopupFlow}, source);
  popup->Show();
  return true;
}

// --- Back from a story that was found

void HomeGreetings::ShowSearchPopup() {
  auto* popup = PopupManager::Instance().Open<SearchPopup>("SearchPopup");
  if (!popup) return;
  popup->SetInfo("back");
  popup->Show();
}

// --- Offers and recommendations, in turns

bool HomeGreetings::CanShowPopupUpsell() const {
  return showPopupUpsell && popupUpsellCount < maxPopupUpsellCount && !hasAsked;
}

void HomeGreetings::ShowPopupUpsell() {
  popupUpsellCount += 1;
  if (popupUpsellCount == maxPopupUpsellCount) return ShowAlsoPlayRecommendation();
  // What leads nowhere yet is passed over.
  const PopupUpsellData& offers = GameManager::popupUpsellData();
  for (size_t tries = 0; tries < offers.popupUpsellOrder.size(); ++tries) {
    auto next = offers.GetNextHomePopupUpsell(true);
    hasAsked = next && ShowIAPUpsell(*next);
    if (hasAsked) break;
  }
  GameData::Save(false);
}

bool HomeGreetings::ShowIAPUpsell(Type type) {
  if (type == Type::RECOMMEND) {
    if (GameConstants::ShowStoryRecomendation) return false;  // asked since the last chapter, at its end
    return StoryRecomendationHelper::HandleStoryRecomendation("story_select", nullptr);
  }
  if (type == Type::REWARDS) return RewardsInfo::Show();
  if (!PopupUpsellData::KeepSingleOffer(type)) return false;
  SpecialOfferUIHandler::SelfInstantiate({this, &HomeGreetings::HandlePopupFlow}, "home_auto", true);
  return PopupManager::Instance().GetPopupOfType<SpecialOfferUIHandler>() != nullptr;
}

// Its turn is not lost when there is nothing to show.
void HomeGreetings::ShowAlsoPlayRecommendation() {
  bool hasGames = !FetchAlsoPlay::slots->empty();
  Popup* popup = hasGames ? PopupManager::Instance().GetPopup("AlsoPlayPromoPopup") : nullptr;
  if (!popup) {
    popupUpsellCount -= 1;
    return;
  }
  hasAsked = true;
  popup->Show();
}

}  // namespace vym
