#include "engine/window/samples.h"

#include <mpg123.h>

#include <functional>
#include <memory>
#include <sndfile.hh>
#include <span>

#include "engine/window/sdl.h"
#include "kernel/Error.h"
#include "kernel/numbers.h"

namespace eng {

namespace {
struct Memory {
  std::string_view file;
  sf_count_t at = 0;
};

sf_count_t sizeOf(void* memory) { return sf_count_t(static_cast<Memory*>(memory)->file.size()); }
sf_count_t placeIn(void* memory) { return static_cast<Memory*>(memory)->at; }

sf_count_t seek(sf_count_t offset, int from, void* memory) {
  const sf_count_t start = from == SEEK_CUR ? placeIn(memory) : from == SEEK_END ? sizeOf(memory) : 0;
  return static_cast<Memory*>(memory)->at = std::clamp<sf_count_t>(start + offset, 0, sizeOf(memory));
}

sf_count_t read(void* bytes, sf_count_t most, void* memory) {
  auto& [file, at] = *static_cast<Memory*>(memory);
  const size_t count = file.copy(static_cast<char*>(bytes), size_t(most), size_t(at));
  at += sf_count_t(count);
  return sf_count_t(count);
}

struct Recording {
  int rate = 0, channels = 0;
  std::function<size_t(std::span<float>)> read;  // the next samples; how many there were, 0 at the end
};

Recording openMp3(std::string_view file) {
  const std::shared_ptr<mpg123_handle> sound(mpg123_new(nullptr, nullptr), mpg123_delete);
  mpg123_param(sound.get(), MPG123_ADD_FLAGS, MPG123_FORCE_FLOAT | MPG123_QUIET, 0);
  mpg123_open_feed(sound.get());
  mpg123_feed(sound.get(), reinterpret_cast<const unsigned char*>(file.data()), file.size());
  long rate;
  int channels, encoding;
  if (mpg123_getformat(sound.get(), &rate, &channels, &encoding) != MPG123_OK)
    throw FormatError("its format isn't known");
  mpg123_format_none(sound.get());
  mpg123_format(sound.get(), rate, channels, encoding);  // also for what follows in another format
  return {int(rate), channels, [sound](std::span<float> samples) {
            size_t bytes = 0;
            mpg123_read(sound.get(), samples.data(), samples.size_bytes(), &bytes);
            return bytes / sizeof(float);
          }};
}

// The library for most formats ends an MP3 too early when its frames differ in size and no header tells its length, and
// knows none with something else ahead of it.
Recording openSound(std::string_view file) {
  const auto memory = std::make_shared<Memory>(file);
  SF_VIRTUAL_IO calls{sizeOf, seek, read, nullptr, placeIn};
  SndfileHandle sound(calls, memory.get());
  if (sound.error() || (sound.format() & SF_FORMAT_TYPEMASK) == SF_FORMAT_MPEG) return openMp3(file);
  const int channels = sound.channels();
  return {sound.samplerate(), channels, [memory, sound, channels](std::span<float> samples) mutable {
            // The file may end in the middle of a frame; the converter refuses a block that does.
            return size_t(sound.readf(samples.data(), sf_count_t(samples.size()) / channels) * channels);
          }};
}
}  // namespace

std::vector<int16_t> decodeSound(std::string_view file, int rate, int channels) {
  const Recording sound = openSound(file);
  if (sound.channels > 8 || sound.rate < 4000 || sound.rate > 192000)
    throw FormatError("it has " + toText(sound.channels) + " channels of " + toText(sound.rate) + " samples a second");
  const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> converter(
      SDL_NewAudioStream(AUDIO_F32SYS, uint8_t(sound.channels), sound.rate, AUDIO_S16SYS, uint8_t(channels), rate),
      SDL_FreeAudioStream);
  if (!converter) throw FormatError(SDL_GetError());

  // The converter makes whole samples of each block: of a whole second none gets lost.
  std::vector<float> second(size_t(sound.rate * sound.channels));
  const auto add = [&](std::span<const float> samples) {
    SDL_AudioStreamPut(converter.get(), samples.data(), int(samples.size_bytes()));
  };
  size_t length = 0;
  while (const size_t count = sound.read(second)) {
    add(std::span(second).first(count));
    length += count / sound.channels;
  }
  add(std::vector<float>(size_t(4096 * sound.channels)));  // it keeps the last samples back until others follow them
  std::vector<int16_t> samples(length * rate / sound.rate * channels);
  const int filled = SDL_AudioStreamGet(converter.get(), samples.data(), int(samples.size() * sizeof(int16_t)));
  samples.resize(size_t(std::max(filled, 0)) / sizeof(int16_t));
  return samples;
}

}  // namespace eng
