#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

namespace eng {

// The samples of a WAV, OGG or MP3 file as the sound device takes them. Damage throws. Any thread may call it. The
// mixer can read files by itself, but then it is silent meanwhile, and holds up every thread that asks it for anything.
std::vector<int16_t> decodeSound(std::string_view file, int rate, int channels);

}  // namespace eng
