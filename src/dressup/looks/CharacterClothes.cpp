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
static const Synced<int> avatarDress{"{}S{}defaultselecteddress", 1}, bought{"{}S{}C{}{}bought{}{}"};
static const Synced<std::string> lastChosen{"{}S{}C{}{}lastchosen"};

void CharacterClothes::Describe(Description<CharacterClothes, Component>& it) {}
REGISTER(CharacterClothes);

// What a chapter's track adds to a name; chapters that follow a choice of track have the one that was chosen.
static std::string Track(int story, int chapter) {
  auto followed = GameConstants::ParallelTrackOf.Of(story, chapter);
  int track = followed.Exists() ? *GameConstants::ParallelTrack.Of(story, *followed) : 0;
  if (followed.Exists() && track == 0) track = 2;  // without a choice the second is played
  return track >= 1 && track <= 4 ? fmt::format("_{}", track) : "";
}

Synced<int> CharacterClothes::AvatarDress() const { return avatarDress.Of(node->name, story); }
Synced<std::string> CharacterClothes::LastChosen(int of) const {
  return lastChosen.Of(node->name, story, of, Track(story, of));
}
Synced<int> CharacterClothes::Bought(int choice, const std::string& dressNumber) const {
  const char* tier = outfitTiers[std::clamp(choice, 1, 4) - 1].name;
  return bought.Of(node->name, story, chapter, Track(story, chapter), tier, dressNumber);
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
  auto named = [&](const std::string& track) {
    return fmt::format("{}S{}C{}{}{}{}", node->name, story, chapter, track, outfitTiers[choice - 1].name,
                       dressNumber);
  };
  std::string onTrack = named(Track(story, chapter));
  return HasDress(onTrack) ? onTrack : named("");
}

bool CharacterClothes::IsBought(int choice, const std::string& dressNumber) const {
  if (choice == 1 || Bought(choice, dressNumber).Exists()) return true;
  // Before the chapter had tracks.
  const char* tier = outfitTiers[std::clamp(choice, 1, 4) - 1].name;
  return bought.Of(node->name, story, chapter, "", tier, dressNumber).Exists();
}

// What several tracks of the chapter sell is one piece, and paid once.
void CharacterClothes::Own(int choice, const std::string& dressNumber) {
  Bought(choice, dressNumber) = 1;
  std::string drawn = GetLevelDress(DressOf(choice, dressNumber));
  for (const CastList::Tray& tray : member.trays) {
    if (tray.chapter != chapter || tray.track == 0) continue;
    for (size_t tier = 1; tier < std::min(tray.outfits.size(), std::size(outfitTiers)); ++tier) {
      if (tray.outfits[tier] != drawn) continue;
      bought.Of(node->name, story, chapter, fmt::format("_{}", tray.track), outfitTiers[tier].name,
                tray.number) = 1;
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
