#include "ui/SceneUtils.h"

#include "engine/Scenes.h"

using namespace engine;

namespace vym {

namespace {
struct Waiting {
  std::string scene;
  ActionWith<std::string> callback;
};
PerLaunch<std::vector<Waiting>> waiting;

void OnLoaded(std::string scene, Scenes::Mode) {
  auto fitting =
      std::ranges::stable_partition(*waiting, [&](const Waiting& one) { return one.scene != scene; });
  std::vector<Waiting> called(fitting.begin(), fitting.end());
  waiting->erase(fitting.begin(), fitting.end());
  for (const Waiting& one : called) one.callback(scene);
}
}  // namespace

void SceneUtils::LoadScene(const std::string& sceneName, ActionWith<std::string> Callback) {
  waiting->push_back({sceneName, std::move(Callback)});
  Scenes::OnLoaded->AddOnce(ActionWith<std::string, Scenes::Mode>::Free(&OnLoaded));
  Scenes::Load(sceneName);
}

}  // namespace vym
