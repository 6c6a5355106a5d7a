/*
 * Writes and reads packet values by the type names of the definition files. Packet::value and
 * Fields::value look the name up in one table of codecs, which holds both directions of a type
 * side by side. Texts, tables and blobs share one form, bytes behind a 16-bit length. scramble()
 * works on a whole packet afterwards.
 */
#include "server/Packet.h"

#include <functional>
#include <map>

#include "kernel/numbers.h"
#include "kernel/text.h"

namespace practice {

namespace {

struct Codec {
  std::function<void(Packet&, const Datum&)> write;
  std::function<Datum(Fields&)> read;
};

// The scripts' numbers have a sign: those of 64 bits without one keep their bits.
template<class T> Codec whole() {
  using Checked = std::conditional_t<sizeof(T) == 8, int64_t, T>;
  // With int64_t as the checked type, -1 passes for UINT64 and goes out as eight bytes of 0xff,
  // which read back as -1.
  return {[](Packet& packet, const Datum& value) { packet.number(narrow<Checked>(value.integer())); },
          [](Fields& fields) { return int64_t(fields.number<T>()); }};
}

template<class T, class Bits> Codec real() {
  // Converted to T first, then sent as the whole number with the same bits: 1.0 as FLOAT is
  // 0x3f800000.
  return {[](Packet& packet, const Datum& value) { packet.number(std::bit_cast<Bits>(T(value.real()))); },
          [](Fields& fields) { return Datum::Any(double(std::bit_cast<T>(fields.number<Bits>()))); }};
}

// Blobs of clients come in the frame of their object serializer: a head of 27 bytes with the length, the bytes, 0x0b.
std::string unpackBlob(const std::string& blob) {
  if (blob.empty()) return "";
  Fields head(blob);
  // The order counts, as each number() moves on through the head. The size comes first, so none of
  // them runs past the end. The 28 bytes are the head and the closing byte: a blob of 31 bytes
  // must state the length 3.
  const bool good = blob.size() > 28 && head.number<uint8_t>() == 0 && head.number<uint32_t>() == 1 &&
                    head.number<int32_t>() == -1 && head.number<uint64_t>() == 1 && head.number<uint8_t>() == 15 &&
                    head.number<uint32_t>() == 1 && head.number<uint32_t>() == blob.size() - 28 &&
                    head.number<uint8_t>() == 2 && blob.back() == 11;
  if (!good) throw FormatError("a blob has the wrong frame");
  return blob.substr(27, blob.size() - 28);
}

const std::map<std::string, Codec>& codecs() {
  // Blobs go out as plain texts; only those that come in have the frame.
  const auto writeText = [](Packet& packet, const Datum& value) { packet.text(value.text()); };
  static const Codec text{writeText, [](Fields& fields) { return fields.text(); }};
  static const Codec blob{writeText, [](Fields& fields) { return unpackBlob(fields.text()); }};
  // Nothing must go out as "{}", because parseTable throws on an empty text.
  static const Codec table{
      [](Packet& packet, const Datum& value) { packet.text(value.isNothing() ? "{}" : value.text()); },
      [](Fields& fields) { return Datum::parseTable(fields.text()); }};
  // Built once and kept, so the references from codecOf stay valid. A BOOL travels as one byte and
  // comes back as a whole number, not as a truth value.
  static const std::map<std::string, Codec> all{{"INT8", whole<int8_t>()},
                                                {"UINT8", whole<uint8_t>()},
                                                {"INT16", whole<int16_t>()},
                                                {"UINT16", whole<uint16_t>()},
                                                {"INT32", whole<int32_t>()},
                                                {"UINT32", whole<uint32_t>()},
                                                {"INT64", whole<int64_t>()},
                                                {"UINT64", whole<uint64_t>()},
                                                {"FLOAT", real<float, uint32_t>()},
                                                {"BOOL", whole<uint8_t>()},
                                                {"FLOAT64", real<double, uint64_t>()},
                                                {"STRING", text},
                                                {"LUA_TABLE", table},
                                                {"BLOB", blob},
                                                {"PB_BLOB", blob}};
  return all;
}

const Codec& codecOf(const std::string& type) {
  auto found = codecs().find(type);
  if (found == codecs().end()) throw MissingKey("there is no type " + type);
  return found->second;
}

}  // namespace

Packet& Packet::text(std::string_view text) {
  number(narrow<uint16_t>(text.size()));
  bytes += text;
  return *this;
}
Packet& Packet::value(const std::string& type, const Datum& value) {
  codecOf(type).write(*this, value);
  return *this;
}

Datum Fields::value(const std::string& type) { return codecOf(type).read(*this); }

// The result points into the packet's own bytes, which must outlive it.
std::string_view Fields::take(size_t size) {
  if (size > left_.size()) throw FormatError("a packet is cut off");
  std::string_view taken = left_.substr(0, size);
  left_.remove_prefix(size);
  return taken;
}

void scramble(std::string& packet, const std::vector<int16_t>& key, int direction) {
  // Starts behind the two bytes of the id. With the key 3, 5 the next bytes move by 3, 5, 3 and so
  // on. Bytes wrap around, so direction -1 with the same key undoes 1. The key must not be empty.
  for (size_t i = 2; i < packet.size(); i++) packet[i] = char(packet[i] + direction * key[(i - 2) % key.size()]);
}

}  // namespace practice
