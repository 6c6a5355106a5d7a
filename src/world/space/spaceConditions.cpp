/*
 * Decides when a condition trigger may fire, by counting events against the numbers in its record.
 * Enter splits the record and InitCondInfo makes one entry for each watched id; an event is then
 * parsed into _id, looked up among the entries and counted, and the record's and/or type says
 * whether one full entry is enough. Subclasses replace the parsing, the entries or the test. The
 * score keeps a running number instead of entries, and the drama condition is asked without an
 * event. The trigger must call ResetTriggerCount after it has fired, or old counts would go on
 * holding.
 */
#include "world/space/spaceConditions.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "world/drama/DramaManager.h"
#include "world/entities/EntityCreature.h"
#include "world/space/actionConstants.h"
#include "world/space/actionNotices.h"
#include "world/space/InstanceDefine.h"
#include "world/space/SpaceNoticeActionManager.h"

DESCRIBE(ConditionInfo, SpaceConditionBase, KillMonsterCondition, SkillActionCondition, SpaceActionCondition,
         DropItemCondition, PartDestroyCondition, MonsterHpChangeCondition, SingleScoreCondition,
         DramaTriggerCountCondition, space_condition_helper)

Ref<SpaceConditionBase> space_condition_helper::CreateSpaceCondition(int32_t type) {
  SCRIPTED_STATIC(space_condition_helper, CreateSpaceCondition, type);
  switch (type) {
    case InstanceDefine::COND_TYPE_KILL_MONSTER: return make<KillMonsterCondition>();
    case InstanceDefine::COND_TYPE_HP_CHANG: return make<MonsterHpChangeCondition>();
    case InstanceDefine::COND_TYPE_DROP: return make<DropItemCondition>();
    case InstanceDefine::COND_TYPE_BOSS_PART_DESTROY: return make<PartDestroyCondition>();
    case InstanceDefine::COND_TYPE_SKILL_ACTION: return make<SkillActionCondition>();
    case InstanceDefine::COND_TYPE_ACTION: return make<SpaceActionCondition>();
    // Both score types share one class. That works because the trigger compares an event's type
    // with its record and not with type().
    case InstanceDefine::COND_TYPE_PVE_SCORE:
    case InstanceDefine::COND_TYPE_SCORE: return make<SingleScoreCondition>();
    case InstanceDefine::COND_TYPE_DRAMA_TRIGGER_COUNT: return make<DramaTriggerCountCondition>();
  }
  return nullptr;
}

// ---- Counting

int32_t SpaceConditionBase::type() const {
  GETTER(type);
  return 0;
}

void SpaceConditionBase::Enter(const Ref<EntityCondTriggerActionData>& data) {
  SCRIPTED(Enter, data);
  // Ids and counts are paired by position: actions "101;102" with numbers "3,1" ask for three
  // events of 101 and one of 102.
  _eventTriggerNum = split(data->event_trigger_num_l.view(), ",");
  // An empty text gives an empty list, so that no entry is made from an empty id.
  _eventAction = data->event_action_s.isEmpty() ? std::vector<std::string>() : split(*data->event_action_s, ";");
  _data = data;
  // This comes last, because it reads the three fields set above.
  InitCondInfo();
}

void SpaceConditionBase::InitCondInfo() {
  SCRIPTED(InitCondInfo);
  for (size_t i = 0; i < _eventAction.size(); i++) watch(i, parse<int32_t>(_eventAction[i]), 0);
  // This kind of notice speaks for the whole record, with the target id 0. SHOW_NOTICE gives one
  // for each id in watch instead.
  if (_data->is_can_trigger_notice_i == ShowNoticeType::SHOW_COUNT_NOTICE)
    ShowNotice(0, parse<int32_t>(_data->event_trigger_num_l.view()), 0);
}

void SpaceConditionBase::watch(size_t entry, int32_t id, float hpOdds) {
  // The first entry of an id stays as it is, and the count of the second one is dropped.
  if (conditionInfoList->entries.has(id))
    return LoggerHelper::Error(fmt("{0} lists the id {1} twice.", _data->objectName(), id));
  const auto info = make<ConditionInfo>();
  info->id = id;
  // The record needs a number at the same position for each id.
  info->count = parse<int32_t>(_eventTriggerNum.at(entry));
  info->hpOdds = hpOdds;
  conditionInfoList->entries.add(id, info);
  if (_data->is_can_trigger_notice_i == ShowNoticeType::SHOW_NOTICE) ShowNotice(0, info->count, id);
}

