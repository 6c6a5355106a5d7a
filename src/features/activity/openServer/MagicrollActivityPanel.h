/*
 * Declares the panel for rolls, from the tabs down to the single steps of a goal. The panel passes
 * the activity chosen in the tabs to one view, which keeps it and shows its goals as rows. Each
 * row builds its steps from its goal, and a step's cell decides by the boss reference which of its
 * two looks to use. The popup about a boss belongs to the roll's view, not to the cell that asks
 * for it, so all cells share one.
 */
#pragma once
#include "features/activity/kinds/lotteries/MagicrollActivity.h"
#include "features/activity/openServer/activityViews.h"
#include "ui/dialogs/PopupView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/layout/textHelpers.h"

// Rolls of goals, each a hunt for bosses or for equipment.
namespace ModuleActivity {

// A boss to beat, or an item that is recommended.
struct MagicrollStep {
  Ref<MagicrollProcess> boss;  // none: an item
  // Read only when boss is null.
  int32_t itemId = 0;
};
class MagicrollActivityRewardItemItem : public ItemOf<MagicrollStep> {
  CLASS(MagicrollActivityRewardItemItem, KListItemBase);
  void Refresh() override;

 private:
  void showBossTips();
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  // _bossObj has to be declared before the icon and the button that use it as their parent.
  Child<eng::Node> _checkObj{this, "Image_dagougou"}, _bossObj{this, "Container_boss"};
  View<IconContainer> _bossIcon{_bossObj, "Container_icon"};
  // Sits on the same node as the icon, so the boss's head itself is what the player taps.
  View<KDummyButton> _bossIconButton{_bossObj, "Container_icon", &MagicrollActivityRewardItemItem::showBossTips};
};

class MagicrollActivityRewardItem : public ActivityRewardRow {
  CLASS(MagicrollActivityRewardItem, ActivityRewardRow);
  // Hands the base class the request to send for this kind of goal; the row's draw button calls
  // the base method.
  MagicrollActivityRewardItem() : Base(&ActivityManager::RequestDrawMagicrollReward) {}
  void SetRewardList() override;
  void UpdateState() override;

 private:
  // Leads to the place of a boss. It does nothing for a goal without bosses, so item goals are not
  // affected.
  void followGoal();
  Child<eng::Text> _conditionText{this, "Label_txtwenzi"}, _rewardNumText{this, "Label_txtjinbi"},
      _progressText{this, "Label_txtjindu"}, _equipCommandText{this, "Label_txttuijianzhuangbei"},
      _followText{this, "Label_txtqianwangjisha"};
  // Text, button and underline share one node, so hiding _followText for item goals takes the link
  // away as a whole.
  View<KDummyButton> _followButton{this, "Label_txtqianwangjisha", &MagicrollActivityRewardItem::followGoal};
  View<Underline> followLine_{this, "Label_txtqianwangjisha"};
  View<IconContainer> _rewardIconContainer{this, "Container_icon"};
  // Must precede _drawParticle, whose parent is the button inside it.
  RewardState state_{this, {.unfinished = "Image_weidachengicon"}, &ActivityRewardRow::OnDrawButtonClick};
  View<KParticle> _drawParticle{state_.button(), "fx_ui_fuli_lingqu"};
  Child<KList> _list{this, "List_wupin"};
};

// Who a boss is and where he stands. A tap beside it closes it.
class MagicrollActivityBossTips : public PopupView {
  CLASS(MagicrollActivityBossTips, PopupView);
  // eventParamId is the condition kind, matched against BossKind::event, and bossId is the first
  // value of that condition.
  void Show(int32_t eventParamId, int32_t bossId);

 private:
  Child<eng::Text> _bossNameText{this, "Label_txtguaiwumingzi"}, _bossInfoText{this, "Label_txtguaiwuxinxi"};
  View<IconContainer> _bossIcon{this, "Container_bosstouxiang"};
  Child<KButton> _closeButton{this, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  View<KDummyButton> _bgCloseButton{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
};

// One roll, with what all its goals together bring.
class MagicrollActivityView : public ActivityView {
  CLASS(MagicrollActivityView, ActivityView);
  // The popup starts hidden and appears when a boss is tapped.
  void OnCreate() override { _bossTips.show(false); }
  void OnEnable() override;
  void Show(const Ref<Activity>& activity) override;
  void RefreshFinalReward();
  void OnActivityUpdate(int32_t activityId);
  void OnShowBossTips(int32_t eventParamId, int32_t bossId);

 private:
  void drawFinalReward();
  // The roll on display, null before Show or after an activity of another type. Handlers that can
  // run at such a time check it.
  Ref<MagicrollActivity> _data;
  Child<eng::Node> final_{this, "Container_lingquhouhuode"};
  Caption _finalRewardTipText{final_, "Label_txtlingquhou", 13086};
  Child<eng::Text> _finalRewardDescText{final_, "Label_txtmojuanshuxing"},
      _finalRewardProgressText{final_, "Label_txtshuoming"};
  RewardState state_{final_, {.unfinished = "Image_weidachengicon"}, &MagicrollActivityView::drawFinalReward};
  View<KParticle> _drawParticle{state_.button(), "fx_ui_fuli_lingqu"};
  View<IconContainer> _finalRewardIcon{final_, "Container_wupin/Container_icon"};
  View<MagicrollActivityBossTips> _bossTips{this, "Container_tips"};
};

// Keeps no roll of its own. SetData fills the tabs, and the view changes only through showRoll,
// the callback given to them.
class MagicrollActivityPanel : public BasePanel {
  CLASS(MagicrollActivityPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void showRoll(const Ref<Activity>& activity) { _magicrollActivityView->Show(activity); }
  Child<KButton> close_{this, "Container_huodongbiaotizhuangshi/Button_shouchongguanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _returnButton{this, "Button_fanhuianniu", &BasePanel::ClosePanel};
  View<ActivityTabView> _tabView{this, "Container_caidan", &MagicrollActivityPanel::showRoll};
  View<MagicrollActivityView> _magicrollActivityView{this, "Container_mofajuanzhou"};
};

}  // namespace ModuleActivity
