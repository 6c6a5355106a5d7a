/*
 * Lays out the two battle overlays as members bound to named nodes below block_. The treasure
 * overlay builds on FightOverlay and adds waves and monsters; the hegemony overlay builds on the
 * plainer InstanceOverlay and so keeps its own rows for territories, players and the player
 * himself. Members are built in the order of their declaration, so a node must stand above those
 * that name it as their parent.
 */
#pragma once
#include "features/guild/activities/guildOverlays.h"

// What lies over the world while guilds fight about their territories.
namespace ModuleManor {

class ManorTreasureBattlePanel : public ModuleGuild::FightOverlay {
  CLASS(ManorTreasureBattlePanel, ModuleGuild::FightOverlay);
  // The last path is the label that rewardsText_ writes on as well.
  ManorTreasureBattlePanel() : FightOverlay("Container_lingdiduobao", 54100, "Label_txtchakanpaimingjiangli") {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshWeaves();
  void RefreshMonsterNum();

 private:
  Caption progress_{block_, "Label_txtdangqianjindu", 57268}, ranking_{block_, "Label_txtshanghaipaiming", 57273};
  Caption own_{block_, "Label_txtwodepaiming", 57276}, rewardsText_{block_, "Label_txtchakanpaimingjiangli", 57279};
  Caption wavesCaption_{block_, "Container_weave/Label_txtwanjiamingzi", 57269},
      monstersCaption_{block_, "Container_monster/Label_txtwanjiamingzi", 57271};
  // Both containers have a label of the same name, so the path must include the container.
  Child<eng::Text> waves_{block_, "Container_weave/Label_txtshuling"},
      monsters_{block_, "Container_monster/Label_txtshuling"};
};

// Here the territories are ranked, and the players by their scores.
class ManorHegemonyBattlePanel : public ModuleCopy::InstanceOverlay {
  CLASS(ManorHegemonyBattlePanel, ModuleCopy::InstanceOverlay);
  ManorHegemonyBattlePanel() : InstanceOverlay("Container_lingdizhengba") {}
  void OnEnable() override;
  void RefreshInfo() override;
  void RefreshMyRankInfo();
  void RefreshTopRankInfo();
  void RefreshManorRankInfo();
  void ShowCheckRankList();

 private:
  Caption ranking_{block_, "Label_txtshanghaipaiming", 57288};
  // The refresh loops over the size of this array, so its length alone decides how many
  // territories are listed.
  RankRow territories_[3]{{block_, "Container_shuchu0"}, {block_, "Container_shuchu1"}, {block_, "Container_shuchu2"}};
  Child<eng::Node> people_{block_, "Container_gerenjifenpaiming"};
  Caption peopleCaption_{people_, "Label_txtgerenjifenpaiming", 57291}, own_{people_, "Label_txtwodepaiming", 57276};
  RankRow players_[6]{{people_, "Container_paiming0"}, {people_, "Container_paiming1"},
                      {people_, "Container_paiming2"}, {people_, "Container_paiming3"},
                      {people_, "Container_paiming4"}, {people_, "Container_paiming5"}};
  // Filled from the player's own rank and score, so he sees them even when he is not among the six
  // above.
  RankRow ownRow_{people_, "Container_wodepaiming"};
  Caption rewardsText_{people_, "Label_txtchakanpaimingjiangli", 57294};
  // The label of rewardsText_ is bound a second time, here as a button.
  View<KButton> rewards_{people_, "Label_txtchakanpaimingjiangli", &ManorHegemonyBattlePanel::ShowCheckRankList};
};

}  // namespace ModuleManor
