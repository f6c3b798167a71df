#include "ui/texts/TextLocalize.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void TextLocalize::Describe(Description<TextLocalize, Component>& it) {
  it.Fields(FIELD(key), FIELD(extraText), FIELD(hasExtraText), FIELD(allCaps), FIELD(lineSpacingFix))
      .Operations(OPERATION(Localize));
}
REGISTER(TextLocalize);

void TextLocalize::Created() {
  TextLocalization::LocalizationChanged->Add({this, &TextLocalize::Localize});
  label = node->Get<Label>();
  cacheLineSpacing = label->LineSpacing();
  // On a hidden screen code may have filled the label before.
  if (key.empty() && TextLocalization::Exists(label->Text())) key = label->Text();
}

void TextLocalize::SetKey(const std::string& next) {
  key = next;
  Localize();
}

void TextLocalize::Localize() {
  if (!label || key.empty()) return;
  std::string text = TextLocalization::Get(key);
  if (text.empty()) return;
  if (allCaps) text = Letters::Upper(text);
  if (hasExtraText) text += extraText;
  bool upwards = LocalizeConstants::ShouldApplyArabicLayout(text);
  label->SetLineSpacing(!upwards ? cacheLineSpacing : lineSpacingFix ? -cacheLineSpacing : -1);
  label->SetText(text);
}

}  // namespace vym
