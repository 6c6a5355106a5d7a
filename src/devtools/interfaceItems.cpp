/*
 * Adds test commands to the developers' console: three exchange the shaders of interface pictures,
 * and two switch the main panel's automatic task. Nothing is changed until a command runs.
 */
#include "devtools/interfaceItems.h"

#include "devtools/GMPanel.h"
#include "engine/AssetLibrary.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"
#include "ui/hud/main/MainUIPanel.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/UIManager.h"

using ShaderTest = bool (*)(const Ref<eng::Shader>&);

static void replaceShaders(ShaderTest isMeant, const char* shaderName) {
  const auto shader = eng::assets().find<eng::Shader>(shaderName);
  for (eng::Graphic* graphic : UIManager::Instance()->UIRoot()->below<eng::Graphic>()) {
    // Other graphics, such as texts, keep their shaders.
    const bool isPicture = cast<eng::Image>(graphic) || cast<eng::RawImage>(graphic);
    // The material itself is changed, so graphics that share it change together.
    if (isPicture && graphic->material() && isMeant(graphic->material()->shader)) graphic->material()->shader = shader;
  }
}

static void allowAutoFixTask(bool isAllowed) {
  // If the cast yields no main panel, the command does nothing.
  if (const auto* hud = cast<ModuleMainUI::MainUIPanel>(PanelManager::Instance()->GetPanel(PanelName::MainUIField)))
    hud->_mainUIUpdate->_autoFixTask = isAllowed;
}

void addInterfaceItems(GMPanel& console) {
  auto add = [&](const char* menuPath, ShaderTest isMeant, const char* shaderName) {
    // Copies the arguments, since the item runs long after this call has returned.
    console.AddGMItem(
        menuPath, [=] { replaceShaders(isMeant, shaderName); }, "", nullptr);
  };
  // The test names the shaders to be replaced, not the new one.
  add("测试/UI/UI Shader 改为 Test", UIManager::IsComplexShader, UIManager::ShaderName_PSD2UGUI_Test);
  add("测试/UI/UI Shader 改为 ImgDefault", UIManager::IsComplexShader, UIManager::ShaderName_PSD2UGUI_ImageDefault);
  add("测试/UI/恢复 UI Shader", UIManager::IsSimpleShader, UIManager::ShaderName_PSD2UGUI);
  console.AddGMItem(
      "测试/自动游戏/关闭 AutoFixTask", [] { allowAutoFixTask(false); }, "", nullptr);
  console.AddGMItem(
      "测试/自动游戏/打开 AutoFixTask", [] { allowAutoFixTask(true); }, "", nullptr);
}
