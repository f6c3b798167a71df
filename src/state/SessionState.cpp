/*
 * Defines the static fields of SessionState, with no logic of its own. C++ needs one such
 * definition for each static member that the class only declares, so a field added to the header
 * without inline needs a line here too, with the same type. A field with no braces starts with
 * whatever engine::PerLaunch gives its type. Static initialisers in other source files must not
 * count on these values, because the language fixes no order between files for dynamic
 * initialisation.
 */
#include "state/SessionState.h"

namespace vym {

// What each begins with. Here and not in the header, which a hundred files include.
engine::PerLaunch<std::string> SessionState::lastStoryPlayedThisSession;
// These two and the acronym above describe one chapter, so they belong together when written; 0
// stands until a chapter is started.
engine::PerLaunch<int> SessionState::lastCombinedChapterThisSession{0};
engine::PerLaunch<int> SessionState::lastPlayedStoryPartThisSession{0};
engine::PerLaunch<int> SessionState::OnSessionPlayedChapterCount{0};
// The four times get no starting value here, so a difference between a start and an end means
// something only once both were set in this run.
engine::PerLaunch<engine::DateTime> SessionState::levelStartTime;
engine::PerLaunch<engine::DateTime> SessionState::levelOverTime;
engine::PerLaunch<engine::DateTime> SessionState::avatarStartTime;
engine::PerLaunch<engine::DateTime> SessionState::avatarOverTime;
engine::PerLaunch<bool> SessionState::isAvatarTimeStarted{false};
engine::PerLaunch<bool> SessionState::isRewind{false};
engine::PerLaunch<bool> SessionState::isDetailsShown{false};
// Starts as true, unlike the flags around it, because the first details card is still to come.
engine::PerLaunch<bool> SessionState::newSession{true};
engine::PerLaunch<bool> SessionState::HasStoryFireBaseTriggered{false};
engine::PerLaunch<bool> SessionState::SceneLoading{false};
engine::PerLaunch<bool> SessionState::MenuOptionsShowing{false};
engine::PerLaunch<bool> SessionState::retry_dressup{false};
engine::PerLaunch<std::string> SessionState::screen_id;
engine::PerLaunch<int> SessionState::Interstitial_counter{0};
engine::PerLaunch<bool> SessionState::SKIP_DIALOGUE_DEBUG{false};
// Must start without a name, since any text here would read as an open tray.
engine::PerLaunch<std::string> SessionState::hairTrayCharacter;
engine::PerLaunch<bool> SessionState::isStoreLoaded{false};
engine::PerLaunch<bool> SessionState::isFreeRewardLoaded{false};
engine::PerLaunch<bool> SessionState::isSettingsPopup{false};
engine::PerLaunch<bool> SessionState::CMPRequestedThisSession{false};
engine::PerLaunch<bool> SessionState::isPNSURLOpened{false};
engine::PerLaunch<bool> SessionState::isTapToContinueTapped{false};
engine::PerLaunch<bool> SessionState::fromHomeButton{false};
engine::PerLaunch<bool> SessionState::ShowStoryRecomendation{false};
engine::PerLaunch<bool> SessionState::isFirstSceneForAds{false};
engine::PerLaunch<std::string> SessionState::select_content_source;
engine::PerLaunch<std::string> SessionState::start_ftue_level_source;
engine::PerLaunch<std::string> SessionState::StartLevelSource;
engine::PerLaunch<std::string> SessionState::rewarded_video_source;
engine::PerLaunch<std::string> SessionState::open_settings_source;
engine::PerLaunch<std::string> SessionState::offer_source;
engine::PerLaunch<std::string> SessionState::download_story_source;
engine::PerLaunch<std::string> SessionState::featureSource;
engine::PerLaunch<std::string> SessionState::FloaterCreative;
engine::PerLaunch<std::string> SessionState::CurrentFloaterCreativeName;
engine::PerLaunch<std::string> SessionState::CurrentMiniGameName;
engine::PerLaunch<int> SessionState::FloaterOfferIndex{0};
engine::PerLaunch<std::string> SessionState::NoInternetPopupSource;
engine::PerLaunch<std::string> SessionState::NoInternetPopupButtton;
engine::PerLaunch<std::string> SessionState::FirebaseUserID;
// With 25, a download counts as stalled after 25 seconds without a byte.
engine::PerLaunch<int> SessionState::MaxDownloadResponceTime{25};
engine::PerLaunch<int> SessionState::RequiredSpaceForStory{200};
engine::PerLaunch<int> SessionState::progressiveCoinsMilestone{500};
engine::PerLaunch<bool> SessionState::UseDateCheat{false};
// On from the start, while the other switches of this group begin off.
engine::PerLaunch<bool> SessionState::overrideRemoteUnlockData{true};
engine::PerLaunch<bool> SessionState::AllChapterUnlockStatus{false};
engine::PerLaunch<bool> SessionState::ToastMessagesStatus{false};
engine::PerLaunch<bool> SessionState::PrizePetBGCounterHelperStatus{false};

}  // namespace vym
