// Reads how long a sound lasts: the client waits for its end, also where nothing is heard.
#include "engine/assets/Speech.h"

DESCRIBE(eng::Speech)

namespace eng {

namespace {
// Either field at 0 means that no length was found; SoundClip::decode then gives no clip.
struct Length {
  int64_t samples = 0;
  int32_t rate = 0;
};

// Little-endian; 0 beyond the end.
uint64_t number(std::string_view bytes, size_t at, int width) {
  uint64_t value = 0;
  // The lowest byte comes first: 44 AC 00 00 in hexadecimal gives 0xAC44, which is 44100.
  for (int i = 0; i < width && at + i < bytes.size(); i++) value |= uint64_t(uint8_t(bytes[at + i])) << (8 * i);
  return value;
}

// Finds the two chunks of a WAV file that matter. Both are views into the given bytes, which must
// outlive this object.
struct Wave {
  std::string_view format, samples;
  explicit Wave(std::string_view bytes) {
    // The chunks begin behind the 12 bytes of "RIFF", size and "WAVE". Each has 8 bytes of name
    // and size, then its content.
    for (size_t at = 12; at + 8 <= bytes.size();) {
      const uint64_t size = number(bytes, at + 4, 4);
      // substr stops at the end of the bytes, so a size that claims too much yields what is really
      // there.
      const std::string_view kind = bytes.substr(at, 4), content = bytes.substr(at + 8, size);
      if (kind == "fmt ") format = content.substr(0, 16);
      if (kind == "data") samples = content;
      // Content of odd length is followed by a filler byte: 5 bytes take 8 + 5 + 1 = 14. The step
      // is at least 8, so the loop ends with any input.
      at += 8 + size + size % 2;
    }
  }
  int32_t rate() const { return int32_t(number(format, 4, 4)); }
  int32_t frame() const { return int32_t(number(format, 12, 2)); }
};

Length wav(std::string_view bytes) {
  const Wave wave(bytes);
  // A frame holds one sample of each channel: 176400 bytes in frames of 4 are 44100 samples.
  // Without a format the frame is 0 and must not divide.
  return {wave.frame() ? int64_t(wave.samples.size()) / wave.frame() : 0, wave.rate()};
}

Length ogg(std::string_view bytes) {
  size_t head = bytes.find("\x01vorbis"), last = bytes.rfind("OggS");
  if (head == bytes.npos) return {};
  // The last page tells at its byte 6 how many samples have passed by its end. The rate follows 7
  // bytes of signature, 4 of version and 1 of channels, hence 12. rfind finds a page, as only
  // bytes that start with "OggS" come here.
  return {int64_t(number(bytes, last + 6, 8)), int32_t(number(bytes, head + 12, 4))};
}

// MP3 has no total that can be relied on, so the frames are walked from header to header and their
// samples added up, without decoding sound.
Length mp3(std::string_view bytes) {
  static constexpr int kRates[] = {44100, 48000, 32000};
  static constexpr int kBits[2][15] = {{0, 32, 40, 48, 56, 64, 80, 96, 112, 128, 160, 192, 224, 256, 320},
                                       {0, 8, 16, 24, 32, 40, 48, 56, 64, 80, 96, 112, 128, 144, 160}};
  size_t at = 0;
  if (bytes.starts_with("ID3") && bytes.size() > 10) {
    at = 10;
    // The size of the tag has 7 bits in each of four bytes: 0, 0, 2, 1 is 2 * 128 + 1 = 257, so
    // the sound is sought from 267 on.
    for (int i = 6; i < 10; i++) at += size_t(bytes[i] & 127) << (7 * (9 - i));
  }
  Length length;
  while (at + 4 <= bytes.size()) {
    auto byte = [&](int i) { return uint8_t(bytes[at + i]); };
    // Version 3 is MPEG-1, 2 is MPEG-2, 0 is MPEG-2.5 and 1 is reserved; layer 1 stands for Layer
    // III.
    int version = byte(1) >> 3 & 3, layer = byte(1) >> 1 & 3, bits = byte(2) >> 4, rate = byte(2) >> 2 & 3;
    bool frame = byte(0) == 255 && byte(1) >= 224 && version != 1 && layer == 1 && bits > 0 && bits < 15 && rate < 3;
    if (!frame) {
      if (length.samples) break;  // behind the sound: tags
      at++;
      continue;
    }
    bool full = version == 3;
    length.rate = kRates[rate] / (full ? 1 : version == 2 ? 2 : 4);
    length.samples += full ? 1152 : 576;
    // Bytes to the next header: 128 kbit/s at 44100 Hz gives 144000 * 128 / 44100 = 417, and one
    // more if the padding bit is set.
    at += size_t(full ? 144000 : 72000) * kBits[!full][bits] / length.rate + (byte(2) >> 1 & 1);
  }
  return length;
}

// The file made anew from its format and its samples: players of sounds differ in how they take an odd one. Empty for
// what no microphone records, such as two samples a second, which are hours of sound in a few bytes.
std::string plainWave(std::string_view bytes) {
  const auto fourBytes = [](size_t value) {
    return std::string{char(value), char(value >> 8), char(value >> 16), char(value >> 24)};
  };
  const Wave wave(bytes);
  const uint64_t kind = number(wave.format, 0, 2), channels = number(wave.format, 2, 2),
                 bits = number(wave.format, 14, 2);
  // The frame must agree with channels and bits, such as 4 bytes for 16-bit stereo. This also
  // keeps it from being 0 in the division below.
  const bool isPlain = kind == 1 && (channels == 1 || channels == 2) && (bits == 8 || bits == 16) &&
                       wave.frame() == int(channels * bits / 8) && wave.rate() >= 8000 && wave.rate() <= 48000;
  if (!isPlain) return "";
  const size_t size = wave.samples.size() / wave.frame() * wave.frame();  // half a frame would silence the last block
  // The 36 bytes counted besides the samples are "WAVE" (4), the format chunk (8 + 16) and the
  // head of the data chunk (8).
  return "RIFF" + fourBytes(size + 36) + "WAVEfmt " + fourBytes(16) + std::string(wave.format) + "data" +
         fourBytes(size) + std::string(wave.samples.substr(0, size));
}
}  // namespace

Ref<SoundClip> SoundClip::decode(std::string_view bytes) {
  Length length = bytes.starts_with("RIFF") ? wav(bytes) : bytes.starts_with("OggS") ? ogg(bytes) : mp3(bytes);
  if (length.samples <= 0 || length.rate <= 0) return nullptr;
  auto clip = make<SoundClip>();
  clip->bytes = bytes;
  clip->samples = length.samples;
  clip->rate = length.rate;
  return clip;
}

Ref<Speech> Speech::decode(std::string_view bytes) {
  constexpr int64_t kMostSeconds = 60;
  if (bytes.starts_with("OggS")) return nullptr;
  // What plainWave refuses arrives as empty bytes, in which no frame is found, so there is no
  // clip. Its result is a temporary, but decode copies the bytes before that ends.
  const auto clip = SoundClip::decode(bytes.starts_with("RIFF") ? plainWave(bytes) : bytes);
  if (!clip) return nullptr;
  auto speech = make<Speech>();
  speech->bytes = std::move(clip->bytes);
  speech->rate = clip->rate;
  // At 44100 Hz at most 2646000 samples count. The bytes are not shortened.
  speech->samples = std::min(clip->samples, kMostSeconds * clip->rate);
  return speech;
}

}  // namespace eng
