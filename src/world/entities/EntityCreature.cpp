/*
 * Carries a creature through its life and answers basic questions about it. It is made or reused,
 * enters the world, enters and leaves spaces there, leaves the world and is finally cleared.
 * OnEnterWorld supplies the managers for skills, buffs, states, movement and hit points that many
 * later methods rely on, and OnLeaveWorld releases them. In between, Update drives Think, which
 * hands control to the AI. A script object runs alongside, created with the creature's id and type
 * and fed attribute values through tellScript.
 */
#include "world/entities/EntityCreature.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "combat/buffs/ActorChangedManager.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/HPManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/buffs/StateManagerClient.h"
#include "combat/drops/DropItemOwnerManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "combat/targeting/SkillLockManager.h"
#include "combat/traps/EntityTrapItem.h"
#include "combat/traps/TrapManager.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "script/callOn.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/map_helper.h"
#include "world/ai/EntityAI.h"
#include "world/entities/EntityConfig.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(EntityCreature, EntityConfig)

Ref<EntityCreature> EntityCreature::find(uint32_t entityId) {
  return of(TessikWorld::GetEntity(entityId).get());
}

// ---- its life

EntityCreature::EntityCreature() { entityType = EntityConfig::ENTITY_TYPE_CREATURE; }
EntityCreature::~EntityCreature() = default;

// Alone in an instance, nobody's effects are spared.
int32_t EntityCreature::usualFXPriority() {
  const int32_t instance = GameSceneManager::GetInstance()->curInstanceID();
  // Outside an instance the id is 0 and the team type is not looked up, so the result is 0. It is
  // 1 only where the team type is 1.
  return instance != 0 && GameData::instance_helper::GetTeamType(instance) == 1 ? 1 : 0;
}

void EntityCreature::made() {
  visualFXPriority = usualFXPriority();
  InitAttr();
  CreateLuaEnv();
  SCRIPTED_MADE();
}

// The old script object is dropped and a new one made, so no script state carries over from the
// previous life. The priority is worked out again because clearNotes has set it to 0 and the
// current instance may differ.
void EntityCreature::Reuse() {
  SCRIPTED(Reuse);
  ClearLuaEnv();
  CreateLuaEnv();
  Entity::Reuse();
  visualFXPriority = usualFXPriority();
}

// Creates the manager only if the creature has none, then binds it to the owner through Reuse. A
// creature that comes back into the world therefore keeps the managers that OnLeaveWorld released
// but did not drop.
template<class Manager> static void startManager(Ref<Manager>& manager, EntityCreature* owner) {
  if (!manager) manager = make<Manager>();
  manager->Reuse(owner);
}

// The managers are started before ON_ENTER_WORLD is sent, so listeners that look up this creature
// by its id find them in place.
void EntityCreature::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  _scaleMlps.clear();
  Entity::OnEnterWorld();
  startManager(skillManager, this);
  startManager(bufferManager, this);
  startManager(stateManager, this);
  startManager(stateManagerClient, this);
  startManager(moveManager, this);
  startManager(hpManager, this);
  startManager(skillLockManager, this);
  startManager(dropItemOwnerManager, this);
  startManager(actorChangedManager, this);
  InitGrass();
  EventDispatcher::TriggerEvent(EntityEvents::ON_ENTER_WORLD, id);
  // A player avatar is not registered for this update. OnLeaveWorld tests the same condition, and
  // the two must stay in step or a registration would be left behind.
  if (!IsPlayerAvatar())
    TessikWorld::RegisterUpdate<EntityCreatureUpdateDelegate>("EntityCreature.Update",
                                                              bind(this, &EntityCreature::Update));
}

void EntityCreature::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  Entity::OnEnterSpace();
  // While actorVisible_ is off no model is built here. The actorVisible setter makes up for it by
  // calling CreateActor when it is switched on and there is still no model.
  if (actorVisible_) CreateActor();
  if (skillManager) skillManager->ClearUseSkillNum();
  EventDispatcher::TriggerEvent(EntityEvents::ON_ENTER_SPACE, id, EventOptimize::GCOptimize);
  // The cast to float comes before the division so that the fraction survives: a table value of 10
  // gives about 0.33, where integer division would give 0.
  syncPosInterval = float(GameData::map_helper::GetSynPosSpaceTime(GameSceneManager::GetInstance()->curMapID())) / 30;
}

void EntityCreature::OnLeaveSpace() {
  SCRIPTED(OnLeaveSpace);
  Entity::OnLeaveSpace();
  // Cooldowns survive a change of space unless the table asks for a reset for the current chapter
  // type.
  if (skillManager && GameData::inst_type_operate_helper::IsResetCD(GameSceneManager::GetInstance()->chapterType()))
    skillManager->ClearAllCD();
  EventDispatcher::TriggerEvent(EntityEvents::ON_LEAVE_SPACE, id);
  HideBillboard();
}

