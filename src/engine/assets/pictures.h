#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "kernel/maths.h"

namespace eng {

inline constexpr int kMaxPictureSide = 4096;  // a larger one is refused before it is decoded

// The picture formats behind Texture. Pixels are red, green, blue, alpha, row by row from the lowest.
struct Picture {
  int width = 0, height = 0;  // 0 when the bytes are no picture that may be decoded
  std::vector<Color32> pixels;
};
Picture pictureSize(std::string_view bytes);  // without pixels
Picture decodePicture(std::string_view bytes);
std::string encodePng(const void* pixels, int width, int height);
std::string encodeJpeg(const void* pixels, int width, int height, int quality);

}  // namespace eng
