/*
 * Checks that sprites described in text can be drawn, packed and told apart, and that panels grown
 * from mere names stay usable. The practice content is drawn whole on one sheet, while damaged
 * lines and packing use small descriptions of their own. The packed files are read back through
 * Bundle, so writing and reading are tested together. The last test asks for parts by path and
 * judges the places they are given.
 */
#include "engine/assets/Skin.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/Bundle.h"
#include "engine/ChildOf.h"
#include "engine/templates/wordLines.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/ui/Text.h"
#include "Shots.h"
#include "tools/pack/packSkin.h"

static eng::Options withPracticeSkin() {
  eng::Options options;
  options.packagedDir = std::string(kProjectDir) + "/practice";
  return options;
}

// SHOTS=folder ./test Skin shows them all.
TEST(Skin, EverySpriteOfThePracticeContentIsDrawn) {
  Shots e({1200, 900}, withPracticeSkin());
  std::string lines = "root 1200x900 img=backdrop +eng.Canvas\n";
  lines += "  txt 300x40 @800,-850 \"+1205\" c=ffc94d +eng.Text font=digits\n";
  int count = 0;
  for (const std::string& name : eng::skin().names()) {
    const auto sprite = eng::skin().sprite(name);
    // A sprite that can't be made stops the test here, before its size is read.
    ASSERT_TRUE(sprite) << name;
    // Sprites with a border can be stretched, so they are shown 88 wide; the others keep their own
    // size.
    const Vec2 size = sprite->border.same({}) ? sprite->size() : Vec2(88, sprite->box.height);
    // Twelve to a row in cells of 100: number 13 goes to 106,104. The count goes up only after x
    // has used it.
    const int x = count % 12 * 100 + 6, y = count++ / 12 * 100 + 4;
    lines += fmt("  a {0}x{1} @{2},-{3} img={4}\n", size.x, size.y, x, y, name);
    lines += fmt("  a 100x20 @{0},-{1} fs=14 \"{2}\"\n", x, y + 78, name);
  }
  const auto digits = e.show(lines)->find("txt")->all<eng::Text>().back();
  e.shoot();
  EXPECT_EQ(digits->font()->pictures.size(), 12u);
  // Four characters but three widths: the font has no picture for "?", so it adds nothing.
  EXPECT_EQ(eng::naturalWidth("-12?", digits->settings()), 20 + 26 + 26);
  // The first line is looked up only if the check fails, and then there is one.
  EXPECT_TRUE(eng::consoleLines().empty()) << eng::consoleLines()[0].text;
}

TEST(Skin, NoFileOfThePracticeContentDescribesTheSpriteOfAnother) {
  TestEngine e;
  std::set<std::string> described;
  for (const std::string& file : eng::listFiles(std::string(kProjectDir) + "/practice/skin", "*.txt"))
    for (const eng::WordLine& line : eng::readWordLines(eng::readFile(file)))
      EXPECT_TRUE(described.insert(line.name).second) << file << ": " << line.name;
}

TEST(Skin, ADamagedLineCostsOneSpriteAndOneLine) {
  TestEngine e;
  for (std::string line :
       {"", "0x4", "99999x1", "8x8 box=1", "8x8 poly=1,2,3", "8x8 c=red", "8x8 what", "8x8 like=bad"}) {
    // A new skin for each line, so that no earlier "bad" answers for this one.
    eng::renewSingle<eng::Skin>();
    eng::clearConsole();
    eng::skin().add("skin 1\nbad " + line);
    EXPECT_FALSE(eng::skin().sprite("bad")) << line;
    // The grey variant of a damaged sprite is missing too, but asking for it must not add a second
    // line to the console.
    EXPECT_FALSE(eng::skin().sprite("bad_grey"));
    EXPECT_EQ(eng::consoleLines().size(), 1u) << line;
  }
}

TEST(Skin, PackedItIsAnAtlasWithItsIndexAndSounds) {
  TestEngine e;
  // The box fills only the upper 10 of the 20 rows. Textures count from below, so row 15 is red
  // and row 5 stays clear.
  eng::replaceFile(eng::packagedDir() + "/skin/a.txt", "skin 1\ncoin 10x20 c=ff0000 box=0,0,10,10");
  eng::replaceFile(eng::packagedDir() + "/skin/a.tones", "# two notes\nsound/a.mp3 440:0.25 0:0.5");
  packAtlas(e / "Resources", "kr");
  packTones(e / "Resources");
  EXPECT_TRUE(contains(eng::readFile(e / "Resources/atlas/kr/atlas.json"),
                       R"("coin": ["atlas/kr/skin.prefab", "0", "0", "1", "1", "1", "1"])"));
  const auto coin = eng::Bundle::read(e / "Resources/atlas/kr/skin.prefab")->load<eng::Sprite>("coin");
  EXPECT_EQ(coin->texture->at(5, 15), Color32(255, 0, 0));
  EXPECT_EQ(coin->texture->at(5, 5).a, 0);
  // The two notes follow each other: 0.25 + 0.5 seconds.
  EXPECT_NEAR(cast<eng::SoundClip>(eng::Bundle::read(e / "Resources/sound/a.mp3")->main())->length(), 0.75, 0.001);
}

TEST(GrownPanels, PartsDontOverlapAndAllCanBeReached) {
  Shots e({720, 1440});
  eng::create("events")->add<eng::EventSystem>();
  eng::Node* root = e.show("root 720x1440 +eng.Canvas +eng.HitTester");
  eng::Node* panel = eng::spawn(eng::Bundle::read("Resources/gui/container_market.prefab")->main(), root);
  std::vector<eng::Node*> parts;
  for (const char* path :
       {"Container_top/Label_txtTitle", "Container_top/Button_close", "ToggleGroup_tabs/Toggle_buy",
        "ToggleGroup_tabs/Toggle_sell", "Input_search", "Image_icon", "ProgressBar_exp", "ScrollView_goods",
        "Container_top/Container_money/Label_txtAVeryLongNameThatDoesNotFitIntoItsPlaceAtAll", "Slider_count",
        "Button_buy", "Button_buy/Image_cost", "ScrollView_more", "List_rewards", "Button_last"})
    parts.push_back(eng::findOrGrow(*panel, path));
  e.shoot();
  for (eng::Node* a : parts) {
    const Rect box = a->rect()->boxIn(*panel);
    EXPECT_TRUE(box.x >= 0 && box.max().x <= 720) << a->name;
    // Parts are also held against their own children: the cost image may not lie on the button
    // that contains it.
    for (eng::Node* b : parts) EXPECT_TRUE(a == b || !box.overlaps(b->rect()->boxIn(*panel))) << a->name << b->name;
  }
  EXPECT_EQ(panel->find("Button_buy/label")->get<eng::Text>()->text(), "") << "its name is only drawn";

  // Here y goes down from 0 at the top of the panel, so -1440 is the lower edge of the screen and
  // the last button starts out of sight.
  EXPECT_LT(parts.back()->rect()->boxIn(*panel).y, -1440);
  eng::input().turnWheel({360, 700}, -100);
  e.shoot();
  // The wheel turns further than the panel can go. It stops at the end, with the last button 20
  // above the lower edge.
  EXPECT_NEAR(parts.back()->rect()->boxIn(*panel).y, -1420, 1);
}
