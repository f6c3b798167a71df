#pragma once

#include <fmt/format.h>

namespace vym {

// A chapter of a story, counted within its part: where the reader stands, or wants to go.
struct Place {
  int story = 1, part = 1, chapter = 1;
  bool operator==(const Place&) const = default;

  // Counted across parts, as progress and prices are.
  int Combined() const;
  bool IsLastOfPart() const;
  bool EndsStory() const;

  // Where the reader stands; and where, when last in that story or in that part of it.
  static Place Current();
  static Place In(int story);
  static Place In(int story, int part);

  // The reader stands here from now on. Called when a launch was accepted and when a chapter was finished,
  // and by nobody else: what is only looked at, or refused, moves nobody.
  void MakeCurrent() const;

  // What popups, offers and events speak of: the story whose page is open, or the chapter whose launch was
  // asked for, also when it was refused. Once its last popup has gone it is the chapter on the screen: where
  // the reader stands, or the one whose reward is still open.
  static Place Topic();
  void MakeTopic() const;
  static void DropTopic();

  // The chapter that has just ended, as long as its reward or its end screen is open; else the topic.
  static Place Ended();
  void MakeEnded() const;
};

// One number of that, read like a value. Nobody can write it.
class PlaceValue {
 public:
  constexpr explicit PlaceValue(int (*read)()) : read(read) {}
  operator int() const { return read(); }
  int operator*() const { return read(); }

 private:
  int (*read)();
};

// Used through GameConstants.
class PlaceValues {
  static int Story(), PlayingPart(), SelectedPart(), Chapter();

 public:
  static constexpr PlaceValue currentStoryNumber{&Story};
  static constexpr PlaceValue currentPlayingStoryPart{&PlayingPart};
  static constexpr PlaceValue currentSelectedStoryPart{&SelectedPart};  // the one that its story was left in
  static constexpr PlaceValue currentChapterNumber{&Chapter};
  static int GetCurrentSelectedStoryPart(int story);
  static int GetCurrentChapterNumber(int story, int part);
};

}  // namespace vym

template <>
struct fmt::formatter<vym::PlaceValue> : fmt::formatter<int> {};
