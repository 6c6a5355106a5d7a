/*
 * Runs one cast through its course, as the common base of both engines' casts. Reset clears the
 * former cast, owner included, so SetOwner has to follow it; tick then begins the cast, works on
 * it while its time lasts, ends it, and watches for the caster's first step to cut the animation.
 * Buffs and the end go by _pastTime, in seconds since the clock was started. Values that adjusting
 * records may change are read through ADJUSTED, from the side the cast belongs to.
 */
#include "combat/skills/SkillSubjectBase.h"

#include "actor/ACTActor.h"
#include "actor/ACTAnimationController.h"
#include "actor/ACTDataState.h"
#include "actor/events/ACTHandler.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/InputManager.h"
#include "combat/movement/inputStates.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/server/SkillSubjectServer.h"
#include "combat/skills/skillConstants.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/PlayerEvents.h"
#include "events/TouchEvents.h"
#include "kernel/Method.h"
#include "world/entities/EntityAvatar.h"

DESCRIBE(SkillSubjectBase)

// The cast's side answers: a script may have replaced the getters of one side only.
#define ADJUSTED(Getter) \
  (cast<SkillSubjectServer>(this) ? SkillSubjectAdjusterServer::Getter(this) : SkillSubjectAdjuster::Getter(this))

void SkillSubjectBase::Reset(SkillData* data) {
  SCRIPTED(Reset, data);
  forget();
  restart();
  skillData = data;
  skillID = data->skillID;
  pos_ = data->pos;
  _isBreaked = _checkCut = _checkActionCutTime = false;
  _lockTargetID = 0;
  // No adjusting record is attached yet: these two are the skill's own.
  _alwaysFaceTargetEndTime = eng::realTimeD() + ADJUSTED(GetFaceAlways) * 0.001;
  // Comes in ms and is kept in seconds: 1500 becomes 1.5. With 0, CheckEnd is true on the first
  // active tick and CheckCut does nothing.
  duration = ADJUSTED(GetActionCutTime) * 0.001f;
}

void SkillSubjectBase::forget() {
  RemoveEventListeners();
  dropSchedule();
  adjustSkillDataList.clear();
  _actHandler->Clear();
  _owner = nullptr;
  skillData = nullptr;
}

void SkillSubjectBase::SetOwner(EntityCreature* owner) {
  SCRIPTED(SetOwner, owner);
  SkillWork::SetOwner(owner);
  // isHeld needs the position from Reset and the owner just set. The exchange keeps a second call
  // from adding the listener twice.
  if (isHeld() && !std::exchange(listens_, true))
    EventDispatcher::AddEventListener(TouchEvents::ON_PRESS_END, bind(this, &SkillSubjectBase::OnBreakSkill));
}

// Goes by listens_ and not by isHeld(), whose answer may have changed since the listener was
// added.
void SkillSubjectBase::RemoveEventListeners() {
  if (std::exchange(listens_, false))
    EventDispatcher::RemoveEventListener(TouchEvents::ON_PRESS_END, bind(this, &SkillSubjectBase::OnBreakSkill));
}

// The skill of the last position lasts while the player holds its button.
bool SkillSubjectBase::isHeld() const { return pos_ == SkillData::SKILL_POS_SIX && isPlayers(); }

bool SkillSubjectBase::isFreePlayer() const {
  const auto avatar = cast<EntityAvatar>(_owner.get());
  return isPlayers() && avatar && !avatar->BeControlled();
}

void SkillSubjectBase::AddAdjustSkillData(SkillData* data) {
  SCRIPTED(AddAdjustSkillData, data);
  // Each record once, although its id may stand several times in the manager's list.
  if (std::ranges::count(adjustSkillDataList, Ref(data)) == 0) adjustSkillDataList.push_back(data);
}

// ---- its course

void SkillSubjectBase::tick() {
  // The branches exclude each other: a cast that becomes active in Begin meets CheckEnd on the
  // next tick at the earliest.
  if (curState == SkillState::STANDBY) {
    Begin();
  } else if (curState == SkillState::ACTIVE) {
    readClock();
    if (CheckEnd())
      End();
    else
      Doing();
  }
  // Asked after End as well, since the step that cuts the animation may come later than the end.
  if (!isStopped()) CheckCut();
}

