/*
 * Brings NPCs and drop items onto the map and takes monsters and drops off it. The bringing
 * actions get ids and places from SpawnPoints and create one entity for each id, filling it in
 * from a callback. The collecting actions add a trigger, then go through the entities that exist,
 * keep those that fit the record and stand in the box, and handle them as it says: monsters are
 * killed or reported by an event, drops are picked up or destroyed.
 */
#include "world/space/actions/stageActions.h"

#include "combat/buffs/StateManager.h"
#include "combat/drops/EntityDeathDropItem.h"
#include "combat/drops/EntityDropItemClient.h"
#include "core/log/LoggerHelper.h"
#include "events/SpaceActionEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "world/ai/EntityAI.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityNPC.h"
#include "world/player/PlayerAvatar.h"
#include "world/space/actions/SpawnPoints.h"
#include "world/space/InstanceDefine.h"

DESCRIBE(BHEntityNPCAction, BHEntitySpawnItemAction, BHEntityCollectMonsterAction, BHEntityCollectItemAction)

// ---- Bringing

void BHEntityNPCAction::OnStart() {
  SCRIPTED(OnStart);
  addTrigger({5, 5, 5});
  Active();
}

void BHEntityNPCAction::OnActive() {
  SCRIPTED(OnActive);
  const auto record = data();
  SpawnPoints points(record->npc_points_l, record->npc_forward_l, node().pos());
  // The points have to follow the trigger before any place is taken from them.
  points.followTrigger(*record);
  // A shortage is only logged, with the number of missing points; the NPCs are created all the
  // same.
  if (const int64_t shortage = points.shortageFor(record->npc_nums_l))
    LoggerHelper::Error(fmt("刷NPC点数量不足，请添加{0}组坐标", shortage));
  const bool isRandom = record->npc_point_type_i == CreatNpcType::CREAT_NPC_RANDOM_POINT;
  for (const int32_t npcId : SpawnPoints::eachOf(record->npc_id_l, record->npc_nums_l))
    TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_NPC, [&](const Ref<Entity>& npc) {
      cast<EntityNPC>(npc)->npc_id = npcId;
      // With an unknown point type the NPC has its id but is given no place, and the error is
      // logged for each one.
      if (!isRandom && record->npc_point_type_i != CreatNpcType::CREAT_NPC_APPOINT_POINT)
        return LoggerHelper::Error("刷NPC类型错误，请检查查配置");
      const SpawnPoints::Place place = isRandom ? points.random() : points.next();
      npc->SetRotation(place.rotation);
      npc->SetPosition(place.position);
    });
  Finish();
}

void BHEntitySpawnItemAction::OnActive() {
  SCRIPTED(OnActive);
  SpawnPoints points(data()->item_points_l, {}, node().pos());
  for (const int32_t itemId : SpawnPoints::eachOf(data()->item_ids_l, data()->item_nums_l))
    CreateDropItemClient(itemId, 1, 0, points.random().position, 1);
  Finish();
}

// Whoever calls this, the drop belongs to the player and only its owner may pick it up. The result
// is the id of the new entity.
uint32_t BHEntitySpawnItemAction::CreateDropItemClient(int32_t itemId, int32_t itemCount, uint32_t ownerId,
                                                       Vec3 position, int32_t pickType) {
  SCRIPTED(CreateDropItemClient, itemId, itemCount, ownerId, position, pickType);
  constexpr uint8_t kOnlyForOwners = 2;
  // It refers to the arguments instead of copying them, so it has to run before CreateEntity
  // returns and must not be kept.
  const auto setUp = [&](const Ref<Entity>& entity) {
    EntityDropItemClient& drop = *cast<EntityDropItemClient>(entity);
    drop.type_id(uint32_t(itemId));
    drop.pickup_type = kOnlyForOwners;
    drop.owner_id = PlayerAvatar::Player()->id;
    drop.SetPosition(position);
  };
  return TessikWorld::CreateEntity(EntityConfig::ENTITY_TYPE_NAME_DROP_ITEM_CLIENT, setUp)->id;
}

// ---- Taking

void BHEntityCollectMonsterAction::OnStart() {
  SCRIPTED(OnStart);
  turnAsRecorded();
  addTrigger(wholeBoxSize());
  Active();
}

