/*
 * Turns the rows of a module into registrations with the PanelManager. A typed row brings its
 * rules as bits; addRow translates them into the constants of the scripts and goes through the
 * public AddPanel. The bits without such a constant are then told to the manager under the same
 * panel id.
 */
#include "ui/panels/BaseModule.h"

#include "kernel/Method.h"
#include "ui/panels/PanelManager.h"

DESCRIBE(BaseModule, LuaBaseModule)
OPEN_GETTER(BaseModule, ModuleName, &BaseModule::ModuleName);
OPEN_GETTER(BaseModule, ModuleType, &BaseModule::ModuleType);

std::string BaseModule::ModuleName() const {
  // "MarketModule" gives "Market". Without "Module" in the name, rfind returns npos and the whole
  // name stays.
  const std::string_view name = type().shortName();
  return std::string(name.substr(0, name.rfind("Module")));
}

void BaseModule::OnBeforeShowPanel(int32_t panelId) { SCRIPTED(OnBeforeShowPanel, panelId); }

void BaseModule::AddPanel(int32_t panelName, const std::string& prefab, int32_t layer,
                          const std::string& panelClassName, int32_t blurPanelType, int32_t tabType, int32_t panelType,
                          int32_t hideMainUIType) {
  SCRIPTED(AddPanel, panelName, prefab, layer, panelClassName, blurPanelType, tabType, panelType, hideMainUIType);
  PanelManager::Instance()->RegisterPanel(this, panelName, prefab, layer, panelClassName, blurPanelType, tabType,
                                          panelType, hideMainUIType);
}

void BaseModule::addRow(int32_t id, const std::string& prefab, int32_t layer, const Type& panelClass, uint32_t rules) {
  // The scene rule holds one value, so kClosesOnEnter wins when both bits are set. Rules of 11
  // (kBlurs, kHasTabs, kClosesOnExit) give ExitClose here, then Show, Have and Not_Hide below.
  const int32_t sceneRule = rules & kClosesOnEnter  ? SceneChangedPanelType::EnterClose
                            : rules & kClosesOnExit ? SceneChangedPanelType::ExitClose
                                                    : SceneChangedPanelType::NotClose;
  AddPanel(id, prefab, layer, std::string(panelClass.name), rules & kBlurs ? BlurPanelType::Show : BlurPanelType::Hide,
           rules & kHasTabs ? TabType::Have : TabType::None, sceneRule,
           rules & kHidesMainUI ? HideMainUI::Hide : HideMainUI::Not_Hide);
  if (rules & kIgnoresBackKey) PanelManager::Instance()->ignoreBackKey(id);
  if (rules & kTakesAll) PanelManager::Instance()->takeAll(id);
}

void LuaBaseModule::Init() { SCRIPTED(Init); }
void LuaBaseModule::OnBeforeShowPanel(int32_t panelId) { SCRIPTED(OnBeforeShowPanel, panelId); }
