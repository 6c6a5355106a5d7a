#pragma once
#include "kernel/Ref.h"
#include "kernel/Type.h"

// The numbered fields of a class and its bases in the order of writing, in the form that the codec's loops need.
struct WireTable {
  enum class What : uint8_t { Bool, Int32, Uint32, Int64, Uint64, Float, Double, Text, String, Bytes, Record, Other };
  struct Entry {
    uint32_t tag;  // number and form as they stand in a header; 0 behind the last entry
    uint32_t offset;
    What what;
    uint8_t headerSize;
    char header[8];  // its last bytes are the header
    const ListOps* list;
    const WireTable* record;
    const Field* field;
  };
  using Records = std::vector<Ref<Object>>;  // how a list of any class of records lies in memory

  static const WireTable& of(const Type& type) {
    auto table = finished(type);
    return table ? *table : make(type);
  }

  const Entry* begin() const { return entries.data(); }
  const Entry* end() const { return entries.data() + entries.size() - 2; }
  const Entry* find(uint32_t tag) const;  // by the number alone

  const Type& type;
  const bool open;  // messages take fields that their class doesn't declare
  std::vector<Entry> entries;

 private:
  using Unfinished = std::map<const Type*, WireTable*>;  // a class may hold itself
  explicit WireTable(const Type& type);
  static const WireTable* finished(const Type& type) {
    return type.wire ? type.wire->load(std::memory_order_acquire) : nullptr;
  }
  static const WireTable& make(const Type& type);
  static const WireTable& make(const Type& type, Unfinished& all);
  void add(const Type& part, Unfinished& all);
};
