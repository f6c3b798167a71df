#include "engine/widgets/Input.h"

#include <SDL.h>

#include "engine/app/Clock.h"
#include "engine/app/Failure.h"
#include "engine/app/Screen.h"
#include "engine/layout/Layout.h"
#include "engine/picture/Canvas.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Visual.h"

namespace engine {

namespace {

// What a finger may tremble without dragging, in units of a 1080 x 1920 screen.
constexpr float tapSlack = 20;
// Taps on one place that follow each other faster belong together, for so many seconds.
constexpr double tapPause = 0.5, longestTap = 2.5;
// How far a thumb strays that taps along, in the same units.
constexpr float samePlace = 150;
// Who pauses for longer does not tap along any more: a long line takes its time.
constexpr double readingPause = 6;

Component* TouchableOn(const Node* node, bool (*fits)(const Touchable&, Vec2), Vec2 direction = {}) {
  for (Component* component : node->Components()) {
    Touchable* touchable = component->IsRunning() ? component->AsTouchable() : nullptr;
    if (touchable && fits(*touchable, direction)) return component;
  }
  return nullptr;
}

// The nearest here or above that wants it.
Component* FindTaker(const Node* node, bool (*fits)(const Touchable&, Vec2), Vec2 direction = {}) {
  for (; node; node = node->Parent()) {
    if (Component* found = TouchableOn(node, fits, direction)) return found;
  }
  return nullptr;
}

// In the order of drawing, so that the last one is the topmost.
void CollectUnder(Node* node, Vec2 at, std::vector<Node*>& found) {
  if (!node->IsActiveInTree() || node->IsDying() || !Layout::Knows(node)) return;
  const Affine& place = node->World();
  if (std::abs(place.a * place.d - place.b * place.c) < 1e-7f) return;  // seen edge-on
  bool surface = false, open = true;
  for (Component* component : node->Components()) {
    if (!component->IsRunning() || component->IsDying()) continue;
    if (auto* group = dynamic_cast<CanvasGroup*>(component); group && !group->blocksTouches) return;
    if (Visual* visual = component->AsVisual()) surface |= visual->catchesTouch;
    if (Touchable* touchable = component->AsTouchable()) {
      surface = true;
      open &= touchable->LetsThrough(at);
    }
  }
  if (surface && node->LocalRect().Contains(place.Inverse() * at)) found.push_back(node);
  if (!open) return;
  for (Node* child : node->Children()) CollectUnder(child, at, found);
}

float InReferenceUnits(Vec2 way) {
  Vec2 screen = Screen::Size();
  return way.Length() / std::sqrt(screen.x / 1080 * screen.y / 1920);
}

}  // namespace

struct Input::Finger {
  Pointer pointer;
  Ref<Node> touched;
  Ref<Component> pressed, dragged;
  bool settled = false;  // whether it has been decided who is dragged
};

struct Input::State {
  struct Notice {
    enum Kind { Down, Moved, Up, Wheel, Text, KeyPress } kind;
    int id = 0;
    Vec2 at;
    std::string text;
    Key key{};
    Vec2 way{};
  };
  std::vector<Notice> notices;
  std::vector<std::unique_ptr<Finger>> fingers;
  struct {
    Ref<Component> taker;
    Vec2 at;
    double began = -longestTap, over = -tapPause;  // when it was tapped last, and when any finger left
  } tapped;
  double readsOnUntil = 0;
  struct {
    Ref<Component> taker;
    double since = 0;  // 0: it lay there before
  } there;             // where one taps to read on
  const Pointer* current = nullptr;
  int latest = 0;  // the finger that was heard of last
  Ref<Component> selected;
  bool backComes = false, back = false, goesOn = false;

