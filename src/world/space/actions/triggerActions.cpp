/*
 * Watches boxes and conditions and starts actions when they are entered, left or met. A region
 * trigger keeps the ids inside its box and times one creature at a time: collider callbacks and
 * life events change the sets and waitsFor_, accept picks the creature, and OnActive fires at once
 * or through a timer. A condition trigger hands events to its condition object and fires when that
 * says yes. The transport box times the player and asks for another instance, and the wall builds
 * its collider and finishes. Regions and transports act only where isWatchedHere allows it.
 */
#include "world/space/actions/triggerActions.h"

#include "actor/ACTActor.h"
#include "engine/layers.h"
#include "engine/world/Collider.h"
#include "events/BattleUIEvents.h"
#include "events/EntityEvents.h"
#include "events/SpaceActionEvents.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "world/entities/DummyManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/Scene.h"
#include "world/space/actionNotices.h"
#include "world/space/spaceConditions.h"
#include "world/space/SpaceNoticeActionManager.h"

DESCRIBE(BHEntityRegionTriggerAction, BHEntityCondTriggerAction, BHEntityTransportAction, BHEntityCountercheckAction)

// A transformed creature has two models in one place. Only its own stands for it.
static EntityCreature* creatureBehind(const eng::Collider& collider) {
  // The result is null for a node without an actor and for an owner that is no creature, so
  // callers must test it.
  const ACTActor* actor = collider.node().get<ACTActor>();
  EntityCreature* creature = actor ? cast<EntityCreature>(actor->owner()) : nullptr;
  return creature && creature->actor() == actor ? creature : nullptr;
}

// Where the server runs the space, it watches all regions but the client's own.
static bool isWatchedHere(const BHEntityBase& action) {
  return action._scene->IsClientScene() || action._data->action_type_i == EntityActionType::CLIENT;
}

// ---- A region

void BHEntityRegionTriggerAction::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}

void BHEntityRegionTriggerAction::OnStart() {
  SCRIPTED(OnStart);
  CreateBoxCollider();
  // Death, revival and removal can change who counts without a crossing of the box's edge, so they
  // are listened for beside the collider callbacks.
  listeners_.listen(EntityEvents::ON_DEATH, bind(this, &Self::onCreatureDead));
  listeners_.listen(EntityEvents::ON_RELIVE, bind(this, &Self::onCreatureRevived));
  listeners_.listen(EntityEvents::ON_LEAVE_WORLD, bind(this, &Self::onCreatureGone));
}

void BHEntityRegionTriggerAction::CreateBoxCollider() {
  SCRIPTED(CreateBoxCollider);
  turnAsRecorded();
  addTrigger(boxSize());
}

void BHEntityRegionTriggerAction::triggerEnter(eng::Collider& other) {
  if (hasExited()) return;
  EntityCreature* creature = creatureBehind(other);
  // A parked dummy has kept its place in inside_, so its return only takes the mark off and leaves
  // a running wait alone.
  if (creature && parkedInside_.remove(creature->id)) return;  // only the camera had left it
  if (creature && inside_.has(creature->id)) return;           // it has only changed clothes
  if (creature && qualifies(*creature)) inside_.add(creature->id);
  // For an exit trigger the wait counts the time outside. Only the return of the one it counts
  // ends it; others may enter meanwhile.
  if (data()->trig_type_i == REGION_TRIGER_TYPE_EXIT && creature && creature->id == waitsFor_) endWait();
  if (data()->trig_type_i == REGION_TRIGER_TYPE_STAY) beginWith(other);
}

void BHEntityRegionTriggerAction::triggerLeave(eng::Collider& other) {
  const EntityCreature* creature = creatureBehind(other);
  if (hasExited() || !creature) return;
  // The old stay must end before a new wait begins. The other way round, endStayOf would find the
  // leaver's id in waitsFor_ and stop the timer just started.
  leave(creature->id);
  if (data()->trig_type_i == REGION_TRIGER_TYPE_EXIT) beginWith(other);
}

// Creatures die and go anywhere on the map.
bool BHEntityRegionTriggerAction::concerns(uint32_t id) const {
  // The one an exit trigger waits for is outside and in neither set, so waitsFor_ is asked too.
  return inside_.has(id) || parkedInside_.has(id) || waitsFor_ == id;
}
bool BHEntityRegionTriggerAction::wantsStay() const { return data()->trig_type_i == REGION_TRIGER_TYPE_STAY; }

