#include "browse/home/popups/CategoryRecomendationPopup.h"

#include "analytics/events/HomeEvents.h"
#include "browse/home/StoryShelf.h"
#include "economy/offers/IAPItem.h"
#include "engine/app/Settings.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void CategoryRecomendationPopup::Describe(Description<CategoryRecomendationPopup, Popup>& it) {
  it.Fields(FIELD(categoryIcon), FIELD(titleText), FIELD(disclaimerText))
      .Operations(OPERATION(OnPlay), OPERATION(CloseTap));
}
REGISTER(CategoryRecomendationPopup);

void CategoryRecomendationPopup::SetInfo(Categories _category, ActionWith<Categories> play, Action back) {
  category = _category;
  onPlayAction = std::move(play);
  onBack = std::move(back);
  categoryIcon->SetSprite(
      Sprite::FromPath("UI/StorySelection/CategoryIcons/" + StoryShelf::NameOf(category)));
  titleText->SetKey(StoryShelf::KeyOf(category));
  const IAPItem* story = IAPItem::Sold(Settings::Text("package") + ".storypack112");
  disclaimerText->node->SetActive(story);
  if (!story) return;
  std::string price = story->localizedPriceString();
  LocalizeConstants::SetDescription(disclaimerText,
                                    FormatText(TextLocalization::Get("collection_disclaimer"), price));
}

void CategoryRecomendationPopup::Show() {
  Popup::Show();
  Tell("shown");
}

void CategoryRecomendationPopup::OnPlay() {
  onPlayAction(category);
  Popup::Close();
  Tell("tap", "play");
}

void CategoryRecomendationPopup::Leave(const std::string& button) {
  onBack();
  Popup::Close();
  Tell("tap", button);
}

void CategoryRecomendationPopup::Tell(const std::string& action, const std::string& button) const {
  HomeEvents::CategoryRecomendationEvents(action, StoryShelf::NameOf(category), button);
}

}  // namespace vym
