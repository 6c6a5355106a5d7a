#pragma once
#include "kernel/List.h"

// An element of a cell; one that is missing reads as `otherwise`.
template<class T> T elementOr(const Ref<List<T>>& cell, size_t index, std::type_identity_t<T> otherwise = T()) {
  return cell && index < cell->size() ? cell->items[index] : otherwise;
}

// The keys or the values of a cell. A script can make one list shorter than the other, so a bad index throws.
template<class T> struct CellList : std::vector<T> {
  using std::vector<T>::vector;
  using std::vector<T>::operator=;
  T& operator[](size_t i) {
    if (i >= this->size()) throwIndexError(i, this->size());
    return this->data()[i];
  }
  const T& operator[](size_t i) const { return const_cast<CellList&>(*this)[i]; }
  const T& front() const { return (*this)[0]; }
  const T& back() const { return (*this)[this->size() - 1]; }
};
template<class T> struct Element<CellList<T>> : Element<std::vector<T>> {};

// The cells of table rows that hold maps: a key and its value stand at the same position of two lists, in the order of
// the table. Keys may come twice. Cells are small and read often, so they are searched through; two hints tell the
// better end to start from, and decide which of two equal keys is found.
template<class Cell, class Key> class AnyCell : public Object {
 public:
  int32_t Count() const { return int32_t(self().keys.size()); }
  // -1 when it is not there.
  int32_t IndexOf(const Key& key) const {
    const std::vector<Key>& keys = self().keys;
    const int32_t count = Count();
    if (fromFront(key)) {
      for (int32_t i = 0; i < count; i++)
        if (keys[i] == key) return i;
    } else {
      for (int32_t i = count - 1; i >= 0; i--)
        if (keys[i] == key) return i;
    }
    return -1;
  }

  // for (const auto& [item, count] : *cell)
  struct Walk {
    const Cell& cell;
    size_t at;
    auto operator*() const { return std::pair(cell.keys[at], cell.values[at]); }
    void operator++() { at++; }
    bool operator!=(std::nullptr_t) const { return at < cell.keys.size(); }
  };
  Walk begin() const { return {self(), 0}; }
  std::nullptr_t end() const { return nullptr; }

 protected:
  // The value of a key; the type's empty value when it is absent.
  template<class V> V find(const CellList<V>& values, const Key& key) const {
    const int32_t i = IndexOf(key);
    return i < 0 ? V() : values[i];
  }

 private:
  const Cell& self() const { return static_cast<const Cell&>(*this); }
  bool fromFront(const Key& key) const {
    if constexpr (std::is_same_v<Key, std::string>)
      return true;
    else
      return self().isAscend ? key < self().middleKeyValue : key > self().middleKeyValue;
  }
};

class IntIntDictionary : public AnyCell<IntIntDictionary, int32_t> {
  CLASS(IntIntDictionary, Object);
  FIELD(0, CellList<int32_t>, keys);
  FIELD(0, CellList<int32_t>, values);
  FIELD(0, bool, isAscend);
  FIELD(0, int32_t, middleKeyValue);
  int32_t TryGetValue(int32_t key) const { return find(values, key); }  // 0 when absent
};

class IntFloatDictionary : public AnyCell<IntFloatDictionary, int32_t> {
  CLASS(IntFloatDictionary, Object);
  FIELD(0, CellList<int32_t>, keys);
  FIELD(0, CellList<float>, values);
  FIELD(0, bool, isAscend);
  FIELD(0, int32_t, middleKeyValue);
};

class IntArrayDictionary : public AnyCell<IntArrayDictionary, int32_t> {
  CLASS(IntArrayDictionary, Object);
  FIELD(0, CellList<int32_t>, keys);
  FIELD(0, CellList<Ref<List<int32_t>>>, values);
  FIELD(0, bool, isAscend);
  FIELD(0, int32_t, middleKeyValue);
  Ref<List<int32_t>> TryGetValue(int32_t key) const { return find(values, key); }  // none when absent
};

class FloatArrayDictionary : public AnyCell<FloatArrayDictionary, int32_t> {
  CLASS(FloatArrayDictionary, Object);
  FIELD(0, CellList<int32_t>, keys);
  FIELD(0, CellList<Ref<List<float>>>, values);
  FIELD(0, bool, isAscend);
  FIELD(0, int32_t, middleKeyValue);
  Ref<List<float>> TryGetValue(int32_t key) const { return find(values, key); }  // none when absent
};

class StringDictionary : public AnyCell<StringDictionary, std::string> {
  CLASS(StringDictionary, Object);
  FIELD(0, CellList<std::string>, keys);
  FIELD(0, CellList<std::string>, values);
};

class StringArrayDictionary : public AnyCell<StringArrayDictionary, std::string> {
  CLASS(StringArrayDictionary, Object);
  FIELD(0, CellList<std::string>, keys);
  FIELD(0, CellList<Ref<List<std::string>>>, values);
};

// An event in the data of a skill's actor, as a table names it.
class SkillEventDataConfig : public Object {
  CLASS(SkillEventDataConfig, Object);
  FIELD(0, int32_t, mainID);  // the skill
  FIELD(0, int32_t, eventIdx);
  FIELD(0, float, delay);  // in seconds
  FIELD(0, int32_t, extend);
  FIELD(0, int32_t, duration);        // in ms; above 0 it replaces that of the effect
  FIELD(0, int32_t, campFilterType);  // whose events play: 0 all, 1 of those who are not hostile, 2 of hostile ones
};
