/*
 * Turns XML descriptions into trees of nodes with components, and copies such trees while they
 * live. A Template shares one parsed file; for each build a TemplateReader walks it, makes the
 * nodes and sets plain fields, and puts references, events and named nodes on lists. Only when the
 * whole tree stands are these lists settled, then left and right are exchanged if asked for, and
 * Instantiate gives the tree to Lifecycle::Enter last. Mistakes are gathered as text with file and
 * line, and reading goes on after them. Event bindings are also noted in a table that lasts across
 * builds, from which Clone binds the events of a copy.
 */
#include "engine/template/Template.h"

#include <set>

#include <pugixml.hpp>

#include "engine/app/Contains.h"
#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/layout/HasSides.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/Look.h"
#include "engine/template/Describe.h"
#include "engine/text/HasText.h"
#include "engine/tree/Lifecycle.h"

namespace engine {

// Shared by all Template values for the same parsed file, and const for them. The elements that a
// reader keeps point into the document, so the file has to outlive the reader. The text stays
// after parsing because LineOf counts in it and ReadShared searches it for placeholders.
struct Template::File {
  std::string path;  // as resources are named
  std::string text;
  pugi::xml_document document;
  std::shared_ptr<ResourceSource> source;
  std::string unreadable;  // why, when it is
  // Mutable because templates share the file as const; one flag for all of them keeps a faulty
  // template that is made a hundred times from logging a hundred times.
  mutable bool reported = false;

  pugi::xml_node Top() const { return document.document_element(); }
  int LineOf(std::ptrdiff_t offset) const {
    auto end = text.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ptrdiff_t(text.size()));
    return 1 + int(std::count(text.begin(), end, '\n'));
  }
};

namespace {

bool showSamples = false;
PerLaunch<bool> readsFromRight;
PerLaunch<std::map<std::string, Template, std::less<>>> templates;
PerLaunch<int> knownFrom{-1};  // Resources::Sources() when they were read

// A binding that a template made: copies of the component need it once more.
struct Binding {
  const Field* event;
  // A Ref, so that Clone can tell when the target has been destroyed since the binding was made.
  Ref<Component> target;
  const Operation* operation;
  Argument argument;
};
struct Bound {
  Ref<Component> source;
  std::vector<Binding> bindings;
};
// Entries are added by Bind and Clone and removed only at the start of Build, so until then it may
// hold sources that are already gone.
PerLaunch<std::unordered_map<uint64_t, Bound>> bound;  // by the identity of the source

// Equal min and max pin a node to a point; where they differ, it stretches along that axis with
// its parent. y grows upwards: "top" has y = 1, and "fill-top" runs from x = 0 to 1 along that
// edge.
struct Anchor {
  std::string_view name;
  Vec2 min, max;
};
constexpr Anchor anchors[] = {
    {"center", {.5f, .5f}, {.5f, .5f}},  {"left", {0, .5f}, {0, .5f}},
    {"right", {1, .5f}, {1, .5f}},       {"top", {.5f, 1}, {.5f, 1}},
    {"bottom", {.5f, 0}, {.5f, 0}},      {"top-left", {0, 1}, {0, 1}},
    {"top-right", {1, 1}, {1, 1}},       {"bottom-left", {0, 0}, {0, 0}},
    {"bottom-right", {1, 0}, {1, 0}},    {"fill", {0, 0}, {1, 1}},
    {"fill-top", {0, 1}, {1, 1}},        {"fill-bottom", {0, 0}, {1, 0}},
    {"fill-middle", {0, .5f}, {1, .5f}}, {"fill-left", {0, 0}, {0, 1}},
    {"fill-right", {1, 0}, {1, 1}},      {"fill-center", {.5f, 0}, {.5f, 1}},
};

// ReadAttributes passes over these on a node's element, since ReadPlacement and the node readers
// deal with them, and offers them as suggestions for misspelt names. A new attribute of nodes has
// to be added here too, or it is reported as an unknown field.
const std::vector<std::string> nodeAttributes = {"name",   "tag",   "active", "enabled",  "at",     "size",
                                                 "anchor", "pivot", "scale",  "rotation", "turn",   "depth",
                                                 "margin", "style", "wire",   "sample",   "mirrors"};

}  // namespace

// Builds the nodes of one file, and says what is wrong with it.
class TemplateReader {
 public:
  TemplateReader(const Template::File& file, std::vector<std::string>& mistakes)
      : file(&file), mistakes(mistakes) {}

