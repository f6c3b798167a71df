#pragma once

#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Component.h"
#include "engine/tree/Event.h"
#include "remote/values/Reward.h"

namespace vym {

class Popup;
class ToggleImage;

// The bar on top of a screen: what the player has, and the buttons that this screen needs. The state says
// which; a bar may lack any of them. Whoever is in front answers back, pause and home; the counters lead to
// the store.
class HUDManager : public engine::Component {
 public:
  enum class HUD_STATE {
    STORY_SELECT,
    STORE,
    GENRE_PANEL,
    END_SCREEN,
    SP_OFFERS,
    CHAPTER_COMPLETE,
    END_REWARD,
    STORY,
    DAILY_REWARD,
    LOGIN_REWARDS,
    REWARDS,
    SPIN_WHEEL,
    SCRATCH_CARD,
    REDEEM,
    REDEEM_REWARDS,
    SURPRISE,
    RELAY_REWARDS,
    SPOT_THE_DIFFERENCE,
    STD_COMPLETE,
    POP_COINS,
    WORD_CONNECT,
    ODD_MAN_OUT,
    HIDDEN_OBJECTS
  };
  static void Describe(engine::Description<HUDManager, engine::Component>& it);

  using Pressed = engine::PerLaunch<engine::Event<>>;
  static inline Pressed OnHudBack, OnHudPause, OnHudSaveExit;

  void SetInfo(HUD_STATE state);

  void OnCoins() { OpenStore(Reward::Type::COIN); }
  void OnDiamonds() { OpenStore(Reward::Type::DIAMOND); }
  void OnMoves() { OpenStore(Reward::Type::MOVE); }
  void OnBack();
  void OnPause() { OnHudPause->Raise(); }
  void OnSaveExit() { OnHudSaveExit->Raise(); }
  void OnSoundToggle();
  // The popup that a button of the bar stands for: "settings".
  void OpenPopup(std::string part);

 protected:
  void Created() override;
  void Enabled() override;
  void LateFrame() override;

 private:
  void UpdateState();
  bool IsSeenOnPopup() const;
  void ShowSound(bool on);
  void OpenStore(Reward::Type section);

  HUD_STATE hudState{};
  engine::Ref<Popup> popup;               // that it belongs to, if any
  engine::Ref<engine::Node> left, right;  // the counters, and the buttons
  engine::Ref<ToggleImage> muteButton;
};

}  // namespace vym
