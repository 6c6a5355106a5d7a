/*
 * Declares the arena's main panel and the item that shows one opponent in its list. The choice is
 * kept in _selectedChallenger until another choice, a new list or a result replaces or clears it,
 * and the buttons open views that the panel holds as members. Parts that lie inside another node
 * are declared after it, since they are constructed with it as their parent.
 */
#pragma once
#include "features/arena/arenaViews.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"

namespace ModuleArena {

class ArenaPlayerItem : public ItemOf<Ref<PbArenaInfo>> {
  CLASS(ArenaPlayerItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { selection_.show(selected); }

 private:
  Child<eng::Image> selection_{this, "Image_xuanzhongzhancai"};
  View<ModelComponent> model_{this, "Container_modle"};
  Child<eng::Text> name_{this, "Label_txtwanjiamingzi"};
  Child<eng::Text> force_{this, "Label_txtzhanlishuzi"};
  Child<eng::Node> place_{this, "Container_paiming"};
  Child<eng::Image> before_{place_, "Image_tdi"}, behind_{place_, "Image_tming"};  // the number stands between them
  View<ArtNumberList> number_{place_, "List_paiming"};
};

// Opponents, of whom the player challenges one.
class ArenaPanel : public BasePanel {
  CLASS(ArenaPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void EnableCanvas() override;
  void DisableCanvas() override;

  void UpdateMyBattle();
  // Redraws list, count and place together. The list and the count have narrower events of their
  // own, while the force follows the player's fight_force.
  void UpdateArenaInfo();
  void UpdatePlayerList();
  void UpdateChallengeTime();
  void UpdateMyRank();
  void UpdateChallengeResult(const Ref<PbArenaChallengeResp>& result);
  void OnSelectedPlayerChanged(KList* list, int32_t index);
  void OnClickHonorMallBtn();
  void OnClickRankAwardBtn();
  void OnClickBuyTimeBtn();
  void OnClickChangePlayerBtn();
  void OnClickChallengeBtn();

 private:
  // Sets the refresh button and its label from _clickRefreshTime, both when the panel is enabled
  // and after an accepted click.
  void showPause();

  // Null while nobody is chosen; OnClickChallengeBtn then shows a tip instead of the battle view.
  // Whatever refills the list must clear it.
  Ref<PbArenaInfo> _selectedChallenger;
  // In seconds of the server's clock. The 0 at the start lies in the past, so the first click goes
  // through.
  uint32_t _clickRefreshTime = 0;  // from then on he may ask for other opponents
  Vec3 listAt_;  // where the template has it

  View<ArenaBattleView> battle_{this, "Container_duijuejiemian"};
  View<ArenaBattleResultView> result_{this, "Container_jiesuan"};
  View<ArenaRankAwardView> rankRewards_{this, "Container_paimingjiangli"};
  Child<eng::Node> body_{this, "Container_qingyunduijue"};
  View<ArenaBuyTimesViewcs> purchase_{body_, "Container_goumaicishu"};
  Child<KScrollView> window_{body_, "ScrollView_duijueliebiao"};
  Child<KList> opponents_{
      window_, "mask/content", {.columns = 2, .gapBelow = 30, .gapBeside = 60}, &ArenaPanel::OnSelectedPlayerChanged};

  Child<eng::Node> info_{body_, "Container_xinxi"};
  Child<KButton> mall_{info_, "Button_rongyushangdian", &ArenaPanel::OnClickHonorMallBtn};
  Child<KButton> rewards_{info_, "Button_paihangjiangli", &ArenaPanel::OnClickRankAwardBtn};
  Child<eng::Text> myPlace_{info_, "Label_txtwodepaiming"};
  Child<eng::Text> myForce_{info_, "Container_wodezhanli/Label_txtzhanlishuzi"};
  Child<eng::Text> challengesLeft_{info_, "Label_txttiaozhancishu"};
  Child<KButton> buy_{info_, "Button_sharedjia", &ArenaPanel::OnClickBuyTimeBtn};
  Child<KButton> change_{info_, "Button_huanyipi", &ArenaPanel::OnClickChangePlayerBtn};
  Child<eng::Text> changeLabel_{change_, "label"};
  Child<KButton> challenge_{info_, "Button_tiaozhan", &ArenaPanel::OnClickChallengeBtn};
  Caption challengeCaption_{challenge_, "label", 53109};
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
  // Its handlers write to change_ and changeLabel_. Being declared after them, it is destroyed
  // before them.
  SecondsLeft untilChange_{this};
};

}  // namespace ModuleArena
