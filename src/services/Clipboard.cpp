/*
 * Remembers the latest copied text and, on real time, hands it to SDL.
 */
#include "services/Clipboard.h"

#include <SDL.h>

#include "engine/app/Clock.h"

namespace services {

void Clipboard::Copy(const std::string& text) {
  copied = text;
  if (!engine::Clock::IsSimulated()) SDL_SetClipboardText(text.c_str());
}

}  // namespace services
