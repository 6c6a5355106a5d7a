/*
 * Checks the codecs that TypeMapping::GetVObject() finds by type name, in both directions. Tables
 * of cases drive Encode() to exact bytes or to an exception, and Decode() to a value and a new
 * index. The last test compares encodings of values that scripts hold in another form than the
 * codec's own.
 */
#include <gtest/gtest.h>

#include "core/log/LoggerHelper.h"
#include "core/LuaTable.h"
#include "kernel/text.h"
#include "net/entities/VObject.h"
#include "TestEngine.h"

using namespace TessikEngine::RPC;

// The type converts the value: text is parsed, and halves go to the even neighbour, so 2.5 gives 2
// and 3.5 gives 4. A string's length counts bytes, not characters: the one accented letter has
// length 2.
TEST(Codecs, WriteValuesAsTheServerReadsThem) {
  TestEngine engine;
  LoggerHelper::SetRegEx("");
  auto table = make<LuaTable>();
  table->Add(1, 7);
  table->Add("k", "v");
  const struct {
    const char* type;
    Value value;
    const char* bytes;
  } cases[] = {
      {"INT8", -2, "fe"},
      {"UINT8", true, "01"},
      {"INT16", "-2", "feff"},
      {"UINT16", 513, "0102"},
      {"INT32", 2.5, "02000000"},
      {"INT32", 3.5f, "04000000"},
      {"UINT32", Value(), "00000000"},
      {"INT64", INT64_MIN, "0000000000000080"},
      {"UINT64", UINT64_MAX, "ffffffffffffffff"},
      {"FLOAT", "1.5", "0000c03f"},
      {"FLOAT64", 1, "000000000000f03f"},
      {"BOOL", 0.25, "01"},
      {"BOOL", "FALSE", "00"},
      {"STRING", "\xc3\xa9", "0200c3a9"},
      {"STRING", "", "0000"},
      {"BLOB", Bytes(""), "0000"},
      {"PB_BLOB", Bytes("abc"),
       "1f0000"
       "01000000ffffffff0100000000000000"
       "0f0100000003000000026162630b"},
      {"LUA_TABLE", table, "11007b313d372c733030316b3d73303031767d"},
      {"int32", 5, ""},  // unknown: letter case counts
  };
  // The unknown type still yields a codec; it writes nothing and leaves the line on the console
  // that is checked next.
  for (auto& [type, value, bytes] : cases) EXPECT_EQ(toHex(TypeMapping::GetVObject(type).Encode(value)), bytes) << type;
  EXPECT_TRUE(eng::consoleHas("Can not find type: int32."));
}

// Several cases lie just past a limit: 128 for INT8, and 65536 bytes where the length has 16 bits.
// Text with a fraction is refused for INT32, though the number 2.5 is rounded. An empty Value is
// no string, though it counts as 0 for UINT32.
TEST(Codecs, RefuseWhatTheTypeCantCarry) {
  TestEngine engine;
  auto tooLong = make<LuaTable>();
  tooLong->Add(1, std::string(1000, 'x'));
  const std::pair<const char*, Value> cases[] = {
      {"UINT16", -1},          {"INT8", 128},          {"INT32", "2.5"},
      {"INT32", "x"},          {"BOOL", "yes"},        {"STRING", Value()},
      {"STRING", 5},           {"BLOB", 5},            {"STRING", std::string(65536, 'x')},
      {"LUA_TABLE", Value(5)}, {"LUA_TABLE", tooLong}, {"BLOB", Bytes(std::string(65508, 'x'))},
  };
  for (auto& [type, value] : cases) EXPECT_THROW(TypeMapping::GetVObject(type).Encode(value), Error) << type;
}

TEST(Codecs, ReadValuesInTheirExactWidth) {
  TestEngine engine;
  // A byte that isn't valid UTF-8 becomes the three bytes of the replacement character, while the
  // index still moves by the one byte read.
  const struct {
    const char* type;
    std::string bytes;
    Value value;
  } cases[] = {
      {"INT8", "\xfe", int8_t(-2)},
      {"UINT16", "\x01\x02", uint16_t(513)},
      {"BOOL", "\x07", true},
      {"STRING", {"\x02\0ab", 4}, "ab"},
      {"STRING", {"\x01\0\xff", 3}, "\xef\xbf\xbd"},
      {"BLOB", {"\x02\0\0\xff", 4}, Bytes(std::string_view("\0\xff", 2))},
      {"LUA_TABLE", {"\x01\0x", 3}, Value()},  // no table
  };
  for (auto& [type, bytes, value] : cases) {
    const VObject& codec = TypeMapping::GetVObject(type);
    // The dots on both sides show a codec that ignores its start or reads too far: two bytes of
    // UINT16 take the index from 1 to 3.
    int32_t index = 1;
    EXPECT_EQ(codec.Decode("." + bytes + ".", index), value) << type;
    EXPECT_EQ(index, int32_t(bytes.size()) + 1) << type;
    // With the last byte cut off, the codec has to throw rather than return a partial value.
    index = 0;
    EXPECT_THROW(codec.Decode(std::string_view(bytes).substr(0, bytes.size() - 1), index), IndexError) << type;
  }
  // Malformed table text must not throw; either no table or one with a single entry at most is
  // accepted.
  int32_t index = 0;
  auto table = TypeMapping::GetVObject("LUA_TABLE").Decode({"\x07\0{1=a,2}", 9}, index).to<Ref<LuaTable>>();
  EXPECT_FALSE(table && table->Count() > 1);
}

TEST(Codecs, TakeBytesAndLargeNumbersAsScriptsHoldThem) {
  TestEngine engine;
  for (const char* blob : {"BLOB", "PB_BLOB"})
    EXPECT_EQ(TypeMapping::GetVObject(blob).Encode("\x08\xff"), VBLOB::Instance().Encode(Bytes("\x08\xff")));
  // For UINT64 the bits of a signed number count, not its sign: -1 becomes eight ff bytes, whereas
  // UINT16 refuses it.
  EXPECT_EQ(VUInt64::Instance().Encode(INT64_MIN + 1), VUInt64::Instance().Encode((1ull << 63) + 1));
  EXPECT_EQ(VUInt64::Instance().Encode(-1), std::string(8, '\xff'));
}
