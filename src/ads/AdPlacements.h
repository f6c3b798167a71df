#pragma once

#include <string>

#include "remote/values/Reward.h"

namespace vym {

// The names under which ads are asked for, spelt as the ad network and analytics know them, and which of them
// fits the story being played.
class AdPlacements {
  using Name = const char*;

 public:
  // Store, moves, chapter end and login.
  static constexpr Name RVP_StoreCoins = "get_free_coins_video_store";
  static constexpr Name RVP_StoreMoves = "get_free_moves_video_store";
  static constexpr Name RVP_NoAds = "noads_video_store";
  static constexpr Name RVP_InGameMoves = "out_of_moves_ingame_video";
  static constexpr Name RVP_LevelSelectMoves = "out_of_moves_levelselect";
  static constexpr Name RVP_LevelEndMoves = "out_of_moves_levelend";
  static constexpr Name RVP_EndScreenReward = "rwd_multiplier_chapter";
  static constexpr Name RVP_EndScreenReward_Microdrama = "rwd_multiplier_endscrn_mc_drma";
  static constexpr Name RVP_EndScreenMiniStoryWinReward = "rv_mini_story_win";
  static constexpr Name RVP_EndScreenMiniStoryLoseReward = "rv_mini_story_lose";
  static constexpr Name RVP_EndScreenReward_Chat = "multiplier_interim_textstory";
  static constexpr Name RVP_LoginRewardsCombine = "rv_login_rewards_combine";
  static constexpr Name RVP_LoginRewardsCoins = "rv_login_rewards_coins";
  static constexpr Name RVP_LoginRewardsMoves = "rv_login_rewards_moves";
  static constexpr Name RVP_StorySelection = "unlock_response_video";
  static constexpr Name RVP_MissionReward = "mission_reward";
  static constexpr Name RVP_SkipMissionsTimer = "missions_video_skip_timer";
  static constexpr Name DAILY_REWARD_DOUBLE = "daily_reward_video";
  static constexpr Name INT_RV_DAILY_REWARD_CLAIM = "daily_reward_video";
  static constexpr Name FREE_GIFT_ENDSCREEN = "rv_free_double_coins_levelend";
  static constexpr Name VIP_GIFT_ENDSCREEN = "rv_vip_double_coins_levelend";
  static constexpr Name SURPRISE_GIFT = "suprise_reward_rv";
  static constexpr Name PROGRESSIVE_REWARD = "rv_story_progres_reward_ingame";
  static constexpr Name INT_PIGGY_CLAIM = "int_story_progres_reward_ingam";

  // Outfits, hair and paid choices.
  static constexpr Name HD_VIDEO_START_BUYPANEL = "hd_video_start_buypanel";
  static constexpr Name HD_VIDEO_START_NO_COINS = "hd_video_start_no_coins";
  static constexpr Name HD_VIDEO_INGAME_BUYPANEL = "hd_video_ingame_buypanel";
  static constexpr Name HD_PLUSIZE_INGAME_BUYPANEL = "hd_plusize_ingame_buypanel";
  static constexpr Name HD_VIDEO_INGAME_NO_COINS = "hd_video_ingame_no_coins";
  static constexpr Name HD_PLUSIZE_INGAME_NO_COINS = "hd_plusize_ingame_no_coins";
  static constexpr Name PD_VIDEO_START_BUYPANEL = "pd_video_start_buypanel";
  static constexpr Name PD_VIDEO_START_NO_COINS = "pd_video_start_no_coins";
  static constexpr Name PD_VIDEO_INGAME_BUYPANEL = "pd_video_ingame_buypanel";
  static constexpr Name PD_PLUSIZE_INGAME_BUYPANEL = "pd_plusize_ingame_buypanel";
  static constexpr Name PD_VIDEO_INGAME_NO_COINS = "pd_video_ingame_no_coins";
  static constexpr Name PD_PLUSIZE_INGAME_NO_COINS = "pd_plusize_ingame_no_coins";
  static constexpr Name TD_VIDEO_START_BUYPANEL = "td_video_start_buypanel";
  static constexpr Name TD_VIDEO_START_NO_COINS = "td_video_start_no_coins";
  static constexpr Name TD_VIDEO_INGAME_BUYPANEL = "td_video_ingame_buypanel";
  static constexpr Name TD_PLUSIZE_INGAME_BUYPANEL = "td_plusize_ingame_buypanel";
  static constexpr Name TD_VIDEO_INGAME_NO_COINS = "td_video_ingame_no_coins";
  static constexpr Name TD_PLUSIZE_INGAME_NO_COINS = "td_plusize_ingame_no_coins";
  static constexpr Name HAIR_VIDEO_INGAME_BUYPANEL = "hair_video_ingame_buypanel";
  static constexpr Name HAIR_PLUSIZE_INGAME_BUYPANEL = "hair_plusize_ingame_buypanel";
  static constexpr Name HAIR_VIDEO_INGAME_NO_COINS = "hair_video_ingame_no_coins";
  static constexpr Name HAIR_PLUSIZE_INGAME_NO_COINS = "hair_plusize_ingame_no_coins";
  static constexpr Name UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL = "rv_unlock_dialogue_buy_panel";
  static constexpr Name UNLOCKDIALOGUE_VIDEO_INGAME_BUYPANEL_CHAT = "suff_dialogue_unlck_textstory";
  static constexpr Name OUT_OF_COIN_UNLOCK_DIALOG = "out_of_coins_unlock_dialogue";
  static constexpr Name OUT_OF_COIN_UNLOCK_DIALOG_CHAT = "insuf_dialogue_unlck_textstory";
  static constexpr Name DIS_RV_HD_SUFF = "hd_suffpanel_coins";
  static constexpr Name DIS_RV_PD_SUFF = "pd_suffpanel_coins";
  static constexpr Name DIS_RV_TD_SUFF = "td_suffpanel_coins";
  static constexpr Name DIS_RV_HAIR_SUFF = "hair_suffpanel_coins";
  static constexpr Name DIS_RV_DIALOGUE_SUFF = "dialogue_suffpanel_coins";
  static constexpr Name DIS_RV_HD_INSUFF = "hd_insuffpanel_coins";
  static constexpr Name DIS_RV_PD_INSUFF = "pd_insuffpanel_coins";
  static constexpr Name DIS_RV_TD_INSUFF = "td_insuffpanel_coins";
  static constexpr Name DIS_RV_HAIR_INSUFF = "hair_insuffpanel_coins";
  static constexpr Name DIS_RV_DIALOGUE_INSUFF = "dialogue_insuffpanel_coins";