// A body holds no place, but lies in the box: whoever is revived there doesn't enter again, and his stay begins anew.
void BHEntityRegionTriggerAction::onCreatureDead(uint32_t id) {
  if (wantsStay() && concerns(id)) endStayOf(id);
}
void BHEntityRegionTriggerAction::onCreatureRevived(uint32_t id) {
  const auto creature = EntityCreature::find(id);
  // The dead creature has kept its place in inside_. Its new stay begins only if the trigger has a
  // stay time and nobody else is being timed.
  if (creature && inside_.has(id) && wantsStay() && data()->trig_type_arg_i != 0 && waitsFor_ == 0)
    beginStay(*creature);
}
void BHEntityRegionTriggerAction::onCreatureGone(uint32_t id) {
  // A parked dummy keeps its place and its wait, and is only marked for its return. Anyone else
  // who goes is taken out as if he had left the box.
  if (DummyManager::GetInstance()->isParked(id)) {
    if (inside_.has(id)) parkedInside_.add(id);
  } else if (concerns(id)) {
    leave(id);
  }
}

void BHEntityRegionTriggerAction::leave(uint32_t id) {
  inside_.remove(id);
  parkedInside_.remove(id);
  endStayOf(id);
}

// The wait ends with the one who began it. Another one who is still inside begins anew.
void BHEntityRegionTriggerAction::endStayOf(uint32_t id) {
  // If the timer counts creature 7, the end of 9's stay returns here, and 7's wait runs on.
  if (waitsFor_ != 0 && waitsFor_ != id) return;
  // This is read before endWait, which sets waitsFor_ to 0.
  const bool hasWaited = waitsFor_ != 0;
  endWait();
  if (!hasWaited || !wantsStay()) return;
  // The loop walks a copy, so the set may change while actions start. If 7 dies with 9 and 12
  // inside, the first living one gets a full new wait, and the test of waitsFor_ then passes over
  // the other.
  for (const uint32_t next : OrderedSet(inside_))
    if (const auto creature = EntityCreature::find(next); creature && !creature->IsDeath() && waitsFor_ == 0)
      beginStay(*creature);
}

void BHEntityRegionTriggerAction::beginStay(const EntityCreature& creature) {
  TriggerCurrentActions();
  if (accept(creature)) Active();
}

void BHEntityRegionTriggerAction::endWait() {
  waitsFor_ = 0;
  // The actions of the wait and its timer must end together. Otherwise a stopped wait would leave
  // its actions running, or the timer would still fire.
  DeleteCurrActions();
  DelTriggerTimes();
  if (wantsStay()) EventDispatcher::TriggerEvent(BattleUIEvents::HIDE_PROGRESSBAR_INFOMATION);
}

void BHEntityRegionTriggerAction::beginWith(eng::Collider& collider) {
  // One timer serves the whole box, so whoever comes while another is being timed doesn't begin a
  // wait. He stays in inside_, from where endStayOf can take him up later.
  if (waitsFor_ != 0) return;
  TriggerCurrentActions();
  if (CheckTriggerEntityType(&collider)) Active();
}

bool BHEntityRegionTriggerAction::CheckTriggerEntityType(eng::Collider* collider) {
  SCRIPTED(CheckTriggerEntityType, collider);
  EntityCreature* creature = creatureBehind(*collider);
  return creature && qualifies(*creature) && accept(*creature);
}

bool BHEntityRegionTriggerAction::accept(const EntityCreature& creature) {
  creatureId_ = creature.id;
  // Where the server watches this region, the creature is noted but refused, so the caller doesn't
  // activate the trigger.
  if (!isWatchedHere(*this)) return false;
  // The exchange sets the flag and gives its old value, so only the first accepted creature sets
  // the position here. TriggerOnce brings it up to date before the next actions start.
  if (!std::exchange(isHasPostion, true)) _nextActionPosition = creature.position();
  _nextActionEntityId = creature.id;
  return true;
}

bool BHEntityRegionTriggerAction::qualifies(EntityCreature& creature) const {
  const int32_t kind = data()->trig_qualification_i;
  const Text& arguments = data()->trig_qualificationArg_l;
  if (kind == REGION_TRIGER_TYPE_AVATAR) return IsOrBelongsToAvatar(&creature);
  if (kind == REGION_TRIGER_TYPE_MONSTER) return IsOrBelongsToMonster(&creature);
  if (kind == REGION_TRIGER_TYPE_PLAYER_AVATAR) return IsOrBelongsToPlayer(&creature);
  // The camp argument is read as one number, while the monster kind below takes a list of ids. A
  // kind that isn't known lets nobody qualify.
  if (kind == REGION_TRIGER_TYPE_CAMP_ID) return creature.map_camp_id == parse<int32_t>(arguments.view());
  const auto monster = cast<EntityMonsterBase>(&creature);
  return kind == REGION_TRIGER_TYPE_MONSTRID && monster && ActionEntitiesUtils::lists(arguments, monster->monster_id());
}

