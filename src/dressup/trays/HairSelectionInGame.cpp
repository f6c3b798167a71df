#include "dressup/trays/HairSelectionInGame.h"

#include <algorithm>

#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/looks/StoryHairData.h"
#include "engine/app/Enums.h"
#include "engine/files/Resources.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;
using HairTag = HairsTagsData::HAIR_TAG;

void HairSelectionInGame::Describe(Description<HairSelectionInGame, DressUpTray>& it) {}
REGISTER(HairSelectionInGame);

CharacterHairstyles& HairSelectionInGame::Hairstyles() const {
  return *dressUp.character->node->Need<CharacterHairstyles>();
}

// --- What there is

std::vector<HairSelectionInGame::Offer> HairSelectionInGame::Offered() const {
  int story = G::currentStoryNumber, chapter = G::combinedChapterNumber();
  int choice = G::ParallelTrackOf.Of(story, chapter);
  auto track = G::ParallelTrack.Of(story, choice);
  StoryHairDataSO list = StoryHairDataSO::Of(story);
  const LevelHairData* level =
      list.hairLevelData.GetLevelHairData(chapter - 1, track.Exists() ? track - 1 : 0);
  if (!level) return OfferedWithoutList();
  std::vector<Offer> offers;
  for (const HairObject& hair : level->HairObjectData) {
    offers.push_back({hair.hairIndex, hair.hairCostIndex, WordFor(Enums<HairTag>::Name(hair.hairTag))});
  }
  return offers;
}

// Older stories offer all that there are: in an order of their own, or from the dearest.
std::vector<HairSelectionInGame::Offer> HairSelectionInGame::OfferedWithoutList() const {
  auto config = G::ResolveStoryConfig(G::currentStoryNumber);
  std::vector<int> costs = config ? config->GetHairCostIndexes() : std::vector<int>();
  std::vector<Offer> offers;
  for (int i = 0; i < int(std::min(costs.size(), Hairstyles().OtherHairstyles().size())); ++i) {
    offers.push_back({i, costs[size_t(i)], ""});
  }
  auto order = config && !config->GetHairData().empty() ? Resources::Data<HairData>(config->GetHairData())
                                                        : std::nullopt;
  size_t chapter = size_t(G::currentChapterNumber - 1);
  if (order && chapter < order->hairIndexInLevel.size()) {
    const HairsIndexData& keys = order->hairIndexInLevel[chapter];
    bool isSecond = G::ParallelTrack.Of(*G::currentStoryNumber, int(chapter)) == 2;
    const auto& places = isSecond ? keys.SecParallelTrackIndexes : keys.HairIndexes;
    std::ranges::stable_sort(offers, {}, [&](const Offer& offer) {
      return size_t(offer.hairIndex) < places.size() ? places[size_t(offer.hairIndex)] : INT_MAX;
    });
    if (chapter >= order->hairTagsInLevel.size()) return offers;
    const HairsTagsData& words = order->hairTagsInLevel[chapter];
    const auto& tags = isSecond ? words.SecHairTags : words.HairTags;
    for (size_t i = 0; i < std::min(tags.size(), offers.size()); ++i)
      offers[i].tag = WordFor(Enums<HairTag>::Name(tags[i]));
  } else if (!DynamicConstants::DiamondsEnableForStory(G::currentStoryNumber)) {
    std::ranges::stable_sort(offers, std::greater(), [](const Offer& offer) {
      const DressCost* cost = DynamicConstants::GetHairCostData(offer.hairCostIndex);
      return cost ? cost->cost : 0;
    });
  }
  return offers;
}

