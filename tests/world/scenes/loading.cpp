/*
 * Runs the scene loader against a test engine and a local HTTP host and checks which scenes stand,
 * which are hidden and what the callbacks told. A request goes through load() or preload(), but
 * nothing moves on until run() steps the engine, so two calls without a run() between them meet
 * the loader in the middle of its work. The fixture shares one log, told, in which a finished
 * request leaves the name of its main scene and a failed one the same name after "lost". The last
 * test checks the queue of the preload strategy alone.
 */
#include <random>

#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/system/files.h"
#include "engine/world/lighting.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "PracticeClient.h"
#include "server/HttpHost.h"
#include "world/scenes/loading/preloadStrategies.h"
#include "world/scenes/loading/PreSceneEngineLoader.h"
#include "world/scenes/loading/SceneEngineLoader.h"
#include "world/scenes/loading/SceneLoadManager.h"

namespace {
// Scenes whose names begin with "far" have to be downloaded; all others ship with the client.
struct SceneLoading : testing::Test {
  using Names = std::vector<std::string>;
  TestEngine engine;
  HttpHost host;
  SceneLoadManager* loads = SceneLoadManager::Instance();
  Names told;

  SceneLoading() {
    ObjectPool::Instance()->Initialize("", eng::writableDir() + "/RuntimeResource/", make<BundleMap>(), 60, true);
    ObjectPool::RemoteURL(host.url("/"));
    // Becomes the first part of the path asked of the host, so serve() has to answer below "/7/".
    ObjectPool::VERSION = "7";
    const auto external = make<TextMap>();
    for (const char* name : {"far", "far_b", "far_c"}) external->entries.add(pathOf(name), pathOf(name));
    ObjectPool::Instance()->SetExternalInfo(external, "");
  }
  static std::string pathOf(const std::string& scene) { return "scenes/m/" + scene + ".unity3d"; }
  static std::string bundleOf(const std::string& scene) {
    ZipWriter bundle;
    bundle.add(scene + ".scene", "scene 1\n" + scene + " @1,2,3\n  Mesh\n");
    return bundle.finish();
  }
  void serve(const std::string& scene, HostAnswer answer) { host.answer("/7/" + pathOf(scene), std::move(answer)); }

  // The first scene is the main one and gives the request its name in told. The callbacks copy
  // that name because they run long after the list is gone.
  Ref<LoadSceneSetting> request(const Names& scenes) {
    const auto setting = make<LoadSceneSetting>(scenes[0]);
    setting->sceneNames = scenes;
    for (const std::string& scene : scenes) setting->prefabPaths.push_back(pathOf(scene));
    setting->onLost = [this, name = scenes[0]] { told.push_back("lost " + name); };
    return setting;
  }
  void load(const Names& scenes, const Names& lightMaps = {}) {
    const Ref<LoadSceneSetting> setting = request(scenes);
    setting->lightmapPaths = make<Groups<std::string>>();
    groupOf(*setting->lightmapPaths, 0) = lightMaps;
    loads->LoadScene(setting.get(), SceneLoaderType::SceneEngine, [this, name = scenes[0]] { told.push_back(name); });
  }
  void preload(const Names& scenes) {
    loads->PreLoadScene(request(scenes).get(), SceneLoaderType::SceneEngine, nullptr);
  }
  // Other threads are waited for before each step. Adding 0.1 ten times gives slightly less than
  // 1, so run() makes eleven steps; run(0) makes none.
  void run(double seconds = 1) {
    for (double time = 0; time < seconds; time += 0.1) {
      waitForOtherThreads();
      engine.step(0.1);
    }
  }
  // The state of "Mesh" below the first root decides, so each scene of a test needs that node. The
  // start scene is left out.
  static std::string scenes() {  // hidden ones in brackets
    Names names;
    for (const auto& scene : eng::stage().scenes)
      if (scene != &eng::stage().startScene())
        names.push_back(scene->roots[0]->find("Mesh")->activeSelf() ? scene->name : "(" + scene->name + ")");
    // A bracket sorts before digits and letters, so the hidden scenes come first in the expected
    // texts.
    std::ranges::sort(names);
    return join(names, " ");
  }
  static int32_t lent() {
    int32_t references = 0;
    for (const auto counts = ObjectPool::assetReferenceCountDict(); const auto& count : *counts)
      references += count.value;
    return references;
  }
};
}  // namespace

