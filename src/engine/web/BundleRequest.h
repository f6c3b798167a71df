#pragma once

#include "engine/app/PerLaunch.h"
#include "engine/files/Bundle.h"
#include "engine/tree/Task.h"
#include "engine/web/WebRequest.h"

namespace engine {

// A bundle on its way into memory:
//   BundleRequest story = BundleRequest::Download(address, 1);
//   co_await story;
//   if (auto bundle = story.Get()) ...
// Two that ask for the same bundle share the work and get the same one. A download that broke off goes on
// where it stopped when the bundle is asked for again.
class BundleRequest {
 public:
  BundleRequest() = default;
  // One that ships, without holding up the frame.
  static BundleRequest Load(const std::string& path);
  // From the cache when it has this version, else from the server, and then it is kept there. A list that
  // announces the bundle may say its digest: no other is accepted then, nor one that is larger, packed or
  // unpacked.
  static BundleRequest Download(const std::string& address, int64_t version, const std::string& digest = "",
                                int64_t largest = Bundle::largest);

  // Others that wait for the same bundle still get it.
  void Abort();
  auto operator co_await() const {
    return Until([request = *this] { return request.IsDone(); });
  }

  bool IsDone() const { return !wish || wish->aborted || wish->load->done; }
  // None while it is under way, and when it failed.
  std::shared_ptr<Bundle> Get() const {
    return wish && IsDone() && !wish->aborted ? wish->load->bundle : nullptr;
  }
  bool IsNetworkError() const { return wish && wish->load->web.IsNetworkError(); }
  bool IsHttpError() const { return wish && wish->load->web.IsHttpError(); }
  std::string Error() const;
  std::string Header(std::string_view name) const { return wish ? wish->load->web.Header(name) : ""; }
  float Progress() const { return Get() ? 1 : wish ? wish->load->web.Progress() : 0; }
  int64_t ReceivedBytes() const { return wish ? wish->load->web.ReceivedBytes() : 0; }

 private:
  struct Loading {
    std::string name;
    int64_t version = 0;
    std::string digest;
    int64_t largest = 0;
    WebRequest web;
    int wishes = 0;
    bool done = false;
    std::string error;
    std::shared_ptr<Bundle> bundle;
  };
  struct Wish {
    std::shared_ptr<Loading> load;
    bool aborted = false;
  };
  static BundleRequest For(std::shared_ptr<Loading> load);
  static std::shared_ptr<Loading> UnderWay(const std::string& name, int64_t version);
  static void Open(std::shared_ptr<Loading> load, std::function<std::shared_ptr<Bundle>()> open);
  static void OnDownloaded(std::shared_ptr<Loading> load);
  static void Finish(const std::shared_ptr<Loading>& load);

  static inline PerLaunch<std::vector<std::shared_ptr<Loading>>> underWay;
  std::shared_ptr<Wish> wish;
};

}  // namespace engine
