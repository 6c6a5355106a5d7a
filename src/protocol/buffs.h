#pragma once
#include "kernel/wire/Message.h"

struct PbBuff : Message {
  RECORD(PbBuff);
  FIELD(1, uint32_t, buff_id);
  FIELD(2, uint32_t, remain_tick);
};

// All buffs of a creature: they replace the ones held.
struct PbBuffList : Message {
  RECORD(PbBuffList);
  FIELD(1, std::vector<Ref<PbBuff>>, buffList);
};

// One combat attribute record.
struct PbCombatAttri : Message {
  RECORD(PbCombatAttri);
  FIELD(1, Bytes, name_bytes);
  FIELD(2, uint32_t, attri_type);
  FIELD(3, uint32_t, attri_value);
  FIELD(4, uint32_t, map_camp_id);
  FIELD(7, Text, name);
};

struct PbCombatAttriList : Message {
  RECORD(PbCombatAttriList);
  FIELD(1, std::vector<Ref<PbCombatAttri>>, combatAttriList);
};
