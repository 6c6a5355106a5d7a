/*
 * Interrupts updates by SIGKILL or by a limit on file sizes, then lets a normal start recover and
 * checks the result. The constructor writes the application and the packs, and SetUp() forks a
 * host that serves them and sends its port through a pipe. UpdateKills forks a client per round,
 * kills it after a random delay and calls expectToRecover() in the parent. That function examines
 * what is left, runs the update to its end and deletes the client's folder, so the next round
 * begins anew. Devices live in short scopes, since the test process has to fork again.
 */
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <random>

#include "update/Device.h"

// The client dies, or its disk fills up, at any moment of an update by two external packs and two patch packages. What
// it leaves is never a mix of two versions, and the next start ends in the new one.

namespace {

struct Interruptions : testing::Test {
  TemporaryFolder folder;
  std::string site;
  pid_t host = 0;
  // Random bytes hardly compress, so the packs stay large and writing them takes long enough for a
  // kill to fall in between.
  const std::string grown = toHex(randomBytes(20000)), picture = randomBytes(60000);

  Interruptions() {
    Device device(folder.path, "");
    device.ship({{"data/a", "a0"}, {"data/b", "b0"}, {"data/large", std::string(50000, 'x')}},
                "<ProgramVersion>1.0</ProgramVersion><ResourceVersion>1.0</ResourceVersion>"
                "<FullResourceVersion>0.0</FullResourceVersion>");
    const auto pack = [&](const char* name, const practice::Files& files) {
      return practice::writePack(folder / "site/" + name, files);
    };
    eng::replaceFile(folder / "site/external.xml",
                     "<l>" + pack("externalResource0.0-0.1.pkg", {{"data/e", "e1"}, {"Resources/e.u", picture}}) +
                         pack("externalResource0.1-0.2.pkg", {{"data/e", "e2"}, {"data/f", grown}}) + "</l>");
    eng::replaceFile(folder / "site/packages.xml",
                     "<l>" + pack("package1.0-1.1.pkg", {{"data/a", "a1"}, {"Resources/p.u", picture}}) +
                         pack("package1.1-1.2.pkg", {{"data/b", grown}}) + "</l>");
  }

  // In a process of its own: one with threads can't fork safely.
  void SetUp() override {
    int channel[2], port = 0;
    ASSERT_EQ(pipe(channel), 0);
    if (host = fork(); !host) {
      practice::Site served({folder / "site"}, 0);
      served.open([](auto&) { return std::nullopt; });
      port = served.host.port();
      // The sleep keeps the host serving until TearDown() kills it, and ends it after five minutes
      // if the test process is gone. _exit() then skips the exit handlers inherited from the test
      // program.
      if (write(channel[1], &port, sizeof port) > 0) sleep(300);
      _exit(0);
    }
    ASSERT_GT(read(channel[0], &port, sizeof port), 0);
    site = "http://127.0.0.1:" + toText(port);
    for (int end : channel) close(end);
  }
  void TearDown() override { end(host); }
  // Gives the raw wait status. A process that had already ended by itself keeps its own exit
  // status, so WIFSIGNALED tells the two apart. waitpid() also removes the dead process from the
  // system's table.
  static int end(pid_t process) {
    int status = 0;
    kill(process, SIGKILL);
    waitpid(process, &status, 0);
    return status;
  }

  static std::string update(Device& device) {
    SystemConfig::FullResourceVersion = Device::version("0.2");
    SystemConfig::ResourceVersion = Device::version("1.2");
    return device.check();
  }

