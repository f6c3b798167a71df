#include "minigames/objects/ObjectGame.h"

#include "ads/VymAdHelper.h"
#include "state/GameConstants.h"

namespace vym {

using G = GameConstants;

const ObjectGame& ObjectGame::Of(Type type) {
  static const ObjectGame games[] = {{.type = Type::HIDDEN_OBJECTS,
                                      .popups = "Hidden",
                                      .keys = "hidden",
                                      .source = "hidden",
                                      .name = "HiddenObjects",
                                      .levels = &AssetBundleManager::HiddenObjects,
                                      .currentLevel = G::MinigameHiddenCurrentLevel,
                                      .freeSkip = G::HiddenFreeSkipAvailable,
                                      .coins = 10,
                                      .diamondFrom = 9,
                                      .mostHints = 10,
                                      .isGuest = true,
                                      .ads = {.hint = G::INT_HIDDENOBJECT_HINT,
                                              .skip = G::INT_HIDDENOBJECT_SKIP,
                                              .life = G::RW_HIDDENOBJECT_GET_LIFE,
                                              .twiceWon = G::RW_HIDDENOBJECT_CLAIM_2X_WIN,
                                              .twiceLost = G::RW_HIDDENOBJECT_CLAIM_2X_LOSE,
                                              .nextWon = G::INT_HIDDENOBJECT_WIN_NEXT,
                                              .nextLost = G::INT_HIDDENOBJECT_RESTART,
                                              .leaveWon = G::INT_HIDDENOBJECT_WIN_NEXT,
                                              .leaveLost = G::INT_HIDDENOBJECT_RESTART,
                                              .restart = G::INT_HIDDENOBJECT_RESTART,
                                              .abandon = G::INT_HIDDENOBJECT_ABONDON},
                                      .isTimeForHint = &VymAdHelper::HiddenObjectsHintTimerCompleted,
                                      .isTimeForSkip = &VymAdHelper::HiddenObjectsSkipTimerCompleted},
                                     {.type = Type::ODD_MAN_OUT,
                                      .popups = "OMO",
                                      .keys = "omo",
                                      .source = "ooo",
                                      .name = "OMO",
                                      .levels = &AssetBundleManager::OddManOut,
                                      .currentLevel = G::MinigameOMOCurrentLevel,
                                      .freeSkip = G::OMOFreeSkipAvailable,
                                      .coins = 50,
                                      .diamondFrom = 0,
                                      .mostHints = 3,
                                      .isGuest = true,
                                      .ads = {.hint = G::INT_OMO_HINT,
                                              .skip = G::INT_OMO_SKIP,
                                              .life = G::RW_OMO_GET_LIFE,
                                              .twiceWon = G::RW_OMO_CLAIM_2X_WIN,
                                              .twiceLost = G::RW_OMO_CLAIM_2X_WIN,
                                              .nextWon = G::INT_OMO_WIN_NEXT,
                                              .nextLost = G::INT_OMO_WIN_NEXT,
                                              .leaveWon = G::INT_OMO_WIN_NEXT,
                                              .leaveLost = G::INT_OMO_RESTART,
                                              .restart = G::INT_OMO_RESTART,
                                              .abandon = G::INT_OMO_ABONDON},
                                      .isTimeForHint = &VymAdHelper::OMOHintTimerCompleted,
                                      .isTimeForSkip = &VymAdHelper::OMOSkipTimerCompleted},
                                     {.type = Type::SPOT_THE_DIFFERENCE,
                                      .popups = "STD",
                                      .keys = "std",
                                      .source = "std",
                                      .name = "STD",
                                      .levels = &AssetBundleManager::SpotTheDifference,
                                      .currentLevel = G::MinigameSTDCurrentLevel,
                                      .freeSkip = G::STDFreeSkipAvailable,
                                      .coins = 10,
                                      .diamondFrom = 0,
                                      .mostHints = 0,
                                      .isGuest = false,
                                      .ads = {.hint = G::INT_RV_STD_HINT,
                                              .skip = G::INT_RV_STD_SKIP,
                                              .life = G::RW_STD_GET_LIFE,
                                              .twiceWon = G::RW_STD_CLAIM_2X_WIN,
                                              .twiceLost = G::RW_STD_CLAIM_2X_LOSE,
                                              .nextWon = G::INT_STD_WIN_NEXT,
                                              .nextLost = G::INT_STD_LOSE_NEXT,
                                              .leaveWon = "",
                                              .leaveLost = "",
                                              .restart = G::INT_STD_RESTART,
                                              .abandon = G::INT_STD_ABONDON},
                                      .isTimeForHint = &VymAdHelper::STDHintTimerCompleted,
                                      .isTimeForSkip = &VymAdHelper::STDSkipTimerCompleted}};
  return *std::ranges::find(games, type, &ObjectGame::type);
}

void ObjectGame::FetchLevels() {
  for (Type type : {Type::HIDDEN_OBJECTS, Type::ODD_MAN_OUT, Type::SPOT_THE_DIFFERENCE}) {
    const ObjectGame& game = Of(type);
    game.levels().InitializeAndDownloadLevels(game.currentLevel);
  }
}

std::vector<Price> ObjectGame::Earned(int found) const {
  std::vector<Price> earned{{found * coins, Reward::Type::COIN}};
  if (diamondFrom > 0 && found >= diamondFrom) earned.push_back({1, Reward::Type::DIAMOND});
  return earned;
}

}  // namespace vym
