#include "start/IntroBgHandler.h"

#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "state/GameData.h"
#include "state/Saved.h"

using namespace engine;

namespace vym {

static const OnDevice<int> intro_bg_index{"intro_bg_index", -1};

void IntroBgHandler::Describe(Description<IntroBgHandler, Component>& it) {
  it.Fields(FIELD(bg), FIELD(storyList));
}
REGISTER(IntroBgHandler);

void IntroBgHandler::Started() {
  if (storyList.empty()) return;
  int count = int(storyList.size());
  if (!updateBgThisSession) {
    intro_bg_index = (std::clamp(*intro_bg_index, -1, count - 1) + 1) % count;
    GameData::Save(false);
    updateBgThisSession = true;
  }
  int story = storyList[size_t(*intro_bg_index % count)];
  if (Template picture = Template::Find(fmt::format("IntroPrefabs/IntroImage_{}", story)))
    picture.Instantiate(bg);
}

}  // namespace vym
