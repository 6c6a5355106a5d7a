#pragma once
#include "core/SkillEventData.h"
#include "kernel/List.h"
#include "tables/cells.h"

// A skill as a fight works with it.
class SkillData : public Object {
  CLASS(SkillData, Object);
  FIELD(0, Ref<List<Ref<SkillEventData>>>, skillEvents);
  FIELD(0, Ref<IntIntDictionary>, useCosts);  // by kind; may be none
};
