#include "Purse.h"
#include "chapter/RoadTest.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "economy/offers/IAPItem.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Settings.h"
#include "engine/widgets/ScrollView.h"
#include "minigames/Spelling.h"
#include "minigames/objects/STDImage.h"
#include "minigames/words/WordHelp.h"
#include "minigames/words/WordLevels.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/hub/PickerWheel.h"
#include "rewards/hub/RewardsPopup.h"
#include "rewards/lovemeter/TapAHeartUIController.h"
#include "services/Analytics.h"

using services::AnalyticsEvent;

namespace {

std::string Said(const AnalyticsEvent& event, const char* name) {
  auto found = std::ranges::find(event.parameters, name, &services::AnalyticsParameter::name);
  if (found == event.parameters.end()) return "";
  return std::visit([](const auto& value) { return fmt::format("{}", value); }, found->value);
}

// What a thing is called by: an outfit, a hairstyle, an answer or a game.
std::string ItemOf(const AnalyticsEvent& event) {
  for (const char* name : {"item_code", "dress_name", "minigame"}) {
    if (std::string item = Said(event, name); !item.empty()) return item;
  }
  return "";
}

}  // namespace

// A new player's day. What its events say of story, chapter, track and item is printed, to be read line by
// line.
struct FirstDayTest : RoadTest {
  // Between two chapters events speak of either.
  struct Played {
    std::vector<Place> chapters;
    int track = 0;
    std::string game;
  };

  void Check(const std::string& when, const Played& played) {
    fmt::print("\n{:42} {:10} chapter, track, item, what was done\n", when, "story");
    for (const AnalyticsEvent& event : std::exchange(*services::Analytics::events, {})) {
      std::string story = Said(event, "content_name"), chapter = Said(event, "level"),
                  track = Said(event, "parallel_track"), item = ItemOf(event);
      bool tells = !story.empty() || !item.empty();
      if (!tells || event.name.starts_with("get_bg_change")) continue;
      std::string row = fmt::format("  {:40} {:10} {:2} {:2} {:30} {} {}", event.name, story, chapter, track,
                                    item, Said(event, "action"), Said(event, "button_name"));
      fmt::print("{}\n", row);
      bool isRight = story == "spinwheel" || story == "word_connect"
                         ? story == played.game
                         : IsStory(story, played) && IsChapter(chapter, played);
      EXPECT_TRUE(isRight && IsTrack(track, item, played) && IsItem(item, played)) << when << row;
    }
  }
  static bool IsStory(const std::string& told, const Played& played) {
    return told.empty() || told == "TLNN" || std::ranges::any_of(played.chapters, [&](const Place& place) {
             return told == fmt::format("TLNN_{}", place.part);
           });
  }
  static bool IsChapter(const std::string& told, const Played& played) {
    return told.empty() || std::ranges::any_of(played.chapters, [&](const Place& place) {
             return told == std::to_string(place.chapter) || told == std::to_string(place.Combined());
           });
  }
  static bool IsTrack(const std::string& told, const std::string& item, const Played& played) {
    if (!told.empty() && told != std::to_string(played.track)) return false;
    bool isWorn = item.starts_with("TLNN_");
    return !isWorn || item.ends_with(fmt::format("_P{}", played.track)) == (played.track > 0);
  }
  static bool IsItem(const std::string& told, const Played& played) {
    if (told.empty()) return true;
    if (!played.game.empty())
      return told == played.game || (told == "wordconnect" && played.game == "word_connect");
    return std::ranges::any_of(played.chapters, [&](const Place& place) {
      return told.starts_with(fmt::format("TLNN_S155_C{}_you_", place.Combined())) ||
             told.starts_with(fmt::format("S155_{}_", place.Combined()));
    });
  }
  static int Told(const std::string& event, const std::string& item) {
    return int(std::ranges::count_if(*services::Analytics::events, [&](const AnalyticsEvent& told) {
      return told.name == event && ItemOf(told) == item;
    }));
  }

  // What the last such event said.
  static std::string Heard(const std::string& event, const char* name) {
    std::string said = "nothing";
    for (const AnalyticsEvent& told : *services::Analytics::events) {
      if (told.name == event) said = Said(told, name);
    }
    return said;
  }

