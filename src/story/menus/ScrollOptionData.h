#pragma once

#include <string>

#include "engine/files/Record.h"

namespace vym {

class Character;

// Somebody of the stage who shows an answer by what they wear; who gives it wears it from then on.
struct ScrollOptionData {
  std::string character;              // by the name on the stage; empty: nobody
  std::string dress_name, hair_name;  // empty: as now
  std::string expression;
  bool continued = false;  // nothing is put on

  static ScrollOptionData WornBy(const Character& character);
  void PutOn(const Character& character) const;
  RECORD(character, dress_name, hair_name, expression, continued)
};

}  // namespace vym
