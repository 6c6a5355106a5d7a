/*
 * Takes a monster from its entry to its reuse. On entry the row gives the radii and the model
 * before CreateActor is called; Update then counts down the time for which a large monster is
 * animated off the screen; death goes to the corpse, the buffs, the listeners and the kill count
 * in turn. The setters of its ids act only on a changed value, and the row is looked up through
 * monster_id_, which therefore outlasts ClearData.
 */
#include "world/entities/EntityMonsterBase.h"

#include "actor/ACTActor.h"
#include "actor/death/ActorDeathController.h"
#include "combat/buffs/BufferManager.h"
#include "combat/targeting/TargetFilter.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "events/MonsterEvents.h"
#include "features/dungeon/CopyData.h"
#include "render/GameRenderManager.h"
#include "tables/combat/monster_helper.h"
#include "tables/instance/trialHelpers.h"
#include "tables/rules.h"
#include "world/entities/ClientEntityManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(EntityMonsterBase)

using GameData::monster_helper;

// ---- its properties

void EntityMonsterBase::monster_id(uint32_t value) {
  // The new id is stored first, because hasOwnLifeBar() looks up the row through it.
  if (std::exchange(monster_id_, value) == value) return;
  monster_id_str = toText(value);
  if (hasOwnLifeBar()) leaveCreatureList();
}

void EntityMonsterBase::avatar_id(uint32_t value) {
  if (std::exchange(avatar_id_, value) == value) return;
  // The id is already stored, so the overrides of this hook see the new state through IsPet().
  OnAvatarIdChange();
  if (value != 0) leaveCreatureList();
}

void EntityMonsterBase::leaveCreatureList() const {
  CreatureDataManager& bars = *CreatureDataManager::GetInstance();
  if (GameData::holds(bars.GetEntityIDList()->items, id)) bars.RemoveEntityID(id);
}

void EntityMonsterBase::drop_owner_id(uint32_t value) {
  if (value == drop_owner_id_) return;
  // endOwnership() reads the field, so it must run while the old owner is still in it: a change
  // from 7 to 9 ends the ownership of 7.
  if (drop_owner_id_ != 0) endOwnership();
  drop_owner_id_ = value;
}

void EntityMonsterBase::endOwnership() const {
  EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossOwner, drop_owner_id_, false);
  GameSceneManager::GetInstance()->RemoveFromShowBossOwnerList(drop_owner_id_);
}

void EntityMonsterBase::drop_team_id(uint32_t value) {
  if (std::exchange(drop_team_id_, value) != value) GameSceneManager::GetInstance()->CheckToShowBossOwner();
}

void EntityMonsterBase::OnAvatarIdChange() { SCRIPTED(OnAvatarIdChange); }
void EntityMonsterBase::OnMonsterIdChange() { SCRIPTED(OnMonsterIdChange); }

// ---- its life

EntityMonsterBase::EntityMonsterBase() { map_camp_id = kMonstersCamp; }
EntityMonsterBase::~EntityMonsterBase() = default;

// What it was is forgotten only now: the hit that has killed it still asks after it has left.
void EntityMonsterBase::Reuse() {
  SCRIPTED(Reuse);
  EntityCreature::Reuse();
  // A reused object isn't constructed again, so this repeats what the constructor has set.
  map_camp_id = kMonstersCamp;
  monster_id_ = 0;
  monster_id_str = "0";
  buff_client = nullptr;
}

void EntityMonsterBase::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  ownScale_ = 1;
  EntityCreature::OnEnterWorld();
  visualFXPriority = monster_helper::ShowFxForce(row()) ? 1 : usualFXPriority();
  GameRenderManager::GetInstance()->OnMonsterEnterWorld(this);
  const auto player = PlayerAvatar::Player();
  // While there is no player it counts as an enemy, and this choice goes into picking the model.
  const bool isEnemy = !player || TargetFilter::IsEnemy(player.get(), this);
  actorID = monster_helper::GetMonsterModel(row(), modelNormalQuality(), isEnemy);
  InitRadius();
  CreateActor();
  EventDispatcher::TriggerEvent(MonsterEvents::ON_ENTER_WORLD, id);
}

// The table holds hundredths, so 150 becomes 1.5. An id without a row leaves both radii as they
// were and is logged only when the set takes it in as new, so a crowd of the same monster doesn't
// fill the log.
void EntityMonsterBase::InitRadius() {
  SCRIPTED(InitRadius);
  struct Reported : OrderedSet<uint32_t> {};
  if (const auto monster = monster_helper::GetMonster(row())) {
    hitRadius = float(monster->hit_radius()) / 100;
    boxRadius = float(monster->box_radius()) / 100;
  } else if (eng::single<Reported>().add(monster_id_)) {
    LoggerHelper::Error("怪物数据不存在：monster_id=" + monster_id_str);
  }
}

