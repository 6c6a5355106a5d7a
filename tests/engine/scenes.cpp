/*
 * Checks the life of scenes that are loaded beside the start scene. Loading and unloading only
 * give back an operation; stepping the engine carries it out, fires the callbacks and fills in the
 * result.
 */
#include "engine/Scenes.h"

#include "engine/assets/AssetLibrary.h"
#include "engine/assets/Bundle.h"
#include "engine/system/files.h"
#include "TestEngine.h"

TEST(Scenes, ComeAndGoBesideTheStartScene) {
  TestEngine e;
  std::string folder = e.options.packagedDir + "/Resources/scenes/1";
  // Two roots: the indented tree belongs to ground.
  eng::replaceFile(folder + "/town.scene", "scene 1\nground layer=Terrain\n  tree\ngate @1,2,3\n");
  auto bundle = eng::Bundle::read(folder + "/town.scene");

  std::string told;
  eng::scenes().loaded.add([&](eng::Scene* scene, eng::SceneMode) {
    told += scene->name + " with " + std::to_string(scene->roots.size()) +
            (eng::find("ground/tree") ? " awake " : " asleep ");
    // Starts a load from within the callback of another one. The name check keeps the second scene
    // from asking for itself again.
    if (scene->name == "town") eng::scenes().loadAdditive("elsewhere");
  });
  eng::scenes().unloaded.add([&](eng::Scene* scene) { told += "no " + scene->name + " "; });

  auto op = eng::scenes().loadAdditive("town");
  EXPECT_EQ(eng::scenes().find("town"), nullptr);
  e.step(0.1, 2);
  EXPECT_EQ(told, "town with 2 awake elsewhere with 1 awake ") << "the second one is a stand-in";
  EXPECT_EQ(op->result(), eng::scenes().find("town"));
  EXPECT_EQ(eng::find("gate")->pos(), Vec3(1, 2, 3));
  EXPECT_EQ(eng::create("by code")->scene().name, "start");

  told.clear();
  // Moves the gate to the start scene, so it outlives the town.
  eng::find("gate")->keep();
  auto gone = eng::scenes().unload("town");
  // An unknown scene ends with a false result and without a callback.
  auto never = eng::scenes().unload("nowhere");
  e.step(0.1, 2);
  EXPECT_EQ(told, "no town ");
  EXPECT_TRUE(gone->result());
  EXPECT_TRUE(never->done() && !never->result());
  EXPECT_FALSE(eng::find("ground"));
  EXPECT_EQ(eng::find("gate")->scene().name, "start");
}

TEST(Scenes, FailWhereMissingContentStaysMissing) {
  eng::Options strict;
  strict.content = "strict";
  TestEngine e(strict);
  auto op = eng::scenes().loadAdditive("town");
  e.step(0.1, 2);
  EXPECT_TRUE(op->done());
  EXPECT_FALSE(op->result());
  EXPECT_TRUE(eng::consoleHas("the scene town can't be loaded"));
}
