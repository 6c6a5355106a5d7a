/*
 * Checks that the speaker plays what the game's sounds ask for, on devices that swallow the sound,
 * write it to a file, get lost or don't exist. Sounds only keep their state; a call of follow()
 * after a step carries it over to the device, and playing() tells how many are heard. Opening and
 * decoding may go on in other threads, so many checks repeat through comesTrue(). The driver is
 * chosen by environment variables, which must be set before the Speaker is made.
 */
#include "engine/window/Speaker.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <csignal>

#include "engine/assets/Speech.h"
#include "engine/system/Socket.h"
#include "engine/window/samples.h"
#include "engine/window/sdl.h"
#include "TestEngine.h"
#include "tools/pack/packSkin.h"

// Frames of no length, as another thread decodes or opens something meanwhile. False after ten seconds.
static bool comesTrue(TestEngine& e, eng::Speaker& speaker, const std::function<bool()>& wanted) {
  for (int i = 0; i < 2000; i++) {
    e.step(0);
    speaker.follow();
    if (wanted()) return true;
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  return false;
}

// The device is one that swallows the sound in real time; the clips are longer than any test.
TEST(Speaker, FollowsWhatTheSoundsSay) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  eng::Speaker speaker;
  const std::string note[] = {"440:30"};
  const auto clip = eng::SoundClip::decode(toneFile(note));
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
  // Begins a second late, so at first only one sound is heard, and two after the step of one
  // second.
  later->play(1);
  EXPECT_TRUE(comesTrue(e, speaker, [&] { return speaker.playing() == 1; }));
  EXPECT_EQ(heardAfter(1), 2);
  now->hold();
  EXPECT_EQ(heardAfter(0.1), 1);
  now->goOn();
  later->play();
  EXPECT_EQ(heardAfter(0.1), 2) << "begun anew, not twice";
  now->stop();
  eng::destroy(&later->node());
  EXPECT_EQ(heardAfter(0.1), 0);

  // A copy, so that the good clip keeps its bytes for the sounds that follow.
  auto damaged = make<eng::SoundClip>(*clip);
  damaged->bytes = "RIFF and nothing";
  add(damaged)->play();
  EXPECT_TRUE(comesTrue(e, speaker, [] { return !eng::consoleLines().empty(); }));
  // The damaged clip is still asked for in these frames, but it has had its one line and is not
  // reported again.
  EXPECT_EQ(heardAfter(0.1) + heardAfter(0.1), 0);
  EXPECT_EQ(eng::consoleLines().size(), 1u);

  for (int i = 0; i < 40; i++) add(clip)->play();
  // 32 is the most that sounds at once; the other eight are left out.
  EXPECT_EQ(heardAfter(0.1), 32);
  unsetenv("SDL_AUDIODRIVER");
}

// What the device gets is as loud as the source says.
TEST(Speaker, MixesTheSamples) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  // Static, because the callback is a plain function that can't capture, and atomic, because it
  // runs in the audio thread while the test reads and resets them.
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
      // Six more buffers must pass in each round, counted by the callback itself and not by a
      // clock.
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
  // Taken off before the speaker goes, so that the mixer isn't left with a callback from this
  // test.
  Mix_SetPostMix(nullptr, nullptr);
}

// 240 kB of silence, four minutes long: eight kilobits a second, the least that the format has.
static std::string longSilence() {
  std::string frames;
  // Each frame has 4 + 68 = 72 bytes, or 576 bits, which last 0.072 seconds; 3334 of them make
  // 240.
  for (int i = 0; i < 3334; i++) frames += "\xFF\xE3\x18\xC4" + std::string(68, '\0');
  return frames;
}

