#include "services/ads/ConsentForm.h"

#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace services {

void ConsentForm::Describe(Description<ConsentForm, Component>& it) {
  it.Operations(OPERATION(Agree), OPERATION(Refuse));
}
REGISTER(ConsentForm);

ConsentForm* ConsentForm::Open() {
  Node* sheet = Template::Find("UI/ConsentForm").Instantiate();
  if (!sheet) return nullptr;
  Scenes::Survive(sheet);
  return sheet->GetBelow<ConsentForm>();
}

void ConsentForm::Answer(bool agreed) {
  if (node->IsDying()) return;
  Destroy(node->Root());
  onAnswer(agreed);
}

}  // namespace services
