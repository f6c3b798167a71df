#include "browse/chapters/LongText.h"

#include "analytics/events/ChapterListEvents.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void LongText::Describe(Description<LongText, Component>& it) {
  it.Fields(FIELD(maxLines), FIELD(source), FIELD(extendButton), FIELD(extendArrow))
      .Operations(OPERATION(OnExtend));
}
REGISTER(LongText);

void LongText::SetText(const std::string& text) {
  fullDescription = text;
  shortDescription.clear();
  LocalizeConstants::SetDescription(node->Need<Label>(), text);
  extendButton->SetActive(false);
  if (IsRunning()) Start(UpdateTextLength());
}

// How many lines there are is known once it has been laid out.
Task LongText::UpdateTextLength() {
  if (!shortDescription.empty()) co_return;
  co_await EndOfFrame();
  auto* label = node->Need<Label>();
  bool isLong = label->LineCount() > maxLines;
  shortDescription = isLong ? Shortened(*label) : fullDescription;
  extendButton->SetActive(isLong);
  label->SetText(shortDescription);
}

// Arabic stands in the order for the eye: its beginning is the last line.
std::string LongText::Shortened(const Label& label) const {
  constexpr int roomForDots = 10;
  int seen = label.FirstCharacterOfLine(maxLines);
  if (LocalizeConstants::ShouldApplyArabicLayout(fullDescription)) {
    seen = int(Letters::CodePoints(fullDescription).size()) -
           label.FirstCharacterOfLine(label.LineCount() - maxLines);
  }
  return LocalizeConstants::Shortened(fullDescription, size_t(std::max(0, seen - roomForDots)));
}

void LongText::OnExtend() {
  auto* label = node->Need<Label>();
  bool isWhole = label->Text() == fullDescription;
  extendArrow->SetRotation(isWhole ? 0 : 180);
  ChapterListEvents::ExpandTextEvents(source, isWhole ? "hide" : "unhide");
  label->SetText(isWhole ? shortDescription : fullDescription);
}

}  // namespace vym
