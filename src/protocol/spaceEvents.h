#pragma once
#include "kernel/wire/Message.h"

// One entity to create.
struct PbClientEntity : Message {
  RECORD(PbClientEntity);
  FIELD(1, uint32_t, entity_type);
  FIELD(2, uint32_t, entity_id);
  FIELD(3, uint32_t, entity_x);
  FIELD(4, uint32_t, entity_y);
  FIELD(5, uint32_t, entity_param1);
  FIELD(6, uint32_t, entity_param2);
  FIELD(7, uint32_t, entity_param3);
};

// Entities for the client to create.
struct PbClientEntityList : Message {
  RECORD(PbClientEntityList);
  FIELD(1, std::vector<Ref<PbClientEntity>>, clientEntityList);
};

// One entity to remove.
struct PbClientEntityRemove : Message {
  RECORD(PbClientEntityRemove);
  FIELD(1, uint32_t, entity_id);
};

// Entities for the client to remove.
struct PbClientEntityRemoveList : Message {
  RECORD(PbClientEntityRemoveList);
  FIELD(1, std::vector<Ref<PbClientEntityRemove>>, clientEntityRemoveList);
};

// One space action to start.
struct PbClientAction : Message {
  RECORD(PbClientAction);
  FIELD(1, uint32_t, action_id);
  FIELD(2, uint32_t, trigger_entity_id);
  FIELD(3, uint32_t, trigger_entity_x);
  FIELD(4, uint32_t, trigger_entity_y);
  FIELD(5, uint32_t, trigger_entity_face);
};

// Space actions for the client to start.
struct PbClientActionList : Message {
  RECORD(PbClientActionList);
  FIELD(1, std::vector<Ref<PbClientAction>>, clientActionList);
};

// One event of a running space action.
struct PbSpaceActionEvent : Message {
  RECORD(PbSpaceActionEvent);
  FIELD(1, uint32_t, action_id);
  FIELD(2, uint32_t, event_type);
  FIELD(3, int32_t, event_param1);
  FIELD(4, int32_t, event_param2);
};

// Several events at once.
struct PbSpaceActionEventList : Message {
  RECORD(PbSpaceActionEventList);
  FIELD(1, std::vector<Ref<PbSpaceActionEvent>>, spaceActionEventList);
};

// A developer marker for one space action.
struct PbSpaceActionEventDebug : Message {
  RECORD(PbSpaceActionEventDebug);
  FIELD(1, uint32_t, map_id);
  FIELD(2, uint32_t, event_type);
  FIELD(3, uint32_t, action_id);
};

// The count of one trigger.
struct PbTriggerCountInfo : Message {
  RECORD(PbTriggerCountInfo);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, count);
};

// How often the triggers of the space conditions have fired.
struct PbTriggerCountList : Message {
  RECORD(PbTriggerCountList);
  FIELD(1, std::vector<Ref<PbTriggerCountInfo>>, trigger_count_info);
};
