/*
 * Checks how native behaviours and views are tied to objects made by Lua scripts, and how slow
 * frames are timed. The scripts write each call they get into the global text heard, which the
 * tests read back to check the order of calls and the number of arguments. Faulty or missing view
 * modules are tried as well.
 */
#include "script/KContainerLuaExtend.h"
#include "script/LampBehaviour.h"
#include "script/ScriptBundle.h"

using ModuleYard::LampBehaviour;
DESCRIBE(ModuleYard::LampBehaviour)

using Behaviours = ScriptBundle;

// select('#', ...) counts the arguments, nil included, so "Awake1 " means that Awake got one and
// "Update0 " that Update got none.
static const char* const kNote = R"(heard = ''
  function noteAs(name) return function(...) heard = heard .. name .. select('#', ...) .. ' ' end end
)";

TEST_F(Behaviours, HaveObjectsOfTheScriptsNamedAsTheirOwnClass) {
  // The base class has a script table too, and its New raises an error, so the test fails if that
  // one is taken instead of the table with the lamp's own name.
  start(kNote + std::string(R"(
    LuaBehaviourForLua = { New = function() error('not this one') end }
    LuaLampBehaviour = { New = function()
      local lamp = {}
      for _, name in ipairs { 'Awake', 'Start', 'Update', 'LateUpdate', 'OnDestroy' } do
        lamp['S_' .. name] = noteAs(name)
      end
      function lamp.S_Assign(behaviour) owner = behaviour noteAs('Assign')(behaviour) end
      return lamp
    end })"));
  eng::Node* node = eng::create("lamp");
  auto lamp = node->add<LampBehaviour>();
  // Assign and Awake run while the component is being added; Start waits for the next step.
  EXPECT_EQ(global<std::string>("heard"), "Assign1 Awake1 ");
  EXPECT_EQ(global<Ref<Object>>("owner"), lamp);
  engine.step();
  eng::destroyNow(node);
  EXPECT_EQ(global<std::string>("heard"), "Assign1 Awake1 Start1 Update0 LateUpdate0 OnDestroy0 ");
}

TEST_F(Behaviours, HaveSlowerFramesOfTheirOwn) {
  auto lamp = eng::create("lamp")->add<LampBehaviour>();  // also without any script
  engine.step(0.1);                                       // in the first frame it starts
  engine.step(0.2);
  engine.step(0.1, 2);
  ASSERT_EQ(lamp->frames.size(), 2u);
  // Slow frames come at every second step and carry the time of both: 0.1 + 0.2, then 0.1 + 0.1.
  EXPECT_NEAR(lamp->frames[0], 0.3f, 1e-5f);
  EXPECT_NEAR(lamp->frames[1], 0.2f, 1e-5f);

  lamp->_updateFrame = 0;
  engine.step(0.2);
  EXPECT_TRUE(lamp->periods.empty());
  lamp->_updatePeriod = 0.5f;
  // Two steps make exactly 0.5, which doesn't yet exceed the period. The next 0.125 does, and
  // 0.625 - 0.5 = 0.125 is carried over, so two more steps reach 0.625 again.
  engine.step(0.25, 2);
  EXPECT_TRUE(lamp->periods.empty()) << "the period has to be over";
  engine.step(0.125);
  engine.step(0.25, 2);
  ASSERT_EQ(lamp->periods.size(), 2u);
  EXPECT_EQ(lamp->periods[0], 0.625f);
  EXPECT_EQ(lamp->periods[1], 0.625f) << "the rest of 0.125 counts";

  // Without the optimisation a single step is enough and hands on its own 0.25.
  BehaviourForLua::Optimized = false;
  engine.step(0.25);
  EXPECT_EQ(lamp->periods.back(), 0.25f);
}

TEST_F(Behaviours, ViewsGetObjectsOfTheScripts) {
  // The path 'View/Gate' has to find view.gate.bytes, so slashes and capitals are matched to the
  // file's name.
  start({{"main.bytes", mainWith(kNote + std::string(R"(
            ViewClassDef2 = { Gate = 'View/Gate', Yard = 'view.yard', Lost = 'view.lost' })"))},
         {"view.gate.bytes", R"(
            heard = heard .. 'module '
            if fails then error('not yet') end
            local function view(node)
              return { S_Awake = noteAs('Awake'), S_ParseGameObj = noteAs('Parse'), S_OnEnable = noteAs('Enable'),
                       S_OnDisable = noteAs('Disable'), S_OnDestroy = noteAs('Destroy'), node = node }
            end
            Gate = { New = view })"},
         {"view.yard.bytes", "Yard = { New = function() return { S_OnEnable = noteAs('Enable') } end }"},
         {"view.lost.bytes", "Lost = {}"}});
  auto heard = [this] {
    const auto text = global<std::string>("heard");
    script::lua().globals().set("heard", "");
    return text;
  };
  const Ref<eng::Component> view = eng::create("gate")->add<eng::Component>();
  // Makes the module fail while it loads. That failure must not be remembered, as the same view is
  // made again below.
  script::lua().globals().set("fails", true);
  EXPECT_THROW(make<KContainerLuaExtend>("Gate", view), script::LuaError);
  script::lua().globals().set("fails", false);
  // Drops what the failed attempt noted, so the next text shows that the module ran afresh.
  heard();
  const auto gate = make<KContainerLuaExtend>("Gate", view);
  EXPECT_EQ(heard(), "module Awake1 Parse1 Enable0 ") << "a fault may pass";
  EXPECT_EQ(gate->GetData().as<Ref<script::ScriptTable>>()->get<Ref<eng::Node>>("node"), &view->node());
  // A view made on a disabled component hears Disable in place of Enable, and the module isn't run
  // a second time.
  view->enabled(false);
  const auto second = make<KContainerLuaExtend>("Gate", view);
  EXPECT_EQ(heard(), "Awake1 Parse1 Disable0 ");
  gate->OnEnable();
  gate->OnDestroy();
  // After OnDestroy the script's object is let go, so this call must reach nothing.
  gate->OnEnable();
  EXPECT_EQ(heard(), "Enable0 Destroy0 ");
  EXPECT_TRUE(gate->GetData().isNone());

  const auto yard = make<KContainerLuaExtend>("Yard", view);
  EXPECT_EQ(heard(), "") << "only what parses its node hears of its state at once";
  yard->OnEnable();
  EXPECT_EQ(heard(), "Enable0 ");

  errors();
  // One module has no New and the other name isn't listed. Both views can still be made and
  // enabled, and only the error lines tell of it.
  for (const char* name : {"Lost", "Unknown"}) make<KContainerLuaExtend>(name, view)->OnEnable();
  const std::string lines = join(errors(), "\n");
  EXPECT_TRUE(contains(lines, "the scripts have no view Lost") && contains(lines, "the scripts have no view Unknown"))
      << lines;
}
