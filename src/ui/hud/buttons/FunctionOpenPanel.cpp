/*
 * Fills a congratulation panel from a BuffPanelWrapper and logs some of the gains through the
 * platform SDK. OnShow calls SetData first, which either accepts the wrapper and draws texts and
 * model from it, or asks to close. RefreshContent and RefreshModel read _data unchecked, so they
 * may run only after SetData has accepted one.
 */
#include "ui/hud/buttons/FunctionOpenPanel.h"

#include "combat/buffs/BufferData.h"
#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"

namespace ModuleMainUI {

DESCRIBE(FunctionOpenPanel)

static void reportObtained(int32_t nameId) {
  constexpr std::string_view kRegions[]{"en", "kr", "jp", "sa"};
  constexpr std::pair<int32_t, const char*> kEvents[]{
      {3925, "get_wing"}, {3926, "get_ghost"}, {3927, "get_arms"}, {3901, "get_pet"}, {3902, "get_horse"}};
  if (std::ranges::count(kRegions, SystemConfig::Language) == 0) return;
  // Name 3901 logs "get_pet"; a name outside the table logs nothing.
  for (const auto& [name, event] : kEvents)
    if (name == nameId) PlatformSdkMgr::Instance->LogForAFAndFB(event);
}

void FunctionOpenPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  // SetData has already asked for the closing here, so no timer is started.
  if (!_data) return;
  // Cleared on every showing, or a second showing would start with the flag still set.
  CanClosePanel = false;
  startTimer(1000, 0, &Self::allowClosing);
  BasePanel::OnShow(data);
}

void FunctionOpenPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  _data = cast<BuffPanelWrapper>(data.object());
  if (!_data) return ClosePanel();
  reportObtained(_data->nameId);
  RefreshContent();
  BasePanel::SetData(data);
}

void FunctionOpenPanel::OnClose() {
  SCRIPTED(OnClose);
  ClearModel();
  BasePanel::OnClose();
}

void FunctionOpenPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  title_->text(ExtensionUtil::ToLanguage(_data->nameId));
  description_->text(ExtensionUtil::ToLanguage(_data->descId));
  RefreshModel();
}

void FunctionOpenPanel::RefreshModel() {
  SCRIPTED(RefreshModel);
  model_->LoadModelWithModelParam(_data->modelId, _data->modelConfigId, _data->modelType);
}

void FunctionOpenPanel::ClearModel() {
  SCRIPTED(ClearModel);
  model_->ClearModelGameObject();
}

void FunctionOpenPanel::CloseTipPanel() {
  SCRIPTED(CloseTipPanel);
  if (CanClosePanel) ClosePanel();
}

}  // namespace ModuleMainUI
