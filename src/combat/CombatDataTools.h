#pragma once
#include "combat/skills/SkillEventData.h"
#include "tables/cells.h"

struct BufferEffectData;
class EntityCreature;

// Turns the cells of the combat tables into what a fight works with.
class CombatDataTools : public Object {
  CLASS(CombatDataTools, Object);
  using Events = Ref<List<Ref<SkillEventData>>>;
  static Events ParseSkillEvents(const Ref<List<Ref<SkillEventDataConfig>>>& config);
  // Appends a copy of each event that the player may see of this owner, stamped with the real time when it is due.
  static void ResetSkillEventList(const Events& tarList, const Events& srcList, const Ref<EntityCreature>& owner);
  static bool CampFilter(int32_t campFilterType, const Ref<EntityCreature>& owner);
  static Ref<List<Ref<BufferEffectData>>> ParseBufferEffect(const Text& source);  // "a(1,2);b(3)"; none when empty
  static bool ParseIntBoolean(int32_t source);
};
