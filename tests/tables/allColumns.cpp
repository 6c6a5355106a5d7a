/*
 * Gives each column of each table a number of its own and reads it back, so a column that takes
 * its neighbour's cell is noticed. An empty row is read first, because its values tell what kind
 * of cell a column needs. sampleCell then writes the number in that form and numberInCell digs it
 * out again.
 */
#include "kernel/text.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"

namespace GameData {
namespace {

// A cell that holds the number, for a column whose empty cell is `empty`. Files have their composite cells as text,
// and buffs write their effects in a form of their own.
std::string sampleCell(const Value& empty, int32_t number, const std::string& table, bool isInFile) {
  const auto either = [&](std::string_view inFile, std::string_view inScripts) {
    return replace(std::string(isInFile ? inFile : inScripts), "#", toText(number));
  };
  if (!empty.object()) return empty.kind() == Kind::Text || empty.isNone() ? either("'#'", "'#'") : toText(number);
  // The special lists come before AnyList, which would match them too and write the wrong form.
  if (empty.is<List<std::string>>()) return either("'#'", "{ '#' }");
  if (empty.is<List<Ref<SkillEventDataConfig>>>()) return either("'#,1'", "{ { #, 1 } }");
  if (empty.is<AnyList>()) return either("'#'", "{ # }");
  if (empty.is<StringDictionary>()) return either("'#:1'", "{ { '#' }, { '1' } }");
  if (empty.is<StringArrayDictionary>())
    return either(table == "buff" ? "'#(1)'" : "'#:1'", "{ { '#' }, { { '1' } } }");
  if (empty.is<IntIntDictionary>() || empty.is<IntFloatDictionary>()) return either("'#:1'", "{ { # }, { 1 } }");
  return either("'#:1'", "{ { # }, { { 1 } } }");
}

int32_t numberInCell(const Value& cell) {
  if (!cell.object()) return cell.kind() == Kind::Text ? parse<int32_t>(cell.to<std::string>()) : cell.to<int32_t>();
  // Unwraps step by step: '7:1' becomes a dictionary, its keys a list, and the first of them 7.
  if (cell.is<AnyList>()) return numberInCell(cell.to<Ref<AnyList>>()->at(0));
  return numberInCell(getMember(*cell.object(), cell.is<SkillEventDataConfig>() ? "mainID" : "keys"));
}

TEST(AllTables, GiveEveryColumnItsOwnCell) {
  TestEngine engine;
  TestTables tables;
  size_t columns = 0;
  for (const AnyTable* table : XMLManager::tables()) {
    const std::string name(table->row.shortName());
    SCOPED_TRACE(name);
    const auto fields = table->row.fields;
    const bool isInFile = LuaConfigData::isStored(table->row);
    // The id takes part in the numbering: field 0 expects 1, which is the id of the row.
    ASSERT_EQ(fields[0].name, "__id");

    tables.row(name, 1, "");
    const auto emptyRow = (*table)->GetValue(1);
    std::string cells;
    for (int32_t i = 1; i < int32_t(fields.size()); i++) {
      // Drops the two underscores. Script tables say func, since function is a reserved word in
      // Lua.
      const std::string_view key = fields[i].name == "__function" && !isInFile ? "func" : fields[i].name.substr(2);
      cells += fmt("['{0}'] = {1}, ", key, sampleCell(fields[i].get(*emptyRow), i + 1, name, isInFile));
    }

    // The same id again, so this row replaces the empty one.
    tables.row(name, 1, cells);
    const auto row = (*table)->GetValue(1);
    for (int32_t i = 0; i < int32_t(fields.size()); i++)
      EXPECT_NO_THROW(EXPECT_EQ(numberInCell(getMember(*row, fields[i].name)), i + 1) << fields[i].name)
          << fields[i].name;
    columns += fields.size();
  }
  // Fails if the loop met no tables or few, which would otherwise pass unnoticed.
  EXPECT_GT(columns, 5000u);
}

}  // namespace
}  // namespace GameData
