/*
 * Lets scripts add fields to a message class and checks that these survive reading and writing.
 * The tests write bytes by hand, read them into a PbSimpleItem and look at its extend table from
 * Lua, then write the record again. Registration has to come first, since reading and writing go
 * by what RegisterProto was told. A field of a type that cannot be handled is reported as an
 * error, while the others still come through.
 */
#include "kernel/wire/wire.h"
#include "kernel/wire/WireReader.h"
#include "kernel/wire/WireWriter.h"
#include "protocol/items.h"
#include "script/LuaProtoUtility.h"
#include "script/ScriptBundle.h"

namespace {
struct MessageFields : ScriptBundle {
  template<class F> static std::string written(F write) {
    auto writer = make<WireWriter>();
    write(*writer);
    return std::string(writer->bytes());
  }
  static Ref<PbSimpleItem> read(const std::string& bytes) { return readRecord<PbSimpleItem>(bytes); }
  // Compares as text, so that one way serves all types. The expression is pasted into the chunk
  // and finds the record under the global name item.
  std::string value(const Ref<PbSimpleItem>& item, const std::string& expression) {
    script::lua().globals().set("item", item);
    script::lua().run("result = tostring(" + expression + ")", "test");
    return global<std::string>("result");
  }
};
}  // namespace

TEST_F(MessageFields, OfTheScriptsTravelBothWays) {
  // The loop numbers the nine types from 101 to 109 in the order of the list. Registering 106 a
  // second time must not displace the first: int32 still answers below. 111 has a type without
  // reader or writer, and 112 belongs to another class.
  start(R"(
    local register = client.LuaProtoUtility.RegisterProto
    local types = { 'double', 'float', 'uint64', 'int64', 'uint32', 'int32', 'bool', 'string', 'bytes' }
    for i, type in ipairs(types) do register('PbSimpleItem', 100 + i, type, type, nil, nil) end
    register('PbSimpleItem', 106, 'string', 'again', nil, nil)
    register('PbSimpleItem', 110, 'skript', 'gem',
      function(reader)
        reader:enter()
        local gem, field = {}, reader:next()
        while field ~= 0 do gem[field], field = reader:readInt32(), reader:next() end
        reader:leave()
        return gem
      end,
      function(writer)
        writer:header(110, 2)
        writer:begin()
        writer:header(1, 0)
        writer:writeInt32(8)
        writer['end'](writer)
      end)
    register('PbSimpleItem', 111, 'sint32', 'odd', nil, nil)
    register('PbOther', 112, 'int32', 'other', nil, nil))");
  const std::string all = written([](WireWriter& w) {
    w.header(101, 1), w.writeDouble(0.1);
    w.header(102, 5), w.writeFloat(1.5f);
    // All 64 bits are set, which Lua shows as -1 because its integers are signed.
    w.header(103, 0), w.writeUint64(~0ull);
    w.header(104, 0), w.writeInt64(-5);
    w.header(105, 0), w.writeUint32(4000000000);
    // When a field comes twice, the last value stays: -2, not 1.
    w.header(106, 0), w.writeInt32(1);
    w.header(106, 0), w.writeInt32(-2);
    w.header(107, 0), w.writeBool(true);
    w.header(108, 2), w.writeText("é");
    w.header(109, 2), w.writeBytes(std::string_view("\0\xff", 2));
    w.header(110, 2), w.begin(), w.header(1, 0), w.writeInt32(7), w.end();
    w.header(111, 0), w.writeInt32(3);
    w.header(112, 0), w.writeInt32(3);
  });
  const auto item = read(all);
  // Only 111 is reported; 112 is passed over in silence. Errors that were taken here do not come
  // again, so the check after writing sees the writer's alone.
  EXPECT_EQ(join(errors(), "\n"), "undefined proto reader!odd,sint32");
  for (auto [field, wanted] : std::initializer_list<std::pair<const char*, const char*>>{{"double", "0.1"},
                                                                                         {"float", "1.5"},
                                                                                         {"uint64", "-1"},
                                                                                         {"int64", "-5"},
                                                                                         {"uint32", "4000000000"},
                                                                                         {"int32", "-2"},
                                                                                         {"bool", "true"},
                                                                                         {"string", "é"},
                                                                                         {"gem[1]", "7"},
                                                                                         {"odd", "nil"},
                                                                                         {"other", "nil"}})
    EXPECT_EQ(value(item, std::string("item.extend.") + field), wanted) << field;
  // The length shows that the zero byte did not cut the value short.
  EXPECT_EQ(value(item, "#item.extend.bytes"), "2");

  const std::string again = writeRecord(*item);
  EXPECT_EQ(join(errors(), "\n"), "undefined proto writer!odd,sint32");
  const auto copy = read(again);
  for (const char* same : {"double", "float", "uint64", "int64", "uint32", "int32", "bool", "string", "bytes"})
    EXPECT_EQ(item->extend->at(same), copy->extend->at(same)) << same;
  // The gem was read as 7, but its writer function always writes 8, so the 8 proves that this
  // function was used.
  EXPECT_EQ(value(copy, "item.extend.gem[1]"), "8");
}

TEST_F(MessageFields, ThatAreMissingAreLeftOut) {
  // This registers c as 109, a as 108 and b as 107, so that the order of registration differs from
  // that of the numbers and of the names.
  start(R"(for i, name in ipairs { 'c', 'a', 'b' } do
    client.LuaProtoUtility.RegisterProto('PbSimpleItem', 110 - i, 'int32', name, nil, nil) end)");
  const auto plain = make<PbSimpleItem>();
  const std::string declared = writeRecord(*plain);
  EXPECT_FALSE(read(declared)->extend);
  const auto strange = read(written([](WireWriter& w) { w.header(500, 0), w.writeInt32(1); }));
  EXPECT_TRUE(strange->extend) << "made for the first field that the class lacks";
  // The unknown field 500 makes an extend table but leaves nothing in it to write.
  EXPECT_EQ(writeRecord(*strange), declared);
  strange->extend->set("b", 0);
  strange->extend->set("c", 3);
  // b is set first, yet c is written first. The 0 of b is written too, for only a field that is
  // absent, like a, is left out.
  EXPECT_EQ(writeRecord(*strange), declared + written([](WireWriter& w) {
                                     w.header(109, 0), w.writeInt32(3);
                                     w.header(107, 0), w.writeInt32(0);
                                   }))
      << "in the order of their registration";
}

TEST_F(MessageFields, LiveInTablesOfTheScriptsOwnMaking) {
  start("client.LuaProtoUtility.RegisterProtoCreateTable(function() return { mine = 1 } end)");
  EXPECT_EQ(LuaProtoUtility::CreateLuaTable("PbItem")->at("mine"), Value(1));
}
