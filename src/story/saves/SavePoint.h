#pragma once

#include <string>

#include "flow/Command.h"

namespace vym {

// A place that a story can be taken up again from; one of a chapter is where it begins.
//   <SavePoint isStartPoint="true"/>
class SavePoint : public flow::Command {
 public:
  static void Describe(engine::Description<SavePoint, flow::Command>& it);

  void OnEnter() override;
  std::string GetSummary() const override { return "Save '" + Key() + "'"; }

  // The name of its block, unless it has one of its own.
  std::string Key() const { return customKey.empty() ? ParentBlock()->Name() : customKey; }
  // Where the story is taken up again from it, and whether it can be.
  static SavePoint* Find(const std::string& savePointKey);
  static bool IsKnown(const std::string& savePointKey);
  // Starts the blocks that wait for this save point; false when there is none.
  static bool NotifyLoaded(const std::string& savePointKey);

  bool isStartPoint = false, resumeOnLoad = true;

 private:
  std::string customKey, description;
  bool fireEvent = false;
};

}  // namespace vym