TEST(Speaker, DecodesALongClipBesideTheFrames) {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  TestEngine e;
  eng::Speaker speaker;
  const std::string note[] = {"440:1"};
  const auto play = [](const Ref<eng::SoundClip>& clip) {
    auto sound = eng::create("sound")->add<eng::Sound>();
    sound->clip = clip;
    sound->loop = true;
    sound->play();
    return sound;
  };
  play(eng::SoundClip::decode(toneFile(note)));
  speaker.follow();
  EXPECT_EQ(speaker.playing(), 1);
  // What the short looping clip takes; keptAfter() subtracts it, so 0 there means that only the
  // long clip has gone.
  const size_t shortOnes = speaker.keptBytes();

  const auto now = std::chrono::steady_clock::now;
  const auto begun = now();
  eng::Sound* music = play(eng::SoundClip::decode(longSilence()));
  // Starts with the time that play() and reading the clip took, so a decoding hidden there would
  // count as a slow frame.
  auto longestFrame = now() - begun;
  while (speaker.playing() < 2 && now() - begun < std::chrono::seconds(30)) {
    const auto frame = now();
    e.step(0);
    speaker.follow();
    longestFrame = std::max(longestFrame, now() - frame);
  }
  // Had one frame done the whole decoding, it would take up nearly all of the time.
  EXPECT_LT(longestFrame, (now() - begun) / 3);

  const auto keptAfter = [&](double seconds) {
    e.step(seconds);
    speaker.follow();
    return speaker.keptBytes() - shortOnes;
  };
  // At 44100 samples a second, four minutes in two channels of two bytes are 42.3 million bytes.
  EXPECT_GT(keptAfter(60), 40'000'000u);
  music->hold();
  EXPECT_GT(keptAfter(60), 0u);
  music->stop();
  // The product is above 0 only if the clip is kept at both moments. That makes 9.1 seconds after
  // the stop; two more, and it is gone.
  EXPECT_GT(keptAfter(0.1) * keptAfter(9), 0u) << "it may be played again";
  EXPECT_EQ(keptAfter(2), 0u);
  unsetenv("SDL_AUDIODRIVER");
}

TEST(Speaker, DecodesSoundsToTheirEnd) {
  const std::string note[] = {"440:0.08"};
  const std::string file = toneFile(note);
  for (const int rate : {4000, 16000, 22050, 44100, 192000})
    EXPECT_NEAR(double(eng::decodeSound(file, rate, 2).size()) / 2 / rate, 0.08, 0.001) << rate;

  // One level for seconds, at 48000 samples a second: in a loop, silence at the end would tick.
  const std::string longNote[] = {"440:10"};
  std::string level = toneFile(longNote);
  level.replace(24, 2, "\x80\xBB");
  // The header ends at byte 44. Two spaces form the sample 0x2020, or 8224, so a last value near 0
  // would be silence added at the end.
  std::fill(level.begin() + 44, level.end(), ' ');
  EXPECT_GT(eng::decodeSound(level, 44100, 1).back(), 1000);

  // 11025 samples for two channels: the last one stands alone.
  const std::string oddNote[] = {"440:0.5"};
  std::string stereo = toneFile(oddNote);
  // Header bytes: two channels here, and four bytes for each pair of samples below. 11025 samples
  // make 5512 pairs, so 11024 values come out and the odd one is dropped.
  stereo[22] = 2;
  stereo[32] = 4;
  EXPECT_EQ(eng::decodeSound(stereo, 22050, 2).size(), 11024u);

  // No header tells the length, and the first frame is larger than the others.
  const std::string varying = "\xFF\xE3\xE8\xC4" + std::string(1436, '\0') + longSilence();
  EXPECT_EQ(int64_t(eng::decodeSound(varying, 8000, 1).size()), eng::SoundClip::decode(varying)->samples);
}

// The device writes into a pipe: it opens when somebody reads there, and is lost when nobody does any more.
struct PipeDevice : TestEngine {
  const std::string path = *this / "device";
  PipeDevice() {
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", path.c_str(), 1);
    // Writing to a pipe without a reader would otherwise kill the whole test program; now the
    // write merely fails and the device counts as lost.
    signal(SIGPIPE, SIG_IGN);
    mkfifo(path.c_str(), 0600);
  }
  ~PipeDevice() {
    unsetenv("SDL_AUDIODRIVER");
    unsetenv("SDL_DISKAUDIOFILE");
  }
  static void playOnAndOn() {
    const std::string note[] = {"440:1"};
    auto sound = eng::create("sound")->add<eng::Sound>();
    sound->clip = eng::SoundClip::decode(toneFile(note));
    sound->loop = true;
    sound->play();
  }
  // Once the pipe has gone, the device writes into a file in its place.
  bool hasSounded() const {
    // The device writes zeros while nothing plays, so only another byte proves a sound.
    return std::filesystem::exists(path) && eng::readFile(path).find_first_not_of('\0') != std::string::npos;
  }
};

