/*
 * A hash map, and a set over it, that keep their entries in one array of places. heads_ holds the
 * first place of each chain, and the places of a chain are linked by index through next. A lookup
 * hashes the key, picks a chain and compares; an insert takes a freed place before it appends one;
 * a removal unlinks the place and puts it on the free list. Indices stay valid when the array
 * grows, while references to entries and values do not.
 */
#pragma once
#include <cstdint>
#include <initializer_list>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "kernel/Error.h"
#include "kernel/Value.h"

// A lookup may use another type than K, so both must hash alike: a literal and a std::string both
// go through string_view. The product of a number is shifted right so that its better mixed upper
// bits reach the low ones that pick the chain.
template<class K> size_t hashOf(const K& key) {
  if constexpr (std::is_convertible_v<const K&, std::string_view>) return std::hash<std::string_view>()(key);
  else if constexpr (std::is_enum_v<K> || std::is_integral_v<K>) return size_t(key) * 0x9E3779B97F4A7C15ull >> 20;
  else if constexpr (requires { key.object(); }) return std::hash<const void*>()(key.object());
  else if constexpr (requires { key.hash(); }) return key.hash();
  else return std::hash<K>()(key);
}

[[noreturn]] void throwMissingKey(const Value& key);
[[noreturn]] void throwDuplicateKey(const Value& key);

// A map that is walked in the order of insertion; after a removal the next new key takes the place freed last.
// It may change while it is walked: the walk goes by position.
template<class K, class V>
class OrderedMap {
 public:
  struct Entry {
    K key;  // never to be changed in place
    V value;
  };
  OrderedMap() = default;
  // Goes through add, so a key listed twice throws DuplicateKey.
  OrderedMap(std::initializer_list<std::pair<K, V>> entries) {
    for (auto& [key, value] : entries) add(key, value);
  }
  OrderedMap(const OrderedMap& other) = default;
  OrderedMap(OrderedMap&& other) noexcept { swap(other); }
  // The old contents leave with the parameter, after the swap, so destructors run by clear find
  // the map already empty.
  OrderedMap& operator=(OrderedMap other) noexcept {
    swap(other);
    return *this;
  }
  void swap(OrderedMap& other) noexcept {
    std::swap(places_, other.places_);
    std::swap(heads_, other.heads_);
    std::swap(free_, other.free_);
    std::swap(count_, other.count_);
  }

  size_t size() const { return count_; }
  bool empty() const { return count_ == 0; }
  template<class Q> bool has(const Q& key) const { return locate(key) >= 0; }
  // The value of a key; none when absent.
  template<class Q> V* tryGet(const Q& key) {
    int32_t i = locate(key);
    return i < 0 ? nullptr : &places_[i].entry->value;
  }
  template<class Q> const V* tryGet(const Q& key) const { return const_cast<OrderedMap*>(this)->tryGet(key); }
  template<class Q> V get(const Q& key, V otherwise = V()) const {
    auto value = tryGet(key);
    return value ? *value : std::move(otherwise);
  }
  // Reading an absent key throws MissingKey: set and add make new ones.
  template<class Q> V& operator[](const Q& key) {
    if (V* value = tryGet(key)) return *value;
    throwMissingKey(Value(key));
  }
  template<class Q> const V& operator[](const Q& key) const { return const_cast<OrderedMap&>(*this)[key]; }
  // The reference lasts until a new key makes places_ grow.
  V& add(K key, V value) {
    if (has(key)) throwDuplicateKey(Value(key));
    return insert(std::move(key), std::move(value));
  }
  V& set(K key, V value) {
    if (V* old = tryGet(key)) return *old = std::move(value);
    return insert(std::move(key), std::move(value));
  }
  V& getOrAdd(K key) {
    if (V* old = tryGet(key)) return *old;
    return insert(std::move(key), V());
  }
  template<class Q> bool remove(const Q& key);
  void clear() { *this = OrderedMap(); }

  template<bool Const>
  class Walk {
   public:
    using Map = std::conditional_t<Const, const OrderedMap, OrderedMap>;
    using value_type = Entry;
    using difference_type = ptrdiff_t;
    Walk(Map* map, size_t at) : map_(map), at_(at) { skip(); }
    auto& operator*() const { return *map_->places_[at_].entry; }
    auto operator->() const { return &**this; }
    Walk& operator++() {
      at_++;
      skip();
      return *this;
    }
    // The size is read anew at each step, so keys appended during the walk are still reached; one
    // that takes a freed place behind it is not.
    bool operator!=(std::nullptr_t) const { return at_ < map_->places_.size(); }
    bool operator==(std::nullptr_t) const { return at_ >= map_->places_.size(); }

