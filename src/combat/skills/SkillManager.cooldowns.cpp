// Cool-downs are ends on the real-time clock, so nothing ticks them. The skills of a group share one.
#include "combat/skills/SkillManager.h"
#include "combat/skills/adjusters.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "combat/skills/server/SkillSubjectManagerServer.h"
#include "combat/skills/SkillWork.h"
#include "engine/time.h"
#include "kernel/Method.h"
#include "protocol/skills.h"
#include "tables/combat/skill_helper.h"
#include "world/entities/EntityCreature.h"
#include "world/player/PlayerCommandManager.h"

using GameData::skill_helper;

// Cuts a time to whole ms that fit 32 bits: 1499.9 gives 1499, 1e12 gives 2147483647, and what is
// no number gives 0.
static int32_t coolDownMs(double ms) {
  return std::isnan(ms) ? 0 : int32_t(std::clamp<double>(ms, INT32_MIN, INT32_MAX));
}

void SkillManager::SetCD(int32_t skillID, int32_t cd) {
  SCRIPTED(SetCD, skillID, cd);
  SetCDByGroup(skill_helper::GetSpellGroup(skillID), cd);
}

// Replaces the old end, even by an earlier one. At clock 100 a cd of 5000 ends at 105; 0 or less
// ends the cool-down at once.
void SkillManager::SetCDByGroup(int32_t groupID, int32_t cd) {
  SCRIPTED(SetCDByGroup, groupID, cd);
  _skillGroupCD->entries.set(groupID, eng::realTimeD() + cd * 0.001);
  OnPosChange();
}

// Here the rate of the skill's position is applied; SetCD takes its value as it is. At a rate of
// 0.5, 10000 becomes 5000.
void SkillManager::startCD(int32_t skillID, int32_t cd) {
  SetCD(skillID, coolDownMs(GetPosCDRate(skillID) * float(cd)));
}

// Counts from what is left: 3000 left and -1000 added give 2000. A cool-down that is over counts
// as 0, not as a debt. The sum is done in double, so it can't overflow before it is clamped.
void SkillManager::AddCD(int32_t skillID, int32_t added) {
  SCRIPTED(AddCD, skillID, added);
  SetCD(skillID, coolDownMs(double(added) + GetCD(skillID)));
}
void SkillManager::AddCDByGroup(int32_t groupID, int32_t added) {
  SCRIPTED(AddCDByGroup, groupID, added);
  SetCDByGroup(groupID, coolDownMs(double(added) + GetCDByGroup(groupID)));
}

int32_t SkillManager::GetCD(int32_t skillID) const {
  SCRIPTED(GetCD, skillID);
  return GetCDByGroup(skill_helper::GetSpellGroup(skillID));
}
int32_t SkillManager::GetCDByPos(int32_t pos) const {
  SCRIPTED(GetCDByPos, pos);
  return GetCD(GetSkillIDByPos(pos));
}
int32_t SkillManager::GetCDByGroup(int32_t groupID) const {
  SCRIPTED(GetCDByGroup, groupID);
  return coolDownMs(std::max(_skillGroupCD->entries.get(groupID) - eng::realTimeD(), 0.0) * 1000);
}

// The sign tells which cool-down is meant. At clock 100 an own end of 105 gives 105; if that is
// over and the common one runs to 101, the result is -101. 0 means neither runs.
float SkillManager::GetCDEndTime(int32_t skillID) const {
  SCRIPTED(GetCDEndTime, skillID);
  const double now = eng::realTimeD(), end = _skillGroupCD->entries.get(skill_helper::GetSpellGroup(skillID));
  if (end > now) return float(end);
  return _commonCD > now ? -float(_commonCD) : 0;
}

Ref<ById<double>> SkillManager::GetSkillCDs() const {
  SCRIPTED(GetSkillCDs);
  return _skillGroupCD;
}

