#include "engine/web/BundleRequest.h"

#include "engine/app/Background.h"
#include "engine/app/Log.h"
#include "engine/files/BundleCache.h"
#include "engine/files/WholeFile.h"

namespace engine {

namespace {
constexpr int64_t shipped = -1;
constexpr double idleLimit = 25;  // seconds without a byte

std::shared_ptr<Bundle> OpenShipped(const std::string& name, const std::string& path) {
  auto file = Resources::Find(path, {".zip"});
  if (!file) throw std::runtime_error("there is no bundle " + path);
  return Bundle::Open(name, std::move(file->bytes));
}

// What is damaged is not kept, so that the next try brings it anew.
std::shared_ptr<Bundle> OpenCached(const std::string& name, const std::string& path,
                                   const std::string& digest, int64_t largest) {
  try {
    auto bundle = Bundle::OpenFile(name, path, largest);
    if (digest.empty() || bundle->Digest() == digest) return bundle;
    throw std::runtime_error("the bundle " + name + " is another than the one that was announced");
  } catch (...) {
    std::error_code none;
    std::filesystem::remove(path, none);
    throw;
  }
}

// Beside the bundles, while it is not whole.
std::string PartOf(const std::string& path) { return path + ".part"; }

std::shared_ptr<Bundle> StoreBundle(const std::string& name, const std::string& path,
                                    const std::string& digest, int64_t largest) {
  std::error_code why = FlushFile(PartOf(path));
  if (!why) std::filesystem::rename(PartOf(path), path, why);
  if (why) throw std::runtime_error("a bundle could not be kept: " + why.message());
  return OpenCached(name, path, digest, largest);
}
}  // namespace

BundleRequest BundleRequest::For(std::shared_ptr<Loading> load) {
  ++load->wishes;
  BundleRequest request;
  request.wish = std::make_shared<Wish>(Wish{std::move(load)});
  return request;
}

std::shared_ptr<BundleRequest::Loading> BundleRequest::UnderWay(const std::string& name, int64_t version) {
  for (const auto& load : *underWay) {
    if (load->name == name && load->version == version) return load;
  }
  return nullptr;
}

BundleRequest BundleRequest::Load(const std::string& path) {
  std::string name = BundleCache::NameOf(path);
  if (auto load = UnderWay(name, shipped)) return For(load);
  auto load = std::make_shared<Loading>(Loading{.name = name, .version = shipped});
  if ((load->bundle = Bundle::Find(name))) {
    load->done = true;
  } else {
    Open(load, [name, path] { return OpenShipped(name, path); });
  }
  return For(load);
}

BundleRequest BundleRequest::Download(const std::string& address, int64_t version, const std::string& digest,
                                      int64_t largest) {
  std::string name = BundleCache::NameOf(address), path = BundleCache::PathOf(name, version);
  if (auto load = UnderWay(name, version)) return For(load);
  auto load = std::make_shared<Loading>(
      Loading{.name = name, .version = version, .digest = digest, .largest = largest});
  if (path.empty()) {
    load->error = "the address names no bundle";
    load->done = true;
  } else if (BundleCache::IsCached(address, version)) {
    auto loaded = Bundle::Find(name);
    if (loaded && loaded->version == version && (digest.empty() || loaded->Digest() == digest)) {
      load->bundle = loaded;
      load->done = true;
    } else {
      Open(load, [=] { return OpenCached(name, path, digest, largest); });
    }
  } else {
    underWay->push_back(load);
    load->web = WebRequest::Get(address).SetIdleLimit(idleLimit).SetSizeLimit(largest).SaveTo(PartOf(path));
    load->web.Send(Action::Free(&BundleRequest::OnDownloaded, load));
  }
  return For(load);
}

void BundleRequest::OnDownloaded(std::shared_ptr<Loading> load) {
  constexpr int nothingLeft = 416;  // it was whole when the last try ended
  if (!load->web.IsGood() && load->web.Status() != nothingLeft) {
    load->error = load->web.Error();
    return Finish(load);
  }
  std::string path = BundleCache::PathOf(load->name, load->version);
  Open(load, [load, path] { return StoreBundle(load->name, path, load->digest, load->largest); });
}

void BundleRequest::Open(std::shared_ptr<Loading> load, std::function<std::shared_ptr<Bundle>()> open) {
  struct Opened {
    std::shared_ptr<Bundle> bundle;
    std::string error;
  };
  if (!UnderWay(load->name, load->version)) underWay->push_back(load);
  auto opened = std::make_shared<Opened>();
  auto work = [opened, open = std::move(open)] {
    try {
      opened->bundle = open();
    } catch (const std::exception& e) {
      opened->error = e.what();
    }
  };
  Background::Run(work, [opened, load] {
    load->bundle = opened->bundle;
    load->error = opened->error;
    if (load->bundle) load->bundle->version = load->version;
    if (load->bundle && load->wishes > 0) Bundle::Add(load->bundle);
    if (!load->error.empty()) Log::Error("{}", load->error);
    Finish(load);
  });
}

void BundleRequest::Finish(const std::shared_ptr<Loading>& load) {
  load->done = true;
  std::erase(*underWay, load);
}

void BundleRequest::Abort() {
  if (IsDone()) return;
  wish->aborted = true;
  if (--wish->load->wishes > 0) return;
  wish->load->web.Abort();
  Finish(wish->load);
}

std::string BundleRequest::Error() const {
  if (!wish) return "";
  return wish->aborted ? "aborted" : wish->load->error;
}

}  // namespace engine
