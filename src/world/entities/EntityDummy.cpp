/*
 * Runs monsters whose attributes, AI and buffs are worked out on this client. Entering the world
 * sets up strength first and AI second, and the buffs follow once the model has loaded. Dummies of
 * equal strength share one cached set of attribute layers instead of each computing its own. One
 * that returns with saved data gets its former hit points and buffs back. At the end the AI is
 * dropped, and kills by the player or his pet are reported to the server.
 */
#include "world/entities/EntityDummy.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/fight_attri_config.h"
#include "developer/gm/GMManager.h"
#include "engine/random.h"
#include "net/TessikWorld.h"
#include "tables/combat/monster_helper.h"
#include "world/ai/aiKinds.h"
#include "world/entities/DummyManager.h"
#include "world/entities/DummyValueManager.h"
#include "world/entities/EntityConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityDummy)

using GameData::monster_helper;

EntityDummy::EntityDummy() { entityType = EntityConfig::ENTITY_TYPE_DUMMY; }
EntityDummy::~EntityDummy() = default;

void EntityDummy::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  // Goes first because the steps below use the managers that a creature has from its entry on.
  // DummyManager is told last, when strength and AI are set up.
  EntityMonsterBase::OnEnterWorld();
  moveBy(AccordingMode::AccordingActor);
  InitBattleData();
  InitAI();
  DummyManager::GetInstance()->OnDummyEnterWorld(this);
}

void EntityDummy::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  DummyManager::GetInstance()->OnDummyLeaveWorld(this);
  dropAI();
  EntityMonsterBase::OnLeaveWorld();
}

void EntityDummy::ClearData() {
  SCRIPTED(ClearData);
  killer_id = 0;
  isServerDummy = false;
  fieldcopy_refresh_point_id = 0;
  bornPos = {};
  dummyData = nullptr;
  // Dummies are used again under another id, so what belongs to one life is cleared here; a
  // leftover flag would keep the next one from getting its own buffs.
  hasComeBack_ = false;
  EntityMonsterBase::ClearData();
}

void EntityDummy::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  EntityMonsterBase::OnActorLoaded();
  if (!actor()) return;
  actor()->actorController->usePlayerController(false);
  // One that has come back already had its buffs restored in SetHP, and rolling again would add to
  // them.
  if (!isDramaEntity() && !hasComeBack_) AddSelfBuff();
  if (is_not_play_spawn_anim == 0) AddBornBuff();
}

// ---- its strength

void EntityDummy::InitBattleData() {
  SCRIPTED(InitBattleData);
  const auto monster = monster_helper::GetMonster(row());
  if (!monster) return;
  // Fills in both value rows, the second of which may stay none. It must precede GetMonsterLevel,
  // which reads the first.
  monster_helper::GetMonsterValue(row(), _monster_value_cfg, _monster_value_cfg2, fieldcopy_refresh_point_id);
  level(uint16_t(GetMonsterLevel()));
  if (!_monster_value_cfg) return;

  DummyValueManager& cache = *DummyValueManager::GetInstance();
  const int32_t first = _monster_value_cfg->id(), second = _monster_value_cfg2 ? _monster_value_cfg2->id() : 0;
  // Rows 12 and 345 give 1200345. The second id has to stay below 100000 for pairs to keep
  // distinct keys, and the product is formed in 64 bits because it outgrows 32.
  const int64_t key = _monster_value_cfg2 ? int64_t(first) * 100000 + second : first;
  const bool isAdjusted = monster->attri_adj_ids()->size() > 0;
  // Adjusting factors belong to the monster's row, so such values are kept under that row too.
  // Without factors, monsters with the same value rows share one entry.
  if (const auto known = isAdjusted ? cache.adjusted[{row(), first, second}] : cache.GetDummyValue(key)) {
    shared_ = known->layers;
    // Empties its own layers so that lookups fall through to the shared ones. No attribute is
    // synced on this path, so max_hp is set through the call below.
    for (const Slots& layer : own_) ResetAttrArray(layer);
    if (ContainsAttriClientValue(fight_attri_config::hp_dmg_cal)) OnAttributeChange(fight_attri_config::hp_dmg_cal);
  } else {
    computeAttributes();
    if (isAdjusted)
      cache.adjusted[{row(), first, second}] = make<DummyValue>(own_);
    else
      cache.CacheDummyValue(key, make<DummyValue>(own_));
  }
  // Starts at full health, so max_hp must be known by now. SetHP may replace it with saved points.
  TessikWorld::SynEntityAttr(this, "cur_hp", max_hp);
  skillManager->SetLearnedSkillList(monster->skill_ids()->items);
  SetHP();
}

