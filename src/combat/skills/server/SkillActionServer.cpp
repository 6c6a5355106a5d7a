/*
 * Plays an action whose course the server decides. The first tick begins it from pbSpellAction,
 * which must be set by then: clock, events, own movement, origin and warning. Later ticks run
 * events and movement, and call OnJudge once when the fire time has passed. The hits come
 * separately through Judge, which shows each one, moves its target and announces a death without
 * carrying it out.
 */
#include "combat/skills/server/SkillActionServer.h"

#include "actor/ACTActor.h"
#include "actor/events/ACTHandler.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/kills.h"
#include "combat/targeting/EarlyWarning.h"
#include "engine/time.h"
#include "events/BattleUIEvents.h"
#include "events/EventDispatcher.h"
#include "kernel/Method.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/scenes/GameSceneManager.h"

DESCRIBE(SkillActionServer)

// The messages count in cm, and in steps of 2 degrees.
template<class T> static Vec3 groundOfMessage(T x, T y, float height = 0) {
  // The message's y is the world's z: 1250 and -300 become x 12.5 and z -3.
  return {float(x) * 0.01f, height, float(y) * 0.01f};
}
// A face of 45 is a turn of 90 degrees about the vertical axis.
static Mat4 poseOfMessage(Vec3 place, uint32_t face) { return Mat4::pose(place, Quat::euler(0, float(face) * 2, 0)); }

void SkillActionServer::Reset(SkillActionData* data) {
  SCRIPTED(Reset, data);
  SkillActionBase::Reset(data);
  // This value also marks an action without a duration of its own; Judge looks for it and ends
  // such an action after its hits.
  duration = DEFAULT_DURATION;
  doing_on_judge = false;
}

void SkillActionServer::Clear() {
  SCRIPTED(Clear);
  SkillActionBase::Clear();
  pbSpellAction = nullptr;
}

void SkillActionServer::tick() {
  if (curState == SkillActionStage::STANDBY) {
    Begin();
    return DoingEvents();
  }
  // Once judged, and with no events or movements left, there is nothing to do until the action
  // ends.
  if (doing_on_judge && _skillEventList->items.empty() && _skillActionMovements.empty()) return;
  readClock();
  DoingEvents();
  Moving();
  // The exchange sets the flag and returns its old value, so OnJudge is called once. It stands
  // last in the condition: the flag must not be set before the fire time has come.
  if (!isStopped() && _fireTime < eng::realTimeD() && !std::exchange(doing_on_judge, true))
    _actHandler->OnJudge(_owner->actor());
}

void SkillActionServer::Begin() {
  SCRIPTED(Begin);
  constexpr uint32_t kOriginFollows = 361;  // in the place of a facing
  curState = SkillActionStage::ACTIVE;
  startClock();
  // A Ref of its own, as Clear lets go of pbSpellAction.
  const Ref<PbSpellAction> message = pbSpellAction;
  // The delay is in milliseconds: 350 puts the fire time 0.35 s after the start.
  _fireTime = _startTimeStamp + message->fire_delay_time * 0.001;
  _regionJudgeTime = SkillActionAdjusterServer::GetRegionJudgeTime(this);
  // A negative value means that none is set. OnFixTime then draws no warning here;
  // SetActionOriginForDelay draws it when the server sends the origin.
  if (_regionJudgeTime < 0) _regionJudgeTime = RegionJudgeTime::OnFixTime;
  scheduleEvents(SkillActionAdjusterServer::GetSkillEvents(this, 0));
  SetSelfMovement();
  CalculateDuration();
  // This origin is an offset from the owner, whereas the one in SetActionOriginForDelay is a place
  // in the world.
  const Mat4 origin =
      poseOfMessage(_owner->position() + groundOfMessage(message->origin_x, message->origin_y), message->origin_face);
  _actHandler->actionActiveOrigin = _actHandler->actionJudgeOrigin = origin;
  const bool isPlaced =
      _regionJudgeTime == RegionJudgeTime::OnSkillActive || _regionJudgeTime == RegionJudgeTime::OnActionActive;
  if (isPlaced && message->origin_face != kOriginFollows) ShowEarlyWarning(origin);
}

void SkillActionServer::SetSelfMovement() {
  SCRIPTED(SetSelfMovement);
  const int32_t type = SkillActionAdjusterServer::GetSelfMovType(this);
  // The server has the last word: with can_move 0 the caster stays, even if the skill has a
  // movement.
  if (pbSpellAction->can_move == 0 || type == MovementType::None) return;
  const auto movement =
      readMovement(*_owner, type, chooseMoveArgs(type, SkillActionAdjusterServer::GetSelfMovArg(this), 8));
  if (!movement) return;
  movement->targetPosition = _owner->position() + groundOfMessage(pbSpellAction->dest_x, pbSpellAction->dest_y);
  // The movement is listed now but starts only after the delay, so 200 means 0.2 s from now.
  movement->startTime = eng::realTimeD() + pbSpellAction->delay_time * 0.001;
  _skillActionMovements.push_back(movement);
}

void SkillActionServer::ShowEarlyWarning(const Mat4& origin) {
  SCRIPTED(ShowEarlyWarning, origin);
  const auto time = warningTime();
  if (!time || !_owner->GetTransform()) return;
  EarlyWarning::DrawEarlyWarningByRangeType(origin, SkillActionAdjusterServer::GetAttackRegionType(this),
                                            SkillActionAdjusterServer::GetAttackRegionArg(this), *time, isHostile());
}

