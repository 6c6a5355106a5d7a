/*
 * Shows the details of the selected title and lets the player put it on or take it off. A
 * selection arrives as an event at SetTitleId, which stores the id and the state that TitleData
 * gives for it; the refresh methods then work from these two fields. Later events about the same
 * title go through UpdateTitleState. The buttons only send requests through TitleManager, and the
 * display changes when events come back.
 */
#include "features/character/titles/TitleDetailView.h"

#include "core/ExtensionUtil.h"
#include "core/fight_attri_config.h"
#include "core/time/TessikTimeUtil.h"
#include "events/TitleEvents.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "items/itemRules.h"
#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/social/titleHelpers.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleRoleInfo {

using GameData::title_helper;

DESCRIBE(TitleDetailView)

int32_t wornTitle() { return trunc32(PlayerAvatar::Player()->GetAttribute(fight_attri_config::title_id)); }

void TitleDetailView::OnCreate() { info_->getOrAdd<ReorderUISortingOrder>(); }

void TitleDetailView::OnEnable() {
  listen(TitleEvents::TITLE_CLEAR_UI_MODEL, &TitleDetailView::UpdateModelState);
  listen(TitleEvents::TITLE_SELECT_UPDATE, &TitleDetailView::SetTitleId);
  listen(TitleEvents::UpdateTitleData, &TitleDetailView::UpdateTitleState);
  listen(TitleEvents::TITLE_EQUIP_CHANGED, &TitleDetailView::UpdateButtonState);
  UpdateModelState(true);
}

// Clears the title's effect and the figure but keeps _selectedTitleId. OnEnable loads the figure
// again, while the title comes back with the next RefreshContent.
void TitleDetailView::OnDisable() {
  title_->Show(0);
  model_->ClearModelGameObject();
}

void TitleDetailView::UpdateModelState(bool state) {
  SCRIPTED(UpdateModelState, state);
  model_.show(state);
  if (!state) return model_->ClearModelGameObject();
  const auto player = PlayerAvatar::Player();
  model_->LoadAvatarModelWithAllEquip(player->vocation, int32_t(player->cloth_dress_id()), 0, 0,
                                      int32_t(player->great_weapon_dress_id), int32_t(player->weapon_dress_id), 0,
                                      nullptr, 0, true);
}

void TitleDetailView::SetTitleId(int32_t id) {
  SCRIPTED(SetTitleId, id);
  _selectedTitleId = id;
  _state = ofPlayer<TitleData>()->GetTitleState(id);
  RefreshContent();
}

void TitleDetailView::RefreshContent() {
  SCRIPTED(RefreshContent);
  playerName_->rich(false);
  playerName_->text(PlayerAvatar::Player()->name());
  RefreshByStateType();
  RefreshRemainTime();
  RefreshAttr();
  RefershFightForce();
  title_->Show(_selectedTitleId);
}

void TitleDetailView::UpdateTitleState(int32_t title_id) {
  SCRIPTED(UpdateTitleState, title_id);
  if (title_id != _selectedTitleId) return;
  _state = ofPlayer<TitleData>()->GetTitleState(title_id);
  RefreshByStateType();
  RefreshRemainTime();
  RefreshAttr();  // it may have grown
  RefershFightForce();
}

// States 0 and 1 are valid and leave the line empty. State 3, for example, is owned but not valid
// and gives text 25005; state 4 gives 25004.
void TitleDetailView::RefreshByStateType() {
  SCRIPTED(RefreshByStateType);
  constexpr int32_t kRunOut = 25005, kNotOwned = 25004;
  const bool isOwned = _state != TitleStateType::NeverGet, isValid = _state <= TitleStateType::Normal;
  stateLine_->text(isValid ? "" : ExtensionUtil::ToLanguage(isOwned ? kRunOut : kNotOwned));
  // RefreshRemainTime returns without touching this text when there is nothing to count, so the
  // time of the title before has to be blanked here.
  if (!isValid || title_helper::GetTitleTimeLimit(_selectedTitleId) == 0) remainingTime_->text("");
  UpdateButtonState(_selectedTitleId);
}

