/*
 * Chooses, keeps and examines the target of an AI. The choice is kept as an id in
 * blackBoard->enemyId, where 0 means none, and the checks look the entity up again from that id,
 * so one that has gone simply counts as no target. A new choice starts with a region search into
 * findEntityList, goes through TargetFilter and ends with one id written back. That list is shared
 * by the searches, so its ids must be used before the next search replaces them.
 */
#include "world/ai/EntityAI.h"

#include "actor/ACTActor.h"
#include "combat/buffs/BufferManager.h"
#include "combat/buffs/StateManager.h"
#include "combat/targeting/EntityFilter.h"
#include "combat/targeting/TargetFilter.h"
#include "core/random/TessikMathUtils.h"
#include "kernel/Method.h"
#include "net/TessikWorld.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityMonsterBase.h"
#include "world/entities/EntityPuppet.h"
#include "world/entities/EntityRobot.h"
#include "world/player/PlayerAvatar.h"

namespace {
// The values of targetProirity that the two pickers know. GetCreatureByTargetProirity treats
// kStandInsFirst like an unknown value and goes by distance; GetCreatureByTargetProirityNew ranks
// for all three and takes the first id for anything else.
enum TargetPriority : int32_t { kPlayersFirst = 1, kMonstersFirst = 2, kStandInsFirst = 3 };

// Robots and puppets are kept out of the players' group even if they are avatars. A value other
// than 2 or 3 is read as players first, so the caller checks the range beforehand.
bool isOfPriority(EntityCreature* creature, int32_t priority) {
  if (priority == kMonstersFirst) return cast<EntityMonsterBase>(creature);
  const bool isStandIn = cast<EntityRobot>(creature) || cast<EntityPuppet>(creature);
  return priority == kStandInsFirst ? isStandIn : cast<EntityAvatar>(creature) && !isStandIn;
}

// Anything but a plain Enemy or Friend is widened to both, so NoTarget searches among friends and
// enemies too.
int32_t relationOf(int32_t targetType) {
  return targetType == TargetType::Enemy || targetType == TargetType::Friend ? targetType : TargetType::EnemyAndFriend;
}
}  // namespace

Ref<EntityCreature> EntityAI::GetTargetEntity() {
  SCRIPTED(GetTargetEntity);
  return EntityCreature::find(blackBoard->enemyId);
}
Handle<eng::Node> EntityAI::GetEnemyTransform() {
  SCRIPTED(GetEnemyTransform);
  const auto enemy = TessikWorld::GetEntity(blackBoard->enemyId);
  return enemy ? enemy->GetTransform() : nullptr;
}
Handle<eng::Node> EntityAI::GetPlayerTransform() {
  SCRIPTED(GetPlayerTransform);
  const auto player = PlayerAvatar::Player();
  return player ? player->GetTransform() : nullptr;
}
void EntityAI::ProcCancelAttackTarget() {
  SCRIPTED(ProcCancelAttackTarget);
  blackBoard->enemyId = 0;
}

// The number is the chance of giving the target up, so a higher one keeps it less often. The draw
// starts at 1, so with 0 the target is kept.
bool EntityAI::isWorthKeeping(int32_t searchChance) { return TessikMathUtils::Random(1, 101) > searchChance; }
float EntityAI::distanceTo(Vec3 point) const { return _entity->position().distance(point); }

// Null clears the old target instead of leaving it, and the answer tells whether there is one now,
// so callers can return it directly.
bool EntityAI::takeTarget(const Creature& target) {
  blackBoard->enemyId = target ? target->id : 0;
  return bool(target);
}

// Decides whether a new search can be skipped. With targetCondition 0 a dead avatar is given up;
// other creatures are not tested for death here, and any other condition skips that test. A reach
// of INFINITY switches the distance limit off.
bool EntityAI::keepsTarget(int32_t searchChance, int32_t targetCondition, float reach) const {
  const auto target = TessikWorld::GetEntity(blackBoard->enemyId);
  if (!target) return false;
  const auto avatar = cast<EntityAvatar>(target);
  const bool isValid = targetCondition != 0 || !avatar || !isDead(*avatar);
  return isWorthKeeping(searchChance) && isValid && distanceTo(target->position()) <= reach;
}

