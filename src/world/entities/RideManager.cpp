/*
 * Keeps an avatar mounted or not as the ids on its entity say, and borrows, seats and returns the
 * model of its ride. Events set dismountTimeStamp, and Update waits until it is due; then
 * TryAutoMount goes through Mount to CreateActor, and the pool's answer arrives in takeModel. So
 * _rideId is set before there is a model, and takeModel has to check whether the model is still
 * wanted. Dismount and leaveRide both go through DestroyActor, but only Dismount starts the wait
 * anew and can tell the server.
 */
#include "world/entities/RideManager.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTRideController.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "combat/buffs/StateManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/time.h"
#include "engine/world/Collider.h"
#include "events/BossEvent.h"
#include "events/CopyEvents.h"
#include "frame/updateDelegates.h"
#include "net/TessikWorld.h"
#include "render/GameRenderManager.h"
#include "script/ScriptTable.h"
#include "tables/growth/petHelpers.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "tables/system/global_params_helper.h"
#include "world/cameras/CameraManager.h"
#include "world/drama/DramaManager.h"
#include "world/entities/models.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(RideManager)

using GameData::pet_helper;

RideManager::RideManager(EntityAvatar* owner) : _owner(owner) {}
RideManager::~RideManager() = default;

void RideManager::made() {
  TessikWorld::RegisterUpdate<RideManagerUpdateDelegate>("RideManager.Update", bind(this, &RideManager::Update));
}

void RideManager::Release() {
  SCRIPTED(Release);
  if (!_owner) return;
  TessikWorld::UnregisterUpdate("RideManager.Update", bind(this, &RideManager::Update));
  listeners_.clear();
  stopRetrying();
  leaveRide();
  modelRequest_.cancel();
  _owner = nullptr;
}

// ---- what happens to its owner

void RideManager::OnControllerLoaded() {
  SCRIPTED(OnControllerLoaded);
  if (!_owner) return;
  // The first load of a controller sets everything up. Later ones matter for the player alone, who
  // may have to be put back on his ride after a change of space.
  if (std::exchange(_firstActorLoaded, false))
    OnActorLoaded();
  else if (IsPlayer())
    OnPlayerEnterSpace();
  if (IsPlayer()) _switchingSpace = false;
}

void RideManager::OnActorLoaded() {
  SCRIPTED(OnActorLoaded);
  _actorLoaded = true;
  OnRideIdChange();
  OnActiveRideIdChange();
  _actorLoaded = false;
  listeners_.watch(*_owner, "ride_id", bind(this, &RideManager::OnRideIdChange));
  listeners_.watch(*_owner, "active_ride_id", bind(this, &RideManager::OnActiveRideIdChange));
  listeners_.listen(BossEvent::BossEvent_UpdateBossOwner, bind(this, &RideManager::UpdateBossOwner));
  listeners_.listen(CopyEvents::DisMountReq, bind(this, &RideManager::RequestDisMountReq));
}

void RideManager::OnRideIdChange() {
  SCRIPTED(OnRideIdChange);
  stopRetrying();
  if (IsPlayer() || _owner->ride_id == _rideId) return;
  if (_owner->ride_id == 0) {
    Dismount(false);
    return;
  }
  mountIn(0);
  if (CheckInstanceCanRide()) TryAutoMount(_owner->ride_id);
}

void RideManager::OnActiveRideIdChange() {
  SCRIPTED(OnActiveRideIdChange);
  if (_owner->active_ride_id != 0)
    mountIn(0);
  else if (IsPlayer())
    Dismount(true);
}

void RideManager::OnPlayerEnterSpace() {
  SCRIPTED(OnPlayerEnterSpace);
  if (!CheckInstanceCanRide() || !(_owner->isInRide || _owner->IsSwitchScene)) return;
  // Leaving the last space set the stamp to 0, which stops Update from mounting, so it has to be
  // set again here.
  mountIn(0);
  _owner->IsSwitchScene = false;
}

void RideManager::OnPlayerLeaveSpace() {
  SCRIPTED(OnPlayerLeaveSpace);
  // Unlike Dismount, this tells the server nothing and starts no wait. _switchingSpace holds
  // CheckAutoMount back until the player's next controller has loaded.
  dismountTimeStamp = 0;
  _switchingSpace = canCheckToRide = true;
  _owner->isInRide = false;
  leaveRide();
}

void RideManager::OnDeath() {
  SCRIPTED(OnDeath);
  if (IsPlayer()) Dismount(true);
}

