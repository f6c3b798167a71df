#include "story/SpawnUILabelText.h"

#include "engine/Describe.h"
#include "engine/Label.h"
#include "ui/TextLocalization.h"

using namespace engine;

namespace vym {

void SpawnUILabelText::Describe(Description<SpawnUILabelText, Component>& it) { it.Fields(FIELD(label)); }
REGISTER(SpawnUILabelText);

void SpawnUILabelText::SetLocalizedText(const std::string& key) {
  if (label) label->SetText(TextLocalization::Get(key));
}

}  // namespace vym
