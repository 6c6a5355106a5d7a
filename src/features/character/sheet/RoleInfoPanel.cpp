/*
 * Shows the character at index 0 and the equipment view at the others, and lights the title image
 * of the same index. It also announces its canvas going on or off, which RoleInfoView listens for
 * to show or hide the character's model.
 */
#include "features/character/sheet/RoleInfoPanel.h"

#include "events/RoleInfoEvent.h"
#include "kernel/Method.h"
#include "tables/system/functionTables.h"

namespace ModuleRoleInfo {

DESCRIBE(RoleInfoPanel)

void RoleInfoPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void RoleInfoPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto page = cast<GameData::function>(data.object());
  // Opened without a function row, the sheet starts on the character's page.
  OnRoleInfoChange(page ? page->tab() : 0);
  BasePanel::SetData(data);
}

void RoleInfoPanel::OnRoleInfoChange(int32_t index) {
  SCRIPTED(OnRoleInfoChange, index);
  for (int32_t i = 0; i < titles_->childCount(); i++) titles_->child(i)->active(i == index);
  _roleInfoView->Visible(index == 0);
  _equipmentsInfoView->Visible(index != 0);
  // The equipment view is one for all its pages, so it has to be told which to fill.
  if (index != 0) _equipmentsInfoView->SetData(index);
}

void RoleInfoPanel::EnableCanvas() {
  SCRIPTED(EnableCanvas);
  EventDispatcher::TriggerEvent(RoleInfoEvent::ROLE_INFO_PANEL_CANVAS_STATE, true);
  BasePanel::EnableCanvas();
}

void RoleInfoPanel::DisableCanvas() {
  SCRIPTED(DisableCanvas);
  EventDispatcher::TriggerEvent(RoleInfoEvent::ROLE_INFO_PANEL_CANVAS_STATE, false);
  BasePanel::DisableCanvas();
}

}  // namespace ModuleRoleInfo