void SpaceConditionBase::Exit() { SCRIPTED(Exit); }
bool SpaceConditionBase::IsSatisfy() {
  SCRIPTED(IsSatisfy);
  return false;
}

bool SpaceConditionBase::IsSatisfyWithParams(const std::string& args) {
  SCRIPTED(IsSatisfyWithParams, args);
  ParseArgs(args);
  return countEvent();
}
bool SpaceConditionBase::IsSatisfyWithParams2(uint32_t id, uint32_t monsterId) {
  SCRIPTED(IsSatisfyWithParams2, id, monsterId);
  ParseArgs2(id, monsterId);
  return countEvent();
}
void SpaceConditionBase::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  // The text has the id in its second part: "12:305" gives 305.
  _id = parse<int32_t>(split(args, ":").at(1));
}
void SpaceConditionBase::ParseArgs2(uint32_t uid, uint32_t monsterId) {
  SCRIPTED(ParseArgs2, uid, monsterId);
  _id = int32_t(uid);
}

bool SpaceConditionBase::countEvent() {
  // An event of an unwatched id ends here, even if the counts are already full. Past this test _id
  // has an entry, on which IsSatisfyOrType relies.
  if (!CheckInConditionInfo()) return false;
  return _data->is_and_type_i == ConditionType::CONDITION_AND_TYPE ? IsSatisfyAndType() : IsSatisfyOrType();
}
bool SpaceConditionBase::CheckInConditionInfo() {
  SCRIPTED(CheckInConditionInfo);
  return conditionInfoList->entries.has(_id);
}
bool SpaceConditionBase::IsSatisfyAndType() {
  SCRIPTED(IsSatisfyAndType);
  bool holds = true;
  // The check also counts the event, so it must reach each entry. With && instead of &=, an
  // unfilled entry would keep the later ones from being counted.
  for (const auto& [id, info] : *conditionInfoList) holds &= CheckSingleIsSatisfy(Ref(info));
  return holds;
}
bool SpaceConditionBase::IsSatisfyOrType() {
  SCRIPTED(IsSatisfyOrType);
  return CheckSingleIsSatisfy(conditionInfoList->entries.get(_id));
}

bool SpaceConditionBase::CheckSingleIsSatisfy(const Ref<ConditionInfo>& conditionInfo) {
  SCRIPTED(CheckSingleIsSatisfy, conditionInfo);
  // Only the entry of the event goes up, and before the comparison: with a count of 3, the third
  // event shows 3 of 3 and satisfies it. The other entries are merely compared.
  if (conditionInfo->id == _id) ShowNotice(++conditionInfo->triggeredCount, conditionInfo->count, conditionInfo->id);
  return conditionInfo->triggeredCount >= conditionInfo->count;
}

void SpaceConditionBase::ResetTriggerCount() {
  SCRIPTED(ResetTriggerCount);
  // The entries stay, and only their progress is lost.
  for (const auto& [id, info] : *conditionInfoList) info->triggeredCount = 0;
}

void SpaceConditionBase::ShowNotice(int32_t currCount, int32_t totalCount, int32_t targetId) {
  SCRIPTED(ShowNotice, currCount, totalCount, targetId);
  if (_data->is_can_trigger_notice_i == ShowNoticeType::SHOW_UNNOTICE) return;
  SpaceNoticeActionManager::Instance()->AddSystemNotice(objectiveNotice(*_data, currCount, totalCount, targetId));
}

// ---- Kills, skills, actions, drops and parts

int32_t KillMonsterCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_KILL_MONSTER;
}
void KillMonsterCondition::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  // Here the whole text is the id, without the colon form of the base. The skill and action
  // conditions below read theirs the same way.
  _id = parse<int32_t>(args);
}

int32_t SkillActionCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_SKILL_ACTION;
}
void SkillActionCondition::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  _id = parse<int32_t>(args);
}

int32_t SpaceActionCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_ACTION;
}
void SpaceActionCondition::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  _id = parse<int32_t>(args);
}

// Drops and destroyed parts replace nothing but the type, so their events come in the base's colon
// form.
int32_t DropItemCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_DROP;
}
int32_t PartDestroyCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_BOSS_PART_DESTROY;
}

// ---- Hit points

int32_t MonsterHpChangeCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_HP_CHANG;
}

