#pragma once

#include <string>
#include <vector>

namespace vym {

// What is shown and tapped on the home screen: its rows, its panels, and the popups that greet the player.
class HomeEvents {
 public:
  // A panel with all stories of a category or of the moods.
  static void CategoryShownEvents(const std::vector<int>& stories, const std::string& category);
  static void BUDevents(const std::string& action, const std::string& source, const std::string& category);
  static void BannerTapEvents(int storynumber, int index);
  static void TriggerRSEvents(const std::vector<int>& stories);
  // A story's cover was taken from the server.
  static void SelectDynamicThumbnails(int storynumber, const std::string& imagename,
                                      const std::string& imageurl);
  static void LiveOpsEvents(const std::string& eventname, const std::string& action, int storyID,
                            const std::string& startDate, const std::string& EndDate);

  static void ShareButtonEvents(const std::string& source);
  // What the floating button shows.
  static void TriggerScreenEvents();
  // parent: the button's name. comingSoon: the story whose announcement is open.
  static void TriggerInstaEvents(const std::string& parent, const std::string& comingSoon);

  static void TriggerWhatsNewEvents(const std::string& action, int storyID);
  static void CategoryRecomendationEvents(const std::string& action, const std::string& category,
                                          const std::string& button_name = "");
  static void TriggerStoryRecomendationEvents(const std::string& action, const std::vector<int>& stories,
                                              const std::string& tappedstory, const std::string& source,
                                              const std::string& button_name);
  static void TriggerFTUECancelEvent(const std::string& action, const std::string& source,
                                     const std::string& button_name);
  static void TriggerAlsoPlayRecommendationShown(const std::string& games);
  // The page of another game is opened from home. Slots from 1, here and below.
  static void TriggerCrossPromotion(int slot, const std::string& address);
  static void TriggerAlsoPlayRecommendationTap(int slot, const std::string& campaign);
};

}  // namespace vym
