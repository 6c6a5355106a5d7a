#pragma once
#include "combat/skills/SkillEventData.h"
#include "tables/cells.h"

// Bits: when a buff that the client has added goes by itself.
CONSTANTS(BuffRemoveMode, NONE = 0, DELETE_ON_DEATH = 1, DELETE_ON_CHANGE_SCENE = 2, DELETE_ON_CHNAGE_HERO = 4);
// REMOVE_FROM_ADD: it was added again with the duration that means removal.
CONSTANTS(BufferRemoveReason, NORMAL = 0, REMOVE_FROM_ADD = 1);
// When a new buff ("This") meets a running one ("Condition") and the two create a third: how long that one lasts, and
// which of the two stay.
CONSTANTS(CreateTimeMode, defaultTime = 1, ConditionRemainTime = 2, defaultTimeAddConditionRemainTime = 3, buffTime = 4,
          buffTimeAndConditionRemainTime = 5);
CONSTANTS(CreateRemoveMode, removeThisAndCondition = 1, keepThisAndremoveCondition = 2, removeThisAndkeepCondition = 3,
          keepThisAndCondition = 4);

// A row of the table buff as a fight works with it. CombatLogicObjectPool::GetBufferData has the one of each id.
class BufferData : public Object {
  CLASS(BufferData, Object);
  using Ints = Ref<List<int32_t>>;
  explicit BufferData(int32_t id);  // an unknown one is logged, and throws
  void made() override;

  FIELD(0, int32_t, buffID);
  FIELD(0, int32_t, totalTime);  // ms
  FIELD(0, int32_t, delayTime);  // ms between two runs of the update effects; 0: a second
  FIELD(0, int32_t, removeMode);
  FIELD(0, int32_t, group);  // a creature has only one buff of a group, that of the highest level; 0 for none
  FIELD(0, int32_t, groupLevel);
  FIELD(0, int32_t, special_hitfx_id);  // plays when its owner is hit
  FIELD(0, int32_t, isShow);            // above 0: its place in the player's list

  FIELD(0, Ints, excludeBuffsGroup);  // these keep it from being added
  FIELD(0, Ints, excludeBuffs);
  FIELD(0, Ints, replaceBuffsGroup);  // these go when it is added
  FIELD(0, Ints, replaceBuffs);

  // What it creates together with a running buff. The lists of the groups hold over the plain ones.
  FIELD(0, Ints, conditionBuffs);
  FIELD(0, Ints, createBuffs);
  FIELD(0, Ints, createRemoveModes);
  FIELD(0, Ints, createTimeModes);
  FIELD(0, Ints, createBuffsGroup);
  FIELD(0, Ints, createRemoveModesGroup);
  FIELD(0, Ints, createTimeModesGroup);
  FIELD(0, Ref<ById<Ref<BufferCreateData>>>, conditionBuffsMap);  // by the running buff; none when it creates nothing

  // Keywords of BufferEffectHandler with their arguments; each may be none.
  FIELD(0, Ref<StringArrayDictionary>, startEffect);
  FIELD(0, Ref<StringArrayDictionary>, endEffect);
  FIELD(0, Ref<StringArrayDictionary>, updateEffect);
  FIELD(0, Ref<List<Ref<SkillEventData>>>, skillEvents);
  FIELD(0, Ints, buffVisualFXs);

  void InitConditionBuffsMap();
  void InitConditionBuffsGroupMap();

 private:
  void addConditions(const Ints& created, const Ints& removeModes, const Ints& timeModes);
};

// What a keyword is told about its buff.
class BufferInfo : public Object {
  CLASS(BufferInfo, Object);
  FIELD(0, int32_t, bufferId);
  FIELD(0, float, bufferTotalTime);  // seconds; not above 0 when it has no end
  FIELD(0, float, bufferLeaveTime);  // seconds that were left when it ended
  FIELD(0, int32_t, reason);
  FIELD(0, uint32_t, castId);
  bool isCalledOff = false;  // the keywords that have not run yet are skipped

  BufferInfo() = default;
  BufferInfo(int32_t id, float totalTime, float leaveTime, int32_t removeReason, uint32_t caster);
  void Refresh(int32_t id, float totalTime, float leaveTime, int32_t removeReason, uint32_t caster);
};

// A buff that a condition creates.
struct BufferConditionData {
  int32_t bufferID;
  float duration;  // ms
};

// One keyword with its arguments.
struct BufferEffectData : Object {
  CLASS(BufferEffectData, Object);
  FIELD(0, std::string, effectName);
  FIELD(0, Ref<List<std::string>>, effectValue);
};

// What the panel shows that presents a buff.
struct BuffPanelWrapper : Object {
  CLASS(BuffPanelWrapper, Object);
  FIELD(0, int32_t, modelType);
  FIELD(0, int32_t, modelId);
  FIELD(0, int32_t, nameId);
  FIELD(0, int32_t, descId);
  FIELD(0, int32_t, modelConfigId);
  FIELD(0, int32_t, sex);  // 1 male, 2 female, 0 either
};
