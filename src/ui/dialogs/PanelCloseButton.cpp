/*
 * Closes the panels that make up one screen, either by a button or at once by closeFeature. The
 * button's list comes from table rows, script tables, a function's tabs or plain ids, and each
 * setter replaces the earlier list.
 */
#include "ui/dialogs/PanelCloseButton.h"

#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/UIManager.h"

DESCRIBE(PanelCloseButton)

template<class Panels> static void closeAll(const Panels& panels) {
  for (const int32_t panel : panels)
    if (panel > 0) UIManager::Instance()->ClosePanel(panel);  // -2: the function leads on to another one
}

void PanelCloseButton::SetFunctionList(const std::vector<Value>& functionList) {
  SCRIPTED(SetFunctionList, functionList);
  panels_.clear();
  for (const Value& function : functionList) {
    const auto row = cast<GameData::function>(function.object());
    // An entry that is not a table row is taken as a script table and must have a "panel".
    panels_.add(row ? row->panel() : function.to<Ref<AnyMap>>()->at("panel").to<int32_t>());
  }
}

void PanelCloseButton::SetFunctionList(const Ref<AnyList>& functionList) {
  SetFunctionList(Value(functionList).to<std::vector<Value>>());
}

static std::vector<int32_t> panelsOf(int32_t functionId) {
  std::vector<int32_t> panels;
  if (const auto tabs = GameData::function_helper::GetTabList(functionId, true))
    for (const auto& tab : *tabs) panels.push_back(tab->panel());
  return panels;
}

void PanelCloseButton::setFeature(int32_t functionId) { setPanels(panelsOf(functionId)); }

// The set holds a repeated id once: {12, -2, 12} is kept as 12 and -2, of which closeAll closes
// only 12.
void PanelCloseButton::setPanels(const std::vector<int32_t>& panelIds) {
  panels_.clear();
  for (const int32_t id : panelIds) panels_.add(id);
}

void PanelCloseButton::press() {
  // The callback is taken out before it runs, so it may set a new one for the next click.
  if (callback) return std::exchange(callback, nullptr).callIfAlive();
  // The loop runs over a copy, so panels_ may change while panels close.
  closeAll(OrderedSet(panels_));
}

void closeFeature(int32_t functionId) { closeAll(panelsOf(functionId)); }