void BHEntityCollectMonsterAction::OnActive() {
  SCRIPTED(OnActive);
  const int32_t targets = data()->target_type_i;
  // Without the entity that set it off there is nothing to collect, and the action leaves by Exit
  // without reaching Finish.
  if (targets == CollectMonsterType::COLLECT_TRIGER_DUMMY && !TessikWorld::HasEntity(data()->entity_id_i))
    return Exit();
  // This target is dealt with by the event alone: isTarget is false for it, so the loop below
  // finds nobody.
  if (targets == CollectMonsterType::COLLECT_APPOINT_ACTION_DUMMY) CollectActionMonster();
  // Collecting one creature can change which others exist. The ids are therefore gathered first
  // and looked up again, and one that has gone by then is skipped.
  std::vector<uint32_t> found;
  for (const auto& creature : ActionEntitiesUtils::all<EntityCreature>())
    if (isTarget(*creature) && isInBox(*creature)) found.push_back(creature->id);
  for (const uint32_t entityId : found)
    if (const auto creature = EntityCreature::find(entityId)) collect(*creature);
  Finish();
}

bool BHEntityCollectMonsterAction::isTarget(const EntityCreature& creature) const {
  const int32_t targets = data()->target_type_i;
  if (targets == CollectMonsterType::COLLECT_TRIGER_DUMMY) return creature.id == data()->entity_id_i;
  const auto dummy = cast<const EntityDummy>(&creature);
  // It reads the dummy without a test, so both uses below check first that the creature is one.
  const auto isListed = [&] { return ActionEntitiesUtils::lists(data()->target_ids_l, dummy->monster_id()); };
  if (targets == CollectMonsterType::COLLECT_APPOINT_DUMMY) return dummy && isListed();
  return targets == CollectMonsterType::COLLECT_UNAPPOINT_DUMMY && dummy && !isListed();
}

void BHEntityCollectMonsterAction::collect(EntityCreature& creature) const {
  const bool isOwnMaster = creature.IsPlayerAvatar();
  // The AI is taken off the creature before it is destroyed, so the creature never points to a
  // dead one. The player's avatar keeps its own.
  if (const Ref<EntityAI> ai = isOwnMaster ? nullptr : std::exchange(creature.entityAI, nullptr)) {
    ai->blackBoard->aiState = AIState::CD_STATE;
    ai->Destroy();
  }
  // A kill sets the health and the death state directly and raises no event here. Collecting alive
  // does the reverse: it leaves both alone and only reports the creature's id.
  if (data()->target_handle_type_i == CollectMonsterStateType::COLLECT_DUMMY_DIE) {
    creature.cur_hp = 0;
    creature.stateManager->SetState(state_config::AVATAR_STATE_DEATH, true, true, false);
  }
  if (data()->target_handle_type_i == CollectMonsterStateType::COLLECT_DUMMY_ALIVE)
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_MonsterDie, creature.id,
                                  InstanceDefine::DESTROY_SPAWN_COLLECT_MOSTER_TYPE, true);
}

void BHEntityCollectMonsterAction::CollectActionMonster() const {
  SCRIPTED(CollectActionMonster);
  const bool kills = data()->target_handle_type_i == CollectMonsterStateType::COLLECT_DUMMY_DIE;
  // Other ways of handling send nothing, as there is no kind to report for them.
  if (!kills && data()->target_handle_type_i != CollectMonsterStateType::COLLECT_DUMMY_ALIVE) return;
  const int32_t kind =
      kills ? InstanceDefine::DESTROY_SPAWN_DIE_MOSTER_TYPE : InstanceDefine::DESTROY_SPAWN_COLLECT_MOSTER_TYPE;
  // The ids go out as one unsplit text, and no creature is touched here.
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Collect_Action, kind, data()->target_ids_l.str());
}

void BHEntityCollectItemAction::OnStart() {
  SCRIPTED(OnStart);
  addTrigger(wholeBoxSize());
  Active();
}

void BHEntityCollectItemAction::OnActive() {
  SCRIPTED(OnActive);
  enum { kPick, kRemove };
  for (const auto& drop : ActionEntitiesUtils::all<EntityDeathDropItem>()) {
    // A drop has to be in the world still, be of a listed type and lie in the box.
    if (!drop->isInWorld || !ActionEntitiesUtils::lists(data()->target_ids_l, drop->type_id()) || !isInBox(*drop))
      continue;
    if (data()->target_handle_type_i == kPick) drop->Pick();
    if (data()->target_handle_type_i == kRemove) TessikWorld::DestroyEntity(drop->id);
  }
  // These start even when no drop has matched.
  startActions(data()->success_actions_l);
  Finish();
}
