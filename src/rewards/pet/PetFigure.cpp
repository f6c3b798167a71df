#include "rewards/pet/PetFigure.h"

#include "engine/motion/Animation.h"
#include "engine/picture/Image.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "rewards/pet/PrizePetManager.h"
#include "state/GameConstants.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

void PetFigure::Describe(Description<PetFigure, Component>& it) {
  it.Fields(FIELD(petImage), FIELD(plays)).Operations(OPERATION(OnTap));
}
REGISTER(PetFigure);

void PetFigure::Show(int percent) {
  int story = GameConstants::currentStoryNumber;
  const PrizePetData* pet = PrizePetManager::GetPetForStory(story);
  node->SetActive(pet != nullptr);
  if (!pet) return;
  petImage->SetSprite(Sprite::FromPath(pet->petSprite + "Large"));
  jar = percent;
  if (percent == 0) std::erase(plays, "Eating");  // the jar would show it
  PrizePetManager::Instance().RequestPetAnimationBundleDownload(story, {this, &PetFigure::ComeAlive});
}

void PetFigure::ComeAlive(Template pet) {
  if (!pet || alive) return;
  alive = pet.Instantiate(node);
  alive->SetAnchors({0.5f, 0}, {0.5f, 0});
  petImage->node->SetActive(false);
  FillJar(jar);
  Enabled();
}

void PetFigure::Enabled() {
  if (!alive || !node->IsActiveInTree()) return;
  living.Stop();
  living = Start(Live());
}

void PetFigure::FillJar(int percent) {
  jar = percent;
  if (!alive) return;
  auto* coins = alive->FindBelow("Coins")->Need<SpriteRenderer>();
  coins->node->SetActive(percent > 0);
  int level = percent >= 100 ? 6 : std::clamp(percent / 20 + 1, 1, 5);
  coins->SetSprite(Sprite::FromPath(fmt::format("Toys/Pet/Coins{}", level)));
}

void PetFigure::Play(std::vector<std::string> movements) {
  plays = std::move(movements);
  next = 0;
  Enabled();
}

void PetFigure::OnTap() {
  if (!alive) return;
  SoundManager::Play("Pop");
  living.Stop();
  After(Move("Happy") * 2, {this, &PetFigure::Enabled});
}

Task PetFigure::Live() {
  while (next < plays.size()) {
    double seconds = Move(plays[next]);
    co_await Seconds(seconds);
    if (next + 1 < plays.size()) ++next;
  }
}

// All parts know the same movements.
double PetFigure::Move(const std::string& movement) {
  float seconds = 0;
  for (Animation* part : alive->AllBelow<Animation>()) {
    part->Play(movement);
    seconds = std::max(seconds, part->movements[movement].Length());
  }
  return seconds;
}

}  // namespace vym