void RideManager::UpdateBossOwner(uint32_t entityId, bool visible) {
  SCRIPTED(UpdateBossOwner, entityId, visible);
  if (!_owner || entityId != _owner->id) return;
  if (visible) Dismount(true);
  canCheckToRide = !visible;
}

// ---- mounting and dismounting

void RideManager::mountIn(float seconds) {
  // Dates the dismounting back so that the usual wait ends in the given seconds. With a wait of 10
  // at time 100, mountIn(3) stores 93, and TryAutoMount lets it pass from 103 on.
  dismountTimeStamp = eng::realTime() - pet_helper::GetAutoMountDuration() + seconds;
}

void RideManager::ResetDismountTime(bool check) {
  SCRIPTED(ResetDismountTime, check);
  if (!_owner || !_owner->isInRide) return;
  if (check)
    mountIn(0);
  else
    dismountTimeStamp = 0;
}

// The server says of others when they are up; the player gets on by himself.
uint32_t RideManager::wantedRide() const { return IsPlayer() ? _owner->active_ride_id : _owner->ride_id; }

void RideManager::Update() {
  SCRIPTED(Update);
  if (canCheckToRide && CheckAutoMount()) TryAutoMount(wantedRide());
}

bool RideManager::CheckAutoMount() const {
  SCRIPTED(CheckAutoMount);
  if (!_owner || wantedRide() == 0 || dismountTimeStamp == 0 || _switchingSpace) return false;
  return CheckInstanceCanRide() && CheckRideState() && !CheckInViewingMode();
}

// The server is asked even when the mounting has to wait.
bool RideManager::TryAutoMount(uint32_t rideId) {
  SCRIPTED(TryAutoMount, rideId);
  if (!_owner || rideId == 0 || rideId == _rideId) return false;
  // As mountIn counts, so that no rounding makes "now" too early.
  if (dismountTimeStamp != 0 && dismountTimeStamp > eng::realTime() - pet_helper::GetAutoMountDuration()) return false;
  // Has to be worked out before Mount, which sets _rideId: afterwards the two ids would match and
  // the server would hear nothing. While the player is blocked they stay different, so each new
  // attempt asks again.
  const bool isNews = _owner->active_ride_id != 0 && _owner->active_ride_id != _rideId;
  Mount(rideId);
  if (isNews) MountReq();
  // True says that an attempt was made, even if Mount was blocked.
  return true;
}

void RideManager::OtherTryAutoMount() {
  SCRIPTED(OtherTryAutoMount);
  TryAutoMount(tempRideId);
}
void RideManager::stopRetrying() { TimerHeap::DelTimer(std::exchange(timerId, 0)); }

bool RideManager::isChangingModel() const { return _owner->preActor() && _owner->is_in_loading(); }

bool RideManager::isBlocked() const {
  if (_owner->scriptNumber("superChangeFromServer") > 0 || _owner->scriptNumber("commonChangeFromServer") > 0)
    return true;
  if (_owner->superChange > 0 || isChangingModel()) return true;
  return _owner->commonChange > 0 &&
         !(GameOfTheSeasonManager::IsInSeason() && GameSceneManager::GetInstance()->IsUseClientSkill());
}

bool RideManager::Mount(uint32_t rideId) {
  SCRIPTED(Mount, rideId);
  if (!_owner) return false;
  stopRetrying();
  if (isBlocked()) {
    // The player needs no timer, because Update comes back to him once the three seconds are over.
    // For others the repeating timer keeps trying, until Mount or a change of ride_id stops it.
    if (IsPlayer()) {
      mountIn(3);
    } else {
      tempRideId = rideId;
      timerId = TimerHeap::AddTimer(3000, 3000, bind(this, &RideManager::OtherTryAutoMount));
    }
    return false;
  }
  // Comes before the test for the same ride, so the attributes are set to 0 even if nothing else
  // changes. DisMountReq is the counterpart that sets attributes to 1.
  if (IsPlayer() && GameSceneManager::GetInstance()->IsUseClientSkill())
    changeAttributes(GameData::global_params_helper::GetSpiritRemoveAllChangeAttri(), 0);
  if (rideId == _rideId) return false;
  // Zero keeps Update from mounting him while he is up. _rideId must be set before CreateActor,
  // which works out the model from it; the model of a former ride is returned in seatRider.
  dismountTimeStamp = 0;
  _rideId = rideId;
  CreateActor();
  return true;
}

