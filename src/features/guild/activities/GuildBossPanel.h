/*
 * Declares the page of the guild's boss and binds its widgets to the nodes of the container by
 * their names. Its public methods are reached by showing the page, by GuildEvents and by the
 * buttons. The private part reduces the state of the boss to a Phase, from which the visible rows
 * and buttons follow.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleGuild {

// The guild's boss: the members gather stones, somebody with the right opens it for them, and all go in.
class GuildBossPanel : public HostedPage {
  CLASS(GuildBossPanel, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnAllianceBossStoneResp();
  void RefreshContent();
  void RefreshAwardList();
  void CheckRights();
  void OnClickEnterBtn();
  void OnClickStartBtn();
  void OnClickHandInStoneBtn();

 private:
  // What is to be seen of it.
  enum class Phase { Waits, IsOpen, IsOver };
  // Takes the phase from RefreshContent and keeps no copy of it, so a later change has to go
  // through RefreshContent again.
  void show(Phase phase);
  // Also false if the hours are missing; a caller to whom that matters has to test them itself.
  bool isWithinHours() const;

  // Must stay ahead of the widgets that name it as their parent, since members are constructed in
  // the order of their declaration. The same holds for the rows and buttons with children of their
  // own.
  Child<eng::Node> body_{this, "Container_lianmengboss"};
  Child<eng::Text> timesLeft_{body_, "Label_txtcishu"}, stones_{body_, "Label_txtzhaohuanshi"};
  Child<eng::Node> hoursRow_{body_, "Container_weikaiqi"};
  Child<eng::Text> hours_{hoursRow_, "Label_txtshijian"};
  Child<eng::Node> openRow_{body_, "Container_yikaiqi"};
  Caption openText_{openRow_, "Label_txtyikaiqi", 54015};
  Child<eng::Node> overRow_{body_, "Container_yijieshu"};
  Caption overText_{overRow_, "Label_txtyijieshu", 54016};
  View<ItemGrid> stone_{body_, "Container_wupin"};
  Child<KButton> handIn_{body_, "Button_shangjiao", &GuildBossPanel::OnClickHandInStoneBtn};
  Caption handInLabel_{handIn_, "label", 54009};
  Child<eng::Image> handInDot_{handIn_, "sharedtishi"};
  Child<eng::Node> price_{body_, "Container_jiage"};
  View<IconContainer> priceIcon_{price_, "Container_icon"};
  Child<eng::Text> priceText_{price_, "Label_txtjiage"};
  Child<KButton> open_{body_, "Button_kaiqi", &GuildBossPanel::OnClickStartBtn};
  Caption openLabel_{open_, "label", 54011};
  Child<KButton> enter_{body_, "Button_jinru", &GuildBossPanel::OnClickEnterBtn};
  Caption enterLabel_{enter_, "label", 54014};
  Caption rewardsCaption_{body_, "Label_txtjiangli", 54008};
  // The limit in RefreshAwardList, above which the list scrolls, assumes these five columns.
  View<PageableScrollView> rewards_{
      body_, "ScrollView_jiangli", {.columns = 5, .items = 20, .gapBelow = 20, .gapBeside = 30}};
};

}  // namespace ModuleGuild
