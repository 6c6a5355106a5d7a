/*
 * Checks blocking sockets against listeners on the same machine, and worker jobs against the end
 * of the engine. The common thread is that no wait may last forever: it has to end through data, a
 * time limit, a close from another thread or the engine's shutdown. Helper threads supply the
 * other side of each wait, and short sleeps give a call time to block before it is interrupted.
 */
#include "engine/system/Socket.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <sys/socket.h>
#include <sys/stat.h>
#include <unistd.h>

#include <csignal>
#include <deque>
#include <thread>

#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "kernel/numbers.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
// Gives the message of a SocketError, or an empty text if the action succeeds; other exceptions
// pass through.
std::string failureOf(const std::function<void()>& action) {
  try {
    action();
  } catch (const eng::SocketError& e) {
    return e.message();
  }
  return "";
}
double secondsOf(const std::function<void()>& action) {
  auto begin = std::chrono::steady_clock::now();
  action();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
}
}  // namespace

TEST(Sockets, CarryBytesBothWays) {
  TestEngine e;
  eng::Listener listener;
  eng::Socket client;
  client.connect("localhost", listener.port());
  auto server = listener.accept();
  std::string sent(3000000, 'x'), got(sent.size(), ' ');
  // So many bytes may not fit into the system's buffers, so the write can block until the other
  // side reads. On a single thread both would then wait forever.
  std::thread writer([&] { client.write(sent); });
  EXPECT_TRUE(server->readAll(got.data(), got.size()));
  writer.join();
  EXPECT_EQ(got, sent);
  server->write("abc");
  while (client.available() < 3) std::this_thread::yield();
  // A read takes what has arrived instead of waiting for all 100 bytes.
  EXPECT_EQ(client.read(got.data(), 100), 3u);
  server.reset();
  // Zero bytes mean that the other side has closed.
  EXPECT_EQ(client.read(got.data(), 100), 0u);
  EXPECT_FALSE(client.connected());
  EXPECT_NE(failureOf([&] { client.write("nobody reads this"); }), "") << "no signal ends the process";
}

TEST(Sockets, FailInTime) {
  TestEngine e;
  // The temporary listener is gone after this line, which leaves a port where nobody listens.
  int freePort = eng::Listener().port();
  eng::Socket refused, unknown;
  EXPECT_TRUE(contains(failureOf([&] { refused.connect("127.0.0.1", freePort); }), "Connection refused"));
  // Names under .invalid are reserved and never resolve.
  EXPECT_LT(secondsOf([&] { EXPECT_NE(failureOf([&] { unknown.connect("no-such-host.invalid", 80, 200); }), ""); }), 1);

  // A port that accepts nobody lets all but the first few wait.
  int busy = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in here{.sin_family = AF_INET, .sin_port = 0, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t size = sizeof here;
  ASSERT_EQ(bind(busy, reinterpret_cast<sockaddr*>(&here), size) | listen(busy, 0), 0);
  getsockname(busy, reinterpret_cast<sockaddr*>(&here), &size);
  int port = ntohs(here.sin_port);
  // A deque can grow without moving its sockets, and keeping them open keeps the queue of the port
  // filled. The loop ends at the first failure, or after 20 sockets at the latest.
  std::deque<eng::Socket> waiting;
  std::string failure;
  while (failure.empty() && waiting.size() < 20)
    failure = failureOf([&] { waiting.emplace_back().connect("127.0.0.1", port, 100); });
  EXPECT_EQ(failure, "the connection timed out");
  // Without a time limit of its own, this attempt on the full port has to be ended by the close
  // from the other thread.
  eng::Socket abandoned;
  std::thread closer([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    abandoned.close();
  });
  EXPECT_LT(secondsOf([&] { EXPECT_NE(failureOf([&] { abandoned.connect("127.0.0.1", port); }), ""); }), 1);
  closer.join();
  close(busy);
}

TEST(Sockets, CloseWakesWhoeverWaits) {
  eng::Listener listener;
  eng::Socket client;
  // Starts at 1, so that the 0 at the end proves that the read came back.
  size_t got = 1;
  std::thread reader;
  {
    TestEngine e;
    client.connect("127.0.0.1", listener.port());
    reader = std::thread([&] { got = client.read(&got, 1); });
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
  }  // the end of the engine closes it
  reader.join();
  EXPECT_EQ(got, 0u);
  std::thread closer([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(20));
    listener.close();
  });
  // A closed listener gives an empty result. The client's connection from above may still be
  // handed out before that, hence the loop.
  while (listener.accept()) {}
  closer.join();
}

// The look-up reads a file of other names, which never comes; the browser is a program that stays.
TEST(Workers, TheEndWaitsForNoLookUpAndNoBrowser) {
  TemporaryFolder folder;
  const std::string names = folder / "names", browser = folder / "xdg-open", path = getenv("PATH");
  ASSERT_EQ(mkfifo(names.c_str(), 0600), 0);
  // The script notes its process number, and exec keeps that number for the sleep, so the kill
  // below hits the right process.
  eng::replaceFile(browser, "#!/bin/sh\necho $$ >" + folder.path + "/opened\nexec sleep 100\n");
  chmod(browser.c_str(), 0700);
  setenv("HOSTALIASES", names.c_str(), 1);
  setenv("PATH", (folder.path + ":" + path).c_str(), 1);
  setenv("DISPLAY", ":none", 1);
  eng::echoConsole(false);

  auto engine = std::make_unique<eng::Engine>(eng::Options{.writableDir = folder.path, .prefs = "memory"});
  eng::openUrl("http://127.0.0.1/");
  std::string failure;
  eng::work([&] { failure = failureOf([] { eng::resolve("stalled", 60000); }); });
  while (eng::readFileIfAny(folder / "opened").value_or("").empty()) std::this_thread::yield();
  std::this_thread::sleep_for(std::chrono::milliseconds(50));
  // Still empty: the look-up hangs on the pipe, which has no writer.
  EXPECT_EQ(failure, "");
  EXPECT_LT(secondsOf([&] { engine.reset(); }), 1);
  // The job has seen its error by the time the engine is gone, although its limit of 60000 is far
  // from over.
  EXPECT_TRUE(contains(failure, "stalled"));

  kill(parse<int>(trim(eng::readFile(folder / "opened"))), SIGKILL);
  // Opening and closing the write end releases a reader that still hangs on the pipe. Without a
  // reader the open fails at once instead of blocking.
  close(open(names.c_str(), O_WRONLY | O_NONBLOCK));
  setenv("PATH", path.c_str(), 1);
  for (auto name : {"HOSTALIASES", "DISPLAY"}) unsetenv(name);
}

TEST(Workers, EndWithTheEngine) {
  std::atomic<int> ended = 0;
  {
    TestEngine e;
    // The channel is destroyed before the engine, so the jobs must have left their wait by then;
    // quit and the step after it see to that.
    eng::Channel<int> numbers;
    for (int i = 0; i < 3; i++)
      eng::work([&] {
        while (numbers.wait()) {}
        ended++;
      });
    // An exception in a job goes to the console and doesn't end the process.
    eng::work([] { throw Error("on purpose"); });
    for (int i = 0; i < 100; i++) numbers.push(i);
    while (numbers.size() || !eng::consoleHas("on purpose")) std::this_thread::yield();
    e.quit();
    e.step();
    EXPECT_EQ(ended, 3);
  }
}
