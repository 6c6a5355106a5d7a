#pragma once
#include "world/entities/EntityMonsterBase.h"

class FloatArrayDictionary;
struct DummyData;

// A monster that exists only on this client, which gives it its attributes, runs its AI and tells the server when the
// player has killed it.
class EntityDummy : public EntityMonsterBase {
  CLASS(EntityDummy, EntityMonsterBase);
  FIELD(0, uint32_t, killer_id);
  FIELD(0, bool, isServerDummy);
  FIELD(0, int32_t, fieldcopy_refresh_point_id);
  FIELD(0, Vec3, bornPos);
  FIELD(0, Ref<DummyData>, dummyData);  // what it was when it was parked, until it has entered the world again

  bool comesBack() const;  // from being parked, which its map doesn't notice

  EntityDummy();
  ~EntityDummy() override;
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void ClearData() override;
  void OnActorLoaded() override;
  void OnAttributeChange(int32_t attrId) override;
  int32_t GetMonsterLevel() override;
  void InitBattleData();
  void SetHP();
  void InitAI();
  void ChangeAI() override;
  void AddSelfBuff();
  void AddBornBuff();

  void OnHit() override;
  void BeKilledByAvatar(uint32_t killerId) override;
  void OnDeath() override;
  void BeKilledBy(EntityCreature* entityCreature);

 private:
  void computeAttributes();
  bool hasComeBack_ = false;
  void rollBuffs(const Ref<FloatArrayDictionary>& buffs, const EntityCreature& bearer) const;
};
