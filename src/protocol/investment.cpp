/*
 * Lists the investment and recharge-package messages in one DESCRIBE, elements before their
 * containers.
 */
#include "protocol/investment.h"

DESCRIBE(PbInvestmentPlanData, PbInvestmentPlanInfo, PbMonthInvestmentData, PbMonthInvestmentInfo,
         PbRechargePackageInfo, PbRechargePackage)
