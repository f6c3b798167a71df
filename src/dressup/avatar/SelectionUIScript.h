#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "story/stage/Character.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class Label;
class Particles;
class TextField;
}  // namespace engine

namespace vym {

// Where a story begins with the player: what is she called, what does she wear? It lies over the chapter, one
// page for each question, and the name comes first and last. Who leaves in between has changed nothing.
class SelectionUIScript : public engine::Component, public TakesBack {
 public:
  static void Describe(engine::Description<SelectionUIScript, engine::Component>& it);

  static void Open(Character* character, bool isMale);
  // The player has decided: the story goes on.
  static inline engine::PerLaunch<engine::Event<>> OnDressUpComplete;

  // --- Its pages
  void PreviewHandler() { Show(Page::Name); }
  void ShowClothesPanel() { Show(Page::Clothes); }
  void ShowHairPanel() { Show(Page::Hair); }
  void ShowSkinPanel() { Show(Page::Skin); }
  void ShowBodyPanel() { Show(Page::Body); }
  // Back to the name, unless she tries on what isn't hers.
  void PreviewButtonHandler();
  void SubmitHandler();
  void Bought();
  // She turns around, and has it on. What costs something glitters.
  void TryOn(engine::Action change, bool isPrecious = false);
  // Done is strong once all that she wears is hers.
  void ShowDone() const;
  // Another body of hers: it comes in its own first outfit.
  void OnSelectBody(int id);

  // --- Names: letters, digits and blanks; "  mARY annE " is Mary Anne.
  static bool OnValidateNameInput(char32_t character);
  static std::string FormatName(const std::string& typed);
  // A field without one shakes its head and waits for it.
  static bool HasName(engine::TextField& field);

  BackTurn TurnForBack() const override { return BackTurn::Panel; }
  bool OnBackKey() override;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  enum class Page { Name, Clothes, Hair, Skin, Body, None };
  void Show(Page next);
  template <class T>
  T* Panel(Page page) const {
    return panels.at(size_t(page))->template Need<T>();
  }
  void ShowCharacter();
  void LightUp(bool on) const;
  void InputName();
  void OnNameSelected();
  void OnNameChanged(std::string text);
  // What isn't paid can be tried on, but not kept.
  bool RefuseUnpaid();
  void FillPanels();
  void LookAsBefore(const engine::Node& other) const;
  void EndSelection();

  engine::Ref<Character> selectedCharacter;
  std::vector<engine::Ref<Character>> bodyTypeCharacters;  // that the scene has of her
  bool isMale = false;
  Page page = Page::None;
  bool avatarActivityState = false;  // something other than the name was looked at

  engine::Ref<engine::Node> tray, HUD;
  std::vector<engine::Ref<engine::Node>> panels;  // by page, as are the tabs
  std::vector<engine::Ref<engine::Node>> tabs;
  engine::Ref<engine::Label> customizationType;
  engine::Ref<engine::TextField> NameInput;
  engine::Ref<engine::Node> previewButton, previewWaits;
  engine::Ref<engine::Particles> sparkles, confetti;
  engine::TaskHandle turning;

  // What there was when it opened; none once it is decided.
  struct Looks {
    engine::Ref<Character> character;
    int bodyType = 0, dress = 1, hair = 1, body = 1;
    std::string name, lastName;
  };
  std::optional<Looks> PreSelected;
};

}  // namespace vym
