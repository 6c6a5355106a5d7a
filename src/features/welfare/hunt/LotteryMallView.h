/*
 * Declares the shop view and its cell. The view holds the type of mall and the list; the cell
 * shows one piece of goods with its price, and starts the purchase itself.
 */
#pragma once
#include "features/mall/MallItemData.h"
#include "ui/kit/KButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/items/CurrencyItem.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleLottery {

class LotteryMallItem : public ItemOf<Ref<MallItemData>> {
  CLASS(LotteryMallItem, KListItemBase);
  void Refresh() override;
  void OnBuyButtonClick();

 private:
  Child<eng::Text> name_{this, "Label_txtdaojumingzi"};
  View<ItemGrid> cell_{this, "Container_wupin"};
  View<CurrencyItem> price_{this, "Container_jiage"};
  Child<KButton> buy_{this, "Button_goumai", &LotteryMallItem::OnBuyButtonClick};
  Caption buyLabel_{buy_, "label", 13142};
};

// The shop that takes the points of the draws.
class LotteryMallView : public KContainer {
  CLASS(LotteryMallView, KContainer);
  void OnEnable() override;
  void SetData(int32_t mallType);
  void UpdateMallInfo();
  void OnRefreshLotterMoney();

 private:
  // Kept so that a change of the mall's data can refill the list without a new SetData.
  int32_t _mallType = 0;
  Child<eng::Text> points_{this, "Container_buy0/Label_txtshuliang"};
  Caption pointsLabel_{this, "Container_buy0/Label_txtxunbaojifen", 25622};
  Child<KList> goods_{this, "ScrollView_wupinliebiao/mask/content", {.columns = 2, .gapBelow = 10, .gapBeside = 10}};
};

}  // namespace ModuleLottery
