#include "engine/video/MpvVideo.h"

#include <chrono>
#include <condition_variable>
#include <mutex>
#include <optional>
#include <string_view>
#include <thread>

#include "engine/app/Background.h"
#include "engine/app/Log.h"
#include "engine/sound/Alsa.h"
#include "engine/video/MpvLibrary.h"

namespace engine {

using namespace std::chrono_literals;
using Time = std::chrono::steady_clock;

// Works with libmpv in a thread of its own. The game leaves its orders under the lock and finds there what
// has become of them.
class MpvVideo::Projector {
 public:
  Projector(const std::string& address, double from) : address(address) {
    now.time = state.time = from;
    thread = std::thread(&Projector::Run, this);
  }
  // Waits until libmpv has given everything back.
  void Join() { thread.join(); }

  struct Orders {
    bool plays = false, isMuted = false, ends = false;
    std::optional<double> place;  // to go to
  };
  void Order(const std::function<void(Orders&, State&)>& change) {
    std::lock_guard guard(lock);
    change(orders, state);
    isStirred = true;
    woken.notify_all();
  }

  // To be read under the lock.
  std::mutex lock;
  std::condition_variable woken;
  Orders orders;
  State state;
  std::shared_ptr<Texture> picture;

 private:
  void Run();
  bool Begin();
  void End();
  void Obey(const Orders& next);
  void Hear();
  void Paint();

  void Load(double from);
  void Reopen();
  bool IsKnownGap() const { return std::abs(now.time - gap) < 0.5; }
  void Changed(const mpv_event_property& property);
  void Ended(const mpv_event_end_file& end);
  void SetFlag(const char* property, bool on);

