/*
 * Checks configuration tables against both of their sources: rows served by Lua scripts and rows
 * packed into a file. Scripts fills the script side with literal Lua tables and counts the
 * requests that reach it, while Files puts a counting loader behind the file side. A test sets up
 * one of these, or a bare engine, before it touches a table, and then reads through the static
 * table objects. Since keys, rows and cells are kept after a successful reading, the order of
 * reads and changes within a test is part of what it checks.
 */
#include "engine/system/files.h"
#include "script/lua/Lua.h"
#include "script/LuaProtoUtility.h"
#include "storage/packed/runtimeLoaders.h"
#include "tables/XMLDataMap.h"
#include "tables/XMLManager.h"
#include "TestEngine.h"
#include "tools/pack/tableFile.h"

namespace GameData {
struct test_lottery : LuaConfigData {
  TABLE(test_lottery);
  COLUMN(int32_t, id);
  COLUMN(int32_t, function_id);
  COLUMN(int64_t, max_time);
  COLUMN(float, rate);
  COLUMN(MInt, item_num);
  COLUMN(LInt, show_item);
  COLUMN(Text, reward);
  // The script calls this cell default, without the underscore, and the next one func.
  COLUMN(int32_t, default_);
  COLUMN(int32_t, function);
};
struct test_monster : LuaConfigData {
  TABLE(test_monster);
  STORED(1, int32_t, id);
  STORED(2, Text, type);
  STORED(25, float, scale);
  STORED(33, LSkill, die_events);
  STORED(74, LInt, skill_ids);
};
TABLES(test_lottery, test_monster)
}  // namespace GameData

using namespace GameData;
using Ints = std::vector<int32_t>;

namespace {
// The practice scripts, with these rows in place of their files.
struct Scripts : TestEngine {
  // The order counts: the module table must exist before config.lua runs, and the counters can
  // wrap the two functions once that script has defined them.
  Scripts() {
    // The chunk looks the name up when it is run, so the searcher can be registered before the
    // global table modules exists.
    script::lua().searchModules([](const std::string& module) {
      return Value(script::lua().load("return modules['" + module + "']", module));
    });
    // Id 7 is in both files. It keeps its place from config/test_lottery, but the row with the
    // reward from the late file wins, so the ids come out as 10, 7, 12. The global rows gives
    // tests a handle on the late file: rows[2] is row 7.
    run(R"(modules = {
      modules = { "config/late/test_lottery", "config/test_lottery" },
      ["config/test_lottery"] = { { id = 10, reward = "gold" }, { id = 7 } },
      attempt = require,
      ["config/late/test_lottery"] = { { id = 12 }, { id = 7, reward = "gold" } },
    } rows = modules["config/late/test_lottery"])");
    run(eng::readFile(std::string(kProjectDir) + "/practice/scripts/config.lua"));
    run(R"(
      listed, served = 0, 0
      local source = CSharpGetLuaConfig.GetInstance()
      local keys, byId = source.S_GetLuaConfigKeys, source.S_GetLuaConfigById
      source.S_GetLuaConfigKeys = function(name) listed = listed + 1 return keys(name) end
      source.S_GetLuaConfigById = function(name, id) served = served + 1 return byId(name, id) end)");
    LuaProtoUtility::Start();
  }
  static void run(const std::string& script) { script::lua().run(script, "test"); }
  static int global(const char* name) { return script::lua().globals().get<int32_t>(name); }
};
}  // namespace

// Asking for the count, the ids or a missing id is answered from the key list, without fetching a
// row. The first table[7] fetches one row, and the second returns the same object, so both
// counters end at 1.
TEST(ConfigTables, ReadEachRowOfTheScriptsOnce) {
  Scripts e;
  auto& table = test_lottery::table;
  EXPECT_EQ(table->Count(), 3);
  EXPECT_EQ(table->GetIndexList()->items, (Ints{10, 7, 12}));
  EXPECT_EQ(table->GetIndexList(), table->GetIndexList());
  EXPECT_FALSE(table[8]);
  EXPECT_FALSE(table->ContainsKey(8));
  EXPECT_THROW(table[8]->id(), NullReference);
  EXPECT_EQ(e.global("served"), 0);
  auto row = table[7];
  EXPECT_EQ(row->id(), 7);
  EXPECT_EQ(table[7], row);
  EXPECT_EQ(e.global("served"), 1);
  EXPECT_EQ(e.global("listed"), 1);
  EXPECT_EQ(test_lottery::FileName, "test_lottery.xml");
}

