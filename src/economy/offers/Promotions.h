#pragma once

#include <string>
#include <vector>

#include "engine/app/PerLaunch.h"
#include "engine/picture/Sprite.h"
#include "engine/tree/Component.h"

namespace engine {
class Image;
}

namespace vym {

// Pictures that the publisher sends to promote something: they are fetched from the addresses of a list, and
// only from web addresses, within limits. The server names none so far, and what would show them stays out of
// sight.
struct Promotion {
  std::string image_url, image_url_wide, click_url, campaign;
  RECORD(image_url, image_url_wide, click_url, campaign)

  // {"1": {...}, "2": {...}}; empty when that is no such list.
  static std::vector<Promotion> ListFrom(const std::string& text);
};

// Other games of ours: up to three, with both their pictures.
class FetchAlsoPlay {
 public:
  struct Slot {
    engine::Sprite picture, wide;
    std::string clickURL, campaign;
  };
  static inline engine::PerLaunch<std::vector<Slot>> slots;
  // Once the server has said which: its value "also_play".
  static engine::Task LoadData();
};

// Promotions that stay on this device, so that they can be shown without a network.
class VymYoYocaching {
 public:
  static engine::Task LoadData();  // "ingame_multi_promo"
  static engine::Task FetchDynamicyoyo(std::string list);
  // The next one, each time; none when there is no picture.
  static engine::Sprite showZoVi();
  static std::string FileOf(int slot, bool isVideo = false);
};

// The same for products, by their id. The banner shows one after the other, and its own picture without any.
class UpSellCaching {
 public:
  struct Upsell {
    std::string productID, image_url;
    RECORD(productID, image_url)
  };
  // Where chapters begin, until there are some: "upsell_images".
  static engine::Task LoadData();
  static engine::Task FetchUpsellImages(std::vector<Upsell> table);
  static inline engine::PerLaunch<std::vector<Upsell>> cached;
};

class VymUpsell : public engine::Component {
 public:
  static void Describe(engine::Description<VymUpsell, engine::Component>& it);
  void NextUpsell();
  void BuyUpsell();
  static inline engine::PerLaunch<size_t> currentSelection{size_t(0)};

 protected:
  void Started() override { NextUpsell(); }

 private:
  std::string currentUpsellID, OfflineUpsellID = "coin_pack_4";
  engine::Ref<engine::Image> dynamicImage;  // over the built-in one
};

}  // namespace vym
