#pragma once

#include "engine/tree/Component.h"

namespace services {

// The question on the screen, above everything. It has two answers and no way around them.
class ConsentForm : public engine::Component {
 public:
  static void Describe(engine::Description<ConsentForm, engine::Component>& it);
  // None when its template is missing.
  static ConsentForm* Open();

  engine::ActionWith<bool> onAnswer;

 private:
  void Agree() { Answer(true); }
  void Refuse() { Answer(false); }
  void Answer(bool agreed);
};

}  // namespace services
