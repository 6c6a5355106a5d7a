/*
 * Puts the panel manager through the requests a game makes: show, preload, cover, close, hide a
 * layer, press the back key. The sample panels append what they are told to one shared text, the
 * diary, while the fixture reads from the manager which panels are open and which of them are
 * seen. A typical test sends requests through the UIManager, lets the loads settle and compares
 * these texts with literal ones, so the order of calls counts as much as the result. Later tests
 * let Lua scripts back panels and list rows, and measure the layout at several screen sizes.
 */
#include "assets/AssetAutoReleaser.h"
#include "engine/Screen.h"
#include "frame/FrameDriver.h"
#include "platform/PlatformSdkMgr.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "ui/dialogs/MessageBoxData.h"
#include "ui/dialogs/TabPanel.h"
#include "ui/panels/BaseDeferredContainer.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/KListLuaExtend.h"
#include "ui/panels/KLuaListItemBase.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/Widgets.h"

namespace {
struct Diary : std::string {};
std::string& diary() { return eng::single<Diary>(); }

// Notes a show before it can fail, so the data "fail" still leaves its entry. OnShow passes the
// call on to BasePanel; SetData and OnClose don't.
class Noting : public BasePanel {
  CLASS(Noting, BasePanel);
  void OnShow(const Value& data) override {
    diary() += fmt("show{0}({1}) ", Id(), data);
    if (data == Value("fail")) throw Error("it fails");
    BasePanel::OnShow(data);
  }
  void SetData(const Value& data) override { diary() += fmt("set{0}({1}) ", Id(), data); }
  void OnClose() override { diary() += fmt("close{0} ", Id()); }
};
class Unmakeable : public BasePanel {
  CLASS(Unmakeable, BasePanel);
  void made() override { throw Error("it can't be made"); }
};
// Writes no id, unlike Noting. OnLoaded notes the name of the node that was loaded, "inside" for
// inside.prefab.
class Drawer : public BaseDeferredContainer {
  CLASS(Drawer, BaseDeferredContainer);
  void OnLoaded(eng::Node* go) override { diary() += go->name + " "; }
  void OnShow(const Value& data) override { diary() += fmt("show({0}) ", data); }
  void SetData(const Value& data) override { diary() += fmt("set({0}) ", data); }
  void OnClose() override { diary() += "close "; }
};
DESCRIBE(Noting, Unmakeable, Drawer)

constexpr int32_t A = 5001, B = 5002, C = 5003, Hud = 5004, Tabbed = 5005, Tip = 5006, Broken = 5007, Nameless = 5008,
                  Missing = 5009, Scripted = 5010;

constexpr const char* kCovering = "Container_all 720x1440\n  Image_all fill\n";

struct Panels : Widgets {
  UIManager& door = *UIManager::Instance();
  // Set by addPanels(). It has to be fetched anew after PanelManager::Depose(), which is why
  // BufferedStepsTakeAFrameEach calls addPanels() a second time.
  PanelManager* panels = nullptr;
  Ref<LuaBaseModule> module = make<LuaBaseModule>();

