// The register of panels, and the questions about them.
#include "ui/panels/PanelManager.h"

#include "core/log/LoggerHelper.h"
#include "engine/assets/Bundle.h"
#include "events/SceneEvents.h"
#include "frame/FrameDriver.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

DESCRIBE(PanelManager)

void PanelManager::made() {
  // Loads of these panels survive ClearAllLoadingPanel, which cancels the other awaited ones; a
  // panel that is requested only once would otherwise not appear.
  ignoreClearLoadingPanelList = {
      PanelName::CopyResultPanel,          PanelName::PeekOfGodOfWarResult,   PanelName::FloatTips,
      PanelName::AchievementFinishTip,     PanelName::TitleObtainTips,        PanelName::LoveLotTest,
      PanelName::ChallengeCopyResultPanel, PanelName::PeakednessDuelMainPanel,
      // The main interface is asked for only once, when the player enters his first map.
      PanelName::MainUIField,              PanelName::BattleElement,          PanelName::MainBattleUI,
      PanelName::HPPanel,
      // Without it the features that have just opened would have no buttons.
      PanelName::FunctionOpenEffect,
      // What begins just then is announced only once, and a guild invites him only once.
      PanelName::DailyForecast, PanelName::GuildInvitePanel};
  EventDispatcher::AddEventListener(SceneEvents::LEAVE_SCENE, bind(this, &PanelManager::OnLeaveMap));
  EventDispatcher::AddEventListener(SceneEvents::ON_LOAD_SCENE_FINISH, bind(this, &PanelManager::OnEnterMap));
  EventDispatcher::AddEventListener(SceneEvents::CLOSE_ALL_PANEL, bind(this, &PanelManager::CloseAllShowPanel));
  // Without the queue commands_ stays empty, which is why TryRemovePanelCmds checks it before use.
  if (!UsePanelCmdBuff) return;
  commands_.emplace();
  FrameDriver::running->onUpdate.add(bind(this, &PanelManager::Update));
}

void PanelManager::OnEnterMap(int32_t mapId) { SCRIPTED(OnEnterMap, mapId); }
void PanelManager::OnLeaveMap(int32_t mapId) { SCRIPTED(OnLeaveMap, mapId); }

// ---- Registration

void PanelManager::RegisterPanel(BaseModule* baseModule, int32_t panelName, const std::string& prefab, int32_t layer,
                                 const std::string& panelClassName, int32_t blurPanelType, int32_t tabType,
                                 int32_t panelType, int32_t hideMainUIType) {
  SCRIPTED(RegisterPanel, baseModule, panelName, prefab, layer, panelClassName, blurPanelType, tabType, panelType,
           hideMainUIType);
  // The first registration of a number stays. Repeating it with the same class does nothing and
  // logs nothing; another class is reported, with the place in the script, and changes nothing
  // either.
  if (const Panel* first = find(panelName)) {
    if (first->className != panelClassName)
      LoggerHelper::Error(fmt("{0}the panel number {1} belongs to {2}, so {3} is not registered",
                              script::lua().place(), panelName, first->className, panelClassName));
    return;
  }
  // The path is worked out now, with the language set at this moment: the prefab "Bag" under the
  // language "en" gives GUI/en/Prefab/Bag and the template extension. A later change of language
  // doesn't alter it.
  const Panel panel{.id = panelName,
                    .layer = layer,
                    .module = baseModule,
                    .moduleName = baseModule->ModuleName(),
                    .className = panelClassName,
                    .prefab = prefab,
                    .path = GetPanelPrefabPath(prefab),
                    .blurType = blurPanelType,
                    .tabType = tabType,
                    .sceneType = panelType,
                    .hideMainUIType = hideMainUIType};
  // Held through a pointer, so a Panel* from find() stays valid while further panels are added.
  panels_.add(panelName, std::make_shared<Panel>(panel));
  // The module's type is taken when its first panel is registered; DoCleanWork goes by it to
  // decide whether views are unloaded.
  if (!modules_.has(panel.moduleName)) modules_.add(panel.moduleName, {baseModule->ModuleType()});
}

void PanelManager::RegisterLuaPanel(BaseModule* baseModule, int32_t panelName, const std::string& prefab, int32_t layer,
                                    const std::string& panelClassName, int32_t blurPanelType, int32_t tabType,
                                    int32_t panelType, int32_t hideMainUIType) {
  SCRIPTED(RegisterLuaPanel, baseModule, panelName, prefab, layer, panelClassName, blurPanelType, tabType, panelType,
           hideMainUIType);
  RegisterPanel(baseModule, panelName, prefab, layer, panelClassName, blurPanelType, tabType, panelType,
                hideMainUIType);
  // There is none where a script keeps it from being registered. Scripts take over a panel of the client by naming its
  // class.
  Panel* panel = find(panelName);
  // The comparison leaves a panel alone whose number already belongs to another class, as
  // RegisterPanel has refused this one.
  if (panel && panel->className == panelClassName) panel->isScript = true;
}

