/*
 * Looks up a key in TextLocalization and writes the result to its label, or does nothing when no
 * label is set.
 */
#include "story/commands/SpawnUILabelText.h"

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void SpawnUILabelText::Describe(Description<SpawnUILabelText, Component>& it) { it.Fields(FIELD(label)); }
REGISTER(SpawnUILabelText);

void SpawnUILabelText::SetLocalizedText(const std::string& key) {
  if (label) label->SetText(TextLocalization::Get(key));
}

}  // namespace vym
