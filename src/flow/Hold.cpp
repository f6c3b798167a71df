#include "flow/Hold.h"

#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace flow {

namespace {
struct Holder {
  Ref<Component> who;
  float untilAutoPlay = 0;
};
PerLaunch<std::vector<Holder>> holders;
PerLaunch<float> untilAutoPlay{0.f};

bool Holds(const Holder& holder) {
  return holder.who && !holder.who->node->IsDying() && holder.who->node->IsActiveInTree();
}
}  // namespace

void Hold::By(Component* holder, float delay) {
  End(holder);
  holders->push_back({holder, delay});
}

void Hold::End(Component* holder) {
  std::erase_if(*holders, [&](const Holder& known) { return !known.who || known.who == holder; });
}

bool Hold::IsOn() {
  for (const Holder& holder : *holders) {
    if (!Holds(holder)) continue;
    untilAutoPlay = holder.untilAutoPlay;
    return true;
  }
  return false;
}

float Hold::UntilAutoPlay() { return untilAutoPlay; }

}  // namespace flow
