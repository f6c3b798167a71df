#include "flow/SetActive.h"

#include "engine/template/Describe.h"

using namespace engine;

namespace flow {

void SetActive::Describe(Description<SetActive, Command>& it) { it.Fields(FIELD(target), FIELD(active)); }

void SetActive::OnEnter() {
  if (target) target->SetActive(active);
  Continue();
}

std::string SetActive::GetSummary() const {
  if (!target) return "Error: No game object selected";
  return target->name + (active ? " on" : " off");
}

}  // namespace flow
