#pragma once
#include "core/Singleton.h"
#include "engine/Node.h"
#include "kernel/List.h"
#include "kernel/Meanwhile.h"
#include "ui/panels/PanelCmdBuff.h"

class BaseModule;
class BasePanel;

// Knows every panel and where it stands. Features ask here what is open; they open and close through UIManager.
//   registered -> loading -> showing <-> closed -> registered again, when a one-off module has closed its last panel
// A showing panel may have its canvas off: another panel of LayerUIPanel covers it, or its layer is hidden.
class PanelManager : public Object, public Singleton<PanelManager> {
  CLASS(PanelManager, Object);
  using Ids = std::vector<int32_t>;
  STATIC_FIELD(bool, UsePanelCmdBuff);         // set before its first use: the steps of showing take a frame each
  FIELD(0, Ids, ignoreClearLoadingPanelList);  // whose loads survive a change of scene
  FIELD(0, Ids, NotClosePanelList);            // which stay open when a scene is entered, whatever their rule says
  void made() override;

  // ---- Registration. The first one of an id stays.
  void RegisterPanel(BaseModule* baseModule, int32_t panelName, const std::string& prefab, int32_t layer,
                     const std::string& panelClassName, int32_t blurPanelType, int32_t tabType, int32_t panelType,
                     int32_t hideMainUIType);
  void RegisterLuaPanel(BaseModule* baseModule, int32_t panelName, const std::string& prefab, int32_t layer,
                        const std::string& panelClassName, int32_t blurPanelType, int32_t tabType, int32_t panelType,
                        int32_t hideMainUIType);
  void ignoreBackKey(int32_t panelName);  // it closes what lies below this panel
  void takeAll(int32_t panelName);        // also what the later requests tell while it is loading
  static void RegisterLuaClass(const std::string& className);
  static bool HasGlobalPanelClass(const std::string& className);
  static std::string UI_FOLDER();  // "GUI/en/Prefab"
  std::string GetPanelPrefabPath(const std::string& prefab) const;

  // ---- Questions. An id that isn't registered answers none, false or "".
  Ids RegisteredPanels() const;
  bool IsRegistered(int32_t panelId) const { return panels_.has(panelId); }
  bool IsLuaPanel(int32_t panelId) const;
  std::string GetPanelPath(int32_t panelName) const;
  std::string GetPanelClassName(int32_t panelName) const;
  Found<BasePanel> GetPanel(int32_t panelName) const;  // once it is loaded
  int32_t GetPanelName(eng::Node* go) const;           // of the panel that holds the node; 0: none
  int32_t IdOfInstance(const eng::Node& root) const;
  bool IsPanelLoaded(int32_t panelId) const;  // true only while its load is pending
  bool IsPanelShowing(int32_t panelName) const;
  bool isShownOrAwaited(int32_t panelId) const;              // awaited: to show as soon as it is loaded
  uint32_t requestsFor(int32_t panelId) const;               // how often it was asked for, to show something
  bool IsPanelCanvasEnable(int32_t panelName) const;         // showing, and not covered or hidden
  bool IsPanelShowingAndCanvasEnabled(int32_t panel) const;  // loaded, with its canvas on
  bool IsUIPanelShow() const;                                // is a panel of LayerUIPanel seen?
  Ids panelsWithTabStrip() const;                            // those that are open, covered ones too
  bool CanShowMainUILayer() const;
  bool IsMutexLayer(int32_t panelId) const;
  bool IsPanelNeedRecovery(int32_t panelId) const;
  bool IsPanelMutexWithMainUILayer(int32_t panelName) const;
  bool IsModuleAllClosed(const std::string& moduleName) const;  // false before its first panel showed
  bool IsModuleNoLoading(const std::string& moduleName) const;
  bool IsUpper(int32_t panelName1, int32_t panelName2) const;
  const OrderedMap<int32_t, Ids>& layerOpenedPanelDict() const { return openOfLayer_; }  // the topmost last
  // Fired with the panel's id whenever its canvas is switched.
  static std::string GetEnablePanelCanvasEventName(int32_t id);
  static std::string GetDisablePanelCanvasEventName(int32_t id);

  // ---- Showing. A preload fetches the template, which then waits for a request to show it.
  void ShowPanel(int32_t panelName, const Value& data, bool isPreload);
  void ShowTabPanel(int32_t panelId, const Value& data);
  void AddToUILayer(eng::Node* go, int32_t panelId);
  void ToupperCurPanel(int32_t panelName);
  void SwapPanel(int32_t panelName1, int32_t panelName2);  // puts the first above the second
  void EnablePanelCanvas(int32_t panelId);
  void DisablePanelCanvas(int32_t panelId);
  void SetPanelEnable(int32_t panelName);  // as its layer is
  void Update();
  void OnResize();
  void followScreen();  // windows stand in its middle, whatever its shape has become

