/*
 * Translates between values written as text and the bytes of packets. A table of codecs, looked up
 * by the name of a type, lets Packet::value() append a value and Fields::value() take one from the
 * front of what is left, so fields must be read in the order in which they were written. words()
 * and messageOf() split lines and turn braced text into binary messages; scramble() changes a
 * finished packet in place.
 */
#include "practice/server/Packet.h"

#include <functional>
#include <map>

#include "kernel/numbers.h"
#include "kernel/text.h"

namespace practice {

namespace {

struct Codec {
  std::function<void(Packet&, const std::string&)> write;
  std::function<std::string(Fields&)> read;
};

template<class T> Codec whole() {
  return {[](Packet& packet, const std::string& text) { packet.number(parse<T>(text)); },
          [](Fields& fields) { return toText(fields.number<T>()); }};
}

template<class T, class Bits> Codec real() {
  return {[](Packet& packet, const std::string& text) { packet.number(std::bit_cast<Bits>(parse<T>(text))); },
          [](Fields& fields) { return toText(std::bit_cast<T>(fields.number<Bits>())); }};
}

// Blobs of clients come in the frame of their object serializer: a head of 27 bytes with the length, the bytes, 0x0b.
std::string unpackBlob(const std::string& blob) {
  if (blob.empty()) return "";
  Fields head(blob);
  // The reads follow the order of the bytes and make up the head: 1 + 4 + 4 + 8 + 1 + 4 + 4 + 1 =
  // 27. The size is checked first, so that none of them runs past the end. A frame around nothing
  // has 28 bytes and is refused.
  const bool good = blob.size() > 28 && head.number<uint8_t>() == 0 && head.number<uint32_t>() == 1 &&
                    head.number<int32_t>() == -1 && head.number<uint64_t>() == 1 && head.number<uint8_t>() == 15 &&
                    head.number<uint32_t>() == 1 && head.number<uint32_t>() == blob.size() - 28 &&
                    head.number<uint8_t>() == 2 && blob.back() == 11;
  if (!good) throw FormatError("a blob has the wrong frame");
  return blob.substr(27, blob.size() - 28);
}

const std::map<std::string, Codec>& codecs() {
  static const Codec text{[](Packet& packet, const std::string& text) { packet.text(text); },
                          [](Fields& fields) { return fields.text(); }};
  // Not symmetric: a blob goes out as a bare message, and only one that comes in has a frame to
  // take off.
  static const Codec blob{[](Packet& packet, const std::string& text) { packet.text(messageOf(text)); },
                          [](Fields& fields) { return unpackBlob(fields.text()); }};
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
                                                {"LUA_TABLE", text},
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
Packet& Packet::value(const std::string& type, const std::string& text) {
  codecOf(type).write(*this, text);
  return *this;
}

std::string Fields::value(const std::string& type) { return codecOf(type).read(*this); }

std::string_view Fields::take(size_t size) {
  if (size > left_.size()) throw FormatError("a packet is cut off");
  std::string_view taken = left_.substr(0, size);
  left_.remove_prefix(size);
  return taken;
}

void scramble(std::string& packet, const std::vector<int16_t>& key, int direction) {
  // The first two bytes stay as they are. The sum is cut to one byte, so the opposite direction
  // restores it exactly. With a key of 3 numbers byte 5 uses number (5 - 2) % 3 = 0; the key must
  // not be empty.
  for (size_t i = 2; i < packet.size(); i++) packet[i] = char(packet[i] + direction * key[(i - 2) % key.size()]);
}

// Splits at spaces outside quotes and braces, which stay in the words: call F "a b" {1=2 3=4}
// gives four. Several spaces in a row make no empty word.
std::vector<std::string> words(std::string_view line) {
  std::vector<std::string> all;
  bool quoted = false, open = false;
  int depth = 0;
  for (char c : line) {
    if (c == '"') quoted = !quoted;
    if (!quoted) depth += (c == '{') - (c == '}');
    const bool between = c == ' ' && !quoted && depth == 0;
    if (!between && !open) all.emplace_back();
    if (!between) all.back() += c;
    open = !between;
  }
  return all;
}
std::string unquoted(const std::string& word) {
  return word.size() > 1 && word.front() == '"' ? word.substr(1, word.size() - 2) : word;
}

std::string fromHex(std::string_view digits) {
  std::string bytes;
  for (size_t i = 0; i < digits.size(); i += 2) bytes += char(parseHex(digits.substr(i, 2)));
  return bytes;
}

static std::string varint(uint64_t x) {
  std::string bytes;
  // Seven bits a byte, the lowest first; the top bit says that more follow. 300 becomes 0xac 0x02.
  for (; x > 127; x >>= 7) bytes += char(x | 128);
  return bytes + char(x);
}

// Builds a message in the wire format of protocol buffers and calls itself for nested braces; text
// without a brace in front passes unchanged. {1=5 2="hi"} becomes 08 05 12 02 68 69.
std::string messageOf(std::string_view text) {
  if (!text.starts_with('{')) return std::string(text);
  std::string message;
  for (const std::string& field : words(text.substr(1, text.size() - 2))) {
    const size_t equals = field.find('=');
    const auto number = parse<uint32_t>(field.substr(0, equals));
    const std::string value = field.substr(equals + 1);
    // A negative integer takes ten bytes, since its 64 bits are sent as unsigned. Anything else
    // goes with its length ahead.
    if (auto integer = tryParse<int64_t>(value)) {
      message += varint(number << 3) + varint(uint64_t(*integer));
    } else {
      const std::string bytes = messageOf(unquoted(value));
      message += varint(number << 3 | 2) + varint(bytes.size()) + bytes;
    }
  }
  return message;
}

}  // namespace practice
