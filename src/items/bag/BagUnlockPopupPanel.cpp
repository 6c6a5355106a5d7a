/*
 * Builds an offer to unlock cells, shows what it costs, and sends the request when the player
 * agrees. The panel opens either with a ready offer or with a function, from which offerIn makes
 * one. SetData stores the result in offer_, where showCost and the unlock button read it, so it
 * has to run before either of them.
 */
#include "items/bag/BagUnlockPopupPanel.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikStringUtils.h"
#include "features/functions/function_helper.h"
#include "items/BagManager.h"
#include "kernel/Method.h"
#include "tables/item/item_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/widgets/watchPlayer.h"

namespace ModuleBag {

using GameData::item_helper;

DESCRIBE(BagUnlockPopupWrapper, BagUnlockPopupPanel)

Ref<BagUnlockPopupWrapper> BagUnlockPopupWrapper::of(int32_t bagType, int32_t unlocked, int32_t more,
                                                     std::optional<int32_t> costItemId) {
  const auto price = GameData::global_params_helper::GetCellActiveCost();
  if (price->size() == 0) {
    LoggerHelper::Error("cell_active_cost_m names no price for a cell");
    return nullptr;
  }
  const auto [usualItem, countPerCell] = *price->begin();
  const auto offer = make<BagUnlockPopupWrapper>();
  offer->bagType = bagType;
  offer->currentUnlockNum = unlocked;
  offer->unlockNum = more;
  // The cost covers the whole offer: 3 cells at 5 items each make 15. One factor is widened before
  // the multiplication, which is therefore done in 64 bits.
  offer->costItem = ItemInfoCreator::CreateItemInfo(costItemId.value_or(usualItem), int64_t(more) * countPerCell);
  return offer;
}

static Ref<BagUnlockPopupWrapper> offerIn(const Value& data) {
  const Ref function = cast<GameData::function>(data.object());
  if (!function) return data.to<Ref<BagUnlockPopupWrapper>>();
  // The first argument of the function names the item to pay with, in place of the usual one.
  const auto costItemId = parse<int32_t>((*GameData::function_helper::GetFunctionArgs(function))[0]);
  return BagUnlockPopupWrapper::of(BagType::ItemBag, BagManager::Instance()->GetBagFreeCellCount(), 1, costItemId);
}

void BagUnlockPopupPanel::OnCreate() {
  costCount_.node().last();
  hint_.show(false);
}

void BagUnlockPopupPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  keepCurrent(this, {kHisThings}, &BagUnlockPopupPanel::showCost);
  SetData(data);
  BasePanel::OnShow(data);
}

void BagUnlockPopupPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  offer_ = offerIn(data);
  cells_->text(toText(offer_->unlockNum));
  costItem_->SetItemDataWithBaseItemInfo(offer_->costItem);
  showCost();
  BasePanel::SetData(data);
}

void BagUnlockPopupPanel::showCost() {
  const auto cost = offer_->costItem;
  const int64_t owned = item_helper::GetMyMoneyCountByItemId(cost->Id());
  // With 6 of 15 owned the text is 6/15 in #FA0000; from 15 owned on it takes #69C200.
  costCount_->text(TessikStringUtils::AppendColor(owned < cost->StackCount() ? "#FA0000" : "#69C200",
                                                  fmt("{0}/{1}", owned, cost->StackCount())));
}

void BagUnlockPopupPanel::OnUnlockButtonClick() {
  SCRIPTED(OnUnlockButtonClick);
  const auto cost = offer_->costItem;
  const int64_t missing = cost->StackCount() - item_helper::GetMyMoneyCountByItemId(cost->Id());
  // Holds the offer and not the panel, since the panel closes below while a purchase may still be
  // open. The request names the total: 20 unlocked and 3 more give 23.
  const BagManager::Action unlock = [offer = offer_] {
    BagManager::Instance()->RequestUnlockGrid(offer->bagType, offer->currentUnlockNum + offer->unlockNum);
  };
  // Unlocks at once when nothing is missing or no purchase is offered; otherwise the action is
  // left to the purchase.
  if (missing <= 0 || !BagManager::offersToBuy(*cost, missing, unlock)) unlock();
  ClosePanel();
}

}  // namespace ModuleBag
