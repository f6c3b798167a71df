#include "story/commands/StoryToast.h"

#include "analytics/events/InChapterEvents.h"
#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Shaping.h"
#include "story/lines/SayDialogEdit.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;

namespace vym {

void StoryToast::Describe(Description<StoryToast, Component>& it) {
  it.Fields(FIELD(content), FIELD(messageText), FIELD(sign), FIELD(person), FIELD(face));
}
REGISTER(StoryToast);

void StoryToast::SetInfo(const std::string& message, bool manual, const std::string& screen_id) {
  ScreenID = screen_id;
  bool arabic = LocalizeConstants::ShouldApplyArabicLayout(message);
  if (arabic) messageText->SetLineSpacing(-1);
  messageText->SetText(arabic ? Shaping::ForDisplay(message) : message);
  if (!manual) SayDialogEdit::onSayDialogContinue->AddOnce({this, &StoryToast::HideToast});
}

void StoryToast::ShowPerson(const Sprite& portrait) {
  if (!portrait || !face) return;
  face->SetSprite(portrait);
  person->SetActive(true);
  sign->SetActive(false);
}

void StoryToast::Show() {
  content->SetAnchoredPosition({Outside(), content->AnchoredPosition().y});
  node->SetActive(true);
  Tween::MoveX(content, 0, 0.5f).Eased(Ease::OutBack);
  InChapterEvents::StoryToastEvents(ScreenID, "shown");
}

// The next line may have sent it away already.
void StoryToast::HideToast() {
  if (std::exchange(isLeaving, true)) return;
  SayDialogEdit::onSayDialogContinue->Remove({this, &StoryToast::HideToast});
  Tween::KillAll(content);
  Tween::MoveX(content, Outside(), 0.5f).Eased(Ease::InBack).OnComplete({this, [this] { Destroy(node); }});
  InChapterEvents::StoryToastEvents(ScreenID, "close");
}

void StoryToast::Disabled() { SayDialogEdit::onSayDialogContinue->Remove({this, &StoryToast::HideToast}); }

}  // namespace vym
