/*
 * Holds what the timed steps of a cast have in common. Reset binds a step to its data and empties
 * the lists of the last use; movements then wait with a start on the real-time clock until Moving
 * runs them. A hit passes through impactOf, which takes the shield into account, and showDamage,
 * which draws the number, while playHit leaves the flinch to a callback. The step counts as ended
 * only when movements, events and the pending judging are all gone.
 */
#include "combat/skills/SkillActionBase.h"

#include "actor/ACTActor.h"
#include "actor/ACTActorController.h"
#include "actor/equipment/ACTEquipController.h"
#include "actor/events/ACTHandler.h"
#include "combat/movement/MoveManager.h"
#include "combat/skills/CombatSystemTools.h"
#include "combat/targeting/EarlyWarning.h"
#include "combat/targeting/TargetFilter.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(SkillDamage, SkillActionMovement, SkillActionBase)

Vec3 SkillActionMovement::reachFrom(Vec3 start) const {
  // The distance is capped by the size of maxMoveDistance; its sign plays no part here. With the
  // target 10 m away, both 3 and -3 give the point 3 m along the way, and a target 2 m away is
  // reached exactly.
  const Vec3 way = targetPosition - start;
  return start + normalise(way) * std::min(way.length(), std::abs(maxMoveDistance));
}

void SkillActionMovement::move(EntityCreature& mover) const {
  if (mover.moveManager) mover.moveManager->MoveByMovement(targetPosition, baseSpeed, accelerate, true);
  jump(mover);
}

void SkillActionMovement::jump(EntityCreature& mover) const {
  if (const auto actor = mover.actor(); actor && upSpeed > 0) actor->actorController->Jump(upSpeed, 0);
}

// The data must exist, as its id is read at once. Lists and fire time are emptied because the same
// object serves one cast after another.
void SkillActionBase::Reset(SkillActionData* data) {
  SCRIPTED(Reset, data);
  restart();
  skillActionData = data;
  actionID = data->actionID;
  adjustSkillActionDataList.clear();
  _skillActionMovements.clear();
  _fireTime.reset();
  _regionJudgeTime = 0;
}

void SkillActionBase::Clear() {
  SCRIPTED(Clear);
  stop();
  curState = SkillActionStage::ENDED;
  _owner = nullptr;
  skillActionData = nullptr;
  adjustSkillActionDataList.clear();
  _skillActionMovements.clear();
}

void SkillActionBase::AddAdjustSkillActionData(SkillActionData* data) {
  SCRIPTED(AddAdjustSkillActionData, data);
  // The same record is kept once, however often it is added.
  if (std::ranges::count(adjustSkillActionDataList, Ref(data)) == 0) adjustSkillActionDataList.push_back(data);
}

float SkillActionBase::fireTime() const {
  GETTER(fireTime);
  return float(_fireTime.value_or(0));
}

bool SkillActionBase::IsAllEnd() const {
  SCRIPTED(IsAllEnd);
  return _skillActionMovements.empty() && _skillEventList->items.empty() && !_fireTime;
}

// Only lengthens the duration. A movement stores a moment on the clock, so the present is
// subtracted; the delay of an event is compared as it is. With a movement due in 0.8 s and an
// event at 1.2, the duration becomes at least 1.2.
void SkillActionBase::CalculateDuration() {
  SCRIPTED(CalculateDuration);
  for (const auto& movement : _skillActionMovements)
    duration = std::max(duration, float(movement->startTime - eng::realTimeD()));
  for (const auto& event : *_skillEventList) duration = std::max(duration, event->delay);
}

// ---- movements

Ref<SkillActionMovement> SkillActionBase::readMovement(const EntityCreature& mover, int32_t type,
                                                       const SkillActionData::Floats& args) const {
  // The first six cells are required. The seventh and eighth, for the upward motion, are optional
  // and read through elementOr.
  if (!args || args->size() < 6) {
    LoggerHelper::Error(fmt("Movement Error: in skillAction:{0}:a movement needs six arguments", actionID));
    return nullptr;
  }
  const auto metres = [&](size_t index) { return elementOr(args, index) * 0.01f; };
  const auto movement = make<SkillActionMovement>();
  movement->movementType = type;
  movement->moveEntityID = mover.id;
  movement->offsetX = metres(0);
  movement->offsetY = metres(1);
  movement->maxMoveDistance = metres(2);
  // Cell 3 is a delay in ms from now: 500 gives a start half a second ahead. The other cells are
  // in cm, so 250 becomes 2.5 m.
  movement->startTime = eng::realTimeD() + elementOr(args, 3) * 0.001;
  movement->baseSpeed = metres(4);
  movement->accelerate = metres(5);
  movement->upSpeed = metres(6);
  movement->upAccelerate = metres(7);
  return movement;
}

