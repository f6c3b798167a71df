#pragma once

#include <string>
#include <vector>

#include "engine/files/Record.h"

namespace vym {

struct HairsTagsData {
  // The word on a hairstyle's tile: "#up_do".
  // clang-format off
  enum class HAIR_TAG {
    ROMANTIC, CHIC, FLIRTY, EFFORTLESS, CUTE, LUMINOUS, GLAMOROUS, CLASSY, ENCHANTING, PLAYFUL, ETHEREAL,
    BOLD, RADIANT, DARING, CONFIDENT, FEARLESS, ASSERTIVE, SHARP, STRIKING, PRETTY, LUSH, STUNNING, SLEEK,
    ELEGANT, GRACEFUL, FUN, HIP, TRENDY, FABULOUS, INVINCIBLE, ENERGETIC, COMPELLING, RELAXED, LUSTROUS, NOBLE,
    LAVISH, REGAL, FESTIVE, EXQUISITE, COMMANDING, DOMINANT, SPLENDID, MAJESTIC, DELICATE, DIGNIFIED, QUEENLY,
    GRAND, NEAT, MINIMAL, TIMELESS, FORMAL, POISED, FLAWLESS, POLISHED, CHARMING, DRAMATIC, ICONIC, VIBRANT,
    FRESH, EMPOWERING, SMART, STYLISH, COZY, WAVY, FEMININE, EDGY, CASUAL, COMFORTABLE, LOVELY, MAGNIFICENT,
    PEPPY, CHEERY, FLOWY, GORGEOUS, PLUSH, LUXE, DREAMY, STRONG, DAZZLING, HOT, SOPHISTICATED, PREPPY, SEXY,
    FASHIONABLE, CLASSIC, BEAUTIFUL, TERRIFIC, PERFECT, MODERN, BOUNCY, IMPECCABLE, SIMPLE, BRAIDED, STRAIGHT,
    BOB, UP_DO, ROYAL, IMPACTFUL, YOUTHFUL, FANTASTIC, NATURAL, GLOSSY, COOL, IMPRESSIVE, REMARKABLE, LAYERED,
    PONYTAIL, SUBTLE, LUXURIOUS, UPDO, STATEMENT, SMOOTH, CLEAN, SOFT, REFINED, BREEZY, TIDY, DEFINED, CURLY,
    LOOSE, TEXTURED, GLAM
  };
  // clang-format on
  std::vector<HAIR_TAG> HairTags, SecHairTags;  // of the first three tiles; and on the second track
  RECORD(HairTags, SecHairTags)
};

// A hairstyle in a tray: which of the character's others (from 0), and its place in the list of hair costs.
struct HairObject {
  int hairIndex = 0, hairCostIndex = 0;
  HairsTagsData::HAIR_TAG hairTag{};
  RECORD(hairIndex, hairCostIndex, hairTag)
};

struct LevelHairData {
  std::vector<HairObject> HairObjectData;  // at most three, in the order of the tray
  RECORD(HairObjectData)
};

struct LevelHairDataList {
  std::vector<LevelHairData> levelHairData;  // by track
  RECORD(levelHairData)
};

struct StoryHairData {
  std::vector<LevelHairDataList> levelHairDataList;  // by chapter, counted across parts
  RECORD(levelHairDataList)

  // Both count from 0. Null for a chapter without hairstyles.
  const LevelHairData* GetLevelHairData(int level, int pID) const;
};

// What the hair trays of a story offer: Stories/Story155/Hair.json.
struct StoryHairDataSO {
  StoryHairData hairLevelData;
  RECORD(hairLevelData)

  static StoryHairDataSO Of(int story);
};

// How older stories order their trays, by chapter of the part; their record names the file.
struct HairsIndexData {
  std::vector<int> HairIndexes, SecParallelTrackIndexes;  // a sort key for each hairstyle
  RECORD(HairIndexes, SecParallelTrackIndexes)
};
struct HairData {
  std::vector<HairsIndexData> hairIndexInLevel;
  std::vector<HairsTagsData> hairTagsInLevel;
  RECORD(hairIndexInLevel, hairTagsInLevel)
};

}  // namespace vym