void PanelManager::ignoreBackKey(int32_t panelName) {
  if (Panel* panel = find(panelName)) panel->ignoresBackKey = true;
}

void PanelManager::takeAll(int32_t panelName) {
  if (Panel* panel = find(panelName)) panel->takesAll = true;
}

void PanelManager::RegisterLuaClass(const std::string& className) {
  SCRIPTED_STATIC(PanelManager, RegisterLuaClass, className);
  Instance()->luaClasses_.add(className);
}

bool PanelManager::HasGlobalPanelClass(const std::string& className) {
  SCRIPTED_STATIC(PanelManager, HasGlobalPanelClass, className);
  return Instance()->luaClasses_.has(className);
}

std::string PanelManager::UI_FOLDER() { return fmt("GUI/{0}/Prefab", SystemConfig::LocalLanguage); }

std::string PanelManager::GetPanelPrefabPath(const std::string& prefab) const {
  SCRIPTED(GetPanelPrefabPath, prefab);
  return fmt("{0}/{1}{2}", UI_FOLDER(), prefab, eng::kTemplateExt);
}

// ---- What is registered

PanelManager::Panel* PanelManager::find(int32_t id) const {
  // Answers null for an unregistered id, without a message; findOrComplain is for callers to whom
  // that is an error.
  const auto panel = panels_.tryGet(id);
  return panel ? panel->get() : nullptr;
}

PanelManager::Panel* PanelManager::findOrComplain(int32_t id) const {
  if (!IsRegistered(id)) LoggerHelper::Error(fmt("未能找到面板,panelId={0},若为开发阶段则忽略", id));
  return find(id);
}

PanelManager::Ids PanelManager::RegisteredPanels() const {
  Ids ids;
  for (const auto& entry : panels_) ids.push_back(entry.key);
  return ids;
}

bool PanelManager::IsLuaPanel(int32_t panelId) const { return IsRegistered(panelId) && find(panelId)->isScript; }

std::string PanelManager::GetPanelPath(int32_t panelName) const {
  SCRIPTED(GetPanelPath, panelName);
  return IsRegistered(panelName) ? find(panelName)->path : "";
}

std::string PanelManager::GetPanelClassName(int32_t panelName) const {
  SCRIPTED(GetPanelClassName, panelName);
  return IsRegistered(panelName) ? find(panelName)->className : "";
}

bool PanelManager::IsMutexLayer(int32_t panelId) const {
  SCRIPTED(IsMutexLayer, panelId);
  // An unregistered id is reported here and then counts as not exclusive. IsPanelNeedRecovery asks
  // this first, so it reports such an id too.
  const Panel* panel = findOrComplain(panelId);
  return panel && panel->layer == TessikUILayer::LayerUIPanel;
}

bool PanelManager::IsPanelNeedRecovery(int32_t panelId) const {
  SCRIPTED(IsPanelNeedRecovery, panelId);
  // Two layers take part in recovery, though RecoverTopPanel looks for a successor only in the
  // layer of the panel that closed.
  return IsMutexLayer(panelId) || (IsRegistered(panelId) && find(panelId)->layer == TessikUILayer::LayerHideOther);
}

bool PanelManager::IsPanelMutexWithMainUILayer(int32_t panelName) const {
  SCRIPTED(IsPanelMutexWithMainUILayer, panelName);
  const Panel* panel = find(panelName);
  return panel && panel->hideMainUIType == HideMainUI::Hide && panel->layer == TessikUILayer::LayerUIPanel;
}

std::string PanelManager::GetEnablePanelCanvasEventName(int32_t id) {
  SCRIPTED_STATIC(PanelManager, GetEnablePanelCanvasEventName, id);
  // For a registered panel 12 this is "Panel_12_CanvasEnable"; for an unregistered one the name is
  // empty.
  return Instance()->IsRegistered(id) ? fmt("Panel_{0}_CanvasEnable", id) : "";
}

std::string PanelManager::GetDisablePanelCanvasEventName(int32_t id) {
  SCRIPTED_STATIC(PanelManager, GetDisablePanelCanvasEventName, id);
  return Instance()->IsRegistered(id) ? fmt("Panel_{0}_CanvasDisable", id) : "";
}

// ---- What is loaded and open

Found<BasePanel> PanelManager::GetPanel(int32_t panelName) const {
  SCRIPTED(GetPanel, panelName);
  // Answers none both for an unregistered panel and for one whose view isn't loaded or has been
  // destroyed, so callers have to check.
  return IsRegistered(panelName) ? find(panelName)->view.get() : nullptr;
}

