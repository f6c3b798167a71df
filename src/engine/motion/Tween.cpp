#include "engine/motion/Tween.h"

#include "engine/app/Clock.h"
#include "engine/app/PerLaunch.h"
#include "engine/app/Random.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/picture/Image.h"
#include "engine/tree/Node.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"

namespace engine {

struct Tween::Run {
  Ref<Object> target;
  // Looks where things are when the movement begins, and gives what shows a share of the way.
  std::function<std::function<void(float)>()> begin;
  std::function<void(float)> show;
  float seconds = 0, delay = 0, offset = 0;  // offset: when it begins within a sequence
  engine::Ease ease = Ease::OutQuad;
  Curve curve;  // in place of the easing
  int times = 1;
  bool back = false, reversed = false, realTime = false, begun = false, over = false, inSequence = false;
  double passed = 0;
  Action onStart, onComplete;
  std::vector<std::shared_ptr<Run>> parts;  // of a sequence
  float lastStart = 0;                      // where Join puts the next part

  float Length() const {
    if (times < 0) return 1e9f;
    return delay + seconds * float(times);
  }
  float Eased(float share) const {
    return curve.empty() ? engine::Eased(ease, share) : ValueAt(curve, share);
  }
  // As it is after so many seconds.
  void Seek(double at) {
    if (over || !target || at < delay) return;
    if (!show) show = begin();
    if (!std::exchange(begun, true)) onStart();
    double round = seconds > 0 ? (at - delay) / seconds : times;
    bool done = seconds <= 0 || (times >= 0 && round >= times);
    float share = done ? 1 : float(round - std::floor(round));
    bool returning = back && (done ? times % 2 == 0 : int64_t(round) % 2 == 1);
    if (returning) share = 1 - share;
    show(reversed ? 1 - Eased(share) : Eased(share));
    if (!done || over || !target) return;
    over = true;
    onComplete();
  }
  void ShowStart() {
    if (show) show(reversed ? 1 : 0);
  }
  // What has no length was there at once, but is now to wait for its time.
  void HoldBack() {
    if (seconds > 0 || !target || reversed) return;
    ShowStart();
    show = nullptr;
  }
  void SeekParts(double at) {
    for (size_t i = 0; i < parts.size(); ++i) {
      auto part = parts[i];
      if (at >= part->offset) part->Seek(at - part->offset);
    }
  }
  void RewindParts(double to) {
    for (size_t i = parts.size(); i-- > 0;) {
      Run& part = *parts[i];
      if (to < part.offset + part.Length()) part.over = false;
      if (to < part.offset + part.delay && part.target) part.ShowStart();
    }
  }
};

struct Tween::State {
  std::vector<std::shared_ptr<Run>> running;
};

Tween::State& Tween::Current() {
  static PerLaunch<State> state;
  return state;
}

Tween Tween::Make(Object* target, float seconds, std::function<std::function<void(float)>()> begin) {
  auto run = std::make_shared<Run>();
  run->target = target;
  run->begin = std::move(begin);
  run->seconds = std::max(0.f, seconds);
  if (!target) {
    run->over = true;
    return Tween(run);
  }
  if (seconds <= 0) {
    run->show = run->begin();
    run->show(1);
  }
  Current().running.push_back(run);
  return Tween(run);
}

void Tween::Advance() {
  auto& running = Current().running;
  for (size_t i = 0, count = running.size(); i < count; ++i) {
    auto run = running[i];
    if (run->over || run->inSequence) continue;
    if (!run->target) {
      run->over = true;
      continue;
    }
    run->passed += run->realTime ? Clock::UnscaledDelta() : Clock::Delta();
    run->Seek(run->passed);
  }
  std::erase_if(running, [](const auto& run) { return run->over || run->inSequence; });
}

// --- What moves

template <class T>
Tween Tween::To(Object* target, T end, float seconds, std::function<T()> read, std::function<void(T)> write) {
  return Make(target, seconds, [=] {
    T start = read();
    return [=](float share) { write(share == 1 ? end : Mix(start, end, share)); };
  });
}

// From what the one operation says to the end, with the other.
template <class Thing, class Owner, class T>
Tween Tween::To(Thing* thing, T end, float seconds, T (Owner::*read)() const, void (Owner::*write)(T)) {
  return To<T>(
      thing, end, seconds, [=] { return (thing->*read)(); }, [=](T now) { (thing->*write)(now); });
}

Tween Tween::Move(Node* node, Vec2 end, float seconds) {
  return To(node, end, seconds, &Node::AnchoredPosition, &Node::SetAnchoredPosition);
}
Tween Tween::MoveX(Node* node, float end, float seconds) {
  return To<float>(
      node, end, seconds, [node] { return node->AnchoredPosition().x; },
      [node](float x) {
        node->SetAnchoredPosition({x, node->AnchoredPosition().y});
      });
}
Tween Tween::MoveY(Node* node, float end, float seconds) {
  return To<float>(
      node, end, seconds, [node] { return node->AnchoredPosition().y; },
      [node](float y) {
        node->SetAnchoredPosition({node->AnchoredPosition().x, y});
      });
}
Tween Tween::MoveLocal(Node* node, Vec2 end, float seconds) {
  return To(node, end, seconds, &Node::LocalPosition, &Node::SetLocalPosition);
}
Tween Tween::MoveWorld(Node* node, Vec2 end, float seconds) {
  return To(node, end, seconds, &Node::WorldPosition, &Node::SetWorldPosition);
}
Tween Tween::Scale(Node* node, Vec2 end, float seconds) {
  return To(node, end, seconds, &Node::Scale, &Node::SetScale);
}
Tween Tween::Rotate(Node* node, float end, float seconds) {
  return To(node, end, seconds, &Node::Rotation, &Node::SetRotation);
}
Tween Tween::Turn(Node* node, float end, float seconds) {
  return To(node, end, seconds, &Node::Turn, &Node::SetTurn);
}
Tween Tween::Size(Node* node, Vec2 end, float seconds) {
  return To(node, end, seconds, &Node::SizeDelta, &Node::SetSizeDelta);
}
Tween Tween::Fade(Visual* visual, float end, float seconds) {
  return To(visual, end, seconds, &Visual::Alpha, &Visual::SetAlpha);
}
Tween Tween::Fade(CanvasGroup* group, float end, float seconds) {
  return To(group, end, seconds, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha);
}
Tween Tween::Colour(Visual* visual, Color end, float seconds) {
  return To(visual, end, seconds, &Visual::GetColor, &Visual::SetColor);
}
Tween Tween::Fill(Image* image, float end, float seconds) {
  return To(image, end, seconds, &Image::FillAmount, &Image::SetFillAmount);
}
Tween Tween::Slide(Slider* slider, float end, float seconds) {
  return To(slider, end, seconds, &Slider::Value, &Slider::SetValue);
}
Tween Tween::Scroll(ScrollView* list, Vec2 end, float seconds) {
  return To(list, end, seconds, &ScrollView::Position, &ScrollView::SetPosition);
}
Tween Tween::Value(Object* owner, float from, float to, float seconds, ActionWith<float> change) {
  return To<float>(
      owner, to, seconds, [from] { return from; }, [change](float value) { change(value); });
}
Tween Tween::Count(Object* owner, int from, int to, float seconds, ActionWith<int> change) {
  return Make(owner, seconds, [=] {
    return [=, told = std::optional<int>()](float share) mutable {
      int now = from + int(std::lround(double(to - from) * share));
      if (told != now) change(*(told = now));
    };
  });
}
Tween Tween::Call(Object* owner, float afterSeconds, Action action) {
  return Make(owner, std::max(afterSeconds, 1e-6f), [] { return [](float) {}; })
      .OnComplete(std::move(action));
}

// A smooth curve through the points, each part leaving one in the direction of its neighbours.
Vec2 Tween::PointAlong(const std::vector<Vec2>& points, float share) {
  if (points.empty()) return {};
  int last = int(points.size()) - 1;
  float place = share * float(last);
  int from = std::clamp(int(place), 0, std::max(0, last - 1));
  auto at = [&](int i) { return points[size_t(std::clamp(i, 0, last))]; };
  Vec2 a = at(from - 1), b = at(from), c = at(from + 1), d = at(from + 2);
  float t = place - float(from);
  return (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) +
          (b * 3 - a - c * 3 + d) * (t * t * t)) *
         0.5f;
}
Tween Tween::Along(Node* node, std::vector<Vec2> points, float seconds) {
  if (points.empty()) return Make(nullptr, 0, {});
  return Make(node, seconds, [node, points = std::move(points)] {
    return [node, points](float share) { node->SetLocalPosition(PointAlong(points, share)); };
  });
}

