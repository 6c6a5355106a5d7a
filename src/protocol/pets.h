#pragma once
#include "kernel/wire/Message.h"
#include "protocol/avatars.h"
#include "protocol/forge.h"
#include "protocol/items.h"

// Whether the companion of one type is shown.
struct PbPetHideInfo : Message {
  RECORD(PbPetHideInfo);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, status);
};

// What is deployed for one pet type.
struct PbPetOutboundInfo : Message {
  RECORD(PbPetOutboundInfo);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, outbound_id);
  FIELD(3, uint32_t, outbound_level);
};

// The base animal of one pet type.
struct PbPetBaseInfo : Message {
  RECORD(PbPetBaseInfo);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, type);
  FIELD(3, uint32_t, devour_level);
  FIELD(4, uint32_t, devour_exp);
  FIELD(5, uint32_t, level);
  FIELD(6, uint32_t, exp);
  FIELD(7, uint32_t, outbound_id);
  FIELD(8, uint32_t, outbound_level);
  FIELD(9, uint32_t, is_hide);
  FIELD(10, std::vector<uint32_t>, skill_ids);
  FIELD(11, std::vector<Ref<PbPanaceaMaterial>>, panceas);
  FIELD(12, std::vector<Ref<PbAttri>>, attris);
};

// One alternative shape.
struct PbPetChangelingInfo : Message {
  RECORD(PbPetChangelingInfo);
  FIELD(1, uint32_t, pet_id);
  FIELD(2, uint32_t, level);
  FIELD(3, uint32_t, exp);
  FIELD(4, std::vector<uint32_t>, skill_ids);
  FIELD(5, std::vector<Ref<PbAttri>>, attris);
  FIELD(6, uint32_t, star);
};

// The shapes of one pet type.
struct PbPetChangelingList : Message {
  RECORD(PbPetChangelingList);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, outbound_id);
  FIELD(3, std::vector<Ref<PbPetChangelingInfo>>, changelingList);
};

// The assist status of one beast.
struct PbMythFight : Message {
  RECORD(PbMythFight);
  FIELD(1, uint32_t, myth_id);
  FIELD(2, uint32_t, status);
};

// One piece of equipment worn by a beast.
struct PbMythEquip : Message {
  RECORD(PbMythEquip);
  FIELD(1, uint32_t, sub_pos);
  FIELD(2, Ref<PbItem>, show_data);
};

// The equipment of one beast.
struct PbMythWear : Message {
  RECORD(PbMythWear);
  FIELD(1, uint32_t, myth_id);
  FIELD(2, std::vector<Ref<PbMythEquip>>, wears);
};

// The complete myth beast state.
struct PbMythData : Message {
  RECORD(PbMythData);
  FIELD(1, std::vector<uint32_t>, fight_ids);
  FIELD(2, std::vector<Ref<PbMythWear>>, wear_datas);
};