TEST_F(SceneLoading, TheMapBeforeIsUnloadedOrHiddenAndOnlyTheLatestWaitingRequestRuns) {
  serve("far", bundleOf("far"));
  load({"far", "401_1"});
  run();
  const Handle<eng::Node> root = eng::find("far");
  // With false as the answer the map before is hidden and kept; without a handler, as further
  // down, it is unloaded.
  loads->ClearSceneAssets = [](int32_t, int32_t) { return false; };
  load({"b"});
  run();
  EXPECT_EQ(scenes(), "(401_1) (far) b");

  loads->ClearSceneAssets = nullptr;
  load({"far"});
  // No step has run since the request, so the hidden scene came back at once. The old handle still
  // holds, and the place is the "@1,2,3" of the bundle.
  EXPECT_EQ(root->localPos(), Vec3(1, 2, 3));
  load({"c"});
  // Takes the place of the waiting "c", which therefore appears neither among the scenes nor in
  // told.
  load({"d"});
  run();
  EXPECT_EQ(scenes(), "(401_1) d");
  EXPECT_EQ(told, Names({"far", "b", "far", "d"}));
  // The two bundles are those of "d" and of "401_1", which stays hidden even where other scenes
  // are unloaded.
  EXPECT_EQ(AssetLoader::Instance()->sceneAssetBundleDict.size(), 2);
}

TEST_F(SceneLoading, ASceneToKeepThatComesTooLateIsHidden) {
  load({"401_2"});
  // One step is enough to begin the load but not to finish it, so the next request arrives while
  // "401_2" is still under way.
  engine.step();
  ASSERT_TRUE(loads->sceneLoader->loadData->loadingSceneSet.has("401_2"));
  load({"b"});
  run();
  EXPECT_EQ(scenes(), "(401_2) b");
}

TEST_F(SceneLoading, AMainSceneThatCannotBeHadIsToldAndCanBeAskedForAgain) {
  // A plain refusal is final after one request. A page that arrives well but is no bundle is asked
  // for a second time before the scene is given up.
  for (const auto& [answer, requests] : {std::pair(HostAnswer("", 404), 1), {HostAnswer("<html>Log in</html>"), 2}}) {
    const size_t before = host.requests().size();
    told.clear();
    serve("far", answer);
    load({"far"});
    run(5);
    EXPECT_EQ(told, Names({"lost far"}));
    EXPECT_EQ(host.requests().size() - before, requests);
    EXPECT_FALSE(loads->sceneLoader->isInLoadingScene());
  }
  serve("far", bundleOf("far"));
  load({"far", "far_b"});  // the host lacks the second one
  run();
  EXPECT_EQ(told.back(), "far");
  EXPECT_FALSE(loads->sceneLoader->isInLoadingScene());
}

TEST_F(SceneLoading, ADownloadOfAnOlderRequestIsTriedAgainEverMoreSeldom) {
  HostAnswer cutOff(bundleOf("far"));
  cutOff.breakAfter = 20;
  serve("far", cutOff);
  load({"far"});
  load({"b", "far"});
  run(20);
  EXPECT_EQ(host.requests().size(), 3);  // at once, after 3 s and after 6 more
  serve("far", bundleOf("far"));
  // The fourth request has to fall into these 3 seconds. If the wait doubles again to 12 s, it
  // comes about 21 s after the first.
  run(3);
  EXPECT_EQ(scenes(), "b far");
}

