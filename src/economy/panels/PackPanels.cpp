#include "economy/panels/PackPanels.h"

#include "ads/AdPlacements.h"
#include "ads/VymAdHelper.h"
#include "analytics/VymFireBaseHelper.h"
#include "chapter/play/PauseUIScript.h"
#include "economy/offers/IAPCard.h"
#include "economy/store/StoreUI.h"
#include "engine/app/Log.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "engine/text/Shaping.h"
#include "engine/tree/Scenes.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/StoreConstants.h"
#include "ui/MathUtil.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using G = GameConstants;

static constexpr size_t listed = 3;  // of an order, the rest is not shown

void PackPanel::Describe(Description<PackPanel, Popup>& it) {
  it.Fields(FIELD(OffersParent), FIELD(watchVideoObject), FIELD(messageText))
      .Operations(OPERATION(OpenStore), OPERATION(WatchAVideo));
}

void PackPanel::Show() {
  Popup::Show();
  LocalizeConstants::SetDescription(messageText, Shaping::ForDisplay(Message(), {.arabicDigits = false}));
  watchVideoObject->SetActive(false);
  std::vector<std::string> order = Order();
  order.resize(std::min(listed, order.size()));
  for (const std::string& entry : order) {
    if (entry == "video") {
      watchVideoObject->SetActive(HasVideo());
    } else if (const IAPItem* item = IAPItem::Find(entry)) {
      bool holdsMore = item->packType == IAPItem::PackType::SpecialOffer;
      Template::Find(holdsMore ? "Store/Parcel" : "Store/Pack")
          .Instantiate<IAPCard>(OffersParent)
          ->Show(entry);
    } else {
      Log::Error("the offers name {}, which is not sold", entry);
    }
  }
}

void PackPanel::EachFrame() {
  if (StoreConstants::Covers(Needed())) Close();
}

// Who comes back from the store to a story finds the pause screen.
void PackPanel::OpenStore() {
  bool moves = Needed().currency == Reward::Type::MOVE;
  if (!moves && G::IsStoryPlayScene()) PauseUIScript::Open();
  StoreUI::Open(Needed().currency, moves ? "out_of_moves_popup" : "out_of_coins_popup");
}

void PackPanel::Tell(const std::string& action) const {
  std::vector<std::string> products;
  for (const std::string& entry : Order()) {
    if (const IAPItem* item = IAPItem::Find(entry)) products.push_back(item->storeID);
  }
  bool moves = Needed().currency == Reward::Type::MOVE;
  VymFireBaseHelper::LogFireBaseEvent(
      "out_of_coins_moves_popup_action",
      {{"type", moves ? "moves" : "coins"},
       {"action", action},
       {"content_name",
        fmt::format("{}{}{}", G::getStoryName(), moves ? " " : "_", *G::currentPlayingStoryPart)},
       {"level", G::currentChapterNumber},
       {"product_id", fmt::format("{}", fmt::join(products, ","))}});
}

void PackPanel::Close() {
  if (node->IsDying()) return;
  Tell("close");
  Popup::Close();
}

// --- Moves

void OutOfMovesPopupScript::Describe(Description<OutOfMovesPopupScript, PackPanel>&) {}
REGISTER(OutOfMovesPopupScript);

std::string OutOfMovesPopupScript::Message() const {
  auto Word = LocalizeConstants::Word;
  return fmt::format("{} 1 {}. {}", Word("youneed"), Word("move"), Word("buymore"));
}
std::vector<std::string> OutOfMovesPopupScript::Order() const { return DynamicConstants::outofMoveOrder(); }

// The ad service pays the moves.
void OutOfMovesPopupScript::WatchAVideo() {
  std::string scene = Scenes::ActiveName();
  if (!G::isNetConnected(scene)) return;
  bool atEnd = scene == "ChapterEndScreen", atStart = scene == "ChapterStartScreen";
  VymAdHelper::ShowRewardedVideo(atEnd     ? AdPlacements::RVP_LevelEndMoves
                                 : atStart ? AdPlacements::RVP_LevelSelectMoves
                                           : AdPlacements::RVP_InGameMoves,
                                 atEnd || atStart ? scene : "Story", {});
}

// --- Hairstyles

void OutOfCoinsPopUpHair::Describe(Description<OutOfCoinsPopUpHair, PackPanel>&) {}
REGISTER(OutOfCoinsPopUpHair);

void OutOfCoinsPopUpHair::SetInfo(int _price, int _tier) {
  price = _price;
  tier = _tier;
}

std::string OutOfCoinsPopUpHair::Message() const {
  int missing = std::max(0, price - StoreConstants::totalCoins);
  return LocalizeConstants::Word("outofcoin_hair_iaporvideo") + " " +
         FormatText(LocalizeConstants::Word("youneedcoinsmore"), MathUtil::FormatNumber(missing));
}
std::vector<std::string> OutOfCoinsPopUpHair::Order() const {
  const auto& grid = DynamicConstants::outofCoinsInAppOrder();
  return grid[std::min(size_t(std::max(0, tier)), grid.size() - 1)];
}

}  // namespace vym
