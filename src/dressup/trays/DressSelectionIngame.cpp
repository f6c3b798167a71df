#include "dressup/trays/DressSelectionIngame.h"

#include "analytics/EventContext.h"
#include "analytics/events/OutfitEvents.h"
#include "analytics/events/UnlockEvents.h"
#include "dressup/looks/CharacterClothes.h"
#include "engine/template/Describe.h"
#include "remote/values/DynamicConstants.h"
#include "rewards/missions/CheckForAchievements.h"
#include "state/GameConstants.h"
#include "story/stage/OutfitTier.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void DressSelectionIngame::Describe(Description<DressSelectionIngame, DressUpTray>& it) {}
REGISTER(DressSelectionIngame);

CharacterClothes& DressSelectionIngame::Clothes() const {
  return *dressUp.character->node->Need<CharacterClothes>();
}

std::string DressSelectionIngame::NameOf(int number) const {
  bool isGiven = number == 1 && !dressUp.DefaultDressName.empty();
  return isGiven ? dressUp.DefaultDressName : Clothes().DressOf(number, dressUp.mcDressNumber);
}

void DressSelectionIngame::SetInfo(const DressUp& what) {
  dressUp = what;
  int story = G::currentStoryNumber;
  auto config = G::ResolveStoryConfig(G::currentStoryNumber);
  int count = config && config->GetDressOptionCount() == 3 ? 3 : 4;
  bool isOrdered = DynamicConstants::DiamondsEnableForStory(story);
  for (int tile : isOrdered ? DynamicConstants::GetOutfiTrayOrder() : std::vector{3, 1, 2, 4}) {
    int number = int(std::ranges::find(outfitTiers, tile, &OutfitTier::tile) - outfitTiers) + 1;
    if (number > count) continue;
    std::string outfit = NameOf(number);
    UnlockableItemData item{.ItemType = UnlockableItemData::UnlockableItemTypes::Outfit,
                            .ItemSubType = outfitTiers[number - 1].name,
                            .uniqueID = outfit,
                            .owner = what.character->node->name};
    if (const DressCost* cost = DynamicConstants::GetDressUnlockDataByIndex(number - 2)) {
      item.SetPrice(cost->ToPrice());
    }
    bool hasTag = size_t(number) <= what.dressupTags.size();
    Add(number, Picture(number), hasTag ? WordFor(what.dressupTags[size_t(number) - 1]) : "", item);
  }
  // What was decided here before, by whoever comes back.
  worn = 1;
  std::string last = Clothes().LastChosen(G::combinedChapterNumber());
  for (int number = 2; number <= count; ++number) {
    if (last == NameOf(number) && IsOwned(number)) worn = number;
  }
  Wear(worn);
}

Sprite DressSelectionIngame::Picture(int number) const {
  return Clothes().GetDedicatedDressThumbnail(NameOf(number));
}

void DressSelectionIngame::Wear(int number) const {
  std::string outfit = NameOf(number);
  Clothes().HasDress(outfit) ? Clothes().ChangeDress(outfit) : Clothes().WearDefaultDress();
}

std::string DressSelectionIngame::Outfit() const { return NameOf(worn); }

bool DressSelectionIngame::IsOwned(int number) const {
  return Clothes().IsBought(number, dressUp.mcDressNumber);
}
void DressSelectionIngame::Own(int number) {
  Clothes().PurchaseDress(number, dressUp.mcDressNumber);
  CheckForAchievements::DressSelectionAchievement(number - 1);
}
void DressSelectionIngame::Keep() const {
  Clothes().PurchaseDress(worn, dressUp.mcDressNumber, dressUp.DefaultDressName);
}

// --- Events

void DressSelectionIngame::TellGetButton(const std::string& source) const {
  EventContext::item_name = fmt::format("dress_{}_ingame", outfitTiers[worn - 1].name);
  OutfitEvents::TriggerGetButtonDressEvents(outfitTiers[worn - 1].name, source, Item(worn)->FullPrice());
}

void DressSelectionIngame::TellPanel(const std::string& action) const {
  action == "close" ? UnlockEvents::CloseDressBuyPanelEvents()
                    : UnlockEvents::ShowBuyPanelEvents(worn, "ingame", dressUp.character->node->name, action);
}

void DressSelectionIngame::TellBought(const OutfitEvents::Payment& payment) const {
  G::SetDressUnlockSource(Outfit(), payment.by);
  OutfitEvents::ClothesFirebaseEvents(worn, "ingame", payment, dressUp.character->node->name,
                                      dressUp.mcDressNumber);
}

void DressSelectionIngame::TellChoice(const std::string& combo) const {
  for (const std::string& event :
       {std::string("character_selected_clothes"), "selected_clothes_ingame_" + dressUp.DressupID()}) {
    OutfitEvents::CharacterSelectedClothes(dressUp.character->node->name, Outfit(),
                                           outfitTiers[worn - 1].label, "ingame", dressUp.mcDressNumber, "",
                                           event, combo);
  }
}

}  // namespace vym
