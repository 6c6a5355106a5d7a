#pragma once
#include "kernel/Type.h"
#include "ui/panels/TessikUILayer.h"

// The panels of a one-off module are destroyed when the last of them closes; those of a permanent one stay loaded.
CONSTANTS(ModuleType, OneOff = 1, Permanent = 2);

// The four rules of a panel as the scripts state them.
CONSTANTS(BlurPanelType, Show = 1, Hide = 2);
CONSTANTS(TabType, None = 0, Have = 1);
CONSTANTS(SceneChangedPanelType, NotClose = 0, EnterClose = 1, ExitClose = 2);
CONSTANTS(HideMainUI, Hide = 1, Not_Hide = 2);

// The same as the rows of a module state them: only what is special.
enum PanelRule : uint32_t {
  kBlurs = 1,            // the blurred backdrop stands behind it
  kHasTabs = 2,          // the tab strip comes with it
  kClosesOnEnter = 4,    // it closes when a scene is entered
  kClosesOnExit = 8,     // only noted
  kHidesMainUI = 16,     // on LayerUIPanel: the main interface is hidden while it is seen
  kIgnoresBackKey = 32,  // the back key closes what lies below it
  kTakesAll = 64,        // it shows one thing after the other, also all that it was told while it was loading
};

// A feature of the interface. That of the feature "Market" is ModuleMarket::MarketModule, and ModuleName.h names it. It
// has a row for each panel:
//   void MarketModule::Init() {
//     SCRIPTED(Init);
//     AddPanel<MarketPanel>(PanelName::Market, "Container_MarketPanel", TessikUILayer::LayerUIPanel, kBlurs |
//     kHasTabs);
//   }
class BaseModule : public Object {
  CLASS(BaseModule, Object);
  virtual std::string ModuleName() const;  // "Market"
  virtual int32_t ModuleType() const { return ModuleType::OneOff; }
  virtual void Init() {}
  virtual void OnBeforeShowPanel(int32_t panelId);  // at each request for a panel that isn't loaded yet

  // Those that ModuleName.h lacks say by kMadeElsewhere that somebody makes them.
  enum Trait : uint32_t { kIsMadeElsewhere = 1 };
  template<class T> static constexpr uint32_t traitsOf() {
    return requires { T::kMadeElsewhere; } ? kIsMadeElsewhere : 0;
  }

  template<class Panel> void AddPanel(int32_t id, const std::string& prefab, int32_t layer, uint32_t rules = 0) {
    addRow(id, prefab, layer, Panel::classType(), rules);
  }
  void AddPanel(int32_t panelName, const std::string& prefab, int32_t layer, const std::string& panelClassName,
                int32_t blurPanelType, int32_t tabType, int32_t panelType, int32_t hideMainUIType);

 private:
  void addRow(int32_t id, const std::string& prefab, int32_t layer, const Type& panelClass, uint32_t rules);
};

// One that lives in the scripts.
class LuaBaseModule : public BaseModule {
  CLASS(LuaBaseModule, BaseModule);
  static constexpr bool kMadeElsewhere = true;
  FIELD(0, std::string, moduleId);
  FIELD(0, int32_t, moduleType, 1);
  std::string ModuleName() const override { return moduleId; }
  int32_t ModuleType() const override { return moduleType; }
  void Init() override;
  void OnBeforeShowPanel(int32_t panelId) override;
};
