#include "engine/widgets/TextField.h"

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
  if (text != before) changed.Raise(text);
}

void TextField::SetSilently(std::string next) {
  text = limit > 0 ? Letters::Start(next, size_t(limit)) : std::move(next);
  caret = Length();
  allSelected = false;
  Show();
}

// The characters from one place to another give way to others.
void TextField::Replace(int from, int to, std::string_view with) {
  std::string before = Letters::Start(text, size_t(from)),
              after = text.substr(Letters::Start(text, size_t(to)).size());
  std::string middle(with);
  if (limit > 0) {
    int room = limit - int(Letters::Count(before + after));
    middle = Letters::Start(middle, size_t(std::max(0, room)));
  }
  std::string next = before + middle + after;
  caret = int(Letters::Count(before + middle));
  allSelected = false;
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
    return (character < U' ' && !lineEnd) || (filter && !lineEnd && !filter(character));
  });
  if (accepted.empty()) return;
  Replace(allSelected ? 0 : caret, allSelected ? Length() : caret, Letters::FromCodePoints(accepted));
}

void TextField::KeyPressed(Key key) {
  if (!IsUsable()) return;
  int length = Length();
  switch (key) {
    case Key::Enter: return manyLines ? Typed("\n") : Input::Select(nullptr);
    case Key::Backspace:
      return allSelected ? Replace(0, length, "") : Replace(std::max(0, caret - 1), caret, "");
    case Key::Delete:
      return allSelected ? Replace(0, length, "") : Replace(caret, std::min(length, caret + 1), "");
    case Key::Left: return SetCaret(allSelected ? 0 : caret - 1);
    case Key::Right: return SetCaret(allSelected ? length : caret + 1);
    case Key::Home: return SetCaret(0);
    case Key::End: return SetCaret(length);
    case Key::SelectAll: return SelectAll();
  }
}

// --- Editing

void TextField::Edit() { Input::Select(node); }
bool TextField::IsEdited() const { return Input::Selected() == node; }

void TextField::SetCaret(int place) {
  caret = std::clamp(place, 0, Length());
  allSelected = false;
  Show();
}

void TextField::SelectAll() {
  allSelected = !text.empty();
  caret = Length();
  Show();
}

// The caret goes to where the finger was.
void TextField::Tapped(const Pointer&) {
  if (!label || text.empty()) return;
  if (std::exchange(isFirstTap, false) && selectsAll) return SelectAll();
  Vec2 at = Input::PointerIn(label->node);
  std::vector<Vec2> places = CaretPlaces();
  auto distance = [at](Vec2 place) { return std::abs(place.x - at.x) + 10 * std::abs(place.y - at.y); };
  auto nearest = size_t(std::ranges::min_element(places, {}, distance) - places.begin());
  SetCaret(int(Letters::Count(Letters::FromCodePoints(Letters::CodePoints(text).substr(0, nearest)))));
}

void TextField::Selected() {
  Widget::Selected();
  isFirstTap = true;
  Show();
}

void TextField::Deselected() {
  allSelected = false;
  Show();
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
  if (selection) selection->SetActive(edited && allSelected);
  blinking.Stop();
  if (cursor) cursor->SetActive(edited);
  if (cursor && label && edited) {
    size_t passed = Letters::CodePoints(Letters::Start(text, size_t(caret))).size();
    cursor->SetWorldPosition(label->node->World() * CaretPlaces()[passed]);
  }
  if (cursor && edited && IsRunning()) blinking = Start(Blink());
}

// Where the caret stands before each code point and behind the last one, in the label's units.
std::vector<Vec2> TextField::CaretPlaces() const {
  std::vector<Shaping::Origin> origins;
  Shaping::ForDisplay(text, {.arabicDigits = false}, origins);
  std::u32string all = Letters::CodePoints(text);
  std::vector<int> shownAt(all.size(), -1);
  for (size_t i = 0; i < origins.size(); ++i) shownAt[size_t(origins[i].character)] = int(i);
  bool upwards = std::ranges::any_of(origins, &Shaping::Origin::rightToLeft);

  auto endsLine = [&](size_t i) { return all[i] == U'\n'; };
  auto edge = [&](int shown, bool behind) {
    Rect place = label->PlaceOf(shown);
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
