// The judging of an action: who stands in its region, what each of them loses, and who dies.
#include "combat/skills/client/SkillAction.h"
#include "actor/ACTActor.h"
#include "actor/death/ActorDeathController.h"
#include "actor/events/ACTHandler.h"
#include "combat/buffs/BufferManager.h"
#include "combat/movement/inputStates.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/client/SkillCalculate.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/skills/kills.h"
#include "combat/targeting/EarlyWarning.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/TargetFilter.h"
#include "core/EntityPropertyDefine.h"
#include "core/random/TessikMathUtils.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "tables/instance/instance_helper.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/player/KillingActionManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

using GameData::hit_fly_params_helper;

Ref<EntityCreature> SkillAction::fighter(uint32_t id) {
  const auto creature = CombatSystemTools::GetCreatureByID(id);
  return creature && creature->stateManager ? creature : nullptr;
}

void SkillAction::ShowEarlyWarning() {
  SCRIPTED(ShowEarlyWarning);
  const auto time = _inAOIRangeOnBegin ? warningTime() : std::nullopt;
  if (!time) return;
  // Kept in a local because this call also chooses _fixOriginAdjust. Written as an argument below,
  // it could be evaluated after that field had been read.
  const Mat4 origin = GetRegionJudgeMatrix(_regionJudgeTime, SkillActionAdjuster::GetOriginType(this));
  EarlyWarning::DrawEarlyWarningByRangeType(origin, SkillActionAdjuster::GetAttackRegionType(this),
                                            SkillActionAdjuster::GetAttackRegionArg(this), _fixOriginAdjust, *time,
                                            isHostile());
}

void SkillAction::DetectTargets() {
  SCRIPTED(DetectTargets);
  const Ref<EntityCreature> caster = &*_owner;
  const int32_t targetType = skillActionData->targetType;
  // This branch skips the filters, the target counts and the OnJudge handler; the caster is the
  // one target, whatever the region settings say.
  if (targetType == TargetType::MySelf) {
    _targetIDList = {caster->id};
    // It searches no region, but a bullet and a knock start from here.
    _judgePointMatrix = onJudge_.owner;
    return writeOffset(*_judgeOriginPoint, {});
  }
  // Must precede the search, which reads the _fixOriginAdjust chosen by this call.
  _judgePointMatrix = GetRegionJudgeMatrix(_regionJudgeTime, SkillActionAdjuster::GetOriginType(this));
  const auto orders = SkillActionAdjuster::GetTargetFilterOrders(this);
  const auto args = SkillActionAdjuster::GetTargetFilterArgs(this);
  // The list is reused by each judging, so what an earlier search found has to go first.
  findEntityList->items.clear();
  auto found = EntityFilter::GetEntitiesByRangeType(
      findEntityList, _judgePointMatrix, SkillActionAdjuster::GetAttackRegionType(this),
      SkillActionAdjuster::GetAttackRegionArg(this), _fixOriginAdjust, EntityFilterType::SKILL_ACTION_FILTER,
      EntityFilter::GetSearchTargetType(orders, args));
  // Three sieves in a row: the region gives candidates, this keeps those of the right target type,
  // and FilterTarget applies the orders and the count limits. The limits therefore count suitable
  // targets, not everybody in the region.
  found = TargetFilter::GetCreaturesByTargetType(caster.get(), found, targetType,
                                                 GameData::skill_helper::IsNormalAttack(skillID), false, false, false);
  _targetIDList =
      TargetFilter::FilterTarget(caster.get(), found, orders, args, SkillActionAdjuster::GetTargetMinCount(this),
                                 SkillActionAdjuster::GetTargetMaxCount(this), _collisionEntityID, _aiTargetID)
          ->items;
  _actHandler->actionJudgeOrigin = _judgePointMatrix;
  _actHandler->OnJudge(caster->actor());
  if (isPlayers()) writeOffset(*_judgeOriginPoint, MatrixTools::position(_judgePointMatrix) - caster->position());
}

void SkillAction::CalculateDamage() {
  SCRIPTED(CalculateDamage);
  _hitFlyTargetDict.clear();
  // Cleared for each judging, so that life can be stolen once in each.
  _is_do_special_effect = false;
  eachTarget([&](EntityCreature& target) { hit(target); });
}

