/*
 * Puts the progress on the device beside another one and hands the player's choice back. SetInfo
 * comes before showing: it fills both sides and stores two callbacks, one for an answer and one
 * for closing without any. Analytics hear of the showing and of the tap that ends it, with the
 * place the question was asked from.
 */
#include "accounts/popups/DataConflictPopup.h"

#include "analytics/events/app/AccountEvents.h"
#include "browse/settings/SettingsUIScript.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Numbers.h"
#include "engine/tree/Scenes.h"
#include "ui/MathUtil.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

void RestoreInfoUI::Describe(Description<RestoreInfoUI, Component>& it) {
  it.Fields(FIELD(coinCount), FIELD(moveCount), FIELD(storyCount), FIELD(diamondCount), FIELD(strong),
            FIELD(plain));
}
REGISTER(RestoreInfoUI);

void RestoreInfoUI::SetInfo(const DataConflict& data, bool hasMore) {
  coinCount->SetText(MathUtil::FormatNumber(data.coins));
  moveCount->SetText(MathUtil::FormatNumber(data.moves));
  storyCount->SetText(MathUtil::FormatNumber(data.storiesStarted));
  diamondCount->SetText(MathUtil::FormatNumber(data.diamonds));
  // The two sets of nodes exclude each other: one side shows either its strong look or its plain
  // one.
  for (const Ref<Node>& look : strong) look->SetActive(hasMore);
  for (const Ref<Node>& look : plain) look->SetActive(!hasMore);
}

void DataConflictPopup::Describe(Description<DataConflictPopup, Popup>& it) {
  it.Fields(FIELD(restoreInfoUIs), FIELD(otherSide)).Operations(OPERATION(OnYes), OPERATION(OnNo));
}
REGISTER(DataConflictPopup);

void DataConflictPopup::SetInfo(const DataConflict& device, const DataConflict& cloud,
                                ActionWith<bool> answer, Action onClosed) {
  bool inSettings = PopupManager::Instance().GetPopupOfType<SettingsUIScript>();
  bool atChapterEnd = Scenes::ActiveName() == "ChapterEndScreen";
  // The end of a chapter goes before open settings; with neither, it is "sign_in_popup".
  source = atChapterEnd ? "levelend" : inSettings ? "home_settings" : "sign_in_popup";
  AccountEvents::ProgressFoundEvents("shown", source);
  // Only the number of stories started decides, and exactly one side stands out. With 4 on the
  // device and 3 in the cloud it is the device; with 3 and 3 it is the cloud.
  bool deviceHasMore = cloud.storiesStarted < device.storiesStarted;
  restoreInfoUIs.at(0)->SetInfo(device, deviceHasMore);
  restoreInfoUIs.at(1)->SetInfo(cloud, !deviceHasMore);
  cachedResponce = std::move(answer);
  closed = std::move(onClosed);
}

void DataConflictPopup::AskAboutSavedGame() { otherSide->SetKey("your_saved_game"); }

void DataConflictPopup::Close() {
  AccountEvents::ProgressFoundEvents("tap", source, "close");
  // Copied first, so that the call after closing does not depend on the popup's fields.
  Action next = closed;
  Popup::Close();
  next();
}

void DataConflictPopup::Answer(const std::string& button) {
  AccountEvents::ProgressFoundEvents("tap", source, button);
  ActionWith<bool> answer = cachedResponce;
  // The base Close, not the one above, which would also report "close" and call the closed
  // callback.
  Popup::Close();
  // Every other button name gives false, which PlatformProgress takes as keeping what is on the
  // device.
  answer(button == "cloud");
}

}  // namespace vym
