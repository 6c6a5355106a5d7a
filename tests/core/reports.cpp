/*
 * Logs errors while a local HTTP host stands in for the report server, then takes apart the forms
 * that arrive. The fixture starts the host, points the settings at it and steps the engine until
 * the requests are in. The game reports depend on these settings and are limited in time, while
 * the boot stage uses an address of its own.
 */
#include <thread>

#include "core/log/DriverLogger.h"
#include "core/log/LoggerHelper.h"
#include "core/log/LoggerUploadUtils.h"
#include "core/log/LogUploader.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "server/HttpHost.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {
struct Reports : testing::Test {
  // Declared before the engine and so destroyed after it: the host still answers while the engine
  // ends.
  HttpHost host;
  TestEngine engine{[] {
    eng::Options options;
    options.device = {{"model", "M1"}, {"reportKey", "0102030405060708"}};
    return options;
  }()};
  // Each test gets a new map. The reference lets it change the entries that the loggers read.
  OrderedMap<std::string, std::string>& settings = (SystemConfig::CfgNodeData = make<TextMap>())->entries;
  Reports() {
    host.answer("/head/error.php", "thanks");
    eng::setWallClock(Date(2019, 3, 7, 12, 0, 0, 0, DateKind::Utc));
    settings = {{"NeedUploadLog", "1"}, {"UploadLogUrl", host.url("/head/error.php")}};
  }
  // Waits for so many reports, and a little longer for one too many.
  std::vector<std::string> reports(size_t expected) {
    for (int i = 0, more = 0; i < 10000 && more < 20; i++, more += host.requests().size() >= expected) {
      // A step of 0 lets work go on without moving the game time, so waiting does not use up the
      // ten seconds.
      engine.step(0);
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    std::vector<std::string> bodies;
    for (auto& request : host.requests()) bodies.push_back(request.body);
    return bodies;
  }
};
std::string today() { return eng::localNow().format("yyyy-MM-dd "); }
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
  auto sent = reports(1);
  // The second error falls into the ten seconds after the first and is not sent.
  ASSERT_EQ(sent.size(), 1u);
  std::string bug = field(sent[0], "bug"), time = field(sent[0], "time");
  EXPECT_TRUE(bug.starts_with(std::string(54, '-') + "\nlogtime：[" + today())) << bug;
  EXPECT_TRUE(bug.ends_with("]\nplatform：windows deviceinfo：device=M1 dbid=77 mapid=  [ERROR]: first\n\n")) << bug;
  // This is noon UTC on the day set in the fixture, in seconds since 1970.
  EXPECT_EQ(time, "1551960000");
  // The signature covers the joined fields checked in the next line, then the time, then the bytes
  // of reportKey as decimal numbers.
  EXPECT_EQ(field(sent[0], "verify"), md5Hex("01" + time + "1,2,3,4,5,6,7,8"));
  EXPECT_EQ(field(sent[0], "serverId") + field(sent[0], "force"), "01");

  // After 9.9 seconds the third error is still held back, and after 10.1 the next one goes out.
  // The third is not made up for: two reports remain in total.
  engine.step(9.9);
  LoggerHelper::Error("third", false);
  EXPECT_EQ(reports(1).size(), 1u);
  engine.step(0.2);
  std::thread([] { LoggerHelper::Error("fourth", false); }).join();
  EXPECT_EQ(reports(2).size(), 2u);
}

TEST_F(Reports, WaitForTheirSettings) {
  settings.clear();
  LoggerHelper::Error("early", false);
  EXPECT_EQ(reports(0).size(), 0u);
  settings = {{"NeedUploadLog", "1"}, {"UploadLogUrl", host.url("/head/error.php")}};
  LoggerHelper::Error("late", false);
  engine.step(20);
  // Two errors were logged but one report arrives, so nothing is sent twice or made up for later.
  EXPECT_EQ(reports(1).size(), 1u);
}

TEST_F(Reports, OfTheBootStageAllGoOut) {
  settings.clear();
  // The settings are empty, so the address has to come from the uploader itself.
  GameLoader::LogUploader::GetInstance().UploadLogUrl = host.url("/head/error.php");
  DriverLogger::Critical("broken", false);
  DriverLogger::Error("again", false);
  DriverLogger::Warning("fine");
  // Critical and Error both go out without a pause between them, and the warning is not reported.
  auto sent = reports(2);
  ASSERT_EQ(sent.size(), 2u);
  EXPECT_TRUE(contains(field(sent[0], "bug") + field(sent[1], "bug"), "device=M1" + today()));
  // The answer comes back later than the request is counted, so the engine is stepped until the
  // console shows it.
  for (int i = 0; i < 100 && !eng::consoleHas("upload log:thanks"); i++) reports(2);
  EXPECT_TRUE(eng::consoleHas("upload log:thanks"));
}
