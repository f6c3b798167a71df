#pragma once

#include <optional>

#include "analytics/events/OutfitEvents.h"

namespace vym {

// Charges for something to wear; byVideos it is free. None: there is too little, and nothing was taken. What:
// "dress" or "hair".
std::optional<OutfitEvents::Payment> PayFor(const UnlockableItemData& item, bool byVideos,
                                            const std::string& what);

}  // namespace vym
