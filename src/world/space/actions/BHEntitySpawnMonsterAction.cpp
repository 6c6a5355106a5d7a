/*
 * Spawns a group of dummies from a record and tracks them in awaited_. OnActive fills that list,
 * making entities at once where the camera check passes and parking them as data elsewhere. A
 * reported death or removal runs through CheckMonsterNums, which marks the entry dead with an
 * entityId of 0 and then either leaves it for update to respawn or has dropTheDead erase it. The
 * list running empty is what calls Finish.
 */
#include "world/space/actions/BHEntitySpawnMonsterAction.h"

#include "combat/buffs/StateManager.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/SpaceActionEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/DummyManager.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityDummy.h"
#include "world/ground/PathUtils.h"
#include "world/space/InstanceDefine.h"

DESCRIBE(BHEntitySpawnMonsterAction)

void BHEntitySpawnMonsterAction::OnEnter() {
  SCRIPTED(OnEnter);
  // OnFinish exits by itself; without this, Finish would call Exit a second time.
  _isPersistent = true;
}

void BHEntitySpawnMonsterAction::OnStart() {
  SCRIPTED(OnStart);
  // Listening starts before the first monster is made, so that no death goes unheard.
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_MonsterDie, bind(this, &Self::CheckMonsterNums));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_Collect_Action, bind(this, &Self::CheckIsCollectAction));
  Active();
}

void BHEntitySpawnMonsterAction::OnFinish() {
  SCRIPTED(OnFinish);
  // Must come before Exit, which clears _owner and so turns TriggerNextActions into nothing.
  if (_needToTriggerNextActions) TriggerNextActions();
  Exit();
}

// ---- Coming

void BHEntitySpawnMonsterAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  SpawnPoints points(record->monster_ponits_l, record->monster_forward_l, node().pos());
  points.followTrigger(*record);
  if (const int64_t shortage = points.shortageFor(record->monster_nums_l))
    LoggerHelper::Error(fmt("刷怪点数量不足，请添加{0}组坐标", shortage));
  const auto aiIds = ActionEntitiesUtils::numbers(record->monster_ais_l);
  const auto delays =
      ActionEntitiesUtils::numbers(record->spawn_monster_type_i == 1 ? record->relieve_monster_time_l : Text());
  const auto monsterIds = SpawnPoints::eachOf(record->monster_ids_l, record->monster_nums_l);
  const CameraManager* cameras = CameraManager::GetInstance();
  const Handle<eng::Camera> camera = cameras->Camera();
  for (size_t i = 0; i < monsterIds.size(); i++) {
    Monster monster{uint32_t(monsterIds[i]), nextPlace(points)};
    // Grounded before the view test and kept in awaited_, so a respawn uses the same spot.
    monster.place.position = PathUtils::ToGround(monster.place.position);
    // The last AI id serves the rest of the group: "7,8" with four monsters gives 7, 8, 8, 8.
    // Delays don't stretch like that; a monster beyond their end isn't respawned.
    if (!aiIds.empty()) monster.aiId = aiIds[std::min(i, aiIds.size() - 1)];
    if (i < delays.size()) monster.respawnDelay = delays[i];
    monster.entityId =
        cameras->CheckEntityInScreen(!camera, camera, monster.place.position) ? spawn(monster) : park(monster);
    awaited_.push_back(monster);
  }
}

SpawnPoints::Place BHEntitySpawnMonsterAction::nextPlace(SpawnPoints& points) const {
  if (data()->monster_point_type_i == MonsterPointType::POSITION) return points.next();
  if (data()->monster_point_type_i == MonsterPointType::RANDOM_POSITION) return points.random();
  LoggerHelper::Error("刷怪类型错误，请假查配置");
  // The type holds for the whole group, so no point has been taken by then and last() is the
  // action's own position.
  return points.last();
}

uint32_t BHEntitySpawnMonsterAction::spawn(const Monster& monster) const {
  const auto record = data();
  const auto setUp = [&](const Ref<Entity>& entity) {
    EntityDummy& dummy = *cast<EntityDummy>(entity);
    dummy.monster_id(monster.monsterId);
    dummy.camp_pve_type = low8(record->camp_pve_type_i);
    dummy.isNoDrop = record->is_nodrop_i;
    dummy.actionId = record->id_i;
    dummy.is_not_play_spawn_anim = low8(record->is_not_play_spawn_anim_i);
    dummy.fieldcopy_refresh_point_id = record->filedcopy_refresh_id_i;
    dummy.SetRotation(monster.place.rotation);
    dummy.SetPosition(monster.place.position);
    if (monster.aiId) {
      dummy.aiID(*monster.aiId);
      dummy.ChangeAI();
    }
    DummyManager::GetInstance()->AddToDummysCreatedByBHEntitySpawnMonsterAction(dummy.id, monster.monsterId);
    dummy.bornPos = monster.place.position;
  };
  return TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DUMMY, setUp)->id;
}

