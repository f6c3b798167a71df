/*
 * Edits a text in reading order and shows a shaped copy of it in a label, with caret and selection
 * on top. Changes by the player go from KeyPressed or Typed through Replace, those by the program
 * through SetSilently; both end in Show, which redoes all that is seen. Three ways of counting
 * meet here: caret and anchor count characters, CaretPlaces has an entry for each code point and
 * one more, and substr on the text counts bytes. Letters converts between them, and mixing them up
 * puts the caret in the wrong place.
 */
#include "engine/widgets/TextField.h"

#include <SDL_clipboard.h>

#include "engine/template/Describe.h"
#include "engine/text/Label.h"
#include "engine/text/Letters.h"
#include "engine/text/Shaping.h"
#include "engine/widgets/Input.h"

namespace engine {

void TextField::Describe(Description<TextField, Widget>& it) {
  it.Fields(FIELD(text), FIELD(limit), FIELD(manyLines), FIELD(selectsAll), FIELD(changed), FIELD(ended),
            FIELD(label), FIELD(placeholder), FIELD(cursor), FIELD(selection))
      .Operations(OPERATION(SetText), OPERATION(SetSilently), OPERATION(Edit), OPERATION(SelectAll));
}
REGISTER(TextField);

void TextField::Created() {
  Widget::Created();
  SetSilently(text);
}

// --- The text

int TextField::Length() const { return int(Letters::Count(text)); }

void TextField::SetText(std::string next) {
  std::string before = text;
  SetSilently(std::move(next));
  // Compared after the limit has cut it, so a text that differs only in what was cut off raises
  // nothing.
  if (text != before) changed.Raise(text);
}

void TextField::SetSilently(std::string next) {
  text = limit > 0 ? Letters::Start(next, size_t(limit)) : std::move(next);
  caret = anchor = Length();
  Show();
}

// The characters from one place to another give way to others.
void TextField::Replace(int from, int to, std::string_view with) {
  std::string before = Letters::Start(text, size_t(from)),
              after = text.substr(Letters::Start(text, size_t(to)).size());
  std::string middle(with);
  if (limit > 0) {
    // What is replaced makes room: with a limit of 10 and 3 of 8 characters selected, 5 fit.
    int room = limit - int(Letters::Count(before + after));
    middle = Letters::Start(middle, size_t(std::max(0, room)));
  }
  std::string next = before + middle + after;
  // Counted on the joined text, as the first code point put in may become part of the character
  // before it.
  caret = anchor = int(Letters::Count(before + middle));
  bool same = next == text;
  text = std::move(next);
  Show();
  if (!same) changed.Raise(text);
}

void TextField::Typed(std::string_view typed) {
  if (!IsUsable()) return;
  std::u32string accepted = Letters::CodePoints(typed);
  std::erase_if(accepted, [this](char32_t character) {
    bool lineEnd = character == U'\n' && manyLines;
    // Drops control characters such as tabs; a line end passes only with manyLines, and then
    // without asking the filter. If nothing is left, the selection stays as it is.
    return (character < U' ' && !lineEnd) || (filter && !lineEnd && !filter(character));
  });
  if (accepted.empty()) return;
  Replace(std::min(anchor, caret), std::max(anchor, caret), Letters::FromCodePoints(accepted));
}

void TextField::Erase(int from, int to) {
  bool isSelected = anchor != caret;
  // A selection goes before the given range, which is why Cut can pass an empty one. Backspace at
  // the beginning gives 0 to 0, which changes nothing and raises nothing.
  Replace(isSelected ? std::min(anchor, caret) : std::max(0, from),
          isSelected ? std::max(anchor, caret) : std::min(Length(), to), "");
}

void TextField::KeyPressed(Key key) {
  if (!IsUsable()) return;
  int length = Length();
  switch (key) {
    case Key::Enter: return manyLines ? Typed("\n") : Input::Select(nullptr);
    case Key::Space: return;  // comes as text
    case Key::Backspace: return Erase(caret - 1, caret);
    case Key::Delete: return Erase(caret, caret + 1);
    // Left and right go back and forth in reading order, whatever the direction of the writing. A
    // selection first shrinks to its start or end; beyond the text, Select clamps.
    case Key::Left: return SetCaret(anchor != caret ? std::min(anchor, caret) : caret - 1);
    case Key::Right: return SetCaret(anchor != caret ? std::max(anchor, caret) : caret + 1);
    case Key::Home: return SetCaret(0);
    case Key::End: return SetCaret(length);
    case Key::SelectLeft: return Select(anchor, caret - 1);
    case Key::SelectRight: return Select(anchor, caret + 1);
    case Key::SelectHome: return Select(anchor, 0);
    case Key::SelectEnd: return Select(anchor, length);
    case Key::SelectAll: return SelectAll();
    case Key::Copy:
    case Key::Cut:
      if (anchor == caret) return;
      SDL_SetClipboardText(SelectedText().c_str());
      if (key == Key::Cut) Erase(caret, caret);
      return;
    case Key::Paste: {
      // SDL leaves the string to the caller, to be freed with SDL_free. Typed filters it like
      // typed text.
      char* copied = SDL_GetClipboardText();
      Typed(copied ? copied : "");
      SDL_free(copied);
    }
  }
}

// --- Editing

void TextField::Edit() { Input::Select(node); }
bool TextField::IsEdited() const { return Input::Selected() == node; }

void TextField::SetCaret(int place) { Select(place, place); }

void TextField::Select(int from, int to) {
  anchor = std::clamp(from, 0, Length());
  caret = std::clamp(to, 0, Length());
  Show();
}

void TextField::SelectAll() { Select(0, Length()); }

std::string TextField::SelectedText() const {
  std::string end = Letters::Start(text, size_t(std::max(anchor, caret)));
  return end.substr(Letters::Start(text, size_t(std::min(anchor, caret))).size());
}

// The caret goes to where the finger was.
void TextField::Tapped(const Pointer& pointer) {
  if (!label || text.empty()) return;
  // The exchange uses up the first tap, so that the next one sets the caret even with selectsAll.
  if (std::exchange(isFirstTap, false) && selectsAll) return SelectAll();
  SetCaret(PlaceAt(pointer.at));
}

bool TextField::WantsDrag(Vec2 direction) const {
  return label && IsEdited() && !text.empty() && std::abs(direction.x) > std::abs(direction.y);
}

void TextField::DragBegan(const Pointer& pointer) {
  isFirstTap = false;
  // Where the finger went down, not where it has come to since: this becomes the anchor, which
  // Dragged keeps.
  SetCaret(PlaceAt(pointer.pressedAt));
}

void TextField::Dragged(const Pointer& pointer) { Select(anchor, PlaceAt(pointer.at)); }

int TextField::PlaceAt(Vec2 screen) const {
  Vec2 at = label->node->World().Inverse() * screen;
  std::vector<Vec2> places = CaretPlaces();
  // Height counts tenfold, so that the line under the finger wins: 30 to the side on the same line
  // is 30, but 20 higher in the same column is 200.
  auto distance = [at](Vec2 place) { return std::abs(place.x - at.x) + 10 * std::abs(place.y - at.y); };
  auto nearest = size_t(std::ranges::min_element(places, {}, distance) - places.begin());
  return int(Letters::Count(Letters::FromCodePoints(Letters::CodePoints(text).substr(0, nearest))));
}

void TextField::Selected() {
  Widget::Selected();
  isFirstTap = true;
  Show();
}

void TextField::Deselected() {
  SetCaret(caret);
  Widget::Deselected();
  ended.Raise(text);
}

// --- What is seen

void TextField::Show() {
  bool edited = IsEdited();
  if (label) {
    std::string shown = Shaping::ForDisplay(text, {.arabicDigits = false});
    label->SetMarkup(false);
    label->SetWrap(manyLines);
    label->SetLineSpacing(-1);  // which matters to right-to-left text only
    if (manyLines) label->SetAlign(shown == text ? Align::UpperLeft : Align::UpperRight);
    label->SetText(std::move(shown));
  }
  if (placeholder) placeholder->SetActive(text.empty());
  ShowSelection(edited);
  // Each change ends the old blinking and shows the cursor; the new Blink waits half a second
  // before it first hides it, so it stays seen while the player types.
  blinking.Stop();
  if (cursor) cursor->SetActive(edited);
  if (cursor && label && edited) {
    size_t passed = Letters::CodePoints(Letters::Start(text, size_t(caret))).size();
    // Only after the label has its new text, since CaretPlaces asks the label where its letters
    // stand.
    cursor->SetWorldPosition(label->node->World() * CaretPlaces()[passed]);
  }
  if (cursor && edited && IsRunning()) blinking = Start(Blink());
}

void TextField::ShowSelection(bool isEdited) {
  if (!selection) return;
  selection->SetActive(isEdited && label && anchor != caret);
  if (!selection->IsActive()) return;
  std::vector<Vec2> places = CaretPlaces();
  auto passed = [this](int place) { return Letters::CodePoints(Letters::Start(text, size_t(place))).size(); };
  Vec2 low = places[passed(caret)], high = low;
  // The places in between count too: over several lines or with mixed directions the outermost
  // need not be at either end. One box covers them all.
  for (size_t i = passed(std::min(anchor, caret)); i <= passed(std::max(anchor, caret)); ++i) {
    low = {std::min(low.x, places[i].x), std::min(low.y, places[i].y)};
    high = {std::max(high.x, places[i].x), std::max(high.y, places[i].y)};
  }
  float line = cursor ? cursor->Size().y : 0;
  // The places lie at half the height of a line, so half a line is added above and below.
  selection->SetSize(high - low + Vec2{0, line});
  selection->SetWorldPosition(label->node->World() * ((low + high) / 2));
}

// Where the caret stands before each code point and behind the last one, in the label's units.
std::vector<Vec2> TextField::CaretPlaces() const {
  std::vector<Shaping::Origin> origins;
  Shaping::ForDisplay(text, {.arabicDigits = false}, origins);
  std::u32string all = Letters::CodePoints(text);
  std::vector<int> shownAt(all.size(), -1);
  // Code points that have no shown letter of their own keep -1.
  for (size_t i = 0; i < origins.size(); ++i) shownAt[size_t(origins[i].character)] = int(i);
  bool upwards = std::ranges::any_of(origins, &Shaping::Origin::rightToLeft);

  auto endsLine = [&](size_t i) { return all[i] == U'\n'; };
  auto edge = [&](int shown, bool behind) {
    Rect place = label->PlaceOf(shown);
    // Behind a letter is its right side, but its left side when it runs from right to left; before
    // it, the other way round.
    bool right = shown < int(origins.size()) && origins[size_t(shown)].rightToLeft != behind;
    return Vec2{place.min.x + (right ? place.size.x : 0), place.Center().y};
  };
  std::vector<Vec2> places;
  for (size_t i = 0; i <= all.size(); ++i) {
    if (i > 0 && !endsLine(i - 1)) {
      int shown = shownAt[i - 1];  // none: it is part of the letter before
      places.push_back(shown < 0 ? places.back() : edge(shown, true));
    } else if (i < all.size() && !endsLine(i) && shownAt[i] >= 0) {
      places.push_back(edge(shownAt[i], false));
    } else {  // an empty line
      // For "a" and a line end, the place after both is the one that follows the line end. With
      // right-to-left text the shown order is taken backwards: the line end's own place, or for a
      // first line the one past the whole text.
      int before = i == 0 ? upwards ? int(all.size()) : -1 : shownAt[i - 1];
      places.push_back(edge(upwards ? before : before + 1, false));
    }
  }
  return places;
}

Task TextField::Blink() {
  while (cursor) {
    co_await RealSeconds(0.5);
    cursor->SetActive(!cursor->IsActive());
  }
}

}  // namespace engine