bool RideManager::Dismount(bool send_to_server) {
  SCRIPTED(Dismount, send_to_server);
  // Set even if he was not riding, so each call starts the wait anew: with a wait of 10,
  // dismounting at 50 puts off the next automatic mounting to 60.
  dismountTimeStamp = eng::realTime();
  if (_rideId == 0) return false;
  DestroyActor();
  _rideId = 0;
  if (send_to_server) DisMountReq();
  _owner->TryChangeEffect();
  return true;
}

void RideManager::leaveRide() {
  if (_rideId == 0) return;
  DestroyActor();
  _owner->TryChangeEffect();
  _rideId = 0;
}

// Those that say whether the player may take the form of a battle spirit.
void RideManager::changeAttributes(const Ref<List<int32_t>>& ids, int32_t value) const {
  for (const int32_t id : std::vector(ids->items)) PlayerAvatar::Player()->ChangeAttr(id, value, false);
}

// ---- the server

void RideManager::MountReq() {
  SCRIPTED(MountReq);
  RPC(GameRenderManager::GetInstance()->playerRideVisible() ? up : unvisible_up);
}

void RideManager::DisMountReq() {
  SCRIPTED(DisMountReq);
  // Others stop here, so Dismount(true) on them changes this client alone.
  if (!IsPlayer()) return;
  RPC(GameRenderManager::GetInstance()->playerRideVisible() ? down : unvisible_down);
  if (GameSceneManager::GetInstance()->IsUseClientSkill() && !_owner->IsSwitchScene)
    changeAttributes(GameData::global_params_helper::GetSpiritAddChangeAttri(), 1);
}

void RideManager::RequestDisMountReq() {
  SCRIPTED(RequestDisMountReq);
  if (_rideId != 0) DisMountReq();
}
void RideManager::RPC(uint8_t value) {
  SCRIPTED(RPC, value);
  if (IsPlayer()) _owner->RpcCall("mount_req", {value});
}

// ---- the model

Handle<ACTActor> RideManager::ride() const {
  GETTER(ride);
  return _owner && _owner->actor() ? _owner->actor()->ride() : nullptr;
}

// For other avatars the scripts decide.
bool RideManager::isShown() const {
  if (IsPlayer()) return GameRenderManager::GetInstance()->playerRideVisible();
  const Value shown = _owner->luaScritp ? _owner->luaScritp->member("_playerRideVisible") : Value();
  return !shown.is<bool>() || shown.to<bool>();
}

// Who can't mount yet, as in the form of a battle spirit, has no ride to show: he mounts as soon as he can.
void RideManager::CreateActor() {
  SCRIPTED(CreateActor);
  if (_rideId == 0) return mountIn(0);
  // A calling off counts only if no load is running. If one is, the rider has mounted again since,
  // so the flag is dropped and the model is asked for after all.
  const bool wasCalledOff = std::exchange(_owner->needDestoryRide, false) && !_owner->isRideInLoading;
  if (!isShown() || wasCalledOff) return;
  // Ride 1203 is pet 12 at grade 3. A pet that is not in the table is looked up as a changeling,
  // without its grade.
  const auto pet = int32_t(_rideId / 100), grade = int32_t(_rideId % 100);
  _actorID = GameData::pet::table->ContainsKey(pet) ? pet_helper::GetModelID(pet, grade)
                                                    : GameData::pet_changeling_helper::GetModel(pet);
  // Set before the request: an answer that came at once would clear it, and setting it after that
  // would leave it on.
  _owner->isRideInLoading = true;
  const auto answer = modelRequest_.expect(bind(this, &RideManager::takeModel), &returnToPool);
  GameObjectPoolManager::GetInstance()->CreateActorGameObject(_actorID, answer, false, true);
}

void RideManager::takeModel(ACTActor* model) {
  modelRequest_.take();
  _owner->isRideInLoading = false;
  const bool wasCalledOff = std::exchange(_owner->needDestoryRide, false);
  if (!model) return LoggerHelper::Error(fmt("创建坐骑模型出错，坐骑模型id = {0}找不到对应的模型。", _actorID));
  if (wantsModel(*model, wasCalledOff))
    seatRider(*model);
  else
    returnToPool(model);
}

