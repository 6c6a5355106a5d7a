#pragma once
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
// Scripts and other code by name find it as XMLManager.monster, and its columns as __id, __skill_ids.
namespace GameData {

// A place of the registry, whose table is made at its first use.
class AnyTable {
 public:
  constexpr explicit AnyTable(const Type& row) : row(row) {}
  GameDataTable* operator->() const { return built_ ? built_ : build(); }

  const Type& row;

 private:
  friend class XMLManager;
  GameDataTable* build() const;
  mutable GameDataTable* built_ = nullptr;  // kept by XMLManager
};

template<class Row> class Table : public AnyTable {
 public:
  using AnyTable::AnyTable;
  Ref<Row> operator[](int32_t id) const { return static_cast<Row*>((*this)->GetValue(id).get()); }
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
