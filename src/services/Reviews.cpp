#include "services/Reviews.h"

#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"

using namespace engine;

namespace services {

void Reviews::Request(Answered done) {
  StandIn::Answer("review", [done](Outcome outcome) { done(outcome); });
}

void Reviews::Launch(Answered done) {
  Node* canvas = Template::Find("UI/ReviewSheet").Instantiate();
  auto* sheet = canvas ? canvas->GetBelow<ReviewSheet>() : nullptr;
  if (!sheet) return done(Outcome::Failed);
  Scenes::Survive(canvas);
  sheet->onClosed = std::move(done);
}

void ReviewSheet::Describe(Description<ReviewSheet, Component>& it) { it.Operations(OPERATION(Close)); }
REGISTER(ReviewSheet);

void ReviewSheet::Close() {
  if (node->IsDying()) return;
  Destroy(node->Root());
  onClosed(Outcome::Success);
}

}  // namespace services
