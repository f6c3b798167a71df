#include "accounts/SocialManager.h"

#include <gtest/gtest.h>

#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/picture/Image.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"
#include "services/Accounts.h"

using namespace engine;
using namespace vym;
using Type = SocialManager::Type;

static std::vector<std::string> heard;

static SocialManager& Listen() {
  SocialManager& accounts = SocialManager::Instance();
  accounts.OnSocialStateChange.Add(
      ActionWith<Type, SocialManager::SocialState, SocialManager::SocialProcessResult>::Free(
          [](Type type, SocialManager::SocialState state, SocialManager::SocialProcessResult result) {
            heard.push_back(fmt::format("{} {} {}", int(type), int(state), int(result)));
          }));
  heard.clear();
  return accounts;
}
using HeardSocially = std::vector<std::string>;

TEST(SocialManager, WhoSignedInIsStillThereNextTime) {
  TestApp app;
  SocialManager& accounts = Listen();
  accounts.Init(Type::F_GOOGLE);
  accounts.Login(Type::F_GOOGLE);
  app.Run(0.1);
  EXPECT_EQ(heard, HeardSocially{"5 1 1"});
  std::string id = accounts.GetUserInfo(Type::F_GOOGLE)->id;

  app.End();
  app.Launch();
  Listen().Init(Type::F_GOOGLE);
  EXPECT_EQ(heard, HeardSocially{"5 1 1"}) << "told within the call";
  EXPECT_EQ(SocialManager::Instance().GetUserInfo(Type::F_GOOGLE)->id, id);
  SocialManager::Instance().Logout(Type::F_GOOGLE);
  EXPECT_FALSE(SocialManager::Instance().IsLoggedIn(Type::F_GOOGLE));
}

TEST(SocialManager, ASignInThatLeadsNowhereEnds) {
  TestApp app;
  SocialManager& accounts = Listen();
  accounts.Init(Type::F_FACEBOOK);
  Settings::Set("service.facebook.com", "never");
  accounts.Login(Type::F_FACEBOOK);
  App::SetFocus(false);
  app.Run(30);
  EXPECT_EQ(heard, HeardSocially()) << "the player is elsewhere";
  App::SetFocus(true);
  app.Run(17);
  EXPECT_EQ(heard, HeardSocially{"7 0 3"});

  Settings::Set("service.facebook.com", "cancel");
  accounts.Login(Type::F_FACEBOOK);
  app.Run(0.1);
  EXPECT_EQ(heard.back(), "7 0 2");
}

// Whoever has signed in meanwhile isn't meant.
TEST(Accounts, ALateAnswerChangesNobodyElse) {
  using services::Accounts;
  TestApp app;
  auto signIn = [&](const char* provider) {
    Accounts::SignIn(provider, "proof", ActionWith<services::Outcome>::Free([] {}));
    app.Run(0.1);
    return Accounts::Current()->id;
  };
  signIn("google.com");
  Settings::Set("service.signin", "5");
  Accounts::DeleteCurrent(ActionWith<services::Outcome>::Free([] {}));
  Accounts::SignOut();
  Settings::Set("service.signin", "");
  std::string other = signIn("facebook.com");
  app.Run(6);
  ASSERT_TRUE(Accounts::Current());
  EXPECT_EQ(Accounts::Current()->id, other);
}

TEST(UserInfo, APictureIsFetchedOnceAndOnlySafely) {
  TestApp app;
  auto web = std::make_shared<ScriptedWeb>();
  web->On("photo", {.bytes = Resources::Find("UI/Panel", {".png"})->bytes});
  Web::Use(web);
  struct {
    UserInfo user;
    bool isShown;
    size_t asked;
  } cases[] = {{{"maya", "Maya", "http://example.com/photo"}, false, 0},
               {{"maya", "Maya", "https://example.com/none"}, false, 1},
               {{"maya", "Maya", "https://example.com/photo"}, true, 2},
               {{"maya", "Maya", "https://example.com/photo"}, true, 2}};
  for (const auto& [user, isShown, asked] : cases) {
    auto* image = Node::Create("picture")->Add<Image>();
    image->Start(UserInfo::SetProfilePic(user, image));
    app.Run(0.5);
    EXPECT_EQ(bool(image->GetSprite()), isShown) << user.profilePicURL;
    EXPECT_EQ(web->Asked().size(), asked) << user.profilePicURL;
  }
}
