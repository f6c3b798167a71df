/*
 * Turns its node in jumps, by the time that has passed within the round.
 */
#include "engine/widgets/Spinner.h"

#include <cmath>

#include "engine/app/Clock.h"
#include "engine/template/Describe.h"
#include "engine/tree/Node.h"

namespace engine {

void Spinner::Describe(Description<Spinner, Component>& it) { it.Fields(FIELD(steps), FIELD(secondsARound)); }
REGISTER(Spinner);

void Spinner::EachFrame() {
  passed = std::fmod(passed + Clock::UnscaledDelta(), secondsARound);
  // With 8 steps in 0.9 seconds, 0.25 seconds are 2.2 steps, cut to 2: -90 degrees.
  float angle = -360 * std::floor(passed / secondsARound * float(steps)) / float(steps);
  if (node->Rotation() != angle) node->SetRotation(angle);  // between steps nothing is drawn anew
}

}  // namespace engine
