/*
 * Packs and unpacks whole texts in memory with zlib, as gzip or as a bare deflate stream. The
 * public functions differ only in the window number that they hand to pack() or unpack(). feed()
 * sets all the input at once, so neither of them refills it.
 */
#include "kernel/formats/gzip.h"

#include <zlib.h>

#include <algorithm>
#include <climits>

#include "kernel/Error.h"

// zlib reads the format from the window size: negative means no head, 16 more means a gzip head.
static constexpr int kBare = -MAX_WBITS, kWithHead = MAX_WBITS + 16;
static constexpr size_t kBlock = 1 << 16;

static void feed(z_stream& stream, std::string_view bytes) {
  // zlib counts the input in an unsigned int, which a larger size might not fit.
  if (bytes.size() > INT_MAX) throw Overflow("more than 2 GB can't be packed or unpacked at once");
  stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
  stream.avail_in = uInt(bytes.size());
}

static std::string pack(std::string_view bytes, int level, int window) {
  z_stream stream{};
  feed(stream, bytes);
  if (deflateInit2(&stream, level, Z_DEFLATED, window, 8, Z_DEFAULT_STRATEGY) != Z_OK)
    throw Error("no such packing level");
  // With room for the worst case, a single call with Z_FINISH completes the stream.
  std::string packed(deflateBound(&stream, bytes.size()), '\0');
  stream.next_out = reinterpret_cast<Bytef*>(packed.data());
  stream.avail_out = uInt(packed.size());
  deflate(&stream, Z_FINISH);
  packed.erase(stream.total_out);
  deflateEnd(&stream);
  return packed;
}

static std::string unpack(std::string_view packed, size_t limit, int window) {
  z_stream stream{};
  feed(stream, packed);
  if (inflateInit2(&stream, window) != Z_OK) throw std::bad_alloc();
  std::string bytes;
  int result = Z_OK;
  while (result == Z_OK && bytes.size() <= limit) {
    size_t used = bytes.size();
    // Grows to 64 KB, 128 KB, 256 KB and so on, by at most 4 MB at a time, so the limit is overrun
    // by no more than that before the loop stops.
    bytes.resize(used + std::clamp(used, kBlock, 64 * kBlock));
    stream.next_out = reinterpret_cast<Bytef*>(&bytes[used]);
    stream.avail_out = uInt(bytes.size() - used);
    result = inflate(&stream, Z_NO_FLUSH);
    bytes.erase(bytes.size() - stream.avail_out);
    // A file may be made of several packed ones; anything else behind the end is none of ours.
    if (result == Z_STREAM_END && window == kWithHead && stream.avail_in && *stream.next_in == 0x1F)
      result = inflateReset(&stream);
  }
  std::string place = "packed data at byte " + std::to_string(packed.size() - stream.avail_in);
  inflateEnd(&stream);
  // Comes first, because a loop ended by the limit may leave `result` at Z_OK.
  if (bytes.size() > limit) throw FormatError(place + ": it gives more than " + std::to_string(limit) + " bytes");
  if (result != Z_STREAM_END)
    throw FormatError(place + (result == Z_BUF_ERROR ? ": the end is missing" : ": it is damaged"));
  return bytes;
}

std::string gzip(std::string_view bytes, int level) { return pack(bytes, level, kWithHead); }
std::string gunzip(std::string_view packed, size_t limit) { return unpack(packed, limit, kWithHead); }
std::string packDeflate(std::string_view bytes, int level) { return pack(bytes, level, kBare); }
std::string unpackDeflate(std::string_view packed, size_t limit) { return unpack(packed, limit, kBare); }
