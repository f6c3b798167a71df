#include <gtest/gtest.h>

#include <atomic>
#include <cstdlib>
#include <new>

#include "browse/home/DefaultThumbnailUI.h"
#include "browse/home/UpdateStoryIcon.h"
#include "engine/TestApp.h"
#include "engine/picture/Image.h"
#include "remote/catalogue/StoryConfigManager.h"
#include "state/GameData.h"
#include "ui/IntroImageHolder.h"

using namespace engine;
using namespace vym;

static std::atomic<size_t> allocations;

void* operator new(size_t size) {
  ++allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

class CatalogueTest : public testing::Test {
 protected:
  CatalogueTest() { Resources::MountBehind(Resources::Folder(TALEVORA_CONTENT "/resources")); }
  Image* NewWidget() {
    Image* image = Node::Create("widget")->Add<Image>();
    image->node->SetSize({200, 300});
    return image;
  }
  TestApp app;
  StoryConfigManager& catalogue = *GameData::storyConfigManager;
};

TEST_F(CatalogueTest, FindingAStoryAmongThousandsAllocatesNothing) {
  for (int id = 1; id <= 2000; ++id) catalogue.AddStoryConfig({.ID = id});
  size_t before = allocations;
  int found = 0;
  for (int id = 1; id <= 2000; ++id) found += catalogue.GetStoryConfig(id)->GetStoryID() == id;
  EXPECT_EQ(allocations, before);
  EXPECT_EQ(found, 2000);
}

TEST_F(CatalogueTest, PicturesArriveWithANewerRecordOnTheWidgetThatStillShowsTheStory) {
  catalogue.AddStoryConfig({.ID = 7});
  catalogue.AddStoryConfig({.ID = 8, .thumbnail = "StoryIcons/Thumbs/Story12"});
  Image *stays = NewWidget(), *changes = NewWidget();
  Node::Create("child", stays->node);
  for (Image* widget : {stays, changes}) catalogue.GetStoryConfig(7)->SetThumbnail(widget);
  app.Frames(3);
  auto* placeholder = stays->node->Child(0)->Get<DefaultThumbnailUI>();
  ASSERT_TRUE(placeholder);
  EXPECT_TRUE(placeholder->node->IsActive());
  EXPECT_EQ(placeholder->node->FindBelow("spinner")->Size().x, 60) << "the widget is small";

  catalogue.GetStoryConfig(8)->SetThumbnail(changes);
  EXPECT_EQ(changes->node->AllBelow<UpdateStoryIcon>().size(), 1u);
  catalogue.OnStoryConfigDownloadComplete({.ID = 7, .version = 2, .thumbnail = "StoryIcons/Thumbs/Story155"});
  EXPECT_EQ(stays->GetSprite().Name(), "Story155");
  EXPECT_FALSE(placeholder->node->IsActive());
  EXPECT_EQ(changes->GetSprite().Name(), "Story12");
}

TEST_F(CatalogueTest, PartsWithoutAPictureOfTheirOwnShowWhatShips) {
  catalogue.AddStoryConfig({.ID = 155, .banners = {"StoryIcons/Banners/StoryBanner12-1"}});
  auto story = catalogue.GetStoryConfig(155);
  EXPECT_EQ(story->GetBanner(1).Name(), "StoryBanner12-1");
  EXPECT_EQ(story->GetBanner(2).Name(), "StoryBanner155-2");
  EXPECT_EQ(story->GetBanner(3).Name(), "Default");
  Image* widget = NewWidget();
  story->SetIntroImage(2, widget, true);
  EXPECT_FALSE(widget->GetSprite());
  EXPECT_TRUE(widget->node->GetBelow<IntroImageHolder>());
  story->SetIntroImage(1, widget);
  app.Frames();
  EXPECT_EQ(widget->GetSprite().Name(), "Story155-1");
  EXPECT_FALSE(widget->node->GetBelow<IntroImageHolder>());
}
