#pragma once

namespace vym {

// A component that the device's back key belongs to while it is on the screen:
//   class StoreUI : public Component, public TakesBack {
//     BackTurn TurnForBack() const override { return BackTurn::Store; }
//     bool OnBackKey() override { Close(); return true; }
// UIManager asks them in this order, popups of the shared stack between MiniGame and Store.
class TakesBack {
 public:
  enum class BackTurn {
    MiniGame,  // has popups of its own; nobody else hears of the key while one is open
    Store,     // lies on top of another scene
    Panel,     // lies on top of its screen, or keeps the key from it
    Screen
  };
  virtual ~TakesBack() = default;
  virtual BackTurn TurnForBack() const = 0;
  // False: the key is not meant for it now, the next one is asked.
  virtual bool OnBackKey() = 0;
};

}  // namespace vym
