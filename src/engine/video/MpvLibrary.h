#pragma once

#include <mpv/client.h>
#include <mpv/render.h>

namespace engine {

// The operations of libmpv that we use, by their own names.
struct MpvLibrary {
  // Loaded by the first call, which takes a while, and kept. None where it isn't installed.
  static const MpvLibrary* Get();

  decltype(&mpv_create) create;
  decltype(&mpv_initialize) initialize;
  decltype(&mpv_terminate_destroy) terminate_destroy;
  decltype(&mpv_error_string) error_string;
  decltype(&mpv_set_option_string) set_option_string;
  decltype(&mpv_set_property_async) set_property_async;
  decltype(&mpv_observe_property) observe_property;
  decltype(&mpv_command_async) command_async;
  decltype(&mpv_wait_event) wait_event;
  decltype(&mpv_set_wakeup_callback) set_wakeup_callback;
  decltype(&mpv_render_context_create) render_context_create;
  decltype(&mpv_render_context_set_update_callback) render_context_set_update_callback;
  decltype(&mpv_render_context_update) render_context_update;
  decltype(&mpv_render_context_render) render_context_render;
  decltype(&mpv_render_context_free) render_context_free;
};

}  // namespace engine
