// Closing panels, and bringing back those that they covered.
#include "ui/panels/PanelManager.h"
#include "core/attempt.h"
#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "engine/ui/EventSystem.h"
#include "events/CopyEvents.h"
#include "events/MainUIEvents.h"
#include "events/SelectRoleEvents.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "tables/instance/inst_type_operate_helper.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/panels/UIManager.h"
#include "world/scenes/GameSceneManager.h"

static bool isAmong(int32_t id, const PanelManager::Ids& ids) { return std::ranges::find(ids, id) != ids.end(); }

void PanelManager::ClosePanel(int32_t panelName, bool isExclusive) {
  SCRIPTED(ClosePanel, panelName, isExclusive);
  Panel* panel = findOrComplain(panelName);
  if (!panel) return;
  // Done even if the panel isn't showing: a closing that comes while it is still loading, or its
  // OnShow still queued, has to stop both.
  TryRemovePanelCmds(*panel);
  cancelLoad(*panel);
  if (const Ref<BasePanel> view = panel->view.get(); view && IsPanelShowing(panelName)) {
    // It leaves the set before OnClose runs, so that the check below can tell an opening made
    // during OnClose from the one that is ending.
    RemoveFromShowingPanelSet(*panel);
    view->node().active(false);
    panel->closedAt = eng::lookingTimeD();
    try {
      view->OnClose();
    } catch (const Error& e) {
      LoggerHelper::Except(e, fmt("OnClose of the panel {0}", panelName));  // what it covered must still come back
    }
    if (IsPanelShowing(panelName)) return;  // somebody who heard of the closing has opened it again
    DisablePanelCanvas(panelName);
    if (!isExclusive) RecoverTopPanel(panelName);
  }
  DoCleanWork(panelName);
  CloseTab(panelName);
}

void PanelManager::RemoveFromShowingPanelSet(Panel& panel) {
  if (showing_.remove(panel.id)) std::erase(openOfLayer_[panel.layer], panel.id);
}

void PanelManager::TryRemovePanelCmds(Panel& panel) {
  panel.isOnShowQueued = false;
  if (commands_) commands_->RemoveCmds(panel.id);
}

// ---- Loads that are no longer wanted. What is still on its way is destroyed when it arrives.

void PanelManager::cancelLoad(Panel& panel) {
  // The load is taken out of the panel before its waiting node is destroyed, so the panel no
  // longer counts as loading by then.
  if (const auto load = std::exchange(panel.load, std::nullopt)) eng::destroy(load->waiting.get());
}

void PanelManager::cancelLoads(const Test& test) {
  for (const auto& [id, panel] : panels_)
    if (panel->load && test(*panel)) cancelLoad(*panel);
}

void PanelManager::CloseAllLoadingMutexPanel(int32_t panelId) {
  SCRIPTED(CloseAllLoadingMutexPanel, panelId);
  if (!IsMutexLayer(panelId)) return;
  cancelLoads([=](const Panel& other) { return other.id != panelId && other.layer == TessikUILayer::LayerUIPanel; });
}

void PanelManager::ClearAllLoadingPanel(bool isnoreCopyResultPanel) {
  SCRIPTED(ClearAllLoadingPanel, isnoreCopyResultPanel);
  cancelLoads([this](const Panel& p) { return p.isAwaited() && !isAmong(p.id, ignoreClearLoadingPanelList); });
}

void PanelManager::CloseLayerLoadingPanel(int32_t layer) {
  SCRIPTED(CloseLayerLoadingPanel, layer);
  cancelLoads([=](const Panel& panel) { return panel.layer == layer; });
}

// ---- Panels that cover one another

void PanelManager::CloseMutexPanel(int32_t panelId) {
  SCRIPTED(CloseMutexPanel, panelId);
  if (!IsMutexLayer(panelId)) return;
  // This disables the canvases rather than closing the panels, which lets RecoverTopPanel find
  // them in openOfLayer_ again.
  for (int32_t id : showing([=](const Panel& p) { return p.id != panelId && p.layer == TessikUILayer::LayerUIPanel; }))
    UIManager::Instance()->DisablePanelCanvas(id);
}

