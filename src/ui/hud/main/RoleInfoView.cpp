/*
 * Fills the corner of the HUD with the player's portrait, level, hit points, fight force, buffs,
 * VIP level and fight mode. OnCreate prepares the number displays once, and OnEnable ties each
 * value to a small refresh method, so that a change touches only its own part. RefreshContent runs
 * all of them to bring the whole view up to date. The refresh methods read the current player
 * directly, so one has to exist before they are called. Under Global::isDevado the buffs, the VIP
 * display and the fight mode buttons stay hidden.
 */
#include "ui/hud/main/RoleInfoView.h"

#include "combat/buffs/BufferManager.h"
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/MainUIEvents.h"
#include "events/RoleInfoEvent.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/system/ParamCells.h"
#include "ui/hud/popups/ChangeFightModePanel.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace ModuleMainUI {

DESCRIBE(RoleInfoView)

void RoleInfoView::OnCreate() {
  constexpr int32_t kUpperCentre = 1;
  eng::Rectangle& hpText = hpText_.node().makeRect();
  hpText.at(hpText.at() - Vec2(0, 2));
  hpText_->align(kUpperCentre);
  // Clears whatever text the node came with, so that nothing is shown as hit points before
  // UpdateHp has run.
  hpText_->text("");
  fightForce_->Init("Container_shuzi", "Image_zhujiemianshuzi", readFightDigits());
  // The node holds only the models for the digits. They are read for Init in the line above, and
  // after that it needn't be seen.
  fightDigits_.show(false);
  buffs_->Init("Container_buffshuzi", "Image_buff");
  buffs_.show(!Global::isDevado);
  vip_->Init("Container_vipshuzi", "Image_vip");
  vip_.show(!Global::isDevado && SystemConfig::GetValueInCfg("IsHideMainUIVipButton") != "1");
}

// Collects the looks of the ten digit images in the order 0 to 9, so the place in the list is the
// digit itself: place 7 comes from Image_zhujiemianshuzi7. Changing the order of the loop would
// make the fight force show wrong numbers.
ImageNumberList::Digits RoleInfoView::readFightDigits() {
  const auto digits = make<List<Ref<ImageNumberData>>>();
  for (int32_t digit = 0; digit < 10; digit++)
    digits->items.push_back(
        hud::lookOf(*Handle(eng::findOrGrow<eng::Image>(*fightDigits_, fmt("Image_zhujiemianshuzi{0}", digit)))));
  return digits;
}

void RoleInfoView::OnEnable() {
  hud::watchPlayer(this, {"fight_force"}, &RoleInfoView::RefreshFightValue);
  hud::watchPlayer(this, {"fight_mode"}, &RoleInfoView::RefreshFightMode);
  listen(MainUIEvents::REFRESH_MAINUI_MAP_INFO, &RoleInfoView::RefreshFightMode);  // some maps have their own button
  hud::watchPlayer(this, {"level"}, &RoleInfoView::RefreshLevel);
  hud::watchPlayer(this, {"vip_right_level"}, &RoleInfoView::RefreshVip);
  // Two properties share one handler, because the bar and the text both need the current and the
  // greatest value together.
  hud::watchPlayer(this, {"cur_hp", "max_hp"}, &RoleInfoView::UpdateHp);
  listen(MainUIEvents::REFRESH_UI_BUFF_COUNT, &RoleInfoView::RefreshBuffValue);
  listen(RoleInfoEvent::DRESS_UP_PUT_ON, &RoleInfoView::showPortrait);
}

void RoleInfoView::RefreshContent() {
  SCRIPTED(RefreshContent);
  RefreshFightValue();
  RefreshBuffValue();
  RefreshVip();
  RefreshLevel();
  RefreshFightMode();
  UpdateHp();
  showPortrait();
  currency_->RefreshContent();
}

void RoleInfoView::showPortrait() { portrait_->SetIcon(PlayerLook::of(*PlayerAvatar::Player()).portrait()); }

void RoleInfoView::RefreshFightValue() {
  SCRIPTED(RefreshFightValue);
  fightForce_->Refresh(PlayerAvatar::Player()->fight_force);
}

