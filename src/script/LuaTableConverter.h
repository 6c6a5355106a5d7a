#pragma once
#include "kernel/OrderedMap.h"
#include "script/ScriptTable.h"

// The pairs of a table of the scripts whose keys are of the wanted kind, with their values converted.
template<class K, class V> struct LuaTableConverter {
  explicit LuaTableConverter(const Ref<script::ScriptTable>& table) {
    table->each([this](const Value& key, const Value& value) {
      const bool fits = std::is_same_v<K, Value> || (std::is_integral_v<K> ? key.isInteger() : key.is<K>());
      if (fits) ForEach(key.to<K>(), value.to<V>());
    });
  }
  void ForEach(K key, V value) { myDict.set(std::move(key), std::move(value)); }

  OrderedMap<K, V> myDict;
};