  // To its end, by this answer where there is one. An outfit is bought on the way, by its place in the tray.
  void ReadChapter(const std::string& answer = "", int outfit = 2) {
    bool hasBought = false;
    for (int taps = 0; !Open<ChapterCompletePopup>(); ++taps) {
      if (taps > 1000) throw std::runtime_error("the story stands still at: " + Line());
      auto* dressUp = Scenes::Find<DressupManager>();
      auto options = AnswerMenu::Waiting() ? Scenes::FindAll<MenuOption>() : std::vector<MenuOption*>();
      auto wanted =
          std::ranges::find(options, answer, [](auto* option) { return option->optionText->Text(); });
      if (dressUp && !std::exchange(hasBought, true)) {
        Have({1000});
        game.Run(1);
        if (Open<SurpriseGiftPopup>()) game.Back();
        DressUpTray& outfits = dressUp->Outfits();
        outfits.Try(outfit);
        game.Run(1);
        outfits.Buy();
        game.Tap("Get it");
        game.Run(1);
      } else if (wanted != options.end()) {
        Finger::Tap((*wanted)->node);
        game.Run(0.1);
      } else {
        ReadOn(false);
      }
    }
    game.Run(0.5);
  }
  void GoOn() {
    TapNext();
    game.WaitFor("Story155", 2);
    game.Run(3);
  }
};

TEST_F(FirstDayTest, EventsNameWhatWasPlayed) {
  const Place one{155, 1, 1}, two{155, 1, 2}, three{155, 2, 1}, four{155, 2, 2};
  services::Analytics::events->clear();
  BeginStory();
  Check("The story's page, and into chapter 1", {{one}});
  ReadChapter();
  Collect();
  Check("Chapter 1", {{one}});
  GoOn();
  Check("On to chapter 2", {{one, two}});
  ReadChapter();
  EXPECT_EQ(Told("unlock_item", "TLNN_S155_C2_you_cheap_0"), 1);
  Collect();
  Check("Chapter 2, the end of the part", {{two}});
  game.Tap("home");
  game.WaitFor("_StoriesSelection", 5);
  game.Run(1);
  Check("Home", {{two, three}});

  RewardsPopup::Open("home");
  game.Run(0.5);
  Check("Rewards", {{two, three}, 0, "love_meter"});
  game.Tap("Spin and win");
  game.Run(0.5);
  game.Tap("Tap to spin");
  game.RunUntil([] { return !Scenes::Find<PickerWheel>()->IsSpinning(); }, 20, "the end of the spin");
  game.Run(2);
  game.Tap("claim");
  game.Run(3);
  Check("Wheel", {{two, three}, 0, "spinwheel"});
  game.Tap("close");
  game.Run(1);
  services::Analytics::events->clear();
  WordHelp::IsFTUEHowToPlayDone = true;
  int coins = StoreConstants::totalCoins;
  game.Tap("Word connect");
  game.Run(1);
  for (const auto& word : WordConnect::Catalogue::Level(1)->words) {
    Spell(word.word);
    game.Run(0.3);
  }
  game.Run(2);
  game.Tap("Collect");
  game.Run(2);
  EXPECT_EQ(Heard("level_interim_screen", "count_coins"), std::to_string(StoreConstants::totalCoins - coins));
  EXPECT_EQ(Heard("start_level", "content_name"), "word_connect");
  Check("Word connect", {{two, three}, 0, "word_connect"});
  game.Back();
  if (VymAdHelper::IsShowing()) game.WatchAd();
  game.Run(2);
  game.Back();
  services::Analytics::events->clear();

  TapStory(155);
  game.Tap("playButton");
  game.WaitFor("Story155", 2);
  game.Run(3);
  Check("The story's page, and into chapter 3", {{two, three}});
  ReadUntil([] { return SavePoints() == 2; });
  game.Tap("saveExit");
  game.WaitFor("_StoriesSelection", 1);
  Check("Saved for later", {{three}});
  TapStory(155);
  game.Tap("playButton");
  game.WaitFor("Story155", 2);
  game.Run(8);
  EXPECT_EQ(Told("display_unlock_story_by_iap_adbadge", "") + Told("display_all_access_adbadge", ""), 1);
  Check("Chapter 3 goes on", {{three}});
  const char* ways[] = {"It’s waited this long. Leave it there.", "Take it back to her. To the sea."};
  const char* tiers[] = {"cheap", "expensive"};
  for (int track : {1, 2}) {
    ReadChapter(ways[track - 1]);
    Collect();
    Check("Chapter 3", {{three}});
    GoOn();
    Check("On to chapter 4", {{three, four}, track});
    ReadChapter("", track + 1);
    EXPECT_EQ(Told("unlock_item", fmt::format("TLNN_S155_C4_you_{}_0_P{}", tiers[track - 1], track)), 1);
    Collect();
    Check("Chapter 4, the end of the story", {{four}, track});
    if (track == 2) break;
    Place{155, 2, 1}.MakeCurrent();
    GameConstants::SetLevelProgress(155, 0, LevelProgress::TYPE::PLAYING);
    Scenes::Load("Story155");
    game.Run(3);
    Check("Chapter 3 once more", {{four, three}, track});
  }
}

