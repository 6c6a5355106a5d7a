#include <thread>

#include "core/DriverLogger.h"
#include "core/LoggerHelper.h"
#include "core/LoggerUploadUtils.h"
#include "core/LogUploader.h"
#include "core/services.h"
#include "HttpHost.h"
#include "kernel/digests.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
struct Reports : testing::Test {
  HttpHost host;
  TestEngine engine{[] {
    eng::Options options;
    options.device = {{"model", "M1"}, {"reportKey", "0102030405060708"}};
    return options;
  }()};
  std::map<std::string, std::string, std::less<>> settings{{"NeedUploadLog", "1"},
                                                           {"UploadLogUrl", host.url("/head/error.php")}};
  Reports() {
    host.answer("/head/error.php", "thanks");
    eng::setWallClock(Date(2019, 3, 7, 12, 0, 0, 0, DateKind::Utc));
    core::services().webSetting = [this](auto key) {
      auto found = settings.find(key);
      return found == settings.end() ? "" : found->second;
    };
  }
  // The reports that have come once the time has passed.
  std::vector<std::string> after(double seconds) {
    engine.step(seconds);
    for (int i = 0; i < 100; i++) {
      engine.step(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    std::vector<std::string> bodies;
    for (auto& request : host.requests()) bodies.push_back(request.body);
    return bodies;
  }
};
std::string field(const std::string& form, const std::string& name) {
  for (auto& part : split(form, "&"))
    if (part.starts_with(name + "=")) return unescapeUri(replace(part.substr(name.size() + 1), "+", " "));
  return "none";
}
}  // namespace

TEST_F(Reports, AreSignedAndAtMostOneInTenSeconds) {
  LoggerUploadUtils::dbId = "77";
  LoggerHelper::Error("first", false);
  LoggerHelper::Error("second", false);
  auto reports = after(0);
  ASSERT_EQ(reports.size(), 1u);
  std::string bug = field(reports[0], "bug"), time = field(reports[0], "time");
  EXPECT_TRUE(bug.starts_with(std::string(54, '-') + "\nlogtime：[2019-03-07 ")) << bug;
  EXPECT_TRUE(bug.ends_with("]\nplatform：windows deviceinfo：device=M1 dbid=77 mapid=  [ERROR]: first\n\n")) << bug;
  EXPECT_EQ(time, "1551960000");
  EXPECT_EQ(field(reports[0], "verify"), md5Hex("01" + time + "1,2,3,4,5,6,7,8"));
  EXPECT_EQ(field(reports[0], "serverId") + field(reports[0], "force"), "01");

  engine.step(9.9);
  LoggerHelper::Error("third", false);
  EXPECT_EQ(after(0).size(), 1u);
  engine.step(0.2);
  std::thread([] { LoggerHelper::Error("fourth", false); }).join();
  EXPECT_EQ(after(0).size(), 2u);
}

TEST_F(Reports, NeedTheirSettingsAtTheFirstFailure) {
  settings.clear();
  LoggerHelper::Error("early", false);
  EXPECT_EQ(after(0).size(), 0u);
  settings = {{"NeedUploadLog", "1"}, {"UploadLogUrl", host.url("/head/error.php")}};
  LoggerHelper::Error("late", false);
  EXPECT_EQ(after(20).size(), 0u);
}

TEST_F(Reports, OfTheBootStageAllGoOut) {
  settings.clear();
  GameLoader::LogUploader::GetInstance().UploadLogUrl = host.url("/head/error.php");
  DriverLogger::Critical("broken", false);
  DriverLogger::Error("again", false);
  DriverLogger::Warning("fine");
  auto reports = after(0);
  ASSERT_EQ(reports.size(), 2u);
  EXPECT_TRUE(contains(field(reports[0], "bug") + field(reports[1], "bug"), "device=M12019-03-07 "));
  EXPECT_TRUE(eng::consoleHas("upload log:thanks"));
}
