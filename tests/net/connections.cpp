/*
 * Runs a TCPClientWorker against a real listener on this machine and plays the server by hand. The
 * fixture steps the engine and the timers in until(), since the worker's progress is seen between
 * frames, and collects what the owner is told in one string, so that the tests check order and
 * number of the calls. The tests cover framing, numbering, failed attempts, the limit on silence
 * and a server that doesn't read.
 */
#include <thread>

#include "core/time/TimerHeap.h"
#include "net/TCPClientWorker.h"
#include "TestEngine.h"

using GameLoader::Utils::Network::TCPClientWorker;

namespace {

std::string head(int32_t length) {  // the serial number doesn't matter
  return std::string(reinterpret_cast<const char*>(&length), sizeof length) + "\xff\xff";
}
// The length counts the six bytes of the head too: "one" is sent with length 9.
std::string framed(const std::string& packet) { return head(int32_t(packet.size()) + 6) + packet; }

struct Connections : testing::Test {
  // Declared first, so it is there before the listener and the worker and is destroyed after them.
  TestEngine engine;
  eng::Listener listener;
  std::unique_ptr<eng::Socket> server;
  Ref<TCPClientWorker> worker = make<TCPClientWorker>();
  std::string told;  // what the owner heard, in order

  Connections() {
    worker->OnNetworkDisconnected = [this] { told += "closed "; };
  }
  void connect(int port) {
    worker->Connect("127.0.0.1", port, [this](bool connected) { told += connected ? "true " : "false "; });
  }
  // Taking a new server socket drops the one of the former connection, but only after the worker
  // has been told to connect again.
  void connect() {
    connect(listener.port());
    server = listener.accept();
    ASSERT_TRUE(until([this] { return worker->Connected(); }));
  }
  // With a frame of 0 the engine's clock stands still, so waiting here adds nothing to the
  // measured silence. The limit is 5000 rounds of at least a millisecond.
  bool until(const std::function<bool()>& holds, double frame = 0) {
    for (int i = 0; i < 5000; i++) {
      if (holds()) return true;
      engine.step(frame);
      TimerHeap::Tick();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return false;
  }
  // Gives up together with until() and returns what has come, so a missing packet shows up in the
  // comparison.
  std::string received(size_t count) {
    std::string all;
    until([&] {
      while (auto packet = worker->Recv()) all += *packet + "|", count--;
      return count == 0;
    });
    return all;
  }
  std::string sent(size_t size) {
    std::string bytes(size, '\0');
    return server->readAll(bytes.data(), size) ? bytes : "";
  }
};

}  // namespace

// Packets whose id is registered, here 33 or 0x21, carry a running number. The 0x1e between them
// carries 0 and uses up no number, so the second 0x21 gets 1. A new connection counts from 0
// again.
TEST_F(Connections, NumberTheCallsOfEachConnection) {
  worker->AddNeedSeriNumHead(33);
  for (int i = 0; i < 2; i++) {
    connect();
    worker->Send(std::string("\x21\0a", 3));
    worker->Send(std::string("\x1e\0", 2));
    worker->Send(std::string("\x21\0b", 3));
    EXPECT_EQ(sent(26), std::string("\x09\0\0\0\0\0\x21\0a"
                                    "\x08\0\0\0\0\0\x1e\0"
                                    "\x09\0\0\0\x01\0\x21\0b",
                                    26));
  }
  EXPECT_EQ(told, "true true ") << "the first one ended without a word";
}

TEST_F(Connections, BeginWhileManyJobsHang) {
  // These jobs wait on channels that nobody writes to, so they never end. Connecting and reading
  // must not depend on one of them finishing.
  for (int i = 0; i < 40; i++) eng::work([] { eng::Channel<int>().wait(); });
  connect(listener.port());
  ASSERT_TRUE(until([this] { return worker->Connected(); }));
  server = listener.accept();
  server->write(framed("one"));
  EXPECT_EQ(received(1), "one|");
}

TEST_F(Connections, FindPacketsInTheStream) {
  connect();
  std::string stream = framed("one") + framed("") + framed(std::string(200000, 'x')) + framed("two");
  // The first 30 bytes cover the frames of 9 and 6 bytes, the third head and nine bytes of its
  // contents, so three heads arrive in pieces.
  for (size_t i = 0; i < 30; i++) {  // in small pieces first
    server->write(stream.substr(i, 1));
    std::this_thread::sleep_for(std::chrono::microseconds(100));
  }
  server->write(stream.substr(30));
  // Four frames were written but three packets come out: the empty one is dropped.
  EXPECT_EQ(received(3), "one|" + std::string(200000, 'x') + "|two|");
  EXPECT_FALSE(worker->Recv());
}

TEST_F(Connections, EndWhenTheStreamIsBroken) {
  // Each length is impossible: smaller than the head's own six bytes, negative, or one byte above
  // 16 MiB. The same worker has to connect again after each.
  for (int32_t length : {0, 5, -7, std::numeric_limits<int32_t>::min(), (16 << 20) + 1}) {
    told.clear();
    connect();
    server->write(framed("good") + head(length) + framed("never seen"));
    EXPECT_TRUE(until([this] { return worker->Idle(); })) << length;
    EXPECT_EQ(told, "true closed ");
    // What was complete before the damage can still be fetched after the end.
    EXPECT_EQ(received(1), "good|");
    EXPECT_FALSE(worker->Recv());
  }
}

TEST_F(Connections, ReportEachAttemptOnce) {
  // The temporary listener is gone after this line, so nobody listens on its port.
  const int closedPort = eng::Listener().port();
  connect(closedPort);
  connect(closedPort);  // while the first one goes on
  // The second call is refused at once, without a frame; the first is still undecided and reports
  // later.
  EXPECT_EQ(told, "false ");
  EXPECT_TRUE(until([this] { return !worker->Connecting(); }));
  EXPECT_EQ(told, "false false ");
  EXPECT_TRUE(worker->Idle());

  told.clear();
  connect(listener.port());
  worker->Close();
  // Closing during an attempt answers the open callback first and then reports the end. The step
  // after it must not bring the connection to life.
  EXPECT_EQ(told, "false closed ");
  engine.step();
  EXPECT_FALSE(worker->Connected());

  told.clear();
  worker->Connect("no-such-host.invalid", 80, [this](bool connected) { told += connected ? "true " : "false "; });
  EXPECT_TRUE(until([this] { return !worker->Connecting(); }));
  EXPECT_EQ(told, "false ");

  // Whoever can't cope with a success hears of a failure, and nothing is left of the connection.
  std::string heard;
  // The callback is called twice: with true, where it throws, and then with false, when the worker
  // must already be idle.
  worker->Connect("127.0.0.1", listener.port(), [&](bool connected) {
    heard += connected ? "true " : "false ";
    if (connected) throw Error("not now");
    EXPECT_TRUE(worker->Idle());
  });
  EXPECT_TRUE(until([&] { return heard == "true false "; }));
  connect(listener.port());
  EXPECT_TRUE(until([this] { return worker->Connected(); }));
  // The "false" is left from the unknown host, as told isn't cleared in between.
  EXPECT_EQ(told, "false true ");
}

TEST_F(Connections, EndAfterTheAllowedSilenceOnly) {
  connect();
  for (int i = 0; i < 5; i++) engine.step(10), TimerHeap::Tick();
  EXPECT_EQ(told, "true ") << "the limit is off at first";
  worker->enableTimeout(true);
  // Seven seconds, a restart and seven more make 14 without an end, so the second call did reset
  // the count.
  engine.step(7), TimerHeap::Tick();
  worker->enableTimeout(true);  // counts from now on
  engine.step(7), TimerHeap::Tick();
  server->write(framed("x"));
  EXPECT_EQ(received(1), "x|");
  // The packet restarts the count: 9.9 seconds of silence are allowed, 13.9 are not.
  engine.step(9.9), TimerHeap::Tick();
  EXPECT_EQ(told, "true ");
  engine.step(4), TimerHeap::Tick();
  EXPECT_EQ(told, "true closed ");

  // The server's end alone changes nothing: else two devices with one account would throw each other out for ever.
  connect();
  server.reset();
  EXPECT_TRUE(until([this] { return !worker->Connected(); }));
  // Connected() is false by now, yet the owner hears nothing after 5 seconds; the end is reported
  // with the next 10.
  engine.step(5), TimerHeap::Tick();
  EXPECT_EQ(told, "true closed true ");
  worker->Send("ab");  // goes nowhere
  engine.step(10), TimerHeap::Tick();
  EXPECT_EQ(told, "true closed true closed ");
}

TEST_F(Connections, NeverWaitForTheServer) {
  connect();
  std::string expected;
  // About 10 MB are sent before anybody reads, far more than socket buffers usually take, so a
  // Send() that waited for the server would hang here.
  for (int i = 0; i < 100; i++) {
    const std::string packet = toText(i) + std::string(100000, char('a' + i % 26));
    worker->Send(packet);
    // The id of these packets isn't registered, so the two ff bytes that head() writes are
    // replaced by the number 0.
    expected += framed(packet).replace(4, 2, 2, '\0');
  }
  // Set by the reader thread and polled here, hence atomic.
  std::atomic<bool> same = false;
  std::thread reader([&] { same = sent(expected.size()) == expected; });
  EXPECT_TRUE(until([&] {
    worker->Process();
    return bool(same);
  }));
  reader.join();
}
