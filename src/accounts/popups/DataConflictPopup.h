#pragma once

#include "accounts/AccountProgress.h"
#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

class TextLocalize;

// One of the two progresses that the player compares.
class RestoreInfoUI : public engine::Component {
 public:
  static void Describe(engine::Description<RestoreInfoUI, engine::Component>& it);
  // The side with more in it looks like the one to take.
  void SetInfo(const DataConflict& data, bool hasMore);

 private:
  engine::Ref<engine::Label> coinCount, moveCount, storyCount, diamondCount;
  std::vector<engine::Ref<engine::Node>> strong, plain;
};

// "Which one is yours?" Who closes it keeps what is on this device, but when it is about a saved game.
class DataConflictPopup : public Popup {
 public:
  static void Describe(engine::Description<DataConflictPopup, Popup>& it);

  // Answers true for the account's progress. Closing is no answer.
  void SetInfo(const DataConflict& device, const DataConflict& cloud, engine::ActionWith<bool> answer,
               engine::Action onClosed);
  // The other side is what the device's services have saved.
  void AskAboutSavedGame();
  virtual void OnYes() { Answer("cloud"); }
  virtual void OnNo() { Answer("device"); }
  void Close() override;

 private:
  void Answer(const std::string& button);

  std::vector<engine::Ref<RestoreInfoUI>> restoreInfoUIs;  // this device's, the account's
  engine::ActionWith<bool> cachedResponce;
  engine::Ref<TextLocalize> otherSide;
  engine::Action closed;
  std::string source;
};

}  // namespace vym
