/*
 * Checks how the start of the engine fills ObjectPool from two lists, resources.mk and
 * external.mk, which can come from the package, from an update or from the network. A test builds
 * a Manifests, puts files or answers of the host in place, and then calls starts(), which runs
 * InitObjectPool until its callback has come or a question is on the screen. What was loaded is
 * read back from ObjectPool, and the requests that the host counted show whether the network was
 * used. The last test borrows the same driver to check pausing.
 */
#include "assets/ObjectPool.h"
#include "boot/EngineDriver.h"
#include "boot/LoaderStage.h"
#include "net/ServerProxy.h"
#include "Replaced.h"
#include "update/VersionManager.h"

namespace {

// An engine stage whose pool of assets starts; the package ships "in", and has "out" on the network.
struct Manifests : LoaderStage {
  EngineDriver* driver;
  int ready = 0;

  explicit Manifests(const std::string& cfgKeys = "") {
    // A local, so the replacement lasts for this constructor only; it has to stand before setUp.
    const Replaced check(typeOf<VersionManager>(), "CheckVersion", [](auto) {});  // the start goes no further
    setUp(cfg(cfgKeys + "<RemoteResourcesUrl>" + host.url("/cdn/") + "</RemoteResourcesUrl>"), common(), arguments());
    driver = eng::create("engine")->add<EngineDriver>();
    driver->enabled(false);
    ship("Resources/resources.mk", R"({"in": [], "out": ["in"]})");
    ship("Resources/external.mk", R"({"out": "out.u"})");
  }
  static void ship(const std::string& name, const std::string& content) {
    eng::replaceFile(eng::packagedDir() + "/" + name, content);
  }
  // RuntimeResourcePath is joined to the name as it is and has to end with its own slash, whereas
  // ship() adds one.
  static void update(const std::string& name, const std::string& content) {
    eng::replaceFile(SystemConfig::RuntimeResourcePath + name, content);
  }
  // True if the callback came, false if a question came first or time ran out. ready is not reset
  // here, so a second start in one test needs ready = 0 before it; otherwise the old count would
  // end the wait at once.
  bool starts() {
    driver->InitObjectPool([this] { ready++; });
    return eventually([&] { return ready || asks(); }) && ready;
  }
  // Puts a space after each name, so one entry reads "out "; without a list the text is empty.
  static std::string externals() {
    std::string names;
    if (ObjectPool::externalInfo)
      for (auto& entry : ObjectPool::externalInfo->entries) names += entry.key + " ";
    return names;
  }
  size_t asked(const std::string& part) const {
    return std::ranges::count_if(host.requests(), [&](auto& request) { return contains(request.path, part); });
  }
};
constexpr const char* kOnline = "<UseCdnExternal>1</UseCdnExternal>";

}  // namespace

TEST(Manifests, ComeFromThePackageOrAnUpdate) {
  Manifests e;
  // The update brings just one of the two lists, so the external one still has to come from the
  // package.
  e.update("Resources/resources.mk", R"({"new": []})");
  ASSERT_TRUE(e.starts());
  EXPECT_TRUE(ObjectPool::Instance()->CheckAssetBundleExists("new"));
  EXPECT_EQ(e.externals(), "out ");
  EXPECT_EQ(e.asked("external.mk"), 0u);
}

TEST(Manifests, BearADamagedUpdateButNotADamagedPackage) {
  Manifests e;
  // One list is JSON cut short, the other no JSON at all; the start has to fall back on the
  // package for both.
  e.update("Resources/resources.mk", R"({"new": [)");
  e.update("Resources/external.mk", "half");
  ASSERT_TRUE(e.starts());
  EXPECT_TRUE(ObjectPool::Instance()->CheckAssetBundleExists("in"));
  e.ready = 0;
  // Readable JSON, but a list where names are expected. With the package unusable too, nothing is
  // left to fall back on, and the start ends in a question.
  e.ship("Resources/resources.mk", "[]");
  EXPECT_FALSE(e.starts());
  EXPECT_EQ(e.message(), "text 19");
}

TEST(Manifests, JoinTheListOfTheNetwork) {
  const std::string list = R"({"in": "in.u", "more": "more.u"})";
  // By default "out" from the package stays beside "more" from the network. With the closing key
  // set, the network's entries stand alone.
  for (bool repairs : {true, false}) {
    Manifests e(std::string(kOnline) + (repairs ? "" : "<CloseRepaireOldPackageCdn>1</CloseRepaireOldPackageCdn>"));
    e.host.answer("/cdn/0.0.0.0/external/external.mk", list);
    ASSERT_TRUE(e.starts());
    EXPECT_EQ(e.externals(), repairs ? "out more " : "more ");  // "in" ships with the package; its place is free

    e.ready = 0;
    // A second start in the same engine must not ask the host again, so the count stays at 1.
    ASSERT_TRUE(e.starts());
    EXPECT_EQ(e.asked("external.mk"), 1u) << "the list is kept";
  }
}

TEST(Manifests, AskWhenTheNetworkHasNoList) {
  Manifests e(kOnline);
  EXPECT_FALSE(e.starts());
  EXPECT_EQ(e.message(), "text 11(C0003)");
  EXPECT_EQ(e.asked("external.mk"), 2u) << "the backup address, too";
  // A page that is no list, such as a network's login form, counts as a failure although the
  // download itself succeeds, so the question returns.
  e.host.answer("/cdn/0.0.0.0/external/external.mk", "<html>Room number?</html>");
  e.answer(true);
  ASSERT_TRUE(e.eventually([&] { return e.asks(); }));
  e.host.answer("/cdn/0.0.0.0/external/external.mk", "{}");
  e.answer(true);
  // Exactly 1: the two failed attempts must not have called back.
  EXPECT_TRUE(e.eventually([&] { return e.ready == 1; }));
  EXPECT_FALSE(e.asks());
}

TEST(Manifests, DontTakeAFailingClientForAFailedDownload) {
  Manifests e(kOnline);
  e.host.answer("/cdn/0.0.0.0/external/external.mk", "{}");
  // The callback throws after a good download. The message must be the general one, not the "text
  // 11(C0003)" of a failed download, which would send the player to look at the network.
  e.driver->InitObjectPool([] { throw Error("the client is broken"); });
  ASSERT_TRUE(e.eventually([&] { return e.asks(); }));
  EXPECT_EQ(e.message(), "text 19");
}

// The connection ends only if needReconnect is set and SuspendReconnect is not "0"; an absent key
// counts as permission.
TEST(EngineDriver, EndsTheConnectionInAPauseOfTheGameOnly) {
  Manifests e;
  auto isEnded = [&] { return ServerProxy::Instance()->isApplicationPause; };
  e.driver->pause(true);
  EXPECT_FALSE(isEnded());
  e.driver->needReconnect = true;
  SystemConfig::CfgNodeData->entries.set("SuspendReconnect", "0");
  e.driver->pause(true);
  EXPECT_FALSE(isEnded());
  SystemConfig::CfgNodeData->entries.remove("SuspendReconnect");
  e.driver->pause(true);
  EXPECT_TRUE(isEnded());
  // Two parts for three fields: the one left over stays empty, and the joined text shows that the
  // order is kept.
  e.driver->OnLocationOk("a#b");
  EXPECT_EQ(e.driver->province + e.driver->locality + e.driver->thoroughfare, "ab");
}