  static constexpr Name DIS_RV_HD_SUFF_DIAMOND = "hd_suffpanel_diamonds";
  static constexpr Name DIS_RV_PD_SUFF_DIAMOND = "pd_suffpanel_diamonds";
  static constexpr Name DIS_RV_TD_SUFF_DIAMOND = "td_suffpanel_diamonds";
  static constexpr Name DIS_RV_HAIR_SUFF_DIAMOND = "hair_suffpanel_diamonds";
  static constexpr Name DIS_RV_DIALOGUE_SUFF_DIAMOND = "dialogue_suffpanel_diamonds";
  static constexpr Name DIS_RV_HD_INSUFF_DIAMOND = "hd_insuffpanel_diamonds";
  static constexpr Name DIS_RV_PD_INSUFF_DIAMOND = "pd_insuffpanel_diamonds";
  static constexpr Name DIS_RV_TD_INSUFF_DIAMOND = "td_insuffpanel_diamonds";
  static constexpr Name DIS_RV_HAIR_INSUFF_DIAMOND = "hair_insuffpanel_diamonds";
  static constexpr Name DIS_RV_DIALOGUE_INSUFF_DIAMOND = "dialogue_insuffpanel_diamonds";
  static constexpr Name INT_PLACEMENT_DIALOGUE_FREE_OPTION = "int_free_dialogue";
  static constexpr Name RV_PLACEMENT_DIALOGUE_FREE_OPTION = "rv_free_dialogue";

  // In-chapter and chapter-end interstitials.
  static constexpr Name INT_STORY_AD_BADGE_INGAME = "int_story_ad_badge_ingame";
  static constexpr Name INT_STORY_AD_BADGE_INGAME_MINI_STORY = "int_ministory_ad_badge_ingame";
  static constexpr Name INT_STORY_AD_BADGE_INGAME_CHAT = "int_textstory_ad_badge_ingame";
  static constexpr Name INT_END_SCREEN = "int_story_endscreen";
  static constexpr Name INT_END_SCREEN_MICRODRAMA = "int_story_endscrn_mc_drma";
  static constexpr Name INT_END_SCREEN_MINI_STORY_WIN = "int_mini_story_win";
  static constexpr Name INT_END_SCREEN_MINI_STORY_LOSE = "int_mini_story_lose";
  static constexpr Name INT_END_SCREEN_CHAT = "int_textstory_endscreen";

  // Reward games.
  static constexpr Name RW_SPIN_WHEEL_2X = "rv_multiplier_spinwheel";
  static constexpr Name RW_SPIN_WHEEL_PLAYAGAIN = "rv_play_again_spinwheel";
  static constexpr Name RW_SPIN_WHEEL_SKIP = "rv_skip_timer_spinwheel";
  static constexpr Name INT_SPIN_WHEEL = "int_spinwheel_interim";
  static constexpr Name RW_POP_COINS_2X = "rv_multiplier_lovemeter";
  static constexpr Name RW_POP_COINS_PLAYAGAIN = "rv_play_again_lovemeter";
  static constexpr Name RW_POP_COINS_SKIP = "rv_skip_timer_lovemeter";
  static constexpr Name INT_POP_COINS = "int_next_lovemeter";
  static constexpr Name INT_POP_COINS_ABANDON = "int_abandon_lovemeter";
  static constexpr Name RW_RELAY_REWRDS_1 = "rv_reward_relay_1";
  static constexpr Name RW_RELAY_REWRDS_2 = "rv_reward_relay_2";
  static constexpr Name RW_RELAY_REWRDS_3 = "rv_reward_relay_3";
  static constexpr Name RW_RELAY_REWRDS_SKIP = "rv_skip_timer_reward_streak";
  static constexpr Name RW_SCRATCH_CARD_2X = "rv_multiplier_scratch";
  static constexpr Name RW_SCRATCH_CARD_PLAYAGAIN = "rv_play_again_scratch";
  static constexpr Name RW_SCRATCH_CARD_SKIP = "rv_skip_timer_scratch";
  static constexpr Name INT_SCRATCH_CARD = "int_scratchcard_interim";
  static constexpr Name RW_REDEEM_CODE_2X = "rv_multiplier_redeemcode";