void PanelManager::RecoverTopPanel(int32_t panelId) {
  SCRIPTED(RecoverTopPanel, panelId);
  if (!IsPanelNeedRecovery(panelId)) return;
  for (const auto& [id, other] : panels_)
    if (id != panelId && other->isAwaited() && IsPanelNeedRecovery(id)) return;  // that one will take the top
  // Works on a copy of the layer's list. With 3, 7 and 9 in it and 9 closing, 3 and 7 remain and
  // the last, 7, is enabled again. ClosePanel has already removed the id, but another caller may
  // not have.
  Ids open = openOfLayer_.get(find(panelId)->layer);
  std::erase(open, panelId);
  if (open.empty()) return;
  UIManager::Instance()->EnablePanelCanvas(open.back());
  ShowTabPanel(open.back(), {});
}

// ---- The panels of one-off modules

void PanelManager::DoCleanWork(int32_t panelName) {
  SCRIPTED(DoCleanWork, panelName);
  const Panel* closed = find(panelName);
  // Only one-off modules are unloaded, and only when none of their panels is showing or loading.
  if (!closed || modules_[closed->moduleName].type != ModuleType::OneOff) return;
  if (!IsModuleAllClosed(closed->moduleName) || !IsModuleNoLoading(closed->moduleName)) return;
  Ids loaded;
  for (const auto& [id, panel] : panels_) {
    if (panel->moduleName != closed->moduleName) continue;
    // One queued OnShow keeps the whole module. The ids are collected first and destroyed after
    // the loop, as otherwise some views would be gone before this was found out.
    if (panel->isOnShowQueued) return;
    if (panel->view) loaded.push_back(id);
  }
  for (int32_t id : loaded) DestroyPanel(id);
}

void PanelManager::DestroyPanel(int32_t panelName) {
  SCRIPTED(DestroyPanel, panelName);
  Panel* panel = find(panelName);
  if (!panel || !panel->view) return;
  TryRemovePanelCmds(*panel);
  RemoveFromShowingPanelSet(*panel);
  // The view is cleared before its node is destroyed, so GetPanel answers none while the
  // destruction runs.
  eng::destroy(&std::exchange(panel->view, nullptr)->node());
}

// ---- The tab strip

PanelManager::Ids PanelManager::panelsWithTabStrip() const {
  return showing([](const Panel& panel) { return panel.tabType == TabType::Have; });
}

bool PanelManager::needsTabStrip() const {
  // A panel whose canvas is disabled doesn't count, so a covered one can't keep the strip open.
  return !showing([this](const Panel& p) { return p.tabType == TabType::Have && IsPanelCanvasEnable(p.id); }).empty();
}

void PanelManager::CloseTab(int32_t panelName) {
  SCRIPTED(CloseTab, panelName);
  Panel* panel = find(panelName);
  if (!panel) return LoggerHelper::Error(fmt("未找到页签,panelId={0},若为开发阶段则忽略", panelName));
  // The strip is shared: it stays while a visible panel has TabType::Have.
  if (panel->tabType == TabType::None || needsTabStrip()) return;
  closeCompanion(PanelName::Tab);
  panel->tabData = {};
}

void PanelManager::DisableTab(int32_t panelName) {
  SCRIPTED(DisableTab, panelName);
  const Panel* panel = find(panelName);
  // Unlike CloseTab, this leaves the panel's tabData in place.
  if (panel && panel->tabType != TabType::None && !needsTabStrip()) closeCompanion(PanelName::Tab);
}

// ---- Many at once

void PanelManager::ShowMainUI() {
  SCRIPTED(ShowMainUI);
  const Ids staying{TessikUILayer::LayerUIMain, TessikUILayer::LayerUnderPanel, TessikUILayer::LayerTabPanel};
  // showing() answers a list of its own, so ClosePanel may change showing_ while the loop runs.
  // Open panels whose canvas is disabled are left out.
  for (int32_t id : showing([&](const Panel& p) { return IsPanelCanvasEnable(p.id) && !isAmong(p.layer, staying); }))
    ClosePanel(id, false);
}