TEST(Speaker, OpensALostDeviceAgain) {
  PipeDevice device;
  // Without O_NONBLOCK this would wait for a writer, and there is none before the speaker exists.
  const int reader = open(device.path.c_str(), O_RDONLY | O_NONBLOCK);
  eng::Speaker speaker;
  close(reader);
  std::filesystem::remove(device.path);
  std::filesystem::create_directory(device.path);  // none opens where a folder lies
  device.playOnAndOn();
  ASSERT_TRUE(comesTrue(device, speaker, [&] { return speaker.playing() == 0; }));
  for (int tries = 0; tries < 3; tries++) {
    // Game time goes on far enough for new attempts to open the device; with the folder in the way
    // they all fail.
    device.step(2.1);
    speaker.follow();
  }
  EXPECT_EQ(speaker.playing(), 0);

  std::filesystem::remove(device.path);
  EXPECT_TRUE(comesTrue(device, speaker, [&] {
    // comesTrue() steps by no time at all, so the condition moves the clock on itself to let the
    // next attempt come.
    device.step(0.1);
    return speaker.playing() == 1;
  }));
  EXPECT_TRUE(comesTrue(device, speaker, [&] { return device.hasSounded(); })) << "it sounds again";
}

// Nobody reads before the first start has ended.
TEST(Speaker, IsHeardAfterAStartThatWaitedInVain) {
  PipeDevice device;
  std::optional<eng::Speaker> speaker(std::in_place);
  // Opening the pipe for writing waits for a reader, and there is none yet; the speaker must go
  // without waiting for that.
  speaker.reset();
  const int reader = open(device.path.c_str(), O_RDONLY);
  char first;
  // The one byte shows that the abandoned start was still waiting and has now got through.
  EXPECT_EQ(read(reader, &first, 1), 1);
  close(reader);
  std::filesystem::remove(device.path);

  speaker.emplace();
  device.playOnAndOn();
  EXPECT_TRUE(comesTrue(device, *speaker, [&] { return device.hasSounded(); }));
}

// Without an answer, what it has begun to ask goes on for half a minute.
TEST(Speaker, WaitsForNoSoundServer) {
  TestEngine e;
  // Its port is open, but nothing here ever answers on it, which is worse than a refusal: the
  // client goes on waiting.
  std::optional<eng::Listener> deaf(std::in_place);
  setenv("SDL_AUDIODRIVER", "pulseaudio", 1);
  setenv("PULSE_SERVER", ("tcp:127.0.0.1:" + toText(deaf->port())).c_str(), 1);
  const auto begun = std::chrono::steady_clock::now();
  std::optional<eng::Speaker> speaker(std::in_place);
  speaker->follow();
  speaker.reset();
  EXPECT_LT(std::chrono::steady_clock::now() - begun, std::chrono::seconds(10));
  // The question is still open when the speaker goes, so there is nothing to report yet.
  EXPECT_EQ(eng::consoleLines().size(), 0u);

  // With the port closed the connection is refused, and this time the speaker learns that there is
  // no device.
  deaf.reset();
  speaker.emplace();
  EXPECT_TRUE(comesTrue(e, *speaker, [] { return eng::consoleLines().size() == 1; })) << "there is no device";
  unsetenv("SDL_AUDIODRIVER");
  unsetenv("PULSE_SERVER");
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
    // Counts the processor time of the whole process, so a busy machine doesn't spoil it, and
    // decoding in another thread would be noticed too. Four minutes of recording may not be
    // decoded in one go.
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
    // The first recording is four minutes long and is cut off here; the second, of half a second,
    // is over anyway.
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
  // For the game the sound goes on as usual; only the speaker has nothing to play it on.
  EXPECT_TRUE(sound->playing());
  EXPECT_EQ(speaker.playing(), 0);
  EXPECT_EQ(eng::consoleLines().size(), 1u);
  unsetenv("SDL_AUDIODRIVER");
}
