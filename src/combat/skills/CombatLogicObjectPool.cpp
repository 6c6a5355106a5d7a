#include "combat/skills/CombatLogicObjectPool.h"

#include "combat/buffs/BufferSubject.h"
#include "kernel/notYet.h"

DESCRIBE(CombatLogicObjectPool)

Ref<SkillData> CombatLogicObjectPool::GetSkillData(int32_t) {
  NOT_YET();
  return make<SkillData>();
}

Ref<BufferData> CombatLogicObjectPool::GetBufferData(int32_t bufferID) {
  NOT_YET();  // kept by id
  return make<BufferData>(bufferID);
}

Ref<BufferSubject> CombatLogicObjectPool::CreateBufferSubject(int32_t bufferID) {
  const auto subject = make<BufferSubject>();
  subject->Reset(GetBufferData(bufferID));
  return subject;
}

void CombatLogicObjectPool::ReleaseBufferSubject(BufferSubject*) { NOT_YET(); }