  std::string address;
  const MpvLibrary* mpv = nullptr;
  mpv_handle* core = nullptr;
  mpv_render_context* canvas = nullptr;
  State now;
  std::shared_ptr<Texture> painted;
  Orders obeyed;
  bool isLoaded = false, isUnpainted = false;
  std::optional<Time::time_point> loadsAt;  // the next attempt
  double aim = 0;                           // where it was sent last
  int seeks = 0;                            // that it has not begun yet
  double gap = -1;                          // where a part was missing that was fetched once more already
  int64_t width = 0, height = 0;
  bool isStirred = true;
  std::thread thread;
};

// Its picture moves on by less than that. More means that a part of the film did not come.
constexpr double longestStep = 1.5;

void MpvVideo::Projector::Run() {
  if (!Begin()) now.hasFailed = true;
  std::unique_lock guard(lock);
  while (!orders.ends) {
    state = now;
    picture = painted;
    if (orders.place) {
      state.time = *orders.place;
      state.isSeeking = true;
    }
    woken.notify_all();
    woken.wait_for(guard, 200ms, [this] { return isStirred || orders.ends; });
    isStirred = false;
    if (now.hasFailed || now.isOver) continue;
    Orders next = orders;
    if (isLoaded) orders.place.reset();
    guard.unlock();
    Obey(next);
    Hear();
    Paint();
    guard.lock();
  }
  guard.unlock();
  End();
}

bool MpvVideo::Projector::Begin() {
  static constexpr std::pair<const char*, const char*> options[] = {
      {"vo", "libmpv"},
      {"ao", "pulse,alsa,null"},
      {"audio-client-name", "Talevora"},
      {"pause", "yes"},
      {"hr-seek", "yes"},
      {"video-timing-offset", "0"},
      {"osd-level", "0"},
      {"autoload-files", "no"},  // it looks for nothing beside the film
      {"ytdl", "no"},
      {"demuxer", "lavf"},
      {"demuxer-max-bytes", "16MiB"},
      {"demuxer-max-back-bytes", "4MiB"},
      // A connection that is silent or breaks is taken up at the same byte.
      {"network-timeout", "5"},
      {"stream-lavf-o",
       "reconnect=1,reconnect_streamed=1,reconnect_on_network_error=1,"
       "reconnect_on_http_error=5xx,reconnect_delay_max=4"}};
  SilenceAlsa();
  mpv = MpvLibrary::Get();
  core = mpv ? mpv->create() : nullptr;
  if (!core) return false;
  for (auto [name, value] : options) {
    if (int why = mpv->set_option_string(core, name, value); why < 0) {
      Log::Warning("libmpv takes no {}={}: {}", name, value, mpv->error_string(why));
    }
  }
  mpv_render_param drawing[] = {{MPV_RENDER_PARAM_API_TYPE, const_cast<char*>(MPV_RENDER_API_TYPE_SW)}, {}};
  if (mpv->initialize(core) < 0 || mpv->render_context_create(&canvas, core, drawing) < 0) return false;
  auto wake = [](void* self) { static_cast<Projector*>(self)->Order([](Orders&, State&) {}); };
  mpv->set_wakeup_callback(core, wake, this);
  mpv->render_context_set_update_callback(canvas, wake, this);
  for (const char* name : {"time-pos", "duration"}) mpv->observe_property(core, 0, name, MPV_FORMAT_DOUBLE);
  for (const char* name : {"dwidth", "dheight"}) mpv->observe_property(core, 0, name, MPV_FORMAT_INT64);
  mpv->observe_property(core, 0, "paused-for-cache", MPV_FORMAT_FLAG);
  Load(now.time);
  return true;
}

void MpvVideo::Projector::End() {
  if (canvas) mpv->render_context_free(canvas);
  if (core) mpv->terminate_destroy(core);
}

void MpvVideo::Projector::SetFlag(const char* property, bool on) {
  int flag = on;
  mpv->set_property_async(core, 0, property, MPV_FORMAT_FLAG, &flag);
}

void MpvVideo::Projector::Obey(const Orders& next) {
  if (next.plays != obeyed.plays) SetFlag("pause", !next.plays);
  if (next.isMuted != obeyed.isMuted) SetFlag("mute", next.isMuted);
  obeyed = next;
  if (isLoaded && next.place) {
    now.time = aim = *next.place;
    now.isSeeking = true;
    ++seeks;
    std::string to = fmt::format("{:.3f}", *next.place);
    const char* command[] = {"seek", to.c_str(), "absolute+exact", nullptr};
    mpv->command_async(core, 0, command);
  }
  if (loadsAt && Time::now() >= *loadsAt) Load(now.time);
}

void MpvVideo::Projector::Load(double from) {
  loadsAt.reset();
  aim = from;
  seeks = 0;
  isLoaded = isUnpainted = false;
  // An option of its own: as a part of the command it has another place since libmpv 0.38.
  std::string place = fmt::format("{:.3f}", from);
  const char* start = place.c_str();
  mpv->set_property_async(core, 0, "start", MPV_FORMAT_STRING, &start);
  const char* command[] = {"loadfile", address.c_str(), nullptr};
  mpv->command_async(core, 0, command);
}

void MpvVideo::Projector::Reopen() {
  gap = now.time;
  now.isStarved = true;
  Load(now.time);
}

void MpvVideo::Projector::Hear() {
  while (true) {
    const mpv_event& event = *mpv->wait_event(core, 0);
    switch (event.event_id) {
      case MPV_EVENT_NONE: return;
      case MPV_EVENT_FILE_LOADED: isLoaded = true; break;
      case MPV_EVENT_SEEK:
        seeks = 0;
        now.time = aim;
        break;
      case MPV_EVENT_PLAYBACK_RESTART:
        now.isSeeking = seeks > 0;
        now.isStarved = false;
        break;
      case MPV_EVENT_PROPERTY_CHANGE: Changed(*static_cast<mpv_event_property*>(event.data)); break;
      case MPV_EVENT_END_FILE: Ended(*static_cast<mpv_event_end_file*>(event.data)); break;
      default: break;
    }
  }
}

void MpvVideo::Projector::Changed(const mpv_event_property& property) {
  if (!property.data || !isLoaded) return;
  std::string_view name = property.name;
  if (name == "duration") now.duration = *static_cast<double*>(property.data);
  if (name == "dwidth") width = *static_cast<int64_t*>(property.data);
  if (name == "dheight") height = *static_cast<int64_t*>(property.data);
  if (name == "paused-for-cache") now.isStarved = *static_cast<int*>(property.data);
  if (name != "time-pos" || now.isSeeking || !now.isOpen) return;
  double time = *static_cast<double*>(property.data);
  if (time > now.time + longestStep && !IsKnownGap()) return Reopen();
  now.time = time;
}

void MpvVideo::Projector::Ended(const mpv_event_end_file& end) {
  if (end.reason == MPV_END_FILE_REASON_ERROR) {
    if (now.isOpen) {
      now.isStarved = true;
      loadsAt = Time::now() + 1s;
      return;
    }
    Log::Warning("{} did not open: {}", address, mpv->error_string(end.error));
    now.hasFailed = true;
  }
  if (end.reason != MPV_END_FILE_REASON_EOF) return;
  // It also ends when no further part comes.
  if (now.time + longestStep >= now.duration) {
    now.time = now.duration;
    now.isOver = true;
  } else if (IsKnownGap()) {
    now.hasFailed = true;
  } else {
    Reopen();
  }
}

void MpvVideo::Projector::Paint() {
  isUnpainted |= (mpv->render_context_update(canvas) & MPV_RENDER_UPDATE_FRAME) != 0;
  if (!isUnpainted || !isLoaded || width <= 0 || height <= 0) return;
  isUnpainted = false;
  size_t row = (size_t(width) * 4 + 63) / 64 * 64;  // as it is quickest
  std::vector<uint8_t> rows(row * size_t(height) + 64);
  uint8_t* first = rows.data() + (64 - reinterpret_cast<uintptr_t>(rows.data()) % 64) % 64;
  int size[] = {int(width), int(height)}, waits = 0;
  mpv_render_param drawing[] = {{MPV_RENDER_PARAM_SW_SIZE, size},
                                {MPV_RENDER_PARAM_SW_FORMAT, const_cast<char*>("rgb0")},
                                {MPV_RENDER_PARAM_SW_STRIDE, &row},
                                {MPV_RENDER_PARAM_SW_POINTER, first},
                                {MPV_RENDER_PARAM_BLOCK_FOR_TARGET_TIME, &waits},
                                {}};
  if (mpv->render_context_render(canvas, drawing) < 0) return;
  std::vector<uint8_t> pixels(size_t(width * height) * 4);
  for (size_t y = 0; y < size_t(height); ++y) {
    uint8_t* to = &pixels[y * size_t(width) * 4];
    std::copy_n(first + y * row, size_t(width) * 4, to);
    for (size_t x = 0; x < size_t(width); ++x) to[x * 4 + 3] = 255;
  }
  painted = Texture::Create(int(width), int(height), Texture::Format::Rgba, std::move(pixels));
  now.isOpen = true;
}

MpvVideo::MpvVideo(const std::string& address, double from) {
  constexpr std::string_view file = "file://";  // it would read % as a sign of its own
  std::string path = address.starts_with(file) ? address.substr(file.size()) : address;
  projector = std::make_shared<Projector>(path, from);
}

MpvVideo::~MpvVideo() {
  projector->Order([](auto& orders, State&) { orders.ends = true; });
  Background::Run([projector = projector] { projector->Join(); });
}

void MpvVideo::Play(bool on) {
  projector->Order([on](auto& orders, State&) { orders.plays = on; });
}

void MpvVideo::Mute(bool on) {
  projector->Order([on](auto& orders, State&) { orders.isMuted = on; });
}

void MpvVideo::Seek(double seconds) {
  projector->Order([seconds](auto& orders, State& state) {
    orders.place = state.time = seconds;
    state.isSeeking = true;
  });
}

VideoStream::State MpvVideo::Advance() {
  std::lock_guard guard(projector->lock);
  return projector->state;
}

std::shared_ptr<Texture> MpvVideo::Picture() {
  std::lock_guard guard(projector->lock);
  return projector->picture;
}

std::shared_ptr<Texture> MpvVideo::Still(const std::string& address, double seconds) {
  MpvVideo film(address, seconds);
  Projector& projector = *film.projector;
  std::unique_lock guard(projector.lock);
  projector.woken.wait_for(guard, 10s, [&] { return projector.picture || projector.state.hasFailed; });
  return projector.picture;
}

}  // namespace engine