void EntityMonsterBase::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  EntityCreature::OnEnterSpace();
  RefreshBillboardVisible();
}

void EntityMonsterBase::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  ResetTimer();
  EntityCreature::OnLeaveSpace();
}

void EntityMonsterBase::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  ResetTimer();
  EventDispatcher::TriggerEvent(MonsterEvents::ON_LEAVE_WORLD, id);
  EntityCreature::OnLeaveWorld();
}

void EntityMonsterBase::ClearData() {
  SCRIPTED(ClearData);
  isNoDrop = actionId = 0;
  is_not_play_spawn_anim = event_id = scale = 0;
  monster_level = 0;
  avatar_id_ = drop_team_id_ = boss_id = 0;
  // This goes through the setter, so that an owner who is still set is announced as gone. The
  // avatar and team above are cleared directly and trigger nothing.
  drop_owner_id(0);
  _monster_value_cfg = _monster_value_cfg2 = nullptr;
  EntityCreature::ClearData();
}

void EntityMonsterBase::Update() {
  SCRIPTED(Update);
  EntityCreature::Update();
  // Zero means that no timer is running. With 0.01 s left, a frame of 0.03 s brings it to -0.02,
  // and ResetTimer then sets it to 0 and ends the animation off the screen.
  if (timer <= 0) return;
  timer -= eng::delta();
  if (timer <= 0) ResetTimer();
}

void EntityMonsterBase::OnDeath() {
  SCRIPTED(OnDeath);
  endPlayersLock();
  if (const auto corpse = actorDeathController()) corpse->OnDeath();
  if (bufferManager) bufferManager->RemoveBuffsOnDeath();
  ClientEntityManager::Instance()->noteDeath(*this);
  EventDispatcher::TriggerEvent(MonsterEvents::ON_DEATH, id);
  endOwnership();
  if (!GameSceneManager::GetInstance()->IsInField()) return;
  const auto dungeons = ofPlayer<CopyData>();
  // Where kills aren't being recorded the count starts over: 4 becomes 5 while recording, and 0
  // otherwise.
  dungeons->kill_num(GameData::challenge_field_helper::CanStartRecordKill() ? dungeons->kill_num() + 1 : 0);
}

void EntityMonsterBase::OnRelive() {
  SCRIPTED(OnRelive);
  // A model that has its corpse controller is revived in place. Only without one is a new model
  // created, and not while one is loading or the monster is out of the world.
  if (const auto corpse = actorDeathController()) return corpse->OnRelive();
  if (is_in_loading() || !isInWorld) return;
  forgetModel();  // the corpse has gone back to the pool
  CreateActor();
}

// ---- what it is

bool EntityMonsterBase::IsMonster() const {
  SCRIPTED(IsMonster);
  return true;
}
bool EntityMonsterBase::IsPet() const {
  SCRIPTED(IsPet);
  return avatar_id_ != 0;
}
bool EntityMonsterBase::IsLoaded() const {
  SCRIPTED(IsLoaded);
  return bool(actor());
}
int32_t EntityMonsterBase::GetMonsterLevel() {
  SCRIPTED(GetMonsterLevel);
  return monster_level;
}
int32_t EntityMonsterBase::GetHitShakeID() const {
  SCRIPTED(GetHitShakeID);
  return monster_helper::GetHitShake(row());
}

int32_t EntityMonsterBase::GetExp() const {
  SCRIPTED(GetExp);
  // The second row adds to the first, so 100 and 20 give 120, and a missing second adds nothing. A
  // missing first is logged and yields 0.
  if (_monster_value_cfg) return _monster_value_cfg->exp() + (_monster_value_cfg2 ? _monster_value_cfg2->exp() : 0);
  eng::error(fmt("怪物数值_monster_value_cfg为null,请查找原因！monster_id={0}  id={1}", monster_id_, id));
  return 0;
}

int32_t EntityMonsterBase::hpShow() const {
  const auto cell = monster_helper::GetMonsterHpShow(row());
  // A missing or empty cell counts as WhenHit, so a result of Never proves that the cell has a
  // number; HandleLifeBar relies on this.
  return cell && cell->size() > 0 ? (*cell)[0] : HpShow::WhenHit;
}

int32_t EntityMonsterBase::treeOfRow() {
  // An aiID that is already set wins over the row's, and one taken from the row is stored for
  // later calls.
  if (aiID() == 0) aiID(monster_helper::GetMonsterAI(row()));
  return aiID();
}