// It appears when its place comes into view.
uint32_t BHEntitySpawnMonsterAction::park(const Monster& monster) const {
  const auto record = data();
  // The id is drawn now, so that awaited_ can match a later death to this monster although no
  // entity has been made yet.
  const uint32_t entityId = TessikWorld::CreateEntityID();
  DummyManager::GetInstance()->AddToDummyDataList(
      make<DummyData>(entityId, monster.monsterId, low8(record->camp_pve_type_i), record->is_nodrop_i, record->id_i,
                      monster.place.position, monster.place.rotation, monster.aiId.value_or(0), monster.place.position,
                      0, 0, record->filedcopy_refresh_id_i));
  return entityId;
}

void BHEntitySpawnMonsterAction::update() {
  const double now = eng::realTimeD();
  for (size_t i = 0; i < awaited_.size(); i++) {
    // An entry without a time yields now and is skipped too. One killed at 100.0 with a delay of
    // 5000 ms gets 105.0 and returns in the first frame after that.
    if (awaited_[i].respawnTime.value_or(now) >= now) continue;
    awaited_[i].respawnTime.reset();
    // Spawning gets a copy because a change to awaited_ meanwhile would leave a reference
    // dangling, and at() checks that the index still exists.
    const uint32_t entityId = spawn(Monster(awaited_[i]));
    awaited_.at(i).entityId = entityId;
  }
}

// ---- Going

static void killSpawned(const Ref<EntityDummy>& dummy) {
  DummyManager::GetInstance()->RemoveFromDummysCreatedByBHEntitySpawnMonsterAction(dummy->id, dummy->monster_id());
  TessikWorld::SynEntityAttr(dummy, "cur_hp", int64_t(0));
  dummy->stateManager->SetState(state_config::AVATAR_STATE_DEATH, true, true, false);
}

void BHEntitySpawnMonsterAction::CheckMonsterNums(uint32_t entityId, int32_t kind, bool fromCollection) {
  SCRIPTED(CheckMonsterNums, entityId, kind, fromCollection);
  // Searched anew at each use, since the kill and the removal can run listeners that change
  // awaited_ and invalidate an iterator.
  const auto find = [&] { return std::ranges::find(awaited_, entityId, &Monster::entityId); };
  const auto dummy = cast<EntityDummy>(TessikWorld::GetEntity(entityId));
  if (!dummy || find() == awaited_.end()) return;
  const bool isKilled = kind == InstanceDefine::DESTROY_SPAWN_DIE_MOSTER_TYPE;
  const Vec3 lastPosition = dummy->position();
  if (isKilled) killSpawned(dummy);
  TessikWorld::DestroyEntity(entityId);

  const auto monster = find();
  if (monster == awaited_.end()) return;  // its death has had listeners
  monster->entityId = 0;
  if (respawns() && !fromCollection) {
    if (monster->respawnDelay) monster->respawnTime = eng::realTimeD() + *monster->respawnDelay / 1000.0;
    return;
  }
  // Each loss in a wave overwrites this, so the last one decides: if five are killed and the sixth
  // is merely removed, no next actions follow.
  _needToTriggerNextActions = isKilled && !respawns();
  if (_needToTriggerNextActions) {
    const Ref<Entity> player = TessikWorld::Player();
    _nextActionPosition = data()->trigger_type_i == 0 ? lastPosition : player->position();
    _nextActionEntityId = player->id;
  }
  dropTheDead();
}

// It no longer waits for them, and they don't come back.
void BHEntitySpawnMonsterAction::dropTheDead() {
  const auto isDead = [](const Monster& monster) { return monster.entityId == 0; };
  if (std::erase_if(awaited_, isDead) > 0 && awaited_.empty()) Finish();
}

void BHEntitySpawnMonsterAction::CheckIsCollectAction(int32_t kind, const std::string& actionIds) {
  SCRIPTED(CheckIsCollectAction, kind, actionIds);
  if (awaited_.empty() || !ActionEntitiesUtils::lists(actionIds, data()->id_i)) return;
  // The dead go first, as their id 0 names no entity to remove; this alone may empty the list and
  // finish the action. The loop then walks a copy, because CheckMonsterNums erases from awaited_.
  dropTheDead();
  for (const Monster& monster : std::vector(awaited_)) CheckMonsterNums(monster.entityId, kind, true);
}