  void SetUp() override { addPanels(); }
  void addPanels() {
    using Layer = TessikUILayer;
    panels = PanelManager::Instance();
    for (int32_t id : {A, B, C}) module->AddPanel<Noting>(id, fmt("P{0}", id), Layer::LayerUIPanel);
    module->AddPanel<Noting>(Hud, "Hud", Layer::LayerUIMain);
    module->AddPanel<Noting>(Tabbed, "Tabbed", Layer::LayerUIPanel, kHasTabs | kBlurs | kHidesMainUI | kClosesOnEnter);
    module->AddPanel<Noting>(Tip, "Tip", Layer::LayerUIToolTip);
    module->AddPanel<Unmakeable>(Broken, "Broken", Layer::LayerUIPanel);
    module->AddPanel<Noting>(Missing, "Missing", Layer::LayerUIPanel);
    module->AddPanel(Nameless, "Nameless", Layer::LayerUIPanel, "No.Such", 2, 0, 0, 2);
    ui.giveTemplate("Missing", "two roots\n  ]]=\nare damage");
  }
  // The open ones by layer, "*" after those that are seen: "1 2*" for A under B.
  std::string state() {
    // Pending loads must end first, or the text would describe a moment in between instead of the
    // outcome.
    ui.settle();
    std::vector<std::string> open;
    // Goes layer by layer, and within a layer in the order of its list. The remainder by 1000
    // turns 5011 into 11 and leaves 48 as it is.
    for (const auto& layer : TessikUILayer::names().entries())
      for (int32_t id : panels->layerOpenedPanelDict().get(int32_t(layer.value)))
        open.push_back(toText(id % 1000) + (panels->IsPanelCanvasEnable(id) ? "*" : ""));
    return join(open, " ");
  }
  std::string noted() {
    ui.settle();
    // Takes the diary and empties it at once, so a call returns just what came since the last one.
    // Cutting "500" makes show1 of show5001, while show5011 stays whole because it doesn't contain
    // "500".
    return replace(std::exchange(diary(), ""), "500", "");
  }
  // Reports the new node to the manager as an open pop-up (1; a 0 takes it back). Of two nodes
  // unfolded in turn, the later one is the newer for the back key.
  eng::Node& unfold(eng::Node& parent) {  // a pop-up in its middle
    eng::Node& popUp = *eng::create("popUp", &parent);
    popUp.makeRect().extra({100, 100});
    popUp.makeRect().at({});
    popUp.add<eng::Image>();
    panels->SetDirtyContainer(1, &popUp);
    return popUp;
  }
  // Counts releasers, not open panels: a closed panel whose instance hasn't been freed yet still
  // adds one.
  static int instances() {
    int count = 0;
    for (const auto& root : eng::stage().startScene().roots) count += int(root->below<AssetAutoReleaser>(true).size());
    return count;
  }
};
}  // namespace

TEST_F(Panels, CoverAndRecoverOneAnother) {
  for (int32_t id : {A, B}) ui.open(id, 1);
  EXPECT_EQ(state(), "1 2*");
  // A is open already, so it comes to the front and gets SetData instead of a second OnShow: the
  // diary says set1(2).
  ui.open(A, 2);
  EXPECT_EQ(state(), "2 1*");
  EXPECT_GT(panels->GetPanel(A)->Canvas()->order, panels->GetPanel(B)->Canvas()->order);
  door.ClosePanel(A);
  EXPECT_EQ(state(), "2*");
  EXPECT_EQ(noted(), "show1(1) show2(1) set1(2) close1 ");
  ui.open(A);
  // The flag closes A without bringing B back to view, hence "2" and not the "2*" of the plain
  // close above.
  door.ClosePanel(A, true);
  EXPECT_EQ(state(), "2");

  // A is closed, but its instance stays as long as B, of the same module, is open. Once B closes
  // too, one frame frees both.
  EXPECT_EQ(instances(), 2);
  door.ClosePanel(B);
  engine.step();
  EXPECT_EQ(instances(), 0) << "the module is a one-off";
  EXPECT_EQ(errors(), "");
}

TEST_F(Panels, BringTheirCompanions) {
  const Replaced tabs(typeOf<ModuleCommonUI::TabPanel>(), "SetData",
                      [](auto arguments) { diary() += fmt("show48({0}) ", arguments[1]); });
  ui.open(Hud);
  ui.open(Tabbed, "forge");
  // Tabbed brings two companions, 47 below it and 48 above it, and its kHidesMainUI takes the star
  // from the Hud.
  EXPECT_EQ(state(), "4 47* 5* 48*");
  ui.open(A);
  // Covered by A, Tabbed loses its companions, and the Hud is seen again because A doesn't hide
  // it.
  EXPECT_EQ(state(), "4* 5 1*");
  diary().clear();
  door.ClosePanel(A);
  EXPECT_EQ(state(), "4 47* 5* 48*");
  // Tabbed comes back without a show or set of its own, but its tab panel is told "forge" once
  // more, so the data must outlast the time under A.
  EXPECT_EQ(noted(), "close1 show48(forge) ");

  door.HideLayer(TessikUILayer::LayerUIPanel);
  EXPECT_EQ(state(), "4* 5");
  door.ResetAllLayer(false);
  ui.open(Tip);
  door.OnCheckPanelShow();
  EXPECT_EQ(state(), "4* 6*");
  // Tip passed the check before, which left only Tabbed out; ShowMainUI closes Tip as well.
  door.ShowMainUI();
  EXPECT_EQ(state(), "4*");
  EXPECT_EQ(errors(), "");
}

