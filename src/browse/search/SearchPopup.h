#pragma once

#include "browse/search/SearchManager.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
class ListView;
class TextField;
}  // namespace engine

namespace vym {

// Finds stories while the player types. It comes back with the player who only went to look at a story.
class SearchPopup : public Popup {
 public:
  static void Describe(engine::Description<SearchPopup, Popup>& it);

  // A search is open, and what was typed last; a chapter that begins ends both.
  static inline engine::PerLaunch<bool> canShowSearch{false};
  static inline engine::PerLaunch<std::string> searchedKey;
  static void Forget();

  // Where it was opened from, for events.
  void SetInfo(const std::string& openedFrom) { source = openedFrom; }
  void Show() override;
  void Close() override { Leave("device_back"); }
  void OnBack();
  void OnCancel();
  void OnCross();
  void OnTagTap(std::string tagString);

 protected:
  void Created() override;

 private:
  void Fill();
  void HandleTextChange(std::string newText);
  void OnEndEdit() { Tell("tap", "input"); }
  void SetSearchContent();
  void FillBlock(engine::Node* block, int index);
  void ShowRecommendations();
  void OnTap(int story);
  void Leave(const std::string& button);
  void Tell(const std::string& action, const std::string& button, const std::string& story = "") const;

  SearchManager searchManager;
  std::vector<int> searchResult;
  std::string source = "home";

  engine::Ref<engine::TextField> inputField;
  engine::Ref<engine::Node> inputCross, notFoundObject, recContent;
  engine::Ref<engine::Label> seachTitleText;
  engine::Ref<engine::ListView> scrollRect;
};

}  // namespace vym