  // Mirroring comes last: margins count from the anchors as written, and oneSided is complete only
  // when all elements are read. With a null parent, wiring and the search for names end at the top
  // of this template.
  Node* Read(Node* parent, bool onCanvas = false) {
    Node* top = ReadNode(file->Top(), parent);
    if (!top) return nullptr;
    Wire();
    if (*readsFromRight) ChangeSides(top, onCanvas);
    return top;
  }

  // A scene's file has one element around its roots.
  void ReadScene(Node* root) {
    for (pugi::xml_node element : file->Top().children()) {
      if (element.type() == pugi::node_element) ReadNode(element, root);
    }
    Wire();
    if (!*readsFromRight) return;
    for (Node* child : root->Children()) ChangeSides(child, false);
  }

 private:
  using Element = pugi::xml_node;
  // Both are null for a plain <Node>, which has no component; type is also null when a component
  // has no described type.
  struct Part {  // a component and the element that it came from
    Component* component;
    const ComponentType* type;
  };
  // The text has its $(name) filled already, because the values given to a shared template are out
  // of reach by the time Wire runs. The file is kept for the line in a mistake, as the element may
  // come from a shared template.
  struct Later {  // what can only be settled once all nodes stand
    const Template::File* file;
    Element element;
    Part part;
    const Field* field;
    std::string text;
  };
  // A node that Wire offers to a field of a component above it, under its wire name or else its
  // own name.
  struct Widget {
    const Template::File* file;
    Element element;
    Node* node;
    std::string wire;
  };

  // Mirrors a node within its parent: anchors from x 0 to .25 become .75 to 1, a pivot of .2
  // becomes .8, a position of 12 becomes -12. Low and high change places so that min stays below
  // max. A node in oneSided ends the descent, which leaves all below it as it is too.
  void ChangeSides(Node* node, bool onCanvas) {
    if (Contains(oneSided, node)) return;
    if (onCanvas) {
      Vec2 low = node->AnchorMin(), high = node->AnchorMax(), pivot = node->Pivot();
      Vec2 at = node->AnchoredPosition();
      node->SetAnchors({1 - high.x, low.y}, {1 - low.x, high.y});
      node->SetPivot({1 - pivot.x, pivot.y});
      node->SetAnchoredPosition({-at.x, at.y});
      for (Component* component : node->Components()) {
        if (auto* sided = dynamic_cast<HasSides*>(component)) sided->ChangeSides();
      }
    }
    // Set only after the node itself was handled: the node that carries the canvas keeps its
    // place, while its children are mirrored.
    onCanvas |= node->Get<Canvas>() != nullptr;
    for (Node* child : node->Children()) ChangeSides(child, onCanvas);
  }

  void Mistake(Element element, const std::string& what) {
    mistakes.push_back(fmt::format("{}.xml:{}: {}", file->path, file->LineOf(element.offset_debug()), what));
  }

  // Replaces $(name) and $(name|default) with the values in given. Without a value for size,
  // "$(size|10) px" becomes "10 px", and "$(size) px" becomes " px". A "$(" that is not closed
  // ends the search and stays in the text.
  std::string Filled(std::string text) const {
    for (size_t from = 0; (from = text.find("$(", from)) != text.npos;) {
      size_t end = text.find(')', from);
      if (end == text.npos) break;
      std::string name = text.substr(from + 2, end - from - 2), value;
      if (size_t bar = name.find('|'); bar != name.npos) {
        value = name.substr(bar + 1);
        name.resize(bar);
      }
      for (const auto& [key, given] : given) {
        if (key == name) value = given;
      }
      text.replace(from, end + 1 - from, value);
      // Goes on behind the inserted value, so a value that itself contains "$(" is not filled
      // again and cannot keep the loop running.
      from += value.size();
    }
    return text;
  }

  // The style's attributes come first and the element's own replace those with the same key: a
  // style with color and size="10" on an element with size="20" gives color and size="20". Each
  // key is left once, so readers need not care which one wins.
  Look::Attributes AttributesOf(Element element) {
    Look::Attributes attributes;
    auto set = [&](const std::string& key, std::string value) {
      std::erase_if(attributes, [&](const auto& known) { return known.first == key; });
      attributes.emplace_back(key, std::move(value));
    };
    std::string style = Filled(element.attribute("style").value());
    if (!style.empty()) {
      if (const Look::Attributes* found = Look::FindStyle(style)) {
        attributes = *found;
      } else {
        Mistake(element, "there is no style '" + style + "'" + Nearest(style, Look::StyleNames()));
      }
    }
    for (pugi::xml_attribute attribute : element.attributes())
      set(attribute.name(), Filled(attribute.value()));
    return attributes;
  }

