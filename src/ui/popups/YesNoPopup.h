#pragma once

#include "ui/popups/MessagePopup.h"

namespace vym {

// A question with two answers. Both buttons close it before their answer runs; the close button and the back
// key mean no, and run it first.
class YesNoPopup : public MessagePopup {
 public:
  using Answer =
      engine::ActionWith<std::string>;  // told which way it was given: "yes", "no", "close", "back"
  static void Describe(engine::Description<YesNoPopup, MessagePopup>& it);

  virtual void SetInfo(const std::string& title, const std::string& desc, engine::Action yesEvent,
                       engine::Action noEvent, const std::string& yes, const std::string& no,
                       const std::string& language = "");
  virtual void SetInfoParamYes(const std::string& title, const std::string& desc, Answer yesEvent,
                               engine::Action noEvent, const std::string& yes, const std::string& no,
                               const std::string& language = "");
  virtual void SetInfoParamNo(const std::string& title, const std::string& desc, engine::Action yesEvent,
                              Answer noEvent, const std::string& yes, const std::string& no,
                              const std::string& language = "");
  // The close button and the back key mean yes.
  void SwapActions() { swapActions = true; }

  virtual void OnYes();
  virtual void OnNo();
  virtual void CloseTap() { Dismiss("close"); }
  void Close() override { Dismiss("back"); }
  // Neither answer.
  virtual void BaseClose() { Popup::Close(); }
  void CloseSilently() { BaseClose(); }

 private:
  void Dismiss(const std::string& how);
  void AnswerYes(const std::string& how);
  void AnswerNo(const std::string& how);

  engine::Action YesEvent, NoEvent;
  Answer YesEventString, NoEventSting;
  bool swapActions = false;
  engine::Ref<engine::Label> yesText, noText;
};

}  // namespace vym
