/*
 * Taps through the developer menus, by key, finger and button, and checks what they change in the
 * engine. An open menu must take the taps away from the game's event system and give them back
 * when it closes. Positions and switches go through the preferences, so some tests read them
 * afterwards and one sets them before it opens the panel. Commands run either from a tapped item
 * or from the input line, and both leave their answer in result().
 */
#include "developer/menu/DevTools.h"
#include "developer/menu/GMPanel.h"
#include "developer/profiling/FPSCounter.h"
#include "engine/fixedStep.h"
#include "engine/Screen.h"
#include "engine/system/preferences.h"
#include "engine/time.h"
#include "engine/toolKeys.h"
#include "engine/ui/EventSystem.h"
#include "features/chat/ChatManager.h"
#include "kernel/text.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "ToolScreen.h"

// Counts the items of a menu and, by calling itself, those of the menus below it; the menus
// themselves don't count.
static size_t countItems(const GMMenu& menu) {
  size_t count = menu.gmItems.size();
  for (const auto& child : menu.childMenus) count += countItems(*child);
  return count;
}

TEST(DevTools, GivesTheGameItsTapsBackWhenItIsHidden) {
  ToolScreen e;
  const auto game = eng::create("EventSystem")->add<eng::EventSystem>();
  DevTools::Create();
  EXPECT_FALSE(e.shows("DevTools"));
  // The same key opens and closes the tools. Between the two the game's event system is off, and
  // the closed state is kept as 0 in the preferences.
  e.press(eng::kInsertKey);
  e.tap("DevTools");
  EXPECT_TRUE(e.shows("性能视图"));
  EXPECT_FALSE(game->enabled());
  e.press(eng::kInsertKey);
  EXPECT_FALSE(e.shows("DevTools"));
  EXPECT_TRUE(game->enabled());
  EXPECT_EQ(eng::preferences().getInt("DevTools"), 0);
}

TEST(DevTools, OpensByTwoFingersOnAPhone) {
  eng::Options phone;
  phone.platform = "android";
  ToolScreen e(phone);
  DevTools::Create();
  const auto hold = [&](eng::TouchPhase phase) {
    for (int finger : {0, 1}) eng::input().touch(finger, phase, {100.f + 200 * float(finger), 300});
  };
  hold(eng::TouchPhase::Began);
  // The fingers rest for three seconds in thirty frames. If each frame counted as a new gesture,
  // the tools would open and close in turn; lifting the fingers must not close them either.
  e.step(0.1, 30);
  EXPECT_TRUE(DevTools::mDisplay) << "once, however long they rest";
  hold(eng::TouchPhase::Ended);
  e.step(0.1, 2);
  EXPECT_TRUE(DevTools::mDisplay);
}

TEST(GMPanel, RunsItemsFromItsMenus) {
  ToolScreen e;
  GMPanel& panel = *GMPanel::instance();
  // The number of items is fixed here, so it has to change along with the menus.
  EXPECT_EQ(countItems(panel.rootMenu()), 104u);
  GMPanel::Toggle();
  e.tap("其它/...");
  e.tap("帧率/...");
  e.tap("帧率 60");
  EXPECT_EQ(panel.result(), "0# 设置成功，当前帧率：60");
  // This item needs a number, so a tap only chooses it and clears the old answer. It runs with
  // what is written in the input line.
  e.tap("设置帧率");
  EXPECT_EQ(panel.result(), "");
  e.write("input", "SetTargetFrameRate 45");
  e.tap("执行");
  EXPECT_EQ(eng::frameRate(), 45);

  // The choice ends with its menu.
  e.tap("返回");
  e.tap("执行");
  EXPECT_EQ(panel.result(), "请输入 GM 指令");
  // Folding the panel away and back must keep the menu that was open.
  e.tap("收起");
  e.tap("展开");
  EXPECT_TRUE(e.shows("帧率/..."));
}

