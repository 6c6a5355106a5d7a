/*
 * Plays the practice world and checks which clips sound, on which node and how loud. The Hearing
 * fixture enters the world and waits for the player; its tests then start sounds through the
 * managers, events or the server, let game time pass and look at the engine's active sources.
 * Voices and steps are looked for on the node Audio, area music on BGM_Slot and clicks on UIAudio.
 */
#include "engine/Node.h"
#include "events/DropItemEvents.h"
#include "events/EventDispatcher.h"
#include "features/settings/SettingData.h"
#include "PracticeClient.h"
#include "sound/AudioManager.h"
#include "sound/music/BgMusicManager.h"
#include "sound/SoundPool.h"
#include "ui/kit/KComponentUtil.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {
struct Hearing : testing::Test {
  PracticeClient game;
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    // The tests need the player: set changes his settings, and the last test makes him walk.
    ASSERT_TRUE(game.until([] { return PlayerAvatar::Player() && PlayerAvatar::Player()->actor(); }));
  }
  static void set(int32_t type, int32_t value) { ofPlayer<SettingData>()->SetSettingValue(type, value); }
  // The source that plays that clip on that node.
  static eng::Sound* playing(const std::string& clip, const std::string& node = "Audio") {
    // The node counts as well as the clip, since the same clip can be map music on one node and
    // area music on another. The result is null when nothing fits, so the tests assert before they
    // use it.
    for (eng::Sound* source : eng::activeSounds())
      if (source->playing() && source->clip->name == clip && source->node().name == node) return source;
    return nullptr;
  }
  bool hears(const std::string& clip, const std::string& node = "Audio") {
    return game.until([&] { return playing(clip, node) != nullptr; }, 5);
  }
};
}  // namespace

TEST(HearingTheTitle, IsAsLoudAsHeHasSetIt) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/title"));
  EXPECT_FLOAT_EQ(AudioManager::Instance()->volume->soundVolume(), SettingData::DEFAULT_SOUND_VOLUME / 100.f);
}

// Play returns 0 for a sound that it refuses. Sound 3 is refused while 1 is still loading, but 2
// gets through.
TEST_F(Hearing, VoicesGoByPriorityAndCallbacksMayPlayOn) {
  SoundController& sounds = *AudioManager::Instance()->sound;
  EXPECT_EQ(sounds.Play(777, false, nullptr), 0u);
  EXPECT_NE(sounds.Play(1, true, nullptr), 0u);
  EXPECT_EQ(sounds.Play(3, false, nullptr), 0u) << "a loading line counts as playing";
  int ends = 0;
  // The callback of 2 starts 3, which was refused before. Only the end of 3 raises the count, so a
  // count of 1 shows that a callback may already play the next sound.
  EXPECT_NE(sounds.Play(2, false, [&] { sounds.Play(3, false, [&] { ends++; }); }), 0u);
  ASSERT_TRUE(hears("reward"));
  EXPECT_FALSE(playing("greeting"));
  EXPECT_TRUE(game.until([&] { return ends == 1; }, 3));

  // A stopped sound doesn't call back, so the count stays at 1.
  EXPECT_TRUE(sounds.Stop(sounds.Play(10011, true, [&] { ends++; })));
  game.run(0.5);
  EXPECT_FALSE(playing("hit"));
  EXPECT_EQ(ends, 1);
}

// Track 3 is the meadow clip and track 1 the login clip. After Play(3) and Play(1) in a row, the
// older one fades out before the newer is heard.
TEST_F(Hearing, MusicFadesToTheNewestTrackAndObeysTheSettings) {
  AudioManager& audio = *AudioManager::Instance();
  ASSERT_TRUE(hears("meadow")) << "the map's music";
  audio.music->Stop();
  audio.music->Play(3);
  ASSERT_TRUE(hears("meadow"));
  audio.music->Play(3);
  audio.music->Play(1);
  game.run(0.75);  // the clips of a test last one second
  ASSERT_TRUE(playing("meadow"));
  // A linear fade over three seconds fits the numbers: after 0.75 seconds a quarter of 0.4 is
  // gone, which leaves 0.3.
  EXPECT_NEAR(playing("meadow")->volume, 0.3f, 0.02f);
  ASSERT_TRUE(hears("login"));
  const eng::Sound& track = *playing("login");
  EXPECT_FLOAT_EQ(track.volume, 0.4f);
  // While the volume is closed, a new setting is stored but not heard. Reset then applies it, and
  // 70 becomes 0.7.
  audio.volume->Close();
  set(SettingType::Music, 70);
  EXPECT_EQ(track.volume, 0);
  audio.volume->Reset();
  EXPECT_FLOAT_EQ(track.volume, 0.7f);

  BgMusicManager::Instance()->PlayAreaTriggerMusic(3, false);
  ASSERT_TRUE(hears("meadow", "BGM_Slot"));
  const eng::Sound& area = *playing("meadow", "BGM_Slot");
  game.run(0.3);
  BgMusicManager::Instance()->PlayAreaTriggerMusic(3, false);
  game.run(0.3);
  // After 0.6 seconds a fade of three seconds has reached a fifth of 0.7, which is 0.14. Had the
  // second call begun anew, it would be about 0.07, outside the tolerance.
  EXPECT_NEAR(area.volume, 0.14f, 0.03f) << "the same track goes on fading in";
  set(SettingType::Silent, SettingData::SHIELD);
  EXPECT_EQ(area.volume + track.volume, 0);
}

// The clip first ends by itself. Then the music is stopped every half second for seven seconds,
// and each round looks for a replay, so that one which the next stop would silence still counts.
TEST_F(Hearing, NoReplayBeginsWhileAllMusicIsStopped) {
  BgMusicManager& music = *BgMusicManager::Instance();
  music.PlayAreaTriggerMusic(3, false);
  ASSERT_TRUE(hears("meadow", "BGM_Slot"));
  ASSERT_TRUE(game.until([] { return !playing("meadow", "BGM_Slot"); }, 5));
  bool begins = false;
  for (int i = 0; i < 14; i++) {
    music.StopAllBgMusic();
    game.run(0.5);
    begins = begins || playing("meadow", "BGM_Slot");
  }
  EXPECT_FALSE(begins);
}

TEST_F(Hearing, StepsClicksPickUpsAndTheFirstLevelUpSound) {
  KComponentAudioCollective::playAudio()("Panel/Button_close");
  ASSERT_TRUE(hears("click_close", "UIAudio"));
  EXPECT_GT(playing("click_close", "UIAudio")->loudness(), 0);
  EventDispatcher::TriggerEvent(DropItemEvents::END_PICK_UP);
  EXPECT_TRUE(hears("pick"));
  // Makes sure that the reward heard next comes from the new level.
  EXPECT_FALSE(playing("reward"));
  game.server.run("player.entity.level = player.entity.level + 1");
  EXPECT_TRUE(hears("reward"));
  EXPECT_TRUE(game.until(
      [] {
        // The flag is set at each look, so walking goes on even if a frame clears it.
        PlayerAvatar::Player()->isActiveMoving = true;
        return playing("step") != nullptr;
      },
      2));
}
