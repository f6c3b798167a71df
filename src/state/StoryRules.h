#pragma once

namespace vym {

// Stories keep the ways of the time when they were written. Which story has which stands in one table.
enum class StoryRule {
  PropsHoldTheStory,  // until they are gone
  PropsFollowTheCamera,
  TextMenuHasItsNewPlace,
  ChatBoxStandsLow,
  PhoneIsNew,         // the one on the scene's canvas is called "MobileNew"
  PhoneKnowsTablets,  // it has a second header for them
  PictureMenuScrolls,
  MenusOfItsOwn,  // templates that end in "_1"
  OutfitsLeadToHair,
};

// Without a story: the current one.
bool Has(StoryRule rule, int story = -1);

}  // namespace vym
