/*
 * Checks how the loader takes over from the first stage: it reads the configuration and the
 * arguments, fetches what is lacking and then adds the component for the platform. LoaderStage
 * provides the server, the arguments and the answers to the box. A PlatformSdkMgr on the loader's
 * node is the sign that the set-up got through, so the tests with failing downloads look for it at
 * the end.
 */
#include "boot/LoaderStage.h"
#include "engine/system/deviceBridge.h"
#include "platform/PlatformSdkMgr.h"

TEST(LoaderDriver, ChoosesThePlatform) {
  // Platform and language choose together, and a language without a variant of its own gets the
  // general one, such as fr on android. IsPcQQ goes before the language: windows with kr then
  // gives PcQQSdkMgr instead of PcKrSdkMgr.
  struct {
    std::string platform, language, cfg, sdk;
  } cases[] = {{"android", "cn", "", "AndroidSdkMgr"},
               {"android", "sa", "", "AndroidSaSdkMgr"},
               {"android", "fr", "", "AndroidSdkMgr"},
               {"windows", "kr", "", "PcKrSdkMgr"},
               {"windows", "de", "", "PcSdkMgr"},
               {"windows", "kr", "<IsPcQQ>1</IsPcQQ>", "PcQQSdkMgr"},
               {"windowsEditor", "kr", "", "PlatformSdkMgr"},
               {"other", "kr", "", "PlatformSdkMgr"}};
  for (auto& c : cases)
    for (bool isUsed : {true, false}) {
      SCOPED_TRACE(c.platform + " " + c.language);
      LoaderStage e(c.platform);
      e.setUp(e.cfg(c.cfg), e.common(fmt("<IsUsePlatformSdk>{0}</IsUsePlatformSdk>", int(isUsed))),
              e.arguments(c.language));
      const auto all = e.loader->node().all<PlatformSdkMgr>();
      // Exactly one, since a general component left beside the special one would be found here
      // too.
      ASSERT_EQ(all.size(), 1u);
      EXPECT_EQ(all[0]->type().name, isUsed ? c.sdk : "PlatformSdkMgr");
    }
}

TEST(LoaderDriver, TakesWhatTheFirstStageHandsOver) {
  LoaderStage e("other");
  auto seven = e.arguments("xx");
  // Without the last argument no IOSUpdateMessageBox is made, and the set-up still has to go
  // through.
  seven.pop_back();
  e.setUp(e.cfg("<VersionNo>7</VersionNo>"), e.common(), seven);
  EXPECT_FALSE(IOSUpdateMessageBox::Instance);
  EXPECT_EQ(SystemConfig::cdnName + " " + SystemConfig::cdnRandomName, "http httpcdnconfig_");
  EXPECT_EQ(SystemConfig::langList.at(31), "text 31");
  EXPECT_EQ(e.loader->versionNo, "Version:7");
}

TEST(LoaderDriver, FetchesTheTextsThatTheFirstStageLacks) {
  LoaderStage e("other");
  auto six = e.arguments();
  // Cuts off the boot texts, which makes the loader fetch them from langUrl.
  six.resize(6);
  e.host.answer("/lang", "");
  e.setUp(e.cfg("<langUrl>" + e.host.url("/lang") + "</langUrl>"), e.common(), six);
  ASSERT_TRUE(e.eventually([&] { return e.asks(); }));
  e.host.answer("/lang", "a:one\\ntwo:x\nplain");
  e.answer(true);
  ASSERT_TRUE(e.eventually([&] { return !SystemConfig::langList.empty(); }));
  // Unlike in Driver, a line without a colon is kept whole as a text: "plain" stays "plain".
  EXPECT_EQ(SystemConfig::langList, (std::vector<std::string>{"one\ntwo:x", "plain"}));
  EXPECT_TRUE(e.loader->node().get<PlatformSdkMgr>());
}

TEST(LoaderDriver, AsksUntilTheConfigurationIsThere) {
  LoaderStage e("other");
  eng::replaceFile(eng::packagedDir() + "/builtin/system_config.xml",
                   fmt("<config><cfg url=\"{0}\"/></config>", e.host.url("/cfg.xml")));
  e.host.answer("/cfg.xml", "");
  // Empty configurations make the loader begin with the built-in file and its address.
  e.setUp("", "", e.arguments());
  EXPECT_TRUE(e.asks());
  EXPECT_EQ(e.message(), "text 11");
  e.answer(false);
  EXPECT_TRUE(e.asks()) << "the player comes back from the network settings";
  e.answer(true);
  EXPECT_TRUE(e.asks());

  // An answer that arrives but can't be read gets another message than an empty one, and the
  // player can still try again.
  e.host.answer("/cfg.xml", "<root><par");
  e.answer(true);
  EXPECT_EQ(e.message(), "SystemConfig Init Fail！");
  e.host.answer("/cfg.xml", "<root><parent>" + e.host.url("/common.xml") + "</parent></root>");
  e.host.answer("/common.xml", e.common());
  e.answer(true);
  EXPECT_FALSE(e.asks());
  EXPECT_TRUE(e.loader->node().get<PlatformSdkMgr>());
}
