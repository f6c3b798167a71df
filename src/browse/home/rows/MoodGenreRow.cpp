#include "browse/home/rows/MoodGenreRow.h"

#include <map>

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/rows/StoryPlayButtonNew.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/widgets/ListView.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void MoodGenreRow::Describe(Description<MoodGenreRow, Component>& it) {
  it.Fields(FIELD(storiesContainer), FIELD(icon), FIELD(ground), FIELD(blend), FIELD(title), FIELD(subtitle))
      .Operations(OPERATION(OnSeeAll));
}
REGISTER(MoodGenreRow);

// The two ends of the ground behind a mood's name; moods that come later from the server are lilac.
static std::pair<Color, Color> ColorsOf(const std::string& mood) {
  static const std::map<std::string, std::pair<uint32_t, uint32_t>> colors = {
      {"tender", {0xb02a5c, 0xf57a95}},  {"curious", {0x1b5584, 0x4cc0d4}}, {"playful", {0xc4541a, 0xffc44f}},
      {"eerie", {0x0f2a44, 0x2f7a78}},   {"bold", {0x3f1a80, 0xa070e8}},    {"dreamy", {0x4f4aa8, 0xe0a0d8}},
      {"tearful", {0x2a3f80, 0x8ab0dc}}, {"cosy", {0x7a2f2c, 0xf0a05c}}};
  auto known = colors.find(mood);
  auto [from, to] = known == colors.end() ? std::pair(0x4d2a96u, 0x9a78e8u) : known->second;
  auto color = [](uint32_t rgb) {
    return Color{float(rgb >> 16) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, 1};
  };
  return {color(from), color(to)};
}

bool MoodGenreRow::SetInfo(const MoodOrder& _mood, OpenMood open) {
  mood = _mood;
  openMoodGrid = std::move(open);
  node->name = "Mood_" + mood.moodId;
  row = StoryShelf::RowOf({GameConfig::Categories::WHATS_YOUR_MOOD, StoryShelf::ForReaders(mood.stories)});
  if (row.stories.empty()) return false;

  title->SetKey("mood_" + mood.moodId);
  subtitle->SetKey("mood_" + mood.moodId + "_sub");
  auto [from, to] = ColorsOf(mood.moodId);
  ground->SetColor(from);
  ground->SetGradient(to);
  // Hides where the face begins.
  Color there = Mix(from, to, 0.62f), gone = there;
  gone.a = 0;
  blend->SetColor(there);
  blend->SetGradient(gone);
  if (GameConstants::currentLanguage == "Arabic") {
    for (Image* image : {ground.Get(), blend.Get()}) image->ChangeSides();
  }
  if (Sprite face = Sprite::FromPath("UI/StorySelection/CategoryIcons/" + mood.icon)) {
    icon->SetSprite(face);
  } else {
    Log::Warning("Mood icon '{}' was not found.", mood.icon);
  }
  storiesContainer->Show(int(row.stories.size()), {this, &MoodGenreRow::ShowStory});
  return true;
}

void MoodGenreRow::ShowStory(Node* card, int index) {
  card->Need<StoryPlayButtonNew>()->SetInfo(row, index, "mood_" + mood.moodId, false);
}

void MoodGenreRow::OnSeeAll() {
  VymFireBaseHelper::LogFireBaseEvent("tap_category_see_all_button",
                                      {{"action", "tap"}, {"category", "mood_" + mood.moodId}});
  openMoodGrid(mood);
}

}  // namespace vym
