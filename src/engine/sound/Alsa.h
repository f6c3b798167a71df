#pragma once

namespace engine {

// ALSA tells the terminal all that it doesn't find. The log has one line for that.
void SilenceAlsa();

}  // namespace engine
