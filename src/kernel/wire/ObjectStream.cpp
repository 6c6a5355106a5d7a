#include "kernel/wire/ObjectStream.h"

#include <cstring>

#include "kernel/Error.h"
#include "kernel/format.h"

// Records begin with their kind; numbers are little-endian. A list is an object with three members, whose array
// follows as a record of its own:
//   Start, Class { _items -> array, _size, _version }, Array, End
namespace {
enum Record : uint8_t { Start = 0, Class = 4, Reference = 9, End = 11, Array = 15 };
enum MemberKind : uint8_t { PlainNumber = 0, NumberArray = 7 };
enum Number : uint8_t { Byte = 2, Int32 = 8 };
constexpr std::string_view className = "List<int32>";  // readers go by the members
constexpr std::string_view memberNames[] = {"_items", "_size", "_version"};
constexpr uint8_t memberKinds[] = {NumberArray, PlainNumber, PlainNumber, Int32, Int32, Int32};

class Reader {
 public:
  explicit Reader(std::string_view stream) : stream_(stream) {}

  std::vector<int32_t> list() {
    expect(Start, "the start of a stream");
    int32_t root = int32();
    int32();  // the id of a header that lists never have
    if (int32() != 1 || int32() != 0) fail("a stream of version 1.0");

    expect(Class, "a list");
    if (int32() != root) fail("the list as the one content");
    text();  // the name of the class differs between the programs that write such lists
    if (int32() != int32_t(std::size(memberNames))) fail("the members of a list");
    for (std::string_view name : memberNames)
      if (text() != name) fail("the members of a list");
    for (uint8_t kind : memberKinds) expect(kind, "a list of int32");
    expect(Reference, "a reference to the items");
    int32_t itemsId = int32();
    int32_t size = int32();
    int32();  // how often the list had changed

    expect(Array, "the items");
    if (int32() != itemsId) fail("the items of the list");
    int32_t room = int32();  // the array may be longer than the list
    expect(Int32, "items of int32");
    if (size < 0 || size > room) fail("a size within the items");
    std::string_view bytes = take(size_t(room) * 4);
    std::vector<int32_t> items(size);
    if (size) std::memcpy(items.data(), bytes.data(), items.size() * 4);
    expect(End, "the end of the stream");
    return items;
  }

 private:
  [[noreturn]] void fail(std::string_view expected) const {
    throw FormatError(fmt("byte {0} of an object stream: {1} was expected", at_, expected));
  }
  std::string_view take(size_t count) {
    if (count > stream_.size() - at_) fail(fmt("{0} more bytes", count));
    at_ += count;
    return stream_.substr(at_ - count, count);
  }
  uint8_t byte() { return uint8_t(take(1)[0]); }
  void expect(uint8_t value, std::string_view what) {
    if (byte() == value) return;
    at_--;
    fail(what);
  }
  int32_t int32() {
    int32_t x;
    std::memcpy(&x, take(4).data(), 4);
    return x;
  }
  std::string_view text() {  // its length comes in groups of 7 bits, the lowest first
    uint32_t length = 0;
    for (int shift = 0;; shift += 7) {
      uint8_t group = byte();
      if (shift > 21) fail("a text of usual length");
      length |= uint32_t(group & 127) << shift;
      if (group < 128) return take(length);
    }
  }

  std::string_view stream_;
  size_t at_ = 0;
};

class Writer {
 public:
  Writer() { kind(Start).int32(1).int32(-1).int32(1).int32(0); }
  Writer& kind(uint8_t kind) { return raw({reinterpret_cast<char*>(&kind), 1}); }
  Writer& int32(int32_t x) { return raw({reinterpret_cast<char*>(&x), 4}); }
  Writer& text(std::string_view text) {
    size_t length = text.size();
    for (; length > 127; length >>= 7) kind(uint8_t(length | 128));
    return kind(uint8_t(length)).raw(text);
  }
  Writer& raw(std::string_view bytes) {
    stream_ += bytes;
    return *this;
  }
  Writer& array(int32_t id, size_t count, Number number, std::string_view bytes) {
    if (count > INT32_MAX) throw Overflow("an array of more than 2147483647 items");
    return kind(Array).int32(id).int32(int32_t(count)).kind(number).raw(bytes);
  }
  std::string finish() {
    kind(End);
    return std::move(stream_);
  }

 private:
  std::string stream_;
};
}  // namespace

std::vector<int32_t> ObjectStream::readInts(std::string_view stream) { return Reader(stream).list(); }

std::string ObjectStream::writeInts(std::span<const int32_t> list) {
  Writer writer;
  writer.kind(Class).int32(1).text(className).int32(std::size(memberNames));
  for (std::string_view name : memberNames) writer.text(name);
  for (uint8_t kind : memberKinds) writer.kind(kind);
  writer.kind(Reference).int32(2).int32(int32_t(list.size())).int32(0);
  writer.array(2, list.size(), Int32, {reinterpret_cast<const char*>(list.data()), list.size_bytes()});
  return writer.finish();
}

std::string ObjectStream::writeBytes(std::string_view bytes) {
  return Writer().array(1, bytes.size(), Byte, bytes).finish();
}