  // Makes a node, its component and all below it. An unknown kind, or a type without make, is
  // reported and skipped together with its children; the siblings are still read.
  Node* ReadNode(Element element, Node* parent) {
    std::string kind = element.name();
    if (kind == "Use") return ReadShared(element, parent);
    const ComponentType* type = kind == "Node" ? nullptr : ComponentType::Find(kind);
    if (kind != "Node" && (!type || !type->make)) {
      Mistake(element, "there is no component '" + kind + "'" + Nearest(kind, ComponentType::Names()));
      return nullptr;
    }
    Node* node = Lifecycle::NewNode(
        element.attribute("name") ? Filled(element.attribute("name").value()) : kind, parent);
    Part part{type ? type->make(node) : nullptr, type};
    Look::Attributes attributes = AttributesOf(element);
    ReadPlacement(element, attributes, node);
    ReadAttributes(element, attributes, node, part);
    ReadInside(element, node, part);
    // Added after the children, so a node's widget stands behind those of all nodes below it;
    // ReadShared relies on this. A node with an empty name is left out and is not wired to
    // anything above.
    if (!node->name.empty())
      widgets.push_back({file, element, node, Filled(element.attribute("wire").value())});
    return node;
  }

  // Sorts the children of an element: <also> holds further components for the same node, <set> a
  // long value. Other children become components of this node if its type holds components, such
  // as blocks in a flowchart, and nodes below it otherwise.
  void ReadInside(Element element, Node* node, Part part) {
    if (part.type && !part.type->TextField().empty()) ReadText(element, part);
    for (Element child : element.children()) {
      if (child.type() != pugi::node_element) continue;
      std::string_view kind = child.name();
      if (kind == "also") {
        for (Element further : child.children()) {
          if (further.type() == pugi::node_element) ReadComponent(further, node, nullptr);
        }
      } else if (kind == "set") {
        ReadValue(child, part);
      } else if (part.type && part.type->holdsComponents) {
        ReadComponent(child, node, part.component);
      } else {
        ReadNode(child, node);
      }
    }
  }

  // What stands between the tags: lines that belong together, as a writer breaks them.
  void ReadText(Element element, Part part) {
    // Lines are joined with one space, and empty ones are dropped: "One", an empty line and "Two"
    // give "One Two".
    std::string text;
    for (const std::string& line : SplitList(element.text().get(), '\n')) {
      if (!line.empty()) text += (text.empty() ? "" : " ") + line;
    }
    if (!text.empty()) SetField(element, part, part.type->FindField(part.type->TextField()), Filled(text));
  }

  // Adds a component to a node that already stands. ReadAttributes gets no node here, so a key
  // such as "depth" or "size" means a field of the component and not the node's placement.
  void ReadComponent(Element element, Node* node, Component* outer) {
    const ComponentType* type = ComponentType::Find(element.name());
    if (!type || !type->make) {
      Mistake(element, fmt::format("there is no component '{}'{}", element.name(),
                                   Nearest(element.name(), ComponentType::Names())));
      return;
    }
    Part part{type->make(node), type};
    Look::Attributes attributes = AttributesOf(element);
    ReadAttributes(element, attributes, nullptr, part);
    for (const auto& [key, value] : attributes) {
      // WireInner looks these up by name, since such components have no node of their own that
      // could be found.
      if (key == "name") named.push_back({part.component, value});
    }
    if (outer) part.component->PlacedIn(*outer);
    ReadInside(element, node, part);
  }

