/*
 * Takes the player through signing in, signing out, deleting the account and leaving one provider,
 * with popups and analytics events around them. A sign-in runs from Login through InitLogin to
 * OnLoginResult, which hands a success to AccountProgress::Decide and a failure to a popup that
 * offers another try. Results of signing in and unlinking come through OnSocialStateChange, where
 * the handler listens while it waits. Longer work is started on GameManager with copies of what it
 * needs, as the screen that holds this component may be gone by then.
 */
#include "accounts/LoginHandler.h"

#include "accounts/AccountProgress.h"
#include "accounts/popups/LoginPopup.h"
#include "accounts/popups/ProcessPopup.h"
#include "analytics/events/InChapterEvents.h"
#include "analytics/events/app/AccountEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "services/Reply.h"
#include "start/GameManager.h"
#include "start/VymFirebaseInitialize.h"
#include "state/GameConstants.h"
#include "ui/popups/OkayEmoticonPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/YesNoEmoticonPopup.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using SocialState = SocialManager::SocialState;
using Result = SocialManager::SocialProcessResult;

void LoginHandler::Describe(Description<LoginHandler, Component>& it) {
  it.Fields(FIELD(source))
      .Operations(OPERATION(OnGoogleLogin), OPERATION(OnAppleLogin), OPERATION(OnFacebookLogin),
                  OPERATION(OnLogout), OPERATION(OnDeleteAccountTap));
}
REGISTER(LoginHandler);

static std::string Text(const char* key) { return TextLocalization::Get(key); }

static void PleaseWait() {
  if (auto* popup = PopupManager::Instance().GetPopup("ProcessPopup")) popup->Show();
}

static void StopWaiting() {
  if (auto* popup = PopupManager::Instance().GetPopupOfType<ProcessPopup>()) popup->CloseProcess();
}

static void Tell(const std::string& title, const std::string& text) {
  auto* popup = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!popup) return;
  popup->SetInfo(title, text);
  popup->Show();
}

// Both listeners are removed, whichever was added, so that no answer reaches a handler that is
// switched off.
void LoginHandler::Disabled() {
  SocialManager::Instance().OnSocialStateChange.Remove({this, &LoginHandler::OnLoginResult});
  SocialManager::Instance().OnSocialStateChange.Remove({this, &LoginHandler::OnUnlinkResult});
}

// --- Signing in

void LoginHandler::Login(Type type, const std::string& buttonName) {
  // One account at a time: while one is signed in, no other login begins.
  if (GameManager::GetFirebaseLoggedInPlatform() != Type::NONE) return;
  // This comes first because the checks and events below all pass source on.
  if (Scenes::ActiveName() == "ChapterEndScreen") source = "levelend";
  if (!VymFirebaseInitialize::IsFirebaseInited) {
    Tell("", Text("huawei_device_no_gpgs"));
  } else if (G::isNetConnected(source, G::GetPlatformName(type))) {
    AccountEvents::LoginProcessEvents("start", source, buttonName);
    InitLogin(type);
  }
  // The tap is counted even when no sign-in could begin, for want of Firebase or a connection.
  if (source == "story_select_screen" || source == "levelend") {
    AccountEvents::DisplaySignInEvents("tap", source, buttonName);
  } else {
    InChapterEvents::TriggerTapScreenEvents(buttonName, source);
  }
}

void LoginHandler::InitLogin(Type type) {
  // A second tap during a sign-in does nothing; otherwise it would add the listener and ask the
  // provider again.
  if (std::exchange(isLoginProcessRunning, true)) return;
  PleaseWait();
  // Listening starts before the login, so that an answer given during the call isn't missed.
  SocialManager::Instance().OnSocialStateChange.Add({this, &LoginHandler::OnLoginResult});
  SocialManager::Instance().Login(type);
}