TEST_F(Panels, AFailedLoadLeavesTheScreenAsItWas) {
  ui.open(A);
  // Four ways to fail: made() throws, there is no class No.Such, the template has two roots, and
  // 4711 was never registered. Afterwards A must be seen and its instance be the only one.
  for (int32_t id : {Broken, Nameless, Missing, 4711}) {
    for (int twice = 0; twice < 2; twice++) door.ShowPanel(id);  // the second request darkens A
    EXPECT_EQ(state(), "1*") << id;
    EXPECT_EQ(instances(), 1);
    EXPECT_NE(errors(), "");
  }
  // This one loads and fails only in OnShow; closing it has to bring A back.
  ui.open(B, "fail");
  door.ClosePanel(B);
  EXPECT_EQ(state(), "1*");
}

TEST_F(Panels, RequestsThatOvertakeALoad) {
  auto show = [&](int32_t id, const char* data) { door.ShowPanel(id, data); };
  auto preload = [&](int32_t id) { door.ShowPanel(id, {}, true); };
  // The requests of a case run without a pause unless it settles itself, so they meet a load under
  // way. While B loads, a second show is dropped with its data, so "a" wins over "b". A close or a
  // reset cancels the load, and the show after it counts. A show of C replaces the waiting B. A
  // preload shows nothing by itself and doesn't disturb a show that waits.
  const std::pair<std::function<void()>, const char*> cases[] = {
      {[&] { show(B, "a"), show(B, "b"); }, "show2(a) 1 2*"},
      {[&] { show(B, "a"), door.ClosePanel(B), show(B, "b"); }, "show2(b) 1 2*"},
      {[&] { show(B, "a"), show(B, "a"), door.ClosePanel(B); }, "1*"},
      {[&] { show(B, "a"), show(C, "b"); }, "show3(b) 1 3*"},
      {[&] { show(B, "a"), door.ResetAllLayer(false); }, "1*"},
      {[&] { show(B, "a"), door.ResetAllLayer(false), show(B, "b"); }, "show2(b) 1 2*"},
      {[&] { preload(B), show(B, "a"); }, "show2(a) 1 2*"},
      {[&] { show(B, "a"), preload(B), preload(C); }, "show2(a) 1 2*"},
      {[&] { preload(B), ui.settle(), door.ResetAllLayer(false), show(B, "a"); }, "show2(a) 1 2*"},
      {[&] { ui.open(C), preload(B), ui.settle(), door.ClosePanel(C); }, "show3() close3 1*"},
  };
  for (const auto& [requests, expected] : cases) {
    ui.open(A);
    diary().clear();
    requests();
    const std::string happened = noted();
    EXPECT_EQ(happened + state(), expected);
    // Closes B and C even where the case never showed them, which must cause no error. Afterwards
    // not even a preloaded instance may be left.
    for (int32_t id : {A, B, C}) door.ClosePanel(id);
    ui.settle();
    EXPECT_EQ(instances(), 0) << expected;
  }
  EXPECT_EQ(errors(), "");
}

TEST_F(Panels, SomeShowAllThatTheyWereToldWhileLoading) {
  constexpr int32_t kBanner = 5011;
  // With kTakesAll the texts told during the load are kept in order: the first arrives through
  // OnShow, the others through SetData. Without the flag the later ones are lost, as in the first
  // case of the test above.
  module->AddPanel<Noting>(kBanner, "Banner", TessikUILayer::LayerAlert, kTakesAll);
  door.ShowPanel(kBanner, {}, true);
  for (const char* text : {"a", "b", "c"}) door.ShowPanel(kBanner, text);
  EXPECT_EQ(noted(), "show5011(a) set5011(b) set5011(c) ");
  door.ClosePanel(kBanner);
  for (const char* text : {"d", "e"}) door.ShowPanel(kBanner, text);
  EXPECT_EQ(noted(), "close5011 show5011(d) set5011(e) ");
}

