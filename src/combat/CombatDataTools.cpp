/*
 * Prepares table data for a fight. Skill events are first parsed into records that are shared;
 * when a skill is used, ResetSkillEventList passes them through the camp filter and appends
 * stamped copies to the list of one creature. Apart from that, the texts of buff effects are split
 * into names and values.
 */
#include "combat/CombatDataTools.h"

#include "actor/events/ACTSkillEventHandler.h"
#include "combat/buffs/BufferData.h"
#include "combat/targeting/TargetFilter.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(CombatDataTools)

Ref<List<Ref<SkillEventData>>> CombatDataTools::ParseSkillEvents(const Ref<List<Ref<SkillEventDataConfig>>>& config) {
  SCRIPTED_STATIC(CombatDataTools, ParseSkillEvents, config);
  const auto events = make<List<Ref<SkillEventData>>>();
  for (const auto& cell : *config) {
    const auto event = make<SkillEventData>();
    // Only the fields named here are carried over, so a new one in the config needs its line, too.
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

void CombatDataTools::ResetSkillEventList(const Events& tarList, const Events& srcList,
                                          const Ref<EntityCreature>& owner) {
  SCRIPTED_STATIC(CombatDataTools, ResetSkillEventList, tarList, srcList, owner);
  // The count is taken before anything is appended, so the loop ends even when both lists are the
  // same one.
  for (size_t i = 0, count = srcList->size(); i < count; i++) {
    const Ref<SkillEventData> event = (*srcList)[i];
    // A negative delay means that it has to be looked up. The result goes into the shared record,
    // so the next use finds it there. This comes before the filter and happens for hidden events
    // as well.
    if (event->delay < 0) event->delay = ACTSkillEventHandler::GetEventDelay(event->mainID, event->eventIdx);
    if (!CampFilter(event->campFilterType, owner)) continue;
    // The record is shared: a stamp in it would move the waiting events of everybody else.
    const auto own = make<SkillEventData>(*event);
    // At real time 100, a delay of 0.5 makes the event due at 100.5.
    own->startTimeStamp = eng::realTime() + event->delay;
    tarList->items.push_back(own);
  }
}

bool CombatDataTools::CampFilter(int32_t campFilterType, const Ref<EntityCreature>& owner) {
  SCRIPTED_STATIC(CombatDataTools, CampFilter, campFilterType, owner);
  constexpr int32_t kAll = 0, kFriends = 1, kEnemies = 2;
  // 0 lets everybody through, and an unknown value such as 3 nobody.
  if (campFilterType != kFriends && campFilterType != kEnemies) return campFilterType == kAll;
  // Judged from the local player's side. Whoever is no enemy counts as a friend, so exactly one of
  // the two filters passes for an owner.
  return TargetFilter::IsEnemy(PlayerAvatar::Player(), owner) == (campFilterType == kEnemies);
}

Ref<List<Ref<BufferEffectData>>> CombatDataTools::ParseBufferEffect(const Text& source) {
  SCRIPTED_STATIC(CombatDataTools, ParseBufferEffect, source);
  // An empty text gives null, but ";" gives a list without entries.
  if (source.view().empty()) return nullptr;
  const auto effects = make<List<Ref<BufferEffectData>>>();
  for (const std::string& piece : splitNonEmpty(source.view(), ";")) {
    // "a(1,2)" splits into "a" and "1,2)"; without the bracket, the values are "1" and "2". A
    // piece without "(" keeps an empty list of values, not null.
    std::vector<std::string> parts = split(piece, "(");
    const auto effect = make<BufferEffectData>();
    effect->effectName = parts[0];
    effect->effectValue = make<List<std::string>>();
    if (parts.size() > 1) {
      std::erase(parts[1], ')');
      effect->effectValue->items = split(parts[1], ",");
    }
    effects->items.push_back(effect);
  }
  return effects;
}

bool CombatDataTools::ParseIntBoolean(int32_t source) {
  SCRIPTED_STATIC(CombatDataTools, ParseIntBoolean, source);
  return source != 0;
}
