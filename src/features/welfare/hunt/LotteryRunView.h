/*
 * Declares the view that shows a hunt and lets the player draw. Its owner calls Show for each
 * change of hunt; the Refresh methods then redraw single parts from the stored lottery or from the
 * player. A wish to see the great prizes leaves the view as an event, so it needn't know the
 * popup. Nested widgets take an earlier member as their parent, which makes the order of
 * declaration matter.
 */
#pragma once
#include "core/ExtensionUtil.h"
#include "features/welfare/hunt/LotteryRunButton.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/NewsBoard.h"

namespace ModuleLottery {

// One treasure hunt: its prizes, the buttons that draw, the player's luck, and what others have won.
class LotteryRunView : public KContainer {
  CLASS(LotteryRunView, KContainer);
  KComponentEvent<> onShowGreateButtonClick;

  void OnCreate() override;
  void OnEnable() override;
  void Show(const Ref<Lottery>& lottery);
  void RefreshLuckyInfo();
  // Runs on a timer as well as after updates, so it has to be cheap and bear being repeated.
  void RefreshFreeLotteryButton();
  void RefreshIsOpenGreate();
  void RefreshLotteryMoney();
  void OnLotteryBoardResp(const Ref<PbLotteryBoardList>& list);
  void OnLotteryUpdate(int32_t lotteryId);

 private:
  void showButtons();
  void showPrizes();
  void showBags();
  void OnShowGreateButtonClick();
  void OnBagUpdate(int32_t bagType, uint32_t cell);
  void poll();
  void keepGlow(eng::Node* mesh);

  // Null until the first Show, although events and timers may already be running.
  Ref<Lottery> _data;
  int32_t _rewardId = 0;     // of the prizes that are shown
  // The last state seen by RefreshFreeLotteryButton, which needs it to notice that a free draw has
  // just been used.
  bool isDrawFree_ = false;  // of this hunt
  View<IconContainer> picture_{this, "Container_xunbaobg"};
  Child<KButton> depot_{this, "Button_linshicangku", [] { ExtensionUtil::Show(PanelName::LotteryDepot); }};
  Caption depotLabel_{depot_, "label", 25687};
  Child<eng::Node> depotDot_{depot_, "sharedtishi"};
  NewsBoard wins_{this, "Container_goumaijilv/ScrollView_wupinliebiao"};
  View<AutoUpdateCurrencyItem> diamonds_{this, "Container_buy1"};
  View<CurrencyItem> keys_{this, "Container_buy0"};
  Child<eng::Image> greatMark_{this, "Image_tyikaiqishenbingci"};
  Child<KButton> great_{this, "Button_chakan", &LotteryRunView::OnShowGreateButtonClick};
  Caption greatLabel_{great_, "label", 26002};
  // Filled in the order of the lottery's cost entries; the number of entries must equal the size
  // of this array.
  View<LotteryRunButton> draws_[3]{
      {this, "Container_goumai0"}, {this, "Container_goumai1"}, {this, "Container_goumai2"}};
  // Set up for exactly one draw; it and draws_[0] are shown in turn, never together.
  View<LotteryRunButton> free_{this, "Container_mianfei"};
  Caption freeLabel_{free_, "Button_mianfei/label", 53686};
  Child<eng::Text> freeIn_{this, "Label_txtmianfeishijian"}, points_{this, "Label_txtxunbaojifen"},
      drawn_{this, "Label_txtxunbaocishu"};
  RulesButton rules_{this, "Button_sharedwenhao", 25638, TipsDirection::Left};
  Child<eng::Node> ring_{this, "Container_wupinquan"};
  std::vector<Handle<ItemGrid>> prizes_;     // a cell for each child of the ring
  std::vector<Handle<eng::Graphic>> glows_;  // of the first prizes and of the luck, which makes them stronger
  // Parent of the luck widgets below, so it must be declared before them.
  Child<eng::Node> luck_{this, "Container_xingyunzhi"};
  Child<eng::Node> isLucky_{luck_, "Image_txingyunzhuangtaizhong"}, isNotLucky_{luck_, "Image_txingyunzhimantisheng"},
      luckyFrame_{luck_, "Image_nengliangmanbgb"};
  Child<eng::Text> bonus_{luck_, "Label_txtxingyunzhibaifenzhi"}, luckText_{luck_, "Label_txtxingyunzhi"};
  Child<eng::Image> luckBar_{luck_, "Image_jindu"};
  // Asked by poll before each query.
  ServerWatch server_;
};

}  // namespace ModuleLottery
