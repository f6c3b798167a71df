/*
 * Shows a short message without holding up the story, and has a second command to hide such
 * messages. Each run makes a new toast from the template, fills it and only then shows it. The
 * message can be read and replaced through the LocalizableText methods.
 */
#include "engine/picture/Canvas.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "flow/LocalizableText.h"
#include "story/commands/StoryToast.h"
#include "story/lines/ScreenId.h"
#include "story/stage/Character.h"

using namespace engine;

namespace vym {

// <ShowToast character="Noah">Noah will remember that.</ShowToast>
class ShowToast : public flow::Command, public flow::LocalizableText {
 public:
  static void Describe(Description<ShowToast, flow::Command>& it) {
    it.Fields(FIELD(message), FIELD(toast), FIELD(manual), FIELD(character)).Text("message");
  }
  void OnEnter() override {
    if (auto* shown = toast.Instantiate<StoryToast>()) {
      shown->SetInfo(message, manual, ScreenId(*this));
      // The first portrait stands for the character; a character without portraits leaves the
      // toast without a person.
      if (character && !character->portraits.empty()) shown->ShowPerson(character->portraits[0]);
      shown->Show();
    }
    Continue();
  }

  std::string GetStandardText() const override { return message; }
  void SetStandardText(const std::string& text) override { message = text; }
  std::string GetDescription() const override { return "Show Toast Message"; }
  // The id joins the flowchart's id and the item's: "S1" and 7 give "Toast.S1.7". A change to
  // either gives the message another id.
  std::string GetStringId() const override {
    return fmt::format("Toast.{}.{}", GetFlowchart()->LocalizationId(), ItemId());
  }

 private:
  std::string message;
  Template toast = Template::Find("Story/StoryToast");
  bool manual = false;
  Ref<Character> character;  // whom it is about
};
REGISTER(ShowToast);

class HideToast : public flow::Command {
 public:
  static void Describe(Description<HideToast, flow::Command>& it) {}
  void OnEnter() override {
    // This hides every toast that is found, not just the latest.
    for (StoryToast* shown : Scenes::FindAll<StoryToast>()) shown->HideToast();
    Continue();
  }
};
REGISTER(HideToast);

}  // namespace vym