// These two fill findEntityList.
void EntityAI::searchRegion(const eng::Node& centre, bool isCircle, const Ints& region, int32_t searchType) {
  // The list outlives the call, so the ids of the previous search have to go first.
  findEntityList->items.clear();
  const int32_t shape = isCircle ? TargetRangeType::CircleRange : TargetRangeType::SectorRange;
  EntityFilter::GetEntitiesByRangeType(findEntityList, centre.matrix(), shape, region, nullptr, 1, searchType);
}
void EntityAI::searchCircle(const eng::Node& centre, float radius) {
  findEntityList->items.clear();
  EntityFilter::GetEntitiesInCircleRange(findEntityList, centre.matrix(), radius, 0, 0, 0, 1, 0);
}

bool EntityAI::ProcAOI(int32_t searchChange, int32_t targetType, int32_t targetRangeType,
                       const std::string& targetRangeArgs, int32_t targetProirity, const Ints& targetRangeParam,
                       int32_t targetCondition) {
  SCRIPTED(ProcAOI, searchChange, targetType, targetRangeType, targetRangeArgs, targetProirity, targetRangeParam,
           targetCondition);
  // INFINITY means that a target is not lost here by running away, only by vanishing, by the draw
  // or by an avatar's death.
  if (keepsTarget(searchChange, targetCondition, INFINITY)) return true;
  // Cleared before the search because takeTarget is not reached when there is no transform, and
  // the rejected id would otherwise stay.
  blackBoard->enemyId = 0;
  eng::Node* transform = _entity->GetTransform();
  // Only condition 1 lets the dead into a new search, while keepsTarget skips its death test for
  // any condition but 0.
  return transform && takeTarget(GetAOITarget(targetType, targetRangeType, targetRangeArgs, targetProirity, transform,
                                              targetRangeParam, targetCondition == 1));
}

bool EntityAI::ProcAOINew(int32_t searchChange, int32_t targetType, int32_t targetRangeType,
                          const std::string& targetRangeArgs, int32_t targetProirity, int32_t grassType,
                          int32_t levelPriotity, const Ints& targetRangeParam, int32_t targetCondition,
                          int32_t targetFilterType) {
  SCRIPTED(ProcAOINew, searchChange, targetType, targetRangeType, targetRangeArgs, targetProirity, grassType,
           levelPriotity, targetRangeParam, targetCondition, targetFilterType);
  // The first region number, in hundredths, is also the distance up to which the old target is
  // kept: 800 gives 8. Without numbers the reach is 0, and a target at any distance is searched
  // for anew.
  const float reach = targetRangeParam && targetRangeParam->size() > 0 ? float((*targetRangeParam)[0]) * 0.01f : 0;
  if (keepsTarget(searchChange, targetCondition, reach)) return true;
  blackBoard->enemyId = 0;
  eng::Node* transform = _entity->GetTransform();
  return transform && takeTarget(GetAOITargetNew(targetType, targetRangeType, targetRangeArgs, targetProirity,
                                                 transform, targetRangeParam, grassType, levelPriotity, true,
                                                 targetCondition == 1, targetFilterType));
}

// Takes a transform that must not be null; ProcAOI checks it. Range type 0 searches a circle and
// any other value a sector.
Ref<EntityCreature> EntityAI::GetAOITarget(int32_t targetType, int32_t targetRangeType,
                                           const std::string& targetRangeArgs, int32_t targetProirity,
                                           eng::Node* transform, const Ints& targetRangeParam, bool includeDeath) {
  SCRIPTED(GetAOITarget, targetType, targetRangeType, targetRangeArgs, targetProirity, transform, targetRangeParam,
           includeDeath);
  searchRegion(*transform, targetRangeType == 0, targetRangeParam, 0);
  // The filter and the picker below get the same widened relation, so the picker does not judge by
  // a narrower one than the list was made with.
  const Ids found = TargetFilter::GetCreaturesByTargetType(&*_entity, findEntityList, relationOf(targetType), true,
                                                           false, false, includeDeath);
  return GetCreatureByTargetProirity(found, targetProirity, relationOf(targetType));
}