TEST_F(Panels, OfOneCharacterCloseForTheNext) {
  constexpr int32_t kTitle = 5011;
  module->AddPanel<Noting>(kTitle, "Title", TessikUILayer::LayerUITop);
  panels->playedBy(7);
  for (int32_t id : {Hud, int32_t(PanelName::QuickItemPanel), A, B, Tip, kTitle}) ui.open(id);
  panels->playedBy(7);  // he was only away for a moment
  EXPECT_EQ(state(), "4* 424* 1 2* 6* 11*");
  door.ShowPanel(C);
  // From 7 to 8 all but the Hud goes, and C, whose load was only just requested, must not arrive
  // afterwards.
  panels->playedBy(8);
  EXPECT_EQ(state(), "4*");
  ui.open(A);
  ui.open(PanelName::SystemAlert, make<MessageBoxData>());
  // Going from 8 to 0 closes A but keeps the alert. Going from 0 to 9 closes nothing, so B, opened
  // in between, stays.
  panels->playedBy(0);
  EXPECT_EQ(state(), "4* 183*") << "it tells of the connection";
  door.ClosePanel(PanelName::SystemAlert);
  ui.open(B);  // the choice of characters
  panels->playedBy(9);
  EXPECT_EQ(state(), "4* 2*");
  EXPECT_EQ(errors(), "");
}

TEST_F(Panels, BufferedStepsTakeAFrameEach) {
  PanelManager::UsePanelCmdBuff = true;
  FrameDriver::running = eng::create("driver")->add<FrameDriver>();
  // The panels were registered with the manager that goes here, so they are registered again with
  // its successor.
  PanelManager::Depose();
  module->moduleType = ModuleType::Permanent;
  addPanels();
  door.ShowPanel(A);
  while (!panels->GetPanel(A)) engine.step();
  door.ClosePanel(A);
  // The close still waits in the buffer, so the panel hangs in its layer right after the call.
  EXPECT_EQ(panels->GetPanel(A)->node().parent()->name, "LayerUIPanel");
  door.ShowPanel(A, 1);
  door.ShowPanel(A, 2);
  engine.step(0.03, 2);
  // Read straight from the diary, since noted() would settle first and let the waiting show and
  // set through. No show precedes the close: the first request was closed before it reached
  // OnShow.
  EXPECT_EQ(std::exchange(diary(), ""), "close5001 ");
  engine.step(0.03, 8);
  EXPECT_EQ(noted(), "show1(1) set1(2) ");
}

TEST_F(Panels, TheBackKeyClosesWhatIsOnTop) {
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  // A press that closes a panel or a pop-up leaves isClosePanel true; " exit" marks one that found
  // nothing to close.
  auto back = [&] {
    panels->EscapeCloseTopPanel();
    return state() + (PlatformSdkMgr::Instance->isClosePanel ? "" : " exit");
  };
  constexpr int32_t kBanner = 5011;
  module->AddPanel<Noting>(kBanner, "Banner", TessikUILayer::LayerAlert, kIgnoresBackKey);
  ui.giveTemplate("Tip", kCovering);
  for (int32_t id : {Hud, kBanner, A, Tip}) ui.open(id);
  EXPECT_EQ(back(), "4* 1* 6* 11* exit") << "the configuration doesn't ask for it";
  SystemConfig::CfgNodeData = make<TextMap>();
  SystemConfig::CfgNodeData->entries.set("IsEscapeCloseTopPanel", "1");
  eng::Node* popUp = eng::create("popUp");
  panels->SetDirtyContainer(1, popUp);
  // One press takes one step: the pop-up, which leaves the panels as they were, then Tip, then A.
  // The banner ignores the key and the Hud stays, so the fourth press finds nothing.
  for (const char* left : {"4* 1* 6* 11*", "4* 1* 11*", "4* 11*", "4* 11* exit"}) EXPECT_EQ(back(), left);
  EXPECT_FALSE(popUp->activeSelf());

  // Of two pop-ups in a panel the newer one, then the older one, then the panel; but first a panel that lies over them.
  eng::Node* window = &unfold(ui.open(A).node());
  eng::Node* list = &unfold(*window);
  ui.open(Tip);
  const auto open = [&] {
    return std::string(window->activeSelf() ? "window " : "") + (list->activeSelf() ? "list " : "");
  };
  EXPECT_EQ(back() + " " + open(), "4* 1* 11* window list ");
  EXPECT_EQ(back() + " " + open(), "4* 1* 11* window ");
  panels->SetDirtyContainer(1, list);
  // Withdraws the list just reported, as when it closes by itself. If its entry remained, the next
  // press would be spent on it and the window would stay.
  panels->SetDirtyContainer(0, list);
  EXPECT_EQ(back() + " " + open(), "4* 1* 11* ") << "a list that has closed leaves its window to the key";
  EXPECT_EQ(back(), "4* 11*");
}

