/*
 * Checks where layouts put their children and how large texts and parents become. A shared fixture
 * makes a parent of 300 x 200, and places are read as text from its upper left corner. No frame is
 * stepped between a change and its check: asking for a place or a size must already give the new
 * arrangement.
 */
#include "engine/Rectangle.h"
#include "engine/ui/ElementSize.h"
#include "engine/ui/FitToContent.h"
#include "engine/ui/GridLayout.h"
#include "engine/ui/LineLayout.h"
#include "engine/ui/Text.h"
#include "TestEngine.h"

namespace {
// Parents of 300 x 200 with children of these sizes.
struct LaidOut : TestEngine {
  eng::Node* parent = eng::create("parent");
  LaidOut() { parent->makeRect().extra({300, 200}); }
  void add(std::initializer_list<Vec2> sizes) {
    for (Vec2 size : sizes) eng::create("child", parent)->makeRect().extra(size);
  }
  // Upper left corners and sizes: "x,y wxh".
  std::string places() {
    std::string all;
    for (int i = 0; i < parent->childCount(); i++) {
      Rect box = parent->child(i)->rect()->boxIn(*parent);
      // Boxes have their y at the lower edge and count upwards, so the upper edge is y + height,
      // negated to count down from the top.
      all += toText(box.x) + "," + toText(-(box.y + box.height)) + " " + toText(box.width) + "x" + toText(box.height) +
             " ";
    }
    return all;
  }
};
}  // namespace

TEST(Layouts, PutChildrenInLines) {
  struct Case {
    const char* places;
    void (*set)(eng::LineLayout&);
  };
  using L = eng::LineLayout;
  for (const Case& c : {
           // Children of 50 and 30 width stand side by side. With padding and spacing the second
           // starts at 10 + 50 + 4 = 64; centred, the first starts at (300 - 80) / 2 = 110;
           // stretched, the 220 left over are shared equally, giving 160 and 140.
           Case{"0,0 50x20 50,0 30x40 ", [](L&) {}},
           {"10,5 50x20 64,5 30x40 ",
            [](L& l) {
              l.padding({10, 0, 0, 5}), l.spacing(4);
            }},
           {"110,90 50x20 160,80 30x40 ", [](L& l) { l.align(4); }},
           {"0,0 160x200 160,0 140x200 ", [](L& l) { l.stretch(true); }},
       }) {
    LaidOut f;
    f.add({{50, 20}, {30, 40}});
    c.set(*f.parent->add<eng::HorizontalLayout>());
    EXPECT_EQ(f.places(), c.places);
  }
  LaidOut f;
  f.add({{50, 20}, {30, 40}});
  // Alignment 8 is the lower right: the column of 20 + 40 starts at 200 - 60 = 140.
  f.parent->add<eng::VerticalLayout>()->align(8);
  EXPECT_EQ(f.places(), "250,140 50x20 270,160 30x40 ");
}

TEST(Layouts, FollowEveryChangeAtOnce) {
  LaidOut f;
  f.add({{50, 20}, {30, 40}, {10, 10}});
  auto layout = f.parent->add<eng::HorizontalLayout>();
  EXPECT_EQ(f.places(), "0,0 50x20 50,0 30x40 80,0 10x10 ");
  f.parent->child(0)->active(false);
  // An inactive child takes no room, so just the 30 of the second lie before the third.
  EXPECT_EQ(f.parent->child(2)->rect()->at().x, 30);
  f.parent->child(0)->active(true);
  // Moves the child to the end, which changes the numbers of the others: child 0 is now the one of
  // 30 x 40.
  f.parent->child(0)->last();
  EXPECT_EQ(f.places(), "0,0 30x40 30,0 10x10 40,0 50x20 ");
  f.parent->child(0)->rect()->setWidth(100);
  EXPECT_EQ(f.parent->child(2)->rect()->at().x, 110);
  // An ignored child keeps its place in the tree but not in the line.
  f.parent->child(1)->add<eng::ElementSize>()->ignored(true);
  EXPECT_EQ(f.parent->child(2)->rect()->at().x, 100);
  layout->spacing(7);
  // One gap of 7, since the ignored child gets none.
  EXPECT_EQ(f.parent->child(2)->rect()->at().x, 107);
  layout->enabled(false);
  // With the layout off, a place set by hand stays.
  f.parent->child(2)->rect()->at({1, 2});
  EXPECT_EQ(f.parent->child(2)->rect()->at(), Vec2(1, 2));
}

