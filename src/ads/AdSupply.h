#pragma once

#include <array>

#include "engine/tree/Component.h"
#include "services/ads/AdNetwork.h"

namespace vym {

// Sees to it that one ad of each kind is at hand.
class AdSupply : public engine::Component {
 public:
  using Kind = services::AdNetwork::Kind;

  void Load(Kind kind);
  void LoadSoon(Kind kind);
  // For a player who waits: everything is asked for anew.
  void LoadAll();

 protected:
  void Created() override;

 private:
  void OnNews(Kind kind, services::AdNetwork::News news);

  struct Stock {
    bool asked = false;
    int retries = 0;
  };
  std::array<Stock, 2> stock;
};

}  // namespace vym