// This test and the two after it look at the creature's own class. An owner isn't looked up.
bool BHEntityRegionTriggerAction::IsOrBelongsToAvatar(EntityCreature* creature) const {
  SCRIPTED(IsOrBelongsToAvatar, creature);
  return cast<EntityAvatar>(creature);
}
bool BHEntityRegionTriggerAction::IsOrBelongsToMonster(EntityCreature* creature) const {
  SCRIPTED(IsOrBelongsToMonster, creature);
  return cast<EntityMonsterBase>(creature);
}
bool BHEntityRegionTriggerAction::IsOrBelongsToPlayer(EntityCreature* creature) const {
  SCRIPTED(IsOrBelongsToPlayer, creature);
  return cast<PlayerAvatar>(creature);
}

void BHEntityRegionTriggerAction::TriggerCurrentActions() {
  SCRIPTED(TriggerCurrentActions);
  // Without a stay time there is no wait that these actions could run beside.
  if (data()->trig_type_arg_i != 0) startActions(data()->trig_curr_actions_l);
}

void BHEntityRegionTriggerAction::DeleteCurrActions() {
  SCRIPTED(DeleteCurrActions);
  for (const int32_t actionId : ActionEntitiesUtils::numbers(data()->trig_curr_actions_l))
    if (_owner) _owner->TerminateActions(actionId);
}

bool BHEntityRegionTriggerAction::IsReachTriggeredCount() const {
  SCRIPTED(IsReachTriggeredCount);
  // A close_flag_i of 0 or less sets no limit. With 2, the second firing brings the count to 2 and
  // closes the trigger.
  return data()->close_flag_i >= 1 && _currentTriggeredCount >= data()->close_flag_i;
}

void BHEntityRegionTriggerAction::OnActive() {
  SCRIPTED(OnActive);
  if (IsReachTriggeredCount()) return;
  ShowNotice();
  if (data()->trig_type_arg_i != 0)
    TriggerTimes();
  else
    TriggerOnce();
}

void BHEntityRegionTriggerAction::ShowNotice() const {
  SCRIPTED(ShowNotice);
  if (data()->is_can_trigger_notice_i == ShowNoticeType::SHOW_UNNOTICE) return;
  // A stay of 5 passes 4 to the notice, and a stay of 0 or less passes -1.
  SpaceNoticeActionManager::Instance()->AddSystemNotice(
      progressNotice(*data(), std::max(data()->trig_type_arg_i, 0) - 1));
}

void BHEntityRegionTriggerAction::TriggerTimes() {
  SCRIPTED(TriggerTimes);
  // accept has set creatureId_ just before activation, and from here on the wait belongs to that
  // creature.
  waitsFor_ = creatureId_;
  // A negative stay becomes 0, as the cast to unsigned would turn -1 into 4294967295. The stay is
  // passed twice, so that the trigger fires again after each further stay.
  const int32_t stay = std::max(data()->trig_type_arg_i, 0);
  startTimer(uint32_t(stay), stay, bind(this, &Self::OnTriggerTimesClock));
}
void BHEntityRegionTriggerAction::OnTriggerTimesClock() {
  SCRIPTED(OnTriggerTimesClock);
  TriggerOnce();
}
void BHEntityRegionTriggerAction::DelTriggerTimes() {
  SCRIPTED(DelTriggerTimes);
  stopTimer();
}

void BHEntityRegionTriggerAction::TriggerOnce() {
  SCRIPTED(TriggerOnce);
  // If the creature is no longer found, the next actions get the last position known.
  if (const auto creature = EntityCreature::find(creatureId_)) _nextActionPosition = creature->position();
  TriggerNextActions();
  DeleteCurrActions();
  _currentTriggeredCount++;
  if (IsReachTriggeredCount()) Finish();
}

void BHEntityRegionTriggerAction::OnFinish() {
  SCRIPTED(OnFinish);
  Exit();
}

// ---- A condition

void BHEntityCondTriggerAction::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}

void BHEntityCondTriggerAction::OnStart() {
  SCRIPTED(OnStart);
  // An event type without a condition gives null. The action then listens to nothing and doesn't
  // fire.
  const Ref<SpaceConditionBase> condition = space_condition_helper::CreateSpaceCondition(data()->event_type_i);
  if (!condition) return;
  // The condition reads its record before the listeners are added, so no event can reach it
  // without its ids and counts.
  condition->Enter(data());
  _condition = condition;
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_Cond, bind(this, &Self::CheckIsTarget));
  listeners_.listen(SpaceActionEvents::SpaceActionEvents_Cond2, bind(this, &Self::CheckIsTarget2));
  // Some conditions hold without an event, so they are asked once at the start.
  if (condition->IsSatisfy()) Active();
}

void BHEntityCondTriggerAction::CheckIsTarget(int32_t type, const std::string& targetIds) {
  SCRIPTED(CheckIsTarget, type, targetIds);
  // The extra Ref keeps the condition alive through the call, even if the field is emptied
  // meanwhile.
  if (_condition && type == data()->event_type_i && Ref(_condition)->IsSatisfyWithParams(targetIds)) Active();
}

