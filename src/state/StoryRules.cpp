#include "state/StoryRules.h"

#include <algorithm>
#include <limits>

#include "state/GameConstants.h"

namespace vym {

using enum StoryRule;

static constexpr int andAllLater = std::numeric_limits<int>::max();

static constexpr struct {
  StoryRule rule;
  int first, last;
} table[] = {
    {PropsHoldTheStory, 17, andAllLater},
    {PropsFollowTheCamera, 14, andAllLater},
    {TextMenuHasItsNewPlace, 75, andAllLater},
    {ChatBoxStandsLow, 0, 130},
    {PhoneIsNew, 122, andAllLater},
    {PhoneKnowsTablets, 132, andAllLater},
    {PictureMenuScrolls, 76, andAllLater},
    {MenusOfItsOwn, 87, 87},
    {OutfitsLeadToHair, 51, 51},
    {OutfitsLeadToHair, 87, 87},
    {OutfitsLeadToHair, 94, 94},
    {OutfitsLeadToHair, 115, 115},
    {OutfitsLeadToHair, 131, 132},
    {OutfitsLeadToHair, 135, 136},
    {OutfitsLeadToHair, 139, 139},
    {OutfitsLeadToHair, 141, 141},
    {OutfitsLeadToHair, 154, andAllLater},
};

bool Has(StoryRule rule, int story) {
  int number = story < 0 ? *GameConstants::currentStoryNumber : story;
  return std::ranges::any_of(
      table, [&](const auto& row) { return row.rule == rule && row.first <= number && number <= row.last; });
}

}  // namespace vym
