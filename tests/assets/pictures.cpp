/*
 * Tests web pictures, and atlas sprites shown on holder nodes under a cell. The first group serves
 * pictures from a test host and uses widths and request counts to tell whether an answer came from
 * memory, a stored file or the web. The second writes an atlas description with small pictures,
 * then checks the holders' places, their order and the references counted for each atlas. Loading
 * goes on over later frames, so the tests wait with eventually() before looking at results.
 */
#include "assets/CustomPicture.h"
#include "assets/TessikAtlasUtils.h"
#include "Content.h"
#include "core/Global.h"
#include "engine/Rectangle.h"
#include "kernel/format.h"
#include "server/HttpHost.h"
#include "tests/shared/TestTables.h"

namespace {

struct WebPictures : Content {
  HttpHost host;
  CustomPicture* pictures = CustomPicture::Instance();
  std::string got;
  auto note(const std::string& who) {
    return [this, who](const std::string&, const Ref<eng::Texture>& picture) {
      // The width shows which copy was delivered, as the tests give each source its own.
      got += fmt("{0} {1};", who, picture->width());
    };
  }
  static std::string picture(int width) { return eng::Texture::create(width, 20)->png(); }
  size_t requests() const { return host.requests().size(); }
  std::string stored(const std::string& url) { return pictures->ConvertLocalPath(url); }
};

TEST_F(WebPictures, AreLoadedOnceForAllWhoAsk) {
  host.answer("/a", picture(30));
  const std::string url = host.url("/a");
  for (const char* who : {"x", "y"}) pictures->LoadAsyncPicture(url, note(who), CustomPictureSaveMode::MemoryCache);
  // Stands between the good listeners: z must still be answered after this one throws.
  pictures->LoadAsyncPicture(
      url, [](auto&, auto&) { throw Error("a bad listener"); }, 1);
  // Joins a download that began with MemoryCache, and the file must still be stored at the end.
  pictures->LoadAsyncPicture(url, note("z"), CustomPictureSaveMode::LocalSave);
  ASSERT_TRUE(eventually([&] { return !got.empty(); }));
  EXPECT_EQ(got, "x 30;y 30;z 30;");
  // Answered inside the call, as no step runs before the next check.
  pictures->LoadAsyncPicture(url, note("now"), 1);
  EXPECT_EQ(got, "x 30;y 30;z 30;now 30;");
  EXPECT_EQ(requests(), 1u);
  EXPECT_TRUE(eng::fileExists(stored(url)));
  engine.step(121);
  pictures->LoadAsyncPicture(url, note("later"), 1);
  EXPECT_TRUE(got.ends_with("later 30;")) << "kept for the run";
}

TEST_F(WebPictures, ComeFromTheDeviceUntilTheirFileIsBad) {
  host.answer("/a", picture(30));
  const std::string url = host.url("/a");
  // The device holds a picture 40 wide and the host one 30 wide, so "x 40" proves that the file
  // was used.
  eng::replaceFile(stored(url), picture(40));
  pictures->LoadAsyncPicture(url, note("x"), CustomPictureSaveMode::LocalSave);
  ASSERT_TRUE(eventually([&] { return got == "x 40;"; }));
  // After this step the picture no longer comes from memory. Otherwise y would get 40 again and
  // the damaged file would go unnoticed.
  engine.step(121);
  eng::replaceFile(stored(url), "damaged");
  pictures->LoadAsyncPicture(url, note("y"), CustomPictureSaveMode::LocalSave);
  ASSERT_TRUE(eventually([&] { return got == "x 40;y 30;"; }));
  // The download has also replaced the damaged file, byte for byte.
  EXPECT_EQ(eng::readFile(stored(url)), picture(30));
  pictures->DeleteLocalCache(url);
  EXPECT_FALSE(eng::fileExists(stored(url)));
}

TEST_F(WebPictures, ThatCannotBeHadAnswerNobody) {
  const std::string secret = eng::writableDir() + "/secret.png";
  eng::replaceFile(secret, picture(30));
  host.answer("/small", eng::Texture::create(8, 8)->png());
  host.answer("/large", std::string(9 << 20, 'x'));
  // The first three addresses must cause no request at all. The rest add up to 6: four for /none,
  // one for /small and one for /large.
  for (const std::string& url :
       {"file://" + secret, secret, std::string(), host.url("/none"), host.url("/small"), host.url("/large")})
    pictures->LoadAsyncPicture(url, note(url), CustomPictureSaveMode::LocalSave);
  ASSERT_TRUE(eventually([&] { return requests() == 6; })) << "a failed download is tried four times, others once";
  // Fifty more steps give a late retry the time to show itself in the count.
  engine.step(0.1, 50);
  EXPECT_EQ(requests(), 6u);
  EXPECT_EQ(got, "");
  host.answer("/none", picture(30));
  // This call brings no listener of its own. The one left from the failed round, which is named
  // after its address, gets the answer.
  pictures->LoadAsyncPicture(host.url("/none"), nullptr, 1);
  EXPECT_TRUE(eventually([&] { return got == host.url("/none") + " 30;"; })) << "those who still wait";
}

struct Atlases : Content {
  eng::Node* cell = eng::create("cell");
  std::string got;
  TessikAtlasUtils::HolderAnswer note = [this](eng::Node* holder) { got += holder->name + ";"; };