bool RideManager::wantsModel(const ACTActor& model, bool wasCalledOff) {
  // A model that comes late for an earlier ride has another id, and once DestroyActor has zeroed
  // _actorID a real id no longer matches either.
  if (!_owner->isInWorld || !_owner->actor() || modelIdOf(model) != _actorID) return false;
  if (isChangingModel()) {
    // The same as a dismounting but for DestroyActor: takeModel gives the refused model back, and
    // the stamp lets the mounting be tried again after the usual wait.
    dismountTimeStamp = eng::realTime();
    _rideId = 0;
    DisMountReq();
    _owner->TryChangeEffect();
    return false;
  }
  if (!isShown()) return false;
  if (wasCalledOff) _owner->actor()->animationController->ReturnReady();
  return !wasCalledOff;
}

void RideManager::seatRider(ACTActor& model) {
  // The former ride has to be read before Mount seats the new one; otherwise ride() would give the
  // new model, and that would go back to the pool.
  const Handle<ACTActor> rider = _owner->actor(), former = ride();
  rider->rideController->Mount(&model, !_actorLoaded || IsInBornTime(), InCity());
  noteRideForNextModel(model.ID);
  if (const auto camera = CameraManager::GetInstance()->mainCamera) {
    camera->enabled(false);
    camera->enabled(true);
  }
  model.node().name = fmt("Ride:{0}-{1}-{2}-{3}", _owner->name(), _owner->id, _rideId / 100, _rideId % 100);
  model.SetLayer2(IsPlayer() ? "PhysicMove" : "NotPhysicMove", false);
  model.actorController->alwaysCheckGround = true;
  _owner->UpdateEntityComponents();
  if (former) returnToPool(former.get());
  model.setVisible(rider->isVisible());
  AddBox(&model.node());
  _owner->TryChangeEffect();
}

void RideManager::noteRideForNextModel(int32_t actorId) const {
  if (isChangingModel() && _owner->luaScritp) _owner->luaScritp->set("rideIdWhenLoadingActor", actorId);
}

void RideManager::DestroyActor() {
  SCRIPTED(DestroyActor);
  // Kept in a handle, since ride() no longer gives the model once the rider is off, and the pool
  // gets it last.
  const Handle<ACTActor> model = ride();
  if (!model) {
    _actorID = 0;
    // The model is still on its way, so takeModel is left a note to turn it down.
    if (_owner->isRideInLoading) _owner->needDestoryRide = true;
    return;
  }
  if (IsPlayer() && !isShown()) return;
  _owner->actor()->rideController->Dismount(InCity());
  // If he was hidden and shown as a part of the ride, he has lost the layer on which taps find him.
  _owner->RefreshActorCollidable();
  noteRideForNextModel(0);
  _actorID = 0;
  _owner->UpdateEntityComponents();
  returnToPool(model.get());
}

void RideManager::AddBox(eng::Node* go) {
  SCRIPTED(AddBox, go);
  const auto given = pet_helper::GetBoxSize(int32_t(_rideId / 100));
  const Vec3 size = given && given->size() == 3 ? Vec3((*given)[0], (*given)[1], (*given)[2]) : Vec3(1, 1, 1);
  eng::BoxCollider& box = *go->getOrAdd<eng::BoxCollider>();
  box.size(size);
  // Half the height lifts the box onto the model's origin: a height of 2 gives a centre at 1 and a
  // box from 0 to 2.
  box.centre({0, size.y / 2, 0});
}

// ---- questions

bool RideManager::IsSelf() const {
  SCRIPTED(IsSelf);
  return IsPlayer();
}
bool RideManager::IsPlayer() const {
  SCRIPTED(IsPlayer);
  return _owner && _owner->IsPlayer();
}
bool RideManager::InCity() const {
  SCRIPTED(InCity);
  return true;
}
bool RideManager::IsInBornTime() const {
  SCRIPTED(IsInBornTime);
  // Born at second 1000, an avatar counts as new up to 1003 and no longer at 1004.
  return int64_t(Global::serverTimeStampSecond()) - _owner->born_time < 4;
}
bool RideManager::IsClientScene() const {
  SCRIPTED(IsClientScene);
  return GameSceneManager::GetInstance()->IsInClientMap();
}
bool RideManager::CheckInstanceCanRide() const {
  SCRIPTED(CheckInstanceCanRide);
  return GameData::inst_type_operate_helper::CanRide(GameSceneManager::GetInstance()->curMapType());
}
bool RideManager::CheckRideState() const {
  SCRIPTED(CheckRideState);
  return _owner->stateManager->CanDO(CharacterAction::AUTO_MOUNT_ABLE);
}
bool RideManager::CheckInViewingMode() const {
  SCRIPTED(CheckInViewingMode);
  return DramaManager::GetInstance()->IsInViewingMode();
}
