#include "story/menus/ImageOption.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void ImageOption::Describe(Description<ImageOption, Component>& it) {
  it.Fields(FIELD(propImage), FIELD(propImageFull)).Operations(OPERATION(OnAction));
}
REGISTER(ImageOption);

void ImageOption::SetInfo(const Sprite& sprite, const std::string& text, Action onAction, int newId,
                          Reward::Type type) {
  optionText = text;
  action = std::move(onAction);
  id = newId;
  rewardType = type;
  bool isSquare = sprite && sprite.Size().x == sprite.Size().y;
  propImage->node->SetActive(isSquare);
  propImageFull->node->SetActive(!isSquare);
  Image* shown = isSquare ? propImage : propImageFull;
  shown->SetSprite(sprite);
  shown->SetColor({1, 1, 1, sprite ? 1.f : 0.f});
}

void ImageOption::SetInfo(const Sprite& sprite, const std::string& text, const std::string& hint,
                          int newAmount, bool unlocked, Action onAction, int newId, Reward::Type type) {
  SetInfo(sprite, text, std::move(onAction), newId, type);
  hintText = hint;
  amount = newAmount;
  isUnlocked = unlocked;
}

}  // namespace vym
