/*
 * Reports the player's position to the server and lets his hit points and energy recover between
 * its messages. Update calls SyncPos at the interval of the map, and _syncPos lets reports through
 * from the end of a scene load until the mission ends. A timer drives RecoverAttr, while the
 * server's own values are kept aside for restoreServersValues. OnPlayerLeaveWorld takes down the
 * listeners, the update and the timer that OnPlayerEnterWorld set up.
 */
#include "world/player/PlayerAttrManager.h"

#include "actor/ACTActor.h"
#include "actor/effects/ACTVisualFXController.h"
#include "combat/buffs/CreatureStates.h"
#include "combat/buffs/StateManager.h"
#include "combat/skills/SkillManager.h"
#include "core/fight_attri_config.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "events/PlayerEvents.h"
#include "events/RPCEvents.h"
#include "events/SceneEvents.h"
#include "events/SpaceActionEvents.h"
#include "frame/updateDelegates.h"
#include "net/entities/AttachedInfo.h"
#include "net/ServerProxy.h"
#include "net/TessikWorld.h"
#include "render/quality/DeviceSetting.h"
#include "tables/instance/map_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(PlayerAttrManager)

namespace {
// Both the period of the timer and the step in RecoverAttr, so that the rate of recovery stays the
// same if this changes.
constexpr int32_t kRecoveryMs = 100;

// Whole centimetres in 16 bits: 12.5 m becomes 1250. Anything below 0 is sent as 0, and anything
// above 655.35 m as 65535.
uint16_t placeOnWire(float metres) { return low16(std::clamp(metres * 100, 0.0f, 65535.0f)); }
// Steps of two degrees let a full turn fit into one byte: 270 becomes 135.
uint8_t facingOnWire(const ACTActor& model) { return low8(model.localEulerAngles().y * 0.5f); }
bool liesDead(const PlayerAvatar& player) { return player.stateManager->InState(state_config::AVATAR_STATE_DEATH); }
}  // namespace

void PlayerAttrManager::OnPlayerEnterWorld() {
  SCRIPTED(OnPlayerEnterWorld);
  player_ = PlayerAvatar::Player();
  _lastAccountLevel = player_->level();
  // Until the first message comes, these stand in for the server's values, so restoreServersValues
  // has something true to write.
  serversHitPoints_ = player_->cur_hp;
  serversEnergy_ = player_->cur_ep;
  listeners_.listen(RPCEvents::AvatarAttriSync, bind(this, &PlayerAttrManager::onServersAttrs));
  listeners_.listen(RPCEvents::EntityCellAttached, bind(this, &PlayerAttrManager::onArrival));
  TessikWorld::RegisterUpdate<PlayerAttrManagerUpdateDelegate>("PlayerAttrManager.Update",
                                                               bind(this, &PlayerAttrManager::Update));
  _recoverAttrTimerID = TimerHeap::AddTimer(1000, kRecoveryMs, bind(this, &PlayerAttrManager::RecoverAttr));
  listeners_.watch(*player_, "level", bind(this, &PlayerAttrManager::LevelChanged));
  listeners_.listen(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PlayerAttrManager::OnPlayerEnterMap));
  listeners_.listen(PlayerEvents::ON_RELIVE, bind(this, &PlayerAttrManager::OnPlayerRelive));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_MissionEnd, bind(this, &PlayerAttrManager::OnMissionEnd));
}

void PlayerAttrManager::OnPlayerLeaveWorld() {
  SCRIPTED(OnPlayerLeaveWorld);
  _syncPos = false;
  listeners_.clear();
  TessikWorld::UnregisterUpdate("PlayerAttrManager.Update", bind(this, &PlayerAttrManager::Update));
  TimerHeap::DelTimer(std::exchange(_recoverAttrTimerID, 0));
  player_ = nullptr;
}

void PlayerAttrManager::OnPlayerEnterMap(int32_t mapID) {
  SCRIPTED(OnPlayerEnterMap, mapID);
  constexpr float kFramesPerSecond = 30;
  // The table counts in frames: 15 gives half a second.
  PlayerAvatar::Player()->syncPosInterval = float(GameData::map_helper::GetSynPosSpaceTime(mapID)) / kFramesPerSecond;
  _syncPos = true;
}

void PlayerAttrManager::OnMissionEnd() {
  SCRIPTED(OnMissionEnd);
  _syncPos = false;
}

void PlayerAttrManager::OnPlayerRelive() {
  SCRIPTED(OnPlayerRelive);
  constexpr int32_t kReliveEffect = 10001;
  if (const auto model = PlayerAvatar::Player()->actor())
    model->visualFxController->Play2(kReliveEffect, -1, DeviceSetting::qualityType(), 1, false, 0);
}

void PlayerAttrManager::LevelChanged() {
  SCRIPTED(LevelChanged);
  const auto player = PlayerAvatar::Player();
  // exchange stores the new level and returns the old one, so a notice without a change logs
  // nothing.
  if (std::exchange(_lastAccountLevel, player->level()) != player->level()) player->RecordUpLevelLogToSdk();
}

// ---- his position

void PlayerAttrManager::Update() {
  SCRIPTED(Update);
  const double now = eng::frameRealTimeD();
  // 0 means that no interval has begun; the first call only starts one.
  if (_startTimeStamp == 0) _startTimeStamp = now;
  // The slack of 0.01 s accepts a frame that falls just short of the interval: at 0.5 s, from 0.49
  // s on.
  if (!player_ || now - _startTimeStamp < player_->syncPosInterval - 0.01f) return;
  SyncPos();
  // The interval starts anew even if SyncPos sent nothing. StopMove measures from here too.
  _startTimeStamp = now;
}

