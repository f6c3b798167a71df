#pragma once

#include <span>
#include <string>

#include "engine/picture/Sprite.h"
#include "engine/sound/Sound.h"
#include "flow/Command.h"
#include "flow/LocalizableText.h"
#include "story/lines/SayDialog.h"
#include "story/stage/Character.h"

namespace vym {

// One line of a story: who says what, with which face, where, and who listens.
//   <SayDialogEdit character="Maya" expression="sad" placement="left" other="Noah">You kept
//   it.</SayDialogEdit>
class SpokenLine : public flow::Command, public flow::LocalizableText {
 public:
  static void Describe(engine::Description<SpokenLine, flow::Command>& it);
  void OnReset() override { executionCount = 0; }
  void OnStopExecuting() override;
  std::string GetSummary() const override;
  engine::Color GetButtonColor() const override { return {0.7216f, 0.8235f, 0.9216f, 1}; }

  std::string GetStandardText() const override { return storyText; }
  void SetStandardText(const std::string& text) override { storyText = text; }
  std::string GetDescription() const override { return description; }
  // "SAY.", the flowchart and the number of the line: what saves and translations know it by.
  std::string GetStandardId() const;
  std::string GetStringId() const override { return GetStandardId(); }

  Character* _Character() const { return character; }
  bool ExtendPrevious() const { return extendPrevious; }

 protected:
  int CharactersOnStage() const {
    return numberOfCharacters >= 0 ? numberOfCharacters : otherCharacter ? 2 : 1;
  }
  // Counts the showing; false when the line was shown as often as it may be.
  bool MayBeShown();
  // The place of a face among those that a line can ask for; the first when there is none of that name.
  static int NumberOf(const std::string& expression, std::span<const char* const> known);
  static void ShowExpression(const Character* character, int expression);
  static void ShowPose(const Character* character, const std::string& pose);
  // Shows the box and writes the line into it.
  void SayIn(SayDialog* dialog, engine::Action onComplete, bool isThinking);

  std::string storyText, description;  // description: the author's note; a thought says "thinking"
  engine::Ref<Character> character, otherCharacter;
  std::string characterExpression, otherCharacterExpression;
  std::string pose, otherPose;     // as usual when none is given
  std::string characterPlacement;  // "left" or "right"; anything else is narration
  int numberOfCharacters = -1;     // on the stage; as many as are named when it is not given
  engine::Sprite portrait;
  engine::Sound voiceOverClip;
  bool showAlways = true, extendPrevious = false, fadeWhenDone = true, waitForClick = true,
       stopVoiceover = true, waitForVO = false;
  int showCount = 1;
  engine::Ref<SayDialog> setSayDialog;

 private:
  int executionCount = 0;
};

}  // namespace vym
