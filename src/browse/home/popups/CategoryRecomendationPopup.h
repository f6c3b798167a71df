#pragma once

#include "state/GameConfig.h"
#include "ui/popups/Popup.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

class TextLocalize;

// Recommends all stories of a category.
class CategoryRecomendationPopup : public Popup {
 public:
  using Categories = GameConfig::Categories;
  static void Describe(engine::Description<CategoryRecomendationPopup, Popup>& it);
  void SetInfo(Categories category, engine::ActionWith<Categories> onPlayAction, engine::Action onBack);
  void Show() override;
  void OnPlay();
  void CloseTap() { Leave("close"); }
  void Close() override { Leave("back"); }

 private:
  void Leave(const std::string& button);
  void Tell(const std::string& action, const std::string& button = "") const;

  Categories category{};
  engine::ActionWith<Categories> onPlayAction;
  engine::Action onBack;
  engine::Ref<engine::Image> categoryIcon;
  engine::Ref<TextLocalize> titleText;
  engine::Ref<engine::Label> disclaimerText;
};

}  // namespace vym
