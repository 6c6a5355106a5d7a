/*
 * Binds the player's corner of the HUD to its widgets. The member initialisers look nodes up by
 * path, and those that take taps name their handler in the same place, so a node renamed in the
 * template must be renamed here too. The Refresh methods and UpdateHp each redraw one part, which
 * lets a change of health leave the portrait or the money alone.
 */
#pragma once
#include "ui/hud/main/indicators.h"
#include "ui/hud/main/VipItem.h"
#include "ui/widgets/people/PlayerHead.h"

namespace ModuleMainUI {

// The player in a corner of the HUD: portrait, level, health, fight force, buffs, money and fight mode.
class RoleInfoView : public KContainer {
  CLASS(RoleInfoView, KContainer);
  void RefreshContent();
  void RefreshFightValue();
  void RefreshBuffValue();
  void RefreshVip();
  void RefreshLevel();
  void RefreshFightMode();
  void UpdateHp();
  void SetBtnVisible(bool peace, bool force, bool all, bool battle, bool crossServer);
  void OnClickHeadIcon();
  void OnClickFightModeBtn();
  void ShowBuffPanel();
  void OnClickVip();
  void ChangeImageType(eng::Image* image);

  void OnCreate() override;
  void OnEnable() override;

 private:
  ImageNumberList::Digits readFightDigits();
  void showPortrait();

  View<IconContainer> portrait_{this, "Container_icon"};
  View<KDummyButton> portraitButton_{this, "Image_touxianggai", &RoleInfoView::OnClickHeadIcon};
  LevelLabel level_{this,
                    {.level = "Container_dengji/Label_txtdengji",
                     .peakIcon = "Container_dengji/Container_dianfengicon",
                     .peak = "Container_dengji/Label_txtdengjiValue",
                     .text = 3002}};
  Child<KProgressBar> hp_{this, "ProgressBar_hp"};
  // Looked up below hp_, not below the view. Members are initialised in order of declaration, so
  // hp_ has to stay above it; fightDigits_ depends on fightForce_ in the same way.
  Child<eng::Text> hpText_{hp_, "txtxueliang"};
  View<PlayerCurrencyView> currency_{this, "Container_currency"};
  View<ImageNumberList> fightForce_{this, "Container_zhandouli"};
  Child<eng::Node> fightDigits_{fightForce_, "Container_templateGo"};
  View<ArtisticNumberList> buffs_{this, "Container_buff"};
  // Shares its node with buffs_: one view draws the numbers, the other takes the tap. vip_ and
  // vipButton_ are paired alike.
  View<KDummyButton> buffsButton_{this, "Container_buff", &RoleInfoView::ShowBuffPanel};
  View<VipItem> vip_{this, "Container_vip"};
  View<KDummyButton> vipButton_{this, "Container_vip", &RoleInfoView::OnClickVip};

  // The fight mode buttons share one handler, so a tap on whichever is showing ends in
  // OnClickFightModeBtn.
  Child<KButton> peace_{this, "Button_heping", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> battleTeam_{this, "Button_jingji", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> camp_{this, "Button_zhenying", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> force_{this, "Button_qiangzhi", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> all_{this, "Button_quanti", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> battle_{this, "Button_zhanchang", &RoleInfoView::OnClickFightModeBtn};
  Child<KButton> crossServer_{this, "Button_kuafu", &RoleInfoView::OnClickFightModeBtn};
};

}  // namespace ModuleMainUI
