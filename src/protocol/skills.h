#pragma once
#include "kernel/wire/Message.h"

// One skill action that a creature begins.
struct PbSpellAction : Message {
  RECORD(PbSpellAction);
  FIELD(1, uint32_t, caster_id);
  FIELD(2, uint32_t, spell_id);
  FIELD(3, uint32_t, action_id);
  FIELD(4, uint32_t, target_id);
  FIELD(5, int32_t, origin_x);
  FIELD(6, int32_t, origin_y);
  FIELD(7, uint32_t, origin_face);
  FIELD(8, uint32_t, can_move);
  FIELD(9, int32_t, dest_x);
  FIELD(10, int32_t, dest_y);
  FIELD(11, uint32_t, delay_time);
  FIELD(12, uint32_t, fire_delay_time);
};

// The final origin of a running action, placed by the server after the action began.
struct PbSpellActionOrigin : Message {
  RECORD(PbSpellActionOrigin);
  FIELD(1, uint32_t, caster_id);
  FIELD(2, uint32_t, spell_id);
  FIELD(3, uint32_t, action_id);
  FIELD(4, uint32_t, origin_x);
  FIELD(5, uint32_t, origin_y);
  FIELD(6, uint32_t, origin_face);
  FIELD(7, uint32_t, delay_time);
};

// The effect of an action on one target.
struct PbSpellDamageUnit : Message {
  RECORD(PbSpellDamageUnit);
  FIELD(1, uint32_t, target_id);
  FIELD(2, int64_t, damage);
  FIELD(3, uint32_t, events);
  FIELD(4, int32_t, offset_x);
  FIELD(5, int32_t, offset_y);
  FIELD(6, uint32_t, can_move);
  FIELD(7, int32_t, dest_x);
  FIELD(8, int32_t, dest_y);
  FIELD(9, uint32_t, delay_time);
};

// What one action of a caster did to its targets.
struct PbSpellDamageInfo : Message {
  RECORD(PbSpellDamageInfo);
  FIELD(1, std::vector<Ref<PbSpellDamageUnit>>, damages);
  FIELD(2, int32_t, ent_x);
  FIELD(3, int32_t, ent_y);
  FIELD(4, uint32_t, ent_face);
  FIELD(5, int32_t, origin_x);
  FIELD(6, int32_t, origin_y);
};

// Extra numbers that a skill shows.
struct PbSpellSpecialEffect : Message {
  RECORD(PbSpellSpecialEffect);
  FIELD(1, uint32_t, effect_id);
  FIELD(2, uint32_t, caster_id);
  FIELD(3, uint32_t, spell_id);
  FIELD(4, uint32_t, action_id);
  FIELD(5, std::vector<int64_t>, ex_arg);
};

// Only the scripts read it.
struct PbOtherSpellAction : Message {
  RECORD(PbOtherSpellAction);
  FIELD(1, uint32_t, caster_id);
  FIELD(2, uint32_t, spell_id);
  FIELD(3, uint32_t, action_id);
  FIELD(4, int32_t, ent_x);
  FIELD(5, int32_t, ent_y);
  FIELD(6, int32_t, ent_face);
  FIELD(7, Bytes, ex_arg);
};

// Only the scripts read it.
struct PbSpellToss : Message {
  RECORD(PbSpellToss);
  FIELD(1, uint32_t, caster_id);
  FIELD(2, uint32_t, spell_id);
  FIELD(3, uint32_t, action_id);
  FIELD(4, uint32_t, pos_x);
  FIELD(5, uint32_t, pos_y);
  FIELD(6, uint32_t, face);
};

struct PbSpellGrassItem : Message {
  RECORD(PbSpellGrassItem);
  FIELD(1, uint32_t, remove_time);
  FIELD(2, uint32_t, pos_x);
  FIELD(3, uint32_t, pos_y);
  FIELD(4, uint32_t, face);
};

// Only the scripts read it.
struct PbSpellGrass : Message {
  RECORD(PbSpellGrass);
  FIELD(1, std::vector<Ref<PbSpellGrassItem>>, grass_items);
};

