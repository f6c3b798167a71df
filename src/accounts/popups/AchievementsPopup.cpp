/*
 * Lists the latest earned achievements in a popup and announces a single new one as a toast. Open
 * fills the popup from GameServices before showing it, and both ways take their wording from
 * AchievementName.
 */
#include "accounts/popups/AchievementsPopup.h"

#include <ranges>

#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/widgets/Toast.h"
#include "services/GameServices.h"
#include "ui/popups/PopupManager.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void AchievementsPopup::Describe(Description<AchievementsPopup, Popup>& it) {
  it.Fields(FIELD(list), FIELD(nothing));
}
REGISTER(AchievementsPopup);

void AchievementsPopup::Open() {
  auto* popup = PopupManager::Instance().Open<AchievementsPopup>("AchievementsPopup");
  if (!popup) return;
  popup->Fill();
  popup->Show();
}

// Those of stories that are not out yet have no text: "PIZZA_QUEEN" is "Pizza queen".
static std::string AchievementName(const std::string& id) {
  std::string plain = Letters::Lower(id), key = "achievement_" + plain, name = TextLocalization::Get(key);
  // Getting the key itself back counts as having no text; the name is then made from the id.
  if (name != key) return name;
  std::ranges::replace(plain, '_', ' ');
  // The first letter keeps the case it has in the id. The min keeps substr within range when the
  // id is empty.
  return id.substr(0, 1) + plain.substr(std::min<size_t>(1, plain.size()));
}

void AchievementsPopup::Tell(const std::string& id) { Toast::Show(AchievementName(id), 3, "Widgets/Earned"); }

void AchievementsPopup::Fill() {
  constexpr int most = 8;  // that the box has room for
  const std::vector<std::string>& earned = services::GameServices::Achievements();
  nothing->node->SetActive(earned.empty());
  // Read from the end: of ten earned, the tenth comes first and the third last.
  for (const std::string& id : earned | std::views::reverse | std::views::take(most)) {
    Node* row = Template::Find("UI/Accounts/Achievement").Instantiate(list);
    row->GetBelow<Label>(Hidden::Too)->SetText(AchievementName(id));
  }
}

}  // namespace vym
