#include "story/stage/Figure.h"

#include "engine/app/Clock.h"
#include "engine/app/Contains.h"
#include "engine/app/Random.h"
#include "engine/app/Screen.h"
#include "engine/picture/SpriteRenderer.h"
#include "engine/template/Describe.h"
#include "flow/Hold.h"
#include "story/lines/SayDialog.h"
#include "story/lines/Writer.h"

using namespace engine;

namespace vym {

namespace {
constexpr double breathSeconds = 4, blinkSeconds = 0.12, lookSeconds = 1.4;
constexpr double mouthsEachSecond = 8;
constexpr float breathPixels = 4, lookDegrees = -8;  // clockwise
}  // namespace

PerLaunch<Color> Figure::placeLight;

void Figure::Describe(Description<Figure, Component>& it) {
  it.Fields(FIELD(person), FIELD(pose), FIELD(outfit), FIELD(hair), FIELD(mood), FIELD(moods),
            FIELD(closesEyes), FIELD(silent), FIELD(hairBehind), FIELD(body), FIELD(clothes), FIELD(head),
            FIELD(face), FIELD(mouth), FIELD(eyes), FIELD(hairFront), FIELD(sign), FIELD(accessories),
            FIELD(marks))
      .Operations(OPERATION(Wear), OPERATION(Stand), OPERATION(DoHair), OPERATION(Feel));
}
REGISTER(Figure);

void Figure::Enabled() {
  Show(head, Skin("Head"));
  closed = Skin("Eyes/closed");
  down = Skin("Eyes/down");
  Stand(stands);
  DoHair(hair);
  for (const auto& [slot, name] : onHead) PutOnHead(slot, name);
  for (const auto& [slot, name] : onFace) PutOnFace(slot, name);
  Feel(mood);
  if (place == Vec2()) place = node->AnchoredPosition();
  breath = Random::Range(0.f, float(breathSeconds));  // two people don't breathe in time
  nextBlink = Clock::Game() + Random::Range(0.5f, 4.f);
}

void Figure::Disabled() {
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too)) layer->SetSprite({});
  mouths.clear();
  open = closed = down = {};
  isSpeaking = false;
}

// --- What it looks like

void Figure::Play(const CastList::Member& member, int chapter) {
  person = member.person;
  pose = member.pose;
  hair = member.hair;
  outfit = member.Outfit(chapter);
  stands.clear();
}

void Figure::Embody(const std::string& next) {
  if (std::exchange(hasBodyOf, next) != next) Show(body, Body(stands.empty() ? pose : stands));
}

void Figure::Wear(const std::string& next) {
  outfit = next;
  Show(clothes, Picture(fmt::format("Outfits/{}/{}", outfit, stands.empty() ? pose : stands)));
}

void Figure::Stand(const std::string& next) {
  stands = !next.empty() ? next : isInCall && front ? "phone" : pose;
  Show(body, Body(stands));
  Wear(outfit);
  nextLook = Clock::Game() + Random::Range(0.8f, 2.f);
}

void Figure::Gesture() {
  Stand(Contains(Drawings::Of(person).poses, std::string("gesture")) ? "gesture" : "");
}

std::vector<Sprite> Figure::Expect(const std::string& next) {
  const std::string& name = next.empty() ? pose : next;
  if (IsRunning() && name == stands) return {};
  std::vector<Sprite> pictures{Body(name), Picture(fmt::format("Outfits/{}/{}", outfit, name))};
  if (!IsRunning()) {
    stands = name;
    for (const char* layer : {"HairBehind/", "Hair/"}) pictures.push_back(Picture(layer + hair));
  }
  for (const Sprite& picture : pictures) picture.ReadAhead();
  return pictures;
}

// Short hair has nothing behind the head.
void Figure::DoHair(const std::string& next) {
  hair = next;
  Show(hairBehind, Picture("HairBehind/" + hair));
  Show(hairFront, Picture("Hair/" + hair));
}

float Figure::Top() const {
  const Sprite& picture = hairFront->GetSprite();
  float above = picture ? picture.Size().y / 100 * (1 - picture.Pivot().y) : 0;
  return node->LocalPosition().y + node->Scale().y * above;
}

void Figure::PutOnHead(size_t slot, const std::string& accessory) {
  if (slot >= accessories.size()) return;
  onHead[slot] = accessory;
  Show(accessories[slot], Picture("Accessories/" + accessory));
}
void Figure::FitOnHead(size_t slot, const CastList::Fit& fit) {
  if (slot >= accessories.size()) return;
  accessories[slot]->node->SetLocalPosition(fit.at);
  accessories[slot]->node->SetScale(fit.scale);
  turns[slot] = fit.turn;
}
void Figure::PutOnFace(size_t slot, const std::string& mark) {
  if (slot >= marks.size()) return;
  onFace[slot] = mark;
  Show(marks[slot], Picture("Marks/" + mark));
}

