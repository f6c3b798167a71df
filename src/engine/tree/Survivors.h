#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/tree/Node.h"
#include "engine/tree/Scenes.h"

namespace engine {

// Components that stay for the whole run, whatever scene is open.
class Survivors {
 public:
  // The only component of its class, on a node of its own that survives: made when it is first asked for.
  template <class T>
  static T& Shared(const char* name) {
    static PerLaunch<Ref<T>> shared;
    if (!*shared) {
      Node* node = Node::Create(name);
      Scenes::Survive(node);
      shared = node->Add<T>();
    }
    return **shared;
  }
  // For what a scene brings along each time: the first one survives, the node of any other goes again. Says
  // whether it is the first.
  template <class T>
  static bool KeepFirst(T* component, PerLaunch<Ref<T>>& first) {
    if (*first) return Destroy(component->node), false;
    first = component;
    Scenes::Survive(component->node);
    return true;
  }
};

}  // namespace engine
