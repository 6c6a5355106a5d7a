#include "engine/window/samples.h"

#include <memory>
#include <sndfile.hh>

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
}  // namespace

std::vector<int16_t> decodeSound(std::string_view file, int rate, int channels) {
  Memory memory{file};
  SF_VIRTUAL_IO calls{sizeOf, seek, read, nullptr, placeIn};
  SndfileHandle sound(calls, &memory);
  if (sound.error()) throw FormatError(sound.strError());
  const bool isUsual = sound.channels() <= 8 && sound.samplerate() >= 4000 && sound.samplerate() <= 192000;
  if (!isUsual)
    throw FormatError("it has " + toText(sound.channels()) + " channels of " + toText(sound.samplerate()) +
                      " samples a second");
  const std::unique_ptr<SDL_AudioStream, decltype(&SDL_FreeAudioStream)> converter(
      SDL_NewAudioStream(AUDIO_F32SYS, uint8_t(sound.channels()), sound.samplerate(), AUDIO_S16SYS, uint8_t(channels),
                         rate),
      SDL_FreeAudioStream);
  if (!converter) throw FormatError(SDL_GetError());

  // The converter keeps the last samples back until others follow them: silence does, and is cut off again.
  constexpr int kFrames = 4096;
  std::vector<float> block(size_t(kFrames * sound.channels()));
  const auto add = [&](sf_count_t frames) {
    SDL_AudioStreamPut(converter.get(), block.data(), int(frames * sound.channels() * sizeof(float)));
  };
  sf_count_t length = 0;
  while (const sf_count_t frames = sound.readf(block.data(), kFrames)) {
    add(frames);
    length += frames;
  }
  std::ranges::fill(block, 0.f);
  add(kFrames);
  std::vector<int16_t> samples(size_t(length * rate / sound.samplerate() * channels));
  const int filled = SDL_AudioStreamGet(converter.get(), samples.data(), int(samples.size() * sizeof(int16_t)));
  samples.resize(size_t(std::max(filled, 0)) / sizeof(int16_t));
  return samples;
}

}  // namespace eng
