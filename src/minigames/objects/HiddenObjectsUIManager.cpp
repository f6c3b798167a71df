#include "engine/motion/Tween.h"
#include "engine/picture/Image.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/widgets/ScrollView.h"
#include "minigames/objects/ObjectUIManager.h"
#include "ui/SoundManager.h"

using namespace engine;

namespace vym {

// Something to find, in the tray below the picture; ticked off once it is found.
class HiddenThumbnail : public Component {
 public:
  static void Describe(Description<HiddenThumbnail, Component>& it) {
    it.Fields(FIELD(thumbnailImage), FIELD(check));
  }

  void SetInfo(const Sprite& thing) { thumbnailImage->SetSprite(thing); }
  Vec2 Place() const { return thumbnailImage->node->WorldPosition(); }

  void TickOff() {
    thumbnailImage->SetAlpha(0.35f);
    check->SetActive(true);
    Tween::Scale(node, 1.2f, 0.15f).BackAndForth(2);
    SoundManager::Play("Pop");
  }

 private:
  Ref<Image> thumbnailImage;
  Ref<Node> check;
};
REGISTER(HiddenThumbnail);

// Hidden objects: ten things lie in one picture, the tray below shows what they look like. What is found
// springs up and flies there.
class HiddenObjectsUIManager : public ObjectUIManager {
 public:
  static void Describe(Description<HiddenObjectsUIManager, ObjectUIManager>& it) { it.Fields(FIELD(tray)); }
  const ObjectGame& Game() const override { return ObjectGame::Of(ObjectGame::Type::HIDDEN_OBJECTS); }

  // The second page speaks of the tray, which shows itself.
  void Introduce() override {
    Explain("", {this, [this] {
                   if (Explain("Intro1")) AutoScrollTray();
                 }});
  }

 protected:
  void ShowLevel() override {
    std::vector<Vec2> places, sizes;
    for (const auto& item : levelData->items) {
      places.push_back(item.position);
      sizes.push_back(item.spot);
    }
    sTDImages.at(0)->SetInfo(levelData->GetSprite("UNSOLVED"), places, STDSpot::STATE::HIDDEN, sizes);

    // What still flies goes with its level.
    StopTasks();
    for (const auto& icon : icons) Destroy(icon);
    icons.clear();
    tray->content->DestroyChildren();
    thumbnails.clear();
    for (size_t i = 1; i <= places.size(); ++i) {
      thumbnails.push_back(
          Template::Find("Minigames/Objects/Thumbnail").Instantiate<HiddenThumbnail>(tray->content));
      thumbnails.back()->SetInfo(levelData->GetSprite(fmt::format("thumb_{}", i)));
    }
    AutoScrollTray();
  }

  void Celebrate(int id, Vec2 place) override { Start(Fly(id, place)); }
  // The last one lands, and is looked at for a second.
  float SecondsToResult() const override { return 2.2f; }

 private:
  // All of them pass by once.
  void AutoScrollTray() {
    float begin = tray->content->Pivot().x;  // on the right in Arabic
    Tween::KillAll(tray.Get());
    tray->SetHorizontalPosition(1 - begin);
    Tween::Scroll(tray, {begin, 0}, 1.5f).Delayed(0.5f).Eased(Ease::OutExpo);
  }

  void ScrollToThumbnail(Node* thumbnail) {
    Tween::KillAll(tray.Get());
    tray->Stop();
    Vec2 from = tray->Position();
    tray->Reveal(thumbnail);
    Vec2 to = tray->Position();
    tray->SetPosition(from);
    Tween::Scroll(tray, to, 0.35f).Eased(Ease::OutQuad);
  }

  Task Fly(int id, Vec2 place) {
    Ref<HiddenThumbnail> thumbnail = thumbnails.at(size_t(id));
    Ref<Image> icon = Template::Find("Minigames/Objects/FlyingIcon").Instantiate<Image>(node);
    icons.push_back(icon->node);
    icon->SetSprite(levelData->GetSprite(fmt::format("item_{}", id + 1)));
    icon->node->SetWorldPosition(place);
    Vec2 size = levelData->items[size_t(id)].size;
    icon->node->SetSize(size * std::max(1.f, 150 / std::min(size.x, size.y)));
    Tween::PunchScale(icon->node, {0.2f, 0.2f}, 0.6f, 1, 0.5f);
    ScrollToThumbnail(thumbnail->node);
    co_await Seconds(0.6);
    Tween::Scale(icon->node, 0.5f, 0.5f).Eased(Ease::OutBack);
    co_await Tween::MoveWorld(icon->node, thumbnail->Place(), 0.5f).Eased(Ease::InOutQuad);
    Destroy(icon->node);
    thumbnail->TickOff();
  }

  Ref<ScrollView> tray;
  std::vector<Ref<Node>> icons;  // on their way
  std::vector<Ref<HiddenThumbnail>> thumbnails;
};
REGISTER(HiddenObjectsUIManager);

}  // namespace vym
