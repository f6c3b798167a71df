#include "dressup/trays/DressupManager.h"

#include "analytics/EventContext.h"
#include "analytics/events/OutfitEvents.h"
#include "chapter/play/InGameUIHandler.h"
#include "chapter/play/StoryScript.h"
#include "dressup/looks/DressingRoom.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "dressup/trays/DressSelectionIngame.h"
#include "dressup/trays/DressUpCombo.h"
#include "dressup/trays/HairSelectionInGame.h"
#include "economy/offers/UnlockOffers.h"
#include "engine/app/Clock.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/stage/ExpressionChange.h"
#include "story/stage/Figure.h"
#include "ui/SoundManager.h"
#include "ui/ToggleImage.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

namespace {
struct TabKind {
  const char *title, *event, *name;
};
constexpr TabKind tabKinds[] = {{"chose_your_outfit", "tap_category_dress", "dress"},
                                {"chose_your_hair", "tap_category_hair", "hair"}};
constexpr float trayHeight = 714, comboHeight = 236;
constexpr float slideSeconds = 0.35f;
constexpr double glance = 1.2;  // at the hairstyles, before the Done that led to them counts again
constexpr int smile = 1, happy = 2, sad = 3;  // as stories number moods
}  // namespace

void DressupManager::Describe(Description<DressupManager, Component>& it) {
  it.Fields(FIELD(dressui), FIELD(hairUI), FIELD(tray), FIELD(comboRow), FIELD(done), FIELD(doneWaits),
            FIELD(redDot), FIELD(sparkles), FIELD(confetti), FIELD(tabs), FIELD(menIcons),
            FIELD(selectionHeading), FIELD(combos))
      .Operations(OPERATION(OnDressSelectionInGame), OPERATION(OnHairButtonClicked), OPERATION(DoneHandler),
                  OPERATION(OpenPause));
}
REGISTER(DressupManager);

// --- It opens

void DressupManager::Open(const DressUp& what) {
  if (!what.character) return;
  auto* controls = Scenes::Find<InGameUIHandler>();
  auto* screen = Template::Find("Story/DressSelectionUI")
                     .Instantiate<DressupManager>(controls ? controls->node->Parent() : nullptr);
  if (!screen) return;
  screen->dressUp = what;
  screen->dressUp.character = what.character->GetClone();
  screen->node->SetActive(true);
}

void DressupManager::CloseOpen() {
  if (auto* open = Scenes::Find<DressupManager>()) Destroy(open->node);
}

static void ShowControls(bool on) {
  if (auto* controls = Scenes::Find<InGameUIHandler>()) controls->ShowControls(on);
}

// Why events say that a tab was opened, and that Done was refused.
static void ForgetReasons() {
  EventContext::unlock_redirect = "";
  EventContext::unlock_retry = "";
}

void DressupManager::Enabled() {
  flow::Hold::By(this);
  ShowControls(false);
  Messenger::Send<std::string>(DressSelectionBase::CloseNoAdSlot, "DressSelectionBase");
  DressSelectionBase::isDressSelectionShowing = true;
  DressSelectionBase::dressupCostId = dressUp.costIndex;
  ForgetReasons();
  G::SetPurchaseOptionScreenCount("dressup_" + dressUp.mcDressNumber);
  DressingRoom::Leave();
  dressui->SetInfo(dressUp);
  if (dressUp.EnableHair) hairUI->SetInfo(dressUp);
  for (size_t i = 0; i < tabs.size(); ++i) {
    tabs[i]->SetActive(dressUp.EnableHair);
    if (dressUp.isMale && i < menIcons.size()) tabs[i]->Find("icon")->Need<Image>()->SetSprite(menIcons[i]);
  }
  ShowCombos();
  light = Template::Find("Story/DressingLight").Instantiate(dressUp.character->node);
  OutfitEvents::DisplayPopup("shown", dressUp.mcDressNumber);
  ShowLight();
  Show(Tab::Outfits, "");
  Tween::MoveY(tray, -tray->Size().y, slideSeconds).From().Eased(Ease::OutCubic);
  UnlockOffers::ShowSurpriseGiftPopup("dressup_tray");
}

