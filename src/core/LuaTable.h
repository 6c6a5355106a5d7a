#pragma once
#include "kernel/List.h"
#include "kernel/numbers.h"

namespace GameLoader::Utils::CustomType {

// The plain-data table that travels to and from the server: ordered entries whose keys are texts, each marked as a text
// key or a number. Its text form is in CommonUtils.
class LuaTable : public AnyMap {
 public:
  CLASS(LuaTable, AnyMap);
  STATIC_FIELD(int32_t, count, 0);  // grows by 2 with each table; for scripts
  static constexpr int kDeepest = 100;  // levels of tables in tables
  LuaTable() { count += 2; }
  // {1 = first, 2 = second}: the arguments of a request.
  template<class Items> static Ref<LuaTable> numbered(const Items& items) {
    const auto table = make<LuaTable>();
    for (const auto& item : items) table->Add(table->Count() + 1, item);
    return table;
  }

  void Add(const std::string& key, Value value) { Add(key, true, std::move(value)); }
  void Add(const char* key, Value value) { Add(key, true, std::move(value)); }
  void Add(const std::string& key, bool isString, Value value);
  // Any number as key: a fraction is rounded, halves to even.
  template<class N>
  requires std::is_arithmetic_v<N>
  void Add(N key, Value value) { Add(textOf(key), false, std::move(value)); }

  int32_t Count() const { return int32_t(entries_.size()); }
  const Value& operator[](const std::string& key) const { return entries_[key].value; }  // an absent key throws
  void Set(const std::string& key, Value value);                                         // leaves the key's mark
  bool Remove(const std::string& key) { return entries_.remove(key); }
  void Clear() { entries_.clear(); }
  bool ContainsKey(const std::string& key) const { return entries_.has(key); }
  bool ContainsValue(const Value& value) const;
  bool TryGetValue(const std::string& key, Value& value) const;
  bool IsKeyString(const std::string& key) const;  // also true for an absent key
  bool IsLuaTable(const std::string& key) const { return bool(GetLuaTable(key)); }
  Ref<LuaTable> GetLuaTable(const std::string& key) const;  // none when it is no table
  bool TryGetLuaTable(const std::string& key, Ref<LuaTable>& table) const { return bool(table = GetLuaTable(key)); }
  std::string ToString() const;

  struct Entry {
    Value value;
    bool isString = true;
  };
  auto begin() const { return entries_.begin(); }
  std::nullptr_t end() const { return nullptr; }

  // For scripts: number keys and text keys are told apart by their kind.
  size_t size() const override { return entries_.size(); }
  Value at(const Value& key) const override;
  void add(const Value& key, const Value& value) override { Add(textOf(key), !key.isNumber(), value); }
  void set(const Value& key, const Value& value) override;
  bool remove(const Value& key) override { return Remove(textOf(key)); }
  std::vector<Value> keys() const override;

 private:
  static std::string textOf(const Value& key);
  OrderedMap<std::string, Entry> entries_;
};

}  // namespace GameLoader::Utils::CustomType

using GameLoader::Utils::CustomType::LuaTable;
