#pragma once
#include "world/entities/EntityMonsterBase.h"

class SyncPosManager;

// A monster that the server runs. Only the player's own pets think and move on this client.
class EntityMonster : public EntityMonsterBase {
  CLASS(EntityMonster, EntityMonsterBase);
  EntityMonster();
  ~EntityMonster() override;
  void OnEnterWorld() override;
  void OnLeaveWorld() override;
  void OnActorLoaded() override;
  void PlayBornAnimation() override;  // once, and only for one that has just been born
  void OnAvatarIdChange() override;
  void OnMonsterIdChange() override;
  void ChangeAI() override;
  void RefreseAccordingMode();
  void SetLearnedSkillList();

 private:
  const Ref<SyncPosManager> _syncPosManager;
  bool isBirthDecided_ = false;
};
