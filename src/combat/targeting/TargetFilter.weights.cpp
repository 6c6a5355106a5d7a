/*
 * Puts the targets of a skill in order and cuts them to the number it may hit. FilterTarget copies
 * the ids, clears a table of weights and runs the skill's filters one after another through
 * UpdateWeightMap; each adds to the weights, and some also remove ids, so later filters see only
 * the rest. A stable sort by weight follows, then the locked target moves to the front and the
 * list is cut. The weights are shared by all searches, so a filter called on its own adds to
 * whatever the latest search left there.
 */
#include "combat/buffs/BufferManager.h"
#include "combat/targeting/TargetFilter.h"
#include "core/log/LoggerHelper.h"
#include "engine/random.h"
#include "kernel/sort.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityAvatar.h"
#include "world/entities/EntityMonsterBase.h"

namespace {

// One instance serves all searches. FilterTarget empties byId each time it has filters to run,
// while complaints are kept so that each filter is logged only once.
struct TargetWeights {
  OrderedMap<uint32_t, float> byId;  // of the latest search
  OrderedSet<int32_t> complaints;    // the filters that were logged for lacking their arguments
};

// Cuts off instead of rounding: 3.141 and 3.149 both become 3.14, which makes them equal and
// leaves the choice between them to the next filter.
float inHundredths(float value) { return std::trunc(value * 100) / 100; }
float angleTo(const eng::Node& from, const eng::Node& to) { return from.forward().angle(to.pos() - from.pos()); }

// An entry of the list. One that is no creature has no buffs and no type, and one that is gone is infinitely far.
struct Candidate {
  // Must stay declared before entity, because members are initialised in the order of their
  // declaration and the lookup reads the id.
  uint32_t id;
  Ref<Entity> entity = TessikWorld::GetEntity(id);

  EntityCreature* creature() const { return EntityCreature::of(entity.get()); }
  const eng::Node* body() const { return entity ? entity->GetTransform() : nullptr; }
  // Infinity would swamp a sum of weights, so the filters that use this distance cap it.
  float distanceTo(const Entity& other) const {
    return entity ? inHundredths(entity->position().distance(other.position())) : INFINITY;
  }
  bool isOfType(int32_t type) const { return TargetFilter::CheckEntityType(creature(), type); }
  bool hasBuff(int32_t buff) const {
    return creature() && creature()->bufferManager && creature()->bufferManager->ContainsBuffer(buff);
  }
  bool lacksBuff(int32_t buff) const { return !hasBuff(buff); }
};

// The place of the first number for which the candidate answers yes; the length when there is none.
size_t firstWhere(const TargetFilter::Ints& numbers, const Candidate& one, bool (Candidate::*question)(int32_t) const) {
  size_t place = 0;
  while (place < numbers->size() && !(one.*question)((*numbers)[place])) place++;
  return place;
}

// In single precision on purpose: beside the first of three filters the last one may vanish.
template<class ValueOf> void weigh(const TargetFilter::Ids& result, int32_t order, ValueOf valueOf) {
  // The last filter has order 0 and thus factor 1. With three filters the first has factor
  // 100000000; a value of 5 then gives 500000000, where neighbouring floats are 32 apart, so a
  // last value below 16 is lost.
  const float factor = std::pow(10000.f, float(order));
  for (size_t i = 0; i < result->size(); i++) {
    const Candidate one{(*result)[i]};
    const float value = float(valueOf(one));
    // The sum is kept by id but added per entry, so an id should occur only once in the list.
    eng::single<TargetWeights>().byId.getOrAdd(one.id) += value * factor;
  }
}

template<class Test> void keepOnly(const TargetFilter::Ids& result, int32_t order, Test fits) {
  // The tests run on a copy, and the list is replaced only when they are all done.
  std::vector<uint32_t> kept = result->items;
  std::erase_if(kept, [&](uint32_t id) { return !fits(Candidate{id}); });
  result->items = std::move(kept);
  // Everyone left gets the same weight, so such a filter removes candidates without ranking them.
  // The weights of those removed stay in the table, but the sort never asks for them.
  weigh(result, order, [](const Candidate&) { return 1; });
}

// If the id isn't in the list, everybody weighs 1 and the order stays as it was.
void putFirst(const TargetFilter::Ids& result, int32_t order, uint32_t id) {
  weigh(result, order, [&](const Candidate& one) { return one.id == id ? 0 : 1; });
}

uint32_t lockTargetOf(const TargetFilter::Creature& caster) {
  const auto avatar = cast<EntityAvatar>(caster);
  return avatar ? avatar->lock_target_id() : 0;
}
// This is compared with monster_id, not with an entity's id, so it can match several monsters at
// once. Zero means that there is no task monster.
uint32_t taskMonsterOf(const TargetFilter::Creature& caster) {
  return caster->IsPlayerAvatar() ? caster->task_monster_id : 0;
}

// How many arguments a filter can't do without.
size_t leastArgumentsOf(int32_t filter) {
  switch (filter) {
    case TargetFilterType::RangeAndAngle: return 2;
    case TargetFilterType::HaveBuffer:
    case TargetFilterType::EntityTypeFilter:
    case TargetFilterType::EntityTypeFirst:
    case TargetFilterType::HpRateFilter:
    case TargetFilterType::BufferFirst:
    case TargetFilterType::NotHasBufferFirst:
    case TargetFilterType::BufferTimeFirst: return 1;
    default: return 0;
  }
}

}  // namespace