int32_t PanelManager::GetPanelName(eng::Node* go) const {
  SCRIPTED(GetPanelName, go);
  const BasePanel* panel = go->above<BasePanel>();
  // A node outside any panel gives 0. isCovered asks IsRegistered about the answer before going
  // further.
  return panel ? panel->ID() : 0;
}

int32_t PanelManager::IdOfInstance(const eng::Node& root) const {
  // Compares the address with the recorded instance, so it needs no BasePanel on the node, unlike
  // GetPanelName.
  for (const auto& [id, panel] : panels_)
    if (panel->instance == &root) return id;
  return PanelName::Empty;
}

bool PanelManager::IsPanelLoaded(int32_t panelId) const {
  SCRIPTED(IsPanelLoaded, panelId);
  // True while a load is recorded. It doesn't look at the view, and cancelLoad makes it false.
  return IsRegistered(panelId) && find(panelId)->load;
}

bool PanelManager::IsPanelShowing(int32_t panelName) const {
  SCRIPTED(IsPanelShowing, panelName);
  return showing_.has(panelName);
}

bool PanelManager::isShownOrAwaited(int32_t panelId) const {
  const Panel* panel = find(panelId);
  // Covers the three stages of an opening: the load is awaited, OnShow waits in the queue, or the
  // panel is already showing.
  return IsPanelShowing(panelId) || (panel && (panel->isAwaited() || panel->isOnShowQueued));
}

uint32_t PanelManager::requestsFor(int32_t panelId) const {
  const Panel* panel = find(panelId);
  return panel ? panel->requests : 0;
}

bool PanelManager::IsPanelShowingAndCanvasEnabled(int32_t panel) const {
  SCRIPTED(IsPanelShowingAndCanvasEnabled, panel);
  BasePanel* view = GetPanel(panel);
  // Looks at the canvas alone, and a view may stay loaded after closing. IsPanelCanvasEnable adds
  // that the panel is in showing_.
  return view && view->Canvas() && view->Canvas()->enabled();
}

bool PanelManager::IsPanelCanvasEnable(int32_t panelName) const {
  SCRIPTED(IsPanelCanvasEnable, panelName);
  return IsPanelShowing(panelName) && IsPanelShowingAndCanvasEnabled(panelName);
}

PanelManager::Ids PanelManager::showing(const Test& test) const {
  Ids ids;
  // Each id in showing_ has to be registered, as the result of find() is used unchecked. The ids
  // come in the order of showing_, in a list of their own that callers may walk while closing
  // panels.
  for (int32_t id : showing_)
    if (test(*find(id))) ids.push_back(id);
  return ids;
}

bool PanelManager::IsUIPanelShow() const {
  SCRIPTED(IsUIPanelShow);
  // Being open isn't enough: a page whose canvas has been disabled doesn't count as seen.
  auto isSeen = [this](const Panel& p) { return p.layer == TessikUILayer::LayerUIPanel && IsPanelCanvasEnable(p.id); };
  return !showing(isSeen).empty();
}

bool PanelManager::CanShowMainUILayer() const {
  SCRIPTED(CanShowMainUILayer);
  // One such panel with its canvas enabled is enough to keep the main interface away; a covered
  // one isn't.
  auto hidesIt = [this](const Panel& p) { return IsPanelMutexWithMainUILayer(p.id) && IsPanelCanvasEnable(p.id); };
  return showing(hidesIt).empty();
}

bool PanelManager::IsModuleAllClosed(const std::string& moduleName) const {
  SCRIPTED(IsModuleAllClosed, moduleName);
  const Module* module = modules_.tryGet(moduleName);
  // A module that has never shown a panel isn't regarded as closed, which keeps DoCleanWork from
  // destroying views that were loaded ahead. An unknown module gives false.
  return module && module->hasShown && showing([&](const Panel& p) { return p.moduleName == moduleName; }).empty();
}

bool PanelManager::IsModuleNoLoading(const std::string& moduleName) const {
  SCRIPTED(IsModuleNoLoading, moduleName);
  // Counts each recorded load, also one that isn't awaited any more.
  for (const auto& [id, panel] : panels_)
    if (panel->load && panel->moduleName == moduleName) return false;
  return true;
}

bool PanelManager::IsUpper(int32_t panelName1, int32_t panelName2) const {
  SCRIPTED(IsUpper, panelName1, panelName2);
  const BasePanel *first = GetPanel(panelName1), *second = GetPanel(panelName2);
  // False if either view is missing, and for a panel compared with itself, since the indices are
  // then equal.
  return first && second && first->node().index() > second->node().index();
}
