/*
 * Passes web addresses to the system through SDL and notes those it accepts.
 */
#include "services/Links.h"

#include <SDL.h>

#include "engine/app/Clock.h"
#include "engine/app/Log.h"

namespace services {

bool Links::Open(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) {
    engine::Log::Warning("a link that leads to no web page was not opened");
    return false;
  }
  // Noted before it is opened, so an address that SDL fails to open is listed too.
  opened->push_back(address);
  return engine::Clock::IsSimulated() || SDL_OpenURL(address.c_str()) == 0;
}

}  // namespace services
