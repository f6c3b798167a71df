#include "rewards/hub/PlayAndEarnPopup.h"

#include "analytics/EventContext.h"
#include "analytics/events/RewardEvents.h"
#include "engine/motion/Tween.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/kit/ToggleGameObject.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void PlayAndEarnPopup::Describe(Description<PlayAndEarnPopup, MiniGamePopup>& it) {
  it.Fields(FIELD(yesTick), FIELD(noTick), FIELD(content), FIELD(descText))
      .Operations(OPERATION(OnYesClick), OPERATION(OnNoClick));
}
REGISTER(PlayAndEarnPopup);

void PlayAndEarnPopup::SetInfo(const RewardGame& its, Action onClose) {
  MiniGamePopup::SetInfo(its, std::move(onClose));
  SetInfo(EventContext::Screens().rewardsHub);
}

void PlayAndEarnPopup::SetInfo(const std::string& from, ActionWith<bool> then, Node* target) {
  game = RewardGame::Of(RewardGame::Type::PLAY_EARN);
  source = from;
  onAnswer = std::move(then);
  flyTo = target;
  isOn = !GameConstants::HasAdsConscent(false);
  yesTick->SetInfo(isOn);
  noTick->SetInfo(!isOn);
  LocalizeConstants::SetCentredText(
      descText,
      LocalizeConstants::Filled(isOn ? "play_earn_body_2" : "play_earn_body_off",
                                fmt::format("<b>{}</b>", int(DynamicConstants::InGameAdRewardCoin))));
}

void PlayAndEarnPopup::Show() {
  MiniGamePopup::Show();
  if (source == "ingame_auto")
    EventContext::SetPlayAndEarnPopupCount(EventContext::GetPlayAndEarnPopupCount() + 1);
  TellEvent("shown");
}

void PlayAndEarnPopup::Answer(bool on, const std::string& button) {
  if (std::exchange(answered, true)) return;
  isOn = on;
  yesTick->SetInfo(on);
  noTick->SetInfo(!on);
  GameConstants::SetShowAdsConscentStatus(!on);
  GameData::Save(true);
  TellEvent("tap", button);
  if (!flyTo) return End();
  constexpr float seconds = 0.2f;
  Tween::MoveWorld(content, flyTo->WorldPosition(), seconds).Eased(Ease::InSine);
  Tween::Scale(content, 0, seconds).Eased(Ease::InSine).OnComplete({this, &PlayAndEarnPopup::End});
}

void PlayAndEarnPopup::End() {
  MiniGamePopup::Close();
  std::exchange(onAnswer, {})(isOn);
}

void PlayAndEarnPopup::TellEvent(const std::string& action, const std::string& button) const {
  RewardEvents::TriggerPlayAndEarnEvents(action, source, isOn ? "on" : "off", button);
}

}  // namespace vym
