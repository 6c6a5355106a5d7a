#pragma once
#include "tables/rules.h"

// What the helpers of the growth tables share.
namespace GameData {

// The entry of a list that has one for each vocation, counted from 1. Other vocations get 0 or the empty text.
template<class T> T ofVocation(const List<T>& entries, int64_t vocation) {
  return vocation >= 1 && size_t(vocation) <= entries.items.size() ? entries.items[vocation - 1] : T();
}

// How many of something the local player may use, by a cell that raises the cap from level to level.
struct LevelCap {
  static LevelCap of(const Ref<IntIntDictionary>& caps);  // sorts the cell
  // Writes the cap, and the hint at the next one. What there is none of stays as it was.
  void tell(int32_t& limitNum, std::string& limitTips) const;

  std::optional<int32_t> cap;        // none below the first level
  std::optional<int32_t> nextLevel;  // none from the last level on
};

}  // namespace GameData
