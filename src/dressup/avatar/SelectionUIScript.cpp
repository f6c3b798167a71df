#include "dressup/avatar/SelectionUIScript.h"

#include "analytics/EventContext.h"
#include "analytics/events/OutfitEvents.h"
#include "chapter/play/InGameUIHandler.h"
#include "chapter/play/StoryScript.h"
#include "dressup/avatar/CharacterBodyTypeUI.h"
#include "dressup/avatar/CharacterClothesUIManager.h"
#include "dressup/avatar/CharacterHairUIManager.h"
#include "dressup/avatar/CharacterSkinUIManager.h"
#include "dressup/looks/CharacterClothes.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/looks/CharacterVariants.h"
#include "dressup/looks/DressingRoom.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Drawing.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/tree/Messenger.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/TextField.h"
#include "flow/Hold.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/stage/ExpressionChange.h"
#include "story/stage/Figure.h"
#include "story/stage/OutfitTier.h"
#include "ui/SoundManager.h"
#include "ui/ToggleImage.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

namespace {
struct PageKind {
  const char *title, *event;
  float height;  // of the tray
};
constexpr PageKind pageKinds[] = {{"avatar_name", nullptr, 492},
                                  {"chose_your_outfit", "tap_category_dress", 714},
                                  {"chose_your_hair", "tap_category_hair", 714},
                                  {"face", "tap_category_face", 714},
                                  {"body", "tap_category_body", 714}};
constexpr size_t longestName = 20;
}  // namespace

void SelectionUIScript::Describe(Description<SelectionUIScript, Component>& it) {
  it.Fields(FIELD(tray), FIELD(HUD), FIELD(panels), FIELD(tabs), FIELD(customizationType), FIELD(NameInput),
            FIELD(previewButton), FIELD(previewWaits), FIELD(sparkles), FIELD(confetti))
      .Operations(OPERATION(PreviewHandler), OPERATION(ShowClothesPanel), OPERATION(ShowHairPanel),
                  OPERATION(ShowSkinPanel), OPERATION(ShowBodyPanel), OPERATION(PreviewButtonHandler),
                  OPERATION(SubmitHandler), OPERATION(OnSelectBody));
}
REGISTER(SelectionUIScript);

// --- Opening and leaving

void SelectionUIScript::Open(Character* character, bool isMale) {
  auto* controls = Scenes::Find<InGameUIHandler>();
  auto* screen = Template::Find("Story/CustomizationUI")
                     .Instantiate<SelectionUIScript>(controls ? controls->node->Parent() : nullptr);
  if (!screen) return OnDressUpComplete->Raise();
  screen->selectedCharacter = character ? character->GetClone() : nullptr;
  if (character) screen->bodyTypeCharacters = character->clones;
  screen->isMale = isMale;
  screen->node->SetActive(true);
}

static void ShowControls(bool on) {
  if (auto* controls = Scenes::Find<InGameUIHandler>()) controls->ShowControls(on);
}

void SelectionUIScript::Enabled() {
  flow::Hold::By(this);
  ShowControls(false);
  Messenger::Send<std::string>(DressSelectionBase::CloseNoAdSlot, "DressSelectionBase");
  DressSelectionBase::isDressSelectionShowing = true;
  OutfitEvents::TriggerAvatarEvents("shown", 0, 0, 0, false);
  NameInput->filter = &OnValidateNameInput;
  NameInput->limit = int(longestName);
  NameInput->changed.AddOnce({this, &SelectionUIScript::OnNameChanged});
  NameInput->selected.AddOnce({this, &SelectionUIScript::OnNameSelected});
  PreSelected = {.name = G::PlayerName, .lastName = G::previousPlayerName};
  if (selectedCharacter) {
    PreSelected->character = selectedCharacter;
    PreSelected->bodyType = G::selectedBodyType;
    PreSelected->dress = selectedCharacter->node->Need<CharacterClothes>()->AvatarDress();
    PreSelected->hair = selectedCharacter->node->Need<CharacterHairstyles>()->AvatarHair();
    PreSelected->body = selectedCharacter->node->Need<CharacterVariants>()->AvatarBody();
    FillPanels();
  }
  Show(Page::Name);
}

void SelectionUIScript::FillPanels() {
  auto* hairstyles = selectedCharacter->node->Need<CharacterHairstyles>();
  hairstyles->SelectDefaultHairStyle(hairstyles->AvatarHair());
  Panel<CharacterClothesUIManager>(Page::Clothes)->SetInfo(selectedCharacter);
  Panel<CharacterHairUIManager>(Page::Hair)->SetInfo(selectedCharacter);
  bool hasTones = Panel<CharacterSkinUIManager>(Page::Skin)->SetInfo(selectedCharacter);
  Panel<CharacterBodyTypeUI>(Page::Body)->SetInfo(bodyTypeCharacters, G::selectedBodyType);
  const Node& her = *selectedCharacter->node;
  // A tab for what can be chosen; where that is the name alone, there are none.
  const std::pair<Page, bool> choices[] = {
      {Page::Clothes, !her.Need<CharacterClothes>()->GetDress(1).empty()},
      {Page::Hair, !hairstyles->GetHairStyle(1).empty()},
      {Page::Skin, hasTones},
      {Page::Body, bodyTypeCharacters.size() > 1}};
  bool isChoice = false;
  for (auto [kind, isThere] : choices) {
    tabs[size_t(kind)]->SetActive(isThere);
    isChoice |= isThere;
  }
  tabs[size_t(Page::Name)]->SetActive(isChoice);
}

