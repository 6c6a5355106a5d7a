#pragma once
#include "features/guild/guildParts.h"
#include "ui/widgets/people/TitleHolder.h"

// The guilds that a player without one can apply to.
namespace ModuleGuild {

// The button that applies to a guild. It tells when he has done so.
class ApplyButton {
 public:
  ApplyButton(ChildOrigin from, int32_t languageId);
  void show(const Ref<PbAllianceRankData>& guild);
  void refresh();  // the record of the guild has changed

 private:
  void apply() const;
  Child<KButton> button_;
  Child<eng::Text> label_{button_, "label"};
  const int32_t languageId_;
  Ref<PbAllianceRankData> guild_;
};

class GuildItem : public ItemOf<Ref<PbAllianceRankData>> {
  CLASS(GuildItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void OnAllianceApplyJoinResp() { apply_.refresh(); }

 private:
  Child<eng::Text> place_{this, "Label_txtpaiming"}, name_{this, "Label_txtmingcheng"};
  Child<eng::Text> leader_{this, "Label_txtmengzhu"}, members_{this, "Label_txtrenshu"};
  ApplyButton apply_{this, 20732};
};

// The same with the guild's level.
class GuildOldVersonItem : public GuildItem {
  CLASS(GuildOldVersonItem, GuildItem);
  void Refresh() override;

 private:
  Child<eng::Text> level_{this, "Label_txtdengji"};
};

// The place of one of the best guilds. While it is free the player may found a guild there.
class GuildBattleTopGrid : public KContainer {
  CLASS(GuildBattleTopGrid, KContainer);
  void OnEnable() override;
  void SetGridData(const Ref<PbAllianceRankData>& data);  // may be none
  void SetAllianceState(bool hasGuild);
  void OnAllianceApplyJoinResp() { apply_.refresh(); }

 private:
  Child<eng::Node> free_{this, "Container_kongque"};
  Child<KButton> create_{free_, "Button_chuangjian",
                         [] { EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_CREATE_VIEW); }};
  Caption createLabel_{create_, "label", 20825};
  Child<eng::Node> taken_{this, "Container_lianmeng"};
  Child<eng::Text> name_{taken_, "Label_txtmingcheng"}, leader_{taken_, "Label_txtmengzhu"};
  Caption membersCaption_{taken_, "Label_txtchengyuan", 20823};
  Child<eng::Text> members_{taken_, "Label_txtrenshu"};
  ApplyButton apply_{taken_, 20826};
};

// What both lists share: pages of guilds, founding one, and applying to all of them.
class GuildBrowser : public KContainer {
  CLASS(GuildBrowser, KContainer);
  void OnEnable() override;
  virtual void OnAllianceRankResp() = 0;
  void RefreshOneKeyApplyStatus(bool isApplied);
  void OnClickOneKeyApplyBtn();

 protected:
  PagedList guilds_{this, "ScrollView_lianmeng", &GuildManager::AllianceRankReq};

 private:
  void onApplied();
  void onRanked();
  void close();

  Child<KButton> close_{this, "Button_gunbi", &GuildBrowser::close};
  Child<KButton> back_{this, "Button_fanhui", &GuildBrowser::close};
  Child<KButton> applyToAll_{this, "Button_yijianshenqing", &GuildBrowser::OnClickOneKeyApplyBtn};
  Child<eng::Text> applyToAllLabel_{applyToAll_, "label"};
  Child<eng::Image> applyToAllDot_{applyToAll_, "sharedtishi"};
  bool hasApplied_ = false;  // to all, since the list was opened
};

// While the guilds fight for their ranks: the first three, as equals and in any order, and the others below.
class GuildJoinListView : public GuildBrowser {
  CLASS(GuildJoinListView, GuildBrowser);
  void OnEnable() override;
  void OnAllianceRankResp() override;
  void SetDataList(const Ref<GuildDataManager::Guilds>& list);

 private:
  Child<eng::Node> banner_{this, "Container_xuanchuan"};
  Caption bannerText_{banner_, "Label_txtxuanchuan", 20824};
  View<TitleHolder> titles_[3]{
      {banner_, "Container_chenghao0"}, {banner_, "Container_chenghao1"}, {banner_, "Container_chenghao2"}};
  View<GuildBattleTopGrid> best_[3]{
      {this, "Container_lianmeng0"}, {this, "Container_lianmeng1"}, {this, "Container_lianmeng2"}};
  Caption nameCaption_{this, "Label_txtmingcheng", 20827}, leaderCaption_{this, "Label_txtmengzhu", 20828};
  Caption membersCaption_{this, "Label_txtdengji", 23501};
  Child<KButton> create_{this, "Button_chuangjian",
                         [] { EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_CREATE_VIEW); }};
  Caption createLabel_{create_, "label", 13155};
};

// At other times: all of them, which can be searched.
class GuildListView : public GuildBrowser {
  CLASS(GuildListView, GuildBrowser);
  void OnEnable() override;
  void OnAllianceRankResp() override;
  void OnClickSearchBtn();

 private:
  Caption title_{this, "Label_txtbiaoti", 20705};
  Child<KButton> create_{this, "Button_chuangjian",
                         [] { EventDispatcher::TriggerEvent(GuildEvents::SHOW_GUILD_CREATE_VIEW); }};
  Caption createLabel_{create_, "label", 20708};
  View<GuildNameInputView> wanted_{this, "Container_sousuo"};
  Child<KButton> search_{this, "Button_sousuo", &GuildListView::OnClickSearchBtn};
  Caption searchLabel_{search_, "label", 20009};
};

}  // namespace ModuleGuild
