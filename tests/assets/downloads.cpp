/*
 * Runs the loader against a main and a backup HTTP host that live in the test. A list maps bundle
 * names to files below the asset folder, and the manifest names their needs. The usual path is
 * begin, then answers set up on the hosts, then lend, which borrows an object and steps the engine
 * until it comes. Afterwards the tests compare names, stored files, request counts and reported
 * codes.
 */
#include "Content.h"
#include "engine/system/application.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "net/HttpUtils.h"
#include "server/HttpHost.h"

namespace {

struct Downloads : Content {
  HttpHost main, backup;
  std::string got;
  AssetLoader* loader = nullptr;

  // Hides Content::begin and calls it in the middle: the version is set before the pool starts,
  // the address and the list after it. With version 7 the bundle a.prefab is asked for at
  // /7/a.prefab, whatever path it is stored under.
  void begin(const std::string& external, const std::string& manifest = "{}") {
    ObjectPool::VERSION = "7";
    Content::begin(manifest);
    loader = AssetLoader::Instance();
    ObjectPool::RemoteURL(main.url("/"));
    pool->SetExternalInfo(fromJson<TextMap>(external), "");
  }
  void openBackup() {
    SystemConfig::openCDNBak = true;
    SystemConfig::cdnName = main.url("/");
    SystemConfig::cdnBakName = backup.url("/");
  }
  // Returns the object's name, "-" for an answer without object, or an empty string when the wait
  // runs out. A call leaves a reference behind, failed or not, which the counts in the tests
  // include.
  std::string lend(const std::string& name) {
    got.clear();
    pool->GetObject(name, [&](const Ref<eng::Asset>& object) { got = object ? object->name : "-"; });
    eventually([&] {
      if (got.empty()) loader->LoadAssetList({name}, nullptr, false);  // the background wants it too: no difference
      return !got.empty();
    });
    return got;
  }
  // The message is kept escaped for a URI and is decoded here, so that the tests can compare
  // readable text.
  std::string reported() const { return fmt("{0} {1}", HttpUtils::code, unescapeUri(HttpUtils::code_msg)); }
  bool stored(const std::string& path) const { return eng::fileExists(root + path); }
};

TEST_F(Downloads, AreKeptOnTheDevice) {
  begin(
      R"({"a.prefab": "kept/a7.prefab", "b.prefab": "kept/b.prefab", "evil.txt": "../../evil", "root.txt": "/etc/x"})",
      R"({"a.prefab": ["b.prefab"], "b.prefab": []})");
  // One path climbs out with "../../", the other is absolute.
  EXPECT_EQ(errors().size(), 2u) << "what would be written outside of the asset folder is refused";
  EXPECT_EQ(join(ObjectPool::assetInExternalList, " "), "a.prefab b.prefab");
  int32_t told = 0;
  AssetLoader::loadExternalAction = [&](int32_t count) { told = count; };
  main.answer("/7/a.prefab", "node 1\nA\n");
  main.answer("/7/b.prefab", HostAnswer("node 1\nB\n"));
  EXPECT_EQ(lend("a.prefab"), "A");
  // Two, because a.prefab brings its need b.prefab along.
  EXPECT_EQ(told, 2);
  EXPECT_TRUE(stored("kept/a7.prefab"));
  // The bundle is unloaded here, so the second loan can't be served from memory.
  pool->ReleaseImmediate("a.prefab");
  EXPECT_EQ(lend("a.prefab"), "A");
  EXPECT_EQ(main.requests().size(), 2u) << "from the file";
  EXPECT_EQ(counts(), "a.prefab 1, b.prefab 1");
}

// What the host does the first time; the second time it serves the bundle.
TEST_F(Downloads, AreTriedAgainUntilTheyAreWhole) {
  AssetLoader::needSetUnityWebRequestParams = true;
  AssetLoader::timeout = 1;
  // The copies are made before the delay is set, so the other answers come without it. The dead
  // host waits 60 s against a timeout of 1; tooLong announces 100 bytes where 9 come; cut ends
  // after 12 of 15 bytes, inside the quoted text, so its length looks right and its content isn't.
  HostAnswer slow("node 1\nA\n"), dead = slow, half = slow, tooLong = slow, cut("node 1\nA \"text\""), broken("", 500);
  slow.delay = 0.2;
  dead.delay = 60;
  half.breakAfter = 5;
  tooLong.length = 100;
  cut.length = 12;
  // The position in this array is the name of the bundle: character 3 of "/7/4.prefab" is the 4
  // that picks the case. This works for single digits, so for no more than ten cases.
  const HostAnswer cases[]{slow, dead, half, tooLong, cut, broken, "<!DOCTYPE html><html>log in</html>"};
  std::string external, manifest;
  for (size_t i = 0; i < std::size(cases); i++) {
    external += fmt("{0}\"{1}.prefab\": \"kept/{1}.prefab\"", i ? "," : "", i);
    manifest += fmt("{0}\"{1}.prefab\": []", i ? "," : "", i);
  }
  begin("{" + external + "}", "{" + manifest + "}");
  main.answerRest([&](const HostRequest& request) {
    const auto before = main.requests();
    // The request being answered is already in the list, so a first visit counts 1 and gets the
    // faulty answer.
    const auto times = std::count_if(before.begin(), before.end(), [&](auto& r) { return r.path == request.path; });
    return times > 1 ? HostAnswer("node 1\nA\n") : cases[request.path[3] - '0'];
  });
  for (size_t i = 0; i < std::size(cases); i++) {
    EXPECT_EQ(lend(fmt("{0}.prefab", i)), "A") << i;
    EXPECT_EQ(eng::readFile(root + fmt("kept/{0}.prefab", i)), "node 1\nA\n") << i;
  }
  EXPECT_EQ(counts(), "0.prefab 1, 1.prefab 1, 2.prefab 1, 3.prefab 1, 4.prefab 1, 5.prefab 1, 6.prefab 1");
  EXPECT_EQ(eng::listFiles(root + "kept").size(), std::size(cases)) << "no leftovers";
}

// A page that isn't there gives an error code with its address, and the borrower gets none. The
// failed loan still holds its reference: gone.txt counts 2, one for the direct loan and one as the
// need of late.txt.
TEST_F(Downloads, ThatCannotBeHadAreAnsweredWithNone) {
  begin(R"({"gone.txt": "gone.txt", "portal.prefab": "portal.prefab", "late.txt": "late.txt"})",
        R"({"gone.txt": [], "portal.prefab": [], "late.txt": ["gone.txt"]})");
  main.answer("/7/portal.prefab", "<html>log in</html>");
  main.answer("/7/late.txt", "late");
  EXPECT_EQ(lend("gone.txt"), "-");
  EXPECT_EQ(reported(), "8007 403、404资源：" + main.url("/7/gone.txt") + ",404");
  EXPECT_EQ(lend("portal.prefab"), "-");
  EXPECT_EQ(main.requests().size(), 3u) << "a page in place of the bundle is asked for twice";
  EXPECT_FALSE(stored("portal.prefab"));
  EXPECT_EQ(lend("late.txt"), "late") << "a missing need holds nobody up";
  EXPECT_EQ(counts(), "gone.txt 2, late.txt 1, portal.prefab 1");

  main.answer("/7/gone.txt", "back");
  EXPECT_EQ(lend("gone.txt"), "gone") << "the next request tries anew";
}

// A miss at the main host sends that one file to the backup. If the backup has it, code and
// message stay clear; if not, the backup's address is reported. Repeated server errors switch the
// flag.
TEST_F(Downloads, UseTheBackupAddress) {
  begin(R"({"a.txt": "a.txt", "b.txt": "b.txt", "c.txt": "c.txt"})", R"({"a.txt": [], "b.txt": [], "c.txt": []})");
  openBackup();
  backup.answer("/7/a.txt", "a");
  EXPECT_EQ(lend("a.txt"), "a") << "missing at the main address";
  EXPECT_EQ(reported(), "0 ");
  EXPECT_EQ(lend("b.txt"), "-") << "missing at both";
  EXPECT_EQ(reported(), "8007 403、404资源：" + backup.url("/7/b.txt") + ",404");

  main.answer("/7/c.txt", HostAnswer("", 500));
  backup.answer("/7/c.txt", "c");
  EXPECT_EQ(lend("c.txt"), "c");
  EXPECT_EQ(loader->swichCDNFlag, 1) << "after three failures";
}

TEST_F(Downloads, OfScriptsNeedAnEncryptedConnection) {
  begin(R"({"luaasset/main.folder": "luaasset/main.folder"})", R"({"luaasset/main.folder": []})");
  // The test host speaks plain http, so the script bundle is refused before a request goes out.
  EXPECT_EQ(lend("luaasset/main.folder"), "-");
  EXPECT_TRUE(main.requests().empty());
  EXPECT_EQ(errors().size(), 1u);
}

// The list of downloads comes over the network, too.
TEST_F(Downloads, DoNotBecomeScripts) {
  // Five entries fail because just one side names a script bundle, once separators, dots, letter
  // case and the devado2 prefix are seen through. The sixth is kept, with its double slash reduced
  // to one.
  begin(R"({"fx/spark.u": "luaasset/main.folder", "fx/a.u": "fx/..\\LuaAsset/main.folder",
            "fx/b.u": ".\\LuaAsset\\main.folder", "fx/c.u": "devado2/luaasset/main.folder",
            "luaasset/main.folder": "fx/d.u", "fx/d.u": "fx//d.u"})");
  EXPECT_EQ(errors().size(), 5u);
  EXPECT_EQ(toJson(*ObjectPool::externalInfo), R"({"fx/d.u":"fx/d.u"})");

