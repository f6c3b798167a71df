#pragma once

#include "engine/layout/HasSides.h"
#include "engine/layout/LayoutPart.h"
#include "engine/picture/Painter.h"
#include "engine/picture/SpriteSet.h"
#include "engine/picture/Visual.h"
#include "engine/text/HasText.h"
#include "engine/text/TextLayout.h"

namespace engine {

// A text on the screen, within its node's rectangle.
class Label : public Visual, public LayoutPart, public HasText, public HasSides {
 public:
  static void Describe(Description<Label, Visual>& it);

  const std::string& Text() const override { return text; }
  void SetText(std::string next) override { Set(text, std::move(next)); }

  Font GetFont() const { return font; }
  void SetFont(Font next) { Set(font, next); }
  float FontSize() const { return fontSize; }
  void SetFontSize(float next) { Set(fontSize, next); }
  Align GetAlign() const { return align; }
  void SetAlign(Align next) { Set(align, next); }
  void ChangeSides() override { SetAlign(OtherSide(align)); }
  void SetWrap(bool on) { Set(wrap, on); }
  // Below 0 each further line stands above the one before: right-to-left text is wrapped from its end.
  float LineSpacing() const { return lineSpacing; }
  void SetLineSpacing(float factor) { Set(lineSpacing, factor); }
  // Off: tags are plain text, as for what players type.
  void SetMarkup(bool on) { Set(markup, on); }
  // The largest size that fits, within limits.
  bool BestFit() const { return bestFit; }
  void SetBestFit(bool on) { Set(bestFit, on); }
  void SetBestFitSizes(float least, float most) {
    Set(minSize, least);
    Set(maxSize, most);
  }
  // Only the first so many characters, markup included, are seen; the others keep their room. Below 0: all.
  int VisibleCharacters() const { return visibleCharacters; }
  void SetVisibleCharacters(int count);

  // Where <sprite name="smile"> is looked up; without a set of its own, in "UI/Emoji".
  const SpriteSet& Sprites() const { return sprites; }
  void SetSprites(SpriteSet next) { Set(sprites, std::move(next)); }

  // The kind for speech: it takes inline sprites, and stories type into it in every language.
  bool advanced = false;

  // As it is set now, in the node's present rectangle.
  int LineCount() const { return Placed().LineCount(); }
  int FirstCharacterOfLine(int line) const { return Placed().FirstCharacterOfLine(line); }
  // In the node's own units; markup counts.
  Rect PlaceOf(int character) const;

  void Draw(Painter& painter) override;
  LayoutPart* AsLayoutPart() override { return this; }
  // Of the text in one line, unless it has line ends itself.
  float PreferredWidth() const override { return Read().PreferredWidth(); }
  float PreferredHeight(float width) const override { return Read().PreferredHeight(width); }

 private:
  template <class T>
  void Set(T& value, T next) {
    if (value == next) return;
    value = std::move(next);
    Changed();
  }
  void Changed();
  TextLayout& Read() const;
  TextLayout& Placed() const;

  std::string text;
  Font font;
  float fontSize = 46, minSize = 10, maxSize = 46, lineSpacing = 1;
  Align align = Align::MiddleCenter;
  bool wrap = true, markup = true, bestFit = false, italic = false;
  bool shorten = false;  // what does not fit gives way to an ellipsis
  int visibleCharacters = -1;
  Color shadow{0, 0, 0, 0};  // a darker copy a little lower keeps white letters readable
  SpriteSet sprites;
  mutable TextLayout layout;

  // What is drawn, as long as nothing of this changes.
  struct Look {
    int64_t layout = 0;
    Affine place;  // in pixels of the window
    float scale = 0;
    Color color, shadow;
    int visible = 0;
    bool operator==(const Look&) const = default;
  };
  void Build(const Look& look);
  void AddGlyphs(const Look& look, bool asShadow);
  Look built;
  float lastScale = 0;
  struct Part {
    std::shared_ptr<Texture> texture;
    std::vector<Vertex> corners;
  };
  std::vector<Part> parts;
};

}  // namespace engine
