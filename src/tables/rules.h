#pragma once
#include "kernel/Method.h"
#include "tables/Table.h"

// What the source files of table helpers share.
namespace GameData {

// Defines an operation of a helper that takes one number, called `id`, and that scripts may call and replace:
//   BY_ID(buff_helper, GetIcon, GetConfig(id)->icon())
#define BY_ID(Helper, name, ...)                       \
  decltype(Helper::name(0)) Helper::name(int32_t id) { \
    SCRIPTED_STATIC(Helper, name, id);                 \
    return __VA_ARGS__;                                \
  }
// The same for one that answers from the `row` that `find` gives for the id, and `otherwise` without one:
//   BY_ROW(spell_helper, GetIconId, GetSkill, row->icon(), 0)
#define BY_ROW(Helper, name, find, answer, otherwise)  \
  decltype(Helper::name(0)) Helper::name(int32_t id) { \
    SCRIPTED_STATIC(Helper, name, id);                 \
    if (const auto row = find(id)) return answer;      \
    return otherwise;                                  \
  }

// A list or map that begins empty at its first use.
template<class T> T& kept(Ref<T>& place) {
  if (!place) place = make<T>();
  return *place;
}
// What such a map holds under a key; `read` gives it when first asked for. None is not kept.
template<class V, class Read> V kept(Ref<ById<V>>& map, int32_t key, Read read) {
  if (const V* known = kept(map).entries.tryGet(key)) return *known;
  const V value = read();
  if (std::is_arithmetic_v<V> || value != V()) kept(map).entries.set(key, value);
  return value;
}

// For indexes in which the first of a key counts. False when the key is taken.
template<class V> bool addFirst(ById<V>& map, int32_t key, const std::type_identity_t<V>& value) {
  if (map.entries.has(key)) return false;
  map.entries.add(key, value);
  return true;
}
template<class V> Ref<List<int32_t>> keysOf(const ById<V>& map) {
  const auto keys = make<List<int32_t>>();
  for (const auto& entry : map) keys->items.push_back(entry.key);
  return keys;
}

template<class T> Ref<List<T>> orEmpty(const Ref<List<T>>& list) { return list ? list : make<List<T>>(); }
template<class T> bool holds(const std::vector<T>& items, const std::type_identity_t<T>& item) {
  return std::find(items.begin(), items.end(), item) != items.end();
}
inline bool holds(std::initializer_list<int32_t> items, int32_t item) {
  return std::find(items.begin(), items.end(), item) != items.end();
}
template<class T> void append(List<T>& list, const List<T>& more) {
  list.items.insert(list.items.end(), more.begin(), more.end());
}
template<class T> void addOnce(std::vector<T>& items, const std::type_identity_t<T>& item) {
  if (!holds(items, item)) items.push_back(item);
}
template<class T, class Test> Ref<List<T>> filtered(const Ref<List<T>>& list, Test test) {
  const auto passed = make<List<T>>();
  for (size_t i = 0; i < list->size(); i++)
    if (const T item = (*list)[i]; test(item)) passed->items.push_back(item);
  return passed;
}
template<class T, class Test> Ref<T> firstOf(const Ref<List<Ref<T>>>& list, Test test) {  // none when none passes
  for (size_t i = 0; i < list->size(); i++)
    if (const Ref<T> item = (*list)[i]; test(item)) return item;
  return nullptr;
}

inline int32_t orderOf(int32_t a, int32_t b) { return (a > b) - (a < b); }  // for sorting, where a - b may overflow
// The second numbers decide between equal first ones: orderOf({a->level, a->id}, {b->level, b->id}).
using TwoKeys = std::pair<int32_t, int32_t>;
inline int32_t orderOf(const TwoKeys& a, const TwoKeys& b) { return (a > b) - (a < b); }

// In the order of the cell.
inline int32_t lastKey(const IntIntDictionary& cell) { return cell.keys.empty() ? 0 : cell.keys.back(); }
inline int32_t firstValue(const IntIntDictionary& cell, int32_t key, int32_t otherwise) {
  for (const auto& [one, value] : cell)
    if (one == key) return value;
  return otherwise;
}

// A band is its lowest and highest value; one that lacks either holds nothing.
inline bool isWithin(const List<int32_t>& band, int64_t value) {
  return band.size() >= 2 && band[0] <= value && value <= band[1];
}

// Rows may lead to each other in a circle. While this lives, its key is on the path, and a second visit knows it.
class Visit {
 public:
  using Path = std::vector<uint64_t>;
  Visit(Path& path, uint64_t key) : isAgain(holds(path, key)), path_(path) { path.push_back(key); }
  ~Visit() { path_.pop_back(); }
  Visit(const Visit&) = delete;
  const bool isAgain;

 private:
  Path& path_;
};

}  // namespace GameData
