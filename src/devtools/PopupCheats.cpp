#include "accounts/AppRequestReview.h"
#include "accounts/LoginHandler.h"
#include "browse/home/DynamicGenreHandler.h"
#include "browse/home/popups/CategoryRecomendationPopup.h"
#include "browse/home/popups/WhatsNewPopup.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "start/GameManager.h"
#include "state/GameConfigManager.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

// Opens popups for testers that players see rarely, or never.
class PopupCheats : public Component {
 public:
  static void Describe(Description<PopupCheats, Component>& it) {
    it.Operations(OPERATION(ShowWhatsNew), OPERATION(ShowCategory), OPERATION(ShowRateUs),
                  OPERATION(ShowUnlink));
  }

  void ShowWhatsNew() {
    const std::vector<int>& stories = GameData::gameConfigManager->gameConfig().newStories;
    if (!Scenes::Find<DynamicGenreHandler>() || stories.empty())
      return Log::Info("DEVTOOL New stories are told of at home");
    auto* popup = PopupManager::Instance().Open<WhatsNewPopup>("WhatsNewPopup");
    popup->SetInfo(stories.front(), {}, {});
    popup->Show();
  }

  void ShowCategory() {
    auto* shelf = Scenes::Find<DynamicGenreHandler>();
    const auto& categories = GameData::gameConfigManager->gameConfig().categoryListOrder;
    if (!shelf || categories.empty()) return Log::Info("DEVTOOL Categories are recommended at home");
    auto* popup = PopupManager::Instance().Open<CategoryRecomendationPopup>("CategoryRecomendationPopup");
    popup->SetInfo(categories.front(), {this, &PopupCheats::OpenCategory}, {});
    popup->Show();
  }

  void ShowRateUs() { AppRequestReview::RequestReview(); }

  void ShowUnlink() {
    auto platform = GameManager::GetFirebaseLoggedInPlatform();
    if (platform == SocialManager::Type::NONE) return Log::Info("DEVTOOL Nobody is signed in");
    node->Need<LoginHandler>()->InitUnlink(platform);
  }

 private:
  void OpenCategory(GameConfig::Categories category) {
    PopupManager::Instance().CloseAllPopups();  // the console, too: the stories lie below it
    auto* shelf = Scenes::Find<DynamicGenreHandler>();
    shelf->OpenGenrePanel(StoryShelf::Of(category), "category_popup_" + StoryShelf::NameOf(category));
  }
};
REGISTER(PopupCheats);

}  // namespace vym