TEST(Layouts, PutChildrenInCells) {
  struct Case {
    int children;
    const char* last;  // column and row of the last child
    void (*set)(eng::GridLayout&);
  };
  using G = eng::GridLayout;
  for (const Case& c : {
           // A cell and its gap take 100 each way, so 3 columns and 2 rows fit. The fifth child
           // has index 4: column 4 % 3 = 1, row 4 / 3 = 1. Filled downwards, it is column 4 / 2 =
           // 2, row 0.
           Case{5, "1,1", [](G&) {}},
           {5, "0,2", [](G& g) { g.columns(2); }},
           {5, "1,1", [](G& g) { g.rows(2); }},
           {5, "2,0", [](G& g) { g.downFirst(true); }},
           {5, "1,1", [](G& g) { g.corner(1); }},
           {3, "2,0", [](G& g) { g.corner(2); }},
       }) {
    SCOPED_TRACE(c.last);
    LaidOut f;
    // The 7 x 7 must give way to the size of the cell.
    for (int i = 0; i < c.children; i++) f.add({{7, 7}});
    auto grid = f.parent->add<eng::GridLayout>();
    grid->cell({90, 80});
    grid->spacing({10, 20});
    c.set(*grid);
    Rect box = f.parent->child(c.children - 1)->rect()->boxIn(*f.parent);
    // The 80 is the height of a cell and leads from its lower edge to the upper one; 100 is the
    // step from cell to cell.
    EXPECT_EQ(toText(box.x / 100) + "," + toText(-(box.y + 80) / 100), c.last);
  }
}

TEST(Layouts, FitTextsAndNestedLines) {
  LaidOut f;
  auto lines = f.parent->add<eng::VerticalLayout>();
  lines->resize(true);
  f.parent->add<eng::FitToContent>()->height(true);
  lines->stretch(true);
  auto text = eng::create("text", f.parent)->add<eng::Text>();
  auto row = eng::create("row", f.parent);
  row->makeRect();
  row->add<eng::HorizontalLayout>()->resize(true);
  auto label = eng::create("label", row)->add<eng::Text>();
  label->text("abc");
  text->text(std::string(60, 'x'));
  EXPECT_EQ(f.parent->rect()->height(), 48 + 24) << "600 wide in 300: two lines, and the row";
  EXPECT_EQ(label->node().rect()->width(), 30);
  text->text("x");
  // The text is down to one line, so the row moves up: its upper edge is at -24 and its lower one,
  // the y of the box, at -48.
  EXPECT_EQ(row->rect()->boxIn(*f.parent), Rect(0, -48, 300, 24));
}

TEST(TextWidgets, AreMeasuredInTheNextStatement) {
  TestEngine e;
  auto text = eng::create("text")->add<eng::Text>();
  text->node().rect()->extra({100, 30});
  text->text(std::string(25, 'x'));
  EXPECT_EQ(text->naturalWidth(), 250);
  // 10 characters fit into 100, so 25 need three lines of 24. The natural width ignores the
  // wrapping.
  EXPECT_EQ(text->naturalHeight(), 72);
  EXPECT_EQ(text->lineCount(), 3);
  text->wrap(false);
  EXPECT_EQ(text->naturalHeight(), 24);
  // Setting the text by the name of the member must renew the measures just as the method does.
  setMember(*text, "text", "ab");
  text->size(40);
  // The width goes with the size: at 40 a character is 20 wide, twice as much as before.
  EXPECT_EQ(text->naturalWidth(), 40);
}
