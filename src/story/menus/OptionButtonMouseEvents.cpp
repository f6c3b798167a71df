#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"

using namespace engine;

namespace vym {

// Gives the text of an option another colour while it is selected.
class OptionButtonMouseEvents : public Component {
 public:
  static void Describe(Description<OptionButtonMouseEvents, Component>& it) {
    it.Fields(FIELD(text), FIELD(selectTextColor));
  }

 protected:
  void Created() override {
    auto* button = node->Need<Button>();
    button->selected.Add({this, &OptionButtonMouseEvents::OnSelect});
    button->deselected.Add({this, &OptionButtonMouseEvents::OnDeselect});
  }

 private:
  void OnSelect() {
    defaultTextColor = text->GetColor();
    text->SetColor(selectTextColor);
  }
  void OnDeselect() { text->SetColor(defaultTextColor); }

  Ref<Label> text;
  Color selectTextColor, defaultTextColor;
};
REGISTER(OptionButtonMouseEvents);

}  // namespace vym
