/*
 * Reads PNG and JPEG bytes into pixels and writes pixels back as either, using the stb libraries.
 * Decoded pictures have four bytes per pixel and start with the bottom row, and the encoders
 * expect the same order, so a decoded picture can be encoded again unchanged in direction.
 */
#include "engine/pictures.h"

#include <climits>

#define STB_IMAGE_IMPLEMENTATION
#define STB_IMAGE_STATIC
#define STBI_NO_STDIO
#define STBI_ONLY_PNG
#define STBI_ONLY_JPEG
#define STBI_MAX_DIMENSIONS 4096  // no picture of the client is larger; a claimed size is refused before decoding
#include <stb/stb_image.h>
#define STB_IMAGE_WRITE_IMPLEMENTATION
#define STB_IMAGE_WRITE_STATIC
#define STBI_WRITE_NO_STDIO
#include <stb/stb_image_write.h>

namespace eng {

static void append(void* text, void* bytes, int size) {
  static_cast<std::string*>(text)->append(static_cast<char*>(bytes), size_t(size));
}
static const stbi_uc* data(std::string_view bytes) { return reinterpret_cast<const stbi_uc*>(bytes.data()); }

// Reads only the header. Too many bytes for an int, an unknown format or a side above 4096 gives
// an empty picture.
Picture pictureSize(std::string_view bytes) {
  Picture picture;
  int channels;
  if (bytes.size() > INT_MAX ||
      !stbi_info_from_memory(data(bytes), int(bytes.size()), &picture.width, &picture.height, &channels) ||
      picture.width > STBI_MAX_DIMENSIONS || picture.height > STBI_MAX_DIMENSIONS)
    return {};
  return picture;
}

Picture decodePicture(std::string_view bytes) {
  Picture picture = pictureSize(bytes);
  // Relies on width being 0 in an empty picture.
  if (!picture.width) return {};
  // Applies to this thread only, so it is set before each decoding.
  stbi_set_flip_vertically_on_load_thread(1);
  int channels;
  stbi_uc* pixels =
      stbi_load_from_memory(data(bytes), int(bytes.size()), &picture.width, &picture.height, &channels, 4);
  // A good header may still be followed by broken data.
  if (!pixels) return {};
  picture.pixels.assign(pixels, pixels + size_t(picture.width) * picture.height * 4);
  stbi_image_free(pixels);
  return picture;
}

std::string encodePng(const void* pixels, int width, int height) {
  std::string bytes;
  stbi_flip_vertically_on_write(1);
  stbi_write_png_to_func(append, &bytes, width, height, 4, pixels, width * 4);
  return bytes;
}

std::string encodeJpeg(const void* pixels, int width, int height, int quality) {
  std::string bytes;
  stbi_flip_vertically_on_write(1);
  stbi_write_jpg_to_func(append, &bytes, width, height, 4, pixels, quality);
  return bytes;
}

}  // namespace eng
