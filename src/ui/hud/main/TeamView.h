#pragma once
#include "features/social/TeamData.h"
#include "ui/hud/hudBasics.h"

namespace ModuleMainUI {

// A team mate's head and name, or the button that finds one.
class TeamItem : public KContainer {
  CLASS(TeamItem, KContainer);
  void SetTeammate(const Ref<PbTeamMember>& member);  // none: the button
  void OnAddTeam();
  void OnClickIcon();

 private:
  Child<KButton> add_{this, "Button_zudui", &TeamItem::OnAddTeam};
  View<KDummyButton> mate_{this, "Container_duiwutouxiang", &TeamItem::OnClickIcon};
  View<IconContainer> head_{mate_, "Container_touxiang"};
  Child<eng::Text> name_{mate_, "Label_txtwanjiamingzi"};
  std::optional<Vec3> namePlace_;  // as the template has it
};

// The first three team mates.
class TeamView : public KContainer {
  CLASS(TeamView, KContainer);
  void SetTeamInfo();
  void OnEnable() override;

 private:
  View<TeamItem> slots_[3]{{this, "Container_team1"}, {this, "Container_team2"}, {this, "Container_team3"}};
};

}  // namespace ModuleMainUI
