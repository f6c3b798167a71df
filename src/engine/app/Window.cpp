#include "engine/app/Window.h"

#include <SDL.h>
#include <malloc.h>

#include <map>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/picture/Drawing.h"
#include "engine/picture/Texture.h"
#include "engine/tree/Lifecycle.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Input.h"

namespace engine {

namespace {

// From the window's units to the game's screen, which may be letterboxed in it.
Vec2 OnScreen(SDL_Window* window, float x, float y) {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  Vec2 screen = Screen::Size(), size{float(width), float(height)};
  float scale = std::min(size.x / screen.x, size.y / screen.y);
  return (Vec2{x, size.y - y} - (size - screen * scale) / 2) / scale;
}

const std::map<SDL_Keycode, Key> keys = {
    {SDLK_RETURN, Key::Enter},  {SDLK_KP_ENTER, Key::Enter}, {SDLK_BACKSPACE, Key::Backspace},
    {SDLK_DELETE, Key::Delete}, {SDLK_LEFT, Key::Left},      {SDLK_RIGHT, Key::Right},
    {SDLK_HOME, Key::Home},     {SDLK_END, Key::End},
};

}  // namespace

Window::Window(const std::string& title, Kind kind) {
  // Without a graphics card each drawing takes memory and gives it back: not to the system, each time.
  mallopt(M_TRIM_THRESHOLD, 64 << 20);
  drawsFrames = kind != Kind::Still;
  if (kind != Kind::Seen) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
    throw std::runtime_error(std::string("there is nothing to draw on: ") + SDL_GetError());
  }
  std::string_view driver = SDL_GetCurrentVideoDriver();
  if (kind == Kind::Seen && !getenv("SDL_VIDEODRIVER") && (driver == "offscreen" || driver == "dummy")) {
    throw std::runtime_error(
        "There is no display here. tools/drive plays the game by commands, tools/shot makes pictures of it.");
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  SDL_Rect desk{0, 0, 1080, 1920};
  SDL_GetDisplayUsableBounds(0, &desk);
  Vec2 screen = Screen::Size();
  float scale = kind != Kind::Seen
                    ? 1
                    : std::min({1.f, 0.9f * float(desk.h) / screen.y, 0.9f * float(desk.w) / screen.x});
  window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            int(screen.x * scale), int(screen.y * scale),
                            SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  context = window ? SDL_GL_CreateContext(window) : nullptr;
  if (!context) throw std::runtime_error(std::string("there is nothing to draw on: ") + SDL_GetError());
  SDL_GL_SetSwapInterval(0);
  Node::MarkChanged();
}

Window::~Window() {
  Texture::Sweep();
  SDL_GL_DeleteContext(context);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Run() {
  double last = Clock::Real(), next = last;
  while (!App::QuitAsked()) {
    HandleEvents();
    double now = Clock::Real();
    App::Frame(now - last);
    last = now;
    // A frame that came late is not made up for.
    next = std::max(next + 1.0 / App::FramesPerSecond, Clock::Real());
    if (double rest = next - Clock::Real(); rest > 0) SDL_Delay(Uint32(rest * 1000));
  }
}

void Window::HandleEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) HandleEvent(event);
}

void Window::HandleEvent(const SDL_Event& event) {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  auto finger = [&] {
    return OnScreen(window, event.tfinger.x * float(width), event.tfinger.y * float(height));
  };
  auto mouse = [&](int x, int y) { return OnScreen(window, float(x), float(y)); };
  switch (event.type) {
    case SDL_QUIT: return App::Quit();
    case SDL_APP_LOWMEMORY: return Lifecycle::MemoryLow();
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) Input::PointerDown(mouse(event.button.x, event.button.y));
      return;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) Input::PointerUp(mouse(event.button.x, event.button.y));
      return;
    case SDL_MOUSEMOTION: return Input::PointerMoved(mouse(event.motion.x, event.motion.y));
    case SDL_FINGERDOWN: return Input::PointerDown(finger(), int(event.tfinger.fingerId));
    case SDL_FINGERMOTION: return Input::PointerMoved(finger(), int(event.tfinger.fingerId));
    case SDL_FINGERUP: return Input::PointerUp(finger(), int(event.tfinger.fingerId));
    case SDL_TEXTINPUT: return Input::TypeText(event.text.text);
    case SDL_KEYDOWN: {
      SDL_Keycode code = event.key.keysym.sym;
      if (code == SDLK_ESCAPE || code == SDLK_AC_BACK) return Input::BackKey();
      if (code == SDLK_a && (event.key.keysym.mod & KMOD_CTRL)) return Input::PressKey(Key::SelectAll);
      if (auto found = keys.find(code); found != keys.end()) Input::PressKey(found->second);
      return;
    }
    case SDL_WINDOWEVENT:
      switch (event.window.event) {
        case SDL_WINDOWEVENT_MINIMIZED: return App::SetInBackground(true);
        case SDL_WINDOWEVENT_RESTORED: return App::SetInBackground(false);
        case SDL_WINDOWEVENT_FOCUS_GAINED: return App::SetFocus(true);
        case SDL_WINDOWEVENT_FOCUS_LOST: return App::SetFocus(false);
        case SDL_WINDOWEVENT_EXPOSED:
        case SDL_WINDOWEVENT_SIZE_CHANGED: return Drawing::ShowAgain();
        default: return;
      }
    default: return;
  }
}

}  // namespace engine
