#include "dressup/looks/CharacterClothes.h"

#include "dressup/looks/CharacterAccessories.h"
#include "dressup/looks/CharacterBodyAccessories.h"
#include "dressup/looks/CharacterHairstyles.h"
#include "dressup/outfits/DressSelectionBase.h"
#include "engine/app/Contains.h"
#include "engine/template/Describe.h"
#include "state/GameConstants.h"
#include "story/stage/Figure.h"
#include "story/stage/OutfitTier.h"

using namespace engine;

namespace vym {

// By character and story, then chapter with its track, and for what is owned the outfit.
static const Synced<int> avatarDress{"{}S{}defaultselecteddress", 1}, avatarBought{"{}S{}purchaseddress{}"},
    bought{"{}S{}C{}{}bought{}{}"};
static const Synced<std::string> lastChosen{"{}S{}C{}{}lastchosen"};

void CharacterClothes::Describe(Description<CharacterClothes, Component>& it) {}
REGISTER(CharacterClothes);

static constexpr int tracks = 4;

// Chapters that follow a choice of track have the one that was chosen; all others have none.
static int TrackOf(int story, int chapter) {
  auto followed = GameConstants::ParallelTrackOf.Of(story, chapter);
  if (!followed.Exists()) return 0;
  int track = GameConstants::ParallelTrack.Of(story, *followed);
  if (track == 0) return 2;  // without a choice the second is played
  return track >= 1 && track <= tracks ? track : 0;
}
// What it adds to a name.
static std::string Named(int track) { return track ? fmt::format("_{}", track) : ""; }

namespace {

// One of a dress-up's outfits: 1 the usual one, 2 cheap, 3 expensive, 4 exceptional.
struct Choice {
  int story, chapter, track, number;
  std::string tray;  // when the chapter has several

