/*
 * Checks which versions a client stores about itself and how it replaces the whole program.
 * LocalVersions compares the version file with the packed data after a fresh start, after damage
 * and after a newer application. ProgramUpdate announces version 2.0 against the shipped 1.0, then
 * follows the download to its handover through the device bridge, to a final message or to a web
 * page. check() and answer() return the text by which the tests recognise a box, a start or the
 * end.
 */
#include "engine/system/application.h"
#include "engine/system/deviceBridge.h"
#include "net/HttpUtils.h"
#include "update/Device.h"

namespace {

struct LocalVersions : Updating {};
struct ProgramUpdate : Updating {
  const std::string package = randomBytes(5000);
  // Restarts first and then sets the configuration, so a test changes single values after this
  // call. The digest gets a leading blank and capitals because the comparison has to bear both.
  Device& announce(eng::Options options = {}) {
    restart(std::move(options));
    publish("game.apk", package);
    SystemConfig::ProgramVersion = Device::version("2.0");
    SystemConfig::ApkUrl = site.host.url("/game.apk");
    SystemConfig::ApkMd5 = " " + upper(md5Hex(package));
    SystemConfig::IsUpdateBigApk = true;
    return *device;
  }
  // Gives an empty text when the device was not called, which lets a test show that no package was
  // handed over.
  static std::string lastCall() {
    return eng::deviceBridge().calls.empty() ? "" : eng::deviceBridge().calls.back().method;
  }
};

TEST_F(LocalVersions, BeginWithThoseOfTheApplication) {
  // Of the versions, the CDN's alone is announced here. It goes straight into the stored file, and
  // without newer resources the start makes no request.
  SystemConfig::CDNVersion = Device::version("0.3");
  ASSERT_EQ(device->check(), "started");
  EXPECT_EQ(device->packed("data/a"), "a0");
  EXPECT_EQ(
      eng::readFile(device->local().verOutputPath),
      "<config><ProgramVersion>1.0</ProgramVersion><ResourceVersion>1.0</ResourceVersion>"
      "<ExternalResourceVersion>0.0.0.0</ExternalResourceVersion><FullResourceVersion>0.0.0.0</FullResourceVersion>"
      "<GameLoaderVersion>0.0.0.0</GameLoaderVersion><ProgressBarBgVersion>0.0.0.0</ProgressBarBgVersion>"
      "<CDNVersion>0.3</CDNVersion></config>\n");
  EXPECT_EQ(HttpUtils::game_version, "com_pm:1.0, pm:1.0, com_re:1.0, re:1.0, cdn:0.3");
  EXPECT_TRUE(site.host.requests().empty());
}

// Each case stores 1.7 by hand and then does its damage. Undamaged data keeps 1.7. If pkg is
// missing or empty, or the version file can't be read, the client falls back to the shipped 1.0,
// since 1.7 would make it skip patches it no longer has. A broken external.mk costs nothing.
TEST_F(LocalVersions, NeverSpeakOfPatchesThatAreGone) {
  const std::string pkg = device->root + "pkg", versions = device->local().verOutputPath;
  const struct {
    std::function<void()> damage;
    const char* version;
  } cases[] = {{[] {}, "1.7"},
               {[&] { eng::deleteFile(pkg); }, "1.0"},
               {[&] { eng::replaceFile(pkg, ""); }, "1.0"},
               {[&] { eng::replaceFile(versions, "<config><Res"); }, "1.0"},
               {[&] { eng::replaceFile(device->root + "Resources/external.mk", "<html>"); }, "1.7"}};
  for (const auto& c : cases) {
    ASSERT_EQ(restart().check(), "started");
    device->local().ResourceVersion = Device::version("1.7");
    device->local().Save();
    c.damage();
    EXPECT_EQ(restart().check(), "started");
    EXPECT_EQ(device->saved("ResourceVersion"), c.version);
    EXPECT_EQ(device->packed("data/a"), "a0");
  }
}

TEST_F(LocalVersions, GiveWayToANewerApplication) {
  ASSERT_EQ(device->check(), "started");
  // Three fates under a newer application: old.u is deleted, far/kept.u stays because the packaged
  // external.mk names it, and gameloader.bytes stays without being named.
  for (auto name : {"old.u", "far/kept.u", "bytes/gameloader.bytes"})
    eng::replaceFile(device->root + "Resources/" + name, "x");
  eng::replaceFile(device->root + "old.apk", "x");
  eng::replaceFile(eng::packagedDir() + "/Resources/external.mk", R"({"kept": "far/kept.u"})");
  device->ship({{"data/a", "a2"}}, "<ProgramVersion>2.0</ProgramVersion><ResourceVersion>2.0</ResourceVersion>");

  ASSERT_EQ(restart().check(), "started");
  EXPECT_EQ(device->packed("data/a"), "a2");
  // The new application's version text has no FullResourceVersion, hence "none".
  EXPECT_EQ(device->saved("ResourceVersion") + " " + device->saved("FullResourceVersion"), "2.0 none");
  EXPECT_EQ(eng::listFiles(device->root + "Resources", "*.*", true),
            (std::vector{device->root + "Resources/bytes/gameloader.bytes", device->root + "Resources/far/kept.u"}));
  EXPECT_FALSE(eng::fileExists(device->root + "old.apk"));
}

TEST_F(LocalVersions, TakeThePictureButNotOnMobileData) {
  publish("bg.png", "picture");
  for (const bool isMobile : {true, false}) {
    restart({.network = isMobile ? "carrier" : "lan"});
    SystemConfig::ProgressBarBgUrl = site.host.url("/bg.png");
    SystemConfig::ProgressBarBgVersion = Device::version("0.2");
    // Even announced external packs are not requested on mobile data. The value must not outlive
    // the restart, or the second pass would look for packs that aren't published.
    if (isMobile) SystemConfig::FullResourceVersion = Device::version("9");
    ASSERT_EQ(device->check(), "started");
    if (isMobile) EXPECT_TRUE(site.host.requests().empty());
  }
  // The picture arrives behind the start. The file is read as soon as the version is stored, so it
  // has to be in place before that.
  EXPECT_TRUE(device->until([&] { return device->saved("ProgressBarBgVersion") == "0.2"; }));
  EXPECT_EQ(eng::readFile(device->root + "Resources/ProgressBarBg.png.u"), "picture");
}

TEST_F(ProgramUpdate, ExportsWhatASmallPackageLacksAndHandsItOver) {
  announce();
  SystemConfig::IsUpdateBigApk = false;
  // Just ui/a is exported: "lost" isn't in the application and must not stop the update, "far"
  // stays inside, and "had" keeps its patched content instead of the shipped one.
  eng::replaceFile(eng::packagedDir() + "/Resources/resources.mk",
                   R"({"assetMemoryDict": {"lost": 4, "ui/a": 4, "far": 132, "had": 4}})");
  for (auto name : {"ui/a", "far", "had"}) eng::replaceFile(eng::packagedDir() + "/Resources/" + name, "shipped");
  eng::replaceFile(device->root + "Resources/had", "patched");
  site.spoil("game.apk", practice::Fault::rubbish, 2);

  EXPECT_EQ(device->check(), "quit");
  EXPECT_EQ(eng::readFile(device->root + "Resources/ui/a") + " " + eng::readFile(device->root + "Resources/had"),
            "shipped patched");
  EXPECT_FALSE(eng::fileExists(device->root + "Resources/far"));
  EXPECT_EQ(requests("GET", "game.apk?"), 1) << "past the caches after a wrong digest";
  // The first argument of the last device call is the path of the downloaded package.
  EXPECT_EQ(eng::readFile(eng::deviceBridge().calls.back().arguments.at(0).to<std::string>()), package);
}

TEST_F(ProgramUpdate, LeavesTheGamesDataAlone) {
  announce();
  // The download has the same name as the client's own data file and must not overwrite it.
  publish("pkg", package);
  SystemConfig::ApkUrl = site.host.url("/pkg");
  EXPECT_EQ(device->check(), "quit");
  EXPECT_EQ(device->packed("data/a"), "a0");
}

TEST_F(ProgramUpdate, EndsAfterFourAttempts) {
  announce();
  SystemConfig::ApkMd5 = "";
  EXPECT_EQ(device->check(), "apk md5验证失败");
  EXPECT_EQ(requests("GET", "game.apk"), 4);
  EXPECT_EQ(device->answer(true), "quit");
  EXPECT_EQ(lastCall(), "");

  site.spoil("game.apk", practice::Fault::missing);
  EXPECT_EQ(announce().check(), "16");
  EXPECT_TRUE(device->until([] { return HttpUtils::code == 1006; }));
  // Together with the one from check() these make four boxes; the next answer ends in the final
  // message.
  for (int i = 0; i < 3; i++) EXPECT_EQ(device->answer(true), "16");
  EXPECT_EQ(device->answer(true), "下载apk失败");
}

// The program version decides with both kinds of update: 1.0 equals the shipped one and starts,
// 2.0 ends in a message. On android the platform's reply decides, and cancelling quits.
TEST_F(ProgramUpdate, HasNoDeadEnd) {
  const struct {
    const char *platform, *program;
    bool byPlatform;
    const char *reply, *outcome;
  } cases[] = {{"ios", "2.0", false, "", "下载apk失败"},
               {"ios", "1.0", false, "", "started"},
               {"windows", "2.0", true, "", "下载apk失败"},
               {"windows", "1.0", true, "", "started"},
               {"android", "1.0", true, "OnNotNewVersion:", "started"},
               {"android", "2.0", true, "OnCancelForceUpdate:", "quit"}};
  for (const auto& c : cases) {
    announce({.platform = c.platform, .device = {{"reply.updateVersion", c.reply}}});
    SystemConfig::ProgramVersion = Device::version(c.program);
    SystemConfig::IsOnlyUsePlatformCtrUpdate = true;
    SystemConfig::IsUsePlatformUpdate = c.byPlatform;
    EXPECT_EQ(device->check(), c.outcome) << c.platform << " " << c.program;
  }
  // With the platform in control the client must not even ask the site about the package.
  EXPECT_EQ(requests("HEAD", "game.apk"), 0);
}

TEST_F(ProgramUpdate, MayLeadToAPage) {
  announce();
  SystemConfig::CfgNodeData =
      new TextMap{{"IsOpenUrlForApkorIpa", "1"}, {"OpenUrlForApkorIpa", "https://example.org/get"}};
  // The box comes first; the page is opened once, after the player has agreed, and the client then
  // quits.
  EXPECT_EQ(device->check(), "24");
  EXPECT_EQ(device->answer(true), "quit");
  EXPECT_EQ(eng::application().openedUrls, std::vector<std::string>{"https://example.org/get"});
}

}  // namespace
