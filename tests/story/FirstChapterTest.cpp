#include <gtest/gtest.h>

#include "chapter/play/StoryScript.h"
#include "engine/Finger.h"
#include "engine/TestApp.h"
#include "flow/Flowchart.h"
#include "flow/LocalizableText.h"
#include "state/GameConstants.h"
#include "story/menus/MenuDialogEdit.h"
#include "story/menus/MenuOption.h"
#include "story/saves/RewindButton.h"
#include "ui/texts/CSVReader.h"

using namespace engine;
using namespace vym;

// The shipped first chapter, read by somebody who gives the first answer, the second, or none.
TEST(FirstChapter, EveryWayLeadsToTheRoof) {
  TestApp app;
  for (int answer : {0, 1, -1}) {
    app.End();
    Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
    app.Launch();
    if (answer == 1) GameConstants::SetLanguage("German");
    In(Store::Synced).SetBool("progression_reward_ftue", true);
    Scenes::Load("Story155");
    app.Run(1.5);
    auto isRead = [] { return !Scenes::Find<flow::Flowchart>()->HasExecutingBlocks(); };
    int seconds = 0, chosen = 0;
    for (; seconds < 200 && StoryScript::LastBGName != "Rooftop-Evening"; ++seconds) {
      auto* menu = Scenes::Find<MenuDialogEdit>();
      if (!menu) {
        Finger::Tap(Screen::Size() / 2);
      } else if (answer >= 0) {
        ++chosen;
        Finger::Tap(Scenes::FindAll<MenuOption>()[size_t(answer)]->node);
      }
      app.Run(1);
    }
    EXPECT_EQ(chosen, answer < 0 ? 0 : 1);
    EXPECT_EQ(*StoryScript::LastBGName, "Rooftop-Evening") << "answer " << answer;
    app.Run(2);
    Node::Create("rewind")->Add<RewindButton>()->RewindAction();
    app.Run(1);
    EXPECT_EQ(*StoryScript::LastBGName, "Letter") << "which they have just read";
    EXPECT_FALSE(isRead());
  }
}

TEST(FirstChapter, EveryTextIsTranslatedAndEveryTranslationIsUsed) {
  TestApp app;
  Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources"));
  Scenes::Load("Story155");
  app.Frames(2);
  std::map<std::string, std::string> said, translated;
  for (Component* component : Scenes::FindAll<Component>(Hidden::Too)) {
    if (auto* text = dynamic_cast<flow::LocalizableText*>(component))
      said[text->GetStringId()] = text->GetStandardText();
  }
  std::string table = Resources::Text("Stories/Story155/Texts").value_or("");
  CSVReader reader(table);
  size_t columns = reader.ReadCSV()->size();
  while (auto row = reader.ReadCSV()) {
    translated[row->at(0)] = row->at(2);
    EXPECT_EQ(row->size(), columns) << row->at(0);
    EXPECT_EQ(std::ranges::count(*row, ""), row->at(1).empty()) << row->at(0);
  }
  EXPECT_EQ(said, translated);
}
