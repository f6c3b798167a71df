#include "engine/video/MpvLibrary.h"

#include <SDL_loadso.h>

#include <optional>

#include "engine/app/Log.h"

namespace engine {

static std::optional<MpvLibrary> LoadMpv() {
  void* file = SDL_LoadObject("libmpv.so.2");
  if (!file) {
    Log::Error("films cannot be shown: {}", SDL_GetError());
    return std::nullopt;
  }
  MpvLibrary library;
  bool isWhole = true;
  auto find = [&](auto& operation, const char* name) {
    operation = reinterpret_cast<std::remove_reference_t<decltype(operation)>>(SDL_LoadFunction(file, name));
    isWhole &= operation != nullptr;
  };
  find(library.create, "mpv_create");
  find(library.initialize, "mpv_initialize");
  find(library.terminate_destroy, "mpv_terminate_destroy");
  find(library.error_string, "mpv_error_string");
  find(library.set_option_string, "mpv_set_option_string");
  find(library.set_property_async, "mpv_set_property_async");
  find(library.observe_property, "mpv_observe_property");
  find(library.command_async, "mpv_command_async");
  find(library.wait_event, "mpv_wait_event");
  find(library.set_wakeup_callback, "mpv_set_wakeup_callback");
  find(library.render_context_create, "mpv_render_context_create");
  find(library.render_context_set_update_callback, "mpv_render_context_set_update_callback");
  find(library.render_context_update, "mpv_render_context_update");
  find(library.render_context_render, "mpv_render_context_render");
  find(library.render_context_free, "mpv_render_context_free");
  // What it has to say of a film's data is told by its own events.
  constexpr int nothing = -8;
  if (void* setLevel = SDL_LoadFunction(file, "av_log_set_level")) {
    reinterpret_cast<void (*)(int)>(setLevel)(nothing);
  }
  if (isWhole) return library;
  Log::Error("films cannot be shown: this libmpv is too old");
  return std::nullopt;
}

const MpvLibrary* MpvLibrary::Get() {
  static const std::optional<MpvLibrary> library = LoadMpv();
  return library ? &*library : nullptr;
}

}  // namespace engine
