/*
 * Lays out the page of the artisan's trial in two halves, the player's progress with its reward on
 * top and the terms with the buttons below. OnShow registers what keeps the page current and then
 * calls SetData, which fills both halves.
 */
#pragma once
#include "features/dungeon/hall/HallFunction.h"
#include "ui/dialogs/hostPanels.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleCopy {

// The artisan's trial, a climb through floors. The highest floor that the player has passed decides where his next run
// begins.
class ArtisanGodPanel : public HostedPage {
  CLASS(ArtisanGodPanel, HostedPage);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  // Reads the floor from CopyData and takes no argument, so that it can serve both SetData and the
  // event.
  void RefreshMaxLevel();
  void OnClickQuestion();
  void OnClickEnter();
  void OnClickCreateTeam();
  void OnClickCheckReward();

 private:
  // Redraws the two texts that do not depend on the floor: the VIP bonus and the opening level.
  void showTerms();

  Child<eng::Node> top_{this, "Container_danrenfuben/Container_huoqufangshi"};
  Child<eng::Text> highestFloor_{top_, "Label_txtzuigaotongguan"};
  Child<eng::Text> startFloor_{top_, "Label_txtduiyingqishi"};
  Child<eng::Text> vipBonus_{top_, "Label_txtdangqianjiangli"};
  Caption rewardTitle_{top_, "Label_txtlingyujiangli", 67007};
  View<ItemGrid> reward_{top_, "Container_wupin"};
  Child<KButton> allRewards_{top_, "Button_cahkanjiangli", &ArtisanGodPanel::OnClickCheckReward};
  Caption allRewardsLabel_{allRewards_, "label", 57309};

  Child<eng::Node> details_{this, "Container_danrenfuben/Container_xiangqing"};
  Child<eng::Text> level_{details_, "Label_txtdengjixianzhi"};
  Caption description_{details_, "Label_txthuodongshuoming", 67009};
  Child<KButton> rules_{details_, "Button_sharedwenhao", &ArtisanGodPanel::OnClickQuestion};
  Child<KButton> enter_{details_, "Button_kaishitiaozhan", &ArtisanGodPanel::OnClickEnter};
  Caption enterLabel_{enter_, "label", 67011};
  Child<KButton> createTeam_{details_, "Button_saodangfuben", &ArtisanGodPanel::OnClickCreateTeam};
  Caption createTeamLabel_{createTeam_, "label", 67010};
};

}  // namespace ModuleCopy
