#include <sys/wait.h>
#include <unistd.h>

#include <random>

#include "storage/packed/TessikFileSystem.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

// The client dies at any moment while it patches the packed data file, saves its settings and writes its cache. The
// next start finds each of them as it was before or after, never in between.

// What a killed process has written is there, with the disk or without it. No test waits for the disk.
extern "C" int fsync(int) { return 0; }

namespace {

const std::vector<std::string> kNames{"data/same", "data/grows", "data/shrinks", "data/often"};

std::string content(const std::string& name, int version) {
  const size_t size = name == "data/grows" ? 500 + size_t(version) * 40 : name == "data/shrinks" ? 900 : 3000;
  std::string text;
  while (text.size() < size) text += std::to_string(version) + " ";
  return text;
}

void write(int version) {
  TessikFileSystem& package = *TessikFileSystem::Instance();
  package.Open();
  package.GetAndBackUpIndexInfo();
  for (auto& name : kNames) {
    const std::string text = content(name, version);
    auto info = package.BeginSaveFile(name, int64_t(text.size()));
    for (size_t at = 0; at < text.size(); at += 512)
      package.WriteFile(info, text, int32_t(at), int32_t(std::min<size_t>(512, text.size() - at)));
    package.EndSaveFile(info);
  }
  package.SaveIndexInfo();
  package.CleanBackUpIndex();
  package.Close();

  LocalSetting::settingData->UserAccount = LocalSetting::settingData->SelectedServerTemp = std::to_string(version);
  LocalSetting::Save();
  for (int32_t slot : {1, 2, 3}) LocalCacheHelper::WriteCommon(slot, version);
}

struct Found {
  int package, settings, cache;
};
// What a start finds; torn states fail.
Found start() {
  SystemConfig::SetRuntimeFolders();
  TessikFileSystem& package = *TessikFileSystem::Instance();
  package.Init();
  const int version = atoi(package.LoadTextFile(kNames[0]).c_str());
  for (auto& name : kNames) EXPECT_EQ(package.LoadTextFile(name), version ? content(name, version) : "") << name;
  package.Close();

  LocalSetting::Init();
  const std::string account = LocalSetting::settingData->UserAccount;
  EXPECT_EQ(LocalSetting::settingData->SelectedServerTemp, account);

  LocalCacheHelper::InitCommonLocalCache();
  auto slot = [](int32_t name) { return LocalCacheHelper::ReadCommon<int32_t>(name); };
  EXPECT_GE(slot(1), slot(2));
  EXPECT_GE(slot(2), slot(3));
  return {version, atoi(account.c_str()), slot(3)};
}

eng::Options in(const std::string& folder) {
  eng::Options options;
  options.prefs = "memory";
  options.writableDir = folder;
  options.packagedDir = std::string(kProjectDir) + "/practice";
  return options;
}

// Writes one version after the other until it is killed, and tells when it begins.
[[noreturn]] void writeForEver(const std::string& folder, int ready) {
  try {
    eng::echoConsole(false);
    eng::Engine engine(in(folder));
    int version = start().package;
    if (testing::Test::HasFailure() || ::write(ready, "", 1) != 1) _exit(1);
    for (;;) write(++version);
  } catch (...) {
    _exit(2);
  }
}

TEST(Kills, LeaveNothingHalfWritten) {
  TemporaryFolder folder;
  std::mt19937 random(1);
  Found last{};
  uint32_t longestLife = 10'000;  // in microseconds; it grows while the machine is too slow to write in that time
  for (int round = 0; round < 200 && !testing::Test::HasFailure(); round++) {
    int ready[2];
    ASSERT_EQ(pipe(ready), 0);
    const pid_t client = fork();
    if (!client) writeForEver(folder.path, ready[1]);
    close(ready[1]);
    char byte;
    EXPECT_EQ(::read(ready[0], &byte, 1), 1);
    close(ready[0]);
    usleep(random() % longestLife);
    kill(client, SIGKILL);
    int end;
    waitpid(client, &end, 0);
    ASSERT_TRUE(WIFSIGNALED(end)) << WEXITSTATUS(end);

    TestEngine engine(in(folder.path));
    const Found found = start();
    EXPECT_GE(found.package, last.package);
    EXPECT_GE(found.settings, last.settings);
    EXPECT_GE(found.cache, last.cache);
    longestLife = found.cache == last.cache ? longestLife + 5'000 : 10'000;
    last = found;
  }
  EXPECT_GT(last.cache, 10);
}

}  // namespace
