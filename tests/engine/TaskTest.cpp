#include <gtest/gtest.h>

#include "Errors.h"
#include "TestApp.h"
#include "engine/app/Clock.h"
#include "engine/tree/Event.h"
#include "engine/tree/Messenger.h"

using namespace engine;

namespace {

class Worker : public Component {
 public:
  std::string told;
  bool ready = false;
  TaskHandle running;

  struct OnExit {
    Ref<Worker> worker;
    ~OnExit() {
      if (worker) worker->told += "clean ";
    }
  };

  Task Count(int frames) {
    OnExit tidy{this};
    for (int i = 0; i < frames; ++i) {
      told += std::to_string(i) + " ";
      co_await NextFrame();
    }
    told += "end ";
  }
  Task StopItself() {
    co_await NextFrame();
    StopTasks();
    told += "still here ";
    co_await NextFrame();
    told += "never ";
  }
  Task HideItself() {
    OnExit tidy{this};
    co_await NextFrame();
    node->SetActive(false);
    told += "hidden ";
    co_await NextFrame();
    told += "never ";
  }
  Task WaitForOther() {
    running = Start(Count(3));
    co_await running;
    told += "on ";
  }
  Task Nested() {
    co_await Count(2);
    told += "after ";
    co_await Fails();
    told += "never ";
  }
  Task Fails() {
    co_await NextFrame();
    throw std::runtime_error("on purpose");
  }
  Task Waits(std::string name, double seconds, bool real) {
    co_await (real ? RealSeconds(seconds) : Seconds(seconds));
    told += name + " ";
  }
  Task UntilReady() {
    co_await Until([this] { return ready; });
    told += "ready ";
  }
  Task Ends() {
    co_await EndOfFrame();
    told += "end" + std::to_string(Clock::Frame()) + " ";
    co_await EndOfFrame();
    told += "end" + std::to_string(Clock::Frame()) + " ";
  }
  Task ByHand() {
    Task rows = Count(3);
    while (rows.Advance()) {
      told += "| ";
      co_await rows.Yielded();
    }
  }
  std::string Told() { return std::exchange(told, ""); }
};

struct Tasks : testing::Test {
  TestApp app;
  Ref<Worker> worker = Node::Create("worker")->Add<Worker>();
};

}  // namespace

TEST_F(Tasks, RunAtOnceToTheirFirstWaitAndThenEachFrame) {
  worker->Start(worker->Count(2));
  EXPECT_EQ(worker->Told(), "0 ");
  app.Frames();
  EXPECT_EQ(worker->Told(), "1 ");
  app.Frames();
  EXPECT_EQ(worker->Told(), "end clean ");
}

TEST_F(Tasks, FinishTheStepInWhichTheyAreStopped) {
  worker->Start(worker->StopItself());
  app.Frames(3);
  EXPECT_EQ(worker->Told(), "still here ");
  worker->Start(worker->HideItself());
  app.Frames(3);
  EXPECT_EQ(worker->Told(), "hidden clean ");
  EXPECT_FALSE(worker->Start(worker->Count(1)).IsRunning());
}

TEST_F(Tasks, TheWaiterGoesOnHoweverTheOtherEnds) {
  worker->Start(worker->WaitForOther());
  app.Frames();
  worker->running.Stop();
  EXPECT_EQ(worker->Told(), "0 1 clean ");
  app.Frames();
  EXPECT_EQ(worker->Told(), "on ");
  worker->Start(worker->WaitForOther());
  app.Frames(3);
  EXPECT_EQ(worker->Told(), "0 1 2 end clean on ");
}

TEST_F(Tasks, AFailureInAStepEndsTheWholeTaskAndIsLogged) {
  TaskHandle handle = worker->Start(worker->Nested());
  app.Frames(5);
  EXPECT_EQ(worker->Told(), "0 1 end clean after ");
  EXPECT_FALSE(handle.IsRunning());
  ExpectErrors("on purpose");
}

TEST_F(Tasks, OnlyGameTimeStandsStillAtAScaleOfZero) {
  worker->Start(worker->Waits("game", 1, false));
  worker->Start(worker->Waits("real", 1, true));
  Clock::SetScale(0);
  app.Frames(59);
  EXPECT_EQ(worker->Told(), "");
  app.Frames();
  EXPECT_EQ(worker->Told(), "real ");
  Clock::SetScale(1);
  app.Frames(59);
  EXPECT_EQ(worker->Told(), "");
  app.Frames();
  EXPECT_EQ(worker->Told(), "game ");
}

