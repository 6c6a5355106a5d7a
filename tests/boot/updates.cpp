/*
 * Checks what runs in each frame: the actions registered by name with TessikWorld, and the three
 * kinds of steps of a GameBehaviour. An action made by note() adds its letter to ran, and frames()
 * returns the letters with a space between frames, so one text shows both the order and the frame
 * of every call. The Optimized flags spread the work over several frames; they are static, so they
 * hold for all delegates or behaviours of a class at once.
 */
#include "boot/EngineDriver.h"
#include "developer/menu/GMPanel.h"
#include "frame/GameBehaviour.h"
#include "frame/updateDelegates.h"
#include "kernel/text.h"
#include "net/TessikWorld.h"
#include "TestEngine.h"

namespace {

struct Updates : TestEngine {
  std::string ran;
  Updates() {
    FrameDriver::running = EngineDriver::Instance = eng::create("Driver")->add<EngineDriver>();
    EngineDriver::Instance->enabled(false);
  }
  // Two calls with the same name give two different callbacks. To unregister an action, a test has
  // to keep the one it registered.
  Callback<void()> note(const std::string& name) {
    return [this, name] { ran += name; };
  }
  // Registers one action for each letter, so "abc" makes three under one name and "" makes none.
  template<class T = FunctionUpdateDelegate> void add(const std::string& name, const std::string& letters) {
    for (char letter : letters) TessikWorld::RegisterUpdate<T>(name, note({letter}));
  }
  std::string frames(int n) {
    ran.clear();
    for (int i = 0; i < n; i++) step(0.1), ran += " ";
    return trim(ran);
  }
};

struct Steps : GameBehaviour {
  CLASS(Steps, GameBehaviour);
  void UpdateEveryFrame() override { log += "e"; }
  // The time is logged in rounded tenths of a second: "f2" is a step after 0.2 s.
  void FrameUpdate() override { log += "f" + toText(std::lround(_frameUpdateDeltaTime * 10)); }
  void PeriodUpdate() override { log += "p" + toText(std::lround(_periodUpdateDeltaTime * 10)); }
  std::string log;
};
DESCRIBE(Steps)

}  // namespace

TEST(Updates, RunAllActionsOfANameInOrder) {
  Updates e;
  const auto twice = e.note("x");
  TessikWorld::RegisterUpdate<BagManagerUpdateDelegate>("X", twice);
  // The name already has a delegate, so this action joins it and the type asked for here is
  // ignored; below, the holder has a single component, of the first type.
  TessikWorld::RegisterUpdate<FunctionUpdateDelegate>("X", twice);
  e.add("X", "abcdefgh");
  TessikWorld::RegisterLateUpdate("X", e.note("!"));
  e.add("Y", "");
  EXPECT_EQ(e.frames(2), "xxabcdefgh! xxabcdefgh!");
  const eng::Node* holder = EngineDriver::Instance->node().find("UpdateDelegate");
  EXPECT_EQ(holder->all<UpdateDelegateBase>().size(), 1u);
  EXPECT_TRUE(holder->get<BagManagerUpdateDelegate>());
  TessikWorld::UnregisterUpdate("X", twice);
  // A new callback that merely adds the same letter matches nothing, so "a" stays. Of the two
  // registrations of twice, one goes.
  TessikWorld::UnregisterUpdate("X", e.note("a"));
  TessikWorld::UnregisterUpdate("Z", twice);
  EXPECT_EQ(e.frames(1), "xabcdefgh!");
}

TEST(Updates, SeeTheListChange) {
  Updates e;
  Callback<void()> once;
  once = [&] {
    e.ran += "1";
    // The action removes itself while the list runs. From 1, 2, z the list becomes 2, z, 3; the
    // run goes on at the second place, so the first frame gives "1z3" and 2 waits for the next.
    TessikWorld::UnregisterUpdate("X", once);
    e.add("X", "3");
  };
  TessikWorld::RegisterUpdate<FunctionUpdateDelegate>("X", once);
  e.add("X", "2z");
  EXPECT_EQ(e.frames(2), "1z3 2z3") << "what follows a removed action moves up";
  once = nullptr;
}

TEST(Updates, AreThinnedOutWhereDevelopersSaySo) {
  Updates e;
  UpdateDelegateBase::Optimized = true;
  // Six actions, four to a turn: each turn goes on where the last one stopped, hence 1234, 5012,
  // 3450. The two names take alternate frames, while the BagManagerUpdateDelegate is not thinned
  // out and runs in each.
  e.add("even", "012345");
  e.add("odd", "abcd");
  e.add<BagManagerUpdateDelegate>("all", "+");
  EXPECT_EQ(e.frames(6), "abcd+ 1234+ abcd+ 5012+ abcd+ 3450+");
  UpdateDelegateBase::Optimized = false;
  EXPECT_EQ(e.frames(1), "012345abcd+");
}

TEST(Updates, AreSwitchedInTheConsole) {
  Updates e;
  e.add("even", "012345");
  EngineDriver::Instance->AddGMItems();
  auto choose = [](const std::string& name) {
    GMPanel::instance()->rootMenu().ExecuteGMItemByPath("测试/Optimized 模式/" + name);
    return GMPanel::instance()->result();
  };
  EXPECT_TRUE(contains(choose("开启"), "\nUpdateDelegateBase.Optimized = True\n"));
  // One menu entry has to switch all three classes.
  EXPECT_TRUE(UpdateDelegateBase::Optimized && LateUpdateDelegate::Optimized && GameBehaviour::Optimized);
  EXPECT_EQ(choose("UpdateSize/UpdateSize = 2"), "1# Function.updateSize = 2\n");
  EXPECT_EQ(e.frames(2), "12 34");
  EXPECT_TRUE(contains(choose("关闭"), "GameBehaviour.Optimized = False"));
}

TEST(GameBehaviour, HasThreeKindsOfSteps) {
  Updates e;
  auto steps = eng::create("actor")->add<Steps>();
  e.frames(4);
  EXPECT_EQ(std::exchange(steps->log, ""), "eef2eef2");
  // Zero turns FrameUpdate off. With frames of 0.1 s, a period of 0.25 s is first exceeded in the
  // third, which therefore reports 0.3 s.
  steps->_updateFrame = 0;
  steps->_updatePeriod = 0.25f;
  e.frames(4);
  EXPECT_EQ(std::exchange(steps->log, ""), "eeep3e");
  // Without thinning, the period step comes in each frame and reports that frame's 0.1 s alone,
  // although another frame has passed since the last period step.
  GameBehaviour::Optimized = false;
  e.frames(2);
  EXPECT_EQ(steps->log, "ep1ep1");
}
