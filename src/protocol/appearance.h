#pragma once
#include "kernel/wire/Message.h"
#include "protocol/avatars.h"
#include "protocol/forge.h"

// A dress-up id with its level, or an item id with the count held.
struct PbPairInfo : Message {
  RECORD(PbPairInfo);
  FIELD(1, int32_t, id);
  FIELD(2, int32_t, value);
};

// The worn shape of one appearance kind.
struct PbAppearanceDress : Message {
  RECORD(PbAppearanceDress);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, dress_id);
};

// The state of one appearance kind.
struct PbAppearanceBaseInfo : Message {
  RECORD(PbAppearanceBaseInfo);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, level);
  FIELD(3, int32_t, exp);
  FIELD(4, int32_t, dress_id);
  FIELD(5, std::vector<Ref<PbSpecialMaterial>>, plumes);
  FIELD(6, std::vector<int32_t>, skill_ids);
  FIELD(7, std::vector<Ref<PbAttriFloat>>, attris);
};

// One alternative shape of an appearance kind.
struct PbAppearanceChangelingInfo : Message {
  RECORD(PbAppearanceChangelingInfo);
  FIELD(1, int32_t, changeling_id);
  FIELD(2, int32_t, level);
  FIELD(3, std::vector<Ref<PbPairInfo>>, materials);
  FIELD(4, std::vector<Ref<PbAttriFloat>>, attris);
};

// All shapes of one appearance kind.
struct PbAppearanceChangelingList : Message {
  RECORD(PbAppearanceChangelingList);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, dress_id);
  FIELD(3, std::vector<Ref<PbAppearanceChangelingInfo>>, changelingList);
};

// The worn fashion of one dress-up type.
struct PbFashionDress : Message {
  RECORD(PbFashionDress);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, dress_id);
};

// The state of one dress-up type.
struct PbFashionBaseInfo : Message {
  RECORD(PbFashionBaseInfo);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, dress_id);
  FIELD(3, int32_t, level);
  FIELD(4, std::vector<Ref<PbPairInfo>>, materials);
  FIELD(5, std::vector<Ref<PbAttriFloat>>, level_attris);
  FIELD(6, std::vector<Ref<PbPairInfo>>, fashion_list);
  FIELD(7, std::vector<Ref<PbAttriFloat>>, attris);
};

// The state of one fashion.
struct PbFashionDetailInfo : Message {
  RECORD(PbFashionDetailInfo);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, dress_id);
  FIELD(3, int32_t, fashion_id);
  FIELD(4, int32_t, fashion_level);
  FIELD(5, std::vector<Ref<PbPairInfo>>, materials);
  FIELD(6, std::vector<Ref<PbAttriFloat>>, attris);
};

// What decomposing the fashions of one type would take and give.
struct PbFashionDecompose : Message {
  RECORD(PbFashionDecompose);
  FIELD(1, int32_t, type);
  FIELD(2, int32_t, num);
  FIELD(3, std::vector<Ref<PbPairInfo>>, items);
};

// The marriage partner's look.
struct PbModelInfo : Message {
  RECORD(PbModelInfo);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Text, name);
  FIELD(3, Bytes, name_bytes);
  FIELD(4, uint32_t, vocation);
  FIELD(5, uint32_t, cloth_dress_id);
  FIELD(6, uint32_t, great_weapon_dress_id);
  FIELD(7, uint32_t, weapon_dress_id);
};
