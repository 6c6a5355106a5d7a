/*
 * Checks when sounds and effects end by stepping the engine past known lengths. Sounds run on even
 * while the game's time stands still, whereas effects stop with it.
 */
#include "engine/Effect.h"
#include "engine/Sound.h"
#include "TestEngine.h"

TEST(Sounds, EndAfterTheirLength) {
  TestEngine e;
  auto clip = make<eng::SoundClip>();
  // One second of sound, as the times below show.
  clip->samples = 44100;
  auto sound = eng::create("sound")->add<eng::Sound>();
  sound->clip = clip;
  sound->play();
  eng::timeScale(0);
  e.step(0.9);
  EXPECT_TRUE(sound->playing());
  e.step(0.2);
  EXPECT_FALSE(sound->playing());
  sound->play(0.5f);
  e.step(1.4);
  EXPECT_TRUE(sound->playing());
  // The argument of play is a delay: 1.4 - 0.5 = 0.9.
  EXPECT_NEAR(sound->time(), 0.9f, 1e-4f);
  sound->hold();
  EXPECT_FALSE(sound->playing());
  // Time on hold doesn't count; the sound goes on at 0.9 and ends within the next 0.2.
  e.step(5);
  sound->goOn();
  EXPECT_TRUE(sound->playing());
  e.step(0.2);
  EXPECT_FALSE(sound->playing());
  sound->loop = true;
  sound->play();
  e.step(7.25);
  // Seven full rounds leave 0.25.
  EXPECT_NEAR(sound->time(), 0.25f, 1e-4f);
  sound->node().active(false);
  EXPECT_FALSE(sound->playing());
  sound->play();
  EXPECT_FALSE(sound->playing());
}

TEST(Effects, LiveAsLongAsTheirLastParticle) {
  TestEngine e;
  auto effect = eng::create("effect")->add<eng::Effect>();
  // Particles appear until 0.5 and the last one lives for 0.3 more, so the effect is gone after
  // 0.8. The steps look at 0.3, 0.6 and 0.9.
  effect->duration = 0.5f;
  effect->lifetime = 0.3f;
  auto state = [&] { return std::string(effect->playing() ? "playing " : "") + (effect->alive() ? "alive" : "gone"); };
  e.step(0.3);
  EXPECT_EQ(state(), "playing alive");
  e.step(0.3);
  EXPECT_EQ(state(), "alive");
  e.step(0.3);
  EXPECT_EQ(state(), "gone");
  effect->play(true);
  e.step(0.3, 5);
  EXPECT_EQ(state(), "playing alive");
  effect->stop();
  e.step(0.2);
  EXPECT_EQ(state(), "alive");
  e.step(0.2);
  EXPECT_EQ(state(), "gone");
  effect->play(false, true);
  // Lands between the end of the emission at 0.5 and the last particle's at 0.8.
  effect->jump(0.6f);
  EXPECT_EQ(state(), "alive");
  eng::timeScale(0);
  e.step(0.3, 5);
  EXPECT_EQ(state(), "alive") << "it follows the game's time";
}