void Figure::Colour(int next) {
  tone = next;
  if (IsRunning()) Enabled();
}

void Figure::LookLike(const Figure& original) {
  if (person.empty()) person = original.person;
  tone = original.tone;
  onHead = original.onHead;
  onFace = original.onFace;
  if (IsRunning()) Enabled();
}

void Figure::Feel(int next) {
  mood = next;
  if (mood < 0 || size_t(mood) >= moods.size() || !IsRunning()) return;
  const std::string& name = moods[size_t(mood)];
  Show(face, Skin("Faces/" + name));
  Show(sign, Picture("Signs/" + name));
  open = Skin("Eyes/" + name);
  mouths = {Skin("Mouths/" + name), Skin("Mouths/talk"), Skin("Mouths/oh"), Skin("Mouths/talk")};
  MoveFace();
}

static Sprite PictureOf(const std::string& person, const std::string& path) {
  return Sprite::FromPath(fmt::format("Figures/{}/{}", person, path));
}

Sprite Figure::Picture(const std::string& path) const { return PictureOf(person, path); }
Sprite Figure::Skin(const std::string& path) const { return Picture(InTone(path)); }
Sprite Figure::Body(const std::string& inPose) const {
  return PictureOf(hasBodyOf.empty() ? person : hasBodyOf, InTone("Body/" + inPose));
}
std::string Figure::InTone(const std::string& path) const {
  return tone > 1 ? fmt::format("Tones/{}/{}", tone, path) : path;
}

void Figure::Show(SpriteRenderer* layer, const Sprite& picture) const {
  if (layer && IsRunning()) layer->SetSprite(picture);
}

// --- How it lives

void Figure::SetSpeaking(bool speaks) {
  isSpeaking = speaks;
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too))
    layer->SetOrder(front + (speaks ? 2 : 1));
  Shine();
}

void Figure::SetInCall(bool calls, Vec2 at, bool isInFront) {
  isInCall = calls;
  place = at;
  front = isInFront ? 3 : 0;
  SetSpeaking(isSpeaking);
  Stand("");
}

void Figure::Shine() {
  Color next = isLit ? Color() : isSpeaking ? *placeLight : *placeLight * silent;
  if (next == light) return;
  light = next;
  for (SpriteRenderer* layer : node->AllBelow<SpriteRenderer>(Hidden::Too)) {
    layer->SetColor(light.WithAlpha(layer->Alpha()));
  }
}

bool Figure::Talks() const {
  if (!isSpeaking || isThinking || flow::Hold::IsOn()) return false;
  SayDialog* dialog = *SayDialog::ActiveSayDialog;
  Writer* typing = dialog ? dialog->GetWriter() : nullptr;
  return typing && typing->IsWriting() && !typing->IsWaitingForInput();
}

void Figure::EachFrame() {
  Shine();
  Breathe();
  MoveFace();
}

// By whole pixels of the screen: in between nothing has to be drawn anew.
void Figure::Breathe() {
  breath += Clock::Delta();
  double phase = std::sin(breath / breathSeconds * 2 * M_PI);
  float pixels = float(std::lround(phase * breathPixels / 2 * Screen::Size().y / 1920));
  float scale = node->Parent() ? std::abs(node->Parent()->Scale().y) : 1;
  float unitsOfAPixel = 8 / Screen::Size().y / std::max(0.01f, scale);
  Vec2 at{place.x, place.y + pixels * unitsOfAPixel};
  if (at != node->AnchoredPosition()) node->SetAnchoredPosition(at);
}

void Figure::MoveFace() {
  double now = Clock::Game();
  bool talks = Talks();
  if (mouth && !mouths.empty()) {
    mouth->SetSprite(mouths[talks ? size_t(now * mouthsEachSecond) % mouths.size() : 0]);
  }
  if (now >= nextBlink + blinkSeconds) nextBlink = now + Random::Range(2.f, 6.f);
  if (now >= nextLook + lookSeconds) nextLook = now + Random::Range(5.f, 9.f);
  bool blinks = closesEyes || now >= nextBlink, looks = HasThingInHand() && !talks && now >= nextLook;
  if (eyes) eyes->SetSprite(blinks ? closed : looks ? down : open);
  float turn = looks ? lookDegrees : 0;
  for (const Ref<SpriteRenderer>& layer : {hairBehind, head, face, mouth, eyes, hairFront, sign}) {
    if (layer) layer->node->SetRotation(turn);
  }
  for (const Ref<SpriteRenderer>& layer : marks) layer->node->SetRotation(turn);
  for (size_t slot = 0; slot < accessories.size(); ++slot) {
    accessories[slot]->node->SetRotation(turn + turns[slot]);
  }
}

}  // namespace vym
