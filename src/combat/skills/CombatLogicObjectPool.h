#pragma once
#include "combat/skills/SkillData.h"

class BufferData;
class BufferSubject;

// The records of a fight, made once from their tables.
class CombatLogicObjectPool : public Object {
  CLASS(CombatLogicObjectPool, Object);
  static Ref<SkillData> GetSkillData(int32_t skillID);  // an empty one for an unknown id
  static Ref<BufferData> GetBufferData(int32_t bufferID);
  static Ref<BufferSubject> CreateBufferSubject(int32_t bufferID);
  static void ReleaseBufferSubject(BufferSubject* bufferSubject);
};
