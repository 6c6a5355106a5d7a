// An action moves its caster (a dash, a leap, a step back) and those whom it hits (a pull, a knock-back).
#include "combat/skills/client/SkillAction.h"
#include "actor/ACTActor.h"
#include "actor/death/ActorDeathController.h"
#include "combat/bullets/EntityBullet.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/CombatSystemTools.h"
#include "engine/random.h"
#include "kernel/Method.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityMonsterBase.h"

SkillAction::Floats SkillAction::FixMoveArgs(int32_t movementType, const Floats& srcMoveArgs) const {
  SCRIPTED(FixMoveArgs, movementType, srcMoveArgs);
  return chooseMoveArgs(movementType, srcMoveArgs, 6);
}

// Works out where the moved creature shall end. offsetX counts along the line from source to
// target, offsetY to the side of it. Null means that no movement could be read from the arguments.
Ref<SkillActionMovement> SkillAction::GetActionMovement(EntityCreature* moveEntity, const Mat4& moveSource,
                                                        const Mat4& moveTarget, int32_t moveType,
                                                        const Floats& curMoveArgs, bool notifyForwardDirection) const {
  SCRIPTED(GetActionMovement, moveEntity, moveSource, moveTarget, moveType, curMoveArgs, notifyForwardDirection);
  const auto movement = readMovement(*moveEntity, moveType, curMoveArgs);
  if (!movement) return nullptr;
  // A step forward never turns into one backward, nor the other way round.
  const auto goesWrongWay = [&](float ahead) {
    // The sign of maxMoveDistance tells which way the step is meant; 0 counts as forward. The
    // check works only when notifyForwardDirection is set, as it is for the caster's own movement.
    return notifyForwardDirection && (ahead < 0) != (movement->maxMoveDistance < 0);
  };
  // Two equal places give no line to follow, so the offsets are taken in the source's own axes:
  // offsetX forward, offsetY to the right.
  if (moveSource == moveTarget) {
    if (goesWrongWay(movement->offsetX)) movement->offsetX = 0;
    movement->targetPosition = moveSource.point({movement->offsetY, 0, movement->offsetX});
    return movement;
  }
  const Vec3 from = MatrixTools::position(moveSource), to = MatrixTools::position(moveTarget);
  const Vec3 along = normalise(to - from), beyond = along * movement->offsetX;
  // A quarter turn in the ground plane: a line along (0, 0, 1) gives (-1, 0, 0) as its side.
  const Vec3 aside = normalise(Vec3(-along.z, along.y, along.x)) * movement->offsetY;
  // With the target 10 ahead, an offsetX of -2 ends at 8. An offsetX of -12 would end 2 behind the
  // start, so a forward step stays at its start instead; the shift to the side is added in both
  // cases.
  movement->targetPosition = (goesWrongWay(from.distance(to) - beyond.length()) ? from : to + beyond) + aside;
  return movement;
}

// Plans the caster's own step from its place at the begin. The movement is only queued in
// _skillActionMovements here, not executed.
void SkillAction::SetSelfMovement() {
  SCRIPTED(SetSelfMovement);
  const int32_t type = SkillActionAdjuster::GetSelfMovType(this);
  const Mat4& source = onActive_.owner;
  std::optional<Mat4> goal;
  if (type == MovementType::AccordingSelf) {
    goal = source;
  } else if (type == MovementType::AccordingTarget || type == MovementType::AccordingAuto) {
    const auto target = CombatSystemTools::GetCreatureByID(mainTargetID());
    // Without a target, Auto falls back to the caster's own place, while AccordingTarget gets no
    // goal and so no movement.
    goal = !target && type == MovementType::AccordingAuto ? source : placeOf(target);
  } else if (type == MovementType::AccordingBullet) {
    const auto bullet = GetBullet();
    goal = bullet ? bullet->localToWorldMatrix() : source;
  }
  // An identity matrix counts as "no place", as does an empty goal.
  if (!goal || goal->isIdentity()) return;
  const auto movement = GetActionMovement(&*_owner, source, *goal, type,
                                          FixMoveArgs(type, SkillActionAdjuster::GetSelfMovArg(this)), true);
  if (!movement) return;
  _skillActionMovements.push_back(movement);
  // The recorded offset is relative to the caster's place at the begin, in world axes. Key 3, the
  // turn, stays 0.
  writeOffset(*_activeMovement, movement->targetPosition - MatrixTools::position(source));
  _activeMovement->Add(3, 0);
}

