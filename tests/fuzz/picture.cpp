/*
 * Decodes the input as a picture and as a sound. A picture that decodes must come back from PNG,
 * which loses nothing, with the same width and pixels; a sound only has to be decoded or refused
 * without a crash.
 */
#include "engine/assets/assets.h"
#include "engine/window/samples.h"
#include "kernel/Error.h"
#include "seeds.h"

using namespace std::string_literals;
// The s suffix keeps the zero bytes inside the literals, where a plain C string would end.
SEEDS(eng::Texture::create(5, 3)->png(), eng::Texture::create(16, 8)->jpeg(90),
      "RIFF\x28\0\0\0WAVEfmt \x10\0\0\0\1\0\1\0\x44\xAC\0\0\x88\x58\1\0\2\0\x10\0data\4\0\0\0\0\0\0\0"s,
      "OggS\1vorbis\0\0\0\0\1\x44\xAC\0\0OggS\0\4\x44\xAC\0\0\0\0\0\0"s,
      "ID3\3\0\0\0\0\0\0\xFF\xFB\x90\0"s + std::string(413, 0))

// Pictures and sounds.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  if (auto texture = eng::Texture::decode({data, size})) {
    auto again = eng::Texture::decode(texture->png());
    if (!again || again->width() != texture->width() || !(again->pixels() == texture->pixels())) abort();
  }
  eng::SoundClip::decode({data, size});
  try {
    eng::decodeSound({data, size}, 44100, 2);
  } catch (const Error&) {}
  return 0;
}
