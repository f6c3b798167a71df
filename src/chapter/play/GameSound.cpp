#include "chapter/play/GameSound.h"

#include "analytics/EventContext.h"
#include "analytics/VymFireBaseHelper.h"
#include "analytics/events/InChapterEvents.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "state/GameData.h"
#include "story/commands/InGameMusicManager.h"
#include "ui/SoundManager.h"

namespace vym {

using G = GameConstants;

void GameSound::Turn(bool on) {
  ingamesound = on ? "on" : "off";
  GameData::Save(true);
  SoundManager::ApplySetting();
  if (auto* music = engine::Scenes::Find<InGameMusicManager>()) music->SoundToggle(on);
  OnTurned->Raise(on);
}

void GameSound::Toggle(const std::string& source) {
  bool on = !IsOn();
  Turn(on);
  VymFireBaseHelper::LogFireBaseEvent("music", {{"state", int(on)},
                                                {"story_type", EventContext::GetCurrentStoryType()},
                                                {"level", G::combinedChapterNumber(), G::IsMicrodramaStory()},
                                                {"content_name", G::GetLastPlayedContentName()}});
  InChapterEvents::TriggerTapScreenEvents(on ? "music_on" : "music_off", source);
}

}  // namespace vym
