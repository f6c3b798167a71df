#pragma once

#include <memory>
#include <string>

#include "engine/text/Font.h"

struct FT_FaceRec_;
struct hb_font_t;

namespace engine {

// A font file that is open, perhaps made bolder or slanted because there is none that is so by itself.
class Typeface {
 public:
  // The one that shows this character; none when no file of the app has it.
  static Typeface* For(char32_t character, Font font, bool bold, bool italic);

  Typeface(const std::string& file, bool bolder, bool slanted);
  ~Typeface();
  Typeface(const Typeface&) = delete;

  bool Has(char32_t character) const;
  // For HarfBuzz, in units of which one em has UnitsPerEm.
  hb_font_t* ForShaping() const { return shaping; }
  static constexpr int UnitsPerEm = 1 << 16;

  // A glyph's pixels, as opaque as each byte says.
  struct Picture {
    int width = 0, height = 0;
    int left = 0, top = 0;  // of its upper left corner, from the pen; up is positive
    std::vector<uint8_t> pixels;
  };
  // At this many pixels an em, moved to the right by a share of a pixel.
  Picture Draw(uint32_t glyph, float pixels, float shift) const;

 private:
  std::string bytes;
  bool bolder, slanted;
  FT_FaceRec_* outlines = nullptr;
  hb_font_t* shaping = nullptr;
};

}  // namespace engine
