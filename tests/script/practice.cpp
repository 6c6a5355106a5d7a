/*
 * Fills a script bundle with the practice scripts and three deliberately faulty modules, then
 * starts it. The checks are that the functions the client calls exist, that each faulty module is
 * reported on the console without keeping the others from loading, and that values travel both
 * ways between C++ and Lua. All puts have to come before start, since modules.bytes tells which
 * modules there are to load.
 */
#include "script/CSharpCallLuaUtils.h"
#include "script/LuaProtoUtility.h"
#include "script/ScriptBundle.h"

struct PracticeScripts : ScriptBundle {};

// Whoever replaces them finds here what the client asks of its scripts.
TEST_F(PracticeScripts, GiveWhatTheClientAsksFor) {
  const std::string folder = std::string(kProjectDir) + "/practice/scripts/";
  std::string modules;
  for (const std::string& path : eng::listFiles(folder, "*.lua", true)) {
    // The 4 is the length of ".lua": below folder, "features/Bag.lua" gives "features/Bag", which
    // is stored as features.bag.bytes but keeps its slash and capitals in the list of modules.
    const std::string module = path.substr(folder.size(), path.size() - folder.size() - 4);
    put("luaasset/main.folder/" + lower(replace(module, "/", ".")) + ".bytes", eng::readFile(path));
    modules += fmt("'{0}', ", module);
  }
  // A mistake costs its own file alone.
  put("luaasset/main.folder/features.broken.bytes", "local x = = 5");
  put("luaasset/main.folder/config.broken.bytes", "return { { name = 1 }, { id = 2 }");
  put("luaasset/main.folder/config.nameless.bytes", "return { { name = 1 }, { id = 2 } }");
  modules += "'features/broken', 'config/broken', 'config/nameless'";
  put("luaasset/main.folder/modules.bytes", "return { " + modules + "}");
  LuaManager& scripts = start();
  for (const char* function :
       {"Main.RegisterPanel", "Main.Start", "CSharpGetLuaConfig.GetInstance", "LuaEntityMgr.New",
        "CSharpCallLuaUtils.GetInstance", "XMLItemHelperManager.New", "item_helper.GetAutoFixRotaryItemId"})
    EXPECT_TRUE(scripts.HaveLuaFunction(function)) << function;

  EXPECT_TRUE(eng::consoleHas("features/broken.lua:1: unexpected symbol"));
  // Even for a config that could not be parsed an object comes back, so that callers may ask its
  // length; it is merely empty.
  EXPECT_EQ(LuaProtoUtility::GetLuaConfigKeys("broken")->length(), 0);
  EXPECT_TRUE(eng::consoleHas("config/broken.lua:1: "));
  // Only { id = 2 } counts; the row without an id is skipped and named by its position.
  EXPECT_EQ(LuaProtoUtility::GetLuaConfigKeys("nameless")->length(), 1);
  EXPECT_TRUE(eng::consoleHas("config/nameless: row 1 has no id"));

  CSharpCallLuaUtils::SetSkillId(2, 1001);
  CSharpCallLuaUtils::SkillCoolDown(2, 500);
  script::lua().run(R"(local slot = CSharpCallLuaUtils.GetInstance().slots[2]
                       skill, left = slot.skill, slot.coolDown)",
                    "test");
  EXPECT_EQ(global<int>("skill"), 1001);
  EXPECT_EQ(global<float>("left"), 500);
  const auto items = scripts.CallLuaFunction("XMLItemHelperManager.New", {})->items[0].as<Ref<script::ScriptTable>>();
  const script::LuaFuncIntParamGetResultInt quality(items->function("S_GetQuality"));
  EXPECT_EQ(quality(900001), 3);
  EXPECT_EQ(quality(5), 1);
}
