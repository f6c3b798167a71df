#include "economy/offers/Promotions.h"

#include "analytics/VymFireBaseHelper.h"
#include "economy/offers/IAPItem.h"
#include "engine/files/DataFiles.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/web/WebRequest.h"
#include "remote/values/VymRemoteConfigHelper.h"
#include "state/GameConstants.h"

using namespace engine;

namespace vym {

static constexpr int mostSlots = 20;

std::vector<Promotion> Promotion::ListFrom(const std::string& text) {
  std::vector<Promotion> list;
  Json all = ParseOutside(text);
  if (!all.is_object()) return list;
  for (int number = 1; number <= mostSlots; ++number) {
    auto entry = all.find(std::to_string(number));
    if (entry == all.end()) break;
    list.push_back(ParseRecord<Promotion>(entry->dump()).value_or(Promotion()));
  }
  return list;
}

static WebRequest Fetch(const std::string& address, int64_t largest = 4'000'000) {
  bool isWeb = address.starts_with("https://") || address.starts_with("http://");
  return isWeb ? WebRequest::Get(address).SetIdleLimit(20).SetSizeLimit(largest) : WebRequest();
}

// --- Other games

Task FetchAlsoPlay::LoadData() {
  co_await Until([] { return *VymRemoteConfigHelper::isFetched; });
  std::vector<Promotion> list = Promotion::ListFrom(VymRemoteConfigHelper::FetchString("also_play"));
  constexpr size_t most = 3;
  list.resize(std::min(list.size(), most));
  bool isWhole = std::ranges::all_of(list, [](const Promotion& one) {
    return !one.image_url.empty() && !one.image_url_wide.empty() && !one.click_url.empty();
  });
  if (list.empty() || !isWhole || !GameConstants::NetAvailable()) co_return;
  std::vector<Slot> complete;
  for (const Promotion& one : list) {
    Slot slot{{}, {}, one.click_url, one.campaign};
    for (auto [address, picture] :
         {std::pair{&one.image_url, &slot.picture}, {&one.image_url_wide, &slot.wide}}) {
      WebRequest request = Fetch(*address);
      co_await request;
      if (request.IsGood()) *picture = Sprite::FromBytes("promotion", request.Bytes());
    }
    if (slot.picture && slot.wide) complete.push_back(slot);
  }
  slots = complete;
}

// --- On this device

static const OnDevice<std::string> imageURL{"zovi_image_url{}"}, clickURL{"zovi_click_url{}"},
    campaign{"zovi_campaign{}"};
static const OnDevice<int> kept{"zoviCount"}, next{"currentyoyocount"};

std::string VymYoYocaching::FileOf(int slot, bool isVideo) {
  return fmt::format("zoviImg_{}.{}", slot, isVideo ? "mp4" : "zovi");
}

Task VymYoYocaching::LoadData() {
  co_await Until([] { return *VymRemoteConfigHelper::isFetched; });
  co_await FetchDynamicyoyo(VymRemoteConfigHelper::FetchString("ingame_multi_promo"));
}

// The file comes first: what the keys name is there.
Task VymYoYocaching::FetchDynamicyoyo(std::string text) {
  std::vector<Promotion> list = Promotion::ListFrom(text);
  if (list.empty()) co_return;
  co_await Until([] { return GameConstants::NetAvailable(); });
  for (int i = 0; i < int(list.size()); ++i) {
    const Promotion& one = list[size_t(i)];
    if (one.image_url.empty() || imageURL.Of(i) == one.image_url) continue;
    bool isVideo = one.image_url.find(".mp4") != std::string::npos;
    WebRequest request = Fetch(one.image_url, isVideo ? 50'000'000 : 4'000'000);
    co_await request;
    bool isUsable = request.IsGood() && (isVideo || Sprite::FromBytes(FileOf(i), request.Bytes()));
    if (!isUsable) continue;
    DataFiles::Delete(FileOf(i, !isVideo));
    DataFiles::Write(FileOf(i, isVideo), request.Bytes());
    imageURL.Of(i) = one.image_url;
    clickURL.Of(i) = one.click_url;
    campaign.Of(i) = one.campaign;
  }
  kept = int(list.size());
  for (int i = int(list.size()); i < mostSlots; ++i) {
    if (!imageURL.Of(i).Exists()) continue;
    for (const auto* key : {&imageURL, &clickURL, &campaign}) key->Of(i).Delete();
    for (bool isVideo : {false, true}) DataFiles::Delete(FileOf(i, isVideo));
  }
  In(Store::Device).SaveLocal();
}

Sprite VymYoYocaching::showZoVi() {
  for (int tries = 0; tries < kept; ++tries) {
    int slot = next >= kept ? 0 : *next;
    next = slot + 1;
    if (auto file = DataFiles::Read(FileOf(slot))) return Sprite::FromBytes(FileOf(slot), file.text);
  }
  return {};
}

// --- Products

static std::string UpsellFile(size_t column) { return fmt::format("upsellImg_{}.ups", column); }

Task UpSellCaching::LoadData() {
  if (!cached->empty()) co_return;
  auto table = ParseRecord<std::vector<Upsell>>(VymRemoteConfigHelper::FetchString("upsell_images"));
  if (table) co_await FetchUpsellImages(*table);
}

Task UpSellCaching::FetchUpsellImages(std::vector<Upsell> table) {
  if (!GameConstants::NetAvailable()) co_return;
  std::vector<Upsell> fetched;
  for (const Upsell& one : table) {
    if (one.productID.empty() || one.image_url.empty()) continue;
    WebRequest request = Fetch(one.image_url);
    co_await request;
    if (!request.IsGood() || !Sprite::FromBytes("upsell", request.Bytes())) continue;
    DataFiles::Write(UpsellFile(fetched.size()), request.Bytes());
    fetched.push_back(one);
  }
  cached = fetched;
}

void VymUpsell::Describe(Description<VymUpsell, Component>& it) {
  it.Fields(FIELD(OfflineUpsellID), FIELD(dynamicImage))
      .Operations(OPERATION(NextUpsell), OPERATION(BuyUpsell));
}
REGISTER(VymUpsell);

void VymUpsell::NextUpsell() {
  const auto& cached = *UpSellCaching::cached;
  dynamicImage->node->SetActive(!cached.empty());
  currentUpsellID = OfflineUpsellID;
  if (cached.empty()) return;
  size_t shown = currentSelection < cached.size() ? *currentSelection : 0;
  currentSelection = shown + 1;
  currentUpsellID = cached[shown].productID;
  dynamicImage->SetSprite(Sprite::FromBytes(UpsellFile(shown), DataFiles::Read(UpsellFile(shown)).text));
}

void VymUpsell::BuyUpsell() {
  VymFireBaseHelper::UserProperty("intent_iap", 1);
  const IAPItem* product = IAPItem::Find(currentUpsellID);
  if (product && GameConstants::isNetConnected("chapterend")) product->Tap("zovi_endscreen");
}

}  // namespace vym
