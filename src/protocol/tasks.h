#pragma once
#include "kernel/wire/Message.h"

// The progress of one target of a task.
struct PbTaskProcess : Message {
  RECORD(PbTaskProcess);
  FIELD(1, uint32_t, target_id);
  FIELD(2, uint32_t, target_num);
};

// One task of the local player.
struct PbTaskItem : Message {
  RECORD(PbTaskItem);
  FIELD(1, uint32_t, task_id);
  FIELD(2, uint32_t, status);
  FIELD(3, std::vector<Ref<PbTaskProcess>>, process);
  FIELD(4, uint32_t, start_time);
  FIELD(5, uint32_t, circle_num);
};

struct PbTaskList : Message {
  RECORD(PbTaskList);
  FIELD(1, std::vector<Ref<PbTaskItem>>, task_datas);
};

// The extra reward of a finished circle of tasks.
struct PbTaskExtraRewardInfo : Message {
  RECORD(PbTaskExtraRewardInfo);
  FIELD(1, uint32_t, reward_id);
  FIELD(2, uint32_t, circle_num);
  FIELD(3, uint32_t, task_type);
};

// All tasks of this type were finished by payment.
struct PbMoneyAccomplishTask : Message {
  RECORD(PbMoneyAccomplishTask);
  FIELD(1, uint32_t, task_type);
};

// How often one game event has occurred for a condition.
struct PbEventProgress : Message {
  RECORD(PbEventProgress);
  FIELD(1, uint32_t, event_id);
  FIELD(2, uint32_t, trigger_count);
};

// One completed entry with its reward state.
struct PbCompleteId : Message {
  RECORD(PbCompleteId);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, reward_num);
  FIELD(3, uint32_t, can_get);
};

struct PbCompleteList : Message {
  RECORD(PbCompleteList);
  FIELD(1, std::vector<Ref<PbCompleteId>>, id);
};

// The entry confirmation of the local player's team.
struct PbEnterMission : Message {
  RECORD(PbEnterMission);
  FIELD(1, uint32_t, mission_id);
  FIELD(2, std::vector<uint64_t>, ready_dbids);
};
