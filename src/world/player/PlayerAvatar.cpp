/*
 * Gives the character played on this client what sets him apart: who steers him, how he takes
 * teleports, death and changes of his model, and what he asks of the server. A new fight_ai_mode
 * is reported, stored and then turned into an AI by ChangeFightAIMode. OnDeath and OnRelive let
 * EntityAvatar act first and add their part after it, while DestroyActor clears his own parts
 * before it. SetIgnoreSyncPosToServer and Timering share a timer that keeps his position from the
 * server for a while.
 */
#include "world/player/PlayerAvatar.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/FindPathComponent.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/SkillManager.h"
#include "core/ExtensionUtil.h"
#include "engine/time.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "events/PlayerEvents.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionIdEnum.h"
#include "login/NetSocketManager.h"
#include "login/PlayerAccount.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "sound/AudioManager.h"
#include "tables/combat/buffTables.h"
#include "tables/instance/map_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "world/ai/EntityAI.h"
#include "world/player/KillingActionManager.h"
#include "world/player/parameterText.h"
#include "world/player/PlayerAvatarDeathManager.h"
#include "world/player/PlayerCorrectPositionInBlockManager.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PlayerAvatar)

using GameData::global_params_helper;

Ref<PlayerAvatar> PlayerAvatar::Player() {
  STATIC_GETTER(PlayerAvatar, Player);
  return cast<PlayerAvatar>(TessikWorld::Player());
}

PlayerAvatar::PlayerAvatar() = default;
PlayerAvatar::~PlayerAvatar() = default;

void PlayerAvatar::made() {
  EntityAvatar::made();
  visualFXPriority = 1;
}

void PlayerAvatar::home_tired(uint32_t value) {
  home_tired_ = value;
  // The value is stored first, so whoever handles the event reads the new one. Only 0 raises it,
  // and does so even if the value was 0 before.
  if (value == 0) EventDispatcher::TriggerEvent(BossEvent::BossEvent_UpdateBossListInBattle);
}

void PlayerAvatar::enchant_free_count(uint16_t value) {
  enchant_free_count_ = value;
  GameData::Function::DelayCheckNotice(FunctionIdEnum::Strengthen);
}

void PlayerAvatar::myth_assist_count(uint16_t value) {
  myth_assist_count_ = value;
  GameData::Function::DelayCheckNotice(FunctionIdEnum::MythAnimal);
}

// ---- who steers him

void PlayerAvatar::fight_ai_mode(int32_t value) {
  // An unchanged mode is neither reported nor applied. As a new avatar starts with kFree (2),
  // assigning 2 to him does nothing at all, and no AI is chosen by it.
  if (value == fight_ai_mode_) return;
  MissionManager::Instance()->RequestAutoFight(value == kAutoFight);
  fight_ai_mode_ = value;
  // Applied after the value is stored, so the new AI and the listeners of the button's event
  // already find is_auto_fight_mode and its like answering for the new mode.
  ChangeFightAIMode(value);
}

bool PlayerAvatar::is_auto_fight_mode() const {
  GETTER(is_auto_fight_mode);
  return fight_ai_mode_ == kAutoFight;
}
bool PlayerAvatar::is_free_mode() const {
  GETTER(is_free_mode);
  return fight_ai_mode_ == kFree;
}
bool PlayerAvatar::is_temporary_handle_mode() const {
  GETTER(is_temporary_handle_mode);
  return fight_ai_mode_ == kTemporaryManual;
}

void PlayerAvatar::ChangeFightAIMode(int32_t mode) {
  SCRIPTED(ChangeFightAIMode, mode);
  if (mode == kAutoFight) {
    AutoFight();
  } else if (mode == kFree) {
    // He is brought back to ready and his skill is broken off before the next AI takes over, so
    // that it doesn't start in the middle of a cast.
    LeaveAutoFightMode();
    FreeTimeMode();
  } else if (mode == kTemporaryManual) {
    LeaveAutoFightMode();
    TemporaryManualFight();
  }
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_FIGHT_MODE_BTN);
}

