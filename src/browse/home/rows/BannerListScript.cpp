#include "browse/home/rows/BannerListScript.h"

#include "browse/home/StoryShelf.h"
#include "browse/home/rows/BannerPlayButton.h"
#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/Pager.h"

using namespace engine;

namespace vym {

void BannerListScript::Describe(Description<BannerListScript, Component>& it) {
  it.Fields(FIELD(pager), FIELD(page), FIELD(above));
}
REGISTER(BannerListScript);

void BannerListScript::SetInfo(const std::vector<int>& stories, const std::string& source, bool isFirstRow) {
  above->SetActive(isFirstRow);
  page->node->SetActive(false);
  int pages = 0, firstUnread = -1;
  for (size_t i = 0; i < stories.size(); ++i) {
    if (!StoryShelf::IsOffered(stories[i])) continue;
    BannerPlayButton* banner = Clone(page.Get());
    banner->node->SetActive(true);
    banner->SetInfo(source, stories[i], int(i) + 1, 1);
    if (firstUnread < 0 && !StoryShelf::IsStoryCompleted(stories[i])) firstUnread = pages;
    ++pages;
  }
  pager->Refresh(std::max(0, firstUnread));
  Start(ShowPictures());
  Screen::OnChanged->Add({this, [this] { Start(ShowPictures()); }});  // an opened foldable
}

// They are large: the one that is seen should not wait for the others.
Task BannerListScript::ShowPictures() {
  auto found = pager->node->AllBelow<BannerPlayButton>();
  std::vector<Ref<BannerPlayButton>> banners(found.begin(), found.end());
  std::ranges::rotate(banners, banners.begin() + std::min(pager->Page(), int(banners.size())));
  for (const Ref<BannerPlayButton>& banner : banners) {
    if (banner) banner->ShowPicture();
    co_await Seconds(0.2);
  }
}

void BannerListScript::StartAutoPlay() { pager->every = 5; }

}  // namespace vym
