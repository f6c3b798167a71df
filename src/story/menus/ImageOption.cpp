#include "story/menus/ImageOption.h"

#include "engine/layout/AspectFitter.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "story/lines/SayDialogEdit.h"
#include "story/menus/ScrollOptionData.h"
#include "story/stage/Character.h"
#include "story/stage/Figure.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void ImageOption::Describe(Description<ImageOption, Component>& it) {
  it.Fields(FIELD(propImage), FIELD(propImageFull), FIELD(shade), FIELD(groundColor), FIELD(hintText),
            FIELD(card), FIELD(ground), FIELD(stage));
}
REGISTER(ImageOption);

void ImageOption::SetInfo(const Sprite& sprite, const std::string& hint) {
  bool isSquare = sprite && sprite.Size().x == sprite.Size().y;
  propImage->node->SetActive(isSquare);
  propImageFull->node->SetActive(!isSquare);
  Image* shown = isSquare ? propImage : propImageFull;
  shown->SetSprite(sprite);
  shown->SetColor({1, 1, 1, sprite ? 1.f : 0.f});
  auto* fitter = shown->node->Get<AspectFitter>();
  if (fitter && sprite) fitter->SetRatio(sprite.Size().x / sprite.Size().y);
  LocalizeConstants::SetCentredText(hintText, hint);
  if (hintText) hintText->node->SetActive(!hint.empty());
}

// Behind figures, page by page: the colours of the ground from top to bottom, and of its lip.
static constexpr struct {
  const char *top, *low, *lip;
} grounds[] = {
    {"#d8f7ea", "#a5e3d0", "#8fa39f"}, {"#ffe9d2", "#ffcfa3", "#c79a78"}, {"#ffe3ea", "#f8b4c8", "#b0758e"}};

void ImageOption::SetFigure(const Character& character, const ScrollOptionData& looks) {
  auto* original = character.node->GetBelow<Figure>(Hidden::Too);
  if (!original || !stage) return;
  card->SetActive(false);
  ground->SetActive(true);
  const auto& [top, low, lip] = grounds[size_t(node->SiblingIndex()) % std::size(grounds)];
  ground->Need<Image>()->SetColor(ReadColor(lip));
  groundColor->SetColor(ReadColor(top));
  groundColor->SetGradient(ReadColor(low));
  ScrollOptionData before = ScrollOptionData::WornBy(character);
  looks.PutOn(character);
  auto* figure = Clone(original, stage);
  figure->LookLike(*original);
  before.PutOn(character);
  if (!looks.expression.empty()) figure->Feel(SayDialogEdit::ExpressionNumber(looks.expression));
  figure->SetSpeaking(true);
}

void ImageOption::StandAside(float pages) {
  float next = std::min(1.f, std::abs(pages));
  if (std::exchange(aside, next) == next) return;
  node->SetScale(1 - 0.14f * next);
  shade->SetAlpha(0.52f * next);
  Color light = Mix(Color(1, 1, 1), Color(0.6f, 0.55f, 0.62f), next);
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too))
    layer->SetColor(light.WithAlpha(layer->Alpha()));
}

}  // namespace vym
