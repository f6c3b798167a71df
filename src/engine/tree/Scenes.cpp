/*
 * Holds the open scenes, finds nodes in them and carries out the changes asked for. Load,
 * LoadAdditive and Unload queue requests; RunPending takes them and does the single load first,
 * then the additive ones, then the unloads. Each scene hangs below a hidden root, and look-ups
 * begin with that root's children. The active scene is an index into the open ones, so adding or
 * removing scenes must keep it in step.
 */
#include "engine/tree/Scenes.h"

#include "engine/app/Log.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Template.h"
#include "engine/tree/Lifecycle.h"

namespace engine {

struct Scenes::State {
  std::vector<Scene> open;
  // Kept apart from the open scenes, so that loads and unloads pass it by; its root is made by the
  // first Survive.
  Scene survivors{"", nullptr};
  size_t active = 0;
  std::shared_ptr<SceneLoad> nextSingle;
  std::vector<std::shared_ptr<SceneLoad>> nextAdditive;
  std::vector<std::string> nextUnload;

  Scene& Active() { return open.at(active); }
};

Scenes::State& Scenes::Current() {
  static PerLaunch<State> state;
  return state;
}

// A scene's root is active and has no size, so that its children are placed by the screen's own units.
Node* Scenes::NewRoot() {
  Node* root = new Node("");
  root->isSceneRoot = true;
  root->activeInTree = true;
  return root;
}

Node* Scenes::RootOfActive() {
  State& state = Current();
  // Nodes can be made before the first load: they get a scene without a name.
  if (state.open.empty()) state.open.push_back({"", NewRoot()});
  return state.Active().root;
}

std::shared_ptr<SceneLoad> Scenes::Load(const std::string& name) {
  auto load = std::make_shared<SceneLoad>(SceneLoad{name});
  // Only the latest single load counts. The one it replaces is marked done as well as failed, so
  // that whoever waits for done goes on.
  if (auto& waiting = Current().nextSingle) waiting->done = waiting->failed = true;
  return Current().nextSingle = load;
}

std::shared_ptr<SceneLoad> Scenes::LoadAdditive(const std::string& name) {
  auto load = std::make_shared<SceneLoad>(SceneLoad{name, true});
  Current().nextAdditive.push_back(load);
  return load;
}

void Scenes::Unload(const std::string& name) { Current().nextUnload.push_back(name); }

void Scenes::Survive(Node* node) {
  Scene& survivors = Current().survivors;
  if (!survivors.root) survivors.root = NewRoot();
  // The whole tree from its root goes along, not only the node.
  node = node->Root();
  if (node->parent != survivors.root) node->MoveTo(survivors.root);
}

const std::string& Scenes::ActiveName() {
  // Called for what it leaves behind: at least one open scene, without which Active() throws.
  RootOfActive();
  return Current().Active().name;
}

bool Scenes::IsLoaded(std::string_view name) {
  auto& open = Current().open;
  return std::any_of(open.begin(), open.end(), [&](const Scene& scene) { return scene.name == name; });
}

std::vector<Node*> Scenes::Roots(std::string_view name) {
  for (const Scene& scene : Current().open) {
    if (scene.name == name) return scene.root->children;
  }
  return {};
}

std::string Scenes::NameOf(const Node* node) {
  // Climbs by the member, past where Parent() stops, to the hidden root that the open scenes are
  // compared with; that of the survivors is not among them.
  const Node* top = node;
  while (top->parent) top = top->parent;
  for (const Scene& scene : Current().open) {
    if (scene.root == top) return scene.name;
  }
  return {};
}

std::vector<Node*> Scenes::SearchOrder() {
  State& state = Current();
  std::vector<Node*> roots;
  auto add = [&roots](const Scene& scene) {
    if (scene.root) roots.insert(roots.end(), scene.root->children.begin(), scene.root->children.end());
  };
  if (!state.open.empty()) add(state.Active());
  for (size_t i = 0; i < state.open.size(); ++i) {
    if (i != state.active) add(state.open[i]);
  }
  add(state.survivors);
  return roots;
}

Node* Scenes::FindNode(std::string_view name, Hidden hidden) {
  for (Node* root : SearchOrder()) {
    if (hidden == Hidden::No && !root->activeInTree) continue;
    if (root->name == name) return root;
    if (Node* found = root->FindBelow(name, hidden)) return found;
  }
  return nullptr;
}

static Node* FindTaggedBelow(Node* node, std::string_view tag, Hidden hidden) {
  if (hidden == Hidden::No && !node->IsActiveInTree()) return nullptr;
  if (node->tag == tag) return node;
  for (Node* child : node->Children()) {
    if (Node* found = FindTaggedBelow(child, tag, hidden)) return found;
  }
  return nullptr;
}

Node* Scenes::FindTagged(std::string_view tag, Hidden hidden) {
  for (Node* root : SearchOrder()) {
    if (Node* found = FindTaggedBelow(root, tag, hidden)) return found;
  }
  return nullptr;
}

Node* Scenes::FindPath(std::string_view path, Hidden hidden) {
  if (path.starts_with('/')) path.remove_prefix(1);
  size_t slash = path.find('/');
  for (Node* root : SearchOrder()) {
    if (root->name != path.substr(0, slash)) continue;
    // The path /Canvas/Panel picks a root named Canvas and looks for Panel below it. When that is
    // missing or hidden, the next root of the same name is tried.
    Node* found = slash == path.npos ? root : root->Find(path.substr(slash + 1));
    if (found && (hidden == Hidden::Too || found->activeInTree)) return found;
  }
  return nullptr;
}

// --- Changes of scene

void Scenes::Open(SceneLoad& load) {
  State& state = Current();
  // The file is read first: when that fails, the old scene stays.
  Template scene = Template::Find("Scenes/" + load.scene);
  if (!scene) {
    Log::Error("there is no scene '{}'", load.scene);
    load.failed = load.done = true;
    return;
  }
  // Copied, as the name it refers to goes with the old scenes.
  std::string former = ActiveName();
  if (!load.additive) {
    Drawing::Dissolve(0.2f);
    std::vector<Node*> old;
    for (const Scene& open : state.open) old.push_back(open.root);
    // One call for all, so that every old scene is disabled before anything of one is destroyed.
    Lifecycle::DestroyNow(old);
    state.open.clear();
  }
  Node* root = NewRoot();
  root->activeInTree = false;  // until all of the scene stands
  state.open.push_back({load.scene, root});
  // Set before Build and Refresh, so that nodes which waking components create without a parent
  // land in the new scene.
  if (!load.additive) state.active = state.open.size() - 1;
  scene.Build(root);
  Lifecycle::Refresh(root);
  load.done = true;
  if (!load.additive) OnActiveChanged->Raise(former, load.scene);
  OnLoaded->Raise(load.scene, load.additive ? Mode::Additive : Mode::Single);
}

void Scenes::RunPending() {
  State& state = Current();
  // Taken out first: what the change itself asks for waits for the end of the next frame.
  auto single = std::exchange(state.nextSingle, nullptr);
  auto additive = std::exchange(state.nextAdditive, {});
  auto unload = std::exchange(state.nextUnload, {});
  if (single) Open(*single);
  for (const auto& load : additive) Open(*load);
  for (const std::string& name : unload) {
    for (size_t i = 0; i < state.open.size(); ++i) {
      // The active scene is never unloaded; of several others with the same name, one request
      // takes the first.
      if (state.open[i].name != name || i == state.active) continue;
      Lifecycle::DestroyNow(std::span(&state.open[i].root, 1));
      state.open.erase(state.open.begin() + std::ptrdiff_t(i));
      // With A, B, C open and C active at 2, unloading A moves C to 1.
      if (i < state.active) --state.active;
      break;
    }
  }
}

void Scenes::CloseAll() {
  State& state = Current();
  std::vector<Node*> roots;
  for (const Scene& open : state.open) roots.push_back(open.root);
  if (state.survivors.root) roots.push_back(state.survivors.root);
  Lifecycle::DestroyNow(roots);
  // A fresh state forgets the destroyed roots, so the next Survive or RootOfActive makes new ones.
  state = State();
}

}  // namespace engine
