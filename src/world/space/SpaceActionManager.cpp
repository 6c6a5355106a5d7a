/*
 * Turns records of the space data into running actions on nodes of their own, and keeps two books
 * on them: the running instances by id, and for each record the ids still running with the number
 * of starts. OnEnter fetches the data and builds the parent node first, since CreateAction needs
 * both. A start passes through mayStart, placeOfAction and the action's own Enter; status reports
 * come back through OnActionStatusChange, which strikes an exited action from the books. OnExit
 * ends everything, and isOver_ then blocks further starts.
 */
#include "world/space/SpaceActionManager.h"

#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "developer/inspectors/attach.h"
#include "engine/layers.h"
#include "events/SpaceActionEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/ground/TessikSceneUtils.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/Scene.h"
#include "world/scenes/SpaceSystemAdapter.h"
#include "world/space/actions/timerActions.h"
#include "world/space/InstanceDefine.h"
#include "world/space/SpaceActionInspectingManager.h"
#include "world/space/SpaceData.h"

DESCRIBE(InstanceDefine, SpaceActionManager)

SpaceActionManager::SpaceActionManager(::Scene* scene) : SceneManager(scene) {}
SpaceActionManager::~SpaceActionManager() = default;

Handle<Scene> SpaceActionManager::Scene() const {
  GETTER(Scene);
  return _scene;
}

void SpaceActionManager::OnEnter() {
  SCRIPTED(OnEnter);
  // Made before CreateSpaceSetting, which attaches it to the parent node, and before the first
  // action, whose creation is recorded in it.
  _spaceActionInspectingCache = make<SpaceActionInspectingManager>();
  _spaceData = _scene->GetSpaceData();
  CreateSpaceSetting();
  CreateSetBeginStateAction();
}

// The former nodes must go at once: with a deferred removal, find would return the same node again
// and the loop would not end.
void SpaceActionManager::CreateSpaceSetting() {
  SCRIPTED(CreateSpaceSetting);
  while (eng::Node* former = eng::find(ACTION_ENTITIES)) eng::destroyNow(former);
  _spaceSettingObj = eng::create(ACTION_ENTITIES);
  _spaceSettingObj->layer = eng::layerOf("SpaceAction");
  if (_spaceActionInspectingCache) attachInspectors(*_spaceActionInspectingCache, *_spaceSettingObj);
}

void SpaceActionManager::OnExit() {
  SCRIPTED(OnExit);
  // The actions end while the cache and the data are still there, so an ON_EXIT reported meanwhile
  // can still be recorded.
  TerminateAllActions();
  if (const auto cache = std::exchange(_spaceActionInspectingCache, nullptr)) cache->Exit();
  _spaceData = nullptr;
  _spaceSettingObj = nullptr;
}

// ---- Records

Ref<EntityData> SpaceActionManager::GetEntityData(int32_t actionId) const {
  SCRIPTED(GetEntityData, actionId);
  const Ref<EntityData> record = _spaceData->entities->entityDic->entries.get(actionId);
  if (!record)
    LoggerHelper::Error(
        fmt("获取行为失败，space名为{0}不包含id为{1}的行为。", _spaceData->globalParams->spacename.view(), actionId));
  return record;
}

bool SpaceActionManager::EntityDataContians(int32_t actionId) const {
  SCRIPTED(EntityDataContians, actionId);
  return _spaceData->entities->entityDic->entries.has(actionId);
}

Ref<EntityData> SpaceActionManager::firstOfType(std::string_view type) const {
  for (const Ref<EntityData>& record : _spaceData->entities->entityList)
    if (record->type == type) return record;
  return nullptr;
}

bool SpaceActionManager::IsDelaySetBeginStateActionIsClientAction() const {
  SCRIPTED(IsDelaySetBeginStateActionIsClientAction);
  const auto record = firstOfType(EntityType::DELAY_SET_BEGIN_STATE_ACTION);
  return record && record->action_type_i == EntityActionType::CLIENT;
}

// The loop goes on after a match, so a later win or lose record overrides an earlier one; without
// either the answer is false.
bool SpaceActionManager::IsPassWinOrPassLoseIsClientAction() const {
  SCRIPTED(IsPassWinOrPassLoseIsClientAction);
  bool isClients = false;
  for (const Ref<EntityData>& record : _spaceData->entities->entityList)
    if (record->type == EntityType::PASS_WIN_ACTION || record->type == EntityType::PASS_LOSE_ACTION)
      isClients = record->action_type_i == EntityActionType::CLIENT;
  return isClients;
}

