#include "browse/home/rows/BannerListScript.h"

#include "browse/home/StoryShelf.h"
#include "browse/home/rows/BannerPlayButton.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Pager.h"

using namespace engine;

namespace vym {

void BannerListScript::Describe(Description<BannerListScript, Component>& it) {
  it.Fields(FIELD(pager), FIELD(page));
}
REGISTER(BannerListScript);

void BannerListScript::SetInfo(const std::vector<int>& stories, StoryPlayHandler* playHandler,
                               const std::string& source) {
  page->node->SetActive(false);
  for (size_t i = 0; i < stories.size(); ++i) {
    if (!StoryShelf::IsReadable(stories[i])) continue;
    BannerPlayButton* banner = Clone(page.Get());
    banner->node->SetActive(true);
    banner->SetInfo(playHandler, source, stories[i], int(i) + 1, 1);
  }
  pager->Refresh();
  Start(ShowPictures());
}

// They are large: the first one should not wait for those that are not seen yet.
Task BannerListScript::ShowPictures() {
  for (BannerPlayButton* banner : pager->node->AllBelow<BannerPlayButton>()) {
    banner->ShowPicture();
    co_await Seconds(0.2);
  }
}

void BannerListScript::StartAutoPlay() { pager->every = 5; }

}  // namespace vym