  // A shared template: attributes that it asks for fill its $(name), the others go to its root.
  Node* ReadShared(Element element, Node* parent) {
    std::string path = Filled(element.attribute("template").value());
    Template shared = Template::Find(FullPath(path));
    // Use of itself is noticed by depth alone: 21 templates may stand inside each other, and the
    // 22nd is refused. Without this limit a template that uses itself would recurse until the
    // stack ends.
    if (!shared || depth > 20) {
      Mistake(element, shared ? "'" + path + "' uses itself" : "there is no template '" + path + "'");
      return nullptr;
    }
    if (!shared.IsReadable()) Mistake(element, path + ".xml, " + shared.file->unreadable);
    Look::Attributes own, asked;
    for (auto& [key, value] : AttributesOf(element)) {
      if (key == "template") continue;
      // Looks in the raw text of the shared file. An attribute that is passed further down, as in
      // title="$(title)" on an inner <Use>, therefore counts as asked for as well.
      bool isAsked = shared.file->text.find("$(" + key + ")") != std::string::npos ||
                     shared.file->text.find("$(" + key + "|") != std::string::npos;
      (isAsked ? asked : own).emplace_back(key, value);
    }
    // Its references are settled with those of this file, which may hold what they name.
    used.push_back(shared);
    // AttributesOf has already filled these values from the outer template. Swapping hides the
    // outer values, so that the shared template sees only what this element gives it; they have to
    // be back before ReadInside fills the element's own content.
    std::swap(given, asked);
    const Template::File* outer = std::exchange(file, shared.file.get());
    ++depth;
    Node* node = ReadNode(file->Top(), parent);
    // The last widget is that of the shared root, as its children were added before it. Left in,
    // the root would be wired twice, once under its inner name.
    if (node && !node->name.empty()) widgets.pop_back();  // it is wired under its name here
    --depth;
    file = outer;
    std::swap(given, asked);
    if (!node) return nullptr;
    // Fields and content written on the <Use> element go to the first component of the shared
    // root.
    Component* first = node->Components().empty() ? nullptr : node->Components()[0];
    Part part{first, first ? first->Type() : nullptr};
    std::string wire;
    for (const auto& [key, value] : own) {
      if (key == "name") node->name = value;
      if (key == "wire") wire = value;
    }
    ReadPlacement(element, own, node);
    ReadAttributes(element, own, node, part);
    ReadInside(element, node, part);
    widgets.push_back({file, element, node, wire});
    return node;
  }

  // Anchors and pivot come before what counts from them, whatever the order of the attributes.
  void ReadPlacement(Element element, const Look::Attributes& attributes, Node* node) {
    auto value = [&](std::string_view key) -> const std::string* {
      for (const auto& [name, text] : attributes) {
        if (name == key) return &text;
      }
      return nullptr;
    };
    // One try spans the whole placement: a value that cannot be read leaves the attributes handled
    // after it unset, and only the first such value is reported. Margin is last because it
    // replaces size and position along the axes that stretch.
    try {
      if (auto* text = value("tag")) node->tag = *text;
      if (auto* text = value("mirrors"); text && !ReadField<bool>(*text)) oneSided.push_back(node);
      if (auto* text = value("active")) node->SetActive(ReadField<bool>(*text));
      if (auto* text = value("anchor")) ReadAnchor(element, node, *text);
      if (auto* text = value("pivot")) node->SetPivot(ReadField<Vec2>(*text));
      if (auto* text = value("size")) node->SetSizeDelta(ReadField<Vec2>(*text));
      if (auto* text = value("at")) node->SetAnchoredPosition(ReadField<Vec2>(*text));
      if (auto* text = value("scale")) node->SetScale(ReadField<Vec2>(*text));
      if (auto* text = value("rotation")) node->SetRotation(ReadField<float>(*text));
      if (auto* text = value("turn")) node->SetTurn(ReadField<float>(*text));
      if (auto* text = value("depth")) node->depth = ReadField<float>(*text);
      if (auto* text = value("margin")) ReadMargin(node, *text);
    } catch (const std::exception& e) {
      Mistake(element, e.what());
    }
  }

  void ReadAnchor(Element element, Node* node, const std::string& text) {
    std::vector<std::string> names;
    for (const Anchor& anchor : anchors) {
      if (anchor.name == text) return node->SetAnchors(anchor.min, anchor.max);
      names.emplace_back(anchor.name);
    }
    // Text without any digit can only be a misspelt name, so it gets a suggestion instead of the
    // message about numbers.
    if (text.find_first_of("0123456789") == text.npos) {
      return Mistake(element, "there is no anchor '" + text + "'" + Nearest(text, names));
    }
    auto n = ReadNumbers(text);
    // Two numbers are a point: "0.5, 1" sets min and max both to (.5, 1), the same as "top".
    if (n.size() == 2) n = {n[0], n[1], n[0], n[1]};
    if (n.size() != 4) throw BadText("an anchor is a name, two numbers or four");
    node->SetAnchors({n[0], n[1]}, {n[2], n[3]});
  }

