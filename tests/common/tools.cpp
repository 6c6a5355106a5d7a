/*
 * Builds small node trees from indented text in a Viewed world and checks what the TessikGOTool
 * helpers find, copy, lay out and shorten in them. Later tests cut a screenshot to the screen and
 * drag a paged list. Results that take a frame, such as trimmed children or a written picture, are
 * read after a step of the world.
 */
#include "common/nodes/TessikGOTool.h"
#include "engine/Rectangle.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/ui/gestures.h"
#include "render/Viewed.h"
#include "ui/widgets/lists/TessikList.h"

using Tool = TessikGOTool;

TEST(NodeTool, SearchesCopiesAndCleans) {
  Viewed world;
  eng::Node* root = world.put("root layer=Wall +eng.BoxCollider\n  a\n    deep off\n    b\n  b @1,2,3");
  EXPECT_EQ(Tool::FindTransformChild(root, "b"), root->child(1));
  EXPECT_EQ(Tool::FindChildByName(root, "b"), root->find("a/b"));
  EXPECT_EQ(Tool::FindChildByName(root, "deep"), nullptr);
  // The root is two levels above a/b, and a limit of 2 does not reach it, while 9 does. "Collider"
  // also finds the BoxCollider.
  EXPECT_EQ(Tool::GetComponentFromParents(root->find("a/b"), "Collider", 2), nullptr);
  EXPECT_EQ(Tool::GetComponentFromParents(root->find("a/b"), "Collider", 9), root->get<eng::BoxCollider>());
  EXPECT_EQ(Tool::CopyGo(root->child(1), 0)->localPos(), Vec3(1, 2, 3));
  EXPECT_EQ(Tool::SimpleClone(root->child(0))->localPos(), Vec3());
  EXPECT_EQ(Tool::AddChild(root)->layer, root->layer);
  Tool::CleanChild(root, 3);
  world.step();
  EXPECT_EQ(root->childCount(), 3);
  EXPECT_EQ(root->child(0)->name, "b");
  EXPECT_EQ(Tool::OffsetPos(1, 1, 1, 1, 0, 0, 1, 0, 0), Vec3(1, 1, 0));
}

TEST(NodeTool, StacksRectanglesAndShortensTexts) {
  Viewed world;
  eng::Node* column =
      world.put("column 100x300\n  a 10x100\n  gap 10x70 @0,-5 off\n  b 10x50\n  c 10x20 \"ab😀cdef\" fs=20");
  Tool::ReLayoutUI(column, 1, -1);
  // The visible a and b take 100 and 50, so c starts at -150. The hidden gap takes no room and
  // keeps its own -5.
  EXPECT_EQ(Tool::GetAnchoredPosY(column->find("c")), -150);
  EXPECT_EQ(Tool::GetAnchoredPosY(column->find("gap")), -5);
  Tool::SetViewActive(column->find("a"), false);
  EXPECT_FALSE(Tool::IsContainUI(column, column->find("a")));
  Tool::SetViewActive(column->find("a"), true);
  EXPECT_EQ(Tool::GetRectSize(column->find("a")), Vec2(100, 300));

  eng::Text* text = column->find("c")->get<eng::Text>();
  EXPECT_EQ(Tool::StripLength(text, 29), "ab");
  // The limit is the measured width of the expected result, so the test holds whatever the widths
  // of the font are.
  Tool::StringEllipsis(text, Tool::GetTextLen(text, "ab😀.."), "..");
  EXPECT_EQ(text->text(), "ab😀..");
  // Even where nothing fits, the suffix stays whole.
  Tool::StringEllipsis(text, 5, "..");
  EXPECT_EQ(text->text(), "..");
}

TEST(NodeTool, AScreenshotIsCutToTheScreen) {
  Viewed world;
  const std::string file = eng::joinPath(eng::writableDir(), "shots/one.png");
  Tool::ScreenShot(1200, -20, 500, 50, file, nullptr);
  world.step();
  const auto picture = eng::Texture::decode(eng::readFile(file));
  EXPECT_EQ(Vec2(picture->width(), picture->height()), Vec2(80, 30));
}

TEST(PagedList, ADragTurnsOnePage) {
  Viewed world;
  world.put(
      "canvas 1280x720 +eng.Canvas +eng.HitTester\n"
      "  list 400x100 img=\"\" +TessikList contentRoot=row moveRoot=row prefabGrid=cell numPerPage=2 "
      "TestLoadGridNum=5\n"
      "    row 400x100 +eng.HorizontalLayout spacing=10.5\n"
      "    cell 180x100 +eng.ElementSize natural=180,100");
  world.step(0.1, 2);
  // A page is two cells of 180 with a spacing counted as 10, so 380. Five cells make three pages:
  // the fourth drag stays at -760, as the first stays at 0.
  for (const auto [way, end] : {Vec2(50, 0), {-50, -380}, {-50, -760}, {-50, -760}, {50, -380}}) {
    eng::drag("list", way, 0);
    world.step(0.1, 15);
    EXPECT_EQ(eng::find("row")->rect()->at().x, end);
  }
}
