#include "core/LuaTable.h"

#include "core/CommonUtils.h"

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

Value LuaTable::at(const Value& key) const {
  auto entry = entries_.tryGet(key.to<std::string>());
  return entry ? entry->value : Value();
}

void LuaTable::set(const Value& key, const Value& value) {
  auto& entry = entries_.getOrAdd(key.to<std::string>());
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

}  // namespace GameLoader::Utils::CustomType
