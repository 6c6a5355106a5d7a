/*
 * Times the reading of each configuration table and writes a report as a text file. Profiler()
 * drives it: PreProcess lists the tables with their object columns, measure fills in three times
 * for each, and WriteFile prints all of them in four orders. Times are kept in seconds and become
 * milliseconds only in sectionOf. A table that fails to list its ids or read its rows is reported
 * and dropped, and the others go on.
 */
#include "developer/profiling/GameDataProfilerUtils.h"

#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/sort.h"
#include "tables/Table.h"
#include "tables/XMLManager.h"

DESCRIBE(GameDataProfilerUtils)

namespace {

// Owns only its name and times. The table and the columns are borrowed from the table registry and
// must outlive the report.
struct GameDataProfiler {
  std::string Name;
  const GameData::AnyTable* GameData;
  std::vector<const Field*> PropertyInfos{};                          // the columns that hold lists and maps
  float GetKeyTime = 0, TraverseTime = 0, GenericTypeGetterTime = 0;  // seconds

  std::string propertyString() const {
    std::string names;
    for (const Field* column : PropertyInfos) names += std::string(column->name) + ",";
    return names;
  }
};

// The steady clock isn't moved when the device's time is set, so a difference can't become
// negative.
template<class F> float secondsOf(F&& work) {
  const auto begun = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<float>(std::chrono::steady_clock::now() - begun).count();
}

std::vector<GameDataProfiler> PreProcess() {
  std::vector<GameDataProfiler> all;
  for (const GameData::AnyTable* table : GameData::XMLManager::tables()) {
    GameDataProfiler one{std::string(table->row.shortName()), table};
    for (const Field& column : table->row.fields)
      if (column.kind == Kind::Object) one.PropertyInfos.push_back(&column);
    all.push_back(std::move(one));
  }
  return all;
}

// What goes wrong with a table is told, and its work ends there.
bool attempt(const GameDataProfiler& one, const std::function<void()>& work) {
  // Only Error is caught; other exceptions leave the profiler altogether.
  try {
    work();
    return true;
  } catch (const Error& e) {
    eng::error(e.message() + ":" + one.Name);
    return false;
  }
}

// False: the table can't be read, and is left out.
bool measure(GameDataProfiler& one) {
  // Declared outside the timed work because the second attempt reads these same rows. That keeps
  // the cost of fetching rows out of GenericTypeGetterTime.
  std::vector<Ref<GameData::LuaConfigData>> rows;
  const bool isRead = attempt(one, [&] {
    Ref<List<int32_t>> ids;
    one.GetKeyTime = secondsOf([&] { ids = (*one.GameData)->GetIndexList(); });
    one.TraverseTime = secondsOf([&] {
      for (const int32_t id : *ids) rows.push_back((*one.GameData)->GetValue(id));
    });
  });
  if (!isRead) return false;
  // The result is ignored on purpose: after a failure here the table stays in the report, with
  // GenericTypeGetterTime still 0, since the assignment was never reached.
  attempt(one, [&] {
    one.GenericTypeGetterTime = secondsOf([&] {
      // The values are thrown away; only the time to get them matters.
      for (const auto& row : rows)
        for (const Field* column : one.PropertyInfos) column->get(*row);
    });
  });
  return true;
}

// In columns of these widths, padded behind.
std::string lineOf(std::initializer_list<std::string> cells) {
  static constexpr size_t kWidths[] = {30, 45, 45, 45, 145};
  std::string line;
  const size_t* width = kWidths;
  for (const std::string& cell : cells) {
    line += cell;
    // A longer cell is neither cut nor followed by a space. "Items" gets 25 spaces in the first
    // column. There are five widths, so a line must not have more than five cells.
    if (cell.size() < *width) line.append(*width - cell.size(), ' ');
    width++;
  }
  return line + "\n";
}

std::string sectionOf(const char* title, const std::vector<GameDataProfiler>& all) {
  const std::string rule = std::string(53, '=') + "\n";
  std::string text = rule + title + "\n" + rule +
                     lineOf({"TableName", "GetHeaderTime(ms)", "GetTraverseTime(ms)", "GenericTypeGetterTime(ms)",
                             "GenericPropertyName"});
  for (const GameDataProfiler& one : all)
    text += lineOf({one.Name, toText(one.GetKeyTime * 1000), toText(one.TraverseTime * 1000),
                    toText(one.GenericTypeGetterTime * 1000), one.propertyString()});
  return text;
}

// Takes a copy of its own, as each section sorts the list again. The sort is stable: tables with
// equal header times stay in the order of their names from the section before.
void WriteFile(std::vector<GameDataProfiler> all) {
  const std::string rules = std::string(53, '=') + "\n" + std::string(53, '=') + "\n",
                    gap = std::string(53, ' ') + "\n";
  std::string text = rules + "===========         before chang          =========== \n" + rules + gap + gap;
  const auto section = [&](const char* title, auto isBefore) {
    sortStable(all, isBefore);
    text += sectionOf(title, all);
  };
  section("Sort By TableName", [](auto& a, auto& b) { return a.Name < b.Name; });
  section("Sort By GetHeaderTime", [](auto& a, auto& b) { return a.GetKeyTime > b.GetKeyTime; });
  section("Sort By GetTraverseTime", [](auto& a, auto& b) { return a.TraverseTime > b.TraverseTime; });
  section("Sort By GenericTypeGetterTime",
          [](auto& a, auto& b) { return a.GenericTypeGetterTime > b.GenericTypeGetterTime; });
  const std::string path = GameDataProfilerUtils::GameDataProfilerCachePath() + "GameDataProfiler_" +
                           eng::localNow().format("yyyyMMddhhmmss") + ".txt";
  // A report already written within the same second has the same name; its text is kept in front
  // of the new one.
  eng::replaceFile(path, eng::readFileIfAny(path).value_or("") + text);
}

}  // namespace

std::string GameDataProfilerUtils::GameDataProfilerCachePath() { return eng::writableDir() + "/GameDataProfiler/"; }

void GameDataProfilerUtils::Profiler() {
  SCRIPTED_STATIC(GameDataProfilerUtils, Profiler);
  // Set before the work starts, so a run that fails midway isn't repeated either.
  if (std::exchange(_profilered, true)) return;
  std::vector<GameDataProfiler> all = PreProcess();
  // The predicate does the measuring too: it fills in each entry and drops those that can't be
  // read.
  std::erase_if(all, [](GameDataProfiler& one) { return !measure(one); });
  WriteFile(std::move(all));
}