void SkillAction::ExecuteMovement(SkillActionMovement* movement) {
  SCRIPTED(ExecuteMovement, movement);
  SkillActionBase::ExecuteMovement(movement);
  // The rest concerns only targets that are being hit into the air. If such a target is a monster
  // with a death controller, its corpse is sent to the same point.
  if (!_hitFlyTargetDict.has(movement->moveEntityID)) return;
  const auto monster = cast<EntityMonsterBase>(CombatSystemTools::GetCreatureByID(movement->moveEntityID));
  if (const auto corpse = monster ? monster->actorDeathController() : nullptr)
    corpse->MoveByMovement(movement->targetPosition, movement->baseSpeed, movement->accelerate, false, false);
}

// A target is moved only when it takes a buff that says so: who is immune to the buff stands firm.
void SkillAction::SetTargetMovPreBuff() {
  SCRIPTED(SetTargetMovPreBuff);
  eachTarget([&](EntityCreature& target) {
    const bool flies = _hitFlyTargetDict.has(target.id);
    // A dead target is passed over unless it is flying from a hit.
    if (!target.actor() || (!flies && target.IsDeath())) return;
    const auto buffs = flies ? GameData::hit_fly_params_helper::GetHitFlyTargetMovPreBuff()
                             : SkillActionAdjuster::GetTargetMovPreBuff(this);
    bool moves = false;
    for (const auto& [buff, args] : *buffs) {
      // The first argument is the chance: with 0.3 a draw above 0.3 skips the buff. addBuff is
      // called only after a won draw, and a refused buff neither turns nor moves the target.
      if (elementOr(args, 0) < eng::unitFloat() || !addBuff(target, buff, args)) continue;
      if (const auto actor = target.actor()) actor->FaceTo(_owner->position());
      // The third argument, cut to a whole number, must be 1 to allow movement. One such buff
      // among those taken is enough.
      moves |= std::trunc(elementOr(args, 2)) == 1;
    }
    // Asked again after the buffs, so that an action that has stopped by then moves nobody.
    if (!moves || isStopped()) return;
    SetTargetMovement(&target);
    AddBufferTarget(&target);
  });
}

// A target in _hitFlyTargetDict follows its flight record in place of the action's own settings.
// GetTargetMovArg makes the same choice, so type and arguments come from the same source.
int32_t SkillAction::GetTargetMovType(uint32_t id) {
  SCRIPTED(GetTargetMovType, id);
  const auto flight = _hitFlyTargetDict.get(id);
  return flight ? flight->target_mov_type() : SkillActionAdjuster::GetTargetMovType(this);
}

SkillAction::Floats SkillAction::GetTargetMovArg(uint32_t id) {
  SCRIPTED(GetTargetMovArg, id);
  const auto flight = _hitFlyTargetDict.get(id);
  return flight ? GameData::hit_fly_params_helper::GetTargetMoveArgs(flight)
                : SkillActionAdjuster::GetTargetMovArg(this);
}

void SkillAction::SetTargetMovement(EntityCreature* moveEntity) {
  SCRIPTED(SetTargetMovement, moveEntity);
  const int32_t type = GetTargetMovType(moveEntity->id);
  const bool fromJudgePoint = type == MovementType::AccordingJudgePoint || type == MovementType::AccordingJudgeTarget;
  // The caster's present place is preferred; if it has none any more, its place at the judging
  // serves.
  const Mat4 source = fromJudgePoint ? _judgePointMatrix : placeOf(_owner.get()).value_or(onJudge_.owner);
  // When the goal equals the source, GetActionMovement uses the source's own axes. When it is the
  // struck creature, the offset pushes along the line through it: caster at z 0, creature at z 4
  // and offsetX 3 end at z 7.
  std::optional<Mat4> goal;
  if (type == MovementType::AccordingSelf || type == MovementType::AccordingJudgePoint)
    goal = source;
  else if (type == MovementType::AccordingTarget || type == MovementType::AccordingJudgeTarget)
    goal = placeOf(moveEntity);
  else if (const auto bullet = GetBullet(); bullet && type == MovementType::AccordingBullet)
    goal = bullet->localToWorldMatrix();
  // The flag is set before the checks below, so it stays on even if no movement follows.
  if (type == MovementType::AccordingTarget) moveEntity->checkCrashWall = true;
  if (!goal || goal->isIdentity()) return;
  const auto movement =
      GetActionMovement(moveEntity, source, *goal, type, FixMoveArgs(type, GetTargetMovArg(moveEntity->id)), false);
  if (!movement) return;
  const Vec3 place = moveEntity->position();
  // The point to face mirrors the landing point: standing at z 4 and landing at z 7, the creature
  // looks toward z 1. This must precede the movement, which may change its position.
  if (const auto actor = moveEntity->actor())
    actor->FaceTo(place - (movement->targetPosition - place));  // it flies backward
  ExecuteMovement(movement.get());
}
