/*
 * Starts LuaManager with small scripts in place of the real ones and follows them from loading to
 * the end of its node. Scripts come from bundles given as text, or from files in a folder beside
 * the client. Globals that the scripts write are the evidence: they record which functions were
 * called, in what order and with what arguments. After the start, readInterfaceClaims reads the
 * tables in which scripts name the panels, views and behaviour trees they take over. The last
 * tests give faulty main scripts and check the message that stops the start.
 */
#include "script/Claims.h"
#include "script/ScriptBundle.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/interfaceClaims.h"
#include "ui/panels/PanelManager.h"

using Environment = ScriptBundle;

TEST_F(Environment, StartsTheScriptsOutOfTheirBundles) {
  // The module is stored under a name in lower case but required as 'UI.MainView', and
  // debug.getinfo must still show the spelling that was asked for. Each function appends its name
  // to order, which makes the sequence of calls visible.
  LuaManager& scripts = start({
      {"main.bytes", mainWith(R"(order = 'main'
         local view = require 'UI.MainView'
         PanelClassDef = { 'BagItem', shop = 'ShopItem' }
         ViewClassDef = { Gate = 'ModuleWorld.GateView', Yard = 'ModuleWorld.YardView', Gone = 'ModuleWorld.GateView' }
         UIPanelClassDef = { Bag = 'ModuleBag.BagPanel' }
         luaBTNode.allNodes = { 10101, 4000000000 }
         function Awake() order = order .. ' awake' end
         function Start() order = order .. ' start' end
         function Update(time) order = order .. ' update'; now = time end
         function LateUpdate(time) order = order .. ' late' end
         function OnDestroy() order = order .. ' destroy' end
         function OnReloadScript() order = 'anew' end
         LuaEntityMgr = { New = function() order = order .. ' entities' return {} end })")},
      {"ui.mainview.bytes", "viewFile = debug.getinfo(1, 'S').source"},
  });
  // Awake and LuaEntityMgr.New run within the start itself; Start waits for the first step and
  // comes just before the first Update.
  EXPECT_EQ(global<std::string>("order"), "main awake entities");
  EXPECT_EQ(global<std::string>("viewFile"), "@UI/MainView.lua");
  engine.step();
  EXPECT_EQ(global<std::string>("order"), "main awake entities start update late");
  EXPECT_NEAR(global<float>("now"), eng::realTime(), 0.001f);

  readInterfaceClaims();
  // PanelClassDef may mix list items and named entries; it is the values that count, not the keys.
  EXPECT_TRUE(PanelManager::HasGlobalPanelClass("BagItem") && PanelManager::HasGlobalPanelClass("ShopItem"));
  // The scripts write name = class, and the dictionary is turned round to lead from class to name.
  // So two names for one class collide: Gate keeps it, and Gone is only reported among the errors.
  EXPECT_EQ(KContainer::extensions().luaExtendDict["ModuleWorld.GateView"], "Gate") << "the first claim stays";
  EXPECT_EQ(KContainer::extensions().luaExtendDict["ModuleWorld.YardView"], "Yard");
  EXPECT_EQ(BasePanel::luaExtendBasePanelDict()["ModuleBag.BagPanel"], "Bag");
  // 4000000000 is beyond a signed 32-bit integer, so the numbers must stay unsigned on their way.
  EXPECT_EQ(script::claims().behaviourTrees, (std::set<uint32_t>{10101, 4000000000}));
  EXPECT_TRUE(contains(join(errors(), "\n"), "ModuleWorld.GateView is claimed by Gate and Gone"));

  // OnReloadScript overwrites order instead of adding to it, so "anew" alone shows that nothing
  // was called after it.
  scripts.DoReloadScript();
  EXPECT_EQ(global<std::string>("order"), "anew");
  eng::destroyNow(&scripts.node());
  EXPECT_EQ(global<std::string>("order"), "anew destroy");
  EXPECT_FALSE(LuaManager::Instance());
}

TEST_F(Environment, ReachesNoPrograms) {
  // Each listed function must be gone, though its library table must remain, since indexing a
  // missing library would raise an error. The message of require follows the names without a
  // space. It lists the places searched, so ".so" in it would mean that the script's package.cpath
  // was used.
  start(R"(local missing = {}
    for _, name in ipairs { 'os.execute', 'os.exit', 'io.popen', 'package.loadlib', 'debug.setupvalue' } do
      local library, call = name:match('(%w+)%.(%w+)')
      if not _G[library][call] then table.insert(missing, call) end
    end
    package.cpath = '/?.so'
    local _, problem = pcall(require, 'usr.lib.evil')
    told = table.concat(missing, ' ') .. problem)");
  const auto told = global<std::string>("told");
  EXPECT_TRUE(told.starts_with("execute exit popen loadlib setupvalue")) << told;
  EXPECT_FALSE(contains(told, ".so")) << told;
}

TEST_F(Environment, CallsFunctionsByTheirNames) {
  LuaManager& scripts = start(R"(
    calls = 0
    Main = { Count = function(...) calls = calls + select('#', ...) return calls, 'more' end }
    function Half(x) return x / 2 end
    function Fail() error('no luck') end)");
  EXPECT_FALSE(scripts.HaveLuaFunction("Main.Later"));
  EXPECT_FALSE(scripts.GetAndCallLuaFunction("Nothing.Later", {1}));
  // Defined after the first question, so the earlier "no" must not have been remembered.
  script::lua().run("function Main.Later() calls = 100 end", "test");
  EXPECT_TRUE(scripts.HaveLuaFunction("Main.Later"));
  scripts.CallLuaFunction("Main.Later");
  EXPECT_EQ(global<int>("calls"), 100);
  // The null in the middle still counts as an argument: select('#') gives 3, and calls goes from
  // 100 to 103.
  EXPECT_TRUE(scripts.GetAndCallLuaFunction("Main.Count", {1, nullptr, 3}));
  EXPECT_EQ(global<int>("calls"), 103);

  EXPECT_EQ(scripts.CallLuaFunction("Main.Count", {"x"})->items, (std::vector<Value>{104, "more"}));
  EXPECT_FALSE(scripts.CallLuaFunction("Nothing.There", {"x"}));
  // Takes the name of a global only, so "Main.Count" finds nothing and calls stays at 104.
  scripts.CallLuaFunc("Main.Count");
  EXPECT_EQ(global<int>("calls"), 104) << "a global has no path";
  EXPECT_EQ(scripts.CallLuaFunction<float>("Half", 5), 2.5f);
  EXPECT_EQ(scripts.CallLuaFunction<int>("Main.Count"), 105) << "without arguments a 0 goes along";
  // A missing function gives the default value of the result's type, not an error.
  EXPECT_EQ(scripts.CallLuaFunction<int>("Nothing.There", 5), 0);
  EXPECT_EQ(scripts.GetLuaFunction<double(int)>("Half")(3), 1.5);
  EXPECT_FALSE(scripts.GetLuaFunction<void()>("calls"));
  try {
    scripts.CallLuaFunction("Fail");
    FAIL();
  } catch (const script::LuaError& e) {
    EXPECT_EQ(e.message(), "main.lua:6: no luck");
  }
}

TEST(DevelopersScripts, ComeFromFilesBesideTheClient) {
  // Declared first, so the folder outlives the engine that reads from it.
  TemporaryFolder folder;
  eng::Options options;
  // Lua2 is looked for beside client, two levels above the program's data. The files have to be
  // there before Init, which loads main at once.
  options.programDir = folder / "client/data";
  TestEngine engine(options);
  eng::makeFolders(options.programDir);
  eng::replaceFile(folder / "Lua2/main.lua", ScriptBundle::mainWith("name = require 'ui.view'"));
  eng::replaceFile(folder / "Lua2/ui/view.lua", "return 'view'");
  eng::create("Driver")->add<LuaManager>()->Init(false);
  EXPECT_EQ(script::lua().globals().get<std::string>("name"), "view");
}

// A main script that can't work, and a part of the message it must lead to. GoogleTest calls
// PrintTo to show the script as the parameter when a case fails.
struct Fault {
  const char *main, *message;
  friend void PrintTo(const Fault& fault, std::ostream* out) { *out << fault.main; }
};
struct StartFaults : ScriptBundle, testing::WithParamInterface<Fault> {};

TEST_P(StartFaults, StopTheStart) {
  try {
    // The script goes in as it is, without mainWith, so that what is lacking stays lacking. Either
    // of the two calls may raise the error; FAIL is reached only if neither does.
    start({{"main.bytes", GetParam().main}});
    readInterfaceClaims();
    FAIL();
  } catch (const Error& e) {
    EXPECT_TRUE(contains(e.message(), GetParam().message)) << e.message();
  }
}
// The empty first argument leaves the instantiation without a name of its own.
INSTANTIATE_TEST_SUITE_P(
    , StartFaults,
    testing::Values(Fault{"luaBTNode = { allNodes = {} }", "the scripts have no table PanelClassDef"},
                    Fault{"x = nil + 1", "main.lua:1: attempt to perform arithmetic on a nil value"},
                    Fault{"x = = 1", "error loading module main from resource, main.lua:1: unexpected symbol near '='"},
                    Fault{"require 'absent'", "no such resource ! 'absent.lua'"}));
