// The bodies of Describe.h: one kind of field for each kind of member.

namespace engine {

template <class T>
struct RefTarget {
  using Type = void;
};
template <class T>
struct RefTarget<Ref<T>> {
  using Type = T;
};

// The node itself, or its first component of the class.
template <class T>
T* Pick(Node* node) {
  if (!node) return nullptr;
  if constexpr (std::is_same_v<T, Node>) {
    return node;
  } else {
    return node->Get<T>();
  }
}

template <class C, class T>
class MemberField final : public Field {
 public:
  MemberField(std::string name, T C::*member) : Field(std::move(name)), member(member) {}

  void Read(Component& target, std::string_view text) const override {
    static_cast<C&>(target).*member = ReadField<T>(text);
  }
  void Copy(const Component& from, Component& to, const Counterpart&) const override {
    static_cast<C&>(to).*member = static_cast<const C&>(from).*member;
  }

 private:
  T C::*member;
};

// References are wired once the whole template stands; a list takes all that fit, in the order of the file.
template <class C, class T, class Item = T>
class ReferenceField final : public Field {
 public:
  using Target = typename RefTarget<Item>::Type;
  ReferenceField(std::string name, T C::*member) : Field(std::move(name)), member(member) {}

  void Read(Component&, std::string_view) const override {}
  bool IsReference() const override { return true; }
  bool IsList() const override { return !std::is_same_v<T, Item>; }
  bool Wire(Component& target, Node* node) const override { return Take(target, Pick<Target>(node)); }
  bool WireTo(Component& target, Component* component) const override {
    if constexpr (std::is_same_v<Target, Node>) {
      return false;
    } else {
      return Take(target, dynamic_cast<Target*>(component));
    }
  }
  void Copy(const Component& from, Component& to, const Counterpart& counterpart) const override {
    auto follow = [&](const Item& reference) -> Item {
      Target* old = reference.Get();
      if (!old) return nullptr;
      Object* copy = counterpart(const_cast<Object*>(static_cast<const Object*>(old)));
      return copy ? static_cast<Target*>(copy) : old;
    };
    const T& source = static_cast<const C&>(from).*member;
    T& copy = static_cast<C&>(to).*member;
    if constexpr (std::is_same_v<T, Item>) {
      copy = follow(source);
    } else {
      copy.clear();
      for (const Item& item : source) copy.push_back(follow(item));
    }
  }

 private:
  bool Take(Component& target, Target* found) const {
    if (!found) return false;
    if constexpr (std::is_same_v<T, Item>) {
      static_cast<C&>(target).*member = found;
    } else {
      (static_cast<C&>(target).*member).push_back(found);
    }
    return true;
  }
  T C::*member;
};

template <class C, class... Args>
class EventField final : public Field {
 public:
  EventField(std::string name, Event<Args...> C::*member) : Field(std::move(name)), member(member) {}

  void Read(Component&, std::string_view) const override {}
  void Copy(const Component&, Component&, const Counterpart&) const override {}  // bindings are made anew
  bool IsEvent() const override { return true; }
  void Bind(Component& source, Component& target, const Operation& operation,
            const Argument& given) const override {
    auto call = [target = &target, operation = &operation, given](Args... args) {
      Argument own;
      if constexpr (sizeof...(Args) > 0) own = FirstOf(args...);
      operation->call(*target, given.index() == 0 ? own : given);
    };
    (static_cast<C&>(source).*member).Add({&target, std::move(call)});
  }