  // Left, top, right and bottom distance from the anchors; one number is for all sides.
  static void ReadMargin(Node* node, const std::string& text) {
    auto n = ReadNumbers(text);
    if (n.size() == 1) n = {n[0], n[0], n[0], n[0]};
    if (n.size() != 4) throw BadText("a margin has one number or four: left top right bottom");
    Vec2 pivot = node->Pivot();
    bool wide = node->AnchorMin().x != node->AnchorMax().x, high = node->AnchorMin().y != node->AnchorMax().y;
    Vec2 size = node->SizeDelta(), at = node->AnchoredPosition();
    if (wide) size.x = -n[0] - n[2], at.x = n[0] * (1 - pivot.x) - n[2] * pivot.x;
    if (high) size.y = -n[1] - n[3], at.y = n[3] * (1 - pivot.y) - n[1] * pivot.y;
    node->SetSizeDelta(size);
    node->SetAnchoredPosition(at);
  }

  // Gives each attribute to the field of the same name. On a node's element the names in
  // nodeAttributes go before fields of that name, except for size; without a node only style is
  // passed over.
  void ReadAttributes(Element element, const Look::Attributes& attributes, Node* node, Part part) {
    for (const auto& [key, value] : attributes) {
      if (key == "enabled" && part.component) {
        part.component->SetEnabled(value != "false");
        continue;
      }
      bool sample = key == "sample";
      // A sample fills the field "text", and only while samples are shown, so it does not reach
      // the nodes of a normal build.
      if (sample && (!showSamples || value.empty())) continue;
      const Field* field = part.type ? part.type->FindField(sample ? "text" : key) : nullptr;
      // The size of particles is that of each piece.
      bool isOwnSize = field && key == "size";
      bool ofNode = node && !sample && !isOwnSize && Contains(nodeAttributes, key);
      if (ofNode || key == "style") continue;
      if (!field) {
        std::vector<std::string> known = node ? nodeAttributes : std::vector<std::string>();
        if (part.type) {
          for (std::string& name : part.type->FieldNames()) known.push_back(std::move(name));
        }
        Mistake(element, fmt::format("'{}' has no field '{}'{}", element.name(), key, Nearest(key, known)));
        continue;
      }
      SetField(element, part, field, value);
    }
  }

  // Plain values are read at once. References and events wait for Wire, as they may name nodes
  // further down in the file.
  void SetField(Element element, Part part, const Field* field, const std::string& text) {
    if (field->IsReference() || field->IsEvent()) {
      later.push_back({file, element, part, field, text});
      return;
    }
    try {
      field->Read(*part.component, text);
    } catch (const std::exception& e) {
      Mistake(element, fmt::format("{}: {}", field->name, e.what()));
    }
  }

  // <set field="tips">["One", "Two"]</set>
  void ReadValue(Element element, Part part) {
    std::string name = element.attribute("field").value();
    const Field* field = part.type ? part.type->FindField(name) : nullptr;
    if (!field) {
      auto known = part.type ? part.type->FieldNames() : std::vector<std::string>();
      return Mistake(element, "there is no field '" + name + "'" + Nearest(name, known));
    }
    SetField(element, part, field, Filled(element.text().get()));
  }

  // --- Once all nodes stand

  void Wire() {
    for (const Later& item : later) {
      file = item.file;
      if (item.field->IsReference()) {
        WireNamed(item);
      } else {
        BindAll(item);
      }
    }
    // Starts with the fields that the file sets itself; WireAbove adds each one that it fills.
    std::set<std::pair<Component*, const Field*>> taken;
    for (const Later& item : later) taken.insert({item.part.component, item.field});
    for (const Widget& widget : widgets) {
      file = widget.file;
      if (widget.wire == "none") continue;
      const std::string& name = widget.wire.empty() ? widget.node->name : widget.wire;
      // A name that fits nothing above is normal for most nodes and stays silent; only a wire
      // attribute that was written out is reported.
      if (!WireAbove(widget, name, taken) && !widget.wire.empty()) {
        Mistake(widget.element, "nothing above has a field '" + name + "' that takes this");
      }
    }
  }

  // Climbs from the parent and takes the nearest component with a reference field of this name
  // that accepts the node: a node "okay" fills the field okay of its dialog. If the field does not
  // accept it, the search goes on above. True means that the matter is settled, which includes
  // fields that are already taken.
  bool WireAbove(const Widget& widget, const std::string& name,
                 std::set<std::pair<Component*, const Field*>>& taken) {
    for (Node* above = widget.node->Parent(); above; above = above->Parent()) {
      for (Component* component : above->Components()) {
        const ComponentType* type = component->Type();
        const Field* field = type ? type->FindField(name) : nullptr;
        if (!field || !field->IsReference()) continue;
        // A list takes several nodes of one name; a single field takes the first. A second node is
        // passed over silently if the file chose the field's value itself, and reported if the
        // first came by its name.
        if (!field->IsList() && taken.contains({component, field})) {
          bool chosen = std::any_of(later.begin(), later.end(), [&](const Later& item) {
            return item.part.component == component && item.field == field;
          });
          if (!chosen)
            Mistake(widget.element,
                    "there are two '" + name + "' for one field; wire=\"none\" leaves one out");
          return true;
        }
        if (!field->Wire(*component, widget.node)) continue;
        taken.insert({component, field});
        return true;
      }
    }
    return false;
  }

