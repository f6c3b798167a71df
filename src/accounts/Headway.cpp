/*
 * Finds out whether this device or another has gone on since the cloud was last known, by
 * comparing texts. Of turns the balances and stories into a text; WhoWentOn holds the texts of
 * this device and of the cloud against those remembered in inCloud. Join then adds this device's
 * changes to the cloud's data. Whatever Of reads must also be named by Counts, or Join would mix
 * the balances of two devices.
 */
#include "accounts/Headway.h"

#include <set>

#include "engine/app/Contains.h"
#include "engine/text/Numbers.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

using Record = SaveGame::Record;
using C = StoreConstants;

static bool IsStory(const std::string& key) {
  if (!key.starts_with('S')) return false;
  // In "S12_" and what follows, the number is 12. Building the key anew from it rules out others
  // that merely begin like a story's.
  auto story = Numbers::ParseInt(key.substr(1, key.find('_') - 1));
  return story && key == SavedRecords::LevelProgressKey(*story);
}

static LevelProgress StoryIn(const GameSaveData& progress, const std::string& key) {
  const GameSaveData::Value* value = progress.Find(key);
  const std::string* text = value ? std::get_if<std::string>(value) : nullptr;
  return text ? ParseRecord<LevelProgress>(*text).value_or(LevelProgress()) : LevelProgress();
}

// Free moves come to everybody who opens the game.
std::string Headway::Of(const Record& progress) {
  VymPrefs store;
  store.gameSaveData = progress;
  // Of 7 moves with 5 free ones, 2 count. Such texts are compared with those in inCloud, so after
  // a change of wording the remembered ones would match nothing.
  std::string text = fmt::format("{} coins, {} diamonds, {} moves", store.GetInt(C::totalCoins.Key(), 0),
                                 store.GetInt(C::totalDiamonds.Key(), 0),
                                 store.GetInt(C::totalMoves.Key(), 0) - store.GetInt(C::FreeMoves.Key(), 0));
  for (const auto& [key, value] : progress->Values()) {
    if (!IsStory(key)) continue;
    auto [unlock, play, complete, recent] = StoryIn(*progress, key);
    text += fmt::format(", {} {} {} {} {}", key.substr(0, key.find('_')), unlock, play, complete, recent);
  }
  return text;
}

// Earlier versions did not remember what the cloud had. Of what they had not told it their device is
// believed, unless a story is further there.
static std::string FormerlyInCloud(const Record& known, const Record& there) {
  auto both = std::make_shared<GameSaveData>(*there);
  both->TakeChanges(*known);
  // The unsent changes make no difference to how far the cloud is, so what is known here is taken
  // for what it had.
  if (Headway::Of(both) == Headway::Of(there)) return Headway::Of(known);
  auto isFurther = [&](const auto& entry) {
    if (!IsStory(entry.first)) return false;
    LevelProgress theirs = StoryIn(*there, entry.first), ours = StoryIn(*known, entry.first);
    return theirs.unlock > ours.unlock || theirs.complete > ours.complete;
  };
  // With the unsent changes the cloud's save becomes just as far as the known one, so it merely
  // lags behind, unless a story is further there. The empty text returned otherwise equals no
  // headway and makes WhoWentOn answer Both.
  bool isOlder = Headway::Of(both) == Headway::Of(known) && std::ranges::none_of(there->Values(), isFurther);
  return isOlder ? Headway::Of(there) : "";
}

Headway::Side Headway::WhoWentOn(const Record& known, const Record& here, const Record& there) {
  std::vector<std::string> inCloud = known->inCloud;
  if (inCloud.empty()) inCloud = {FormerlyInCloud(known, there)};
  std::string ours = Of(here), theirs = Of(there);
  // Two games that began apart can be equally far, too.
  bool isSame = theirs == ours && !inCloud.front().empty();
  // Say the cloud had A. Here B and there A gives Here; here A and there B gives There; here B and
  // there C gives Both. Here is also the answer when nobody has gone on. The cloud may match any
  // remembered text, this device only the first.
  if (isSame || Contains(inCloud, theirs)) return Side::Here;
  return ours == inCloud.front() ? Side::There : Side::Both;
}

// The shares of the balances and the wait for free moves go with the balances, and what is being read with
// the stories.
bool Headway::Counts(const std::string& key) {
  static const std::set<std::string> others{GameConstants::ContinuePlayingList.Key(),
                                            C::totalCoins.Key(),
                                            C::earnedCoins.Key(),
                                            C::boughtCoins.Key(),
                                            C::totalDiamonds.Key(),
                                            C::earnedDiamonds.Key(),
                                            C::boughtDiamonds.Key(),
                                            C::totalMoves.Key(),
                                            C::FreeMoves.Key(),
                                            GameConstants::MoveStartTime.Key(),
                                            GameConstants::movesTimerStart.Key()};
  return IsStory(key) || others.contains(key);
}

void Headway::Join(GameSaveData& there, GameSaveData here, Side side) {
  // The cloud's balances and stories stay as they are, since neither changes nor deletions of them
  // are handed over. The lists trimmed are those of a copy, not the caller's.
  if (side == Side::There) {
    std::erase_if(here.dirtyList, &Headway::Counts);
    std::erase_if(here.deleteList, &Headway::Counts);
  }
  there.TakeChanges(here);
}

}  // namespace vym