  void SetUp() override {
    // The odd width shows that each axis has its own scale and that results come out whole, as in
    // the places checked below.
    cell->makeRect().extra({49.5f, 50});
    begin(R"({"atlas/cn/atlas.json": [], "atlas/cn/icons": [], "devado2/atlas/cn/devadoatlas.json": []})");
    // After the atlas path come x, y, width and height in the whole picture, then the size of that
    // whole. "short" lacks most of these and "flat" has a whole width of 0, which can't be divided
    // by.
    put("atlas/cn/atlas.json", R"({
        "sword": ["atlas/cn/icons", "10", "20", "30", "40", "100", "100"],
        "frame": ["atlas/cn/icons", "0", "0", "10", "10", "10", "10"],
        "short": ["atlas/cn/icons", "10"], "flat": ["atlas/cn/icons", "0", "0", "1", "1", "0", "5"]})");
    for (const char* name : {"sword", "frame"})
      put(fmt("atlas/cn/icons/{0}.png", name), eng::Texture::create(30, 40)->png());
  }
  eng::Image* imageOf(const std::string& holder) { return cell->find(holder)->get<eng::Image>(); }
};

TEST_F(Atlases, SpritesLieWhereTheyLayInTheWholePicture) {
  TessikAtlasUtils::AddSpriteWithCallback(cell, "sword", note);
  // The holder is there at once but stays invisible until its sprite has arrived.
  EXPECT_EQ(imageOf("holder")->alpha(), 0);
  ASSERT_TRUE(eventually([&] { return !got.empty(); }));
  EXPECT_EQ(imageOf("holder")->sprite()->name, "sword");
  EXPECT_EQ(imageOf("holder")->alpha(), 1);
  EXPECT_EQ(imageOf("holder")->material()->texture("_MainTex")->width(), 128);
  const eng::Rectangle& holder = *cell->find("holder")->rect();
  // x is 10 * 49.5 / 100 = 4.95, which becomes 5. y is 20 * 50 / 100 = 10, negative because it
  // counts downwards. The size follows in the same way from 30 and 40.
  EXPECT_EQ(holder.at(), Vec2(5, -10));
  EXPECT_EQ(holder.size(), Vec2(15, 20));
  EXPECT_EQ(TessikAtlasUtils::GetAtlasPrefabPath("sword"), "atlas/cn/icons");
  // Unusable entries give an empty path, and joining the two checks both at once.
  EXPECT_EQ(TessikAtlasUtils::GetAtlasPrefabPath("short") + TessikAtlasUtils::GetAtlasPrefabPath("flat"), "");
  EXPECT_FALSE(pool->IsActiveObject("atlas/cn/atlas.json")) << "given back";
}

