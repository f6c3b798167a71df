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

static void TellFeedback(const std::string& source, std::vector<EventParms> more) {
  std::vector<EventParms> all{{"content_name", EventContext::StoryPartName()},
                              {"level", G::GetRecentCompletedChapter(G::currentStoryNumber)},
                              {"source", source}};
  all.insert(all.end(), more.begin(), more.end());
  VymFireBaseHelper::LogFireBaseEvent("feedback", all);
}

void FeedbackUIScript::Show() {
  if (!HasAddress()) return Popup::Close();
  SetSavedStars();
  submitButton->SetInteractable(false);
  Popup::Show();
  TellFeedback(source, {{"action", "shown"}});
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

std::string FeedbackUIScript::FormatRatingString() const {
  std::vector<int> ratings;
  for (const auto& row : ratebox) {
    if (row->GetRate() <= 0) return "";
    ratings.push_back(row->GetRate());
  }
  return fmt::format("{}", fmt::join(ratings, ","));
}

void FeedbackUIScript::SubmitFeedback() {
  if (isSending || !G::isNetConnected("chapterend")) return;
  isSending = true;
  Start(Send(FormatRatingString(), feedbackText->Text()));
}

// The player is thanked, and the ratings are remembered, when they have arrived. Until then the form stays.
Task FeedbackUIScript::Send(std::string ratings, std::string comment) {
  std::string language = Letters::Lower(G::GetLocalizationLanguageCode(G::currentLanguage));
  WebRequest request = WebRequest::Post(Settings::Address("surveys") + "/surveys/submit",
                                        {{"game_id", "talevora_android"},
                                         {"survey_id", std::to_string(G::currentStoryNumber)},
                                         {"question_id", std::to_string(G::combinedChapterNumber())},
                                         {"response", ratings},
                                         {"language", language},
                                         {"extras", comment}});
  co_await request;
  isSending = false;
  auto* notice = PopupManager::Instance().Open<OKPopup>("OKPopup");
  if (!request.IsGood()) {
    if (notice) notice->SetInfo("", TextLocalization::Get("feedback_failed"));
    if (notice) notice->Show();
    co_return;
  }
  bool isFirst = !LastRatings().Exists();
  auto rate = [this](size_t row) { return ratebox.at(row)->GetRate(); };
  TellFeedback(source, {{"rate_story", rate(0)},
                        {"rate_art", rate(1)},
                        {"rate_language", rate(2)},
                        {"rate_music", rate(3)},
                        {"user_language", language},
                        {"user_review", comment},
                        {"type", isFirst ? "new" : "modified"},
                        {"action", "submit"}});
  LastRatings() = {rate(0), rate(1), rate(2), rate(3)};
  GameData::Save(true);
  if (!notice) co_return Close();
  notice->SetInfo("", TextLocalization::Get("thankyouforfeedback"), {this, &FeedbackUIScript::Close},
                  TextLocalization::Get("yay"));
  notice->Show();
}

void FeedbackUIScript::Close() {
  TellFeedback(source, {{"action", "close"}});
  Action closed = CallbackOnClose;
  Popup::Close();
  closed();
}

}  // namespace vym
