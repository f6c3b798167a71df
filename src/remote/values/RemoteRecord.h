#pragma once

#include <optional>
#include <string>

#include "engine/app/Log.h"
#include "engine/files/Record.h"

namespace vym {

// A record that the server can send as JSON under a key. What does not fit counts as absent, with a line in
// the log that names the key; the last good one stays.
template <class T>
class RemoteRecord {
 public:
  // Whether a record that could be read makes sense.
  using Check = bool (*)(const T&);

  explicit RemoteRecord(const char* key, Check isSound = nullptr) : key(key), isSound(isSound) {}

  void Read(const std::string& text) {
    constexpr size_t longest = 1 << 20;
    if (text.find_first_not_of(" \t\r\n") == text.npos) return;
    try {
      engine::Json json = engine::ParseOutside(text);
      if (json.is_discarded() || text.size() > longest) throw std::runtime_error("it is no JSON of ours");
      T next{};
      engine::FromJson(json, next);
      if (isSound && !isSound(next)) throw std::runtime_error("its numbers make no sense");
      record = std::move(next);
    } catch (const std::exception& e) {
      engine::Log::Error("Remote {} was rejected: {}", key, e.what());
    }
  }
  const std::optional<T>& Get() const { return record; }
  const char* Key() const { return key; }

 private:
  const char* key;
  Check isSound;
  std::optional<T> record;
};

}  // namespace vym
