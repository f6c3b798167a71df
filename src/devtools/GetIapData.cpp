#include "devtools/GetIapData.h"

#include "economy/offers/RemoteIAPData.h"
#include "engine/app/Log.h"
#include "engine/template/FieldText.h"
#include "engine/text/Numbers.h"

using namespace engine;

namespace vym {

std::string GetIapData::GenerateIAPJSON() const {
  RemoteIAPDataList list;
  for (const IAPItem& item : catalogue) {
    if (item.packType == IAPItem::PackType::StoryChapterPack) continue;
    list.iapData.push_back({item.ID, item.coinsReward, item.movesReward, item.diamondsReward, item.discount,
                            item.discountForDisplay});
  }
  return WriteRecord(list);
}

std::string GetIapData::GetIAPIDList() const {
  std::string ids;
  for (const IAPItem& item : catalogue) ids += item.storeID + "\n";
  return ids;
}

void GetIapData::ApplyIAPData(std::string_view text) {
  std::vector<std::string> rows = SplitList(text, '\n');
  if (!rows.empty() && rows.back().empty()) rows.pop_back();
  Log::Info("length {}", rows.size());
  for (const std::string& row : rows) {
    std::vector<std::string> cells = SplitList(row, ',');
    auto price = cells.size() == 4 ? Numbers::ParseFloat(cells[1]) : std::nullopt;
    auto discount = price ? Numbers::ParseFloat(cells[3]) : std::nullopt;
    if (!discount) throw std::runtime_error("can't be read: " + row);
    auto item = std::ranges::find(catalogue, "story_pack_" + cells[0], &IAPItem::ID);
    if (item == catalogue.end()) throw std::runtime_error("there is no pack for story " + cells[0]);
    item->defaultPrice = *price;
    item->discountForDisplay = cells[2];
    item->discount = *discount;
  }
}

}  // namespace vym