void PanelManager::CheckPanelShow() {
  SCRIPTED(CheckPanelShow);
  Ids closing = showing([this](const Panel& panel) {
    return panel.sceneType == SceneChangedPanelType::EnterClose && !isAmong(panel.id, NotClosePanelList);
  });
  // Moves Copy to the end and keeps the others in order: Copy, A, B becomes A, B, Copy.
  std::ranges::stable_partition(closing, [](int32_t id) { return id != PanelName::Copy; });
  for (int32_t id : closing) ClosePanel(id, false);
}

void PanelManager::CloseAllShowPanel() {
  SCRIPTED(CloseAllShowPanel);
  const OrderedSet open(showing_);
  ClearAllLoadingPanel(false);
  for (int32_t id : open) ExtensionUtil::Close(id);
}

void PanelManager::playedBy(uint64_t character) {
  const uint64_t before = std::exchange(character_, character);
  // Nothing is closed for the first character or the same one again: 0 to 5 and 5 to 5 return
  // here, while 5 to 8 goes on.
  if (before == 0 || before == character) return;
  const Test isHis = [](const Panel& panel) {
    const Ids ofNobody{PanelName::FloatTips, PanelName::NetError, PanelName::SystemAlert};
    const Ids hisBelow{PanelName::QuickItemPanel, PanelName::FunctionTips, PanelName::ChallengeCopyResultPanel};
    // The ids in hisBelow count whatever their layer. The rest go by layer number, from
    // LayerUIPanel upwards, except the reconnect layer and the ids in ofNobody.
    return isAmong(panel.id, hisBelow) ||
           (panel.layer >= TessikUILayer::LayerUIPanel && panel.layer != TessikUILayer::LayerReconnect &&
            !isAmong(panel.id, ofNobody));
  };
  ServerProxy::SwitchToLocal();  // what some send as they close is no longer his to say
  for (int32_t id : showing(isHis))
    attempt("closing another character's panel", [=] { UIManager::Instance()->ClosePanel(id, true); });
  cancelLoads(isHis);
  ServerProxy::SwitchToRemote();
}

void PanelManager::ClosePanelOfLayer(int32_t layer) {
  SCRIPTED(ClosePanelOfLayer, layer);
  for (int32_t id : openOfLayer_.get(layer)) UIManager::Instance()->ClosePanel(id);
}

// ---- The back key

// Some panels close themselves when they hear of it.
static void goBackFrom(int32_t id) {
  if (id == PanelName::Copy)
    EventDispatcher::TriggerEvent(CopyEvents::CLOSE_COPY_PANEL);
  else if (id == PanelName::Tab)
    EventDispatcher::TriggerEvent("TabEvent_Close_Tab_Panel");
  else if (id == PanelName::CreateRole || id == PanelName::SelectRole)
    EventDispatcher::TriggerEvent(SelectRoleEvents::RETURN_SELECT_SEVERS);
  else
    Ref(PanelManager::Instance()->GetPanel(id))->onBackKey();
}

void PanelManager::EscapeCloseTopPanel() {
  SCRIPTED(EscapeCloseTopPanel);
  const bool isOn = SystemConfig::GetValueInCfg("IsEscapeCloseTopPanel") == "1";
  // One press does one thing: a pop-up goes first, then the next panel, then the question about
  // quitting. Each later step is tried only if the earlier ones did nothing, and isClosePanel
  // tells the platform side whether the key was used.
  bool isUsed = isOn && CheckKContainerActive();
  if (const int32_t next = isOn && !isUsed ? nextForBackKey() : PanelName::Empty; next != PanelName::Empty) {
    goBackFrom(next);
    isUsed = true;
  }
  if (isOn && !isUsed && CheckExitFieldActive()) {
    EventDispatcher::TriggerEvent(MainUIEvents::SHOW_CONFIRMATION_QUIT_COPY_PANEL);
    isUsed = true;
  }
  PlatformSdkMgr::Instance->isClosePanel = isUsed;
}

