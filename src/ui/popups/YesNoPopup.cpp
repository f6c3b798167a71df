#include "ui/popups/YesNoPopup.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"

using namespace engine;

namespace vym {

void YesNoPopup::Describe(Description<YesNoPopup, MessagePopup>& it) {
  it.Fields(FIELD(yesText), FIELD(noText), FIELD(swapActions))
      .Operations(OPERATION(OnYes), OPERATION(OnNo), OPERATION(CloseTap));
}
REGISTER(YesNoPopup);

void YesNoPopup::SetInfo(const std::string& title, const std::string& desc, Action yesEvent, Action noEvent,
                         const std::string& yes, const std::string& no, const std::string& language) {
  YesEvent = std::move(yesEvent);
  NoEvent = std::move(noEvent);
  yesText->SetText(yes);
  if (noText) noText->SetText(no);  // else the close button is the only way out
  SetTexts(title, desc, language);
}

void YesNoPopup::SetInfoParamYes(const std::string& title, const std::string& desc, Answer yesEvent,
                                 Action noEvent, const std::string& yes, const std::string& no,
                                 const std::string& language) {
  YesEventString = std::move(yesEvent);
  SetInfo(title, desc, nullptr, std::move(noEvent), yes, no, language);
}

void YesNoPopup::SetInfoParamNo(const std::string& title, const std::string& desc, Action yesEvent,
                                Answer noEvent, const std::string& yes, const std::string& no,
                                const std::string& language) {
  NoEventSting = std::move(noEvent);
  SetInfo(title, desc, std::move(yesEvent), nullptr, yes, no, language);
}

void YesNoPopup::AnswerYes(const std::string& how) {
  YesEvent();
  YesEventString(how);
}

void YesNoPopup::AnswerNo(const std::string& how) {
  NoEvent();
  NoEventSting(how);
}

void YesNoPopup::OnYes() {
  Popup::Close();
  AnswerYes("yes");
}

void YesNoPopup::OnNo() {
  Popup::Close();
  AnswerNo("no");
}

void YesNoPopup::Dismiss(const std::string& how) {
  swapActions ? AnswerYes(how) : AnswerNo(how);
  Popup::Close();
}

}  // namespace vym
