#pragma once
#include "kernel/wire/Message.h"

// The player's purchase of one good.
struct PbFreeBuyGridInfo : Message {
  RECORD(PbFreeBuyGridInfo);
  FIELD(1, uint32_t, grid_id);
  FIELD(2, uint32_t, deposit_time);
};

// The state of one free-buy activity.
struct PbFreeBuyInfo : Message {
  RECORD(PbFreeBuyInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbFreeBuyGridInfo>>, grids);
};

struct PbFreeBuyList : Message {
  RECORD(PbFreeBuyList);
  FIELD(1, std::vector<Ref<PbFreeBuyInfo>>, free_buys);
};

// The sale state of one good.
struct PbFlashSaleData : Message {
  RECORD(PbFlashSaleData);
  FIELD(1, uint32_t, flash_sale_id);
  FIELD(2, uint32_t, server_remainder_num);
  FIELD(3, uint32_t, person_buy_num);
};

// The state of one flash-sale or lucky-shop activity.
struct PbFlashSaleInfo : Message {
  RECORD(PbFlashSaleInfo);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbFlashSaleData>>, flashSaleData);
};

// The server's version of the mall table.
struct PbMarketVersion : Message {
  RECORD(PbMarketVersion);
  FIELD(1, uint32_t, version);
};

// The purchases of one mall entry.
struct PbMarketBuyCount : Message {
  RECORD(PbMarketBuyCount);
  FIELD(1, uint32_t, market_id);
  FIELD(2, uint32_t, buy_count);
};

struct PbMarketBuysInfo : Message {
  RECORD(PbMarketBuysInfo);
  FIELD(1, std::vector<Ref<PbMarketBuyCount>>, buys);
};
