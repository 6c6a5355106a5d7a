/*
 * Declares the coupon shop: a panel with the list, the coupon count and the savings, and the row
 * for one article. The row reads its goods through record() and handles the buying itself, so the
 * panel need not know which row was pressed.
 */
#pragma once
#include "features/activity/kinds/lotteries/lotteryActivities.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/TimeUntil.h"
#include "ui/widgets/widgets.h"

// Goods of which coupons pay a part.
namespace ModuleActivity {

// Refresh writes the whole row, while RefreshLimits renews just the two limits and the button,
// which is all that a sale changes.
class LuckyTreasureItem : public ItemOf<Ref<LuckyTreasureGoods>> {
  CLASS(LuckyTreasureItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void RefreshLimits();
  // Both ids must match, because every row hears of every sale.
  void OnInfoUpdate(int32_t activityId, int32_t flashSaleId);
  void OnBuyButtonClick();

 private:
  // True if either the player's own limit or the server's stock is used up.
  bool isSoldOut() const;
  Child<eng::Text> _titleLabel{this, "Label_txtdaojumingzi"}, _personalLimitLabel{this, "Label_txtgerenxiangou"},
      _serverLimitLabel{this, "Label_txtquanfuxiangou"};
  Child<KButton> _buyBtn{this, "Button_lijiqianwang", &LuckyTreasureItem::OnBuyButtonClick};
  Caption buyText_{_buyBtn, "label", 17208};
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  // Two boxes built alike: the children of both have the same names, so they are told apart by
  // their parent.
  Child<eng::Node> _orgPriceCon{this, "Container_yuanjia"}, _discountPriceCon{this, "Container_shangxian"};
  View<IconContainer> _orgPriceIcon{_orgPriceCon, "Container_ziyuanbiicon"},
      _discountPriceIcon{_discountPriceCon, "Container_ziyuanbiicon"};
  Child<eng::Text> _orgPriceLabel{_orgPriceCon, "Label_txtshuliang"},
      _discountPriceLabel{_discountPriceCon, "Label_txtshuliang"};
};

class LuckyTreasurePanel : public BasePanel {
  CLASS(LuckyTreasurePanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Fills the list if it is still empty.
  void OnActivityUpdate(int32_t activityId);
  void OnBagUpdate(int32_t bagType);
  // Writes the sum saved into _curSaveLabel, if it is about the activity shown.
  void OnCouponUpdate(int32_t activityId, int32_t saved);

 private:
  void showGoods();
  // Depends on the goods and on the bag, so it runs after a change of either.
  void showCoupons();
  void askForSavings();
  // Puts the request off to a timer, so that several sales told at once need not ask several
  // times.
  void onSold();
  // Null if none was found; the panel then shows an empty list and sends no requests.
  Ref<LuckyTreasureActivity> _activity;
  // hints_ hangs on body_, and the members below hang on one of the two, so this line has to stay
  // above them.
  Child<eng::Node> body_{this, "Container_xingyunbaozang"}, hints_{body_, "Container_tishixinxi"};
  Child<KButton> _closeBtn{this, "Container_xingyunbaozangbiaotii/Button_shouchongguanbi", &BasePanel::ClosePanel};
  Child<KButton> _returnBtn{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<eng::Text> _curSaveLabel{body_, "Label_txtdangqianjieshou"}, _itemNumLabel{body_, "Label_txthuobi"};
  View<IconContainer> _itemIcon{body_, "Container_ziyuanbiicon"};
  Child<KList> _itemList{body_, "ScrollView_shijian/mask/content", {.columns = 2, .gapBeside = 10}};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
  Caption _tipsLabel{hints_, "Label_txtxiaohao", 13355};
  TimeUntil end_{hints_, "Label_txtdaojishi", {.ended = 13303}};
  RulesButton rules_{hints_, "Button_sharedwenhao", 13356, TipsDirection::Right};
};

}  // namespace ModuleActivity