// From 1 to -elasticity and back, less each time.
static float Swing(float share, int swings, float elasticity) {
  float wave = std::sin(share * float(std::max(1, swings)) * 3.1415927f) * (1 - share);
  return wave < 0 ? wave * elasticity : wave;
}
Tween Tween::PunchPosition(Node* node, Vec2 reach, float seconds, int swings, float elasticity) {
  return Make(node, seconds, [=] {
    return [=, rest = node->LocalPosition()](float t) {
      node->SetLocalPosition(rest + reach * Swing(t, swings, elasticity));
    };
  });
}
Tween Tween::PunchScale(Node* node, Vec2 reach, float seconds, int swings, float elasticity) {
  return Make(node, seconds, [=] {
    return
        [=, rest = node->Scale()](float t) { node->SetScale(rest + reach * Swing(t, swings, elasticity)); };
  });
}
Tween Tween::PunchRotation(Node* node, float degrees, float seconds, int swings, float elasticity) {
  return Make(node, seconds, [=] {
    return [=, rest = node->Rotation()](float t) {
      node->SetRotation(rest + degrees * Swing(t, swings, elasticity));
    };
  });
}
Tween Tween::Shake(Node* node, Vec2 reach, float seconds) {
  return Make(node, seconds, [=] {
    return [=, rest = node->LocalPosition(), shown = node->LocalPosition()](float t) mutable {
      if (node->LocalPosition() != shown) rest = node->LocalPosition();  // it is on its way somewhere
      Vec2 aside{Random::Range(-1.f, 1.f), Random::Range(-1.f, 1.f)};
      shown = rest + reach * aside * (1 - t);
      node->SetLocalPosition(shown);
    };
  });
}

