#include "ads/VymAdHelper.h"
#include "analytics/events/MissionEvents.h"
#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "rewards/missions/MissionUIHandler.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/Tile.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static const Synced<int> videosWatched{"MissionVideosWatched"};
static const OnDevice<int> videoMissionCoins{"MissionsVideoWatchCoinReward", 200};

// The mission that is always there: three videos for a heap of coins, then a long rest.
class MissionWatchVideoHandler : public Component {
 public:
  static void Describe(Description<MissionWatchVideoHandler, Component>& it) {
    it.Fields(FIELD(videos), FIELD(watchButton), FIELD(claimButton), FIELD(timerHolder), FIELD(timerText),
              FIELD(worth), FIELD(claimed))
        .Operations(OPERATION(WatchVideo), OPERATION(ClaimReward));
  }

  void WatchVideo() {
    G::rewarded_video_source = "missions";
    VymAdHelper::ShowRewardedVideo(G::RVP_MissionReward, "missions_video_watch",
                                   {this, &MissionWatchVideoHandler::OnAdOver});
  }

  void ClaimReward() {
    if (videosWatched < Needed) return;
    int reward = videoMissionCoins;
    MissionEvents::VideoWatchMissionsFirebaseEvents(reward, videosWatched);
    videosWatched = 0;
    Rest().Start();
    MissionEvents::CoinsEarnedByMissions(node->GetAbove<MissionUIHandler>()->Pay(reward, claimButton));
  }

 protected:
  void Started() override {
    for (const Ref<PriceTag>& tag : {claimed, worth}) tag->Show({videoMissionCoins});
  }

  void EachFrame() override {
    bool rests = Rest().IsRunning(), isMet = videosWatched >= Needed;
    for (size_t i = 0; i < videos.size(); ++i) {
      videos[i]->Show(int(i) < videosWatched ? Tile::State::Owned : Tile::State::ToHave);
    }
    claimButton->SetActive(isMet);
    worth->node->SetActive(!isMet);
    watchButton->SetActive(!isMet && !rests);
    timerHolder->SetActive(rests);
    timerText->SetText(Rest().Text());
  }

 private:
  static constexpr int Needed = 3;
  static MissionsTimer Rest() { return {"WatchAVideoTimerStart", "WatchVideo", 480}; }

  void OnAdOver(AdResult result) {
    if (result != AdResult::Rewarded || Rest().IsRunning()) return;
    videosWatched = std::min(videosWatched + 1, Needed);
    GameData::Save(true);
  }

  std::vector<Ref<Tile>> videos;
  Ref<Node> watchButton, claimButton, timerHolder;
  Ref<Label> timerText;
  Ref<PriceTag> claimed, worth;
};
REGISTER(MissionWatchVideoHandler);

}  // namespace vym