void LoginHandler::OnLoginResult(Type type, SocialState state, Result result) {
  isLoginProcessRunning = false;
  // Their result says nothing about the account, so the listener stays for the one that does.
  if (type == Type::GPGS || type == Type::GAME_CENTER) return;  // the device's own player
  SocialManager::Instance().OnSocialStateChange.Remove({this, &LoginHandler::OnLoginResult});
  if (result == Result::SUCCESS && state == SocialState::VERIFIED) {
    AccountEvents::LoginProcessEvents("sucess", source, G::GetPlatformName(type));
    LoginPopup::wasShown = true;
    In(Store::Device).SaveLocal();
    AccountEvents::CloudProcessEvents("start", source, "", "");
    // The waiting popup isn't closed on this path, as the decision about the progress is still to
    // come. It runs on GameManager and so doesn't hang on this component.
    GameManager::Instance()->Start(AccountProgress::Decide(type, source));
    onLoginSuccess->Raise(type);
    return;
  }
  StopWaiting();
  // A cancelled sign-in that left the state at NONE is a failure too, which is how
  // FirebasePlatform::Fail reports it. What remains, such as SUCCESS without VERIFIED, is only put
  // down as an event.
  bool isFailure =
      result == Result::FAILED || (result == Result::USER_CANCELLED && state == SocialState::NONE);
  if (isFailure) {
    TellFailure(type, source);
  } else {
    AccountEvents::LoginProcessEvents("failed", source, G::GetPlatformName(type));
  }
}

void LoginHandler::TellFailure(Type type, const std::string& source) {
  AccountEvents::LoginProcessEvents("failed", source, G::GetPlatformName(type));
  // Without a connection the player isn't offered another try.
  if (!G::isNetConnected(source, G::GetPlatformName(type))) return;
  GameManager::Instance()->Start(LoginErrorPopup(type, source));
}

// The parameters are copies because the task goes on a frame after its caller has returned, and
// the popup's buttons are pressed later still.
Task LoginHandler::LoginErrorPopup(Type type, std::string source) {
  co_await NextFrame();
  auto* popup = PopupManager::Instance().Open<OkayEmoticonPopup>("OkayEmoticonPopup");
  if (!popup) co_return;
  std::string platform = G::GetPlatformName(type), title = Text("oh_no");
  // A title such as "Oh no!" becomes "Oh no ", with a space for the mark.
  std::ranges::replace(title, '!', ' ');
  auto closed = [](std::string source, std::string platform) {
    AccountEvents::SignInErrorEvents("tap", source, platform, "close");
  };
  popup->SetEmoticon(EMOTICON_TYPE::TRY_AGAIN);
  popup->SetInfo(title, Text("sign_in_error_main_text"), Action::Free(closed, source, platform),
                 Text("try_again"));
  popup->SetAnswer(Action::Free(&LoginHandler::TryAgain, type, source));
  popup->Show();
  AccountEvents::SignInErrorEvents("shown", source, platform);
}

// Whatever screen the first try came from may be gone.
void LoginHandler::TryAgain(Type type, std::string source) {
  std::string platform = G::GetPlatformName(type);
  AccountEvents::SignInErrorEvents("tap", source, platform, "try_again");
  if (!G::isNetConnected(source, platform)) return;
  AccountEvents::LoginProcessEvents("start", source, platform);
  // GameManager's node gets a handler at the first such try and uses it again for later ones. Its
  // source is set before InitLogin, since OnLoginResult passes it on.
  auto* handler = GameManager::Instance()->node->GetOrAdd<LoginHandler>();
  handler->source = source;
  handler->InitLogin(type);
}

// For a player who is signed in already: only the decision about their progress is run, without a
// new login.
void LoginHandler::Resume() {
  Type type = GameManager::GetFirebaseLoggedInPlatform();
  PleaseWait();
  GameManager::Instance()->Start(AccountProgress::Decide(type, "story_select_screen"));
}

// --- Signing out

void LoginHandler::OnLogout() {
  InChapterEvents::TriggerTapScreenEvents("signout", source);
  if (!G::isNetConnected(source, "signout")) return;
  Type type = GameManager::GetFirebaseLoggedInPlatform();
  if (type != Type::NONE) InitLogout(type);
}

void LoginHandler::InitLogout(Type type) {
  auto* popup = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveAccountPopup");
  if (!popup) return;
  std::string platform = G::GetPlatformName(type);
  AccountEvents::SignoutPopupEvents("shown", "home_settings", platform);
  // Both answers carry copies of what they use and don't refer to this handler, so they work
  // without it.
  auto yes = [](Type type, std::string platform) {
    AccountEvents::SignoutPopupEvents("tap", "home_settings", platform, "yes");
    OnLogoutResult(type);
  };
  auto no = [](std::string platform, std::string button) {
    AccountEvents::SignoutPopupEvents("tap", "home_settings", platform, button);
  };
  popup->SetEmoticon(EMOTICON_TYPE::SIGN_OUT);
  popup->SetInfoParamNo(Text("sign_out_header"), Text("sign_out_main_text"),
                        Action::Free(yes, type, platform), YesNoPopup::Answer::Free(no, platform),
                        Text("sign_out"), Text("cancel"));
  popup->Show();
}

