#pragma once

#include <string>

namespace vym {

// What happens on the stage of a chapter, and is tapped around it.
class InChapterEvents {
 public:
  // For buttons without an event of their own.
  static void TriggerTapScreenEvents(const std::string& buttonName, const std::string& source);
  static void TriggerAutoPlayPopupEvents(const std::string& action, const std::string& buttonName = "");
  static void RewindInfoPopupEvents(const std::string& action, const std::string& button_name);
  static void TriggerBgChangeEvents(const std::string& bgName);
  // BgChangeIndex: its place among the backgrounds of the chapter, counted from 1.
  static void TriggerBgChangeIndexedEvents(const std::string& bgName, int BgChangeIndex);
  static void BackgroundChangeFirebaseEvents(const std::string& backgroundname);
  static void StoryToastEvents(const std::string& screen_id, const std::string& action);
  static void TriggerPauseEvents();
  static void TriggetAdStartingSoon(const std::string& action);
  static void AdSeenInChapter();
  // In episodes: "zoom_in" when the picture now fills the screen, else "zoom_out".
  static void TriggerFullScreenButtonEvents(const std::string& buttonName);
  // With the slider, "video_slider_forward" and "video_slider_rewind", or two taps: "forward", "rewind".
  static void TriggerRewindForwardEvents(const std::string& buttonName);

  // A choice menu was shown, answered or leafed through.
  struct DialogueScreen {
    std::string blockID, menuType, DialogueType;  // "text" or "image"; "locked" when an option is paid
    int OptionNumbers = 0;
    std::string Action;   // "shown", "selected" or "navigation"
    int selectedID = -1;  // counted from 1
    bool isFree = true;
    int index = -1;
    std::string button_name;
  };
  static void DisplayDialogueScreenFirebaseEvents(const DialogueScreen& menu);
};

}  // namespace vym
