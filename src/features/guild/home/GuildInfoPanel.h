/*
 * Declares the guild window, which holds one view for each tab under a common body node. The
 * toggles call ShowGuildView, and tab_ remembers the last valid choice.
 */
#pragma once
#include "features/guild/envelopes/RedEnvelopeView.h"
#include "features/guild/home/GuildApplyView.h"
#include "features/guild/home/GuildInfoView.h"
#include "features/guild/home/GuildMemberView.h"
#include "features/guild/ranks/GuildRankView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleGuild {

// The values are the positions of the toggles. ShowGuildView takes the first and last of them as
// the limits of a valid index, so a new tab at the end needs its label in OnCreate and a wider
// check there.
CONSTANTS(GuildInfoTab, GuildInfo = 0, GuildMember = 1, GuildApply = 2, GuildRank = 3, RedEnvelope = 4);

// The window of a member's guild. It is opened as a function, whose arguments may name a tab and the kind of ranking.
class GuildInfoPanel : public BasePanel {
  CLASS(GuildInfoPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void ShowGuildView(int32_t index);
  void RefreshDocTips();
  void RefreshApplyTips();
  void RefreshRankTips();
  void RefreshRedEnvelopeTips();

 private:
  // Runs when the answer to the territory request sent by OnShow arrives.
  void onTerritories() { GuildManager::Instance()->CheckRankhadSum(); }

  View<ContainerTopView> bar_{this, "Container_top"};
  Child<KToggleGroup> tabs_{this, "ToggleGroup_biaoqian", &GuildInfoPanel::ShowGuildView};
  Child<eng::Node> body_{this, "Container_lianmengxinxi"};
  View<GuildInfoView> home_{body_, "Container_lianmengzhuye"};
  View<GuildMemberView> members_{body_, "Container_chengyuan"};
  View<GuildApplyView> applicants_{body_, "Container_shenqing"};
  View<GuildRankView> ranks_{body_, "Container_paihang"};
  View<RedEnvelopeView> envelopes_{body_, "Container_lianmenghongbao"};
  int32_t tab_ = GuildInfoTab::GuildInfo, rankType_ = GuildRankType::GuildPersonRank;
};

}  // namespace ModuleGuild
