/*
 * Checks whether a creature can use a skill on its target and casts it, either straight at the
 * target or ahead of a moving one. Callers pass a slot index, which GetSkillIDByIdx turns into a
 * skill id, with 0 for an empty slot. Both ways of casting end in castAndNoteTime, which stops the
 * creature, plays the skill and records how long it is busy. For a cast ahead,
 * ProcPreJudgeUseSkill draws a weight that aimAhead uses to scale the lead.
 */
#include "world/ai/EntityAI.h"

#include "actor/ACTActor.h"
#include "combat/buffs/StateManager.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/SkillData.h"
#include "combat/skills/SkillManager.h"
#include "common/GeometryUtil.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/player/PlayerAvatar.h"

// Seconds until a missile meets a target that is `distance` away and walks at `angle` to the line towards the caster.
static std::optional<float> meetingTime(float distance, float angle, float targetSpeed, float missileSpeed) {
  const float a = targetSpeed * targetSpeed - missileSpeed * missileSpeed;
  // Equal speeds leave no quadratic to solve and would divide by zero below.
  if (a == 0) return {};
  const float b = -2 * distance * targetSpeed * std::cos(angle), c = distance * distance;
  const float discriminant = b * b - 4 * a * c;
  if (discriminant < 0) {
    LoggerHelper::Error("改二元一次方程无解！");
    return {};
  }
  const float first = (std::sqrt(discriminant) - b) / (2 * a), second = (-b - std::sqrt(discriminant)) / (2 * a);
  // A faster missile gives one root on each side of zero, and the larger is the one in the future.
  // With the same sign the earlier meeting is taken.
  return first * second > 0 ? std::min(first, second) : std::max(first, second);
}

int32_t EntityAI::GetSkillIDByIdx(int32_t skillIdx) {
  SCRIPTED(GetSkillIDByIdx, skillIdx);
  const Ref<SkillManager> skills = _entity->skillManager;
  return cast<EntityAvatar>(_entity.get()) ? skills->GetSkillIDByPos(skillIdx) : skills->GetSkillIDByIndex(skillIdx);
}

float EntityAI::GetSkillRange(int32_t skillIdx) {
  SCRIPTED(GetSkillRange, skillIdx);
  const int32_t skill = GetSkillIDByIdx(skillIdx);
  // An empty slot still has a range of 2, so range checks and move points work without a skill.
  return skill == 0 ? 2 : GameData::spell_helper::GetAIRange(skill);
}

bool EntityAI::ProcInSkillRange(int32_t skillIdx) {
  SCRIPTED(ProcInSkillRange, skillIdx);
  const Creature target = GetTargetEntity();
  return target && GetSkillRange(skillIdx) >= gapTo(*target);
}

bool EntityAI::ProcInSkillRangeNew(int32_t skillIdx, int32_t scaleRate) {
  SCRIPTED(ProcInSkillRangeNew, skillIdx, scaleRate);
  const Creature target = GetTargetEntity();
  return target && float(scaleRate) / 100 * GetSkillRange(skillIdx) >= gapTo(*target);
}

bool EntityAI::ProcInSkillCoolDown(int32_t skillIdx) {
  SCRIPTED(ProcInSkillCoolDown, skillIdx);
  const int32_t skill = GetSkillIDByIdx(skillIdx);
  // True means ready: the slot is filled and neither the common nor its own cooldown is running.
  // ProcInCommonCD answers the other way round.
  return skill != 0 && !_entity->skillManager->IsInCommonCD(skill) && !_entity->skillManager->IsInCD(skill);
}

bool EntityAI::ProcInCommonCD() {
  SCRIPTED(ProcInCommonCD);
  return _entity->skillManager->IsInCommonCD();
}

bool EntityAI::ProcIsSkillCanDo(int32_t skillIndex) {
  SCRIPTED(ProcIsSkillCanDo, skillIndex);
  const int32_t skill = GetSkillIDByIdx(skillIndex);
  return skill != 0 && _entity->skillManager->CanDo(skill) == SkillManager::kAllowed;
}

bool EntityAI::ProcCastSpell(int32_t skillIdx, int32_t reversal) {
  SCRIPTED(ProcCastSpell, skillIdx, reversal);
  const int32_t skill = GetSkillIDByIdx(skillIdx);
  if (skill == 0) return false;
  const Creature target = targetInSight();
  if (target && _entity->stateManager->CanDO(CharacterAction::TURN_ABLE)) _entity->actor()->FaceTo2(target->actor());
  // Without a usable target the skill is still cast, with 0 as the target id and no turn.
  return castAndNoteTime(skillIdx, skill, target ? target->id : 0);
}

Ref<EntityCreature> EntityAI::targetInSight() {
  const Creature target = GetTargetEntity();
  // No line of sight is tested: the target has to exist, and both sides need a model.
  return target && target->actor() && _entity && _entity->actor() ? target : nullptr;
}

