/*
 * Shows a function's opening level and picture, and leads a tap to the preview panel. SetInfo
 * stores the function before SetIcon reads it; the picture is passed on by a callback once it is
 * loaded.
 */
#include "ui/hud/buttons/FunctionOpenTips.h"

#include "core/ExtensionUtil.h"
#include "engine/Engine.h"
#include "events/MainUIEvents.h"
#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "script/callOn.h"
#include "tables/basic/icon_item_helper.h"
#include "ui/panels/PanelName.h"

namespace ModuleMainUI {

DESCRIBE(FunctionOpenTips)

void FunctionOpenTips::OnDestroy() {
  // Emptied before the particle is destroyed, so a picture callback that runs afterwards finds
  // null and does nothing.
  if (const auto particle = std::exchange(_particle, nullptr)) particle->OnDestroy();
}

void FunctionOpenTips::SetInfo(const Ref<GameData::function>& function) {
  SCRIPTED(SetInfo, function);
  _function = function;
  if (_level) _level->Refresh(GameData::function_helper::GetOpenLevel(function), false, false);
  SetIcon();
}

void FunctionOpenTips::SetIcon() {
  SCRIPTED(SetIcon);
  if (!_particle || !_function) return;
  // An icon called "a_txt" becomes "a" and loads Fx/UI/Function/a.png.
  const std::string name = replace(GameData::icon_item_helper::GetIcon(_function->icon(), 0), "_txt", "");
  picture_.load(fmt(ICON_PATH, name), [this](eng::Texture* picture) {
    // Checked again because the particle may have gone while the picture was loading.
    if (_particle) _particle->SetIcon(picture);
  });
}

void FunctionOpenTips::OnClickBtn() {
  SCRIPTED(OnClickBtn);
  if (eng::engine().options.platform != "ios") EventDispatcher::TriggerEvent(MainUIEvents::Refresh_FunctionOpen);
  ExtensionUtil::Show(PanelName::FunctionOpenPreview);
}

void FunctionOpenTips::ShowTips() {
  SCRIPTED(ShowTips);
  dot_.show(callOn<bool>(scriptData("S_GetLuaFunctionOpenPreviewDataManager"), "S_ShowTips"));
}

}  // namespace ModuleMainUI