void SkillActionServer::SetActionOriginForDelay(PbSpellActionOrigin* spellActionOrigin) {
  SCRIPTED(SetActionOriginForDelay, spellActionOrigin);
  if (!_owner->GetTransform()) return;
  // The message has no height, so the owner's is taken.
  const Vec3 place = groundOfMessage(spellActionOrigin->origin_x, spellActionOrigin->origin_y, _owner->position().y);
  _actHandler->actionActiveOrigin = poseOfMessage(place, spellActionOrigin->origin_face);
  ShowEarlyWarning(_actHandler->actionActiveOrigin);
  _actHandler->OnFixTime(_owner->actor());
}

// ---- its hits

void SkillActionServer::Judge(PbSpellDamageInfo* skillDamageInfo) {
  SCRIPTED(Judge, skillDamageInfo);
  guarded([&] {
    // A hit may stop the action, so this is asked again before each one. Targets that are gone or
    // have no actor are passed over.
    for (size_t i = 0; i < skillDamageInfo->damages.size() && !isStopped(); i++) {
      const Ref<PbSpellDamageUnit> unit = skillDamageInfo->damages[i];
      const auto target = CombatSystemTools::GetCreatureByID(unit->target_id);
      if (target && target->actor()) hit(*target, *skillDamageInfo, *unit);
    }
    // Without a duration of its own the action is over once judged; one that has its own plays it
    // out.
    if (duration == DEFAULT_DURATION) duration = 0;
    if (!isStopped()) CalculateAddEp();
  });
}

void SkillActionServer::CalculateAddEp() { SCRIPTED(CalculateAddEp); }

void SkillActionServer::hit(EntityCreature& target, const PbSpellDamageInfo& info, const PbSpellDamageUnit& unit) {
  constexpr uint32_t kKnockedAway = 1, kKnockedUp = 2;
  constexpr int32_t kOpenField = 1;
  playHit(target, make<SkillDamage>(unit.damage, unit.events));
  const bool isPlayer = target.IsPlayerAvatar() || CombatSystemTools::isObserved(&target);
  const Impact impact = impactOf(target, unit.events, unit.damage);
  showDamage(target, impact, isPlayer);
  if (impact.damage > 0) showLifeBarOf(target);
  if (isPlayer && GameSceneManager::GetInstance()->curMapType() == kOpenField)
    EventDispatcher::TriggerEvent(BattleUIEvents::BATTLE_PLAYER_ATTACKED);
  // With 1 the target is pushed to a place, with 2 it jumps where it is; other values neither move
  // nor turn it. It faces the caster in both cases, even if no movement is configured.
  if (unit.can_move == kKnockedAway || unit.can_move == kKnockedUp) {
    if (unit.can_move == kKnockedAway)
      SetTargetMovement(target, info, unit);
    else if (const auto movement = targetMovement(target))
      movement->jump(target);
    if (const auto actor = target.actor()) actor->FaceTo(_owner->position());
  }
  // Damage of 120 against 100 cur_hp is a death. It is only announced: the death state is not set
  // here.
  if (impact.damage >= target.cur_hp) announceKill(&*_owner, target);
}

Ref<SkillActionMovement> SkillActionServer::targetMovement(const EntityCreature& target) {
  const int32_t type = SkillActionAdjusterServer::GetTargetMovType(this);
  if (type == MovementType::None) return nullptr;
  return readMovement(target, type, chooseMoveArgs(type, SkillActionAdjusterServer::GetTargetMovArg(this), 8));
}

void SkillActionServer::SetTargetMovement(EntityCreature& target, const PbSpellDamageInfo& info,
                                          const PbSpellDamageUnit& unit) {
  const auto movement = targetMovement(target);
  if (!movement) return;
  const int32_t type = movement->movementType;
  // Offsets count from where the message puts the caster, which need not be where he stands on
  // this client.
  const Vec3 caster = groundOfMessage(info.ent_x, info.ent_y, _owner->position().y);
  const Vec3 destination = caster + groundOfMessage(unit.dest_x, unit.dest_y);
  if (type == MovementType::AccordingSelf || type == MovementType::AccordingJudgePoint) {
    // offsetX points ahead and offsetY sideways, hence the swapped order: a caster at x 10, z 10
    // with face 0 and offsets 3 and 0 sends the target to x 10, z 13.
    movement->targetPosition = poseOfMessage(caster, info.ent_face).point({movement->offsetY, 0, movement->offsetX});
  } else if (type == MovementType::AccordingTarget || type == MovementType::AccordingJudgeTarget) {
    const Vec3 struckAt = caster + groundOfMessage(unit.offset_x, unit.offset_y);
    // Goes on past the destination along the line from the struck point, then sideways. Struck at
    // 0, 0 with destination x 0, z 4 and offsets 2 and 1, the target lands at x -1, z 6.
    const Vec3 beyond = normalise(destination - struckAt) * movement->offsetX;
    movement->targetPosition =
        destination + beyond + normalise(Vec3(-beyond.z, beyond.y, beyond.x)) * movement->offsetY;
  } else {
    // The other movement types do not push a target.
    return;
  }
  // The server knows where its monsters end up; avatars tell it where they are.
  movement->targetPosition = cast<EntityMonsterBase>(&target) ? destination : movement->reachFrom(target.position());
  target.checkCrashWall = false;
  movement->move(target);
}
