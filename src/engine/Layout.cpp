#include "engine/Layout.h"

namespace engine {

void Layout::Update() {}

}  // namespace engine
