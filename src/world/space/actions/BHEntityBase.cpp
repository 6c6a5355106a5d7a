/*
 * Carries an action through enter, start, active, finish and exit, and reports its changes of
 * status to the manager that owns it. Each step sets the status first and then calls its hook; the
 * default hooks of start and active call the next step, so a plain action runs from start to exit
 * in a single call chain. _owner is the shared sign of life: Exit clears it, and later calls check
 * it. Next actions therefore have to be triggered before Exit.
 */
#include "world/space/actions/BHEntityBase.h"

#include "core/action_config.h"
#include "core/attempt.h"
#include "engine/world/Collider.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/Scene.h"
#include "world/space/SpaceActionInspectingManager.h"

DESCRIBE(BHEntityBase)

int32_t BHEntityBase::GetID() const {
  SCRIPTED(GetID);
  return _id;
}
int32_t BHEntityBase::GetActionID() const {
  SCRIPTED(GetActionID);
  return _data->id_i;
}
int32_t BHEntityBase::GetStatus() const {
  SCRIPTED(GetStatus);
  return _status;
}
int32_t BHEntityBase::status() const {
  GETTER(status);
  return _status;
}
bool BHEntityBase::IsPersistent() const {
  SCRIPTED(IsPersistent);
  return _isPersistent;
}
Ref<EntityData> BHEntityBase::data() const {
  GETTER(data);
  return _data;
}

// ---- Its life

void BHEntityBase::Enter(int32_t id, const Ref<EntityData>& data, SpaceActionManager* owner) {
  SCRIPTED(Enter, id, data, owner);
  _nextActionEntityId = data->entity_id_i;
  _id = id;
  _data = data;
  _owner = owner;
  _scene = owner->Scene();
  // The manager is told of the status here, so _owner, _id and _data must be set by now.
  ChangeStatus(SpaceActionStatus::ON_ENTER);
  OnEnter();
}

void BHEntityBase::start() {
  // The manager may have ended it between Enter and this first frame.
  if (hasExited()) return;
  _nextActionPosition = node().pos();
  ChangeStatus(SpaceActionStatus::ON_START);
  OnStart();
}

void BHEntityBase::Active() {
  SCRIPTED(Active);
  ChangeStatus(SpaceActionStatus::ON_ACTIVE);
  OnActive();
}

void BHEntityBase::Finish() {
  SCRIPTED(Finish);
  // The status comes before the hook because the hook may run on to Exit; set afterwards, it would
  // overwrite ON_EXIT.
  ChangeStatus(SpaceActionStatus::ON_FINISH);
  OnFinish();
  if (!_isPersistent) Exit();
}

void BHEntityBase::Exit() {
  SCRIPTED(Exit);
  // Goes first, since ChangeStatus reports only while _owner is set. OnExit can still use _owner
  // too, but the timer and listeners are gone by then.
  ChangeStatus(SpaceActionStatus::ON_EXIT);
  stopTimer();
  listeners_.clear();
  attempt("BHEntityBase-OnExit()", [&] { OnExit(); });
  _owner = nullptr;
  enabled(false);
  eng::destroy(&node());
}

void BHEntityBase::ChangeStatus(int32_t status) {
  SCRIPTED(ChangeStatus, status);
  // Setting the same status again isn't reported.
  if (std::exchange(_status, status) != status && _owner) _owner->OnActionStatusChange(_id, _data->id_i, status);
}

void BHEntityBase::OnEnter() { SCRIPTED(OnEnter); }
void BHEntityBase::OnStart() {
  SCRIPTED(OnStart);
  Active();
}
void BHEntityBase::OnActive() {
  SCRIPTED(OnActive);
  Finish();
}
void BHEntityBase::OnFinish() { SCRIPTED(OnFinish); }
void BHEntityBase::OnExit() { SCRIPTED(OnExit); }

// ---- What follows

void BHEntityBase::TriggerNextActions() {
  SCRIPTED(TriggerNextActions);
  if (hasExited()) return;
  if (NeedToInformNextActionsToServer()) return InformNextActionsToServer();
  _owner->AddInspectingCache(SpaceActionInspectingManager::kTriggered, _data->id_i);
  // A negative delay counts as 0; cast directly, -1 would become 4294967295.
  _owner->TriggerNextActions(_data->next_actions_l, _nextActionPosition, _nextActionEntityId,
                             uint32_t(std::max(_data->next_actions_delay_time_i, 0)));
}

bool BHEntityBase::NeedToInformNextActionsToServer() const {
  SCRIPTED(NeedToInformNextActionsToServer);
  return !_scene->IsClientScene() && _data->action_type_i != EntityActionType::SERVER &&
         _data->is_finish_inform_sever_i > 0;
}

void BHEntityBase::InformNextActionsToServer() const {
  SCRIPTED(InformNextActionsToServer);
  PlayerAvatar::Player()->ListRpcCall("space_action_req", int32_t(action_config::ACTION_TRIGGER_NEXT_ACTIONS),
                                      {_data->id_i});
}

void BHEntityBase::startActions(const Text& actionIdList) {
  if (_owner) _owner->CreateActions(actionIdList, node().pos(), 0);
}

void BHEntityBase::startTimer(uint32_t afterMs, int32_t everyMs, const Callback<void()>& handler) {
  stopTimer();
  timer_ = TimerHeap::AddTimer(afterMs, everyMs, handler);
}

// Zeroing timer_ keeps an id that is over from being deleted again later.
void BHEntityBase::stopTimer() { TimerHeap::DelTimer(std::exchange(timer_, 0)); }

// ---- Its region

void BHEntityBase::turnAsRecorded() { node().localEuler(ActionEntitiesUtils::StringToVector3(_data->rotation_pos_l)); }

Vec3 BHEntityBase::boxSize() const {
  return _data->boxSize.isEmpty() ? Vec3::one : ActionEntitiesUtils::StringToVector3(_data->boxSize);
}

Vec3 BHEntityBase::wholeBoxSize() const {
  if (_data->boxSize.isEmpty()) return Vec3::one;
  // Unlike StringToVector3, this skips empty items: "2,,3,4" gives 2 by 3 by 4.
  const List<int32_t> size(ActionEntitiesUtils::numbers(_data->boxSize));
  return {float(size[0]), float(size[1]), float(size[2])};
}

void BHEntityBase::addTrigger(Vec3 size) {
  eng::BoxCollider* box = node().add<eng::BoxCollider>();
  box->trigger = true;
  box->size(size);
}

bool BHEntityBase::isInBox(const Entity& entity) const {
  // A box 1 by 1 on the ground, turned by 45 degrees, has bounds about 1.41 wide, so a point
  // beyond its sides can still count as inside.
  return Handle(node().get<eng::BoxCollider>())->bounds().contains(entity.position());
}
