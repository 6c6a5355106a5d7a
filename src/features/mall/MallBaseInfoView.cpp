/*
 * Fills the head of a shop from the table row of its type. SetData notes the currency ids, and
 * showMoney then reads their amounts from the bag, both at that moment and at each update of the
 * bag or of the bought counts. Before SetData has run, the ids are all 0 and those events change
 * nothing.
 */
#include "features/mall/MallBaseInfoView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BagEvents.h"
#include "events/MallEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/FunctionIdEnum.h"
#include "features/mall/MallDataManager.h"
#include "features/topUp/ChargeDataManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace ModuleMall {

DESCRIBE(MallBaseInfoView)

void MallBaseInfoView::OnEnable() {
  listen(MallEvents::MALL_BOUGHT_NUM_UPDATE, &MallBaseInfoView::showMoney);
  listen(BagEvents::Update, &MallBaseInfoView::showMoney);
}

void MallBaseInfoView::SetData(int32_t mallType) {
  SCRIPTED(SetData, mallType);
  // The texts on resets go down from there: daily, weekly.
  constexpr int32_t kOfManorText = 57310, kNoResetText = 17206;
  const auto row = ofPlayer<MallDataManager>()->MallTypeDict->entries.get(mallType);
  // An unknown type leaves the head as it was.
  if (!row) return;
  const auto currencies = GameOfTheSeasonManager::IsInSeason() ? row->season_coin() : row->coin();
  for (size_t i = 0; i < std::size(money_); i++) {
    currencies_[i] = elementOr(currencies, i);
    money_[i].show(currencies_[i] != 0);
    if (currencies_[i] != 0) money_[i]->SetInfo(currencies_[i]);
  }
  // Goes by the ids just noted, so it must follow the loop.
  showMoney();
  const bool isOfManor = mallType == MarketType::ManorMall;
  _conditionContainer.show(row->reset() > 0);
  // A reset of 1 gives text 17205 and 2 gives 17204. The subtraction belongs to the second branch
  // alone, so the manor's text doesn't shift.
  _conditionLabel->text(ExtensionUtil::ToLanguage(isOfManor ? kOfManorText : kNoResetText - row->reset()));
  _chargeBtn.show(!isOfManor);
}

// Some shops take items, or money that only the scripts count: no display follows these by itself.
void MallBaseInfoView::showMoney() {
  const auto bag = BagDataManager::ofPlayer(BagType::ItemBag);
  for (size_t i = 0; i < std::size(money_); i++)
    if (currencies_[i] != 0) money_[i]->SetNum(bag->GetNum(currencies_[i]));
}

void MallBaseInfoView::OnChargeBtnClick() {
  SCRIPTED(OnChargeBtnClick);
  if (ofPlayer<ChargeDataManager>()->CheckChargeOpen(true))
    ExtensionUtil::Show(PanelName::Charge, GameData::function_helper::GetFunction(FunctionIdEnum::Charge));
}

}  // namespace ModuleMall
