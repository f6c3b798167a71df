#pragma once

#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Screen.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/tree/Node.h"
#include "engine/widgets/Input.h"
#include "engine/widgets/Widget.h"

// The player's finger on the game's screen, for any test that has an app running. Each step takes a frame.
class Finger {
 public:
  static engine::Vec2 On(const engine::Node* node) { return node->WorldRect().Center(); }

  static void Press(engine::Vec2 at) {
    engine::Input::PointerDown(at);
    Frame();
  }
  static void MoveTo(engine::Vec2 at) {
    engine::Input::PointerMoved(at);
    Frame();
  }
  static void Release() {
    engine::Input::PointerUp(engine::Input::Current().at);
    Frame();
  }
  static void Tap(engine::Vec2 at) {
    Press(at);
    Release();
  }
  static void Tap(const engine::Node* node) {
    if (Await(node)) Tap(On(node));
  }
  // What has only just come takes no taps yet, and what lies where something else was tapped needs a pause.
  // False when it goes meanwhile.
  static bool Await(engine::Ref<const engine::Node> node) {
    for (int i = 0; i < 36 && node && !engine::CanvasGroup::IsInteractable(node); ++i) Frame();
    if (!node) return false;
    bool isSamePlace = (On(node) - engine::Input::Current().at).Length() < 160;
    auto* widget = node->GetAbove<engine::Widget>();
    double pause = engine::Input::secondsToSettle, now = engine::Clock::Real();
    bool isNew = tapped != node || (widget && now < widget->RunningSince() + pause);
    while (isSamePlace && isNew && engine::Clock::Real() <= now + pause) Frame();
    tapped = node;
    return bool(node);
  }
  static void Drag(engine::Vec2 from, engine::Vec2 way, int frames = 10) {
    Press(from);
    for (int i = 1; i <= frames; ++i) MoveTo(from + way * (float(i) / float(frames)));
    Release();
  }

 private:
  static inline const engine::Node* tapped = nullptr;  // only to compare
  static void Frame() { engine::App::Frame(1 / 60.0); }
};