bool EntityAI::castAndNoteTime(int32_t skillIdx, int32_t skillId, uint32_t targetId) {
  const bool isPlayed = PlaySkill(skillIdx, skillId, targetId);
  // The time is noted even if the skill was not played.
  blackBoard->skillActTime = low32(std::max(GetTotalActionDuration(skillId), 0.f));
  return isPlayed;
}

bool EntityAI::PlaySkill(int32_t skillIdx, int32_t skillId, uint32_t aiTargetId) {
  SCRIPTED(PlaySkill, skillIdx, skillId, aiTargetId);
  stop();
  return _entity->skillManager->PlaySkill(skillId, aiTargetId);
}

float EntityAI::GetTotalActionDuration(int32_t skillId) {
  SCRIPTED(GetTotalActionDuration, skillId);
  const auto data = CombatLogicObjectPool::GetSkillData(skillId);
  // Takes the shorter of the second cooldown entry and the cut time, or 0 where the data lacks
  // them.
  return data && data->cd && data->cd->size() > 1 ? std::min(float((*data->cd)[1]), data->actionCutTime) : 0;
}

bool EntityAI::CastSpellByPreJudge(int32_t skillIdx, Vec3 forward) {
  SCRIPTED(CastSpellByPreJudge, skillIdx, forward);
  const int32_t skill = GetSkillIDByIdx(skillIdx);
  if (skill == 0) return false;
  // A zero vector means that the creature keeps its present facing.
  if (forward != Vec3()) _entity->actor()->forward(forward);
  return castAndNoteTime(skillIdx, skill, 0);
}

bool EntityAI::ProcPreJudgeUseSkill(int32_t scale, int32_t skillIdx, float skillSpeed, int32_t weight0, int32_t weight1,
                                    int32_t weight2, int32_t weight3, int32_t weight4, int32_t preUseTime) {
  SCRIPTED(ProcPreJudgeUseSkill, scale, skillIdx, skillSpeed, weight0, weight1, weight2, weight3, weight4, preUseTime);
  if (!ProcInSkillCoolDown(skillIdx)) return false;
  const Creature target = GetTargetEntity();
  if (!target || !target->actor()) return false;
  std::optional<Vec3> aim = normalise(target->actor()->position() - _entity->position());
  if (blackBoard->enemyId == recordTargetId) {
    sourceList->items = {weight0, weight1, weight2, weight3, weight4};
    // Must be drawn before aimAhead, which reads it: 0 to 4 stand for no lead up to the full lead
    // in quarters.
    weightResult = SetRandomList(sourceList);
    aim = aimAhead(*target, *aim, skillSpeed, float(scale) / 100 * GetSkillRange(skillIdx), preUseTime);
  }
  if (aim) CastSpellByPreJudge(skillIdx, *aim);
  // False also covers a meeting point out of reach, where nothing is cast. True does not tell
  // whether the skill was actually played.
  return aim.has_value();
}

std::optional<Vec3> EntityAI::aimAhead(const EntityCreature& target, Vec3 straight, float skillSpeed, float reach,
                                       int32_t preUseTime) {
  const Vec3 place = target.actor()->position(), heading = normalise(target.actor()->forward());
  const float speed = target.moveManager->curMoveSpeed();
  // Where the target will be when the wind-up ends: at speed 4, a preUseTime of 500 moves it 2
  // metres ahead.
  preJudgeUseSkillPos = place + heading * speed * float(preUseTime) * 0.001f;
  recordTargetPos.y = place.y;
  // A target within 5 centimetres of its recorded place counts as standing still and needs no
  // lead.
  if (recordTargetPos.distance(target.position()) <= 0.05f) return straight;

  const Vec3 towardsCaster = _entity->position() - preJudgeUseSkillPos;
  const float distance = towardsCaster.length(), angle = heading.angle(towardsCaster) * kToRadians;
  const auto time = meetingTime(distance, angle, speed, skillSpeed);
  if (!time) return straight;
  const float way = speed * *time;
  // An empty result tells the caller not to cast, unlike the zero vector below, which casts
  // without turning.
  if (distanceTo(preJudgeUseSkillPos + heading * way) > reach) return {};

  const int32_t side = GeometryUtil::GetRelationshipBetweenTwoVector(heading, towardsCaster);
  if (side == 0) return Vec3();
  // With a way of 7.5, a distance of 10 and a right angle, the lead is atan(0.75), about 36.9
  // degrees. A weightResult of 2 turns by half of that.
  const float lead = std::atan(way * std::sin(angle) / (distance - way * std::cos(angle))) * kToDegrees;
  return GetLeftRightDirection(_entity->position(), preJudgeUseSkillPos, side, lead * float(weightResult) * 0.25f);
}
