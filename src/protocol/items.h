#pragma once
#include "kernel/wire/Message.h"

// One gem inlaid in a piece of equipment.
struct PblayGem : Message {
  RECORD(PblayGem);
  FIELD(1, uint32_t, slot_id);
  FIELD(2, uint32_t, gem_id);
};

// One rare attribute of a piece of equipment.
struct PBAttr : Message {
  RECORD(PBAttr);
  FIELD(1, uint32_t, attr_id);
  FIELD(2, uint32_t, attr_val);
};

// One enchant slot of a piece of equipment.
struct PbEnchant : Message {
  RECORD(PbEnchant);
  FIELD(1, uint32_t, slot_id);
  FIELD(2, uint32_t, rand_cfg_id);
  FIELD(3, float, rand_value);
  FIELD(4, uint32_t, lock_state);
};

// The cast-soul state of a piece of equipment.
struct PbCastSoul : Message {
  RECORD(PbCastSoul);
  FIELD(1, uint32_t, cur_state);
  FIELD(2, uint32_t, cur_level);
  FIELD(3, uint32_t, cur_stair);
  FIELD(4, int32_t, equip_id_1);
  FIELD(5, int32_t, equip_id_2);
  FIELD(6, int32_t, equip_id_3);
};

// The full state of one owned item or stack.
struct PbItem : Message {
  RECORD(PbItem);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint64_t, item_cnt);
  FIELD(3, uint32_t, is_bind);
  FIELD(5, std::vector<Ref<PblayGem>>, inlays);
  FIELD(8, std::vector<Ref<PBAttr>>, attries);
  FIELD(9, uint32_t, outdate);
  FIELD(10, uint32_t, uplevel);
  FIELD(11, uint32_t, strenglevel);
  FIELD(12, uint32_t, strengexp);
  FIELD(13, std::vector<Ref<PbEnchant>>, enchants);
  FIELD(14, uint32_t, part_open);
  FIELD(17, uint32_t, suit_level);
  FIELD(18, uint32_t, suit_id);
  FIELD(21, uint32_t, heart_lock_level);
  FIELD(22, uint32_t, heart_lock_exp);
  FIELD(23, uint32_t, enchant_stair);
  FIELD(24, Text, husb_name);
  FIELD(25, Bytes, husb_name_bytes);
  FIELD(26, Text, wife_name);
  FIELD(27, Bytes, wife_name_bytes);
  FIELD(31, Ref<PbCastSoul>, cast_soul);
};

// One cell of a bag with its item.
struct PbCellItem : Message {
  RECORD(PbCellItem);
  FIELD(1, uint32_t, cell_idx);
  FIELD(2, Ref<PbItem>, item_data);
};

// The whole contents of one bag.
struct PbPkgData : Message {
  RECORD(PbPkgData);
  FIELD(1, uint32_t, stype);
  FIELD(2, std::vector<Ref<PbCellItem>>, items);
};

// A change of one cell of a bag.
struct PbCellOption : Message {
  RECORD(PbCellOption);
  FIELD(1, uint32_t, exec_type);
  FIELD(2, uint32_t, pkg_type);
  FIELD(3, Ref<PbCellItem>, cell_item);
};

// Items gained (or the result of using an item), shown to the player.
struct PbItemNotice : Message {
  RECORD(PbItemNotice);
  FIELD(1, uint32_t, reason);
  FIELD(2, Ref<PbItem>, org_item);
  FIELD(3, std::vector<Ref<PbItem>>, rwd_items);
  FIELD(4, uint32_t, cell_idx);
  FIELD(5, uint32_t, item_bind);
};

// An item id with a count, the short form used in reward and material lists of many features.
struct PbSimpleItem : Message {
  RECORD(PbSimpleItem);
  FIELD(1, uint32_t, item_id);
  FIELD(2, uint32_t, item_count);
};

struct PbSimpleItemList : Message {
  RECORD(PbSimpleItemList);
  FIELD(1, std::vector<Ref<PbSimpleItem>>, itemList);
};

struct PbSimpleItemListInfo : Message {
  RECORD(PbSimpleItemListInfo);
  FIELD(1, std::vector<Ref<PbSimpleItemList>>, itemListInfo);
};
