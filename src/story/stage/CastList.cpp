#include "story/stage/CastList.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/files/Resources.h"
#include "story/stage/OutfitTier.h"

using namespace engine;

namespace vym {

std::string CastList::Member::Outfit(int chapter) const {
  if (outfits.empty()) return "";
  return outfits[size_t(std::clamp(chapter, 1, int(outfits.size())) - 1)];
}

CastList CastList::Of(int story) {
  return Resources::Data<CastList>(fmt::format("Stories/Story{}/Cast", story)).value_or(CastList());
}

const CastList::Member* CastList::Find(const std::string& name) const {
  auto found = std::ranges::find(people, name, &Member::name);
  return found == people.end() ? nullptr : &*found;
}

std::string CastList::Member::Saved(int story, int chapter, int track, size_t tier,
                                    const std::string& tray) const {
  return fmt::format("{}S{}C{}{}{}{}", name, story, chapter, track ? fmt::format("_{}", track) : "",
                     outfitTiers[tier].name, tray);
}

std::string CastList::Member::Drawn(int story, const std::string& savedOutfit) const {
  for (const Tray& tray : trays) {
    for (size_t i = 0; i < std::min(tray.outfits.size(), std::size(outfitTiers)); ++i) {
      if (Saved(story, tray.chapter, tray.track, i, tray.number) == savedOutfit) return tray.outfits[i];
    }
  }
  return "";
}

std::string CastList::Drawn(int story, const std::string& savedOutfit) const {
  for (const Member& member : people) {
    if (std::string drawn = member.Drawn(story, savedOutfit); !drawn.empty()) return drawn;
  }
  return "";
}

Drawings Drawings::Of(const std::string& person) {
  const auto& people = Resources::Shipped<std::map<std::string, Drawings>>("Figures/People");
  auto found = people.find(person);
  return found == people.end() ? Drawings() : found->second;
}

}  // namespace vym