void TitleDetailView::UpdateButtonState(int32_t titleId) {
  SCRIPTED(UpdateButtonState, titleId);
  // Without the test for 0, a player who wears nothing would match an empty selection, since both
  // are 0, and the take-off button would show.
  const bool isWorn = _selectedTitleId != 0 && wornTitle() == _selectedTitleId;
  takeOff_.show(isWorn);
  putOn_.show(!isWorn && _selectedTitleId != 0 && _state <= TitleStateType::Normal);
}

// ---- the time that is left

void TitleDetailView::RefreshRemainTime() {
  SCRIPTED(RefreshRemainTime);
  // The countdown of the title before must stop first, also when this one returns early, or it
  // would go on writing into remainingTime_.
  untilEnd_.stop();
  const auto title = ofPlayer<TitleData>()->GetTitleInfo(_selectedTitleId);
  const int32_t limit = title ? title_helper::GetTitleTimeLimit(_selectedTitleId) : 0;
  if (limit == 0 || _state > TitleStateType::Normal) return;
  untilEnd_.startUntil(int64_t(title->gain_time) + limit, bind(this, &TitleDetailView::showTimeLeft),
                       bind(this, &TitleDetailView::onRunOut));
}

// In minutes; the last one counts as a whole one.
void TitleDetailView::showTimeLeft(int32_t seconds) {
  // 90061 seconds give 1 day, 1 hour and 1 minute. 45 seconds give 1 minute instead of 0, and by
  // the same rule 3630 seconds give 1 hour and 1 minute.
  constexpr int32_t kTimeText = 25003, kMinute = 60, kHour = 3600, kDay = 86400;
  const int32_t minutes = seconds / kMinute % 60, shown = minutes == 0 && seconds % kMinute > 0 ? 1 : minutes;
  remainingTime_->text(ExtensionUtil::ToLanguage(kTimeText, seconds / kDay, seconds / kHour % 24, shown));
}

// Changes only this view's copy of the state, without asking TitleData: text 25005 appears, the
// time goes blank and the put-on button hides.
void TitleDetailView::onRunOut() {
  _state = TitleStateType::OverdueChecked;
  RefreshByStateType();
}

// ---- what it brings

int32_t TitleDetailView::level() const {
  const auto title = ofPlayer<TitleData>()->GetTitleInfo(_selectedTitleId);
  return title ? title->extra("level", 0) : 0;
}

void TitleDetailView::RefreshAttr() {
  SCRIPTED(RefreshAttr);
  const auto row = title_helper::GetConfig(_selectedTitleId);
  const auto bonuses = GameData::Bonuses::of(row ? row->attr() : 0);
  // Level 0 means a title that doesn't grow, so the factor is at least 1. A value of 120 counts as
  // 360 at level 3 and stays 120 at levels 0 and 1.
  const auto factor = float(std::max(level(), 1));
  for (size_t i = 0; i < std::size(names_); i++) {
    const bool isThere = i < bonuses.ids->size() && i < bonuses.values->size();
    names_[i]->text(isThere ? GameData::battle_attrs_config_helper::GetAttributeName((*bonuses.ids)[i]) : "");
    values_[i]->text(isThere ? "+" + GameData::amountText((*bonuses.values)[i] * factor) : "");
  }
  originText_->text(row ? ExtensionUtil::ToLanguage(row->channel_des()) : "");
}

void TitleDetailView::RefershFightForce() {
  SCRIPTED(RefershFightForce);
  const int32_t grown = level();
  stars_->SetData(grown, true);
  const auto row = title_helper::GetConfig(_selectedTitleId);
  if (grown <= 1 || !row) return fight_->SetNumberWithGap(title_helper::GetTitleFightForce(_selectedTitleId), 3);
  const auto bonuses = GameData::Bonuses::of(row->attr());
  // The values are multiplied in a list of their own, so that bonuses.values stays as it was read.
  const auto values = make<List<float>>(bonuses.values->items);
  for (float& value : *values) value *= float(grown);
  fight_->SetNumberWithGap(itemRules::fightForceOf(bonuses.ids, values), 3);
}

// ---- taps

void TitleDetailView::OnPutOn() {
  SCRIPTED(OnPutOn);
  TitleManager::Instance()->RequestUseTitle(uint32_t(_selectedTitleId));
}

void TitleDetailView::OnTakeOff() {
  SCRIPTED(OnTakeOff);
  TitleManager::Instance()->RequestUnuseTitle();
}

}  // namespace ModuleRoleInfo