TargetFilter::Ids TargetFilter::FilterTarget(const Creature& self, const Ids& entities, const Ints& targetFilterOrders,
                                             const Ref<IntArrayDictionary>& targetFilterArgs, int32_t targetMinCount,
                                             int32_t targetMaxCount, uint32_t collisionEntityID,
                                             uint32_t aiTargetEntityID) {
  SCRIPTED_STATIC(TargetFilter, FilterTarget, self, entities, targetFilterOrders, targetFilterArgs, targetMinCount,
                  targetMaxCount, collisionEntityID, aiTargetEntityID);
  // The dummy's rule still changes the caller's list; everything after it works on this copy.
  std::vector<uint32_t> seen = EntityDummyPreProcess(self, entities)->items;
  // Ids whose entity is gone are dropped, and so are creatures hidden in grass, here even when the
  // caster is a robot. Entities that are no creatures stay.
  std::erase_if(seen, [](uint32_t id) {
    const Candidate one{id};
    return !one.entity || (one.creature() && !one.creature()->grassVisible());
  });
  const auto targets = make<List<uint32_t>>(std::move(seen));

  if (const std::vector<int32_t> filters = targetFilterOrders->items; !filters.empty()) {
    auto& weights = eng::single<TargetWeights>().byId;
    // Without this the weights of the previous search would be added to the new ones.
    weights.clear();
    // The first filter gets the highest power and the last one 0: three filters run with the
    // orders 2, 1 and 0.
    int32_t order = int32_t(filters.size());
    for (const int32_t filter : filters) {
      // A missing dictionary is treated like missing arguments, which only matters to filters that
      // need some.
      const Ints args = targetFilterArgs ? targetFilterArgs->TryGetValue(filter) : nullptr;
      UpdateWeightMap(self, targets, filter, args, --order, collisionEntityID, aiTargetEntityID);
    }
    // Stable, so that targets of equal weight stay in the order in which the search found them.
    sortStable(targets->items, [&](uint32_t a, uint32_t b) { return weights.get(a) < weights.get(b); });
  }

  // After the sort, so that no weight can outrank the lock, and before the cut, so that the locked
  // target isn't lost to it.
  NotifyOrderBySkillLockID(self, targets);
  // A maximum of zero or less gives an empty list, not an unlimited one.
  targets->items.resize(std::min(targets->size(), size_t(std::max(targetMaxCount, 0))));
  return targets;
}

void TargetFilter::NotifyOrderBySkillLockID(const Creature& self, const Ids& entities) {
  SCRIPTED_STATIC(TargetFilter, NotifyOrderBySkillLockID, self, entities);
  const uint32_t lockId = self->skillLockId();
  const auto locked = std::ranges::find(entities->items, lockId);
  // Rotating keeps the others in order: with 9 locked, 5, 7, 9 becomes 9, 5, 7. A locked target
  // that an earlier step removed is not brought back.
  if (lockId != 0 && locked != entities->end()) std::rotate(entities->begin(), locked, locked + 1);
}

