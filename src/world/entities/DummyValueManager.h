#pragma once
#include "core/Singleton.h"
#include "world/entities/EntityCreature.h"

// The attributes of a dummy as they were computed. Others of its strength read them, and nobody writes them.
struct DummyValue : Object {
  CLASS(DummyValue, Object);
  explicit DummyValue(const EntityCreature::Layers& computed);  // copies them
  EntityCreature::Layers layers;
};

// Keeps them until the player enters another scene.
class DummyValueManager : public Object, public Singleton<DummyValueManager> {
  CLASS(DummyValueManager, Object);
  static DummyValueManager* GetInstance() { return Instance(); }
  void CacheDummyValue(int64_t monsterValueId, const Ref<DummyValue>& dummyValue);
  Ref<DummyValue> GetDummyValue(int64_t monsterValueId) const;
  void ClearAllDummyValue();

  // A monster that adjusts the values of its rows shares them only with its own kind.
  std::map<std::tuple<int32_t, int32_t, int32_t>, Ref<DummyValue>> adjusted;  // by monster and both rows

 private:
  OrderedMap<int64_t, Ref<DummyValue>> _dummyValueDic;
};
