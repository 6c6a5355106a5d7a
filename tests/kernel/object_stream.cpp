/*
 * Reads and writes serialized integer lists and byte arrays, whose layout is spelled out byte by
 * byte. A list built by hand is read first, then cut short at every length and falsified in its
 * two counts, and each damaged form must be refused.
 */
#include "kernel/wire/ObjectStream.h"

#include <gtest/gtest.h>

#include "kernel/Error.h"
#include "kernel/text.h"

// As table files hold it: the full name of the class is long, and the array has room beyond the list.
static std::string storedList() {
  // The length takes a single byte, so this serves only for short names.
  auto text = [](std::string_view s) { return char(s.size()) + std::string(s); };
  auto ints = [](std::initializer_list<int32_t> list) {
    return std::string(reinterpret_cast<const char*>(list.begin()), list.size() * 4);
  };
  // The bytes C8 01 hold the length 200 in groups of seven bits, lowest first: 72 + 1 * 128. The
  // list says it has 3 items while its array has room for 4, so the final 0 must not be read.
  return '\0' + ints({1, -1, 1, 0}) + '\4' + ints({1}) + "\xC8\1" + std::string(200, 'n') + ints({3}) + text("_items") +
         text("_size") + text("_version") + std::string("\7\0\0\10\10\10\11", 7) + ints({2, 3, 3}) + '\17' +
         ints({2, 4}) + '\10' + ints({5, -1, 20, 0}) + '\13';
}

TEST(ObjectStream, ReadsTheListOfATableFile) {
  EXPECT_EQ(ObjectStream::readInts(storedList()), (std::vector<int32_t>{5, -1, 20}));
  for (std::vector<int32_t> list : {std::vector<int32_t>{}, {7}, {1, 2, 3}})
    EXPECT_EQ(ObjectStream::readInts(ObjectStream::writeInts(list)), list);
}

TEST(ObjectStream, RefusesEverythingElse) {
  const std::string good = storedList();
  for (size_t length = 0; length < good.size(); length++)
    EXPECT_THROW(ObjectStream::readInts(good.substr(0, length)), FormatError) << length;
  EXPECT_THROW(ObjectStream::readInts(ObjectStream::writeBytes("abc")), FormatError);
  // Counted back from the end, room is the array length and size the item count. A size of 5
  // exceeds the room of 4; at offset 3, the top byte, 7F makes a count huge and 80 makes it
  // negative.
  const size_t room = good.size() - 1 - 16 - 1 - 4, size = room - 4 - 1 - 4 - 4;
  for (auto [at, value] :
       {std::pair(room, '\x7F'), {room + 3, '\x7F'}, {room + 3, '\x80'}, {size, '\5'}, {size + 3, '\x80'}}) {
    std::string lying = good;
    lying[at] = value;
    EXPECT_THROW(ObjectStream::readInts(lying), FormatError) << at;
  }
}

TEST(ObjectStream, WrapsBytesIn28More) {
  EXPECT_EQ(toHex(ObjectStream::writeBytes("abc")),
            "0001000000ffffffff0100000000000000"
            "0f010000000300000002"
            "616263"
            "0b");
  EXPECT_EQ(ObjectStream::writeBytes("").size(), 28u);
}