bool SkillSubjectBase::CheckEnd() const { return _isBreaked || _pastTime >= duration; }

void SkillSubjectBase::activate() {
  curState = SkillState::ACTIVE;
  startClock();
  // What follows depends on the player's touch input and steering; casts of others need just the
  // state and the clock.
  if (!isPlayers()) return;
  if (const auto input = playersInput(); input && input->GetSaveTouchPoint(pos_))
    input->ReCheckCastPoint(skillID, pos_);
  if (duration > 0) _owner->moveManager->MoveBySkill(duration);
}

// A skill that a buff has put on its position uses that buff up.
void SkillSubjectBase::useUpConditionBuff() {
  // A negative showType shares the buff's entry in SkillManager::placeSkill, but leaves the buff
  // in place here.
  if (skillData->showType > 0) _owner->bufferManager->RemoveBuffer(skillData->showType, 0);
}

void SkillSubjectBase::announceSuccess() {
  if (isFreePlayer()) EventDispatcher::TriggerEvent(PlayerEvents::CAST_SKILL_SUCCESS, pos_);
}

void SkillSubjectBase::Break() {
  SCRIPTED(Break);
  // Marked before any work is done, so a Break called again from within OnBreak returns at once.
  if (std::exchange(_isBreaked, true) || !_owner) return;
  guarded([this] {
    // A cast that has ended skips OnBreak, but its effects are still stopped, as they may outlast
    // it.
    if (curState != SkillState::ENDED) OnBreak();
    CheckTouchFlag();
    stopEffects();
  });
}

void SkillSubjectBase::dropSchedule() {
  _skillBufferList.clear();
  _skillBufferListExecuteOnBegain.clear();
  _skillEventList->items.clear();
}

void SkillSubjectBase::stopEffects() {
  _actHandler->BreakAllVisualFX(_owner->actor());
  _actHandler->BreakAllSoundFX(_owner->actor());
}

// Once its time is over, the first step of the caster cuts the rest of the animation.
void SkillSubjectBase::CheckCut() {
  if (_isBreaked || _checkCut || duration == 0 || _pastTime < duration || !_owner || !_owner->actor()) return;
  // Before the test for movement: the held button is told that the time is over even if the caster
  // stands still.
  CheckTouchFlag();
  if (!isCasterMoving()) return;
  _checkCut = true;
  if (_owner->is_use_selfActor()) _owner->actor()->animationController->ReturnReady();
  onCut();
}

bool SkillSubjectBase::isCasterMoving() const {
  const auto actor = _owner->actor();
  // For the player a pushed stick is enough, even before the actor has any speed.
  return actor && (actor->actorState->MovingSpeedState != 0 || (isPlayers() && ControlStickState::strength > 0));
}

// Both Break and CheckCut come here; the flag lets the event out at most once per cast, until
// Reset clears it.
void SkillSubjectBase::CheckTouchFlag() {
  if (!std::exchange(_checkActionCutTime, true) && isHeld())
    EventDispatcher::TriggerEvent(PlayerEvents::ON_SKILL_BE_BREAKED, skillID);
}

// ---- its buffs

void SkillSubjectBase::ResetSkillBufferList() {
  _skillBufferList.clear();
  _skillBufferListExecuteOnBegain.clear();
  const auto buffs = ADJUSTED(GetAddBuffsOnCast);
  for (const auto& [id, times] : *buffs) {
    // The first number is the delay in ms, the sign of which picks the list: -1 is given at the
    // end of this call, 0 waits for DoingBuffers, and 500 is due at 0.5 s.
    const SkillBuffer buff{float(elementOr(times, 0)) * 0.001f, id, float(elementOr(times, 1)), _owner->id};
    (buff.delay < 0 ? _skillBufferListExecuteOnBegain : _skillBufferList).push_back(buff);
  }
  runDue(
      _skillBufferListExecuteOnBegain, [](const SkillBuffer&) { return true; },
      [&](const SkillBuffer& buff) { addCastBuff(buff, true); });
}

