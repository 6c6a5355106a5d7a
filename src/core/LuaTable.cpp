/*
 * Keeps ordered entries under text keys and remembers for each whether its key was a text or a
 * number. Typed callers pass the text themselves, while script calls bring a Value that textOf
 * turns into the same form, so both reach the same entries. Number 1 and text "1" therefore share
 * one entry, and the mark decides how keys() gives it back.
 */
#include "core/LuaTable.h"

#include "core/CommonUtils.h"
#include "kernel/Method.h"

DESCRIBE(GameLoader::Utils::CustomType::LuaTable)

namespace GameLoader::Utils::CustomType {

void LuaTable::Add(const std::string& key, bool isString, Value value) {
  entries_.add(key, {std::move(value), isString});
}

// A missing key is added with the default mark, so it counts as a text key even when it reads "5".
void LuaTable::Set(const std::string& key, Value value) { entries_.getOrAdd(key).value = std::move(value); }

bool LuaTable::ContainsValue(const Value& value) const {
  for (auto& entry : entries_)
    if (entry.value.value == value) return true;
  return false;
}

// On a miss, value is overwritten too, with an empty Value; a default put there by the caller does
// not survive.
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

// A fractional kind goes through int32_t first, so that 3.0 and 3 both find the entry "3".
std::string LuaTable::textOf(const Value& key) {
  const bool fraction = key.kind() == Kind::Float || key.kind() == Kind::Double;
  return fraction ? toText(key.to<int32_t>()) : key.to<std::string>();
}

Value LuaTable::at(const Value& key) const {
  auto entry = entries_.tryGet(textOf(key));
  return entry ? entry->value : Value();
}

// Only a new key gets its mark from the kind of the argument. If text "1" is present, setting
// number 1 changes that entry, and keys() still gives it as a text.
void LuaTable::set(const Value& key, const Value& value) {
  if (Entry* entry = entries_.tryGet(textOf(key)))
    entry->value = value;  // the key keeps its mark
  else
    add(key, value);
}

std::vector<Value> LuaTable::keys() const {
  std::vector<Value> all;
  for (auto& entry : entries_) {
    // Add takes any text together with isString = false, so a key marked as a number may not
    // parse; it then comes out as text.
    auto number = entry.value.isString ? std::nullopt : tryParse<int64_t>(entry.key);
    all.push_back(number ? Value(*number) : Value(entry.key));
  }
  return all;
}

// Unlike keys(), this gives number keys as texts, too.
static std::vector<std::string> keyTexts(const LuaTable& table) {
  std::vector<std::string> keys;
  for (const auto& entry : table) keys.push_back(entry.key);
  return keys;
}

static std::vector<Value> valuesOf(const LuaTable& table) {
  std::vector<Value> values;
  for (const auto& entry : table) values.push_back(entry.value.value);
  return values;
}

// Two forms share the name: key and value, with the mark taken from the key's kind, or a text key,
// its mark and the value.
OPEN_METHOD(LuaTable, Add, &LuaTable::add);
OPEN_METHOD(LuaTable, Add, static_cast<void (LuaTable::*)(const std::string&, bool, Value)>(&LuaTable::Add));
OPEN_GETTER(LuaTable, Count, &LuaTable::Count);
OPEN_GETTER(LuaTable, Keys, &keyTexts);
OPEN_GETTER(LuaTable, Values, &valuesOf);
OPEN_METHOD(LuaTable, Remove, &LuaTable::Remove);
OPEN_METHOD(LuaTable, Clear, &LuaTable::Clear);
OPEN_METHOD(LuaTable, ContainsKey, &LuaTable::ContainsKey);
OPEN_METHOD(LuaTable, ContainsValue, &LuaTable::ContainsValue);
OPEN_METHOD(LuaTable, TryGetValue, &LuaTable::TryGetValue);
OPEN_METHOD(LuaTable, IsKeyString, &LuaTable::IsKeyString);
OPEN_METHOD(LuaTable, IsLuaTable, &LuaTable::IsLuaTable);
OPEN_METHOD(LuaTable, GetLuaTable, &LuaTable::GetLuaTable);
OPEN_METHOD(LuaTable, TryGetLuaTable, &LuaTable::TryGetLuaTable);
OPEN_METHOD(LuaTable, ToString, &LuaTable::ToString);

}  // namespace GameLoader::Utils::CustomType
