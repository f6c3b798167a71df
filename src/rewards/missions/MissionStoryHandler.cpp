#include "rewards/missions/MissionStoryHandler.h"

#include "browse/opening/StorySelectionPlayHandler.h"
#include "dressup/looks/CharacterClothes.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "story/stage/CastList.h"
#include "story/stage/OutfitTier.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void MissionStoryHandler::Describe(Description<MissionStoryHandler, MissionBlock>& it) {
  it.Fields(FIELD(storyImage), FIELD(storyName), FIELD(missionText), FIELD(progress), FIELD(playButton))
      .Operations(OPERATION(PlayHandler));
}
REGISTER(MissionStoryHandler);

namespace {

// How much of it is done.
int ChaptersRead(const Mission& mission) {
  return G::HasChapterBeenCompleted(mission.story, mission.Where().Combined());
}

// Of all people whom the player dresses in this story, on whichever track and tray.
int OutfitsGot(const Mission& mission) {
  CastList cast = CastList::Of(mission.story);
  int got = 0;
  for (int choice = 2; choice <= 4; ++choice) {
    if (!mission.dress.empty() && mission.dress != outfitTiers[choice - 1].name) continue;
    // On the avatar screen each price has one outfit.
    got += CharacterClothes::AvatarBought("You", mission.story, choice) == 1;
    for (const CastList::Member& person : cast.people) {
      bool isOtherBody = person.Owner() != person.name;  // which owns the same
      if (!isOtherBody) got += int(CharacterClothes::Bought(person, mission.story, choice).size());
    }
  }
  return std::min(got, mission.amount);
}

int TrackTaken(const Mission& mission) {
  return G::ParallelTrack.Of(mission.story, mission.Where().Combined()) == mission.trackid;
}

int AnswerGiven(const Mission& mission) {
  if (mission.coinsid == 0 && mission.unlocktype.empty()) return G::IsAnyDialogueUnlocked(mission.story);
  constexpr int picture = 50;
  int answer = mission.unlocktype == "image" ? picture : mission.coinsid;
  return G::isDialogueUnlocked(mission.story, mission.Where().Combined(), answer);
}

struct Kind {
  const char *type, *source;  // in the lists, and where the story is played from
  int (*done)(const Mission&);
};
constexpr Kind kinds[] = {{"chaptermission", "chaptermission", &ChaptersRead},
                          {"dress", "dressmission", &OutfitsGot},
                          {"paralleltrack", "paralleltrackmission", &TrackTaken},
                          {"unlockdialogue", "unlockdialogue", &AnswerGiven}};
const Kind& KindOf(const Mission& mission) { return *std::ranges::find(kinds, mission.type, &Kind::type); }

}  // namespace

void MissionStoryHandler::SetInfo(int inTier, const Mission& shown) {
  MissionBlock::SetInfo(inTier, shown);
  if (auto config = G::ResolveStoryConfig(shown.story)) config->SetThumbnail(storyImage);
  LocalizeConstants::SetDescription(storyName, LocalizeConstants::StoryLocalized(shown.story));
  LocalizeConstants::SetDescription(missionText, LocalizeConstants::Filled(shown.missiontext, shown.amount));
  playButton->SetActive(!IsMet());
  int done = KindOf(shown).done(shown);
  progress->node->SetActive(done > 0 && shown.amount > 1);
  progress->SetText(LocalizeConstants::Numbered("missionprogress", fmt::format("{}/{}", done, shown.amount)));
}

bool MissionStoryHandler::IsMet() const { return KindOf(*mission).done(*mission) >= mission->amount; }

// Whoever has read that chapter goes on reading: another one does as well, and no bookmark moves back.
static bool LeadsOn(const Mission& mission) {
  auto config = G::ResolveStoryConfig(mission.story);
  bool anyChapterDoes = mission.type == "dress" || (mission.type == "unlockdialogue" &&
                                                    mission.coinsid == 0 && mission.unlocktype.empty());
  return anyChapterDoes && config && G::HasChapterBeenCompleted(mission.story, mission.Where().Combined()) &&
         !G::HasChapterBeenCompleted(mission.story, config->GetTotalChapters());
}

void MissionStoryHandler::PlayHandler() {
  if (IsOver()) return;
  Place chapter = mission->Where();
  bool isReached =
      chapter.Combined() == 1 || G::HasChapterBeenCompleted(chapter.story, chapter.Combined() - 1);
  if (!isReached) Tell("play");
  if (!isReached || LeadsOn(*mission)) chapter = Place::In(chapter.story);
  StorySelectionPlayHandler::PlayDirectly(chapter, KindOf(*mission).source);
}

}  // namespace vym
