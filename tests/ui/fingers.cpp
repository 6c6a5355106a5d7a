/*
 * Plays with touches of numbered fingers on a running practice client and judges by how far the
 * player's avatar moves, which skill is cooling down and which finger the control stick holds. A
 * press on the ground near the player followed by a pull upwards takes the stick; a press on the
 * skill button doesn't. The tests hand the stick from finger to finger, also within one frame and
 * while a map loads. Touches advance the game, so their order and the time between them are part
 * of each case.
 */
#include "actor/ACTActor.h"
#include "combat/movement/inputStates.h"
#include "combat/skills/SkillManager.h"
#include "engine/Camera.h"
#include "engine/Input.h"
#include "journeys/onScreen.h"
#include "PracticeClient.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

// Whoever plays on a touch screen has two thumbs on it.
struct Thumbs : testing::Test {
  explicit Thumbs(practice::Server::Setup setup = {}) : game(setup) {}
  PracticeClient game;
  Ref<PlayerAvatar> player;
  Vec2 pressedAt;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    player = PlayerAvatar::Player();
    ASSERT_TRUE(game.until([&] { return player->isInSpace && player->actor(); }));
    game.run(0.5);
  }

  // Runs the game for 0.1 s so that the touch is handled before the next. Where two touches must
  // fall into the same frame, the tests call the input directly instead.
  void touch(int finger, eng::TouchPhase phase, Vec2 place) {
    eng::input().touch(finger, phase, place);
    game.run(0.1);
  }
  // The place is that of the last pulled stick, whichever finger is lifted.
  void lift(int finger) { touch(finger, eng::TouchPhase::Ended, pressedAt); }
  void tap(int finger, Vec2 place) {
    touch(finger, eng::TouchPhase::Began, place);
    touch(finger, eng::TouchPhase::Ended, place);
  }
  void pullStick(int finger) {
    pressedAt = placeOf(player->position() + Vec3(-2, 0, -2));
    touch(finger, eng::TouchPhase::Began, pressedAt);
    touch(finger, eng::TouchPhase::Moved, pressedAt + Vec2(0, 90));
  }

  static Vec2 placeOf(Vec3 inWorld) { return eng::mainCamera()->toScreen(inWorld).xy(); }
  static Vec2 secondSkill() { return *onScreen::placeToTouch("Container_jinengda1"); }
  bool isSecondSkillCast() const { return player->skillManager->IsInCD(player->skillManager->GetSkillIDByPos(2)); }
  // Takes half a second of game time, in which more than 0.5 units count as walking, so a mere
  // twitch doesn't.
  bool walks() {
    const Vec3 before = player->position();
    game.run(0.5);
    return (player->position() - before).length() > 0.5f;
  }
};

TEST_F(Thumbs, OneWalksWhileTheOtherFights) {
  pullStick(0);
  EXPECT_TRUE(walks());
  const auto wolf = parse<uint32_t>(game.server.run("return command.wolf(player, -2, 0, 5000)"));
  ASSERT_TRUE(game.until([&] { return EntityCreature::find(wolf) && EntityCreature::find(wolf)->actor(); }));
  tap(1, placeOf(EntityCreature::find(wolf)->position() + Vec3(0, 0.4f, 0)));
  EXPECT_EQ(player->lock_target_id(), wolf);
  EXPECT_TRUE(walks()) << "the stick stays with the first";
  tap(1, secondSkill());
  EXPECT_TRUE(isSecondSkillCast());
  EXPECT_TRUE(game.until([&] { return walks(); }, 3));
  lift(0);
  EXPECT_FALSE(walks());
}

TEST_F(Thumbs, TheStickIsWithWhicheverTakesIt) {
  touch(0, eng::TouchPhase::Began, secondSkill());
  pullStick(1);
  EXPECT_TRUE(walks());
  EXPECT_EQ(ControlStickState::fingerId, 1) << "the camera may have the other";
  lift(0);
  EXPECT_TRUE(walks());

  // It lifts and comes back within one long frame.
  eng::input().touch(1, eng::TouchPhase::Ended, pressedAt);
  // No frame runs between the end and this beginning. The stick has to notice that it starts
  // afresh here, and needs the pull that follows to walk again.
  eng::input().touch(1, eng::TouchPhase::Began, pressedAt);
  game.run(0.1);
  touch(1, eng::TouchPhase::Moved, pressedAt + Vec2(0, 90));
  EXPECT_TRUE(walks());

  // Another finger, which the window gives the same number, presses a skill.
  eng::input().touch(1, eng::TouchPhase::Ended, pressedAt);
  touch(1, eng::TouchPhase::Began, secondSkill());
  EXPECT_FALSE(walks());
  pullStick(0);
  EXPECT_TRUE(walks());
  lift(0);
  lift(1);
  EXPECT_FALSE(walks());
  EXPECT_EQ(ControlStickState::fingerId, ControlStickState::ILLEGAL_FINGER_ID);
}

struct ThumbsOnSlowMaps : Thumbs {
  // The delayed server keeps the loading phase open long enough for touches to fall into it;
  // travel checks that it still lasts after them.
  ThumbsOnSlowMaps() : Thumbs({.delay = 0.1}) {}

  void travel(int map, const std::function<void()>& meanwhile) {
    const auto isLoading = [] { return GameSceneManager::GetInstance()->inLoading(); };
    game.server.run(fmt("command.travel(player, {0})", map));
    ASSERT_TRUE(game.until(isLoading));
    meanwhile();
    EXPECT_TRUE(isLoading());
    ASSERT_TRUE(game.until([&] { return !isLoading(); }));
    game.run(1);
  }
};

TEST_F(ThumbsOnSlowMaps, TheMapChangesUnderTheStick) {
  pullStick(0);
  travel(2, [] {});
  EXPECT_TRUE(walks()) << "he has never let go";
  // The second finger comes down without a pull and the first leaves while the map loads. Neither
  // may keep him walking afterwards.
  travel(1, [&] {
    touch(1, eng::TouchPhase::Began, pressedAt);
    lift(0);
  });
  EXPECT_FALSE(walks());
  pullStick(0);
  EXPECT_TRUE(walks());
}

}  // namespace
