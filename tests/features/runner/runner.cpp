/*
 * Plays small runner scenes in a bare test engine and checks positions, steering, animator values
 * and script events after an exact number of frames. A scene is written as indented text, built
 * below one container, and its components are then fetched by path and driven directly. Where a
 * test listens to Lua, it defines the script tables before it builds the scene, so that the
 * components find them. Expected distances are worked out from the fixed frame time.
 */
#include "engine/Input.h"
#include "engine/layers.h"
#include "engine/templates/Template.h"
#include "engine/world/Animator.h"
#include "features/runner/BroRunMainCamera.h"
#include "features/runner/BroRunPlayer.h"
#include "features/runner/obstacles.h"
#include "features/runner/steering.h"
#include "script/lua/Lua.h"
#include "TestEngine.h"

namespace {
// The track is null until build has run, so part() may be used only after it.
struct Running : testing::Test {
  static constexpr float kFrame = 0.05f;
  TestEngine engine;
  eng::Node* track = nullptr;

  // The lines are put below the container, so each needs an indent of at least two spaces, and a
  // deeper indent makes a child of the line above.
  void build(const std::string& lines) {
    track = eng::spawn(eng::Template::read("track", "node 1\nContainer\n" + lines));
    track->name = "Container";
  }
  template<class T> T& part(const char* path) { return *Ref(track->find(path)->get<T>()); }
  void frames(int count) {
    while (count-- > 0) engine.step(kFrame);
  }
};
constexpr const char* kTwoRunners = R"(  ground layer=Terrain +eng.Ground
  PlayerManager +BroRunPlayerManager
  leader +eng.CharacterController centre=0,1,0 +BroRunPlayer MoveToggle=true TargetParent=../PlayerManager
  other @3,0,0 +eng.CharacterController centre=0,1,0 +BroRunPlayer MoveToggle=true TargetParent=../PlayerManager
  camera +eng.Camera +BroRunMainCamera
)";
}  // namespace

TEST_F(Running, TheGroupFollowsWhoeverIsAheadAndTheCameraFollowsTheGroup) {
  // The stub counts only event 6, which the group is expected to send once and not on every frame.
  script::lua().run(
      "asked = 0 LuaBroRunPlayerManager = { New = function() return {"
      "S_SetEvent = function(code) if code == 6 then asked = asked + 1 end end } end }",
      "rules");
  build(kTwoRunners);
  auto& group = part<BroRunPlayerManager>("PlayerManager");
  auto &leader = part<BroRunPlayer>("leader"), &other = part<BroRunPlayer>("other");
  frames(1);
  group.SetTargetChild(&leader.node());
  frames(20);
  EXPECT_EQ(script::lua().globals().at("asked").to<int32_t>(), 1);
  EXPECT_EQ(group.TargetChild(), &leader.node());
  // One frame before SetTargetChild and twenty after it, at 5 units a second, make 21 * 0.05 * 5 =
  // 5.25.
  EXPECT_NEAR(leader.node().pos().z, 21 * kFrame * 5, 0.05f);
  EXPECT_LT(other.node().pos().x, 2.6f) << "he is pulled toward the group";

  // The extra speed is used up within the ten frames and returns to 0, but it has put him ahead,
  // so the group now follows him.
  other.FowardSpeed = 0.6f;
  frames(10);
  EXPECT_EQ(other.FowardSpeed, 0);
  EXPECT_EQ(group.TargetChild(), &other.node());
  const Vec3 camera = track->find("camera")->pos();
  EXPECT_EQ(Vec2(camera.x, camera.y), Vec2(0, 9));
  EXPECT_NEAR(camera.z, group.node().pos().z - 10, 0.5f) << "nine metres behind, and one of lag";

  leader.JumpSpeed = 1;
  const float height = leader.node().pos().y;
  frames(1);
  // In the first frame the jump of 1 already loses 2 * 0.05 = 0.1, so he rises by about 0.9.
  EXPECT_NEAR(leader.node().pos().y - height, 1 - 2 * kFrame, 0.12f);
  frames(40);
  EXPECT_LT(leader.node().pos().y, 0.1f);
}

TEST_F(Running, ADragSteersForOneFrameAndAWallSwallowsOne) {
  build("  PlayerManager +BroRunPlayerManager\n  slider +BroRunPlayerController moveToggle=true\n");
  const auto sideAfterMoveTo = [&](float x) {
    eng::input().moveMouse({x, 100});
    frames(1);
    return BroRunPlayerManager::movedirection.x;
  };
  EXPECT_EQ(sideAfterMoveTo(400), 0) << "no button is held";
  eng::input().pressButton({400, 100});
  frames(1);
  // The mouse moves 72 to the left. The sideways step has a fixed size: the later move of 100 also
  // gives -14.
  EXPECT_EQ(sideAfterMoveTo(328), -14);
  EXPECT_EQ(part<BroRunPlayerController>("slider").MoveX, -1);
  frames(1);
  EXPECT_EQ(BroRunPlayerManager::movedirection.x, 0);
  // A wall on the left swallows the next move to that side and is then used up, so the one after
  // it steers again.
  BroRunPlayerManager::mousebreakForward = -1;
  EXPECT_EQ(sideAfterMoveTo(100), 0);
  EXPECT_EQ(sideAfterMoveTo(0), -14);
  // MoveX is measured over the whole drag since the button was pressed at 400, not over the last
  // move.
  EXPECT_EQ(part<BroRunPlayerController>("slider").MoveX, -5);
  eng::input().releaseButton({0, 100});
  frames(1);
  EXPECT_EQ(part<BroRunPlayerController>("slider").MoveX, 0);
}

