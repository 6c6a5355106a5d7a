/*
 * Keeps the table of each record type and builds it at first use. The places come from a linker
 * section that TABLES fills; put stores the owning reference in Built and the raw pointer in the
 * place, so the two agree. Scripts reach the same places through fields added to the class
 * description: reading one may build a table, assigning one replaces it.
 */
#include "tables/XMLManager.h"

#include <unordered_map>

#include "engine/Engine.h"

// The linker defines these bounds of the section "tables". Being weak, they are null in a program
// without tables, and the span is empty.
extern const GameData::AnyTable* const __start_tables[] __attribute__((weak));
extern const GameData::AnyTable* const __stop_tables[] __attribute__((weak));

namespace GameData {

// The tables that are in use. They end with the engine.
struct XMLManager::Built {
  std::unordered_map<const AnyTable*, Ref<GameDataTable>> tables;
  ~Built() {
    // The places outlive the engine, so their raw pointers must not.
    for (auto& [place, table] : tables) place->built_ = nullptr;
  }
};

void XMLManager::put(const AnyTable& place, const Ref<GameDataTable>& table) {
  eng::single<Built>().tables[&place] = table;
  place.built_ = table.get();
}

GameDataTable* AnyTable::build() const {
  const auto table = make<GameDataTable>(row);
  XMLManager::put(*this, table);  // scripts may ask for it while they list its rows
  try {
    table->open();
  } catch (...) {
    // Drops the half-opened table, so the next use tries again.
    XMLManager::put(*this, nullptr);
    throw;
  }
  return table.get();
}

std::span<const AnyTable* const> XMLManager::tables() { return {__start_tables, __stop_tables}; }

const AnyTable* XMLManager::find(std::string_view name) {
  static const auto& byName = *[] {
    auto index = new std::unordered_map<std::string_view, const AnyTable*>;
    // For a repeated name emplace keeps the first table.
    for (const AnyTable* table : tables()) index->emplace(table->row.shortName(), table);
    return index;
  }();
  auto found = byName.find(name);
  return found == byName.end() ? nullptr : found->second;
}

// The scripts see each table as a member.
Field XMLManager::member(const AnyTable& place) {
  Field field{};
  field.name = place.row.shortName();
  field.kind = Kind::Object;
  field.type = &GameDataTable::classType;
  field.address = const_cast<AnyTable*>(&place);
  field.fetch = [](const Field& self, const Object&) {
    return Value(static_cast<const AnyTable*>(self.address)->operator->());
  };
  field.assign = [](const Field& self, Object&, const Value& value) {
    auto& place = *static_cast<const AnyTable*>(self.address);
    const auto table = value.to<Ref<GameDataTable>>();
    if (table && &table->row != &place.row)
      throw CastError("a table " + table->name() + " can't replace " + std::string(self.name));
    put(place, table);
  };
  return field;
}

static const Type described = [] {
  Type type = ::declared::type<XMLManager>;
  static auto& members = *new std::vector<Field>(type.fields.begin(), type.fields.end());  // outlives every reader
  for (const AnyTable* table : XMLManager::tables()) members.push_back(XMLManager::member(*table));
  // Only now, since push_back may move the storage that fields refers to.
  type.fields = members;
  return type;
}();
const Type& XMLManager::ownType() const { return described; }
const Type& XMLManager::classType() { return described; }
TYPES_SECTION_ static constexpr const Type* entry = &described;

}  // namespace GameData
