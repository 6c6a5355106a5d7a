// Panels and layers.
#include "ui/panels/UIManager.h"

#include "events/EventDispatcher.h"
#include "events/LayerEvents.h"
#include "features/functions/function_helper.h"
#include "features/functions/function_shield_helper.h"
#include "kernel/Meanwhile.h"
#include "kernel/Method.h"
#include "script/ScriptTable.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/tips/SystemInfoManager.h"

DESCRIBE(UIManager)

void UIManager::ShowPanel(int32_t panelId, const Value& data, bool isPreload) {
  SCRIPTED(ShowPanel, panelId, data, isPreload);
  constexpr int32_t kNotOpenTip = 34924;
  if (!GameData::function_shield_helper::IsShowPanel(panelId)) {
    // Showing the tip leads back into ShowPanel. If the tip's own panel is switched off as well,
    // the flag ends the circle here instead of asking for the tip without end.
    if (isRefusing_) return;  // the tip that says so, too, is a panel
    const Meanwhile refusing(isRefusing_, true);
    return SystemInfoManager::Instance()->Show(kNotOpenTip);
  }
  if (panelId == PanelName::Empty) return;
  PanelManager& panels = *PanelManager::Instance();
  // A preload displaces nothing. Otherwise the rivals still loading are called off in either case,
  // but the open ones only if this panel is loaded already; for one that has yet to load they stay
  // open at this point.
  if (!isPreload && panels.IsRegistered(panelId)) {
    if (panels.IsPanelLoaded(panelId)) panels.CloseMutexPanel(panelId);
    panels.CloseAllLoadingMutexPanel(panelId);
  }
  DoShowView(panelId, data, isPreload);
}

void UIManager::ClosePanel(int32_t panelId, bool isExclusive) {
  SCRIPTED(ClosePanel, panelId, isExclusive);
  // While the map changes every close counts as exclusive, so that no covered panel lights up
  // again.
  if (panelId != PanelName::Empty) DoCloseView(panelId, isExclusive || change_map_flag);
}

// The only table that the scripts may hand over stands for a function.
void UIManager::LuaShowPanel(int32_t panelId, const Value& data, int32_t isPreload) {
  SCRIPTED(LuaShowPanel, panelId, data, isPreload);
  // Null when the data is no table; such data goes straight to ShowPanel below.
  const auto table = cast<script::ScriptTable>(data.object());
  // Any other table drops the whole request: the panel doesn't open at all.
  if (table && table->member("table_type") != Value("function")) return;
  // For a panel of this kind the table's id is turned into the function it stands for; other
  // panels receive the table itself.
  if (table && PanelManager::Instance()->IsLuaPanel(panelId))
    return ShowPanelWithFunctionForCS(panelId, table->get<int32_t>("id"), isPreload);
  ShowPanel(panelId, data, isPreload != 0);
}

void UIManager::ShowPanelWithFunctionForCS(int32_t panelId, int32_t functionId, int32_t isPreload) {
  SCRIPTED(ShowPanelWithFunctionForCS, panelId, functionId, isPreload);
  ShowPanel(panelId, GameData::function_helper::GetFunction(functionId), isPreload != 0);
}

void UIManager::ShowPanelWithFunctionForLua(int32_t panelId, const Value& function, int32_t isPreload) {
  SCRIPTED(ShowPanelWithFunctionForLua, panelId, function, isPreload);
  ShowPanel(panelId, function, isPreload != 0);
}

void UIManager::DoShowView(int32_t panelId, const Value& data, bool isPreload) {
  SCRIPTED(DoShowView, panelId, data, isPreload);
  PanelManager::Instance()->ShowPanel(panelId, data, isPreload);
}

void UIManager::DoCloseView(int32_t panelId, bool isExclusive) {
  SCRIPTED(DoCloseView, panelId, isExclusive);
  PanelManager::Instance()->ClosePanel(panelId, isExclusive);
}

void UIManager::ShowMainUI() {
  SCRIPTED(ShowMainUI);
  PanelManager::Instance()->ShowMainUI();
}

void UIManager::OnCheckPanelShow() {
  SCRIPTED(OnCheckPanelShow);
  PanelManager::Instance()->CheckPanelShow();
}

void UIManager::EnablePanelCanvas(int32_t panelId) {
  SCRIPTED(EnablePanelCanvas, panelId);
  // Only switching on is held back during a change of map. DisablePanelCanvas has no such test, so
  // canvases can still go dark.
  if (!change_map_flag) PanelManager::Instance()->EnablePanelCanvas(panelId);
}