// ---- Starting

bool SpaceActionManager::mayStart(const EntityData& record, bool fromServer) const {
  const int32_t count = GetTriggeredCount(record.id_i);
  // A limit below 1 means no limit. With a limit of 2, the counts 0 and 1 pass and 2 is refused.
  // Ended instances count too, since ending one leaves triggeredCount as it is.
  if (record.max_trig_num_i >= 1 && count >= record.max_trig_num_i) {
    LoggerHelper::Debug(
        fmt("行为id = {0}已被激活过{1}次，超过最大次数{2}。", record.id_i, count, record.max_trig_num_i));
    return false;
  }
  // A CLIENT record may be started from either side, a SERVER_TO_CLIENT one only at the server's
  // request; any other authority is refused.
  return record.action_type_i == EntityActionType::CLIENT ||
         (fromServer && record.action_type_i == EntityActionType::SERVER_TO_CLIENT);
}

// Gives the record's own position for a fixed origin, the shifted place of the trigger for
// AtTrigger, and the zero vector for other origins. The offset is in hundredths: "150,-200" moves
// the place by 1.5 along x and by -2 along z.
static Vec3 placeOfAction(const EntityData& record, Vec3 triggeredAt) {
  if (record.origin_point_type_i == OriginPointType::Fixed) return record.position();
  if (record.origin_point_type_i != OriginPointType::AtTrigger) return {};
  Vec3 place = triggeredAt;
  if (!record.origin_point_args_l.isEmpty()) {
    const List<float> offset(ActionEntitiesUtils::numbers<float>(record.origin_point_args_l));
    place += Vec3(offset[0] * 0.01f, 0, offset[1] * 0.01f);
  }
  // The height is looked up after the shift, so it belongs to the moved place and not to that of
  // the trigger.
  place.y = TessikSceneUtils::GetGoundYPosition(place);
  return place;
}

int32_t SpaceActionManager::CreateAction(int32_t actionId, Vec3 position, uint32_t entityId, bool fromServer) {
  SCRIPTED(CreateAction, actionId, position, entityId, fromServer);
  // isOver_ is tested before the lookup, because OnExit clears _spaceData, which GetEntityData
  // dereferences.
  const Ref<EntityData> record = isOver_ ? nullptr : GetEntityData(actionId);
  return record ? CreateAction(record, position, entityId, fromServer) : 0;
}

int32_t SpaceActionManager::CreateAction(const Ref<EntityData>& data, Vec3 position, uint32_t entityId,
                                         bool fromServer) {
  SCRIPTED(CreateAction, data, position, entityId, fromServer);
  // Refused before anything is made, so such a start leaves no node, uses up no id and isn't
  // counted.
  if (isOver_ || !mayStart(*data, fromServer)) return 0;
  const Type* actionClass = SpaceSystemAdapter::GetEntityTypeRuntimeBehaviourMap()->entries.get(data->type.view());
  if (!actionClass) {
    LoggerHelper::Error(fmt("The client has no action for {0}.", data->objectName()));
    return 0;
  }
  Vec3 place;
  // The place is worked out before the node exists, so a record whose place fails leaves no empty
  // node behind.
  if (!attempt(data->objectName(), [&] { place = placeOfAction(*data, position); })) return 0;

  eng::Node* node = eng::create(data->objectName(), _spaceSettingObj.get());
  node->layer = eng::layerOf("SpaceAction");
  node->pos(place);
  // Each instance gets its own copy, so its entity id and node don't overwrite those of another
  // instance of the same record.
  const Ref<EntityData> record = data->Clone();
  record->entity_id_i = entityId;
  record->editorObj = node;
  // Incremented before use, which keeps 0 free to mean that nothing was started.
  const int32_t id = ++lastId_;
  const Handle<BHEntityBase> action = cast<BHEntityBase>(node->add(*actionClass));
  attachInspectors(*action);
  // An exception from Enter stops here. The action is still entered in both books below, so
  // TerminateActions can reach it, and the attempt uses up one of the record's allowed starts.
  try {
    action->Enter(id, record, this);
  } catch (const std::exception&) {
    LoggerHelper::Error("Action Enter Error:" + currentErrorMessage());
  }
  _spaceActionDict.set(id, action);
  ActionCounter& counter = _actionCounterList.getOrAdd(record->id_i);
  counter.running.push_back(id);
  counter.triggeredCount++;
  return id;
}

