/*
 * Checks web requests from sending to their end against three kinds of source: a small HTTP server
 * on its own thread, files in the test's folder, and a scripted network. With the real server a
 * helper lets true time pass while it runs frames until the request is done. The scripted network
 * follows the app's clock, so its answers can be worked out to the second.
 */
#include "engine/web/WebRequest.h"

#include <fstream>
#include <thread>

#include <gtest/gtest.h>

#include "engine/LocalPort.h"
#include "engine/TestApp.h"
#include "engine/tree/Component.h"
#include "engine/web/ScriptedWeb.h"
#include "engine/web/Web.h"

using namespace engine;

namespace {
// Answers each connection on loopback with the text that fits its first line, and keeps what was asked.
class LoopbackServer {
  LocalPort port;

 public:
  explicit LoopbackServer(std::map<std::string, std::string> answers) : answers(std::move(answers)) {
    // The thread starts in the body, not in the initializer list: members are built in the order
    // they are declared, and by now those that Serve uses are all there.
    thread = std::thread(&LoopbackServer::Serve, this);
  }
  ~LoopbackServer() {
    // Serve leaves its loop when Accept returns less than zero, so the port is shut before the
    // join. The connections are closed last, when the other thread no longer adds to the list.
    port.Shut();
    thread.join();
    for (int connection : open) close(connection);
  }

  const std::string& root = port.root;
  std::vector<std::string> asked;  // to be read once the answers are there

 private:
  void Serve() {
    while (true) {
      int connection = port.Accept();
      if (connection < 0) return;
      open.push_back(connection);
      std::string text;
      char piece[4096];
      // The headers, and a body that comes with them or just after.
      while (text.find("\r\n\r\n") == text.npos || (text.starts_with("POST") && text.ends_with("\r\n\r\n"))) {
        // A POST that so far ends with the blank line lacks its body and is read further, so each
        // POST here must bring one. A client that hangs up ends the reading with what came.
        ssize_t got = recv(connection, piece, sizeof piece, 0);
        if (got <= 0) break;
        text.append(piece, size_t(got));
      }
      // Noted before the answer goes out, so whoever has the answer finds the request at the back.
      asked.push_back(text);
      for (const auto& [path, answer] : answers) {
        if (text.find(path + " ") == text.npos) continue;
        // Without MSG_NOSIGNAL, a client that hung up early, as over its size limit, could end the
        // whole test program with SIGPIPE.
        send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
        // An empty answer leaves the connection open, so the client must give up by its idle
        // limit. After other answers the shutdown says that no more comes, which is how /cut ends
        // at 3 of its promised 10 bytes.
        if (!answer.empty()) shutdown(connection, SHUT_RDWR);
      }
    }
  }

  std::map<std::string, std::string> answers;
  std::vector<int> open;
  std::thread thread;
};

void RunUntilDone(TestApp& app, const WebRequest& request) {
  for (int i = 0; i < 5000 && !request.IsDone(); ++i) {
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    app.Frames();
  }
  ASSERT_TRUE(request.IsDone());
}

std::string HttpReply(const std::string& head, const std::string& body) {
  return "HTTP/1.1 " + head + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}
}  // namespace