void PlayerAvatar::useAI(int32_t id) {
  aiID(id);
  ChangeAI();
}
void PlayerAvatar::AutoFight() {
  SCRIPTED(AutoFight);
  useAI(GameData::map_helper::GetPlayAI(GameSceneManager::GetInstance()->curMapID()));
}
void PlayerAvatar::FreeTimeMode() {
  SCRIPTED(FreeTimeMode);
  useAI(global_params_helper::GetFreeAIID());
}
void PlayerAvatar::TemporaryManualFight() {
  SCRIPTED(TemporaryManualFight);
  useAI(global_params_helper::GetTemporaryAIID());
}

void PlayerAvatar::LeaveAutoFightMode() {
  SCRIPTED(LeaveAutoFightMode);
  if (is_use_selfActor() && actor()) actor()->animationController->ReturnReady();
  if (skillManager) skillManager->BreakCurSkill();
}

void PlayerAvatar::OnAiChange() {
  SCRIPTED(OnAiChange);
  EntityAvatar::OnAiChange();
  // An AI from the list counts as if the stick had just been used, so any wait measured from
  // lastControlStickTime begins anew.
  if (ExtensionUtil::Contains(global_params_helper::GetAiList(), aiID())) lastControlStickTime = eng::realTime();
}

// ---- where he differs from other avatars

bool PlayerAvatar::IsPlayerAvatar() const {
  SCRIPTED(IsPlayerAvatar);
  return true;
}
bool PlayerAvatar::IsOtherAvatar() const {
  SCRIPTED(IsOtherAvatar);
  return false;
}
bool PlayerAvatar::isDramaEntity() const {
  GETTER(isDramaEntity);
  return true;
}
std::string PlayerAvatar::GetDefaultLayer() const {
  SCRIPTED(GetDefaultLayer);
  return "PhysicMove";
}
void PlayerAvatar::InitGrass() { SCRIPTED(InitGrass); }
bool PlayerAvatar::InCity() const {
  SCRIPTED(InCity);
  return GameSceneManager::GetInstance()->IsInCity();
}

// A ghost may move and turn even where EntityAvatar would forbid it, because the four methods
// below ask this first. Without a stateManager he is no ghost, and the rules of EntityAvatar
// decide.
bool PlayerAvatar::isGhost() const {
  constexpr int32_t kDeadGhost = 26;
  return stateManager && stateManager->InState(kDeadGhost);
}
bool PlayerAvatar::CanActiveMove() const {
  SCRIPTED(CanActiveMove);
  return isGhost() || EntityAvatar::CanActiveMove();
}
bool PlayerAvatar::CanAttackMove() const {
  SCRIPTED(CanAttackMove);
  return isGhost() || EntityAvatar::CanAttackMove();
}
bool PlayerAvatar::CanHitMove() const {
  SCRIPTED(CanHitMove);
  return isGhost() || EntityAvatar::CanHitMove();
}
bool PlayerAvatar::CanTurn() const {
  SCRIPTED(CanTurn);
  return isGhost() || EntityAvatar::CanTurn();
}
bool PlayerAvatar::CanDisplay() const {
  SCRIPTED(CanDisplay);
  return show();
}
bool PlayerAvatar::CheckVisibleChanged(bool newVisible, bool newShow) const {
  SCRIPTED(CheckVisibleChanged, newVisible, newShow);
  // newVisible is ignored, in keeping with CanDisplay, which looks at show alone: while show is
  // true, a call with false and true answers false.
  return newShow != show();
}

// After a reconnection the server puts him where it last knew him; in a city he stays where he has walked to.
void PlayerAvatar::Teleport(const Vec3& newPosition) {
  SCRIPTED(Teleport, newPosition);
  if (ignore_teleport || elevatorState) return;
  const float reconnectedAt = NetSocketManager::lastReConnectTime;
  // Zero means that there has been no reconnection; without that test, a clock below 2 would pass
  // for one. After a reconnection at 100 s, a teleport at 101.5 s is dropped in a city, while one
  // at 102 s is obeyed.
  const bool isBackAgain = reconnectedAt > 0 && eng::realTime() - reconnectedAt < 2;
  if (InCity() && isBackAgain) return;
  EntityAvatar::Teleport(newPosition);
}

