#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"
#include "story/stage/CastList.h"

namespace engine {
class SpriteRenderer;
}

namespace vym {

// Somebody drawn in layers that are put over each other: hair behind, body, outfit, head, face, mouth, eyes,
// hair. The pictures stand in Figures/PERSON, and are held only while somebody is on the stage: they are
// large.
//
// It lives: it breathes and blinks, its mouth moves while its line is typed, and who holds something looks at
// it now and then.
class Figure : public engine::Component {
 public:
  static void Describe(engine::Description<Figure, engine::Component>& it);

  // Looks like somebody of the story's cast in that chapter, from when it comes onto the stage.
  void Play(const CastList::Member& member, int chapter);
  void Wear(const std::string& outfit);
  // Some outfits bring a body: somebody else's, or for no name its own again.
  void Embody(const std::string& who);
  // As usual when no pose is named.
  void Stand(const std::string& pose);
  void Gesture();  // those who are drawn so; the others stand as usual
  // It will stand like that soon, and perhaps come onto the stage for it: begins to read the pictures that
  // this takes.
  std::vector<engine::Sprite> Expect(const std::string& pose);
  void DoHair(const std::string& hairstyle);
  // How high the picture of its hair reaches, in the units of whoever it shows.
  float Top() const;
  // What else is on its head, slot by slot: none for an empty name, or for what nobody has drawn.
  void PutOnHead(size_t slot, const std::string& accessory);
  void FitOnHead(size_t slot, const CastList::Fit& fit);
  void PutOnFace(size_t slot, const std::string& mark);
  // The tone of the skin, from 1.
  void Colour(int tone);
  // For a copy of its node, or for nobody yet: the same skin, and the same things on head and face.
  void LookLike(const Figure& original);
  void Feel(int mood);
  // Whoever speaks stands in front; who is silent is a little darker. A thought moves no mouth.
  void SetSpeaking(bool speaks);
  void SetThinking(bool thinks) { isThinking = thinks; }
  // In a light of its own, whatever the place is like.
  void SetLit(bool lit) { isLit = lit; }
  // In a call: with the phone in hand unless a line says otherwise, and somewhere else than usual; whoever
  // isn't in the phone stands before it.
  void SetInCall(bool calls, engine::Vec2 place, bool isInFront);

  // The colour that the place gives to everybody.
  static engine::PerLaunch<engine::Color> placeLight;

 protected:
  void Enabled() override;
  void EachFrame() override;
  void Disabled() override;

 private:
  engine::Sprite Picture(const std::string& path) const;
  engine::Sprite Skin(const std::string& path) const;  // what shows the tone of the skin
  engine::Sprite Body(const std::string& pose) const;
  std::string InTone(const std::string& path) const;
  void Show(engine::SpriteRenderer* layer, const engine::Sprite& picture) const;
  bool HasThingInHand() const { return stands == "phone" || stands == "hold"; }
  bool Talks() const;
  void Breathe();
  void MoveFace();
  void Shine();

  std::string person, pose, outfit, hair, hasBodyOf;
  std::string stands;              // the pose that is seen
  std::vector<std::string> moods;  // in the order in which stories number them
  int mood = 0, tone = 1;
  bool closesEyes = false;
  engine::Color silent;  // what darkens it
  engine::Ref<engine::SpriteRenderer> hairBehind, body, clothes, head, face, mouth, eyes, hairFront, sign;
  std::vector<engine::Ref<engine::SpriteRenderer>> accessories, marks;  // slots
  std::map<size_t, std::string> onHead, onFace;
  std::map<size_t, float> turns;  // of what doesn't sit straight on the head

  bool isSpeaking = false, isThinking = false, isInCall = false, isLit = false;
  int front = 0;        // orders before those of others
  engine::Color light;  // as it is lit now
  engine::Vec2 place;   // from where its breath moves it
  double breath = 0, nextBlink = 0, nextLook = 0;
  // Held while it is on the stage, since they take turns. Mouths: of the mood, and of speech.
  std::vector<engine::Sprite> mouths;
  engine::Sprite open, closed, down;
};

}  // namespace vym
