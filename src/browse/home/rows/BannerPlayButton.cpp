#include "browse/home/rows/BannerPlayButton.h"

#include "analytics/events/HomeEvents.h"
#include "browse/opening/StoryPlayHandler.h"
#include "engine/app/Enums.h"
#include "engine/layout/HasSides.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/fit/DeviceSize.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using BannerType = BannerStoryData::BANNER_TYPE;

void BannerPlayButton::Describe(Description<BannerPlayButton, Component>& it) {
  it.Fields(FIELD(BannerImage), FIELD(tagImage), FIELD(title), FIELD(localize)).Operations(OPERATION(Play));
}
REGISTER(BannerPlayButton);

const BannerStoryData* BannerPlayButton::GetBannerStoryData(int dataIndex) {
  const auto& styles = GameData::storyConfigManager->GetBannerData().storyData;
  return dataIndex >= 0 && size_t(dataIndex) < styles.size() ? &styles[size_t(dataIndex)] : nullptr;
}

void BannerPlayButton::SetInfo(const std::string& _source, int story, int place, int partNumber) {
  source = _source;
  storyNumber = story;
  index = place;
  part = partNumber;
  node->name = fmt::format("Story{}", story);
  LocalizeConstants::SetDescription(title, LocalizeConstants::StoryLocalized(story));
  auto config = GameConstants::ResolveStoryConfig(story);
  ShowTag(config && config->GetStoryType() == StoryConfig::STORY_TYPE::MICRODRAMA);
}

void BannerPlayButton::ShowPicture() const {
  auto config = GameConstants::ResolveStoryConfig(storyNumber);
  if (!config) return;
  bool isWide = DeviceSize::PictureHeight() < 1;
  isWide ? config->SetBanner(part, BannerImage) : config->SetHero(part, BannerImage);
}

// To the opposite edge of the page.
static void PutAcross(Node* ribbon) {
  Vec2 anchor = ribbon->AnchorMin(), at = ribbon->AnchoredPosition();
  ribbon->SetAnchors({1 - anchor.x, anchor.y}, {1 - anchor.x, anchor.y});
  ribbon->SetPivot({1 - ribbon->Pivot().x, ribbon->Pivot().y});
  ribbon->SetAnchoredPosition({-at.x, at.y});
  for (Component* part : ribbon->Components()) {
    if (auto* sided = dynamic_cast<HasSides*>(part)) sided->ChangeSides();
  }
}

void BannerPlayButton::ShowTag(bool isMicroDrama) const {
  const BannerStoryData* style = GetBannerStoryData(index - 1);
  tagImage->SetColor(style ? style->color : Color{243 / 255.f, 76 / 255.f, 159 / 255.f, 1});
  if (style && style->bannerPos == BannerStoryData::BANNER_POS::RIGHT) PutAcross(tagImage->node);
  localize->SetKey(isMicroDrama ? "micro_drama_tag" : "new_story_tag");
  if (!isMicroDrama && style && style->bannerType != BannerType::MICRO_DRAMA) {
    localize->SetKey(Letters::Lower(Enums<BannerType>::Name(style->bannerType)) + "_tag");
  }
}

void BannerPlayButton::Play() {
  HomeEvents::BannerTapEvents(storyNumber, index);
  StoryPlayHandler::OnPlayStory(storyNumber, source);
}

}  // namespace vym
