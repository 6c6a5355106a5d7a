/*
 * Draws small trees of nodes and checks the pixels, the number of draw calls and the console lines
 * that result. In most tests Shots spawns a tree from text, shoots it and gives the box around the
 * pixels of one colour, "r" for red and "rgb" for white. The later tests press on what is shared
 * between frames: meshes that should be kept, and the room for pictures and letters when it runs
 * out. The last one starts an engine for each case, as its options differ.
 */
#include "engine/assets/AssetLibrary.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/ui/Text.h"
#include "Shots.h"
#include "tests/shared/TestPanel.h"

TEST(WindowInterface, PixelsAreWhereTheTreeSays) {
  // The masks show how boxes combine: one from 10,10 to 30,30 and an inner one that starts at
  // 20,15 leave 10x15 at 20,15. The turned mask swings about its upper left corner, so 40x10 at
  // 50,50 stands upright from 10 to 50; the mirrored one reaches from 50 back to 10.
  const struct {
    const char* what;
    const char* lines;
    // Counted down from the top, while the tree counts up: @10,-5 is 5 below the upper edge. An
    // empty box means that no red may show at all.
    Rect red;
  } cases[] = {
      {"a plain image", "  a 30x20 @10,-5 c=ff0000", {10, 5, 30, 20}},
      {"later siblings cover", "  a 30x20 c=ff0000\n  b 10x20 c=00ff00", {10, 0, 20, 20}},
      {"a higher order covers",
       "  a 10x20 c=00ff00 +eng.Canvas ownSorting=true order=1\n  b 30x20 c=ff0000",
       {10, 0, 20, 20}},
      {"a canvas that is off",
       "  a +eng.Canvas enabled=false\n    b +eng.Canvas ownSorting=true\n      c c=ff0000",
       {}},
      {"a mask", "  m 20x20 @10,-10 +eng.Mask\n    a 90x90 @-5,5 c=ff0000", {10, 10, 20, 20}},
      {"a mask ends with its tree", "  m 20x20 +eng.Mask\n  a 10x10 @50,-50 c=ff0000", {50, 50, 10, 10}},
      {"two masks",
       "  m 20x20 @10,-10 +eng.Mask\n    n 50x50 @10,-5 +eng.Mask\n      a 99x99 @-30,30 c=ff0000",
       {20, 15, 10, 15}},
      {"a mask above a sorted canvas",
       "  m 20x20 +eng.Mask\n    a 90x90 c=ff0000 +eng.Canvas ownSorting=true",
       {0, 0, 20, 20}},
      {"an empty mask", "  m 0x20 +eng.Mask\n    a 90x90 c=ff0000", {}},
      {"a turned mask", "  m 40x10 @50,-50 rot=0,0,90 +eng.Mask\n    a 99x99 @-20,20 c=ff0000", {50, 10, 10, 40}},
      {"a mirrored mask", "  m 40x10 @50,-50 scale=-1,1,1 +eng.Mask\n    a 99x99 @-20,20 c=ff0000", {10, 50, 40, 10}},
      {"a bar", "  a 80x10 c=ff0000 +eng.Image sprite=white kind=Filled fill=Horizontal amount=0.25", {0, 0, 20, 10}},
      {"a clock", "  a 80x80 c=ff0000 +eng.Image sprite=white kind=Filled origin=2 amount=0.25", {40, 0, 40, 40}},
      {"a shadow", "  a 10x10 c=00ff00 +eng.Shadow color=ff0000 distance=20,-5", {20, 5, 10, 10}},
  };
  Shots e;
  for (auto& c : cases) {
    eng::Node* root = e.show(std::string("root 100x100 +eng.Canvas\n") + c.lines);
    e.shoot();
    EXPECT_EQ(e.boxOf("r"), c.red) << c.what;
    // Removed at once, so that the next case isn't drawn on top of this one.
    eng::destroyNow(root);
  }
}

TEST(WindowInterface, TextIsDrawnWhereItIsMeasured) {
  Shots e({720, 720});
  eng::Node* root = e.show("root 720x720 +eng.Canvas\n  txt 700x60 @10,0 fs=40 \"Will <color=#f00>世界</color>\"");
  auto text = root->find("txt")->get<eng::Text>();
  e.shoot();
  const Rect tagged = e.boxOf("r"), plain = e.boxOf("rgb");
  EXPECT_NEAR(tagged.max().x, 10 + text->naturalWidth(), 3);
  // Two square characters at a font size of 40 make 80.
  EXPECT_NEAR(tagged.width, 80, 5);
  EXPECT_LT(plain.max().x, tagged.x);
  EXPECT_NEAR(tagged.centre().y, text->naturalHeight() / 2, 3);

  text->text("L");
  e.shoot();
  const Rect letter = e.boxOf("rgb");
  // The foot of an L is lit at the lower right and its upper right is empty; turned over or
  // mirrored it would fail one of the two checks. Two pixels inwards avoid the soft edge.
  EXPECT_EQ(e.at(letter.max().x - 2, letter.max().y - 2), "rgb") << "upright, and not mirrored";
  EXPECT_EQ(e.at(letter.max().x - 2, letter.y + 2), "");
}

TEST(WindowInterface, ChangedTexturesAndPivotsShow) {
  Shots e;
  eng::Node* node = e.show("root 100x100 +eng.Canvas\n  a 20x20 @50,-50 +eng.RawImage")->find("a");
  auto texture = eng::Texture::create(1, 1, {0, 255, 0});
  node->get<eng::RawImage>()->texture(texture);
  e.shoot();
  // The texture has already been drawn in green, so this checks that a later change to its pixels
  // reaches the screen.
  texture->at(0, 0) = {255, 0, 0};
  node->rect()->pivot({1, 0});
  e.shoot();
  // The lower right corner now hangs at 50,50, so the 20x20 box begins at 30,30.
  EXPECT_EQ(e.boxOf("r"), Rect(30, 30, 20, 20));
}

