#pragma once

#include <optional>
#include <string>

#include "engine/files/Record.h"

namespace vym {

// Keeps a record in a file of its own, in the form that earlier versions wrote.
class SaveUtil {
 public:
  template <class T>
  static void SavePersistentData(const T& obj, const std::string& fileName) {
    Write(engine::WriteRecord(obj), fileName);
  }
  // False when there is none that can be read; the object then stays as it is.
  template <class T>
  static bool LoadPersistentData(T& obj, const std::string& fileName) {
    auto text = Read(fileName);
    auto read = text ? engine::ParseRecord<T>(*text) : std::nullopt;
    if (read) obj = std::move(*read);
    return read.has_value();
  }

 private:
  static void Write(const std::string& json, const std::string& fileName);
  static std::optional<std::string> Read(const std::string& fileName);
};

}  // namespace vym