// Whatever ends it. Without a decision all is as it was before.
void SelectionUIScript::Disabled() {
  DressSelectionBase::isDressSelectionShowing = false;
  LightUp(false);
  if (!PreSelected) return;
  G::PlayerName = PreSelected->name;
  G::previousPlayerName = PreSelected->lastName;
  if (!PreSelected->character) return;
  if (G::selectedBodyType != PreSelected->bodyType) G::selectedBodyType = PreSelected->bodyType;
  Node& her = *PreSelected->character->node;
  her.Need<CharacterClothes>()->AvatarDress() = PreSelected->dress;
  her.Need<CharacterHairstyles>()->AvatarHair() = PreSelected->hair;
  her.Need<CharacterVariants>()->AvatarBody() = PreSelected->body;
}

// From the pages back to the name; from there the chapter can be left.
bool SelectionUIScript::OnBackKey() {
  auto* clothes = Panel<CharacterClothesUIManager>(Page::Clothes);
  if (!clothes->IsWornOwned()) {
    Show(Page::Clothes);
    clothes->PointAtOwned();
  } else if (page != Page::Name) {
    PreviewButtonHandler();
  } else if (auto* chapter = Scenes::Find<StoryScript>()) {
    chapter->OpenPause();
  }
  return true;
}

// --- Pages

void SelectionUIScript::Show(Page next) {
  if (page == next) return;
  page = next;
  const PageKind& kind = pageKinds[size_t(page)];
  for (size_t i = 0; i < panels.size(); ++i) {
    panels[i]->SetActive(i == size_t(page));
    for (auto* look : tabs[i]->AllBelow<ToggleImage>()) look->ToggleImageTo(i == size_t(page));
  }
  tray->SetSizeDelta({tray->SizeDelta().x, kind.height});
  customizationType->SetText(TextLocalization::Get(kind.title));
  bool isName = page == Page::Name;
  HUD->SetActive(!isName);
  ShowDone();
  if (isName) InputName();
  if (kind.event) OutfitEvents::DressUpEvents(kind.event, "avatar");
  ShowCharacter();
}

void SelectionUIScript::ShowCharacter() {
  if (!selectedCharacter) return;
  using enum DressingRoom::View;
  DressingRoom::View view = page == Page::Clothes ? Dress : page == Page::Body ? Whole : Head;
  DressingRoom::Enter(selectedCharacter, tray, view);
  // What she holds would hide her waist.
  auto* figure = selectedCharacter->node->GetBelow<Figure>();
  view == Whole&& figure ? figure->Stand("") : selectedCharacter->node->Need<CharacterClothes>()->Pose();
  if (auto* face = selectedCharacter->node->Get<ExpressionChange>()) face->ChangeExpression(2);
  LightUp(true);
}

// Skin and hair are chosen in their own colours, whatever the evening makes of them.
void SelectionUIScript::LightUp(bool on) const {
  auto* figure = selectedCharacter ? selectedCharacter->node->GetBelow<Figure>(Hidden::Too) : nullptr;
  if (figure) figure->SetLit(on);
}

void SelectionUIScript::TryOn(Action change, bool isPrecious) {
  SoundManager::Play(isPrecious ? "Shine" : "Cloth");
  if (isPrecious) sparkles->Play();
  turning.Stop();
  turning = Start(DressingRoom::TurnAround(selectedCharacter, std::move(change)));
}

void SelectionUIScript::Bought() {
  SoundManager::Play("Reward");
  confetti->Play();
}

void SelectionUIScript::ShowDone() const {
  bool isName = page == Page::Name, isOwned = Panel<CharacterClothesUIManager>(Page::Clothes)->IsWornOwned();
  previewButton->SetActive(!isName && isOwned);
  previewWaits->SetActive(!isName && !isOwned);
}

bool SelectionUIScript::RefuseUnpaid() {
  auto* clothes = Panel<CharacterClothesUIManager>(Page::Clothes);
  if (clothes->IsWornOwned()) return false;
  Show(Page::Clothes);
  clothes->buyCloth();
  return true;
}

void SelectionUIScript::PreviewButtonHandler() {
  avatarActivityState = true;
  OutfitEvents::DressUpEvents("tap_next_button", "avatar");
  if (!RefuseUnpaid()) Show(Page::Name);
}

// The same hair and skin, and what the story has put on her.
void SelectionUIScript::LookAsBefore(const Node& other) const {
  Node& now = *selectedCharacter->node;
  now.Need<CharacterHairstyles>()->ChangeDefaultHairStyle(other.Need<CharacterHairstyles>()->AvatarHair());
  now.Need<CharacterVariants>()->ChangeDefaultVariation(other.Need<CharacterVariants>()->AvatarBody());
  auto *figure = now.GetBelow<Figure>(Hidden::Too), *shown = other.GetBelow<Figure>(Hidden::Too);
  if (figure && shown) figure->LookLike(*shown);
}

