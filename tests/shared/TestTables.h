/*
 * Keeps configuration rows in the Lua state and lets the game read them as if they were its real
 * tables. Each change goes through run, which executes a line of Lua against the rows held by
 * kSource and then empties the game's copy of that table, so that the next use loads it again.
 * Tables that come in files are loaded through Loader, which asks the same scripts for keys and
 * rows. The Lua state and XMLManager::dataLoader are shared by the whole process, so an object
 * must live as long as its tables are read.
 */
#pragma once
#include "kernel/format.h"
#include "kernel/wire/ObjectStream.h"
#include "script/lua/Lua.h"
#include "script/LuaProtoUtility.h"
#include "tables/XMLManager.h"

// The configuration tables of a test or benchmark, after its engine:
//   TestTables tables;
//   tables.text(5, "Hi");                                   in the language table
//   tables.param(78, "1,10");                               in the global parameters
//   tables.row("color", 4, "r = 255, g = 128");             anywhere; cells as the scripts write them
// Lists and maps of tables that come in files are written as text: "type = '1,2'".
class TestTables {
 public:
  TestTables();
  ~TestTables();
  void row(const std::string& table, int32_t id, const std::string& cells);  // takes the place of an older one
  void remove(const std::string& table, int32_t id);
  void text(int32_t id, const std::string& content) { row("chinese", id, "content = " + quoted(content)); }
  void param(int32_t id, const std::string& value) { row("global_params", id, "value = " + quoted(value)); }
  static std::string quoted(const std::string& text);

 private:
  struct Loader;
  static const char* const kSource;
  void run(const std::string& script, const std::string& changed);
};

// The __index function makes an empty list for a table at its first mention, so a table without
// rows reads as empty and not as nil. put overwrites a row of equal id where it stands and appends
// a new one, which keeps the order of the others. The id argument also wins over an id among the
// cells.
inline const char* const TestTables::kSource = R"(
local tables = setmetatable({}, { __index = function(all, name) all[name] = {} return all[name] end })
local function place(name, id)
  for i, row in ipairs(tables[name]) do
    if row.id == id then return i end
  end
end
function put(name, id, row)
  row.id = id
  tables[name][place(name, id) or #tables[name] + 1] = row
end
function remove(name, id) table.remove(tables[name], place(name, id)) end
local source = {}
function source.S_GetLuaConfigKeys(name)
  local ids = {}
  for i, row in ipairs(tables[name]) do ids[i] = row.id end
  return ids
end
function source.S_GetLuaConfigById(name, id) return tables[name][place(name, id)] end
CSharpGetLuaConfig = { GetInstance = function() return source end }
)";

// Gives the rows of file tables out of the same scripts.
struct TestTables::Loader : IXMLDataLoader {
  // Builds the index of a file table: eight bytes with the length of the head, the head, then one
  // zero byte per row. The head has three numbers for each row: id, place, 0. Rows with the ids 5
  // and 9 give 5, 1, 0, 9, 2, 0. Places count from 1, as the Lua list of keys does.
  Ref<MemoryStream> LoadStream(const std::string& name) override {
    const auto ids = LuaProtoUtility::GetLuaConfigKeys(name);
    std::vector<int32_t> places;
    for (int32_t i = 1; i <= int32_t(ids->size()); i++) places.insert(places.end(), {ids->at(i).to<int32_t>(), i, 0});
    const std::string head = ObjectStream::writeInts(places);
    const int64_t length = int64_t(head.size());
    return make<MemoryStream>(std::string(reinterpret_cast<const char*>(&length), sizeof length) + head +
                              std::string(ids->size(), 0));
  }
  bool IsReleaseMode() const override { return false; }
  Ref<MemoryStream> LoadFileBlock(const std::string&, uint32_t, int32_t) override { return nullptr; }
  Ref<Object> GetValue(const Type& type, const SizeInfo& place, bool, const Ref<MemoryStream>&, const std::string& name,
                       int64_t) override {
    // The position is the place that LoadStream wrote, looked up in the present list of keys. It
    // would point to another row if the list changed while an old index was in use, which is why
    // run drops the table after each change.
    const auto id = LuaProtoUtility::GetLuaConfigKeys(name)->at(place.position);
    const auto row = LuaProtoUtility::GetLuaConfigById(name, id.to<int32_t>());
    const auto record = type.make();
    // A column finds its cell by its name without the first two characters. A cell that the row
    // doesn't give leaves the field as type.make() set it.
    for (const Field& column : type.fields)
      if (const Value cell = row->at(column.name.substr(2)); !cell.isNone()) column.write(column.at(*record), cell);
    return record;
  }
  void Print(const std::string&) override {}
};
// The script runs first, because put, remove and the source of the rows exist only after it.
// Running it again begins with an empty set of tables.
inline TestTables::TestTables() {
  script::lua().run(kSource, "tables");
  LuaProtoUtility::Start();
  GameData::XMLManager::dataLoader = make<Loader>();
}
inline TestTables::~TestTables() { GameData::XMLManager::dataLoader = nullptr; }

// The doubled braces become single ones, so the example with the color table runs put('color', 4,
// { r = 255, g = 128 }). The cells go into the script as they are; free text has to pass through
// quoted.
inline void TestTables::row(const std::string& table, int32_t id, const std::string& cells) {
  run(fmt("put('{0}', {1}, {{ {2} }})", table, id, cells), table);
}
inline void TestTables::remove(const std::string& table, int32_t id) {
  run(fmt("remove('{0}', {1})", table, id), table);
}

// The row is changed before the table is looked up, so an unknown name throws MissingKey with the
// row already stored in Lua.
inline void TestTables::run(const std::string& script, const std::string& changed) {
  script::lua().run(script, "row");
  const auto place = GameData::XMLManager::find(changed);
  if (!place) throw MissingKey("there is no table " + changed);
  const Field table = GameData::XMLManager::member(*place);
  GameData::XMLManager manager;
  table.set(manager, Value());  // it is made anew
}

// Writes each byte as a decimal escape of three digits, so "Hi" becomes '\072\105'. Quotes,
// backslashes and line breaks in the text therefore can't end the Lua string. The cast to uint8_t
// keeps bytes above 127 from turning negative.
inline std::string TestTables::quoted(const std::string& text) {
  std::string quoted = "'";
  for (char c : text) quoted += fmt("\\{0:D3}", int32_t(uint8_t(c)));
  return quoted + "'";
}
