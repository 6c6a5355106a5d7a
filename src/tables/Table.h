#pragma once
#include "kernel/sort.h"
#include "tables/GameDataTable.h"

// A record class is its columns:
//   struct monster_type : LuaConfigData {  // rows of the scripts
//     TABLE(monster_type);
//     COLUMN(int32_t, id);
//     COLUMN(LInt, skills);
//   };
//   struct monster : LuaConfigData {       // rows of the file "monster"
//     TABLE(monster);
//     STORED(1, int32_t, id);
//     STORED(74, LInt, skill_ids);
//   };
// and one source file says TABLES(monster_type, monster), with at most 80 names. From then on the table can be read:
//   monster::table[5]->skill_ids()         a row that is not there is none, and using it throws
//   monster::table->ContainsKey(5)
//   monster::table.orLog(5, "no monster {0}")
//   monster::table.groupedBy(&monster::type)
// Scripts and other code by name find it as XMLManager.monster, and its columns as __id, __skill_ids.
namespace GameData {

template<class Row> using RowList = Ref<List<Ref<Row>>>;
template<class Row> using RowGroups = Ref<Groups<Ref<Row>>>;

// A place of the registry, whose table is made at its first use.
class AnyTable {
 public:
  constexpr explicit AnyTable(const Type& row) : row(row) {}
  GameDataTable* operator->() const { return built_ ? built_ : build(); }
  void leaveOut(int32_t id, const Error& why) const;  // tells the log

  const Type& row;

 protected:
  enum class Complaint : uint8_t { Throw, Log, Print };
  Ref<LuaConfigData> find(int32_t id, Complaint how, std::string_view message) const;

 private:
  friend class XMLManager;
  GameDataTable* build() const;
  mutable GameDataTable* built_ = nullptr;  // kept by XMLManager
};

template<class Row> class Table : public AnyTable {
 public:
  using AnyTable::AnyTable;
  Ref<Row> operator[](int32_t id) const { return typed((*this)->GetValue(id)); }
  Ref<Row> orNone(int32_t id) const { return (*this)[id]; }
  // A missing row throws MissingKey, or is none after a line in the log or on the console. "{0}" stands for its id.
  Ref<Row> orThrow(int32_t id, std::string_view message) const { return typed(find(id, Complaint::Throw, message)); }
  Ref<Row> orLog(int32_t id, std::string_view message) const { return typed(find(id, Complaint::Log, message)); }
  Ref<Row> orPrint(int32_t id, std::string_view message) const { return typed(find(id, Complaint::Print, message)); }

  // All walks go in the order of the table.
  template<class Test> Ref<Row> first(Test test) const {
    const auto ids = (*this)->GetIndexList();
    for (int32_t id : *ids)
      if (const Ref<Row> found = (*this)[id]; test(found)) return found;
    return nullptr;
  }
  // For indexes: a row that can't be read, or whose visit fails, is logged and left out. So that nothing is left of it,
  // a visit reads its cells before it keeps anything.
  template<class Visit> void each(Visit visit) const {
    const auto ids = (*this)->GetIndexList();
    for (int32_t id : *ids) {
      try {
        visit((*this)[id]);
      } catch (const Error& e) {
        leaveOut(id, e);
      }
    }
  }
  RowList<Row> all() const {
    const auto rows = make<List<Ref<Row>>>();
    each([&](const Ref<Row>& found) { rows->items.push_back(found); });
    return rows;
  }
  RowList<Row> sortedBy(int32_t (Row::*cell)() const) const {  // ascending
    std::vector<std::pair<int32_t, Ref<Row>>> keyed;  // a row whose cell can't be read is left out
    each([&](const Ref<Row>& found) { keyed.emplace_back((*found.*cell)(), found); });
    sortStable(keyed, [](const auto& a, const auto& b) { return a.first < b.first; });
    const auto rows = make<List<Ref<Row>>>();
    for (const auto& [key, found] : keyed) rows->items.push_back(found);
    return rows;
  }
  Ref<ById<int32_t>> column(int32_t (Row::*cell)() const) const {
    const auto cells = make<ById<int32_t>>();
    each([&](const Ref<Row>& found) { cells->entries.set(found->id(), (*found.*cell)()); });
    return cells;
  }
  // With a test: only the rows that pass it.
  template<class Test = bool (*)(const Ref<Row>&)> RowGroups<Row> groupedBy(
      int32_t (Row::*cell)() const, Test test = [](const Ref<Row>&) { return true; }) const {
    const auto groups = make<Groups<Ref<Row>>>();
    each([&](const Ref<Row>& found) {
      if (test(found)) groupOf(*groups, (*found.*cell)()).push_back(found);
    });
    return groups;
  }

 private:
  static Ref<Row> typed(const Ref<LuaConfigData>& found) { return static_cast<Row*>(found.get()); }
};

#define TABLE(Name)                                          \
  CLASS(Name, ::GameData::LuaConfigData);                    \
  static constexpr std::string_view FileName = #Name ".xml"; \
  static const ::GameData::Table<Name> table
#define TABLES(...) FOR_EACH(TABLE_ONE_, __VA_ARGS__)
#define TABLE_ONE_(Name)                                                       \
  DESCRIBE_ONE(Name)                                                           \
  constinit const ::GameData::Table<Name> Name::table(::declared::type<Name>); \
  TABLE_ENTRY_(Name, __COUNTER__)
#define TABLE_ENTRY_(Name, n) TABLE_ENTRY_N_(Name, n)
#define TABLE_ENTRY_N_(Name, n) \
  [[gnu::section("tables"), gnu::used]] static constinit const ::GameData::AnyTable* const tableEntry##n = &Name::table;

}  // namespace GameData
