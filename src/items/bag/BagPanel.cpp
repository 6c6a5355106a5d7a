/*
 * Fills the inventory panel and keeps its parts in step with the canvas. OnShow writes the texts
 * that depend on the player's alliance and marriage, while EnableCanvas and DisableCanvas redraw
 * the cells and show or hide the figure and the worn pieces. The bonus tip appears on a bag event
 * and goes when the canvas is disabled. The button view decides for itself whether devouring is on
 * offer.
 */
#include "items/bag/BagPanel.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "events/BagEvents.h"
#include "features/marriage/MarryData.h"
#include "kernel/Method.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleBag {

DESCRIBE(BagCurrencyView, BagButtonView, BagPanel)

void BagCurrencyView::RefreshContent() {
  // The numbers don't follow the order of the containers: the second takes 3 and the third 2.
  SCRIPTED(RefreshContent);
  gold_->SetInfo(1);
  boundDiamonds_->SetInfo(3);
  diamonds_->SetInfo(2);
}

// ---- the buttons

void BagButtonView::OnEnable() {
  watchPlayer(*this, "level", bind(this, &BagButtonView::UpdateOneKeyDevourButtonVisible));
  UpdateOneKeyDevourButtonVisible();
}

// Needs both a character outside a season and the level named by the parameter: were its text
// "60", level 59 would hide the button and 60 show it.
void BagButtonView::UpdateOneKeyDevourButtonVisible() {
  SCRIPTED(UpdateOneKeyDevourButtonVisible);
  constexpr int32_t kOpenLevelParam = 1156;
  devour_.show(!GameOfTheSeasonManager::IsInSeason() &&
               PlayerAvatar::Player()->level() >=
                   parse<int32_t>(GameData::global_params_helper::GetGlobalParam(kOpenLevelParam)));
}

void BagButtonView::OneKeyDevourClick() {
  SCRIPTED(OneKeyDevourClick);
  constexpr int32_t kPet = 1;
  ExtensionUtil::Show(PanelName::PetEquipmentDevour, kPet);
}

// ---- the panel

void BagPanel::OnCreate() { close_->setFeature(kInventoryFunction); }

void BagPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  listen(BagEvents::ShowAttri, &BagPanel::OnShowAttriTip);
  RefreshAllianceInfo();
  RefreshFereInfo();
  BasePanel::OnShow(data);
}

void BagPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  BasePanel::EnableCanvas();
  grid_->RefreshGrid(true);
  figure_->ShowModel();
  worn_.show(true);
}

void BagPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  figure_->HideModel();
  BasePanel::DisableCanvas();
  // Otherwise a tip left open would still be there when the canvas comes back.
  bonusTip_.show(false);
  worn_.show(false);
}

void BagPanel::freshRoleName() {
  SCRIPTED(freshRoleName);
  info_->freshRoleName();
}

void BagPanel::OnShowAttriTip(const Ref<BagAttriTipsWrapper>& wrapper) {
  SCRIPTED(OnShowAttriTip, wrapper);
  bonusTip_.show(true);
  bonusTip_->Show(wrapper);
}

void BagPanel::RefreshAllianceInfo() {
  SCRIPTED(RefreshAllianceInfo);
  constexpr int32_t kGuildText = 12014, kSeasonText = 300701;
  const auto player = PlayerAvatar::Player();
  const bool isMember = player->alliance_state == 1;
  // For a player without an alliance the text is hidden and left as it was.
  alliance_.show(isMember);
  if (isMember)
    alliance_->text(ExtensionUtil::ToLanguage(GameOfTheSeasonManager::IsInSeason() ? kSeasonText : kGuildText) +
                    player->alliance_name);
}

void BagPanel::RefreshFereInfo() {
  SCRIPTED(RefreshFereInfo);
  constexpr int32_t kMarriedToText = 55019;
  const bool isMarried = ofPlayer<MarryData>()->IsMarried();
  spouse_.show(isMarried);
  if (isMarried) spouse_->text(ExtensionUtil::ToLanguage(kMarriedToText, PlayerAvatar::Player()->fere_name));
}

}  // namespace ModuleBag
