/*
 * Builds the configuration from two local files, the cfg text and the common text, and follows it
 * to the server address, the backup network and the loading screen. SetUp puts empty local files
 * in place, so a test adds just what it needs. init passes both texts to SystemConfig::Init and
 * returns what the callback was told, one pair of flags for each call. The values are static, so a
 * second init in a test meets what the first has left.
 */
#include "boot/DefaultProgressBar.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "events/EventDispatcher.h"
#include "kernel/format.h"
#include "loading/ProgressBar.h"
#include "Replaced.h"
#include "server/HttpHost.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "update/VersionManager.h"

namespace {

const std::string kCommon =
    "<c><serverlist>http://common/</serverlist><ProgramVersion>1.2</ProgramVersion><ResourceVersion>1</ResourceVersion>"
    "<ProgressBarBgVersion>1</ProgressBarBgVersion><PackageUrl>p</PackageUrl><PackageMd5List>m</PackageMd5List>"
    "<ApkUrl>a</ApkUrl><ApkMd5>5</ApkMd5><gmshow>1</gmshow><twice>second</twice></c>";
// The element twice stands here two times and once more in kCommon. The first one here wins.
const std::string kCfg = "<c><serverlist>http://cfg/</serverlist><twice>first</twice><twice>again</twice><empty/></c>";

struct Configuration : testing::Test {
  TestEngine engine;
  std::string outcome;
  void SetUp() override {  // in place of the built-in ones
    put("system_config.xml", "<config></config>");
    put("system_config_pc.xml", "<config></config>");
  }

