#pragma once
#include "developer/menu/GMMenu.h"
#include "developer/menu/objectKinds.h"
#include "engine/gui.h"
#include "engine/ui/Canvas.h"

// A window with the developers' commands in menus, a line of input for them, and what the last one answered. To add a
// command from anywhere:
//   GMPanel::instance()->AddGMItem("测试/UI/...", [] { ... }, "", nullptr);
// It reads its words by CheckArgsLen and mCurArgs, and answers through SetCurResult. The panel's own ones stand in
// GMPanel.GROUP.cpp.
class GMPanel : public eng::Overlay {
  CLASS(GMPanel, eng::Overlay);
  using Action = Callback<void()>;
  static constexpr float DefaultWinWidth = 300, DefaultWinHeight = 300;
  STATIC_FIELD(Handle<GMPanel>, sInstance);
  static GMPanel* instance();  // made at its first use, and closed
  static void CreateInstanceIfNeed();
  static void Toggle();

  void AddGMItem(const std::string& menuPath, const Action& executeFunc, const std::string& defaultInput,
                 const Action& guiFunc);
  void ExecuteGMItem(const std::string& menuPath, const std::string& input);
  void SetCurResult(const std::string& val);  // numbered; an empty one clears the field
  bool CheckArgsLen(size_t len);              // answers that an argument is missing when there are fewer words
  std::vector<std::string> mCurArgs;
  const std::string& result() const { return mCurResult; }
  const GMMenu& rootMenu() const { return mRootMenu; }

  bool enableInput() const;  // may the game's own interface take taps?
  void UpdateEventSys();

  void wake() override;
  void gui() override;

 private:
  // ---- The window
  void drawContent();
  void drawInput();
  void drawMenu();
  void drawButtons();
  void choose(int32_t index);
  void enter(GMMenu& menu);
  void shrink();
  void toggleFullScreen();
  void goBack();

  // ---- Running items
  void ExecuteCurItem(int32_t index);
  void PerExecute();
  void PostExecute();
  void SendNetMsg();

  // ---- The panel's own items
  using Function = void (GMPanel::*)();
  struct OwnItem {
    std::string path;
    Function function;
    const char* defaultInput = "";
  };
  void addOwn(const std::vector<OwnItem>& items);
  void addForKinds(const std::string& menu, std::initializer_list<const ObjectKind*> kinds,
                   void (GMPanel::*function)(const ObjectKind&), const std::string& behind = "");
  void CreateGMItems();
  void AddGMItems_Performance();
  void AddGMItems_Stats();
  void AddGMItems_Destroy();
  void AddGMItems_Graphics();
  void AddGMItems_Memory();
  void AddGMItems_Other();

  void PrintObjectNum(const ObjectKind& kind);
  void PrintMethodNum(const ObjectKind& kind);
  void DestroyObjects(const ObjectKind& kind);
  std::optional<bool> toggle(const std::vector<Handle<eng::Component>>& all, const ObjectKind& kind);
  void ToggleObjects(const ObjectKind& kind);
  void ToggleBehaviours(const ObjectKind& kind);

  void ToggleUICameras();
  void ToggleMainCamera();
  void ToggleRenterTextureCameras();
  void ToggleMeshRendererByQueue();
  void ToggleSkinnedMeshRendererUpdateWhenOffScreen();
  void SetBlendWeightsBones();
  void SetAnimatorCullMode();
  void SplitCanvas();
  void RestoreCanvas();
  void ToggleRaycastTarget();
  void SetFixedDeltaTime();
  void MeasureRaycastCost();
  void MeasureSphereastCost();
  void MeasureOverlapSphereCost();
  void ToggleOcclusionCulling();

  void ActiveCanvasInfos();
  void destroyNodes();
  void DestoryObjectsOfType();

  void SetUIShader_Texture();
  void UnifySceneMaterials();
  void SimplifySceneMeshs();
  void SetMeshShader();
  void SetMeshShader_Texture();
  void SetMeshShader_Diffuse();
  void PrintMeshShaders();
  void SetFog();
  void ToggleLightmaps();
  void HasLightmapDatas();
  void toggleLights();
  void ToggleShadow();
  void SetMainCameraFarPlane();
  void SetResolution();
  void SetAALv();
  void SetMasterTextureLv();
  void SwitchVSync();
  void ToggleDepthTexture();

  void collectGarbage();
  void unloadUnused();
  void ReduceCombineMeshSize();
  void PrintTrueColorTexs();

  void SetTargetFrameRate();
  void PrintTargetFrameRate();
  void clearPreferences();
  void PrintGraphicsInfos();
  void printSystem();
  void runLine(const std::string& line, Function function);

  void paintMeshesBy(const std::string& shaderName);
  void answerMissingCamera();
  // Words of the input as numbers; one that is none answers so.
  template<class T> std::optional<T> number(size_t word);
  // Kept settings of the picture that this engine has no use for.
  int32_t setQuality(const std::string& name, int32_t value);

  Rect mWinRect{0, 0, DefaultWinWidth, DefaultWinHeight};
  bool mShrink = false, mFullScreen = false;
  Rect mShrinkRect{0, 0, 48, 27};
  GMMenu mRootMenu{"GMMenu"};
  GMMenu* mCurMenu = &mRootMenu;
  std::vector<GMMenu*> mMenuStack;   // those that lead to the present one
  std::shared_ptr<GMItem> mCurItem;  // whose own controls are shown; may be none
  int32_t mCurItemIndex = -1;        // the chosen one of the present menu; -1: none
  std::string mCurInput, mCurResult;
  int32_t mResultID = 0;
  std::vector<Ref<eng::Texture>> mLightmapDatas;  // while they are switched off
  std::vector<Handle<eng::Canvas>> mCanvasesAdded;
};

template<class T> std::optional<T> GMPanel::number(size_t word) {
  if (!CheckArgsLen(word + 1)) return std::nullopt;
  const std::optional<T> value = tryParse<T>(mCurArgs[word]);
  if (!value) SetCurResult("错误，" + mCurArgs[word] + " 不是数字");
  return value;
}
