#include "analytics/events/app/DownloadEvents.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/Common.h"
#include "engine/text/DateTime.h"
#include "remote/downloads/DownloadManager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static std::vector<EventParms> OfDownload(int story, int level) {
  bool isOther = story != G::currentStoryNumber;
  return {{"story_downloaded", G::getStoryName(story)},
          {"current_story", G::getStoryName(), isOther},
          {"source", *G::download_story_source},
          {"bundle_id", level},
          {"action", G::download_story_source == "ingame" ? "auto" : "manual"}};
}

static void TellDownload(const std::string& event, int story, int level, std::vector<EventParms> more) {
  std::vector<EventParms> all = OfDownload(story, level);
  all.insert(all.end(), more.begin(), more.end());
  VymFireBaseHelper::LogFireBaseEvent(event, std::move(all));
}

static int ChapterOfDownload() { return std::max(1, *G::currentChapterNumber); }

void DownloadEvents::DownloadABFirebaseEvents(int story, int level) {
  TellDownload("download_story", story, level,
               {{"rank", EventContext::GetTop10Rank(), Optional},
                Common::StoryType(),
                {"level", ChapterOfDownload()}});
}

void DownloadEvents::DownloadCompleteABFirebaseEvents(int story, int level, int seconds) {
  TellDownload("download_story_completed", story, level,
               {{"level", ChapterOfDownload()}, Common::StoryType(), {"time", seconds}});
}

void DownloadEvents::DownloadCancelEvents(const std::string& scenario, int progress) {
  const DownloadManager& downloads = DownloadManager::Instance();
  VymFireBaseHelper::LogFireBaseEvent("download_story_cancel",
                                      {{"content_name", G::getStoryName()},
                                       {"bundle_id", downloads.GetActiveDownloadBundleId()},
                                       {"source", *G::download_story_source},
                                       {"scenario", scenario},
                                       Common::StoryType(),
                                       {"percentage_completed", progress, progress >= 0},
                                       {"timer", int(downloads.Seconds())}});
}

void DownloadEvents::DownloadErrorEvent(const std::string& error, const std::string& url,
                                        const std::string& requestId) {
  VymFireBaseHelper::LogFireBaseEvent(
      "download_error", {{G::NetAvailable() ? "error_message" : "No internet", error},
                         {"utc_timestamp", DateTime::UtcNow().ToString("yyyy-MM-ddTHH:mm:ss.fffZ")},
                         {"x_amz_cf_id", requestId.empty() ? "unavailable" : requestId},
                         {"url", url}});
}

void DownloadEvents::DownloadClosePopupEvent(const std::string& action, int progress) {
  VymFireBaseHelper::LogFireBaseEvent("download_close_popup",
                                      {{"content_name", G::getStoryName()},
                                       {"bundle_id", DownloadManager::Instance().GetActiveDownloadBundleId()},
                                       Common::StoryType(),
                                       {"percentage_completed", progress},
                                       {"action", action}});
}

void DownloadEvents::TriggerLowInternetEvents(int bundleID) {
  VymFireBaseHelper::LogFireBaseEvent("display_low_inernet_popup", {{"content_name", G::getStoryName()},
                                                                    {"level", G::currentChapterNumber},
                                                                    {"action", "shown"},
                                                                    {"bundle_id", bundleID},
                                                                    {"source", "download_screen"}});
}

void DownloadEvents::TriggerStoryConfigDownloadEvents(const std::string& action, int ID,
                                                      const std::string& version, const std::string& reason,
                                                      double time) {
  VymFireBaseHelper::LogFireBaseEvent("get_download_story_config_" + action,
                                      {{"time", time, action == "complete"},
                                       {"reason", reason, action == "cancel"},
                                       {"content_ID", ID},
                                       {"action", action},
                                       {"version", version},
                                       {"session", G::sessionCount}});
}

void DownloadEvents::GetStoryCoinsEvent(int coins) {
  VymFireBaseHelper::LogFireBaseEvent("get_story_coins", {{"content_name", G::getStoryName()},
                                                          {"level", G::currentChapterNumber},
                                                          {"action", "completed"},
                                                          {"total_count", coins}});
}

void DownloadEvents::PetAMoleFirebaseEvents(int coins, int tap, double seconds, const std::string& skin) {
  VymFireBaseHelper::LogFireBaseEvent("pet_a_mole", {{"content_name", G::getStoryName()},
                                                     {"coins", coins},
                                                     {"tap", tap},
                                                     {"time", seconds},
                                                     {"action", "download_complete"},
                                                     {"mini_game_skins", skin}});
  VymFireBaseHelper::LogFireBaseEvent("download_coins_earned",
                                      {{"content_name", G::getStoryName()}, {"coins", coins}});
}

void DownloadEvents::MinigameEvents(int type, const std::string& action) {
  bool isOver = action != "shown";
  VymFireBaseHelper::LogFireBaseEvent(isOver ? "completed_mini_game" : "display_mini_game",
                                      {{"count", int(DynamicConstants::minigameMaxCoins), isOver},
                                       {"timer", int(DownloadManager::Instance().Seconds()), isOver},
                                       {"content_name", G::getStoryName()},
                                       {"level", G::currentChapterNumber},
                                       {"mini_game_type", type},
                                       {"rank", EventContext::GetTop10Rank(), Optional},
                                       {"action", action}});
}

}  // namespace vym
