/*
 * Works out on each update which avatars own a monster near them, and announces who joined or left
 * that group. findOwners and noteIfNear fill newShowList, and CheckToShowBossOwner compares it
 * with showList, which holds those already announced.
 */
#include "world/scenes/SceneBossOwnerManager.h"

#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "features/dungeon/CopyData.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/hud/bars/CreatureInfoManager.h"
#include "world/entities/EntityAvatar.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/ofPlayer.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SceneBossOwnerManager)

void SceneBossOwnerManager::OnEnter() {
  SCRIPTED(OnEnter);
  // OnExit must use the same name to unregister.
  TessikWorld::RegisterUpdate<SceneEntityManagerUpdateDelegate>("SceneEntityManager.Update",
                                                                bind(this, &SceneBossOwnerManager::Update));
}
void SceneBossOwnerManager::OnExit() {
  SCRIPTED(OnExit);
  TessikWorld::UnregisterUpdate("SceneEntityManager.Update", bind(this, &SceneBossOwnerManager::Update));
}
void SceneBossOwnerManager::Update() {
  SCRIPTED(Update);
  CheckToShowBossOwner();
}
void SceneBossOwnerManager::RemoveFromShowList(uint32_t id) {
  SCRIPTED(RemoveFromShowList, id);
  // No event goes out, so an avatar that still qualifies is announced again at the next check.
  std::erase(showList, id);
}

void SceneBossOwnerManager::CheckToShowBossOwner() {
  SCRIPTED(CheckToShowBossOwner);
  newShowList.clear();
  for (uint32_t id : *EntityMgr::Instance()->entityMonsterIdList())
    if (const auto monster = cast<EntityMonsterBase>(TessikWorld::GetEntity(id))) findOwners(*monster);

  // Handlers of the events may release this manager or change its lists, hence the reference here
  // and the copies in both loops.
  const Ref<SceneBossOwnerManager> alive = this;
  for (uint32_t id : std::vector(newShowList)) {
    // An avatar near two of its monsters is in newShowList twice; it enters showList before the
    // event, so the second pass skips it.
    if (std::ranges::count(showList, id) || !CreatureInfoManager::GetInstance()->Has(id)) continue;
    showList.push_back(id);
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossOwner, id, true);
  }
  for (uint32_t id : std::vector(showList)) {
    // The mark goes with the bar, and comes back with it.
    if (std::ranges::count(newShowList, id) && CreatureInfoManager::GetInstance()->Has(id)) continue;
    std::erase(showList, id);
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossOwner, id, false);
  }
}

// The first source that applies wins: the dungeon's owner list, then the single owner, then the
// team. A list that exists but is empty still rules out the other two.
void SceneBossOwnerManager::findOwners(const EntityMonsterBase& monster) {
  const auto dungeons = ofPlayer<CopyData>();
  if (const auto owners = dungeons ? dungeons->bossMonsterOwnerDic->entries.get(monster.id) : nullptr) {
    for (uint32_t id : *owners) noteIfNear(id, monster);
  } else if (monster.drop_owner_id() != 0) {
    noteIfNear(monster.drop_owner_id(), monster);
  } else if (monster.drop_team_id() != 0) {
    for (uint32_t id : *EntityMgr::Instance()->entityAvatarIdList()) {
      const auto avatar = cast<EntityAvatar>(TessikWorld::GetEntity(id));
      if (avatar && avatar->team_id == monster.drop_team_id()) noteIfNear(id, monster);
    }
  }
}

void SceneBossOwnerManager::noteIfNear(uint32_t avatarId, const EntityMonsterBase& monster) {
  const auto avatar = cast<EntityAvatar>(TessikWorld::GetEntity(avatarId));
  // An owner who isn't among the world's entities can't be marked.
  if (!avatar) return;
  const float reach = GameData::inst_type_operate_helper::GetAoiRadius(GameSceneManager::GetInstance()->chapterType());
  // The reach depends on the map's chapter type, and an avatar exactly at its edge counts.
  if ((avatar->position() - monster.position()).flat().length() <= reach) newShowList.push_back(avatarId);
}