void DressupManager::Disabled() {
  Destroy(light);
  if (auto* figure = dressUp.character ? dressUp.character->node->GetBelow<Figure>(Hidden::Too) : nullptr) {
    figure->node->SetTurn(0);
  }
  DressSelectionBase::isDressSelectionShowing = false;
  DressSelectionBase::dressupCostId = 0;
  ForgetReasons();
  EventContext::item_name = "";
  ShowControls(true);
}

void DressupManager::ShowCombos() {
  auto data = DressHairComboData::Current();
  std::vector<DressHairComboData::ComboInfo> offered;
  if (dressUp.EnableHair) offered = data.GetCombosForChapter(G::combinedChapterNumber());
  std::erase_if(offered, [this](const auto& one) { return !dressui->Item(int(one.outfitType)); });
  for (size_t i = offered.size(); i < combos.size(); ++i) combos[i]->node->SetActive(false);
  combos.resize(std::min(combos.size(), offered.size()));
  for (size_t i = 0; i < combos.size(); ++i) {
    combos[i]->SetInfo(offered[i], i == 0 ? data.combo1Color : data.combo2Color);
  }
}

// --- Its tabs

DressUpTray& DressupManager::TrayOf(Tab which) const {
  return which == Tab::Hair ? static_cast<DressUpTray&>(*hairUI) : *dressui;
}

void DressupManager::Show(Tab next, const std::string& redirect) {
  if (next == tab) return;
  bool isFirst = tab == Tab::None;
  tab = next;
  const TabKind& kind = tabKinds[size_t(tab)];
  hairSeen |= tab == Tab::Hair;
  redDot->SetActive(!hairSeen);
  dressui->node->SetActive(tab == Tab::Outfits);
  hairUI->node->SetActive(tab == Tab::Hair);
  for (size_t i = 0; i < tabs.size(); ++i) {
    for (auto* look : tabs[i]->AllBelow<ToggleImage>(Hidden::Too)) look->ToggleImageTo(i == size_t(tab));
  }
  selectionHeading->SetText(TextLocalization::Get(kind.title));
  ShowState();
  ShowCharacter(isFirst ? 0 : 0.5f);
  if (isFirst) return;
  EventContext::unlock_redirect = redirect;
  OutfitEvents::DressupTabChangeEvents(redirect.empty()   ? kind.name
                                       : tab == Tab::Hair ? "dress_done"
                                                          : "hair_done");
  OutfitEvents::DressUpEvents(kind.event, "ingame");
}

void DressupManager::ShowCharacter(float seconds) const {
  auto view = tab == Tab::Hair ? DressingRoom::View::Head : DressingRoom::View::Dress;
  DressingRoom::Enter(dressUp.character, tray, view, seconds);
}

void DressupManager::ShowState() const {
  bool together = SellsTogether();
  dressui->ShowTiles(together);
  bool isOwned = dressui->IsWornOwned();
  if (dressUp.EnableHair) {
    hairUI->ShowTiles(together);
    isOwned &= hairUI->IsWornOwned();
  }
  for (const auto& card : combos) card->Show();
  comboRow->SetActive(std::ranges::any_of(combos, &DressUpCombo::IsWorthIt));
  done->SetActive(isOwned);
  doneWaits->SetActive(!isOwned);
  FitTray();
}

// A card that goes makes it lower, and whoever is dressed stands on it.
void DressupManager::FitTray() const {
  bool hasCombos = tab == Tab::Outfits && comboRow->IsActive();
  float height = trayHeight + (hasCombos ? comboHeight : 0);
  if (tray->SizeDelta().y == height) return;
  tray->SetSizeDelta({tray->SizeDelta().x, height});
  ShowCharacter(0.5f);
}

// --- Trying on

// What isn't free has its own light.
bool DressupManager::IsPrecious() const {
  return dressui->Worn() > 1 || (dressUp.EnableHair && hairUI->Worn() > 0);
}

void DressupManager::ShowLight() const {
  Feel(dressui->Worn() == 4 ? happy : IsPrecious() ? smile : sad);
  light->SetActive(IsPrecious());
}

void DressupManager::Feel(int mood) const {
  if (auto* face = dressUp.character->node->Get<ExpressionChange>()) face->ChangeExpression(mood);
}

void DressupManager::TryTogether(int dress, int hair) {
  dressui->Try(dress);
  int before = hairUI->Worn();
  hairUI->Try(hair);
  hairOfCombo = {hair, before};
  ShowState();
}