  // Mini-games.
  static constexpr Name INT_RV_STD_SKIP = "int_skip_spot_diff";
  static constexpr Name INT_RV_STD_HINT = "int_hint_spot_diff";
  static constexpr Name RW_STD_CLAIM_2X_WIN = "rv_multiplier_spot_diff_win";
  static constexpr Name RW_STD_CLAIM_2X_LOSE = "rv_multiplier_spot_diff_lose";
  static constexpr Name RW_STD_GET_LIFE = "rv_get_more_lives_spot_diff";
  static constexpr Name INT_STD_RESTART = "int_restart_spot_diff";
  static constexpr Name INT_STD_LOSE_NEXT = "int_lose_next_spot_diff";
  static constexpr Name INT_STD_WIN_NEXT = "int_win_next_spot_diff";
  static constexpr Name INT_STD_ABONDON = "int_abandon_spot_diff";
  static constexpr Name INT_ABONDON = "int_abondon_word_connect";
  static constexpr Name INT_WIN_NEXT = "int_win_next_word_connect";
  static constexpr Name INT_PLAY = "int_word_connect_play";
  static constexpr Name INT_SKIP_LEVEL = "int_word_connect_skiplevel";
  static constexpr Name RV_MULTIPLIER = "rv_multiplier_word_connect_win";
  static constexpr Name RV_HINT = "int_hint_word_connect";
  static constexpr Name INT_OMO_HINT = "int_hint_odd_one_out";
  static constexpr Name RW_OMO_CLAIM_2X_WIN = "rv_multiplier_odd_one_out";
  static constexpr Name RW_OMO_GET_LIFE = "rv_get_more_lives_odd_one_out";
  static constexpr Name INT_OMO_SKIP = "int_skiplevel_odd_one_out";
  static constexpr Name INT_OMO_INTERIM = "int_interim_odd_one_out";
  static constexpr Name INT_OMO_WIN_NEXT = "int_win_odd_one_out";
  static constexpr Name INT_OMO_RESTART = "int_lose_odd_one_out";
  static constexpr Name INT_OMO_ABONDON = "int_abandon_odd_one_out";
  static constexpr Name INT_HIDDENOBJECT_HINT = "int_hint_hidden_objects";
  static constexpr Name RW_HIDDENOBJECT_CLAIM_2X_WIN = "rv_multiplier_hidden_objects";
  static constexpr Name RW_HIDDENOBJECT_CLAIM_2X_LOSE = "multiplier_hidden_objects_lose";
  static constexpr Name RW_HIDDENOBJECT_GET_LIFE = "rv_get_more_lives_hidden_objts";
  static constexpr Name INT_HIDDENOBJECT_SKIP = "int_skiplevel_hidden_objects";
  static constexpr Name INT_HIDDENOBJECT_INTERIM = "int_interim_hidden_objects";
  static constexpr Name INT_HIDDENOBJECT_WIN_NEXT = "int_win_hidden_objects";
  static constexpr Name INT_HIDDENOBJECT_RESTART = "int_lose_hidden_objects";
  static constexpr Name INT_HIDDENOBJECT_ABONDON = "int_abandon_hidden_objects";

  static std::string IRONSOURCE_APPLICATION_KEY();

  // What the game asks for in the story being played.
  static std::string GetUnlockDialogueBPPlacementID(Reward::Type currency);
  static std::string GetUnlockDialogueOCPlacementID(Reward::Type currency);
  static std::string GetIngameIntPlacementID();
  static std::string GetEndScreenIntPlacementID();
  static std::string GetChapterEnd2XPlacementID();
  static std::string GetDialogueFreeOptionPlacementID() { return INT_PLACEMENT_DIALOGUE_FREE_OPTION; }
  static std::string GetDialogueFreeOptionRVPlacementID() { return RV_PLACEMENT_DIALOGUE_FREE_OPTION; }
  // The placement as events name it.
  static std::string AnalyticsAdType(const std::string& placement);

  // A free choice can be locked behind an ad: in menus without paid options, or in those with some.
  enum class DialogueAdLockPhase { None = 0, Phase1 = 1, Phase2 = 2 };
  static int DialogueAdLockVariant();
  static bool IsDialogueAdLockActiveForPhase(DialogueAdLockPhase phase);
  static DialogueAdLockPhase GetEnabledPhasesForStory(int story);
};

}  // namespace vym