// Settles one target in a fixed order: bound the damage, play the hit, work out what gets through,
// show the loss, and write the hit points if this client keeps them. The value is a reference into
// the damage record, so each change of it changes the record.
void SkillAction::hit(EntityCreature& target) {
  constexpr int64_t kPowerfulDamage = 100000;
  const auto damage = SkillCalculate::CalculateDamage(&*_owner, &target, skillID, this, int32_t(_targetIDList.size()));
  int64_t& value = damage->value;
  int64_t least = 0, most = 0;
  GetMinAndMaxDamageHp(&target, least, most);
  // The lower bound is applied first, so the upper one wins if they conflict. With bounds 100 and
  // 2000 a hit of 30 counts as 100 and one of 5000 as 2000.
  value = std::max(value, least);
  if (most != 0) value = std::min(value, most);
  value = std::max<int64_t>(value, 0);  // a hit never heals
  // Comes after the bounds and so overrides them: the powerful switch makes the value 100000, the
  // weak one 0. Neither acts when the server is told of the action.
  if (isPlayers() && !_bSendToServer)
    value = PlayerAvatarState::isPowerfully ? kPowerfulDamage : PlayerAvatarState::isWeakly ? 0 : value;
  playHit(target, damage);

  Impact impact = impactOf(target, damage->mode, value);
  const bool isAbsorbed = value > 0 && impact.damage == 0;  // who is shielded flinches all the same
  const int64_t before = std::max<int64_t>(target.cur_hp, 0);
  // With 300 hit points and an impact of 500, the protection is asked about 0 left; if it answers
  // 1, the loss is 299. The clamp keeps its answer from raising the hit points or taking them
  // below zero.
  const int64_t after =
      std::clamp<int64_t>(target.GetLifeProtectValue(before - std::min(impact.damage, before)), 0, before);
  const int64_t lost = before - after;
  // From here the value is the real loss, without overkill or what protection saved. An absorbed
  // hit keeps its full value.
  if (!isAbsorbed) value = lost;
  // Damage got through, but protection saved every point, so the hit is shown with no attack type.
  if ((damage->mode & kDamageHits) && impact.damage > 0 && lost == 0) impact.type = AttackTypeNew::ATTACK_NONE;
  impact.damage = lost;
  showDamage(target, impact, target.IsPlayerAvatar());
  if (lost > 0) showLifeBarOf(target);
  OnCauseDamage(&target);
  if (!CheckSendToServer()) {
    // Read before the hit points are written, so that death is handled on the change from living
    // to dead and not again for a body that is hit once more.
    const bool wasDead = target.IsDeath();
    TessikWorld::SynEntityAttr(&target, EntityPropertyDefine::cur_hp, after);
    if (target.isInWorld && target.cur_hp == 0 && !wasDead) {
      // Goes before OnTargetDeath, so the flying time is already set when the target is killed.
      HandleTargetBeHitFlyOnDeath(&target);
      OnTargetDeath(&target);
    }
  }
  // The steps above may have stopped the action; then nothing is stolen.
  if (!isStopped()) DoSpecialEffect(lost, &target);
}

// An instance may bound each hit on its monsters, in ten-thousandths of their hit points.
void SkillAction::GetMinAndMaxDamageHp(EntityCreature* tar, int64_t& min, int64_t& max) const {
  SCRIPTED(GetMinAndMaxDamageHp, tar, min, max);
  min = max = 0;
  if (!tar->IsMonster()) return;
  const auto shares = GameData::instance_helper::GetMonsterHpProject(GameSceneManager::GetInstance()->curInstanceID());
  // A share of 50 with 20000 hit points gives 100. Rounding up matters for small monsters: a share
  // of 1 with 500 hit points is 0.05 and becomes 1, while 0 would mean that there is no bound.
  min = CombatSystemTools::hitPoints(std::ceil(elementOr(shares, 0) / 10000.0 * double(tar->max_hp)));
  max = CombatSystemTools::hitPoints(std::ceil(elementOr(shares, 1) / 10000.0 * double(tar->max_hp)));
}

