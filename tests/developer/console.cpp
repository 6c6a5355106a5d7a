/*
 * Feeds lines to the GM console and looks at the flags that they set. The flags lie in the one
 * GMManager or in static fields, so each test gives the commands itself before it looks at what
 * they left behind. Refused lines must throw, and a replaced method must receive the line instead.
 */
#include "combat/movement/inputStates.h"
#include "developer/gm/GMManager.h"
#include "kernel/text.h"
#include "Replaced.h"
#include "TestEngine.h"
#include "ui/hud/numbers/HPPanel.h"
#include "world/ai/EntityAI.h"

static void run(const std::string& line) { GMManager::GetInstance()->ProcessCommand(line); }

TEST(GMManager, FindsACommandByItsFirstWord) {
  TestEngine e;
  const GMManager& gm = *GMManager::GetInstance();
  for (const char* line : {"closefx 0", "@closefx 0", "@@close@fx 0", "@closefx 0|"}) {
    // Each round starts from this same command, so a result can't be left over from the spelling
    // tried before.
    run("@closefx 1");
    run(line);
    EXPECT_TRUE(gm.close_fx) << line;
  }
  run("@CLOSEFX 1");
  run("@ProcessCommand @closefx");
  run("@nobodyKnowsThis 1 2 3");
  EXPECT_TRUE(gm.close_fx) << "what is no command does nothing";
}

TEST(GMManager, RefusesWhatACommandCantRead) {
  TestEngine e;
  // There are too few arguments here, too many, empty ones, words in place of numbers, and numbers
  // out of range: 99999999999 is past what an int32_t holds.
  for (const char* line : {"@closefx", "@closefx  0", "@closefx 0 1", "@show_all_fashion x", "@show_all_fashion ",
                           "@frame 99999999999", "@bounds1 wide", "@setresolution 0", "@setresolution -1",
                           "@setresolution 1e9", "@createdummy 1", "@readxml2 rubbish", "@ws_pray 1 2 3"})
    EXPECT_THROW(run(line), Error) << line;
}

TEST(GMManager, SwitchesAsEachCommandCounts) {
  TestEngine e;
  GMManager& gm = *GMManager::GetInstance();
  run("@ai 0");
  EXPECT_FALSE(EntityAI::aiState);
  run("@ai 1");
  EXPECT_TRUE(EntityAI::aiState);
  // The sense of the number belongs to the command: print_skill must be true after a 0,
  // needshowrepath after a 1.
  run("@printskill 0");
  run("@showrepath 1");
  EXPECT_TRUE(GMManager::print_skill && GMManager::needshowrepath);
  run("@show_all_fashion 0");
  EXPECT_FALSE(gm.OpenShapeWLvFiltrate);
  run("@closeexp 0");
  EXPECT_FALSE(ModuleMainUI::HPPanel::isShowExp);
  run("@changephotostatus 7");
  EXPECT_EQ(Common::States::GMState::setPhotoStatus, "7");
}

TEST(GMManager, LetsAScriptTakeACommand) {
  TestEngine e;
  std::vector<Value> heard;
  const Replaced taken(typeOf<GMManager>(), "f1",
                       [&](auto arguments) { heard.assign(arguments.begin(), arguments.end()); });
  run("@f1");
  ASSERT_EQ(heard.size(), 2u);
  // The line arrives whole, with its @, as the second of two values.
  EXPECT_EQ(heard[1].to<std::string>(), "@f1");
}
