/*
 * Turns one row of the buff table into the object a fight works with, and defines the record that
 * tells effect handlers about a running buff. The constructor only copies columns. made() relies
 * on those copies to fill conditionBuffsMap in two passes, plain lists first and group lists
 * second, so a group entry replaces a plain one under the same condition buff.
 */
#include "combat/buffs/BufferData.h"

#include "combat/CombatDataTools.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "tables/combat/buffTables.h"

DESCRIBE(BufferData, BufferInfo, BufferEffectData, BuffPanelWrapper)
OPEN_NEW(BufferData, int32_t);
OPEN_NEW(BufferInfo, int32_t, float, float, int32_t, uint32_t);

BufferData::BufferData(int32_t id) : buffID(id) {
  const auto row = GameData::buff::table[id];
  if (!row) {
    LoggerHelper::Error("BufferData Key Error:" + toText(id));
    // Thrown before any column is read, since row is null here and no half-filled buff may come
    // into use.
    throw MissingKey("there is no buff " + toText(id));
  }
  totalTime = row->total_time();
  delayTime = row->delay_time();
  removeMode = row->remove_mode();
  group = row->group();
  groupLevel = row->group_level();
  special_hitfx_id = row->special_hitfx_id();
  isShow = row->is_show();
  excludeBuffsGroup = row->exclude_buffs_group();
  excludeBuffs = row->exclude_buffs();
  replaceBuffsGroup = row->replace_buffs_group();
  replaceBuffs = row->replace_buffs();
  conditionBuffs = row->condition_buffs();
  createBuffs = row->create_buffs();
  createRemoveModes = row->create_remove_modes();
  createTimeModes = row->create_time_modes();
  createBuffsGroup = row->create_buffs_group();
  createRemoveModesGroup = row->create_remove_modes_group();
  createTimeModesGroup = row->create_time_modes_group();
  startEffect = row->start_effect();
  endEffect = row->end_effect();
  updateEffect = row->update_effect();
  skillEvents = CombatDataTools::ParseSkillEvents(row->effect_events());
  buffVisualFXs = row->fx();
}

void BufferData::made() {
  InitConditionBuffsMap();
  InitConditionBuffsGroupMap();
  SCRIPTED_MADE();
}

void BufferData::InitConditionBuffsMap() {
  SCRIPTED(InitConditionBuffsMap);
  addConditions(createBuffs, createRemoveModes, createTimeModes);
}
void BufferData::InitConditionBuffsGroupMap() {
  SCRIPTED(InitConditionBuffsGroupMap);
  addConditions(createBuffsGroup, createRemoveModesGroup, createTimeModesGroup);
}

// A list that is too short goes on with its last number; an empty one reads as 1.
static int32_t atOrLast(const List<int32_t>& list, size_t i) {
  // The test for an empty list must come first: size() is unsigned, so size() - 1 would wrap round
  // to a huge index.
  return list.size() == 0 ? 1 : list[std::min(i, list.size() - 1)];
}

// Pairs the lists by position. With conditionBuffs {10, 20, 30}, created {7, 8}, removeModes {2}
// and timeModes {}, buff 10 gives 7 and buffs 20 and 30 give 8, each with remove mode 2 and time
// mode 1.
void BufferData::addConditions(const Ints& created, const Ints& removeModes, const Ints& timeModes) {
  // Without this, atOrLast would read the empty list as 1 and every condition would create buff 1.
  // It also leaves the map null when neither pass has anything to add.
  if (created->size() == 0) return;
  if (!conditionBuffsMap) conditionBuffsMap = make<ById<Ref<BufferCreateData>>>();
  for (size_t i = 0; i < conditionBuffs->size(); i++) {
    const auto entry = make<BufferCreateData>();
    entry->bufferID = atOrLast(*created, i);
    entry->createRemoveMode = atOrLast(*removeModes, i);
    entry->createTimeMode = atOrLast(*timeModes, i);
    conditionBuffsMap->entries.set((*conditionBuffs)[i], entry);
  }
}

BufferInfo::BufferInfo(int32_t id, float totalTime, float leaveTime, int32_t removeReason, uint32_t caster)
    : bufferId(id), bufferTotalTime(totalTime), bufferLeaveTime(leaveTime), reason(removeReason), castId(caster) {}

void BufferInfo::Refresh(int32_t id, float totalTime, float leaveTime, int32_t removeReason, uint32_t caster) {
  SCRIPTED(Refresh, id, totalTime, leaveTime, removeReason, caster);
  bufferId = id;
  bufferTotalTime = totalTime;
  bufferLeaveTime = leaveTime;
  reason = removeReason;
  castId = caster;
  // A record that is used again must not keep the flag of its last buff, or ExecEffects would skip
  // all keywords of the new one.
  isCalledOff = false;
}