// Called for each hit, even one that costs nothing, so an avatar whose hit was absorbed is
// reported to the player too.
void SkillAction::OnCauseDamage(EntityCreature* target) {
  SCRIPTED(OnCauseDamage, target);
  if (target->IsPlayerAvatar() && _owner->IsEntityAvatar())
    PlayerAvatar::Player()->killingActionManager->BeHitByAvatar(_owner->id);
}

// ---- death

void SkillAction::HandleTargetBeHitFlyOnDeath(EntityCreature* target) {
  SCRIPTED(HandleTargetBeHitFlyOnDeath, target);
  const auto* monster = cast<EntityMonsterBase>(target);
  if (!monster || !monster->actorDeathController() || !CheckTargetNeedToBeHitFly(target)) return;
  // One random draw serves both uses: its duration, 1200 ms becoming 1.2 s, goes to the death
  // controller, and the same parameters are kept under the target's id.
  const auto flight = hit_fly_params_helper::GetRandomHitFlyParams();
  if (!flight) return;
  monster->actorDeathController()->flyingTime = float(flight->duration()) * 0.001f;
  _hitFlyTargetDict.set(target->id, flight);
}

bool SkillAction::CheckTargetNeedToBeHitFly(EntityCreature* target) const {
  SCRIPTED(CheckTargetNeedToBeHitFly, target);
  // Two different buffs are asked about: the target must carry the first and be able to take the
  // second.
  return target->bufferManager->ContainsBuffer(hit_fly_params_helper::GetHitFlyHpBuffID()) &&
         target->bufferManager->CanAddBuffer(hit_fly_params_helper::GetHitFlyBuffID());
}

void SkillAction::OnTargetDeath(EntityCreature* target) {
  SCRIPTED(OnTargetDeath, target);
  kill(&*_owner, *target);
}

// The only special effect is the stealing of life, from the first target that is hurt.
void SkillAction::DoSpecialEffect(int64_t damage, EntityCreature* target) {
  SCRIPTED(DoSpecialEffect, damage, target);
  constexpr int32_t kStealsLife = 2;
  if (damage == 0 || !skillActionData || _is_do_special_effect) return;
  const auto rate = skillActionData->specialEffects->TryGetValue(kStealsLife);
  if (!rate) return;
  // Set before the caster is checked, so if he is dead or the setting has not exactly one number,
  // the later targets of this judging are not tried either.
  _is_do_special_effect = true;
  const Ref<EntityCreature> caster = &*_owner;
  if (rate->size() != 1 || caster->cur_hp <= 0 || caster->IsDeath()) return;
  const int64_t missing = caster->cur_hp < caster->max_hp ? caster->max_hp - caster->cur_hp : 0;
  // A rate of 0.2 on a loss of 300 gives 60; a caster who lacks 40 gets 40, and 40 is the number
  // shown.
  const int64_t heal = std::min(CombatSystemTools::hitPoints(roundEven<double>((*rate)[0] * float(damage))), missing);
  TessikWorld::SynEntityAttr(caster, EntityPropertyDefine::cur_hp, std::min(caster->max_hp, caster->cur_hp + heal));
  if (heal > 0 && caster->actor() && CombatSystemTools::CanShowDamage(caster, caster))
    PerformaceManager::GetInstance()->CreateDamageNumber(caster->actor()->position(), heal, AttackTypeNew::ADD_HP,
                                                         true);
}

Vec3 SkillAction::GetOriginalPosition(int32_t originalPointType) const {
  SCRIPTED(GetOriginalPosition, originalPointType);
  if (originalPointType == SkillDropItemOriginalPointType::ATTACKER || _targetIDList.empty()) return _owner->position();
  const auto target =
      CombatSystemTools::GetCreatureByID(_targetIDList.at(TessikMathUtils::Random(0, int32_t(_targetIDList.size()))));
  if (!target) return _owner->position();
  if (originalPointType != SkillDropItemOriginalPointType::RANDOM_TARGET_EDGE) return target->position();
  // The point of the target's circle that is nearest to the caster: with the caster at (0,0,0),
  // the target at (10,0,0) and a radius of 2 it is (8,0,0).
  return target->position() + normalise(_owner->position() - target->position()) * target->hitRadius;
}
