#pragma once
#include "kernel/wire/Message.h"

// The count of one sub-goal.
struct PbMagicrollProcess : Message {
  RECORD(PbMagicrollProcess);
  FIELD(1, uint32_t, target_id);
  FIELD(2, uint32_t, target_num);
};

// The state of one goal.
struct PbMagicrollData : Message {
  RECORD(PbMagicrollData);
  FIELD(1, uint32_t, magicroll_id);
  FIELD(2, uint32_t, status);
  FIELD(3, std::vector<Ref<PbMagicrollProcess>>, process);
};

// The state of one magic-roll activity.
struct PbMagicrollInfo : Message {
  RECORD(PbMagicrollInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbMagicrollData>>, magicrollData);
  FIELD(3, uint32_t, status);
};

// The count reached for one counted target.
struct PbEventActivityProcess : Message {
  RECORD(PbEventActivityProcess);
  FIELD(1, uint32_t, target_id);
  FIELD(2, uint32_t, target_num);
};

// The state of one goal.
struct PbEventActivityData : Message {
  RECORD(PbEventActivityData);
  FIELD(1, uint32_t, event_activity_id);
  FIELD(2, std::vector<Ref<PbEventActivityProcess>>, process);
  FIELD(3, uint32_t, status);
};

// The state of one event activity.
struct PbEventActivityInfo : Message {
  RECORD(PbEventActivityInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbEventActivityData>>, eventActivityData);
};