void RoleInfoView::RefreshBuffValue() {
  SCRIPTED(RefreshBuffValue);
  // Without a buffer manager nothing is refreshed, and the count shown last stays.
  if (const auto buffs = PlayerAvatar::Player()->bufferManager)
    buffs_->Refresh(int32_t(buffs->showBufferSubjectList()->size()));
}

void RoleInfoView::RefreshVip() {
  SCRIPTED(RefreshVip);
  vip_->Refresh(PlayerAvatar::Player()->vip_right_level());
}

void RoleInfoView::RefreshLevel() {
  SCRIPTED(RefreshLevel);
  level_.show(PlayerAvatar::Player()->level());
}

void RoleInfoView::UpdateHp() {
  SCRIPTED(UpdateHp);
  const Ref<PlayerAvatar> player = PlayerAvatar::Player();
  hp_->Value(hud::fraction(player->cur_hp, player->max_hp));
  hpText_->text(hud::hitPointsText(player->cur_hp, player->max_hp));
}

void RoleInfoView::RefreshFightMode() {
  SCRIPTED(RefreshFightMode);
  const auto mode = int32_t(PlayerAvatar::Player()->fight_mode);
  // At most one of the five flags is true. A mode that isn't among them gives five times false,
  // which hides all the buttons.
  SetBtnVisible(mode == FIGHT_MODE::FIGHT_MODE_PEACE, mode == FIGHT_MODE::FIGHT_MODE_FORCE,
                mode == FIGHT_MODE::FIGHT_MODE_ALL, mode == FIGHT_MODE::FIGHT_MODE_BATTLE,
                mode == FIGHT_MODE::FIGHT_CROSS_SERVER);
}

// Two kinds of map have a name of their own for the peaceful mode.
void RoleInfoView::SetBtnVisible(bool peace, bool force, bool all, bool battle, bool crossServer) {
  SCRIPTED(SetBtnVisible, peace, force, all, battle, crossServer);
  const GameSceneManager& scenes = *GameSceneManager::GetInstance();
  const bool isOffered = !Global::isDevado;
  // The battle team is tested first and so wins if both kinds of map should apply. On any other
  // map the usual peace button is taken.
  const Child<KButton>* peaceful = scenes.IsInBattleTeam()        ? &battleTeam_
                                   : scenes.IsInCrossServerCamp() ? &camp_
                                                                  : &peace_;
  // All three are set each time, so the button of the map he has left goes away. In a cross-server
  // camp peace shows camp_ and hides the other two; in any other mode all three are hidden.
  for (const Child<KButton>* button : {&peace_, &battleTeam_, &camp_})
    button->show(isOffered && peace && button == peaceful);
  force_.show(isOffered && force);
  all_.show(isOffered && all);
  battle_.show(isOffered && battle);
  crossServer_.show(isOffered && crossServer);
}

void RoleInfoView::OnClickHeadIcon() {
  SCRIPTED(OnClickHeadIcon);
  ExtensionUtil::Show(PanelName::RoleInfo, GameData::function_helper::GetFunction(46));
}

void RoleInfoView::OnClickFightModeBtn() {
  SCRIPTED(OnClickFightModeBtn);
  ExtensionUtil::Show(PanelName::ChangeFightMode);
}

void RoleInfoView::ShowBuffPanel() {
  SCRIPTED(ShowBuffPanel);
  const auto buffs = PlayerAvatar::Player()->bufferManager;
  // With no buffs a press does nothing, so the panel isn't opened from here with an empty list.
  if (buffs && buffs->showBufferSubjectList()->size() > 0) ExtensionUtil::Show(PanelName::Buff);
}

void RoleInfoView::OnClickVip() {
  SCRIPTED(OnClickVip);
  using GameData::function_helper;
  const auto vip = function_helper::GetFunction(101);
  if (function_helper::IsOpen(vip, false, false))
    function_helper::Navigate(vip, nullptr);
  else
    function_helper::CheckFunctionLimit(vip, true);
}

// The image is dereferenced at once, so the caller must not pass null.
void RoleInfoView::ChangeImageType(eng::Image* image) {
  SCRIPTED(ChangeImageType, image);
  hud::fillFromLeft(*image);
}

}  // namespace ModuleMainUI