// From place to place: each event says where it was, and what was paid or done there.
TEST_F(FirstDayTest, EventsSayWhereThePlayerWas) {
  struct Row {
    const char *when, *event;
    std::vector<std::pair<const char*, const char*>> says;
  };
  auto check = [](const Row& row) {
    for (auto [name, value] : row.says) {
      fmt::print("{:28} {:32} {:14} {}\n", row.when, row.event, name, Heard(row.event, name));
      EXPECT_EQ(Heard(row.event, name), value) << row.when << ", " << row.event << ", " << name;
    }
    services::Analytics::events->clear();
  };
  auto offerPass = [this] {
    UnlockOffers::ShowUpsellAllAccessPopup({.source = "here"});
    game.Run(0.5);
    game.Back();
  };
  offerPass();
  check({"nothing was read yet", "display_all_access_pass_upsell", {{"content_name", "no_story"}}});

  Place{155, 1, 2}.MakeCurrent();
  Scenes::Load("ChapterStartScreen");
  game.Run(1);
  game.Tap("coins");
  game.Run(1);
  check({"the start screen", "open_store", {{"source", "level_select"}}});
  const IAPItem* pack = IAPItem::Find("coin_pack_3");
  pack->KeepPrice(349, "₹349.00", "INR");
  pack->Tap("store", "", "", 0);
  check({"a price in rupees", "iap_get", {{"iap_price", "3.99"}}});

  Scenes::Load("Story155");
  game.Run(4);
  ReadUntil([] { return Scenes::Find<DressupManager>() != nullptr; });
  Have({800});
  game.Run(1);
  game.Tap("#Meadow");
  game.Back();  // what combos are
  game.Run(1);
  game.Tap("#Meadow");
  game.Tap("Get it");
  game.Run(1);
  check({"both together for 800 coins",
         "unlock_item",
         {{"currency_type", "coin"}, {"count_total_coin", "800"}}});
  ReadUntil([] { return Scenes::FindNode("rewindButton") != nullptr; });
  game.Tap("rewindButton");
  game.Tap("Okay");
  game.Run(5);
  check({"after going back", "get_bg_change", {{"story_rewind", "yes"}}});
  game.Tap("pause");
  game.Run(1);
  game.Tap("follow");
  check({"the pause box", "tap_insta_icon", {{"source", "pause"}}});
  game.Back();

  // With the books of the chapter the reader stands in part 2.
  ChapterCompletePopup::Offer({}, Action::Free(&FinishedChapter::KeepBooks));
  const std::pair<const char*, const char*> part{"content_name", "TLNN_1"}, chapter{"level", "2"};
  offerPass();
  check({"above the reward", "display_all_access_pass_upsell", {part, chapter}});
  Settings::Set("service.ads", "none");
  game.Tap("Double it");
  check({"above the reward", "no_ads_available", {part, chapter}});
  game.Run(DynamicConstants::lookForAdTime + 2);
  check({"above the reward", "display_no_video_available", {part, chapter}});
  game.Back();
  game.SetNetwork(false);
  game.Tap("Double it");
  check({"above the reward", "no_internet_popup", {part, chapter}});
  game.SetNetwork(true);
  Settings::Set("service.ads", "ok");

  // One of ten is found, and nothing more.
  Scenes::Load("_StoriesSelection");
  game.Run(1);
  RewardsPopup::Open("home");
  game.Run(0.5);
  Scenes::Find<RewardsPopup>()->node->GetBelow<ScrollView>()->SetVerticalPosition(0);
  game.Tap("Spot the difference");
  game.RunUntil([] { return Scenes::Find<STDImage>() != nullptr; }, 20, "the game");
  game.Run(0.5);
  game.Tap("Let’s play");
  game.Run(0.5);
  auto* picture = Scenes::Find<STDImage>();
  Rect seen = picture->node->FindBelow("window")->WorldRect();
  Finger::Tap(picture->GetSpot(0));
  for (int miss = 0; miss < 3; ++miss) {
    game.Run(1.3);
    Finger::Tap(Vec2{seen.min.x, seen.Max().y} + Vec2{12, -12});
  }
  game.Run(3);
  game.Tap("One more life");
  game.WatchAd();
  game.Run(1);
  check(
      {"the level goes on", "level_failed_screen", {{"button_name", "get_more_lives"}, {"count_coins", ""}}});

  Scenes::Load("_StoriesSelection");
  game.Run(1);
  RewardsPopup::Open("home");
  game.Run(0.5);
  game.Tap("Love meter");
  game.RunUntil([] { return VymAdHelper::AdTimerCompleted(""); }, 600, "the time for another ad");
  Scenes::Find<TapAHeartUIController>()->OnTap();
  game.Back();
  game.Run(0.5);
  game.Tap("yes");
  game.WatchAd();
  check({"the heart is left", "get_ads_status", {{"button_name", "abandon_minigame"}}});
}