  // ---- Closing
  void ClosePanel(int32_t panelName, bool isExclusive);  // exclusive: the panel that it covered stays dark
  void CloseMutexPanel(int32_t panelId);
  void CloseAllLoadingMutexPanel(int32_t panelId);
  void RecoverTopPanel(int32_t panelId);
  void DoCleanWork(int32_t panelName);
  void DestroyPanel(int32_t panelName);
  void CloseTab(int32_t panelName);
  void DisableTab(int32_t panelName);
  void ShowMainUI();      // closes all that is seen above it
  void CheckPanelShow();  // a scene has been entered
  void CloseAllShowPanel();
  // Another character plays from now on; 0: nobody, as at the login. What the one before has left open would act for
  // him, and closes, but for the main interface, the floating tips and what tells of the connection.
  void playedBy(uint64_t character);
  void ClosePanelOfLayer(int32_t layer);
  void ClearAllLoadingPanel(bool isnoreCopyResultPanel);
  void CloseLayerLoadingPanel(int32_t layer);
  void OnEnterMap(int32_t mapId);  // this and the next are for the scripts
  void OnLeaveMap(int32_t mapId);

  // ---- The back key
  void EscapeCloseTopPanel();
  // A pop-up inside a panel tells with 1 that it opens and with 0 that it closes: the key hides it first, and of
  // several the newest. answerBackKey in ui/dialogs/PopupView.h does it for a view.
  void SetDirtyContainer(int32_t value, Handle<eng::Node> obj);
  bool CheckKContainerActive();
  bool CheckExitFieldActive() const;

  // ---- Wide screens, as the scripts' table "PCPanelAdjustConfig" wants them
  float PcFullScreenPanelScale();
  float PcOtherPanelScale();
  void AdjustPCPanelByLuaCfg(eng::Node* rt, const std::string& key, const std::string& value);
  void AdjustPCPanelByVector(eng::Node* rt, const std::string& key, Vec2 vec);

  // ---- For developers
  void WriteFile();               // appends how long each panel took to open to PanelShow/PanelShow.txt
  void ResetText(eng::Node* go);  // in the editor: marks the texts that no language text replaces

 private:
  Meanwhile<int32_t> switching(int32_t panelId);
  struct Load {
    uint32_t serial;
    bool isPreload;
    Value data;
    Handle<eng::Node> waiting{};  // of a preload that has arrived
    std::vector<Value> next{};    // of the later requests, for a panel that takes all
  };
  struct Panel {
    int32_t id, layer;
    Ref<BaseModule> module;
    std::string moduleName, className, prefab, path;
    int32_t blurType, tabType, sceneType, hideMainUIType;
    bool isScript = false, ignoresBackKey = false, takesAll = false;

    uint32_t requests = 0;
    std::optional<Load> load{};
    Handle<eng::Node> instance{};
    Handle<BasePanel> view{};
    Vec2 corner{};         // of the designed area, in fractions of the window
    std::string words{};   // when it was opened last
    double closedAt = -1;  // by lookingTimeD
    bool isOnShowQueued = false;
    Value tabData{};
    double loadBegan = 0;
    bool isAwaited() const { return load && !load->isPreload; }
  };
  struct Module {
    int32_t type;
    bool hasShown = false;
  };
  using Test = std::function<bool(const Panel&)>;
  using Steps = std::initializer_list<Callback<void()>>;

  Panel* find(int32_t id) const;
  Panel* findOrComplain(int32_t id) const;
  Ids showing(const Test& test) const;
  void cancelLoads(const Test& test);
  void cancelLoad(Panel& panel);

  void LoadPanel(Panel& panel, const Value& data, bool isPreload);
  void onArrival(Panel& panel, uint32_t serial, eng::Node* go);
  void OnPrefabLoaded(Panel& panel, eng::Node* go);
  void attach(Panel& panel, eng::Node& go, const Type& panelClass);
  void giveUp(Panel& panel, eng::Node* go);
  void showFirst(Panel& panel, const Value& data);
  void showAgain(Panel& panel, const Value& data);
  void ExcutePanelOnShow(Panel& panel, const Value& data);
  void finishShow(Panel& panel, const Value& data);
  static void recognise(Panel& panel);
  bool isBuffered(const Panel& panel) const;
  void queue(const Panel& panel, Steps steps);
  void showCompanion(int32_t id, const Value& data);
  void closeCompanion(int32_t id);
  void AddToShowingPanelSet(Panel& panel);
  void RemoveFromShowingPanelSet(Panel& panel);
  void TryRemovePanelCmds(Panel& panel);
  bool needsTabStrip() const;
  int32_t nextForBackKey() const;
  bool isCovered(eng::Node& popUp) const;
  void fitToWideScreen(eng::Node& go, const Panel& panel);
  void standInMiddle(Panel& panel, eng::Node& window);

  OrderedMap<int32_t, std::shared_ptr<Panel>> panels_;  // they never move or go
  OrderedMap<std::string, Module> modules_;
  OrderedSet<int32_t> showing_;
  int32_t switches_ = 0;  // of canvases, one inside the other
  OrderedMap<int32_t, Ids> openOfLayer_;
  OrderedSet<std::string> luaClasses_;
  uint32_t lastSerial_ = 0;
  uint64_t character_ = 0;
  std::optional<PanelCmdBuff> commands_;
  std::vector<Handle<eng::Node>> popUps_;                       // the newest last
  float pcFullScreenPanelScale_ = -1, pcOtherPanelScale_ = -1;  // below 0: not read yet
  OrderedMap<int32_t, float> openSeconds_;
};