  Finger& Get(int id) {
    for (auto& finger : fingers) {
      if (finger->pointer.id == id) return *finger;
    }
    fingers.push_back(std::make_unique<Finger>());
    fingers.back()->pointer.id = id;
    return *fingers.back();
  }
};

Input::State& Input::Now() {
  static PerLaunch<State> state;
  return state;
}

// --- Told from outside

void Input::PointerDown(Vec2 at, int id) { Now().notices.push_back({State::Notice::Down, id, at}); }
void Input::PointerMoved(Vec2 at, int id) { Now().notices.push_back({State::Notice::Moved, id, at}); }
void Input::PointerUp(Vec2 at, int id) { Now().notices.push_back({State::Notice::Up, id, at}); }
void Input::Wheel(Vec2 at, Vec2 way) { Now().notices.push_back({State::Notice::Wheel, 0, at, {}, {}, way}); }
void Input::BackKey() { Now().backComes = true; }
void Input::TypeText(std::string text) {
  Now().notices.push_back({State::Notice::Text, 0, {}, std::move(text)});
}
void Input::PressKey(Key key) { Now().notices.push_back({State::Notice::KeyPress, 0, {}, {}, key}); }

// --- What comes up where one taps to read on

void Input::ReadOn() { Now().readsOnUntil = Clock::Real() + readingPause; }

// It may be new, or have lain below something that is gone, or be the same button with another text.
void Input::WatchPlace() {
  State& now = Now();
  if (Clock::Real() >= now.readsOnUntil) return;
  Component* taker = TapTakerAt(now.tapped.at);
  if (now.there.taker != taker) {
    now.there = {taker, Clock::Real()};
  } else if (taker && taker->RunningSince() >= now.tapped.over) {
    now.there.since = std::max(now.there.since, taker->RunningSince());
  }
}

// Whether it takes a tap there.
bool Input::HasSettled(Component* taker, Vec2 at) {
  WatchPlace();
  State& now = Now();
  auto& there = now.there;
  bool readsOn = Clock::Real() < now.readsOnUntil && InReferenceUnits(at - now.tapped.at) <= samePlace;
  now.readsOnUntil = readsOn ? Clock::Real() + readingPause : 0;
  if (!taker || !readsOn) {
    there = {taker};
  } else if (there.taker != taker) {
    there = {taker, taker->RunningSince()};
  }
  return there.since == 0 || Clock::Real() >= there.since + secondsToSettle;
}

// --- A frame's input

template <class Step>
static void Tell(const Ref<Component>& component, Step step) {
  if (component && component->IsRunning() && !component->IsDying())
    Failure::Guard("touch", [&] { step(*component->AsTouchable()); });
}

static void Roll(Vec2 at, Vec2 way) {
  std::vector<Node*> under = Input::Under(at);
  Ref<Component> taker = FindTaker(
      under.empty() ? nullptr : under.front(),
      [](const Touchable& t, Vec2 direction) { return t.WantsWheel(direction); }, way);
  Tell(taker, [&](Touchable& touchable) { touchable.Wheeled(way); });
}

void Input::Dispatch() {
  State& now = Now();
  now.back = std::exchange(now.backComes, false);
  now.goesOn = false;
  std::erase_if(now.fingers, [&](const auto& finger) {
    return !finger->pointer.isDown && finger->pointer.id != now.latest;
  });
  for (auto& finger : now.fingers) {
    finger->pointer.moved = {};
    finger->pointer.wentDown = finger->pointer.wentUp = false;
  }
  WatchPlace();
  auto notices = std::exchange(now.notices, {});
  for (const State::Notice& notice : notices) {
    if (notice.kind >= State::Notice::Text) {
      Component* taker = now.selected;
      if (taker && (!taker->IsRunning() || taker->IsDying())) taker = nullptr;
      bool isFree = !taker || !taker->AsTouchable()->WantsKeyboard();
      bool isOn =
          notice.kind == State::Notice::KeyPress && (notice.key == Key::Enter || notice.key == Key::Space);
      now.goesOn |= isFree && isOn;
      if (!taker) continue;
      Failure::Guard("typing", [&] {
        if (notice.kind == State::Notice::Text) taker->AsTouchable()->Typed(notice.text);
        if (notice.kind == State::Notice::KeyPress) taker->AsTouchable()->KeyPressed(notice.key);
      });
      continue;
    }
    if (notice.kind == State::Notice::Wheel) {
      Roll(notice.at, notice.way);
      continue;
    }
    Finger& finger = now.Get(notice.id);
    now.latest = notice.id;
    Pointer& pointer = finger.pointer;
    if (notice.kind == State::Notice::Up && !pointer.isDown) continue;
    Vec2 frameWay = pointer.moved;
    pointer.moved = notice.kind == State::Notice::Down ? Vec2{} : notice.at - pointer.at;
    pointer.at = notice.at;
    now.current = &pointer;
    if (notice.kind == State::Notice::Down) Down(finger);
    if (notice.kind != State::Notice::Down && pointer.isDown) Moved(finger);
    if (notice.kind == State::Notice::Up) Up(finger);
    now.current = nullptr;
    pointer.moved += frameWay;
  }
}

void Input::Down(Finger& finger) {
  Pointer& pointer = finger.pointer;
  pointer.pressedAt = pointer.at;
  pointer.travelled = 0;
  pointer.isDown = pointer.wentDown = true;
  auto under = Under(pointer.at);
  Node* top = under.empty() ? nullptr : under.front();
  finger.touched = top;
  finger.dragged = nullptr;
  finger.settled = false;
  finger.pressed = FindTaker(top, [](const Touchable& t, Vec2) { return t.WantsTaps(); });
  if (!HasSettled(finger.pressed, pointer.at)) finger.pressed = nullptr;
  // Who taps again and again means what was there at first, not what has come up under the finger.
  auto& last = Now().tapped;
  double now = Clock::Real();
  bool isSameTap = now < last.over + tapPause && now < last.began + longestTap &&
                   InReferenceUnits(pointer.at - last.at) <= tapSlack;
  if (isSameTap && finger.pressed != last.taker) {
    finger.pressed = nullptr;
  } else if (finger.pressed || !isSameTap) {
    last = {finger.pressed, pointer.at, finger.pressed ? now : -longestTap, now};
  }
  Component* chosen = FindTaker(top, [](const Touchable& t, Vec2) { return t.WantsSelection(); });
  Select(chosen ? chosen->node : nullptr);
  Tell(finger.pressed, [&](Touchable& touchable) { touchable.Pressed(pointer); });
}

void Input::Moved(Finger& finger) {
  Pointer& pointer = finger.pointer;
  Vec2 way = pointer.at - pointer.pressedAt;
  pointer.travelled = std::max(pointer.travelled, InReferenceUnits(way));
  if (!finger.settled && pointer.travelled > tapSlack) {
    finger.settled = true;
    finger.dragged = FindTaker(
        finger.touched, [](const Touchable& t, Vec2 direction) { return t.WantsDrag(direction); }, way);
    for (auto& other : Now().fingers) {
      if (other.get() != &finger && other->dragged && other->dragged == finger.dragged)
        finger.dragged = nullptr;  // one finger at a time
    }
    if (finger.dragged && finger.dragged != finger.pressed) {
      Tell(finger.pressed, [&](Touchable& touchable) { touchable.Released(pointer); });
      finger.pressed = nullptr;
    }
    Tell(finger.dragged, [&](Touchable& touchable) { touchable.DragBegan(pointer); });
  }
  if (pointer.moved != Vec2{}) Tell(finger.dragged, [&](Touchable& t) { t.Dragged(pointer); });
}

void Input::Up(Finger& finger) {
  Pointer& pointer = finger.pointer;
  pointer.isDown = false;
  pointer.wentUp = true;
  Now().tapped.over = finger.dragged ? -tapPause : Clock::Real();
  Ref<Component> pressed = std::exchange(finger.pressed, nullptr);
  Ref<Component> dragged = std::exchange(finger.dragged, nullptr);
  Tell(dragged, [&](Touchable& touchable) { touchable.DragEnded(pointer); });
  Tell(pressed, [&](Touchable& touchable) { touchable.Released(pointer); });
  if (!pressed || dragged) return;
  if (pressed == TapTakerAt(pointer.at))
    Tell(pressed, [&](Touchable& touchable) { touchable.Tapped(pointer); });
}

// --- For the game

const Pointer& Input::Current() { return Now().current ? *Now().current : Now().Get(Now().latest).pointer; }

Vec2 Input::PointerIn(const Node* node) { return node->World().Inverse() * Current().at; }

std::vector<Node*> Input::Under(Vec2 at) {
  std::vector<Node*> found;
  for (Canvas* canvas : Canvas::InDrawingOrder()) CollectUnder(canvas->node, at, found);
  std::reverse(found.begin(), found.end());
  return found;
}

Component* Input::TapTakerAt(Vec2 at) {
  std::vector<Node*> under = Under(at);
  return FindTaker(under.empty() ? nullptr : under.front(),
                   [](const Touchable& t, Vec2) { return t.WantsTaps(); });
}

bool Input::IsBackPressed() { return Now().back; }
bool Input::GoesOn() { return Now().goesOn; }
bool Input::TakeBack() { return std::exchange(Now().back, false); }

Node* Input::Selected() {
  const Ref<Component>& selected = Now().selected;
  return selected ? selected->node : nullptr;
}

void Input::Select(Node* node) {
  Component* next =
      node ? TouchableOn(node, [](const Touchable& t, Vec2) { return t.WantsSelection(); }) : nullptr;
  Ref<Component>& selected = Now().selected;
  if (selected == next) return;
  Ref<Component> former = selected;
  selected = next;
  Tell(former, [](Touchable& touchable) { touchable.Deselected(); });
  Tell(next, [](Touchable& touchable) { touchable.Selected(); });
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  // On a phone this brings up the system's keyboard.
  if (next && next->AsTouchable()->WantsKeyboard()) {
    SDL_StartTextInput();
  } else {
    SDL_StopTextInput();
  }
}

}  // namespace engine