TEST(ConfigTables, ReadEachCellWhenItIsAskedFor) {
  Scripts e;
  // The number 1 << 40 doesn't fit into 32 bits, so a narrowed max_time would show.
  e.run(R"(rows[2] = { id = 7, max_time = 1 << 40, rate = 0.5, default = 3, func = 44, reward = "gold",
                       item_num = { { 5, 6 }, { 50, 60 } }, show_item = { 1, 2 } })");
  auto row = test_lottery::table[7];
  // Fetching the row reads no cell yet. Each single value that is read sets its bit, counted
  // without the list columns: id, function_id, max_time, rate, reward, so reward has bit 4, which
  // is 16.
  EXPECT_EQ(row->mask(), 0);
  EXPECT_EQ(row->reward(), "gold");
  EXPECT_EQ(row->mask(), 16) << "the fifth column with a single value";
  // The cell was read before this change, so the row goes on answering with the value it kept.
  e.run("rows[2].reward = 'silver'");
  EXPECT_EQ(row->reward(), "gold");
  EXPECT_EQ(row->max_time(), int64_t(1) << 40);
  EXPECT_EQ(row->rate(), 0.5f);
  EXPECT_EQ(row->default_(), 3);
  EXPECT_EQ(row->function(), 44);
  // The cell holds two parallel lists, keys and then values: 6 is the second key and 60 the second
  // value.
  EXPECT_EQ(row->item_num()->TryGetValue(6), 60);
  EXPECT_EQ(row->show_item()->items, (Ints{1, 2}));
  EXPECT_EQ(row->function_id(), 0) << "an absent cell";
  EXPECT_EQ(test_lottery::table[12]->reward(), "");
  EXPECT_EQ(test_lottery::table[10]->show_item(), test_lottery::table[12]->show_item()) << "empty cells are one";
}

// A failed reading must leave no trace: the second round has to throw again instead of returning a
// default, and a corrected cell has to be read as if for the first time.
TEST(ConfigTables, TryAgainAfterAFailure) {
  Scripts e;
  e.run("rows[2] = { id = 7, function_id = 'many', show_item = { 'x' } }");
  auto row = test_lottery::table[7];
  for (int i = 0; i < 2; i++) {
    EXPECT_THROW(row->function_id(), FormatError);
    EXPECT_THROW(row->show_item(), FormatError);
    EXPECT_THROW(test_lottery().id(), NullReference) << "no row is attached";
  }
  e.run("rows[2].function_id = 5");
  EXPECT_EQ(row->function_id(), 5);

  // Lua evaluates the right side first, so lost keeps the row while its entry is emptied. The ids
  // were listed when row 7 was fetched, so 12 still counts as known and its absence is an error,
  // not a null row.
  e.run("all = CSharpGetLuaConfig.GetInstance().S_GetLuaConfigAll('test_lottery') lost, all[12] = all[12], nil");
  try {
    test_lottery::table[12];
    ADD_FAILURE();
  } catch (const Error& error) {
    EXPECT_EQ(error.message(), "the scripts have no row 12 of the table test_lottery");
  }
  e.run("all[12] = lost");
  EXPECT_EQ(test_lottery::table[12]->id(), 12);
}

TEST(ConfigTables, AreListedAnewAfterAFailure) {
  Scripts e;
  // The function returns whatever ids holds at the time of the call, so each round below can serve
  // another list. Start runs again because the fixture had already called it with the earlier
  // function.
  e.run("CSharpGetLuaConfig.GetInstance().S_GetLuaConfigKeys = function() return ids end");
  LuaProtoUtility::Start();
  // In turn: no list, not a table, an id that is no number, and an id that comes twice.
  for (auto bad : {"nil", "5", "{ 1, 'x' }", "{ 1, 2, 1 }"}) {
    e.run(std::string("ids = ") + bad);
    EXPECT_THROW(test_lottery::table->Count(), Error) << bad;
  }
  e.run("ids = {}");
  EXPECT_EQ(test_lottery::table->Count(), 0);
  EXPECT_FALSE(test_lottery::table[0]);
}

TEST(ConfigTables, NeedTheirScripts) {
  TestEngine e;
  LuaProtoUtility::Start();
  try {
    test_lottery::table->Count();
    ADD_FAILURE();
  } catch (const Error& error) {
    EXPECT_EQ(error.message(), "no script serves the rows of the table test_lottery");
  }
}

