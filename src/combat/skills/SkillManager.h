#pragma once
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "protocol/skills.h"
#include "world/entities/CreatureManager.h"

// The skills of a creature.
class SkillManager : public CreatureManager {
  CLASS(SkillManager, CreatureManager);
  void SetLearnedSkillList(const Ref<List<int32_t>>& skillList);
  int32_t GetSkillIDByPos(int32_t pos);
  bool PlaySkill(int32_t skillID, uint32_t aiTargetId);
  bool PlaySkill(int32_t skillID, uint32_t bulletID, uint32_t collisionEntityID);
  void BreakCurSkill();
  void ClearUseSkillNum();
  void ClearAllCD();
  Callback<void()> onPosChange;  // a slot or a cool-down has changed
  FIELD(0, bool, inServerMode);
  void SetInServerMode(bool value);
  int32_t CanDo(int32_t skillID);
  int32_t PlaySkillByPos(int32_t pos, uint32_t aiTargetId);
  float GetCommonCD() const;
  float GetCDEndTime(int32_t skillID) const;
  Ref<ById<int32_t>> GetCurPosSkillIDMap() const;
  float GetPosCDRate(int32_t skillID) const;
  void AddCD(int32_t skillID, int32_t cd);
  void AddCDByGroup(int32_t group, int32_t cd);
  void AddAllPosCDRate(const std::vector<Ref<PbSpellPosCdRate>>& rates);
  void RollBack(int32_t skillID);
  void OnSkillPlayByServer(int32_t skillID, uint32_t targetID);
  void PlaySkillByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID);
  void OnFollowerSkillPlayByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID);
  void ActiveSkillActionByServer(const Ref<PbSpellAction>& action);
  void JudgeSkillActionByServer(int32_t skillID, int32_t skillActionID, const Ref<PbSpellDamageInfo>& damage);
  void OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& origin);
  void BreakSpellResp(int32_t skillID);
  void OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  Ref<List<int32_t>> GetLearnedSkillList() const;
  void OnBufferChange(int32_t bufferID, bool isAdd);
  void AddAdjustSkillID(int32_t id);
  void RemoveAdjustSkillID(int32_t id);
  void AddAdjustSkillActionID(int32_t id);
  void RemoveAdjustSkillActionID(int32_t id);
};
