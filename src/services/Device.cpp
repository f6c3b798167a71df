#include "services/Device.h"

#include <SDL.h>
#include <unicode/locid.h>

#include "engine/app/Settings.h"

namespace services {

std::string Device::Locale() {
  std::string locale = engine::Settings::Text("deviceLocale");
  if (locale.empty()) locale = icu::Locale::getDefault().getName();
  locale = locale.substr(0, locale.find_first_of(".@"));
  return locale.size() < 2 || locale == "en_US_POSIX" ? "en_US" : locale;
}

std::string Device::Language() {
  icu::Locale locale(Locale().c_str());
  if (locale.getLanguage() == std::string("zh")) return "ChineseSimplified";
  icu::UnicodeString name;
  std::string text;
  locale.getDisplayLanguage(icu::Locale::getEnglish(), name).toUTF8String(text);
  return text;
}

int Device::Memory() { return int(engine::Settings::Number("deviceMemory", SDL_GetSystemRAM())); }

}  // namespace services
