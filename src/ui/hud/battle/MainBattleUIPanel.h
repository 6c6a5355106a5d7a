/*
 * Declares a panel that gathers separate parts of the battle display, each with its own nodes,
 * state and refresh methods. OnShow subscribes to the events and fills the parts in, timers and
 * update keep the bars and clocks moving, and OnClose stops the boss effect and drops a pick-up
 * that is under way.
 */
#pragma once
#include "ui/hud/hudBasics.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleMainUI {

// Beside the main panel: the red pulse of low health, the bar of a pick-up, the wait for a revival, and what only some
// kinds of dungeon show.
class MainBattleUIPanel : public BasePanel {
  CLASS(MainBattleUIPanel, BasePanel);
  STATIC_FIELD(bool, Optimized, true);  // the red picture is switched off while it isn't seen
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnClose() override;
  // Does work only while pulsesFrom_ is set; the other parts run on timers.
  void update() override;
  void RefreshExpSpeed(int64_t exp);  // scripts may supply it

  // ---- A fifth of his health, or less
  void LittleBloodEffect();
  void StartEffect();
  // Gives the start state as well: OnCreate calls it.
  void ResetLittleBloodEffect();

  // ---- A drop that takes time to pick up
  void ShowPinkingItemReadBar(uint32_t dropItemId);
  // If the id is no known drop, the length of the last bar stays.
  void SetReadBarTotalTime(uint32_t dropItemId);
  // Reached when the bar is full; a drop that has gone by then is treated as a break.
  void DoingAfterReadBar();
  // Does nothing while no bar runs. A drop that is gone is reported to the server even when
  // sendtoserver is false.
  void BreakShowPinkingItemReadBar(bool sendtoserver);
  void ResetTimer();
  // Leaves the player's is_in_read_bar alone: the ends of a pick-up reset that themselves.
  void ResetData();

  // ---- The wait for a revival. The scripts start it.
  void RefreshReviveCountDown(bool show);
  // Counts down from secondsToWait_, which RefreshReviveCountDown sets first.
  void SetWaitCountDown();
  void ResetWaitTimer();
  void SetLast();

  // ---- Dungeons (MainBattleUIPanel.dungeons.cpp)
  void RefreshInfo();
  void CopyCountDown();
  void RefreshCopyStar();
  void RefreshStar(int32_t stars);
  void RefreshInspireAndEfficienty();
  void RefreshInspire();
  void RefreshEfficiency();
  void RefreshShenShou();
  void RefreshShenShouNum();
  void RefreshBtnVisible();
  void RefreshYuanGuJinYu();
  void RefreshAncientForbidFieldNum();
  void RefreshGuard();
  // cell is the place in the bag that changed; bags other than the item bag are passed over.
  void GuardAction(int32_t bagType, uint32_t cell);
  void RefreshChallengeBoss();

 private:
  void advancePickUp();
  void countWait();
  void prepareDungeonParts();
  void listenForDungeons();
  void restartClocks();
  void showTimeLeft();
  void showStarTime();
  void showDropCounts();
  void openInspire();
  void openEfficiency();
  void huntFirstDrop() { huntDrop(true); }
  void huntSecondDrop() { huntDrop(false); }
  // Walks to the nearest drop of that kind, on the island and in the ancient field alike.
  void huntDrop(bool isFirstKind);
  void onExpGuard();
  void onDamageGuard();
  // idsParameter names the list of item ids, tipWithout the text for a bag that holds none of
  // them.
  void wearGuard(KButton& button, int32_t idsParameter, int32_t tipWithout);

  // Members are built in the order they stand, and many are given their parent here, so a group
  // has to stand above what it holds.
  Child<eng::Image> lowHealth_{this, "ScaleImage_littlehp"};
  // Real time in seconds at which the pulse began; empty while there is none.
  std::optional<double> pulsesFrom_;

