/*
 * Takes bundles of templates, scenes and data through their life: packed in memory, loaded from
 * the app's files or downloaded, used, unloaded, and refused when they are damaged. StoryBundle
 * makes the bytes, and BundleApp offers them both as a shipped file and through a scripted web.
 * Downloads move on while a test runs the app, so the tests start requests, let time pass and then
 * look at the results. What is kept on disk outlives End and Launch, which is how the cache is
 * told apart from a new download.
 */
#include "engine/files/Bundle.h"

#include <gtest/gtest.h>

#include <fstream>

#include "engine/TestApp.h"
#include "engine/app/Settings.h"
#include "engine/files/BundleCache.h"
#include "engine/web/BundleRequest.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"

using namespace engine;

namespace {
struct Pet {
  std::string name;
  RECORD(name)
};

// The marker ends up in the names of the nodes, so a test can tell which of several bundles a
// template came from: "3" is the shipped one, "1" the one on the server. Popup refers to Prop by
// path, which makes it depend on its own bundle.
std::string StoryBundle(const std::string& marker = "1") {
  return Bundle::Pack(
      {{"Scenes/Story.xml", "<Scene/>"},
       {"UI/Prop.xml", "<Node name='prop" + marker + "'><Node name='part" + marker + "'/></Node>"},
       {"UI/Popup.xml", "<Node><Use template='UI/Prop'/></Node>"},
       {"UI/Shipped.xml", "<Node name='replaced'/>"},
       {"Data/pet.json", R"({"name": "Momo"})"}});
}

// An app with a server that has one story.
struct BundleApp : TestApp {
  BundleApp()
      : TestApp({{"Scenes/First.xml", "<Scene/>"},
                 {"UI/Shipped.xml", "<Node name='shipped'/>"},
                 {"Bundles/popups.zip", StoryBundle("3")}}) {
    Connect();
  }
  // Called again after a new Launch. The fresh ScriptedWeb has its own list of what was asked.
  void Connect() {
    web = std::make_shared<ScriptedWeb>();
    web->On("/story", {.bytes = StoryBundle(), .rate = 1000});
    Web::Use(web);
  }
  std::shared_ptr<ScriptedWeb> web;
  std::string address = "https://host/v2/story?";
};
}  // namespace

TEST(Bundle, ItsFilesAreResourcesWhileItIsLoaded) {
  BundleApp app;
  auto bundle = Bundle::Load("Bundles/popups");
  ASSERT_TRUE(bundle);
  EXPECT_EQ(bundle, Bundle::Load("Bundles/popups"));
  EXPECT_TRUE(bundle->Contains("Prop") && bundle->Contains("UI/Prop"));
  // Names match by whole parts of the path, so the end of "Prop" is not enough.
  EXPECT_FALSE(bundle->Contains("rop"));
  EXPECT_EQ(bundle->Data<Pet>("pet")->name, "Momo");
  // The four are the XML files, the scene among them; the JSON file is no template.
  EXPECT_EQ(bundle->LoadAll<Template>().size(), 4u);

  // What ships is not replaced, but the bundle's own can be asked for.
  EXPECT_EQ(Template::Find("UI/Shipped").Instantiate()->name, "shipped");
  EXPECT_EQ(bundle->Load<Template>("Shipped").Instantiate()->name, "replaced");
  Scenes::Load("Story");
  app.Frames();
  EXPECT_EQ(Scenes::ActiveName(), "Story");

  // What was taken from a bundle keeps finding its own parts, whatever else is loaded.
  Template popup = bundle->Load<Template>("Popup");
  auto other = Bundle::Open("other", StoryBundle("4"));
  Bundle::Add(other);
  EXPECT_TRUE(other->Load<Template>("Popup").Instantiate()->Find("prop4/part4"));
  other->Unload();
  // Dropping the test's own pointers as well leaves the popup template to find its parts by
  // itself.
  other.reset();
  bundle->Unload();
  bundle.reset();
  EXPECT_FALSE(Template::Find("UI/Prop"));
  EXPECT_TRUE(Bundle::Loaded().empty());
  EXPECT_TRUE(popup.Instantiate()->Find("prop3/part3"));
}

