#pragma once

#include <gtest/gtest.h>

#include "Game.h"
#include "ads/VymAdHelper.h"
#include "economy/store/StoreUI.h"
#include "engine/files/DataFiles.h"
#include "engine/tree/Scenes.h"
#include "rewards/hub/MiniGamePopup.h"
#include "rewards/hub/RewardsPopup.h"
#include "state/StoreConstants.h"
#include "ui/popups/YesNoPopup.h"

// A game of the rewards hub, on a folder that outlives the app.
class RewardGameTest : public testing::Test {
 protected:
  using Type = vym::RewardGame::Type;

  RewardGameTest() : game(folder) { Start(); }
  ~RewardGameTest() override {
    game.End();
    std::filesystem::remove_all(folder);
  }

  void Start() {
    game.Launch();
    game.WaitFor("IntroScreen");
    vym::VymAdHelper::Instance().InitSDK(true);
    game.Run(6);
  }
  // What is on the disk now is all that is left.
  void Kill() {
    std::filesystem::path kept = folder.string() + "-kept";
    engine::DataFiles::Flush();
    std::filesystem::remove_all(kept);
    std::filesystem::copy(folder, kept, std::filesystem::copy_options::recursive);
    game.End();
    std::filesystem::remove_all(folder);
    std::filesystem::rename(kept, folder);
    Start();
  }
  void Open(Type type) {
    vym::RewardsPopup::Open("home");
    game.Tap(type == Type::SCRATCH_CARD   ? "Scratch card"
             : type == Type::POP_COINS    ? "Love meter"
             : type == Type::WORD_CONNECT ? "Word connect"
             : type == Type::SPIN_WHEEL   ? "Spin and win"
                                          : "Reward trail");
    game.Run(0.5);
  }

  // With an answer to whoever asks, and perhaps an ad.
  void Quit() {
    game.Run(1);
    if (auto* question = engine::Scenes::Find<vym::YesNoPopup>()) question->OnYes();
    PassAd();
    game.Run(3);
  }
  void PassAd() {
    game.Run(1);
    if (vym::VymAdHelper::IsShowing()) game.WatchAd();
  }

  // A table, moment by way out: what is won is paid once, in the wallet and on the disk.
  struct Moment {
    const char* name;
    std::function<void()> reach;
    int coins;
    bool rests = coins > 0;  // as most games do from then on
  };
  void LeaveAtEach(Type type, const std::vector<Moment>& moments, const std::function<void()>& prepare) {
    const std::pair<const char*, std::function<void()>> exits[] = {
        {"close button", [] { engine::Scenes::Find<vym::MiniGamePopup>()->OnCloseTap(); }},
        {"back key", [this] { game.Back(); }},
        {"by way of the store",
         [this] {
           vym::StoreUI::Open(vym::Reward::Type::COIN, "hub");
           game.Run(1);
           game.Back();
           game.Run(1);
           if (auto* popup = engine::Scenes::Find<vym::MiniGamePopup>()) popup->OnCloseTap();
         }},
        {"another scene", [] { engine::Scenes::Load("_StoriesSelection"); }},
        {"killed", [] {}}};
    const vym::RewardGame& played = *vym::RewardGame::Of(type);
    for (const Moment& moment : moments) {
      for (const auto& [exit, leave] : exits) {
        SCOPED_TRACE(std::string(moment.name) + ", " + exit);
        prepare();
        if (played.lastClaim) played.EndRest();
        int before = vym::StoreConstants::totalCoins;
        Open(type);
        moment.reach();
        leave();
        if (std::string(exit) != "killed") {
          Quit();
          EXPECT_EQ(vym::StoreConstants::totalCoins - before, moment.coins);
          EXPECT_EQ(engine::Scenes::Find<vym::MiniGamePopup>(), nullptr);
        }
        Kill();
        EXPECT_EQ(vym::StoreConstants::totalCoins - before, moment.coins);
        if (played.lastClaim) EXPECT_EQ(played.IsReady(), !moment.rests);
      }
    }
  }

  std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("talevora-rewards-" + std::to_string(getpid()));
  Game game;
};