 private:
  template <class First, class... Rest>
  static Argument FirstOf(const First& first, const Rest&...) {
    if constexpr (std::is_enum_v<First>) {
      return int(first);
    } else if constexpr (std::is_constructible_v<Argument, First>) {
      return Argument(first);
    } else {
      return {};
    }
  }
  Event<Args...> C::*member;
};

template <class C, class T>
std::unique_ptr<Field> MakeField(std::string name, T C::*member) {
  if constexpr (!std::is_void_v<typename RefTarget<T>::Type>) {
    return std::make_unique<ReferenceField<C, T>>(std::move(name), member);
  } else if constexpr (record::IsList<T>::value) {
    using Item = typename T::value_type;
    if constexpr (!std::is_void_v<typename RefTarget<Item>::Type>) {
      return std::make_unique<ReferenceField<C, T, Item>>(std::move(name), member);
    } else {
      return std::make_unique<MemberField<C, T>>(std::move(name), member);
    }
  } else {
    return std::make_unique<MemberField<C, T>>(std::move(name), member);
  }
}
template <class C, class... Args>
std::unique_ptr<Field> MakeField(std::string name, Event<Args...> C::*member) {
  return std::make_unique<EventField<C, Args...>>(std::move(name), member);
}

// An argument as the operation wants it: numbers and texts turn into each other, and a text field or label gives
// what stands in it by now.
template <class T>
T ArgumentAs(const Argument& argument) {
  return std::visit(
      [](const auto& value) -> T {
        using V = std::remove_cvref_t<decltype(value)>;
        if constexpr (std::is_same_v<V, T>) {
          return value;
        } else if constexpr (std::is_same_v<V, std::string> && !std::is_same_v<T, std::string>) {
          return ReadField<T>(value);
        } else if constexpr (std::is_arithmetic_v<V> && (std::is_arithmetic_v<T> || std::is_enum_v<T>)) {
          return T(value);
        } else if constexpr (std::is_arithmetic_v<V> && std::is_same_v<T, std::string>) {
          return fmt::format("{}", value);
        } else {
          if constexpr (std::is_same_v<V, Ref<Object>>) {
            if (auto* holder = dynamic_cast<const HasText*>(value.Get())) return ArgumentAs<T>(holder->Text());
          }
          throw BadText("the operation was given an argument of another kind");
        }
      },
      argument);
}

template <class C, class Result>
Operation MakeOperation(std::string name, Result (C::*method)()) {
  Operation operation;
  operation.name = std::move(name);
  operation.call = [method](Component& target, const Argument&) { (static_cast<C&>(target).*method)(); };
  return operation;
}

template <class C, class Result, class Param>
Operation MakeOperation(std::string name, Result (C::*method)(Param)) {
  using Value = std::remove_cvref_t<Param>;
  Operation operation;
  operation.name = std::move(name);
  operation.takesArgument = true;
  using Target = std::conditional_t<std::is_pointer_v<Value>, std::remove_pointer_t<Value>,
                                    typename RefTarget<Value>::Type>;
  if constexpr (!std::is_void_v<Target>) {
    operation.accepts = [](const Node* node) { return Pick<Target>(const_cast<Node*>(node)) != nullptr; };
    operation.pick = [](Node* node) -> Argument { return Ref<Object>(Pick<Target>(node)); };
    operation.call = [method](Component& target, const Argument& argument) {
      auto* given = std::get_if<Ref<Object>>(&argument);
      Object* object = given ? given->Get() : nullptr;
      (static_cast<C&>(target).*method)(object ? dynamic_cast<Target*>(object) : nullptr);
    };
  } else {
    operation.read = [](std::string_view text) -> Argument {
      Value value = ReadField<Value>(text);
      if constexpr (std::is_enum_v<Value>) {
        return int(value);
      } else {
        return Argument(value);
      }
    };
    operation.call = [method](Component& target, const Argument& argument) {
      (static_cast<C&>(target).*method)(ArgumentAs<Value>(argument));
    };
  }
  return operation;
}

// The description of a class, made when it is first asked for.
template <class T>
const ComponentType& DescriptionOf();

template <class T, class Described, class Base>
void DescribeInto(ComponentType& type, void (*describe)(Description<Described, Base>&)) {
  if constexpr (std::is_same_v<T, Described>) {
    if constexpr (!std::is_void_v<Base>) type.base = &DescriptionOf<Base>();
    Description<Described, Base> description(type);
    describe(description);
    type.holdsComponents |= type.base && type.base->holdsComponents;
  } else {
    type.base = &DescriptionOf<Described>();  // adds nothing of its own
    type.holdsComponents = type.base->holdsComponents;
  }
}

template <class T>
const ComponentType& DescriptionOf() {
  static const auto type = [] {
    auto made = std::make_unique<ComponentType>();
    DescribeInto<T>(*made, &T::Describe);
    return made;
  }();
  return *type;
}

template <class T>
class Registration {
 public:
  explicit Registration(std::string name) {
    ComponentType::Register(std::move(name), typeid(T), []() -> const ComponentType& {
      auto& type = const_cast<ComponentType&>(DescriptionOf<T>());
      if constexpr (!std::is_abstract_v<T>)
        type.make = [](Node* node) -> Component* { return node->Add<T>(); };
      return type;
    });
  }
};

}  // namespace engine
