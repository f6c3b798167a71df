#include "browse/opening/StoryPlayHandler.h"
#include "engine/template/Describe.h"
#include "engine/template/Template.h"
#include "engine/text/Label.h"
#include "engine/tree/Scenes.h"
#include "engine/widgets/Button.h"
#include "remote/values/DynamicConstants.h"
#include "state/GameConstants.h"
#include "ui/texts/TextLocalize.h"

using namespace engine;

namespace vym {

using G = GameConstants;

// All chapters of the current story as plain buttons, for templates that need no more of a list.
class ChapterListDisplay : public Component {
 public:
  static void Describe(Description<ChapterListDisplay, Component>& it) {
    it.Fields(FIELD(templateButton), FIELD(contentPanel));
  }

 protected:
  void Started() override {
    templateButton->node->SetActive(false);
    Place place = Place::In(G::currentStoryNumber, 1);
    auto config = G::ResolveStoryConfig(place.story);
    for (int n = 1; n <= DynamicConstants::totalStoryChapters(place.story); ++n) {
      int before = config && n > config->GetChapterCount(1) ? config->GetChapterCount(1) : 0;
      place.part = before > 0 ? 2 : 1;
      place.chapter = n - before;
      Show(Clone(templateButton.Get(), contentPanel), place, n);
    }
  }

 private:
  void Show(Button* button, const Place& place, int number) {
    button->node->SetActive(true);
    auto* name = button->node->GetBelow<TextLocalize>();
    name->SetKey(fmt::format("S{}chapter{}", place.story, number));
    button->node->FindBelow("ChapterNumber")->Need<Label>()->SetText(fmt::format("CH {} : ", number));
    button->click.Add({this, &ChapterListDisplay::Play, place});
  }
  void Play(Place place) {
    G::StartLevelSource = "chapter_select";
    StoryPlayHandler::OnPlayStory(place, "chapter_select");
  }

  Ref<Button> templateButton;
  Ref<Node> contentPanel;
};
REGISTER(ChapterListDisplay);

}  // namespace vym