// Null covers each reason for silence: reports are off, there is no player or model, he is on an
// elevator, or the client runs the map.
Handle<ACTActor> PlayerAttrManager::reportedModel() const {
  if (!_syncPos || !player_ || player_->elevatorState || GameSceneManager::GetInstance()->IsInClientMap())
    return nullptr;
  return player_->actor();
}

void PlayerAttrManager::SyncPos() {
  SCRIPTED(SyncPos);
  const Handle<ACTActor> model = reportedModel();
  if (!model || liesDead(*player_) || player_->ignore_sync_pos_to_server) return;
  const Vec3 moved = model->position() - _prePos;
  // Each axis is tested by itself and height is ignored: 0.15 m along both x and z isn't sent.
  // _prePos changes only with a report, so small steps add up until one is due.
  if (std::abs(moved.x) >= 0.2f || std::abs(moved.z) >= 0.2f) report(*model);
}

// Waits for neither the interval nor the least distance, and also reports a dead player or one
// with ignore_sync_pos_to_server.
void PlayerAttrManager::SyncPosForce() {
  SCRIPTED(SyncPosForce);
  if (const Handle<ACTActor> model = reportedModel()) report(*model);
}

void PlayerAttrManager::report(const ACTActor& model) {
  _prePos = model.position();
  ServerProxy::Instance()->Move(facingOnWire(model), placeOnWire(_prePos.x), placeOnWire(_prePos.z));
}

// The server is told how far the present interval had run, in thousandths.
void PlayerAttrManager::StopMove() {
  SCRIPTED(StopMove);
  const auto player = PlayerAvatar::Player();
  const Handle<ACTActor> model = player ? player->actor() : nullptr;
  if (!model) return;
  // An interval of 0 would divide by zero, so the share is then 0. Otherwise 0.1 s into an
  // interval of 0.4 s gives 0.25, sent as 250.
  const float share =
      player->syncPosInterval > 0 ? float(eng::frameRealTimeD() - _startTimeStamp) / player->syncPosInterval : 0;
  const Vec3 at = model->position();
  player->RpcCall("stop_move_req", {low16(std::clamp(share * 1000, 0.0f, 65535.0f)), placeOnWire(at.x),
                                    placeOnWire(at.z), facingOnWire(*model)});
}

// ---- his attributes

void PlayerAttrManager::onServersAttrs(const Ref<TessikEngine::RPC::AttachedInfo>& info) {
  // The values are only remembered here; restoreServersValues is what writes them to the player.
  for (const auto& [definition, value] : info->props) {
    if (definition->Name == "cur_hp") serversHitPoints_ = value.to<int64_t>();
    if (definition->Name == "cur_ep") serversEnergy_ = value.to<int32_t>();
  }
}
void PlayerAttrManager::onArrival(const Ref<TessikEngine::RPC::CellAttachedInfo>& info) { onServersAttrs(info); }

void PlayerAttrManager::restoreServersValues() {
  if (!player_) return;
  TessikWorld::SynEntityAttr(player_.get(), "cur_hp", serversHitPoints_);
  TessikWorld::SynEntityAttr(player_.get(), "cur_ep", serversEnergy_);
}

// A rate of 1 fills the whole bar in a second.
void PlayerAttrManager::RecoverAttr() {
  SCRIPTED(RecoverAttr);
  constexpr float kStep = kRecoveryMs * 0.001f;
  const auto player = PlayerAvatar::Player();
  if (!player || liesDead(*player)) return;
  if (player->cur_ep < player->max_ep) {
    // At a rate of 0.05 and a maximum of 1000, a step of 0.1 s gains about 5.
    const auto gain = float(kStep * player->GetAttribute(fight_attri_config::ep_recover_rate) * player->max_ep);
    TessikWorld::SynEntityAttr(player, "cur_ep",
                               trunc32(std::min(float(player->max_ep), float(player->cur_ep) + gain)));
  }
  const bool serverComputes = player->skillManager->inServerMode();
  if (serverComputes) serversEnergy_ = player->cur_ep;  // it need not tell what has recovered
  // In server mode the hit points are left to the server, and only energy recovers here.
  if (serverComputes || player->cur_hp >= player->max_hp) return;
  // Computed in double, because a float can't hold every whole number above 16777216 and hit
  // points have 64 bits.
  const double gain = kStep * player->GetAttribute(fight_attri_config::hp_recover_rate) * double(player->max_hp);
  TessikWorld::SynEntityAttr(player, "cur_hp", std::min(player->max_hp, trunc64(gain + double(player->cur_hp))));
}

void PlayerAttrManager::OnSyncAttrs(uint32_t entityId, const Bytes& bytes) {
  SCRIPTED(OnSyncAttrs, entityId, bytes);
  // Values for an entity that isn't found are dropped.
  if (const auto creature = EntityCreature::find(entityId)) creature->OnSyncAttrs(bytes);
}

void PlayerAttrManager::OnSyncOriginAttrs(const Bytes& bytes) {
  SCRIPTED(OnSyncOriginAttrs, bytes);
  // These are for the player himself, so there is no id; he must exist when this is called.
  PlayerAvatar::Player()->OnSyncOriginAttrsss(bytes);
}
