#include "engine/files/DataFiles.h"

#include <condition_variable>
#include <future>
#include <mutex>
#include <thread>

#include "engine/app/App.h"
#include "engine/app/Failure.h"
#include "engine/app/Log.h"
#include "engine/files/WholeFile.h"

namespace engine {

namespace fs = std::filesystem;

namespace {
// What shall become of a file: a new text, which whoever needs it first makes, or its end.
struct FileChange {
  fs::path path;
  std::shared_future<std::string> text;
  bool failed = false;

  bool IsRemoval() const { return !text.valid(); }
};

fs::path PreviousOf(const fs::path& path) { return fs::path(path) += ".previous"; }

std::error_code Apply(const FileChange& change) {
  const fs::path& path = change.path;
  std::error_code why;
  if (change.IsRemoval()) {
    // The previous copy goes first: it must not come back in the place of the newest.
    fs::remove(PreviousOf(path), why);
    if (!why) fs::remove(path, why);
  } else {
    fs::path written = fs::path(path) += ".new";
    fs::create_directories(path.parent_path(), why);
    why = WriteWholeFile(written, change.text.get());
    // Between the two renames the previous copy is the file; Read knows.
    if (!why && fs::exists(path)) fs::rename(path, PreviousOf(path), why);
    if (!why) fs::rename(written, path, why);
  }
  if (!why) FlushFolder(path.parent_path());
  return why;
}

// The thread that writes. It holds each change until the disk has it.
class Writer {
 public:
  ~Writer() {
    {
      std::lock_guard guard(lock);
      ending = true;
    }
    changed.notify_all();
    if (thread.joinable()) thread.join();
  }

  void Add(FileChange change) {
    std::lock_guard guard(lock);
    // A newer change replaces the text that waits right before it, and what the disk has refused. It does not
    // replace any other: what was written between them may count on the older one. A removal takes place, or
    // the removed file would live on as the previous copy of the new one.
    std::erase_if(waiting, [&](const FileChange& older) {
      bool isJustBefore = &older == &waiting.back() && !older.IsRemoval();
      return older.path == change.path && (older.failed || isJustBefore);
    });
    waiting.push_back(std::move(change));
    if (!thread.joinable()) thread = std::thread(&Writer::Run, this);
    changed.notify_all();
  }

  std::optional<FileChange> Find(const fs::path& path) {
    std::lock_guard guard(lock);
    auto newest = std::ranges::find(waiting.rbegin(), waiting.rend(), path, &FileChange::path);
    if (newest != waiting.rend()) return *newest;
    return underWay && underWay->path == path ? underWay : std::nullopt;
  }

  bool Flush() {
    std::unique_lock guard(lock);
    for (FileChange& change : waiting) change.failed = false;
    changed.notify_all();
    changed.wait(guard, [&] { return !underWay && Next() == waiting.end(); });
    return waiting.empty();
  }

 private:
  std::vector<FileChange>::iterator Next() {
    return std::find_if(waiting.begin(), waiting.end(),
                        [](const FileChange& change) { return !change.failed; });
  }

  void Run() {
    std::unique_lock guard(lock);
    while (true) {
      changed.wait(guard, [&] { return ending || Next() != waiting.end(); });
      auto next = Next();
      if (next == waiting.end()) return;
      underWay = std::move(*next);
      waiting.erase(next);
      guard.unlock();
      std::error_code why;
      bool made = Failure::Guard("making a save", [&] { why = Apply(*underWay); });
      if (why) Log::Error("{} could not be written: {}", underWay->path.filename().string(), why.message());
      guard.lock();
      // What the disk refused stays readable, and is tried again with the next flush.
      bool isNewest = std::none_of(waiting.begin(), waiting.end(),
                                   [&](const FileChange& newer) { return newer.path == underWay->path; });
      if (made && why && isNewest) {
        waiting.push_back(std::move(*underWay));
        waiting.back().failed = true;
      }
      underWay.reset();
      changed.notify_all();
    }
  }

  std::mutex lock;
  std::condition_variable changed;
  std::vector<FileChange> waiting;
  std::optional<FileChange> underWay;
  bool ending = false;
  std::thread thread;
};
PerLaunch<Writer> writer;

fs::path PathOf(const std::string& name) { return fs::path(App::DataFolder()) / name; }

// Nothing writes over it there; whoever mends saves finds it.
void SetAside(const fs::path& path) {
  fs::path aside;
  int number = 1;
  do {
    aside = fs::path(path) += fmt::format(".unreadable{}", number++);
  } while (fs::exists(aside));
  std::error_code why;
  fs::rename(path, aside, why);
  Log::Error("{} is damaged and was set aside as {}", path.filename().string(), aside.filename().string());
}
}  // namespace

void DataFiles::Write(const std::string& name, std::string text) {
  std::promise<std::string> ready;
  ready.set_value(std::move(text));
  writer->Add({PathOf(name), ready.get_future().share()});
}

void DataFiles::Write(const std::string& name, std::function<std::string()> makeText) {
  writer->Add({PathOf(name), std::async(std::launch::deferred, std::move(makeText)).share()});
}

DataFiles::Content DataFiles::Read(const std::string& name, const Check& isGood) {
  fs::path path = PathOf(name);
  if (auto change = writer->Find(path)) {
    if (change->IsRemoval()) return {};
    return {Answer::Found, change->text.get()};
  }
  Content content;
  for (const fs::path& copy : {path, PreviousOf(path)}) {
    std::error_code why;
    std::optional<std::string> text = ReadWholeFile(copy, why);
    if (text && (!isGood || isGood(*text))) return {Answer::Found, std::move(*text), copy != path};
    if (text) SetAside(copy);
    if (why) Log::Error("{} could not be read: {}", copy.filename().string(), why.message());
    if (text || why) content.answer = Answer::Failed;
  }
  return content;
}

void DataFiles::SetAsideUnreadable(const std::string& name) {
  for (const fs::path& copy : {PathOf(name), PreviousOf(PathOf(name))}) {
    std::error_code why;
    ReadWholeFile(copy, why);
    if (why) SetAside(copy);
  }
}

void DataFiles::Delete(const std::string& name) { writer->Add({PathOf(name), {}}); }

std::vector<std::string> DataFiles::NamesIn(const std::string& folder) {
  Flush();
  std::vector<std::string> names;
  std::error_code none;
  for (const fs::directory_entry& entry : fs::directory_iterator(PathOf(folder), none)) {
    if (entry.path().extension() == ".json") names.push_back(entry.path().filename().string());
  }
  return names;
}

bool DataFiles::Flush() { return writer->Flush(); }

std::optional<std::string> DataFiles::SafeName(std::string_view name) {
  if (name.empty() || name == "." || name == "..") return std::nullopt;
  std::string safe;
  for (char c : name) {
    bool passes = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' ||
                  c == '_' || c == '-';
    safe += passes ? std::string(1, c) : fmt::format("%{:02X}", uint8_t(c));
  }
  return safe;
}

}  // namespace engine