void EntityDummy::computeAttributes() {
  const auto monster = monster_helper::GetMonster(row());
  // Shared values of an earlier strength would otherwise still show behind the new ones.
  shared_ = {};
  if (_monster_value_cfg2) {
    const auto values =
        monster_helper::GetMonsterAttrValuesDicByMonster(monster, _monster_value_cfg, _monster_value_cfg2);
    for (const auto& [attribute, value] : values->entries) SyncClientBaseAttri(attribute, value);
    return;
  }
  OrderedMap<int32_t, float> factors;
  for (size_t i = 0; i < monster->attri_adj_ids()->size(); i++)
    factors.set((*monster->attri_adj_ids())[i], (*monster->attri_adj_values())[i]);
  const auto ids = _monster_value_cfg->attri_ids();
  for (size_t i = 0; i < ids->size(); i++)
    SyncClientBaseAttri((*ids)[i], (*_monster_value_cfg->attri_values())[i] * factors.get((*ids)[i], 1.0f));
}

void EntityDummy::SetHP() {
  SCRIPTED(SetHP);
  if (comesBack()) {
    hasComeBack_ = true;
    bufferManager->restore(dummyData->buffs);
    // Written after the buffs, which may change attributes and with them max_hp, so that the saved
    // numbers stand.
    TessikWorld::SynEntityAttr(this, "cur_hp", dummyData->cur_hp);
    TessikWorld::SynEntityAttr(this, "max_hp", dummyData->max_hp);
  }
  // The saved data serves once; hasComeBack_ remembers that it was used.
  dummyData = nullptr;
}

bool EntityDummy::comesBack() const { return dummyData && dummyData->wasSeen(); }

void EntityDummy::OnAttributeChange(int32_t attrId) {
  SCRIPTED(OnAttributeChange, attrId);
  if (attrId == fight_attri_config::hp_dmg_cal)
    TessikWorld::SynEntityAttr(this, "max_hp", trunc64(GetAttriClientValue(attrId)));
}

int32_t EntityDummy::GetMonsterLevel() {
  SCRIPTED(GetMonsterLevel);
  // A level that is already set wins over the table, and 0 means none. The table's level is raised
  // to at least 1.
  if (monster_level == 0 && _monster_value_cfg)
    monster_level = uint16_t(std::max(_monster_value_cfg->monster_level(), 1));
  return monster_level;
}

// ---- its AI and its buffs

void EntityDummy::InitAI() {
  SCRIPTED(InitAI);
  // Makes the call repeatable: ChangeAI comes here too, and the old AI must go even when no new
  // one follows.
  dropAI();
  if (GMManager::GetInstance()->close_all_monster_ai || treeOfRow() <= 0) return;
  entityAI = make<EntityDummyAI>(this);
  entityAI->SetBehaviorTree(aiID());
}
void EntityDummy::ChangeAI() {
  SCRIPTED(ChangeAI);
  InitAI();
}

void EntityDummy::AddSelfBuff() {
  SCRIPTED(AddSelfBuff);
  rollBuffs(monster_helper::GetSelfBuff(row()), *this);
}
void EntityDummy::AddBornBuff() {
  SCRIPTED(AddBornBuff);
  rollBuffs(monster_helper::GetBornBuff(row()), *this);
}

// Each has its chance and its duration.
void EntityDummy::rollBuffs(const Ref<FloatArrayDictionary>& buffs, const EntityCreature& bearer) const {
  if (!buffs) return;
  for (const auto& [buff, numbers] : *buffs)
    if ((*numbers)[0] >= eng::range(0.0f, 1.0f)) bearer.bufferManager->give(buff, (*numbers)[1], id);
}

// ---- its end, in the order of the steps

void EntityDummy::OnHit() {
  SCRIPTED(OnHit);
  EntityMonsterBase::OnHit();
  if (entityAI && !entityAI->blackBoard->inFightingState()) entityAI->blackBoard->AddFightingState();
}

void EntityDummy::BeKilledByAvatar(uint32_t killerId) {
  SCRIPTED(BeKilledByAvatar, killerId);
  const auto killer = find(killerId);
  // Must be called before the dummy counts as dead, or the kill goes unreported.
  if (IsDeath() || !killer || !(killer->IsPlayerAvatar() || killer->IsPlayerAvatarPet())) return;
  const bool isClientMap = IsInClientMap();
  const Vec3 place = isClientMap && actor() ? actor()->position() : position();
  // Coordinates travel as hundredths in unsigned 32 bits: 12.5 is sent as 1250, and -1.5 as
  // 4294967146.
  std::vector<Value> report{monster_id(), uint32_t(low32(place.x * 100)), uint32_t(low32(place.z * 100)), id};
  if (!isClientMap) report.push_back(uint32_t(fieldcopy_refresh_point_id));
  PlayerAvatar::Player()->RpcCall(isClientMap ? "client_mon_die_req" : "wild_mon_die_req", report);
}

void EntityDummy::OnDeath() {
  SCRIPTED(OnDeath);
  dropAI();
  EntityMonsterBase::OnDeath();
  DummyManager& dummies = *DummyManager::GetInstance();
  // Those made by the spawn action aren't scheduled for removal here.
  if (!dummies.IsCreatedByBHEntitySpawnMonsterAction(id)) dummies.destroySoon(id);
}

void EntityDummy::BeKilledBy(EntityCreature* entityCreature) {
  SCRIPTED(BeKilledBy, entityCreature);
  rollBuffs(monster_helper::GetKillGetBuff(row()), *entityCreature);
}
