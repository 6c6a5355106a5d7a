/*
 * Takes a whole practice client through changes of map and checks what each map brings, what a
 * failed load does and that nothing piles up. Changes come either from the server through travel()
 * or straight from the scene manager. Both only begin the change, so a test waits with standsIn()
 * or asks() before it looks at the result.
 */
#include <random>

#include "actor/ACTActor.h"
#include "assets/AssetLoader.h"
#include "engine/system/files.h"
#include "engine/world/lighting.h"
#include "events/EventDispatcher.h"
#include "events/SceneEvents.h"
#include "loading/ConfirmBox.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "storage/packed/FileAccessManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"
#include "world/space/actionRecords.h"

namespace {
// Each test begins in map 1 with a second of play behind it.
struct Maps : testing::Test {
  PracticeClient game;
  GameSceneManager* scenes() { return GameSceneManager::GetInstance(); }
  // The map number alone is not enough: the load has to be over and the player needs his body. The
  // player is looked at last, when the other two conditions hold.
  bool standsIn(int32_t map) {
    return game.until(
        [&] { return scenes()->curMapID() == map && !scenes()->inLoading() && PlayerAvatar::Player()->actor(); });
  }
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    ASSERT_TRUE(standsIn(1));
    game.run(1);
  }
  void travel(int32_t map) { game.server.run("player:enter(" + toText(map) + ", 0, 0)"); }
  static bool asks() { return ConfirmBox::Instance->skin->activeInTree(); }
  // Without the places of pictures: a pooled label keeps its own from the first picture on.
  static int nodeCount() {
    int count = 0;
    for (const auto& scene : eng::stage().scenes)
      for (const auto& root : scene->roots) root->each([&](eng::Node& node) { count += node.name != "holder"; });
    return count;
  }
};
}  // namespace

TEST_F(Maps, EachBringsItsRulesLightAndGridAndTheFieldWaitsHidden) {
  // A handle taken before the journey shows later that the same node was kept and not loaded
  // again.
  const Handle<eng::Node> meadow = scenes()->sceneGameObjects().at(0);
  EXPECT_TRUE(scenes()->IsInField() && !scenes()->IsUseClientSkill());
  EXPECT_EQ(scenes()->GetCampInfo(1)->GetCampPoints(), Vec3(20, 0, 30));
  const std::string grid = *FileAccessManager::LoadBytes("data/block_maps/smeadow.bm");
  ASSERT_EQ(grid.size(), 4 + 64 * 64);
  // Four bytes precede the cells, which lie in rows of 64. The camp point 20, 30 is byte 4 + 20 *
  // 64 + 30 = 1314 and has to be free.
  EXPECT_EQ(grid[4 + 20 * 64 + 30], 0);
  EXPECT_EQ(grid[4 + 31 * 64 + 41], 2);

  travel(2);
  ASSERT_TRUE(standsIn(2));
  EXPECT_TRUE(scenes()->IsInClientMap() && scenes()->IsUseClientSkill() &&
              scenes()->scene()->InTheSameMapName("meadow"));
  EXPECT_FALSE(PlayerAvatar::Player()->canBeAttached);
  EXPECT_EQ(PlayerAvatar::Player()->fight_ai_mode(), 2);
  EXPECT_EQ(eng::lighting().fog.end, 45);
  EXPECT_NEAR(eng::lighting().ambient.b, 0.8f * 0.7f, 1e-4);
  // The field is moved far away instead of being unloaded; the way back puts the same node at the
  // origin again.
  EXPECT_EQ(meadow->pos().x, -1000);

  travel(1);
  ASSERT_TRUE(standsIn(1));
  game.run(0.5);
  EXPECT_EQ(meadow->pos(), Vec3());
  EXPECT_FALSE(eng::find("cave"));
  EXPECT_TRUE(PlayerAvatar::Player()->canBeAttached);
  // One call for each of the three arrivals: map 1, map 2 and map 1 again.
  EXPECT_EQ(std::ranges::count(game.events(), "call mission_action_req 67 {}"), 3);
}

TEST_F(Maps, OneThatCannotBeLoadedAsksForAnotherTry) {
  const std::string path = eng::writableDir() + "/RuntimeResource/Resources/scenes/cave/cave.unity3d";
  const std::string whole = eng::readFile(path);
  // A hundred bytes are a file that exists but cannot be read as a bundle. The failed load must
  // leave it in place.
  eng::replaceFile(path, whole.substr(0, 100));
  travel(2);
  ASSERT_TRUE(game.until(asks));
  EXPECT_TRUE(eng::fileExists(path));

  // The whole file has to be back before the click, which starts the next try at once.
  eng::replaceFile(path, whole);
  ConfirmBox::Instance->skin->find("Canvas/btnConfirm")->get<eng::Button>()->clicked.run();
  ASSERT_TRUE(standsIn(2));
  EXPECT_TRUE(eng::find("cave"));
  EXPECT_FALSE(ServerProxy::Instance()->pauseHandleData);

  travel(77);  // which no table knows
  ASSERT_TRUE(game.until(asks));
  EXPECT_FALSE(scenes()->IsInField());
  // Leaving has to close the question and let the server's data flow again, since no scene will
  // come to do it.
  scenes()->ExitScene();
  EXPECT_FALSE(asks() || ServerProxy::Instance()->pauseHandleData);
}

TEST_F(Maps, AStepThatFailsStopsNoOther) {
  // Both listeners throw during the change, one on the way out and one on the way in. The old map
  // must still be noted and the player still be put in his place.
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, [](int32_t) { throw Error("leaving"); });
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, [](int32_t) { throw Error("entering"); });
  travel(2);
  ASSERT_TRUE(standsIn(2));
  EXPECT_EQ(Scene::lastMapId(), 1);
  EXPECT_EQ(PlayerAvatar::Player()->position().z, 8);
}

TEST_F(Maps, ChangesThatCutEachOtherOffLeaveNothingBehind) {
  const auto tour = [&](int changes) {
    std::mt19937 chance(3);
    for (int i = 0; i < changes; i++) {
      if (i % 10 == 0) travel(1);
      scenes()->EnterSceneByID(1 + chance() % 2, false, {}, nullptr);
      // Waits 0 to 4 thirtieths of a second, so a change often begins while the one before is
      // loading.
      game.run(chance() % 5 / 30.0);
    }
    game.run(1);
    // Ending with the same two journeys makes the numbers comparable, whatever map the random part
    // ended in.
    for (int32_t map : {2, 1}) {
      travel(map);
      EXPECT_TRUE(standsIn(map));
      game.run(2);
    }
    return std::tuple(nodeCount(), TessikWorld::Entities()->size(), eng::stage().scenes.size(),
                      AssetLoader::Instance()->sceneAssetBundleDict.size());
  };
  // The short tour fills the pools first, so what they keep for good counts in both results. Both
  // tours use the same seed, and the long one therefore begins with the same draws.
  const auto atFirst = tour(10);
  EXPECT_EQ(tour(500), atFirst);
}
