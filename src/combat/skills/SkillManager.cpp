#include "combat/skills/SkillManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SkillManager)

void SkillManager::SetLearnedSkillList(const Ref<List<int32_t>>&) { NOT_YET(); }

int32_t SkillManager::GetSkillIDByPos(int32_t pos) {
  SCRIPTED(GetSkillIDByPos, pos);
  NOT_YET();
  return 0;
}

void SkillManager::BreakCurSkill() { NOT_YET(); }

void SkillManager::ClearUseSkillNum() { NOT_YET(); }

void SkillManager::ClearAllCD() { NOT_YET(); }

void SkillManager::SetInServerMode(bool value) {
  SCRIPTED(SetInServerMode, value);
  inServerMode = value;
}

int32_t SkillManager::CanDo(int32_t skillID) {
  SCRIPTED(CanDo, skillID);
  NOT_YET();
  return 0;
}

int32_t SkillManager::PlaySkillByPos(int32_t pos, uint32_t aiTargetId) {
  SCRIPTED(PlaySkillByPos, pos, aiTargetId);
  NOT_YET();
  return 0;
}

float SkillManager::GetCommonCD() const {
  SCRIPTED(GetCommonCD);
  NOT_YET();
  return 0;
}

float SkillManager::GetCDEndTime(int32_t skillID) const {
  SCRIPTED(GetCDEndTime, skillID);
  NOT_YET();
  return 0;
}

Ref<ById<int32_t>> SkillManager::GetCurPosSkillIDMap() const {
  SCRIPTED(GetCurPosSkillIDMap);
  NOT_YET();
  return make<ById<int32_t>>();
}

float SkillManager::GetPosCDRate(int32_t skillID) const {
  SCRIPTED(GetPosCDRate, skillID);
  NOT_YET();
  return 1;
}

void SkillManager::AddCD(int32_t skillID, int32_t cd) {
  SCRIPTED(AddCD, skillID, cd);
  NOT_YET();
}

void SkillManager::AddCDByGroup(int32_t group, int32_t cd) {
  SCRIPTED(AddCDByGroup, group, cd);
  NOT_YET();
}

void SkillManager::AddAllPosCDRate(const std::vector<Ref<PbSpellPosCdRate>>& rates) {
  SCRIPTED(AddAllPosCDRate, rates);
  NOT_YET();
}

void SkillManager::RollBack(int32_t skillID) {
  SCRIPTED(RollBack, skillID);
  NOT_YET();
}

void SkillManager::OnSkillPlayByServer(int32_t skillID, uint32_t targetID) {
  SCRIPTED(OnSkillPlayByServer, skillID, targetID);
  NOT_YET();
}

void SkillManager::PlaySkillByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID) {
  SCRIPTED(PlaySkillByServer, skillID, x, z, face, targetID);
  NOT_YET();
}

void SkillManager::OnFollowerSkillPlayByServer(int32_t skillID, int32_t x, int32_t z, uint8_t face, uint32_t targetID) {
  SCRIPTED(OnFollowerSkillPlayByServer, skillID, x, z, face, targetID);
  NOT_YET();
}

void SkillManager::ActiveSkillActionByServer(const Ref<PbSpellAction>& action) {
  SCRIPTED(ActiveSkillActionByServer, action);
  NOT_YET();
}

void SkillManager::JudgeSkillActionByServer(int32_t skillID, int32_t skillActionID,
                                            const Ref<PbSpellDamageInfo>& damage) {
  SCRIPTED(JudgeSkillActionByServer, skillID, skillActionID, damage);
  NOT_YET();
}

void SkillManager::OnSetActionOriginByServer(const Ref<PbSpellActionOrigin>& origin) {
  SCRIPTED(OnSetActionOriginByServer, origin);
  NOT_YET();
}

void SkillManager::BreakSpellResp(int32_t skillID) {
  SCRIPTED(BreakSpellResp, skillID);
  NOT_YET();
}

void SkillManager::OnPassiveSpellResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPassiveSpellResp, actionId, errorId, bytes);
  NOT_YET();
}
Ref<List<int32_t>> SkillManager::GetLearnedSkillList() const {
  NOT_YET();
  return make<List<int32_t>>();
}

bool SkillManager::PlaySkill(int32_t skillID, uint32_t) { return PlaySkill(skillID, 0, 0); }

bool SkillManager::PlaySkill(int32_t, uint32_t, uint32_t) {
  NOT_YET();
  return false;
}

void SkillManager::OnBufferChange(int32_t, bool) { NOT_YET(); }

void SkillManager::AddAdjustSkillID(int32_t) { NOT_YET(); }

void SkillManager::RemoveAdjustSkillID(int32_t) { NOT_YET(); }

void SkillManager::AddAdjustSkillActionID(int32_t) { NOT_YET(); }

void SkillManager::RemoveAdjustSkillActionID(int32_t) { NOT_YET(); }
