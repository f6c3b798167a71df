#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/text/Label.h"
#include "engine/tree/Component.h"
#include "story/stage/Character.h"

namespace engine {
class Button;
}

namespace vym {

class Writer;
class WriterAudio;

// The box that a line is said in: who speaks, the words, perhaps a picture. It fades in with the first glyph,
// and out when the line is done.
class SayDialog : public engine::Component {
 public:
  static void Describe(engine::Description<SayDialog, engine::Component>& it);

  // The one that the next line uses; any there is, or a new one, when none was chosen.
  static SayDialog* GetSayDialog();
  static inline engine::PerLaunch<engine::Ref<SayDialog>> ActiveSayDialog;
  static inline engine::PerLaunch<std::vector<engine::Ref<SayDialog>>> activeSayDialogs;
  static inline engine::PerLaunch<engine::Ref<Character>> speakingCharacter;

  struct Line {
    std::string text;
    bool clearPrevious = true, waitForInput = true, fadeWhenDone = true, stopVoiceover = true,
         waitForVO = false;
    engine::Sound voiceOverClip;
    engine::Action onComplete;
    bool isThinking = false;
    std::string commandID;
  };
  void Say(Line line);
  virtual void Stop();
  virtual void FadeOut() {}

  void SetActive(bool state) { node->SetActive(state); }
  // None: the narrator.
  void SetCharacter(Character* character);
  virtual void SetCharacter(Character* character, engine::Node* flowchart) {}
  void SetCharacterImage(const engine::Sprite& image);
  void SetCharacterName(const std::string& name, engine::Color color);
  void ClearStoryText();
  void Clear();

  Writer* GetWriter();
  WriterAudio* GetWriterAudio();
  engine::CanvasGroup* GetCanvasGroup();
  bool FadeWhenDone = true;

 protected:
  void Created() override;
  void Started() override;
  void LateFrame() override;
  void Destroyed() override;
  virtual void UpdateAlpha();
  // The player's name stands in it by now.
  virtual void Write(Line line) { Start(DoSay(std::move(line))); }

  float fadeDuration = 0.25f;
  bool closeOtherDialogs = false, fitTextWithImage = true;
  engine::Ref<engine::Button> continueButton;
  engine::Ref<engine::Label> nameText, storyText;
  engine::Ref<engine::Image> characterImage;

 private:
  engine::Task DoSay(Line line);
  void MakeRoomForImage(bool shown);
  void TakeOver();
  void Log(const std::string& text) const;

  engine::Ref<Writer> writer;
  engine::Ref<WriterAudio> writerAudio;
  float targetAlpha = 0, fadeCoolDownTimer = 0;
  engine::Sprite currentCharacterImage;
  std::optional<std::pair<engine::Vec2, engine::Vec2>> textPlace;  // without a picture: position and size
};

}  // namespace vym
