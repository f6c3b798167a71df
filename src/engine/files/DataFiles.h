#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// The files that hold progress, in the data folder. A write is taken over at once and done by a thread of its
// own: beside the old file, flushed to the disk, then in its place. Whenever the process ends, a file is the
// old one or the new one.
class DataFiles {
 public:
  enum class Answer { Found, NotThere, Failed };
  struct Content {
    Answer answer = Answer::NotThere;
    std::string text;
    bool isPrevious = false;  // the newest one could not be used: this is the good one before it

    explicit operator bool() const { return answer == Answer::Found; }
  };
  using Check = std::function<bool(const std::string& text)>;

  // The disk follows in the same order, so that files which belong together never show a moment that was not.
  static void Write(const std::string& name, std::string text);
  // For large files: the writing thread makes the text, from values that the function holds itself.
  static void Write(const std::string& name, std::function<std::string()> makeText);
  // Sees what is still waiting. A text that the check refuses is set aside under another name, and the
  // previous one is read instead.
  static Content Read(const std::string& name, const Check& isGood = {});
  // Makes room for a file that Read cannot read: it stays under another name.
  static void SetAsideUnreadable(const std::string& name);
  // The file and its previous copy.
  static void Delete(const std::string& name);
  // The names of a folder's ".json" files.
  static std::vector<std::string> NamesIn(const std::string& folder);
  // Waits until all is on the disk, and tries again what failed; false when something still could not be
  // written.
  static bool Flush();

  // A name from outside as a file name: letters, digits, ".", "_" and "-" stay, the rest becomes "%2F".
  // Empty, "." and ".." give none.
  static std::optional<std::string> SafeName(std::string_view name);
};

}  // namespace engine
