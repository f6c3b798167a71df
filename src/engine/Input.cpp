#include "engine/Input.h"

namespace engine {

void Input::Dispatch() {}

}  // namespace engine
