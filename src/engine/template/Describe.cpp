/*
 * Keeps the table of component classes that templates and tools look up by name. Register enters a
 * name, a C++ type and a function that gives the description; Find calls that function, and Of
 * goes from a living component through its type to its name and then to Find. Searches for fields
 * and operations climb from a class to its bases, and CallOperation uses them while it climbs the
 * node tree.
 */
#include "engine/template/Describe.h"

#include <cstdio>
#include <cstdlib>
#include <map>

#include "engine/app/Log.h"

namespace engine {

namespace {
// Holds functions instead of finished descriptions, so registering a class does not yet call for
// its description.
struct Known {
  std::map<std::string, const ComponentType& (*)(), std::less<>> byName;
  std::unordered_map<std::type_index, std::string> names;
};
// Filled before main(), so it must exist whenever it is first asked for.
Known& AllTypes() {
  static Known known;
  return known;
}
}  // namespace

void ComponentType::Register(std::string name, std::type_index type, const ComponentType& (*describe)()) {
  if (AllTypes().byName.contains(name)) {  // the order of linking would decide
    std::fprintf(stderr, "two classes are registered as %s\n", name.c_str());
    std::abort();
  }
  // Comes before the next line, which moves the name away.
  AllTypes().names[type] = name;
  AllTypes().byName[std::move(name)] = describe;
}

const ComponentType* ComponentType::Find(std::string_view name) {
  auto found = AllTypes().byName.find(name);
  if (found == AllTypes().byName.end()) return nullptr;
  auto& type = const_cast<ComponentType&>(found->second());
  // The description does not get its name from Register, so the first lookup fills it in.
  if (type.name.empty()) type.name = name;
  return &type;
}

const ComponentType* ComponentType::Of(const Component& component) {
  // Gives the object's actual class. One that is not registered yields null, even if its base is
  // registered.
  auto found = AllTypes().names.find(typeid(component));
  return found == AllTypes().names.end() ? nullptr : Find(found->second);
}

std::vector<std::string> ComponentType::Names() {
  std::vector<std::string> names;
  // The map is ordered, so the names come out sorted.
  for (const auto& [name, describe] : AllTypes().byName) names.push_back(name);
  return names;
}

const Field* ComponentType::FindField(std::string_view wanted) const {
  // The class itself comes before its bases, so its own field wins over one of the same name
  // further up.
  for (const ComponentType* type = this; type; type = type->base) {
    for (const auto& field : type->fields) {
      if (field->name == wanted) return field.get();
    }
  }
  return nullptr;
}

const Operation* ComponentType::FindOperation(std::string_view wanted) const {
  for (const ComponentType* type = this; type; type = type->base) {
    for (const Operation& operation : type->operations) {
      if (operation.name == wanted) return &operation;
    }
  }
  return nullptr;
}

std::vector<std::string> ComponentType::FieldNames() const {
  std::vector<std::string> names;
  for (const ComponentType* type = this; type; type = type->base) {
    for (const auto& field : type->fields) names.push_back(field->name);
  }
  return names;
}

std::vector<std::string> ComponentType::OperationNames() const {
  std::vector<std::string> names;
  for (const ComponentType* type = this; type; type = type->base) {
    for (const Operation& operation : type->operations) names.push_back(operation.name);
  }
  return names;
}

// The start must not be null, as the message at the end asks it for its path. On one node the
// first component that offers the operation gets it, and the search ends there even if the call
// fails.
void CallOperation(Node* from, std::string_view name, const Argument& argument) {
  for (Node* at = from; at; at = at->Parent()) {
    for (Component* component : at->Components()) {
      const ComponentType* type = component->Type();
      // Components of unregistered classes have no type and are passed over.
      const Operation* operation = type ? type->FindOperation(name) : nullptr;
      if (operation)
        return Failure::Guard("operation", [&] { operation->call(*component, argument); }), void();
    }
  }
  Log::Error("{}: nothing here or above offers '{}'", from->Path(), name);
}

}  // namespace engine
