/*
 * Holds a picture either as pixels or as the undecoded bytes of its file, with its size known in
 * both states. decode and fill produce pixels at once; decodeLater keeps the bytes, and the first
 * call of pixels() turns them into pixels. The encoders and at() fetch their pixels through that
 * method, so they work in both states.
 */
#include "engine/assets/Texture.h"

#include "engine/assets/pictures.h"
#include "engine/system/Console.h"
#include "kernel/Error.h"
#include "kernel/format.h"

DESCRIBE(eng::Texture)

namespace eng {

Ref<Texture> Texture::create(int width, int height, Color32 color) {
  auto texture = make<Texture>();
  texture->fill(width, height, color);
  return texture;
}

void Texture::fill(int width, int height, Color32 color) {
  // Checked before anything is changed, so a refused size leaves the texture as it was.
  if (width <= 0 || height <= 0 || width > kMaxPictureSide || height > kMaxPictureSide)
    throw Overflow(fmt("a texture can't have the size {0}x{1}", width, height));
  width_ = width;
  height_ = height;
  pixels_.assign(size_t(width) * height, color);
}

Ref<Texture> Texture::decode(std::string_view bytes) {
  Picture picture = decodePicture(bytes);
  if (!picture.width) return nullptr;
  auto texture = make<Texture>();
  texture->width_ = picture.width;
  texture->height_ = picture.height;
  texture->pixels_ = std::move(picture.pixels);
  return texture;
}

Ref<Texture> Texture::decodeLater(std::string bytes) {
  // Reads the size only; damage behind the header shows up later, in pixels().
  const Picture size = pictureSize(bytes);
  if (!size.width) return nullptr;
  auto texture = make<Texture>();
  texture->width_ = size.width;
  texture->height_ = size.height;
  texture->encoded_ = std::move(bytes);
  return texture;
}

std::vector<Color32>& Texture::pixels() {
  if (encoded_.empty()) return pixels_;
  // The exchange empties encoded_ first, so decoding is tried once and the file's bytes are freed
  // afterwards.
  pixels_ = decodePicture(std::exchange(encoded_, {})).pixels;
  if (pixels_.empty()) {
    print("the picture " + name + " is damaged");
    // The size was promised already, so the pixels must match it: at() computes its index from
    // width_ and height_.
    pixels_.assign(size_t(width_) * height_, {});
  }
  return pixels_;
}

std::string Texture::png() const { return encodePng(pixels().data(), width_, height_); }
std::string Texture::jpeg(int quality) const { return encodeJpeg(pixels().data(), width_, height_, quality); }

Color32& Texture::at(int x, int y) {
  if (x < 0 || y < 0 || x >= width_ || y >= height_) throw IndexError(fmt("the picture has no pixel {0}, {1}", x, y));
  // Counted for reading too, since the caller gets a reference it can write through.
  revision++;
  return pixels()[size_t(y) * width_ + x];
}

}  // namespace eng
