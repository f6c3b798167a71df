#include "story/stage/PropHolder.h"

#include "engine/template/Describe.h"
#include "story/lines/SayDialogEdit.h"

using namespace engine;

namespace vym {

void PropHolder::Describe(Description<PropHolder, Component>& it) {
  it.Operations(OPERATION(HideProp), OPERATION(OnStart));
}
REGISTER(PropHolder);

void PropHolder::ShowProp(const Template& prop) {
  propObject = prop.Instantiate(node);
  node->SetActive(true);
}

void PropHolder::HideProp() {
  node->DestroyChildren();
  propObject = nullptr;
  node->SetActive(false);
}

void PropHolder::RegSayContinue() {
  SayDialogEdit::onSayDialogContinue->AddOnce({this, &PropHolder::OnSayContinue});
}

void PropHolder::OnSayContinue() {
  SayDialogEdit::onSayDialogContinue->Remove({this, &PropHolder::OnSayContinue});
  HideProp();
}

void PropHolder::Disabled() { OnSayContinue(); }

}  // namespace vym
