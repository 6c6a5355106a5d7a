/*
 * Stacks a row for each fight mode that the present chapter type allows, and asks MissionManager
 * for the one that is tapped. OnCreate measures the first row, and RefreshInfo places all listed
 * rows from that measure, so it has to run later. The ChangeTo methods meet in changeTo, which
 * also closes the panel.
 */
#include "ui/hud/popups/ChangeFightModePanel.h"

#include "core/ExtensionUtil.h"
#include "engine/Rectangle.h"
#include "features/dungeon/MissionManager.h"
#include "kernel/Method.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/hud/hudBasics.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMainUI {

DESCRIBE(ChangeFightModePanel)

void ChangeFightModePanel::OnCreate() {
  constexpr float kGap = 7;
  const eng::Rectangle& first = rows_[0].node().makeRect();
  // Kept now because RefreshInfo may move this very row to another place.
  firstPlace_ = first.at();
  rowHeight_ = first.height() + kGap;
}

void ChangeFightModePanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  RefreshInfo();
  BasePanel::SetData(data);
}

// A value that is no mode leaves its place empty.
void ChangeFightModePanel::RefreshInfo() {
  SCRIPTED(RefreshInfo);
  const auto allowed = GameData::inst_type_operate_helper::GetFightMode(hud::chapterType());
  bool isListed[kModes] = {};
  // Without a table the loop is skipped and all the rows are hidden.
  for (size_t place = 0; allowed && place < allowed->size(); place++) {
    const int32_t mode = (*allowed)[place];
    if (mode < 1 || mode > kModes) continue;
    isListed[mode - 1] = true;
    // With rows 60 high and a gap of 7, place 2 lies 134 below the first.
    rows_[mode - 1].node().makeRect().at(firstPlace_ - Vec2(0, rowHeight_ * float(place)));
  }

  for (int32_t i = 0; i < kModes; i++) rows_[i].show(isListed[i]);
  // Three listed modes at 67 each make 201, so the inner back is 231 high and the outer one 321.
  const float height = rowHeight_ * float(std::ranges::count(isListed, true));
  ExtensionUtil::SetHeight(innerBack_, height + 30);
  ExtensionUtil::SetHeight(outerBack_, height + 120);
}

void ChangeFightModePanel::changeTo(int32_t mode) {
  // The mode that is already on is not requested again, but the panel closes all the same.
  if (int32_t(PlayerAvatar::Player()->fight_mode) != mode) MissionManager::Instance()->MissionChangeFightMode(mode);
  ClosePanel();
}

void ChangeFightModePanel::ChangeToPeace() {
  SCRIPTED(ChangeToPeace);
  changeTo(FIGHT_MODE::FIGHT_MODE_PEACE);
}

void ChangeFightModePanel::ChangeToForce() {
  SCRIPTED(ChangeToForce);
  changeTo(FIGHT_MODE::FIGHT_MODE_FORCE);
}

void ChangeFightModePanel::ChangeToAll() {
  SCRIPTED(ChangeToAll);
  changeTo(FIGHT_MODE::FIGHT_MODE_ALL);
}

void ChangeFightModePanel::ChangeToBattle() {
  SCRIPTED(ChangeToBattle);
  changeTo(FIGHT_MODE::FIGHT_MODE_BATTLE);
}

void ChangeFightModePanel::ChangeToCrossServer() {
  SCRIPTED(ChangeToCrossServer);
  changeTo(FIGHT_MODE::FIGHT_CROSS_SERVER);
}

}  // namespace ModuleMainUI
