/*
 * Reads pictures, sounds, recordings and animation controllers from bytes made on the spot, so no
 * sample files are needed. The small builders below make headers in which a test can set one
 * value, such as a width or a rate. Good input must come back with the right size or length.
 * Damaged pictures and sounds must give null, whereas a wrong line in a controller throws an error
 * that says where.
 */
#include "engine/assets/assets.h"

#include <gtest/gtest.h>

#include "engine/assets/Speech.h"
#include "engine/world/AnimationController.h"
#include "kernel/Error.h"

namespace {
// Takes integers so that values above 127 can be listed without a cast; each becomes one char.
std::string bytes(std::initializer_list<int> list) { return std::string(list.begin(), list.end()); }
// A picture header with another size in it.
std::string pngOf(int width) {
  std::string png = eng::Texture::create(1, 1)->png();
  // The width of a PNG stands in bytes 16 to 19, highest byte first: 5000 becomes 0, 0, 0x13,
  // 0x88.
  for (int i = 0; i < 4; i++) png[16 + i] = char(width >> (24 - 8 * i));
  return png;
}
// One channel of 16-bit silence at 8000 samples a second (0x1F40, low byte first). The size of the
// data is written in two bytes, so samples has to stay below 32768.
std::string wav(int samples) {
  std::string head = "RIFF....WAVEfmt " + bytes({16, 0, 0, 0, 1, 0, 1, 0, 0x40, 0x1F, 0, 0, 0, 0, 0, 0, 2, 0, 16, 0}) + "data";
  return head + bytes({samples * 2 & 255, samples * 2 >> 8, 0, 0}) + std::string(samples * 2, '\0');
}
}  // namespace

TEST(Textures, AreReadAndWritten) {
  auto texture = eng::Texture::create(3, 2, {10, 20, 30, 40});
  texture->at(0, 0) = {255, 0, 0};
  auto again = eng::Texture::decode(texture->png());
  // PNG keeps each pixel exactly. JPEG doesn't, hence the tolerance of 3 further down.
  EXPECT_EQ(again->pixels(), texture->pixels());
  EXPECT_EQ(again->at(0, 0), Color32(255, 0, 0)) << "the lower left corner";
  EXPECT_THROW(again->at(3, 0), IndexError);
  auto jpeg = eng::Texture::decode(eng::Texture::create(16, 8, {200, 200, 200})->jpeg(90));
  EXPECT_EQ(jpeg->width(), 16);
  EXPECT_NEAR(jpeg->at(5, 5).g, 200, 3);
  EXPECT_THROW(eng::Texture::create(5000, 1), Overflow);

  auto sprite = eng::Sprite::of(eng::Texture::create(100, 50));
  sprite->box = {25, 0, 50, 25};
  // The box in parts of the texture: 25 / 100, 0 / 50, 50 / 100 and 25 / 50.
  EXPECT_EQ(sprite->uv(), Rect(0.25f, 0, 0.5f, 0.5f));
}

TEST(Textures, ThatAreDamagedAreNone) {
  // Empty, no picture at all, sizes of zero or far too large, files cut off after 100 bytes, and a
  // broken table. A size has to be refused before memory is taken for it: INT32_MAX pixels a row
  // would be gigabytes.
  const std::string cases[] = {
      "",
      "no picture",
      pngOf(0),
      pngOf(5000),
      pngOf(INT32_MAX),
      eng::Texture::create(64, 64)->png().substr(0, 100),
      eng::Texture::create(64, 64)->jpeg().substr(0, 100),
      bytes({0xFF, 0xD8, 0xFF, 0xC4, 0x10, 0x00, 0x00}) + std::string(4000, '\xFF'),  // more codes than there can be
  };
  for (const std::string& damaged : cases) EXPECT_EQ(eng::Texture::decode(damaged), nullptr) << damaged.size();
}

