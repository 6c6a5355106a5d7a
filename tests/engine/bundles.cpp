#include "engine/assets/Bundle.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/assets.h"
#include "engine/assets/standIns.h"
#include "engine/system/files.h"
#include "engine/templates/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Image.h"
#include "engine/world/AnimationController.h"
#include "kernel/formats/Zip.h"
#include "kernel/text.h"
#include "TestEngine.h"

namespace {
// The folder ends with a slash, so names are simply appended. open() reads at once, unlike
// eng::bundles().open(), which takes a frame.
struct Content {
  explicit Content(const TestEngine& e) : folder(e.options.packagedDir + "/Resources/") {}
  void add(const std::string& name, const std::string& bytes) const { eng::replaceFile(folder + name, bytes); }
  Ref<eng::Bundle> open(const std::string& name) const { return eng::Bundle::read(folder + name); }
  std::string folder;
};
std::string picture(int width, int height) { return eng::Texture::create(width, height)->png(); }
}  // namespace

TEST(Bundles, AreFilesFoldersAndArchives) {
  TestEngine e;
  Content content(e);
  content.add("gui/box.prefab", "node 1\nBox 10x10\n");
  content.add("icons/b.png", picture(3, 2));
  content.add("icons/sub/a.txt", "hello");
  content.add("icons/Z.lua.txt", "return 1");
  // Each line of a pack gives a file a name of its own, and a # begins a comment. The bad pack
  // points out of its folder, so the whole of it must be refused.
  content.add("two.pack", "pack 1\nsecond = icons/sub/a.txt\n# a comment\nfirst = icons/b.png\n");
  content.add("bad.pack", "pack 1\nx = ../../secret\n");
  ZipWriter zip;
  // Added in the wrong order on purpose: the names must come out sorted.
  zip.add("b.txt", "B");
  zip.add("a.txt", "A");
  content.add("all.zip", zip.finish());

  // The result comes with the next frame, even though the file is at hand.
  auto op = eng::bundles().open(content.folder + "gui/box.prefab");
  EXPECT_FALSE(op->done());
  e.step();
  ASSERT_TRUE(op->done());
  auto box = op->result();
  EXPECT_EQ(box->name, "gui/box.prefab");
  EXPECT_EQ(box->main()->name, "Box");
  // An asset is found by its full project path too, with upper and lower case taken as equal.
  EXPECT_EQ(box->load("Assets/Resources/GUI/Box.prefab"), box->main());
  EXPECT_TRUE(cast<eng::Template>(box->main()));

  auto icons = content.open("icons");
  // Names are relative to the folder and sorted by their bytes, so the capital Z comes before b.
  EXPECT_EQ(join(icons->names(), " "), "Z.lua.txt b.png sub/a.txt");
  EXPECT_EQ(icons->load<eng::TextAsset>("Z.lua.txt")->bytes, "return 1");
  // Here the case counts, unlike for the prefab above.
  EXPECT_EQ(icons->load<eng::TextAsset>("z.lua.txt"), nullptr);
  EXPECT_EQ(icons->load<eng::Texture>("b")->width(), 3);
  // One picture answers to two types, and to its name without the ending. As a text it isn't
  // found. That is why three files give four assets below.
  EXPECT_EQ(icons->load<eng::Sprite>("b")->size(), Vec2(3, 2));
  EXPECT_EQ(icons->load<eng::TextAsset>("b"), nullptr);
  EXPECT_EQ(icons->loadAll().size(), 4u) << "a picture is a sprite and a texture";
  EXPECT_EQ(icons->main(), nullptr);

  // A pack keeps the order of its lines, while an archive is sorted.
  EXPECT_EQ(join(content.open("two.pack")->names(), " "), "second first");
  EXPECT_EQ(join(content.open("all.zip")->names(), " "), "a.txt b.txt");
  EXPECT_EQ(content.open("all.zip")->load<eng::TextAsset>("b.txt")->bytes, "B");
  EXPECT_EQ(content.open("bad.pack"), nullptr);
}

TEST(Bundles, ThatAreMissingOrDamagedAreQuietlyNone) {
  eng::Options strict;
  strict.content = "strict";
  TestEngine e(strict);
  Content content(e);
  content.add("half.png", picture(64, 64).substr(0, 20));
  // What a network with a login page sends in place of a file.
  content.add("portal.prefab", "<html>please log in</html>");
  content.add("broken.prefab", "node 1\na \"b\n");
  content.add("broken.zip", "PK\3\4nothing");
  for (const char* name : {"gui/none.prefab", "half.png", "portal.prefab", "broken.prefab", "broken.zip"}) {
    // Cleared for each name, so that the one line counted below belongs to it. The line must name
    // the file.
    eng::clearConsole();
    auto op = eng::bundles().open(content.folder + name);
    e.step();
    EXPECT_TRUE(op->done());
    EXPECT_EQ(op->result(), nullptr) << name;
    auto lines = eng::consoleLines();
    ASSERT_EQ(lines.size(), 1u) << name;
    // The quote in broken.prefab is never closed. That is a mistake in writing, so it is reported
    // as an error, while missing or half-loaded files give a plain line.
    const bool isSlip = name == std::string_view("broken.prefab");  // of an author, who looks for it
    EXPECT_EQ(lines[0].kind, isSlip ? eng::LineKind::Error : eng::LineKind::Plain) << lines[0].text;
    EXPECT_NE(lines[0].text.find(name), std::string::npos) << lines[0].text;
  }
}

