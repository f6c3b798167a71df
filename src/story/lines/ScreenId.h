#pragma once

#include <string>

namespace flow {
class Command;
}

namespace vym {

// Where in a story something happens, as events name it: "S155_Evening_Start".
std::string ScreenId(const flow::Command& command);

}  // namespace vym
