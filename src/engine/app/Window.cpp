#include "engine/app/Window.h"

#include <SDL.h>
#include <malloc.h>

#include <map>
#include <optional>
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

using Keys = std::map<SDL_Keycode, Key>;
const Keys plainKeys = {
    {SDLK_RETURN, Key::Enter},        {SDLK_KP_ENTER, Key::Enter}, {SDLK_SPACE, Key::Space},
    {SDLK_BACKSPACE, Key::Backspace}, {SDLK_DELETE, Key::Delete},  {SDLK_LEFT, Key::Left},
    {SDLK_RIGHT, Key::Right},         {SDLK_HOME, Key::Home},      {SDLK_END, Key::End}};
const Keys shiftKeys = {{SDLK_LEFT, Key::SelectLeft},
                        {SDLK_RIGHT, Key::SelectRight},
                        {SDLK_HOME, Key::SelectHome},
                        {SDLK_END, Key::SelectEnd}};
const Keys controlKeys = {
    {SDLK_a, Key::SelectAll}, {SDLK_c, Key::Copy}, {SDLK_x, Key::Cut}, {SDLK_v, Key::Paste}};

std::optional<Key> KeyOf(const SDL_Keysym& pressed) {
  auto find = [&](const Keys& keys) {
    auto found = keys.find(pressed.sym);
    return found == keys.end() ? std::nullopt : std::optional(found->second);
  };
  if (pressed.mod & (KMOD_CTRL | KMOD_GUI)) return find(controlKeys);
  std::optional<Key> selects = pressed.mod & KMOD_SHIFT ? find(shiftKeys) : std::nullopt;
  return selects ? selects : find(plainKeys);
}

}  // namespace

Window::Window(const std::string& title, Kind kind) {
  // Without a graphics card each drawing takes memory and gives it back: not to the system, each time.
  mallopt(M_TRIM_THRESHOLD, 64 << 20);
  // One heap for all threads: each of some 25 would keep what it once needed.
  mallopt(M_ARENA_MAX, 1);
  drawsFrames = kind != Kind::Still;
  if (kind != Kind::Seen) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // only Run() would hear of Ctrl+C
  }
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
  // What is seen waits for the display.
  SDL_GL_SetSwapInterval(kind == Kind::Seen ? 1 : 0);
  Node::MarkChanged();
}

Window::~Window() {
  Texture::Sweep();
  SDL_GL_DeleteContext(context);
  SDL_DestroyWindow(window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::SetIcon(const Pixels& picture) {
  SDL_Surface* icon =
      SDL_CreateRGBSurfaceWithFormatFrom(const_cast<uint8_t*>(picture.rgba.data()), picture.width,
                                         picture.height, 32, picture.width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, icon);
  SDL_FreeSurface(icon);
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
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT) Input::PointerDown(mouse(event.button.x, event.button.y));
      return;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) Input::PointerUp(mouse(event.button.x, event.button.y));
      return;
    case SDL_MOUSEMOTION: return Input::PointerMoved(mouse(event.motion.x, event.motion.y));
    case SDL_MOUSEWHEEL: {
      int x = 0, y = 0;
      SDL_GetMouseState(&x, &y);
      Vec2 way{event.wheel.preciseX, -event.wheel.preciseY};
      if (SDL_GetModState() & KMOD_SHIFT) std::swap(way.x, way.y);
      return Input::Wheel(mouse(x, y), way);
    }
    case SDL_FINGERDOWN: return Input::PointerDown(finger(), int(event.tfinger.fingerId));
    case SDL_FINGERMOTION: return Input::PointerMoved(finger(), int(event.tfinger.fingerId));
    case SDL_FINGERUP: return Input::PointerUp(finger(), int(event.tfinger.fingerId));
    case SDL_TEXTINPUT: return Input::TypeText(event.text.text);
    case SDL_KEYDOWN: {
      SDL_Keycode code = event.key.keysym.sym;
      bool isBack = code == SDLK_ESCAPE || code == SDLK_AC_BACK;
      std::optional<Key> key = KeyOf(event.key.keysym);
      // Held, it moves or deletes in a text again and again; all else counts once.
      if (event.key.repeat && (isBack || key == Key::Enter || key == Key::Space)) return;
      if (isBack) return Input::BackKey();
      if (key) Input::PressKey(*key);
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
