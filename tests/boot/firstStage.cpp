/*
 * Drives the updater through its first stage against a local web server: configuration, common
 * settings, boot texts and the loader. FirstStage starts with a server on which the basic files
 * are good, and a test then replaces an answer or puts files on the device. start() begins a run,
 * outcome() turns frames until the updater finishes or opens its box, and retry() presses the
 * button of that box. The texts are numbered, so the message in the box tells which entry and
 * which error code were chosen.
 */
#include "boot/UpdateMgr.h"

#include <set>

#include "boot/Driver.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Text.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"
#include "server/HttpHost.h"
#include "TestEngine.h"

using Init::Update::UpdateMgr;

namespace {

// With the defaults the loader version equals the program version and nothing needs fetching; a
// higher one asks for the loader. The digest is that of the body "loader", which is what the
// server has to send for the check to succeed.
std::string common(const std::string& more = "", const std::string& loaderVersion = "1.0.0.0",
                   const std::string& loaderUrl = "") {
  return fmt(
      "<root><ProgramVersion>1.0.0.0</ProgramVersion><ResourceVersion>1.0.0.0</ResourceVersion>"
      "<GameLoaderVersion>{0}</GameLoaderVersion><ProgressBarBgVersion>1</ProgressBarBgVersion>"
      "<GameLoaderUrl>{1}</GameLoaderUrl><GameLoaderMd5>{2}</GameLoaderMd5>{3}</root>",
      loaderVersion, loaderUrl, md5Hex("loader"), more);
}

using Device = std::map<std::string, std::string>;
using Codes = std::multiset<std::string>;

// Comes before TestEngine among the bases of FirstStage, because the engine's options need the
// server's address and the installation folder. Bases are destroyed in reverse order, so both also
// outlive the engine.
struct Site {
  HttpHost host;
  TemporaryFolder installed;
  eng::Options options(Device device) const {
    device["monitorUrl"] = host.url("/monitor");
    eng::Options options;
    options.programDir = installed.path;
    options.device = std::move(device);
    return options;
  }
};

// The updater against a web server that has everything; tests take something away.
struct FirstStage : Site, TestEngine {
  Ref<DefaultConfirmBox> box;
  Ref<UpdateMgr> updater;
  // Counts the calls of the callback, so that a second call would show. A test that starts again
  // sets it to 0 first, or outcome() would report "done" at once.
  int ended = 0;

  explicit FirstStage(const std::string& config = "", const Device& device = {}) : TestEngine(Site::options(device)) {
    // The chain begins here: the built-in configuration names /cfg.xml, whose parent element names
    // /common.xml. Extra elements from a test follow the cfg element.
    eng::replaceFile(eng::packagedDir() + "/builtin/system_config_pc.xml",
                     fmt("<config><cfg url=\"{0}\"/>{1}</config>", host.url("/cfg.xml"), config));
    host.answer("/cfg.xml", "<root><parent>" + host.url("/common.xml") + "</parent></root>");
    host.answer("/common.xml", common());
    eng::create("events")->add<eng::EventSystem>();
    SystemConfig::langList.clear();
    // Entry 19 reads "text 19", so a message such as "text 19(E0003)" shows both the entry and the
    // code.
    for (int i = 0; i < 30; i++) SystemConfig::langList.push_back("text " + toText(i));
    box = make<DefaultConfirmBox>();
    updater = make<UpdateMgr>(box, make<DefaultProgressBar>());
  }
  void start() {
    updater->Update([this] { ended++; });
  }
  // Until it is done or asks; the text of the box.
  std::string outcome() {
    // Gives up after 3000 frames, at least three seconds with the pause in frame(), and then
    // returns "nothing" so that a stuck updater fails the test instead of hanging it.
    for (int i = 0; i < 3000 && !ended && !box->skin->activeSelf(); i++) frame();
    return ended ? "done" : box->skin->activeSelf() ? message() : "nothing";
  }
  // Engine time stands still unless seconds are passed, while the pause gives the server real time
  // to answer. Waiting for the network therefore doesn't set off timers that run on engine time.
  void frame(double seconds = 0) {
    updater->Step();
    step(seconds);
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
  }
  std::string message() { return box->skin->find("Canvas/labTip")->get<eng::Text>()->text(); }
  std::string retry() {
    eng::tap(box->skin->path() + "/Canvas/btnConfirm");
    // Lets the tap take effect first; outcome() returns immediately while the box is still open.
    step(0);
    return outcome();
  }
  // The numbers that the monitoring service has got.
  Codes reports(size_t expected) {
    // A multiset keeps duplicates, so a code that was reported twice makes the comparison fail.
    // Reports arrive in the background, hence the repeated look at the whole list of requests.
    Codes codes;
    for (int i = 0; i < 2000 && codes.size() < expected; i++) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      codes.clear();
      for (auto& request : host.requests())
        if (request.path == "/monitor") codes.insert(split(split(request.body, "&code=").at(1), "&")[0]);
    }
    return codes;
  }
  size_t asked(const std::string& path) {
    // Compares only the beginning, so anything that follows the path in a request doesn't matter.
    return std::ranges::count_if(host.requests(), [&](auto& r) { return startsWith(r.path, path); });
  }
};

}  // namespace