  // Gives the seconds that the next start took.
  double expectToRecover() {
    Device device(folder.path, site);
    if (eng::fileExists(device.root + "pkg")) {
      // Both patches must be in pkg or neither: "a1" demands the grown data/b, anything else
      // demands "b0". The version file may lag behind a patched pkg, but must not run ahead of an
      // old one. This has to be read before update() repairs it.
      const bool isPatched = device.packed("data/a") == "a1";
      EXPECT_TRUE(device.packed("data/b") == (isPatched ? grown : "b0"));
      if (eng::fileExists(device.local().verOutputPath) && !isPatched)
        EXPECT_EQ(device.saved("ResourceVersion"), "1.0");
    }
    const auto begin = std::chrono::steady_clock::now();
    EXPECT_EQ(update(device), "started");
    const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
    EXPECT_EQ(device.saved("ResourceVersion") + " " + device.saved("ExternalResourceVersion"), "1.2 0.2");
    EXPECT_EQ(device.packed("data/a") + device.packed("data/e"), "a1e2");
    // Compared inside EXPECT_TRUE, as EXPECT_EQ would print texts of 40000 characters on a
    // failure.
    EXPECT_TRUE(device.packed("data/b") == grown && device.packed("data/f") == grown);
    for (auto name : {"Resources/e.u", "Resources/p.u"})
      EXPECT_TRUE(eng::readFileIfAny(device.root + name) == picture) << name;
    EXPECT_TRUE(eng::listFiles(device.root, ".new-*").empty());
    eng::deleteFolder(device.root);
    return time.count();
  }

  std::string filesLeft() const {
    std::string names;
    // Temporary files are left out, so their names don't count as states of their own.
    for (const std::string& file : eng::listFiles(folder / "run/RuntimeResource", "*.*", true))
      if (!contains(file, ".new-")) names += file;
    return names;
  }
};

// Two hundred kills, in eight runs that can go side by side.
struct UpdateKills : Interruptions, testing::WithParamInterface<int> {};
INSTANTIATE_TEST_SUITE_P(Seeds, UpdateKills, testing::Range(0, 8));

TEST_P(UpdateKills, LeaveNoMix) {
  double whole = expectToRecover();
  std::mt19937 random(GetParam());
  std::set<std::string> states;
  for (int round = 0; round < 25 && !HasFailure(); round++) {
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t client = fork();
    if (!client) {
      Device device(folder.path, site);
      eng::deleteFolder(device.path);  // nobody would after the kill
      // The byte is sent once the Device exists, so the parent's delay covers the update and not
      // the preparation. After a finished update the client sleeps, which keeps it there to be
      // killed.
      if (write(ready[1], "", 1) == 1 && update(device) == "started") sleep(300);
      _exit(1);
    }
    // With the parent's writing end closed, read() returns 0 if the client dies early instead of
    // waiting forever.
    close(ready[1]);
    char byte;
    EXPECT_EQ(read(ready[0], &byte, 1), 1);
    close(ready[0]);
    // With whole at 2 seconds the delay lies between 0 and 3, so about a third of the kills come
    // after the update's usual end.
    std::this_thread::sleep_for(std::chrono::duration<double>(std::uniform_real_distribution(0.0, 1.5 * whole)(random)));
    ASSERT_TRUE(WIFSIGNALED(end(client)));
    // Must come before expectToRecover(), which deletes the folder.
    states.insert(filesLeft());
    whole = 0.9 * whole + 0.1 * expectToRecover();  // follows the machine's load
  }
  EXPECT_GT(states.size(), 3u) << "the kills have met too few moments";
}

TEST_F(Interruptions, ByAFullDiskEndInABox) {
  rlimit unlimited;
  getrlimit(RLIMIT_FSIZE, &unlimited);
  // Ignoring the signal makes a write beyond the limit fail with an error instead of ending the
  // process.
  const auto before = signal(SIGXFSZ, SIG_IGN);
  std::set<std::string> boxes;
  for (rlim_t largest : {10, 30'000, 55'000, 70'000, 100'000}) {
    {
      Device device(folder.path, site);
      // Just the soft limit is lowered. The hard one stays, so the process may raise the limit
      // again afterwards.
      const rlimit limit{largest, unlimited.rlim_max};
      setrlimit(RLIMIT_FSIZE, &limit);
      const std::string outcome = update(device);
      setrlimit(RLIMIT_FSIZE, &unlimited);
      boxes.insert(outcome);
    }
    expectToRecover();
  }
  signal(SIGXFSZ, before);
  EXPECT_EQ(boxes, (std::set<std::string>{"18 0.2", "18 1.2", "5"}));
}

}  // namespace
