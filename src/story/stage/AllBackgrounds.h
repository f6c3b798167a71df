#pragma once

#include <string>
#include <vector>

#include "engine/picture/Sprite.h"
#include "engine/template/Template.h"
#include "engine/tree/Component.h"

namespace vym {

class PropHolder;

// The pictures, props and sounds of a story, which its commands ask for by name. They are paths of resources
// and read only when they are shown, since few are needed at once. Places that all stories can use stand in
// Backgrounds and need no entry.
class AllBackgrounds : public engine::Component {
 public:
  static void Describe(engine::Description<AllBackgrounds, engine::Component>& it);

  // Any of the story's own places, behind the stage.
  void ChangeBG();
  // This place probably follows: its picture is read meanwhile.
  void Expect(const std::string& name);
  void CopyNames();

  std::vector<std::string> BGNames;  // as its commands call them
  std::vector<std::string> BGs, Props, PropsObjects, MusicClips, SFXClips, inlineSFXClips;
  engine::Ref<PropHolder> propHolder;
  engine::Sprite next;  // the place that is expected

  engine::Sprite HasSprite(const std::string& name) const {
    std::string own = Find(BGs, name);
    return engine::Sprite::FromPath(own.empty() ? "Backgrounds/" + name : own);
  }
  engine::Sprite GetProp(const std::string& name) const {
    return engine::Sprite::FromPath(Find(Props, name));
  }
  engine::Template GetPropObject(const std::string& name) const {
    return engine::Template::Find(Find(PropsObjects, name));
  }
  // The first whose path ends with this name; empty when there is none.
  static std::string Find(const std::vector<std::string>& paths, const std::string& name);
};

}  // namespace vym
