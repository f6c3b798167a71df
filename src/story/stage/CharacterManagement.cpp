#include "story/stage/CharacterManagement.h"

#include "engine/app/Screen.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/tree/Scenes.h"
#include "state/GameConstants.h"
#include "story/chats/PhoneCharacters.h"
#include "story/chats/ShowPhoneConvSetup.h"
#include "story/lines/SayDialog.h"
#include "story/stage/CastList.h"
#include "story/stage/Character.h"
#include "story/stage/Figure.h"
#include "story/stage/MoveScale.h"

using namespace engine;

namespace vym {

void CharacterManagement::Describe(Description<CharacterManagement, Component>& it) {
  it.Fields(FIELD(CharactersParent))
      .Operations(OPERATION(BringInToLeftPrimary), OPERATION(BringInToLeftSecondary),
                  OPERATION(BringInToRightPrimary), OPERATION(BringInToRightSecondary),
                  OPERATION(SendOutFromLeft), OPERATION(SendOutFromRight), OPERATION(BringUpLeft),
                  OPERATION(BringUpRight), OPERATION(SendBackLeft), OPERATION(SendBackRight),
                  OPERATION(NoCharacter));
}
REGISTER(CharacterManagement);

// --- Places

bool CharacterManagement::IsTallScreen() { return Screen::Size().y / Screen::Size().x >= 1.9f; }
bool CharacterManagement::IsPhoneCall() { return ShowPhoneConvSetup::setPhoneConv; }

constexpr CharacterManagement::Spots CharacterManagement::usual{
    {Mirrored(3.6f, 0, 0.2f), Mirrored(0.7f, -0.9f, 0.4f), Mirrored(1, 0.3f, 0.3f)}};

const CharacterManagement::Spots& CharacterManagement::GetSpots() const {
  static constexpr Spots tall{
      {Mirrored(3.6f, 0, 0.2f), Mirrored(0.6f, -0.7f, 0.35f), Mirrored(0.8f, 0.5f, 0.27f)}},
      usualCall{{Mirrored(3.6f, 0, 0.2f), Mirrored(0.7f, -0.9f, 0.42f), Mirrored(1, 0.3f, 0.25f)}},
      tallCall{{Mirrored(3.6f, 0, 0.2f), Mirrored(0.6f, -0.7f, 0.42f), Mirrored(0.8f, 0.5f, 0.25f)}};
  if (IsPhoneCall()) return IsTallScreen() ? tallCall : usualCall;
  return IsTallScreen() ? tall : usual;
}

CharacterManagement::Side CharacterManagement::SideOf(const std::string& position) {
  return position == "left" ? Left : position == "right" ? Right : Nowhere;
}
CharacterManagement::Side CharacterManagement::Opposite(Side side) {
  return side == Left ? Right : side == Right ? Left : Nowhere;
}

// Around the middle of what the camera sees.
void CharacterManagement::ScalePeople() const {
  if (!CharactersParent) return;
  float scale = PeopleScale(), middle = activeView ? activeView->node->WorldPosition().x : 0;
  CharactersParent->SetScale(scale);
  CharactersParent->SetLocalPosition({middle * (1 - scale), 0});
}

void CharacterManagement::Move(Character* character, Place place, Side side, float seconds) {
  if (side == Nowhere) return;
  ScalePeople();
  const Spots& spots = GetSpots();
  const Spot& spot = spots.of[place];
  Vec2 at = side == Left ? spot.left : spot.right;
  if (spots.followsView && activeView) at.x += activeView->node->WorldPosition().x;
  Vec2 scale{side == Left ? -spot.scale : spot.scale, spot.scale};
  character->node->GetOrAdd<MoveScale>()->characterTweenOverTime(at, scale, seconds);
}

// In a call, the speaker has the phone in hand, if a template has one in the pose. A `Figure` takes its own.
static void ShowPhone(const Character* character, bool show) {
  Node* pose = character->node->Child(character->node->name == "You" ? 4 : 3);
  if (Node* phone = pose ? pose->Child(5) : nullptr) phone->SetActive(show);
}

void CharacterManagement::Glide(Character* character, Place place, Side side) {
  if (IsPhoneCall() && place != Away) ShowPhone(character, place == Primary);
  Move(character, place, side, 0.2f);
}

void CharacterManagement::BringIn(Character* character, Place place, Side side) {
  Move(character, Away, side, 0);
  Glide(character, place, side);
}

// --- The scene

void CharacterManagement::SetAll() {
  if (!CharactersParent) CharactersParent = Scenes::FindTagged("CharactersTag");
  if (!CharactersParent) CharactersParent = Scenes::FindNode("Characters");
  auto story = GameConstants::GetCurrentStoryConfig();
  if (!story || !story->IsChatStory()) ActiveView(nullptr);

  allcharacters.clear();
  if (CharactersParent) {
    CastList cast = CastList::Of(GameConstants::currentStoryNumber);
    for (Character* character : CharactersParent->AllBelow<Character>(Hidden::Too)) {
      allcharacters.push_back(character);
      auto* member = cast.Find(character->node->name);
      if (member) character->Play(*member, GameConstants::combinedChapterNumber());
      if (!characters.emplace(character->nameText, character).second) continue;
      bool isPlayer = Letters::Lower(character->nameText) == "you";
      character->node->SetLocalPosition({isPlayer ? -3.6f : 3.6f, 0});
      character->node->SetActive(false);
    }
  }

  // The first kind that fits a box's name.
  static constexpr std::array kinds{std::array{"thinking", "right"}, std::array{"thinking", "left"},
                                    std::array{"", "right"}, std::array{"", "left"},
                                    std::array{"", "narration"}};
  Node* boxes = Scenes::FindNode("DialogBoxes");
  if (!boxes) return;
  for (Node* box : boxes->Children()) {
    std::string name = Letters::Lower(box->name);
    auto kind = std::ranges::find_if(kinds, [&](const auto& words) {
      return name.find(words[0]) != name.npos && name.find(words[1]) != name.npos;
    });
    if (kind != kinds.end()) dialogBoxes.emplace(std::string((*kind)[1]) + (*kind)[0], box);
    box->SetActive(false);
  }
}

void CharacterManagement::ResetAll() {
  talkingCharacter = nullptr;
  activeView = nullptr;
  characters.clear();
  dialogBoxes.clear();
  SetAll();
}

void CharacterManagement::ActiveView(flow::View* focus) {
  bool isOffscreen = !focus || Letters::Lower(focus->node->name).find("offscreen") != std::string::npos;
  if (isOffscreen) {
    Node* center = Scenes::FindNode("Center");
    focus = center ? center->Get<flow::View>() : nullptr;
  }
  activeView = focus;
  NoCharacter();
}

SayDialog* CharacterManagement::ActiveDialogBox(const std::string& position, bool optionalthinking) const {
  bool hasSide = position == "left" || position == "right";
  auto box = dialogBoxes.find(!hasSide ? "narration" : optionalthinking ? position + "thinking" : position);
  return box != dialogBoxes.end() && box->second ? box->second->Get<SayDialog>() : nullptr;
}

// --- Who stands where

namespace {

enum Who { Speaker, Listener, FormerSpeaker, FormerListener };
using Cast = std::array<Character*, 4>;

bool Always(const Cast&) { return true; }
bool SameSpeaker(const Cast& who) { return who[FormerSpeaker] == who[Speaker]; }
bool SameListener(const Cast& who) { return who[FormerListener] == who[Listener]; }
bool SpeakerListens(const Cast& who) { return who[FormerSpeaker] == who[Listener]; }
bool ListenerSpeaks(const Cast& who) { return who[FormerListener] == who[Speaker]; }
bool SamePair(const Cast& who) { return SameSpeaker(who) && SameListener(who); }
bool PairSwaps(const Cast& who) { return SpeakerListens(who) && ListenerSpeaks(who); }
bool NewPair(const Cast& who) {
  return !SameSpeaker(who) && !SameListener(who) && !SpeakerListens(who) && !ListenerSpeaks(who);
}

// What somebody does when a line begins. The speaker's own place is in front, on the side of the line;
// whoever listens stands behind, on the other side.
enum Does {
  Enters,       // from outside to the own place
  Leaves,       // on the side where he or she stood
  Moves,        // across the stage to the own place
  StepsUp,      // to the front, on the side where he or she stood
  ChangesSide,  // leaves and enters again, when the line is said on the other side
};

struct Row {
  int now, before;  // how many stand on the stage
  bool (*when)(const Cast&);
  std::vector<std::pair<Who, Does>> steps;
};

// The first row that fits says who moves.
const Row turns[] = {
    {1, 0, Always, {{Speaker, Enters}}},
    {1, 1, SameSpeaker, {}},
    {1, 1, Always, {{FormerSpeaker, Leaves}, {Speaker, Enters}}},
    {1, 2, SameSpeaker, {{FormerListener, Leaves}}},
    {1, 2, ListenerSpeaks, {{FormerSpeaker, Leaves}, {Speaker, StepsUp}}},
    {1, 2, Always, {{FormerSpeaker, Leaves}, {FormerListener, Leaves}, {Speaker, Enters}}},
    {2, 0, Always, {{Speaker, Enters}, {Listener, Enters}}},
    {2, 1, SameSpeaker, {{Speaker, ChangesSide}, {Listener, Enters}}},
    {2, 1, SpeakerListens, {{Listener, Moves}, {Speaker, Enters}}},
    {2, 1, Always, {{FormerSpeaker, Leaves}, {Speaker, Enters}, {Listener, Enters}}},
    {2, 2, SamePair, {}},
    {2, 2, PairSwaps, {{Listener, Moves}, {Speaker, Moves}}},
    {2,
     2,
     NewPair,
     {{FormerSpeaker, Leaves}, {FormerListener, Leaves}, {Speaker, Enters}, {Listener, Enters}}},
    {2, 2, SameSpeaker, {{FormerListener, Leaves}, {Speaker, Moves}, {Listener, Enters}}},
    {2, 2, SpeakerListens, {{FormerListener, Leaves}, {Listener, Moves}, {Speaker, Enters}}},
    {2, 2, SameListener, {{FormerSpeaker, Leaves}, {Listener, Moves}, {Speaker, Enters}}},
    {2, 2, ListenerSpeaks, {{FormerSpeaker, Leaves}, {Speaker, Moves}, {Listener, Enters}}},
};

}  // namespace

void CharacterManagement::ChangeNumberofCharacters(int number) {
  previousCharacters = std::exchange(numberOfCharacters, number);
}

void CharacterManagement::ChangeOtherCharacter(Character* other) {
  if (otherCharacter) previousOtherCharacter = otherCharacter;
  otherCharacter = other;
}

void CharacterManagement::TalkingCharacter(Character* talker, const std::string& position) {
  previousTalkingCharacter = std::exchange(talkingCharacter, talker);
  if (!talker || numberOfCharacters == 0) return ClearStage();

  Cast who{talker, otherCharacter, previousTalkingCharacter, previousOtherCharacter};
  auto row = std::ranges::find_if(turns, [&](const Row& row) {
    return row.now == numberOfCharacters && row.before == previousCharacters && row.when(who);
  });
  if (row == std::end(turns)) return;

  Side side = SideOf(position), former = speakerStands;
  const Side own[] = {side, Opposite(side), former, Opposite(former)};
  for (auto [which, does] : row->steps) {
    Character* character = who[which];
    if (!character) continue;
    Place place = which == Speaker ? Primary : Secondary;
    Side to = does == StepsUp ? Opposite(former) : own[which];
    switch (does) {
      case Enters:
        if (character->node->IsActive()) {  // seen on a phone all the time
          Glide(character, place, to);
        } else {
          character->node->SetActive(true);
          BringIn(character, place, to);
        }
        break;
      case Leaves:
        Glide(character, Away, to);
        character->node->SetActive(false);
        break;
      case ChangesSide:
        if (to != former) BringIn(character, place, to);
        break;
      default: Glide(character, place, to);
    }
    if (which == Speaker) speakerStands = to;
  }
  Light(talker, true);
  Light(otherCharacter, false);
}

// Whoever doesn't speak stands a little in the dark.
void CharacterManagement::Light(Character* character, bool speaks) {
  auto* figure = character ? character->node->GetBelow<Figure>(Hidden::Too) : nullptr;
  if (figure) figure->SetSpeaking(speaks);
}

void CharacterManagement::NoCharacter() {
  ChangeNumberofCharacters(0);
  ClearStage();
  previousOtherCharacter = talkingCharacter = previousTalkingCharacter = nullptr;
  speakerStands = Nowhere;
}

// Who is called stays on the phone's screen until the call ends.
void CharacterManagement::ClearStage() {
  for (Character* character : allcharacters) {
    if (!character || (IsPhoneCall() && character->node->GetAbove<PhoneCharacters>())) continue;
    Move(character, Away, Right, 0);
    character->node->SetActive(false);
  }
}

}  // namespace vym
