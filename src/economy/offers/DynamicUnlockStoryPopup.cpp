#include "economy/offers/UnlockStoryPopup.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Pager.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "state/Place.h"
#include "ui/Tile.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

// One of two packs to choose from: some chapters, or all of them.
class UnlockDataUI : public Component {
 public:
  static void Describe(Description<UnlockDataUI, Component>& it) {
    it.Fields(FIELD(titleText), FIELD(chaptersText), FIELD(outfitsText), FIELD(dialoguesText),
              FIELD(packPrice), FIELD(OfferValue));
  }

  void SetInfo(const UnlockChapterData& data, const IAPItem* product, bool isStoryUnlock) {
    iapItem = product;
    int first = int(data.chapters.x), last = int(data.chapters.y);
    titleText->SetText(isStoryUnlock ? TextLocalization::Get("unlock_all_talevora")
                                     : LocalizeConstants::Filled("unlock_chapters", std::to_string(first),
                                                                 std::to_string(last)));
    auto count = [](const Ref<Label>& label, const char* key, int amount) {
      label->SetText(LocalizeConstants::Filled(key, amount));
      label->node->Parent()->SetActive(amount > 0);
    };
    count(chaptersText, "story_iap_chapter", last - first + 1);
    count(outfitsText, "story_iap_outfit", data.outfits);
    count(dialoguesText, "story_iap_talevora", data.dialogues);
    packPrice->SetText(iapItem ? iapItem->localizedPriceString() : "");
    std::string percent = iapItem ? iapItem->discountForDisplay : "";
    OfferValue->SetText(LocalizeConstants::Filled("percent_off", percent));
    OfferValue->node->Parent()->SetActive(!percent.empty());
  }
  void SetState(bool selected) {
    node->Need<Tile>()->Show(selected ? Tile::State::Chosen : Tile::State::ToHave);
  }

  const IAPItem* iapItem = nullptr;

 private:
  Ref<Label> titleText, chaptersText, outfitsText, dialoguesText, packPrice, OfferValue;
};
REGISTER(UnlockDataUI);

// The offer of a story that brings its own popup: the chapters around the one being read, or the whole story.
class DynamicUnlockStoryPopup : public UnlockStoryPopup {
 public:
  static void Describe(Description<DynamicUnlockStoryPopup, UnlockStoryPopup>& it) {
    it.Fields(FIELD(unlockDataUIs), FIELD(scrollSnap), FIELD(previous), FIELD(next),
              FIELD(dialoguesTextFields))
        .Operations(OPERATION(OnCard), OPERATION(OnPageChanged));
  }

  void SetInfo(const UnlockOffer& made) override {
    UnlockStoryPopup::SetInfo(made);
    type = "special_unlockall_popup";
    auto story = GameConstants::ResolveStoryConfig(offer.storyID);
    auto packs = story ? story->GetUnlockChaptersData() : std::nullopt;
    const UnlockChapterData* chapters =
        packs ? packs->GetChapterData(Place::In(offer.storyID).Combined()) : nullptr;
    unlockDataUIs[0]->node->SetActive(chapters != nullptr);
    if (!story) return;
    UnlockChapterData whole{{1, double(story->GetTotalChapters())},
                            pack ? pack->ID : "",
                            story->GetTotalDresses(),
                            story->GetTotalDialogues()};
    unlockDataUIs[1]->SetInfo(whole, pack, true);
    if (chapters) {
      unlockDataUIs[0]->SetInfo(*chapters, IAPItem::Find(chapters->GetActiveIAPId(offer.storyID)), false);
      packsDisplayed = fmt::format("unlockall,chapter{}_{}", chapters->chapters.x, chapters->chapters.y);
    }
    Select(chapters && DynamicConstants::GetUnlockChapterIAPSelectedStatus == 1 ? 0 : 1);
    for (size_t i = 0; i < dialoguesTextFields.size(); ++i) {
      std::string key = fmt::format("s{}_dialogue_{}", offer.storyID, i + 1);
      if (TextLocalization::Exists(key))
        LocalizeConstants::SetDescription(dialoguesTextFields[i], TextLocalization::Get(key));
    }
    ShowTurns(0);
  }

  // The packs, and what is said in the story.
  void OnPageChanged(int page) {
    ShowTurns(page);
    Tell("tap", page == 1 ? "right_swipe" : "left_swipe");
  }

  // A second tap takes it.
  void OnCard(int card) {
    if (card == chosen) return OnTap();
    Select(card);
    Tell("tap", card == 0 ? "chapter_tab" : "story_tab");
  }

 protected:
  const IAPItem* Selected() const override { return unlockDataUIs[size_t(chosen)]->iapItem; }
  std::string PageName() const override {
    return scrollSnap && scrollSnap->Page() != 1 ? "collection_" : "bonus_";
  }

 private:
  void ShowTurns(int page) {
    if (previous) previous->SetActive(page == 1);
    if (next) next->SetActive(page != 1);
  }
  void Select(int card) {
    chosen = card;
    for (int i = 0; i < 2; ++i) unlockDataUIs[size_t(i)]->SetState(i == card);
    if (!packsDisplayed.empty()) selectedPack = card == 0 ? "unlock_chapter_pack" : "unlock_all_pack";
    ShowPrice(Selected());
  }

  std::vector<Ref<UnlockDataUI>> unlockDataUIs;  // the chapters, and the whole story
  Ref<Pager> scrollSnap;
  Ref<Node> previous, next;
  std::vector<Ref<Label>> dialoguesTextFields;
  int chosen = 1;
};
REGISTER(DynamicUnlockStoryPopup);

}  // namespace vym