TEST(FirstStage, FetchesTextsAndANewerLoader) {
  FirstStage e;
  std::string lines;
  for (int i = 0; i < 30; i++) lines += fmt("{0}:new\\n{0}\n", i);
  const std::string own = common("<IsCheckGameLoaderMd5>1</IsCheckGameLoaderMd5>", "1.0.10.0", e.host.url("/loader"));
  e.host.answer("/common.xml", common(fmt("<langMD5>other</langMD5><langUrl>{0}</langUrl><V1.0.0.0>{1}</V1.0.0.0>",
                                          e.host.url("/lang"), e.host.url("/own.xml"))));
  e.host.answer("/lang", lines);
  e.host.answer("/own.xml", own);
  e.host.answer("/loader", "loader");
  // Here this is a path on the device, the place where the fetched texts are stored.
  Driver::langUrl = eng::writableDir() + "/lang.txt";
  e.start();
  EXPECT_EQ(e.outcome(), "done");
  EXPECT_EQ(e.updater->commonXml, own);
  EXPECT_EQ(SystemConfig::langList[7], "new\n7");
  EXPECT_EQ(eng::readFile(Driver::langUrl), lines);
  EXPECT_EQ(eng::readFile(eng::programDir() + "/Resources/bytes/gameloader.bytes"), "loader");
  EXPECT_TRUE(contains(eng::readFile(eng::writableDir() + "/RuntimeResource/Config/VersionInfo.xml"),
                       "<GameLoaderVersion>1.0.10.0</GameLoaderVersion>"));

  e.ended = 0;
  e.start();
  EXPECT_EQ(e.outcome(), "done");
  EXPECT_EQ(e.asked("/loader"), 1u) << "the stored version counts from now on";
  // Cut off in the middle of an element. The recorded loader version is lost with it, so the
  // loader is fetched a second time.
  eng::replaceFile(eng::writableDir() + "/RuntimeResource/Config/VersionInfo.xml", "<config><Prog");
  e.ended = 0;
  e.start();
  EXPECT_EQ(e.outcome(), "done") << "a damaged version file counts as none";
  EXPECT_EQ(e.asked("/loader"), 2u);
}

TEST(FirstStage, AsksWhatToDoWithoutAFile) {
  // Three ways to fail: a connection that breaks after 3 bytes, a complete page of the wrong kind,
  // as from a network that wants a login, and a plain 404.
  HostAnswer half("<root><par");
  half.breakAfter = 3;
  const HostAnswer loginPage("<html><body>Room number?</body></html>"), missing("Not here", 404);
  struct {
    std::string path, box;
    Codes reports;
  } cases[] = {{"/cfg.xml", "text 19(E0003)", {"1002"}},
               {"/common.xml", "text 19(E0004)", {"1003"}},
               {"/own.xml", "text 19(E00041)", {"1003"}},
               {"/loader", "text 19(E0005)", {}}};
  for (auto& c : cases)
    for (const HostAnswer& bad : {half, loginPage, missing}) {
      SCOPED_TRACE(c.path + " " + bad.body);
      FirstStage e;
      // Built anew for each combination, because every FirstStage has its own server and so its
      // own addresses. The good body is needed again later, to repair the broken path.
      std::map<std::string, std::string> good{
          {"/cfg.xml", "<root><parent>" + e.host.url("/common.xml") + "</parent></root>"},
          {"/common.xml", fmt("<root><V1.0.0.0>{0}</V1.0.0.0></root>", e.host.url("/own.xml"))},
          {"/own.xml", common("<IsCheckGameLoaderMd5>1</IsCheckGameLoaderMd5>", "1.0.1.0", e.host.url("/loader"))},
          {"/loader", "loader"}};
      for (auto& [path, body] : good) e.host.answer(path, body);
      e.host.answer(c.path, bad);
      e.start();
      // The login page arrives whole, so the download itself succeeds and only the digest is
      // wrong. That has its own message, entry 22, without a code.
      const std::string expected = c.path == "/loader" && bad.body == loginPage.body ? "text 22" : c.box;
      EXPECT_EQ(e.outcome(), expected);
      EXPECT_EQ(e.retry(), expected);
      EXPECT_EQ(e.reports(c.reports.size()), c.reports) << "once only";
      e.host.answer(c.path, good[c.path]);
      EXPECT_EQ(e.retry(), "done");
      // One more frame after the end must not call back again.
      e.frame();
      EXPECT_EQ(e.ended, 1);
    }
}

