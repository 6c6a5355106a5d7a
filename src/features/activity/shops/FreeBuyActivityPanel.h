/*
 * Declares the panel and the item it repeats for its goods. The panel holds the activity and the
 * item its own reward; the item's buttons stand for the stages of a purchase, from buying through
 * waiting and drawing to the end.
 */
#pragma once
#include "features/activity/kinds/FreeBuyActivity.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/models/ModelComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "ui/widgets/TimeUntil.h"
#include "ui/widgets/widgets.h"

// Three goods whose price comes back after a while.
namespace ModuleActivity {

class FreeBuyActivityRewardItem : public KContainer {
  CLASS(FreeBuyActivityRewardItem, KContainer);
  void OnEnable() override;
  // Has to come before RefreshState and showWait, which read _data without a check.
  void SetData(const Ref<FreeBuyActivityReward>& freeBuyActivityReward);
  void RefreshState();
  void OnActivityRewardUpdate(int32_t activityId, int32_t subId);
  void OnBuyButtonClick();
  void OnDrawButtonClick();

 private:
  void showModel();
  // Writes the time left, or hands over to RefreshState when none is left.
  void showWait();
  Ref<FreeBuyActivityReward> _data;
  Child<eng::Node> info_{this, "Container_info"};
  View<ReorderUISortingOrder> infoAbove_{this, "Container_info"};  // the model stands behind it
  Child<eng::Text> _fightForceText{info_, "Container_zhandouli/Label_txtzhanlishuzi"},
      _costNumText{info_, "Label_txtshuzhi"}, _goodItemNameText{info_, "Label_txtwupinmingzi"},
      _fallbackNumText{info_, "Container_fanhai/Label_txtziyuanshuzi"};
  View<IconContainer> _costIconContainer{info_, "Container_huobi"},
      _fallbackIconContainer{info_, "Container_fanhai/Container_ziyuanbi"};
  View<ItemGrid> _goodItem{info_, "Container_wupin"};
  Child<KButton> _buyButton{info_, "Button_goumai", &FreeBuyActivityRewardItem::OnBuyButtonClick};
  Caption buyText_{_buyButton, "label", 17208};
  // Has no handler: it shows that the price was paid and carries the countdown.
  Child<KButton> _purchasedButton{info_, "Button_yigoumai"};
  // The label of the button above, so it is seen during the wait alone.
  Child<eng::Text> _countDownText{_purchasedButton, "label"};
  Child<KButton> _drawButton{info_, "Button_kelingqu", &FreeBuyActivityRewardItem::OnDrawButtonClick};
  Caption drawText_{_drawButton, "label", 57611};
  // Without a handler too, as nothing is left to do.
  Child<KButton> _finishButton{info_, "Button_yilingqu"};
  Caption finishText_{_finishButton, "label", 13300};
  View<ModelComponent> _modelComponent{this, "Container_modle"};
};

class FreeBuyActivityPanel : public BasePanel {
  CLASS(FreeBuyActivityPanel, BasePanel);
  // goods_ names its containers one by one, so this number, that list and the template have to
  // change together.
  CONSTANT(int32_t, REWARD_COUNT, 3);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  // Stays null until an open activity has been found.
  Ref<FreeBuyActivity> _data;
  // Parent of most children below, and therefore declared before them.
  Child<eng::Node> body_{this, "Container_lingyuanghou"};
  Child<KButton> _closeButton{body_, "Button_shouchongguanbi", &BasePanel::ClosePanel};
  Child<KButton> _returnButton{body_, "Button_fanhuianniu", &BasePanel::ClosePanel};
  RulesButton rules_{body_, "Button_sharedwenhao", 66008};
  TimeUntil end_{body_, "Label_txtdaojishi"};
  View<FreeBuyActivityRewardItem> goods_[REWARD_COUNT] = {
      {body_, "Container_wupinla0"}, {body_, "Container_wupinla1"}, {body_, "Container_wupinla2"}};
};

}  // namespace ModuleActivity
