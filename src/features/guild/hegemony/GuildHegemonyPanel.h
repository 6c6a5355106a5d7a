/*
 * Declares the hegemony panel and its main view. GuildHegemonyPanel owns the main view and three
 * popups, which are shown by its small show methods when an event asks for them. GuildHegemonyView
 * keeps no copy of the guild's state; its members are the parts of the template that a refresh
 * fills in.
 */
#pragma once
#include "features/guild/guildParts.h"
#include "features/guild/hegemony/hegemonyRewards.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/models/ModelComponent.h"

namespace ModuleGuild {

// The guild that holds the hegemony, what the next victory brings, and the way into the fight.
class GuildHegemonyView : public KContainer {
  CLASS(GuildHegemonyView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  // The model goes when the view is disabled; HaveHegemonyAlliance loads it anew at a later
  // refresh.
  void OnDisable() override { leader_->ClearModelGameObject(); }
  void RefreshContent();
  void HaveHegemonyAlliance();
  void NoHegemonyAlliance();
  void RefreshOpenTime();
  void RefreshRewardDistributeTips();
  void RefreshEnterBtnStatus();
  void OnClickEnterBtn();
  void OnClickRuleBtn();
  void OnClickRuleMaskBtn();
  void OnClickTerminationBtn();
  void OnClickWinBtn();

 private:
  // Up to three rewards, in the middle of their row.
  struct Rewards {
    // row must stay declared before cells, which are looked up inside it: the order of declaration
    // decides which is initialised first. show() measures cells[1], the middle one of the three.
    Rewards(ChildOrigin from, std::string_view path) : row(from, path), cells(row, 3) {}
    void show(const Ref<List<Ref<BaseItemInfo>>>& stacks);
    Child<eng::Node> row;
    RewardRow cells;
    std::optional<Vec2> place;  // as the template has it
  };

  Child<eng::Text> guild_{this, "Label_txtlianmeng"}, leaderName_{this, "Label_txtmengzhu"},
      wins_{this, "Label_txtliansheng"};
  View<ModelComponent> leader_{this, "Container_moxing"};
  Child<eng::Image> nextWinTitle_{this, "Image_liansheng"}, firstWinTitle_{this, "Image_shousheng"};
  Rewards winRewards_{this, "Container_lianshengjiangli"}, leaderRewards_{this, "Container_mengzhujiangli"};
  Rewards memberRewards_{this, "Container_chengyuanjiangli"};
  Caption introduction_{this, "Label_txtjieshao", 54121};
  Child<eng::Text> time_{this, "Label_txtshijian"};
  Child<KButton> enter_{this, "Button_jinru", &GuildHegemonyView::OnClickEnterBtn};
  Child<eng::Text> enterLabel_{enter_, "label"};
  Child<KButton> termination_{this, "Button_zhongjie", &GuildHegemonyView::OnClickTerminationBtn};
  Child<KButton> win_{this, "Button_liansheng", &GuildHegemonyView::OnClickWinBtn};
  // Looked up inside win_, so the mark sits on that button and win_ has to be declared first.
  Child<eng::Image> toAllot_{win_, "sharedtishi"};
  // A second, separate area with the same handler as win_, so a tap on either opens the same
  // popup.
  View<KDummyButton> winArea_{this, "Container_lianshengquyu", &GuildHegemonyView::OnClickWinBtn};
  Child<KButton> rulesButton_{this, "Button_guize", &GuildHegemonyView::OnClickRuleBtn};
  // Text and mask below are looked up in this container, so they appear and vanish with it.
  View<KContainer> rules_{this, "Container_guize"};
  Caption rulesText_{rules_, "Label_txtguize", 54150};
  View<KDummyButton> rulesMask_{rules_, "ScaleImage_sharedZhezhao", &GuildHegemonyView::OnClickRuleMaskBtn};
};

// The guilds' weekly fight for the hegemony.
class GuildHegemonyPanel : public HostedPage {
  CLASS(GuildHegemonyPanel, HostedPage);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;

 private:
  // Called through events, so the views that ask for a popup need not know the panel.
  void showWins() { wins_.show(true); }
  void showAllotting() { allotting_.show(true); }
  void showTermination() { termination_.show(true); }

  View<GuildHegemonyView> main_{this, "Container_zhengba"};
  // Bears the same name as the reward row in GuildHegemonyView, but is looked up from the panel:
  // this one is the popup with the rows of victories.
  View<GuildHegemonyWinView> wins_{this, "Container_lianshengjiangli"};
  View<GuildHegemonyAllotView> allotting_{this, "Container_fenpeijiangli"};
  View<GuildHegemonyTerminationView> termination_{this, "Container_zhongjiejiangli"};
};

}  // namespace ModuleGuild
