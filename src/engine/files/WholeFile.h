#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <system_error>

namespace engine {

// The whole of a file; none, and why, when it is there but cannot be read.
std::optional<std::string> ReadWholeFile(const std::filesystem::path& path, std::error_code& why);

// On the disk when it returns.
std::error_code WriteWholeFile(const std::filesystem::path& path, std::string_view bytes);

// Makes sure of what was written piece by piece.
std::error_code FlushFile(const std::filesystem::path& path);

// Makes renamed and removed files last.
void FlushFolder(const std::filesystem::path& folder);

}  // namespace engine
