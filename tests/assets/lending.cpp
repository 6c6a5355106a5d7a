/*
 * Checks how the pool lends bundles and counts references. A loan counts at once for the bundle
 * and for what it needs, the answer comes in a later frame or directly if the object is there, and
 * a release takes the counts back. Unused bundles go at the sweep before a scene, which
 * OnBeforeEnterScene stands for here. The tests call begin first, as it gives the pool its
 * manifest, then gather answers in got and compare them with counts() and errors().
 */
#include "assets/AssetBridge.h"
#include "Content.h"
#include "engine/random.h"
#include "engine/templates/Template.h"
#include "kernel/format.h"

namespace {

struct Lending : Content {
  std::string got;  // what the answers brought: names, "-" for none
  // Each answer adds its name and a semicolon, so got shows both order and number.
  auto note() {
    return [this](const Ref<eng::Asset>& object) { got += (object ? object->name : "-") + ";"; };
  }
  // Waits until got is as long as the wanted text. As got keeps growing, the wanted text has to
  // contain earlier answers too, unless got was emptied in between.
  const std::string& answered(const std::string& wanted) {
    eventually([&] { return got.size() >= wanted.size(); });
    return got;
  }
};

TEST_F(Lending, CountsWhatABundleNeedsAndUnloadsAtTheSweep) {
  begin(R"({"a.prefab": ["b.txt", "c.txt"], "b.txt": ["d.txt"], "c.txt": ["d.txt"], "d.txt": [], "e.txt": ["d.txt"]})");
  put("a.prefab", "node 1\nA\n");
  for (const char* name : {"b", "c", "d", "e"}) put(name + std::string(".txt"), name);

  pool->GetObject("A.prefab", note());
  // d.txt counts 2 because a needs b and c, and both need d. The capital in the request doesn't
  // matter; the counts use the lower-case name.
  EXPECT_EQ(counts(), "a.prefab 1, b.txt 1, c.txt 1, d.txt 2") << "references are taken at once, one per route";
  EXPECT_EQ(pool->GetLoadingProgress({"a.prefab"}), 0);
  pool->GetObject("e.txt", note());
  EXPECT_EQ(answered("A;e;"), "A;e;");
  EXPECT_EQ(pool->GetLoadingProgress({"a.prefab", "e.txt"}), 1);

  pool->Release("a.prefab");
  // The loan of e.txt raised d.txt to 3; giving a.prefab back takes away two routes and leaves 1.
  // So d.txt is missing from the list of bundles to delete.
  EXPECT_EQ(counts(), "d.txt 1, e.txt 1");
  EXPECT_EQ(join(ObjectPool::GetAssetToDeletePhysicalPathSet(), " "), "b.txt c.txt a.prefab");
  EXPECT_TRUE(pool->IsLoadedAsset("b.txt"));
  pool->GetObject("b.txt", note());
  pool->Release("a.prefab");  // not lent any more: nobody loses anything
  pool->ReleaseImmediate("a.prefab");
  EXPECT_EQ(counts(), "b.txt 1, d.txt 2, e.txt 1");
  EXPECT_FALSE(pool->IsLoadedAsset("a.prefab"));
  EXPECT_TRUE(pool->IsLoadedAsset("b.txt")) << "borrowed again before the sweep";

  // A preloaded bundle keeps its entry at count 0 and survives the sweep.
  pool->AddPreloadAsset({"e.txt"});
  pool->Release("e.txt");
  EXPECT_EQ(counts(), "b.txt 1, d.txt 1, e.txt 0");
  pool->OnBeforeEnterScene();
  EXPECT_TRUE(pool->IsLoadedAsset("e.txt"));
  EXPECT_EQ(join(errors(), "\n"), "");
}

TEST_F(Lending, AnswersEveryPathInItsPlace) {
  begin(R"({"a.txt": [], "missing.txt": [], "b.wav": [], "bad.prefab": []})");
  put("a.txt", "text");
  put("bad.prefab", "<html>please log in</html>");
  std::string all;
  auto collect = [&](const std::vector<Ref<eng::Asset>>& objects) {
    for (auto& object : objects) all += (object ? object->name : "-") + " ";
    all += fmt("({0})", objects.size());
  };
  // Five paths give five places: unknown.txt isn't in the manifest, missing.txt has no file, and
  // bad.prefab holds a page in place of a node. The double a.txt is answered twice.
  pool->GetObjects({"a.txt", "unknown.txt", "missing.txt", "bad.prefab", "a.txt"}, collect);
  EXPECT_EQ(join(errors(), "\n"), "未找到该资源的打包信息：  unknown.txt");
  pool->GetObjects({}, collect);
  int clips = 0;
  // Packs two results into one number: two entries make 20, and two empty places add 2.
  pool->GetAudioClips({"a.txt", "b.wav"}, [&](auto& list) { clips = int(list.size()) * 10 + !list[0] + !list[1]; });
  EXPECT_EQ(all, "") << "never inside the call";
  ASSERT_TRUE(eventually([&] { return clips; }));
  EXPECT_EQ(clips, 22);
  // The empty request comes first, as it has nothing to wait for.
  EXPECT_EQ(all, "(0)a - - - a (5)");
  EXPECT_EQ(join(errors(), "\n"), "") << "missing content is nothing to complain about";
}

// As two panels do that open each other.
TEST_F(Lending, LetsFramesPassWhileAnswersAskForMore) {
  begin(R"({"a.txt": []})");
  put("a.txt", "text");
  int answers = 0;
  std::function<void()> ask = [&] {
    pool->GetObject("a.txt", [&](auto&) {
      answers++;
      ask();
    });
  };
  ask();
  ASSERT_TRUE(eventually([&] { return answers > 0; }));
  // Reset after the first load, so that just one frame is measured. More than one answer shows
  // that loaded objects are handed on within the frame, fewer than 20 that the chain is cut off.
  answers = 0;
  engine.step();
  EXPECT_TRUE(answers > 1 && answers < 20) << answers;
  EXPECT_TRUE(eng::consoleHas("Loaded files ask for more without end; the next frame goes on with a.txt"));
}

// An instance holds one reference on its bundle and gives it back when it is destroyed. A missing
// bundle or one without a template makes no instance, so skin.txt counts 2 for the two boxes and
// not 4.
TEST_F(Lending, InstancesGiveTheirReferenceBack) {
  begin(R"({"box.prefab": ["skin.txt"], "skin.txt": [], "gone.prefab": ["skin.txt"], "plain.txt": ["skin.txt"]})");
  put("box.prefab", "node 1\nBox off\n");
  put("skin.txt", "skin");
  put("plain.txt", "no template");
  std::vector<Handle<eng::Node>> boxes;
  for (int i = 0; i < 2; i++) pool->GetUIGameObject("Box.prefab", [&](eng::Node* box) { boxes.push_back(box); });
  int none = 0;
  pool->GetGameObjectsAsync({"gone.prefab", "plain.txt"}, [&](auto& instances) {
    for (auto& instance : instances) none += !instance;
  });
  ASSERT_TRUE(eventually([&] { return boxes.size() == 2 && none == 2; }));
  EXPECT_EQ(boxes[0]->name, "Box(Clone)");
  EXPECT_EQ(counts(), "box.prefab 2, skin.txt 2") << "where no instance was made nothing stays lent";
  EXPECT_FALSE(pool->IsLoadedAsset("box.prefab")) << "only its objects are kept";

  eng::destroyNow(boxes[0].get());  // it never was active
  EXPECT_EQ(counts(), "box.prefab 1, skin.txt 1");
  // The copy made by spawn will also give a reference back when it dies, so one has to be added
  // for it by hand: 1 + 1 - 1 leaves 1 after its original is gone.
  pool->IncreaseAssetReference("box.prefab");
  eng::Node* copy = eng::spawn(boxes[1].get());
  eng::destroyNow(boxes[1].get());
  EXPECT_EQ(counts(), "box.prefab 1, skin.txt 1");
  eng::destroyNow(copy);
  EXPECT_EQ(counts(), "");

  eng::Node* panel = eng::create("panel");
  struct Receiver : eng::Component {
    void take(eng::Node*) {}
  };
  auto receiver = make<Receiver>();
  pool->GetGameObject("box.prefab", bind(receiver.get(), &Receiver::take));
  // The receiver goes before the box arrives. The binding must not keep it alive: take does
  // nothing, so a delivered box would stay in the scene and hold its reference.
  receiver = nullptr;
  eventually([&] { return counts().empty(); });
  EXPECT_EQ(counts(), "");
  EXPECT_FALSE(eng::find("Box(Clone)")) << "nobody is there to take it";
  eng::destroy(panel);
}

TEST_F(Lending, GoesOnAfterASweepAndARemoval) {
  begin(R"({"a.txt": ["big/b.txt"], "big/b.txt": []})");
  put("a.txt", "a");
  put("big/b.txt", "b");
  pool->GetObject("big/b.txt", note());
  EXPECT_EQ(answered("b;"), "b;");
  bool loaded = false;
  pool->PreloadAsset({"a.txt"}, [&] { loaded = true; });
  // The need is unloaded while the preload of a.txt is under way; the preload still has to finish.
  pool->ReleaseImmediate("big/b.txt");  // the preload has no reference on it
  EXPECT_FALSE(pool->IsLoadedAsset("big/b.txt"));
  EXPECT_TRUE(eventually([&] { return loaded; }));

  // Removal takes the object out of memory, so the direct lookup finds none until the next loan
  // has loaded it again.
  pool->RemovePresistWww("a.txt");
  EXPECT_FALSE(pool->GetAssemblyObject("a.txt"));
  pool->GetObject("a.txt", note());
  EXPECT_EQ(answered("b;a;"), "b;a;");
  EXPECT_EQ(pool->GetAssemblyObject("a.txt")->name, "a");
}

TEST_F(Lending, GivesEachWhatHeAskedFor) {
  begin(R"({"hero.folder": [], "atlas/icons": [], "two.pack": []})");
  put("hero.folder/stand.controller", "anim 1\nstate ready 1\n");
  put("hero.folder/ride.controller", "anim 1\nstate ready 1\n");
  put("atlas/icons/sword.txt", "a picture");
  put("atlas/icons/bow.txt", "another");
  bool loaded = false;
  pool->PreloadAsset({"hero.folder", "atlas/icons"}, [&] { loaded = true; });
  ASSERT_TRUE(eventually([&] { return loaded; }));

  pool->GetAnimatorController("hero.folder", "ride", note());
  pool->GetAnimatorController("hero.folder", "stand", note());
  EXPECT_EQ(answered("ride;stand;"), "ride;stand;");
  pool->GetAnimatorController("hero.folder", "ride", note());
  // exchange reads and empties got in one go, without stepping the engine, so the third answer
  // must have come inside the call.
  EXPECT_EQ(std::exchange(got, ""), "ride;stand;ride;") << "at once when it is there";

  auto both = [&](const Ref<eng::Asset>& a, const Ref<eng::Asset>& b) { note()(a), note()(b); };
  // The exception costs one logged error; the callers queued behind it still get their answers.
  pool->GetAtlasObject("atlas/icons", "bow", [](auto&) { throw Error("a bad listener"); });
  pool->GetAtlasObjects("atlas/icons", "sword", "axe", both);
  pool->GetAtlasObject("atlas/icons", "bow", note());
  EXPECT_EQ(answered("sword;-;bow;"), "sword;-;bow;");
  EXPECT_EQ(errors().size(), 1u);
  pool->GetAtlasObjects("atlas/icons", "bow", "sword", both);
  EXPECT_EQ(std::exchange(got, ""), "sword;-;bow;bow;sword;");
  pool->GetObject("atlas/icons", note());
  EXPECT_EQ(answered("-;"), "-;") << "an atlas has no main object";
}

// A waiting caller whose bundle is deleted gets no answer at all, not even an empty one. A new
// request loads the bundle again.
TEST_F(Lending, DropsWhoWaitsForADeletedBundle) {
  begin(R"({"a.txt": []})");
  put("a.txt", "a");
  bool loaded = false;
  pool->PreloadAsset({"a.txt"}, [&] { loaded = true; });
  ASSERT_TRUE(eventually([&] { return loaded; }));
  AssetLoader* loader = AssetLoader::Instance();
  loader->GetActiveObjectAsync("a.txt", note());
  loader->DeleteAssetImmediate("a.txt");
  engine.step(0.1, 3);
  EXPECT_EQ(got, "");
  pool->GetObject("a.txt", note());
  EXPECT_EQ(answered("a;"), "a;");
}

// The mode is settled at the first question and then remembered, so a later font path doesn't
// alter shader.folder. ONCEONLY unloads with the last release, without waiting for the sweep.
TEST_F(Lending, ModesDecideHowLongABundleStays) {
  begin(R"({"once.txt": [], "ever.txt": [], "shader.folder": []})");
  for (const char* name : {"once.txt", "ever.txt"}) put(name, "x");
  EXPECT_EQ(pool->GetMemoryStrategy("gui/shared/shared_a"), AssetMemoryMode::FOREVER);
  EXPECT_EQ(pool->GetMemoryStrategy("shader.folder"), AssetMemoryMode::REFERENCE);
  pool->SetFontAssetPath("cn");
  EXPECT_EQ(pool->GetMemoryStrategy("shader.folder"), AssetMemoryMode::REFERENCE) << "decided before";
  EXPECT_EQ(pool->GetMemoryStrategy("font/cn/microsoftyahei.ttf"), AssetMemoryMode::FOREVER);

  pool->ChangeMemoryStrategy("once.txt", AssetMemoryMode::ONCEONLY);
  for (const char* name : {"once.txt", "ever.txt"}) pool->GetObject(name, note());
  answered("once;ever;");
  pool->Release("once.txt");
  EXPECT_FALSE(pool->IsLoadedAsset("once.txt"));
  pool->Release("ever.txt");
  // This comes after the release and still keeps the bundle through the sweep.
  pool->DontDestroy({"ever.txt"});
  pool->OnBeforeEnterScene();
  EXPECT_TRUE(pool->IsLoadedAsset("ever.txt"));
  EXPECT_EQ(AssetLoader::DELETE_ASSET_INTERVAL, 120);
  pool->SetDeleteAssetInterval(121);
  EXPECT_EQ(AssetLoader::DELETE_ASSET_INTERVAL, 121);
}

TEST_F(Lending, TheCatalogueKnowsNamesAndNeeds) {
  // Two rings: x, y, z and back to x, and self with itself. Each gives one error and is cut, so
  // the walks over needs come to an end.
  begin(R"({"a": ["b", "c"], "b": ["c"], "c": [], "x": ["y"], "y": ["z"], "z": ["x"], "self": ["self"]})");
  EXPECT_EQ(errors().size(), 2u) << "a ring is cut once";
  // c stands twice, once needed by a and once by b, which matches the counting by route. The
  // physical list puts the bundle itself behind its needs.
  EXPECT_EQ(join(pool->GetAllDependencies("a"), " "), "b c c");
  EXPECT_EQ(join(pool->GetDependAssetPhysicalPathList("a"), " "), "b c c a");
  EXPECT_EQ(join(pool->GetDependAssetPhysicalPathList("x"), " "), "y z x");
  EXPECT_EQ(join(pool->GetDirectDependAssetPhysicalPathList("self"), " "), "");
  EXPECT_EQ(pool->ConvertPathToAssetBundleName("GUI\\Box.Prefab"), "gui\\box.prefab");
  EXPECT_TRUE(pool->CheckAssetBundleExists("devado2/atlas/cn/devadoatlas.json"));
  EXPECT_FALSE(pool->CheckAssetBundleExists("gui\\box.prefab"));

  // The second manifest now answers for a: its needs become z instead of b and c. Once a file lies
  // below devado2, the address points there.
  ObjectPool::isDevado = true;
  pool->InitDevado(fromJson<BundleMap>(R"({"a": ["z"], "atlas/atlas.json": []})"));
  EXPECT_EQ(join(pool->GetAllDependencies("a"), " "), "z");
  EXPECT_TRUE(pool->CheckDevadoAbExists("a"));
  EXPECT_FALSE(pool->CheckDevadoAbExists("atlas/atlas.json"));
  put("devado2/a", "other");
  EXPECT_TRUE(AssetLoader::Instance()->GetAssetUrl("a").ends_with("content/Resources/devado2/a"));
}

// Both script bundles contain main.bytes; the one from main.folder is found, the second time as
// well. An empty script counts as none and is complained about once, although it is asked for
// twice.
TEST_F(Lending, ScriptsAndShadersAreFoundByTheirNames) {
  begin(R"({"luaasset/main.folder": [], "luaasset/more.folder": [], "shader.folder": []})");
  put("luaasset/main.folder/lua/main.bytes", "return 1");
  put("luaasset/more.folder/lua/main.bytes", "return 2");
  put("luaasset/more.folder/lua/empty.bytes", "");
  put("shader.folder/glow.shader", "");
  AssetLoader::luaAssetSet = {"luaasset/main.folder", "luaasset/more.folder"};
  bool loaded = false;
  EXPECT_FALSE(pool->GetLuaAssets("main.bytes"));
  pool->GetObjects({"luaasset/main.folder", "luaasset/more.folder", "shader.folder"}, [&](auto&) { loaded = true; });
  ASSERT_TRUE(eventually([&] { return loaded; }));
  errors();
  for (int i = 0; i < 2; i++) EXPECT_EQ(pool->GetLuaAssets("main.bytes").value_or(""), "return 1");
  EXPECT_FALSE(pool->GetLuaAssets("empty.bytes"));
  EXPECT_FALSE(pool->GetLuaAssets("empty.bytes"));
  EXPECT_EQ(join(errors(), "\n"), "GetLuaAsset:empty.bytes");
  EXPECT_EQ(pool->GetShader("glow")->name, "glow");
  EXPECT_FALSE(pool->GetShader("unknown"));
  EXPECT_EQ(join(*ObjectPool::GetActiveAssetDict()->entries["shader.folder"], " "), "glow");
}

TEST_F(Lending, UnloadsABundleFromWhichNothingWasTaken) {
  begin(R"({"notes.txt": []})");
  put("notes.txt", "n");
  bool loaded = false;
  pool->LoadAssetByPhysicalPath({"notes.txt"}, [&] { loaded = true; });
  ASSERT_TRUE(eventually([&] { return loaded; }));
  // The bundle is dropped before an object was taken out of it. It still passes for loaded, so the
  // later loan is answered with none.
  AssetLoader::Instance()->DeletePresistAssetBundle2("notes.txt");
  EXPECT_TRUE(pool->IsLoadedAsset("notes.txt"));
  pool->GetObject("notes.txt", note());
  EXPECT_EQ(answered("-;"), "-;");
}

TEST_F(Lending, DevelopersSeeSizesAndLoadTimes) {
  begin("{}");
  AssetLoader* loader = AssetLoader::Instance();
  // Exactly 1024 * 1024 bytes are still shown in kb; 1600000 / 1048576 gives 1.53 mb.
  EXPECT_EQ(loader->GetFileSize(1048576), "1024 kb");
  EXPECT_EQ(loader->GetFileSize(1600000), "1.53 mb");
  eng::Node* panel = eng::create("panel");
  eng::create("child", panel)->add<eng::Component>();
  loader->RecordLoadProfiler(panel, AssetLoader::ComputeComponentCount(panel),
                             AssetLoader::ComputeGameObjectCount(panel), 0.5f);
  loader->RecordLoadProfiler(panel, 7, 8, 1.5f);
  loader->WriteFile();
  const auto lines = split(eng::readFile(eng::writableDir() + "/LoadAssetProfiler1_LoadAsyc.txt"), "\n");
  // One line stands ahead of the two records, and the last line end leaves an empty piece: four in
  // all.
  ASSERT_EQ(lines.size(), 4u);
  EXPECT_EQ(join(splitNonEmpty(lines[1], " "), " "), "panel 7 8 1.5") << "the longest first";
  EXPECT_EQ(join(splitNonEmpty(lines[2], " "), " "), "panel 1 1 0.5");
}

TEST_F(Lending, TemplatesHandTheirDataToHooks) {
  std::string heard;
  AssetJsonBridge::ParseJson = [&](eng::Node* node, const std::string& content) { heard = node->name + content; };
  auto model = eng::Template::read("door", "node 1\nDoor +AssetJsonBridge content=open +AssetBridge\n");
  eng::spawn(model);
  EXPECT_EQ(heard, "Door(Clone)open");
  // The hook is static and refers to a local string, so it has to be cleared before the test
  // returns.
  AssetJsonBridge::ParseJson = nullptr;
}

// Whatever is lent and given back in whatever order: the counts are the sum over what is lent.
TEST_F(Lending, CountsFollowTheGraph) {
  // The fixed seed keeps the graph and the order of calls the same in each run.
  eng::Rng random(7);
  const int bundles = 40;
  std::vector<std::vector<int>> needs(bundles);
  std::string manifest = "{";
  for (int i = 0; i < bundles; i++) {
    std::vector<std::string> names;
    // Needs point to higher numbers only, so there are no rings, and the sum at the end can be
    // made in one pass.
    for (int k = i + 1; k < bundles; k++)
      if (random.next(0, 12) == 0) needs[i].push_back(k), names.push_back(fmt("\"{0}.txt\"", k));
    manifest += fmt("{0}\"{1}.txt\": [{2}]", i ? "," : "", i, join(names, ","));
    if (i % 3) put(fmt("{0}.txt", i), "x");  // the others are missing
  }
  begin(manifest + "}");
  std::vector<int> lent(bundles);
  for (int round = 0; round < 3000; round++) {
    const int i = random.next(0, bundles);
    const std::string name = fmt("{0}.txt", i);
    switch (random.next(0, 6)) {
      case 0:
      case 1: pool->GetObject(name, note()), lent[i]++; break;
      // The text bundles hold no template, so no instance is made and nothing stays lent; lent is
      // left as it is.
      case 2: pool->GetGameObject(name, nullptr); break;
      case 3:
      // A release without a loan must change nothing, so the tally stops at 0, too.
      case 4: pool->Release(name), lent[i] -= lent[i] > 0; break;
      default: engine.step(); pool->OnBeforeEnterScene();
    }
  }
  // Lets open requests finish, so that loans without an instance are given back before the counts
  // are compared.
  engine.step(0.1, 50);
  std::vector<int64_t> expected(bundles);
  for (int i = 0; i < bundles; i++) {
    expected[i] += lent[i];
    // expected[i] is final when it is passed on, as lower numbers came first. With 0 needing 1 and
    // 2, and 1 needing 2, one loan of 0 gives 1 for bundle 1 and 1 + 1 = 2 for bundle 2.
    for (int need : needs[i]) expected[need] += expected[i];
  }
  auto references = ObjectPool::assetReferenceCountDict();
  for (int i = 0; i < bundles; i++) EXPECT_EQ(references->entries.get(fmt("{0}.txt", i)), expected[i]) << i;
}

// Without the strict option and with an empty manifest the pool still answers: the panel is named
// after its file in lower case, the sprite after the name asked for.
TEST(LendingWithoutContent, GivesStandIns) {
  TestEngine engine;
  ObjectPool* pool = ObjectPool::Instance();
  pool->Initialize("", eng::writableDir() + "/", make<BundleMap>(), 60, true);
  std::string panelName, spriteName;
  pool->GetUIGameObject("GUI/Bag/Container_bag.prefab", [&](eng::Node* panel) { panelName = panel->name; });
  pool->GetObject("atlas/cn/icons", [&](auto&) {
    pool->GetAtlasObject("atlas/cn/icons", "sword", [&](auto& sprite) { spriteName = sprite->name; });
  });
  engine.step(0.1, 10);
  EXPECT_EQ(panelName, "container_bag(Clone)");
  EXPECT_EQ(spriteName, "sword");
}

}  // namespace
