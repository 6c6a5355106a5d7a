#pragma once
#include "kernel/Type.h"

class EntityCreature;

// The skills that an avatar has learnt.
class LearnedSkillManager : public Object {
  CLASS(LearnedSkillManager, Object);
  explicit LearnedSkillManager(EntityCreature* owner);
  void Release();
};
