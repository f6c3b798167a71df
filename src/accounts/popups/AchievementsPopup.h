#pragma once

#include "ui/popups/Popup.h"

namespace engine {
class Label;
}

namespace vym {

// What the player has earned in their stories, the latest first.
class AchievementsPopup : public Popup {
 public:
  static void Describe(engine::Description<AchievementsPopup, Popup>& it);
  static void Open();
  // A new one.
  static void Tell(const std::string& id);

 private:
  void Fill();

  engine::Ref<engine::Node> list;
  engine::Ref<engine::Label> nothing;
};

}  // namespace vym