// --- How it runs

Tween Tween::Eased(Ease ease) const { return run->ease = ease, *this; }
Tween Tween::Eased(Curve curve) const { return run->curve = std::move(curve), *this; }
Tween Tween::Delayed(float seconds) const {
  run->delay = seconds;
  run->HoldBack();
  return *this;
}
Tween Tween::OnRealTime() const { return run->realTime = true, *this; }
Tween Tween::Repeated(int times) const { return run->times = times, *this; }
Tween Tween::BackAndForth(int times) const { return run->times = times, run->back = true, *this; }
Tween Tween::OnStart(Action action) const { return run->onStart = std::move(action), *this; }
Tween Tween::OnComplete(Action action) const { return run->onComplete = std::move(action), *this; }

Tween Tween::From() const {
  run->reversed = true;
  if (!run->target || run->show) return *this;
  run->show = run->begin();
  run->show(1);  // there already before its first step
  return *this;
}

Tween Tween::Sequence(Object* owner) {
  Tween sequence = Make(owner, 1e-6f, {});
  sequence.run->ease = Ease::Linear;
  auto* run = sequence.run.get();
  run->begin = [run] {
    return [run, before = 0.0](float share) mutable {
      double now = share == 1 ? 1e9 : double(share) * run->seconds;
      if (now < before) {
        if (!run->back) run->SeekParts(1e9);  // what the last frame left of the round
        run->RewindParts(now);
      }
      before = now;
      run->SeekParts(now);
    };
  };
  return sequence;
}
Tween Tween::Insert(float at, const Tween& next) const {
  next.run->inSequence = true;
  next.run->HoldBack();
  next.run->offset = run->lastStart = at;
  run->parts.push_back(next.run);
  run->seconds = std::max(run->seconds, at + next.run->Length());
  return *this;
}
Tween Tween::Append(const Tween& next) const { return Insert(run->parts.empty() ? 0 : run->seconds, next); }
Tween Tween::Join(const Tween& next) const { return Insert(run->lastStart, next); }

void Tween::Kill(bool complete) const {
  if (!IsPlaying()) return;
  if (complete && run->times >= 0) run->Seek(1e9);
  run->over = true;
  run->target = nullptr;  // no sequence brings it back
}

bool Tween::IsPlaying() const { return run && !run->over && run->target; }

void Tween::KillAll(const Object* target, bool complete) {
  auto running = Current().running;
  for (size_t i = 0; i < running.size(); ++i) {
    auto run = running[i];
    running.insert(running.end(), run->parts.begin(), run->parts.end());
    if (run->target == target) Tween(run).Kill(complete);
  }
}

}  // namespace engine
