#include "story/stage/CastList.h"

#include <algorithm>

#include <fmt/format.h>

#include "engine/files/Resources.h"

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

std::string CastList::Drawn(int story, const std::string& savedOutfit) const {
  static constexpr const char* tiers[] = {"default", "cheap", "expensive", "exceptional"};
  for (const Member& member : people) {
    for (const Tray& tray : member.trays) {
      for (size_t i = 0; i < std::min(tray.outfits.size(), std::size(tiers)); ++i) {
        std::string saved =
            fmt::format("{}S{}C{}{}{}", member.name, story, tray.chapter, tiers[i], tray.number);
        if (saved == savedOutfit) return tray.outfits[i];
      }
    }
  }
  return "";
}

}  // namespace vym
