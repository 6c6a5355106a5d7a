/*
 * Declares the panel of the flash sale with its two views, the tabs and the rows of goods. The
 * preview is a kind of current view and differs in its line about time, so changes to the common
 * view reach both. Children are bound to nodes of the template by path, and those that hang on
 * another child are declared after it, since members are built in the order of their declaration.
 */
#pragma once
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/activity/rewardRows.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/CurrencyItem.h"

// A sale in rounds.
namespace ModuleActivity {

// The tab of one kind of goods.
class FlashSaleTypeItem : public ItemOf<int32_t> {
  CLASS(FlashSaleTypeItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  // The checkmark alone follows the selection; the name depends on the kind and is set in Refresh.
  void ShowSelected(bool selected) override { _checkmarkImage.show(selected); }

 private:
  Child<eng::Text> _nameText{this, "Label_label"};
  Child<eng::Image> _checkmarkImage{this, "Image_checkmark"};
  View<KParticle> _particle{this, "fx_ui_xianshimiaosha"};
};

// A row with the price, the limit and the button of one article. It fills in the steps of
// ActivityRewardRow, and does nothing in them while it has no goods.
class FlashSaleGoodItem : public ActivityRewardRow {
  CLASS(FlashSaleGoodItem, ActivityRewardRow);
  void OnCreate() override;
  void Refresh() override;
  void SetRewardList() override;
  void UpdateState() override;
  void RefreshNumText();
  void RefreshBuyButton();
  void OnBuyButtonClick();
  bool RefreshParticle() const override;

 private:
  Vec2 oldPlace_, newPlace_;  // of the two prices, as the template has them
  // The price last drawn, which the click compares with the present one.
  int32_t shownPrice_ = 0;
  // Optional, as a template may do without it.
  Child<eng::Node> _soldOutImage{this, "Image_yichuandaiicon", kOptional};
  View<CurrencyItem> _oldPriceCurrencyItem{this, "Container_diamond2"},
      _newPriceCurrencyItem{this, "Container_diamond1"};
  Child<KButton> _buyButton{this, "Button_goumai", &FlashSaleGoodItem::OnBuyButtonClick};
  Child<eng::Text> _itemNameText{this, "Label_txtdaojumingzi"}, _numText{this, "Label_txtqingqiugoumai"};
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  // Looked up inside the item grid, so it must stay below _itemGrid.
  View<KParticle> _particle{_itemGrid, "fx_ui_chongzhihuodong_kuang_02_01"};
};

// The goods of one round, by their kinds.
class FlashSaleCurrentView : public KContainer {
  CLASS(FlashSaleCurrentView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // Needs an activity that is not null, and has to come before RefreshTimeTips and refreshGoods,
  // which use what it stores.
  void Show(const Ref<FlashSaleActivity>& activity, int32_t round);
  // Virtual, so that Show and OnActivityUpdate write the text that suits the view they run in.
  virtual void RefreshTimeTips();
  void OnActivityUpdate(int32_t activityId);
  // True before the first Show as well, when there is no list yet; the panel uses it to see
  // whether goods are still awaited.
  bool isEmpty() const { return !_goodList || _goodList->size() == 0; }

 protected:
  void showOpening();  // of this round
  Ref<FlashSaleActivity> _activity;
  // 0 until the first Show; rounds count from 1.
  int32_t _round = 0;
  Child<eng::Text> _countDownText{this, "Label_txtnumber"};

 private:
  void refreshGoods();
  FlashSaleActivity::Goods _goodList;
  View<AutoUpdateCurrencyItem> _bindDiamondItem{this, "Container_buyBtn1"}, _diamondItem{this, "Container_buyBtn2"};
  Child<KButton> _chargeButton{this, "Button_chongzhi", [] { goToCharge(); }};
  Caption chargeText_{_chargeButton, "label", 17215};
  Child<KScrollView> _flashSaleTypeScrollView{this, "ScrollView_scrollView"};
  // Selecting a tab calls refreshGoods, which reads the index back from this list.
  Child<KList> _flashSaleTypeList{
      _flashSaleTypeScrollView, "mask/content", {.rows = 1}, &FlashSaleCurrentView::refreshGoods};
  Child<KList> _flashSaleGoodKList{
      this, "ScrollView_miaosha/mask/content", {.columns = 2, .gapBelow = 8, .gapBeside = 10}};
};

// Looks up the same child names as its base, but below its own container, so the two parts of the
// template must keep their names alike.
class FlashSalePreviewView : public FlashSaleCurrentView {
  CLASS(FlashSalePreviewView, FlashSaleCurrentView);
  void RefreshTimeTips() override;
};

class FlashSaleActivityPanel : public BasePanel {
  CLASS(FlashSaleActivityPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Picks the round anew, closes the preview and decides whether the button for the next round is
  // shown.
  void RefreshRound();

 private:
  void takeFirstGoods(int32_t activityId);
  void showPreview();
  void hidePreview();
  Ref<FlashSaleActivity> _activity;
  Child<eng::Node> body_{this, "Container_xianshimiaosha"};
  Child<KButton> _closeButton{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::ClosePanel};
  Child<KButton> _returnButton{body_, "Button_anniuback", &BasePanel::ClosePanel};
  Child<KButton> _nextRoundButton{body_, "Button_chakanxialun", &FlashSaleActivityPanel::showPreview};
  // Sits on the same node as body_: one serves as parent of the buttons, the other as the view of
  // the goods.
  View<FlashSaleCurrentView> _currentView{this, "Container_xianshimiaosha"};
  View<FlashSalePreviewView> _previewView{this, "Container_yulan"};
  // Both buttons of the preview lead back to the current round; they do not close the panel.
  Child<KButton> _returnPreviewButton{_previewView, "Button_anniuback", &FlashSaleActivityPanel::hidePreview};
  Child<KButton> _closePreviewButton{_previewView, "Button_close", &FlashSaleActivityPanel::hidePreview};
};

}  // namespace ModuleActivity
