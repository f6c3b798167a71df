#pragma once

#include "rewards/missions/MissionBlock.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace vym {

// Something to do in a story: read a chapter, get outfits, give a paid answer, take the other track.
class MissionStoryHandler : public MissionBlock {
 public:
  static void Describe(engine::Description<MissionStoryHandler, MissionBlock>& it);

  void SetInfo(int tier, const Mission& mission) override;
  // Into the chapter where it can be met, or into the reader's next one.
  void PlayHandler();

 protected:
  bool IsMet() const override;

 private:
  engine::Ref<engine::Image> storyImage;
  engine::Ref<engine::Label> storyName, missionText, progress;
  engine::Ref<engine::Node> playButton;
};

}  // namespace vym
