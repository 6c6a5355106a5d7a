#include "engine/window/Speaker.h"

#include "engine/assets/Speech.h"
#include "engine/window/sdl.h"
#include "TestEngine.h"
#include "tools/pack/packSkin.h"

// The device is one that swallows the sound in real time; the clips are longer than any test.
TEST(Speaker, FollowsWhatTheSoundsSay) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  eng::Speaker speaker;
  const std::string note[] = {"440:0.01"};
  std::string file = toneFile(note);
  file.replace(24, 8, std::string("\x02\0\0\0\x04\0\0\0", 8));  // two samples a second
  const auto clip = eng::SoundClip::decode(file);
  auto add = [&](const Ref<eng::SoundClip>& played) {
    auto sound = eng::create("sound")->add<eng::Sound>();
    sound->clip = played;
    return sound;
  };
  auto heardAfter = [&](double seconds) {
    e.step(seconds);
    speaker.follow();
    return speaker.playing();
  };
  eng::Sound *now = add(clip), *later = add(clip);
  now->play();
  later->play(1);
  EXPECT_EQ(heardAfter(0.1), 1);
  EXPECT_EQ(heardAfter(1), 2);
  now->hold();
  EXPECT_EQ(heardAfter(0.1), 1);
  now->goOn();
  later->play();
  EXPECT_EQ(heardAfter(0.1), 2) << "begun anew, not twice";
  now->stop();
  eng::destroy(&later->node());
  EXPECT_EQ(heardAfter(0.1), 0);

  auto damaged = make<eng::SoundClip>(*clip);
  damaged->bytes = "RIFF and nothing";
  add(damaged)->play();
  EXPECT_EQ(heardAfter(0.1) + heardAfter(0.1), 0);
  EXPECT_EQ(eng::consoleLines().size(), 1u);

  for (int i = 0; i < 40; i++) add(clip)->play();
  EXPECT_EQ(heardAfter(0.1), 32);
  unsetenv("SDL_AUDIODRIVER");
}

// What the device gets is as loud as the source says.
TEST(Speaker, MixesTheSamples) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  static std::atomic<int> peak, buffers;
  eng::Speaker speaker;
  Mix_SetPostMix(
      [](void*, Uint8* bytes, int size) {
        const std::span samples(reinterpret_cast<const int16_t*>(bytes), size_t(size) / 2);
        peak = std::max<int>(peak, std::ranges::max(samples));
        buffers++;
      },
      nullptr);
  const auto loudest = [&] {
    speaker.follow();
    for (int round = 0; round < 2; round++) {  // the first one lets a buffer of the old volumes pass
      peak = 0;
      for (const int until = buffers + 6; buffers < until;) std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
    return double(peak);
  };
  const std::string note[] = {"441:0.05"};
  auto sound = eng::create("sound")->add<eng::Sound>();
  sound->clip = eng::SoundClip::decode(toneFile(note));
  sound->loop = true;
  EXPECT_EQ(loudest(), 0);
  sound->play();
  const double full = loudest();
  EXPECT_GT(full, 3000);
  sound->volume = 0.25f;
  EXPECT_NEAR(loudest() / full, 0.25, 0.05);
  sound->stop();
  EXPECT_EQ(loudest(), 0);
  Mix_SetPostMix(nullptr, nullptr);
}

// 240 kB of silence, four minutes long: eight kilobits a second, the least that the format has.
static std::string longSilence() {
  std::string frames;
  for (int i = 0; i < 3334; i++) frames += "\xFF\xE3\x18\xC4" + std::string(68, '\0');
  return frames;
}

TEST(Speaker, DecodesWhatOthersRecordedWhileItPlays) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  eng::Speaker speaker;
  auto sound = eng::create("voice")->add<eng::Sound>();
  const std::string note[] = {"440:0.5"};
  for (const std::string& recording : {longSilence(), toneFile(note)}) {
    sound->clip = eng::Speech::decode(recording);
    ASSERT_TRUE(sound->clip);
    sound->play();
    const std::clock_t before = std::clock();
    speaker.follow();
    EXPECT_LT(double(std::clock() - before) / CLOCKS_PER_SEC, 0.1);
    EXPECT_EQ(speaker.playing(), 1);
    sound->hold();
    speaker.follow();
    EXPECT_EQ(speaker.playing(), 0);
    sound->goOn();
    speaker.follow();
    EXPECT_EQ(speaker.playing(), 1);
    e.step(60.1);
    speaker.follow();
    EXPECT_EQ(speaker.playing(), 0) << "a minute is the most";
  }
  EXPECT_EQ(eng::consoleLines().size(), 0u);
  unsetenv("SDL_AUDIODRIVER");
}

TEST(Speaker, WithoutADeviceThereIsOneLineAndSilence) {
  setenv("SDL_AUDIODRIVER", "none", 1);
  TestEngine e;
  eng::Speaker speaker;
  const std::string note[] = {"440:0.1"};
  auto sound = eng::create("sound")->add<eng::Sound>();
  sound->clip = eng::SoundClip::decode(toneFile(note));
  sound->play();
  speaker.follow();
  EXPECT_TRUE(sound->playing());
  EXPECT_EQ(speaker.playing(), 0);
  EXPECT_EQ(eng::consoleLines().size(), 1u);
  unsetenv("SDL_AUDIODRIVER");
}
