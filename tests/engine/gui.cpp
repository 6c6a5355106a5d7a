/*
 * Drives a small tool window through taps, typed text and the wheel, and checks what it shows and
 * which input it takes. The tool draws itself anew in each frame from its public fields, and
 * writes the answers of the widgets back to them. The tests therefore set a field, let some frames
 * pass and look at the result.
 */
#include "kernel/text.h"
#include "ToolScreen.h"

struct TestTool : eng::Overlay {
  CLASS(TestTool, eng::Overlay);
  void gui() override {
    eng::gui::scale(scale);
    eng::gui::window(1, "工具", place, [&] {
      eng::gui::row([&] {
        eng::gui::field("name", name, 100);
        // The button answers true in the frame in which it is tapped, so the sum counts taps.
        taps += eng::gui::button("Run");
      });
      // Leaves in the middle of the window, after the row is closed but before the scrolled part
      // and the toggle.
      if (throws) throw Error("broken");
      eng::gui::scroll(followsEnd, 1, [&] {
        eng::gui::lines(count, [&](size_t line) { eng::gui::label("line " + std::to_string(line)); });
      });
      eng::gui::toggle("last", isLast);
    });
  }
  Rect place{20, 40, 300, 200};
  bool followsEnd = false;
  size_t count = 1000;
  std::string name;
  int taps = 0;
  bool throws = false, isLast = false;
  float scale = 1;
};
DESCRIBE(TestTool)

TEST(Gui, TakesTapsAndKeysAndLeavesTheRestToTheGame) {
  ToolScreen e;
  EXPECT_FALSE(eng::gui::picture()) << "nothing is made before the first tool";
  TestTool* tool = eng::create("tool")->add<TestTool>();
  e.step(0.03, 3);
  e.tap("Run");
  EXPECT_EQ(tool->taps, 1);
  // The window's place counts from the top and these points from the bottom: 50 below the top lies
  // within 40 to 240.
  EXPECT_TRUE(eng::gui::covers({30, 1440 - 50}));
  EXPECT_FALSE(eng::gui::covers({400, 1440 - 50}));

  e.tap("name");
  EXPECT_TRUE(eng::gui::isTyping());
  eng::type("剑 1");
  e.step(0.03, 2);
  EXPECT_EQ(tool->name, "剑 1");

  e.tap("name");
  // The field has the focus when its tool vanishes; typing must end with it, or the keys would be
  // lost to the game.
  tool->node().active(false);
  e.step(0.03, 2);
  EXPECT_FALSE(eng::gui::isTyping());
  EXPECT_FALSE(eng::gui::covers({30, 1440 - 50}));
  EXPECT_TRUE(eng::gui::picture()->parts.empty());
}

TEST(Gui, ScrollsByTheWheelAndFollowsTheEnd) {
  ToolScreen e;
  TestTool* tool = eng::create("tool")->add<TestTool>();
  const auto shows = [&](size_t line) {
    return std::ranges::count(eng::gui::shown(), "line " + std::to_string(line), &eng::gui::Shown::text) > 0;
  };
  const auto wheel = [&](float lines) {
    eng::input().turnWheel({100, 1440 - 150}, lines);
    for (int frame = 0; frame < 4; frame++) {
      e.step(0.03);
      if (frame > 1) EXPECT_EQ(shows(0), lines > 0) << "it stays where it was scrolled to";
    }
  };
  e.step(0.03, 3);
  wheel(-2);
  wheel(9);

  tool->followsEnd = true;
  e.step(0.03, 3);
  EXPECT_TRUE(shows(999));
  tool->count = 1100;
  e.step(0.03, 4);
  EXPECT_TRUE(shows(1099));
  // Already at the end, turning further down must not stop the following.
  wheel(-1);
  EXPECT_TRUE(tool->followsEnd);
  eng::input().turnWheel({100, 1440 - 150}, 3);
  e.step(0.03, 4);
  EXPECT_FALSE(tool->followsEnd);
  EXPECT_FALSE(shows(1099));
}

TEST(Gui, EndsAWindowInOrderWhoseContentThrows) {
  ToolScreen e;
  TestTool* tool = eng::create("tool")->add<TestTool>();
  tool->throws = true;
  tool->scale = 2;
  e.step(0.03, 3);
  // The scale of 2 was set before the error and must not leak out of the tool.
  EXPECT_EQ(eng::gui::scale(), 1);
  tool->scale = 1;
  EXPECT_TRUE(contains(eng::consoleLines().back().text, "TestTool.gui of tool"));
  tool->throws = false;
  e.step(0.03, 2);
  e.tap("last");
  EXPECT_TRUE(tool->isLast);
  EXPECT_LT(eng::gui::shown().size(), 20u) << "only the lines that are seen are drawn";
}
