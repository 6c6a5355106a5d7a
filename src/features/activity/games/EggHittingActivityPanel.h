/*
 * Declares the egg board's panel, its rows and the popup of possible rewards. The panel holds the
 * activity and fills the lists from it; a row draws itself from the one record it is given. Rows
 * for eggs and stages also have a handler for the answer to a hit, so they can change without the
 * panel filling their list again. Buttons are tied to their handlers right where the members are
 * declared, by node path in the template.
 */
#pragma once
#include "features/activity/kinds/lotteries/EggHittingActivity.h"
#include "features/activity/rewardRows.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/RewardRow.h"
#include "ui/widgets/NewsBoard.h"
#include "ui/widgets/TimeUntil.h"

// A board of eggs, each with something in it.
namespace ModuleActivity {

// An egg. The template has a picture for each kind of it, closed and open.
class EggHittingEggItem : public ItemOf<Ref<EggHittingEggData>> {
  CLASS(EggHittingEggItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override;
  // The list's call and the answer to a hit both end in UpdateState, so an egg looks the same
  // whichever of them drew it.
  void Refresh() override { UpdateState(); }
  void UpdateState();
  void UpdateEggState(const Ref<PbLEOpenEggBackResp>& egg);
  void OnClickEggBtn();

 private:
  Child<eng::Text> name_{this, "Label_txtcaidana"};
  // The same node name occurs twice, one inside the other. The outer one also holds the reward and
  // the effect and is shown or hidden as a whole; the inner one holds the pictures. They are kept
  // apart because choosing a picture switches every child of the node it is given.
  Child<eng::Node> open_{this, "Container_yizacandan"}, openPictures_{open_, "Container_yizacandan"},
      closed_{this, "Container_weizacandan"};
  View<ItemGrid> reward_{open_, "Container_wupin"};
  View<KParticle> hitEffect_{this, "efx_ui_weizacandan"}, openEffect_{open_, "efx_ui_yizacandan"};
  View<KDummyButton> button_{this, "", &EggHittingEggItem::OnClickEggBtn};
};

// What so many opened eggs bring.
class EggHittingWelfareItem : public ItemOf<Ref<EggHittingWelfareData>> {
  CLASS(EggHittingWelfareItem, KListItemBase);
  CONSTANT(int32_t, MAX_REWARD_NUM, 4);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  // Redraws the progress, the button and the notice but not the rewards, which do not change with
  // a hit.
  void UpdateStatus();
  void UpdateEggState(const Ref<PbLEOpenEggBackResp>& egg);
  void OnClickGetRewardBtn();

 private:
  Child<eng::Text> progress_{this, "Label_txtlejizadan"};
  RewardRowOf<ItemGrid> rewards_{this, MAX_REWARD_NUM};
  Child<KButton> draw_{this, "Button_lingqu", &EggHittingWelfareItem::OnClickGetRewardBtn};
  Child<eng::Node> notice_{draw_, "sharedtishi"};
};

// An item that an egg may hold.
class EggHittingRewardsItem : public ItemOf<Ref<EggHittingRewardData>> {
  CLASS(EggHittingRewardsItem, KListItemBase);
  void Refresh() override;
  // Passed as a callback to the component that Refresh adds to the row, and asked there rather
  // than by the panel.
  bool RefreshParticle() const;

 private:
  View<ItemGrid> item_{this, ""};
  View<KParticle> shine_{this, "fx_ui_chongzhihuodong_kuang_02_01"};
};
class EggHittingRewardsView : public PopupView {
  CLASS(EggHittingRewardsView, PopupView);
  // Takes the list as an argument, so the popup needs no activity of its own. It also makes itself
  // visible, so a caller has nothing else to do.
  void Show(const Ref<List<Ref<EggHittingRewardData>>>& rewards);

