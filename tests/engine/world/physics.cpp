/*
 * Sets up a small course of ground, ramp, cliff, step, ledge, roof, wall and trigger zone, and
 * checks rays, character moves, triggers and taps against places worked out from its measures. The
 * fixture builds the course and a walker anew for each test, and walk() puts him somewhere and
 * moves him once. Feeler writes down the calls it gets, to be read and emptied with take(). Moves
 * and rays answer at once, while triggers and taps are read after a step.
 */
#include "engine/world/physics.h"

#include "engine/ui/EventSystem.h"
#include "engine/ui/gestures.h"
#include "engine/world/CharacterController.h"
#include "render/passes/RenderToTextureRenderPass.h"
#include "WorldTest.h"

namespace {
// Marks each call with a sign: plus for entering, minus for leaving, an exclamation mark for a
// collider met while moving.
class Feeler : public eng::Component {
  CLASS(Feeler, eng::Component);
  void triggerEnter(eng::Collider& other) override { felt += "+" + other.node().name; }
  void triggerLeave(eng::Collider& other) override { felt += "-" + other.node().name; }
  void moveHit(eng::Collider& other) override { felt += "!" + other.node().name; }
  void tapped() override { felt += "tap"; }
  // Empties the record as well, so each check sees just what came since the last.
  std::string take() { return std::exchange(felt, ""); }
  std::string felt;
};

struct Physics : WorldTest {
  // Bits that tell where a move was stopped, as move() returns them.
  static constexpr int32_t kSides = 1, kAbove = 2, kBelow = 4;
  const uint32_t terrain = eng::maskOf({"Terrain"}), walls = eng::maskOf({"Wall"});
  eng::Node* map = build(R"(map layer=Terrain +eng.Ground
  ramp @10,1,0 rot=0,90,0 scale=4,2,8 +eng.MeshCollider mesh=wedge
  cliff @-10,2,0 rot=0,-90,0 scale=4,4,2 +eng.MeshCollider mesh=wedge
  step @0,0.1,-10 scale=4,0.2,4 +eng.BoxCollider
  ledge @10,0.25,-10 scale=4,0.5,4 +eng.BoxCollider
  roof @20,3,20 scale=4,1,4 +eng.BoxCollider
  wall layer=Wall @0,1,10 +eng.BoxCollider size=8,2,0.1
  zone layer=Trigger @0,1,5 +eng.BoxCollider size=2,2,2 trigger=true
)");
  eng::Node* walker = build("walker layer=Actor @0,0,0 +eng.CharacterController centre=0,1,0");

  // Sets the place outright, without collisions, then returns what the one move touched.
  int32_t walk(Vec3 from, Vec3 offset) {
    walker->pos(from);
    return walker->get<eng::CharacterController>()->move(offset);
  }
};
}  // namespace
DESCRIBE(Feeler)

TEST_F(Physics, RaysMeetTheNearestOfTheirLayers) {
  struct Case {
    Vec3 origin, direction;
    float length;
    uint32_t layers;
    std::string met;
    Vec3 point, normal;
  };
  // The ramp rises 2 metres over 8, from x 6 to 14, so its normal is -1,4 and at x 12 its height
  // is 6/4 or 1.5.
  const Vec3 down(0, -2, 0), slope = normalise(Vec3(-1, 4, 0));
  // The wall is 0.1 thick around z 10, so its face is at 9.95 and a ray of length 9 falls short. A
  // ray without direction or from a NaN must meet nothing, and then point and normal stay zero.
  for (const Case& c : std::vector<Case>{
           {{5, 200, 5}, down, 200, terrain, "map(Clone)", {5, 0, 5}, Vec3::up},
           {{12, 200, 1}, down, 500, terrain, "ramp", {12, 1.5f, 1}, slope},
           {{0, 1, 0}, Vec3::right, INFINITY, terrain, "ramp", {10, 1, 0}, slope},
           {{0, 1, 0}, Vec3::forward, 20, walls, "wall", {0, 1, 9.95f}, -Vec3::forward},
           {{0, 1, 0}, Vec3::forward, 20, eng::kAllLayers, "zone", {0, 1, 4}, -Vec3::forward},
           {{0, 1, -3}, Vec3::forward, 20, eng::maskOf({"Actor"}), "walker(Clone)", {0, 1, -0.5f}, -Vec3::forward},
           {{0, 1, 0}, Vec3::forward, 9, walls},
           {{0, 1, 0}, {}, 20, eng::kAllLayers},
           {{NAN, 1, 0}, down, 20, eng::kAllLayers}}) {
    const eng::RayHit hit = eng::ray(c.origin, c.direction, c.length, c.layers);
    EXPECT_EQ(hit ? std::string(hit.node()->name) : "", c.met);
    EXPECT_TRUE(isAt(hit.point, c.point, 0.02f)) << c.met;
    EXPECT_TRUE(isAt(hit.normal, c.normal, 0.05f)) << c.met;
  }
  // The walker, the zone and the wall lie in a row along this ray.
  EXPECT_EQ(eng::rayAll({0, 1, -3}, Vec3::forward).size(), 3u);
  // The wall ends at x 4, so the sphere passes 0.3 beside its edge. With radius 0.5 it touches
  // when its centre is 0.4 before the face, the root of 0.25 - 0.09: 9.95 - 0.4 is 9.55.
  EXPECT_NEAR(eng::sphereCast({4.3f, 1, 0}, 0.5f, Vec3::forward, 20, walls).distance, 9.55f, 0.05f);
  // The walker is 1.5 away and the zone begins 2 away, both within 2.1.
  EXPECT_EQ(eng::overlapSphere({0, 1, 2}, 2.1f, ~terrain).size(), 2u);
}

