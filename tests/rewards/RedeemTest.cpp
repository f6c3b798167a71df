#include <fstream>

#include "RewardGameTest.h"
#include "browse/home/HUDManager.h"
#include "engine/app/Clock.h"
#include "engine/app/Settings.h"
#include "engine/text/Label.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/TextField.h"
#include "engine/widgets/Toast.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/gifts/LoginRewardsPopup.h"
#include "rewards/gifts/RedeemPopup.h"
#include "rewards/gifts/RedeemRewardsPopup.h"
#include "services/RemoteValues.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "state/ProgressionData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;
using namespace vym;

class RedeemTest : public RewardGameTest {
 protected:
  RedeemTest() { Announce(); }
  // What the server says: both bring 150 coins and 5 moves.
  void Announce() {
    std::string file = folder.string() + "/remote.json";
    std::string both = R"("Rewards": [{"type": "COIN", "Amount": 150}, {"type": "MOVE", "Amount": 5}])";
    std::ofstream(file) << R"({"redeem_data": {"RewardCollectionSets": [{"RewardSets": [
        {"Key": "LAMP", "Date": "2026-06-01T06:00", )" +
                               both + R"(}, {"Key": "BELL", "Date": "2026-06-01T06:00", )" + both +
                               R"(}, {"Key": "TWO,WORDS", "Date": "2026-06-01T06:00", )" + both +
                               R"(}, {"Key": "NODATE", )" + both + "}]}]}}";
    Settings::Set("remoteValues", file);
    services::RemoteValues::Fetch(0, Action::Free([] { services::RemoteValues::Activate(); }));
    game.Run(0.1);
  }
  static void SetClock(const char* utc) { Clock::SetWall(DateTime::Parse(utc)->ToUnix()); }
  void OpenScreen() {
    RewardsPopup::Open("home");
    game.Run(0.1);
    Scenes::Find<RewardsPopup>()->node->GetBelow<ScrollView>()->SetVerticalPosition(0);
    game.Tap("Redeem a code");
  }
  // The title of the refusal, or nothing.
  std::string Redeem(const std::string& code) {
    auto* screen = Scenes::Find<RedeemPopup>();
    screen->node->GetBelow<TextField>()->SetText(code);
    screen->OnRedeem();
    auto* refusal = Scenes::Find<Toast>();
    std::string text = refusal ? refusal->label->Text() : "";
    if (refusal) DestroyNow(refusal->node->Root());
    return text.substr(0, text.find('\n'));
  }
  static std::string Earned(int coins, int moves) {
    return fmt::format("{} {}", StoreConstants::totalCoins - coins, StoreConstants::totalMoves - moves);
  }
};

TEST_F(RedeemTest, ACodeIsGoodForItsDay) {
  constexpr const char *no = "Code not valid", *yes = "";
  struct {
    const char *utc, *code, *refusal;
  } cases[] = {
      {"2026-06-01 06:00:00", "LAMP", no},        {"2026-06-02 06:00:00", "LAMP", no},
      {"2026-06-01 12:00:00", "", "No code yet"}, {"2026-06-01 12:00:00", "lamp", no},
      {"2026-06-01 12:00:00", "LAMP ", no},       {"2026-06-01 12:00:00", "TWO,WORDS", no},
      {"2026-06-01 12:00:00", "NODATE", no},      {"2026-06-01 06:00:01", "LAMP", yes},
      {"2026-06-02 05:59:59", "BELL", yes},       {"2026-06-02 05:59:59", "LAMP", "Already redeemed"}};
  OpenScreen();
  for (const auto& one : cases) {
    SCOPED_TRACE(std::string(one.utc) + " " + one.code);
    SetClock(one.utc);
    EXPECT_EQ(Redeem(one.code), one.refusal);
    auto* brings = Scenes::Find<RedeemRewardsPopup>();
    EXPECT_EQ(brings != nullptr, std::string(one.refusal) == yes);
    if (brings) DestroyNow(brings->node);
  }
}

TEST_F(RedeemTest, ItPaysOnceWhicheverWayItEnds) {
  struct {
    const char* name;
    std::function<void()> leave;
    const char* brings;
  } ways[] = {{"claim", [this] { game.Tap("Collect"); }, "150 5"},
              {"close", [this] { game.Tap("close"); }, "150 5"},
              {"back", [this] { game.Back(); }, "150 5"},
              {"the bar's arrow",
               [this] {
                 HUDManager::OnHudBack->Raise();
                 game.Run(0.5);
                 EXPECT_TRUE(Scenes::Find<RedeemPopup>());
               },
               "150 5"},
              {"video", [this] { game.Tap("Double it"), game.WatchAd(); }, "300 10"},
              {"no video",
               [this] {
                 Settings::Set("service.ads", "fail");
                 game.Tap("Double it"), game.Run(8), game.Back(), game.Back();
               },
               "150 5"},
              {"killed", [] {}, "150 5"}};
  for (const auto& way : ways) {
    SCOPED_TRACE(way.name);
    In(Store::Synced).DeleteKey("redeemed_codes", true);
    int coins = StoreConstants::totalCoins, moves = StoreConstants::totalMoves;
    SetClock("2026-06-01 12:00:00");
    OpenScreen();
    EXPECT_EQ(Redeem("LAMP"), "");
    game.Run(0.5);
    EXPECT_FALSE(Scenes::Find<RedeemRewardsPopup>()->node->FindBelow("back")->IsActive());
    way.leave();
    if (std::string(way.name) != "killed") {
      game.Run(2);
      EXPECT_EQ(Scenes::Find<RedeemRewardsPopup>(), nullptr);
    }
    Kill();
    EXPECT_EQ(Earned(coins, moves), way.brings);
    Announce();
    SetClock("2026-06-01 12:00:00");
    OpenScreen();
    EXPECT_EQ(Redeem("LAMP"), "Already redeemed");
    game.Back();
  }
}

// Somebody else signs in during the run: each has their own codes, gifts and days.
TEST_F(RedeemTest, AccountsShareNothing) {
  SetClock("2026-06-01 12:00:00");
  auto putInPlace = [](const std::string& save) {
    GameData::progressionData->UpdateData(std::make_shared<GameSaveData>(*GameSaveData::Parse(save)));
  };
  auto used = [this](const std::string& code) {
    OpenScreen();
    bool isUsed = Redeem(code) == "Already redeemed";
    PopupManager::Instance().CloseAllPopups();
    game.Run(0.1);
    return isUsed;
  };
  std::string other = GameData::progressionData->GetDataString();
  EXPECT_FALSE(used("LAMP"));
  DynamicConstants::SetSurpriseGiftState(155, 1, 2);
  LoginRewardsPopup::SetLastClaimDate(LoginRewardsPopup::Today());
  std::string first = GameData::progressionData->GetDataString();

  putInPlace(other);
  LoginRewardsPopup::SetLastClaimDate(DateTime());
  EXPECT_FALSE(LoginRewardsPopup::HasCollectedToday());
  EXPECT_TRUE(DynamicConstants::CanShowSurprisePopup(155, 1, 2));
  EXPECT_FALSE(used("LAMP"));
  EXPECT_FALSE(used("BELL"));

  putInPlace(first);
  EXPECT_TRUE(LoginRewardsPopup::HasCollectedToday());
  EXPECT_FALSE(DynamicConstants::CanShowSurprisePopup(155, 1, 2));
  EXPECT_TRUE(used("LAMP"));
  EXPECT_FALSE(used("BELL"));
}