// The progress has its place on this device before the account is left: also when the game ends in between.
void LoginHandler::OnLogoutResult(Type type) {
  AccountProgress::GoOnHere();
  SocialManager::Instance().Logout(type);
  // Whoever leaves Google leaves the device's game services as well.
  if (type == Type::F_GOOGLE) SocialManager::Instance().Logout(Type::GPGS);
  onLogoutCallback->Raise();
}

// --- Deleting the account

void LoginHandler::OnDeleteAccountTap() {
  InChapterEvents::TriggerTapScreenEvents("delete_account", source);
  Type type = GameManager::GetFirebaseLoggedInPlatform();
  if (type != Type::NONE) InitDeleteAccount(type);
}

void LoginHandler::InitDeleteAccount(Type type) {
  auto* popup = PopupManager::Instance().Open<YesNoEmoticonPopup>("LeaveAccountPopup");
  if (!popup) return;
  std::string scene = Scenes::ActiveName();
  // DeleteSource is shared by all handlers, so the answers below can read it without holding this
  // one. A scene that fits none of these names leaves it as it was.
  if (scene == "_StoriesSelection") {
    DeleteSource = "home_settings";
  } else if (scene == "ChapterEndScreen") {
    DeleteSource = "levelend_settings";
  } else if (scene.find("Story") != scene.npos) {
    DeleteSource = "pause_settings";
  }
  auto yes = [](Type type, std::string source) {
    AccountEvents::DeleteAccountEvents(DeleteSource, "tap", "yes");
    // Checked when the player agrees, as the connection may have gone while the popup was open.
    if (!G::isNetConnected(source, "delete_account")) return;
    PleaseWait();
    GameManager::Instance()->Start(DeleteAccount(type));
  };
  auto no = [](std::string button) { AccountEvents::DeleteAccountEvents(DeleteSource, "tap", button); };
  popup->SetEmoticon(EMOTICON_TYPE::DELETE_ACCOUNT);
  popup->SetInfoParamNo(Text("delete_account_header"), Text("delete_account_infotext"),
                        Action::Free(yes, type, source), YesNoPopup::Answer::Free(no), Text("delete_account"),
                        Text("cancel"));
  popup->Show();
  AccountEvents::DeleteAccountEvents(DeleteSource, "shown");
}

// The player hears that it is gone when it is. What they have played stays on this device.
Task LoginHandler::DeleteAccount(Type type) {
  constexpr double longestWait = 10;
  std::string account = G::FirebaseUserID;
  services::Reply<bool> deleted;
  SocialManager::Instance().DeleteAccount(type, deleted);
  co_await deleted.Within(longestWait);
  StopWaiting();
  // No answer within 10 seconds is told as a failure. If a success comes after 25, the steps below
  // are still taken and the player then hears that the account is gone.
  if (!deleted || !*deleted) Tell("", Text("delete_account_failed"));
  co_await Until([deleted] { return bool(deleted); });  // a late answer counts, too
  // After a late answer another account may be in use; its progress must not be treated as that of
  // the deleted one.
  if (!*deleted || G::FirebaseUserID != account) co_return;
  AccountProgress::GoOnHere();
  onLogoutCallback->Raise();
  Tell("", Text("delete_account_done"));
}

// --- Leaving one provider

void LoginHandler::InitUnlink(Type type) {
  auto* popup = PopupManager::Instance().Open<YesNoPopup>("YesNoPopup");
  if (!popup) return;
  auto yes = [this, type] {
    // Listening starts with the yes, so a cancel leaves nothing to undo. This answer is bound to
    // the handler, unlike those for signing out and deleting, because the handler itself hears the
    // result.
    SocialManager::Instance().OnSocialStateChange.Add({this, &LoginHandler::OnUnlinkResult});
    PleaseWait();
    SocialManager::Instance().UnLink(type);
  };
  popup->SetInfo("", FormatText(Text("unlink_account"), G::GetPlatformName(type)), {this, yes}, nullptr,
                 Text("okay"), Text("cancel"));
  popup->Show();
}

void LoginHandler::OnUnlinkResult(Type type, SocialState state, Result) {
  StopWaiting();
  SocialManager::Instance().OnSocialStateChange.Remove({this, &LoginHandler::OnUnlinkResult});
  // NONE shows that the provider was left. FirebasePlatform keeps its state when unlinking is
  // refused, and then only the waiting ends.
  if (state == SocialState::NONE) {
    Tell("", FormatText(Text("unlink_success"), G::GetPlatformName(type)));
  }
}

}  // namespace vym