TEST_F(Atlases, OnlyTheNewestSpriteIsShown) {
  TestTables tables;
  tables.row("icon_item", 7, "icon = 'sword', bg = 'frame'");
  // AddIcon replaces this request before it is answered, so "old;" must not turn up in got.
  TessikAtlasUtils::AddSpriteWithCallback(cell, "frame", [&](auto*) { got += "old;"; });
  TessikAtlasUtils::AddIcon(cell, 7, 0, note);
  // "holder;" has 7 characters and "bg_holder;" has 10, so 17 means that both have answered.
  ASSERT_TRUE(eventually([&] { return got.size() >= 17; }));
  EXPECT_EQ(got, "holder;bg_holder;") << "in the order of their making";
  EXPECT_EQ(cell->child(0)->name, "bg_holder") << "behind the icon";
  EXPECT_EQ(TessikAtlasUtils::referenceDict()->entries["atlas/cn/icons"], 2);

  eng::Node* holder = cell->find("holder");
  TessikAtlasUtils::RemoveSprite(cell);
  EXPECT_FALSE(holder->activeSelf());
  TessikAtlasUtils::AddSprite(cell, "sword");
  // RemoveSprite only hides the holder, and the next AddSprite uses the same node again. The
  // background stays hidden, since a plain sprite has none.
  EXPECT_EQ(cell->find("holder"), holder);
  EXPECT_FALSE(cell->find("bg_holder")->activeSelf());
  ASSERT_TRUE(eventually([&] { return imageOf("holder")->alpha() == 1; }));
  TessikAtlasUtils::DecreaseReference("", 7, 0);
  TessikAtlasUtils::DecreaseReference("unknown", 0, 0);
  EXPECT_EQ(TessikAtlasUtils::referenceDict()->entries["atlas/cn/icons"], 1);
  TessikAtlasUtils::DecreaseReference("sword", 0, 0);
  // Dropping the last reference removes the entry itself instead of leaving it at 0.
  EXPECT_EQ(TessikAtlasUtils::referenceDict()->size(), 0u);
  TessikAtlasUtils::DestroySprite(cell);
  EXPECT_EQ(cell->childCount(), 0);
  // Added before the step in which the destroyed nodes go, so it must get a new holder.
  TessikAtlasUtils::AddSprite(cell, "sword");
  engine.step();
  EXPECT_EQ(cell->childCount(), 1) << "it doesn't go with the old holder";
}

TEST_F(Atlases, TheOtherBrandHasItsOwnSprites) {
  Global::isDevado = true;
  put("devado2/atlas/cn/devadoatlas.json", R"({"sword": ["atlas/cn/icons", "0", "0", "30", "40", "60", "80"]})");
  TessikAtlasUtils::AddSpriteWithCallback(cell, "sword", note);
  ASSERT_TRUE(eventually([&] { return !got.empty(); }));
  EXPECT_EQ(cell->find("holder")->rect()->at(), Vec2());
  // 30 * 49.5 / 60 = 24.75 becomes 25, and 40 * 50 / 80 is 25.
  EXPECT_EQ(cell->find("holder")->rect()->size(), Vec2(25, 25));
}

TEST_F(Atlases, WithoutADescriptionNothingIsShown) {
  put("atlas/cn/atlas.json", "[\"damaged");
  TessikAtlasUtils::AddSprite(cell, "sword");
  eng::Node* other = eng::create("other");
  TessikAtlasUtils::AddSprite(other, "sword");
  // This cell ends while its sprite is still awaited, and the late outcome must cope with that.
  eng::destroy(other);
  engine.step(0.1, 20);
  EXPECT_EQ(imageOf("holder")->alpha(), 0);
  // Two requests met the same damaged description, yet it is reported once.
  EXPECT_EQ(errors().size(), 1u);

  // Pictures are put side by side: 3 + 4 = 7.
  EXPECT_EQ(TessikAtlasUtils().MergeImage({eng::Texture::create(3, 2), eng::Texture::create(4, 5)})->width(), 7);
}

}  // namespace