TEST(Bundles, MayCloseBeforeTheirAssets) {
  TestEngine e;
  Content content(e);
  content.add("atlas/common/sword.png", picture(5, 5));
  content.add("gui/bag.prefab", "node 1\nBag 100x100\n  Image_a img=sword\n");
  auto atlas = content.open("atlas/common"), bag = content.open("gui/bag.prefab");
  // Spawns the prefab and returns the sprite that its image found by name in the open atlas.
  auto shown = [](const Ref<eng::Asset>& asset) {
    return eng::spawn(asset)->find("Image_a")->get<eng::Image>()->sprite();
  };
  Ref<eng::Sprite> sword = shown(bag->main());
  EXPECT_EQ(sword->size(), Vec2(5, 5));
  EXPECT_EQ(sword, atlas->load<eng::Sprite>("sword"));

  // Released with false, a bundle gives out nothing more, but assets already loaded live on and
  // can still be found. Released with true, it ends them as well, and the handle to the prefab
  // turns empty.
  atlas->release(false);
  EXPECT_EQ(eng::assets().find<eng::Sprite>("sword"), sword) << "found among the living";
  EXPECT_EQ(atlas->load("sword"), nullptr);
  Handle<eng::Asset> main = bag->main();
  bag->release(true);
  EXPECT_FALSE(main);

  auto again = content.open("gui/bag.prefab");
  Ref<eng::Asset> first = again->main();
  // The bundle still remembers the asset it gave out. It has to notice that this one was destroyed
  // and read the file again rather than hand out a dead object.
  eng::destroyNow(first.get());
  EXPECT_NE(again->main(), first) << "a destroyed asset is read anew";
}

TEST(StandIns, TakeThePlaceOfMissingContent) {
  TestEngine e;
  // A path, the type expected for it and the name of the asset. The type follows from the ending
  // or, as for light_0, which has none, from the rest of the path. The name is usually that of the
  // file, but maincamera becomes MainCamera.
  const std::tuple<const char*, const Type*, const char*> cases[] = {
      {"gui/cn/prefab/container_market.prefab", &eng::Template::classType(), "container_market"},
      {"characters/avatar/101/101.prefab", &eng::Template::classType(), "101"},
      {"characters/avatar/101/ani/101.controller", &eng::AnimationController::classType(), "101"},
      {"fx/ui/fx_xunlu.prefab", &eng::Template::classType(), "fx_xunlu"},
      {"global/maincamera.prefab", &eng::Template::classType(), "MainCamera"},
      {"images/bg.png", &eng::Texture::classType(), "bg"},
      {"font/cn/a.ttf", &eng::Font::classType(), "a"},
      {"sound/ui/click.mp3", &eng::SoundClip::classType(), "click"},
      {"scenes/1001/1001_1.scene", &eng::SceneAsset::classType(), "1001_1"},
      {"scenes/1001/light_0", &eng::Texture::classType(), "light_0"},
  };
  for (auto& [name, type, asset] : cases) {
    ASSERT_TRUE(eng::assets().canMake(name)) << name;
    auto main = eng::Bundle::read(e.options.writableDir + "/Resources/" + name)->main();
    ASSERT_TRUE(main) << name;
    EXPECT_EQ(&main->type(), type) << name;
    EXPECT_EQ(main->name, asset);
  }
  for (const char* data : {"luaasset/main.folder", "data/pbufs/map.pbuf", "atlas/cn/other.json", "spaces/1.xml"})
    EXPECT_FALSE(eng::assets().canMake(data)) << data;
  EXPECT_EQ(eng::Bundle::read("shader.folder")->names().size(), 0u);
  // A missing atlas has a sprite of 64 by 64 for a name nobody listed, so images that ask for it
  // still get a size.
  EXPECT_EQ(eng::Bundle::read("x/Resources/atlas/cn/items")->load<eng::Sprite>("any")->size(), Vec2(64, 64));
}

TEST(StandIns, PassTheirCheck) {
  TestEngine e;
  for (const char* name : {"Dialog/ConfirmBox", "Dialog/Container_UpdateMessageBox", "Dialog/ProgressBar",
                           "Dialog/MovieCamera", "Icon", "Cube", "Global/MainCamera", "Global/UIModelCamera"}) {
    // check() returns its complaints as lines, so an empty text means there were none. Joined like
    // this, a failure prints them.
    EXPECT_EQ(join(eng::check(name, *eng::builtInText(name)), "\n"), "");
    EXPECT_TRUE(eng::spawn(eng::resources().load(name)));
  }
}

TEST(Resources, ComeFromThePackageFirst) {
  TestEngine e;
  EXPECT_EQ(eng::resources().load("nothing"), nullptr);
  EXPECT_TRUE(cast<eng::TextAsset>(eng::resources().load("system_config_pc"))->bytes.find("releaseMode") !=
              std::string::npos);
  // A file in the package under the same name must win over the built-in one; its root has another
  // name, which tells the two apart.
  eng::replaceFile(e.options.packagedDir + "/builtin/Dialog/ConfirmBox.prefab", "node 1\nOwn\n");
  EXPECT_EQ(eng::resources().load("Dialog/ConfirmBox")->name, "Own");
}

TEST(Boot, ConfirmBoxTakesClicks) {
  TestEngine e;
  auto box = eng::spawn(eng::resources().load("Dialog/ConfirmBox"));
  int clicks = 0;
  box->find("Canvas/btnConfirm")->get<eng::Button>()->clicked.add([&] { ++clicks; });
  e.step();
  // The path begins with the name of the spawned copy, which has (Clone) added. The step before
  // lets the box be laid out, and the step after delivers the tap.
  eng::tap("ConfirmBox(Clone)/Canvas/btnConfirm");
  e.step(0.033);
  EXPECT_EQ(clicks, 1);
}
