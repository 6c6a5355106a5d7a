#include "engine/assets.h"

// Pictures and sounds.
extern "C" int LLVMFuzzerTestOneInput(const char* data, size_t size) {
  if (auto texture = eng::Texture::decode({data, size})) {
    auto again = eng::Texture::decode(texture->png());
    if (!again || again->width() != texture->width() || !(again->pixels == texture->pixels)) abort();
  }
  eng::SoundClip::decode({data, size});
  return 0;
}