void MonsterHpChangeCondition::InitCondInfo() {
  SCRIPTED(InitCondInfo);
  for (size_t i = 0; i < _eventAction.size(); i++) {
    // An entry holds an id and a share of hit points: "2001,0.5" watches 2001 at half or less.
    const auto parts = split(_eventAction[i], ",");
    watch(i, parse<int32_t>(parts[0]), parse<float>(parts.at(1)));
  }
}

void MonsterHpChangeCondition::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  const auto parts = split(args, ":");
  // Two ids are needed: the first finds the living creature and its hit points, the second finds
  // the entry.
  _entityId = parse<uint32_t>(parts[0]);
  _id = parse<int32_t>(parts.at(1));
}
void MonsterHpChangeCondition::ParseArgs2(uint32_t uid, uint32_t monsterId) {
  SCRIPTED(ParseArgs2, uid, monsterId);
  _entityId = uid;
  _id = int32_t(monsterId);
}

bool MonsterHpChangeCondition::CheckSingleIsSatisfy(const Ref<ConditionInfo>& conditionInfo) {
  SCRIPTED(CheckSingleIsSatisfy, conditionInfo);
  const auto monster = EntityCreature::find(_entityId);
  // With 400 of 1000 hit points and a share of 0.5, 0.4 is low enough and the event counts. The
  // test of max_hp keeps the division from a zero.
  if (monster && monster->max_hp != 0 && float(monster->cur_hp) / float(monster->max_hp) <= conditionInfo->hpOdds)
    return SpaceConditionBase::CheckSingleIsSatisfy(conditionInfo);
  // An event that doesn't count leaves the entry's earlier progress valid, which matters when all
  // entries must hold.
  return conditionInfo->triggeredCount >= conditionInfo->count;
}

// ---- A score

int32_t SingleScoreCondition::type() const {
  GETTER(type);
  return InstanceDefine::COND_TYPE_SCORE;
}

void SingleScoreCondition::InitCondInfo() {
  SCRIPTED(InitCondInfo);
  // No entries are made here, so the base's counting would refuse each event. For that reason
  // IsSatisfyWithParams is replaced below.
  _reachScore = parse<int32_t>(_data->event_trigger_num_l.view());
  ShowNotice(_score, _reachScore, 0);
}

void SingleScoreCondition::ParseArgs(const std::string& args) {
  SCRIPTED(ParseArgs, args);
  const auto parts = split(args, ":");
  // The text holds operation, value and action id: "0:50:7" adds 50 for the action 7.
  _scoreFlag = parse<int32_t>(parts[0]);
  _currScore = parse<int32_t>(parts.at(1));
  _eventActionId = parts.at(2);
}

static int64_t changedScore(int64_t score, int32_t operation, int64_t value) {
  enum { kAdd, kSubtract, kMultiply, kDivide };
  // A score of 0 takes the value whatever the operation is, so multiplying by 3 at the start gives
  // 3 and not 0.
  if (score == 0) return value;
  if (operation == kAdd) return score + value;
  if (operation == kSubtract) return score - value;
  if (operation == kMultiply) return score * value;
  // Dividing by 0 gives 0, and other divisions drop the rest: 7 by 2 is 3.
  if (operation == kDivide) return value == 0 ? 0 : score / value;
  return score;
}

bool SingleScoreCondition::IsSatisfyWithParams(const std::string& args) {
  SCRIPTED(IsSatisfyWithParams, args);
  ParseArgs(args);
  // The ids are compared as whole texts, so a record with several ids wouldn't match one of them.
  if (_data->event_action_s != _eventActionId) return false;
  // The change is worked out in 64 bits, where the product of two 32-bit numbers fits, and is then
  // brought back to 32.
  _score = int32_t(low32(changedScore(_score, _scoreFlag, _currScore)));
  ShowNotice(_score, _reachScore, 0);
  return _score >= _reachScore;
}

void SingleScoreCondition::ResetTriggerCount() {
  SCRIPTED(ResetTriggerCount);
  _score = 0;
}

// ---- Dramas

int32_t DramaTriggerCountCondition::type() const {
  GETTER(type);
  return 999;  // a record that asks for this condition says 997
}

bool DramaTriggerCountCondition::IsSatisfy() {
  SCRIPTED(IsSatisfy);
  // This holds while the drama has run fewer times than the number given: with 2, it holds at 0
  // and 1 but not at 2. Only the first id and number are used, and both must be there.
  return DramaManager::GetInstance()->GetTriggerCount(parse<int32_t>(_eventAction.at(0))) <
         parse<int32_t>(_eventTriggerNum.at(0));
}