TEST(ConfigTables, AreOpenToScriptsByTheirOldNames) {
  Scripts e;
  // Scripts reach cells by two underscores and the script's name, so __default is the column
  // default_. A list cell refuses nil, and a table's place refuses a table of another type.
  e.run(R"(
    local tables = client.GameData.XMLManager
    local row = tables.test_lottery[7]
    assert(row == tables.test_lottery:GetValue(7) and row.__id == 7 and row.__reward == "gold")
    assert(#tables.test_lottery == 3 and tables.test_lottery.Count == 3 and tables.test_lottery[8] == nil)
    row.__id = 8
    row.__default = 9
    assert(row.__id == 8 and not pcall(function() row.__item_num = nil end))
    assert(not pcall(function() tables.test_monster = tables.test_lottery end)))");
  const auto row = test_lottery::table[7];
  EXPECT_EQ(row->id(), 8);
  EXPECT_EQ(row->default_(), 9) << "a value that was set before the first reading stays";

  // Clearing the place drops the table with its rows, and the next use makes a new one. Putting
  // the old table back brings its old row objects back too.
  e.run("old = client.GameData.XMLManager.test_lottery client.GameData.XMLManager.test_lottery = nil");
  EXPECT_NE(test_lottery::table[7], row) << "the table is made anew";
  e.run("client.GameData.XMLManager.test_lottery = old");
  EXPECT_EQ(test_lottery::table[7], row);

  EXPECT_EQ(XMLDataMap::GetLuaConfig("test_lottery")->mask(), 0);
  for (auto name : {"test_monster", "nothing"}) EXPECT_THROW(XMLDataMap::GetLuaConfig(name), MissingKey) << name;
}

namespace {
struct Files : TestEngine {
  struct Loader : XMLDataRuntimeLoader {
    // Hands out a new stream over the current file each time, so a test may replace the file
    // between two loads.
    Ref<MemoryStream> LoadStream(const std::string&) override { return loads++, make<MemoryStream>(file); }
    std::string file;
    int loads = 0;
  };
  Ref<Loader> loader = make<Loader>();
  Files() {
    XMLManager::dataLoader = loader;
    // The bad cell of row 9 is packed without complaint and fails when it is read.
    loader->file = tableFile(test_monster::classType(), R"(<root>
      <row><id_i>5</id_i><type_s>big</type_s><scale_f>1.5</scale_f><skill_ids_k>3,4</skill_ids_k></row>
      <row><id_i>3</id_i><die_events_k>10,2,500</die_events_k></row>
      <row><id_i>9</id_i><skill_ids_k>x</skill_ids_k></row></root>)");
  }
  // The loader is static and would otherwise outlive this fixture.
  ~Files() { XMLManager::dataLoader = nullptr; }
  // Builds a file of a length in 8 bytes and a head, with no row data behind it. A negative length
  // counts from the right one: -1 gives the size of the head, -2 one byte less.
  std::string withHead(int64_t length, Ints places) {
    const std::string head = ObjectStream::writeInts(places);
    if (length < 0) length += int64_t(head.size()) + 1;  // -1: the right one
    return std::string(reinterpret_cast<const char*>(&length), sizeof length) + head;
  }
};
}  // namespace

TEST(ConfigTables, ReadTheRowsOfAFile) {
  Files e;
  auto& table = test_monster::table;
  EXPECT_EQ(table->GetIndexList()->items, (Ints{5, 3, 9}));
  auto row = table[5];
  EXPECT_EQ(row->type(), "big");
  EXPECT_EQ(row->scale(), 1.5f);
  EXPECT_EQ(row->skill_ids()->items, (Ints{3, 4}));
  EXPECT_EQ(row->skill_ids(), row->skill_ids());
  EXPECT_EQ(row->mask(), 0);
  EXPECT_EQ(table[3]->type(), "");
  // The third number of the event, 500, becomes a delay of 0.5.
  EXPECT_EQ((*table[3]->die_events())[0]->delay, 0.5f);
  EXPECT_THROW(table[9]->skill_ids(), FormatError);
  EXPECT_EQ(getMember(*row, "__skill_ids").to<Ref<List<int32_t>>>(), row->skill_ids());
  EXPECT_EQ(table[5], row) << "also after the file was let go";
  EXPECT_EQ(e.loader->loads, 1);
}

TEST(ConfigTables, RefuseDamagedFiles) {
  Files e;
  const std::string good = e.loader->file;
  // The heads come in threes led by a row's id. Among the cases are files cut short, lengths
  // beyond the end, a head that is no multiple of three, an id given twice, negative numbers, and
  // sums that overflow 32 bits.
  for (const std::string& bad :
       {std::string(), good.substr(0, 7), good.substr(0, 40), e.withHead(1 << 20, {}), e.withHead(INT64_MAX, {}),
        e.withHead(-2, {1, 0, 0}), e.withHead(-1, {1, 0, 0, 2}), e.withHead(-1, {1, 0, 0, 1, 0, 0}),
        e.withHead(-1, {1, -4, 4}), e.withHead(-1, {2, 0, -1}), e.withHead(-1, {3, 0, 1}),
        e.withHead(-1, {4, INT32_MAX, INT32_MAX}), good.substr(0, 8) + ObjectStream::writeBytes(good)}) {
    e.loader->file = bad;
    EXPECT_THROW(test_monster::table->Count(), Error);
  }
  // A row without any bytes is valid, and its cells read as defaults. Even the id is 0, though the
  // head lists the row under 5.
  e.loader->file = e.withHead(-1, {5, 0, 0});
  EXPECT_EQ(test_monster::table[5]->id(), 0) << "a damaged file is not kept";
}