void DressupManager::SellApart() {
  if (hairOfCombo) hairOfCombo->soldApart = true;
  ShowState();
}

bool DressupManager::SellsTogether() const {
  DressUpCombo* combo = hairOfCombo && !hairOfCombo->soldApart ? WornCombo() : nullptr;
  return combo && combo->IsOffered();
}

void DressupManager::TryOn() {
  if (hairOfCombo && !WornCombo()) {
    HairOfCombo hair = *std::exchange(hairOfCombo, std::nullopt);
    bool isOfCombo = hair.worn != hair.before && hairUI->Worn() == hair.worn;
    if (isOfCombo && !hairUI->IsWornOwned()) return hairUI->Try(hair.before);
  }
  ShowState();
  SoundManager::Play(IsPrecious() ? "Shine" : "Cloth");
  turning.Stop();
  turning = Start(DressingRoom::TurnAround(dressUp.character, {this, &DressupManager::PutOn}));
}

void DressupManager::PutOn() {
  dressui->PutOn();
  if (dressUp.EnableHair) hairUI->PutOn();
  ShowLight();
  if (IsPrecious()) sparkles->Play();
}

void DressupManager::Bought() {
  ShowState();
  SoundManager::Play("Reward");
  confetti->Play();
  if (auto* figure = dressUp.character->node->GetBelow<Figure>()) figure->Gesture();
  Feel(happy);
}

void DressupManager::PointAtOwned() const { TrayOf(tab).PointAtOwned(); }

// --- Done

DressUpCombo* DressupManager::WornCombo() const {
  for (const auto& combo : combos) {
    if (combo->node->IsActive() && combo->IsWorn()) return combo;
  }
  return nullptr;
}

bool DressupManager::RefuseUnpaid() {
  if (DressUpCombo* combo = WornCombo(); combo && combo->IsOffered()) {
    combo->Offer();
    return true;
  }
  for (Tab which : {Tab::Hair, Tab::Outfits}) {
    if (which == Tab::Hair && !dressUp.EnableHair) continue;
    if (TrayOf(which).IsWornOwned()) continue;
    EventContext::unlock_retry = which == Tab::Hair ? "hair_not_purchased" : "dress_not_purchased";
    Show(which, which == Tab::Hair ? "dress_redirect" : "hair_redirect");
    TrayOf(which).Buy();
    return true;
  }
  return false;
}

void DressupManager::DoneHandler() {
  if (Clock::Real() < ledOn + glance || RefuseUnpaid()) return;
  bool leadsOn = dressUp.EnableHair && !hairSeen && G::GetDressupToHair(G::currentStoryNumber);
  if (!leadsOn) return Finish();
  ledOn = Clock::Real();
  Show(Tab::Hair, "dress_redirect");
}

void DressupManager::Finish() {
  DressUpCombo* combo = hairOfCombo && !hairOfCombo->soldApart ? WornCombo() : nullptr;
  std::string together = combo ? combo->Type() : "";
  dressui->Keep();
  dressui->TellChoice(together);
  if (dressUp.EnableHair) {
    hairUI->Keep();
    hairUI->TellChoice(together);
  }
  OutfitEvents::DressUpEvents("tap_next_button", "ingame");
  StoryScript::clearDressHairRevertValues();
  GameData::Save(true);
  Start(Leave());
}

// One more look at her, then the story goes on.
Task DressupManager::Leave() {
  node->GetOrAdd<CanvasGroup>()->blocksTouches = false;
  if (auto* figure = dressUp.character->node->GetBelow<Figure>()) figure->Gesture();
  DressingRoom::Enter(dressUp.character, tray, DressingRoom::View::Last, slideSeconds);
  Tween::MoveY(tray, -tray->Size().y - 140, slideSeconds).Eased(Ease::InCubic);
  if (IsPrecious()) sparkles->Play();
  co_await Seconds(0.9);
  DressingRoom::Leave();
  node->SetActive(false);
  Destroy(node);
}

// --- Leaving the chapter

void DressupManager::OpenPause() {
  if (auto* chapter = Scenes::Find<StoryScript>()) chapter->OpenPause();
}

bool DressupManager::OnBackKey() {
  OpenPause();
  return true;
}

}  // namespace vym
