#include "story/lines/SpokenLine.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "flow/CustomTag.h"
#include "flow/Flowchart.h"
#include "flow/NarrativeLog.h"
#include "flow/TextTagParser.h"
#include "story/stage/ExpressionChange.h"
#include "story/stage/Figure.h"

using namespace engine;
using flow::TextTagParser;

namespace vym {

void SpokenLine::Describe(Description<SpokenLine, flow::Command>& it) {
  it.Fields(FIELD(storyText), FIELD(description), FIELD(character), FIELD_NAMED("other", otherCharacter),
            FIELD_NAMED("expression", characterExpression),
            FIELD_NAMED("otherExpression", otherCharacterExpression), FIELD(pose), FIELD(otherPose),
            FIELD_NAMED("placement", characterPlacement), FIELD_NAMED("characters", numberOfCharacters),
            FIELD(portrait), FIELD(voiceOverClip), FIELD(showAlways), FIELD(showCount), FIELD(extendPrevious),
            FIELD(fadeWhenDone), FIELD(waitForClick), FIELD(stopVoiceover), FIELD(waitForVO),
            FIELD(setSayDialog))
      .Text("storyText");
}

bool SpokenLine::MayBeShown() {
  if (!showAlways && executionCount >= showCount) return false;
  ++executionCount;
  return true;
}

int SpokenLine::NumberOf(const std::string& expression, std::span<const char* const> known) {
  auto found = std::ranges::find(known, Letters::Lower(expression));
  if (found != known.end()) return int(found - known.begin());
  if (!expression.empty()) Log::Warning("there is no expression '{}'", expression);
  return 0;
}

void SpokenLine::ShowExpression(const Character* character, int expression) {
  auto* faces = character ? character->node->GetBelow<ExpressionChange>(Hidden::Too) : nullptr;
  if (faces) faces->ChangeExpression(expression);
}

void SpokenLine::ShowPose(const Character* character, const std::string& pose) {
  auto* figure = character ? character->node->GetBelow<Figure>(Hidden::Too) : nullptr;
  if (figure) figure->Stand(pose);
}

void SpokenLine::SayIn(SayDialog* dialog, Action onComplete, bool isThinking) {
  SayDialog::speakingCharacter = character;
  std::string text = storyText;
  if (TextTagParser::Varies(text))
    text = TextTagParser::Vary(text, flow::NarrativeLog::Again(GetStandardId()));
  dialog->Say({.text = GetFlowchart()->SubstituteVariables(flow::CustomTag::WriteOut(text)),
               .clearPrevious = !extendPrevious,
               .waitForInput = waitForClick,
               .fadeWhenDone = fadeWhenDone,
               .stopVoiceover = stopVoiceover,
               .waitForVO = waitForVO,
               .voiceOverClip = voiceOverClip,
               .onComplete = std::move(onComplete),
               .isThinking = isThinking,
               .commandID = GetStandardId()});
}

void SpokenLine::OnStopExecuting() {
  Command::OnStopExecuting();
  if (SayDialog* dialog = *SayDialog::ActiveSayDialog) dialog->Stop();
}

std::string SpokenLine::GetStandardId() const {
  return fmt::format("SAY.{}.{}.", GetFlowchart()->LocalizationId(), ItemId());
}

std::string SpokenLine::GetSummary() const {
  std::string who = extendPrevious ? "EXTEND: " : character ? character->DisplayName() + ": " : "";
  return fmt::format("{}{} \"{}\"", who, characterExpression, storyText);
}

}  // namespace vym