TEST_F(Panels, TheBackKeyLeavesAPopUpThatNobodySees) {
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  SystemConfig::CfgNodeData = make<TextMap>();
  SystemConfig::CfgNodeData->entries.set("IsEscapeCloseTopPanel", "1");
  constexpr int32_t kStrip = 5011, kBanner = 5012;
  module->AddPanel<Noting>(kStrip, "Strip", TessikUILayer::LayerUINotice);
  module->AddPanel<Noting>(kBanner, "Banner", TessikUILayer::LayerAlert, kIgnoresBackKey);
  ui.giveTemplate("Banner", kCovering);
  for (int32_t id : {Hud, A, kStrip}) ui.open(id);
  // The Hud's pop-up lies beneath page A, so the key reaches it only at the fourth press, after
  // the page's own pop-up, the strip and the page.
  const eng::Node &ofHud = unfold(panels->GetPanel(Hud)->node()), &ofPage = unfold(panels->GetPanel(A)->node());
  const auto back = [&] {
    panels->EscapeCloseTopPanel();
    return state() + (ofPage.activeSelf() ? " page's" : "") + (ofHud.activeSelf() ? " hud's" : "");
  };
  ui.open(kBanner);
  EXPECT_EQ(back(), "4* 1* 11* 12* hud's") << "a banner above the page's list keeps nothing from the key";
  door.ClosePanel(kBanner);
  EXPECT_EQ(back(), "4* 1* hud's") << "the page hides the list, though the strip above it doesn't";
  EXPECT_EQ(back(), "4* hud's");
  EXPECT_EQ(back(), "4*");
}

TEST_F(Panels, OneOfAHiddenMainLayerStillArrivesUnseen) {
  door.ShowPanel(Hud);
  // The layer is hidden while the Hud still loads, so its state has to be looked at when the load
  // ends, not when it was requested.
  door.HideLayer(TessikUILayer::LayerUIMain);
  EXPECT_EQ(state(), "4");
  door.ShowLayer(TessikUILayer::LayerUIMain);
  EXPECT_EQ(state(), "4*");
}

TEST_F(Panels, ScriptsBackPanelsAndItems) {
  // A teller's object has S_ functions for the names given only, so other calls leave no trace.
  // Text data is noted in brackets, anything else as the bare name. The assert makes
  // Module.Pad.Page fail at its first load and succeed at the second. The rows hold one entry, but
  // their maxCount is two.
  script::lua().run(R"(
    told = ""
    local function teller(names)
      local object = {}
      for name in names:gmatch("%S+") do
        object["S_" .. name] = function(data) told = told .. name .. (type(data) == "string" and "(" .. data .. ") " or " ") end
      end
      return function() return object end
    end
    tries = 0
    UIPanelClassDef2 = { Extension = "extension" }
    package.preload.extension = function() Extension = { New = teller "Awake ParseGameObj OnEnable OnShow OnDestroy" } end
    package.preload["Module.Pad.Page"] = function()
      tries = tries + 1
      assert(tries > 1)
      Page = { Create = teller "OnShow SetData DisableCanvas OnClose OnDestroy" }
    end
    Row = { New = teller "Awake ParseGameObj OnEnable setData OnDestroy" }
    rows = { "a", maxCount = 2 }
    PCPanelAdjustConfig = { P5001 = { [""] = { pos = "5,x", deltaPos = "3,4" } } })",
                    "test");
  auto told = [] {
    const auto text = script::lua().globals().get<std::string>("told");
    script::lua().globals().set("told", "");
    return text;
  };
  BasePanel::luaExtendBasePanelDict().add(std::string(typeOf<Noting>().name), "Extension");
  door._isHorizontalScreen = 1;
  eng::Node& wide = ui.open(A, "x").node();
  // "5,x" is no pair of numbers and is passed over, so the place comes from deltaPos alone.
  EXPECT_EQ(Vec3(wide.rect()->at(), wide.localScale().x), Vec3(3, 4, 0.625f));
  door.ClosePanel(A);
  engine.step();
  EXPECT_EQ(told(), "Awake ParseGameObj OnEnable OnEnable OnShow(x) OnDestroy ");

  panels->RegisterLuaPanel(module.get(), Scripted, "Page", TessikUILayer::LayerUIPanel, "Pad.Page", 2, 0, 0, 2);
  door.ShowPanel(Scripted);
  EXPECT_EQ(state(), "") << "its module fails at the first time";
  ui.open(Scripted, "x");
  door.LuaShowPanel(Scripted, "y", 0);
  // An empty table brings no SetData; otherwise a bare "SetData" would follow SetData(y) in the
  // text below.
  door.LuaShowPanel(Scripted, script::lua().newTable(), 0);
  door.ClosePanel(Scripted);
  engine.step();
  EXPECT_EQ(told(), "OnShow(x) SetData(y) OnClose DisableCanvas OnDestroy ");

  show("\n  List_rows");
  auto& list = get<KList>("List_rows");
  list.ScriptName = "Row";
  // The first row gets "a", the second a setData without text. Each is built from Awake to setData
  // before the next one begins.
  KListLuaExtend::SetDataListByLuaTable(&list, script::lua().globals().table("rows"), "KLuaListItemBase", 0);
  list.RemoveAll();
  engine.step();
  EXPECT_EQ(told(), "Awake ParseGameObj OnEnable setData(a) Awake ParseGameObj OnEnable setData OnDestroy OnDestroy ");
}

