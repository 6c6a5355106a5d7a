#pragma once
#include "items/BagData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/CurrencyItem.h"
#include "ui/widgets/widgets.h"

namespace ModuleBag {

class BagSellItemGrid : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(BagSellItemGrid, KListItemBase);
  void OnCreate() override;
  void Refresh() override { itemGrid_->SetItemDataWithBaseItemInfo(record()); }

 private:
  View<ItemGrid> itemGrid_{this, "Container_wupin"};
};

// Offers the list of stacks that it is opened with for sale: a tap sells one at once, the button all that are left.
class BagSellPopupPanel : public BasePanel {
  CLASS(BagSellPopupPanel, BasePanel);
  CONSTANT(int32_t, SHOW_FIXED_GRID, 30);  // the cells that are always there
  CONSTANT(int32_t, LEFT_TO_RIGHT_COUNT, 6);
  void RefreshGridData();
  void RefreshSellPrice();
  void SetScollEnable(bool enable);
  void OnItemClick(KList* list, KListItemBase* item);
  void OnConfirmSellButtonClick();
  void ShowSetting();

  void OnCreate() override;
  void OnShow(const Value& data) override;

 private:
  Child<eng::Node> body_{this, "Container_yijianchushou"};
  Caption title_{body_, "Label_txtjichushuxing", 3012};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KScrollView> scrollView_{body_, "ScrollView_chushouliebiao"};
  Child<KList> list_{scrollView_, "mask/content", {.columns = LEFT_TO_RIGHT_COUNT, .gapBelow = -2, .gapBeside = -2}};
  Caption priceCaption_{body_, "Label_txtjinghua", 200010};
  View<CurrencyItem> price_{body_, "Container_buyBtn1"};
  Child<KButton> settings_{body_, "Button_shezhizidongchushou", &BagSellPopupPanel::ShowSetting};
  Caption settingsCaption_{settings_, "label", 3014};
  Child<KButton> cancelAutoSell_{body_, "Button_quxiaozidongchushou", kOptional};
  Caption cancelCaption_{cancelAutoSell_, "label", 200009, kOptional};
  Child<KButton> confirm_{body_, "Button_querenchushou", &BagSellPopupPanel::OnConfirmSellButtonClick};
  Caption confirmCaption_{confirm_, "label", 3015};

  std::vector<Ref<BaseItemInfo>> entries_;  // one for each cell
  bool hasCurrency_ = false;                // the first stack that ever had a price chooses it
};

}  // namespace ModuleBag