TEST_F(Physics, ChangesCountAtOnce) {
  eng::Node* wall = map->find("wall");
  // Gives 0 when nothing is hit, which the checks below use for a wall that is gone.
  auto distance = [&] { return eng::ray({0, 1, 0}, Vec3::forward, 100, walls).distance; };
  step();
  EXPECT_FLOAT_EQ(distance(), 9.95f);
  // No step between a change and the next ray: moving the parent must already move the wall's
  // collider.
  map->pos({0, 0, 5});
  EXPECT_FLOAT_EQ(distance(), 14.95f);
  wall->get<eng::BoxCollider>()->size({8, 2, 2});
  EXPECT_FLOAT_EQ(distance(), 14);
  // With false the wall keeps its local place, z 10. The carrier's scale of 2 then puts its middle
  // at 20 and makes it 4 deep, so its face is at 18.
  wall->parent(eng::create("carrier"), false);
  wall->parent()->localScale({1, 1, 2});
  EXPECT_FLOAT_EQ(distance(), 18);
  // A collider at no number must drop out of the rays, and return once it has a proper place
  // again.
  wall->pos({NAN, 0, 0});
  EXPECT_EQ(distance(), 0);
  wall->pos({0, 1, 10});
  wall->layer = 0;
  EXPECT_EQ(distance(), 0);
  step();
  EXPECT_TRUE(eng::ray({0, 1, 0}, Vec3::forward, 100, eng::bit(0)));
  eng::Node* fresh = build("fresh @0,1,3 +eng.BoxCollider");
  fresh->layer = eng::layerOf("Wall");
  EXPECT_FLOAT_EQ(distance(), 2.5f);
  fresh->active(false);
  EXPECT_EQ(distance(), 0);
}

TEST_F(Physics, ACharacterClimbsSlidesAndIsStopped) {
  struct Case {
    const char* what;
    Vec3 from, offset, end;
    int32_t touched;
  };
  // The walker is 2 high with radius 0.5. He stops at 9.45 before the wall, at -7.5 before the
  // ledge whose edge is at -8, and rises 0.5 to the roof's underside at 2.5. The cliff climbs 4
  // over 2 from its foot at x -9, and his round bottom meets it 0.31 earlier, at -8.69.
  for (const Case& c : std::vector<Case>{{"through a trigger", {}, {0, 0, 7}, {0, 0, 7}, 0},
                                         {"falls", {3, 5, 3}, {0, -50, 0}, {3, 0, 3}, kBelow},
                                         {"up a slope", {4, 0, 0}, {8, 0, 0}, {12, 1.5f, 0}, kBelow},
                                         {"along a thin wall", {-2, 0, 8}, {3, 0, 30}, {1, 0, 9.45f}, kSides},
                                         {"onto a step", {0, 0, -6}, {0, 0, -4}, {0, 0.2f, -10}, kBelow},
                                         {"not onto a ledge", {10, 0, -6}, {0, 0, -4}, {10, 0, -7.5f}, kSides},
                                         {"not up a cliff", {-7, 0, 0}, {-4, 0, 0}, {-8.69f, 0, 0}, kSides},
                                         {"under a roof", {20, 0, 20}, {0, 3, 0}, {20, 0.5f, 20}, kAbove},
                                         {"no number", {}, {NAN, 0, 0}, {}, 0}}) {
    EXPECT_EQ(walk(c.from, c.offset), c.touched) << c.what;
    EXPECT_TRUE(isAt(walker->pos(), c.end, 0.05f)) << c.what;
  }
  auto feeler = walker->add<Feeler>();
  // The call comes from the move itself, so no step is needed to read it.
  walk({0, 0, 8}, {0, 0, 5});
  EXPECT_EQ(feeler->take(), "!wall");
}

