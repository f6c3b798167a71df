/*
 * Finds the typeface that can show a character and turns its glyphs into pixels. Typeface::For
 * tries the font's own family, then those in others, and remembers each answer, misses included,
 * in the shared Opened. FreeType and HarfBuzz both open face 0 of the same bytes, so a glyph
 * number from shaping names the same glyph in Draw. A file that is missing or unreadable is logged
 * and leaves a typeface that has no character, so the search goes on.
 */
#include "engine/text/Typeface.h"

#include <ft2build.h>
#include <hb-ot.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H

#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"

namespace engine {

namespace {

struct Family {
  std::string_view name, regular, bold, italic = "", boldItalic = "";
};
constexpr Family families[] = {
    {"text", "Cabin-Regular", "Cabin-Bold", "Cabin-Italic", "Cabin-BoldItalic"},
    {"medium", "Cabin-Medium", "Cabin-Bold"},
    {"title", "", "Quicksand-Bold"},  // always bold, as are those that fill in for it
    {"thai", "NotoSansThai-Regular", "NotoSansThai-Bold"},
};
// Asked in this order for what a family lacks.
constexpr Family others[] = {
    {"", "NotoSans-Regular", "NotoSans-Bold"},
    {"", "NotoSansArabic-Regular", "NotoSansArabic-Bold"},
    {"", "NotoSansThai-Regular", "NotoSansThai-Bold"},
    {"", "NotoSansDevanagari-Regular", "NotoSansDevanagari-Bold"},
    {"", "NotoSansCJK-Regular", "NotoSansCJK-Bold"},
};

struct Opened {
  // The faces go first: their destructors call FT_Done_Face, which needs the library, while
  // members would be destroyed only after this body.
  ~Opened() {
    faces.clear();
    FT_Done_FreeType(library);
  }
  FT_Library Library() {
    if (!library) FT_Init_FreeType(&library);
    return library;
  }
  FT_Library library = nullptr;
  std::map<std::string, std::unique_ptr<Typeface>> faces;
  std::unordered_map<uint64_t, Typeface*> found;  // by character, family and kind
};
PerLaunch<Opened> opened;

// A missing italic is made by slanting the upright file: "medium" in bold italic gives the key
// "Cabin-Bold slanted". The key holds only the file and its changes, so families that name the
// same file share one typeface.
Typeface* Open(const Family& family, bool bold, bool italic) {
  std::string_view file = bold && italic ? family.boldItalic : italic ? family.italic : "";
  bool slanted = italic && file.empty();
  if (file.empty()) file = bold ? family.bold : family.regular;
  bool bolder = bold && file.empty();
  if (file.empty()) file = family.regular;
  auto& face = opened->faces[fmt::format("{}{}{}", file, bolder ? " bolder" : "", slanted ? " slanted" : "")];
  if (!face) face = std::make_unique<Typeface>(std::string(file), bolder, slanted);
  return face.get();
}

}  // namespace

Font Font::Named(std::string_view name) {
  std::vector<std::string> known;
  for (const Family& family : families) {
    if (family.name == name) {
      Font font;
      font.number = int(&family - families);
      return font;
    }
    known.emplace_back(family.name);
  }
  throw BadText(fmt::format("there is no font '{}'{}", name, Nearest(name, known)));
}

std::string_view Font::Name() const { return families[number].name; }

Typeface* Typeface::For(char32_t character, Font font, bool bold, bool italic) {
  const Family& family = families[font.Number()];
  bold = bold || family.regular.empty();
  // The kind takes bits 0 and 1, the font's number bits 2 to 15, the character the rest; a number
  // from 16384 on would run into the character.
  uint64_t key =
      uint64_t(character) << 16 | uint64_t(font.Number()) << 2 | uint64_t(bold) << 1 | uint64_t(italic);
  auto [found, isNew] = opened->found.try_emplace(key, nullptr);
  if (!isNew) return found->second;
  Typeface* face = Open(family, bold, italic);
  for (const Family* other = others; !face->Has(character) && other != std::end(others); ++other) {
    face = Open(*other, bold, italic);
  }
  return opened->found[key] = face->Has(character) ? face : nullptr;
}

Typeface::Typeface(const std::string& file, bool bolder, bool slanted) : bolder(bolder), slanted(slanted) {
  auto found = Resources::Find("Fonts/" + file, {".otf", ".ttf", ".ttc"});
  if (!found) {
    Log::Error("the font {} is missing", file);
    return;
  }
  // Neither library copies the bytes, so they must stay in place as long as outlines and shaping
  // are in use.
  bytes = std::move(found->bytes);
  if (FT_New_Memory_Face(opened->Library(), reinterpret_cast<const FT_Byte*>(bytes.data()),
                         FT_Long(bytes.size()), 0, &outlines)) {
    Log::Error("the font {} cannot be read", file);
    outlines = nullptr;
    return;
  }
  hb_blob_t* blob =
      hb_blob_create(bytes.data(), unsigned(bytes.size()), HB_MEMORY_MODE_READONLY, nullptr, nullptr);
  hb_face_t* face = hb_face_create(blob, 0);
  shaping = hb_font_create(face);
  hb_font_set_scale(shaping, UnitsPerEm, UnitsPerEm);
  hb_face_destroy(face);
  hb_blob_destroy(blob);
}

Typeface::~Typeface() {
  hb_font_destroy(shaping);
  if (outlines) FT_Done_Face(outlines);
}

bool Typeface::Has(char32_t character) const {
  return outlines && FT_Get_Char_Index(outlines, character) != 0;
}

Typeface::Picture Typeface::Draw(uint32_t glyph, float pixels, float shift) const {
  // Sizes count in 1/64 of a pixel, since 72 dpi makes a point one pixel: 46 pixels become 2944.
  FT_Set_Char_Size(outlines, 0, FT_F26Dot6(std::lround(pixels * 64)), 72, 72);
  if (FT_Load_Glyph(outlines, glyph, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return {};
  FT_Outline* outline = &outlines->glyph->outline;
  // The strength grows with the size: 56 pixels give 128 units, which is 2 pixels.
  if (bolder) FT_Outline_Embolden(outline, FT_Pos(pixels * 64 / 28));
  if (slanted) {
    // Moves each point to the right by 0x3700/0x10000, about 0.21, of its height; the baseline
    // stays.
    FT_Matrix lean{0x10000, 0x3700, 0, 0x10000};
    FT_Outline_Transform(outline, &lean);
  }
  FT_Outline_Translate(outline, FT_Pos(shift * 64), 0);
  if (FT_Render_Glyph(outlines->glyph, FT_RENDER_MODE_NORMAL)) return {};
  const FT_Bitmap& bitmap = outlines->glyph->bitmap;
  Picture picture{
      int(bitmap.width), int(bitmap.rows), outlines->glyph->bitmap_left, outlines->glyph->bitmap_top, {}};
  picture.pixels.reserve(bitmap.width * bitmap.rows);
  for (unsigned y = 0; y < bitmap.rows; ++y) {
    // A row in the bitmap may take more bytes than its width, so rows are copied one by one
    // without the padding.
    const uint8_t* row = bitmap.buffer + int(y) * bitmap.pitch;
    picture.pixels.insert(picture.pixels.end(), row, row + bitmap.width);
  }
  return picture;
}

}  // namespace engine
