#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "flow/Variable.h"

namespace flow {

class Block;
class Command;

// A scene of a story: blocks of commands, and what they remember. All of them are components of its node.
//   <Flowchart name="Evening">
//     <set field="variables">{"trust": 0, "name": "Maya"}</set>
//     <Block name="Start" when="start">
//       <Say character="Maya">You kept the letter.</Say>
//       <Call target="Kitchen"/>
class Flowchart : public engine::Component {
 public:
  static void Describe(engine::Description<Flowchart, engine::Component>& it);
  static std::vector<Flowchart*> Active();

  // Part of every stored id of its commands: it must never change.
  const std::string& LocalizationId() const;
  const std::string& Name() const;

  std::vector<Block*> Blocks() const;
  std::vector<Command*> Commands() const;
  Block* FindBlock(const std::string& name) const;
  bool HasExecutingBlocks() const;
  void StopAllBlocks();
  // The number of a new command: its own, or the next that is free.
  int NumberFor(int itemId) {
    return itemId > 0 ? (highestId = std::max(highestId, itemId), itemId) : ++highestId;
  }
  // Variables as they were written, commands as if they had never run.
  void Reset();

  const std::vector<Variable>& Variables() const { return variables; }
  const Value* GetVariable(const std::string& key) const;
  // Keeps the variable's kind; one that does not exist is made.
  void SetVariable(const std::string& key, const Value& value);

  // Fills in {$Name}: this flowchart's variables, then those of the others.
  std::string SubstituteVariables(const std::string& text) const;

  // Starts the blocks that wait for this message, here or in all flowcharts.
  void SendMessage(const std::string& message);
  static void BroadcastMessage(const std::string& message);

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;
  void Started() override;

 private:
  std::string localizationId;
  int highestId = 0;
  std::vector<Variable> variables, authored;
  static inline engine::PerLaunch<std::vector<engine::Ref<Flowchart>>> active;
};

}  // namespace flow
