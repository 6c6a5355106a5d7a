/*
 * Checks which C++ classes scripts may use or replace, and how scripts find types and make objects
 * by name. The rules are tested directly on class names; the other tests start the script bundle
 * and go through Lua. There, a type's name and texts as arguments go in and converted objects come
 * out, while unknown names give nil and a line among the errors. The last test turns a Lua table
 * into a typed dictionary.
 */
#include "script/KCompUtil.h"
#include "script/LuaTableConverter.h"
#include "script/LuaUtil.h"
#include "script/ScriptBundle.h"

using ClassNames = ScriptBundle;

TEST(ClassRules, SelectClassesByTheirNames) {
  struct Case {
    const char* name;
    bool isUsable, isReplaceable;
  };
  // The two answers are independent: LoginManager may be replaced but not used. A nested class,
  // written after a +, isn't replaceable in these rows even where its outer class is, as with
  // GameData.mall_helper and GameData.boss_helper+Row.
  for (auto [name, isUsable, isReplaceable] : std::initializer_list<Case>{
           {"GameData.mall_helper", true, true},
           {"GameData.boss_helper+Row", true, false},
           {"GameData.monster", false, false},
           {"GameData.XMLManager", false, false},
           {"GameData.Function", true, true},
           {"GameData.Function+Rule", false, false},
           {"Modules.Mgr.BagManager", true, true},
           {"Modules.Data.LocalSetting+Cache", true, false},
           {"SmallGame.Runner", true, true},
           {"Common.Utils.TessikStringUtils", true, true},
           {"TessikEngine.RPC.Pluto", false, false},
           {"LoginManager", false, true},
           {"List<int>", false, false},
       }) {
    EXPECT_EQ(LuaUtil::CanGenWrap(name), isUsable) << name;
    EXPECT_EQ(LuaUtil::CanMonkey(name), isReplaceable) << name;
  }
}

TEST_F(ClassNames, ServeTheScripts) {
  start("");
  // tostring runs inside Lua here, so nil reads "nil" and booleans are in lower case.
  auto value = [this](const std::string& expression) {
    script::lua().run("result = tostring(" + expression + ")", "test");
    return global<std::string>("result");
  };
  EXPECT_EQ(value("#client.LuaUtil.mymodule_monkey_cs_list"), "95");
  // Kept in a variable because reading changes the list. If the first reading gives 95 + d, the
  // next gives 95 + 2d, which is twice the first less 95: 100 would be followed by 105.
  const std::string grown = value("#client.LuaUtil.mymodule_monkey_cs_list2");
  EXPECT_GT(parse<int32_t>(grown), 95);
  EXPECT_EQ(value("#client.LuaUtil.mymodule_monkey_cs_list2"), toText(2 * parse<int32_t>(grown) - 95))
      << "it grows with each reading";
  EXPECT_EQ(value("client.LuaUtil.GetByteLength('é')"), "2");
  EXPECT_EQ(value("#client.LuaUtil.CreateBytes(4) + #client.LuaUtil.CreateBytes(0)"), "4");
  // Lua turns the escape into the single byte FF, which no UTF-8 text can contain, so the
  // replacement character comes back.
  EXPECT_EQ(value("client.LuaUtil.EncodingUTF8('\\xFF')"), "\uFFFD");
  EXPECT_EQ(value("pcall(client.LuaUtil.CreateBytes, -1)"), "false");
  EXPECT_EQ(value("client.KCompUtil.GetType('LuaManager')"), "LuaManager");
  EXPECT_EQ(value("client.KCompUtil.GetType('luamanager')"), "nil");

  script::lua().run("utils = client.TessikEngine.Utils.TessikProtoUtils", "test");
  EXPECT_EQ(value("math.type(utils.GetObject('int32', { '5' }, 1))"), "integer");
  // The texts and the type names go in pairs, '5' as int32 and 'Cy' as string, and so choose and
  // fill the constructor.
  EXPECT_EQ(value("utils.ConstructObjectByType('Bazaar.Stall', { '5', 'Cy' }, { 'int32', 'string' }).owner"), "Cy");
  EXPECT_EQ(value("utils.ConstructObjectByType('Common.Structs.ProtoBuf.PbItem', nil, nil).MSG_TYPE"), "PbItem");
  EXPECT_EQ(value("#utils.ConstructListByType('int32')"), "0");
  EXPECT_EQ(value("utils.ConstructKeyValuePairByType('int32', 'LuaManager').Key"), "0");
  errors();
  // An unknown type is no script error: the call answers nil and logs the names it was given, for
  // a dictionary both of them joined by a comma.
  EXPECT_EQ(value("utils.ConstructListByType('Nothing')"), "nil");
  EXPECT_EQ(value("utils.ConstructDictionaryByType('int32', 'Nothing')"), "nil");
  EXPECT_EQ(value("utils.ConstructObjectByType('Nothing', {}, {})"), "nil");
  const std::string lines = join(errors(), "\n");
  EXPECT_TRUE(contains(lines, "className:Nothing") && contains(lines, "className:int32,Nothing")) << lines;
}

TEST_F(ClassNames, AreReadFromTables) {
  start("mixed = { 'a', x = 'b', [7] = 5 }");
  const auto mixed = global<Ref<script::ScriptTable>>("mixed");
  // Of the keys 1, 'x' and 7 only 'x' is a text, and the others are left out without an error. The
  // extra parentheses keep the comma between the template arguments from splitting the macro's.
  EXPECT_EQ((LuaTableConverter<std::string, std::string>(mixed).myDict.size()), 1u);
  EXPECT_EQ((LuaTableConverter<Value, std::string>(mixed).myDict[Value(7)]), "5");
  // The value 'a' under key 1 is no number. Unlike an unsuitable key, an unsuitable value raises
  // an error.
  EXPECT_THROW((LuaTableConverter<int32_t, int32_t>(mixed)), FormatError) << "values have to suit";
  EXPECT_THROW((LuaTableConverter<int32_t, int32_t>(nullptr)), NullReference);
}
