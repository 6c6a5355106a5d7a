#pragma once
#include "journeys/Journey.h"
#include "Partner.h"
#include "server/Server.h"
#include "TestEngine.h"

// The practice server for one test. An error of its scripts fails the test, unless that calls takeErrors().
class PracticeHost {
 public:
  explicit PracticeHost(practice::Server::Setup setup = {});  // without a content folder: the practice content
  ~PracticeHost();

  std::vector<std::string> events() const;  // what it has noticed, in order: "call arena_req 200 {1=5}"
  bool heard(const std::string& event) const;
  void forgetEvents();
  std::vector<std::string> takeErrors();
  std::atomic<int> calls = 0;  // among the events

 private:
  practice::Server::Setup listening(practice::Server::Setup setup);
  mutable std::mutex lock_;
  std::vector<std::string> events_, errors_;

 public:
  practice::Server server;
};

// The whole client, started as ./run starts it, against the practice server in this process. Both clocks move only with
// the frames, and each frame waits for the network and the workers: a busy machine changes no result.
//   PracticeClient game;
//   ASSERT_TRUE(game.play("lib/enter"));              a file of practice/journeys
//   game.server.run("player.entity.level = 2");
//   EXPECT_TRUE(game.until([] { return PlayerAvatar::Player()->level() == 2; }));
// On a slow line (Setup::delay) maps load slowly, too.
class PracticeClient : public PracticeHost, public TestEngine {
 public:
  explicit PracticeClient(practice::Server::Setup setup = {}, eng::Options options = {});

  // The client starts with the first of these.
  testing::AssertionResult play(const std::string& journey);
  void meet(Partner& partner);  // he plays along from now on
  bool until(const std::function<bool()>& holds, double seconds = 20);
  void run(double seconds);
  void frame();
  std::string sequel;  // of the last journey: what it wants a new client to play

 private:
  bool isStarted_ = false;
  Ref<Callable> slowMaps_;
  Partner* partner_ = nullptr;
};

// How a client starts that plays on a practice server.
eng::Options practiceOptions(const std::string& configuration, eng::Options options);
// Packs the practice content for the running engine, once for all tests of a process. What an earlier client has left in
// its folder stays.
void installPractice();

// Returns when no other thread of this process has anything to do.
void waitForOtherThreads();