  Child<eng::Node> pickUp_{this, "Container_shiquzhong"};
  Child<KProgressBar> pickUpBar_{pickUp_, "ProgressBar_hp"};
  // 0 while no bar runs. DropItemManager's dropOfBar is set and cleared along with it.
  uint32_t dropId_ = 0;
  // The length of the bar and how much of it has passed, both in milliseconds.
  int32_t pickUpMs_ = 2000, pickedMs_ = 0;

  Child<eng::Node> wait_{this, "Container_wait"};
  View<ArtisticNumberList> waitSeconds_{wait_, "Container_num"};
  // While the wait counts, this is the next number to be shown, one less than the one on the
  // screen.
  int32_t secondsToWait_ = 0;

  Child<eng::Node> expSpeed_{this, "Container_jingyanfen"};
  Child<eng::Node> timeLeft_{this, "Container_fubenjiesushijian"};
  Caption timeCaption_{timeLeft_, "Label_txtjiesushijian", 53015};
  View<ArtisticNumberList> minutes_{timeLeft_, "Container_num2"};
  View<ArtisticNumberList> seconds_{timeLeft_, "Container_num1"};

  Child<eng::Node> stars_{this, "Container_xingji"};
  Child<eng::Text> starTime_{stars_, "Label_txtshijian"};
  Child<eng::Node> oneStar_{stars_, "Container_onestar"};
  Child<eng::Node> twoStars_{stars_, "Container_twostar"};
  Child<eng::Node> threeStars_{stars_, "Container_threestar"};
  int64_t starEndsAt_ = 0;  // by the server's clock
  // Id of the text that the time left is put into.
  int32_t starText_ = 0;

  Child<eng::Node> efficiency_{this, "Container_xiaolv"};
  View<KDummyButton> efficiencyIcon_{efficiency_, "Image_xiaolvicon", &Self::openEfficiency};
  Child<eng::Node> efficiencyHint_{efficiency_, "Container_xiaolvcon"};
  Caption efficiencyCaption_{efficiencyHint_, "Label_txtxiaolv", 53031};
  Child<eng::Node> inspire_{this, "Container_guwu"};
  View<KDummyButton> inspireIcon_{inspire_, "Image_guwuicon", &Self::openInspire};
  Child<eng::Node> inspireHint_{inspire_, "Container_guwucon"};
  Caption inspireCaption_{inspireHint_, "Label_txtguwu", 53030};

  Child<eng::Node> island_{this, "Container_shenshou"};
  View<KDummyButton> islandFirst_{island_, "Container_shenshouzhencang", &Self::huntFirstDrop};
  View<KDummyButton> islandSecond_{island_, "Container_shenshoumibao", &Self::huntSecondDrop};
  // First kind, then second: showFreshDrops goes by this order.
  Child<eng::Text> islandCounts_[2]{{islandFirst_, "Label_txtshijian"}, {islandSecond_, "Label_txtshijian"}};
  Child<eng::Node> ancientField_{this, "Container_shenyu"};
  // The same handlers as on the island; huntedItem tells the two places apart by the map.
  View<KDummyButton> ancientFirst_{ancientField_, "Container_shenyuzhencang", &Self::huntFirstDrop};
  View<KDummyButton> ancientSecond_{ancientField_, "Container_shenyumibao", &Self::huntSecondDrop};
  Child<eng::Text> ancientCounts_[2]{{ancientFirst_, "Label_txtshijian"}, {ancientSecond_, "Label_txtshijian"}};

  Child<KButton> expGuard_{this, "Button_jingyanshouhu", &Self::onExpGuard};
  // Gives way to expGuard_: RefreshGuard shows it only while that one is hidden.
  Child<KButton> damageGuard_{this, "Button_mianshangshouhu", &Self::onDamageGuard};
  Child<eng::Node> bossComing_{this, "Container_tiaozhanboss"};
  Child<eng::Image> bossPicture_{bossComing_, "Image_BOSSlaixi"};
  View<KParticle> bossEffect_{bossComing_, "fx_ui_bosslaixi"};
};

}  // namespace ModuleMainUI
