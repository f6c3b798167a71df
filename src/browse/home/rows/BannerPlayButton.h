#pragma once

#include <string>

#include "engine/picture/Image.h"
#include "engine/tree/Component.h"

namespace engine {
class Label;
}

namespace vym {

class TextLocalize;
struct BannerStoryData;

// A page of the banners: a story's picture, its name, and a ribbon that says what is special about it.
class BannerPlayButton : public engine::Component {
 public:
  static void Describe(engine::Description<BannerPlayButton, engine::Component>& it);
  void SetInfo(const std::string& source, int storyNumber, int index, int partNumber);
  void ShowPicture() const;
  // None beyond the last.
  static const BannerStoryData* GetBannerStoryData(int dataIndex);
  void Play();

 private:
  void ShowTag(bool isMicroDrama) const;

  int storyNumber = 0, part = 1, index = 0;  // the index counts from 1
  std::string source;

  engine::Ref<engine::Image> BannerImage, tagImage;
  engine::Ref<engine::Label> title;
  engine::Ref<TextLocalize> localize;
};

}  // namespace vym