  // A node for a field or an argument: ".", a path from the component's own node, or a name anywhere in the
  // file.
  Node* FindNode(Component* from, std::string_view path) {
    if (path == ".") return from->node;
    if (Node* below = from->node->Find(path)) return below;
    for (Node* above = from->node; above; above = above->Parent()) {
      if (above->name == path) return above;
      if (Node* found = above->Find(path)) return found;
      if (Node* found = above->FindBelow(path)) return found;
    }
    for (const Widget& widget : widgets) {
      if (widget.node->name == path) return widget.node;
    }
    return nullptr;
  }

  // "Ask" is a block of the same flowchart, "Evening/Ask" one of another.
  bool WireInner(const Later& item, const std::string& path) {
    size_t slash = path.rfind('/');
    // Without a slash, rfind gives npos, and slash + 1 wraps to 0, so the whole path is the
    // block's name. For "Evening/Ask" the slash is at 7: the node is "Evening" and the block
    // "Ask". If there is no such node, nothing matches and WireNamed goes on with the path as a
    // node.
    Node* node =
        slash == path.npos ? item.part.component->node : FindNode(item.part.component, path.substr(0, slash));
    for (const auto& [component, name] : named) {
      if (component->node == node && path.substr(slash + 1) == name &&
          item.field->WireTo(*item.part.component, component)) {
        return true;
      }
    }
    return false;
  }

  // Tries each name as a block first, then as a node. Names are settled one by one, so one that
  // fails does not keep the others from being wired.
  void WireNamed(const Later& item) {
    for (const std::string& path : SplitList(item.text, ',')) {
      if (WireInner(item, path)) continue;
      Node* node = FindNode(item.part.component, path);
      if (!node) {
        Mistake(item.element, fmt::format("{}: there is no node '{}'", item.field->name, path));
      } else if (!item.field->Wire(*item.part.component, node)) {
        Mistake(item.element, fmt::format("{}: '{}' has no component that fits", item.field->name, path));
      }
    }
  }

  // click="OnOkay", "Select(3)", "AddCoins(#amount)", "shop.Open(moves)"; several stand between semicolons.
  void BindAll(const Later& item) {
    for (const std::string& text : SplitList(item.text, ';')) {
      // "Select(3)" gives the name "Select" and, from position 7, the argument "3". The last
      // bracket closes, so an argument may contain brackets itself. "Select()" counts as given
      // with an empty argument, unlike "Select".
      std::string name = text.substr(0, text.find('(')), argument;
      bool given = name.size() < text.size();
      if (given) argument = text.substr(name.size() + 1, text.rfind(')') - name.size() - 1);
      Component* source = item.part.component;
      Component* target = nullptr;
      const Operation* operation = nullptr;
      std::vector<std::string> offered;
      // The first component of the node that has the operation wins. The names of those that lack
      // it are gathered for the suggestion in the mistake.
      auto ask = [&](Node* node, const std::string& wanted) {
        for (Component* component : node->Components()) {
          const ComponentType* type = component->Type();
          if (operation || !type) continue;
          operation = type->FindOperation(wanted);
          if (operation) target = component;
          for (std::string& known : type->OperationNames()) offered.push_back(std::move(known));
        }
      };
      // The name was cut at the bracket before, so a dot in an argument, as in "Select(0.5)", does
      // not count. With a node named, only that node is asked; otherwise the search climbs from
      // the source's own node.
      if (size_t dot = name.find('.'); dot != name.npos) {
        Node* node = FindNode(source, name.substr(0, dot));
        if (node) ask(node, name.substr(dot + 1));
      } else {
        for (Node* at = source->node; at && !operation; at = at->Parent()) ask(at, name);
      }
      if (!operation) {
        Mistake(item.element, "nothing above offers the operation '" + name + "'" + Nearest(name, offered));
        continue;
      }
      Bind(item, source, target, *operation, given, argument);
    }
  }

