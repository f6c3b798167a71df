#include "minigames/words/WordHintsPopup.h"

#include "economy/wallet/PriceTag.h"
#include "engine/template/Describe.h"
#include "engine/widgets/Button.h"
#include "state/StoreConstants.h"

using namespace engine;

namespace vym {

void WordHintsPopup::Describe(Description<WordHintsPopup, Popup>& it) {
  it.Fields(FIELD(hints), FIELD(prices)).Operations(OPERATION(Take));
}
REGISTER(WordHintsPopup);

void WordHintsPopup::SetInfo(const std::vector<int>& costs, ActionWith<int> onTaken) {
  taken = std::move(onTaken);
  for (size_t i = 0; i < costs.size(); ++i) {
    prices[i]->Show({costs[i]});
    hints[i]->SetInteractable(StoreConstants::Covers({costs[i]}));
  }
}

void WordHintsPopup::Take(int which) {
  Popup::Close();
  std::exchange(taken, {})(which);
}

}  // namespace vym
