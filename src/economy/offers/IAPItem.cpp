#include "economy/offers/IAPItem.h"

#include "engine/app/PerLaunch.h"
#include "engine/files/Resources.h"

namespace vym {

static engine::PerLaunch<std::vector<IAPItem>> catalogue;

std::vector<IAPItem>& IAPItem::IAPList() {
  if (catalogue->empty()) {
    catalogue = engine::Resources::Data<std::vector<IAPItem>>("ScriptableObjects/IAPList")
                    .value_or(std::vector<IAPItem>());
  }
  return catalogue;
}

IAPItem* IAPItem::Find(const std::string& id) {
  auto found = std::ranges::find(IAPList(), id, &IAPItem::ID);
  return found == IAPList().end() ? nullptr : &*found;
}

}  // namespace vym
