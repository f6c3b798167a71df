#include "browse/home/panels/MoodLandingPanel.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/HomeEvents.h"
#include "browse/home/StoryProgressOrder.h"
#include "browse/home/panels/GenrePanel.h"
#include "browse/home/rows/MoodGenreRow.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ScrollView.h"
#include "state/GameConfigManager.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

static constexpr const char* analyticsName = "whats_your_mood";

void MoodLandingPanel::Describe(Description<MoodLandingPanel, Component>& it) {
  it.Fields(FIELD(panel), FIELD(rowsContainer), FIELD(scroll)).Operations(OPERATION(Hide));
}
REGISTER(MoodLandingPanel);

bool MoodLandingPanel::IsVisible() const { return panel->IsActive(); }

bool MoodLandingPanel::Show(const std::vector<MoodOrder>& moods) {
  std::vector<MoodOrder> shown;
  std::vector<int> stories;
  std::unordered_set<int> seen;
  for (MoodOrder mood : moods) {
    mood.stories = GameData::gameConfigManager->OnlyAvailable(std::move(mood.stories));
    if (mood.stories.empty()) continue;
    StoryProgressOrder::AddUniquePositiveIds(stories, seen, mood.stories);
    shown.push_back(std::move(mood));
  }
  if (shown.empty()) return false;
  panel->SetActive(true);
  scroll->SetVerticalPosition(1);
  StopTasks();
  rowsContainer->DestroyChildren();
  Start(Build(std::move(shown)));
  HomeEvents::CategoryShownEvents(stories, analyticsName);
  return true;
}

// Two fill the screen; the others come one a frame.
Task MoodLandingPanel::Build(std::vector<MoodOrder> moods) {
  Template row = Template::Find("UI/StorySelection/MoodGenreRow");
  for (size_t i = 0; i < moods.size(); ++i) {
    if (i >= 2) co_await NextFrame();
    row.Instantiate<MoodGenreRow>(rowsContainer)->SetInfo(moods[i], {this, &MoodLandingPanel::OpenMoodGrid});
  }
}

void MoodLandingPanel::OpenMoodGrid(MoodOrder mood) {
  StoryOrder list{GameConfig::Categories::WHATS_YOUR_MOOD, StoryShelf::ForReaders(mood.stories)};
  if (list.stories.empty()) return;
  Scenes::Find<GenrePanel>()->SetupGenrePanelUI(list, "see_all_button_mood_" + mood.moodId, mood.moodId);
}

void MoodLandingPanel::Hide() {
  if (!IsVisible()) return;
  VymFireBaseHelper::LogFireBaseEvent("display_category", {{"action", "close"}, {"category", analyticsName}});
  panel->SetActive(false);
}

// A mood's own grid lies above it and goes first.
bool MoodLandingPanel::OnBackKey() {
  if (!IsVisible() || Scenes::Find<GenrePanel>()->IsVisible()) return false;
  Hide();
  return true;
}

}  // namespace vym
