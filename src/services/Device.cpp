/*
 * Asks ICU, uname, SDL and Linux's own files about the device. Nothing is remembered between
 * calls, so a changed setting counts at the next one.
 */
#include "services/Device.h"

#include <SDL.h>
#include <sys/utsname.h>
#include <unicode/locid.h>

#include "engine/app/Settings.h"
#include "engine/files/WholeFile.h"
#include "engine/template/FieldText.h"

namespace services {

std::string Device::Locale() {
  std::string locale = engine::Settings::Text("deviceLocale");
  if (locale.empty()) locale = icu::Locale::getDefault().getName();
  // Cuts off an encoding or a variant: "de_DE.UTF-8" becomes "de_DE". With neither sign, the whole
  // text stays.
  locale = locale.substr(0, locale.find_first_of(".@"));
  // A single letter such as "C" names no language, and ICU's name for the POSIX locale isn't a
  // player's choice; both become "en_US".
  return locale.size() < 2 || locale == "en_US_POSIX" ? "en_US" : locale;
}

std::string Device::Language() {
  icu::Locale locale(Locale().c_str());
  // Holds for each Chinese locale, "zh_TW" included; ICU would say "Chinese".
  if (locale.getLanguage() == std::string("zh")) return "ChineseSimplified";
  icu::UnicodeString name;
  std::string text;
  locale.getDisplayLanguage(icu::Locale::getEnglish(), name).toUTF8String(text);
  return text;
}

static utsname Kernel() {
  // Zeroed, so that the names are empty texts should uname fail.
  utsname system{};
  uname(&system);
  return system;
}

std::string Device::Model() {
  std::error_code none;
  auto told = engine::ReadWholeFile("/sys/class/dmi/id/product_name", none);
  std::string model = told ? std::string(engine::Trim(*told)) : "";
  // Without a readable product name, the processor's kind stands in, such as "x86_64".
  return model.empty() ? Kernel().machine : model;
}

std::string Device::Name() { return Kernel().nodename; }

std::string Device::System() {
  utsname system = Kernel();
  return std::string(system.sysname) + " " + system.release;
}

int Device::Memory() { return int(engine::Settings::Number("deviceMemory", SDL_GetSystemRAM())); }

}  // namespace services