// Differs from GetAOITarget in that targetFilterType already narrows the region search, grassType
// 1 turns on one more filter flag, and the pick goes by kind, level and distance. The transform
// must not be null here either.
Ref<EntityCreature> EntityAI::GetAOITargetNew(int32_t targetType, int32_t targetRangeType,
                                              const std::string& targetRangeArgs, int32_t targetProirity,
                                              eng::Node* transform, const Ints& targetRangeParam, int32_t grassType,
                                              int32_t levelPriotity, bool ignoreHitAble, bool includeDeath,
                                              int32_t targetFilterType) {
  SCRIPTED(GetAOITargetNew, targetType, targetRangeType, targetRangeArgs, targetProirity, transform, targetRangeParam,
           grassType, levelPriotity, ignoreHitAble, includeDeath, targetFilterType);
  searchRegion(*transform, targetRangeType == 0, targetRangeParam, targetFilterType);
  const Ids found = TargetFilter::GetCreaturesByTargetType(&*_entity, findEntityList, relationOf(targetType), true,
                                                           grassType == 1, ignoreHitAble, includeDeath);
  return GetCreatureByTargetProirityNew(found, targetProirity, levelPriotity);
}

// With players first, the local player wins at any distance if he is in the list. Otherwise the
// choice is left to GetClosestCreature, so with monsters first he can still be picked when others
// are listed beside him.
Ref<EntityCreature> EntityAI::GetCreatureByTargetProirity(const Ids& entities, int32_t targetProirity,
                                                          int32_t targetCampType) {
  SCRIPTED(GetCreatureByTargetProirity, entities, targetProirity, targetCampType);
  const auto player = PlayerAvatar::Player();
  if (player && std::ranges::count(entities->items, player->id) > 0) {
    if (targetProirity == kPlayersFirst) return player;
    // He is the only candidate and not wanted, so the list is emptied in place, which the caller's
    // list sees too, and the search below has nothing to pick.
    if (targetProirity == kMonstersFirst && entities->size() == 1) entities->items.clear();
  }
  return TargetFilter::GetClosestCreature(&*_entity, entities, targetCampType);
}

Ref<EntityCreature> EntityAI::GetCreatureByTargetProirityNew(const Ids& entities, int32_t targetProirity,
                                                             int32_t levelPriotity) {
  SCRIPTED(GetCreatureByTargetProirityNew, entities, targetProirity, levelPriotity);
  if (entities->size() == 0) return nullptr;
  // An unknown priority skips the ranking and takes the first id as the filter ordered it.
  if (targetProirity < kPlayersFirst || targetProirity > kStandInsFirst) return EntityCreature::find((*entities)[0]);
  Creature best;
  std::tuple<bool, int32_t, float> bestRank;
  for (const uint32_t id : *entities) {
    const Creature creature = EntityCreature::find(id);
    if (!creature) continue;
    const int32_t level = creature->level();
    // Tuples compare from left to right and the smallest wins. False sorts before true, so the
    // wanted kind comes first, then the level, negated when the highest is wanted, then the
    // distance. With players first and levelPriotity 1, a level 10 player 8 away ranks (false,
    // -10, 8) and beats a level 50 monster 2 away with (true, -50, 2).
    const std::tuple rank(!isOfPriority(creature.get(), targetProirity), levelPriotity == 1 ? -level : level,
                          distanceTo(creature->position()));
    // The first creature found must be taken without comparing, since the empty bestRank of
    // (false, 0, 0) would beat most real ones. On a tie the earlier one stays.
    if (best && rank >= bestRank) continue;
    best = creature;
    bestRank = rank;
  }
  return best;
}

