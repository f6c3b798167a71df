#pragma once

#include <string>

#include "state/Price.h"

namespace vym {

struct IAPItem;
struct UnlockableItemData;

// What is sold for coins, diamonds and videos: paid answers, the panels that sell them, outfits and
// hairstyles, and the steps by which videos lower a price.
class UnlockEvents {
 public:
  // A video was watched towards a paid answer; unlocked: it was the last one that it took.
  static void unlockDialogueAttemptFirebaseEvents(const UnlockableItemData& answer, bool unlocked,
                                                  const std::string& source);
  // A paid answer was bought for this price, after these videos.
  static void UnlockResponseFirebaseEvents(const UnlockableItemData& answer, const Price& paid, Share share,
                                           int videos);
  static void MarkDialogueAapUpsellShown();
  static void LogDialogueAapOptionTap(const std::string& dialogueItemCode);

  // The panels that sell an outfit, a hairstyle or an answer.
  static void UpdateDressParams(int clothID, const std::string& origin, const std::string& charName);
  static void ShowBuyPanelEvents(int clothID, const std::string& origin, const std::string& charName,
                                 const std::string& popupAct);
  static void CloseDressBuyPanelEvents();
  static void ShowBuyPanelEventsHair(int id, const std::string& action);
  static void CloseBuyPanelEventsHair();
  static void UnlockDialogueBuyPanelEvents(const std::string& action, const std::string& itemcode,
                                           const std::string& button_name, const std::string& source);
  static void DisplayDialogueBuyPanelEvent(const std::string& action, const std::string& button_name,
                                           const std::string& dialogue_code, const std::string& scene_id);
  // Somebody who lacks coins asks for a video.
  static void OutOfCoinsAttemptPopupFirebaseEvents(const std::string& item, const std::string& actiondone,
                                                   int videocount);
  // Type: "coins", "diamonds" or "moves".
  static void OutOfCoinsMovesPopupFirebaseEvents(const std::string& type, const std::string& item,
                                                 const std::string& source, const std::string& action);
  // Videos have brought the price of an outfit down to what there is.
  static void OutOfCoinsCompletedPopupFirebaseEvents(const std::string& item, const std::string& actiondone,
                                                     int videocount);

  // A price in money was tapped; a special offer says its name, a mini story how often it was played.
  static void IapGetFirebaseEvents(const IAPItem& product, const std::string& source, std::string sourceType,
                                   const std::string& offer_name = "", int totalAttempt = 0);

  // One more video was asked for to lower the price. The first stands for itself, the other tells it as one
  // more event of the panel that was seen last.
  static void RelayDiscountEvent(const std::string& action, const std::string& button_name,
                                 const std::string& source, const UnlockableItemData& item);
  static void RelayDiscountNewEvent(const std::string& action, const std::string& button_name,
                                    const UnlockableItemData& item);

  // Outfit and hairstyle together.
  static void HairDressComboPopup(const std::string& action, const std::string& source,
                                  const std::string& button_name);
  static void HairDressGetButton(const std::string& action, const std::string& source,
                                 const std::string& combo_type);
  static void HairDressBuyPanel(const std::string& action, const std::string& source,
                                const std::string& combo_type, const std::string& button_name);

  // Coins became moves or diamonds.
  static void SwapCoinsUnlockItem(const Price& got, int coins, const std::string& source, Share share);

  // There were too few.
  static void TriggerToasMessageEvent(const Price& wanted, int coins, const std::string& source);

  static void TriggerTapItemEvent(const std::string& source, const std::string& source_type);
};

}  // namespace vym
