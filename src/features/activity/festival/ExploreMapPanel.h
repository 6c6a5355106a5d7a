/*
 * Binds the nodes of the exploration page to its code: the tabs of the groups, the maps of the
 * chosen group and the popup with a map's possible rewards. The page hands records down to tabs
 * and maps; taps come back through the methods named beside the nodes. A map reaches the page by
 * event and holds no pointer to it. Members are built in the order of declaration, so a parent
 * node has to stand above the children that name it.
 */
#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/ExploreMapActivity.h"
#include "features/activity/rewardRows.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/PopupView.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/panels/PanelName.h"

// Maps that are explored for an item, group by group.
namespace ModuleActivity {

// The tab of a group.
class ExploreMapGroupItem : public LazyItemOf<MapGroupInfo> {
  CLASS(ExploreMapGroupItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  // Switches the mark alone, so a change of tab needs no refresh of the record.
  void ShowSelected(bool selected) override;

 private:
  Child<KButton> button_{this, "Button_checkmark"};
  Child<eng::Node> selectedMark_{button_, "xuanzhong"};
  Child<eng::Text> name_{button_, "label"};
  Child<eng::Image> lock_{this, "Image_ditusuo"}, notice_{this, "Image_tishi"};
};

// One map. Those on the right are the mirror image of those on the left.
class ExploreMapItem : public LazyItemOf<MapInfo> {
  CLASS(ExploreMapItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  void OnClickMapIcon();
  void OnExploreSuccess(int32_t mapId);
  // Also serves as the condition that Refresh gives to MaskEffectItem, so it must cope with a row
  // without a record.
  bool RefreshParticle() const;  // can he explore it now?

 private:
  void showRewards();
  void mirror();
  Child<eng::Text> name_{this, "Label_txtditumingzi"};
  View<IconContainer> picture_{this, "Container_ditu"};
  // Sits on the same node as picture_: one draws the map, the other takes the tap.
  View<KDummyButton> explore_{this, "Container_ditu", &ExploreMapItem::OnClickMapIcon};
  Child<eng::Node> cost_{this, "Container_xiaohao"};
  Caption costText_{cost_, "Label_txttansuoxu", 13364};
  View<IconContainer> costIcon_{cost_, "Container_icon"};
  Child<eng::Text> costCount_{cost_, "Label_txtshuliang"};
  // Opens the preview on a tap, and is one of the two parts that mirror() moves on the right side.
  View<KDummyButton> rewards_{this, "Image_jiangicon", &ExploreMapItem::showRewards};
  View<KParticle> readyEffect_{this, "efx_ui_jiangli"}, successEffect_{this, "fx_ui_jianglibo"};
  // Visible while the map's group has no entry; its caption goes with it.
  Child<eng::Node> locked_{this, "Container_jiesuoshuoming"};
  Caption lockedText_{locked_, "Label_txttuosuotishi", 13384};
};

// What a map may bring.
class ExploreMapRewardItem : public ShiningItem {
  CLASS(ExploreMapRewardItem, ShiningItem);
  ExploreMapRewardItem() : ShiningItem(PanelName::ExploreMapPanel, "fx_ui_chongzhihuodong_kuang_02_02") {}
};
class RewardListView : public PopupView {
  CLASS(RewardListView, PopupView);
  // Set by the page on each Refresh, before a preview can be asked for. The page also compares it
  // to notice a change of activity.
  FIELD(0, int32_t, ActivityId);
  void SetData(const Ref<GameData::explore_map>& map);

 private:
  Caption title_{this, "Container_title/Label_txtTitle", 57285};
  Child<KButton> close_{this, "Button_close", &PopupView::OnClickCloseBtn};
  Child<KList> list_{this, "ScrollView_zhuangbeiliebiao/mask/content"};
};

class ExploreMapPanel : public FestivalPageOf<ExploreMapActivity> {
  CLASS(ExploreMapPanel, FestivalActivityBasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void UpdateView();
  void RefreshMapList(int32_t groupId);
  void UpdateFinalRewardState();
  void OnClickGroupBtn(KList* list, KListItemBase* item);
  void OnGetFinalReward();
  void OnGotoExchangeShop();
  void OnBagUpdate(int32_t bagType);
  void OnHistory(const Ref<PbExploreMapHistoryResp>& history);

 private:
  void Refresh() override;
  // News redraws what is there and keeps the chosen group, whereas Refresh chooses it anew.
  void RefreshNews() override { UpdateView(); }
  void look();
  void askForHistory();
  void showPreview(const Ref<GameData::explore_map>& map);
  // An id from ActivityIdList, not an index. It is 0 until the first Refresh, and requests for the
  // final reward carry it.
  int32_t _curGroupId = 0;
  Child<eng::Node> body_{this, "Container_xianshihuodong/Container_lianmengzhengba"};
  Caption historyTitle_{body_, "Label_txtredianshu", 13434};
  Child<KScrollView> history_{body_, "ScrollView_jilu"};
  Child<eng::Text> historyText_{history_, "mask/content"};
  // mirror() relies on the two columns when it takes odd indexes for the right side; another
  // number here needs a change there.
  Child<KList> maps_{body_, "ScrollView_jiangli/mask/content", {.columns = 2, .gapBelow = 5, .gapBeside = 13}};
  View<ItemGrid> finalReward_{body_, "Container_wupin"};
  View<KParticle> finalFrame_{finalReward_, "fx_ui_chongzhihuodong_kuang_04"};
  Child<KButton> draw_{body_, "Button_lingqujiangli", &ExploreMapPanel::OnGetFinalReward};
  Child<eng::Node> drawNotice_{draw_, "sharedtishi"};
  // progress_ is visible exactly when draw_ is not.
  Child<eng::Text> drawText_{draw_, "label"}, progress_{body_, "Label_txttansuojindu"};
  RulesButton rules_{body_, "Button_sharedwenhao", 13365, TipsDirection::TopRight};
  View<IconContainer> costIcon_{body_, "Container_duihuanjuan"};
  Child<eng::Text> owned_{body_, "Label_txtshuliang"};
  Child<KButton> shop_{body_, "Button_duihuanshangdian", &ExploreMapPanel::OnGotoExchangeShop};
  Caption shopText_{shop_, "label", 13362};
  Child<eng::Node> shopNotice_{shop_, "sharedtishi"};
  Child<KScrollView> groupScroll_{body_, "ScrollView_liebiao"};
  // The list reports an index, while OnClickGroupBtn expects the item, so the lambda looks it up.
  Child<KList> groups_{groupScroll_, "mask/content", {.rows = 1},
                       [this](KList* list, int32_t index) { OnClickGroupBtn(list, list->Item(index)); }};
  View<RewardListView> preview_{this, "Container_jianglizhanshi"};
  // Asked before each request for the history, to hold it back while the server is silent.
  ServerWatch server_;
};

}  // namespace ModuleActivity
