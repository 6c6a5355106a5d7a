/*
 * Declares the festival pages made of goals and rewards, together with the rows and cells that
 * fill them. A row passes its panel's name to its base and, as a rule, the manager request that
 * draws the reward; a page binds its members to named nodes and overrides Refresh. Members are
 * built in the order they are declared, so a node has to stand above whatever is looked up beneath
 * it. The Refresh hooks are private and reached through the base class, which also supplies fields
 * that the code uses without declaring them here.
 */
#pragma once
#include "features/activity/festival/FestivalActivityBasePanel.h"
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/kinds/EventActivity.h"
#include "features/activity/kinds/festival/festivalGoals.h"
#include "features/activity/kinds/HotActivity.h"
#include "features/activity/kinds/LoginWeekActivity.h"
#include "features/activity/rewardRows.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/lists/ListShade.h"
#include "ui/widgets/TimeUntil.h"

// The pages that are a list of goals with their rewards.
namespace ModuleActivity {

// ---- Deeds

class EventActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(EventActivityRewardItem, FestivalActivityRewardItem);
  // The row adds just its panel and its draw request; texts, items and button are handled by the
  // inherited code.
  EventActivityRewardItem() : Base({PanelName::EventActivity, &ActivityManager::RequestDrawEventActivityReward}) {}
};
// The template argument gives activity() its concrete type. CLASS names FestivalActivityBasePanel
// as the base instead of the template between them, as the other pages here do.
class EventActivityPanel : public FestivalPageOf<EventActivity> {
  CLASS(EventActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  // Has to stay above goals_ and end_, whose initialisers already use it.
  Child<eng::Node> body_{this, "Container_dengluhaoli"};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
};

// ---- Hot points, and the features that earn them

class HotActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(HotActivityRewardItem, FestivalActivityRewardItem);
  HotActivityRewardItem() : Base({PanelName::HotActivity, &ActivityManager::RequestDrawHotReward}) {}
};
// Shows an event that earns points. It has no reward to draw, so it derives from the plainer row
// class and gives no request; its button leads to the feature behind the event instead.
class HotEventActivityRewardItem : public ActivityRewardRow {
  CLASS(HotEventActivityRewardItem, ActivityRewardRow);
  void SetRewardList() override;
  void UpdateState() override;
  void OnFollow();

 private:
  Child<eng::Text> _descText{this, "Label_txtchongzhitishi"}, _progressText{this, "Label_txtshuliang"};
  View<IconContainer> _functionIcon{this, "Container_icon"};
  Child<KButton> _followButton{this, "Button_lijiqianwang", &HotEventActivityRewardItem::OnFollow};
  // Looked up inside _followButton, which therefore has to be declared first.
  Caption followText_{_followButton, "label", 5707};
  // Takes the place of _followButton once the event is done.
  Child<eng::Image> _finishImage{this, "Image_yidachengicon"};
};
// Shows two lists at once: the goals of the activity itself and the events of its companion
// activity, which may be missing.
class HotActivityPanel : public FestivalPageOf<HotActivity> {
  CLASS(HotActivityPanel, FestivalActivityBasePanel);
  void OnShow(const Value& data) override;
  void RefreshHotRewardList();

 private:
  void Refresh() override { RefreshHotRewardList(); }
  // News redraw the whole page, as a full refresh does, because points, goals and events are all
  // written by the same method.
  void RefreshNews() override { RefreshHotRewardList(); }
  Child<eng::Node> body_{this, "Container_lianmengzhengba"};
  // A bare KList and no RewardColumn, so RefreshHotRewardList sets its columns and gaps itself
  // before it refills the list.
  Child<KList> _hotEventKList{body_, "ScrollView_shijian/mask/content"};
  RewardColumn goals_{body_, "ScrollView_jiangli"};
  Child<eng::Text> _hotNumText{body_, "Label_txtredianshu"};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
};

// ---- Days of logging in

class SignInFestivalActivityItem : public FestivalActivityRewardItem {
  CLASS(SignInFestivalActivityItem, FestivalActivityRewardItem);
  // Gives no request, since OnDrawButtonClick is overridden and chooses between two of them by the
  // type of the activity.
  SignInFestivalActivityItem() : Base({PanelName::SignInFestivalActivity}) {}
  void SetRewardList() override;
  void UpdateState() override;
  void OnDrawButtonClick() override;
};
// Refresh cuts the list to the number of days the activity lasts, so there can be fewer rows than
// rewards in the table.
class SignInFestivalActivityPanel : public FestivalPageOf<LoginWeekActivity> {
  CLASS(SignInFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_dengluhaoli"};
  RewardColumn days_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
};

// ---- Topping up: today, on so many days, and all together

class ChargeEverydayFestivalActivityRewardItemItem : public ShiningItem {
  CLASS(ChargeEverydayFestivalActivityRewardItemItem, ShiningItem);
  // The panel name and the effect go to ShiningItem, which does the rest.
  ChargeEverydayFestivalActivityRewardItemItem()
      : ShiningItem(PanelName::ChargeEverydayFestivalActivity, "fx_ui_chongzhihuodong_kuang_02_01") {}
};
// Besides drawing a reward, this row can send the player off to top up.
class ChargeEverydayFestivalActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(ChargeEverydayFestivalActivityRewardItem, FestivalActivityRewardItem);
  ChargeEverydayFestivalActivityRewardItem();
  void SetRewardList() override;
  void UpdateState() override;
  void OnChargeButtonClick();

