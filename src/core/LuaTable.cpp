#include "core/LuaTable.h"

#include "core/CommonUtils.h"
#include "kernel/Method.h"

DESCRIBE(GameLoader::Utils::CustomType::LuaTable)

namespace GameLoader::Utils::CustomType {

void LuaTable::Add(const std::string& key, bool isString, Value value) {
  entries_.add(key, {std::move(value), isString});
}

void LuaTable::Set(const std::string& key, Value value) { entries_.getOrAdd(key).value = std::move(value); }

bool LuaTable::ContainsValue(const Value& value) const {
  for (auto& entry : entries_)
    if (entry.value.value == value) return true;
  return false;
}

bool LuaTable::TryGetValue(const std::string& key, Value& value) const {
  auto entry = entries_.tryGet(key);
  value = entry ? entry->value : Value();
  return entry;
}

bool LuaTable::IsKeyString(const std::string& key) const {
  auto entry = entries_.tryGet(key);
  return !entry || entry->isString;
}

Ref<LuaTable> LuaTable::GetLuaTable(const std::string& key) const {
  auto entry = entries_.tryGet(key);
  return entry && entry->value.is<LuaTable>() ? entry->value.to<Ref<LuaTable>>() : nullptr;
}

std::string LuaTable::ToString() const { return CommonUtils::PackLuaTable(*this); }

std::string LuaTable::textOf(const Value& key) {
  const bool fraction = key.kind() == Kind::Float || key.kind() == Kind::Double;
  return fraction ? toText(key.to<int32_t>()) : key.to<std::string>();
}

Value LuaTable::at(const Value& key) const {
  auto entry = entries_.tryGet(textOf(key));
  return entry ? entry->value : Value();
}

void LuaTable::set(const Value& key, const Value& value) {
  auto& entry = entries_.getOrAdd(textOf(key));
  entry.value = value;
  entry.isString = !key.isNumber();
}

std::vector<Value> LuaTable::keys() const {
  std::vector<Value> all;
  for (auto& entry : entries_) {
    auto number = entry.value.isString ? std::nullopt : tryParse<int64_t>(entry.key);
    all.push_back(number ? Value(*number) : Value(entry.key));
  }
  return all;
}

OPEN_METHOD(LuaTable, Add, &LuaTable::add);
OPEN_GETTER(LuaTable, Count, &LuaTable::Count);
#define OPEN(name) OPEN_METHOD(LuaTable, name, &LuaTable::name)
OPEN(Remove);
OPEN(Clear);
OPEN(ContainsKey);
OPEN(ContainsValue);
OPEN(IsKeyString);
OPEN(IsLuaTable);
OPEN(GetLuaTable);
OPEN(ToString);

}  // namespace GameLoader::Utils::CustomType
#undef OPEN