TEST_F(SceneLoading, APreloadHidesOnlyWhatIsNewAndNeverHoldsALoadUp) {
  load({"a", "shared"});
  preload({"b", "shared"});
  run(2);
  // "shared" belongs to the map in use, so the preload must not hide it although its own list
  // names it.
  EXPECT_EQ(scenes(), "(b) a shared");
  const Handle<eng::Node> root = eng::find("b");
  loads->ClearSceneAssets = [](int32_t, int32_t) { return false; };
  load({"b", "shared"});
  run();
  EXPECT_EQ(scenes(), "(a) b shared");
  // The handle would be empty if "b" had been loaded afresh instead of being shown.
  EXPECT_TRUE(root);

  serve("far", {"", 503});
  preload({"far", "far_b"});
  load({"a"});
  run();
  EXPECT_EQ(told.back(), "a");
}

TEST_F(SceneLoading, LightMapsKeepTheirPlacesAndGoBack) {
  load({"a"}, {"Scenes/a/Lightmap-2", "missing/Lightmap-0.bytes", "Scenes/a/Lightmap-1"});
  run();
  const auto& maps = eng::lighting().lightMaps;
  ASSERT_EQ(maps.size(), 3);
  // The missing map leaves an empty place, because moving the third one up would change the index
  // under which it is found.
  EXPECT_TRUE(maps[0] && !maps[1] && maps[2]);
  load({"b"});
  // The old light stays until the new scene has come; only the steps after this line take it away.
  EXPECT_EQ(maps.size(), 3);
  run();
  EXPECT_TRUE(maps.empty());
  EXPECT_EQ(lent(), 0);
}

TEST_F(SceneLoading, FiveHundredChangesLeaveNothingBehind) {
  serve("far", bundleOf("far"));
  serve("far_b", {"", 503});
  serve("far_c", "no scene");
  const Names all = {"a", "b", "c", "401_1", "far", "far_b", "far_c"};
  std::mt19937 chance(5);
  // About every third change hides the old map instead of unloading it, which mixes both ways. The
  // fixed seed makes each run the same.
  loads->ClearSceneAssets = [&](int32_t, int32_t) { return chance() % 3 != 0; };
  for (int i = 0; i < 500; i++) {
    const size_t first = chance() % 7;
    // The offset of 1 to 6 modulo 7 never leads back to the first name: first 5 and a draw of 3
    // give index 2, "c".
    const Names two = {all[first], all[(first + 1 + chance() % 6) % 7]};
    if (chance() % 5 == 0) preload({all[chance() % 7]});
    load(two, {fmt("Scenes/{0}/Lightmap-0", two[0])});
    // From 0 to about 0.6 s, so many requests are overtaken before they end.
    run(chance() % 7 * 0.1);
  }
  loads->ClearSceneAssets = nullptr;
  // Neither name occurs above, so two full changes push out whatever the random part left.
  for (const char* name : {"y", "z"}) {
    load({name});
    run(2);
  }
  EXPECT_EQ(told.back(), "z");
  EXPECT_EQ(scenes(), "(401_1) z");
  EXPECT_EQ(lent(), 0);
  EXPECT_EQ(AssetLoader::Instance()->sceneAssetBundleDict.size(), 2);
  EXPECT_TRUE(AssetLoader::Instance()->sceneLoadingSet.empty());
}

TEST(Preloading, QueuesWhatWaitsAlreadyOnlyForAnEarlierTurn) {
  TestEngine engine;
  using namespace GameMain::GlobalManager;
  const auto strategy = make<PreloadStrategyWild>();
  const auto add = [&](uint32_t priority, const std::vector<std::string>& paths) {
    const auto resource = make<PreloadResourceBase>();
    resource->priority = priority;
    resource->_paths = paths;
    strategy->AddToResources(resource.get());
  };
  for (int wolf = 0; wolf < 3; wolf++) add(PreloadPriority::PRIORITY_TWO, {"bite", "howl"});
  add(PreloadPriority::PRIORITY_TWO, {"howl", "claw"});
  add(PreloadPriority::PRIORITY_THREE, {"claw"});
  std::string queue;
  for (const auto& resource : strategy->_resources)
    for (const std::string& path : resource->_paths) queue += path + " ";
  // The repeated wolves add nothing, and "howl" is dropped from the fourth request because it
  // waits already. The last request has an earlier turn, so its "claw" goes to the front although
  // one waits further back.
  EXPECT_EQ(queue, "claw bite howl claw ");
}
