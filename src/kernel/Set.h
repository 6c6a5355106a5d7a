/*
 * Shows an OrderedSet to code that works on an AnyMap, each item being a key whose value is true.
 * The calls that take a Value convert it to K and end in the typed ones.
 */
#pragma once
#include "kernel/List.h"

// A set held by reference. Scripts see a map from each item to true: `if tasks.finishTask[5] then`.
template<class K>
class Set : public AnyMap {
 public:
  using Base = AnyMap;
  const Type& ownType() const override { return classType(); }
  static const Type& classType() { return containerType<Set>; }

  bool has(const K& item) const { return items.has(item); }
  bool add(const K& item) { return items.add(item); }  // false: it was there
  bool remove(const K& item) { return items.remove(item); }
  auto begin() const { return items.begin(); }
  std::nullptr_t end() const { return nullptr; }

  size_t size() const override { return items.size(); }
  // An absent item reads as none, not as false.
  Value at(const Value& item) const override { return has(item.to<K>()) ? Value(true) : Value(); }
  void add(const Value& item, const Value& isIn) override { set(item, isIn); }
  // Storing false takes the item out, so no item is kept with the value false.
  void set(const Value& item, const Value& isIn) override { isIn.to<bool>() ? add(item.to<K>()) : remove(item.to<K>()); }
  bool remove(const Value& item) override { return remove(item.to<K>()); }
  // A copy: the set may change while the caller goes through it.
  std::vector<Value> keys() const override {
    std::vector<Value> all;
    for (const K& item : items) all.push_back(Value(item));
    return all;
  }
  Kind keyKind() const override { return kindOf<K>(); }
  Kind itemKind() const override { return Kind::Bool; }

  OrderedSet<K> items;
};