int32_t PanelManager::nextForBackKey() const {
  using Layer = TessikUILayer;
  for (int32_t layer : {Layer::LayerAlert, Layer::LayerEffect, Layer::LayerUIToolTip, Layer::LayerUINotice,
                        Layer::LayerTabPanel, Layer::LayerUIPanel}) {
    Ids open = openOfLayer_.get(layer);
    // Panels that ignore the key or are covered are passed over, so a layer holding only such
    // panels gives way to the next in the list.
    std::erase_if(open, [this](int32_t id) { return find(id)->ignoresBackKey || !IsPanelCanvasEnable(id); });
    // An id below PanelName::Empty becomes Empty: the search ends at that panel, yet the key
    // closes none.
    if (!open.empty()) return std::max(open.back(), int32_t(PanelName::Empty));
  }
  return PanelName::Empty;
}

void PanelManager::SetDirtyContainer(int32_t value, Handle<eng::Node> obj) {
  SCRIPTED(SetDirtyContainer, value, obj);
  // Drops handles whose node is gone, and obj itself, so that showing it again puts it last: with
  // A and B listed, showing A gives B, A. A value other than 1 hides it and leaves it out.
  std::erase_if(popUps_, [&](const Handle<eng::Node>& popUp) { return !popUp || popUp == obj; });
  if (obj && value == 1) popUps_.push_back(obj);
  if (obj) obj->active(value == 1);
}

bool PanelManager::CheckKContainerActive() {
  SCRIPTED(CheckKContainerActive);
  // Goes from the last shown to the first. Hidden or covered pop-ups are skipped but stay in the
  // list.
  for (size_t i = popUps_.size(); i-- > 0;) {
    const Handle<eng::Node> popUp = popUps_[i];
    if (!popUp || !popUp->activeSelf() || isCovered(*popUp)) continue;
    popUps_.erase(popUps_.begin() + ptrdiff_t(i));
    popUp->active(false);
    return true;
  }
  return false;
}

static eng::Node* onTopInTheMiddleOf(eng::Node& popUp) {
  const Vec3 middle = popUp.toWorld(Vec3(popUp.makeRect().box().centre()));
  const Vec3 pixels = UIManager::Instance()->UICamera()->toScreen(middle);
  return eng::hitAt({pixels.x, pixels.y}).node;
}

// By what the key closes first: a question that the pop-up asks, or a page over the main interface. The strip above a
// page is next for the key, but leaves the page's own pop-ups free. Banners lie above what is next, and don't count.
bool PanelManager::isCovered(eng::Node& popUp) const {
  const int32_t own = GetPanelName(&popUp), next = nextForBackKey();
  if (!IsRegistered(own)) return false;
  if (!IsPanelCanvasEnable(own)) return true;
  // With nothing next for the key, or the pop-up's own panel next, there is nothing above it that
  // would have to close first.
  if (next == PanelName::Empty || next == own) return false;
  if (find(own)->layer < TessikUILayer::LayerUIPanel && IsUIPanelShow()) return true;  // pages may let taps through
  eng::Node* onTop = onTopInTheMiddleOf(popUp);
  const int32_t seen = onTop ? GetPanelName(onTop) : PanelName::Empty;
  const auto order = [this](int32_t id) { return GetPanel(id)->Canvas()->order; };
  // With own at order 100 and next at 300, something seen at 200 covers the pop-up, while a banner
  // at 350 doesn't. IsRegistered comes first because order() needs the panel's canvas.
  return IsRegistered(seen) && order(seen) > order(own) && order(seen) <= order(next);
}

bool PanelManager::CheckExitFieldActive() const {
  SCRIPTED(CheckExitFieldActive);
  const GameSceneManager* scenes = GameSceneManager::GetInstance();
  return scenes->curMapID() != 0 && GameData::inst_type_operate_helper::IsShowQuitBtn(scenes->chapterType());
}
