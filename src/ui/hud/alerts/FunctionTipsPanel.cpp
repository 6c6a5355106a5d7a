#include "ui/hud/alerts/FunctionTipsPanel.h"

#include "core/ExtensionUtil.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerDataManager.h"

namespace ModuleMainUI {

DESCRIBE(FunctionTipsPanel)

void FunctionTipsPanel::OnCreate() {
  SCRIPTED(OnCreate);
  con = &content_.node();
  btn = &close_.node();
}

void FunctionTipsPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  PlayerDataManager::isFunctionPanelShow = true;
  SetData(data);
  BasePanel::OnShow(data);
}

void FunctionTipsPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kLevelsLackingText = 5003, kOpensAtLevelText = 5065;
  const Ref row = cast<GameData::function>(data.object());
  if (!row) return ClosePanel();
  const int32_t level = GameData::function_helper::GetOpenLevel(row);
  const int64_t lacking = int64_t(level) - PlayerAvatar::Player()->level();
  description_->text(ExtensionUtil::ToLanguage(row->descrip()));
  condition_->text(lacking > 0 ? ExtensionUtil::ToLanguage(kLevelsLackingText, level, lacking)
                               : ExtensionUtil::ToLanguage(kOpensAtLevelText, level));
  icon_->SetIcon(row->icon());
  BasePanel::SetData(data);
}

void FunctionTipsPanel::OnClose() {
  SCRIPTED(OnClose);
  PlayerDataManager::isFunctionPanelShow = false;
  BasePanel::OnClose();
}

}  // namespace ModuleMainUI
