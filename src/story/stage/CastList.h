#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/files/Record.h"
#include "engine/picture/Geometry.h"

namespace vym {

// Who plays in a story, beside its chapters: Stories/Story155/Cast.json. The stage, covers, cards and the
// wardrobe ask here what somebody looks like.
struct CastList {
  // What can be chosen at a dress-up: the usual outfit, then the cheap, the expensive and the exceptional
  // one.
  struct Tray {
    int chapter = 1;     // counted across parts
    int track = 0;       // when the story is told in several
    std::string number;  // when the chapter has several
    std::vector<std::string> outfits;
    RECORD(chapter, track, number, outfits)
  };
  // What the player can begin with, besides the usual looks.
  struct Avatar {
    std::vector<std::string> outfits, hair;
    std::vector<std::string> tags;  // a word for each outfit, the usual one first: "comfy"
    std::string pose;               // meanwhile
    RECORD(outfits, hair, tags, pose)
  };
  // How something on the head sits on a hairstyle; places are units of the stage.
  struct Fit {
    bool show = true;
    engine::Vec2 at;
    float scale = 1, turn = 0;
    RECORD(show, at, scale, turn)
  };
  struct Member {
    std::string name;                 // on the stage, and in saved choices
    std::string nameText;             // over the lines; {$name} is the player's
    std::string person;               // whose pictures, in Figures
    std::vector<std::string> bodies;  // that the player can choose between, this one too, by their names
    std::string pose;                 // how they stand when a line does not say
    std::string hair;
    std::vector<std::string> outfits;  // chapter by chapter; the last is worn from then on
    std::vector<Tray> trays;
    std::vector<std::string> otherHair;         // what trays sell: saves know them by their number, from 1
    std::map<std::string, std::string> hairOf;  // outfits that bring their own hairstyle
    std::map<std::string, std::string> accessoryOf;  // the same for what is worn on the head
    std::map<std::string, std::string> bodyOf;       // whose body an outfit brings with it
    std::map<std::string, std::map<std::string, Fit>>
        fits;  // by accessory and hairstyle, where it needs help
    Avatar avatar;
    RECORD(name, nameText, person, bodies, pose, hair, outfits, trays, otherHair, hairOf, accessoryOf, bodyOf,
           fits, avatar)

    // All bodies own what was bought with one of them, and saves keep it under this name.
    const std::string& Owner() const { return bodies.empty() ? name : bodies[0]; }
    // Empty for somebody without outfits.
    std::string Outfit(int chapter) const;
    // What saves call an outfit of a dress-up: "YouS155C2cheap". Tier: its place in outfitTiers.
    std::string Saved(int story, int chapter, int track, size_t tier, const std::string& tray) const;
    // The drawn outfit of a saved choice: "sundress" for "YouS155C2cheap"; empty for an unknown one.
    std::string Drawn(int story, const std::string& savedOutfit) const;
  };

  std::string lead;
  std::vector<Member> people;
  RECORD(lead, people)

  // Nobody plays in a story without a list.
  static CastList Of(int story);
  // Null for somebody who does not play here.
  const Member* Find(const std::string& name) const;
  const Member* Lead() const { return Find(lead); }
  // The same for whoever made the choice.
  std::string Drawn(int story, const std::string& savedOutfit) const;
};

// What the art department has of somebody.
struct Drawings {
  std::vector<std::string> poses, outfits, hair;
  std::vector<std::string> tones;  // of the skin, as colours; the first is the usual one
  std::vector<std::string> accessories, marks;
  RECORD(poses, outfits, hair, tones, accessories, marks)

  static Drawings Of(const std::string& person);
};

}  // namespace vym
