#pragma once

#include <string>
#include <vector>

#include "engine/tree/Action.h"
#include "state/GameConfig.h"

namespace vym {

// Opens all stories of a list; told where it was asked for.
using OpenStoryList = engine::ActionWith<StoryOrder, std::string>;

// Which stories the home screen shows where, and in which order.
class StoryShelf {
 public:
  using Categories = GameConfig::Categories;

  // Others are announced: they are seen, and a tap tells about them.
  static bool IsReadable(int story);
  // What charts, banners and recommendations show: it can be read, and stands in a row of its genre.
  static bool IsOffered(int story);
  static std::vector<int> Offered(std::vector<int> stories);
  // Its reader's next chapter is out.
  static bool GoesOn(int story);
  // What can be read comes first, with the played ones last among it; then what is announced.
  static std::vector<int> ForReaders(const std::vector<int>& stories);

  // A category's stories as its row and its panel show them.
  static StoryOrder Of(Categories category);
  // How many of them a row holds; a panel holds all.
  static size_t RowLength(const StoryOrder& all);
  // What a row shows: stories that this device does not offer are left out.
  static StoryOrder RowOf(const StoryOrder& all);

  // At most so many of the editors' choice, none that was begun or read.
  static std::vector<int> GetRecommandedList(int recommandedCount);
  static bool IsStoryPlayed(int StoryID);  // and can be continued
  static bool IsStoryCompleted(int StoryID);

  // How many characters of a title a line of a card holds. A narrow card gives up some of them.
  static int GetTitleMaxlength(int offset);
  // A story's title for a card, cut when it is longer than its lines; for SetCentredText.
  static std::string TitleOnCard(int story, int lines = 2, int offset = 0);

  // "ROMANCE", and in keys and events "romance".
  static std::string NameOf(Categories category);
  static std::string KeyOf(Categories category);
};

}  // namespace vym