void SkillSubjectBase::DoingBuffers() {
  // Compares with <=, so a long tick from 0.4 s to 0.7 s still gives the buff that was due at 0.5
  // s.
  runDue(
      _skillBufferList, [&](const SkillBuffer& buff) { return buff.delay <= _pastTime; },
      [&](const SkillBuffer& buff) { addCastBuff(buff, false); });
}

// ---- where the caster looks

bool SkillSubjectBase::locksOnBegin() {
  const int32_t mode = ADJUSTED(GetFaceLockMode);
  return mode == FaceLockMode::LockOnSkillActive || mode == FaceLockMode::LockDuringSkill;
}

bool SkillSubjectBase::aimsAtCastPoint() {
  const int32_t rule = ADJUSTED(GetAccordingStick);
  return rule == SkillAccordingStickType::ACCORDING_CAST_POINT_ON_BEGIN ||
         rule == SkillAccordingStickType::ALWAYS_ACCORDING_CAST_POINT;
}

void SkillSubjectBase::lockMainTarget() {
  // Only the id is kept. LockDirection looks the creature up each time, and when it is gone the
  // caster just keeps its direction.
  _lockTargetID = mainTargetID();
  LockDirection();
}

void SkillSubjectBase::LockDirection() {
  SCRIPTED(LockDirection);
  const auto target = CombatSystemTools::GetCreatureByID(_lockTargetID);
  if (const auto actor = _owner->actor(); actor && target) actor->FaceTo2(target->actor());
}

void SkillSubjectBase::FaceAccordingMouse() {
  SCRIPTED(FaceAccordingMouse);
  const Vec3 point = ControlStickState::GetMoveDirectionByMouse();  // zero: the mouse is over no ground
  if (const auto actor = _owner->actor(); actor && point != Vec3()) actor->FaceTo(point);
}

void SkillSubjectBase::FaceAccordingCastPoint() {
  SCRIPTED(FaceAccordingCastPoint);
  // The actor needs no test of its own: without one the direction is zero.
  if (const Vec3 direction = GetCastPointDirection(); direction != Vec3()) _owner->actor()->forward(direction);
}

void SkillSubjectBase::Facing() {
  SCRIPTED(Facing);
  if (isPlayers() && ADJUSTED(GetAccordingStick) == SkillAccordingStickType::ALWAYS_ACCORDING_CAST_POINT)
    FacingCastPoint();
  else
    FacingTarget();
}

void SkillSubjectBase::FacingCastPoint() {
  SCRIPTED(FacingCastPoint);
  const Vec3 direction = GetCastPointDirection();
  const bool isSteered = SkillButtonState::FingerId != SkillButtonState::ILLEGAL_FINGER_ID ||
                         ControlStickState::fingerId != ControlStickState::ILLEGAL_FINGER_ID;
  // Without a finger on the skill button or the stick the caster keeps its direction.
  if (direction == Vec3() || !isSteered) return;
  const auto actor = _owner->actor();
  const float angle = actor->forward().angle(direction);
  // Turns by at most speed times frame time, and never past the goal. With an angle of 90, a speed
  // of 360 and a frame of 0.05 s, the step is 18 and slerp goes 0.2 of the way. An angle of 0
  // takes the fraction 1, which avoids dividing 0 by 0.
  const float step = std::min(eng::delta() * float(ADJUSTED(GetFaceTurnSpeed)), angle);
  actor->forward(slerp(actor->forward(), direction, angle == 0 ? 1 : step / angle));
}

void SkillSubjectBase::FacingTarget() {
  SCRIPTED(FacingTarget);
  // The end was fixed in Reset, so time spent in standby counts too.
  if (eng::realTimeD() < _alwaysFaceTargetEndTime) LockDirection();
}

Vec3 SkillSubjectBase::touchPoint() const {
  const auto input = playersInput();
  return input ? input->GetSkillTouchPoint(pos_, skillData->touchPointType) : Vec3();
}

// Zero means that there is no direction, and the callers test for it. The height is dropped, so
// that the caster does not tilt towards a point above or below.
Vec3 SkillSubjectBase::GetCastPointDirection() const {
  SCRIPTED(GetCastPointDirection);
  const auto actor = _owner->actor();
  const Vec3 point = touchPoint();
  return actor && point != Vec3() ? (point - actor->position()).flat() : Vec3();
}
