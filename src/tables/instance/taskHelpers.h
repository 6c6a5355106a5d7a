#pragma once
#include "items/BaseItemInfo.h"
#include "tables/instance/taskTables.h"
#include "world/drama/DramaTriggerData.h"

namespace GameData {

// An unknown task answers 0, none or the empty text.
class task_data_helper : public Object {
  CLASS(task_data_helper, Object);
  using Task = Ref<task_data>;
  static Task GetTaskData(int32_t taskId);
  static int32_t GetTaskType(int32_t taskId);
  static int32_t GetTaskEventId(int32_t taskId);
  static std::string GetMainDescStr(int32_t taskId);  // what is to be done
  static void Follow(int32_t taskId);
  static void FinishTaskBroadCast(int32_t taskId);
  static bool IsAutoFollow(int32_t taskId);

  static std::string GetTaskName(const Task& data);
  static std::string GetTaskDesc(const Task& data);
  static int32_t getTaskTargetNum(const Task& data, int32_t eventId);
  static RowList<BaseItemInfo> GetReward(const Task& data, int32_t vocation);  // none when its reward is unknown
  static int32_t GetMonsterId(const Task& data);
  static int32_t GetOpenLevel(const Task& data);
  static bool IsOpen(const Task& data);  // for the player's level
};

// What a monster drops for tasks.
class task_drop_helper : public Object {
  CLASS(task_drop_helper, Object);
  using Drops = Map<std::string, Ref<IntIntDictionary>>;  // by "monster#instance"
  STATIC_FIELD(Ref<Drops>, taskDropDic);
  static void InitTaskDropDict();
  static Ref<task_drop> GetTaskDropData(int32_t id);
  static Ref<IntIntDictionary> GetTaskDropDict(int32_t monsterId, int32_t instId);  // may be none
};

// Which cut-scenes and guides begin when the game reports an event with a value.
class drama_trigger_helper : public Object {
  CLASS(drama_trigger_helper, Object);
  using Triggers = RowList<DramaTriggerData>;
  using ByValue = Map<std::string, Triggers>;
  using ByName = Map<std::string, Ref<ByValue>>;
  STATIC_FIELD(Ref<ByName>, _triggerDramaMap);
  static Ref<drama_trigger> GetConfig(int32_t id);  // an unknown one throws
  // The cut-scenes first; none when there are none.
  static Triggers GetDramaTriggers(const std::string& eventname, const std::string& eventvalue);
  static void InitTriggerDramaMap();
  static void OnReloadData();
  static void AddDramaTriggerCGData(const Ref<GameDataTable>& table);
  static void AddDramaTriggerGuideData(const Ref<GameDataTable>& table);
};

}  // namespace GameData