  void put(const std::string& name, const std::string& xml) {
    eng::replaceFile(eng::writableDir() + "/RuntimeResource/Config/" + name, xml);
  }
  const std::string& init(const std::string& cfg, const std::string& common) {
    outcome.clear();
    SystemConfig::Init(cfg, common, [&](bool result, bool loaded) { outcome += fmt("{0} {1};", result, loaded); });
    return outcome;
  }
};

TEST_F(Configuration, JoinsItsThreeSources) {
  put("system_config.xml",
      "<config><mode releaseMode=\"1\" /><cfg url=\"http://base/\" /><link defaultAccount=\"me\" /><runMode lua=\"1\" "
      "/>"
      "<logSetting filter=\"x\"><item logLevel=\"ERROR\" state=\"1\" /><item logLevel=\"INFO\" state=\"0\" "
      "/></logSetting>"
      "</config>");
  // This file is read after system_config.xml. What it contains replaces the earlier value, and
  // what it lacks, such as mode and logSetting, stays.
  put("system_config_pc.xml",
      "<config><link defaultServer=\"3\" /><profilerSetting /><cfg url=\"http://unreached/\" /><isDevado devado=\"1\" "
      "/>"
      "</config>");
  EXPECT_EQ(init(kCfg, kCommon), "True True;");
  EXPECT_TRUE(SystemConfig::ReleaseMode);
  EXPECT_EQ(SystemConfig::DefaultAccount, "");  // the later file has the element, without the attribute
  EXPECT_EQ(SystemConfig::DefaultServer, "3");
  // cfg is taken although it stands behind profilerSetting, while isDevado, right after it, is
  // not. The order in the file does not decide what the error cuts off.
  EXPECT_EQ(SystemConfig::CfgUrl, "http://unreached/");
  EXPECT_EQ(SystemConfig::IsDevado, "");  // behind an error
  EXPECT_EQ(LoggerHelper::CurrentLogLevels(), 8);

  EXPECT_EQ(SystemConfig::GetValueInCfg("twice"), "first");
  EXPECT_EQ(SystemConfig::GetValueInCfg("empty"), "");
  EXPECT_EQ(SystemConfig::GetValueInCfg("none"), "");
  EXPECT_TRUE(SystemConfig::IsGMShow);
  EXPECT_EQ(toText(*SystemConfig::ProgramVersion), "1.2");
  EXPECT_EQ(toText(*SystemConfig::CDNVersion), "0.0.0.0");
  EXPECT_EQ(SystemConfig::RuntimeResourcePath, eng::writableDir() + "/RuntimeResource/");

  EXPECT_EQ(SystemConfig::ServerUrl, "http://cfg/");
  VersionManager::Instance = make<VersionManager>();  // the installed program is older
  SystemConfig::ResetServerUrl();
  EXPECT_EQ(SystemConfig::ServerUrl, "http://cfg/");
  // With no installed version to compare, the address from the common text is taken.
  VersionInfo::installed = nullptr;
  SystemConfig::ResetServerUrl();
  EXPECT_EQ(SystemConfig::ServerUrl, "http://common/");
}

TEST_F(Configuration, CanBeTriedAgainAfterAFailure) {
  // Neither a common text without the needed entries nor a broken cfg text may spoil a later try:
  // twice ends up as "first", not "old".
  EXPECT_EQ(init("<c><twice>old</twice></c>", "<c><ProgramVersion>9</ProgramVersion></c>"), "False True;");
  EXPECT_EQ(init("<c>", kCommon), "False True;");
  EXPECT_EQ(init(kCfg, kCommon), "True True;");
  EXPECT_EQ(SystemConfig::GetValueInCfg("twice"), "first");
  EXPECT_EQ(toText(*SystemConfig::ProgramVersion), "1.2");
  // An error thrown by the callback is logged and does not come out of Init.
  SystemConfig::Init(kCfg, kCommon, [](bool, bool) { throw Error("callback"); });
  EXPECT_TRUE(eng::consoleHas("[系统配置初始化] 回调失败"));
}

TEST_F(Configuration, DownloadsWhatTheStartUpDidNotBring) {
  EXPECT_EQ(init("", ""), "False True;");  // no address
  HttpHost host;
  // The cfg text gives the address of the common one in parent, so one download leads to the next.
  host.answer("/cfg", "<c><parent>" + host.url("/common") + "</parent></c>");
  host.answer("/common", kCommon);
  host.answer("/empty", "");
  put("system_config.xml", "<config><cfg url=\"" + host.url("/cfg") + "\" /></config>");
  EXPECT_EQ(init("", ""), "True True;");
  put("system_config.xml", "<config><cfg url=\"" + host.url("/empty") + "\" /></config>");
  // An empty download makes the second flag false, although it was true when there was no address
  // to ask.
  EXPECT_EQ(init("", ""), "False False;");
}

TEST_F(Configuration, TheBackupNetworkNeedsBothSwitches) {
  init("<c><BakCdnUrl>http://bak/</BakCdnUrl></c>", kCommon);
  SystemConfig::CheckOpenCDNBak();
  EXPECT_FALSE(SystemConfig::openCDNBak);
  eng::preferences().setInt("openCDNBak", 1);
  SystemConfig::CheckOpenCDNBak();
  EXPECT_TRUE(SystemConfig::openCDNBak);
  EXPECT_EQ(SystemConfig::cdnBakRandomName, "http://bak/cdnconfig_");
  // The preference is still 1, but this cfg text has no BakCdnUrl, so the switch must go off
  // again.
  init(kCfg, kCommon);
  SystemConfig::CheckOpenCDNBak();
  EXPECT_FALSE(SystemConfig::openCDNBak);
}

TEST_F(Configuration, SettlesWhetherScriptsHearEvents) {
  init("<c><runMode> 1</runMode></c>", kCommon);
  EventDispatcher::ContainsEvent("");
  EXPECT_FALSE(EventDispatcher::runLua);
}

TEST_F(Configuration, TipsAndPicturesChangeUntilTheyAreStopped) {
  std::vector<std::string> tips;
  int pictures = 0;
  auto first = make<DefaultProgressBar>();
  ProgressBar::Instance = make<ProgressBar>(first->skin.get(), 0.f, 1.f);
  auto tip = [&](auto arguments) { tips.push_back(arguments[1].template to<std::string>()); };
  Replaced text(typeOf<ProgressBar>(), "UpdateFloatText", tip);
  Replaced picture(typeOf<LoadingBar>(), "UpdateBg", [&](auto arguments) { pictures += !arguments[1].isNone(); });
  SystemConfig::SetRuntimeFolders();
  // The picture for the item "sea" lies ready on disk, its folders joined with $ in the file name.
  eng::replaceFile(SystemConfig::ResourcesPath + "Images$background_kr$sea.png.u", eng::Texture::create(2, 2)->png());
  auto action = [](auto text) {
    return fmt("<Action><lastTime_i>5</lastTime_i><content_s>{0}</content_s></Action>", text);
  };
  HttpHost host;
  host.answer("/tips", "<root>" + action("a") + action("b") + "</root>");
  host.answer("/pictures", "<root><time>7000</time><background><item name=\"sea\" /></background></root>");
  // Moves the game on by half a second at a time, so 100 seconds are 200 steps, each with a tick
  // for the timers.
  auto pass = [&](double seconds) {
    for (double t = 0; t < seconds; t += 0.5) {
      engine.step(0.5);
      TimerHeap::Tick();
      std::this_thread::sleep_for(std::chrono::milliseconds(1));  // files arrive in real time
    }
  };
  SystemConfig::LoadLoadingFloatTip(host.url("/tips"));
  SystemConfig::LoadLoadingFloatTip(host.url("/tips"));  // takes the first one's place
  SystemConfig::LoadLoadingBackground(host.url("/pictures"));
  // step(0) lets the downloads arrive while no game time passes, so the count below starts from
  // the first tips and the first picture.
  for (int i = 0; i < 2000 && (tips.size() < 2 || !pictures); i++) {
    engine.step(0);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  pass(100);
  // A tip lasts 5 seconds, so 100 seconds bring about 20; a picture lasts 7000 milliseconds, which
  // makes about 14. If the first call for tips were still running, there would be about twice as
  // many.
  EXPECT_NEAR(tips.size(), 20, 2);
  EXPECT_GT(std::count(tips.begin(), tips.end(), "a"), 0);
  EXPECT_GT(std::count(tips.begin(), tips.end(), "b"), 0);
  EXPECT_NEAR(pictures, 13, 2);
  SystemConfig::StopLoadingFloatTipShow();
  SystemConfig::StopLoadingBackground();
  auto before = std::pair(tips.size(), pictures);
  // Long enough for four more tips and two pictures if either had gone on.
  pass(20);
  EXPECT_EQ(std::pair(tips.size(), pictures), before);
}

}  // namespace
