#pragma once

#include <string>
#include <vector>

#include "story/stage/Character.h"

namespace vym {

// What a story asks for when somebody is to be dressed: DressupManager::Open.
struct DressUp {
  engine::Ref<Character> character;
  std::string mcDressNumber;  // when the chapter has several of them
  bool EnableHair = false, isMale = false;
  int costIndex = 0;                     // which row of prices
  std::vector<std::string> dressupTags;  // a word for each outfit, from the usual one to the dearest
  std::string DefaultDressName;          // as saves name it; else that of the chapter
  std::string DefaultHairStyleName;      // the first hairstyle, as it is drawn; else the avatar's

  // How events count them.
  std::string DressupID() const { return mcDressNumber == "1" ? "2" : "1"; }
};

}  // namespace vym
