/*
 * Fills the preview from the function row it is opened with: description, icon and the opening
 * condition, which is kept current with the player's level. OnShow and OnClose keep the shared
 * flag isFunctionPanelShow in step.
 */
#include "ui/hud/alerts/FunctionTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleMainUI {

DESCRIBE(FunctionTipsPanel)

void FunctionTipsPanel::OnCreate() {
  SCRIPTED(OnCreate);
  con = &content_.node();
  btn = &close_.node();
}

void FunctionTipsPanel::OnEnable() { keepCurrent(this, {"level"}, &FunctionTipsPanel::showLevel); }

void FunctionTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  PlayerDataManager::isFunctionPanelShow = true;
  SetData(data);
  BasePanel::OnShow(data);
}

void FunctionTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  row_ = cast<GameData::function>(data.object());
  // Data without a function row closes the panel before any text is set.
  if (!row_) return ClosePanel();
  description_->text(ExtensionUtil::ToLanguage(row_->descrip()));
  showLevel();
  icon_->SetIcon(row_->icon());
  BasePanel::SetData(data);
}

void FunctionTipsPanel::showLevel() {
  constexpr int32_t kLevelsLackingText = 5003, kOpensAtLevelText = 5065;
  const int32_t level = GameData::function_helper::GetOpenLevel(row_);
  // Widened to 64 bits before the subtraction. If the function opens at level 30, a player of
  // level 27 gets text 5003 with 30 and 3; from level 30 on he gets text 5065 with 30.
  const int64_t lacking = int64_t(level) - PlayerAvatar::Player()->level();
  condition_->text(lacking > 0 ? ExtensionUtil::ToLanguage(kLevelsLackingText, level, lacking)
                               : ExtensionUtil::ToLanguage(kOpensAtLevelText, level));
}

void FunctionTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  PlayerDataManager::isFunctionPanelShow = false;
  BasePanel::OnClose();
}

}  // namespace ModuleMainUI
