#pragma once
#include "features/guild/guildParts.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/people/TitleHolder.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleGuild {

// Asks about the invitation that came first, unless the player is being asked about another one.
void showNextInvitation();

// Somebody invites the player into his guild. Whatever closes it, only a tap on "agree" makes him join.
class GuildInvitePanel : public BasePanel {
  CLASS(GuildInvitePanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void OnClickAgreeBtn();
  void OnClickRefuseBtn();

 private:
  int32_t refusal() const;

  Caption title_{this, "Label_txtbiaoti", 20853};
  Child<eng::Text> content_{this, "Label_txtneirong"};
  Child<KToggle> refuseAll_{this, "Toggle_jujue"};
  Caption refuseAllLabel_{this, "Label_txtjujue", 20855};
  Child<KButton> refuse_{this, "Button_jujue", &GuildInvitePanel::OnClickRefuseBtn};
  Caption refuseLabel_{refuse_, "label", 20856};
  Child<KButton> agree_{this, "Button_tongyi", &GuildInvitePanel::OnClickAgreeBtn};
  Caption agreeLabel_{agree_, "label", 20857};
  Child<eng::Text> timeLeft_{this, "Label_txtshijian"};
  SecondsLeft untilAnswer_{this};
  Ref<PbInviteMessage> invitation_;
  int32_t reply_ = InviteReply::Refuse;
};

// The title that the guild's territory brings the player. Closing it claims the title, or says that he knows.
class GuildTerritoryTitleTips : public BasePanel {
  CLASS(GuildTerritoryTitleTips, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  void OnClickGetOrKnowBtn();

 private:
  void showTimeLeft(int32_t seconds) const;

  Child<eng::Text> territory_{this, "Label_txtlingdi"};
  View<TitleHolder> title_{this, "Container_chenghao"};
  Child<eng::Text> longText_{this, "Label_txtneirong0"}, shortText_{this, "Label_txtneirong1"};
  Child<eng::Text> fightForce_{this, "Label_txtzhanli"};
  Child<KButton> answer_{this, "Button_lingqu", &GuildTerritoryTitleTips::OnClickGetOrKnowBtn};
  Child<eng::Text> answerLabel_{answer_, "label"};
  Child<eng::Text> timeLeft_{this, "Label_txtshijian"};
  SecondsLeft untilClaimed_{this};
  Ref<PbAllianceTitle> news_;
};

}  // namespace ModuleGuild
