/*
 * Opens a panel that asks for the player's name and holds the story until the panel calls back. An
 * id built from the flowchart and the item tells whether this question was already met in the
 * chat, in which case the command passes straight on. The same id goes into the chat's save data
 * before the story continues.
 */
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "flow/Command.h"
#include "flow/Flowchart.h"
#include "flow/LocalizableText.h"
#include "state/GameConstants.h"
#include "story/chats/ChatReturn.h"
#include "story/chats/CustomizationChatUI.h"
#include "story/lines/Localization.h"
#include "story/saves/SaveManager.h"
#include "story/stage/CastList.h"

using namespace engine;

namespace vym {

// Asks for the player's name, once in a chat.
//   <ShowChatCustomization mcSprite="Chats/Amara">Who is writing?</ShowChatCustomization>
class ShowChatCustomization : public flow::Command, public flow::LocalizableText {
 public:
  static void Describe(Description<ShowChatCustomization, Command>& it) {
    it.Fields(FIELD(isMale), FIELD(info), FIELD(mcSprite)).Text("info");
  }

  void OnEnter() override {
    if (ChatReturn::Meet(GetStringId()) != ChatReturn::Line::New) return Continue();
    auto* panel = Template::Find("Story/CustomizationUIChat").Instantiate<CustomizationChatUI>();
    if (!panel) return Continue();
    // There is no Continue() on this path: the story goes on through ContinueStory(), handed to
    // the panel as its callback.
    panel->SetInfo(isMale, {this, &ShowChatCustomization::ContinueStory}, mcSprite, info, OwnName());
  }
  std::string GetSummary() const override { return GetDescription(); }

  std::string GetStandardText() const override { return info; }
  void SetStandardText(const std::string& text) override { info = text; }
  std::string GetDescription() const override { return "Chat Customization : " + info; }
  std::string GetStringId() const override {
    return fmt::format("chatCustomizationInfo.{}.{}", GetFlowchart()->LocalizationId(), ItemId());
  }

 private:
  void ContinueStory() {
    // This must be the id that OnEnter() gives to Meet(), so a change to its format breaks the
    // match with ids already saved.
    SaveManager::Instance().AddKeyToChatSaveData(GameConstants::GetCurrentChatSaveDataID(), GetStringId());
    Continue();
  }

  // What the story calls whoever the player is, in its language.
  static std::string OwnName() {
    // Empty when the cast has no lead; a lead without a translation keeps the untranslated name.
    CastList cast = CastList::Of(GameConstants::currentStoryNumber);
    if (!cast.Lead()) return "";
    auto translated = Localization::localizedStrings->find("CHARACTER." + cast.Lead()->person);
    return translated == Localization::localizedStrings->end() ? cast.Lead()->person : translated->second;
  }

  bool isMale = false;
  std::string info;
  Sprite mcSprite;
};
REGISTER(ShowChatCustomization);

}  // namespace vym
