#include "ui/dialogs/PanelCloseButton.h"

#include "kernel/Method.h"
#include "tables/system/functionTables.h"
#include "ui/panels/UIManager.h"

DESCRIBE(PanelCloseButton)

void PanelCloseButton::SetFunctionList(const std::vector<Value>& functionList) {
  SCRIPTED(SetFunctionList, functionList);
  panels_.clear();
  for (const Value& function : functionList) {
    const auto row = cast<GameData::function>(function.object());
    panels_.add(row ? row->panel() : function.to<Ref<AnyMap>>()->at("panel").to<int32_t>());
  }
}

void PanelCloseButton::SetFunctionList(const Ref<AnyList>& functionList) {
  SetFunctionList(Value(functionList).to<std::vector<Value>>());
}

void PanelCloseButton::setPanels(const std::vector<int32_t>& panelIds) {
  panels_.clear();
  for (const int32_t id : panelIds) panels_.add(id);
}

void PanelCloseButton::press() {
  if (callback) return std::exchange(callback, nullptr).callIfAlive();
  for (int32_t panel : OrderedSet(panels_))
    if (panel > 0) UIManager::Instance()->ClosePanel(panel);  // -2: the function leads on to another one
}