void UIManager::DisablePanelCanvas(int32_t panelId) {
  SCRIPTED(DisablePanelCanvas, panelId);
  PanelManager::Instance()->DisablePanelCanvas(panelId);
}

std::string UIManager::GetPanelPrefabPath(int32_t panelId) const {
  SCRIPTED(GetPanelPrefabPath, panelId);
  return PanelManager::Instance()->GetPanelPath(panelId);
}

void UIManager::ShowBlurUnderlay(BasePanel* panel) {
  SCRIPTED(ShowBlurUnderlay, panel);
  if (!change_map_flag) blurPanel = panel->ID();
}

void UIManager::HideBlurUnderlay() {
  SCRIPTED(HideBlurUnderlay);
  blurPanel = 0;
}

// ---- Layers

static bool isAlwaysShown(int32_t layer) {
  // HideLayer and ShowLayer both pass over these layers, so they never get an entry in
  // layerVisibleDict_ and always count as visible.
  return layer == TessikUILayer::LayerGuide || layer == TessikUILayer::LayerHideOther ||
         layer == TessikUILayer::LayerUITop;
}

// Switching a canvas opens and closes other panels: the walks go over a copy, and skip what has closed meanwhile.
void UIManager::HideLayer(int32_t layer) {
  SCRIPTED(HideLayer, layer);
  if (isAlwaysShown(layer)) return;
  PanelManager& panels = *PanelManager::Instance();
  // A layer without an entry here triggers no event, but is still marked as hidden below.
  if (panels.layerOpenedPanelDict().has(layer)) {
    for (int32_t id : panels.layerOpenedPanelDict().get(layer))
      if (panels.IsPanelShowing(id)) DisablePanelCanvas(id);
    // Sent before the mark is set: a listener that asks GetLayerVisibility still gets the earlier
    // answer.
    EventDispatcher::TriggerEvent(LayerEvents::HideLayer, layer);
  }
  layerVisibleDict_.set(layer, false);
  // Nobody would ask for the panels of the main layer again: they arrive with their canvas off.
  if (layer != TessikUILayer::LayerUIMain) panels.CloseLayerLoadingPanel(layer);
}

void UIManager::ShowLayer(int32_t layer) {
  SCRIPTED(ShowLayer, layer);
  PanelManager& panels = *PanelManager::Instance();
  const bool isOfMainUI = layer == TessikUILayer::LayerUIMain || layer == TessikUILayer::LayerUnderPanel;
  // When the main interface may not be shown, its two layers return before the mark changes, so a
  // hidden one stays hidden.
  if (isAlwaysShown(layer) || (isOfMainUI && !panels.CanShowMainUILayer())) return;
  layerVisibleDict_.set(layer, true);
  // These panels cover one another, so the layer is only marked as visible. Switching on every
  // canvas would also light the covered ones.
  if (layer == TessikUILayer::LayerUIPanel) return;
  for (int32_t id : panels.layerOpenedPanelDict().get(layer))
    if (panels.IsPanelShowing(id)) EnablePanelCanvas(id);
}

bool UIManager::GetLayerVisibility(int32_t layer) const {
  SCRIPTED(GetLayerVisibility, layer);
  // A layer that was never hidden has no entry and counts as visible.
  return layerVisibleDict_.get(layer, true);
}

void UIManager::ResetAllLayer(bool isnore_copyresult_panel) {
  SCRIPTED(ResetAllLayer, isnore_copyresult_panel);
  // Without entries every layer counts as visible again, though no canvas is switched on here.
  layerVisibleDict_.clear();
  HideBlurUnderlay();
  PanelManager::Instance()->ClearAllLoadingPanel(isnore_copyresult_panel);
}

// ---- Left to the scripts

bool UIManager::HasFullScreenPanel() const {
  SCRIPTED(HasFullScreenPanel);
  return false;
}
void UIManager::DestroyLayer(int32_t layer) { SCRIPTED(DestroyLayer, layer); }
void UIManager::DestroyPanel(int32_t panelId) { SCRIPTED(DestroyPanel, panelId); }
void UIManager::RefreshBlurUnderlay(int32_t panelId) { SCRIPTED(RefreshBlurUnderlay, panelId); }
void UIManager::CreateUnderlay() { SCRIPTED(CreateUnderlay); }
void UIManager::InitUIAssetProvider() { SCRIPTED(InitUIAssetProvider); }
