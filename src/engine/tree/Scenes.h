#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"
#include "engine/tree/Node.h"

namespace engine {

// A scene that was asked for: co_await Until([load] { return load->done; }).
struct SceneLoad {
  std::string scene;
  bool additive = false;
  bool done = false, failed = false;
};

// The open scenes. A load never switches inside the call: it is done at the end of the frame, and the caller
// goes on with everything still there.
class Scenes {
 public:
  enum class Mode { Single, Additive };

  static std::shared_ptr<SceneLoad> Load(const std::string& name);
  // Opens it above the others; the active scene stays the active one.
  static std::shared_ptr<SceneLoad> LoadAdditive(const std::string& name);
  static void Unload(const std::string& name);
  // The node and all below stay when scenes change.
  static void Survive(Node* node);

  static const std::string& ActiveName();
  static bool IsLoaded(std::string_view name);
  static std::vector<Node*> Roots(std::string_view scene);
  // Of whichever scene the node stands in; empty for a survivor.
  static std::string NameOf(const Node* node);

  // The former and the new active scene, after the new one's nodes are created and enabled.
  static inline PerLaunch<Event<std::string, std::string>> OnActiveChanged;
  // Right after that, and before anything of the scene is started.
  static inline PerLaunch<Event<std::string, Mode>> OnLoaded;

  // Look-ups in the active scene, then the others, then what survives.
  static Node* FindNode(std::string_view name, Hidden hidden = Hidden::No);
  static Node* FindTagged(std::string_view tag, Hidden hidden = Hidden::No);
  // "Canvas/Mobile/Panel", from the roots.
  static Node* FindPath(std::string_view path, Hidden hidden = Hidden::No);
  // All roots, in the order of these look-ups.
  static std::vector<Node*> SearchOrder();
  template <class T>
  static T* Find(Hidden hidden = Hidden::No) {
    for (Node* root : SearchOrder()) {
      if (T* found = root->GetBelow<T>(hidden)) return found;
    }
    return nullptr;
  }
  template <class T>
  static std::vector<T*> FindAll(Hidden hidden = Hidden::No) {
    std::vector<T*> all;
    for (Node* root : SearchOrder()) {
      for (T* found : root->AllBelow<T>(hidden)) all.push_back(found);
    }
    return all;
  }

 private:
  friend class App;
  friend class Lifecycle;
  friend class Node;

  struct Scene {
    std::string name;
    Node* root;  // holds the scene's roots; itself never seen
  };
  struct State;
  static State& Current();
  static Node* NewRoot();
  static Node* RootOfActive();
  static void RunPending();
  static void CloseAll();
  static void Open(SceneLoad& load);
};

}  // namespace engine
