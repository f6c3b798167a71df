#include "story/lines/Writer.h"

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/motion/Tween.h"
#include "engine/picture/StageCamera.h"
#include "engine/sound/AudioSource.h"
#include "engine/template/Describe.h"
#include "engine/text/Letters.h"
#include "engine/text/Numbers.h"
#include "engine/text/Shaping.h"
#include "flow/FlowSignals.h"
#include "flow/Flowchart.h"
#include "flow/Hold.h"
#include "story/lines/AutoPlay.h"
#include "story/lines/WriterAudio.h"
#include "story/stage/AllBackgrounds.h"
#include "story/stage/CameraManager.h"
#include "ui/texts/LocalizeConstants.h"

using namespace engine;
using flow::TextTagParser;
using flow::TextTagToken;
using flow::TokenType;

namespace vym {

static int Characters(const std::string& text) { return int(Letters::CodePoints(text).size()); }

void Writer::Describe(Description<Writer, Component>& it) {
  it.Fields(FIELD(targetTextObject), FIELD(punchObject), FIELD(defaultWritingSpeed), FIELD(punctuationPause),
            FIELD(writeWholeWords), FIELD(instantComplete));
}
REGISTER(Writer);

void Writer::Created() {
  Node* object = targetTextObject ? targetTextObject.Get() : node;
  for (Component* component : object->Components()) {
    if (!target && dynamic_cast<HasText*>(component)) WriteInto(component);
  }
  for (Component* component : node->AllBelow<Component>(Hidden::Too)) {
    if (auto* listener = dynamic_cast<WriterListener*>(component)) writerListeners.push_back(listener);
  }
}

void Writer::WriteInto(Component* text) {
  target = text;
  label = text ? text->node->Get<Label>() : nullptr;
}

// --- The label

const std::string& Writer::Text() const {
  static const std::string none;
  return HasTextObject() ? Target()->Text() : none;
}
void Writer::SetText(const std::string& text) {
  if (HasTextObject()) Target()->SetText(text);
}
void Writer::SetTextColor(Color color) {
  if (label) label->SetColor(color);
}
void Writer::SetTextAlpha(float alpha) {
  if (label) label->SetAlpha(alpha);
}

void Writer::Clear() {
  shown.clear();
  visibleCharacterCount = 0;
  SetText("");
}

void Writer::ShowUpTo(int characters) {
  visibleCharacterCount = characters;
  if (label) label->SetVisibleCharacters(characters);
}

void Writer::Append(const std::string& piece) {
  std::string open, close;
  auto wrap = [&](bool active, const std::string& tag, const char* end) {
    if (!active) return;
    open += tag;
    close = end + close;
  };
  wrap(sizeActive, "<size=" + Numbers::ToText(sizeValue) + ">", "</size>");
  wrap(colorActive, "<color=" + colorText + ">", "</color>");
  wrap(boldActive, "<b>", "</b>");
  wrap(italicActive, "<i>", "</i>");
  SetText(shown + open + piece + close + readAhead);
  ShowUpTo(Characters(shown + open));
  shown += open + piece + close;
}

// --- A line

// Files don't keep the blank before a text: a line that goes on behind another one gets it back, in languages
// that have blanks.
static bool GoesOn(const std::string& before, const std::string& after) {
  auto pieces = TextTagParser::Cut(after);
  auto words = std::ranges::find(pieces, false, &TextTagParser::Piece::isTag);
  if (before.empty() || words == pieces.end()) return false;
  auto isJoined = [](char32_t c) {
    return c == ' ' || c == '\n' || (0x0E00 <= c && c < 0x0E80) || 0x2E80 <= c;
  };
  char32_t last = Letters::CodePoints(before).back(), next = Letters::CodePoints(words->text).front();
  return !isJoined(last) && !isJoined(next) && !Writer::IsPunctuation(next);
}

Task Writer::Write(std::string content, bool clear, bool waitForInput, bool stopAudio, bool waitForVO,
                   Sound audioClip, Action onComplete, bool skipWrite) {
  if (clear) Clear();
  if (GoesOn(shown, content)) content = " " + content;
  if (!HasTextObject()) {
    Log::Error("'{}' has no label to write into", node->Path());
    onComplete();
    co_return;
  }
  Notify([&](WriterListener& listener) { listener.OnStart(audioClip); });
  // Stories are not there in every language that the game speaks.
  isArabic = LocalizeConstants::ShouldApplyArabicLayout(content);
  if (isArabic && label) content = ArrangeArabic(content);
  if (waitForInput) content += "{wi}";
  if (waitForVO) content += "{wvo}";
  node->SetActive(true);
  co_await ProcessTokens(TextTagParser::Tokenize(content), stopAudio, std::move(onComplete), skipWrite);
}

// Each page of the line is there at once, with its end on the lowest line, and what happens in it follows.
std::string Writer::ArrangeArabic(const std::string& text) {
  label->SetLineSpacing(-1);
  // Chats keep their sides, but not that of their words.
  if (ShareOf(label->GetAlign()).x == 0) label->ChangeSides();
  std::string all, page, effects;
  auto endPage = [&] {
    if (!page.empty()) all += ArrangePage(std::exchange(page, ""));
    all += std::exchange(effects, "");
  };
  for (const TextTagParser::Piece& piece : TextTagParser::Cut(text)) {
    auto tokens = piece.isTag ? TextTagParser::Tokenize(piece.text) : std::vector<TextTagToken>();
    TokenType type = tokens.empty() ? TokenType::Words : tokens[0].type;
    if (piece.isTag && tokens.empty()) continue;
    if (type == TokenType::WaitForInputAndClear || type == TokenType::Clear) {
      endPage();
      all += piece.text;
    } else {
      (type <= TokenType::SizeEnd || type == TokenType::Emoji ? page : effects) += piece.text;
    }
  }
  endPage();
  return all;
}

std::string Writer::ArrangePage(const std::string& text) {
  std::string page = Shaping::ForDisplay(text);
  if (!label->advanced) return LocalizeConstants::fixArabicSentenceWrap(label, page);
  std::string plain;
  for (const TextTagToken& token : TextTagParser::Tokenize(page)) {
    if (token.type == TokenType::Words) plain += token.paramList[0];
  }
  label->SetText(plain);
  label->SetWrap(label->PreferredWidth() > label->node->Size().x);
  label->SetText("");
  return page;
}

Task Writer::ProcessTokens(std::vector<TextTagToken> tokens, bool stopAudio, Action onComplete,
                           bool skipWrite) {
  boldActive = italicActive = colorActive = sizeActive = false;
  colorText.clear();
  sizeValue = 16;
  if (skipWrite) instantComplete = true;
  writingSpeed = defaultWritingSpeed * writingspeedmultiplier;
  currentPunctuationPause = isArabic || skipWrite ? 0 : punctuationPause;
  currentWritingSpeed = isArabic || skipWrite ? 0 : writingSpeed;
  exitFlag = false;
  isWriting = true;
  unread = 0;
  for (size_t i = 0; i < tokens.size() && !exitFlag; ++i) {
    while (Paused || flow::Hold::IsOn()) co_await NextFrame();
    flow::FlowSignals::OnTextTag->Raise(tokens[i], int(i), int(tokens.size()));
    readAhead.clear();
    for (size_t j = i + 1; j < tokens.size(); ++j) {
      const TextTagToken& later = tokens[j];
      if (later.type == TokenType::WaitForInputAndClear || later.type == TokenType::Clear) break;
      if (later.type == TokenType::Words) readAhead += later.paramList[0];
      if (later.type == TokenType::Emoji) readAhead += BuildEmojiSpriteTag(later.paramList[0], true);
    }
    const TextTagToken& token = tokens[i];
    switch (token.type) {
      case TokenType::Words: co_await DoWords(token.paramList); break;
      case TokenType::Emoji: co_await DoEmoji(token.paramList); break;
      case TokenType::Wait: {
        auto seconds = token.paramList.size() == 1 ? Numbers::ParseFloat(token.paramList[0]) : std::nullopt;
        co_await DoWait(seconds.value_or(1));
        break;
      }
      case TokenType::WaitForVoiceOver:
        co_await DoWait(AttachedWriterAudio ? AttachedWriterAudio->GetSecondsRemaining() : 0);
        break;
      case TokenType::WaitForInputNoClear:
        if (!skipWrite) co_await DoWaitForInput(false);
        break;
      case TokenType::WaitForInputAndClear: co_await DoWaitForInput(true); break;
      default: Apply(token, skipWrite); break;
    }
  }
  inputFlag = exitFlag = isWaitingForInput = isWriting = false;
  Notify([&](WriterListener& listener) { listener.OnEnd(stopAudio); });
  onComplete();
}

void Writer::Apply(const TextTagToken& token, bool skipWrite) {
  const Parameters& given = token.paramList;
  switch (token.type) {
    case TokenType::BoldStart: boldActive = true; break;
    case TokenType::BoldEnd: boldActive = false; break;
    case TokenType::ItalicStart: italicActive = true; break;
    case TokenType::ItalicEnd: italicActive = false; break;
    case TokenType::ColorStart:
      if (!CheckParamCount(given, 1)) break;
      try {
        ReadColor(given[0]);
        colorActive = true;
        colorText = given[0];
      } catch (const BadText& mistake) {
        Log::Warning("{}", mistake.what());
      }
      break;
    case TokenType::ColorEnd: colorActive = false; break;
    case TokenType::SizeStart:
      sizeValue = ReadParam(given, 0, 16);
      sizeActive = !given.empty();
      break;
    case TokenType::SizeEnd: sizeActive = false; break;
    case TokenType::WaitOnPunctuationStart:
      currentPunctuationPause = ReadParam(given, 0, punctuationPause);
      break;
    case TokenType::WaitOnPunctuationEnd:
      currentPunctuationPause = isArabic || skipWrite ? 0 : punctuationPause;
      break;
    case TokenType::Clear: Clear(); break;
    case TokenType::SpeedStart: currentWritingSpeed = ReadParam(given, 0, writingSpeed); break;
    case TokenType::SpeedEnd: currentWritingSpeed = writingSpeed; break;
    case TokenType::Exit: exitFlag = true; break;
    case TokenType::Message:
      if (CheckParamCount(given, 1)) flow::Flowchart::BroadcastMessage(given[0]);
      break;
    case TokenType::VerticalPunch: Punch({0, ReadParam(given, 0, 10)}, ReadParam(given, 1, 0.5f)); break;
    case TokenType::HorizontalPunch: Punch({ReadParam(given, 0, 10), 0}, ReadParam(given, 1, 0.5f)); break;
    case TokenType::Punch: {
      float reach = ReadParam(given, 0, 10);
      Punch({reach, reach}, ReadParam(given, 1, 0.5f));
      break;
    }
    case TokenType::Flash: Flash(ReadParam(given, 0, 0.2f)); break;
    case TokenType::Audio:
    case TokenType::AudioLoop:
    case TokenType::AudioPause:
    case TokenType::AudioStop:
      if (AudioSource* audio = CheckParamCount(given, 1) ? FindAudio(given[0]) : nullptr) {
        audio->loop = token.type == TokenType::AudioLoop;
        if (token.type == TokenType::AudioPause) {
          audio->Pause();
        } else if (token.type == TokenType::AudioStop) {
          audio->Stop();
        } else {
          audio->Play();
        }
      }
      break;
    default: break;
  }
}

double Writer::TypingTime(const std::u32string& glyphs) const {
  auto pauses = std::ranges::count_if(glyphs, &IsPunctuation);
  return double(glyphs.size()) / writingSpeed + double(pauses) * punctuationPause;
}

Task Writer::DoWords(Parameters paramList) {
  if (!CheckParamCount(paramList, 1)) co_return;
  std::string words = paramList[0];
  Letters::Replace(words, "\\n", "\n");
  Append(words);
  std::u32string glyphs = Letters::CodePoints(words);
  int start = visibleCharacterCount;
  double credit = Clock::Delta();  // time for which glyphs are still owed
  for (size_t i = 0; i <= glyphs.size() && !exitFlag; ++i) {
    while (Paused || flow::Hold::IsOn()) co_await NextFrame();
    bool atOnce =
        (instantComplete && inputFlag) || (currentWritingSpeed <= 0 && currentPunctuationPause <= 0);
    if (atOnce) i = glyphs.size();
    if (atOnce && isArabic) unread += TypingTime(glyphs);
    if (writeWholeWords) {
      while (i < glyphs.size() && glyphs[i] != ' ' && glyphs[i] != '\n') ++i;
    }
    ShowUpTo(start + int(i));
    Notify([](WriterListener& listener) { listener.OnGlyph(); });
    if (atOnce) break;
    if (i > 0 && i < glyphs.size() && IsPunctuation(glyphs[i - 1])) co_await DoWait(currentPunctuationPause);
    if (currentWritingSpeed <= 0) continue;
    if (credit > 0) {
      credit -= 1 / currentWritingSpeed;
    } else {
      double before = Clock::Game(), glyph = 1 / currentWritingSpeed;
      co_await Seconds(glyph);
      credit += Clock::Game() - before - glyph;  // a frame may hold several
    }
  }
  ShowUpTo(Characters(shown));
}

std::string Writer::BuildEmojiSpriteTag(const std::string& spriteName, bool hidden) {
  if (spriteName.empty()) return "";
  return "<sprite name=\"" + spriteName + (hidden ? "\" color=#FFFFFF00>" : "\">");
}

Task Writer::DoEmoji(Parameters paramList) {
  if (paramList.size() != 1 || paramList[0].empty() || !label || !label->advanced) co_return;
  Append(BuildEmojiSpriteTag(paramList[0]));
  ShowUpTo(Characters(shown));
  Notify([](WriterListener& listener) { listener.OnGlyph(); });
  if (!(instantComplete && inputFlag) && currentWritingSpeed > 0) co_await Seconds(1 / currentWritingSpeed);
}

Task Writer::DoWait(double duration) {
  Notify([](WriterListener& listener) { listener.OnPause(); });
  double end = Clock::Game() + duration;
  while (Clock::Game() < end && !exitFlag && !(instantComplete && inputFlag)) co_await NextFrame();
  Notify([](WriterListener& listener) { listener.OnResume(); });
}

Task Writer::DoWaitForInput(bool clear) {
  Notify([](WriterListener& listener) { listener.OnPause(); });
  inputFlag = false;
  isWaitingForInput = true;
  float finished = 0;
  while (!inputFlag && !exitFlag) {
    co_await NextFrame();
    // It goes on by itself once the line has been there for long enough, without a break.
    finished = AutoPlay::isAutoPlayON && !flow::Hold::IsOn() ? finished + Clock::Delta() : 0;
    if (finished >= AutoPlay::waitDuration + unread) break;
  }
  unread = 0;
  isWaitingForInput = inputFlag = false;
  if (clear) Clear();
  Notify([](WriterListener& listener) { listener.OnResume(); });
}

void Writer::Stop() {
  if (isWriting || isWaitingForInput) exitFlag = true;
}

void Writer::OnNextLineEvent() {
  inputFlag = true;
  if (isWriting) Notify([](WriterListener& listener) { listener.OnInput(); });
}

namespace {
// Whoever listens to all writers.
struct Everybody : WriterListener {
  using State = flow::FlowSignals::WriterState;
  explicit Everybody(Writer* writer) : writer(writer) {}
  void OnInput() override { flow::FlowSignals::OnWriterInput->Raise(writer); }
  void OnStart(const Sound&) override { flow::FlowSignals::OnWriterState->Raise(writer, State::Start); }
  void OnPause() override { flow::FlowSignals::OnWriterState->Raise(writer, State::Pause); }
  void OnResume() override { flow::FlowSignals::OnWriterState->Raise(writer, State::Resume); }
  void OnEnd(bool) override { flow::FlowSignals::OnWriterState->Raise(writer, State::End); }
  void OnGlyph() override { flow::FlowSignals::OnWriterGlyph->Raise(writer); }
  Writer* writer;
};
}  // namespace

template <class Tell>
void Writer::Notify(Tell tell) {
  Everybody everybody(this);
  tell(everybody);
  for (WriterListener* listener : writerListeners) tell(*listener);
}

// --- What tags are given

bool Writer::CheckParamCount(const Parameters& list, size_t count) const {
  if (list.size() == count) return true;
  Log::Warning("There must be exactly {} parameters.", count);
  return false;
}

float Writer::ReadParam(const Parameters& list, size_t index, float otherwise) {
  return index < list.size() ? Numbers::ParseFloat(list[index]).value_or(0) : otherwise;
}

bool Writer::IsPunctuation(char32_t c) {
  return std::u32string_view(U"!),.:;?").find(c) != std::u32string_view::npos;
}

AudioSource* Writer::FindAudio(const std::string& name) {
  if (Node* object = Scenes::FindNode(name)) return object->Get<AudioSource>();
  auto* story = Scenes::Find<AllBackgrounds>();
  std::string clip = name.ends_with("-sfx") ? name.substr(0, name.size() - 4) : name;
  Sound sound = story ? Sound::FromPath(AllBackgrounds::Find(story->inlineSFXClips, clip)) : Sound();
  if (!sound) return nullptr;
  Node* all = Scenes::FindNode("Inline-Sound-Effects");
  if (!all) all = Node::Create("Inline-Sound-Effects");
  auto* made = Node::Create(name, all)->Add<AudioSource>();
  made->clip = sound;
  return made;
}

void Writer::Flash(float duration) {
  CameraManager* camera = CameraManager::Instance();
  Sprite white = CameraManager::CreateColorTexture({1, 1, 1, 1}, 32, 32);
  camera->SetScreenFadeTexture(white);
  camera->Fade(1, duration, {camera, &CameraManager::Fade, 0.f, duration, Action()});
}

void Writer::Punch(Vec2 axis, float time) const {
  Node* shaken = punchObject.Get();
  if (!shaken && StageCamera::Main()) shaken = StageCamera::Main()->node;
  if (shaken) Tween::Shake(shaken, axis / Sprite::PixelsPerUnit, time);
}

}  // namespace vym