// Searches a circle and lets the filter orders sort the result. When nothing is found it returns
// false and leaves enemyId as it was, unlike the searches that end in takeTarget.
bool EntityAI::ProcFindTargetUseSpecialRule(int32_t reSearchRate, int32_t targetType, int32_t targetRangeType,
                                            const std::string& targetRangeArgs, const std::string& targetFilterArgs,
                                            const std::string& targetFilterOrder, const Ints& targetRangeParam,
                                            const Ints& targetFilterOrders, const Ints& targetFilterArgsKeys,
                                            const Ref<List<Ints>>& targetFilterArgsValues, int32_t radius) {
  SCRIPTED(ProcFindTargetUseSpecialRule, reSearchRate, targetType, targetRangeType, targetRangeArgs, targetFilterArgs,
           targetFilterOrder, targetRangeParam, targetFilterOrders, targetFilterArgsKeys, targetFilterArgsValues,
           radius);
  if (const auto target = TessikWorld::GetEntity(blackBoard->enemyId)) {
    const EntityCreature* creature = EntityCreature::of(target.get());
    // Any dead creature is given up here, not just an avatar; an entity that is no creature counts
    // as living.
    const bool lives = !creature || !isDead(*creature);
    // The radius is in hundredths, so 1500 keeps a target up to 15 away.
    if (lives && isWorthKeeping(reSearchRate) && distanceTo(target->position()) <= float(radius) * 0.01f) return true;
  }
  if (!_entity || !_entity->GetTransform()) return false;
  // Made once and reused; keys and values are both replaced on each call, so no argument of an
  // earlier rule survives. This must come before the search, which derives its search type from
  // them.
  if (!filterArgs_) filterArgs_ = make<IntArrayDictionary>();
  filterArgs_->keys = targetFilterArgsKeys->items;
  filterArgs_->values = targetFilterArgsValues->items;

  const Creature self = _entity.get();
  searchRegion(*self->GetTransform(), true, targetRangeParam,
               EntityFilter::GetSearchTargetType(targetFilterOrders, filterArgs_));
  // The circle lies around the AI itself, so its own id can be among the results.
  std::erase(findEntityList->items, self->id);
  const Ids found = TargetFilter::GetCreaturesByTargetType(self, findEntityList, targetType, true, false, false, false);
  const Ids ordered = TargetFilter::FilterTarget(self, found, targetFilterOrders, filterArgs_, 1, 1, 0, 0);
  if (ordered->size() == 0) return false;
  blackBoard->enemyId = (*ordered)[0];
  return true;
}

bool EntityAI::FindTargetByMonsterID(int32_t monsterId, int32_t radius) {
  SCRIPTED(FindTargetByMonsterID, monsterId, radius);
  // Without a transform there is no centre to search from, and the old target is given up as well.
  if (!_entity->GetTransform()) return takeTarget(nullptr);
  searchCircle(*_entity->GetTransform(), float(radius));
  std::erase_if(findEntityList->items, [&](uint32_t id) {
    const auto monster = cast<EntityMonsterBase>(TessikWorld::GetEntity(id));
    // Keeps only monsters of the wanted kind, so the closest one is picked among them alone.
    return !monster || monster->monster_id() != uint32_t(monsterId);
  });
  return takeTarget(TargetFilter::GetClosestCreature(_entity.get(), findEntityList, TargetType::NoTarget));
}

bool EntityAI::FindTargetBySkillRange(int32_t skillIndex) {
  SCRIPTED(FindTargetBySkillRange, skillIndex);
  const float range = GetSkillRange(skillIndex);
  if (!_entity->GetTransform()) return takeTarget(nullptr);
  searchCircle(*_entity->GetTransform(), range);
  // Otherwise the AI, at distance 0 from itself, could be its own closest creature.
  std::erase(findEntityList->items, _entity->id);
  return takeTarget(TargetFilter::GetClosestCreature(_entity.get(), findEntityList, GetSkillTargetType(skillIndex)));
}

int32_t EntityAI::GetSkillTargetType(int32_t skillIndex) {
  SCRIPTED(GetSkillTargetType, skillIndex);
  const int32_t skill = GetSkillIDByIdx(skillIndex);
  // Skill id 0 means there is no skill at this index, so the table is not asked.
  return skill == 0 ? TargetType::NoTarget : GameData::spell_helper::GetSearchTargetType(skill);
}

bool EntityAI::ProcIsTargetCanBeAttack() {
  SCRIPTED(ProcIsTargetCanBeAttack);
  const Creature target = GetTargetEntity();
  return target && !isDead(*target) && canHit(target);
}
bool EntityAI::canHit(const Creature& other) const {
  // A creature without a state manager cannot be hit. The pointer itself must not be null, which
  // ProcIsTargetCanBeAttack makes sure of first.
  return other->stateManager && other->stateManager->CanDO(CharacterAction::HIT_ABLE) &&
         TargetFilter::IsEnemy(&*_entity, other);
}