TEST_F(Panels, ScriptsMayKeepOneFromBeingRegistered) {
  // RegisterPanel does nothing here, so this holds only as long as RegisterLuaPanel registers by
  // way of it.
  const Replaced refuses(typeOf<PanelManager>(), "RegisterPanel", [](auto) {});
  panels->RegisterLuaPanel(module.get(), Scripted, "Page", TessikUILayer::LayerUIPanel, "Pad.Page", 2, 0, 0, 2);
  EXPECT_FALSE(panels->IsRegistered(Scripted));
}

TEST_F(Panels, AScriptTakesOneOverByItsClass) {
  const std::string noting(typeOf<Noting>().name);
  script::lua().run("package.preload['Module." + noting + "'] = function() end\n"
                    "Noting = { Create = function() return { S_OnShow = function(data) shown = data end } end }",
                    "test");
  const auto take = [&](int32_t id, const std::string& className) {
    panels->RegisterLuaPanel(module.get(), id, "Page", TessikUILayer::LayerUIPanel, className, 2, 0, 0, 2);
  };
  // Number and class name both match the registered panel, so the script may take it over. Its
  // OnShow then runs instead of the C++ one: "shown" is "x" and the diary stays empty.
  take(A, noting);
  EXPECT_EQ(errors(), "");
  ui.open(A, "x");
  EXPECT_EQ(script::lua().globals().get<std::string>("shown") + noted(), "x");

  take(B, "Mine.Page");
  EXPECT_TRUE(contains(errors(), "the panel number 5002 belongs to " + noting + ", so Mine.Page is not registered"));
  // The other way round: the script has the number first, and the C++ class is turned away.
  take(Scripted, "Mine.Page");
  module->AddPanel<Noting>(Scripted, "Noting", TessikUILayer::LayerUIPanel);
  EXPECT_TRUE(contains(errors(), "the panel number 5010 belongs to Mine.Page, so " + noting));
}