TEST(FirstStage, AsksForItsConfigurationAgainByItself) {
  FirstStage e;
  e.host.answer("/cfg.xml", HostAnswer("", 500));
  e.start();
  e.outcome();
  // 28 frames of 0.1 are 2.8 seconds of engine time, still too short for the updater to ask by
  // itself.
  for (int i = 0; i < 28; i++) e.frame(0.1);
  EXPECT_EQ(e.asked("/cfg.xml"), 1u) << "the player has time to answer";
  eng::application().reachability = eng::Reachability::NotReachable;
  // Now 5.6 seconds have passed, but without a network no request is made.
  for (int i = 0; i < 28; i++) e.frame(0.1);
  EXPECT_EQ(e.asked("/cfg.xml"), 1u);
  eng::application().reachability = eng::Reachability::ReachableViaLocalAreaNetwork;
  e.host.answer("/cfg.xml", "<root><parent>" + e.host.url("/common.xml") + "</parent></root>");
  // A frame without any engine time is enough once the network is back: the wait was already over
  // and only the connection was missing.
  e.frame();
  EXPECT_FALSE(e.box->skin->activeSelf());
  EXPECT_EQ(e.outcome(), "done");
}

// A server that never answers is given up after 3 seconds of the machine's clock.
TEST(FirstStage, GivesThePlayerTimeAlsoAfterASilentServer) {
  FirstStage e;
  HostAnswer silent("", 500);
  silent.delay = 60;
  e.host.answer("/cfg.xml", silent);
  const double begin = eng::machineSeconds();
  e.start();
  for (double passed = 0; passed < 10 && !e.box->skin->activeSelf();) {
    const double now = eng::machineSeconds() - begin;
    // Hands the engine the real time since the last frame, so that both clocks advance together
    // while the server is silent.
    e.frame(now - passed);
    passed = now;
  }
  ASSERT_EQ(e.message(), "text 19(E0003)");
  // The time spent on the silent server must not count towards the automatic retry. If it did,
  // these 2.8 seconds would close the box and send a second request.
  for (int i = 0; i < 28; i++) e.frame(0.1);
  EXPECT_TRUE(e.box->skin->activeSelf());
  EXPECT_EQ(e.asked("/cfg.xml"), 1u);
}

TEST(FirstStage, TurnsToTheBackupNetwork) {
  FirstStage e;
  HttpHost backup;
  // Set by hand, since no Driver wakes in this test to fill in the addresses.
  Driver::cdnName = e.host.url();
  Driver::cdnRandomName = Driver::cdnName + "cdnconfig_";
  Driver::cdnBakName = backup.url();
  Driver::openCDNBak = true;
  e.host.answerRest([](auto&) { return HostAnswer("", 404); });
  e.start();
  EXPECT_EQ(e.outcome(), "text 5(C0001)");
  EXPECT_EQ(e.retry(), "text 5(C0001)");
  EXPECT_EQ(e.reports(2), (Codes{"9994", "9996"})) << "of the first failure";
  EXPECT_TRUE(startsWith(backup.requests()[0].path, "/cdnconfig_") && endsWith(backup.requests()[0].path, "/cfg.xml"));

  // The backup now serves the configuration under whatever folder name was made up for it, and the
  // common settings for any other path.
  backup.answerRest([&](const HostRequest& request) {
    return endsWith(request.path, "/cfg.xml") ? "<root><parent>" + e.host.url("/common.xml") + "</parent></root>"
                                              : common();
  });
  EXPECT_EQ(e.retry(), "done");
}

