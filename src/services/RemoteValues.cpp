/*
 * Serves values from a JSON file in steps: Fetch reads and checks the whole text, Activate puts it
 * in force and keeps a copy, and Text and Keys look things up. Until something is activated,
 * ReadKept supplies the copy of an earlier launch. They share one State, in which fetched can be
 * newer than active.
 */
#include "services/RemoteValues.h"

#include <filesystem>

#include "engine/app/App.h"
#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/app/Settings.h"
#include "engine/files/DataFiles.h"
#include "engine/files/Record.h"
#include "engine/files/WholeFile.h"

#include "services/Network.h"
#include "services/StandIn.h"

using namespace engine;

namespace services {

static constexpr const char* KeptFile = "remoteValues.json";

std::string RemoteValues::File() {
  std::string address = Settings::Address("remoteValues");
  return address.starts_with("file://") ? address.substr(7) : "";
}

void RemoteValues::Fetch(int cacheSeconds, Action ended) {
  bool fresh = Clock::Real() - state->fetchedAt < cacheSeconds;
  // After a failed fetch the next call tries again, however young the values are.
  if (!fresh || !state->succeeded) {
    constexpr uintmax_t largest = 8 << 20;
    std::error_code why;
    // For a file that cannot be measured, file_size gives the largest number there is, so the
    // limit of 8 MiB turns it away too.
    bool answers = Network::Reachable() && StandIn::Now("remote") == Outcome::Success &&
                   std::filesystem::file_size(File(), why) <= largest;
    auto text = answers ? ReadWholeFile(File(), why) : std::nullopt;
    state->succeeded = text && ParseOutside(*text).is_object();
    if (text && !state->succeeded) Log::Error("the remote values cannot be used");
    // After a failure the text fetched before stays, and can still be activated.
    if (state->succeeded) {
      state->fetched = std::move(*text);
      state->fetchedAt = Clock::Real();
    }
  }
  // Posted also when nothing had to be fetched, so the caller is answered in the same way.
  App::Post([ended = std::move(ended)] { ended(); });
}

void RemoteValues::Activate() {
  App::Post([] {
    if (state->fetched.empty() || state->active == state->fetched) return;
    state->active = state->fetched;
    state->values = ParseOutside(state->active);
    // Keeps a later ReadKept from putting the old copy over these values.
    state->read = true;
    DataFiles::Write(KeptFile, state->active);
  });
}

void RemoteValues::ReadKept() {
  // Marked before reading, so the kept file is read at most once in a launch.
  if (std::exchange(state->read, true)) return;
  auto kept =
      DataFiles::Read(KeptFile, [](const std::string& text) { return ParseOutside(text).is_object(); });
  if (kept) state->values = ParseOutside(kept.text);
  // Remembered as text, so that Activate can tell when the fetched file is the same and skip the
  // writing.
  state->active = kept.text;
}

std::vector<std::string> RemoteValues::Keys() {
  ReadKept();
  std::vector<std::string> keys;
  for (const auto& value : state->values.items()) keys.push_back(value.key());
  std::ranges::sort(keys);
  return keys;
}

std::string RemoteValues::Text(const std::string& key) {
  ReadKept();
  auto found = state->values.find(key);
  if (found == state->values.end()) return "";
  // A string comes without quotes, anything else as its JSON: true gives "true" and 5 gives "5".
  return found->is_string() ? found->get<std::string>() : found->dump();
}

void RemoteValues::Watch() {
  std::error_code none;
  auto changed = std::filesystem::last_write_time(File(), none).time_since_epoch().count();
  if (none || changed == state->seen) return;
  // Zero means not looked at yet, so the first look only notes the file's time.
  bool first = std::exchange(state->seen, changed) == 0;
  // With 0 seconds, values at hand don't count as fresh. OnUpdated is raised even when this fetch
  // failed; LastFetchSucceeded() tells.
  if (!first) Fetch(0, Action::Free([] { OnUpdated->Raise(0); }));
}

}  // namespace services