bool EntityAI::ProcCheckTargetBuff(int32_t buffId) {
  SCRIPTED(ProcCheckTargetBuff, buffId);
  const Creature target = GetTargetEntity();
  return target && target->bufferManager && target->bufferManager->ContainsBuffer(buffId);
}

// Compares the health shares of both sides and scales the result by threatenParam, in
// ten-thousandths, to the power of the level difference. A creature at half health and one level
// higher, against an AI at full health with param 20000, gives 0.5 / 1 * 2 * 10000 = 10000. At
// equal levels the param has no effect.
int32_t EntityAI::CalcThreatenValue(EntityCreature* creature, int32_t threatenParam) {
  SCRIPTED(CalcThreatenValue, creature, threatenParam);
  // Each of these is a divisor below, directly or through the AI's own share.
  if (_entity->cur_hp == 0 || _entity->max_hp == 0 || creature->max_hp == 0) return 0;
  const double own = double(_entity->cur_hp) / double(_entity->max_hp);
  const double other = double(creature->cur_hp) / double(creature->max_hp);
  const float factor = std::pow(float(threatenParam) * 0.0001f, float(creature->level() - _entity->level()));
  // The power grows quickly with the level difference, so the value is clamped before it is cut to
  // 32 bits.
  return trunc32(std::clamp<double>(other / own * factor * 10000, INT32_MIN, INT32_MAX));
}

bool EntityAI::ProcCheckThreaten(CmpType cmp, int32_t threaten_param, int32_t threaten_value) {
  SCRIPTED(ProcCheckThreaten, cmp, threaten_param, threaten_value);
  const Creature target = GetTargetEntity();
  // Without a target the check fails whatever the comparison, rather than comparing a threat of 0.
  return target && CmpTypeMethod::Cmp(cmp, CalcThreatenValue(target.get(), threaten_param), threaten_value);
}

void EntityAI::ProcRecordTarget() {
  SCRIPTED(ProcRecordTarget);
  recordTargetId = blackBoard->enemyId;
  const auto target = TessikWorld::GetEntity(recordTargetId);
  // A target that has gone leaves a zero position, though its id is still recorded.
  recordTargetPos = target ? target->position() : Vec3();
}

bool EntityAI::ProcCheckHasLockTarget() {
  SCRIPTED(ProcCheckHasLockTarget);
  const EntityAvatar* avatar = cast<EntityAvatar>(_entity.get());
  // This is the avatar's own lock, not enemyId. An id whose entity has left the world does not
  // count, and an AI that is no avatar has no lock.
  return avatar && TessikWorld::HasEntity(avatar->lock_target_id());
}

bool EntityAI::ProcHasFriendInLeftRange(int32_t distance) {
  SCRIPTED(ProcHasFriendInLeftRange, distance);
  return hasFriendBeside(distance, true);
}
bool EntityAI::ProcHasFriendInRightRange(int32_t distance) {
  SCRIPTED(ProcHasFriendInRightRange, distance);
  return hasFriendBeside(distance, false);
}
bool EntityAI::hasFriendBeside(int32_t distance, bool onTheLeft) const {
  const Creature self = &*_entity;
  if (!self->actor()) return false;
  const Vec3 place = self->actor()->position(), right = self->actor()->right();
  const auto everybody = TessikWorld::Entities();
  for (const auto& entry : *everybody) {
    const Creature other = EntityCreature::of(entry.value.get());
    if (!other || other == self || !other->actor()) continue;
    const Vec3 offset = other->actor()->position() - place;
    // An angle of more than 90 degrees from the right-hand axis means left, and exactly 90,
    // straight ahead or behind, counts as right. With right (1, 0, 0), an offset of (-3, 0, 4) has
    // length 5 and an angle of about 127, so it is on the left and in range from distance 500 on.
    if (offset.length() > float(distance) * 0.01f || (right.angle(offset) > 90) != onTheLeft) continue;
    if (TargetFilter::IsFriend(other, self)) return true;
  }
  return false;
}
