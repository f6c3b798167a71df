/*
 * Runs work on up to three threads that share one queue, and posts each answer to the main thread
 * through App. One condition variable serves both sides: workers wait for work or the end, Settle
 * for the count of unfinished work to reach zero.
 */
#include "engine/app/Background.h"

#include <SDL_thread.h>

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/app/App.h"
#include "engine/app/Failure.h"

namespace engine {

namespace {
class Workers {
 public:
  ~Workers() {
    {
      std::lock_guard guard(lock);
      ending = true;
    }
    changed.notify_all();
    for (std::thread& thread : threads) thread.join();
  }

  void Add(std::function<void()> work) {
    constexpr size_t most = 3;
    std::lock_guard guard(lock);
    waiting.push_back(std::move(work));
    // With 2 threads and 1 unfinished work one is free, so none is started: 2 is not below 1 + 1.
    if (threads.size() < most && threads.size() < unfinished + 1) threads.emplace_back(&Workers::Work, this);
    ++unfinished;
    changed.notify_all();
  }

  void Settle() {
    std::unique_lock guard(lock);
    changed.wait(guard, [&] { return unfinished == 0; });
  }

 private:
  void Work() {
    std::unique_lock guard(lock);
    while (true) {
      changed.wait(guard, [&] { return ending || !waiting.empty(); });
      // A worker leaves only once the queue is empty, so work still waiting at the end runs.
      if (waiting.empty()) break;
      auto work = std::move(waiting.front());
      waiting.pop_front();
      guard.unlock();
      work();
      // Frees what the work captured before it counts as finished, so Settle returns after that.
      work = {};
      guard.lock();
      --unfinished;
      changed.notify_all();
    }
    SDL_TLSCleanup();  // what the library keeps for each thread that called it
  }

  std::mutex lock;
  std::condition_variable changed;
  std::deque<std::function<void()>> waiting;
  size_t unfinished = 0;
  bool ending = false;
  std::vector<std::thread> threads;
};
PerLaunch<Workers> workers;
}  // namespace

void Background::Run(std::function<void()> work, std::function<void()> answer) {
  workers->Add([work = std::move(work), answer = std::move(answer)]() mutable {
    Failure::Guard("background work", work);
    if (answer) App::Post(std::move(answer));
  });
}

void Background::Settle() { workers->Settle(); }

}  // namespace engine
