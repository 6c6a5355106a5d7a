/*
 * Declares the pages that announce something, and the rows of their lists. The drop page and its
 * descendant implement showActivity() and accept any activity, while the dungeon and treasure
 * pages build on FestivalPageOf, which calls Refresh() only for an activity of their kind. Rows
 * read what they show from record() and may be without one, so their methods check it first.
 */
#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/festival/FestivalTreasureActivity.h"
#include "features/activity/kinds/festival/InstanceRewardDoublingFestivalActivity.h"
#include "features/activity/kinds/FunctionFollowActivity.h"
#include "features/activity/rewardRows.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/TimeUntil.h"

// The pages that only tell of something, and lead there.
namespace ModuleActivity {

// ---- Monsters drop more

class DropItemFestivalActivityPanel : public FestivalActivityBasePanel {
  CLASS(DropItemFestivalActivityPanel, FestivalActivityBasePanel);

 protected:
  void showActivity() override;

 private:
  // Gets the first icon of the final award in showActivity(), or is cleared when there is none.
  View<IconContainer> _finalIconContainer{this, "Container_xianshidiaoluo"};
};

// ---- Another feature is recommended

class FunctionFollowPanel : public DropItemFestivalActivityPanel {
  // Adds just the button and its action; picture, times and description are inherited.
  CLASS(FunctionFollowPanel, DropItemFestivalActivityPanel);
  void OnCreate() override { _followButton.show(true); }
  void OnFollowFunction();

 private:
  Child<KButton> _followButton{this, "Button_lijiqianwang", &FunctionFollowPanel::OnFollowFunction};
};

// ---- Dungeons pay double

class InstanceRewardDoublingFestivalActivityItem : public LazyItemOf<InstanceRewardDoublingFestivalActivityReward> {
  CLASS(InstanceRewardDoublingFestivalActivityItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  // Called by Refresh() and by the timer from OnEnable(), so it may run while the row has no
  // record.
  void RefreshButtonEnable();
  void OnFollowButtonClick();

 private:
  Child<eng::Text> _nameText{this, "Label_txtrenwumingzi"}, _timeText{this, "Label_txtkaiqishijian"},
      _doubleDescText{this, "Container_shuangbeiyeqian/Label_txtshuangbei"};
  Child<KButton> _followButton{this, "Button_lingqujiangli",
                               &InstanceRewardDoublingFestivalActivityItem::OnFollowButtonClick};
  Caption followText_{_followButton, "label", 336596};
};
// The page sets the list and the end time in Refresh(); the rows keep their buttons up to date on
// their own timers.
class InstanceRewardDoublingFestivalActivityPanel : public FestivalPageOf<InstanceRewardDoublingFestivalActivity> {
  CLASS(InstanceRewardDoublingFestivalActivityPanel, FestivalActivityBasePanel);
  void ShowStartTimeText() override;

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_fubenfanbei"};
  Child<KList> _list{body_, "ScrollView_liebiao/mask/content"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
};

// ---- A treasure hunt opens at some hours

class FestivalTreasureRewardsItem : public ItemOf<Ref<FestivalTreasureRewards>> {
  // A row is one tier: SetRewardsList pairs a title id with a reward id, and the row looks up the
  // items itself.
  CLASS(FestivalTreasureRewardsItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _title{this, "Label_txtwenzi"};
  ItemStrip items_{this, "ScrollView_wupin"};
};
class FestivalTreasureActivityPanel : public FestivalPageOf<FestivalTreasureActivity> {
  CLASS(FestivalTreasureActivityPanel, FestivalActivityBasePanel);
  void OnClose() override;  // the host stays
  // Fetches _cfgData and then calls the two methods below, which just read it. Called on their
  // own, they show the row that was fetched last.
  void RefreshContent();
  void RefreshNextOpenTime();
  void SetRewardsList();

 private:
  void Refresh() override { RefreshContent(); }
  Ref<GameData::festival_treasure_activity> _cfgData;  // of today; none when the player's level has no hunt
  Child<eng::Node> body_{this, "Container_jieriduobao"};
  RulesButton rules_{body_, "Button_sharedwenhao", 57508};
  Child<KList> _list{body_, "Container_jiangliliebiao/List_content"};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"}, mask_{body_, "Container_jiangliliebiao/ScaleImage_mask"};
  Child<eng::Text> _nextOpenTime{body_, "Label_txtxiayilunshijian"};
};

}  // namespace ModuleActivity
