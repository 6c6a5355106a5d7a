#include "features/mall/MallBaseInfoView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "features/topUp/ChargeDataManager.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMall {

DESCRIBE(MallBaseInfoView)

void MallBaseInfoView::SetData(int32_t mallType) {
  SCRIPTED(SetData, mallType);
  constexpr int32_t kReturnCoin = 17;  // the scripts count it
  // The texts on resets go down from there: daily, weekly.
  constexpr int32_t kOfManorText = 57310, kNoResetText = 17206;
  const auto row = ofPlayer<MallDataManager>()->MallTypeDict->entries.get(mallType);
  if (!row) return;
  const auto currencies = GameOfTheSeasonManager::IsInSeason() ? row->season_coin() : row->coin();
  size_t place = 0;
  for (const auto* display : {&first_, &second_}) {
    const int32_t currency = elementOr(currencies, place++);
    display->show(currency != 0);
    if (currency == 0) continue;
    (*display)->SetInfo(currency);
    if (currency == kReturnCoin) (*display)->SetNum(PlayerAvatar::Player()->scriptNumber("cross_return_money"));
  }
  const bool isOfManor = mallType == MarketType::ManorMall;
  _conditionContainer.show(row->reset() > 0);
  _conditionLabel->text(ExtensionUtil::ToLanguage(isOfManor ? kOfManorText : kNoResetText - row->reset()));
  _chargeBtn.show(!isOfManor);
}

void MallBaseInfoView::OnChargeBtnClick() {
  SCRIPTED(OnChargeBtnClick);
  if (ofPlayer<ChargeDataManager>()->CheckChargeOpen(true))
    ExtensionUtil::Show(PanelName::Charge, GameData::function_helper::GetFunction(FunctionIdEnum::Charge));
}

}  // namespace ModuleMall
