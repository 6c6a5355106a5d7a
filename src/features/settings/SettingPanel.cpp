/*
 * Opens the settings on the page that the given row asks for: without a function row, or with tab
 * 1, the basic page, with any other tab the hangup page.
 */
#include "features/settings/SettingPanel.h"

#include "features/functions/function_helper.h"
#include "kernel/Method.h"

namespace ModuleSetting {

DESCRIBE(SettingPanel)

void SettingPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void SettingPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto row = cast<GameData::function>(data.object());
  Refresh(row ? row->tab() : BASIC_SETTING);
  BasePanel::SetData(data);
}

void SettingPanel::Refresh(int32_t index) {
  SCRIPTED(Refresh, index);
  basic_.show(index == BASIC_SETTING);
  hangup_.show(index != BASIC_SETTING);
}

}  // namespace ModuleSetting