void HairSelectionInGame::SetInfo(const DressUp& what) {
  dressUp = what;
  G::hairTrayCharacter = what.character->node->name;
  Hairstyles().SetDefaultHairStyle(what.DefaultHairStyleName);
  std::vector<Offer> offers = Offered();
  bool isOrdered = DynamicConstants::DiamondsEnableForStory(G::currentStoryNumber);
  bool usualIsLast = isOrdered && DynamicConstants::GetHairTrayOrder() != "low_to_high";
  if (isOrdered && !usualIsLast) std::ranges::reverse(offers);
  // What was decided here before, by whoever comes back.
  auto decided = Hairstyles().HairAtLevel(G::combinedChapterNumber());
  worn = decided.Exists() ? *decided : *Hairstyles().TrayHair();
  if (!usualIsLast) AddUsual();
  if (std::ranges::find(offers, worn - 1, &Offer::hairIndex) == offers.end()) AddFromBefore(worn);
  for (const Offer& offer : offers) {
    const DressCost* cost = DynamicConstants::GetHairCostData(offer.hairCostIndex);
    int number = offer.hairIndex + 1;
    if (!cost || Hairstyles().GetOtherHairStyle(offer.hairIndex).empty()) continue;
    UnlockableItemData item{.ItemType = UnlockableItemData::UnlockableItemTypes::Hair,
                            .ItemSubType = std::to_string(number),
                            .uniqueID = Hairstyles().HairBought(number).Key(),
                            .owner = what.character->node->name};
    item.SetPrice(cost->ToPrice());
    Add(number, Picture(number), offer.tag, item);
  }
  if (usualIsLast) AddUsual();
  if (!Item(worn)) worn = 0;
  Wear(worn);
}

void HairSelectionInGame::AddUsual() { Add(0, Picture(0), "dresstag_basic"); }

// It was bought in an earlier chapter, which had a word for it.
void HairSelectionInGame::AddFromBefore(int number) {
  if (number <= 0 || !IsOwned(number) || Hairstyles().GetOtherHairStyle(number - 1).empty()) return;
  std::string word;
  for (const auto& level : StoryHairDataSO::Of(G::currentStoryNumber).hairLevelData.levelHairDataList) {
    for (const LevelHairData& tray : level.levelHairData) {
      for (const HairObject& hair : tray.HairObjectData) {
        if (hair.hairIndex == number - 1) word = WordFor(Enums<HairTag>::Name(hair.hairTag));
      }
    }
  }
  Add(number, Picture(number), word);
}

Sprite HairSelectionInGame::Picture(int number) const {
  const CharacterHairstyles& hair = Hairstyles();
  return hair.Icon(number > 0 ? hair.GetOtherHairStyle(number - 1) : hair.DefaultHairStyle());
}

void HairSelectionInGame::Wear(int number) const { Hairstyles().SelectOtherInGameHair(number); }
bool HairSelectionInGame::IsOwned(int number) const { return Hairstyles().IsHairOwned(number); }

void HairSelectionInGame::Own(int number) {
  Hairstyles().SetHairOwned(number);
  Hairstyles().ChooseHair(number);
}
void HairSelectionInGame::Keep() const { Hairstyles().ChooseHair(worn); }

// --- Events

void HairSelectionInGame::TellGetButton(const std::string& source) const {
  OutfitEvents::TriggerGetButtonHairEvents(worn, source, Item(worn)->FullPrice());
}

void HairSelectionInGame::TellPanel(const std::string& action) const {
  action == "close" ? UnlockEvents::CloseBuyPanelEventsHair()
                    : UnlockEvents::ShowBuyPanelEventsHair(worn, action);
}

void HairSelectionInGame::TellBought(const OutfitEvents::Payment& payment) const {
  G::SetHairUnlockSource(worn, payment.by);
  OutfitEvents::unlockItemFirebaseEventsHair(
      worn, dressUp.character->node->name, payment,
      isBuying ? "buy_panel" : fmt::format("not_enough_{}s_popup", Item(worn)->CurrencyName()));
}

void HairSelectionInGame::TellChoice(const std::string& combo) const {
  const UnlockableItemData* item = Item(worn);
  for (const std::string& event : {std::string(), "selected_hair_ingame_" + dressUp.DressupID()}) {
    OutfitEvents::SelectHairEvents(worn, dressUp.character->node->name, event, item->FullPrice(), combo);
  }
}

}  // namespace vym