TEST(FirstStage, TakesFilesOnThisDeviceFirst) {
  FirstStage e("<useplatformflag is_use_platform_url=\"1\"/>");
  const std::string folder = eng::writableDir() + "/RuntimeResource/Config/";
  // The addresses inside are just "x" and lead nowhere, so the run can only finish with the copies
  // on the device.
  eng::replaceFile(folder + "system_config_pc.xml",
                   "<config><cfg url=\"x\"/><useplatformflag is_use_platform_url=\"1\"/></config>");
  eng::replaceFile(folder + "cfg.xml", "<root><parent>x</parent></root>");
  eng::replaceFile(folder + "common.xml", common());
  e.start();
  EXPECT_EQ(e.outcome(), "done");
  EXPECT_EQ(e.host.requests().size(), 0u);
  // A damaged copy on the device is not passed over in favour of the built-in one; the player is
  // asked.
  eng::replaceFile(folder + "system_config_pc.xml", "<config>");
  e.ended = 0;
  e.start();
  EXPECT_EQ(e.outcome(), "text 19(E0002)");
  EXPECT_EQ(e.reports(1), Codes{"1001"});
}

TEST(FirstStage, FindsTheConfigurationOfItsPlatform) {
  // The keys are made of the device's values: game 7, shop and channel 9 give "game_7_shop_9".
  // Without a channel the last part is left out, and the shorter "game_shop" is accepted too. With
  // no key at all the updater goes back to /cfg.xml.
  const struct {
    std::string channel, keys;
    bool found;
  } cases[] = {{"9", "game_7_shop_9", true}, {"", "game_7_shop", true}, {"9", "game_shop", true}, {"9", "", false}};
  for (auto& c : cases) {
    // A server of its own, because the platform address must be known before FirstStage, with its
    // server, is constructed.
    HttpHost host;
    FirstStage e(
        fmt("<useplatformflag is_use_platform_url=\"1\"/><platformcfg platform_url=\"{0}\"/>", host.url("/platform")),
        {{"platformName", "shop"}, {"orvelGameId", "7"}, {"pfChannel", c.channel}});
    host.answer("/platform",
                c.keys.empty() ? "<root></root>" : fmt("<root><{0}>{1}</{0}></root>", c.keys, host.url("/own.xml")));
    host.answer("/own.xml", "<root><parent>" + e.host.url("/common.xml") + "</parent></root>");
    e.start();
    EXPECT_EQ(e.outcome(), "done");
    EXPECT_EQ(e.asked("/cfg.xml"), c.found ? 0u : 1u);
  }
}

TEST(FirstStage, ALoaderThatCanNotBeStoredIsNotRecorded) {
  FirstStage e;
  e.host.answer("/common.xml", common("", "2.0.0.0", e.host.url("/loader")));
  e.host.answer("/loader", "loader");
  eng::makeFolders(eng::programDir() + "/Resources/bytes/gameloader.bytes/in the way");
  e.start();
  EXPECT_EQ(e.outcome(), "text 19(E0005)");
  EXPECT_FALSE(eng::fileExists(eng::writableDir() + "/RuntimeResource/Config/VersionInfo.xml"));
}

TEST(FirstStage, ComparesVersionsByNumber) {
  // As numbers 10 is greater than 9, where a comparison of texts would say the opposite. A missing
  // part makes no difference, so 1.0 equals 1.0.0, but 01 against 1 and x against 0 both give -1.
  const struct {
    std::string a, b;
    int32_t result;
  } cases[] = {{"1.0.10", "1.0.9", 1}, {"1.0.9", "1.0.10", -1}, {"1.0", "1.0.0", 0},
               {"1.01", "1.1", -1},    {"1.1", "1.1", 0},       {"1.x", "1.0", -1}};
  for (auto& c : cases) EXPECT_EQ(UpdateMgr::Compare(split(c.a, "."), split(c.b, ".")), c.result) << c.a << " " << c.b;
}

TEST(FirstStage, OtherPagesAreNoBootTexts) {
  FirstStage e;
  e.host.answer("/common.xml", common(fmt("<langMD5>other</langMD5><langUrl>{0}</langUrl>", e.host.url("/lang"))));
  // The second line contains a colon, so a colon alone must not make a page count as boot texts.
  e.host.answer("/lang", "<html>\n<a href=\"http://\">\n</html>");
  e.start();
  EXPECT_EQ(e.outcome(), "done");
  EXPECT_EQ(SystemConfig::langList[7], "text 7");
}