TEST(GMPanel, StaysWhereItWasPut) {
  ToolScreen e;
  GMPanel::Toggle();
  e.step(0.03, 3);
  // Touches count upwards from the bottom of the screen, the window's place downwards from the
  // top. A finger 100 lower is therefore y - 100 here and 100 in the preferences.
  const auto finger = [&](eng::TouchPhase phase, float below) {
    eng::input().touch(0, phase, {200, eng::screen().size().y - 8 - below});
    e.step(0.03, 2);
  };
  finger(eng::TouchPhase::Began, 0);
  finger(eng::TouchPhase::Moved, 100);
  finger(eng::TouchPhase::Ended, 100);
  EXPECT_EQ(eng::preferences().getFloat("GMPanel_WinRect_Y"), 100) << "also when it was moved straight down";
}

TEST(GMPanel, ChangesNothingForAnAbsurdInput) {
  TestEngine e;
  GMPanel& panel = *GMPanel::instance();
  const auto answer = [&](const std::string& path, const std::string& input) {
    panel.ExecuteGMItem(path, input);
    return panel.result();
  };
  // An unknown menu and an unknown item in a known menu have different answers.
  EXPECT_EQ(answer("没有/这个", ""), "执行失败，没找到对应 GM 项目：没有/这个");
  EXPECT_EQ(answer("其它/没有", ""), "执行失败，其它 中没有 没有 子项");
  const Vec2 before = eng::screen().size();
  // Missing, no number, zero, negative, huge or NaN: none of them may reach the screen or, below,
  // the fixed step. The size is taken before, and two frames pass before it is compared, so that a
  // late change would show.
  for (const char* factor : {"", " x", " 0", " -1", " 1e9", " nan"})
    answer("其它/分辨率/x", std::string("SetResolution") + factor);
  for (const char* seconds : {"", " x", " 0", " -1", " nan"})
    answer("性能/物理/设置物理更新时间", std::string("SetFixedDeltaTime") + seconds);
  e.step(0.03, 2);
  EXPECT_TRUE(eng::screen().size().same(before));
  EXPECT_EQ(eng::fixedStep(), 0.02);
}

TEST(GMPanel, FillsTheScreenFromWhereverItStands) {
  ToolScreen e;
  // The place is set before the panel opens, away from the corner. A full screen window that kept
  // this offset would miss the corners tested below.
  eng::preferences().setFloat("GMPanel_WinRect_X", 200);
  eng::preferences().setFloat("GMPanel_WinRect_Y", 150);
  GMPanel::Toggle();
  e.tap("全屏");
  e.step(0.03, 3);
  EXPECT_TRUE(eng::gui::covers({5, 5}));
  EXPECT_TRUE(eng::gui::covers(eng::screen().size() - Vec2(5, 5)));
  e.tap("小屏");
  EXPECT_FALSE(eng::gui::covers({5, 5})) << "it stands at the top";
}

TEST(FPSCounter, SendsWhatEndsWithRunOnce) {
  ToolScreen e;
  std::vector<std::string> sent;
  const Replaced chat(typeOf<ChatManager>(), "RequestSendTextToPlayer",
                      [&](auto arguments) { sent.push_back(arguments[2].template to<std::string>()); });
  FPSCounter& counter = *eng::create("Driver")->add<FPSCounter>();
  // The ending /run sends the command without a tap. It is cut off at once, so thirty frames with
  // the field still filled send one message.
  e.write("command", "@additem 1 1/run");
  e.step(0.03, 30);
  EXPECT_EQ(counter.inputString, "@additem 1 1");
  EXPECT_EQ(sent.size(), 1u);
}

TEST(GMPanel, TakesAllTapsOfTheGameAndGivesThemBack) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  const eng::EventSystem* const events = eng::EventSystem::current();
  // The second round shows that the first gave back the very same event system, and that the panel
  // can take it again.
  for (int i = 0; i < 2; i++) {
    GMPanel::Toggle();
    EXPECT_FALSE(eng::EventSystem::current());
    GMPanel::Toggle();
    EXPECT_EQ(eng::EventSystem::current(), events);
  }
}
