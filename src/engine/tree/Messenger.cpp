/*
 * Drops the listeners of messages that are not permanent, whose next listener may then set other
 * argument types.
 */
#include "engine/tree/Messenger.h"

#include "engine/app/Log.h"

namespace engine {

void Messenger::Cleanup() {
  for (auto& [message, named] : *channels) {
    if (!named.permanent) named.event.reset();
  }
}

void Messenger::ReportMismatch(const std::string& message) {
  Log::Error("message '{}' is sent and heard with different arguments", message);
}

}  // namespace engine