// Adds the entries that are missing and leaves existing sums alone, so it can run before every
// filter.
void TargetFilter::Init(const Ids& result) {
  SCRIPTED_STATIC(TargetFilter, Init, result);
  auto& weights = eng::single<TargetWeights>().byId;
  for (const uint32_t id : *result) weights.getOrAdd(id);
}

void TargetFilter::UpdateWeightMap(const Creature& self, const Ids& result, int32_t targetFilterType,
                                   const Ints& targetFilterArgs, int32_t order, uint32_t collisionEntityID,
                                   uint32_t aiTargetEntityID) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMap, self, result, targetFilterType, targetFilterArgs, order,
                  collisionEntityID, aiTargetEntityID);
  // Comes before the check of the arguments, so that the sort finds an entry for each target even
  // if every filter is skipped.
  Init(result);
  const Ints& args = targetFilterArgs;
  // A filter short of arguments is skipped as a whole: it neither weighs nor removes anybody, and
  // the other filters still run.
  if ((args ? args->size() : 0) < leastArgumentsOf(targetFilterType)) {
    // The set accepts a number only once, which keeps a badly filled table from writing to the log
    // at every cast.
    if (eng::single<TargetWeights>().complaints.add(targetFilterType))
      LoggerHelper::Error(fmt("A skill names the target filter {0} without its arguments", targetFilterType));
    return;
  }
  // A number that isn't listed falls through and leaves list and weights as they are.
  switch (targetFilterType) {
    case TargetFilterType::MinAngle: return UpdateWeightMapByMinAngle(self, result, order);
    case TargetFilterType::Closest: return UpdateWeightMapByClosest(self, result, order);
    case TargetFilterType::HaveBuffer: return UpdateWeightMapByBuff(self, result, (*args)[0], order);
    case TargetFilterType::RangeAndAngle:
      return UpdateWeightMapByRangeAndAngle(self, result, (*args)[0], (*args)[1], order);
    case TargetFilterType::Random: return UpdateWeightMapByRandom(self, result, order);
    case TargetFilterType::Farthest: return UpdateWeightMapByFarthest(self, result, order);
    case TargetFilterType::EntityTypeFilter: return UpdateWeightMapByEntityTypeFilter(self, result, args, order);
    case TargetFilterType::CollisionEntityFirst:
      return UpdateWeightMapByCollisionEntityFirst(self, result, collisionEntityID, order);
    case TargetFilterType::EntityTypeFirst: return UpdateWeightMapByEntityTypeFirst(self, result, args, order);
    case TargetFilterType::AIFirst: return UpdateWeightMapByAIFirst(self, result, aiTargetEntityID, order);
    case TargetFilterType::HpRateFilter: return UpdateWeightMapByHpType(self, result, (*args)[0], order);
    case TargetFilterType::BufferFirst: return UpdateWeightMapByBufferFirst(self, result, args, order);
    case TargetFilterType::LockTargetFirst:
      return UpdateWeightMapByLockTargetFirst(self, result, lockTargetOf(self), order);
    case TargetFilterType::TaskMonsterFirst:
      return UpdateWeightMapByTaskTargetFirst(self, result, taskMonsterOf(self), order);
    case TargetFilterType::NotHasBufferFirst: return UpdateWeightMapByNotHasBufferFirst(self, result, args, order);
    case TargetFilterType::BufferTimeFirst: return UpdateWeightMapByMinBufferTime(self, result, args, order);
  }
}

// ---- the filters

void TargetFilter::UpdateWeightMapByMinAngle(const Creature& self, const Ids& result, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByMinAngle, self, result, order);
  const eng::Node* caster = self->GetTransform();
  // Without a node for the caster there is no direction to measure from, so nobody gets a weight
  // and the other filters decide.
  if (!caster) return;
  weigh(result, order,
        [&](const Candidate& one) { return one.body() ? inHundredths(angleTo(*caster, *one.body())) : 0; });
}

