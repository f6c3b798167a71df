#include "engine/video/ClockVideo.h"

#include <algorithm>
#include <sstream>

#include "engine/app/Clock.h"
#include "engine/app/Log.h"
#include "engine/text/Numbers.h"
#include "engine/video/MpvVideo.h"

namespace engine {

ClockVideo::ClockVideo(const std::string& address, double from) : address(address) {
  state.time = from;
  request = WebRequest::Get(address);
  request.Send();
}

void ClockVideo::Seek(double seconds) {
  state.time = seconds;
  state.isSeeking = true;
}

ClockVideo::Part* ClockVideo::At(double seconds) {
  auto found = std::ranges::find_if(parts, [&](const Part& part) { return seconds < part.end; });
  return found == parts.end() ? nullptr : &*found;
}

VideoStream::State ClockVideo::Advance() {
  if (request.IsDone()) Take();
  if (parts.empty() || state.hasFailed) return state;
  Fetch();
  Part* now = At(state.time);
  if (now && now->isHere) {
    state.isOpen = true;
    state.isSeeking = false;
    if (plays) state.time = std::min(state.time + Clock::UnscaledDelta(), state.duration);
    now = At(state.time);
  }
  state.isStarved = state.isOpen && now && !now->isHere;
  state.isOver = !now && plays;
  return state;
}

// So much ahead, one part after the other.
void ClockVideo::Fetch() {
  constexpr double ahead = 20;
  if (asked || Clock::Real() < triesAgainAt) return;
  for (Part* part = At(state.time); part && part <= &parts.back(); ++part) {
    if (part > &parts.front() && part[-1].end > state.time + ahead) return;
    if (part->isHere) continue;
    asked = part;
    request = WebRequest::Get(part->address);
    request.Send();
    return;
  }
}

void ClockVideo::Take() {
  WebRequest done = std::exchange(request, {});
  if (asked) {
    asked->isHere = done.IsGood();
    if (!done.IsGood()) triesAgainAt = Clock::Real() + 1;
    asked = nullptr;
  } else if (done.IsGood()) {
    ReadPlaylist(done.Bytes());
  } else {
    Log::Warning("{} did not come: {}", address, done.Error());
    state.hasFailed = true;
  }
}

// Of parts with their lengths, or of other playlists.
void ClockVideo::ReadPlaylist(const std::string& text) {
  constexpr std::string_view length = "#EXTINF:";
  std::string folder = address.substr(0, address.rfind('/') + 1);
  std::istringstream lines(text);
  for (std::string line; std::getline(lines, line);) {
    while (line.ends_with('\r')) line.pop_back();
    if (line.starts_with(length)) {
      line.resize(std::min(line.find(','), line.size()));
      state.duration += Numbers::ParseDouble(line.substr(length.size())).value_or(0);
    }
    if (line.empty() || line.starts_with('#')) continue;
    if (line.find("://") == line.npos) line = folder + line;
    if (line.ends_with(".m3u8")) {
      address = line;
      request = WebRequest::Get(address);
      return request.Send();
    }
    parts.push_back({line, state.duration});
  }
  state.hasFailed = parts.empty();
}

std::shared_ptr<Texture> ClockVideo::Picture() {
  if (state.isOpen && pictureOf != state.time) {
    pictureOf = state.time;
    constexpr double last = 0.1;  // its end shows nothing more
    picture = MpvVideo::Still(address, std::min(state.time, state.duration - last));
  }
  return picture;
}

}  // namespace engine
