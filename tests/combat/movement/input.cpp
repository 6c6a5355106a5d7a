/*
 * Checks how the player's input becomes movement and skills, in a whole game run by
 * PracticeClient: held keys steer, digits cast unless a keypad takes them, and a skill without a
 * chosen point gets one by its rule. Replaced stands in for single methods, so a test can count
 * casts or fix the rule and range of a skill. The test of the tweens at the end needs no game,
 * just an engine, and counts its progress in updates.
 */
#include "actor/ACTActor.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TimerHeap.h"
#include "engine/Input.h"
#include "engine/time.h"
#include "engine/world/Material.h"
#include "engine/world/Renderer.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "render/objects/TessikTweenUtils.h"
#include "Replaced.h"
#include "tables/combat/skill_helper.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/input/MarketNumberInputView.h"
#include "world/player/PlayerAvatar.h"

namespace {

struct PlayerInput : testing::Test {
  PracticeClient game;
  Ref<PlayerAvatar> player;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    player = PlayerAvatar::Player();
    // The player exists before its model does, and the tests use both. A failed assertion here
    // keeps the test body from running.
    ASSERT_TRUE(game.until([&] { return player->isInSpace && player->actor(); }));
    game.run(0.5);
  }
};

TEST_F(PlayerInput, KeysSteerUntilTheKeyboardIsSwitchedOff) {
  using enum eng::KeyCode;
  // Opposite keys do not cancel each other out: S prevails over W and Right over A, which gives
  // the direction 1, -1.
  for (const eng::KeyCode key : {W, S, A, Right}) eng::input().pressKey(key);
  game.run(0.2);
  EXPECT_EQ(ControlStickState::direction, normalise(Vec2(1, -1)));
  EXPECT_TRUE(player->actor()->IsInMoving());
  EXPECT_NEAR(player->lastControlStickTime, eng::realTime(), 0.1) << "he is steered, not left alone";
  // The keys are still held down, so the switch itself has to stop the player.
  Global::EnableOnlineKeyboardManager(false);
  game.run(1);
  EXPECT_FALSE(player->actor()->IsInMoving());

  Global::EnableOnlineKeyboardManager(true);
  game.run(0.2);
  // While a skill moves the player, the held keys steer in a mode of their own; it has to fall
  // back to the usual one once the skill is over and the keys are released.
  player->moveManager->MoveBySkill(5);
  game.run(0.2);
  EXPECT_EQ(player->moveManager->accordingMode(), AccordingMode::AccordingStickInSkill);
  for (const eng::KeyCode key : {W, S, A, Right}) eng::input().releaseKey(key);
  game.run(0.2);
  EXPECT_EQ(player->moveManager->accordingMode(), AccordingMode::AccordingStick);
}

TEST_F(PlayerInput, DigitsThatAKeypadTakesCastNothing) {
  int casts = 0;
  // Counts the calls and always reports success; no skill is really cast.
  const Replaced play(typeOf<SkillManager>(), "PlaySkill", Replaced::Answer{[&](auto) { return ++casts > 0; }});
  // Holds the key for a tenth of a second and returns the casts since the last call, setting the
  // count back to zero.
  const auto press = [&](eng::KeyCode key) {
    eng::input().pressKey(key);
    game.run(0.1);
    eng::input().releaseKey(key);
    game.run(0.1);
    return std::exchange(casts, 0);
  };
  EXPECT_EQ(press(eng::KeyCode::Digit1), 1);
  ExtensionUtil::Show(PanelName::NumberInput);
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::NumberInput); }));
  EXPECT_EQ(press(eng::KeyCode::Digit1), 0);
  ExtensionUtil::Close(PanelName::NumberInput);
  EXPECT_EQ(press(eng::KeyCode::Digit1), 1);

  ExtensionUtil::Show(PanelName::TeamLevelLimit);
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::TeamLevelLimit); }));
  // Here the keypad is a part of another panel, so looking for an open NumberInput panel would not
  // find it.
  auto& pad = *PanelManager::Instance()
                   ->GetPanel(PanelName::TeamLevelLimit)
                   ->node()
                   .below<ModuleMarket::MarketNumberInputView>(true)
                   .at(0);
  int32_t typed = 0;
  pad.Visible(true);
  pad.SetInfo([&](int32_t number) { typed = number; });
  EXPECT_EQ(press(eng::KeyCode::Digit1), 0);
  EXPECT_EQ(typed, 1);
  // Hides the pad while its panel stays open: the pad's own visibility decides who gets the
  // digits.
  pad.Visible(false);
  EXPECT_EQ(press(eng::KeyCode::Digit1), 1);
}

