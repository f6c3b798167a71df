#include "engine/sound/Alsa.h"

#include <SDL_loadso.h>

namespace engine {

static void SayNothing(const char* /*file*/, int /*line*/, const char* /*function*/, int /*error*/,
                       const char* /*format*/, ...) {}

void SilenceAlsa() {
  void* alsa = SDL_LoadObject("libasound.so.2");
  void* set = alsa ? SDL_LoadFunction(alsa, "snd_lib_error_set_handler") : nullptr;
  if (set) reinterpret_cast<int (*)(decltype(&SayNothing))>(set)(&SayNothing);
}

}  // namespace engine
