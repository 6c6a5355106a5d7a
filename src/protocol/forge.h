#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// The recipe that a synthesis answer concerns.
struct PbCombine : Message {
  RECORD(PbCombine);
  FIELD(1, uint32_t, combine_id);
};

// One special material of a piece of appearance equipment (wings and the like).
struct PbSpecialMaterial : Message {
  RECORD(PbSpecialMaterial);
  FIELD(1, int32_t, id);
  FIELD(2, int32_t, used_num);
  FIELD(3, int32_t, have_num);
};

// One special material of a pet.
struct PbPanaceaMaterial : Message {
  RECORD(PbPanaceaMaterial);
  FIELD(1, int32_t, id);
  FIELD(2, int32_t, used_num);
  FIELD(3, int32_t, have_num);
};

// The treasure box that a married player can own, with its one-time and daily rewards.
struct PbBoxInfo : Message {
  RECORD(PbBoxInfo);
  FIELD(1, uint32_t, gain_time);
  FIELD(2, uint32_t, once_get);
  FIELD(3, uint32_t, daily_get);
  FIELD(4, uint32_t, fere_gain_time);
};

// One kind of divine soul.
struct PbSignetSoul : Message {
  RECORD(PbSignetSoul);
  FIELD(1, uint32_t, signet_soul_id);
  FIELD(2, uint32_t, used_num);
};

// The divine souls of the seal system.
struct PbSignetSoulList : Message {
  RECORD(PbSignetSoulList);
  FIELD(1, std::vector<Ref<PbSignetSoul>>, signet_soul_list);
};

// One suit and level entry.
struct PbSignetSuit : Message {
  RECORD(PbSignetSuit);
  FIELD(1, uint32_t, suit_id);
  FIELD(2, uint32_t, suit_lv);
};

// The seal suits of the player.
struct PbSignetSuitInfo : Message {
  RECORD(PbSignetSuitInfo);
  FIELD(1, std::vector<Ref<PbSignetSuit>>, signet_suit_list);
};

// One enchant slot of an equipment part.
struct PbEnchantSlot : Message {
  RECORD(PbEnchantSlot);
  FIELD(1, uint32_t, slot_id);
  FIELD(2, uint32_t, lock_state);
  FIELD(3, uint32_t, attr_cfg_id);
  FIELD(4, float, attr_value);
};

// The enchant slots of one equipment part.
struct PbEnchantPart : Message {
  RECORD(PbEnchantPart);
  FIELD(1, uint32_t, part_id);
  FIELD(2, std::vector<Ref<PbEnchantSlot>>, slot_datas);
};

// One rune on sale.
struct PbRuneShopItem : Message {
  RECORD(PbRuneShopItem);
  FIELD(1, uint32_t, rune_id);
  FIELD(2, uint32_t, sort_prior);
  FIELD(3, std::vector<Ref<PbItem>>, price_item);
  FIELD(4, uint32_t, rune_level);
};

// The goods of the rune exchange shop.
struct PbRuneMarket : Message {
  RECORD(PbRuneMarket);
  FIELD(1, std::vector<Ref<PbRuneShopItem>>, sell_items);
};

struct PbAlchemyAssist : Message {
  RECORD(PbAlchemyAssist);
  FIELD(1, uint64_t, dbid);
  FIELD(2, Bytes, name_bytes);
  FIELD(3, uint32_t, vocation);
  FIELD(4, uint32_t, level);
  FIELD(5, uint32_t, pos);
  FIELD(7, Text, name);
};

// The players who assist in alchemy.
struct PbAlchemyAssistList : Message {
  RECORD(PbAlchemyAssistList);
  FIELD(1, std::vector<Ref<PbAlchemyAssist>>, alchemyAssistList);
};

struct PbAlchemyAssistCnt : Message {
  RECORD(PbAlchemyAssistCnt);
  FIELD(1, uint32_t, cnt);
};

struct PbAlchemyInvite : Message {
  RECORD(PbAlchemyInvite);
  FIELD(1, uint64_t, dbid);
  FIELD(2, uint32_t, pos);
};
