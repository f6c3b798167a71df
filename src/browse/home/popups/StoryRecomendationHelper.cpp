#include "browse/home/popups/StoryRecomendationHelper.h"

#include "browse/home/StoryShelf.h"
#include "browse/home/popups/FtuePromoScript.h"
#include "engine/app/Contains.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

static std::vector<int> PickTwo(const std::vector<int>& list) {
  static const OnDevice<int> nextIndex{"next_recommend_index"};
  std::vector<int> picked;
  size_t i = *nextIndex < 0 || size_t(*nextIndex) >= list.size() ? 0 : size_t(*nextIndex);
  auto isNew = [](int story) {
    return GameConstants::GetLevelProgress(story, LevelProgress::TYPE::UNLOCK) <= 0;
  };
  for (bool onlyNew : {true, false}) {
    for (size_t looked = 0; looked < list.size() && picked.size() < 2; ++looked) {
      if (!Contains(picked, list[i]) && (!onlyNew || isNew(list[i]))) picked.push_back(list[i]);
      i = (i + 1) % list.size();
    }
  }
  nextIndex = int(i);
  return picked;
}

bool StoryRecomendationHelper::HandleStoryRecomendation(const std::string& source, Action onClose) {
  std::vector<int> unread = StoryShelf::Offered(DynamicConstants::promoStoryRecommendedList());
  std::erase_if(unread, &StoryShelf::IsStoryCompleted);
  std::vector<int> stories = PickTwo(unread);
  auto* popup = stories.empty() ? nullptr : PopupManager::Instance().Open<FtuePromoScript>("PromoPopup");
  if (!popup) return false;
  popup->SetInfo(stories, "StoryEnd", source, std::move(onClose));
  popup->Show();
  GameConstants::ShowStoryRecomendation = true;
  GameData::Save(false);
  return true;
}

}  // namespace vym
