#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Button;
class Image;
class Label;
}  // namespace engine

namespace vym {

// A story that is not out yet: what it is about, and a button for who wants to hear when it is.
class ComingSoonPopup : public Popup {
 public:
  static void Describe(engine::Description<ComingSoonPopup, Popup>& it);
  static void Open(int storyID);

  void Show() override;
  void Close() override;
  void Notify();

 private:
  void SetInfo(int storyID);
  void ShowRegistered();
  void Tell(const std::string& action) const;

  std::string name;  // the story's, as events call it
  engine::Ref<engine::Image> comingSoonThumb;
  engine::Ref<engine::Label> comingSoonTitle, comingSoonStory, comingSoonGenre;
  engine::Ref<engine::Button> comingSoonButton;
  engine::Ref<engine::Node> registered;  // in its place, once the player has asked
};

}  // namespace vym
