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

std::optional<float> Hold::UntilAutoPlay() {
  auto holder = std::ranges::find_if(*holders, &Holds);
  return holder == holders->end() ? std::nullopt : std::optional(holder->untilAutoPlay);
}

}  // namespace flow