TEST(Web, TalksToARealServer) {
  TestApp app;
  LoopbackServer server({{"GET /good", HttpReply("200 OK\r\nX-Amz-Cf-Id: abc", "hello")},
                         {"GET /moved", "HTTP/1.1 302 Found\r\nX-Old: 1\r\nLocation: /good\r\n\r\n"},
                         {"GET /to-a-file", "HTTP/1.1 302 Found\r\nLocation: file:///etc/hostname\r\n\r\n"},
                         {"GET /missing", HttpReply("404 Not Found", "no")},
                         {"GET /cut", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhal"},
                         {"GET /silent", ""},
                         {"POST /form", HttpReply("200 OK", "")}});
  // Status 0 stands for a request that ends without a usable answer; null bytes aren't compared.
  struct Case {
    const char* path;
    int status;
    const char* bytes;
  };
  for (const Case& c : std::initializer_list<Case>{{"/good", 200, "hello"},
                                                   {"/moved", 200, "hello"},
                                                   {"/to-a-file", 0, ""},
                                                   {"/missing", 404, "no"},
                                                   {"/cut", 0, nullptr},
                                                   {"/silent", 0, nullptr}}) {
    SCOPED_TRACE(c.path);
    auto request = WebRequest::Get(server.root + c.path).SetIdleLimit(1);
    request.Send();
    RunUntilDone(app, request);
    EXPECT_EQ(request.Status(), c.status);
    EXPECT_EQ(request.IsGood(), c.status == 200);
    EXPECT_EQ(request.IsNetworkError(), c.status == 0);
    EXPECT_EQ(request.IsHttpError(), c.status == 404);
    EXPECT_EQ(request.Error().empty(), c.status == 200);
    if (c.bytes) EXPECT_EQ(request.Bytes(), c.bytes);
    if (c.status == 200) EXPECT_EQ(request.Header("X-AMZ-Cf-Id"), "abc");
    // This header came with the redirect of /moved, and only those of the last answer count.
    EXPECT_EQ(request.Header("x-old"), "");
  }

  auto tooLarge = WebRequest::Get(server.root + "/good").SetSizeLimit(4);
  tooLarge.Send();
  RunUntilDone(app, tooLarge);
  EXPECT_TRUE(tooLarge.IsNetworkError());

  auto form = WebRequest::Post(server.root + "/form", {{"text", "a&b"}}).SetHeader("X-Key", "1\r\nX-Bad: 2");
  form.Send();
  RunUntilDone(app, form);
  EXPECT_TRUE(form.IsGood());
  EXPECT_TRUE(server.asked.back().ends_with("\r\n\r\ntext=a%26b"));
  // Line breaks are taken out of the value, so "1\r\nX-Bad: 2" stays a single header.
  EXPECT_NE(server.asked.back().find("X-Key: 1X-Bad: 2\r\n"), std::string::npos);
}

TEST(Web, AFileGoesOnWhereItBrokeOff) {
  TestApp app;
  LoopbackServer server(
      {{"GET /cut", "HTTP/1.1 200 OK\r\nContent-Length: 10\r\n\r\nhello"},
       {"GET /rest", HttpReply("206 Partial Content\r\nContent-Range: bytes 5-9/10", "world")},
       {"GET /all", HttpReply("200 OK", "all again")},
       {"GET /missing", HttpReply("404 Not Found", "no")},
       {"GET /endless", "HTTP/1.1 200 OK\r\n\r\n" + std::string(100'000, 'x')}});
  std::string path = app.folder / "downloads/file";
  struct Case {
    const char *path, *file, *asksFrom;
    int status;
  };
  // The rows share one file, so their order counts: /cut leaves 5 bytes, /missing doesn't touch
  // them, /rest appends to make 10, /all answers 200 instead of 206 and so replaces them with 9,
  // and /endless goes over the limit of 15.
  for (const Case& c : {Case{"/cut", "hello", "", 0},
                        {"/missing", "hello", "bytes=5-", 404},
                        {"/rest", "helloworld", "bytes=5-", 206},
                        {"/all", "all again", "bytes=10-", 200},
                        {"/endless", "", "bytes=9-", 0}}) {
    SCOPED_TRACE(c.path);
    auto request = WebRequest::Get(server.root + c.path).SetIdleLimit(1).SetSizeLimit(15).SaveTo(path);
    request.Send();
    RunUntilDone(app, request);
    EXPECT_EQ(request.Status(), c.status);
    EXPECT_EQ(request.Bytes(), "");
    EXPECT_NE(server.asked.back().find(c.asksFrom), std::string::npos) << server.asked.back();
    std::ifstream file(path);
    EXPECT_EQ(std::string(std::istreambuf_iterator<char>(file), {}), c.file);
  }
  EXPECT_FALSE(std::filesystem::exists(path)) << "what is too large doesn't stay";
  // Writing to /dev/full fails as on a full disk, and the link puts it where the download goes.
  std::filesystem::create_symlink("/dev/full", path);
  auto refused = WebRequest::Get(server.root + "/all").SaveTo(path);
  refused.Send();
  RunUntilDone(app, refused);
  EXPECT_FALSE(refused.IsGood());
  EXPECT_FALSE(std::filesystem::is_symlink(path)) << "nor what fills the disk";
}

// Waits for a list, as a screen does.
class ListScreen : public Component {
 public:
  // The address is taken by value, so that the coroutine has its own copy when it goes on after
  // the wait.
  Task Show(std::string address) {
    WebRequest list = WebRequest::Get(address);
    co_await list;
    shown = list.IsGood() ? list.Bytes() : list.Error();
  }
  std::string shown;
};

TEST(Web, AFolderStandsInForAServer) {
  TestApp app;
  std::ofstream(app.folder / "list.json") << "[1]";
  auto there = WebRequest::Get("file://" + app.folder.string() + "/list.json?version=3");
  auto missing = WebRequest::Get("file://" + app.folder.string() + "/none.json");
  auto outside = WebRequest::Get("file://" + app.folder.string() + "/v1/../list.json");
  there.Send();
  missing.Send();
  outside.Send();
  auto* screen = Node::Create("screen")->Add<ListScreen>();
  screen->Start(screen->Show("file://" + app.folder.string() + "/list.json"));
  app.Frames();
  EXPECT_EQ(screen->shown, "[1]");
  EXPECT_EQ(there.Bytes(), "[1]");
  EXPECT_EQ(there.Progress(), 1);
  EXPECT_TRUE(missing.IsHttpError() && outside.IsHttpError());
}

TEST(Web, AScriptedNetworkFollowsTheClock) {
  TestApp app;
  auto web = std::make_shared<ScriptedWeb>();
  web->On("slow", {.bytes = std::string(1000, 'x'), .delay = 1, .rate = 100});
  web->On("stalls", {.bytes = std::string(1000, 'x'), .rate = 100, .stallsAt = 200});
  web->On("drops", {.bytes = std::string(1000, 'x'), .rate = 100, .dropsAt = 300});
  web->On("fails", {.error = "no such host"});
  Web::Use(web);

  auto slow = WebRequest::Get("https://x/slow"), stalls = WebRequest::Get("https://x/stalls").SetIdleLimit(5);
  auto drops = WebRequest::Get("https://x/drops"), fails = WebRequest::Get("https://x/fails");
  auto aborted = WebRequest::Get("https://x/slow"), offline = WebRequest::Get("https://x/slow");
  Node* owner = Node::Create("owner");
  int answers = 0;
  for (WebRequest* request : {&slow, &stalls, &drops, &fails, &aborted}) {
    request->Send({owner, [&answers] { ++answers; }});
  }
  app.Run(3.5);
  EXPECT_EQ(fails.Error(), "no such host");
  EXPECT_TRUE(drops.IsNetworkError());
  // 3.5 seconds less the delay of 1, at 100 bytes a second, make 250 of 1000 bytes.
  EXPECT_NEAR(slow.Progress(), 0.25, 0.01);
  EXPECT_EQ(stalls.ReceivedBytes(), 200);
  aborted.Abort();
  EXPECT_TRUE(aborted.IsDone());
  app.Run(3);
  // The 200 bytes are there after 2 seconds and the idle limit is 5, so the request fails at 7:
  // not yet at 6.5, but by 7.5.
  EXPECT_FALSE(stalls.IsDone());
  app.Run(1);
  EXPECT_TRUE(stalls.IsNetworkError());
  app.Run(4);
  EXPECT_TRUE(slow.IsGood());
  EXPECT_EQ(slow.Bytes().size(), 1000u);
  // The aborted request counts as done, but doesn't call back.
  EXPECT_EQ(answers, 4);

  offline.Send();
  app.Run(2);
  Web::SetOffline(true);
  EXPECT_TRUE(offline.IsNetworkError());
}