TEST_F(Panels, StandInTheMiddleOfAnyScreenAndTheMainInterfaceAtItsEdges) {
  constexpr const char* kParts = R"(Window 720x1440
  ScaleImage_shade 720x1440
  Container_box 600x400 @60,-300
  Container_page fill
    Container_row 100x50
  Container_footer 720x100 anchor=0.5,0,0.5,0 @-360,100
  List_rows fill
    item 720x80)";
  for (const char* prefab : {"P5001", "Hud"}) ui.giveTemplate(prefab, kParts);
  const BasePanel &window = ui.open(A), &hud = ui.open(Hud);
  const Vec2 upperLeft{-360, 720};  // of the designed area, from the middle of the screen
  for (const Vec2 screen : {Vec2(720, 1440), Vec2(720, 1280), Vec2(720, 1600)}) {
    eng::screen().resize(screen);
    engine.step();
    engine.step();
    const eng::Node& root = *door.UIRoot();
    const Rect whole = root.rect()->box();
    auto cornerOf = [&](const BasePanel& panel, const char* path) {
      // The y axis points up, so the upper left corner is the smallest x with the largest y.
      const Rect box = ui.part(panel, path).rect()->boxIn(root);
      return Vec2(box.min().x, box.max().y);
    };
    // The second place is the template's own, so the next screen size starts from it again.
    for (const Vec2 place : {Vec2(10, -20), Vec2(60, -300)}) {
      ui.part(window, "Container_box").rect()->at(place);  // as scripts do
      EXPECT_LT(cornerOf(window, "Container_box").distance(upperLeft + place), 0.01);
    }
    EXPECT_LT(cornerOf(window, "Container_page/Container_row").distance(upperLeft), 0.01);
    EXPECT_LT(cornerOf(window, "Container_footer").distance({-360, whole.min().y + 100}), 0.01);
    for (const char* path : {"ScaleImage_shade", "Container_page", "List_rows"})
      EXPECT_LT(ui.part(window, path).rect()->size().distance(whole.size()), 0.01) << path;
    // With a root of 720x1600 around its middle this edge lies at y = 800. Container_box then
    // stands at 800 - 300 = 500 in the Hud, but at 720 - 300 = 420 in the window, which keeps to
    // the designed area.
    const Vec2 edge(whole.min().x, whole.max().y);
    EXPECT_LT(cornerOf(window, "List_rows/item").distance(edge), 0.01) << "a list places its items itself";
    EXPECT_LT(cornerOf(hud, "Container_box").distance(edge + Vec2(60, -300)), 0.01);
  }
}

TEST_F(Panels, ADeferredPartLoadsWhenItIsFirstShown) {
  show("\n  Container_drawer off +KDeferredLoadComponent childPrefabPath=inside.prefab");
  Drawer& drawer = *root->AddChildComponent<Drawer>("Container_drawer");
  // Closed before it has loaded, the drawer hears nothing. Later "b" arrives as SetData and
  // OnShow, and "c", with the drawer already open, as SetData alone. Hiding the root closes it;
  // showing the root again calls OnShow without data.
  drawer.Show("a");
  drawer.Close();
  EXPECT_EQ(noted(), "");
  drawer.Show("b");
  drawer.Show("c");
  root->Visible(false);
  root->Visible(true);
  EXPECT_EQ(noted(), "inside set(b) show(b) set(c) close show() ");
}

TEST(InterfaceRoot, FitsTheScreen) {
  // The designed 720x1440 is scaled by the tighter side. At 1080x2340 the width decides: the
  // factor is 1.5, the canvas 720x1560 and the start (1440 - 1560) / 2 = -60. At 1080x1920 the
  // height decides: the canvas is 810 wide and the start (810 - 720) / 2 = 45. The safe area of
  // the second case changes neither value.
  const struct {
    Vec2 screen, canvas, start;
    Rect safeArea;
  } cases[] = {{{1080, 2340}, {720, 1560}, {0, -60}},
               {{1125, 2500}, {720, 1600}, {0, -80}, {0, 100, 1125, 2200}},
               {{1080, 1920}, {810, 1440}, {45, 0}},
               {{1440, 720}, {2880, 1440}, {1080, 0}}};
  for (const auto& c : cases) {
    TestEngine engine;
    // The screen gets its size before the interface is made, so this tests a start on that screen
    // and not a later resize.
    eng::screen().resize(c.screen, c.safeArea);
    engine.step();
    TestTables tables;
    TestInterface ui;
    EXPECT_EQ(Vec2(UIManager::CANVAS_WIDTH, UIManager::CANVAS_HEIGHT), c.canvas);
    EXPECT_LT(UIManager::GetUIStartPosition().distance(c.start), 0.01);
    ProgressBar::Instance->Show(false);
    EXPECT_TRUE(eng::find("UI/UIRoot/ProgressBar/Pivot"));
    ProgressBar::Instance->CloseImmediate();
    EXPECT_TRUE(eng::find("UI/UIRoot/LayerUITop")) << "the bar no longer switches the root";
  }
}