void SpaceActionManager::CreateActions(const Text& actionIdList, Vec3 position, uint32_t entityId) {
  SCRIPTED(CreateActions, actionIdList, position, entityId);
  // Empty pieces are dropped: "3,,4," starts 3 and then 4, and an empty list starts nothing. Each
  // piece is checked by mayStart on its own, so one refusal doesn't stop the rest.
  for (const std::string& actionId : splitNonEmpty(actionIdList.view(), ","))
    CreateAction(parse<int32_t>(actionId), position, entityId, false);
}

void SpaceActionManager::TriggerNextActions(const Text& actionIdList, Vec3 position, uint32_t entityId,
                                            uint32_t nextActionDelayTime) {
  SCRIPTED(TriggerNextActions, actionIdList, position, entityId, nextActionDelayTime);
  if (nextActionDelayTime == 0) return CreateActions(actionIdList, position, entityId);
  if (isOver_) return;
  // The number is bound into the callback so that startDelayed can strike its own entry.
  // TerminateAllActions cancels the timers that are still listed.
  const int32_t delayId = ++lastDelayId_;
  const auto start = bind(this, &SpaceActionManager::startDelayed).with(delayId, actionIdList, position, entityId);
  delayTimers_.set(delayId, TimerHeap::AddTimer(nextActionDelayTime, 0, start));
}

void SpaceActionManager::startDelayed(int32_t delayId, const Text& actionIdList, Vec3 position, uint32_t entityId) {
  // This timer has fired, so its entry goes before the actions start; what stays in delayTimers_
  // is still pending.
  delayTimers_.remove(delayId);
  CreateActions(actionIdList, position, entityId);
}

// Starts with a zero position, entity id 0 and no server request, so mayStart lets only a CLIENT
// record through. If the first record is refused, later ones of the type aren't tried.
void SpaceActionManager::startFirstOfType(std::string_view type) {
  if (const auto record = firstOfType(type)) CreateAction(record, {}, 0, false);
}
void SpaceActionManager::CreateSetBeginStateAction() {
  SCRIPTED(CreateSetBeginStateAction);
  startFirstOfType(EntityType::SET_BEGIN_STATE_ACTION);
}
void SpaceActionManager::CreateDelaySetBeginStateAction() {
  SCRIPTED(CreateDelaySetBeginStateAction);
  startFirstOfType(EntityType::DELAY_SET_BEGIN_STATE_ACTION);
}
void SpaceActionManager::CreateDelaySetEndStateAction() {
  SCRIPTED(CreateDelaySetEndStateAction);
  startFirstOfType(EntityType::DELAY_SET_END_STATE_ACTION);
}
void SpaceActionManager::CreatePassWinAction() {
  SCRIPTED(CreatePassWinAction);
  startFirstOfType(EntityType::PASS_WIN_ACTION);
}
void SpaceActionManager::CreatePassLoseAction() {
  SCRIPTED(CreatePassLoseAction);
  startFirstOfType(EntityType::PASS_LOSE_ACTION);
}

// Catches up with timers that began earlier. With 2000 ms gone, a timer of 5000 ms is created and
// then set to the remaining 3000, while one of 2000 ms or less is left out because it would
// already be over. A negative goneTime does nothing.
void SpaceActionManager::CreateClientSceneAction(int32_t goneTime) {
  SCRIPTED(CreateClientSceneAction, goneTime);
  if (goneTime < 0) return;
  // Walks a copy, since starting an action runs other code that could change the public list.
  for (const int32_t actionId : std::vector(clientSceneActions)) {
    // EntityDataContians is asked first because a space needn't have all the listed ids, and
    // GetEntityData would log an error for each one it lacks.
    const auto record = EntityDataContians(actionId) ? cast<EntityTimerActionData>(GetEntityData(actionId)) : nullptr;
    if (!record || record->time_type_i != 0) continue;
    const int32_t duration = parse<int32_t>(record->time_type_args_l.view());
    if (duration <= goneTime) continue;
    const int32_t id = CreateAction(actionId, {}, PlayerAvatar::Player()->id, false);
    // A refused start returns 0, which is no action's id, so the lookup finds nothing and the
    // reset is skipped.
    if (const auto timer = cast<BHEntityTimerAction>(_spaceActionDict.get(id).get())) {
      timer->data()->time_type_args_l = toText(duration - goneTime);
      timer->ResetTime(duration - goneTime);
    }
  }
}