 private:
  // Bound to the node that the constructor also names under .unfinished, so a renamed node has to
  // be changed in both places.
  Child<KButton> _chargeButton{this, "Button_chongzhi", &ChargeEverydayFestivalActivityRewardItem::OnChargeButtonClick};
  Caption chargeText_{_chargeButton, "label", 17215};
  // Made from a text node and an icon node; UpdateState feeds it the goal's description.
  DiamondLine diamonds_{this, "Label_txtwenzi", "Container_icon"};
};
class ChargeEverydayFestivalActivityPanel : public FestivalPageOf<ChargeEverydayActivity> {
  CLASS(ChargeEverydayFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_meirichongzhi"};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  // Uses another label than the other countdowns here, which sit in "Label_txtdaojishi".
  TimeUntil end_{body_, "Label_txtzhu"};
};

// Same effect as the cell for daily charges, but under its own panel's name.
class ChargeAccumulateDayFestivalActivityRewardItemItem : public ShiningItem {
  CLASS(ChargeAccumulateDayFestivalActivityRewardItemItem, ShiningItem);
  ChargeAccumulateDayFestivalActivityRewardItemItem()
      : ShiningItem(PanelName::ChargeAccumulateDayFestivalActivity, "fx_ui_chongzhihuodong_kuang_02_01") {}
};
class ChargeAccumulateDayFestivalActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(ChargeAccumulateDayFestivalActivityRewardItem, FestivalActivityRewardItem);
  ChargeAccumulateDayFestivalActivityRewardItem()
      : Base({PanelName::ChargeAccumulateDayFestivalActivity, &ActivityManager::RequestDrawChargeAccumulateDayReward}) {
  }
  void SetRewardList() override;
  void UpdateState() override;
};
class ChargeAccumulateDayFestivalActivityPanel : public FestivalPageOf<ChargeAccumulateDayActivity> {
  CLASS(ChargeAccumulateDayFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  // Rewrites just the day count and leaves the rows alone; Refresh calls it as its last step.
  void RefreshNews() override;
  Child<eng::Node> body_{this, "Container_kaifuleichong"};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
  Child<eng::Text> _chargeDayText{body_, "Label_txtmanzhu"};
};

// Has no row class of its own here: Refresh fills goals_ with
// OpenServerAccumulateChargeRewardItem.
class AccumulateChargeFestivalActivityPanel : public FestivalPageOf<OpenServerAccumulateChargeActivity> {
  CLASS(AccumulateChargeFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_xianshileichong"};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  TimeUntil end_{body_, "Label_txtdaojishi"};
  ListShade shade_{body_, "ScaleImage_sharedliebiaozhezao"};
};

// ---- Guilds: founding one, and their hegemony

class CreateAllianceFestivalActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(CreateAllianceFestivalActivityRewardItem, FestivalActivityRewardItem);
  // The one row in this header that sets .condition, and so names its condition label itself.
  CreateAllianceFestivalActivityRewardItem()
      : Base({.panel = PanelName::CreateAllianceFestivalActivity,
              .request = &ActivityManager::RequestDrawCreateAllianceReward,
              .condition = "Label_txtlianghang"}) {}
  void UpdateState() override;

 private:
  // Rewards still to be had, or the text for no limit when NumLimit is 0.
  Child<eng::Text> _leftCountText{this, "Label_txtfenshu"};
};
// Has no countdown, so its Refresh fills the list and nothing else. The captions are fixed and
// need no refresh.
class CreateAllianceFestivalActivityPanel : public FestivalPageOf<Modules::Data::CreateAllianceFestivalActivity> {
  CLASS(CreateAllianceFestivalActivityPanel, FestivalActivityBasePanel);

 private:
  void Refresh() override;
  Child<eng::Node> body_{this, "Container_chuangjianlianmeng"};
  RewardColumn goals_{body_, "ScrollView_liebiao"};
  Caption _tipsText{body_, "Label_txtzhu", 13165};
  // The four column heads below are looked up under this node, so it has to be declared before
  // them.
  Child<eng::Node> heads_{body_, "Container_fenyeqian"};
  Caption drawHead_{heads_, "Label_txtlingqu", 13160};
  Caption goalHead_{heads_, "Label_txtmubiao", 13157};
  Caption itemsHead_{heads_, "Label_txtjiangliwupin", 13159};
  Caption leftHead_{heads_, "Label_txtshengyufenshu", 13158};
};

class GuildHegemonyFestivalActivityRewardItem : public FestivalActivityRewardItem {
  CLASS(GuildHegemonyFestivalActivityRewardItem, FestivalActivityRewardItem);
  GuildHegemonyFestivalActivityRewardItem()
      : Base({PanelName::GuildHegemonyFestivalActivity, &ActivityManager::RequestDrawGuildHegemonyReward}) {}
};
class GuildHegemonyFestivalActivityPanel : public FestivalPageOf<Modules::Data::GuildHegemonyFestivalActivity> {
  CLASS(GuildHegemonyFestivalActivityPanel, FestivalActivityBasePanel);
  // Writes the battle day and the current day of the server into labels inherited from the base
  // class.
  void ShowStartTimeText() override;

 private:
  void Refresh() override;
  // With no body_ on this page, the path starts at the panel and includes the container.
  RewardColumn goals_{this, "Container_lianmengzhengba/ScrollView_liebiao"};
};

}  // namespace ModuleActivity
