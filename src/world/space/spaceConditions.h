#pragma once
#include "world/space/actionRecords.h"

// One id that a condition watches.
struct ConditionInfo : Object {
  CLASS(ConditionInfo, Object);
  FIELD(0, int32_t, id);     // of a monster, an item, a skill action or a space action
  FIELD(0, int32_t, count);  // so many of its events are needed
  FIELD(0, float, hpOdds);
  FIELD(0, int32_t, triggeredCount);
};

// Counts the events of the game for a CondTriggerAction, says when its record is satisfied, and keeps its line among
// the objectives up to date. The record lists the ids ("101;102") and how often each is needed ("2,1").
class SpaceConditionBase : public Object {
  CLASS(SpaceConditionBase, Object);
  FIELD(0, Ref<ById<Ref<ConditionInfo>>>, conditionInfoList, make<ById<Ref<ConditionInfo>>>());
  FIELD(0, std::vector<std::string>, _eventTriggerNum);
  FIELD(0, std::vector<std::string>, _eventAction);
  FIELD(0, Ref<EntityCondTriggerActionData>, _data);
  FIELD(0, int32_t, _id);  // of the event that is being checked

  virtual int32_t type() const;
  virtual void Enter(const Ref<EntityCondTriggerActionData>& data);
  virtual void InitCondInfo();
  virtual void Exit();
  virtual bool IsSatisfy();  // before any event
  // These two count an event.
  virtual bool IsSatisfyWithParams(const std::string& args);
  virtual bool IsSatisfyWithParams2(uint32_t id, uint32_t monsterId);
  virtual void ParseArgs(const std::string& args);  // "anything:id"
  virtual void ParseArgs2(uint32_t uid, uint32_t monsterId);
  virtual bool CheckInConditionInfo();
  virtual bool CheckSingleIsSatisfy(const Ref<ConditionInfo>& conditionInfo);
  virtual void ResetTriggerCount();

 protected:
  void watch(size_t entry, int32_t id, float hpOdds);
  void ShowNotice(int32_t currCount, int32_t totalCount, int32_t targetId);

 private:
  bool countEvent();
  bool IsSatisfyAndType();
  bool IsSatisfyOrType();
};

// For these three the whole text of an event is the id.
class KillMonsterCondition : public SpaceConditionBase {
  CLASS(KillMonsterCondition, SpaceConditionBase);
  int32_t type() const override;
  void ParseArgs(const std::string& args) override;
};

class SkillActionCondition : public SpaceConditionBase {
  CLASS(SkillActionCondition, SpaceConditionBase);
  int32_t type() const override;
  void ParseArgs(const std::string& args) override;
};

class SpaceActionCondition : public SpaceConditionBase {
  CLASS(SpaceActionCondition, SpaceConditionBase);
  int32_t type() const override;
  void ParseArgs(const std::string& args) override;
};

class DropItemCondition : public SpaceConditionBase {
  CLASS(DropItemCondition, SpaceConditionBase);
  int32_t type() const override;
};

class PartDestroyCondition : public SpaceConditionBase {
  CLASS(PartDestroyCondition, SpaceConditionBase);
  int32_t type() const override;
};

// Its entries are "monster id,share": each change of hit points that leaves no more than that share counts.
class MonsterHpChangeCondition : public SpaceConditionBase {
  CLASS(MonsterHpChangeCondition, SpaceConditionBase);
  FIELD(0, uint32_t, _entityId);
  int32_t type() const override;
  void InitCondInfo() override;
  void ParseArgs(const std::string& args) override;
  void ParseArgs2(uint32_t uid, uint32_t monsterId) override;
  bool CheckSingleIsSatisfy(const Ref<ConditionInfo>& conditionInfo) override;
};

// Keeps one score until it reaches a number. Its events are "operation:value:key of the score".
class SingleScoreCondition : public SpaceConditionBase {
  CLASS(SingleScoreCondition, SpaceConditionBase);
  FIELD(0, int32_t, _reachScore);
  FIELD(0, int32_t, _score);
  FIELD(0, int32_t, _scoreFlag);  // these three are the event
  FIELD(0, int32_t, _currScore, 1);
  FIELD(0, std::string, _eventActionId);
  int32_t type() const override;
  void InitCondInfo() override;
  void ParseArgs(const std::string& args) override;
  bool IsSatisfyWithParams(const std::string& args) override;
  void ResetTriggerCount() override;
};

// Holds while the character has had a drama's trigger less often than the record says.
class DramaTriggerCountCondition : public SpaceConditionBase {
  CLASS(DramaTriggerCountCondition, SpaceConditionBase);
  int32_t type() const override;
  bool IsSatisfy() override;
};

class space_condition_helper : public Object {
  CLASS(space_condition_helper, Object);
  static Ref<SpaceConditionBase> CreateSpaceCondition(int32_t type);  // none for an unknown one
};