// Looks at starts and not at running instances, so it stays true after the action has ended, until
// TerminateAllActions clears the counters.
bool SpaceActionManager::ExistAction(int32_t actionId) const {
  SCRIPTED(ExistAction, actionId);
  return GetTriggeredCount(actionId) > 0;
}

int32_t SpaceActionManager::GetTriggeredCount(int32_t actionId) const {
  SCRIPTED(GetTriggeredCount, actionId);
  const ActionCounter* counter = _actionCounterList.tryGet(actionId);
  return counter ? counter->triggeredCount : 0;
}

// ---- Ending

void SpaceActionManager::DeleteAction(int32_t id) {
  SCRIPTED(DeleteAction, id);
  // Only tells the action to exit. The books change when ON_EXIT arrives at OnActionStatusChange;
  // an unknown id is ignored.
  if (const Handle<BHEntityBase> action = _spaceActionDict.get(id)) action->Exit();
}

bool SpaceActionManager::TerminateActions(int32_t actionId) {
  SCRIPTED(TerminateActions, actionId);
  ActionCounter* counter = _actionCounterList.tryGet(actionId);
  if (!counter || counter->running.empty()) return false;
  // The running list is emptied before the first Exit, because an exit can come back through
  // RemoveFromSpaceActionList and erase from that list during the walk. The ids 4, 7, 9 are ended
  // as 9, 7, 4.
  const std::vector<int32_t> ids = std::exchange(counter->running, {});
  for (auto id = ids.rbegin(); id != ids.rend(); ++id) DeleteAction(*id);
  return true;
}

void SpaceActionManager::TerminateAllActions() {
  SCRIPTED(TerminateAllActions);
  // Keeps this object alive to the end of the method, even if an ending action leads to the
  // release of the last other reference.
  const Ref<SpaceActionManager> alive = this;
  // Set before anything ends, so an action that triggers its next ones while exiting can't start
  // them.
  isOver_ = true;
  for (const auto& [delayId, timer] : std::exchange(delayTimers_, {})) TimerHeap::DelTimer(timer);
  // Walks a copy of the counters, since the exits call back into this object; TerminateActions
  // still works on the real ones.
  for (const auto& [actionId, counter] : OrderedMap(_actionCounterList)) TerminateActions(actionId);
  _actionCounterList.clear();
  _spaceActionDict.clear();
}

void SpaceActionManager::RemoveFromSpaceActionList(int32_t id) {
  SCRIPTED(RemoveFromSpaceActionList, id);
  // The handle is fetched before its entry is removed, because the action itself names the record
  // whose counter lists this id. An id no longer known changes nothing, and triggeredCount is left
  // as it is.
  const Handle<BHEntityBase> action = _spaceActionDict.get(id);
  _spaceActionDict.remove(id);
  if (ActionCounter* counter = action ? _actionCounterList.tryGet(action->GetActionID()) : nullptr)
    std::erase(counter->running, id);
}

void SpaceActionManager::OnActionStatusChange(int32_t id, int32_t actionId, int32_t status) {
  SCRIPTED(OnActionStatusChange, id, actionId, status);
  if (status == SpaceActionStatus::ON_ENTER) {
    _scene->OnCreateAction(id, actionId);
    AddInspectingCache(SpaceActionInspectingManager::kCreated, actionId);
  } else if (status == SpaceActionStatus::ON_FINISH) {
    // A finish is only announced to the listeners of conditions. The instance stays in the books
    // until it reports ON_EXIT.
    EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, InstanceDefine::COND_TYPE_ACTION,
                                  toText(actionId));
  } else if (status == SpaceActionStatus::ON_EXIT) {
    RemoveFromSpaceActionList(id);
    AddInspectingCache(SpaceActionInspectingManager::kDestroyed, actionId);
  }
}

void SpaceActionManager::AddInspectingCache(int32_t type, int32_t actionId) {
  SCRIPTED(AddInspectingCache, type, actionId);
  // Without a cache, as before OnEnter and after OnExit, the event is dropped.
  if (_spaceActionInspectingCache) _spaceActionInspectingCache->AddInspectingCache(type, actionId);
}