   private:
    void skip() {
      while (at_ < map_->places_.size() && !map_->places_[at_].entry) at_++;
    }
    Map* map_;
    size_t at_;
  };
  auto begin() { return Walk<false>(this, 0); }
  auto begin() const { return Walk<true>(this, 0); }
  std::nullptr_t end() const { return nullptr; }

 private:
  struct Place {
    std::optional<Entry> entry;
    uint32_t hash = 0;
    int32_t next = -1;  // with the same head, or the next free place
  };
  template<class Q> int32_t locate(const Q& key) const {
    // There are no heads before the first insert, and the mask below needs at least one.
    if (heads_.empty()) return -1;
    uint32_t hash = uint32_t(hashOf(key));
    for (int32_t i = heads_[hash & (heads_.size() - 1)]; i >= 0; i = places_[i].next)
      if (places_[i].hash == hash && places_[i].entry->key == key) return i;
    return -1;
  }
  // The caller has made sure that the key is absent; nothing here looks for a duplicate.
  V& insert(K key, V value) {
    int32_t at = free_;
    if (at >= 0) free_ = places_[at].next;
    else {
      at = int32_t(places_.size());
      places_.emplace_back();
      // The new place is still empty, so rehash skips it and link below chains it just once. The
      // heads go 0, 4, 8: the fifth place doubles 4 to 8.
      if (places_.size() > heads_.size()) rehash();
    }
    Place& place = places_[at];
    // Taken before the key is moved away.
    place.hash = uint32_t(hashOf(key));
    place.entry.emplace(Entry{std::move(key), std::move(value)});
    link(at);
    count_++;
    return place.entry->value;
  }
  void link(int32_t at) {
    int32_t& head = heads_[places_[at].hash & (heads_.size() - 1)];
    places_[at].next = head;
    head = at;
  }
  void rehash() {
    heads_.assign(heads_.empty() ? 4 : heads_.size() * 2, -1);
    for (int32_t i = 0; i < int32_t(places_.size()); i++)
      if (places_[i].entry) link(i);
  }

  std::vector<Place> places_;
  std::vector<int32_t> heads_;  // a power of two
  int32_t free_ = -1;
  size_t count_ = 0;
};

template<class K, class V>
template<class Q>
bool OrderedMap<K, V>::remove(const Q& key) {
  int32_t at = locate(key);
  if (at < 0) return false;
  // Follows the links by address, so the head and a link in mid-chain are changed the same way.
  int32_t* link = &heads_[places_[at].hash & (heads_.size() - 1)];
  while (*link != at) link = &places_[*link].next;
  *link = places_[at].next;
  // The place joins the free list and count_ drops before the entry is destroyed, so the map is
  // whole again by then.
  places_[at].next = std::exchange(free_, at);
  count_--;
  [[maybe_unused]] auto removed = std::move(places_[at].entry);  // its destructor may come back to this map
  places_[at].entry.reset();
  return true;
}

// A set with the same order.
template<class K>
class OrderedSet {
 public:
  OrderedSet() = default;
  OrderedSet(std::initializer_list<K> keys) {
    // A key listed twice is kept once.
    for (auto& key : keys) add(key);
  }
  bool add(K key) {
    if (has(key)) return false;
    keys_.add(std::move(key), {});
    return true;
  }
  template<class Q> bool has(const Q& key) const { return keys_.has(key); }
  template<class Q> bool remove(const Q& key) { return keys_.remove(key); }
  void clear() { keys_.clear(); }
  size_t size() const { return keys_.size(); }
  bool empty() const { return keys_.empty(); }

  class Walk {
   public:
    explicit Walk(typename OrderedMap<K, char>::template Walk<true> at) : at_(at) {}
    const K& operator*() const { return at_->key; }
    Walk& operator++() {
      ++at_;
      return *this;
    }
    bool operator!=(std::nullptr_t end) const { return at_ != end; }

   private:
    typename OrderedMap<K, char>::template Walk<true> at_;
  };
  Walk begin() const { return Walk(keys_.begin()); }
  std::nullptr_t end() const { return nullptr; }

 private:
  OrderedMap<K, char> keys_;
};
