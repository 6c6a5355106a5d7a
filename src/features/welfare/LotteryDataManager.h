#pragma once
#include "features/welfare/Lottery.h"

namespace Modules::Data {

// The treasure hunts.
class LotteryDataManager : public Object {
  CLASS(LotteryDataManager, Object);
  using ByType = Map<int32_t, Ref<Lottery>>;
  FIELD(0, Ref<ByType>, LotteryDic, make<ByType>());
  FIELD(0, int32_t, LookedLotteryFunctionId);   // the one that its panel showed last; 0: none
  FIELD(0, int32_t, LottryRunButtonLastIndex);  // the button of the last draw, by its number of draws
  FIELD(0, bool, LottryRunButtonLastFree);

  void made() override;
  Ref<Lottery> GetLotteryData(int32_t lotteryId) const;               // may be none
  Ref<Lottery> GetLotteryDataByFunctionId(int32_t functionId) const;  // the same
  void UpdateServerDataByLotteryList(const Ref<PbLotteryList>& list);
  void UpdateServerData(const Ref<PbLotteryInfo>& info);
  void UpdateLuckyValue(const Ref<PbLuckyNotify>& notify);
};

}  // namespace Modules::Data

using Modules::Data::LotteryDataManager;