// In the story where the mirror may disagree.
TEST_F(FirstDayTest, EventsTellOfVideosForAPriceAndOfGoingBackToADressUp) {
  Place{168, 1, 2}.MakeCurrent();
  GameConstants::SetLevelProgress(168, 0, LevelProgress::TYPE::PLAYING);
  Scenes::Load("Story168");
  game.Run(5);
  ReadUntil([] { return Scenes::Find<DressupManager>() != nullptr; });
  game.Run(1);
  Have({900});
  DressUpTray& outfits = Scenes::Find<DressupManager>()->Outfits();
  outfits.Try(2);
  game.Run(1);
  outfits.Buy();
  game.Tap("Watch");
  EXPECT_EQ(Heard("tap_item_button", "source_type"), "outfits");
  game.WatchAd();
  game.Tap("Get it");
  game.Run(1);
  ReadUntil([] { return AnswerMenu::Waiting() && Open<UnlockPopup>() == nullptr; });
  game.Run(0.5);
  EXPECT_EQ(Heard("ftue_display_go_back_feature", "feature_type"), "dress");
  game.Tap("The mirror and I disagree.");
  EXPECT_EQ(Heard("tap_go_back_feature", "button_name"), "button_a");
  ReadUntil([] { return Scenes::Find<DressupManager>() != nullptr; });
  EXPECT_EQ(Heard("display_ingame_popup", "dressup"), "retry");
}

// An answer that is too dear has the pass beside its price.
TEST_F(FirstDayTest, APaidAnswerLeadsToThePassWhenCoinsAreMissing) {
  BeginStory();
  Have({0});
  ReadUntil([] { return Scenes::FindNode("allAccess") != nullptr; });
  game.Run(1);
  EXPECT_EQ(Heard("display_dialogues_screen", "iap_name"), "all_access");
  game.Tap("allAccess");
  EXPECT_EQ(Game::OpenPopups(), std::vector<std::string>{"UpsellAllAccessPassPopup"});
  EXPECT_EQ(Heard("display_all_access_pass_upsell", "item_code"), "S155_1_1");
  game.Back();
  EXPECT_TRUE(AnswerMenu::Waiting());
  Have({900});
  game.Run(0.1);
  EXPECT_FALSE(Scenes::FindNode("allAccess"));
}