TEST(Bundle, IsDownloadedOnceForEachVersion) {
  BundleApp app;
  EXPECT_FALSE(BundleCache::IsCached(app.address, 1));
  auto first = BundleRequest::Download(app.address, 1), second = BundleRequest::Download(app.address, 1);
  auto aborted = BundleRequest::Download(app.address, 1);
  app.Run(0.3);
  EXPECT_GT(first.Progress(), 0.1f);
  EXPECT_LT(first.Progress(), 0.9f);
  // Three requests share one download, so giving up one of them must not stop the other two.
  aborted.Abort();
  app.Run(5);
  ASSERT_TRUE(first.Get());
  EXPECT_EQ(first.Get(), second.Get());
  EXPECT_FALSE(aborted.Get());
  EXPECT_EQ(app.web->Asked().size(), 1u);
  app.End();

  app.Launch();
  app.Connect();
  // The cache goes by the last part of the address and the version, so another host with the same
  // file name finds the same copy.
  EXPECT_TRUE(BundleCache::IsCached("https://elsewhere/story", 1));
  Web::SetOffline(true);
  auto cached = BundleRequest::Download(app.address, 1);
  app.Frames();
  ASSERT_TRUE(cached.Get());
  EXPECT_EQ(cached.Get()->Load<Template>("Prop").Instantiate()->name, "prop1");

  auto newer = BundleRequest::Download(app.address, 2);
  app.Frames();
  EXPECT_TRUE(newer.IsDone() && newer.IsNetworkError() && !newer.Get());

  // A loaded one stays whole when its file goes.
  BundleCache::Clear("story");
  EXPECT_FALSE(BundleCache::IsCached(app.address, 1));
  EXPECT_EQ(cached.Get()->Data<Pet>("pet")->name, "Momo");
}

TEST(Bundle, WhatBrokeOffGoesOnWhereItStopped) {
  BundleApp app;
  std::string bytes = StoryBundle();
  auto size = int64_t(bytes.size());
  std::filesystem::create_directories(app.folder / "server");
  std::ofstream(app.folder / "server/story", std::ios::binary) << bytes;
  std::string address = "file://" + (app.folder / "server/story").string();
  // A tenth of the size per second makes the whole take about 10 seconds. Two tries of 3.5 seconds
  // bring about 70%, one more second about 80%, and the last 3 finish it. Starting afresh, the
  // last request would have only 40% after its 4 seconds.
  Settings::Set("server.rate", std::to_string(size / 10));
  for (int tries = 0; tries < 2; ++tries) {
    auto first = BundleRequest::Download(address, 1);
    app.Run(3.5);
    Web::SetOffline(true);
    EXPECT_TRUE(first.IsNetworkError());
    Web::SetOffline(false);
  }
  auto second = BundleRequest::Download(address, 1);
  app.Run(1);
  EXPECT_GT(second.Progress(), 0.7f);
  EXPECT_FALSE(second.IsDone());
  app.Run(3);
  ASSERT_TRUE(second.Get());
  EXPECT_EQ(second.Get()->Data<Pet>("pet")->name, "Momo");
}

TEST(Bundle, ADamagedOneIsRefusedAndNotKept) {
  BundleApp app;
  std::string good = StoryBundle(), changed = good, cut = good.substr(0, good.size() / 2);
  changed[60] ^= 1;
  std::map<std::string, std::string> cases{
      {"changed", changed},
      {"cut", cut},
      {"empty", ""},
      {"text", "<html>Please log in</html>"},
      {"outside", Bundle::Pack({{"../../autostart", "x"}})},
  };
  for (const auto& [name, bytes] : cases) {
    app.web->On("/" + name, {.bytes = bytes});
    auto request = BundleRequest::Download("https://host/" + name, 1);
    app.Frames(3);
    EXPECT_TRUE(request.IsDone() && !request.Get()) << name;
    EXPECT_NE(request.Error(), "") << name;
    EXPECT_FALSE(BundleCache::IsCached(name, 1)) << name;
  }
  app.web->On("/good", {.bytes = good});
  for (int64_t largest : {int64_t(good.size()) - 1, int64_t(100)}) {  // packed, and unpacked
    auto request = BundleRequest::Download("https://host/good", 1, "", largest);
    app.Frames(3);
    EXPECT_TRUE(request.IsDone() && !request.Get());
    EXPECT_FALSE(BundleCache::IsCached("good", 1));
  }
  std::string digest = Bundle::Open("good", good)->Digest();
  // The right digest comes first, so the second round meets a copy of the same version that is
  // already kept. It must still be refused, and the kept copy must go too.
  for (const char* announced : {digest.c_str(), "0123"}) {
    app.web->On("/good", {.bytes = good});
    auto request = BundleRequest::Download("https://host/good", 1, announced);
    app.Frames(3);
    EXPECT_EQ(bool(request.Get()), announced == digest);
    EXPECT_EQ(BundleCache::IsCached("good", 1), announced == digest);
    if (request.Get()) request.Get()->Unload();
  }
  // None of these ends in a name under which a bundle could be kept, so the error is there before
  // a frame has run.
  for (const char* address : {"https://host/", "https://host/..", ""}) {
    EXPECT_NE(BundleRequest::Download(address, 1).Error(), "") << address;
  }
  for (const char* error : {"is damaged", "could not be kept", "is another than the one that was announced"})
    ExpectErrors(error);
}
