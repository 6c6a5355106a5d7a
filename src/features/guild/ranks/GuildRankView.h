/*
 * Declares the ranking tab, the plain guild list and its row. GuildRankView owns the three lists
 * that can fill the tab and the bar with one's own standing, and FreshView decides which of them
 * shows. The lists get nothing from the tab: they listen for their own answers and read the data
 * from GuildManager.
 */
#pragma once
#include "features/guild/ranks/fightRanks.h"
#include "ui/widgets/people/ranks.h"

namespace ModuleGuild {

CONSTANTS(GuildRankType, GuildRank = 1, GuildPersonRank = 2);

class GuildRankItem : public ItemOf<Ref<PbAllianceRankData>> {
  CLASS(GuildRankItem, KListItemBase);
  void Refresh() override;
  void RefreshOnlineContent();
  void RefreshOfflineContent();  // the other look; for the scripts
  void Show() override;          // scripts may supply these
  void Hide() override;
  void Dispose() override;

 private:
  struct Look {
    Look(ChildOrigin from, std::string_view path) : node(from, path) {}
    void show(const PbAllianceRankData& guild, int32_t place) const;
    // Must stay the first member: the labels below are built from it, and members are initialised
    // in the order of their declaration.
    Child<eng::Node> node;
    View<RankNumComponent> place{node, "Container_mingci"};
    Child<eng::Text> name{node, "Label_txtmingcheng"}, level{node, "Label_txtdengji"}, leader{node, "Label_txtmengzhu"};
    Child<eng::Text> force{node, "Label_txtzhanli"}, members{node, "Label_txtrenshu"};
  };
  // Two containers with the same labels inside, of which a refresh shows one and hides the other.
  Look online_{this, "Container_zaixian"}, offline_{this, "Container_lixian"};
};

// The plain list of guilds, while they don't fight for their ranks.
class GuildAllianceRankCommonView : public KContainer {
  CLASS(GuildAllianceRankCommonView, KContainer);
  void OnEnable() override;
  void OnAllianceRankResp();

 private:
  Caption nameCaption_{this, "Label_txtmingcheng", 20750}, levelCaption_{this, "Label_txtdengji", 10024};
  Caption leaderCaption_{this, "Label_txtmengzhu", 20791}, forceCaption_{this, "Label_txtzhanli", 20753};
  Caption membersCaption_{this, "Label_txtrenshu", 20731};
  PagedList guilds_{this, "ScrollView_lianmeng", &GuildManager::AllianceRankReq};
};

// The tab of the rankings: that of the guilds, or that of the player's own guild.
class GuildRankView : public KContainer {
  CLASS(GuildRankView, KContainer);
  void OnEnable() override;
  void setPersonDefaultView(bool isPerson);
  // Rebuilds the whole tab each time, so it can follow a change of any of its sources.
  void FreshView();
  void OnChangeState();
  void OnAllianceTerritory();
  void CheckMessageBox();

 private:
  View<GuildAllianceRankView> guilds_{this, "Container_lianmengpaihang"};
  View<GuildPersonRankView> members_{this, "Container_gerenpaihang"};
  View<GuildAllianceRankCommonView> plain_{this, "Container_putongpaihang"};
  // Declared before its texts and its button, which are looked up inside it.
  Child<eng::Node> bar_{this, "Container_qiehuan"};
  Child<eng::Text> rank_{bar_, "Label_txtpaiming"}, force_{bar_, "Label_txtzhanli"};
  Child<KButton> other_{bar_, "Button_qiehuan", &GuildRankView::OnChangeState};
  Child<eng::Text> otherLabel_{other_, "label"};
  // The members come first until setPersonDefaultView says otherwise.
  bool isPerson_ = true;
};

}  // namespace ModuleGuild
