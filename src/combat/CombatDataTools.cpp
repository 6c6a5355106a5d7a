#include "combat/CombatDataTools.h"

#include "world/player/PlayerAvatar.h"
#include "combat/targeting/TargetFilter.h"
#include "kernel/Method.h"

DESCRIBE(CombatDataTools)

Ref<List<Ref<SkillEventData>>> CombatDataTools::ParseSkillEvents(const Ref<List<Ref<SkillEventDataConfig>>>& config) {
  SCRIPTED_STATIC(CombatDataTools, ParseSkillEvents, config);
  const auto events = make<List<Ref<SkillEventData>>>();
  for (const auto& cell : *config) {
    const auto event = make<SkillEventData>();
    event->mainID = cell->mainID;
    event->eventIdx = cell->eventIdx;
    event->delay = cell->delay;
    event->extend = cell->extend;
    event->duration = cell->duration;
    event->campFilterType = cell->campFilterType;
    events->items.push_back(event);
  }
  return events;
}

bool CombatDataTools::CampFilter(int32_t campFilterType, const Ref<EntityCreature>& owner) {
  SCRIPTED_STATIC(CombatDataTools, CampFilter, campFilterType, owner);
  return campFilterType == 0 || campFilterType == (TargetFilter::IsEnemy(PlayerAvatar::Player(), owner) ? 2 : 1);
}
