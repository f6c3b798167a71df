/*
 * Turns the names that a story's commands use into resource paths by comparing them with the part
 * of each path after its last slash. It can also show a random place and read an expected one
 * ahead.
 */
#include "story/stage/AllBackgrounds.h"

#include "engine/app/Random.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "story/stage/PropHolder.h"

using namespace engine;

namespace vym {

void AllBackgrounds::Describe(Description<AllBackgrounds, Component>& it) {
  it.Fields(FIELD(BGs), FIELD(Props), FIELD(PropsObjects), FIELD(MusicClips), FIELD(SFXClips),
            FIELD(inlineSFXClips), FIELD(propHolder))
      .Operations(OPERATION(ChangeBG), OPERATION(CopyNames));
}
REGISTER(AllBackgrounds);

void AllBackgrounds::ChangeBG() {
  Node* background = Scenes::FindNode("Background");
  // With an empty list, any index below would lie outside it.
  if (!background || BGs.empty()) return;
  background->Need<SpriteRenderer>()->SetSprite(
      Sprite::FromPath(BGs[size_t(Random::Range(0, int(BGs.size())))]));
}

void AllBackgrounds::Expect(const std::string& name) {
  // Kept in a field beyond this call, until another place is expected.
  next = HasSprite(name);
  next.ReadAhead();
}

void AllBackgrounds::CopyNames() {
  BGNames.clear();
  // "Places/Park" gives "Park". A path without a slash stays whole, since npos + 1 wraps round to
  // 0.
  for (const std::string& path : BGs) BGNames.push_back(path.substr(path.rfind('/') + 1));
}

std::string AllBackgrounds::Find(const std::vector<std::string>& paths, const std::string& name) {
  for (const std::string& path : paths) {
    if (path.substr(path.rfind('/') + 1) == name) return path;
  }
  return "";
}

}  // namespace vym
