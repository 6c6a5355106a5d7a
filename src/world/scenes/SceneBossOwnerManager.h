#pragma once
#include "world/scenes/SceneManager.h"

class EntityMonsterBase;

// Tells which avatars wear the mark of a boss's owner: those who are near a monster whose drops are theirs or their
// team's. It announces only changes, by BossEvent_UpdateBossOwner.
class SceneBossOwnerManager : public SceneManager {
  CLASS(SceneBossOwnerManager, SceneManager);
  using SceneManager::SceneManager;
  void OnEnter() override;
  void OnExit() override;
  void Update();
  void CheckToShowBossOwner();
  void RemoveFromShowList(uint32_t id);  // without a word

 private:
  void findOwners(const EntityMonsterBase& monster);
  void noteIfNear(uint32_t avatarId, const EntityMonsterBase& monster);

  std::vector<uint32_t> showList, newShowList;  // announced, and found in this check
};