void SelectionUIScript::OnSelectBody(int id) {
  if (id == G::selectedBodyType || id < 0 || size_t(id) >= bodyTypeCharacters.size()) return;
  LightUp(false);
  selectedCharacter->node->SetActive(false);
  G::selectedBodyType = id;
  Node* before = std::exchange(selectedCharacter, bodyTypeCharacters[size_t(id)])->node;
  LookAsBefore(*before);
  OutfitEvents::BodyTypeEvent();
  FillPanels();
  ShowCharacter();
}

// --- The name

bool SelectionUIScript::OnValidateNameInput(char32_t character) {
  std::string_view kind = Letters::Category(character);
  return kind.starts_with('L') || kind.starts_with('N') || kind == "Mn" || kind == "Zs";
}

// Saves of other devices come here too.
std::string SelectionUIScript::FormatName(const std::string& typed) {
  std::u32string letters = Letters::CodePoints(typed);
  std::erase_if(letters, [](char32_t character) { return !OnValidateNameInput(character); });
  auto isBlank = [](char32_t letter) { return Letters::Category(letter) == "Zs"; };
  while (!letters.empty() && isBlank(letters.back())) letters.pop_back();
  letters.erase(letters.begin(), std::ranges::find_if_not(letters, isBlank));
  std::string name = Letters::FromCodePoints(letters);
  return Letters::Start(Letters::Title(name), longestName);
}

bool SelectionUIScript::HasName(TextField& field) {
  if (!FormatName(field.Text()).empty()) return true;
  Tween::KillAll(field.node, true);
  Tween::PunchPosition(field.node, {16, 0}, 0.4f, 5);
  field.Edit();
  return false;
}

// She keeps the name of the story before, until she is given another one.
void SelectionUIScript::InputName() {
  std::string last = isMale ? "" : FormatName(G::previousPlayerName);
  const std::string& typed = NameInput->Text();
  if (!last.empty()) {
    NameInput->SetSilently(last);
  } else if (typed.empty() || G::isDefaultName(typed, isMale)) {
    NameInput->SetSilently(G::GetInputName(isMale));
  }
}

// The name that the game gave makes room for her own.
void SelectionUIScript::OnNameSelected() {
  if (!isMale && G::isDefaultName(NameInput->Text(), isMale)) NameInput->SetSilently("");
}

// She has one at every moment.
void SelectionUIScript::OnNameChanged(std::string text) {
  std::string name = FormatName(text);
  if (name.empty()) return;
  G::PlayerName = name;
  if (!isMale) G::previousPlayerName = *G::PlayerName;
}

// --- The decision

void SelectionUIScript::SubmitHandler() {
  if (!HasName(*NameInput) || RefuseUnpaid()) return;
  std::string name = FormatName(NameInput->Text());
  bool isDefault = G::isDefaultName(name, isMale);
  int dress = 1, hair = 1, body = 1;
  if (selectedCharacter) {
    dress = selectedCharacter->node->Need<CharacterClothes>()->AvatarDress();
    hair = selectedCharacter->node->Need<CharacterHairstyles>()->AvatarHair();
    body = selectedCharacter->node->Need<CharacterVariants>()->AvatarBody();
  }
  OutfitEvents::TriggerAvatarEvents(isDefault && !avatarActivityState ? "skip" : "submit",
                                    outfitTiers[std::clamp(dress, 1, 4) - 1].tile, hair, body, !isDefault);
  PreSelected.reset();
  OnNameChanged(name);
  OutfitEvents::HairEvents("selected", "hair", hair - 1);
  OutfitEvents::SkinEvents("selected", "face", body - 1);
  OutfitEvents::HairEvents("selected", "selected_hair_avatar", hair - 1);
  OutfitEvents::SkinEvents("selected", "selected_face_avatar", body - 1);
  OutfitEvents::SkinEvents("selected", "selected_bodytype_avatar", body - 1);
  EndSelection();
}

void SelectionUIScript::EndSelection() {
  Panel<CharacterClothesUIManager>(Page::Clothes)->TellChoice("selected", "selected_clothes_avatar");
  G::avatarStartTime = DateTime::Now();
  G::isAvatarTimeStarted = true;
  EventContext::avatarChapter = Place::Current();
  turning.Stop();
  if (selectedCharacter) {
    auto* hairstyles = selectedCharacter->node->Need<CharacterHairstyles>();
    hairstyles->TrayHair() = 0;  // what a chapter offered once gives way to this
    hairstyles->SelectDefaultHairStyle(hairstyles->AvatarHair());
    selectedCharacter->node->Need<CharacterClothes>()->UpdateToAvatarDefault();
  }
  DressingRoom::Leave();
  ShowControls(true);
  Drawing::Dissolve(0.3f);
  node->SetActive(false);
  Destroy(node);
  GameData::Save(true);
  OnDressUpComplete->Raise();
}

}  // namespace vym
