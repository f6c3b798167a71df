#pragma once

#include <string>

struct SDL_Window;
union SDL_Event;

namespace engine {

struct Pixels;

// What the player looks at: a window in the shape of the game's screen, or a hidden one to draw pictures
// with. It opens before the launch and closes after its end.
class Window {
 public:
  // Still: hidden, and only pictures that are asked for are drawn.
  enum class Kind { Seen, Hidden, Still };
  explicit Window(const std::string& title, Kind kind = Kind::Seen);
  ~Window();
  Window(const Window&) = delete;

  void SetIcon(const Pixels& picture);

  static bool DrawsFrames() { return drawsFrames; }

  // One frame after another until the player or the game ends it.
  void Run();

 private:
  void HandleEvents();
  void HandleEvent(const SDL_Event& event);

  static inline bool drawsFrames = false;
  SDL_Window* window = nullptr;
  void* context = nullptr;
};

}  // namespace engine
