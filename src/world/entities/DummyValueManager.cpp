/*
 * Keeps computed attribute layers under a key, so that dummies with the same values need not
 * compute them again.
 */
#include "world/entities/DummyValueManager.h"

DESCRIBE(DummyValue, DummyValueManager)

DummyValue::DummyValue(const EntityCreature::Layers& computed) {
  // New lists, so later changes to a creature's layers do not reach the cache.
  for (size_t i = 0; i < layers.size(); i++) layers[i] = make<List<double>>(computed[i]->items);
}

void DummyValueManager::CacheDummyValue(int64_t monsterValueId, const Ref<DummyValue>& dummyValue) {
  SCRIPTED(CacheDummyValue, monsterValueId, dummyValue);
  _dummyValueDic.set(monsterValueId, dummyValue);
}
Ref<DummyValue> DummyValueManager::GetDummyValue(int64_t monsterValueId) const {
  SCRIPTED(GetDummyValue, monsterValueId);
  return _dummyValueDic.get(monsterValueId);
}
void DummyValueManager::ClearAllDummyValue() {
  SCRIPTED(ClearAllDummyValue);
  _dummyValueDic.clear();
  adjusted.clear();
}
