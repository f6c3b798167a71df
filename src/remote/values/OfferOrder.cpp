#include "remote/values/OfferOrder.h"

#include "economy/offers/UnlockOffers.h"
#include "engine/app/Contains.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"

namespace vym {

static OnDevice<int> PlaceOf(const std::string& key) { return OnDevice<int>("{}").Of(key); }

std::string OutOfCurrencySequence::GetNextKey(bool save) const {
  if (ids.empty()) return "";
  auto place = PlaceOf(key);
  int at = place;
  if (at < 0 || size_t(at) >= ids.size()) place = at = 0;
  if (save) place = (at + 1) % int(ids.size());
  return ids[size_t(at)];
}

std::string OutOfCurrencySequence::GetNextAvailableKey(
    bool save, const std::function<bool(const std::string&)>& isAvailable) const {
  if (ids.empty()) return "";
  if (!isAvailable) return GetNextKey(save);
  int count = int(ids.size());
  // The first available one from a place on, round the list; -1 when there is none.
  auto nextFrom = [&](int start) {
    for (int step = 0; step < count; ++step) {
      if (isAvailable(ids[size_t((start + step) % count)])) return (start + step) % count;
    }
    return -1;
  };
  auto place = PlaceOf(key);
  int start = place;
  int at = nextFrom(start >= 0 && start < count ? start : 0);
  if (at < 0) return "";
  if (save) place = nextFrom(at + 1);
  return ids[size_t(at)];
}

std::vector<std::string> OutOfCurrencyOrderType::GetOrder(bool save) const {
  std::vector<std::string> offers = order;
  for (const OutOfCurrencySequence& turns : sequence) {
    bool last = &turns == &sequence.back();
    std::string id = last ? turns.GetNextAvailableKey(save, TraySlotRotation::IsLastSlotEntryAvailable)
                          : turns.GetNextKey(save);
    if (!id.empty()) offers.push_back(std::move(id));
  }
  return offers;
}

std::vector<std::string> OutOfCurrencyOrder::GetOrder(const std::string& type, bool save) const {
  bool hasItsOwn = engine::Contains(storyIDs, Place::Topic().story);
  for (const auto* orders : {hasItsOwn ? &specificOrder : &defaultOrder, &defaultOrder}) {
    auto found = std::ranges::find(*orders, type, &OutOfCurrencyOrderType::type);
    if (found != orders->end()) return found->GetOrder(save);
  }
  return {};
}

bool TraySlotRotation::IsLastSlotEntryAvailable(const std::string& id) {
  return !IsUnlockAll(id) || UnlockOffers::IsStorySold(Place::Topic().story);
}

void TraySlotRotation::ResetIndicesOnLaunch() {
  for (const char* key : LastSlotKeys) PlaceOf(key) = 0;
}

std::string UnlockChapterData::GetActiveIAPId(int storyID) const {
  int variant = DynamicConstants::GetChapterPackVariant(storyID);
  return variant > 0 ? fmt::format("{}_v{}", iapID, variant) : iapID;
}

const UnlockChapterData* UnlockChaptersData::GetChapterData(int chapter) const {
  for (const UnlockChapterData& pack : chapterData) {
    if (pack.chapters.x <= chapter && chapter <= pack.chapters.y) return &pack;
  }
  return chapterData.empty() ? nullptr : &chapterData.front();
}

}  // namespace vym
