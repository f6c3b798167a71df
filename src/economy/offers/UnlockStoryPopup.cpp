#include "economy/offers/UnlockStoryPopup.h"

#include "analytics/EventContext.h"
#include "analytics/events/StoreEvents.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "state/GameConstants.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

using Texts = LocalizeConstants;

void UnlockStoryPopup::Describe(Description<UnlockStoryPopup, MessagePopup>& it) {
  it.Fields(FIELD(purchaseStoryImage), FIELD(priceText), FIELD(oldPriceText), FIELD(discountText),
            FIELD(outfitText), FIELD(dialogueText), FIELD(chaptersText), FIELD(icons), FIELD(imageHolder))
      .Operations(OPERATION(OnClose), OPERATION(Later), OPERATION(OnTap));
}
REGISTER(UnlockStoryPopup);

void UnlockStoryPopup::SetInfo(const UnlockOffer& made) {
  offer = made;
  pack = IAPItem::OfStory(offer.storyID);
  titleText->SetText(Texts::StoryLocalized(offer.storyID));
  ShowPrice(pack);
  auto story = GameConstants::ResolveStoryConfig(offer.storyID);
  if (!story) return;
  if (purchaseStoryImage) story->SetIntroImage(1, purchaseStoryImage);
  auto count = [](const Ref<Label>& label, const char* key, int amount) {
    if (!label) return;
    Texts::SetDescription(label, Texts::Filled(key, amount));
    label->node->Parent()->SetActive(amount > 0);
  };
  count(outfitText, "story_iap_outfit", story->GetTotalDresses());
  // A few answers are no number to boast of.
  int answers = story->GetTotalDialogues();
  count(dialogueText, answers > 9 ? "story_iap_talevora" : "story_iap_talevora_all", answers);
  count(chaptersText, "story_iap_chapter", story->GetTotalChapters());
}

void UnlockStoryPopup::ShowPrice(const IAPItem* product) {
  priceText->SetText(product ? product->localizedPriceString() : "");
  auto show = [](const Ref<Label>& label, const std::string& text) {
    if (!label) return;
    label->SetText(text);
    label->node->Parent()->SetActive(!text.empty());
  };
  std::string percent = product ? product->discountForDisplay : "";
  show(oldPriceText, product ? product->oldPriceString() : "");
  show(discountText, percent.empty() ? "" : Texts::Filled("percent_off", percent));
}

void UnlockStoryPopup::Tell(const std::string& action, const std::string& button_name) const {
  StoreEvents::TriggerStoryIapEvent("display_unlock_story_by_iap_popup", action, button_name, Selected(),
                                    {offer.source, selectedPack, packsDisplayed});
}

void UnlockStoryPopup::Show() {
  EventContext::unlockPopupType = type;
  Tell("shown");
  MessagePopup::Show();
  if (!icons.empty()) Start(TweenIcons());
}

// The story's picture grows, and what the story holds flies out of it to where it stands.
Task UnlockStoryPopup::TweenIcons() {
  for (auto& icon : icons) icon->SetActive(false);
  if (imageHolder) imageHolder->SetScale(0.1f);
  co_await Seconds(0.2);
  if (imageHolder) Tween::Scale(imageHolder, 1, 0.6f);
  for (size_t i = 0; i < icons.size(); ++i) {
    Node* icon = icons[i];
    float wait = 0.15f * float(i);
    Vec2 place = icon->WorldPosition();
    icon->SetActive(true);
    icon->SetScale(0.1f);
    if (imageHolder) icon->SetWorldPosition(imageHolder->WorldPosition());
    Tween::MoveWorld(icon, place, 0.4f).Eased(Ease::Linear).Delayed(wait);
    Tween::Scale(icon, 1, 0.5f).Eased(Ease::OutBack).Delayed(wait);
  }
}

void UnlockStoryPopup::OnTap() {
  Tell("tap", "iap");
  if (!GameConstants::isNetConnected("DynamicUnlockStoryPopup")) return;
  if (const IAPItem* chosen = Selected()) chosen->Tap(offer.source);
}

void UnlockStoryPopup::Leave(const std::string& button_name) {
  Tell("tap", button_name);
  offer.onBeforeClose();
  EventContext::unlockPopupType = "";
  Popup::Close();
  offer.onAfterClose();
}

}  // namespace vym
