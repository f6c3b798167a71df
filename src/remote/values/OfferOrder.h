#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

// Offers that take turns in one slot; where they are is kept on the device.
struct OutOfCurrencySequence {
  std::string key;
  std::vector<std::string> ids;
  RECORD(key, ids)

  // The offer whose turn it is, and with save the next one's turn afterwards; empty when there is none.
  std::string GetNextKey(bool save) const;
  // Passes over those that are not available.
  std::string GetNextAvailableKey(bool save,
                                  const std::function<bool(const std::string&)>& isAvailable) const;
};

struct OutOfCurrencyOrderType {
  std::string type;  // "moves", "coin", "diamond"
  std::vector<std::string> order;
  std::vector<OutOfCurrencySequence> sequence;
  RECORD(type, order, sequence)

  std::vector<std::string> GetOrder(bool save) const;
};

// Which offers a panel shows when something is missing, some stories having their own.
struct OutOfCurrencyOrder {
  int version = 0;
  std::vector<int> storyIDs;
  std::vector<OutOfCurrencyOrderType> defaultOrder, specificOrder;
  RECORD(version, storyIDs, defaultOrder, specificOrder)

  std::vector<std::string> GetOrder(const std::string& type, bool save) const;
};

// The last slot of the coin and diamond panels, which sells a whole story or all of them.
class TraySlotRotation {
 public:
  static constexpr const char* UnlockAll = "unlock_all";
  static constexpr const char* AllAccess = "all_access";
  static constexpr const char* LastSlotKeys[] = {"coins_oc_iapseq", "diamonds_oc_iapseq", "coins_bp_iapseq",
                                                 "diamonds_bp_iapseq"};

  static bool IsUnlockAll(const std::string& id) { return id == UnlockAll; }
  static bool IsAllAccess(const std::string& id) { return id == AllAccess; }
  static bool IsLastSlotEntryAvailable(const std::string& id);
  // Every session begins with the first offer.
  static void ResetIndicesOnLaunch();
};

// The order of the slots in the trays of a chapter: "high_to_low" or "low_to_high".
struct TrayOrderData {
  std::string outfit_tray_order = "high_to_low", hair_tray_order = "high_to_low",
              dialougue_order = "high_to_low";
  RECORD(outfit_tray_order, hair_tray_order, dialougue_order)
};

// A promotion on the chapter's end screen: a store offer ("iap") or another story ("alsoplay").
struct EndScreenUpsell {
  std::string upsellType, upsellName, IAPID;
  RECORD(upsellType, upsellName, IAPID)
};

// The old panels' slots: offerNumber counts from 1.
struct OutOfCoinsOfferStatus {
  std::string offerStatus;
  int offerNumber;
};

// Chapters sold together.
struct UnlockChapterData {
  struct Range {
    double x = 0, y = 0;  // the first and the last
    RECORD(x, y)
  };
  Range chapters;
  std::string iapID;
  int outfits = 0, dialogues = 0;
  RECORD(chapters, iapID, outfits, dialogues)

  std::string GetActiveIAPId(int storyID) const;
};

struct UnlockChaptersData {
  int storyID = 0;
  std::vector<UnlockChapterData> chapterData;
  RECORD(storyID, chapterData)

  // The pack with this chapter, else the first; none for a story without packs.
  const UnlockChapterData* GetChapterData(int chapter) const;
};

struct ChapterPackInfoData {
  int id = 0, v = 0;
  RECORD(id, v)
};
struct ChapterPackInfo {
  std::vector<ChapterPackInfoData> chapterPacks;
  RECORD(chapterPacks)
};

struct DealsData {
  std::vector<int> IDs;
  RECORD(IDs)
};

}  // namespace vym
