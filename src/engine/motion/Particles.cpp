#include "engine/motion/Particles.h"

#include "engine/app/Clock.h"
#include "engine/app/Random.h"
#include "engine/picture/Painter.h"
#include "engine/template/Describe.h"

namespace engine {

void Particles::Describe(Description<Particles, Visual>& it) {
  it.Fields(FIELD(sprites), FIELD(colors), FIELD(burst), FIELD(rate), FIELD(playsAtOnce), FIELD(flutters),
            FIELD(life), FIELD(speed), FIELD(size), FIELD(spin), FIELD(area), FIELD(direction), FIELD(spread),
            FIELD(gravity), FIELD(drag))
      .Operations(OPERATION(Play), OPERATION(Stop), OPERATION(SetRate));
}
REGISTER(Particles);

template <class T>
static T OneOf(const std::vector<T>& list) {
  return list.empty() ? T() : list[size_t(Random::Range(0, int(list.size())))];
}
static float Within(Vec2 range) { return Random::Range(range.x, range.y); }

void Particles::Play() {
  playing = true;
  due = 0;
  for (int i = 0; i < burst; ++i) Emit();
}

void Particles::Emit() {
  float angle = (direction + Random::Range(-0.5f, 0.5f) * spread) * 0.017453293f;
  flying.push_back({.at = area * Vec2{Random::Range(-0.5f, 0.5f), Random::Range(-0.5f, 0.5f)},
                    .speed = Vec2{std::cos(angle), std::sin(angle)} * Within(speed),
                    .age = 0,
                    .life = std::max(0.01f, Within(life)),
                    .size = Within(size),
                    .angle = Random::Range(0.f, 360.f),
                    .spin = Within(spin),
                    .sprite = OneOf(sprites),
                    .color = OneOf(colors)});
}

void Particles::Enabled() {
  if (playsAtOnce) Play();
}

void Particles::Disabled() {
  playing = false;
  flying.clear();
}

void Particles::EachFrame() {
  if (!IsAlive()) return;
  float seconds = Clock::UnscaledDelta();
  for (Particle& particle : flying) {
    particle.age += seconds;
    particle.speed = particle.speed * std::pow(1 - drag, seconds) - Vec2{0, gravity * seconds};
    particle.at += particle.speed * seconds;
    particle.angle += particle.spin * seconds;
  }
  std::erase_if(flying, [](const Particle& particle) { return particle.age >= particle.life; });
  if (playing) {
    for (due += rate * seconds; due >= 1; --due) Emit();
    playing = rate > 0;
  }
  Node::MarkChanged();
}

void Particles::Draw(Painter& painter) {
  for (const Particle& particle : flying) {
    float left = 1 - particle.age / particle.life;
    Vec2 half = Vec2{particle.size, particle.size} / 2;
    Rect uv{{0, 0}, {1, 1}};
    if (particle.sprite) {
      Vec2 own = particle.sprite.Size();
      half = half * own / std::max(own.x, own.y);
      uv = particle.sprite.Uv();
    } else {
      half.y *= 0.6f;
    }
    if (flutters) half.y *= std::cos(particle.age * 7 + particle.spin);
    Affine place = Affine::Placed(particle.at, {1, 1}, particle.angle);
    Color tint = color * particle.color.WithAlpha(particle.color.a * std::min(1.f, left * 4));
    auto corners = Corners({-half, half * 2}, uv, tint);
    for (Vertex& corner : corners) corner.at = place * corner.at;
    painter.Quads(particle.sprite ? particle.sprite.GetTexture() : nullptr, corners);
  }
}

}  // namespace engine
