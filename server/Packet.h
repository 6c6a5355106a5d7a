#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "server/Datum.h"

namespace practice {

// Builds a packet: new Packet(5).number<uint16_t>(3).text("abc").bytes
class Packet {
 public:
  explicit Packet(uint16_t id) { number(id); }
  template<class T> Packet& number(T x) {  // little-endian
    for (size_t i = 0; i < sizeof x; i++) bytes += char(uint64_t(x) >> (8 * i));
    return *this;
  }
  Packet& text(std::string_view text);  // behind its length in 16 bits; also for blobs
  // A value as the definition files name its type.
  Packet& value(const std::string& type, const Datum& value);
  std::string bytes;
};

// Reads one. What is cut off throws.
class Fields {
 public:
  explicit Fields(std::string_view packet) : left_(packet) {}
  template<class T> T number() {
    std::string_view bytes = take(sizeof(T));
    uint64_t x = 0;
    for (size_t i = 0; i < sizeof(T); i++) x |= uint64_t(uint8_t(bytes[i])) << (8 * i);
    return T(x);
  }
  std::string text() { return std::string(take(number<uint16_t>())); }
  Datum value(const std::string& type);
  bool end() const { return left_.empty(); }

 private:
  std::string_view take(size_t size);
  std::string_view left_;
};

// Everything behind the id is moved by the numbers of a key, in turn.
void scramble(std::string& packet, const std::vector<int16_t>& key, int direction);

}  // namespace practice
