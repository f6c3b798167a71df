#pragma once

#include <any>
#include <map>
#include <string>

#include "engine/app/PerLaunch.h"
#include "engine/tree/Event.h"

namespace engine {

// Broadcasts by name with up to three arguments, delivered at once. Nobody listening is no error; a listener
// that expects other arguments than were sent is skipped and logged.
//   Messenger::Listen<std::string>("StoryDownloaded", {this, &Rewards::OnDownloaded});
//   Messenger::Send("StoryDownloaded", std::string("downloaded"));
class Messenger {
 public:
  template <class... Args>
  static void Listen(const std::string& message, ActionWith<Args...> listener) {
    static_assert(sizeof...(Args) <= 3);
    if (auto event = Channel<Args...>(message, true)) event->Add(std::move(listener));
  }
  template <class... Args>
  static void StopListening(const std::string& message, const ActionWith<Args...>& listener) {
    if (auto event = Channel<Args...>(message, false)) event->Remove(listener);
  }
  template <class... Args>
  static void Send(const std::string& message, Args... args) {
    if (auto event = Channel<Args...>(message, false)) event->Raise(std::move(args)...);
  }

  // Its listeners stay when scenes change.
  static void MarkAsPermanent(const std::string& message) { (*channels)[message].permanent = true; }
  // Drops the listeners of all other messages.
  static void Cleanup();

 private:
  struct Named {
    std::any event;  // shared_ptr<Event<Args...>>, once somebody listens
    bool permanent = false;
  };
  static inline PerLaunch<std::map<std::string, Named>> channels;
  static void ReportMismatch(const std::string& message);

  template <class... Args>
  static std::shared_ptr<Event<Args...>> Channel(const std::string& message, bool create) {
    auto known = channels->find(message);
    if (known == channels->end() || !known->second.event.has_value()) {
      if (!create) return nullptr;
      (*channels)[message].event = std::make_shared<Event<Args...>>();
      known = channels->find(message);
    }
    auto* event = std::any_cast<std::shared_ptr<Event<Args...>>>(&known->second.event);
    if (!event) ReportMismatch(message);
    return event ? *event : nullptr;  // kept alive while it is raised
  }
};

}  // namespace engine
