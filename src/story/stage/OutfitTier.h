#pragma once

namespace vym {

// The outfits of a dress-up, from the usual one to the dearest.
struct OutfitTier {
  const char* name;   // in saves and prices
  const char* label;  // in events
  int tile;           // in the server's orders, and in what the avatar screen saves
};
inline constexpr OutfitTier outfitTiers[] = {{"default", "default", 3},
                                             {"cheap", "cheap", 1},
                                             {"expensive", "expensive", 2},
                                             {"exceptional", "terrific", 4}};

}  // namespace vym
