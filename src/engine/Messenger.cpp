/*
 * Empties the events of all channels not marked permanent, keeping their entries, and logs
 * messages whose arguments differ.
 */
#include "engine/Messenger.h"

#include "engine/Log.h"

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
