#include "engine/template/Describe.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"

using namespace engine;

namespace flow {

// Starts the blocks that wait for a message, of this flowchart or of all.
class SendMessage : public Command {
 public:
  static void Describe(Description<SendMessage, Command>& it) { it.Fields(FIELD(message), FIELD(toAll)); }
  void OnEnter() override {
    if (toAll) {
      Flowchart::BroadcastMessage(message);
    } else {
      GetFlowchart()->SendMessage(message);
    }
    Continue();
  }
  std::string GetSummary() const override { return "Send " + message; }

 private:
  std::string message;
  bool toAll = false;
};
REGISTER(SendMessage);

}  // namespace flow
