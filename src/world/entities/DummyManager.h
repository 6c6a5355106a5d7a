#pragma once
#include "combat/buffs/BufferManager.h"
#include "core/Singleton.h"
#include "kernel/List.h"

class EntityDummy;

// A dummy while its place is off the screen.
struct DummyData : Object {
  CLASS(DummyData, Object);
  DummyData() = default;
  DummyData(uint32_t id, uint32_t monster_id, uint8_t camp_pve_type_i, int32_t isNoDrop, int32_t actionId, Vec3 pos,
            Quat rotation, int32_t ai_id, Vec3 bornPos, int64_t cur_hp, int64_t max_hp, int32_t filedcopy_refresh_id);

  FIELD(0, uint32_t, id);  // of the entity that it has been and will be again
  FIELD(0, uint32_t, monster_id);
  FIELD(0, uint8_t, camp_pve_type_i);
  FIELD(0, int32_t, isNoDrop);
  FIELD(0, int32_t, actionId);
  FIELD(0, Vec3, pos);
  FIELD(0, Quat, rotation);
  FIELD(0, int32_t, ai_id);
  FIELD(0, int64_t, cur_hp);
  FIELD(0, int64_t, max_hp);  // 0: it has never been seen, and begins with all its hit points and no buffs
  FIELD(0, Vec3, bornPos);
  FIELD(0, int32_t, filedcopy_refresh_id);
  FIELD(0, bool, isServerDummy);
  FIELD(0, bool, isOwnedByAction, true);
  std::vector<KeptBuff> buffs;
  bool wasSeen() const { return max_hp != 0; }
};

// Only the dummies near the camera's view are entities. This parks the others, brings them back as they were, two in a
// frame, and tells the actions of the space which ones have died.
class DummyManager : public Object, public Singleton<DummyManager> {
  CLASS(DummyManager, Object);
  static DummyManager* GetInstance() { return Instance(); }
  STATIC_FIELD(bool, Optimized);  // each parked one is looked at only in every fifth frame
  FIELD(0, std::vector<Ref<DummyData>>, dummyDataList);

  void OnPlayerEnterWorld();
  void OnPlayerEnterSpace();
  void OnPlayerLeaveSpace();
  void OnPlayerLeaveWorld();
  void OnDummyEnterWorld(EntityDummy* dummy);
  void OnDummyLeaveWorld(EntityDummy* dummy);
  void destroySoon(uint32_t id);  // once the hit that has killed it is over

  // The action that has made one of these also removes it.
  void AddToDummysCreatedByBHEntitySpawnMonsterAction(uint32_t id, uint32_t monster_id);
  void RemoveFromDummysCreatedByBHEntitySpawnMonsterAction(uint32_t id, uint32_t monster_id);
  bool IsCreatedByBHEntitySpawnMonsterAction(uint32_t id) const;
  void AddToDummyDataList(const Ref<DummyData>& data);
  void RemoveFromDummyDataList(const Ref<DummyData>& data);
  void forgetParked(uint32_t id);
  bool isParked(uint32_t id) const;
  void AddDummyBornPosDic(uint32_t id, Vec3 pos);
  void RemoveDummyBornPosDic(uint32_t id);
  Vec3 GetDummyBornPos(uint32_t id) const;

  void Update();
  void CheckDeadDummy();
  void UpdateDummy();
  void CreateDummies();
  void CreateDummies_Haste();
  void CreateDummy(const Ref<DummyData>& data);

 private:
  Ref<DummyData> parked(const EntityDummy& dummy) const;
  void createVisible(int32_t stride);

  std::vector<uint32_t> _dummys, doomed_;
  OrderedSet<uint32_t> _deadDummys, _dummysCreatedByBHEntitySpawnMonsterAction;
  OrderedMap<uint32_t, Vec3> dummyBornPosDic;
  float timer = 0;
};
