/*
 * Runs a chain of states and checks their order by a trace, then checks where the control stick
 * and the skill buttons aim. A state ends by completing itself, upon which the controller starts
 * its successor or the next one waiting. The aiming reads static input fields, the player, the
 * spell table and the main camera, so the test adds these one by one.
 */
#include "core/states.h"

#include "combat/movement/inputStates.h"
#include "engine/Camera.h"
#include "engine/layers.h"
#include "engine/Node.h"
#include "engine/world/Collider.h"
#include "net/entities/Entity.h"
#include "TestEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

namespace {
using namespace Common::States;

std::string trace;

class Step : public AbsState {
 public:
  explicit Step(std::string name, Ref<IState> next = nullptr) : name(std::move(name)), next(std::move(next)) {}
  void Start() override { trace += name; }
  Ref<IState> NextState() override { return next; }
  // A dot marks each end, so "A.C." tells that A was destroyed before C began.
  void Destroy() override { trace += '.'; }
  void end() { Complete(); }
  std::string name;
  Ref<IState> next;
};

class Chain : public AbsStateController {
 public:
  void Start() override {
    // The stack must not be empty here. The first state of a list lies at its back, which is why A
    // starts before B.
    Ref<IState> first = _stateStack.back();
    _stateStack.pop_back();
    StartState(first);
  }
  // The cast holds because these tests add nothing but Step to the chain, and a state must be
  // running.
  Step& current() { return static_cast<Step&>(*_curState); }
};
}  // namespace

TEST(StateChain, RunsStatesInTurnAndSuccessorsFirst) {
  TestEngine e;
  trace = "";
  auto chain = make<Chain>();
  int ends = 0;
  chain->AddCompleteCallback([&] { ends++; });
  chain->AddStateList({make<Step>("A", make<Step>("C")), make<Step>("B")});
  chain->Start();
  // A leads to its successor C, C gives way to the waiting B, and the end of B completes the
  // chain.
  for (int i = 0; i < 3; i++) chain->current().end();
  EXPECT_EQ(trace, "A.C.B.");
  EXPECT_EQ(ends, 1);
  EXPECT_TRUE(eng::consoleHas("NextState: Null"));

  auto stale = make<Step>("D");
  chain->AddState(stale);
  chain->Start();
  chain->Clear();
  chain->AddState(make<Step>("E"));
  // Clear has already destroyed D, which gave the first dot. Ending it again adds the second, but
  // must not start E.
  stale->end();
  EXPECT_EQ(trace, "A.C.B.D..") << "a state that was cleared starts nobody";
}

TEST(InputStates, AimWhereTheCameraLooks) {
  TestEngine e;
  using Stick = ControlStickState;
  TestTables tables;
  auto player = makeTestPlayer();
  player->position({10, 0, 0});
  tables.row("spell", 1, "skill_pre_range = 800");
  tables.row("spell", 2, "skill_pre_range = -500");
  Stick::direction = {0, 1};
  Stick::strength = 0.5f;
  EXPECT_EQ(Stick::GetMoveDirectionByControlStick(), Vec3());
  EXPECT_EQ(Stick::GetSkillReleasePoint(1), Vec3()) << "there is no camera yet";

  eng::Node* camera = eng::create("camera");
  camera->tag = "MainCamera";
  camera->add<eng::Camera>();
  // The camera looks down by 40 degrees, yet the direction stays level and of full length.
  camera->euler({40, 0, 0});
  EXPECT_EQ(Stick::GetMoveDirectionByControlStick(), Vec3(0, 0, 1));
  // A range of 800 is 8 units, halved by the strength: 4 ahead of the player at x = 10.
  EXPECT_EQ(Stick::GetSkillReleasePoint(1), Vec3(10, 0, 4));
  Stick::strength = 0;
  // Without strength the result is the zero vector and not the place of the player.
  EXPECT_EQ(Stick::GetSkillReleasePoint(1), Vec3());
  SkillButtonState::SkillButtonOffset = {0.6f, 0.8f};
  // The sign of -500 does not matter: 5 units times (0.6, 0.8) is (3, 4), added to the player's
  // place.
  EXPECT_EQ(SkillButtonState::GetSkillReleasePoint(2), Vec3(13, 0, 4));

  EXPECT_EQ(SkillButtonState::CurrentSkillId(), 0);
  SkillButtonState::CurrentSkillPosition = 3;
  SkillButtonState::Reset();
  EXPECT_EQ(SkillButtonState::CurrentSkillPosition, 0);

  // With no ground under the mouse the answer is zero.
  EXPECT_EQ(Stick::GetMoveDirectionByMouse(), Vec3());
  eng::Node* ground = eng::create("ground");
  ground->layer = eng::layerOf("Terrain");
  ground->pos({0, -3, 0});
  ground->add<eng::BoxCollider>()->size({500, 2, 500});
  // The box is 2 high around y = -3, so its top lies at -2.
  EXPECT_NEAR(Stick::GetMoveDirectionByMouse().y, -2, 0.001f);
}
