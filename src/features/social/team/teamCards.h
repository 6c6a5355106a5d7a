#pragma once
#include "features/social/TeamData.h"
#include "ui/kit/kit.h"
#include "ui/widgets/lists/Pressed.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleTeam {

// What the cards of a team share. Who bears the player's name counts as the player; a mysterious one shows little.
bool isPlayerHimself(PbTeamMember& member);
bool isMysterious(PbTeamMember& member);
std::string shownNameOf(PbTeamMember& member);

// The card of a member: where he is, and the buttons that let him go.
class TeamTeammateItem : public ItemOf<Ref<PbTeamMember>> {
  CLASS(TeamTeammateItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void OnTeamStateChange();
  void OnClickIcon();
  void OnKickOff();
  void OnLeaveTeam();

 private:
  View<PlayerHead> head_{this, ""};
  View<KDummyButton> _iconBtn{this, "Image_touxianggai", &TeamTeammateItem::OnClickIcon};
  Child<eng::Text> _nameTxt{this, "Label_txtwanjiamingziqigezi"};
  LevelLabel level_{this,
                    {.level = "Label_txtdengji",
                     .peakIcon = "Container_dengji/Container_dengjibg",
                     .peak = "Container_dengji/Label_txtdengjiValue"}};
  Caption _locationNearTxt{this, "Label_txtfujin", 200058};
  Caption _locationFarTxt{this, "Label_txtyuanli", 200059};
  Child<KButton> _kickOffBtn{this, "Button_tuichuduiwu", &TeamTeammateItem::OnKickOff};
  Caption kickOffLabel_{_kickOffBtn, "label", 23018};
  Child<KButton> _leaveTeamBtn{this, "Button_tichuduiwu", &TeamTeammateItem::OnLeaveTeam};
  Caption leaveLabel_{_leaveTeamBtn, "label", 23017};
};

// The card of somebody who can be invited. The menu about him opens at his head.
class TeamInviteItem : public ItemOf<Ref<PbTeamMember>> {
  CLASS(TeamInviteItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnClickIcon();
  Pressed<Ref<PbTeamMember>> pressed{[this] { return record(); }};

 private:
  View<PlayerHead> head_{this, "Container_touxiang"};
  View<KDummyButton> _iconBtn{this, "Container_touxiang/Image_touxianggai", &TeamInviteItem::OnClickIcon};
  Child<eng::Text> _nameTxt{this, "Label_txtwanjiamingziqigezi"};
  LevelLabel level_{this,
                    {.level = "Label_txtdengji",
                     .peakIcon = "Container_dengji/Container_dengjibg",
                     .peak = "Container_dengji/Label_txtdengji"}};
};

// A player who wants to join the team, or a team that wants the player.
class TeamApplyItem : public KListItemBase {
  CLASS(TeamApplyItem, KListItemBase);
  // Another one has come under his finger: the second of a double tap isn't meant for him.
  void OnCreate() override { node().renewed = false; }
  void Refresh() override;
  void OnClickPingbi();
  void OnClickReject();
  void OnClickAgree();

 private:
  void keepRecord(const Value& data) override;
  Value keptRecord() const override { return _member; }
  void show(PbTeamMember* player) const;  // none: without name and level

  Child<eng::Text> _nameTxt{this, "Label_txtmiaoshu2"};
  LevelLabel level_{this,
                    {.level = "Label_txtdengji",
                     .peakIcon = "Container_dengji/Container_dengjibg",
                     .peak = "Container_dengji/Label_txtdengji"}};
  Child<KButton> _pingbiBtn{this, "Button_chacha", &TeamApplyItem::OnClickPingbi};
  Child<KButton> _rejectBtn{this, "Button_jujue", &TeamApplyItem::OnClickReject};
  Caption rejectLabel_{_rejectBtn, "label", 23002};
  Child<KButton> _agreeBtn{this, "Button_tongyi", &TeamApplyItem::OnClickAgree};
  Caption agreeLabel_{_agreeBtn, "label", 23001};
  Ref<PbTeamMember> _member;  // one of the two is none
  Ref<PbTeamInfo> _teamInfo;
};

// A member before a dungeon: his head appears when he is ready.
class TeamConfirmItem : public KContainer {
  CLASS(TeamConfirmItem, KContainer);
  void SetMember(const Ref<PbTeamMember>& member);  // none: an empty place

 private:
  Child<eng::Text> _nameTxt{this, "Label_txtwanjiamingziqigezi"};
  Child<eng::Node> _emptyImg{this, "Image_wenhaotouxiang"};
  View<PlayerHead> head_{this, "Container_touxiang"};
};

}  // namespace ModuleTeam
