#include "remote/downloads/DownloadManager.h"

#include "analytics/events/app/DownloadEvents.h"
#include "engine/app/Clock.h"
#include "engine/tree/Scenes.h"
#include "remote/downloads/AssetBundleDownloadHelper.h"
#include "state/GameConstants.h"
#include "state/GameData.h"

using namespace engine;

namespace vym {

using G = GameConstants;

void DownloadManager::Created() { Scenes::OnActiveChanged->Add({this, &DownloadManager::SceneChanged}); }

// Home is where stories end: nothing of theirs stays in memory, and the network is for what is chosen next.
void DownloadManager::SceneChanged(std::string, std::string next) {
  if (next != "_StoriesSelection") return;
  ClearDownloadingIfAny();
  AssetBundleDownloadHelper::UnloadUnusedAssetBundles();
}

void DownloadManager::StartDownloadingAB(const StoryBundle& bundle, DownloadMode _mode) {
  bool isBusy = current.has_value();
  if (isBusy && current != bundle && _mode == DownloadMode::Background) return;
  if (isBusy && current != bundle) ClearDownloadingIfAny();
  mode = _mode;
  if (current) return;
  current = bundle;
  bundleId = bundle.level;
  transfer = Start(Transfer(bundle));
}

void DownloadManager::ClearDownloadingIfAny() {
  if (!current) return;
  transfer.Stop();
  request.Abort();
  const std::string& source = G::download_story_source;
  if (source == "home_screen" || source == "missions") DownloadEvents::DownloadCancelEvents(source);
  current.reset();
}

double DownloadManager::Seconds() const { return (IsUnderWay() ? Clock::Real() : ended) - begun; }

Task DownloadManager::Transfer(StoryBundle bundle) {
  begun = Clock::Real();
  isTold = false;
  for (int tries = 1;; ++tries) {
    co_await Follow(bundle);
    if (request.Get()) break;
    std::string error = ErrorText();
    DownloadEvents::DownloadErrorEvent(error, bundle.Address(), request.Header("X-Amz-Cf-Id"));
    if (tries == TriesFor(error)) break;
  }
  ended = Clock::Real();
  request.Get() ? Complete(bundle) : Fail();
}

// One try, to its end.
Task DownloadManager::Follow(StoryBundle bundle) {
  request = BundleRequest::Download(bundle.Address(), StoryBundle::version);
  received.clear();
  lastByteAt = Clock::Real();
  for (bool isDone = false; !isDone;) {
    co_await Until([this, next = Clock::Real() + 1] { return request.IsDone() || Clock::Real() >= next; });
    isDone = request.IsDone();
    Measure();
    if (isTold || request.ReceivedBytes() == 0) continue;
    DownloadEvents::DownloadABFirebaseEvents(bundle.story, bundle.level);
    isTold = true;
  }
  isSlow = false;
}

void DownloadManager::Complete(const StoryBundle& bundle) {
  DownloadEvents::DownloadCompleteABFirebaseEvents(bundle.story, bundle.level, int(ended - begun));
  // Whoever opens the chapter reads it again.
  request.Get()->Unload();
  request = {};
  current.reset();
  GameData::Save(false);
}

void DownloadManager::Fail() {
  if (mode == DownloadMode::Background) {
    DownloadEvents::DownloadCancelEvents("lost_internet_connection");
  }
  current.reset();
}

// Below 6250 bytes a second, over eight of them, the network is slow.
void DownloadManager::Measure() {
  constexpr size_t seconds = 8;
  constexpr int64_t slowBelow = 6250;
  received.push_back(request.ReceivedBytes());
  if (received.size() == 1 || received.back() > received[received.size() - 2]) lastByteAt = Clock::Real();
  if (received.size() <= seconds) return;
  bool wasSlow = std::exchange(isSlow, received.back() - received.front() < slowBelow * int64_t(seconds));
  if (isSlow && !wasSlow && mode == DownloadMode::Foreground) {
    DownloadEvents::TriggerLowInternetEvents(GetActiveDownloadBundleId());
  }
  received.erase(received.begin());
}

std::string DownloadManager::ErrorText() const {
  bool hasStalled = request.IsNetworkError() && Clock::Real() - lastByteAt >= G::MaxDownloadResponceTime - 1;
  return hasStalled ? "Caching error" : request.Error();
}

// A bundle that came whole and is no good may have been spoilt on its way.
int DownloadManager::TriesFor(const std::string& error) const {
  if (error.find("Unknown Error") != error.npos) return 5;
  return request.IsNetworkError() || request.IsHttpError() ? 1 : 2;
}

Task DownloadManager::LoadAll(Place chapter) {
  AssetBundleDownloadHelper::UnloadUnusedAssetBundles(chapter.story);
  for (const StoryBundle& bundle : StoryBundle::For(chapter.story, chapter.Combined())) {
    if (bundle.IsHere()) co_await BundleRequest::Download(bundle.Address(), StoryBundle::version);
  }
}

}  // namespace vym
