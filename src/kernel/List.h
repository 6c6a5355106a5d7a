#pragma once
#include "kernel/OrderedMap.h"
#include "kernel/Type.h"

// A list or map held by reference: many hold it, some change it in place. Scripts see the live object, not a copy.
class AnyList : public Object {
 public:
  CLASS(AnyList, Object);
  virtual size_t size() const = 0;
  virtual Value at(size_t i) const = 0;  // a bad index throws
  virtual void set(size_t i, const Value& value) = 0;
  virtual void add(const Value& value) = 0;
  virtual void removeAt(size_t i) = 0;
  virtual Kind itemKind() const { return Kind::Any; }
  virtual const Type* itemType() const { return nullptr; }  // the class of the items; none when they are no objects

  // Before a script changes the length, the items are copied to new storage, and the old one, which this returns, is
  // kept until the frame ends. So a loop of the client that called the script goes on over the items as they were.
  virtual Ref<Object> leaveStorage() { return nullptr; }
  virtual const void* identity() const { return this; }  // the same for all views of one list
};

class AnyMap : public Object {
 public:
  CLASS(AnyMap, Object);
  virtual size_t size() const = 0;
  virtual Value at(const Value& key) const = 0;  // none when absent
  virtual void add(const Value& key, const Value& value) = 0;  // a present key throws
  virtual void set(const Value& key, const Value& value) = 0;
  virtual bool remove(const Value& key) = 0;
  virtual std::vector<Value> keys() const = 0;
  virtual Kind keyKind() const { return Kind::Any; }
  virtual Kind itemKind() const { return Kind::Any; }       // of the values
  virtual const Type* itemType() const { return nullptr; }  // the class of the values
};

// A table of the scripts. Wherever C++ wants a list or map of a certain kind, it becomes one, and so do the tables in it.
class LooseTable : public AnyMap {
 public:
  void fill(AnyList& list) const;  // with the values of 1 to length(); a hole counts as 0, false, no text or no object
  void fill(AnyMap& map) const;
  virtual int32_t length() const = 0;  // as the scripts count it: # of the table
  bool isList() const { return size() == size_t(length()); }  // it has no other keys
  Ref<Object> as(const Type& container) const;  // none when that is no list or map
};

// Value::to asks for this when it holds something else than the wanted list or map.
template<class C>
  requires(std::is_base_of_v<AnyList, C> || std::is_base_of_v<AnyMap, C>)
Ref<C> containerOf(const Object& object, const C*) {
  auto table = dynamic_cast<const LooseTable*>(&object);
  return table ? cast<C>(table->as(typeOf<C>())) : nullptr;
}

template<class T> const Type* itemTypeOf() {
  if constexpr (kindOf<T>() == Kind::Object) return &typeOf<typename ObjectIn<T>::type>();
  else return nullptr;
}

// Containers have no members to count and no name that anybody looks for, which makes them cheap to describe.
template<class C> Object* constructContainer() { return new C(); }
template<class C> inline constexpr Type containerType{cppNameOf<C>(), &C::Base::classType, &constructContainer<C>};

[[noreturn]] void throwIndexError(size_t i, size_t size);
// The item of an array or a vector by a number that comes from outside, such as a script.
template<class Items> auto& itemAt(Items& items, int64_t i) {
  if (i < 0 || size_t(i) >= std::size(items)) throwIndexError(size_t(i), std::size(items));
  return items[size_t(i)];
}

template<class T>
class List : public AnyList {
 public:
  using Base = AnyList;  // each kind of item makes a class of its own: a list of numbers never passes for one of texts
  const Type& ownType() const override { return classType(); }
  static const Type& classType() { return containerType<List>; }
  List() = default;
  List(std::initializer_list<T> items) : items(items) {}
  explicit List(std::vector<T> items) : items(std::move(items)) {}

  T& operator[](size_t i) {
    if (i >= items.size()) throwIndexError(i, items.size());
    return items[i];
  }
  const T& operator[](size_t i) const { return const_cast<List&>(*this)[i]; }
  auto begin() { return items.begin(); }
  auto end() { return items.end(); }
  auto begin() const { return items.begin(); }
  auto end() const { return items.end(); }

  size_t size() const override { return items.size(); }
  Value at(size_t i) const override { return Value((*this)[i]); }
  void set(size_t i, const Value& value) override { (*this)[i] = value.to<T>(); }
  void add(const Value& value) override { items.push_back(value.to<T>()); }
  void removeAt(size_t i) override {
    (*this)[i];
    items.erase(items.begin() + i);
  }
  Kind itemKind() const override { return kindOf<T>(); }
  const Type* itemType() const override { return itemTypeOf<T>(); }
  Ref<Object> leaveStorage() override {
    List* left = new List(items);
    left->items.swap(items);
    return left;
  }

