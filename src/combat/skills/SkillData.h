#pragma once
#include "core/SkillEventData.h"
#include "kernel/List.h"

// A skill as a fight works with it.
class SkillData : public Object {
  CLASS(SkillData, Object);
  FIELD(0, Ref<List<Ref<SkillEventData>>>, skillEvents);
};