SkillActionData::Floats SkillActionBase::chooseMoveArgs(int32_t type, const SkillActionData::Floats& args,
                                                        size_t setSize) const {
  // The first set serves a cast with a living entry for its main target, the second one without.
  // With a set size of 8 and 16 cells, the latter gets cells 8 to 15; with fewer than 16 the cells
  // are returned unchanged.
  if (type != MovementType::AccordingAuto || args->size() < 2 * setSize) return args;
  if (CombatSystemTools::GetCreatureByID(mainTargetID())) return args;
  return make<List<float>>(std::vector(args->begin() + setSize, args->begin() + 2 * setSize));
}

void SkillActionBase::Moving() {
  SCRIPTED(Moving);
  runDue(
      _skillActionMovements, [](const auto& movement) { return movement->startTime < eng::realTimeD(); },
      [&](const auto& movement) {
        // Cleared before each movement starts, so that a crash flag from an earlier one doesn't
        // carry over.
        _owner->checkCrashWall = false;
        ExecuteMovement(movement.get());
      });
}

void SkillActionBase::ExecuteMovement(SkillActionMovement* movement) {
  SCRIPTED(ExecuteMovement, movement);
  // Looked up by id at the start, since the mover may have gone while the movement waited.
  const auto mover = CombatSystemTools::GetCreatureByID(movement->moveEntityID);
  if (!mover) return;
  // Measured from where the mover stands now, not from where it stood when the cells were read.
  movement->targetPosition = movement->reachFrom(mover->position());
  movement->move(*mover);
}

// ---- the warning on the ground

std::optional<float> SkillActionBase::warningTime() const {
  const int32_t type = skillActionData->earlyWarningType;
  if (type == EarlyWarningType::None || (type == EarlyWarningType::Self && !isPlayers())) return {};
  // Without a fire time the rest is negative, so nothing is shown; the same holds once the moment
  // has passed.
  const double rest = _fireTime.value_or(0) - eng::realTimeD();
  return rest > 0 ? std::optional(float(rest)) : std::nullopt;
}

bool SkillActionBase::isHostile() const {
  const auto player = PlayerAvatar::Player();
  return player && TargetFilter::IsEnemy(player, _owner.get());
}

// ---- hits

namespace {
// A creature as long as it is the same one: monsters are used again under another id.
class CreatureSighting {
 public:
  explicit CreatureSighting(const EntityCreature& creature) : creature_(&creature), id_(creature.id) {}
  Ref<EntityCreature> get() const {
    // The handle, the presence in the world and the id must all still match; a reused object under
    // a new id gives none.
    return creature_ && creature_->isInWorld && creature_->id == id_ ? creature_.get() : nullptr;
  }

 private:
  Handle<EntityCreature> creature_;
  uint32_t id_;
};
}  // namespace

// The callback captures the damage object itself, so a value filled in after this call still
// counts. It captures no action, only sightings of caster and victim.
void SkillActionBase::playHit(EntityCreature& target, const Ref<SkillDamage>& damage) const {
  _actHandler->OnTargetBeHit(_owner->actor(), &target,
                             [damage, caster = CreatureSighting(*_owner), victim = CreatureSighting(target)] {
                               if (const auto creature = victim.get(); creature && damage->value > 0)
                                 TargetBeHit(caster.get(), creature.get());
                             });
}

void SkillActionBase::TargetBeHit(const Ref<EntityCreature>& caster, EntityCreature* target) {
  SCRIPTED_STATIC(SkillActionBase, TargetBeHit, caster, target);
  const auto actor = target->actor();
  if (!actor) return;
  if (CombatSystemTools::CanShowDamage(caster, target)) {
    const auto flash = GameData::global_params_helper::GetHighLightSetting();
    actor->equipController->HighLight(elementOr(flash, 0), elementOr(flash, 1));
  }
  // Called even when the player doesn't see the hit; only the flash depends on CanShowDamage.
  target->OnHit();
}

SkillActionBase::Impact SkillActionBase::impactOf(EntityCreature& target, uint32_t mode, int64_t damage) const {
  int64_t left = 0;
  const int32_t type = CombatSystemTools::DamageMode2AttackType(mode, _owner.get(), &target, damage, left);
  // The number to show is never below 0, whatever the shield leaves.
  return {type, std::max<int64_t>(left, 0)};
}

void SkillActionBase::showDamage(EntityCreature& target, Impact impact, bool isPlayer) const {
  if (impact.type == AttackTypeNew::ATTACK_NONE || !CombatSystemTools::CanShowDamage(_owner.get(), &target)) return;
  // The number is passed on negated: 120 damage arrives as -120.
  if (target.actor())
    PerformaceManager::GetInstance()->CreateDamageNumber(target.actor()->position(), -impact.damage, impact.type,
                                                         isPlayer);
}

bool SkillActionBase::isPlayersOrPets() const { return isPlayers() || _owner->IsPlayerAvatarPet(); }

void SkillActionBase::showLifeBarOf(const EntityCreature& target) const {
  if (isPlayersOrPets()) CreatureDataManager::GetInstance()->AddEntityIDWithTime(target.id);
}