void TargetFilter::UpdateWeightMapByClosest(const Creature& self, const Ids& result, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByClosest, self, result, order);
  // Everything 100 or more away weighs the same 100, which also keeps the infinite distance out of
  // the sums.
  weigh(result, order, [&](const Candidate& one) { return std::min(one.distanceTo(*self), 100.f); });
}

void TargetFilter::UpdateWeightMapByBuff(const Creature& self, const Ids& result, int32_t buffId, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByBuff, self, result, buffId, order);
  keepOnly(result, order, [&](const Candidate& one) { return one.hasBuff(buffId); });
}

void TargetFilter::UpdateWeightMapByRangeAndAngle(const Creature& self, const Ids& result, int32_t range, int32_t angle,
                                                  int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByRangeAndAngle, self, result, range, angle, order);
  const eng::Node* caster = self->GetTransform();
  if (!caster) return;
  // Nobody is removed for being outside the zone. With range 3000 and angle 30, a target 10
  // degrees aside and 2 away gives 10 * 200 = 2000, lies inside and weighs 2; at a distance of 5
  // it gives 5000, lies outside and weighs 500.
  weigh(result, order, [&](const Candidate& one) {
    if (!one.body()) return 0.f;
    const float aside = angleTo(*caster, *one.body()), distance = one.distanceTo(*self);
    // The range limits degrees times cm, so the zone is long and narrow.
    const bool isInside = aside * (distance * 100) <= float(range) && aside <= float(angle);
    // Inside the zone the weight is at most 100, so a target outside it and more than 1 away comes
    // after all of those inside.
    return std::min(distance, 100.f) * (isInside ? 1 : 100);
  });
}

void TargetFilter::UpdateWeightMapByRandom(const Creature& self, const Ids& result, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByRandom, self, result, order);
  std::vector<float> ranks(result->size());
  std::iota(ranks.begin(), ranks.end(), 0);
  // Shuffles the ranks from the back, swapping each with one at or before its own place. Letting a
  // rank stay where it is keeps all orders equally likely. Lists of none or one skip the loop.
  for (size_t i = ranks.size(); i-- > 1;) std::swap(ranks[i], ranks[eng::range(0, int32_t(i) + 1)]);
  size_t next = 0;
  // Relies on weigh asking exactly once per entry. No two ranks are equal, so this filter leaves
  // no ties to those after it.
  weigh(result, order, [&](const Candidate&) { return ranks.at(next++); });
}

void TargetFilter::UpdateWeightMapByFarthest(const Creature& self, const Ids& result, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByFarthest, self, result, order);
  // Turned round so that far targets are light: 30 away weighs 70 and 80 away weighs 20. From 100
  // on all weigh 0 and are tied.
  weigh(result, order, [&](const Candidate& one) { return std::max(100 - one.distanceTo(*self), 0.f); });
}

void TargetFilter::UpdateWeightMapByEntityTypeFilter(const Creature& self, const Ids& result, const Ints& entityTypes,
                                                     int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByEntityTypeFilter, self, result, entityTypes, order);
  keepOnly(result, order, [&](const Candidate& one) {
    // One matching type is enough to stay.
    return firstWhere(entityTypes, one, &Candidate::isOfType) < entityTypes->size();
  });
}

void TargetFilter::UpdateWeightMapByCollisionEntityFirst(const Creature& self, const Ids& result,
                                                         uint32_t collisionEntityID, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByCollisionEntityFirst, self, result, collisionEntityID, order);
  putFirst(result, order, collisionEntityID);
}

void TargetFilter::UpdateWeightMapByEntityTypeFirst(const Creature& self, const Ids& result, const Ints& entityTypes,
                                                    int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByEntityTypeFirst, self, result, entityTypes, order);
  weigh(result, order, [&](const Candidate& one) {
    // The place in the list is the weight, so among the types listed the earlier one goes first.
    const size_t place = firstWhere(entityTypes, one, &Candidate::isOfType);
    return place < entityTypes->size() ? place : 0;
  });
}

