/*
 * Answers questions about tasks, about what monsters drop for them, and about the dramas that
 * events set off. Task answers start from the task's row, and several go on from its first target,
 * the event id, to event_cnds_helper. Drops are indexed by monster and instance together, dramas
 * by event name and then by event value. Both indexes are built on first use, and OnReloadData
 * builds the one for dramas anew.
 */
#include "tables/instance/taskHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/Console.h"
#include "tables/instance/event_cnds_helper.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(task_data_helper, task_drop_helper, drama_trigger_helper)

// ---- tasks

BY_ID(task_data_helper, GetTaskData, task_data::table[id])
BY_ROW(task_data_helper, GetTaskType, GetTaskData, row->task_type(), 0)
BY_ROW(task_data_helper, GetTaskEventId, GetTaskData, row->target()->Count() > 0 ? row->target()->keys.front() : 0, 0)
BY_ID(task_data_helper, Follow, event_cnds_helper::Follow(GetTaskEventId(id)))
BY_ID(task_data_helper, FinishTaskBroadCast, event_cnds_helper::FinishTaskBroadCast(GetTaskEventId(id)))
BY_ID(task_data_helper, IsAutoFollow, event_cnds_helper::IsAutoFollow(GetTaskEventId(id)))

std::string task_data_helper::GetTaskName(const Task& data) {
  SCRIPTED_STATIC(task_data_helper, GetTaskName, data);
  return TessikLanguageUtil::GetContent(data->task_name());
}

std::string task_data_helper::GetTaskDesc(const Task& data) {
  SCRIPTED_STATIC(task_data_helper, GetTaskDesc, data);
  return TessikLanguageUtil::GetContent(data->desc());
}

int32_t task_data_helper::getTaskTargetNum(const Task& data, int32_t eventId) {
  SCRIPTED_STATIC(task_data_helper, getTaskTargetNum, data, eventId);
  // Answers 0 when the task has no target for this event.
  return firstValue(*data->target(), eventId, 0);
}

RowList<BaseItemInfo> task_data_helper::GetReward(const Task& data, int32_t vocation) {
  SCRIPTED_STATIC(task_data_helper, GetReward, data, vocation);
  // A task without a reward gives an empty list, while one whose reward row is not found gives
  // null and an entry in the console. Callers have to handle both.
  if (data->reward() == 0) return make<List<Ref<BaseItemInfo>>>();
  if (const auto reward = item_reward_helper::GetItemRewardDataCfg(data->reward()))
    return item_reward_helper::GetItemInfoList(reward, vocation);
  eng::error(fmt("职业{0}的任务{1}没有配奖励数据", vocation, data->id()));
  return nullptr;
}

static constexpr int32_t kLevelOfTask = 1;  // among its limits

int32_t task_data_helper::GetOpenLevel(const Task& data) {
  SCRIPTED_STATIC(task_data_helper, GetOpenLevel, data);
  // A task without a level limit answers 0.
  return firstValue(*data->limit(), kLevelOfTask, 0);
}

bool task_data_helper::IsOpen(const Task& data) {
  SCRIPTED_STATIC(task_data_helper, IsOpen, data);
  // Other kinds of limits are not checked here. With a limit of 30, a player of level 29 is
  // refused and one of level 30 passes. The player is needed only when there is a level limit.
  for (const auto& [kind, value] : *data->limit())
    if (kind == kLevelOfTask && value > PlayerAvatar::Player()->level()) return false;
  return true;
}

// What fills a place of the task's text; any other kind stands for itself.
static constexpr int32_t kLanguagePlace = 2, kConditionPlace = 3;

// For kinds 2 and 3 the value has to be a number: the id of a language text, or a condition of the
// task's event, whose first name is taken. For other kinds the value itself is the text.
static std::string textOfPlace(int32_t taskId, int32_t kind, const std::string& value) {
  if (kind == kLanguagePlace) return ExtensionUtil::ToLanguage(parse<int32_t>(value));
  if (kind != kConditionPlace) return value;
  return (*event_cnds_helper::GetCondsName(task_data_helper::GetTaskEventId(taskId), parse<int32_t>(value)))[0];
}

std::string task_data_helper::GetMainDescStr(int32_t taskId) {
  SCRIPTED_STATIC(task_data_helper, GetMainDescStr, taskId);
  const Task task = GetTaskData(taskId);
  // An unknown task gives the empty text.
  if (!task) return "";
  // Has one slot for each entry, made up front because the entries are stored by place and need
  // not come in order.
  const auto texts = make<List<std::string>>(std::vector<std::string>(task->main_cnds()->Count()));
  // The key is the place, counted from 1, and the filling holds the kind and then the value. Place
  // 2 of kind 1 with value "x" puts "x" into texts[1]. Places have to lie between 1 and the number
  // of entries, as the list has no more slots.
  for (const auto& [place, filling] : *task->main_cnds())
    (*texts)[size_t(parse<int32_t>(place)) - 1] = textOfPlace(taskId, parse<int32_t>((*filling)[0]), (*filling)[1]);
  return ExtensionUtil::LuaToLanguage(task->main_desc(), texts);
}