TEST_F(PlayerInput, ASkillIsAimedByItsRule) {
  InputManager& input = *player->inputManager;
  const Ref<Entity> target =
      TessikWorld::GetEntity(parse<uint32_t>(game.server.run("return entities(1, 'Monster')[1].id")));
  const Vec3 here = player->position();
  // The player looks to the right while the target stands straight ahead along the z axis, so the
  // offset tells which of the two directions a rule used.
  player->actor()->forward(Vec3::right);
  struct Case {
    int32_t rule;
    float targetDistance;  // 0: there is none
    Vec3 offset;
  };
  // The range of -800 works as 8 m. Rule 0 aims at the target, at most 8 away, so 12 becomes 8;
  // without a target it takes half the range, 4, where the player looks. Rule 1 takes the target
  // or else the player's own place, rule 2 ignores the target and uses the 4, and rule 3 stays
  // with the player.
  for (const Case& c :
       {Case{0, 12, {0, 0, 8}}, {1, 5, {0, 0, 5}}, {0, 0, {4, 0, 0}}, {1, 0, {}}, {2, 5, {4, 0, 0}}, {3, 5, {}}}) {
    Replaced range(typeOf<GameData::skill_helper>(), "GetSkillPreRange", Replaced::Answer{[](auto) { return -800; }});
    Replaced rule(typeOf<GameData::skill_helper>(), "GetCastPointRule", Replaced::Answer{[&](auto) { return c.rule; }});
    Replaced choice(typeOf<InputManager>(), "GetTargetId",
                    Replaced::Answer{[&](auto) { return c.targetDistance > 0 ? target->id : 0; }});
    target->SetPosition(here + Vec3::forward * c.targetDistance);
    // Leaves the skill without a saved point, so that each round shows ReCheckCastPoint choosing a
    // new one.
    input.SetSkillTouchDirection(2, Vec3::one, false);
    EXPECT_FALSE(input.GetSaveTouchPoint(2));
    input.ReCheckCastPoint(1, 2);
    EXPECT_TRUE(input.GetSaveTouchPoint(2));
    EXPECT_LT((input.GetSkillTouchPoint(2, 0) - here - c.offset).flat().length(), 0.01)
        << c.rule << " " << c.targetDistance;
  }

  // The distance grows with the time held: 0.5 of 2 seconds gives a quarter of 6, which is 1.5.
  // Reading the point uses it up, so the second call returns the zero vector.
  input.StartRecordInfo(6, 2);
  input.EndRecordInfo(0.5f);
  EXPECT_LT((input.GetSpecialPoint() - here - Vec3(1.5f, 0, 0)).flat().length(), 0.01);
  EXPECT_EQ(input.GetSpecialPoint(), Vec3());
}

TEST(Tweens, FadeInThirtyStepsASecondAndEndWithTheirObject) {
  TestEngine engine;
  const auto fade = [](float seconds) {
    auto* renderer = eng::create("mark")->add<eng::MeshRenderer>();
    renderer->shared(eng::Material::plain(Color::white));
    renderer->own()->set("_BaseColor", Color::white);
    renderer->own()->set("_InternalAlpha", 0.5f);
    TessikTweenUtils::instance().AddTween(&renderer->node(), 0, 0, seconds, {1, 0, 0}, TessikTweenType::SUB);
    return renderer;
  };
  const auto slow = fade(1)->own(), atOnce = fade(0)->own();
  // Its object goes while the tween is still registered; the updates below must drop it without
  // touching the renderer.
  eng::destroyNow(&fade(1)->node());
  const auto steps = [](int count) {
    while (count-- > 0) TessikTweenUtils::instance().Update();
  };
  // Before the TimerHeap has ticked, updates change nothing, not even for the tween of no
  // duration.
  steps(3);
  EXPECT_EQ(slow->color("_BaseColor"), Color::white);
  for (int ticks = 0; ticks < 2; ticks++) {
    eng::clock().advance(0.02);
    TimerHeap::Tick();
  }
  steps(1);
  EXPECT_EQ(atOnce->color("_BaseColor"), Color(1, 0, 0, 0));
  // With the one above these are 15 of 30 steps, so both values are half of what they were: 1
  // becomes 0.5, and 0.5 becomes 0.25. The clock stands still meanwhile; the updates alone count.
  steps(14);
  EXPECT_NEAR(slow->color("_BaseColor").a, 0.5, 1e-4);
  EXPECT_NEAR(slow->number("_InternalAlpha"), 0.25, 1e-4);
  steps(15);
  EXPECT_EQ(slow->color("_BaseColor").a, 0);
  EXPECT_EQ(slow->number("_InternalAlpha"), 0);
}

}  // namespace