void PlayerAvatar::OnDeath() {
  SCRIPTED(OnDeath);
  EntityAvatar::OnDeath();
  if (playerAvatarDeathManager) playerAvatarDeathManager->OnDeath();
  if (moveManager) moveManager->touchPosition = {};
  if (entityAI) entityAI->blackBoard->RemoveFightingState();
  EventDispatcher::TriggerEvent(PlayerEvents::ON_DEATH);
  EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, true);
  SetLockDropItemId(0, false);
}

void PlayerAvatar::OnRelive() {
  SCRIPTED(OnRelive);
  EntityAvatar::OnRelive();
  EventDispatcher::TriggerEvent(PlayerEvents::ON_RELIVE);
  if (entityAI) entityAI->ProcEnterCD(300);
  ExtensionUtil::Close(PanelName::RevivePanel);
}

// ---- his model

void PlayerAvatar::OnAvatarLoadFinish() {
  SCRIPTED(OnAvatarLoadFinish);
  // Tagged before the base class runs, so that its steps after loading already find the tag.
  if (actor()) actor()->node().tag = "Player";
  EntityAvatar::OnAvatarLoadFinish();
}

void PlayerAvatar::OnAddStudioListener() {
  SCRIPTED(OnAddStudioListener);
  if (const Type* listener = StudioListener; listener && actor()) actor()->node().add(*listener);
}

void PlayerAvatar::DestroyActor() {
  SCRIPTED(DestroyActor);
  // The effect is destroyed and the sound told before EntityAvatar takes the model away. The
  // component itself is still referred to afterwards, so InitFindPathFx can call Create on it
  // again.
  dropFindPathComponent();
  AudioManager::Instance()->OnActorDestroy();
  EntityAvatar::DestroyActor();
}

void PlayerAvatar::UpdateEntityComponents() {
  SCRIPTED(UpdateEntityComponents);
  EntityAvatar::UpdateEntityComponents();
  if (_findPathComponent) _findPathComponent->ResetParent();
}

void PlayerAvatar::SetEntityComponentActive(bool value) {
  SCRIPTED(SetEntityComponentActive, value);
  EntityAvatar::SetEntityComponentActive(value);
  SetFindPathFxActive(value);
}

void PlayerAvatar::SetCanCheckCorrect(bool can) {
  SCRIPTED(SetCanCheckCorrect, can);
  if (correctPositionInBlockManager) correctPositionInBlockManager->CanCheck = can;
}

void PlayerAvatar::InitFindPathFx() {
  SCRIPTED(InitFindPathFx);
  if (_findPathComponent) _findPathComponent->Create();
}
void PlayerAvatar::SetFindPathFxActive(bool active) {
  SCRIPTED(SetFindPathFxActive, active);
  if (_findPathComponent) _findPathComponent->SetFindPathFxActive(active);
}
void PlayerAvatar::dropFindPathComponent() {
  if (_findPathComponent) _findPathComponent->Destroy();
}

// ---- buffs that end when he moves or casts

bool PlayerAvatar::IsTeleportingHome() const {
  SCRIPTED(IsTeleportingHome);
  return bufferManager && bufferManager->ContainsBuffer(global_params_helper::GetTeleportHomeBuff());
}
void PlayerAvatar::BreakTeleportHome() {
  SCRIPTED(BreakTeleportHome);
  // The buff isn't taken off here; the server is asked to break it, and only while the buff is
  // there.
  if (IsTeleportingHome()) SendBreakTeleportHomeReq();
}
void PlayerAvatar::SendBreakTeleportHomeReq() {
  SCRIPTED(SendBreakTeleportHomeReq);
  RpcCall("break_teleport_home", {});
}

// He is using it until its delay is over and it begins to heal.
bool PlayerAvatar::IsUseBloodPackBuff() const {
  SCRIPTED(IsUseBloodPackBuff);
  constexpr int32_t kBloodPackBuff = 457;
  const auto id = parseOrZero<int32_t>(parameterText(kBloodPackBuff));
  if (!bufferManager || !bufferManager->ContainsBuffer(id)) return false;
  const auto row = GameData::buff::table.orNone(id);
  // The table counts in thousandths of a second, the manager in seconds. With a total of 10000 and
  // a delay of 3000 he is using it while more than 10 - 3 = 7 seconds remain; at exactly 7 he no
  // longer is. A buff without a row answers false.
  return row &&
         bufferManager->GetBufferRemainTime(id) > float(row->total_time()) / 1000 - float(row->delay_time()) / 1000;
}
void PlayerAvatar::BreakUseBloodPack() {
  SCRIPTED(BreakUseBloodPack);
  if (IsUseBloodPackBuff()) RpcCall("break_heal", {});
}

