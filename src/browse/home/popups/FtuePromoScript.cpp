#include "browse/home/popups/FtuePromoScript.h"

#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/HomeEvents.h"
#include "browse/home/popups/FTUEStoryPanel.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/Random.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

static const Synced<bool> shownToPlayer{"FTUE_Shown"};
static const OnDevice<bool> shownOnDevice{shownToPlayer.Key()};

void FtuePromoScript::Describe(Description<FtuePromoScript, Popup>& it) {
  it.Fields(FIELD(PromoStoryPanels), FIELD(ftueHeader), FIELD(recHeader)).Operations(OPERATION(CloseTap));
}
REGISTER(FtuePromoScript);

bool FtuePromoScript::WasShown() { return shownToPlayer.Exists() || shownOnDevice.Exists(); }

void FtuePromoScript::SetInfo(const std::vector<int>& stories, const std::string& type,
                              const std::string& _source, Action _onClose) {
  storyList = stories;
  isFirstRun = type == "ftue";
  source = _source;
  onClose = std::move(_onClose);
  std::vector<int> order = storyList;
  if (isFirstRun) Random::Shuffle(order);
  for (size_t i = 0; i < PromoStoryPanels.size(); ++i) {
    bool isUsed = i < order.size();
    PromoStoryPanels[i]->node->SetActive(isUsed);
    if (isUsed) PromoStoryPanels[i]->SetInfo(order[i], {this, &FtuePromoScript::OnPlay});
  }
  ftueHeader->SetActive(isFirstRun);
  recHeader->SetActive(!isFirstRun);
}

void FtuePromoScript::Show() {
  shownToPlayer = true;
  shownOnDevice = true;
  if (isFirstRun) {
    VymFireBaseHelper::LogFireBaseEvent("ftue_story_recommendation_popup_shown", {{"shown", "shown"}});
  } else {
    HomeEvents::TriggerStoryRecomendationEvents("shown", storyList, "", source, "");
  }
  Popup::Show();
}

void FtuePromoScript::OnPlay(int story) {
  std::string name = GameConstants::getStoryName(story);
  StoryPlayHandler::OnPlayStory(
      story, isFirstRun ? "ftue_story_recommendation_popup" : "story_recommendation_popup");
  if (isFirstRun) {
    VymFireBaseHelper::LogFireBaseEvent("ftue_story_select_recommendation_popup", {{"content_name", name}});
  } else {
    HomeEvents::TriggerStoryRecomendationEvents("tap", storyList, name, source, "");
  }
  After(0.2, {this, [this] { Popup::Close(); }});
}

void FtuePromoScript::ClosePopup(const std::string& button_name) {
  if (isFirstRun) {
    HomeEvents::TriggerFTUECancelEvent("tap", source, button_name);
  } else {
    HomeEvents::TriggerStoryRecomendationEvents("tap", storyList, "", source, button_name);
  }
  Popup::Close();
  onClose();
}

}  // namespace vym