struct PbSpellTentItem : Message {
  RECORD(PbSpellTentItem);
  FIELD(1, uint32_t, remove_time);
  FIELD(2, uint32_t, pos_x);
  FIELD(3, uint32_t, pos_y);
  FIELD(4, uint32_t, face);
  FIELD(5, uint32_t, caster_id);
  FIELD(6, uint32_t, camp_id);
};

// Only the scripts read it.
struct PbSpellTent : Message {
  RECORD(PbSpellTent);
  FIELD(1, std::vector<Ref<PbSpellTentItem>>, tent_items);
};

// Only the scripts read it.
struct PbEntityTargetChanged : Message {
  RECORD(PbEntityTargetChanged);
  FIELD(1, uint32_t, ent_id);
  FIELD(2, uint32_t, tar_ent_id);
};

// One cooldown change.
struct PbSpellCdUnit : Message {
  RECORD(PbSpellCdUnit);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, spell_id);
  FIELD(3, int32_t, change_cd);
};

// Changes of the local player's running cooldowns.
struct PbCdChangeSpells : Message {
  RECORD(PbCdChangeSpells);
  FIELD(1, std::vector<Ref<PbSpellCdUnit>>, cd_change_spells);
};

// The cooldown rate of one skill position.
struct PbSpellPosCdRate : Message {
  RECORD(PbSpellPosCdRate);
  FIELD(1, uint32_t, spell_pos);
  FIELD(2, uint32_t, cd_rate);
};

// The cooldown rates of the local player's skill positions.
struct PbUpdateSpellsPosCdRate : Message {
  RECORD(PbUpdateSpellsPosCdRate);
  FIELD(1, std::vector<Ref<PbSpellPosCdRate>>, spells_pos);
};

// The slotted skills of a creature.
struct PbEntitySpellSlots : Message {
  RECORD(PbEntitySpellSlots);
  FIELD(1, uint32_t, ent_id);
  FIELD(2, std::vector<uint32_t>, spell_slots);
};

// The learned skills of a creature.
struct PbEntityLearnedSpells : Message {
  RECORD(PbEntityLearnedSpells);
  FIELD(1, uint32_t, ent_id);
  FIELD(2, std::vector<uint32_t>, learned_spells);
};

// One owned passive skill.
struct PbPassiveSpellInfo : Message {
  RECORD(PbPassiveSpellInfo);
  FIELD(1, uint32_t, passive_spell_id);
};

// The passive skills that the local player owns.
struct PbPassiveSpellEquips : Message {
  RECORD(PbPassiveSpellEquips);
  FIELD(1, std::vector<Ref<PbPassiveSpellInfo>>, passive_spells);
};

// One slot and its skill.
struct PbSpellSlotInfo : Message {
  RECORD(PbSpellSlotInfo);
  FIELD(1, uint32_t, pos);
  FIELD(2, uint32_t, spell_id);
};

// Only the scripts read it.
struct PbSpellSlotsRecord : Message {
  RECORD(PbSpellSlotsRecord);
  FIELD(1, std::vector<Ref<PbSpellSlotInfo>>, spell_slot_info);
};

struct PbLearnedSpellsInfo : Message {
  RECORD(PbLearnedSpellsInfo);
  FIELD(1, uint32_t, group);
  FIELD(2, uint32_t, spell_id);
};

// Only the scripts read it.
struct PbLearnedSpellsRecord : Message {
  RECORD(PbLearnedSpellsRecord);
  FIELD(1, std::vector<Ref<PbLearnedSpellsInfo>>, learned_spell_info);
};

struct PbProficientIdInfo : Message {
  RECORD(PbProficientIdInfo);
  FIELD(1, uint32_t, proficient_id);
};

// Only the scripts read it.
struct PbProficientIdRecord : Message {
  RECORD(PbProficientIdRecord);
  FIELD(1, std::vector<Ref<PbProficientIdInfo>>, proficient_info);
};
