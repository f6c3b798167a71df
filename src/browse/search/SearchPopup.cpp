#include "browse/search/SearchPopup.h"

#include "analytics/VymFireBaseHelper.h"
#include "browse/home/StoryShelf.h"
#include "browse/home/rows/StoryPlayButtonNew.h"
#include "browse/opening/StoryPlayHandler.h"
#include "browse/search/SearchStoryBlock.h"
#include "engine/template/Describe.h"
#include "engine/template/FieldText.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/ListView.h"
#include "engine/widgets/TextField.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void SearchPopup::Describe(Description<SearchPopup, Popup>& it) {
  it.Fields(FIELD(inputField), FIELD(inputCross), FIELD(notFoundObject), FIELD(recContent),
            FIELD(seachTitleText), FIELD(scrollRect))
      .Operations(OPERATION(OnBack), OPERATION(OnCancel), OPERATION(OnCross));
}
REGISTER(SearchPopup);

void SearchPopup::Forget() {
  canShowSearch = false;
  searchedKey->clear();
}

void SearchPopup::Created() {
  inputField->filter = &SearchManager::CanBeSearched;
  inputField->changed.Add({this, &SearchPopup::HandleTextChange});
  inputField->ended.Add({this, &SearchPopup::OnEndEdit});
  inputField->SetSilently(searchedKey);
  TextLocalization::LocalizationChanged->Add({this, &SearchPopup::Fill});
  Fill();
  HandleTextChange(searchedKey);
}

// In the player's language: a story that lacks it may change it while this is open. What was found by a word
// of the former one stays.
void SearchPopup::Fill() {
  searchManager = {};
  searchManager.Init();
  recContent->DestroyChildren();
  ShowRecommendations();
  SetSearchContent();
}

void SearchPopup::ShowRecommendations() {
  constexpr int most = 6;
  StoryOrder picked{.category = GameConfig::Categories::EDITOR_CHOICE,
                    .stories = StoryShelf::GetRecommandedList(most)};
  if (picked.stories.empty()) {  // whoever has begun them all finds them again
    picked.stories = DynamicConstants::GetGenreData(picked.category).stories;
    picked.stories.resize(std::min<size_t>(picked.stories.size(), most));
  }
  Template card = Template::Find("UI/StorySelection/DynamicStoryIcon");
  for (size_t i = 0; i < picked.stories.size(); ++i) {
    auto* story = card.Instantiate<StoryPlayButtonNew>(recContent);
    if (story) story->SetInfo(picked, int(i), "search_recommendation", true);
  }
}

void SearchPopup::Show() {
  Popup::Show();
  canShowSearch = true;
  Tell("shown", "");
}

// --- While the player types

void SearchPopup::HandleTextChange(std::string newText) {
  bool isBlank = newText.find_first_not_of(' ') == newText.npos;
  searchedKey = isBlank ? "" : newText;
  inputCross->SetActive(!isBlank);
  searchResult = searchManager.Search(searchedKey);
  std::erase_if(searchResult, [](int story) { return !G::GetStoryConfig(story); });
  SetSearchContent();
}

void SearchPopup::SetSearchContent() {
  bool found = !searchResult.empty();
  notFoundObject->SetActive(!found && !(*searchedKey).empty());
  seachTitleText->SetText(TextLocalization::Get(found ? "search_results" : "editor_choice"));
  seachTitleText->node->SetActive(found || recContent->ChildCount() > 0);
  recContent->SetActive(!found);
  scrollRect->node->SetActive(found);
  scrollRect->Show(int(searchResult.size()), {this, &SearchPopup::FillBlock});
  if (found) scrollRect->GoTo(0);
}

void SearchPopup::FillBlock(Node* block, int index) {
  int story = searchResult.at(size_t(index));
  auto* shown = block->Get<SearchStoryBlock>();
  shown->SetInfo(story, searchManager.Tags(story), searchedKey);
  shown->tapped = {this, &SearchPopup::OnTap};
  shown->tagTapped = {this, &SearchPopup::OnTagTap};
}

void SearchPopup::OnTagTap(std::string tagString) { inputField->SetText(tagString); }

// The popup stays: who comes back finds the same search again.
void SearchPopup::OnTap(int story) {
  auto config = G::ResolveStoryConfig(story);
  Tell("tap", "story", config ? config->GetAcronym() : "");
  StoryPlayHandler::OnPlayStory(story, "stories_matched");
}

void SearchPopup::OnCross() {
  Tell("tap", "cross");
  inputField->SetText("");
  inputField->Edit();
}

// --- Its end

void SearchPopup::OnBack() {
  VymFireBaseHelper::LogFireBaseEvent("display_story_select_screen", {"source", "back_search"}, false);
  Leave("back");
}

void SearchPopup::OnCancel() {
  VymFireBaseHelper::LogFireBaseEvent("display_story_select_screen", {"source", "cancel_search"}, false);
  Leave("cancel");
}

void SearchPopup::Leave(const std::string& button) {
  Tell("tap", button);
  Forget();
  Popup::Close();
}

void SearchPopup::Tell(const std::string& action, const std::string& button, const std::string& story) const {
  bool wasSearched = !(*searchedKey).empty();
  VymFireBaseHelper::LogFireBaseEvent("search_screen",
                                      {{"content_name", G::GetLastPlayedContentName()},
                                       {"level", *G::lastCombinedChapterThisSession},
                                       {"button_name", button, action == "tap"},
                                       {"keyword", *searchedKey, wasSearched},
                                       {"search_result_count", int(searchResult.size()), wasSearched},
                                       {"story", story, Optional},
                                       {"language", *G::currentLanguage},
                                       {"source", story.empty() ? source : "stories_matched"},
                                       {"action", action}});
}

}  // namespace vym
