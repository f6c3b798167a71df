#pragma once

#include <string>

namespace vym {

// What commands do with the places for accessories and marks: put something into the first one, or into the
// one that isMultiple names; empty one, or all.
struct PlaceChange {
  std::string name;
  bool isMultiple = false, removeAll = false, removeFromMultiple = false;
  int place = 0, emptied = 0;

  void Apply(const auto& put, const auto& removeEach) const {
    if (removeAll) return removeEach();
    if (removeFromMultiple) return put(emptied, "");
    if (!name.empty()) put(isMultiple ? place : 0, name);
  }
};

}  // namespace vym