  size_t Tier() const { return size_t(std::clamp(number, 1, 4) - 1); }
  // Kept with the first of somebody's bodies. Each had its own once, and all own what any of them has.
  Synced<int> Bought(const std::string& body) const {
    return bought.Of(body, story, chapter, Named(track), outfitTiers[Tier()].name, tray);
  }
  bool IsBought(const CastList::Member& who) const {
    auto has = [this](const std::string& body) { return Bought(body).Exists(); };
    return has(who.Owner()) || std::ranges::any_of(who.bodies, has);
  }
  // On its track, or on none where the track has no outfits of its own.
  std::string Outfit(const CastList::Member& who) const {
    std::string onTrack = who.Saved(story, chapter, track, Tier(), tray);
    return who.Drawn(story, onTrack).empty() ? who.Saved(story, chapter, 0, Tier(), tray) : onTrack;
  }
};

}  // namespace

Synced<int> CharacterClothes::AvatarDress() const { return avatarDress.Of(node->name, story); }
Synced<int> CharacterClothes::AvatarBought(const std::string& owner, int story, int choice) {
  return avatarBought.Of(owner, story, outfitTiers[choice - 1].tile);
}
Synced<std::string> CharacterClothes::LastChosen(const std::string& person, int story, int chapter) {
  return lastChosen.Of(person, story, chapter, Named(TrackOf(story, chapter)));
}

void CharacterClothes::Play(const CastList::Member& next, int inChapter) {
  member = next;
  story = GameConstants::currentStoryNumber;
  chapter = inChapter;
  usual = GetDress(AvatarDress() - 1);
  if (usual.empty()) usual = member.Outfit(chapter);
  WearDefaultDress();
}

Sprite CharacterClothes::BodyPicture() const {
  return Sprite::FromPath(fmt::format("Wardrobe/{}/Body", member.person));
}

void CharacterClothes::Pose() const {
  if (auto* figure = node->GetBelow<Figure>()) figure->Stand(member.avatar.pose);
}

// --- What it usually wears

std::string CharacterClothes::GetDress(int index) const {
  if (index == 0) return member.Outfit(chapter);
  const auto& others = member.avatar.outfits;
  return index > 0 && size_t(index) <= others.size() ? others[size_t(index) - 1] : "";
}

std::string CharacterClothes::GetDressTag(int index) const {
  const auto& tags = member.avatar.tags;
  return index >= 0 && size_t(index) < tags.size() ? "dresstag_" + tags[size_t(index)] : "";
}

void CharacterClothes::WearDefaultDress() { Put(usual); }

void CharacterClothes::SelectDefaultDress(int choice) {
  if (std::string chosen = GetDress(choice - 1); !chosen.empty()) usual = chosen;
  WearDefaultDress();
}

void CharacterClothes::ChangeDefaultDress(int choice) {
  if (!GetDress(choice - 1).empty()) AvatarDress() = choice;
  SelectDefaultDress(choice);
}

// --- At dress-ups

std::string CharacterClothes::GetLevelDress(const std::string& outfit) const {
  std::string drawn = member.Drawn(story, outfit);
  return drawn.empty() && Contains(Drawings::Of(member.person).outfits, outfit) ? outfit : drawn;
}

Sprite CharacterClothes::GetDedicatedDressThumbnail(const std::string& outfit) const {
  return Sprite::FromPath(fmt::format("Wardrobe/{}/Outfits/{}", member.person, GetLevelDress(outfit)));
}

void CharacterClothes::ChangeDress(const std::string& outfit) {
  if (HasDress(outfit)) Put(outfit);
}

void CharacterClothes::Put(const std::string& outfit) {
  worn = outfit;
  std::string drawn = GetLevelDress(outfit);
  if (auto* figure = node->GetBelow<Figure>(Hidden::Too)) {
    auto body = member.bodyOf.find(drawn);
    figure->Embody(body == member.bodyOf.end() ? "" : body->second);
    figure->Wear(drawn);
  }
  if (auto* accessories = node->Get<CharacterAccessories>()) accessories->chooseDressAccessory(member, drawn);
  if (auto* pieces = node->Get<CharacterBodyAccessories>()) pieces->ChooseDressAccessory(drawn);
  auto* hairstyles = node->Get<CharacterHairstyles>();
  if (!hairstyles) return;
  auto own = member.hairOf.find(drawn);
  bool hadOwn = std::exchange(hasHairForDress, own != member.hairOf.end());
  if (hasHairForDress) {
    hairstyles->chooseDresshairstyle(own->second);
  } else if (hadOwn || !DressSelectionBase::isDressSelectionShowing) {
    hairstyles->WearDefaultHairstyle();  // a hairstyle that is being tried on stays
  }
}

std::string CharacterClothes::DressOf(int choice, const std::string& dressNumber) const {
  if (choice < 1 || choice > 4) return "";
  return Choice{story, chapter, TrackOf(story, chapter), choice, dressNumber}.Outfit(member);
}

bool CharacterClothes::IsBought(int choice, const std::string& dressNumber) const {
  if (choice == 1) return true;
  return Choice{story, chapter, TrackOf(story, chapter), choice, dressNumber}.IsBought(member) ||
         Choice{story, chapter, 0, choice, dressNumber}.IsBought(member);  // before the chapter had tracks
}

std::set<std::string> CharacterClothes::Bought(const CastList::Member& who, int story, int choice) {
  std::set<std::string> drawn;
  for (const CastList::Tray& tray : who.trays) {
    for (int track = 0; track <= tracks; ++track) {
      Choice outfit{story, tray.chapter, track, choice, tray.number};
      if (outfit.IsBought(who)) drawn.insert(who.Drawn(story, outfit.Outfit(who)));
    }
  }
  return drawn;
}

// What several tracks of the chapter sell is one piece, and paid once.
void CharacterClothes::Own(int choice, const std::string& dressNumber) {
  Choice{story, chapter, TrackOf(story, chapter), choice, dressNumber}.Bought(member.Owner()) = 1;
  std::string drawn = GetLevelDress(DressOf(choice, dressNumber));
  for (const CastList::Tray& tray : member.trays) {
    if (tray.chapter != chapter || tray.track == 0) continue;
    for (size_t i = 1; i < tray.outfits.size(); ++i) {
      if (tray.outfits[i] != drawn) continue;
      Choice{story, chapter, tray.track, int(i) + 1, tray.number}.Bought(member.Owner()) = 1;
    }
  }
}

void CharacterClothes::PurchaseDress(int choice, const std::string& dressNumber,
                                     const std::string& defaultDress) {
  if (choice >= 1 && choice <= 4) {
    bool isGiven = choice == 1 && !defaultDress.empty();
    std::string chosen = isGiven ? defaultDress : DressOf(choice, dressNumber);
    LastChosen(chapter) = chosen;
    if (choice > 1) Own(choice, dressNumber);
  }
  WearPurchasedDress();
}

void CharacterClothes::WearPurchasedDress() { WearPurchasedDressFromLevel(chapter); }

// Nobody chose there: what it wears stays. The usual outfit needs no drawing of its own.
void CharacterClothes::WearPurchasedDressFromLevel(int from) {
  std::string chosen = LastChosen(from);
  if (HasDress(chosen)) {
    Put(chosen);
  } else if (chosen.find("default") != chosen.npos) {
    WearDefaultDress();
  }
}

}  // namespace vym