  void Bind(const Later& item, Component* source, Component* target, const Operation& operation, bool given,
            const std::string& text) {
    Argument argument;
    try {
      if (given && !operation.takesArgument) throw BadText("it takes no argument");
      if (given && operation.pick) {
        // The "#" is optional here: starts_with gives 1 or 0, which is how many characters are
        // left out.
        Node* node = FindNode(source, std::string_view(text).substr(text.starts_with('#')));
        if (!node || !operation.accepts(node)) throw BadText("'" + text + "' is nothing that it takes");
        argument = operation.pick(node);
      } else if (given) {
        // For "#amount" the argument refers to the object that holds the text, not to what the
        // text is now. If no such node with text is found, the operation reads the argument as
        // written, with its "#".
        Node* typed = text.starts_with('#') ? FindNode(source, std::string_view(text).substr(1)) : nullptr;
        HasText* holder = typed ? typed->Get<HasText>() : nullptr;
        argument = holder ? Argument(Ref<Object>(dynamic_cast<Object*>(holder))) : operation.read(text);
      }
    } catch (const std::exception& e) {
      return Mistake(item.element, operation.name + ": " + e.what());
    }
    item.field->Bind(*source, *target, operation, argument);
    // One entry for each source gathers the bindings of all its events in the order they were
    // made; Clone repeats them in that order.
    Bound& known = (*bound)[source->Identity()];
    known.source = source;
    known.bindings.push_back({item.field, target, &operation, argument});
  }

  const Template::File* file;  // being read, or at fault
  std::vector<std::string>& mistakes;
  int depth = 0;
  // Later and Widget hold plain pointers into these files. This keeps them alive until Wire is
  // done, even if Template::Find empties its cache meanwhile.
  std::vector<Template> used;
  Look::Attributes given;  // to the shared template that is read, for its $(name) and $(name|default)
  std::vector<Later> later;
  std::vector<Widget> widgets;
  std::vector<Node*> oneSided;                            // they keep left and right
  std::vector<std::pair<Component*, std::string>> named;  // inside flowcharts: blocks
};

// Returns a template that holds a file even when the XML cannot be read; IsReadable tells the
// difference, and the reason is kept for the log.
Template Template::Parse(std::string_view xml, std::string path, std::shared_ptr<ResourceSource> source) {
  auto parsed = std::make_shared<File>();
  parsed->path = std::move(path);
  parsed->source = std::move(source);
  parsed->text = xml;
  // 16,777,216 bytes; a text of exactly this size is still parsed.
  constexpr size_t largest = 16 << 20;
  if (xml.size() > largest) {
    parsed->unreadable = "it is too large";
  } else {
    auto result = parsed->document.load_buffer(parsed->text.data(), parsed->text.size(), pugi::parse_default);
    if (!result)
      parsed->unreadable = fmt::format("line {}: {}", parsed->LineOf(result.offset), result.description());
  }
  return Template(parsed);
}

Template Template::Find(std::string_view path) {
  if (std::exchange(*knownFrom, Resources::Sources()) != knownFrom) templates->clear();
  auto found = templates->find(path);
  if (found != templates->end()) return found->second;
  auto file = Resources::Find(path, {".xml"});
  Template read = file ? Parse(file->bytes, std::string(path), file->source) : Template();
  // Unreadable files are kept too, and with them the mark that they were reported. A missing file
  // is not kept, so each call looks for it again.
  if (read) templates->emplace(path, read);
  return read;
}

std::string Template::Path() const { return file ? file->path : ""; }
bool Template::IsReadable() const { return file && file->unreadable.empty(); }

// The read runs each time, as it also builds the nodes; only the logging happens once. The flag is
// set by the first run that has mistakes, not by one without. For an unreadable file read is not
// called, so Instantiate returns null.
template <class Read>
static void ReadAndReport(const std::string& path, const std::string& unreadable, bool& reported, Read read) {
  std::vector<std::string> mistakes;
  if (unreadable.empty()) {
    read(mistakes);
  } else {
    mistakes.push_back(path + ".xml, " + unreadable);
  }
  if (mistakes.empty() || std::exchange(reported, true)) return;
  for (const std::string& mistake : mistakes) Log::Error("{}", mistake);
}

Node* Template::Instantiate(Node* parent) const {
  if (!file) return nullptr;
  PathsOf own(file->source);
  Node* node = nullptr;
  ReadAndReport(file->path, file->unreadable, file->reported, [&](auto& mistakes) {
    // The nodes are read without their parent, so the reader could not see a canvas above them and
    // has to be told. They join the parent only in Enter, when all fields and events are settled.
    node = TemplateReader(*file, mistakes).Read(nullptr, parent && parent->GetAbove<Canvas>());
  });
  if (node) Lifecycle::Enter(node, parent);
  return node;
}

