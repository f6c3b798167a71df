/*
 * Carries one mole through a visit to its hole. ShowMole raises isUp and starts a timed task,
 * which ends in Hide unless Hit comes first. Whichever of the two comes first lowers isUp, and the
 * other then finds nothing to do.
 */
#include "minigames/moles/WAMMole.h"

#include "engine/app/Random.h"
#include "engine/motion/Animation.h"
#include "engine/template/Describe.h"

using namespace engine;

namespace vym {

void WAMMole::Describe(Description<WAMMole, Component>&) {}
REGISTER(WAMMole);

// All parts of the toy know the same movements.
void WAMMole::Play(const std::string& movement) {
  for (Animation* part : node->AllBelow<Animation>()) part->Play(movement);
}

// A mole on its way down has isUp false already, so its parts must also have stopped moving.
bool WAMMole::IsFree() const {
  auto parts = node->AllBelow<Animation>();
  return !isUp && std::ranges::none_of(parts, [](const Animation* part) { return !part->Playing().empty(); });
}

void WAMMole::Created() {
  sign = node->FindBelow("Sign");
  sign->SetActive(false);
}

void WAMMole::ShowMole(float showDuration, bool isFriend) {
  isUp = true;
  sign->SetActive(isFriend);
  Play("MoleShow");
  looking = Start(LookAround(showDuration));
}

// Whoever has the time teases the player.
Task WAMMole::LookAround(float seconds) {
  constexpr float coming = 0.5f, teasing = 0.8f;
  co_await Seconds(coming);
  // The tease is taken out of the stay: 3 seconds become 0.5 + 0.8 + 1.7, or 0.5 + 2.5 without it.
  if (seconds > coming + teasing && Random::Range(0, 2) == 0) {
    Play("MoleTease");
    co_await Seconds(teasing);
    seconds -= teasing;
  }
  co_await Seconds(seconds - coming);
  Hide();
}

bool WAMMole::Hit() {
  if (!isUp) return false;
  static constexpr const char* endings[] = {"MoleSmack", "MoleWhack", "MoleThud"};
  isUp = false;
  looking.Stop();
  Play(endings[Random::Range(0, int(std::size(endings)))]);
  return true;
}

void WAMMole::Hide() {
  if (!std::exchange(isUp, false)) return;
  looking.Stop();
  Play("MoleHide");
}

}  // namespace vym
