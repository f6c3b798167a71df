#include "story/stage/AllBackgrounds.h"

#include "engine/template/Describe.h"
#include "story/stage/PropHolder.h"

using namespace engine;

namespace vym {

void AllBackgrounds::Describe(Description<AllBackgrounds, Component>& it) {
  it.Fields(FIELD(BGs), FIELD(Props), FIELD(PropsObjects), FIELD(MusicClips), FIELD(SFXClips),
            FIELD(inlineSFXClips), FIELD(propHolder));
}
REGISTER(AllBackgrounds);

std::string AllBackgrounds::Find(const std::vector<std::string>& paths, const std::string& name) {
  for (const std::string& path : paths) {
    if (path.substr(path.rfind('/') + 1) == name) return path;
  }
  return "";
}

}  // namespace vym
