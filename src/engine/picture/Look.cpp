#include "engine/picture/Look.h"

#include <map>

#include <pugixml.hpp>

#include "engine/app/Log.h"
#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"
#include "engine/template/FieldText.h"

namespace engine {

namespace {
struct Sheet {
  bool read = false;
  std::map<std::string, Color, std::less<>> colors;
  std::map<std::string, Look::Attributes, std::less<>> styles;
};
PerLaunch<Sheet> sheet;

Sheet& Read() {
  if (std::exchange(sheet->read, true)) return sheet;
  auto file = Resources::Find("Styles", {".xml"});
  if (!file) return sheet;
  pugi::xml_document document;
  auto result = document.load_string(file->bytes.c_str());
  if (!result) Log::Error("Styles.xml cannot be read: {}", result.description());
  for (pugi::xml_node item : document.document_element()) {
    std::string name = item.attribute("name").value();
    if (std::string_view(item.name()) == "color") {
      try {
        sheet->colors[name] = ReadColor(item.attribute("value").value());
      } catch (const BadText& mistake) {
        Log::Error("Styles.xml, colour '{}': {}", name, mistake.what());
      }
    } else if (std::string_view(item.name()) == "style") {
      Look::Attributes attributes;
      if (auto based = sheet->styles.find(item.attribute("based").value()); based != sheet->styles.end()) {
        attributes = based->second;
      } else if (item.attribute("based")) {
        Log::Error("Styles.xml, style '{}': it is based on one that does not stand above it", name);
      }
      for (pugi::xml_attribute attribute : item.attributes()) {
        std::string key = attribute.name();
        if (key == "name" || key == "based") continue;
        std::erase_if(attributes, [&](const auto& known) { return known.first == key; });
        attributes.emplace_back(key, attribute.value());
      }
      sheet->styles[name] = std::move(attributes);
    }
  }
  return sheet;
}

template <class Map>
std::vector<std::string> Keys(const Map& map) {
  std::vector<std::string> keys;
  for (const auto& [key, value] : map) keys.push_back(key);
  return keys;
}
}  // namespace

std::optional<Color> Look::FindColor(std::string_view name) {
  // Known also where the sheet doesn't say what they look like.
  static constexpr std::pair<std::string_view, uint32_t> plain[] = {
      {"black", 0x000000FF},  {"blue", 0x0000FFFF}, {"green", 0x008000FF}, {"orange", 0xFFA500FF},
      {"purple", 0x800080FF}, {"red", 0xFF0000FF},  {"white", 0xFFFFFFFF}, {"yellow", 0xFFFF00FF}};
  auto found = Read().colors.find(name);
  if (found != Read().colors.end()) return found->second;
  auto usual = std::ranges::find(plain, name, [](const auto& color) { return color.first; });
  return usual == std::end(plain) ? std::nullopt : std::optional(Color::FromBytes(usual->second));
}
std::vector<std::string> Look::ColorNames() { return Keys(Read().colors); }

const Look::Attributes* Look::FindStyle(std::string_view name) {
  auto found = Read().styles.find(name);
  return found == Read().styles.end() ? nullptr : &found->second;
}
std::vector<std::string> Look::StyleNames() { return Keys(Read().styles); }

}  // namespace engine
