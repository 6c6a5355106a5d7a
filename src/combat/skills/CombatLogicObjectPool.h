#pragma once
#include "combat/skills/SkillData.h"

class BufferData;
class BufferSubject;
class BulletData;
class SkillAction;
class SkillActionServer;
class SkillSubject;
class SkillSubjectServer;

// Where a fight gets its records, each made once from its table, and its working objects, which are used again.
class CombatLogicObjectPool : public Object {
  CLASS(CombatLogicObjectPool, Object);
  // An unknown id is logged once, and has an empty record.
  static Ref<SkillData> GetSkillData(int32_t skillID);
  static Ref<SkillActionData> GetSkillActionData(int32_t actionID);
  static Ref<BulletData> GetBulletData(int32_t id);
  static Ref<BufferData> GetBufferData(int32_t bufferID);  // an unknown one is never kept
  static void ClearAllData();                              // only the records: the tables have changed

  // The one that has waited longest, or a new one; it is reset with the record of the id.
  static Ref<SkillSubject> CreateSkillSubject(int32_t skillID);
  static Ref<SkillSubjectServer> CreateSkillSubjectServer(int32_t skillID);
  static Ref<SkillAction> CreateSkillAction(int32_t actionID);
  static Ref<SkillActionServer> CreateSkillActionServer(int32_t actionID);
  static Ref<BufferSubject> CreateBufferSubject(int32_t bufferID);

  // Once for each that was taken. A cast or action that is given back during a call of its own waits for its end.
  static void ReleaseSkillSubject(SkillSubject* skillSubject);
  static void ReleaseSkillSubjectServer(SkillSubjectServer* skillSubject);
  static void ReleaseSkillAction(SkillAction* skillAction);
  static void ReleaseSkillActionServer(SkillActionServer* skillAction);
  static void ReleaseBufferSubject(BufferSubject* bufferSubject);
};