  // Here both sides name the same script bundle, so it is the connection that keeps it from being
  // fetched.
  begin(R"({"devado2/luaasset/main.folder": "devado2/luaasset/main.folder"})");
  EXPECT_EQ(lend("devado2/luaasset/main.folder"), "-");
  EXPECT_TRUE(main.requests().empty()) << "over plain http";
}

TEST_F(Downloads, ThatCannotBeWrittenWaitHalfAMinute) {
  begin(R"({"a.txt": "kept/a.txt"})", R"({"a.txt": []})");
  main.answer("/7/a.txt", "a");
  // A file with the folder's name makes the write fail although the download itself succeeds.
  eng::replaceFile(root + "kept", "a file in the way of the folder");
  pool->GetObject("a.txt", [&](const Ref<eng::Asset>& object) { got = object->name; });
  ASSERT_TRUE(eventually([&] { return eng::consoleHas("kept"); }));
  // Ten seconds pass without a second request. Once the obstacle is gone, a single frame of 30 s
  // carries the clock past the wait.
  engine.step(0.1, 100);
  EXPECT_EQ(main.requests().size(), 1u);
  eng::deleteFile(root + "kept");
  engine.step(30);
  EXPECT_TRUE(eventually([&] { return got == "a"; }));
}

// The background loader starts when told to continue and when there is a network; carrier data is
// enough. It goes through the list in order and counts a missing file as done.
TEST_F(Downloads, GoOnInTheBackground) {
  begin(R"({"a.txt": "a.txt", "gone.txt": "gone.txt", "b.txt": "b.txt", "c.txt": "c.txt"})",
        R"({"a.txt": [], "b.txt": [], "c.txt": []})");
  HostAnswer slow("b");
  // The delay leaves time to catch b.txt under way and borrow it. That loan joins the running
  // download, so four files still make four requests.
  slow.delay = 0.1;
  main.answer("/7/a.txt", "a");
  main.answer("/7/b.txt", slow);
  main.answer("/7/c.txt", "c");
  std::string steps;
  bool finished = false;
  loader->progressChange = [&](int32_t done, int32_t total, const std::string& name) {
    if (name.empty()) return;
    steps += fmt("{0}/{1} {2};", done, total, name);
    // Thrown at each named step, to show that a failing listener doesn't stop the remaining
    // downloads.
    throw Error("a bad listener");
  };
  loader->allExternalLoaded = [&] { finished = true; };
  engine.step(0.1, 10);
  EXPECT_TRUE(main.requests().empty()) << "it waits until it is continued";
  eng::application().reachability = eng::Reachability::NotReachable;
  pool->ContinueLoadExternalAsset();
  engine.step(0.1, 10);
  EXPECT_TRUE(main.requests().empty());
  eng::application().reachability = eng::Reachability::ReachableViaCarrierDataNetwork;
  ASSERT_TRUE(eventually([&] { return loader->loadExternalAssetName() == "b.txt"; }));
  EXPECT_EQ(lend("b.txt"), "b") << "wanted meanwhile, it stays";
  ASSERT_TRUE(eventually([&] { return finished && stored("c.txt"); }));
  EXPECT_EQ(steps, "1/4 a.txt;2/4 gone.txt;3/4 b.txt;4/4 c.txt;");
  EXPECT_FALSE(pool->IsLoadedAsset("a.txt"));
  EXPECT_TRUE(pool->IsLoadedAsset("b.txt"));
  EXPECT_EQ(main.requests().size(), 4u);
}

