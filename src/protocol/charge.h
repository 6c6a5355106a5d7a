#pragma once
#include "kernel/wire/Message.h"
#include "protocol/items.h"

// One top-up offer.
struct PbChargeCfg : Message {
  RECORD(PbChargeCfg);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, charge_type);
  FIELD(3, uint32_t, money_char);
  FIELD(4, uint32_t, name);
  FIELD(5, float, money);
  FIELD(6, uint32_t, diamond);
  FIELD(7, uint32_t, icon);
  FIELD(8, std::vector<Ref<PbSimpleItem>>, first_charge_reback);
  FIELD(9, uint32_t, valid_enable);
  FIELD(10, uint32_t, sort);
  FIELD(11, uint32_t, day);
  FIELD(12, uint32_t, bind_diamond);
  FIELD(13, uint32_t, season_diamond);
  FIELD(14, uint32_t, season_icon);
};

// The state of one package offer.
struct PbChargePackageData : Message {
  RECORD(PbChargePackageData);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, day);
  FIELD(3, uint32_t, status);
};

// The first-purchase state of one offer.
struct PbChargeNormalData : Message {
  RECORD(PbChargeNormalData);
  FIELD(1, uint32_t, id);
  FIELD(2, uint32_t, status);
};

// All top-up offers with their states.
struct PbChargeInfo : Message {
  RECORD(PbChargeInfo);
  FIELD(1, std::vector<Ref<PbChargeCfg>>, chargeCfg);
  FIELD(2, std::vector<Ref<PbChargePackageData>>, packageData);
  FIELD(3, std::vector<Ref<PbChargeNormalData>>, normalData);
};

// The signature for the web payment page.
struct PbChargeHotSwitch : Message {
  RECORD(PbChargeHotSwitch);
  FIELD(1, Text, sign);
};

// The report of a completed payment.
struct PbChargeMoney : Message {
  RECORD(PbChargeMoney);
  FIELD(1, float, charge_money);
  FIELD(2, float, usd_amount);
  FIELD(3, Text, order_id);
  FIELD(4, Text, order_env);
  FIELD(5, uint32_t, is_first_charge);
};

// Only the scripts read it.
struct charge_info : Message {
  RECORD(charge_info);
  FIELD(1, uint64_t, charge_diamond);
  FIELD(6, uint64_t, order_id);  // travels second
  FIELD(2, uint64_t, extra_diamond);
  FIELD(3, uint32_t, charge_time);
  FIELD(4, uint32_t, charge_type);
};

struct PbVipRewardData : Message {
  RECORD(PbVipRewardData);
  FIELD(1, uint32_t, vip_level);
  FIELD(2, uint32_t, status);
};

// Only the scripts read it.
struct PbVipRewardInfo : Message {
  RECORD(PbVipRewardInfo);
  FIELD(1, std::vector<Ref<PbVipRewardData>>, vipRewardData);
};

struct PbCardInfo : Message {
  RECORD(PbCardInfo);
  FIELD(1, uint32_t, card_type);
  FIELD(2, uint32_t, card_finish_time);
};

// Only the scripts read it.
struct PbCardInfoList : Message {
  RECORD(PbCardInfoList);
  FIELD(1, std::vector<Ref<PbCardInfo>>, card_info);
};
