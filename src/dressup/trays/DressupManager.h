#pragma once

#include <optional>
#include <vector>

#include "analytics/events/ToldInEvents.h"
#include "dressup/trays/DressUp.h"
#include "engine/picture/Sprite.h"
#include "ui/popups/TakesBack.h"

namespace engine {
class Label;
class Particles;
}  // namespace engine

namespace vym {

class DressSelectionIngame;
class DressUpCombo;
class DressUpTray;
class HairSelectionInGame;

// Somebody is dressed in the middle of a chapter, and the story waits: outfits on the first tab, hairstyles
// on the second, below them those that belong together. Everything can be tried on; only what is owned is
// kept.
class DressupManager : public engine::Component, public ToldInEvents, public TakesBack {
 public:
  static void Describe(engine::Description<DressupManager, engine::Component>& it);

  static void Open(const DressUp& what);
  static void CloseOpen();

  DressSelectionIngame& Outfits() const { return *dressui; }
  HairSelectionInGame& Hairstyles() const { return *hairUI; }
  Character& Wearer() const { return *dressUp.character; }

  void OnDressSelectionInGame() { Show(Tab::Outfits, ""); }
  void OnHairButtonClicked() { Show(Tab::Hair, ""); }
  // Whoever wears what isn't theirs is asked to buy it; then the other tab has its turn.
  void DoneHandler();
  void OpenPause();

  // What is worn, owned and sold has changed.
  void ShowState() const;
  // Something else was chosen: a turn, and it is on.
  void TryOn();
  // An outfit with its hairstyle, which goes again with the outfit.
  void TryTogether(int dress, int hair);
  // What was chosen by a card has its "Get" only there, until one of the two is tapped itself.
  bool SellsTogether() const;
  void SellApart();
  void Bought();
  void PointAtOwned() const;

  void Tell(OpenScreens& screens) const override { screens.dressUp = "_" + dressUp.DressupID(); }
  BackTurn TurnForBack() const override { return BackTurn::Panel; }
  bool OnBackKey() override;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  enum class Tab { Outfits, Hair, None };
  void Show(Tab next, const std::string& redirect);
  void ShowCombos();
  void FitTray() const;
  void ShowCharacter(float seconds) const;
  bool IsPrecious() const;
  void ShowLight() const;
  void Feel(int mood) const;
  void PutOn();
  engine::Task Leave();
  DressUpTray& TrayOf(Tab tab) const;
  DressUpCombo* WornCombo() const;
  bool RefuseUnpaid();
  void Finish();

  DressUp dressUp;
  Tab tab = Tab::None;
  bool hairSeen = false;
  double ledOn = -10;  // when Done led from the outfits to the hairstyles
  struct HairOfCombo {
    int worn = 0, before = 0;
    bool soldApart = false;
  };
  std::optional<HairOfCombo> hairOfCombo;
  engine::TaskHandle turning;
  engine::Ref<engine::Node> light;  // behind her, on the stage

  engine::Ref<DressSelectionIngame> dressui;
  engine::Ref<HairSelectionInGame> hairUI;
  engine::Ref<engine::Node> tray, comboRow, done, doneWaits, redDot;
  engine::Ref<engine::Particles> sparkles, confetti;
  std::vector<engine::Ref<engine::Node>> tabs;
  std::vector<engine::Sprite> menIcons;  // of the tabs, when a man is dressed
  engine::Ref<engine::Label> selectionHeading;
  std::vector<engine::Ref<DressUpCombo>> combos;
};

}  // namespace vym
