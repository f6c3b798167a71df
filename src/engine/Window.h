#pragma once

#include <string>

struct SDL_Window;
union SDL_Event;

namespace engine {

// What the player looks at: a window in the shape of the game's screen, or a hidden one to draw pictures
// with. It opens before the launch and closes after its end.
class Window {
 public:
  enum class Kind { Seen, Hidden };
  explicit Window(const std::string& title, Kind kind = Kind::Seen);
  ~Window();
  Window(const Window&) = delete;

  // 60 frames a second until the player or the game ends it.
  void Run();

 private:
  void HandleEvents();
  void HandleEvent(const SDL_Event& event);

  SDL_Window* window = nullptr;
  void* context = nullptr;
};

}  // namespace engine
