#include "browse/search/SearchStoryBlock.h"

#include <algorithm>

#include "browse/home/StoryShelf.h"
#include "browse/search/SearchManager.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "state/GameConstants.h"
#include "ui/ToggleImage.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void SearchStoryBlock::Describe(Description<SearchStoryBlock, Component>& it) {
  it.Fields(FIELD(thumb), FIELD(storyName), FIELD(storyDescription), FIELD(tagButtonsContent),
            FIELD(announced))
      .Operations(OPERATION(OnTap), OPERATION(OnTag));
}
REGISTER(SearchStoryBlock);

void SearchStoryBlock::SetInfo(int story, const std::vector<std::string>& tags, const std::string& keyword) {
  ID = story;
  shown.clear();
  std::ranges::transform(tags, std::back_inserter(shown), &SearchManager::TagText);
  if (auto config = GameConstants::ResolveStoryConfig(story)) config->SetThumbnail(thumb);
  announced->SetActive(!StoryShelf::IsReadable(story));
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(story));
  LocalizeConstants::SetDescription(storyDescription,
                                    TextLocalization::Get(fmt::format("story_description_{}", story)));
  const auto& buttons = tagButtonsContent->Children();
  for (size_t i = 0; i < buttons.size(); ++i) {
    buttons[i]->SetActive(i < tags.size());
    if (i >= tags.size()) continue;
    buttons[i]->GetBelow<Label>(Hidden::Too)->SetText(Shaping::ForDisplay(shown[i]));
    bool isMeant = !keyword.empty() && Letters::Lower(shown[i]).starts_with(Letters::Lower(keyword));
    buttons[i]->GetBelow<ToggleImage>(Hidden::Too)->ToggleImageTo(isMeant);
  }
}

}  // namespace vym