void BHEntityCondTriggerAction::CheckIsTarget2(int32_t type, uint32_t entityId, uint32_t monsterId) {
  SCRIPTED(CheckIsTarget2, type, entityId, monsterId);
  if (_condition && type == data()->event_type_i && Ref(_condition)->IsSatisfyWithParams2(entityId, monsterId))
    Active();
}

bool BHEntityCondTriggerAction::IsReachTriggeredCount() const {
  SCRIPTED(IsReachTriggeredCount);
  return data()->close_flag_i >= 1 && _currentTriggeredCount >= data()->close_flag_i;
}

void BHEntityCondTriggerAction::OnActive() {
  SCRIPTED(OnActive);
  if (!IsReachTriggeredCount()) TriggerOnce();
}

void BHEntityCondTriggerAction::TriggerOnce() {
  SCRIPTED(TriggerOnce);
  // The next actions start at the player's place and with his id, whoever caused the event.
  const Ref<Entity> player = TessikWorld::Player();
  _nextActionPosition = player->position();
  _nextActionEntityId = player->id;
  TriggerNextActions();
  _currentTriggeredCount++;
  // The next firing needs the full count again. This comes before Finish, which leads through Exit
  // to an empty _condition.
  _condition->ResetTriggerCount();
  if (IsReachTriggeredCount()) Finish();
}

void BHEntityCondTriggerAction::OnFinish() {
  SCRIPTED(OnFinish);
  Exit();
}

void BHEntityCondTriggerAction::OnExit() {
  SCRIPTED(OnExit);
  // The field is emptied first, so a late event or a second exit finds no condition.
  if (const auto condition = std::exchange(_condition, nullptr)) condition->Exit();
}

// ---- A way to another instance

void BHEntityTransportAction::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}

void BHEntityTransportAction::OnStart() {
  SCRIPTED(OnStart);
  CreateBoxCollider();
}

void BHEntityTransportAction::CreateBoxCollider() {
  SCRIPTED(CreateBoxCollider);
  turnAsRecorded();
  addTrigger(boxSize());
}

bool BHEntityTransportAction::CheckTriggerEntityType(eng::Collider* collider) const {
  SCRIPTED(CheckTriggerEntityType, collider);
  return IsOrBelongsToPlayer(creatureBehind(*collider)) && isWatchedHere(*this);
}
bool BHEntityTransportAction::IsOrBelongsToPlayer(EntityCreature* creature) const {
  SCRIPTED(IsOrBelongsToPlayer, creature);
  return cast<PlayerAvatar>(creature);
}

void BHEntityTransportAction::triggerEnter(eng::Collider& other) {
  if (hasExited() || !CheckTriggerEntityType(&other)) return;
  StartTimer();
  Active();
}

void BHEntityTransportAction::triggerLeave(eng::Collider& other) {
  // Leaving early stops the timer, and the next entry starts the full time again.
  if (!hasExited() && CheckTriggerEntityType(&other)) DelTimer();
}

void BHEntityTransportAction::StartTimer() {
  SCRIPTED(StartTimer);
  // A negative time becomes 0 before the unsigned cast. The 0 after it stands where a region
  // trigger passes its interval, as one stay makes one request.
  startTimer(uint32_t(std::max(data()->time, 0)), 0, bind(this, &Self::Transport));
}
void BHEntityTransportAction::DelTimer() {
  SCRIPTED(DelTimer);
  stopTimer();
}

void BHEntityTransportAction::Transport() {
  SCRIPTED(Transport);
  MissionManager::Instance()->RequsetEnterMission(data()->transport_instance_id, false);
}

void BHEntityTransportAction::OnActive() { SCRIPTED(OnActive); }
void BHEntityTransportAction::OnFinish() {
  SCRIPTED(OnFinish);
  Exit();
}

// ---- A wall

void BHEntityCountercheckAction::OnEnter() {
  SCRIPTED(OnEnter);
  _isPersistent = true;
}

void BHEntityCountercheckAction::OnStart() {
  SCRIPTED(OnStart);
  addTrigger(wholeBoxSize());
  Active();
}

void BHEntityCountercheckAction::OnActive() {
  SCRIPTED(OnActive);
  const Vec3 angles = ActionEntitiesUtils::StringToVector3(data()->rotation_pos_l);
  obj = eng::create("Cube", &node());
  obj->layer = eng::layerOf("Wall");
  obj->localEuler(angles);
  obj->add<eng::MeshCollider>()->mesh(eng::Mesh::shape("cube"));
  obj->add<eng::BoxCollider>()->size(wholeBoxSize());
  // Unlike the triggers above, this class has no OnFinish that exits, so the wall outlasts the
  // finish.
  Finish();
}
