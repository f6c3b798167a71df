#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/text/HasText.h"
#include "engine/text/Label.h"
#include "engine/tree/Component.h"
#include "flow/TextTagParser.h"
#include "story/lines/WriterListener.h"

namespace engine {
class AudioSource;
}

namespace vym {

class WriterAudio;

// Types a line, glyph by glyph, and does what its tags say. The whole line is laid out from the first glyph
// on and only its beginning is seen, so that no word ever jumps to the next line. A tap completes it.
class Writer : public engine::Component, public DialogInputListener {
 public:
  static void Describe(engine::Description<Writer, engine::Component>& it);

  // How much faster than written; the speed of auto-play sets it, and it counts from the next line on.
  static inline engine::PerLaunch<float> writingspeedmultiplier{2.f};

  // skipWrite: there at once, without waiting for taps, for lines that were read before.
  engine::Task Write(std::string content, bool clear, bool waitForInput, bool stopAudio, bool waitForVO,
                     engine::Sound audioClip, engine::Action onComplete, bool skipWrite);
  void Stop();
  void OnNextLineEvent() override;

  bool IsWriting() const { return isWriting; }
  bool IsWaitingForInput() const { return isWaitingForInput; }
  bool Paused = false;
  engine::Ref<WriterAudio> AttachedWriterAudio;  // of the dialog that speaks

  const std::string& Text() const;
  void SetText(const std::string& text);
  void SetTextColor(engine::Color color);
  void SetTextAlpha(float alpha);
  bool HasTextObject() const { return Target() != nullptr; }

  static std::string BuildEmojiSpriteTag(const std::string& spriteName, bool hidden = false);
  static bool IsPunctuation(char32_t c);

 protected:
  void Created() override;
  void WriteInto(engine::Component* text);

 private:
  using Parameters = std::vector<std::string>;
  engine::Task ProcessTokens(std::vector<flow::TextTagToken> tokens, bool stopAudio,
                             engine::Action onComplete, bool skipWrite);
  // Those that take no time.
  void Apply(const flow::TextTagToken& token, bool skipWrite);
  double TypingTime(const std::u32string& glyphs) const;
  engine::Task DoWords(Parameters paramList);
  engine::Task DoEmoji(Parameters paramList);
  engine::Task DoWait(double duration);
  engine::Task DoWaitForInput(bool clear);

  bool CheckParamCount(const Parameters& list, size_t count) const;
  static float ReadParam(const Parameters& list, size_t index, float otherwise);
  // A sound of the scene, or one of those that the story lists for its lines.
  static engine::AudioSource* FindAudio(const std::string& name);
  static void Flash(float duration);
  void Punch(engine::Vec2 axis, float time) const;
  std::string ArrangeArabic(const std::string& text);
  std::string ArrangePage(const std::string& text);
  engine::HasText* Target() const { return dynamic_cast<engine::HasText*>(target.Get()); }
  // Adds a piece in the markup that is in force, with the rest of the line behind it.
  void Append(const std::string& piece);
  void ShowUpTo(int characters);
  void Clear();
  template <class Tell>
  void Notify(Tell tell);

  engine::Ref<engine::Node> targetTextObject, punchObject;
  float defaultWritingSpeed = 15, punctuationPause = 0.25f;
  bool writeWholeWords = false, instantComplete = true;

  engine::Ref<engine::Label> label;
  engine::Ref<engine::Component> target;         // what has the text: mostly the label itself
  std::vector<WriterListener*> writerListeners;  // components below this one

  bool isArabic = false, isWriting = false, isWaitingForInput = false, inputFlag = false, exitFlag = false;
  float writingSpeed = 60, currentWritingSpeed = 0, currentPunctuationPause = 0;
  bool boldActive = false, italicActive = false, colorActive = false, sizeActive = false;
  std::string colorText;
  float sizeValue = 16;

  std::string shown;      // what stands there already, with its markup
  std::string readAhead;  // what will follow until the next clearing
  int visibleCharacterCount = 0;
  double unread = 0;  // seconds that typing would have taken, of what came at once
};

}  // namespace vym
