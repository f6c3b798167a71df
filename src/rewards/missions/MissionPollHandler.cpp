#include "rewards/missions/MissionPollHandler.h"

#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/widgets/Button.h"
#include "rewards/missions/MissionHandler.h"
#include "state/GameData.h"
#include "ui/Tile.h"
#include "ui/texts/LocalizeConstants.h"
#include "ui/texts/TextLocalization.h"

using namespace engine;

namespace vym {

void MissionPollHandler::Describe(Description<MissionPollHandler, MissionBlock>& it) {
  it.Fields(FIELD(question), FIELD(options), FIELD(ticks), FIELD(crosses), FIELD(texts), FIELD(pictures))
      .Operations(OPERATION(SelectedOption));
}
REGISTER(MissionPollHandler);

void MissionPollHandler::SetInfo(int inTier, const Mission& shown) {
  MissionBlock::SetInfo(inTier, shown);
  LocalizeConstants::SetDescription(question, TextLocalization::Get(shown.question));
  std::string name =
      fmt::format("UI/Missions/Tier{}_{}Option", tier, MissionHandler::GetActiveMissions(tier) + 1);
  for (size_t i = 0; i < options.size(); ++i) {
    texts[i]->SetText(TextLocalization::Get(i == 0 ? shown.option1 : shown.option2));
    pictures[i]->SetSprite(Sprite::FromPath(fmt::format("{}{}", name, i + 1)));
  }
}

bool MissionPollHandler::IsMet() const {
  return choosenOption > 0 && (mission->answer == 0 || mission->answer == choosenOption);
}

void MissionPollHandler::SelectedOption(int option) {
  if (choosenOption > 0 || IsOver()) return;
  choosenOption = option;
  Tell("play", option);
  for (const Ref<Node>& one : options) {
    one->Need<Button>()->disabledAlpha = 1;
    one->Need<Button>()->SetInteractable(false);
  }
  size_t at = size_t(option - 1);
  options[at]->Need<Tile>()->Show(IsWrong() ? Tile::State::Locked : Tile::State::Chosen);
  (IsWrong() ? crosses : ticks)[at]->SetActive(true);
  ShowClaim();
  if (!IsWrong()) return;
  LocalizeConstants::SetDescription(question, TextLocalization::Get("quiz_wrong"));
  After(2.5, {this, &MissionPollHandler::GiveUp});
}

// Whoever leaves before cannot try the other answer either.
void MissionPollHandler::GiveUp() {
  if (!IsWrong() || IsOver()) return;
  MissionHandler::Advance(tier);
  GameData::Save(true);
}

}  // namespace vym