  std::vector<T> items;
};

// Vectors cross as copies.
template<class T> struct Crossing<std::vector<T>> {
  static Ref<AnyList> box(const std::vector<T>& items) { return make<List<T>>(items); }
  static std::vector<T> unbox(const Value& value) {
    if (value.is<List<T>>()) return value.as<Ref<List<T>>>()->items;
    std::vector<T> items;
    if (auto list = value.to<Ref<AnyList>>())
      for (size_t i = 0, count = list->size(); i < count; i++) items.push_back(list->at(i).template to<T>());
    return items;
  }
};

template<class K, class V>
class Map : public AnyMap {
 public:
  using Base = AnyMap;
  const Type& ownType() const override { return classType(); }
  static const Type& classType() { return containerType<Map>; }
  Map() = default;
  Map(std::initializer_list<std::pair<K, V>> entries) : entries(entries) {}

  auto begin() { return entries.begin(); }
  auto begin() const { return entries.begin(); }
  std::nullptr_t end() const { return nullptr; }

  size_t size() const override { return entries.size(); }
  Value at(const Value& key) const override {
    auto value = entries.tryGet(key.to<K>());
    return value ? Value(*value) : Value();
  }
  void add(const Value& key, const Value& value) override { entries.add(key.to<K>(), value.to<V>()); }
  void set(const Value& key, const Value& value) override { entries.set(key.to<K>(), value.to<V>()); }
  bool remove(const Value& key) override { return entries.remove(key.to<K>()); }
  std::vector<Value> keys() const override {
    std::vector<Value> all;
    for (auto& entry : entries) all.push_back(Value(entry.key));
    return all;
  }
  Kind keyKind() const override { return kindOf<K>(); }
  Kind itemKind() const override { return kindOf<V>(); }
  const Type* itemType() const override { return itemTypeOf<V>(); }

  OrderedMap<K, V> entries;
};

// The usual containers are compiled once, in List.cpp.
extern template class List<int32_t>;
extern template class List<uint32_t>;
extern template class List<int64_t>;
extern template class List<uint64_t>;
extern template class List<float>;
extern template class List<std::string>;
extern template class List<Value>;
extern template class List<Vec3>;
extern template class List<Ref<List<int32_t>>>;
extern template class Map<int32_t, int32_t>;
extern template class Map<int32_t, bool>;
extern template class Map<int32_t, float>;
extern template class Map<int32_t, std::string>;
extern template class Map<int32_t, Ref<List<int32_t>>>;
extern template class Map<int32_t, Ref<List<std::string>>>;
extern template class Map<int32_t, Ref<Map<int32_t, int32_t>>>;
extern template class Map<std::string, int32_t>;
extern template class Map<std::string, std::string>;
extern template class Map<std::string, Value>;
extern template class Map<Value, Value>;

template<class V> using ById = Map<int32_t, V>;
// Lists by key, and how they grow.
template<class T> using Groups = ById<Ref<List<T>>>;
template<class T> std::vector<T>& groupOf(Groups<T>& groups, int32_t key) {
  auto& group = groups.entries.getOrAdd(key);
  if (!group) group = make<List<T>>();
  return group->items;
}

// A table of the scripts, seen as a list: what changes here changes there. It stands for the table where C++ takes any
// list.
class TableView : public AnyList {
 public:
  explicit TableView(Ref<LooseTable> table) : table_(std::move(table)) {}
  size_t size() const override { return size_t(std::max(table_->length(), 0)); }
  Value at(size_t i) const override { return table_->at(key(i)); }
  void set(size_t i, const Value& value) override { table_->set(key(i), value); }
  void add(const Value& value) override { table_->set(int32_t(size() + 1), value); }
  void removeAt(size_t i) override;

 private:
  int32_t key(size_t i) const;  // counted from 1
  const Ref<LooseTable> table_;
};

// The list member of a living object, seen as a list.
class ListView : public AnyList {
 public:
  ListView(Ref<Object> owner, const Field& field) : owner_(std::move(owner)), field_(field) {}
  size_t size() const override;
  Value at(size_t i) const override;
  void set(size_t i, const Value& value) override;
  void add(const Value& value) override;
  void removeAt(size_t i) override;
  Ref<Object> leaveStorage() override { return field_.list->leaveStorage(field_.at(*owner_)); }
  const void* identity() const override { return field_.at(*owner_); }

 private:
  void* element(size_t i) const;
  Ref<Object> owner_;
  const Field& field_;
};