// Takes down what OnEnterWorld set up. The lock effect goes first because stopping it needs the
// model's effect controller, and the model itself is destroyed only after the managers are
// released.
void EntityCreature::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  DeleteLockEffect();
  _scaleMlps.clear();
  Entity::OnLeaveWorld();
  if (!IsPlayerAvatar()) TessikWorld::UnregisterUpdate("EntityCreature.Update", bind(this, &EntityCreature::Update));
  const Ref<CreatureManager> managers[] = {moveManager,  stateManager, stateManagerClient, bufferManager,
                                           skillManager, hpManager,    skillLockManager,   dropItemOwnerManager};
  // Any of these can be null if the creature never entered the world.
  for (const auto& manager : managers)
    if (manager) manager->Release();
  // Kept out of the list above because it has to destroy its own actor before it is released.
  if (actorChangedManager) {
    actorChangedManager->DestroyActor();
    actorChangedManager->Release();
  }
  // These two are dropped as well as released, so the next OnEnterWorld makes new ones, while the
  // rest stay for startManager to reuse.
  dropItemOwnerManager = nullptr;
  actorChangedManager = nullptr;
  DestroyActor();
  EventDispatcher::TriggerEvent(EntityEvents::ON_LEAVE_WORLD, id);
  // A delayed refresh from UpdateDeadVisible may still be pending. The exchange leaves 0 behind,
  // so the same timer is not deleted twice.
  TimerHeap::DelTimer(std::exchange(_timerId, 0));
}

// Brings the object back to a blank state for its next use. The script object goes first, so the
// resets that follow no longer reach it through tellScript.
void EntityCreature::ClearData() {
  SCRIPTED(ClearData);
  ClearLuaEnv();
  DeleteLockEffect();
  clearProperties();
  clearNotes();
  ClearAttriData();
  ClearSpellActionExDmgDict();
  dropAI();
  // This has to run before clearDisplay, which sets preActor_ to null and would leave nothing to
  // release.
  releaseModel(preActor());
  clearDisplay();
  Entity::ClearData();
}

void EntityCreature::clearProperties() {
  cur_hp = max_hp = 0;
  cur_ep = max_ep = camp_point = chaos_point = 0;
  state_cell = born_time = anti_addiction = addiction_time = target_id = solo_show_point = team_recruit_cd = 0;
  cur_shield_hp = level_ = survive_rank_point2 = 0;
  map_camp_id = camp_pve_type = camp_pvp_type = old_role_status = mfg_talent_had_learn_cnt = mfg_talent_reset_cnt = 0;
  ai_id = 0;
}

void EntityCreature::clearNotes() {
  canBeHiddenInCamera = true;
  isMovingByTouch = checkCrashWall = mysterious_state_bool = false;
  IsSwitchScene = IsSwitchScene2 = needChangeModleBit14 = false;
  isInRide = needDestoryRide = isRideInLoading = false;
  isFromBattleSpiritChange = isFromBattleSpiritChangeBack = needShowSpiritFx = needShowSeasonSpiritFx = false;
  // aiID_ is written directly rather than through the aiID setter, so clearing does not set off
  // OnAiChange.
  visualFXPriority = vehicleBufferID = battleSpirit = spiritId = aiID_ = 0;
  task_monster_id = battleSpiritVisualFXID = battleSeasonSpiritVisualFXID = 0;
  last_cast_spell_timesample = syncPosInterval = rotateSpeed = lifeProtectValue = commonChange = superChange = 0;
  driver = nullptr;
}

void EntityCreature::Update() {
  SCRIPTED(Update);
  Think();
}

void EntityCreature::Think() {
  SCRIPTED(Think);
  // Its own thinking may end the AI.
  if (const Ref<EntityAI> ai = entityAI) ai->Think(AIEvent::Self, false);
}

void EntityCreature::aiID(int32_t value) {
  // The new id is already stored when OnAiChange runs, and setting the same id again does nothing.
  if (std::exchange(aiID_, value) != value) OnAiChange();
}

void EntityCreature::dropAI() {
  // The field is emptied before Destroy runs, so code reached from there sees no AI, and a second
  // dropAI does nothing. The local reference holds the AI until Destroy returns.
  if (const Ref<EntityAI> ai = std::exchange(entityAI, nullptr)) ai->Destroy();
}

// Makes the mode both the default and the current one. It needs moveManager, so call it only after
// OnEnterWorld.
void EntityCreature::moveBy(int32_t mode) {
  moveManager->defaultAccordingMode = mode;
  moveManager->accordingMode(mode);
}

// Clears the player's lock only if it points at this creature; a lock on another target is left
// alone.
void EntityCreature::endPlayersLock() const {
  const auto player = PlayerAvatar::Player();
  if (player && player->lock_target_id() == id) player->lock_target_id(0);
}

