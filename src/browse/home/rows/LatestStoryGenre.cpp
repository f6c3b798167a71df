#include "browse/home/rows/LatestStoryGenre.h"

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/rows/LatestStoryThumbnail.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/widgets/Pager.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void LatestStoryGenre::Describe(Description<LatestStoryGenre, Component>& it) {
  it.Fields(FIELD(pager), FIELD(card), FIELD(storyName), FIELD(description))
      .Operations(OPERATION(OnStoryChanged), OPERATION(OnSeeAll));
}
REGISTER(LatestStoryGenre);

void LatestStoryGenre::SetInfo(const StoryOrder& list, OpenStoryList open) {
  ds = list;
  openGenrePanel = std::move(open);
  card->node->SetActive(false);
  for (size_t i = 0; i < StoryShelf::RowLength(ds); ++i) {
    LatestStoryThumbnail* next = Clone(card.Get());
    next->node->SetActive(true);
    next->SetInfo(ds.stories[i]);
  }
  pager->Refresh();
  OnStoryChanged(0);
}

void LatestStoryGenre::OnStoryChanged(int index) { updateStoryDetails(ds.stories.at(size_t(index))); }

void LatestStoryGenre::updateStoryDetails(int storyID) const {
  LocalizeConstants::SetCentredText(storyName, LocalizeConstants::StoryLocalized(storyID));
  LocalizeConstants::SetCentredText(description,
                                    TextLocalization::Get(fmt::format("story_description_{}", storyID)));
}

void LatestStoryGenre::OnSeeAll() {
  VymFireBaseHelper::LogFireBaseEvent("tap_category_see_all_button",
                                      {{"action", "tap"}, {"category", StoryShelf::KeyOf(ds.category)}});
  openGenrePanel(ds, "");
}

}  // namespace vym
