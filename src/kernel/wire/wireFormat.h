#pragma once
#include <bit>
#include <cstdint>
#include <cstring>
#include <string_view>

// The bytes of the protocol-buffers encoding: what the record codec and the single words share.
namespace wire {
enum Form : uint32_t { Varint = 0, Fixed64 = 1, Block = 2, GroupStart = 3, GroupEnd = 4, Fixed32 = 5 };
constexpr int kDeepest = 100;  // records within records, and groups that are skipped

[[noreturn]] void damaged(std::string_view what);

constexpr uint32_t tagOf(int number, Form form) { return uint32_t(number) << 3 | form; }
constexpr int varintSize(uint64_t v) { return (70 - std::countl_zero(v | 1)) / 7; }

inline char* putVarint(char* at, uint64_t v) {
  for (; v >= 0x80; v >>= 7) *at++ = char(v | 0x80);
  *at++ = char(v);
  return at;
}

struct Number {
  uint64_t value;
  const uint8_t* next;
};
Number longVarint(const uint8_t* at, const uint8_t* end);

inline uint64_t varint(const uint8_t*& at, const uint8_t* end) {
  if (at < end && *at < 0x80) [[likely]]
    return *at++;
  if (end - at >= 8) {
    uint64_t digits;  // seven bits in each byte, up to the first byte without its top bit
    std::memcpy(&digits, at, sizeof digits);
    if (uint64_t last = ~digits & 0x8080808080808080) [[likely]] {
      at += std::countr_zero(last) / 8 + 1;
      digits &= (last ^ (last - 1)) & 0x7f7f7f7f7f7f7f7f;
      digits = (digits & 0x007f007f007f007f) | (digits & 0x7f007f007f007f00) >> 1;
      digits = (digits & 0x00003fff00003fff) | (digits & 0x3fff00003fff0000) >> 2;
      return (digits & 0x0fffffff) | (digits & 0x0fffffff00000000) >> 4;
    }
  }
  Number n = longVarint(at, end);
  at = n.next;
  return n.value;
}
inline uint32_t tag(const uint8_t*& at, const uint8_t* end) {
  uint64_t v = varint(at, end);
  if (v < 8 || v > UINT32_MAX) damaged("a field number");
  return uint32_t(v);
}
template<class T> T fixed(const uint8_t*& at, const uint8_t* end) {
  if (size_t(end - at) < sizeof(T)) damaged("a number that is cut off");
  T v;
  std::memcpy(&v, at, sizeof v);
  at += sizeof v;
  return v;
}
inline std::string_view block(const uint8_t*& at, const uint8_t* end) {
  uint64_t size = varint(at, end);
  if (size > uint64_t(end - at)) damaged("a length beyond the end");
  auto from = reinterpret_cast<const char*>(at);
  at += size;
  return {from, size_t(size)};
}
// Behind the value that follows this header. `depth` counts the levels above it.
const uint8_t* skip(uint32_t tag, const uint8_t* at, const uint8_t* end, int depth);

// A number without sign in any form. What doesn't fit the field is damage.
uint64_t unsignedNumber(uint32_t form, const uint8_t*& at, const uint8_t* end, uint64_t largest);
inline int32_t toInt32(uint64_t number) {  // some writers send -1 in five bytes instead of ten
  if (int64_t(number) != int32_t(number) && number > UINT32_MAX) damaged("a number too large for its field");
  return int32_t(number);
}
}  // namespace wire
