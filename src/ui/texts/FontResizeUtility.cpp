#include "ui/texts/FontResizeUtility.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

void FontResizeUtility::Describe(Description<FontResizeUtility, Component>& it) {
  it.Fields(FIELD(UtilitName), FIELD(BestFitSize));
}
REGISTER(FontResizeUtility);

void FontResizeUtility::Started() {
  text = node->Get<Label>();
  currentSize = text->FontSize();
  isbestFitEnabled = text->BestFit();
  StartUitlity();
}

void FontResizeUtility::StartUitlity() {
  if (!text || UtilitName != "ArabicFontSizeBestFit") return;
  bool arabic = GameConstants::currentLanguage == "Arabic";
  text->SetFontSize(arabic ? float(BestFitSize) : currentSize);
  text->SetBestFit(arabic || isbestFitEnabled);
  text->SetBestFitSizes(10, float(BestFitSize));
}

}  // namespace vym
