#include "kernel/wire/wireFormat.h"

#include "kernel/Error.h"

namespace wire {
void damaged(std::string_view what) { throw FormatError("a message is damaged: " + std::string(what)); }

Number longVarint(const uint8_t* at, const uint8_t* end) {
  uint64_t v = 0;
  for (int shift = 0; at < end && shift < 70; shift += 7) {
    uint8_t b = *at++;
    v |= uint64_t(b & 0x7f) << shift;
    if (b >= 0x80) continue;
    if (shift == 63 && b > 1) break;
    return {v, at};
  }
  damaged("a number that is cut off or too long");
}

const uint8_t* skip(uint32_t header, const uint8_t* at, const uint8_t* end, int depth) {
  switch (header & 7) {
    case Varint: varint(at, end); return at;
    case Fixed64: fixed<uint64_t>(at, end); return at;
    case Block: block(at, end); return at;
    case Fixed32: fixed<uint32_t>(at, end); return at;
    case GroupStart:
      if (depth >= kDeepest) damaged("groups nested too deeply");
      for (;;) {
        uint32_t inner = tag(at, end);
        if ((inner & 7) != GroupEnd)
          at = skip(inner, at, end, depth + 1);
        else if (inner >> 3 == header >> 3)
          return at;
        else
          damaged("the end of another group");
      }
    default: damaged("an unknown kind of field");
  }
}

uint64_t unsignedNumber(uint32_t form, const uint8_t*& at, const uint8_t* end, uint64_t largest) {
  uint64_t v = 0;
  if (form == Varint)
    v = varint(at, end);
  else if (form == Fixed32)
    v = fixed<uint32_t>(at, end);
  else if (form == Fixed64)
    v = fixed<uint64_t>(at, end);
  else
    damaged("a field that is no number");
  if (v > largest) damaged("a number too large for its field");
  return v;
}
}  // namespace wire
