#pragma once

#include "engine/text/HasText.h"
#include "engine/widgets/Widget.h"

namespace engine {

class Label;

// Text that the player types. It keeps the text as it is read aloud; only what it shows is shaped and put in
// order for the eye.
class TextField : public Widget, public HasText {
 public:
  static void Describe(Description<TextField, Widget>& it);
  TextField() { pressedScale = 1; }

  const std::string& Text() const override { return text; }
  // Raises its event when that is a change.
  void SetText(std::string next) override;
  void SetSilently(std::string next);
  Event<std::string> changed;  // with every change
  Event<std::string> ended;    // when the player is done

  // Whether a character may be typed; Letters::Category tells its kind.
  using Filter = bool (*)(char32_t character);
  Filter filter = nullptr;
  int limit = 0;  // characters; 0: any number
  bool manyLines = false;
  bool selectsAll = false;  // by the first tap, so that typing replaces what stands there

  void Edit();  // as if it had been tapped
  bool IsEdited() const;
  // In characters from the beginning.
  int Caret() const { return caret; }
  void SetCaret(int place);
  void Select(int from, int to);  // the caret stands at its end
  void SelectAll();
  std::string SelectedText() const;

  Ref<Label> label;
  Ref<Node> placeholder;  // seen while there is no text
  Ref<Node> cursor;       // a thin bar, which blinks at the caret
  Ref<Node> selection;    // lies behind what is selected

  bool WantsKeyboard() const override { return true; }
  bool WantsDrag(Vec2 direction) const override;
  void DragBegan(const Pointer& pointer) override;
  void Dragged(const Pointer& pointer) override;
  void Tapped(const Pointer& pointer) override;
  void Selected() override;
  void Deselected() override;
  void Typed(std::string_view typed) override;
  void KeyPressed(Key key) override;

 protected:
  void Created() override;

 private:
  int Length() const;
  void Replace(int from, int to, std::string_view with);
  void Erase(int from, int to);  // or what is selected
  int PlaceAt(Vec2 screen) const;
  void Show();
  void ShowSelection(bool isEdited);
  std::vector<Vec2> CaretPlaces() const;
  Task Blink();

  std::string text;
  int caret = 0, anchor = 0;  // what lies between them is selected
  bool isFirstTap = false;
  TaskHandle blinking;
};

}  // namespace engine
