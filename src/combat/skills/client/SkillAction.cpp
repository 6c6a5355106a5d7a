/*
 * Runs an action from its first tick to its end. That tick calls Begin, which fixes the places,
 * schedules the fix and fire moments, applies the effects on the caster and already calls Doing
 * once; later ticks call Doing until the clock says the action is over. Doing plays events, moves,
 * and takes each of the two moments once. Judge then finds the targets and passes them to the
 * later steps through _targetIDList and _judgePointMatrix. Reset must come before an action object
 * is used again.
 */
#include "combat/skills/client/SkillAction.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/SkillManager.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "kernel/Method.h"
#include "net/ServerProxy.h"
#include "tables/combat/skillTables.h"
#include "world/entities/EntityCreature.h"
#include "world/space/InstanceDefine.h"

DESCRIBE(SkillAction)

SkillAction::SkillAction() = default;
SkillAction::~SkillAction() = default;

// Clears what the last use left behind. The three tables are emptied in place, so whoever holds a
// reference to one sees it empty too.
void SkillAction::Reset(SkillActionData* data) {
  SCRIPTED(Reset, data);
  SkillActionBase::Reset(data);
  duration = DEFAULT_DURATION;
  onActive_ = onFixTime_ = onJudge_ = {};
  _activeOriginMatrix = _judgePointMatrix = {};
  _haveTarget = _inAOIRangeOnBegin = _bSendToServer = false;
  _fixOriginAdjust = nullptr;
  _regionJudgeDelayTime.reset();
  _bulletID = _collisionEntityID = _aiTargetID = 0;
  for (const auto& table : {_activeOriginPoint, _activeMovement, _judgeOriginPoint}) table->Clear();
  _targetIDList.clear();
  _hitFlyTargetDict.clear();
}

void SkillAction::SetBulletInfo(uint32_t bulletID, uint32_t collisionEntityID) {
  SCRIPTED(SetBulletInfo, bulletID, collisionEntityID);
  _bulletID = bulletID;
  _collisionEntityID = collisionEntityID;
}

void SkillAction::SetAITargetId(uint32_t aiTargetId) {
  SCRIPTED(SetAITargetId, aiTargetId);
  _aiTargetID = aiTargetId;
}
float SkillAction::regionJudgeDelayTime() const {
  GETTER(regionJudgeDelayTime);
  return float(_regionJudgeDelayTime.value_or(0));
}
bool SkillAction::CheckSendToServer() const {
  SCRIPTED(CheckSendToServer);
  return _bSendToServer;
}
bool SkillAction::CheckUseCosts() const {
  SCRIPTED(CheckUseCosts);
  return true;
}
void SkillAction::SetEPOnJudge() { SCRIPTED(SetEPOnJudge); }
void SkillAction::SendFireSpellActionToServer() { SCRIPTED(SendFireSpellActionToServer); }

void SkillAction::tick() {
  if (curState == SkillActionStage::STANDBY) return Begin();
  if (curState != SkillActionStage::ACTIVE) return;
  readClock();
  // The end is tested before Doing, so a fire moment that has not been taken by then is dropped
  // and the action never judges.
  if (isOver())
    curState = SkillActionStage::ENDED;
  else
    Doing();
}

void SkillAction::Begin() {
  SCRIPTED(Begin);
  constexpr float kSeenWithin = 10;
  if (!CheckUseCosts()) {
    // The state is set before the break, so the action already counts as ended while the manager
    // breaks the skill.
    curState = SkillActionStage::ENDED;
    return _owner->skillManager->BreakCurSkill();
  }
  curState = SkillActionStage::ACTIVE;
  // This and the next line come before OnBegin because it reads both: the first decides whether
  // events and warnings are shown, the second whether the server is told.
  _inAOIRangeOnBegin = isNearPlayer(kSeenWithin);
  _bSendToServer = isPlayers() && reportsToServer();
  OnBegin();
  if (isStopped()) return;
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, InstanceDefine::COND_TYPE_SKILL_ACTION,
                                std::to_string(actionID));
  // OnBegin has already run here, so the effects on the caster stay; what is cut off is every
  // later tick.
  if (mainTargetID() == 0 && SkillActionAdjuster::GetOriginType(this) == OriginType::Target)
    curState = SkillActionStage::ENDED;
}