TEST(WindowInterface, ACrowdedPanelIsOneCallAndRestsWhileNothingChanges) {
  Shots e({720, 1440});
  eng::Node* root = spawnCrowdedPanel();
  e.shoot();
  // The counter runs on across frames, so only a difference says anything: moving a cell must add
  // no mesh.
  const uint64_t built = eng::Graphic::meshesBuilt;
  root->find("mask/cell")->rect()->at({5, 5});
  e.shoot();
  EXPECT_EQ(eng::drawCalls(), 1);
  EXPECT_EQ(eng::Graphic::meshesBuilt, built);
}

TEST(WindowInterface, AFullSheetIsRenewed) {
  Shots e({100, 720});
  auto image = e.show("root 100x100 +eng.Canvas\n  a 20x20 c=ff0000 +eng.RawImage\n  txt @0,-40 \"Hello\"")
                   ->below<eng::RawImage>()[0];
  e.shoot();
  const Rect word = e.boxOf("rgb");
  for (int i = 0; i < 60; i++) {
    // Each picture is shown once and then given up. Together the 60 have 3.9 million pixels,
    // though only the last is still in use at the end.
    image->texture(eng::Texture::create(256, 256, {255, 0, 0}));
    eng::takeShot();
  }
  e.shoot();
  // The last picture and the word must share one call again, and the word must look as before.
  EXPECT_EQ(eng::drawCalls(), 1);
  EXPECT_EQ(e.boxOf("r"), Rect(0, 0, 20, 20));
  EXPECT_EQ(e.boxOf("rgb"), word);
}

TEST(WindowInterface, IconsWithoutRoomCostOneMorePaintingAndNoLetter) {
  Shots e({100, 720});
  eng::Node* root = e.show("root 100x720 +eng.Canvas\n  txt @0,-40 \"Hello\"");
  e.shoot();
  const Rect word = e.boxOf("rgb");
  for (int i = 0; i < 40; i++) {
    eng::Node* icon = eng::create("icon", root);
    // Unlike the pictures given up one by one above, these 40 are all in use at once, so no
    // renewal can make room for them.
    icon->add<eng::RawImage>()->texture(eng::Texture::create(256, 256, {255, 0, 0}));
    icon->makeRect().size({1, 1});
  }
  e.shoot();
  const int calls = eng::drawCalls();
  e.shoot();
  EXPECT_GT(eng::drawCalls(), 2) << "not all fit";
  // The frame that runs out of room is painted a second time, hence twice the calls; the next
  // frame is painted only once.
  EXPECT_EQ(calls, 2 * eng::drawCalls());
  EXPECT_EQ(e.boxOf("rgb"), word);
}

TEST(WindowInterface, AThousandCharactersFitAndThoseOutOfSightTakeNoRoom) {
  Shots e({1080, 1920});
  const auto lastWord = [&](const std::string& before) {
    eng::Node* root =
        e.show("root 1080x1080 +eng.Canvas\n" + before + "  txt 200x60 @0,-900 fs=40 c=ff0000 \"Will\"\n");
    e.shoot();
    // Only the second frame is counted, since the first may be painted again while new characters
    // find their room.
    e.shoot();
    EXPECT_EQ(eng::drawCalls(), 1) << "painted once";
    eng::destroyNow(root);
    return e.boxOf("r");
  };
  const Rect alone = lastWord("");
  // Without this, a word that is never drawn would equal itself in all the comparisons below.
  EXPECT_GT(alone.width, 60);
  // The mask is one unit high, so the characters below it are out of sight and may not push out
  // the word.
  EXPECT_EQ(lastWord("  all 1000x1 +eng.Mask\n" + manyCharacters(0x4E00)), alone);
  for (int panel = 0; panel < 2; panel++)
    EXPECT_EQ(lastWord("  all 1000x800\n" + manyCharacters(0x5200 + panel * 1000)), alone) << panel;
}

TEST(WindowInterface, WhatIsMissingCostsOneLine) {
  const struct {
    const char *option, *value, *text, *line;
  } cases[] = {{"font", "/no/such/font", "Hello", "No texts are drawn"},
               {"font", "/proc/self/exe", "Hello", "No texts are drawn"},
               {"seed", "1", "\uE000\uE001", "The font lacks characters"},
               {"seed", "1", "\uFEE1\u0645", nullptr},  // Arabic comes from the spare font
               {"window", "auto", "Hello", "without a window: there is no display"},
               {"screen", "1,1", "Hello", nullptr}};
  // With neither variable set, the "auto" case finds no display to open a window on.
  unsetenv("DISPLAY");
  unsetenv("WAYLAND_DISPLAY");
  for (auto& c : cases) {
    SCOPED_TRACE(c.value);
    TemporaryFolder folder;
    eng::Options options{.writableDir = folder.path, .screen = {100, 100}, .prefs = "memory"};
    // Comes after the defaults, so the case's value wins: "1,1" replaces the screen of 100x100.
    options.set(c.option, c.value);
    // Cleared before the engine starts, because a line written during its start counts too.
    eng::clearConsole();
    eng::Engine engine(options);
    eng::spawn(eng::Template::read("a", fmt("node 1\nroot 9x9 c=ff0000 +eng.Canvas\n  txt \"{0}\"", c.text)));
    engine.step();
    EXPECT_EQ(eng::takeShot()->at(0, 0).r, 255);
    EXPECT_EQ(eng::consoleLines().size(), c.line ? 1u : 0u);
    EXPECT_TRUE(!c.line || eng::consoleHas(c.line));
  }
}
