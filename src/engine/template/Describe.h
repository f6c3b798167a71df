#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/template/FieldText.h"
#include "engine/text/HasText.h"
#include "engine/tree/Event.h"
#include "engine/tree/Node.h"

namespace engine {

// What a binding hands to an operation: nothing, a value, or a component.
using Argument = std::variant<std::monostate, bool, int, float, std::string, Ref<Object>>;

// An operation that templates, tools and saved bindings can call by name; it takes one argument or none.
struct Operation {
  std::string name;
  bool takesArgument = false;
  bool (*accepts)(const Node*) =
      nullptr;  // when the argument is a component: whether this node has a fitting one
  std::function<void(Component&, const Argument&)> call;
  std::function<Argument(std::string_view)> read;  // the argument, from a template's text
  std::function<Argument(Node*)> pick;             // the argument, from a node
};

// A member that templates set.
class Field {
 public:
  explicit Field(std::string name) : name(std::move(name)) {}
  virtual ~Field() = default;

  const std::string name;

  // From an attribute or a text; throws what is wrong with it.
  virtual void Read(Component& target, std::string_view text) const = 0;
  // Takes the value of a component of the same class; references inside the copied tree are given anew.
  using Counterpart = std::function<Object*(Object*)>;
  virtual void Copy(const Component& from, Component& to, const Counterpart& counterpart) const = 0;

  // A reference: takes the node itself or the component that fits; false when nothing there does.
  virtual bool IsReference() const { return false; }
  virtual bool IsList() const { return false; }
  virtual bool Wire(Component& target, Node* node) const { return false; }
  // The same for a component that shares its node with others of its kind.
  virtual bool WireTo(Component& target, Component* component) const { return false; }

  // An event: calls the operation whenever it is raised, with this argument or with the event's own value.
  virtual bool IsEvent() const { return false; }
  virtual void Bind(Component& source, Component& target, const Operation& operation,
                    const Argument& given) const {}
};

// A component class as templates and tools know it.
class ComponentType {
 public:
  std::string name;
  const ComponentType* base = nullptr;
  Component* (*make)(Node*) = nullptr;
  std::vector<std::unique_ptr<Field>> fields;
  std::vector<Operation> operations;
  bool holdsComponents = false;
  std::string textField;

  // What the text between an element's tags goes to; empty for none.
  const std::string& TextField() const { return textField.empty() && base ? base->TextField() : textField; }

  // Those of the bases too.
  const Field* FindField(std::string_view name) const;
  const Operation* FindOperation(std::string_view name) const;
  std::vector<std::string> FieldNames() const;
  std::vector<std::string> OperationNames() const;

  static const ComponentType* Find(std::string_view name);
  static const ComponentType* Of(const Component& component);
  static std::vector<std::string> Names();

 private:
  template <class>
  friend class Registration;
  static void Register(std::string name, std::type_index type, const ComponentType& (*describe)());
};

// Calls it by name on the nearest component, on this node or above, that offers it; says in the log when none
// does.
void CallOperation(Node* from, std::string_view name, const Argument& argument = {});

// What a class offers. Written once, beside the class:
//   void OKPopup::Describe(Description<OKPopup, Popup>& it) {
//     it.Fields(FIELD(titleText), FIELD(descText)).Operations(OPERATION(OnOkay));
//   }
//   REGISTER(OKPopup);
template <class T, class Base = Component>
class Description {
 public:
  using Type = T;
  explicit Description(ComponentType& type) : type(type) {}

  template <class... F>
  Description& Fields(F... fields) {
    (type.fields.push_back(std::move(fields)), ...);
    return *this;
  }
  template <class... O>
  Description& Operations(O... operations) {
    (type.operations.push_back(std::move(operations)), ...);
    return *this;
  }
  // The elements inside this one are components of the same node, not nodes: blocks and commands of a
  // flowchart.
  Description& HoldsComponents() {
    type.holdsComponents = true;
    return *this;
  }
  // The text between the element's tags is this field.
  Description& Text(const char* field) {
    type.textField = field;
    return *this;
  }

 private:
  ComponentType& type;
};

#define FIELD(member) engine::MakeField(#member, &std::remove_reference_t<decltype(it)>::Type::member)
// A field whose given name cannot be the member's.
#define FIELD_NAMED(name, member) \
  engine::MakeField(name, &std::remove_reference_t<decltype(it)>::Type::member)
#define OPERATION(method) engine::MakeOperation(#method, &std::remove_reference_t<decltype(it)>::Type::method)

// In the class's .cpp. A class of a plug-in is registered with its namespace: REGISTER_AS(Popup,
// "WordConnect.Popup").
#define REGISTER(Class) REGISTER_AS(Class, #Class)
#define REGISTER_AS(Class, Name) REGISTER_AT(Class, Name, __COUNTER__)
#define REGISTER_AT(Class, Name, Number) REGISTER_NUMBERED(Class, Name, Number)
#define REGISTER_NUMBERED(Class, Name, Number) \
  static const engine::Registration<Class> registration##Number { Name }

}  // namespace engine

#include "engine/template/Describe.inl"
