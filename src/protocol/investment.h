#pragma once
#include "kernel/wire/Message.h"

// One reward stage of an investment.
struct PbInvestmentPlanData : Message {
  RECORD(PbInvestmentPlanData);
  FIELD(1, uint32_t, investment_type);
  FIELD(2, uint32_t, investment_index);
  FIELD(3, uint32_t, investment_level);
  FIELD(4, uint32_t, investment_status);
};

// The state of one investment.
struct PbInvestmentPlanInfo : Message {
  RECORD(PbInvestmentPlanInfo);
  FIELD(1, uint32_t, investment_type);
  FIELD(2, uint32_t, investment_level);
  FIELD(3, std::vector<Ref<PbInvestmentPlanData>>, data);
};

// The state of one day's return.
struct PbMonthInvestmentData : Message {
  RECORD(PbMonthInvestmentData);
  FIELD(1, uint32_t, day);
  FIELD(2, uint32_t, investment_status);
};

// The whole state of the player's month investment.
struct PbMonthInvestmentInfo : Message {
  RECORD(PbMonthInvestmentInfo);
  FIELD(1, uint32_t, investment_status);
  FIELD(2, std::vector<Ref<PbMonthInvestmentData>>, data);
};

struct PbRechargePackageInfo : Message {
  RECORD(PbRechargePackageInfo);
  FIELD(1, uint32_t, charge_id);
  FIELD(2, uint32_t, charge_count);
};

// Only the scripts read it.
struct PbRechargePackage : Message {
  RECORD(PbRechargePackage);
  FIELD(1, uint32_t, activity_id);
  FIELD(2, std::vector<Ref<PbRechargePackageInfo>>, info);
};
