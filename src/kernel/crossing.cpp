/*
 * Fills a list from index 1 up to the first none, a map from every key.
 */
#include "kernel/crossing.h"

void LooseTable::fill(AnyList& list) const {
  for (int32_t i = 1;; i++) {
    Value value = at(i);
    if (value.isNone()) return;
    list.add(value);
  }
}
void LooseTable::fill(AnyMap& map) const {
  for (const Value& key : keys()) map.set(key, at(key));
}