// The model and the managers are not released here, since the death animation still has to play.
// OnLeaveWorld does that later.
void EntityCreature::OnDeath() {
  SCRIPTED(OnDeath);
  endPlayersLock();
  if (actor()) actor()->animationController->Die();
  if (bufferManager) bufferManager->RemoveBuffsOnDeath();
  DeleteLockEffect();
}

void EntityCreature::OnRelive() { SCRIPTED(OnRelive); }
void EntityCreature::OnHit() { SCRIPTED(OnHit); }
void EntityCreature::BeKilledByAvatar(uint32_t killerId) { SCRIPTED(BeKilledByAvatar, killerId); }
void EntityCreature::OnLeaveGhost() { SCRIPTED(OnLeaveGhost); }
void EntityCreature::InitGrass() { SCRIPTED(InitGrass); }
void EntityCreature::ChangeAI() { SCRIPTED(ChangeAI); }
void EntityCreature::OnAiChange() { SCRIPTED(OnAiChange); }
void EntityCreature::SetCanCheckCorrect(bool can) { SCRIPTED(SetCanCheckCorrect, can); }

// Compares where the creature is now with the trap's own list of who is inside, and reports only
// the difference. Staying inside or staying outside calls nothing.
void EntityCreature::CheckInTrap() {
  SCRIPTED(CheckInTrap);
  // Walks a copy of the id list, so the loop stays valid if entering or leaving a trap changes the
  // original.
  for (const uint32_t trapId : std::vector(EntityMgr::Instance()->entityTrapIdList()->items)) {
    const auto item = cast<EntityTrapItem>(TessikWorld::GetEntity(trapId));
    if (!item || !item->trapManager) continue;
    TrapManager& trap = *item->trapManager;
    // A dead creature counts as outside wherever it lies, so one that dies within a trap gets
    // ExitTrap at the next check.
    const bool isInside = trap.CheckIsInTrap(position()) && !IsDeath();
    const bool wasInside = std::ranges::count(trap.GetInTrapList()->items, id) > 0;
    if (isInside && !wasInside) trap.EnterTrap(id);
    if (!isInside && wasInside) trap.ExitTrap(id);
  }
}

// ---- its object in the scripts

void EntityCreature::CreateLuaEnv() {
  SCRIPTED(CreateLuaEnv);
  luaScritp = newScriptObject("Lua" + std::string(type().shortName()));
  tellScript("S_Assign", id, entityType);
}

void EntityCreature::ClearLuaEnv() {
  SCRIPTED(ClearLuaEnv);
  luaScritp = nullptr;
}

// Does nothing if there is no script object or it lacks the function, so callers need not check
// for either.
void EntityCreature::tellScript(const char* function, const Value& first, const Value& second) const {
  if (const Ref<Callable> listener = luaScritp ? luaScritp->function(function) : nullptr)
    listener->call(std::array{first, second});
}

void EntityCreature::SetAttrToLua(const std::string& attrName, const Value& value) {
  SCRIPTED(SetAttrToLua, attrName, value);
  if (!luaScritp) return;
  // An id of 0 means that the script object has not learned whose it is, for instance because it
  // was created before the id was set. It is told before the attribute arrives.
  if (scriptNumber("id") == 0) tellScript("S_Assign", id, entityType);
  // The kind of the value picks the script function. Integers are tested before other numbers so
  // that they are not turned into a double, which cannot hold every 64-bit value exactly.
  if (value.isInteger()) return tellScript("S_SetIntergerAttrToLua", attrName, uint64_t(value.rawInteger()));
  if (value.isNumber()) return tellScript("S_SetNumberAttrToLua", attrName, value.to<double>());
  if (value.kind() == Kind::Text) return tellScript("S_SetStringAttrToLua", attrName, value);
  if (value.kind() == Kind::Bool) return tellScript("S_SetBoolAttrToLua", attrName, value.to<int32_t>());
  tellScript("S_SetObjectAttrToLua", attrName, value);
}

// A missing object or key also gives 0, so callers cannot tell it from a stored 0.
int64_t EntityCreature::scriptNumber(const char* key) const {
  int64_t number = 0;
  return luaScritp && luaScritp->number(key, number) ? number : 0;
}

// ---- what it is and what it can do