 private:
  Child<eng::Node> body_{this, "Container_jianglizhanshi"};
  Caption title_{body_, "Label_txtjianglizhanshi", 200019};
  Child<KButton> close_{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KList> list_{body_, "ScrollView_wupin/mask/content"};
};

// The Update methods build on each other. UpdateEggInfo fills the board and then calls
// UpdateTotalCostInfo and UpdateRefreshInfo, so it is the one to use when the eggs are replaced.
// After a hit UpdateTotalCostInfo is enough, because the rows follow by themselves.
class EggHittingActivityPanel : public BasePanel {
  CLASS(EggHittingActivityPanel, BasePanel);
  // In seconds, unlike the timers, which take milliseconds.
  CONSTANT(float, BOARD_REFRESH_TIME_GAP, 3);
  STATIC_FIELD(int32_t, EggLotteryId, 1);  // of the board that was shown last, for the scripts

  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshEggInfo();
  void UpdateEggInfo();
  void UpdateWelfareInfo();
  void UpdateRewardsList();
  void UpdateCostInfo();
  // More than a display: it also writes the activity's RefreshCdTime, from which showClocks takes
  // the wait. It therefore has to run after each change in the number of closed eggs.
  void UpdateTotalCostInfo();
  void UpdateRefreshInfo();
  void UpdateRecordInfo(const Ref<PbLERewardHistoryBackResp>& info);
  void OnActivityWorldLevelChange();
  void OnClickShowRewardsBtn();
  void OnClickRefreshBtn();
  void OnClickHitAllEggBtn();

 private:
  void askForRecords();
  void showClocks();
  void followBoard(int32_t activityId);
  Ref<EggHittingActivity> _activity;
  bool isNextFree_ = false;  // the next board, as he has seen it
  // Parent of most nodes below, so it must stay above them: members are built in the order of
  // declaration.
  Child<eng::Node> body_{this, "Container_huanlezadan"};
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::ClosePanel};
  Child<KButton> return_{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<KList> eggs_{body_, "ScrollView_caidanliebiao/mask/content", {.columns = 4, .gapBeside = 10}};
  Caption openText_{body_, "Label_txtkaiqilihe", 200017};
  Child<KButton> hitAll_{body_, "Button_yijianzadan", &EggHittingActivityPanel::OnClickHitAllEggBtn};
  View<ItemGrid> cost_{body_, "Container_huafeitubiao"}, totalCost_{body_, "Container_zonghuafei"};
  Child<eng::Text> price_{body_, "Label_txtdancizadan"}, totalPrice_{body_, "Label_txtzonghuafei"};

  Child<KButton> refresh_{body_, "Button_shuaxin", &EggHittingActivityPanel::OnClickRefreshBtn};
  Child<eng::Text> refreshPrice_{body_, "Label_txtzuanshishuaxin"}, nextFree_{body_, "Label_txtmianfeishuaxinshijian"};
  // Shown as a whole, with its text, just while a new board is being waited for.
  Child<eng::Node> wait_{body_, "Container_shuaxintips"};
  Child<eng::Text> waitText_{wait_, "Label_txtkaiqilihe"};
  View<KParticle> refreshEffect_{body_, "efx_ui_shuaxing"};

  Child<eng::Node> welfare_{body_, "Container_zadanjiangli"}, records_{body_, "Container_huojiangjkilu"};
  Caption welfareTitle_{welfare_, "Label_txtzadanfuli", 200018};
  Child<KList> stages_{welfare_, "ScrollView_liebiao/mask/content", {.columns = 1}};
  Caption recordsTitle_{records_, "Label_txthuojiangjilu", 66232};
  NewsBoard wins_{records_, "ScrollView_liebiao"};
  // SetData gives it the end time; showClocks, which moves the other two clocks, does not touch
  // it.
  TimeUntil end_{body_, "Label_txtdaojishi", {.languageId = 13307, .ended = 13303}};
  RulesButton rules_{body_, "Button_sharedwenhao", 66028};

  Child<KScrollView> poolStrip_{body_, "ScrollView_suijijiangliliebiao"};
  // Filled from the same list as the popup. The negative gap moves neighbours 6 units into each
  // other.
  Child<KList> pool_{poolStrip_, "mask/content", {.rows = 1, .gapBeside = -6}};
  Child<KButton> showPool_{body_, "Button_tishi", &EggHittingActivityPanel::OnClickShowRewardsBtn};
  // Hangs beside body_ and not in it. OnCreate hides it until the button above is pressed.
  View<EggHittingRewardsView> poolView_{this, "Container_jianglizhanshi"};
  ServerWatch server_;
};

}  // namespace ModuleActivity
