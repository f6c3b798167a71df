#pragma once

#include <optional>
#include <vector>

#include "engine/tree/Component.h"
#include "engine/tree/Survivors.h"
#include "engine/web/BundleRequest.h"
#include "remote/downloads/StoryBundle.h"
#include "state/Place.h"

namespace vym {

// Brings content of stories from the content server, one bundle at a time: in the background while somebody
// reads, or before the eyes of somebody who waits for it.
//   downloads.StartDownloadingAB({162, 2}, DownloadManager::DownloadMode::Foreground);
//   co_await Until([] { return !DownloadManager::Instance().IsUnderWay(); });
class DownloadManager : public engine::Component {
 public:
  enum class DownloadMode { Background, Foreground };
  static DownloadManager& Instance() { return engine::Survivors::Shared<DownloadManager>("DownloadManager"); }

  // What is under way for this bundle already goes on. For somebody who waits any other is given up; in the
  // background nothing begins then.
  void StartDownloadingAB(const StoryBundle& bundle, DownloadMode mode);
  void ClearDownloadingIfAny();

  bool IsUnderWay() const { return current.has_value(); }
  float GetDownloadProgress() const { return IsUnderWay() ? request.Progress() : 0; }
  // Also when it has just ended.
  int GetActiveDownloadBundleId() const { return bundleId; }
  // Somebody who waits should be told.
  bool IsSlow() const { return isSlow; }
  // How long the last one has taken, or takes so far.
  double Seconds() const;

  // Reads into memory what the chapter needs, and nothing else stays there. What turns out to be damaged is
  // gone from the device.
  engine::TaskHandle Load(const Place& chapter) { return Start(LoadAll(chapter)); }

 protected:
  void Created() override;

 private:
  void SceneChanged(std::string former, std::string next);
  engine::Task Transfer(StoryBundle bundle);
  engine::Task Follow(StoryBundle bundle);
  engine::Task LoadAll(Place chapter);
  void Measure();
  std::string ErrorText() const;
  int TriesFor(const std::string& error) const;
  void Complete(const StoryBundle& bundle);
  void Fail();

  std::optional<StoryBundle> current;
  int bundleId = 0;
  DownloadMode mode = DownloadMode::Background;
  engine::TaskHandle transfer;
  engine::BundleRequest request;
  std::vector<int64_t> received;  // at each of the last seconds
  double begun = 0, ended = 0, lastByteAt = 0;
  bool isSlow = false, isTold = false;
};

}  // namespace vym
