/*
 * Enters the game through a practice journey, asks the inspectors for their data and looks for
 * known lines in it. The answers are gathered by title into one map, which the checks at the end
 * share.
 */
#include "developer/inspectors/InspectingEntityCreature.h"
#include "developer/inspectors/inspectors.h"
#include "developer/menu/objectKinds.h"
#include "kernel/text.h"
#include "PracticeClient.h"
#include "world/cameras/TessikMainCamera.h"
#include "world/player/PlayerAvatar.h"

TEST(Inspectors, TellWhatLives) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  PlayerAvatar& player = *PlayerAvatar::Player();
  EXPECT_TRUE(activeOf<BeInspectedBehaviour>().empty()) << "they are for an editor only";

  std::map<std::string, std::string> groups;  // title -> lines
  const auto ask = [&](const Ref<BeInspectedObject>& inspector) {
    const auto list = inspector->GetInspectingData();
    // Groups of one title are joined, and each line ends with a break. So a search for
    // "\n3:True\n" meets a whole line and not the end of a longer one such as 13:True.
    for (const auto& group : *list) groups[group->title] += join(group->lines(), "\n") + "\n";
  };
  ask(make<InspectingEntityCreature>(&player));
  ask(make<InspectingPlayerAvatar>(&player));
  ask(make<InspectingAvatar>(&player));
  ask(make<InspectingVisibleFx>());
  ask(make<InspectingObjectPool>());
  ask(make<InspectingDrama>());
  ask(make<InspectingCamera>(activeOf<TessikMainCamera>().at(0)));
  const auto tells = [&](const char* title, const std::string& line) {
    // On failure the whole text of the group is printed, as a missing line alone would tell
    // little.
    return contains(groups[title], line) ? testing::AssertionSuccess()
                                         : testing::AssertionFailure() << title << " says " << groups[title];
  };
  EXPECT_TRUE(tells("Current State", fmt("dbid:{0}\n", player.dbid())));
  EXPECT_TRUE(tells("Current State", "\n3:True\n"));
  EXPECT_TRUE(tells("Current Learned Skills", "\n1:[0:101,]\n"));
  EXPECT_TRUE(tells("AvatarEquipInfo:", "vocation: 1\n"));
  EXPECT_TRUE(tells("PlayerState:", "canBeAttached:"));
  EXPECT_TRUE(tells("CameraState:", "CurState:"));
  EXPECT_TRUE(tells("ReferenceInfo:", " : "));
  EXPECT_TRUE(tells("VisibleFx:", "所有人物特效总数："));
  // Just the title is asked for here. That works because tells() was never called with it:
  // groups[title] would have added an empty entry.
  EXPECT_TRUE(groups.contains("DramaState:"));
}