void TargetFilter::UpdateWeightMapByAIFirst(const Creature& self, const Ids& result, uint32_t aiTargetEntityID,
                                            int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByAIFirst, self, result, aiTargetEntityID, order);
  putFirst(result, order, aiTargetEntityID);
}

void TargetFilter::UpdateWeightMapByHpType(const Creature& self, const Ids& result, int32_t rate, int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByHpType, self, result, rate, order);
  keepOnly(result, order, [&](const Candidate& one) {
    const EntityCreature* creature = one.creature();
    // The rate is a percentage and its bound is included: with 30, a creature at 300 of 1000 stays
    // and one at 301 goes. A maximum of zero is ruled out before the division, and that creature
    // is dropped.
    return creature && creature->max_hp != 0 && float(creature->cur_hp) / float(creature->max_hp) <= float(rate) / 100;
  });
}

void TargetFilter::UpdateWeightMapByBufferFirst(const Creature& self, const Ids& result, const Ints& buffIds,
                                                int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByBufferFirst, self, result, buffIds, order);
  // With buffs 11 and 12 listed, a holder of 11 weighs 0, a holder of 12 alone 1, and one with
  // neither 2, the length of the list, which puts him last.
  weigh(result, order, [&](const Candidate& one) { return firstWhere(buffIds, one, &Candidate::hasBuff); });
}

void TargetFilter::UpdateWeightMapByLockTargetFirst(const Creature& self, const Ids& result, uint32_t lockTargetId,
                                                    int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByLockTargetFirst, self, result, lockTargetId, order);
  // Zero stands for no lock, and then the filter adds nothing.
  if (lockTargetId != 0) putFirst(result, order, lockTargetId);
}

void TargetFilter::UpdateWeightMapByTaskTargetFirst(const Creature& self, const Ids& result, uint32_t taskMonsterId,
                                                    int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByTaskTargetFirst, self, result, taskMonsterId, order);
  if (taskMonsterId == 0) return;
  // All monsters of the wanted number weigh 0 and tie; the rest, including entities that are no
  // monsters, weigh 1.
  weigh(result, order, [&](const Candidate& one) {
    const auto monster = cast<EntityMonsterBase>(one.creature());
    return monster && monster->monster_id() == taskMonsterId ? 0 : 1;
  });
}

void TargetFilter::UpdateWeightMapByNotHasBufferFirst(const Creature& self, const Ids& result, const Ints& buffIds,
                                                      int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByNotHasBufferFirst, self, result, buffIds, order);
  // The weight is the place of the first buff that is lacking. With 11 and 12 listed, one without
  // 11 weighs 0, one with only 11 weighs 1, and one with both weighs 2 and comes last.
  weigh(result, order, [&](const Candidate& one) { return firstWhere(buffIds, one, &Candidate::lacksBuff); });
}

void TargetFilter::UpdateWeightMapByMinBufferTime(const Creature& self, const Ids& result, const Ints& buffIds,
                                                  int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByMinBufferTime, self, result, buffIds, order);
  // Puts those without any of the buffs behind everyone whose buff has less than 500 left.
  constexpr float kWithoutAny = 500;
  weigh(result, order, [&](const Candidate& one) {
    const size_t place = firstWhere(buffIds, one, &Candidate::hasBuff);
    if (place == buffIds->size()) return kWithoutAny;
    // Only the first listed buff that the candidate has is looked at, even if another one ends
    // sooner. Having found it proves that creature and bufferManager exist. A negative time counts
    // as 0.
    return std::max(one.creature()->bufferManager->GetBufferRemainTime((*buffIds)[place]), 0.f);
  });
}

void TargetFilter::UpdateWeightMapByBuff2(const Creature& self, const Ids& result, const Ints& buffIdList,
                                          int32_t order) {
  SCRIPTED_STATIC(TargetFilter, UpdateWeightMapByBuff2, self, result, buffIdList, order);
  // An empty list of buffs removes everybody, since no place is below a length of 0.
  keepOnly(result, order,
           [&](const Candidate& one) { return firstWhere(buffIdList, one, &Candidate::hasBuff) < buffIdList->size(); });
}
