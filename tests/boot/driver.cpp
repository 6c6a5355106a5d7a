/*
 * Runs the start-up component inside a simulated engine and checks what a start leaves behind:
 * device calls, boot texts, network addresses and console lines. Boot supplies the built-in texts,
 * and its wake() can be called repeatedly to imitate later starts within one run. Results are
 * mostly read from static fields of Driver and SystemConfig, so the order of wakes and file
 * changes within a test matters.
 */
#include "boot/Driver.h"

#include "engine/system/application.h"
#include "engine/system/deviceBridge.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "engine/ui/Text.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "TestEngine.h"

namespace {

// A client with built-in boot texts and a system configuration that leads nowhere.
struct Boot : TestEngine {
  // The file is written in the constructor body because the packaged folder belongs to the engine
  // that the base class sets up first.
  explicit Boot(const eng::Options& options = {}) : TestEngine(options) {
    eng::replaceFile(eng::packagedDir() + "/builtin/system_lang_kr.txt", " a:one\nno text\nb:two\\nlines:x\n");
  }
  Driver& wake() { return *eng::create("Driver")->add<Driver>(); }
  std::string stored = eng::writableDir() + "/RuntimeResource/Config/system_lang_kr.txt";
};

// Returns a count and not a yes or no, so that a test can tell one start of the update from two.
size_t printed(std::string_view part) {
  return std::ranges::count_if(eng::consoleLines(), [&](auto& line) { return contains(line.text, part); });
}

}  // namespace

TEST(Driver, CountsTheFirstStart) {
  eng::Options options;
  options.platform = "android";
  Boot e(options);
  e.wake();
  EXPECT_TRUE(Driver::isPostLog);
  e.step(0.03, 3);
  ASSERT_EQ(eng::deviceBridge().calls.size(), 2u);
  EXPECT_EQ(eng::deviceBridge().calls[1].arguments[0].to<std::string>(), "orvel_sdk_init_ok");
  // Clearing the flag by hand shows that the second wake doesn't set it again.
  Driver::isPostLog = false;
  e.wake();
  EXPECT_FALSE(Driver::isPostLog);
}

TEST(Driver, TakesItsTextsFromThisDeviceOrTheProgram) {
  Boot e;
  const std::string builtIn = " a:one\nno text\nb:two\\nlines:x\n";
  e.wake();
  // A line without a colon still takes a place, as an empty text, so later numbers don't shift.
  // Only the first colon separates, and a written \n becomes a line break: "b:two\nlines:x" gives
  // "two", a break and "lines:x".
  EXPECT_EQ(join(SystemConfig::langList, "|"), "one||two\nlines:x");
  EXPECT_EQ(bootText(7) + bootText(-1), "");
  EXPECT_EQ(eng::readFile(e.stored), builtIn);
  EXPECT_EQ(Driver::systemLanguageContentMD5, md5Hex(builtIn));

  eng::replaceFile(e.stored, "\n a:updated\n");
  e.wake();
  EXPECT_EQ(bootText(0), "updated");
  EXPECT_EQ(Driver::systemLanguageContentMD5, md5Hex("\n a:updated\n"));
  // A stored file that yields no text falls back to the built-in ones, so entry 0 is "one" again.
  eng::replaceFile(e.stored, "nothing of use");
  e.wake();
  EXPECT_EQ(bootText(0), "one");

  eng::deleteFile(e.stored);
  eng::makeFolders(e.stored + "/in the way");  // neither readable nor writable
  Driver& driver = e.wake();
  EXPECT_EQ(bootText(0), "one");
  driver.OrvelSdkInitSuccess("");
  EXPECT_EQ(printed("[UpdateMgr] 载入文件:system_config_pc [Start]"), 1u) << "the start goes on";
}

TEST(Driver, StartsTheUpdateOnceTheSdkIsReady) {
  const std::string started = "[UpdateMgr] 载入文件:system_config_pc [Start]";
  Boot e;
  Driver& driver = e.wake();
  EXPECT_EQ(printed(started), 0u);
  driver.OrvelSdkInitFailed("no service");
  EXPECT_EQ(printed(started), 0u);
  for (int i = 0; i < 2; i++) driver.OrvelSdkInitSuccess("");
  e.step(0.03, 3);  // the platform of this machine tells it, too
  EXPECT_EQ(printed(started), 1u);
}

TEST(Driver, KnowsTheNetworkOfItsRegion) {
  eng::Options options;
  options.device = {{"cdn.kr", "http://kr/"}, {"domain.1", "http://first/"}, {"domain.2", "http://second/"}};
  Boot e(options);
  eng::preferences().setText("openCDNBak", "1");
  Driver& driver = e.wake();
  EXPECT_EQ(Driver::cdnRandomName, "http://kr/cdnconfig_");
  EXPECT_TRUE(Driver::openCDNBak);
  EXPECT_EQ(driver.DevadoDomains().size(), 18u);
  EXPECT_EQ(driver.CurDevadoDomain(), "http://first/");
  EXPECT_EQ(eng::preferences().getText("CurDevadoDomain"), "http://first/");
  driver.CurDevadoDomain("http://other/");
  EXPECT_EQ(Driver::cdnRandomName, "http://other/cdnconfig_");

  // A region without an address of its own gets plain "http", and the backup name becomes
  // "httpcdnconfig_".
  Driver::Language = "xx";
  eng::preferences().setText("openCDNBak", "yes");
  e.wake();
  EXPECT_EQ(Driver::cdnName + Driver::cdnBakRandomName, "httphttpcdnconfig_");
  EXPECT_FALSE(Driver::openCDNBak);
  EXPECT_TRUE(startsWith(Init::Update::UpdateMgr::GetRandomUrl("http://a/b"), "http://a/b?type="));
}

TEST(Driver, WritesTextsAsPairsOfBytes) {
  const std::string text = "a\xe4\xbd\xa0\xf0\x9f\x98\x80";
  EXPECT_EQ(toHex(Driver::GetBytes("a\xe4\xbd\xa0")), "6100604f");
  // The text takes 8 bytes: two each for the first two characters and four for the last, a
  // surrogate pair. The added "x" is half a pair and is dropped.
  EXPECT_EQ(Driver::ToString(Driver::GetBytes(text) + "x"), text);
}

TEST(Driver, NeverRunsCodeFromAFile) {
  Boot e;
  Driver& driver = e.wake();
  // 22 entries make 21 the last valid number, the one whose text the box shows.
  SystemConfig::langList.assign(22, "");
  SystemConfig::langList[21] = "can't be started";
  driver.AssemblyDll("file", "code", "code");
  EXPECT_EQ(driver.confirmBox->skin->find("Canvas/labTip")->get<eng::Text>()->text(), "can't be started");
}