void SkillAction::OnBegin() {
  SCRIPTED(OnBegin);
  startClock();
  const auto place = placeOf(_owner.get());
  // Without a place for the owner nothing below happens: no events, no buffs, no movement and no
  // new fire time.
  if (!place) return;
  onActive_.owner = *place;
  onActive_.castPoint = GetCastPointWorldMatrix();
  ResetRegionJudgeTime();
  ResetTargetWorldMatrixOnActive();
  ResetBulletWorldMatrixOnActive();
  InitOtherMatrix();
  ResetActiveOriginMatrix();
  // Must follow ResetActiveOriginMatrix, because a flight time is measured to that origin.
  ResetFireTime();
  scheduleEvents(SkillActionAdjuster::GetSkillEvents(this, 0));
  steps(this, {&SkillAction::ChangeCD, &SkillAction::SetEPOnBegin, &SkillAction::SetSelfMovement,
               &SkillAction::AddSelfBuffer, &SkillAction::DelSelfBuffer, &SkillAction::CalculateDuration});
  if (isStopped()) return;
  if (!_inAOIRangeOnBegin) _skillEventList->items.clear();  // they would never play, and keep it from ending
  // For these two the region is known now. With OnFixTime the warning waits for
  // CheckRegionJudgeDelayTime.
  if (_regionJudgeTime == RegionJudgeTime::OnSkillActive || _regionJudgeTime == RegionJudgeTime::OnActionActive)
    ShowEarlyWarning();
  // Sent before Doing, since an action with a fire delay of 0 judges inside that very call.
  if (CheckSendToServer()) SendActiveSpellActionToServer();
  Doing();
}

void SkillAction::ResetRegionJudgeTime() {
  SCRIPTED(ResetRegionJudgeTime);
  _regionJudgeTime = SkillActionAdjuster::GetRegionJudgeTime(this);
  if (_regionJudgeTime >= 0) return;
  // The minus sign turns the negative setting into a time ahead: -500 gives now + 0.5 s.
  _regionJudgeDelayTime = eng::realTimeD() - _regionJudgeTime * 0.001;
  _regionJudgeTime = RegionJudgeTime::OnFixTime;
}

void SkillAction::ResetFireTime() {
  SCRIPTED(ResetFireTime);
  const float fireDelay = SkillActionAdjuster::GetFireDelayTime(this);
  if (fireDelay >= 0) {
    // Milliseconds to seconds: 300 fires at now + 0.3 s.
    _fireTime = eng::realTimeD() + fireDelay * 0.001;
  } else if (fireDelay < 0 && SkillActionAdjuster::GetOriginType(this) != OriginType::Custom) {
    // With -1500 the speed is 15 units a second, so an origin 30 units away is judged after 2 s. A
    // Custom origin gets no fire time from a negative delay.
    const float speed = -fireDelay * 0.01f;  // something flies from the caster to the origin
    _fireTime = eng::realTimeD() + MatrixTools::position(_activeOriginMatrix).distance(_owner->position()) / speed;
  }
}

void SkillAction::SendActiveSpellActionToServer() {
  SCRIPTED(SendActiveSpellActionToServer);
  _owner->RpcCall("active_spell_action_req",
                  {_owner->id, skillID, actionID, mainTargetID(), low32(SkillActionAdjuster::GetFireDelayTime(this)),
                   _activeOriginPoint, _activeMovement});
}

void SkillAction::Doing() {
  SCRIPTED(Doing);
  // While disconnected the moments stay pending and are taken late, on the first call after the
  // connection is back, unless the action is over by then.
  if (!ServerProxy::Connected()) return;
  // The fix moment is handled before the judging, so when both fall into one tick the judging
  // finds the places of the fix moment captured.
  steps(this, {&SkillAction::DoingEvents, &SkillAction::Moving, &SkillAction::CheckRegionJudgeDelayTime,
               &SkillAction::Judge});
}

// True once, when the moment has come.
static bool takeMoment(std::optional<double>& moment) {
  if (!moment || *moment > eng::realTimeD()) return false;
  moment.reset();
  return true;
}

void SkillAction::CheckRegionJudgeDelayTime() {
  SCRIPTED(CheckRegionJudgeDelayTime);
  if (!takeMoment(_regionJudgeDelayTime)) return;
  capture(onFixTime_);
  ResetActiveOriginMatrix();
  ShowEarlyWarning();
  _actHandler->OnFixTime(_owner->actor());
}

void SkillAction::Judge() {
  SCRIPTED(Judge);
  if (!takeMoment(_fireTime)) return;
  // The order matters. The places at the judging come first, as DetectTargets may use the owner's;
  // it fills the target list and the judge point that the others read. Damage is computed while
  // the targets still have the buffs that DelBuffTarget removes.
  steps(this, {&SkillAction::ResetWorldMatrixOnJudge, &SkillAction::DetectTargets, &SkillAction::AddBullets,
               &SkillAction::CalculateDamage, &SkillAction::SetTargetMovPreBuff, &SkillAction::DelBuffTarget,
               &SkillAction::SetEPOnJudge, &SkillAction::SendFireSpellActionToServer, &SkillAction::TriggerAction});
}
