/*
 * Moves its node along a chain of cubic Bezier curves, one for each route, and scales it up on the
 * way. Enabled puts it, small and transparent, on the first point, then starts Fly, which waits
 * for the delay, shows it and takes the routes in order. With loop set, the delay and the whole
 * chain repeat.
 */
#include "engine/app/Clock.h"
#include "engine/picture/CanvasGroup.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

using namespace engine;

namespace vym {

// Flies along curves, growing, each through the four points that a route has as children.
class BezierFollow : public Component {
 public:
  static void Describe(Description<BezierFollow, Component>& it) {
    it.Fields(FIELD(routes), FIELD(speedModifier), FIELD(scaleFactor), FIELD(loop), FIELD(delay));
  }

 protected:
  void Enabled() override {
    // At least one route is needed: at(0) throws on an empty list.
    node->SetWorldPosition(routes.at(0)->Child(0)->WorldPosition());
    node->SetScale(0.2f);
    node->GetOrAdd<CanvasGroup>()->SetAlpha(0);
    Start(Fly());
  }

 private:
  Task Fly() {
    do {
      co_await Seconds(delay);
      node->Get<CanvasGroup>()->SetAlpha(1);
      for (size_t route = 0; route < routes.size(); ++route) {
        Vec2 p[4];
        // Points are read once as a route begins, so moving them during its flight has no effect
        // until the next round.
        for (int i = 0; i < 4; ++i) p[i] = routes[route]->Child(i)->WorldPosition();
        for (float t = 0; t < 1;) {
          co_await EndOfFrame();
          // Capped at 1, so that the last step lands exactly on the fourth point. With a
          // speedModifier of 0.5 a route takes about 2 seconds.
          t = std::min(1.f, t + Clock::Delta() * speedModifier);
          float u = 1 - t;
          node->SetWorldPosition(p[0] * (u * u * u) + p[1] * (3 * u * u * t) + p[2] * (3 * u * t * t) +
                                 p[3] * (t * t * t));
          node->SetScale(node->Scale().x + Clock::Delta() * scaleFactor);
        }
      }
      // Later rounds begin at 0.4, not at the 0.2 of the first; without this the growth would add
      // up from round to round.
      if (loop) node->SetScale(0.4f);
    } while (loop);
  }

  std::vector<Ref<Node>> routes;
  float speedModifier = 1, scaleFactor = 0, delay = 0;
  bool loop = false;
};
REGISTER(BezierFollow);

}  // namespace vym
