#pragma once
#include "net/Listeners.h"
#include "world/entities/CreatureManager.h"

// The enemy that the player has locked by touching it. It wears a mark, and every search of his skills prefers it.
// Where the server fights, a lock and its end take effect only with the server's answer.
class SkillLockManager : public CreatureManager {
  CLASS(SkillLockManager, CreatureManager);
  static constexpr int32_t kMarkBuff = 4943;
  void Reuse(EntityCreature* ower) override;
  void Release() override;
  void ClearData();

  uint32_t manualLockId() const;  // 0 for none
  void manualLockId(uint32_t value);
  void OnManualLockIDChanged();

  // These two answer whether anything is going to change.
  bool ManualLockEntity(uint32_t id);
  bool ManualUnlockEntity();
  bool CanManualLockEntity(uint32_t id) const;
  void ManualLockEntityReq(uint32_t id);
  void ManualUnlockEntityReq();
  void ManualLockEntityResp(uint32_t id);
  void ManualUnlockEntityResp();

  // ---- The mark
  void UpdateManualLockEffect(uint32_t id, bool visible);
  void RemoveManualLockBuff();
  void InitSkillLockBuff();  // the owner has a new model, and may be the player's target

  // ---- What it listens to
  void OnTouchEntity(uint32_t id);  // 0 ends the lock
  bool CanTouchEntity() const;
  void OnEntityDeath(uint32_t id);
  void OnLeaveWorld(uint32_t id);
  void OnGrassVisibleChanged(uint32_t id, bool visible);

  // ---- For the scripts
  void ChangeCameraMotion();  // frames owner and target, or no longer does
  bool ShouldChangeCameraMotion() const;
  Ref<EntityCreature> GetCreature(uint32_t id) const;

 private:
  void listen();

  uint32_t _manualLockId = 0;
  Listeners listeners_;
};
