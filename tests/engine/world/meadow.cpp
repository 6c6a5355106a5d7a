/*
 * Packs the practice map into a bundle, loads it as a scene and tries it out with figures. One
 * test walks a character along paths of the navigation mesh, which checks mesh and colliders
 * against each other, and then unloads the scene to see both gone. Another feeds damaged text to
 * the mesh reader. The last saves pictures for people to look at and is skipped unless a folder is
 * given.
 */
#include "engine/Scenes.h"
#include "engine/window/window.h"
#include "engine/world/Animator.h"
#include "engine/world/CharacterController.h"
#include "engine/world/physics.h"
#include "tools/pack/packMap.h"
#include "WorldTest.h"

namespace {
struct Meadow : WorldTest {
  // The bundle is a member with an initialiser, so it is made before this body runs and the scene
  // can be found by its name.
  Meadow() {
    eng::scenes().loadAdditive("meadow");
    step();
  }
  const Ref<eng::Bundle> bundle =
      eng::Bundle::fromBytes(mapBundle(kProjectDir + std::string("/practice/maps/meadow")), "meadow");
};
}  // namespace

TEST_F(Meadow, ACharacterCanWalkTheWaysOfItsNavigationMesh) {
  auto walker = standIn("characters/hero.prefab")->get<eng::CharacterController>();
  const Vec3 start(30, 0, 38);
  for (const Vec3 goal : {Vec3(32, 0, 45), Vec3(52, 2, 37), Vec3(21, 0, 56), Vec3(60, 0, 31)}) {
    const std::vector<Vec3> corners = eng::nav::path(start, goal);
    // More than two corners means that the way bends, so the goal cannot be reached in a straight
    // line.
    EXPECT_GT(corners.size(), 2u) << "something is in the way to " << toText(goal);
    walker->node().pos(start);
    // Each corner gets a single level move. The height comes from the controller meeting the
    // ground, as with the goal at height 2.
    for (const Vec3 corner : corners) walker->move((corner - walker->node().pos()).flat());
    EXPECT_TRUE(isAt(walker->node().pos(), goal, 0.1f));
  }
  // The nearest place on the mesh must be well away from a point inside the house, while the next
  // point has no mesh within 7 metres at all.
  EXPECT_GT(eng::nav::nearest({21, 0, 50}, 7)->distance({21, 0, 50}), 2.5f) << "nobody stands inside the house";
  EXPECT_FALSE(eng::nav::nearest({-10, 0, 30}, 7));
  EXPECT_TRUE(eng::nav::path(start, {NAN, 0, 0}).empty());

  eng::scenes().unload("meadow");
  step();
  // Once the scene is unloaded there must be neither mesh to plan on nor collider to hit.
  EXPECT_TRUE(eng::nav::path(start, {20, 0, 30}).empty());
  EXPECT_FALSE(eng::ray({20, 10, 30}, -Vec3::up));
}

TEST(NavMeshes, DamageIsRefused) {
  // Three corners, numbered 0 to 2, and one sound polygon over them. The refused texts have no
  // polygon, a polygon of two corners, a corner 3 that does not exist, and a 1 in place of the
  // first 65535.
  const std::string corners = "nav 1\ngrid 0 0 0 1 1\ncorner 0 0 0\ncorner 0 0 9\ncorner 9 0 0\n";
  EXPECT_TRUE(eng::NavMesh::read(corners + "polygon 0 65535 1 65535 2 65535")->nearest({1, 0, 1}, 1));
  for (const char* polygon :
       {"", "polygon 0 65535 1 65535", "polygon 0 65535 1 65535 3 65535", "polygon 0 1 1 65535 2 65535"})
    EXPECT_THROW(eng::NavMesh::read(corners + polygon), FormatError) << polygon;
}

// SHOTS=FOLDER saves the map with all figures, standing and acting, to look at.
TEST_F(Meadow, ShowsItsFigures) {
  const char* folder = std::getenv("SHOTS");
  if (!folder) GTEST_SKIP();
  eng::Node* eye = build("eye tag=MainCamera @21,7,19 rot=28,0,0 +eng.Camera background=9cc8f0");
  std::vector<eng::Node*> figures;
  for (const char* kind : {"avatar/101", "npc/1", "monster/1", "monster/2", "ride/1", "pet/1", "avatar/102"}) {
    figures.push_back(standIn(fmt("characters/{0}.prefab", kind)));
    // size() already counts the new figure, so the first stands at 21,26 and the next ones at x 23
    // and 19, in three columns.
    figures.back()->pos({19.f + figures.size() % 3 * 2, 0, 25.f + figures.size()});
    figures.back()->euler({0, 150, 0});
  }
  standIn("characters/weapon/1.prefab")
      ->parent(figures[0]->find("bip_master/Bip01 Pelvis/spine/arm_r/bip_weapon_r"), false);
  standIn("characters/wing/1.prefab")->parent(figures[0]->find("bip_master/Bip01 Pelvis/spine/bip_wing"), false);
  // The last avatar is put on the mount, number 4 of the list. Keep these numbers in step with the
  // list of kinds.
  figures[6]->parent(figures[4]->find("bip_master/slot_ride"));
  figures[6]->localPos({});
  figures[6]->get<eng::Animator>()->set("OnRiding", true);
  // Speed goes back to 0 before the actions, so they start from standing. Action 45 gets 30 steps
  // to play out, Speed 10 gets 10 and the others 5.
  for (const auto& [parameter, value] : {std::pair("Speed", 10), {"Speed", 0}, {"Action", 1}, {"Action", 45}}) {
    for (int i = 0; i < 4; i++) figures[i]->get<eng::Animator>()->set(parameter, float(value));
    step(0.03, value == 45 ? 30 : 5 + value / 2);
    eng::saveShot(fmt("{0}/meadow-{1}{2}.png", folder, parameter, value));
  }
  eye->pos({32, 75, -25});
  eye->lookAt({32, 0, 30});
  step();
  eng::saveShot(fmt("{0}/meadow.png", folder));
}