void Template::Build(Node* root) const {
  // What the last scene had is gone by now.
  std::erase_if(*bound, [](const auto& known) { return !known.second.source; });
  PathsOf own(file->source);
  ReadAndReport(file->path, file->unreadable, file->reported,
                [&](auto& mistakes) { TemplateReader(*file, mistakes).ReadScene(root); });
}

std::vector<std::string> Template::Mistakes() const {
  std::vector<std::string> mistakes;
  if (!file) return mistakes;
  PathsOf own(file->source);
  if (!file->unreadable.empty()) return {file->path + ".xml, " + file->unreadable};
  // An unnamed holder takes the nodes of either kind of file, so that one DestroyNow removes them
  // all. Lifecycle::Enter is not called for them.
  Node* holder = Lifecycle::NewNode("", nullptr);
  if (std::string_view(file->Top().name()) == "Scene") {
    TemplateReader(*file, mistakes).ReadScene(holder);
  } else {
    TemplateReader(*file, mistakes).Read(holder);
  }
  DestroyNow(holder);
  return mistakes;
}

void Template::ShowSamples(bool show) { showSamples = show; }
void Template::ReadFromRight(bool on) { *readsFromRight = on; }

// --- Copies

static Node* CopyNodes(const Node* original, Node* parent,
                       std::unordered_map<const Object*, Object*>& copies) {
  Node* copy = Lifecycle::NewNode(original->name, parent);
  copies[original] = copy;
  copy->tag = original->tag;
  copy->depth = original->depth;
  copy->SetActive(original->IsActive());
  copy->SetAnchors(original->AnchorMin(), original->AnchorMax());
  copy->SetPivot(original->Pivot());
  copy->SetSizeDelta(original->SizeDelta());
  copy->SetAnchoredPosition(original->AnchoredPosition());
  copy->SetScale(original->Scale());
  copy->SetRotation(original->Rotation());
  copy->SetTurn(original->Turn());
  for (Component* component : original->Components()) {
    const ComponentType* type = component->Type();
    if (!type || !type->make || component->IsDying()) continue;
    Component* twin = type->make(copy);
    twin->SetEnabled(component->IsEnabled());
    copies[component] = twin;
  }
  for (const Node* child : original->Children()) {
    if (!child->IsDying()) CopyNodes(child, copy, copies);
  }
  return copy;
}

Node* Clone(const Node* original, Node* parent) {
  if (!original) return nullptr;
  std::unordered_map<const Object*, Object*> copies;
  Node* copy = CopyNodes(original, nullptr, copies);
  // Gives the twin of an object inside the copied tree, or null for one outside it.
  auto counterpart = [&](Object* object) -> Object* {
    auto found = copies.find(object);
    return found == copies.end() ? nullptr : found->second;
  };
  for (const auto& [object, twin] : copies) {
    auto* from = dynamic_cast<const Component*>(object);
    auto* to = dynamic_cast<Component*>(twin);
    if (!from) continue;
    // Each type lists only its own fields, so those of its bases are copied by walking up.
    for (const ComponentType* type = from->Type(); type; type = type->base) {
      for (const auto& field : type->fields) field->Copy(*from, *to, counterpart);
    }
    auto known = bound->find(from->Identity());
    if (known == bound->end()) continue;
    // Works on a copy of the bindings, so that the original's entry keeps its own targets.
    Bound again{to, known->second.bindings};
    for (Binding& binding : again.bindings) {
      Component* target = binding.target.Get();
      if (!target) continue;
      // A target inside the tree is exchanged for its twin, one outside is kept: a copied button
      // calls the copied row, but the same shop as before. Objects in arguments are treated alike.
      if (Object* inside = counterpart(target)) target = static_cast<Component*>(inside);
      if (auto* given = std::get_if<Ref<Object>>(&binding.argument)) {
        if (Object* inside = counterpart(given->Get())) *given = inside;
      }
      // Kept in the new entry as well, so that a copy of this copy finds the right target.
      binding.target = target;
      binding.event->Bind(*to, *target, *binding.operation, binding.argument);
    }
    (*bound)[to->Identity()] = std::move(again);
  }
  Lifecycle::Enter(copy, parent ? parent : original->Parent());
  return copy;
}

}  // namespace engine
