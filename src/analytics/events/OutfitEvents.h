#pragma once

#include <string>

#include "state/Price.h"

namespace vym {

struct UnlockableItemData;

// Outfits and hairstyles: on the avatar screen ("start") and in the trays of a chapter ("ingame"). Outfits
// are told by their label: "default", "cheap", "expensive", "terrific".
class OutfitEvents {
 public:
  // How something became the player's. By: "earned", "bought", "combined", "video", or "default" for free.
  struct Payment {
    Price full, paid;
    int totalVideos = 0, videos = 0;  // that there are for it, and that were watched
    std::string by = "default";

    static Payment For(const UnlockableItemData& item, const Price& paid, const std::string& by);
  };

  // --- The avatar screen. Its four outfits have names of their own: 1 cheap, 2 expensive, 3 default,
  // 4 terrific. "shown" once it is open, then "submit", or "skip" when nothing was changed.
  static void TriggerAvatarEvents(const std::string& action, int dress, int hair, int color,
                                  bool nameChanged);
  // "face" and its like; "hair" and its like; and another body.
  static void SkinEvents(const std::string& action, const std::string& event, int face);
  static void HairEvents(const std::string& action, const std::string& event, int hair);
  static void BodyTypeEvent();

  // --- The trays.
  static void DisplayPopup(const std::string& action, const std::string& dressupID);
  static void TriggerGetButtonDressEvents(const std::string& dress_type, const std::string& source,
                                          const Price& price);
  static void TriggerGetButtonHairEvents(int item_no, const std::string& source, const Price& price);
  static void DressupTabChangeEvents(const std::string& type);

  // --- Both. Source: "avatar" or "ingame".
  static void DressUpEvents(const std::string& eventName, const std::string& source);
  // Tried on or decided for. DressName is what saves call it.
  static void CharacterSelectedClothes(const std::string& charName, const std::string& dressName,
                                       const std::string& dresslabel, const std::string& actionDone,
                                       const std::string& mcdressid, const std::string& action,
                                       const std::string& eventname, const std::string& combo_type = "");
  static void SelectHairEvents(int itemNo, const std::string& charName, const std::string& eventName,
                               const Price& price, const std::string& combo_type = "");

  // --- What became the player's: the outfit by its number on the screen.
  static void ClothesFirebaseEvents(int clothesid, const std::string& actiondone, const Payment& payment,
                                    const std::string& charactername, const std::string& mcdressid);
  static void unlockItemFirebaseEvents(const std::string& source, const std::string& charactername,
                                       const Payment& payment, const std::string& dresslabel,
                                       const std::string& mcdressid);
  static void unlockItemFirebaseEventsHair(int id, const std::string& charactername, const Payment& payment,
                                           const std::string& source_panel);

  // --- A video was watched for it; count: how many there were by now.
  static void TellVideo(const UnlockableItemData& item, const std::string& source);
  static void unlockOutfitVideoAttemptEvents(int clothID, const std::string& origin,
                                             const std::string& charName, int video_count,
                                             const std::string& source, const std::string& dresslabel,
                                             const std::string& mcdressid, Reward::Type currencyType);
  static void unlockItemAttemptFirebaseEvents(const std::string& origin, const std::string& source,
                                              const std::string& charactername, int count,
                                              const std::string& dresslabel, const std::string& mcdressid,
                                              Reward::Type currencyType);
  static void unlockItemAttemptFirebaseEventsHair(int id, const std::string& charactername, int count,
                                                  const Price& total, const std::string& source);

  // --- Names that events and ads share.
  static std::string GetDressLabel(int id, const std::string& action);
  static std::string GetDressPlacement(const std::string& origin, const std::string& source,
                                       const std::string& dresslabel, Reward::Type currencyType);
  static std::string PlacementsForBody(const std::string& HairOrDress, const std::string& place,
                                       Reward::Type currencyType);
  // "ingame_1", or "ingame_2" while the second tray of a chapter is open.
  static std::string GetDressIdForEvents(const std::string& prefix);
};

}  // namespace vym
