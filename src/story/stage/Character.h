#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/sound/Sound.h"
#include "engine/tree/Component.h"
#include "engine/tree/Node.h"
#include "flow/LocalizableText.h"
#include "story/stage/CastList.h"

namespace vym {

class SayDialog;

// Someone who speaks: a name, a colour, pictures for the dialog, and the variants of the body that the player
// may choose.
class Character : public engine::Component, public flow::LocalizableText {
 public:
  static void Describe(engine::Description<Character, engine::Component>& it);
  static inline engine::PerLaunch<std::vector<engine::Ref<Character>>> activeCharacters;

  // The variant that the player chose for this story; the character itself when there is no choice.
  Character* GetClone();

  // Takes name and looks from the story's cast list.
  void Play(const CastList::Member& member, int chapter);

  // What the name label says.
  std::string DisplayName() const;
  // Puts the player's name in the place of {$name}. It is a name, whatever signs it holds.
  static void FillInName(std::string& text);
  const std::string& GetObjectName() const { return node->name; }
  bool NameStartsWith(const std::string& matchString) const;
  engine::Sprite GetPortrait(const std::string& portraitString) const;

  std::string GetStandardText() const override { return nameText; }
  void SetStandardText(const std::string& text) override { nameText = text; }
  std::string GetDescription() const override { return description; }
  std::string GetStringId() const override { return "CHARACTER." + nameText; }

  enum class FacingDirection { None, Left, Right };

  std::string nameText, description;
  engine::Color nameColor;
  engine::Sound soundEffect;  // while this one's lines are typed
  std::vector<engine::Sprite> portraits;
  FacingDirection portraitsFace{};
  engine::Sprite ProfileSprite;
  engine::Ref<SayDialog> setSayDialog;  // always speaks through this one
  std::vector<engine::Ref<Character>> clones;

 protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace vym
