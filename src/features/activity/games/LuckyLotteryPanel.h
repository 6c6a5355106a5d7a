/*
 * Holds the state of one draw beside the widgets that show it. The start button leads to
 * StartRotate, update() moves the rings, and GenerateReward receives the prize that decides where
 * they stop. The activity in _data supplies the pools, the charged diamonds and the draws left,
 * and its updates come in through OnActivityUpdate.
 */
#pragma once
#include "features/activity/games/WheelRing.h"
#include "features/activity/kinds/lotteries/lotteryActivities.h"
#include "features/activity/rewardRows.h"
#include "net/ServerWatch.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/NewsBoard.h"
#include "ui/widgets/TimeUntil.h"

namespace ModuleActivity {

// A wheel of two rings: the outer one chooses the item, the inner one how many of it. Topping up earns the draws.
class LuckyLotteryPanel : public BasePanel {
  CLASS(LuckyLotteryPanel, BasePanel);
  CONSTANT(int32_t, MAX_ITEM_COUNT, 8);
  // True also before the first draw. While it is true, update() returns at once and StartRotate
  // may begin a new draw.
  FIELD(0, bool, IsPause, true);  // the wheel is at rest

  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void Refresh();
  void RefreshItemPool();
  void RefreshRatePool();
  void StartRotate();
  void GenerateReward(const Ref<PbItem>& item);
  void OnActivityUpdate(int32_t activityId);
  void RefreshBoardRecord(const Ref<PbLuckLotteryRecordInfo>& info);
  void ShowTipButtonClick();
  void update() override;

 private:
  void askForRecords();
  void rest();
  Ref<LuckyLotteryActivity> _data;
  // These hold speeds and accelerations, not angles; the angles live in the nodes itemRing_ and
  // rateRing_.
  WheelRing items_, rates_;
  float spinning_ = 0;      // seconds
  // True from the request until the prize comes or the draw is ended by rest().
  bool isAwaited_ = false;  // the prize
  // It stands above the widgets that take it as their parent, because members are initialised in
  // this order.
  Child<eng::Node> body_{this, "Container_xingyunzhuanpan"};
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> return_{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  Child<eng::Node> itemRing_{body_, "Container_wupinquan"}, rateRing_{body_, "Container_ratequan"};
  View<KDummyButton> tips_{body_, "Image_sharedgantanicon", &LuckyLotteryPanel::ShowTipButtonClick};
  Child<eng::Text> condition_{body_, "Label_txtzhuandongjihui"}, charged_{body_, "Label_txtchaozhijiangli"},
      drawsLeft_{body_, "Label_txtshengyucishu"};
  Child<KButton> start_{body_, "Button_kaishi", &LuckyLotteryPanel::StartRotate};
  Caption startText_{start_, "label", 13250}, clearText_{body_, "Label_txtqingkong", 200030};
  TimeUntil end_{body_, "Label_txtdaojishi"};
  NewsBoard wins_{body_, "ScrollView_record"};
  ServerWatch server_;
};

}  // namespace ModuleActivity
