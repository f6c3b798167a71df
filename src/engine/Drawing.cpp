#include "engine/Drawing.h"

namespace engine {

void Drawing::Draw() {}

}  // namespace engine
