#pragma once

#include <string>

namespace vym {

// What the player answers in a chapter, beside the menus themselves.
class ChoiceEvents {
 public:
  // The option that leads back to the outfits is "shown", or it or its opposite is tapped ("tap"). The first
  // of each on a device has an event of its own.
  static void GobackDressupEvents(const std::string& action, const std::string& button,
                                  const std::string& featureType);
  static void ParallelTracksFirebaseEvents(int option);
};

}  // namespace vym
