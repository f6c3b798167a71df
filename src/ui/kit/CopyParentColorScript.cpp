/*
 * Copies the colour of the parent's sprite to its own whenever the message arrives, listening only
 * while it is enabled.
 */
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// On a message it takes on its parent's colour.
class CopyParentColorScript : public Component {
 public:
  static void Describe(Description<CopyParentColorScript, Component>&) {}

 protected:
  void Enabled() override {
    Messenger::MarkAsPermanent(message);
    Messenger::Listen<std::string>(message, {this, &CopyParentColorScript::ChangeColor});
  }
  void Disabled() override {
    // Names the same message and method as Enabled did, so that exactly that listener is taken
    // off.
    Messenger::StopListening<std::string>(message, {this, &CopyParentColorScript::ChangeColor});
  }

 private:
  static constexpr const char* message = "BodyColorChanged";
  // The message's text is not used: the colour is read from the parent, which must have its new
  // one before the message is sent.
  void ChangeColor() {
    node->Need<SpriteRenderer>()->SetColor(node->Parent()->Need<SpriteRenderer>()->GetColor());
  }
};
REGISTER(CopyParentColorScript);

}  // namespace vym
