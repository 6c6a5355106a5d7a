#pragma once
#include "core/Singleton.h"
#include "engine/Camera.h"
#include "engine/Node.h"
#include "kernel/OrderedMap.h"

class BasePanel;
class UIAudioManager;

CONSTANTS(UIAspect, GreaterOrEqual8To5 = 1, LessOrEqual8To5 = 2, ApplyAll = 3);

// The door to the interface: UIManager::Instance()->ShowPanel(PanelName::Bag). At its first use it makes the root of
// the interface, with camera, layers and event system, out of the loading bar, which must exist by then.
class UIManager : public Object, public Singleton<UIManager> {
  CLASS(UIManager, Object);
  CONSTANT(float, PANEL_WIDTH, 720);  // what panels are designed for
  CONSTANT(float, PANEL_HEIGHT, 1440);
  STATIC_FIELD(float, CANVAS_WIDTH, 720);  // the whole screen in the same units
  STATIC_FIELD(float, CANVAS_HEIGHT, 1440);
  STATIC_FIELD(Vec2, m_startPosition);  // of the designed area within it
  STATIC_FIELD(float, scale);           // of one such unit in the world
  CONSTANT(int32_t, UI_LAYER, 5);       // the engine's layers "UI", "TransparentFX" and "Nothing"
  CONSTANT(int32_t, TransparentFX_LAYER, 1);
  CONSTANT(int32_t, Nothing_LAYER, 2);
  STATIC_FIELD(bool, change_map_flag);  // scripts set it while the map changes: no covered panel comes back
  FIELD(0, int32_t, _isHorizontalScreen, -1);
  FIELD(0, int32_t, blurPanel);  // whose the blurred underlay is; 0: nobody's
  TEXT_CONSTANT(ShaderName_UIDefault, "UI/Default");
  TEXT_CONSTANT(ShaderName_PSD2UGUI, "PSD2UGUI/PSD2UGUI ETC");
  TEXT_CONSTANT(ShaderName_PSD2UGUI_Test, "PSD2UGUI/PSD2UGUI Test");
  TEXT_CONSTANT(ShaderName_PSD2UGUI_ImageDefault, "PSD2UGUI/PSD2UGUI ImageDefault");
  void made() override;

  // ---- Panels
  void ShowPanel(int32_t panelId, const Value& data = {}, bool isPreload = false);
  void ClosePanel(int32_t panelId, bool isExclusive = false);  // exclusive: the panel that it covered stays dark
  void LuaShowPanel(int32_t panelId, const Value& data, int32_t isPreload);
  void ShowPanelWithFunctionForCS(int32_t panelId, int32_t functionId, int32_t isPreload);
  void ShowPanelWithFunctionForLua(int32_t panelId, const Value& function, int32_t isPreload);
  void DoShowView(int32_t panelId, const Value& data, bool isPreload);
  void DoCloseView(int32_t panelId, bool isExclusive);
  void ShowMainUI();
  void OnCheckPanelShow();  // a scene has been entered
  void EnablePanelCanvas(int32_t panelId);
  void DisablePanelCanvas(int32_t panelId);
  std::string GetPanelPrefabPath(int32_t panelId) const;
  void ShowBlurUnderlay(BasePanel* panel);
  void HideBlurUnderlay();

  // ---- Layers. The panels of a hidden one stay open, with their canvases off.
  void HideLayer(int32_t layer);
  void ShowLayer(int32_t layer);
  bool GetLayerVisibility(int32_t layer) const;
  void ResetAllLayer(bool isnore_copyresult_panel);  // a scene is left

  // ---- Left to the scripts
  bool HasFullScreenPanel() const;
  void DestroyLayer(int32_t layer);
  void DestroyPanel(int32_t panelId);
  void RefreshBlurUnderlay(int32_t panelId);
  void CreateUnderlay();
  void InitUIAssetProvider();

  // ---- Root, camera and screen
  Found<eng::Node> UIRoot() const;
  Vec3 UIRootScale() const;
  Found<eng::Camera> UICamera() const;
  Found<eng::Node> UICameraTransform() const;
  bool IsHorizontalScreen() const;
  bool IsPointerOverUI() const;
  static bool IsInEditor();
  static Vec2 GetUIStartPosition();
  static int32_t GetAspect();
  static float CalculateCanvasScaleFactor();
  static void OnResize();
  void AdjustScalerHeight();
  void InitKList();
  void Update();  // follows the safe area of the screen

  // ---- Sound
  bool EnableAudio() const;
  void EnableAudio(bool enable);
  void PlayAudio(const std::string& audioPath);

  // ---- For developers
  static bool IsComplexShader(const Ref<eng::Shader>& shader);
  static bool IsSimpleShader(const Ref<eng::Shader>& shader);
  void StartRecord();  // in a second: opens every panel, and writes what was recorded into the writable folder
  void NextRecord();
  void RecordLoadProfiler(int32_t panelId, eng::Node* go, int32_t componentCount, int32_t gameObjectCount, float time);

 private:
  struct UILoadProfilerInfo {
    int32_t panelId;
    std::string name;
    int32_t componentCount, gameObjectCount;
    float time;
  };
  void writeProfile();
  void takeOverLoadingBar(eng::Node& canvas);
  void CreateEventSystem();
  void CreateUICamera(eng::Node& cameraNode);
  void CreateUIRoot(eng::Node& canvas);
  void CreateUIAudio();
  void AddSdkInteractiveComponent();
  void measureCanvas();

  Handle<eng::Node> root_, loadingBar_;
  Handle<eng::Camera> camera_;
  Handle<UIAudioManager> audio_;
  Vec2 safeSize_;  // in pixels, as it was seen last
  OrderedMap<int32_t, bool> layerVisibleDict_;
  std::vector<UILoadProfilerInfo> profilers_;
  bool recordFinish_ = false;
  bool isRefusing_ = false;  // a panel that is switched off
};

// On the root: watches the screen.
class UIResizer : public eng::Component {
  CLASS(UIResizer, eng::Component);
  FIELD(0, bool, CheckUIScaler);
  void wake() override;
  void update() override;

 private:
  Vec2 lastScreen_, lastCanvas_;
};