// Twenty downloads of 0.05 s are wanted at once. The number under way is sampled after each frame;
// a peak of exactly 8 shows that the limit is both used and kept.
TEST_F(Downloads, RunEightAtATime) {
  std::string external = "{", manifest = "{";
  std::vector<std::string> names;
  for (int i = 0; i < 20; i++) {
    names.push_back(fmt("{0}.txt", i));
    external += fmt("{0}\"{1}.txt\": \"{1}.txt\"", i ? "," : "", i);
    manifest += fmt("{0}\"{1}.txt\": []", i ? "," : "", i);
  }
  begin(external + "}", manifest + "}");
  main.answerRest([&](auto&) {
    HostAnswer slow("x");
    slow.delay = 0.05;
    return slow;
  });
  pool->GetObjects(names, [&](auto& objects) { got = toText(objects.size()); });
  int32_t most = 0;
  EXPECT_TRUE(eventually([&] {
    most = std::max(most, loader->GetLoadingAssetCount());
    return got == "20";
  }));
  EXPECT_EQ(most, 8);
  EXPECT_EQ(loader->GetLoadingAssetCount(), 0);
}

// What is on the device comes also while the host fails, however much is wanted of him.
TEST_F(Downloads, ThatFailHoldUpNothingElse) {
  std::string external, manifest = R"("here.txt": [])";
  std::vector<std::string> names;
  // Twelve failing files are more than the eight places for downloads. More than 20 requests mean
  // that retries are running when here.txt, which lies in the packaged folder, is asked for.
  for (int i = 0; i < 12; i++) {
    names.push_back(fmt("{0}.txt", i));
    external += fmt("{0}\"{1}.txt\": \"{1}.txt\"", i ? "," : "", i);
    manifest += fmt(",\"{0}.txt\": []", i);
  }
  begin("{" + external + "}", "{" + manifest + "}");
  put("here.txt", "here");
  main.answerRest([](auto&) { return HostAnswer("", 500); });
  pool->GetObjects(names, nullptr);
  ASSERT_TRUE(eventually([&] { return main.requests().size() > 20; }));
  pool->GetObject("here.txt", [&](const Ref<eng::Asset>& object) { got = object->name; });
  EXPECT_TRUE(eventually([&] { return got == "here"; })) << "after " << main.requests().size() << " requests";
}

}  // namespace
