#pragma once

#include "flow/Command.h"
#include "story/stage/Character.h"

namespace vym {

// Opens the tray of outfits for somebody, or closes it again:
//   <SetOtherDressCommand character="Noah" mcDressNumber="1"/>
class SetOtherDressCommand : public flow::Command {
 public:
  static void Describe(engine::Description<SetOtherDressCommand, flow::Command>& it);
  void OnEnter() override;

 protected:
  engine::Ref<Character> character;
  bool activeState = true;
  std::string mcDressNumber;
};

}  // namespace vym