int32_t task_data_helper::GetMonsterId(const Task& data) {
  SCRIPTED_STATIC(task_data_helper, GetMonsterId, data);
  // Accepts a missing task, so the result of GetTaskData can be passed on unchecked.
  if (!data) return 0;
  int32_t monster = 0;
  for (const auto& [place, filling] : *data->main_cnds()) {
    // The number is not used; the place has no influence on which monster is found.
    parse<int32_t>(place);
    // Only conditions can name a monster. When there are several, the last one decides.
    if (parse<int32_t>((*filling)[0]) == kConditionPlace)
      monster = event_cnds_helper::GetMonsterId(GetTaskEventId(data->id()), parse<int32_t>((*filling)[1]));
  }
  return monster;
}

// ---- their drops

static std::string dropKey(int32_t monsterId, int32_t instId) { return fmt("{0}#{1}", monsterId, instId); }

BY_ID(task_drop_helper, GetTaskDropData, task_drop::table[id])

void task_drop_helper::InitTaskDropDict() {
  SCRIPTED_STATIC(task_drop_helper, InitTaskDropDict);
  const auto drops = make<Drops>();
  task_drop::table.each(
      [&](const auto& row) { drops->entries.add(dropKey(row->moster_id(), row->inst_id()), row->task_drop_()); });
  // Set after all rows are in, so a lookup never meets a partly filled index.
  taskDropDic = drops;
}

Ref<IntIntDictionary> task_drop_helper::GetTaskDropDict(int32_t monsterId, int32_t instId) {
  SCRIPTED_STATIC(task_drop_helper, GetTaskDropDict, monsterId, instId);
  if (!taskDropDic) InitTaskDropDict();
  // Monster 12 in instance 3 is found under "12#3". The separator keeps it apart from monster 1 in
  // instance 23, and there is no fallback to another instance.
  return taskDropDic->entries.get(dropKey(monsterId, instId));
}

// ---- dramas

template<class Row> static void addTrigger(const Row& row, int32_t dramaType) {
  // A row without an event name is left out, so no lookup by name can reach it.
  if (row.eventname().empty()) return;
  // Copies the columns into one common type, so triggers from both tables can stand in the same
  // list; dramaType tells which table a trigger came from, which matters as ids of the two tables
  // may coincide.
  const auto trigger = make<DramaTriggerData>();
  trigger->id = row.id();
  trigger->mark = row.mark();
  trigger->eventname = row.eventname();
  trigger->eventvalue = row.eventvalue();
  trigger->drama = row.drama();
  trigger->dramaType = dramaType;
  // Creates the levels as they are needed: event name, then event value, then a list. Rows with
  // the same name and value share that list, in the order their ids were walked.
  auto& byValue = kept(kept(drama_trigger_helper::_triggerDramaMap).entries.getOrAdd(trigger->eventname));
  kept(byValue.entries.getOrAdd(trigger->eventvalue)).items.push_back(trigger);
}

template<class Row> static void addTriggers(GameDataTable& table, int32_t dramaType) {
  // Walks a copy of the ids, so fetching rows cannot disturb the loop.
  for (const std::vector ids = table.GetIndexList()->items; int32_t id : ids) {
    // The try is inside the loop, so a row that throws is left out and the rows after it are still
    // added.
    try {
      addTrigger(*cast<Row>(table.GetValue(id)), dramaType);
    } catch (const Error& e) {
      Row::table.leaveOut(id, e);
    }
  }
}

BY_ID(drama_trigger_helper, GetConfig, drama_trigger::table.orThrow(id, "配置表 drama_trigger.xml 未找到配置项: {0}"))

void drama_trigger_helper::AddDramaTriggerCGData(const Ref<GameDataTable>& table) {
  SCRIPTED_STATIC(drama_trigger_helper, AddDramaTriggerCGData, table);
  // Cut scenes carry type 0; the guides below carry type 1.
  addTriggers<drama_trigger_cg>(*table, 0);
}

void drama_trigger_helper::AddDramaTriggerGuideData(const Ref<GameDataTable>& table) {
  SCRIPTED_STATIC(drama_trigger_helper, AddDramaTriggerGuideData, table);
  addTriggers<drama_trigger_guide>(*table, 1);
}

void drama_trigger_helper::InitTriggerDramaMap() {
  SCRIPTED_STATIC(drama_trigger_helper, InitTriggerDramaMap);
  if (_triggerDramaMap) return;
  // Both open before anything is kept.
  const Ref<GameDataTable> cutScenes = drama_trigger_cg::table.operator->(),
                           guides = drama_trigger_guide::table.operator->();
  // Set before any trigger is added, so even with two empty tables GetDramaTriggers has a map to
  // look in.
  _triggerDramaMap = make<ByName>();
  AddDramaTriggerCGData(cutScenes);
  AddDramaTriggerGuideData(guides);
}

void drama_trigger_helper::OnReloadData() {
  SCRIPTED_STATIC(drama_trigger_helper, OnReloadData);
  // Has to be cleared first, otherwise InitTriggerDramaMap returns at once and the old triggers
  // stay.
  _triggerDramaMap = nullptr;
  InitTriggerDramaMap();
}

drama_trigger_helper::Triggers drama_trigger_helper::GetDramaTriggers(const std::string& eventname,
                                                                      const std::string& eventvalue) {
  SCRIPTED_STATIC(drama_trigger_helper, GetDramaTriggers, eventname, eventvalue);
  InitTriggerDramaMap();
  const auto byValue = _triggerDramaMap->entries.get(eventname);
  // An unknown name and an unknown value both give null, not an empty list.
  return byValue ? byValue->entries.get(eventvalue) : nullptr;
}

}  // namespace GameData
