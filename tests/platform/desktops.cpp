/*
 * Starts the loader with made-up launcher command lines, and in most tests a plug-in in a
 * temporary folder, to check the desktop SDK classes. What the command line holds comes out as
 * login facts; events go through a docking service to the plug-in, whose answers are handled in
 * the next step. The log is the main witness, for lines that must be in it and for secrets that
 * must not.
 */
#include "engine/system/application.h"
#include "events/EventDispatcher.h"
#include "events/WelfareEvent.h"
#include "loading/ConfirmBox.h"
#include "login/LoginManager.h"
#include "platform/desktop/LoaderDockingService.h"
#include "platform/desktop/MainDockingService.h"
#include "platform/desktop/PcForeignLauncherSdkMgr.h"
#include "platform/desktop/PlatformWindows.h"
#include "platform/Platform.h"
#include "storage/remembered/LocalSetting.h"

namespace {

// The folder of the game, with or without the launcher's plug-in.
struct Installation : TemporaryFolder {
  // The plug-in is looked for beside the running test binary, so both must be built into one
  // directory. Its copy lands next to the data folder that startedBy names, not inside it.
  explicit Installation(bool hasPlugin = true) {
    const auto built = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "libtest_plugin.so";
    if (hasPlugin) std::filesystem::copy_file(built, path + "/Docking.dll");
  }
  eng::Options startedBy(const std::string& commandLine) const {
    return {.programDir = path + "/data", .device = {{"commandLine", commandLine}}};
  }
};

size_t timesIn(const std::string& text, std::string_view part) { return split(text, part).size() - 1; }

TEST(Launcher, HandsOverItsLoginWholeAndKeepsItFromTheLog) {
  const Installation game(false);
  // The raw string keeps a backslash before each quote of the JSON, and the facts below show it
  // without them. The piece SECRET has no equals sign, and the token ends in two that must survive
  // the split into name and value.
  Platform e(
      game.startedBy(R"(game {\"suid\":7,\"username\":\"abc\",\"timestamp\":1700000000000,\"x\":1,\"IsLogining\":1})"
                     R"(&&SECRET&access_token=SECRET==&LauncherPath=C:\\Games)"),
      "kr");
  std::string facts;
  e.sdk->sdkLoginOkHandler = [&](const Text&, const auto& all) { facts = join(all->items, " "); };
  e.sdk->SetupInfo();
  EXPECT_EQ(
      facts,
      R"(7 abc {"suid":7,"username":"abc","timestamp":1700000000000,"x":1,"IsLogining":1} Quenvarkr SECRET==  1700000000000)");
  EXPECT_EQ(cast<PcKrSdkMgr>(e.sdk)->LauncherPath, "C:\\Games");
  EXPECT_TRUE(contains(e.log(), "单一参数解析失败") && contains(e.log(), "there is no plug-in"));
  EXPECT_FALSE(contains(e.log(), "SECRET") || e.sdk->IsLogining);

  // The server refuses once, and the player tries again.
  ASSERT_TRUE(e.sdk->IsLoginDone());
  e.sdk->IsLoginDone(false);
  e.sdk->Login();
  EXPECT_TRUE(e.sdk->IsLoginDone());
}

TEST(Launcher, ABadCommandLineCostsALineAndLogsNobodyIn) {
  const Installation game;
  // Among these are braces the wrong way round and words where numbers belong. The JSON of the
  // last line is valid, so its expires_in alone spoils the login.
  for (const char* line : {"", "game SECRET", "game }SECRET{", R"({"suid":SECRET})", R"({"timestamp":"SECRET"})",
                           "{}&expires_in=SECRET"}) {
    Platform e(game.startedBy(line), "jp");
    e.sdk->Login();
    EXPECT_FALSE(e.sdk->IsLoginDone()) << line;
    EXPECT_TRUE(contains(e.log(), *line ? "解析失败" : "参数为空")) << line;
    EXPECT_FALSE(contains(e.log(), "SECRET")) << line;
  }
}

TEST(Launcher, ItsPlugInGetsEventsOnceItIsReady) {
  using Service = GameLoader::DockingSystem::DockingService;
  const Installation game;
  // Under the name refuses the plug-in returns null; the link below is asked for as Portal and
  // succeeds.
  Platform e(game.startedBy("{}&LauncherName=refuses"), "kr");
  EXPECT_TRUE(e.sdk->IsLoginDone());
  ASSERT_TRUE(Service::Initialize("", "Portal"));
  // The plug-in has reported ready before Initialize returns, but from a thread of its own. The
  // report takes effect in the next step, so this event is still turned down.
  e.sdk->LogForAFAndFB("level_1");
  EXPECT_TRUE(contains(e.log(), "还没有准备好"));
  e.step();
  e.sdk->LogForAFAndFB("level_120");
  e.sdk->LogForAFAndFB("Click_Recharge");
  e.sdk->LogForPaySuccessKR("4.99", "o7");
  EXPECT_FALSE(contains(e.log(), "4.99"));
  e.step();
  // Three events went out since that step. The level and the payment account for both answers, so
  // Click_Recharge leads to none.
  EXPECT_EQ(timesIn(e.log(), "strInfo = "), 2u);
  EXPECT_TRUE(contains(e.log(), "strInfo = 1|achieve_level120|{}|"));
  EXPECT_TRUE(contains(
      e.log(), R"(1|Purchase|{"eventname":"Purchase","conversion_value":"4.99","order_id":"o7","currency ":"USD"}|)"));

  Service::Request(1, "flood", "", "");
  size_t handled = 0;
  const Replaced count(typeOf<Service>(), "OnMessage", [&](auto) { handled++; });
  // The 1500 answers arrive while Request runs. One step handles 1001 of them and the next the
  // other 499, so a flood is spread over frames.
  for (const size_t answers : {1001, 1500}) {
    e.step();
    EXPECT_EQ(handled, answers);
  }
  Service::Destroy();
  Service::RestartGame();
  EXPECT_FALSE(Service::Request(1, "", "", "") || e.quitting());
}

TEST(Launcher, TheScriptsHaveALinkOfTheirOwn) {
  using Service = GameMain::GlobalManager::DockingService;
  const Installation game;
  Platform e(game.startedBy("game"), "de");
  LocalSetting::Init();
  LoginManager::Instance()->SetWindowsPlatformLoginInfo(R"({"username":"ann","orvelgid":"g"})");
  eng::create("helper")->add<PlatformWindows>();
  ASSERT_TRUE(Service::Initialize());
  e.step(0.03, 2);
  std::string shared;
  EventDispatcher::AddEventListener(WelfareEvent::DOCKING_SHARE, [&](const std::string& text) { shared += text; });
  Service::SendCreateRoleLog("7");
  Service::Request(1, "Share", "a", "b");
  // The plug-in echoes this as well, but an answer with an unknown word must reach neither the
  // listener nor the log.
  Service::Request(2, "SECRET", "", "");
  e.step();
  EXPECT_TRUE(contains(
      e.log(),
      R"(4|create_role|{"eventname":"create_role","eventkey":"role","eventval":"7","uid":"ann","server":"","screen":"","orvelgid":"g"}|)"));
  EXPECT_EQ(shared, "1|Share|a|b");
  EXPECT_FALSE(contains(e.log(), "SECRET"));
}

TEST(DesktopSdk, ThePortalOpensOnlyItsLegalPages) {
  Platform e({.device = {{"legalHost", "legal.test"}}}, "cn", "<IsPcQQ>1</IsPcQQ>");
  for (const char* type : {"kefu", "yinsi"}) e.sdk->showWebview(type, "false", "file:///etc");
  EXPECT_EQ(eng::application().openedUrls, std::vector<std::string>{"https://legal.test/sdk/api/privacy.php"});
  e.pressBack();
  EXPECT_FALSE(e.asks());
}

TEST(DesktopSdk, WithoutAPlatformTheBackKeyAsksWhetherToQuit) {
  Platform e({.platform = "windowsEditor"}, "cn");
  SystemConfig::IsUsePlatformSdk = false;
  ConfirmBox::Instance->Show("Try again?", {}, "", "", true);
  e.pressBack();
  EXPECT_EQ(e.message(), "Try again?");  // not replaced
  ConfirmBox::Instance->Close();
  // Refusal comes first, since accepting leaves the application quitting.
  for (const bool isOk : {false, true}) {
    e.pressBack();
    ASSERT_TRUE(e.asks());
    e.answer(isOk);
    EXPECT_EQ(e.quitting(), isOk);
  }
}

TEST(DesktopSdk, ASecondBackKeyIsTheCancelOfThatQuestion) {
  Platform e({.platform = "windowsEditor"}, "cn");
  SystemConfig::IsUsePlatformSdk = false;
  ConfirmBox::Instance->Close();  // the start has had one about its missing server
  int closings = 0;
  e.sdk->onCheckClosePanel = [&] { closings++; };
  e.pressBack();
  ASSERT_TRUE(e.asks());
  e.pressBack();
  EXPECT_FALSE(e.asks() || e.quitting());
  EXPECT_EQ(closings, 1) << "nothing closes beneath the question";
}

}  // namespace
