/*
 * Fills the developers' menu, once the configuration allows it. Each command is a path in the menu
 * and an action that looks up its target only when it is chosen, so the menu can be built before
 * the panels and pools exist. The engine's driver adds its own commands last.
 */
#include "boot/developerTools.h"

#include "actor/ACTSystemDriver.h"
#include "actor/loading/ACTObjectPool.h"
#include "actor/pools/GameObjectPoolManager.h"
#include "boot/EngineDriver.h"
#include "developer/menu/DevTools.h"
#include "developer/menu/GMPanel.h"
#include "engine/assets/AssetLibrary.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "storage/SystemConfig.h"
#include "ui/hud/main/MainUIPanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"

using ShaderTest = bool (*)(const Ref<eng::Shader>&);

// Only images and raw images whose present shader passes the test are changed. The shader is set
// in the material itself, so whatever else uses that material changes with it.
static void replaceShaders(ShaderTest isMeant, const char* shaderName) {
  const auto shader = eng::assets().find<eng::Shader>(shaderName);
  for (eng::Graphic* graphic : UIManager::Instance()->UIRoot()->below<eng::Graphic>()) {
    const bool isPicture = cast<eng::Image>(graphic) || cast<eng::RawImage>(graphic);
    if (isPicture && graphic->material() && isMeant(graphic->material()->shader)) graphic->material()->shader = shader;
  }
}

// The panel is looked up at the time of the click. Where it isn't found, nothing happens, and the
// choice isn't kept for a panel that opens later.
static void allowAutoFixTask(bool isAllowed) {
  if (const auto* hud = cast<ModuleMainUI::MainUIPanel>(PanelManager::Instance()->GetPanel(PanelName::MainUIField)))
    hud->_mainUIUpdate->_autoFixTask = isAllowed;
}

// Adds two commands, first off, then on: "ACTObjectPool" gives "关 ACTObjectPool" and "开
// ACTObjectPool". It takes a function instead of the node, because the node is asked for anew at
// each click.
static void addPoolSwitches(GMPanel& panel, const std::string& name, Handle<eng::Node> (*holder)()) {
  for (const bool on : {false, true}) {
    const auto action = [holder, on] {
      if (const auto node = holder()) node->active(on);
    };
    panel.AddGMItem(fmt("测试/对象池/{0} {1}", on ? "开" : "关", name), action, "", nullptr);
  }
}

void openDeveloperTools() {
  // Compared as text: only "1" opens the menu, "true" doesn't.
  if (SystemConfig::GetValueInCfg("IsOpenDevTools") != "1") return;
  DevTools::Create();
  GMPanel& panel = *GMPanel::instance();
  // Captures by reference, which holds only because it is used up within this function. The
  // actions that outlive it capture nothing from here.
  const auto add = [&](const char* menuPath, const Callback<void()>& action) {
    panel.AddGMItem(menuPath, action, "", nullptr);
  };
  add("测试/UI/UI Shader 改为 Test",
      [] { replaceShaders(UIManager::IsComplexShader, UIManager::ShaderName_PSD2UGUI_Test); });
  add("测试/UI/UI Shader 改为 ImgDefault",
      [] { replaceShaders(UIManager::IsComplexShader, UIManager::ShaderName_PSD2UGUI_ImageDefault); });
  // The way back tests for the simple shaders, since the two commands above have replaced the
  // complex ones.
  add("测试/UI/恢复 UI Shader", [] { replaceShaders(UIManager::IsSimpleShader, UIManager::ShaderName_PSD2UGUI); });
  add("测试/自动游戏/关闭 AutoFixTask", [] { allowAutoFixTask(false); });
  add("测试/自动游戏/打开 AutoFixTask", [] { allowAutoFixTask(true); });
  addPoolSwitches(panel, "ACTObjectPool", [] { return ACTSystemDriver::running().ObjectPool->_poolObj; });
  addPoolSwitches(panel, "GameObjectPool", [] { return GameObjectPoolManager::GetInstance()->_poolObj; });
  EngineDriver::Instance->AddGMItems();
}