bool SkillManager::IsInCD(int32_t skillID) const {
  SCRIPTED(IsInCD, skillID);
  // _ignoreCD lifts both the group's cool-down and the wait for the server.
  return !_ignoreCD && (IsInCDByGroup(skill_helper::GetSpellGroup(skillID)) || awaitsAnswer(skillID));
}
// While the skill cools down there, the server would refuse a second cast. Later it takes one, even if the client
// hasn't heard of the first.
bool SkillManager::awaitsAnswer(int32_t skillID) const {
  const auto cast = skillSubjectManagerServer->GetCurSkillSubjectByID(skillID);
  if (!cast) return false;
  // The first entry of the server's cd, in ms, is scaled by the position's rate and handed on in
  // seconds.
  const int32_t coolDown = elementOr(SkillSubjectAdjusterServer::GetCD(cast.get()), 0);
  return cast->awaitsAnswer(GetPosCDRate(skillID) * float(coolDown) * 0.001);
}
bool SkillManager::IsInCDByGroup(int32_t groupID) const {
  SCRIPTED(IsInCDByGroup, groupID);
  return _skillGroupCD->entries.get(groupID) > eng::realTimeD();
}

void SkillManager::ClearAllCD() {
  SCRIPTED(ClearAllCD);
  _skillGroupCD->entries.clear();
  // Without rates each position counts at 1 again.
  _skillGroupCDRate.clear();
  _commonCD = 0;
  OnPosChange();
}

// ---- the common one

bool SkillManager::IsInCommonCD(int32_t skillID) const {
  SCRIPTED(IsInCommonCD, skillID);
  // The third entry of cd exempts a skill when above 0; a list without one is not exempt.
  const bool isExempt = elementOr(CombatLogicObjectPool::GetSkillData(skillID)->cd, 2) > 0;
  return !isExempt && IsInCommonCD();
}
bool SkillManager::IsInCommonCD() const {
  SCRIPTED(IsInCommonCD);
  return _commonCD > eng::realTimeD();
}

void SkillManager::SetCommonCD(int32_t skillID, int32_t cd) {
  SCRIPTED(SetCommonCD, skillID, cd);
  // The end that is replaced is kept for RollBackCommonCD. Only one is kept, so a second call
  // before a roll-back overwrites it.
  _cacheCommonCD = std::exchange(_commonCD, eng::realTimeD() + cd * 0.001);
  _curCommonCdSkillId = skillID;
  OnPosChange();
}

void SkillManager::RollBackCommonCD() {
  SCRIPTED(RollBackCommonCD);
  _curCommonCdSkillId = 0;
  // The restored end is a moment on the clock; if it has passed meanwhile, no common cool-down
  // runs.
  _commonCD = _cacheCommonCD;
  OnPosChange();
  if (_owner && _owner->IsPlayerAvatar()) PlayerCommandManager::GetInstance()->OnRollBackCommonCD();
}

// The moment at which it ends, not the time left.
float SkillManager::GetCommonCD() const {
  SCRIPTED(GetCommonCD);
  return float(_commonCD);
}
float SkillManager::commonCD() const {
  GETTER(commonCD);
  return float(_commonCD);
}
int32_t SkillManager::GetCurCommonCdSkillId() const {
  SCRIPTED(GetCurCommonCdSkillId);
  return _curCommonCdSkillId;
}

// ---- the rates of the positions

float SkillManager::GetPosCDRate(int32_t skillID) const {
  SCRIPTED(GetPosCDRate, skillID);
  // A position without a rate counts as 1, so its cool-downs keep their full length.
  return _skillGroupCDRate.get(skill_helper::GetPos(skillID), 1);
}
void SkillManager::AddPosCDRate(int32_t pos, int32_t rate) {
  SCRIPTED(AddPosCDRate, pos, rate);
  // The rate comes in percent: 50 is stored as 0.5.
  _skillGroupCDRate.set(pos, float(rate) * 0.01f);
}

void SkillManager::AddAllPosCDRate(const std::vector<Ref<PbSpellPosCdRate>>& rates) {
  SCRIPTED(AddAllPosCDRate, rates);
  // The list replaces all earlier rates; a position that it doesn't name falls back to 1.
  _skillGroupCDRate.clear();
  for (const auto& rate : rates) AddPosCDRate(int32_t(rate->spell_pos), int32_t(rate->cd_rate));
}
