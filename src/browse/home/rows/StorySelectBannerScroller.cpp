#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"

using namespace engine;

namespace vym {

// A plain show of pictures for templates: two images take turns with the next one, and dots tell which it is.
class StorySelectBannerScroller : public Component {
 public:
  static void Describe(Description<StorySelectBannerScroller, Component>& it) {
    it.Fields(FIELD(allBannerImages), FIELD(delay), FIELD(Image1), FIELD(Image2), FIELD(bottomScroller),
              FIELD(Indicator));
  }

 protected:
  void Created() override {
    Indicator->SetActive(false);
    for (size_t i = 0; i < allBannerImages.size(); ++i) Clone(Indicator.Get())->SetActive(true);
    BottomScrollerFill();
  }

  void Started() override {
    if (allBannerImages.size() < 2) return;
    Image1->SetSprite(allBannerImages[0]);
    Image2->SetSprite(allBannerImages[1]);
    ShowNext(*Image2);
    Every(2 * delay, 2 * delay, {this, [this] { ShowNext(*Image2); }});
    Every(delay, 2 * delay, {this, [this] { ShowNext(*Image1); }});
    Every(delay / 2, delay, {this, &StorySelectBannerScroller::BottomScrollerFill});
  }

 private:
  void ShowNext(Image& image) {
    currentShowing = (currentShowing + 1) % allBannerImages.size();
    image.SetSprite(allBannerImages[currentShowing]);
  }

  // The first child is the one that is copied.
  void BottomScrollerFill() {
    constexpr Color white, pink = Color::FromBytes(0xec0886ff);
    for (int i = 1; i < bottomScroller->ChildCount(); ++i) {
      bool isShown = size_t(i - 1) == currentShowing;
      Node* dot = bottomScroller->Child(i);
      dot->Need<Image>()->SetColor(isShown ? white : pink);
      dot->Child(0)->Need<Image>()->SetColor(isShown ? pink : white);
    }
  }

  std::vector<Sprite> allBannerImages;
  float delay = 5;
  Ref<Image> Image1, Image2;
  Ref<Node> bottomScroller, Indicator;
  size_t currentShowing = 0;
};
REGISTER(StorySelectBannerScroller);

}  // namespace vym
