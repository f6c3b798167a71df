#include "remote/values/SpecialEvents.h"

#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace vym {

static constexpr std::string_view CurrentEvent;

void SpecialEventsAffectedObject::Describe(Description<SpecialEventsAffectedObject, Component>& it) {
  it.Fields(FIELD(isText), FIELD(isParticleEffect));
}
REGISTER(SpecialEventsAffectedObject);

void SpecialEvents::Describe(Description<SpecialEvents, Component>& it) { it.Fields(FIELD(Background)); }
REGISTER(SpecialEvents);

void SpecialEvents::Started() {
  for (SpecialEventsAffectedObject* object : Scenes::FindAll<SpecialEventsAffectedObject>()) {
    if (object->isText) {
      if (auto* text = object->node->Get<Visual>()) text->SetColor({0, 0, 0, 1});
    }
    if (!object->isParticleEffect) continue;
    if (Letters::Lower(object->node->name) == CurrentEvent) {
      Log::Info("<DECORATIONS> SETTING PARTICLES ON");
      continue;
    }
    Log::Info("<DECORATIONS> SETTING PARTICLES OFF");
    for (Node* effect : object->node->Children()) {
      effect->SetActive(false);
      Log::Info("<DECORATIONS> PARTICLES SET OFF: {}", effect->SiblingIndex());
    }
  }
  if (Background) Background->SetActive(false);
}

}  // namespace vym