TEST(Sounds, KnowTheirLength) {
  std::string frame = bytes({0xFF, 0xFB, 0x90, 0x00}) + std::string(413, '\0');  // 1152 samples at 44100 a second
  std::string page = "OggS" + std::string(24, '\0') + "\x01vorbis" + bytes({0, 0, 0, 0, 2, 0x44, 0xAC, 0, 0});
  // The first clip has 800 samples at 8000 a second, 0.1 seconds. The second has two frames
  // between tags, and the tags must not count. The third ends at sample 0x15888 = 88200, which at
  // 44100 a second makes 2 seconds.
  const std::pair<std::string, float> cases[] = {
      {wav(800), 0.1f},
      {"ID3" + bytes({3, 0, 0, 0, 0, 0, 4}) + "tags" + frame + frame + "TAG", 2304 / 44100.f},
      {page + "OggS" + bytes({0, 4, 0x88, 0x58, 1, 0, 0, 0, 0, 0}), 2},
  };
  for (auto& [sound, length] : cases) {
    auto clip = eng::SoundClip::decode(sound);
    ASSERT_TRUE(clip) << length;
    EXPECT_FLOAT_EQ(clip->length(), length);
  }
  EXPECT_EQ(eng::SoundClip::decode("RIFF....WAVEfmt "), nullptr);

  // A recording of somebody else's is taken only when it is what it says.
  const auto speech = [&](uint8_t kind, uint16_t rate, const std::string& more = "") {
    // The kind and the rate are put into an otherwise plain format block; "more" goes between it
    // and the data, where other blocks may stand.
    const std::string format =
        bytes({16, 0, 0, 0, kind, 0, 1, 0, uint8_t(rate), uint8_t(rate >> 8), 0, 0, 0, 0, 0, 0, 2, 0, 16, 0});
    const auto clip =
        eng::Speech::decode("RIFF....WAVEfmt " + format + more + "data" + bytes({5, 0, 0, 0, 1, 2, 3, 4, 5}));
    return clip ? clip->bytes.size() : 0;
  };
  // Five bytes of data hold two samples of two bytes, and the odd byte is dropped: 44 bytes of
  // header and 4 of sound.
  EXPECT_EQ(speech(1, 8000), 48u) << "only whole samples";
  EXPECT_EQ(speech(1, 8000, "LIST" + bytes({2, 0, 0, 0, 'x', 'y'})), 48u) << "without what else it held";
  EXPECT_EQ(speech(1, 2), 0u) << "two samples a second would be an hour of sound in 14 kB";
  EXPECT_EQ(speech(17, 8000), 0u);
  EXPECT_EQ(eng::Speech::decode("OggS"), nullptr);
  EXPECT_EQ(eng::SoundClip::decode(""), nullptr);
}

TEST(AnimationControllers, AreReadFromLines) {
  // One text with each kind of line: a looping state, a state entered while Action lies in 1 to 44
  // and followed by ready, and an event whose quoted argument keeps its space.
  auto c = eng::AnimationController::read(
      "hero", "anim 1\nstate ready 1 loop\nstate hit 0.5 on Action=1..44 then ready\nevent hit 0.2 Strike \"a b\"\n");
  ASSERT_EQ(c->states.size(), 2u);
  EXPECT_TRUE(c->states[0].loop);
  EXPECT_EQ(c->state("hit")->entries.at(0).parameter, "Action");
  EXPECT_EQ(c->state("hit")->entries.at(0).to, 44);
  EXPECT_EQ(c->state("hit")->next, "ready");
  EXPECT_EQ(c->state("hit")->events.at(0).argument, "a b");
  try {
    eng::AnimationController::read("hero", "anim 1\nstate ready 1 then gone\n");
    FAIL();
  } catch (const FormatError& error) {
    // Columns count from 1: in "state ready 1 then gone" the word gone begins at the 20th
    // character.
    EXPECT_EQ(error.message(), "hero: line 2, column 20: there is no state gone");
  }
}
