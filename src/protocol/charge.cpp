/*
 * Describes the messages for top-up offers, payments, VIP rewards and cards.
 */
#include "protocol/charge.h"

DESCRIBE(PbChargeCfg, PbChargePackageData, PbChargeNormalData, PbChargeInfo, PbChargeHotSwitch, PbChargeMoney,
         charge_info, PbVipRewardData, PbVipRewardInfo, PbCardInfo, PbCardInfoList)