// Two players may arrive at one spot: each of their clients moves one of them.
TEST_F(Physics, ABodyBlocksStepsIntoItButMovesNobodyWhoStands) {
  build("other layer=Actor @5,0,5 +eng.CharacterController centre=0,1,0 +eng.CapsuleCollider centre=0,1,0");
  struct Case {
    const char* what;
    Vec3 from, offset, end;
  };
  // Two bodies of radius 0.5 touch at a distance of 1, so coming from outside he stops at z 4. At
  // 4.5 he is already half inside: there he is not pushed out, may leave, but gets no deeper.
  for (const Case& c : std::vector<Case>{{"stands on one spot", {5, 0, 5}, {}, {5, 0, 5}},
                                         {"stands half inside", {5, 0, 4.5f}, {0, -0.01f, 0}, {5, 0, 4.5f}},
                                         {"goes no deeper", {5, 0, 4.5f}, {0, 0, 0.3f}, {5, 0, 4.5f}},
                                         {"goes away", {5, 0, 4.5f}, {0, 0, -2}, {5, 0, 2.5f}},
                                         {"is stopped outside", {5, 0, 2}, {0, 0, 3}, {5, 0, 4}}}) {
    walk(c.from, c.offset);
    EXPECT_TRUE(isAt(walker->pos(), c.end, 0.05f)) << c.what;
  }

  // Who walks on gets round him, even when he comes straight at his middle.
  walker->get<eng::CharacterController>()->sidesteps = true;
  walker->pos({5, 0, 2});
  // Each frame goes a tenth of the way left, straight at the other's middle. Without sidesteps he
  // would stop at z 4, as above.
  for (int frame = 0; frame < 120; frame++) walk(walker->pos(), (Vec3(5, 0, 9) - walker->pos()).flat() * 0.1f);
  EXPECT_TRUE(isAt(walker->pos(), {5, 0, 9}, 0.1f));
}

TEST_F(Physics, TriggersTellOfComingAndGoingButNotOfVanishing) {
  auto feeler = map->find("zone")->add<Feeler>();
  auto feltAt = [&](Vec3 place) {
    walker->pos(place);
    step();
    return feeler->take();
  };
  // The zone reaches from z 4 to 6. At 6 the walker still overlaps it and no second call comes, at
  // 7 his nearest side is at 6.5 and he has left.
  EXPECT_EQ(feltAt({0, 0, 5}), "+walker(Clone)");
  EXPECT_EQ(feltAt({0, 0, 6}), "");
  EXPECT_EQ(feltAt({0, 0, 7}), "-walker(Clone)");
  EXPECT_EQ(feltAt({0, 0, 5}), "+walker(Clone)");
  // Switching him off is not leaving, so no minus may come.
  walker->active(false);
  EXPECT_EQ(feltAt({0, 0, 5}), "");
}

TEST_F(Physics, ATapReachesTheColliderUnderIt) {
  build("eye tag=MainCamera @0,1,-5 +eng.Camera +eng.EventSystem");
  // Seen from the camera the walker stands in front of the zone, so the nearer one takes the tap
  // and the zone behind hears nothing.
  auto near = walker->add<Feeler>(), far = map->find("zone")->add<Feeler>();
  eng::tapAt(360, 720);
  step(0.03, 2);
  EXPECT_EQ(near->take(), "tap");
  EXPECT_EQ(far->take(), "");
}

TEST_F(Physics, ATapReachesTheColliderAlsoWhilePassesDrawForTheCamera) {
  eng::Node* eye = build("eye tag=MainCamera @0,1,-5 +eng.Camera +eng.EventSystem");
  // Passes now draw for this camera into a texture, and a tap at the same point must still find
  // the walker.
  RenderToTextureRenderPass::EnableRTTRenderPassFor(eye->get<eng::Camera>());
  auto near = walker->add<Feeler>();
  eng::tapAt(360, 720);
  step(0.03, 2);
  EXPECT_EQ(near->take(), "tap");
}
