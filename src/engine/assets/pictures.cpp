/*
 * Translates between encoded pictures and RGBA pixels, with libpng for PNG and TurboJPEG for JPEG.
 * Bytes without the PNG signature are handed to the JPEG reader, which refuses what it doesn't
 * know. Both ways read the header first and check the size, and only then reserve memory for
 * pixels. When a library reports failure, the result is an empty Picture or an empty string.
 */
#include "engine/assets/pictures.h"

#include <png.h>
#include <turbojpeg.h>

#include <memory>

namespace eng {

namespace {
bool allowed(int64_t width, int64_t height) {
  return width > 0 && height > 0 && width <= kMaxPictureSide && height <= kMaxPictureSide;
}

// libpng wants this structure zeroed and its version set before use. The destructor frees what
// reading has allocated, also on an early return.
struct Png : png_image {
  Png() : png_image{} { version = PNG_IMAGE_VERSION; }
  ~Png() { png_image_free(this); }
  bool open(std::string_view bytes) {
    if (!png_image_begin_read_from_memory(this, bytes.data(), bytes.size())) return false;
    // Set after the header is read, because that call writes the file's own format here. libpng
    // then converts to four channels of 8 bits.
    format = PNG_FORMAT_RGBA;
    return allowed(width, height);
  }
};

using Jpeg = std::unique_ptr<void, int (*)(tjhandle)>;
const uint8_t* data(std::string_view bytes) { return reinterpret_cast<const uint8_t*>(bytes.data()); }
bool isPng(std::string_view bytes) { return bytes.starts_with("\x89PNG"); }

Picture jpegSize(tjhandle jpeg, std::string_view bytes) {
  Picture picture;
  int sampling, space;
  bool read =
      tjDecompressHeader3(jpeg, data(bytes), bytes.size(), &picture.width, &picture.height, &sampling, &space) == 0;
  return read && allowed(picture.width, picture.height) ? picture : Picture();
}
}  // namespace

Picture pictureSize(std::string_view bytes) {
  // The temporary handle lives until the end of this statement, so it is still valid inside
  // jpegSize.
  if (!isPng(bytes)) return jpegSize(Jpeg(tjInitDecompress(), tjDestroy).get(), bytes);
  Png png;
  return png.open(bytes) ? Picture{int(png.width), int(png.height), {}} : Picture();
}

Picture decodePicture(std::string_view bytes) {
  if (isPng(bytes)) {
    Png png;
    if (!png.open(bytes)) return {};
    Picture picture{int(png.width), int(png.height), std::vector<Color32>(size_t(png.width) * png.height)};
    // A negative row length makes libpng store the lowest row first: -400 for a width of 100. The
    // pointer is still the start of the buffer.
    if (!png_image_finish_read(&png, nullptr, picture.pixels.data(), -picture.width * 4, nullptr)) return {};
    return picture;
  }
  Jpeg jpeg(tjInitDecompress(), tjDestroy);
  Picture picture = jpegSize(jpeg.get(), bytes);
  if (!picture.width) return {};
  picture.pixels.resize(size_t(picture.width) * picture.height);
  // LIMITSCANS makes a progressive JPEG with an unreasonable number of scans fail instead of
  // taking very long.
  constexpr int kFlags = TJFLAG_BOTTOMUP | TJFLAG_LIMITSCANS;
  const int failed = tjDecompress2(jpeg.get(), data(bytes), bytes.size(), &picture.pixels[0].r, picture.width, 0,
                                   picture.height, TJPF_RGBA, kFlags);
  // Anything less than fatal is a warning, as for a file that is cut off; the part that was
  // decoded is kept.
  if (failed && tjGetErrorCode(jpeg.get()) == TJERR_FATAL) return {};
  return picture;
}

std::string encodePng(const void* pixels, int width, int height) {
  Png png;
  png.width = uint32_t(width);
  png.height = uint32_t(height);
  png.format = PNG_FORMAT_RGBA;
  std::string bytes(PNG_IMAGE_PNG_SIZE_MAX(png), '\0');
  // Goes in as the room in the buffer, the most this picture can need, and comes out as the bytes
  // written.
  png_alloc_size_t size = bytes.size();
  if (!png_image_write_to_memory(&png, bytes.data(), &size, 0, pixels, -width * 4, nullptr)) size = 0;
  bytes.resize(size);
  return bytes;
}

std::string encodeJpeg(const void* pixels, int width, int height, int quality) {
  Jpeg jpeg(tjInitCompress(), tjDestroy);
  std::string bytes(tjBufSize(width, height, TJSAMP_420), '\0');
  auto into = reinterpret_cast<uint8_t*>(bytes.data());
  unsigned long size = bytes.size();
  // NOREALLOC is needed because the buffer belongs to the string: the library must not replace it.
  // tjBufSize has made it large enough for the worst case.
  int failed = tjCompress2(jpeg.get(), static_cast<const uint8_t*>(pixels), width, 0, height, TJPF_RGBA, &into, &size,
                           TJSAMP_420, quality, TJFLAG_BOTTOMUP | TJFLAG_NOREALLOC);
  bytes.resize(failed ? 0 : size);
  return bytes;
}

}  // namespace eng