TEST_F(Running, ABarrierHandsItsActionsToAllAnimatorsInTurn) {
  build("  gate +BroRunBarrier\n    left +eng.Animator\n    right +eng.Animator\n  bare +BroRunBarrier\n");
  auto &gate = part<BroRunBarrier>("gate"), &bare = part<BroRunBarrier>("bare");
  // The repeated 3 is dropped. The others are handed out one per frame, and after the last the
  // value returns to 0.
  for (int32_t action : {3, 3, 5}) gate.PlayAction(action);
  bare.PlayAction(1);
  for (float action : {3, 5, 0}) {
    frames(1);
    EXPECT_EQ(part<eng::Animator>("gate/right").get("Action"), action);
  }
  // When the first animator is disabled, the enabled one beside it does not receive the bool
  // either.
  part<eng::Animator>("gate/left").enabled(false);
  gate.PlayBool("Open", true);
  EXPECT_EQ(part<eng::Animator>("gate/right").get("Open"), 0);

  gate.Index(4);
  // The second barrier keeps the number although the map refuses it, and the entry still belongs
  // to the first.
  EXPECT_THROW(bare.Index(4), DuplicateKey);
  EXPECT_EQ(bare.Index(), 4);
  EXPECT_EQ(BroRunBaseBehaviour::IndexMap()->entries[4], &gate);
}

TEST_F(Running, ABulletExpiresAlsoWhenItsTargetIsGone) {
  build("  owner\n  target @0,0,50\n  bullet +BroRunBullet\n");
  const Handle<eng::Node> bullet = track->find("bullet");
  part<BroRunBullet>("bullet").Shoot(track->find("owner"), track->find("target"), 10, 0.49f);
  frames(10);
  // Ten frames bring only five moves of 0.5. That fits a bullet that moves and ages every second
  // frame: its tenth move makes 0.5 seconds, past the 0.49 allowed, by frame 20.
  EXPECT_NEAR(bullet->pos().z, 5 * kFrame * 10, 0.01f);
  eng::destroyNow(track->find("target"));
  frames(8);
  EXPECT_TRUE(bullet);
  frames(2);
  EXPECT_FALSE(bullet);
}

TEST_F(Running, BothSidesOfAContactTellTheirScripts) {
  script::lua().run(R"(
    heard = ""
    local function listener(name)
      local function hear(code, other) heard = heard .. name .. " " .. code .. " " .. other.name .. "; " end
      return { New = function() return { S_SetEvent = hear } end }
    end
    LuaBroRunEnemy, LuaBroRunBarrier = listener "wolf", listener "coin")",
                    "rules");
  build(R"(  wolf +eng.BoxCollider +BroRunEnemy
  coin @0,0,3 +eng.BoxCollider trigger=true +BroRunBarrier
  rock layer=Terrain @0,0,6 +eng.BoxCollider
  mist layer=Terrain @0,0,9 +eng.BoxCollider trigger=true
)");
  // Covers the whole distance in a single frame and returns only what was heard during it.
  const auto heardAfter = [&](float metres) {
    script::lua().run("heard = ''", "forget");
    part<BroRunEnemy>("wolf").MoveByDirection({0, 0, 1}, metres / kFrame, nullptr);
    frames(1);
    return script::lua().globals().at("heard").to<std::string>();
  };
  frames(1);
  EXPECT_EQ(heardAfter(2.6f), "wolf 3 coin; coin 3 wolf; ");
  EXPECT_EQ(heardAfter(3), "wolf 4 coin; coin 4 wolf; wolf 1 rock; ");
  // The mist is now as near as the coin was at first, but nothing is reported for a trigger on the
  // Terrain layer.
  EXPECT_EQ(heardAfter(3), "wolf 2 rock; ");
}

TEST_F(Running, RunnersDoNotPassThroughOneAnother) {
  build(R"(  ground layer=Terrain +eng.Ground
  fast layer=PhysicMove +eng.CharacterController centre=0,1,0 +BroRunPlayer MoveToggle=true
  still layer=PhysicMove @0,0,2 +eng.CharacterController centre=0,1,0 +BroRunPlayer
)");
  frames(20);
  // Unhindered he would reach 5 in twenty frames. He is stopped one unit before the runner at 2.
  EXPECT_NEAR(track->find("fast")->pos().z, 1, 0.05f);
}
