#include "ui/MessagePopup.h"

#include "core/GameConstants.h"
#include "engine/Describe.h"
#include "engine/Label.h"
#include "engine/Tween.h"
#include "ui/LocalizeConstants.h"
#include "ui/ThaiLoader.h"

using namespace engine;

namespace vym {

void MessagePopup::Describe(Description<MessagePopup, Popup>& it) {
  it.Fields(FIELD(content), FIELD(titleText), FIELD(descText));
}

void MessagePopup::PrepareEnablePanel(bool) {
  if (!content) return;
  Tween::KillAll(content);
  content->SetScale(0.7f);
  // The time of a paused chapter stands still.
  Tween::Scale(content, 1, 0.2f).Eased(Ease::OutBack).OnRealTime();
}

void MessagePopup::SetTexts(const std::string& title, const std::string& desc, std::string language,
                            std::initializer_list<Label*> captions) {
  if (language.empty()) language = GameConstants::currentLanguage;
  titleText->SetText(title);
  bool arabic = language == "Arabic";
  descText->SetLineSpacing(arabic ? -1 : 1);
  descText->SetText(arabic ? LocalizeConstants::fixArabicSentenceWrap(descText, desc) : desc);
  if (language == "Thai" && ThaiLoader::Instance()) {
    Font thai = ThaiLoader::Instance()->thaiFont;
    titleText->SetFont(thai);
    descText->SetFont(thai);
    for (Label* caption : captions) caption->SetFont(thai);
  }
}

}  // namespace vym
