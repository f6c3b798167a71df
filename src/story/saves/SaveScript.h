#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"

namespace vym {

// Knows which story's history is being written. The first one lives as long as the app.
class SaveScript : public engine::Component {
 public:
  static void Describe(engine::Description<SaveScript, engine::Component>& it);
  static SaveScript* Instance() { return *instance; }

  // A story's scene begins. If it is another one, the history so far is not its own.
  void UpdateKey(const std::string& newKey);
  void Save();
  // In the first frame of the next story scene.
  void Load();
  void Rewind();
  void FastForward();
  void Restart();
  void DeleteSaves();

  std::string saveDataKey = "save_data";

 protected:
  void Created() override;
  void Enabled() override;
  void Started() override;
  void Disabled() override;

 private:
  void OnSavePointAdded(std::string savePointKey, std::string savePointDescription);

  bool loadOnStart = true, autoSave = false, restartDeletesSave = false;

  static inline engine::PerLaunch<engine::Ref<SaveScript>> instance;
};

}  // namespace vym
