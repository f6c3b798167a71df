#pragma once

#include <array>

#include "rewards/Winnings.h"
#include "rewards/missions/MissionHandler.h"
#include "ui/popups/Popup.h"

namespace vym {

// The missions: a card for each tier with what is on offer there, or how long it still rests.
class MissionUIHandler : public Popup {
 public:
  static void Describe(engine::Description<MissionUIHandler, Popup>& it);

  static void ShowMissionPanel();
  void Close() override;
  // What a mission has brought, in one save with whatever was written before. Says what all have brought.
  int Pay(int coins, engine::Node* from);

 protected:
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  void OnBack();
  // What stands in a tier's place: a template of UI/Missions, or nothing, for the tier's mission of this
  // number. Read anew each frame: another account's may come.
  struct Shown {
    std::string card;
    int number = -1;
    bool operator==(const Shown&) const = default;
  };
  static Shown InPlaceOf(int tier);
  void Replace(int tier, const Shown& next);

  engine::Ref<engine::Node> missionsHolder;
  std::array<engine::Ref<engine::Node>, MissionHandler::Tiers> places;
  std::array<Shown, MissionHandler::Tiers> shown;
  Winnings winnings;
};

}  // namespace vym
