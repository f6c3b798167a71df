/*
 * Gives message boxes their spring on opening and their title and text. PrepareEnablePanel
 * restarts the spring each time, and SetTexts writes both labels and changes the box when there is
 * no title.
 */
#include "ui/popups/MessagePopup.h"

#include "engine/layout/LayoutGroup.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void MessagePopup::Describe(Description<MessagePopup, Popup>& it) {
  it.Fields(FIELD(content), FIELD(titleText), FIELD(descText));
}

void MessagePopup::PrepareEnablePanel(bool) {
  if (!content) return;
  // A spring still running from before would pull at the same scale.
  Tween::KillAll(content);
  content->SetScale(0.7f);
  // The time of a paused chapter stands still.
  Tween::Scale(content, 1, 0.2f).Eased(Ease::OutBack).OnRealTime();
}

// The coloured cover is there for the title.
static void TakeOffCover(Node* box) {
  box->Need<Image>()->SetSprite(Sprite::FromPath("UI/Panel"));
  auto* rows = box->Need<LayoutGroup>();
  // Changes a copy, so the other three sides keep their padding.
  Padding padding = rows->GetPadding();
  padding.top = 132;  // below the close button
  rows->SetPadding(padding);
}

void MessagePopup::SetTexts(const std::string& title, const std::string& desc, std::string language) {
  if (language.empty()) language = GameConstants::currentLanguage;
  for (auto [label, text] : {std::pair{titleText, &title}, {descText, &desc}}) {
    // Both must hold: in an Arabic game a title in Latin letters keeps the spacing 1, while an
    // Arabic text beside it gets -1.
    bool upwards = language == "Arabic" && LocalizeConstants::ContainsArabic(*text);
    label->SetLineSpacing(upwards ? -1 : 1);
    label->SetText(*text);
  }
  if (title.empty()) TakeOffCover(content);
}

}  // namespace vym
