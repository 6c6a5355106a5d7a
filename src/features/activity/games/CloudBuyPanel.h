/*
 * Declares the panel for a prize sold in shares, with a view of the running turn and a popup of
 * the turns before. The panel and both views each hold a reference to the activity, and each view
 * takes its own through Show. Control goes upwards by callback: the history button raises an event
 * in the pool view, and the panel answers it with the popup. The history is a list within a list,
 * since a row stands for a turn and has its own list of winners. Members are tied to the template
 * by node path, and a node in which others are looked up is declared before them.
 */
#pragma once
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/NewsBoard.h"
#include "ui/widgets/widgets.h"

// Players buy shares of a prize, turn by turn.
namespace ModuleActivity {

// ---- The winners of the turns before

class TmpCloudBuyRecordCell : public Object {
  CLASS(TmpCloudBuyRecordCell, Object);
  // A list row takes a single record, so the winner's cell and the item info of his prize are
  // joined in one object.
  FIELD(0, Ref<PbCloudBuyRecordCell>, _pbCloudBuyRecordcell);
  FIELD(0, Ref<BaseItemInfo>, bestRewardItemInfo);  // what he won
};
class TurnWinnerContentListItem : public ItemOf<Ref<TmpCloudBuyRecordCell>> {
  CLASS(TurnWinnerContentListItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> nameText{this, "Label_txtwanjia"}, numText{this, "Label_txtshuzi"};
  View<ItemGrid> reward{this, "Container_wupin"};
};

// A turn, as high as its winners need.
class RewardHistoryContentListItem : public ItemOf<Ref<PbCloudBuyRecordData>> {
  CLASS(RewardHistoryContentListItem, KListItemBase);
  void Refresh() override;
  // Measured at each call and not stored, so the answer is that of the moment: a turn whose
  // winners are not yet laid out does not have its final height.
  float RealHeight() const { return node().makeRect().height(); }

 private:
  Child<eng::Text> turnNumText{this, "Label_txtduizhang"};
  Child<KList> _turnWinnerList{this, "List_content"};
};
class RewardHistoryView : public PopupView {
  CLASS(RewardHistoryView, PopupView);
  void OnCreate() override;
  void OnEnable() override;
  void Show(const Ref<CloudBuyActivity>& activity);
  void RefreshList();

 private:
  // The turns differ in height, so a fixed step from row to row would not fit them; see
  // RealHeight.
  void placeTurns();
  Ref<CloudBuyActivity> _activity;
  Caption title_{this, "Label_txtkaijiangjilu", 34510}, prizeHead_{this, "Label_txtjiangping", 34511},
      nameHead_{this, "Label_txtwanjiaming", 34512}, sharesHead_{this, "Label_txtgoumaifenshu", 34513};
  Child<KButton> close_{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KList> turns_{this, "ScrollView_history/mask/content", {.columns = 1, .gapBelow = 5, .padding = {.top = 10}}};
};

// ---- The running turn

class RewardPoolView : public KContainer {
  CLASS(RewardPoolView, KContainer);
  CONSTANT(int32_t, TARGET_REWARD_ITEM_COUNT, 3);
  KComponentEvent<> _rewardHistoryBtnEvent;
  // openHistory invokes the event and so runs what was handed in here. The pool thus needs no
  // knowledge of the popup or of the panel.
  void react(Callback<void()> onHistory) { _rewardHistoryBtnEvent.AddListener(onHistory); }
  void OnCreate() override;
  void OnEnable() override;
  void Show(const Ref<CloudBuyActivity>& activity);
  void RefreshRewards();
  void RefreshBroadcast();
  void OnBuyBtnClick();

 private:
  // A goal is no component of its own: its parts are members that hang on the pool view. The count
  // passed in is the name of the label, not an amount.
  struct Target {
    Target(KContainer* view, int32_t number, std::string_view count);
    View<ItemGrid> item;
    View<KParticle> glow;
    Child<eng::Text> shares;
  };
  void showPrice();
  void showPrizes();
  void showTargets();
  void openHistory() { _rewardHistoryBtnEvent.Invoke(); }
  void showTips();
  Ref<CloudBuyActivity> _activity;
  // Must stay above ringGlow_, which is looked up in it, because members are built in the order of
  // their declaration.
  Child<eng::Node> ring_{this, "Container_wupinquan"};
  View<KParticle> ringGlow_{ring_, "Container_wupin9/fx_ui_yungou_kuang"},
      circle_{this, "Container_Bitmap/fx_ui_yungou_quan"};
  Child<eng::Text> bestLine_{this, "Label_txtxingyundajiang"}, nextLine_{this, "Label_txtchaozhijiangli"},
      limitEnd_{this, "Label_txttigao"};
  // Target has no default constructor, so the entries must match TARGET_REWARD_ITEM_COUNT exactly;
  // with another constant this does not compile. The numbers run from 1 to 3, not from 0.
  Target targets_[TARGET_REWARD_ITEM_COUNT] = {
      {this, 1, "Label_txtwufen"}, {this, 2, "Label_txtshifen"}, {this, 3, "Label_txtershifen"}};
  Child<KProgressBar> progress_{this, "ProgressBar_jingdutiao"};
  Child<KButton> history_{this, "Button_shangqijiangli", &RewardPoolView::openHistory};
  Caption historyText_{history_, "label", 34502};
  // Parent of the caption, the price and the currency icon below, so it has to be declared before
  // them.
  Child<KButton> buy_{this, "Button_goumai", &RewardPoolView::OnBuyBtnClick};
  Caption buyText_{buy_, "label", 34507}, buyHint_{this, "Label_txtgoumai", 34501},
      luckHint_{this, "Label_txtxinngyun", 34504};
  Child<eng::Text> price_{buy_, "txtshuzi"};
  View<IconContainer> currency_{buy_, "icon"};
  Child<KButton> rules_{this, "Image_sharedwenhao", &RewardPoolView::showTips};
  NewsBoard wins_{this, "ScrollView_record"};
};

class CloudBuyPanel : public BasePanel {
  CLASS(CloudBuyPanel, BasePanel);
  CONSTANT(int32_t, requestCloudBuyInfoTime, 500);
  CONSTANT(int32_t, requestCloudBuyBroadcastInfoTime, 1500);
  // The popup is part of the panel's own template and not a panel by itself, so it is hidden here
  // until the history is asked for.
  void OnCreate() override { historyView_.show(false); }
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void askForCounts();
  void askForWins();
  void showHistory();
  Ref<CloudBuyActivity> _activity;
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  // showHistory has the form that RewardPoolView::react takes, which links the pool's button to
  // the popup below.
  View<RewardPoolView> poolView_{this, "Container_xianshiyungou", &CloudBuyPanel::showHistory};
  View<RewardHistoryView> historyView_{this, "Container_kaijiangjilu"};
  ServerWatch server_;
};

}  // namespace ModuleActivity
