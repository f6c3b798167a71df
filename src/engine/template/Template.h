#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/tree/Node.h"

namespace engine {

// Nodes as a file describes them. An element is a node, named after its first component, an attribute a
// field, a child a child; further components stand in <also>, long values in <set field="...">.
// docs/templates.md has the whole of it.
class Template {
 public:
  Template() = default;
  // A resource by its path; none when there is no such file. Mistakes in it are logged once.
  static Template Find(std::string_view path);
  static Template FromPath(std::string_view path) { return Find(path); }
  static Template Parse(std::string_view xml, std::string path,
                        std::shared_ptr<class ResourceSource> source = nullptr);

  explicit operator bool() const { return file != nullptr; }
  std::string Path() const;
  // It is XML; what it says may still be wrong.
  bool IsReadable() const;

  // A new node with all that is below it: created and enabled when this returns, started later. Without a
  // parent it is a root of the active scene.
  Node* Instantiate(Node* parent = nullptr) const;
  template <class T>
  T* Instantiate(Node* parent = nullptr) const {
    Node* node = Instantiate(parent);
    return node ? node->Get<T>() : nullptr;
  }
  // A scene's file: all of its nodes stand before the first of them is created.
  void Build(Node* root) const;

  // Everything that is wrong with the file, each with its line; builds it once without waking it.
  std::vector<std::string> Mistakes() const;

  // From now on all that is made for a canvas has left and right exchanged, as readers of Arabic expect it:
  // places, the order of rows, arrows. An element with mirrors="false" stays as it is, with all below it.
  static void ReadFromRight(bool on);

  // Fills the fields that only have sample="..."; for looking at a template by itself.
  static void ShowSamples(bool show);

 private:
  struct File;
  friend class TemplateReader;
  explicit Template(std::shared_ptr<const File> file) : file(std::move(file)) {}
  std::shared_ptr<const File> file;
};

// A copy of a living node and all below it, as its described fields are now: references inside the copy point
// into the copy, bindings of its template are bound anew. It stands last below the parent, or beside the
// original.
Node* Clone(const Node* original, Node* parent = nullptr);
template <class T>
T* Clone(const T* original, Node* parent = nullptr) {
  return Clone(original->node, parent)->template Get<T>();
}

}  // namespace engine
