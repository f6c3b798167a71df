#include "engine/Tween.h"

namespace engine {

void Tween::Advance() {}

}  // namespace engine
