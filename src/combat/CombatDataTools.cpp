#include "combat/CombatDataTools.h"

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
