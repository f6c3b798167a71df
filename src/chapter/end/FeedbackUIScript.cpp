#include "chapter/end/FeedbackUIScript.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "engine/app/Settings.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/web/WebRequest.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextField.h"
#include "start/GameManager.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "ui/popups/OKPopup.h"
#include "ui/popups/PopupManager.h"
#include "ui/popups/RateBox.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// Of each story, by its short name.
static const Synced<std::vector<int>> lastRatings{"{}_ratings"};
static auto LastRatings() { return lastRatings.Of(G::getStoryName()); }

void FeedbackUIScript::Describe(Description<FeedbackUIScript, Popup>& it) {
  it.Fields(FIELD(feedbackText), FIELD(submitButton), FIELD(banner), FIELD(ratebox))
      .Operations(OPERATION(SubmitFeedback));
}
REGISTER(FeedbackUIScript);

bool FeedbackUIScript::HasAddress() { return !Settings::Address("surveys").empty(); }

// Pictures and loose accents could not be read at the other end.
static bool CanBeSent(char32_t character) {
  std::string_view kind = Letters::Category(character);
  return kind != "Mn" && kind != "Cs" && kind != "Sk" && kind != "So";
}

void FeedbackUIScript::Created() { feedbackText->filter = &CanBeSent; }

void FeedbackUIScript::SetInfo(Action callbackOnClose, const std::string& _source) {
  source = _source;
  if (callbackOnClose) CallbackOnClose = std::move(callbackOnClose);
  if (auto story = G::GetCurrentStoryConfig()) story->SetBanner(G::currentPlayingStoryPart, banner);
}

static std::vector<EventParms> Telling(const std::string& source) {
  return {{"content_name", EventContext::StoryPartName()},
          {"level", G::GetRecentCompletedChapter(G::currentStoryNumber)},
          {"source", source}};
}

static void TellFeedback(std::vector<EventParms> all, std::vector<EventParms> more) {
  all.insert(all.end(), more.begin(), more.end());
  VymFireBaseHelper::LogFireBaseEvent("feedback", all);
}

void FeedbackUIScript::Show() {
  if (!HasAddress()) return Popup::Close();
  SetSavedStars();
  submitButton->SetInteractable(false);
  Popup::Show();
  TellFeedback(Telling(source), {{"action", "shown"}});
}

void FeedbackUIScript::SetSavedStars() {
  std::vector<int> ratings = LastRatings();
  for (size_t row = 0; row < ratebox.size(); ++row) {
    ratebox[row]->SetStars(row < ratings.size() ? std::clamp(ratings[row], 0, 5) - 1 : -1);
  }
}

void FeedbackUIScript::EachFrame() { submitButton->SetInteractable(HasNews() && !isSending); }

// All rows are rated, and something is new: a rating or a word.
bool FeedbackUIScript::HasNews() const {
  bool isRated = std::ranges::all_of(ratebox, [](const auto& row) { return row->GetRate() > 0; });
  bool isChanged =
      std::ranges::any_of(ratebox, [](const auto& row) { return row->GetRate() != row->GetPreviousRate(); });
  return isRated && (isChanged || feedbackText->Text().find_first_not_of(" \t\n") != std::string::npos);
}

void FeedbackUIScript::SubmitFeedback() {
  if (isSending || !G::isNetConnected("chapterend")) return;
  isSending = true;
  std::vector<int> ratings;
  for (const auto& row : ratebox) ratings.push_back(row->GetRate());
  GameManager::Instance()->Start(Send(this, source, ratings, feedbackText->Text()));
}

// Also when the form is closed meanwhile: the ratings are remembered when they have arrived. A form that is
// still open thanks for them, or stays.
Task FeedbackUIScript::Send(Ref<FeedbackUIScript> form, std::string source, std::vector<int> ratings,
                            std::string comment) {
  std::string language = Letters::Lower(G::GetLocalizationLanguageCode(G::currentLanguage));
  auto remembered = LastRatings();
  std::vector<EventParms> told = Telling(source);
  WebRequest request = WebRequest::Post(Settings::Address("surveys") + "/surveys/submit",
                                        {{"game_id", "talevora_android"},
                                         {"survey_id", std::to_string(G::currentStoryNumber)},
                                         {"question_id", std::to_string(G::combinedChapterNumber())},
                                         {"response", fmt::format("{}", fmt::join(ratings, ","))},
                                         {"language", language},
                                         {"extras", comment}});
  co_await request;
  if (request.IsGood()) {
    TellFeedback(told, {{"rate_story", ratings.at(0)},
                        {"rate_art", ratings.at(1)},
                        {"rate_language", ratings.at(2)},
                        {"rate_music", ratings.at(3)},
                        {"user_language", language},
                        {"user_review", comment},
                        {"type", remembered.Exists() ? "modified" : "new"},
                        {"action", "submit"}});
    remembered = ratings;
    GameData::Save(true);
  }
  if (!form) co_return;
  form->isSending = false;
  auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!notice && request.IsGood()) form->Close();
  if (!notice) co_return;
  if (request.IsGood()) {
    notice->SetInfo("", TextLocalization::Get("thankyouforfeedback"), {form.Get(), &FeedbackUIScript::Close},
                    TextLocalization::Get("yay"));
  } else {
    notice->SetInfo("", TextLocalization::Get("feedback_failed"));
  }
  notice->Show();
}

void FeedbackUIScript::Close() {
  TellFeedback(Telling(source), {{"action", "close"}});
  Action closed = CallbackOnClose;
  Popup::Close();
  closed();
}

}  // namespace vym