TEST_F(Tasks, WaitForConditionsAndForTheEndOfTheFrame) {
  worker->Start(worker->UntilReady());
  app.Frames();
  worker->ready = true;
  EXPECT_EQ(worker->Told(), "");
  app.Frames();
  EXPECT_EQ(worker->Told(), "ready ");
  worker->Start(worker->UntilReady());
  EXPECT_EQ(worker->Told(), "ready ");
  worker->Start(worker->Ends());
  app.Frames(3);
  EXPECT_EQ(worker->Told(), "end3 end4 ");
}

TEST_F(Tasks, CanBeSteppedByHand) {
  worker->Start(worker->ByHand());
  EXPECT_EQ(worker->Told(), "0 | ");
  app.Frames(2);
  EXPECT_EQ(worker->Told(), "1 | 2 | ");
  app.Frames();
  EXPECT_EQ(worker->Told(), "end clean ");
}

TEST_F(Tasks, BelongToTheirComponent) {
  Ref<Worker> other = Node::Create("other")->Add<Worker>();
  EXPECT_THROW(other->Start(worker->Count(1)), std::logic_error);
  worker->Start(worker->Count(9));
  DestroyNow(worker->node);
  app.Frames(2);
}

TEST_F(Tasks, DelayedCallsRepeatUntilStopped) {
  TaskHandle calls = worker->Every(0.5, 1, {worker.Get(), [w = worker] { w->told += "tick "; }});
  worker->After(0.25, {worker.Get(), [w = worker] { w->told += "once "; }});
  app.Run(2);
  EXPECT_EQ(worker->Told(), "once tick tick ");
  calls.Stop();
  app.Run(2);
  EXPECT_EQ(worker->Told(), "");
}

namespace {
PerLaunch<std::string> heard;
PerLaunch<Event<int>> event;
class Hearer : public Component {
 public:
  void First(int) {
    *heard += "first ";
    event->Remove({this, &Hearer::Second});
  }
  void Second(int) { *heard += "second "; }
  void Third(int value) {
    *heard += std::to_string(value) + " ";
    event->Add({this, &Hearer::Second});
  }
  void Fails() { throw std::runtime_error("on purpose"); }
};
}  // namespace

TEST(Events, CallASnapshotInOrderAndSurviveAFailure) {
  TestApp app;
  Ref<Hearer> listener = Node::Create("a")->Add<Hearer>();
  event->Add({listener.Get(), &Hearer::First});
  event->Add({listener.Get(), &Hearer::Fails});
  event->Add({listener.Get(), &Hearer::Second});
  event->Add({listener.Get(), &Hearer::Third});
  event->Raise(3);
  EXPECT_EQ(std::exchange(*heard, ""), "first 3 ");
  ExpectErrors("on purpose");
  EXPECT_TRUE(event->Has({listener.Get(), &Hearer::Second}));
  event->Add(ActionWith<int>::Free(
      [](std::string kept, int value) { *heard += kept + std::to_string(value); }, std::string("free")));
  DestroyNow(listener->node);
  event->Raise(4);
  EXPECT_EQ(std::exchange(*heard, ""), "free4");
}

TEST(Messages, ReachWhoListensWithTheSameArguments) {
  TestApp app;
  Ref<Hearer> listener = Node::Create("a")->Add<Hearer>();
  Messenger::Send("Nobody", 1);
  Messenger::Listen<int>("Paid", {listener.Get(), &Hearer::Second});
  Messenger::Listen<int>("Kept", {listener.Get(), &Hearer::Second});
  Messenger::MarkAsPermanent("Kept");
  Messenger::Send("Paid", 1);
  Messenger::Send("Paid", std::string("text"));
  EXPECT_EQ(std::exchange(*heard, ""), "second ");
  ExpectErrors("heard with different arguments");
  Messenger::Cleanup();
  Messenger::Send("Paid", 1);
  EXPECT_EQ(*heard, "");
  Messenger::Send("Kept", 1);
  EXPECT_EQ(*heard, "second ");
}
