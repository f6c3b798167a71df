#include "ui/popups/UIManager.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "engine/template/Describe.h"
#include "engine/tree/Scenes.h"
#include "engine/tree/Survivors.h"
#include "engine/widgets/Input.h"
#include "services/Reviews.h"
#include "services/ads/ConsentForm.h"
#include "state/GameConstants.h"
#include "ui/SceneUtils.h"
#include "ui/popups/OkayEmoticonPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

PerLaunch<Event<>> UIManager::DeviceBackButtonDelegate;
PerLaunch<Ref<UIManager>> UIManager::instance;

void UIManager::Describe(Description<UIManager, Component>&) {}
REGISTER(UIManager);

void UIManager::Created() { Survivors::KeepFirst(this, instance); }

void UIManager::EachFrame() {
  if (Input::TakeBack()) LeadBackKey();
}

bool UIManager::Offer(TakesBack::BackTurn turn) {
  return std::ranges::any_of(Scenes::FindAll<TakesBack>(), [turn](TakesBack* taker) {
    return taker->TurnForBack() == turn && taker->OnBackKey();
  });
}

void UIManager::LeadBackKey() {
  using Turn = TakesBack::BackTurn;
  if (Scenes::Find<services::ConsentForm>()) return;  // it wants an answer
  if (auto* sheet = Scenes::Find<services::ReviewSheet>()) return sheet->Close();
  if (Offer(Turn::MiniGame)) return;
  DeviceBackButtonDelegate->Raise();
  if (GameConstants::SceneLoading) return;
  Popup* popup = PopupManager::Instance().GetActivePopup();
  if (popup && popup->node->IsActive()) return popup->Close();
  if (Offer(Turn::Store) || Offer(Turn::Panel) || Offer(Turn::Screen)) return;
  if (Scenes::ActiveName() == "_StoriesSelection") {
    Scenes::Load("IntroScreen");
  }
}

void UIManager::ShowNoInternetPopup(const std::string& source, Action okEvent, const std::string& button_name,
                                    const Place& chapter) {
  if (auto* notice = PopupManager::Instance().Open<OkayEmoticonPopup>("OkayEmoticonPopup")) {
    notice->SetEmoticon(EMOTICON_TYPE::NO_INTERNET);
    notice->SetInfo(TextLocalization::Get("whoops_no_internet"), TextLocalization::Get("internettoplay"),
                    std::move(okEvent), TextLocalization::Get("okay_text"));
    notice->Show();
  }
  VymFireBaseHelper::LogFireBaseEvent("no_internet_popup",
                                      {{"button_name", button_name, Optional},
                                       {"action", "shown"},
                                       {"content_name", EventContext::StoryPartName(chapter)},
                                       {"level", Scenes::IsLoaded("ChapterEndScreen")
                                                     ? GameConstants::GetRecentCompletedChapter(chapter.story)
                                                     : chapter.Combined()},
                                       {"source", source}});
}

void UIManager::ShowLowDiskPopup(Action okEvent) {
  if (auto* notice = PopupManager::Instance().Open<OKPopup>("CharacterOkPopup")) {
    notice->SetInfo(TextLocalization::Get("notenoughspace"), TextLocalization::Get("freeupspace"),
                    std::move(okEvent));
    notice->Show();
  }
  VymFireBaseHelper::LogFireBaseEvent("not_enough_space",
                                      {{"content_name", GameConstants::getStoryName(Place::Topic().story)}});
}

}  // namespace vym
