/*
 * Lets the player choose a goal for the team and the range of levels it wants. Filling the panel
 * lists the goals and loads the current one into _target, _minLevel and _maxLevel; picking another
 * row loads that one instead. Both level buttons share one keypad, which writes back through
 * setMin or setMax. Nothing typed reaches the goal or the server before OnConfirm.
 */
#include "features/social/team/TeamLevelLimitPanel.h"

#include "common/TessikUtils.h"
#include "features/social/TeamManager.h"
#include "kernel/Method.h"
#include "tables/combat/levelHelpers.h"
#include "ui/dialogs/MessageBoxData.h"
#include "world/player/ofPlayer.h"

namespace ModuleTeam {

DESCRIBE(TeamGameplayItem, TeamLevelLimitPanel)

static int32_t highestLevel() { return GameData::avatar_level_helper::GetMaxLevel(); }

// ---- a goal

void TeamGameplayItem::OnCreate() {
  for (const auto* name : {&_nameSelectedTxt, &_nameNotSelectedTxt})
    (*name)->align(int32_t(TextAlignment::UpperCenter));
}

void TeamGameplayItem::Refresh() {
  SCRIPTED(Refresh);
  Visible(bool(record()));
  if (!record()) return;
  // Both labels get the name, as ShowSelected merely swaps the nodes they lie in.
  for (const auto* name : {&_nameSelectedTxt, &_nameNotSelectedTxt})
    (*name)->text(ExtensionUtil::ToLanguage(record()->langId));
}

void TeamGameplayItem::ShowSelected(bool selected) {
  _selected.show(selected);
  _notSelected.show(!selected);
}

// ---- the panel

void TeamLevelLimitPanel::OnCreate() {
  _orignalPos = _inputView.node().localPos();
  // The layout places the keypad for the lowest level. Moved by the distance between the two
  // buttons, it stands the same way to the other one.
  _offset = _maxLevelBtn.node().localPos() - _minLevelBtn.node().localPos();
  _inputView.show(false);
  _pageableList->onSelectedIndexChanged.AddListener(bind(this, &TeamLevelLimitPanel::OnSelectedIndexChanged));
}

void TeamLevelLimitPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void TeamLevelLimitPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const TeamData& team = *ofPlayer<TeamData>();
  const auto goals = team.GetGamePlayTargetList();
  _pageableList->Fill<TeamGameplayItem>(goals);
  // A goal that isn't in the list falls back to row 0.
  const int32_t chosen = std::max(ExtensionUtil::IndexOf(goals, team.GetGoal()), 0);
  _pageableList->SelectedIndex(chosen);
  // Loaded here too, so that nothing hangs on whether setting the index reports a change. An empty
  // list leaves no goal.
  edit(goals->size() > 0 ? (*goals)[size_t(chosen)] : nullptr);
  BasePanel::SetData(data);
}

void TeamLevelLimitPanel::OnSelectedIndexChanged(KList* list, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, list, index);
  if (index >= 0) edit(list->Item(index)->Data().to<Ref<TeamGamePlayTargetData>>());
}

// Without a goal the levels stay as they were, and OnConfirm then stores and sends nothing.
void TeamLevelLimitPanel::edit(const Ref<TeamGamePlayTargetData>& goal) {
  _target = goal;
  if (!goal) return;
  setMin(goal->minLevel);
  setMax(goal->maxLevel);
}

void TeamLevelLimitPanel::setMin(int32_t level) {
  _minLevel = level;
  _minLevelTxt->text(ExtensionUtil::ToTopLevelString(level, 0));
}

void TeamLevelLimitPanel::setMax(int32_t level) {
  _maxLevel = level;
  _maxLevelTxt->text(ExtensionUtil::ToTopLevelString(level, 0));
}

// ---- the keypad

void TeamLevelLimitPanel::OnMinLevel() {
  SCRIPTED(OnMinLevel);
  // With 60 as the upper level and 100 as the highest there is, the range is 1 to 60.
  openKeypad(_orignalPos, 1, std::min(_maxLevel, highestLevel()), &TeamLevelLimitPanel::setMin);
}

void TeamLevelLimitPanel::OnMaxLevel() {
  SCRIPTED(OnMaxLevel);
  // A cleared lowest level is 0, so the range is kept from starting below 1.
  openKeypad(_orignalPos + _offset, std::max(1, _minLevel), highestLevel(), &TeamLevelLimitPanel::setMax);
}

void TeamLevelLimitPanel::openKeypad(Vec3 place, int32_t least, int32_t most,
                                     void (TeamLevelLimitPanel::*hears)(int32_t)) {
  _inputView.node().localPos(place);
  _inputView.show(true);
  _inputView->minValue = least;
  _inputView->maxValue = most;
  _inputView->SetInfo(bind(this, hears));
}

// While he types the highest level it may be below the lowest.
void TeamLevelLimitPanel::OnConfirm() {
  SCRIPTED(OnConfirm);
  constexpr int32_t kLevelIsMissing = 23052;
  if (_minLevel <= 0 || _maxLevel <= 0) return TessikUtils::FloatTips(kLevelIsMissing);
  if (!_target) return;
  _target->minLevel = _minLevel;
  // With 40 as the lowest, a 4 typed for the highest is saved as 40, so the range can't turn
  // round.
  _target->maxLevel = std::max(_minLevel, _maxLevel);
  ofPlayer<TeamData>()->SetGoal(_target->index);
  TeamManager::Instance()->ChangeGoal(_target->index, _target->minLevel, _target->maxLevel);
  ClosePanel();
  // TeamPanel listens for this and redraws the goal, so it comes after the new one is stored.
  EventDispatcher::TriggerEvent(TeamEvents::TEAM_INFO_CHANGE);
}

}  // namespace ModuleTeam
