#pragma once

#include <vector>

#include "ui/popups/Popup.h"

namespace engine {
class Button;
class Image;
class TextField;
}  // namespace engine

namespace vym {

namespace RateSystem {
class RateBox;
}

// How the player likes the story: four rows of stars and a few words, for the people who make it. Where their
// address is unknown the form can't be opened.
class FeedbackUIScript : public Popup {
 public:
  static void Describe(engine::Description<FeedbackUIScript, Popup>& it);
  // The setting "surveys".
  static bool HasAddress();

  void SetInfo(engine::Action callbackOnClose, const std::string& _source);
  void Show() override;
  void Close() override;
  void SubmitFeedback();

 protected:
  void Created() override;
  void EachFrame() override;

 private:
  bool HasNews() const;
  void SetSavedStars();
  static engine::Task Send(engine::Ref<FeedbackUIScript> form, std::string source, std::vector<int> ratings,
                           std::string comment);

  engine::Ref<engine::TextField> feedbackText;
  engine::Ref<engine::Button> submitButton;
  engine::Ref<engine::Image> banner;
  std::vector<engine::Ref<RateSystem::RateBox>> ratebox;  // story, pictures, language, music
  engine::Action CallbackOnClose;
  std::string source;
  bool isSending = false;
};

}  // namespace vym
