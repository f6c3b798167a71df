#pragma once

#include <cstdint>
#include <string>

namespace engine {

// A program for the graphics card from its two halves; throws what is wrong with them.
uint32_t MakeShader(const std::string& vertex, const std::string& fragment);

}  // namespace engine
