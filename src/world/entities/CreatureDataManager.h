#pragma once
#include "core/Singleton.h"
#include "tables/cells.h"

// Whose hit points the HUD shows above their heads: those with a billboard, and for a short time the monsters that the
// player has hit. The HUD reads the lists, and clears them.
class CreatureDataManager : public Object, public Singleton<CreatureDataManager> {
  CLASS(CreatureDataManager, Object);
  static CreatureDataManager* GetInstance() { return Instance(); }
  using Ids = Ref<List<uint32_t>>;
  FIELD(0, float, show_time, 2);  // seconds after a hit
  CreatureDataManager();

  void AddEntityID(uint32_t entityId);
  void AddEntityIDWithTime(uint32_t entityId);
  void AddTime(uint32_t entityId);
  void DeleteTime(uint32_t entityId, bool needDeleteCreatureImmediately);
  void RemoveEntityID(uint32_t entityId);  // the HUD finds it among those that are out of view
  void RemoveEntityID2(uint32_t entityId, bool needDeleteCreatureImmediately);

  Ids GetEntityIDList() const;
  Ids GetOutofEntityIdList() const;
  Ref<IntFloatDictionary> GetEntityIdTimeDic() const;  // when each ends, in real time; a free slot has key 0
  void ClearEntityIdList();
  void ClearOutofEntityIdList();
  void ResetEntityTypeList();
  void RefreshMonsterSet();
  FIELD(0, Ref<List<std::string>>, _showEntityTypeList);
  FIELD(0, Ref<ById<uint32_t>>, _entityIdToMonsterIdDic, make<ById<uint32_t>>());
  bool hasExpired(uint32_t entityId) const;  // the time after its last hit

 private:
  std::optional<size_t> slotOf(uint32_t entityId) const;
  bool unlist(uint32_t entityId);

  const Ids _entityIDList = make<List<uint32_t>>(), _outofEntityIdList = make<List<uint32_t>>();
  const Ref<IntFloatDictionary> _entityIdTimeDic = make<IntFloatDictionary>();
};
