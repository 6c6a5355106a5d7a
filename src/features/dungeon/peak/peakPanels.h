/*
 * Declares the three panels of the peak of war and the reward cell that two of them use. The
 * panels find their widgets by path when they are built, and the buttons are bound to methods in
 * the same declarations. Filling is split up in each panel, so that a part can be refreshed alone.
 * The battle panel takes its block, name and folding from InstanceOverlay, while the other two
 * stand directly on BasePanel.
 */
#pragma once
#include "features/dungeon/overlays/InstanceOverlay.h"
#include "features/dungeon/results/ResultPanel.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/kit/lists/KScrollView.h"
#include "ui/widgets/input/pointerRelays.h"
#include "ui/widgets/SecondsLeft.h"

// The peak of war: an instance of several floors that is open at certain hours. Each floor wants so many kills.
namespace ModuleArena {

// Shows a reward by its kind. The entry and battle panels fill their rows with it; the result
// panel uses CopyResultRewardItem instead.
class PeekRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(PeekRewardItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> cell_{this, ""};
};

// Where it is entered. Opened with the function that leads here, whose argument is the daily that schedules it.
class PeekOfGodOfWarPanel : public BasePanel {
  CLASS(PeekOfGodOfWarPanel, BasePanel);
  // Serves twice: RefreshData lists the rewards of this instance, and OnClickEnter asks to enter
  // it.
  CONSTANT(int32_t, first_copy_instance_id, 7001);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshData();
  std::string GetOpenDesc(int32_t id) const;  // "Monday, Friday: 20:00-20:30"
  // The part of GetOpenDesc after the weekdays. Without a row or a start it still returns the
  // sentence, with both places empty.
  std::string GetOpenAndEndTimeDesc(int32_t id) const;
  void OnClickTips();
  // The cause may be null, and then the rules are hidden without looking at what was pressed.
  void OnDeselect(DeselectButton* button, eng::PointerEvent* cause);
  void OnClickEnter();

 private:
  // Members are built in the order of declaration, so a parent such as this has to stand before
  // the children that take it.
  Child<eng::Node> body_{this, "Container_bottom"};
  Caption rewardCaption_{body_, "Label_txtwupinjiangli", 53760};
  View<DeselectButton> rules_{body_, "Container_tips"};
  Caption rulesText_{rules_, "Label_txtmiaoshu", 53765};
  Child<KButton> rulesButton_{body_, "Button_sharedwenhao", &PeekOfGodOfWarPanel::OnClickTips};
  Child<KButton> enter_{body_, "Button_jinru", &PeekOfGodOfWarPanel::OnClickEnter};
  Caption enterCaption_{enter_, "label", 53761};
  Child<eng::Text> openTime_{body_, "Label_txthuodongshijian"};
  Child<KScrollView> window_{body_, "ScrollView_rewardList"};
  Child<KList> rewards_{window_, "mask/content"};
  View<PanelCloseButton> close_{this, "Container_top/Button_gunbi"};
};

// Over the world: the floor, the kills, and how long the hours still last.
class PeekOfGodOfWarBattlePanel : public ModuleCopy::InstanceOverlay {
  CLASS(PeekOfGodOfWarBattlePanel, ModuleCopy::InstanceOverlay);
  PeekOfGodOfWarBattlePanel() : InstanceOverlay("Container_bosslistview") {}
  void OnCreate() override;
  void OnEnable() override;
  void RefreshInfo() override;
  // Also runs by itself on PEEKOFGODOFWAR_REFRESH_SCORE, which leaves the countdown and the
  // rewards alone.
  void RefreshScore();
  void RefreshData();
  std::string GetTimeDesc(int64_t leaveSecond) const;

 private:
  Child<eng::Text> timeLeft_{block_, "Label_txtdaojishi"};
  Caption nextCaption_{block_, "Label_txtxiayiceng", 53771};
  Child<eng::Text> kills_{block_, "Label_txtjishashu"};
  Caption rewardCaption_{block_, "Label_txtcengshujiangli", 53773};
  Child<KScrollView> window_{block_, "ScrollView_rewardList"};
  Child<KList> rewards_{window_, "mask/content"};
  SecondsLeft untilEnd_{this};
};

// How far he has come. It closes by itself.
class PeekOfGodOfWarResultPanel : public BasePanel {
  CLASS(PeekOfGodOfWarResultPanel, BasePanel);
  CONSTANT(int32_t, FAIL, 0);
  // Only this value of is_win shows the title of victory; any other shows the one that the
  // challenge is over.
  CONSTANT(int32_t, SUCCESS, 1);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void RefreshData();
  void OnClosePanel();

 private:
  Child<eng::Node> body_{this, "Container_tiaozhanchenggong"};
  Child<KScrollView> window_{body_, "ScrollView_rewardList"};
  Child<KList> rewards_{window_, "mask/content"};
  Child<eng::Image> wonTitle_{body_, "Container_title/Image_tiaozhanchenggong"};
  Child<eng::Image> overTitle_{body_, "Container_title/Image_ttiaozhanjiesu"};
  Child<KButton> confirm_{body_, "Button_queding", &PeekOfGodOfWarResultPanel::OnClosePanel};
  Caption confirmCaption_{confirm_, "label", 10};
  Child<eng::Text> floor_{body_, "Label_txtzuigao"};
  Child<eng::Text> timeLeft_{body_, "Label_txttishi"};
  // Kept as a member so that OnShow can see whether it runs and OnClosePanel can stop it.
  SecondsLeft untilClosed_{this};
};

}  // namespace ModuleArena
