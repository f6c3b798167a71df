#include "rewards/pet/ProgressiveRewardsUI.h"

#include "engine/app/Screen.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "flow/Hold.h"
#include "rewards/pet/PetJar.h"
#include "rewards/pet/PetPopup.h"
#include "rewards/pet/PrizePetManager.h"
#include "rewards/pet/ProgressiveRewardsPopupToast.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/lines/SayDialog.h"
#include "story/lines/Writer.h"
#include "story/saves/SaveManager.h"
#include "ui/MathUtil.h"
#include "ui/SoundManager.h"
#include "ui/popups/PopupManager.h"

using namespace engine;

namespace vym {

static const Synced<bool> introduced{"progression_reward_ftue"};
static const OnDevice<int> knowsFullJar{"prizepet_howtoplay_shown"};

void ProgressiveRewardsUI::Describe(Description<ProgressiveRewardsUI, Component>& it) {
  it.Fields(FIELD(petImage), FIELD(petImageGray), FIELD(alert), FIELD(petRewardBox), FIELD(rewardsText),
            FIELD(coin), FIELD(maskRange))
      .Operations(OPERATION(OnTap));
}
REGISTER(ProgressiveRewardsUI);

// Only now is it known which story a scene tells that was opened by itself.
void ProgressiveRewardsUI::Started() {
  int story = GameConstants::currentStoryNumber;
  const PrizePetData* pet = PrizePetManager::GetPetForStory(story);
  if (!pet || !PetJar::IsThere()) return node->SetActive(false);
  petImage->SetSprite(Sprite::FromPath(pet->petSprite));
  petImageGray->SetSprite(Sprite::FromPath(pet->petSpriteGray));
  // So that it is alive when somebody looks.
  PrizePetManager::Instance().RequestPetAnimationBundleDownload(story);
  isThere = true;
  Enabled();
}

void ProgressiveRewardsUI::Enabled() {
  if (!isThere) return;
  SaveManager::OnSavePointAdded->AddOnce({this, &ProgressiveRewardsUI::OnSavePointAdded});
  coin->SetActive(false);  // it may have been on its way when the pet was hidden
  UpdateUI();
  if (!introduced) Start(Introduce());
  TellWhenFull();
}

void ProgressiveRewardsUI::Disabled() {
  SaveManager::OnSavePointAdded->Remove({this, &ProgressiveRewardsUI::OnSavePointAdded});
}

// --- Coins

void ProgressiveRewardsUI::OnSavePointAdded(int count) {
  if (PetJar::Award(count) > 0) Start(CatchCoin());
}

// A new place comes with most save points: the player looks there first.
Task ProgressiveRewardsUI::CatchCoin() {
  co_await Seconds(1.5);
  Vec2 jar = coin->AnchoredPosition();
  float side = node->WorldPosition().x > Screen::Size().x / 2 ? -1 : 1;  // out of the middle
  coin->SetActive(true);
  co_await Tween::Along(coin, {jar + Vec2{side * 420, -300}, jar + Vec2{side * 180, 140}, jar}, 0.7f)
      .Eased(Ease::InSine);
  coin->SetActive(false);
  coin->SetAnchoredPosition(jar);
  SoundManager::Play("Coin");
  Tween::PunchScale(petImage->node, {0.12f, -0.12f}, 0.5f, 4);
  Tween::PunchScale(petImageGray->node, {0.12f, -0.12f}, 0.5f, 4);
  UpdateUI();
  TellWhenFull();
}

void ProgressiveRewardsUI::UpdateUI() {
  bool full = PetJar::IsFull();
  petImage->SetFillAmount(full ? 1 : std::lerp(maskRange.x, maskRange.y, float(PetJar::Percent()) / 100));
  alert->SetActive(full);
  petRewardBox->SetActive(full);
  rewardsText->SetText(MathUtil::FormatNumber(PetJar::Claimable()));
}

// --- What it says by itself, when nothing else wants the player

// A line stands there to its end: no question, no outfits, and nobody is interrupted in the middle of a word.
static bool IsQuiet() {
  SayDialog* dialog = *SayDialog::ActiveSayDialog;
  Writer* writer = dialog ? dialog->GetWriter() : nullptr;
  return writer && writer->IsWaitingForInput() && !flow::Hold::IsOn() && !GameConstants::isStoreLoaded;
}

static bool HasSaved() { return PetJar::Coins() > 0; }

// Not among the first lines of a first story: its first coins are the moment to speak of them, and some
// stories bring those with their first line.
Task ProgressiveRewardsUI::Introduce() {
  co_await Seconds(20);
  co_await Until(&HasSaved);
  co_await Seconds(5);
  co_await Until(&IsQuiet);
  introduced = true;
  GameData::Save(true);
  Open("ProgressiveRewardsPopupFTUE");
}

void ProgressiveRewardsUI::TellWhenFull() {
  telling.Stop();
  if (PetJar::IsFull()) telling = Start(TellFullJar());
}

Task ProgressiveRewardsUI::TellFullJar() {
  if (knowsFullJar == 1) co_return;
  co_await Seconds(3);
  co_await Until(&IsQuiet);
  if (knowsFullJar == 1) co_return;
  auto* notice = PopupManager::Instance().Open<ProgressiveRewardsPopupToast>("ProgressiveRewardsPopupToast");
  if (!notice) co_return;
  notice->SetInfo({this, &ProgressiveRewardsUI::OnTap});
  notice->Show();
}

void ProgressiveRewardsUI::KnowsFullJar() {
  knowsFullJar = 1;
  GameData::Save(false);
}

// --- A look at the pet

void ProgressiveRewardsUI::OnTap() {
  if (PetJar::IsFull()) KnowsFullJar();
  Open("ProgressiveRewardsPopup");
}

// It comes out of the bar.
void ProgressiveRewardsUI::Open(const char* name) {
  auto* popup = PopupManager::Instance().Open<PetPopup>(name);
  if (!popup) return;
  popup->SetInfo(node, {this, &ProgressiveRewardsUI::OnRewardPopupClose});
  popup->Show();
  node->SetActive(false);
}

void ProgressiveRewardsUI::OnRewardPopupClose() { node->SetActive(true); }

}  // namespace vym