std::string PlayerAvatar::GetBuffListStr() const {
  SCRIPTED(GetBuffListStr);
  std::string text;
  if (!bufferManager) return text;
  for (const int32_t buffId : bufferManager->GetCurBufferIDList()->items)
    text += fmt(" buffid={0},remainTime={1};\n ", buffId, bufferManager->GetBufferRemainTime(buffId));
  return text;
}

// ---- keeping his position from the server

void PlayerAvatar::SetElevatorState(bool state) {
  SCRIPTED(SetElevatorState, state);
  elevatorState = state;
}

void PlayerAvatar::SetIgnoreSyncPosToServer(bool value, float time) {
  SCRIPTED(SetIgnoreSyncPosToServer, value, time);
  ignore_sync_pos_to_server = value;
  if (value) timer = time;
}

void PlayerAvatar::Timering() {
  SCRIPTED(Timering);
  // Each call takes off one frame's time, and the flag falls only in the call that finds nothing
  // left. With 0.05 s and frames of 0.02 s the timer goes to 0.03, 0.01 and -0.01, and the fourth
  // call clears the flag.
  if (timer > 0)
    timer -= eng::delta();
  else
    ignore_sync_pos_to_server = false;
}

// ---- the drops that lie nearest

void PlayerAvatar::AddEntityIdToList(uint32_t entityId) {
  SCRIPTED(AddEntityIdToList, entityId);
  std::vector<uint32_t>& ids = _nearest_entity_id_list->items;
  if (std::ranges::count(ids, entityId) > 0) return;
  if (std::ssize(ids) >= NEAREST_MAX_NUM) {
    const auto distanceTo = [this](uint32_t otherId) {
      const auto other = TessikWorld::GetEntity(otherId);
      // One that is no longer in the world counts as farthest, so it is the first to give up its
      // place.
      return other ? position().distance(other->position()) : std::numeric_limits<float>::max();
    };
    const auto farthest = std::ranges::max_element(ids, {}, distanceTo);
    // Reached only when the list is full. With drops at distances 2, 4, 6, 8 and 10, one at 7
    // replaces that at 10, while another at 10 is turned away, since a tie keeps the older.
    // Distances are measured anew each time, because he moves.
    if (distanceTo(entityId) >= distanceTo(*farthest)) return;
    ids.erase(farthest);
  }
  ids.push_back(entityId);
}

void PlayerAvatar::RemoveEntityIdFromList(uint32_t entityId) {
  SCRIPTED(RemoveEntityIdFromList, entityId);
  std::erase(_nearest_entity_id_list->items, entityId);
}
Ref<List<uint32_t>> PlayerAvatar::GetNearestEntityIdList() const {
  SCRIPTED(GetNearestEntityIdList);
  // Hands out the list itself and not a copy, so the caller sees later changes and must not edit
  // it. Its order is that of arrival, not of distance.
  return _nearest_entity_id_list;
}

// ---- requests

void PlayerAvatar::ActionPlayerRpcCall(const std::string& func, int32_t actionId, const std::vector<Value>& args) {
  SCRIPTED_STATIC(PlayerAvatar, ActionPlayerRpcCall, func, actionId, args);
  Player()->ActionRpcCall(func, actionId, args);
}
void PlayerAvatar::RecordGameStepReq(int32_t step) {
  SCRIPTED(RecordGameStepReq, step);
  if (PlayerAccount::is_new_account) RpcCall("record_game_step_req", {step});
}
void PlayerAvatar::RandomNameReq(int32_t vocation) {
  SCRIPTED(RandomNameReq, vocation);
  // Without a connection the request is dropped, not queued.
  if (ServerProxy::Connected()) RpcCall("random_name_req", {vocation});
}