bool EntityCreature::IsInClientMap() const {
  SCRIPTED(IsInClientMap);
  return GameSceneManager::GetInstance()->IsInClientMap();
}
// Compares identity with the current player object, unlike IsPlayerAvatar, which answers by type
// and is false at this level.
bool EntityCreature::IsPlayer() const {
  SCRIPTED(IsPlayer);
  return PlayerAvatar::Player().get() == this;
}
bool EntityCreature::IsPlayerAvatar() const {
  SCRIPTED(IsPlayerAvatar);
  return false;
}
bool EntityCreature::IsOtherAvatar() const {
  SCRIPTED(IsOtherAvatar);
  return false;
}
bool EntityCreature::IsMonster() const {
  SCRIPTED(IsMonster);
  return false;
}
bool EntityCreature::IsPlayerAvatarPet() const {
  SCRIPTED(IsPlayerAvatarPet);
  // The const_cast only serves the cast helper; nothing is changed through the pointer.
  const auto* monster = IsPet() ? cast<EntityMonsterBase>(const_cast<EntityCreature*>(this)) : nullptr;
  const auto player = monster ? PlayerAvatar::Player() : nullptr;
  return player && monster->avatar_id() == player->id;
}
// Without a stateManager, as before the first OnEnterWorld, the creature counts as alive.
bool EntityCreature::IsDeath() const {
  SCRIPTED(IsDeath);
  return stateManager && stateManager->InState(state_config::AVATAR_STATE_DEATH);
}
// This and the three checks below use stateManager without testing it, so they may be asked only
// once the creature has entered the world.
bool EntityCreature::CanActiveMove() const {
  SCRIPTED(CanActiveMove);
  return stateManager->CanDO(CharacterAction::ACTIVE_MOVE_ABLE);
}
bool EntityCreature::CanAttackMove() const {
  SCRIPTED(CanAttackMove);
  return stateManager->CanDO(CharacterAction::ATTACK_MOVE_ABLE);
}
bool EntityCreature::CanHitMove() const {
  SCRIPTED(CanHitMove);
  return stateManager->CanDO(CharacterAction::HIT_MOVE_ABLE);
}
bool EntityCreature::CanTurn() const {
  SCRIPTED(CanTurn);
  return stateManager->CanDO(CharacterAction::TURN_ABLE);
}
int32_t EntityCreature::GetCampPveType() const {
  SCRIPTED(GetCampPveType);
  return camp_pve_type;
}
int32_t EntityCreature::GetCampPvpType() const {
  SCRIPTED(GetCampPvpType);
  return camp_pvp_type;
}
Vec3 EntityCreature::GetPosition() const {
  SCRIPTED(GetPosition);
  return position();
}
float EntityCreature::GetSpeedLimit() const {
  SCRIPTED(GetSpeedLimit);
  return 0;
}
int32_t EntityCreature::GetHitShakeID() const {
  SCRIPTED(GetHitShakeID);
  return 0;
}
int32_t EntityCreature::deathRewardId() const {
  GETTER(deathRewardId);
  return 0;
}
uint32_t EntityCreature::GetActorOwnerID() const {
  SCRIPTED(GetActorOwnerID);
  return id;
}
// Turns the stored speed into hundredths of its value: 350 gives 3.5.
float EntityCreature::GetActorOwnerSpeed() const {
  SCRIPTED(GetActorOwnerSpeed);
  return float(speed()) * 0.01f;
}
// Shows whole hundreds and drops the rest, so 1250 becomes 12.
int32_t EntityCreature::cur_ep_show() const {
  GETTER(cur_ep_show);
  return cur_ep / 100;
}
int32_t EntityCreature::max_ep_show() const {
  GETTER(max_ep_show);
  return max_ep / 100;
}

// The heading is kept in steps of two degrees so that a full turn fits in one byte. A yaw of 90
// becomes 45, and the setter doubles it back to 90. Without a transform the result is 0.
uint8_t EntityCreature::face() const {
  GETTER(face);
  const eng::Node* body = GetTransform();
  return body ? low8(body->euler().y / 2 + 0.5f) : 0;
}
void EntityCreature::face(uint8_t value) {
  SETTER(face, value);
  SetRotation(Quat::euler({0, float(value) * 2, 0}));
}

// True for 0.35 after the last recorded cast: one recorded at 10.0 still counts at 10.2 but not at
// 10.5.
bool EntityCreature::in_cast_skill() const {
  GETTER(in_cast_skill);
  return eng::realTime() - last_cast_spell_timesample <= 0.35f;
}
// The time must come from the same clock as eng::realTime, because in_cast_skill subtracts the
// two.
void EntityCreature::SetLastCastSpellTimeSample(float time) {
  SCRIPTED(SetLastCastSpellTimeSample, time);
  last_cast_spell_timesample = time;
}
int32_t EntityCreature::GetSkillIDByIdx(int32_t skillIdx) const {
  SCRIPTED(GetSkillIDByIdx, skillIdx);
  return skillManager->GetSkillIDByPos(skillIdx);
}
uint32_t EntityCreature::skillLockId() const {
  GETTER(skillLockId);
  return skillLockManager->manualLockId();
}
uint32_t EntityCreature::manualLockId() const {
  GETTER(manualLockId);
  return skillLockManager->manualLockId();
}
