#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One sale on offer.
struct PbTradeBuyInfo : Message {
  RECORD(PbTradeBuyInfo);
  FIELD(1, uint32_t, trade_id);
  FIELD(2, bool, is_self);
  FIELD(3, uint32_t, item_id);
  FIELD(4, uint64_t, item_count);
  FIELD(5, std::vector<Ref<PBAttr>>, equip_info);
  FIELD(6, bool, has_password);
  FIELD(7, uint32_t, total_price);
};

// One wish.
struct PbTradeWishInfo : Message {
  RECORD(PbTradeWishInfo);
  FIELD(1, uint32_t, wish_id);
  FIELD(2, uint32_t, item_id);
  FIELD(3, uint64_t, item_count);
  FIELD(4, uint32_t, total_price);
  FIELD(5, uint64_t, avatar_dbid);
  FIELD(6, Text, avatar_name);
  FIELD(7, Bytes, avatar_name_bytes);
};

// One record of the player's trade history.
struct PbSaleRecord : Message {
  RECORD(PbSaleRecord);
  FIELD(1, bool, type);
  FIELD(2, uint32_t, sale_time);
  FIELD(3, uint32_t, item_id);
  FIELD(4, uint64_t, item_count);
  FIELD(5, std::vector<Ref<PBAttr>>, equip_info);
  FIELD(6, uint32_t, total_price);
  FIELD(7, uint32_t, tax);
};

// One page of a listing.
struct PbTradeQueryInfo : Message {
  RECORD(PbTradeQueryInfo);
  FIELD(1, uint32_t, first_class_id);
  FIELD(2, uint32_t, second_class_id);
  FIELD(3, uint32_t, version);
  FIELD(4, uint32_t, page_anchor);
  FIELD(5, uint32_t, client_tag);
  FIELD(6, std::vector<Ref<PbTradeBuyInfo>>, buy_info);
  FIELD(7, std::vector<Ref<PbTradeWishInfo>>, wish_info);
  FIELD(8, std::vector<Ref<PbSaleRecord>>, sale_info);
};

// The count of one second class.
struct PbTradeCountInfo : Message {
  RECORD(PbTradeCountInfo);
  FIELD(1, uint32_t, second_class_id);
  FIELD(2, uint64_t, count);
};

// The entry counts of the second classes of one first class.
struct PbTradeQueryCountInfo : Message {
  RECORD(PbTradeQueryCountInfo);
  FIELD(1, uint32_t, first_class_id);
  FIELD(2, uint32_t, version);
  FIELD(3, std::vector<Ref<PbTradeCountInfo>>, count_info);
};

// One page of a search by item name.
struct PbSearchInfo : Message {
  RECORD(PbSearchInfo);
  FIELD(1, uint32_t, type);
  FIELD(2, uint32_t, page_anchor);
  FIELD(3, uint32_t, client_tag);
  FIELD(4, Text, find_name);
  FIELD(5, Bytes, find_name_bytes);
  FIELD(6, std::vector<Ref<PbTradeBuyInfo>>, buy_info);
  FIELD(7, std::vector<Ref<PbTradeWishInfo>>, wish_info);
};

// A sale was taken off the market.
struct PbSaleOff : Message {
  RECORD(PbSaleOff);
  FIELD(1, uint32_t, trade_id);
};

// A sale was bought.
struct PbBuyDone : Message {
  RECORD(PbBuyDone);
  FIELD(1, uint32_t, trade_id);
};

// A wish was withdrawn.
struct PbWishOff : Message {
  RECORD(PbWishOff);
  FIELD(1, uint32_t, wish_id);
};

// A wish was filled.
struct PbWishBuyDone : Message {
  RECORD(PbWishBuyDone);
  FIELD(1, uint32_t, wish_id);
};
