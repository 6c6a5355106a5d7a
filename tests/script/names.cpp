// The names by which the scripts know the client: each answers, and is what it was made to be.
#include "engine/world/Material.h"
#include "kernel/text.h"
#include "script/lua/Lua.h"
#include "script/LuaUtil.h"
#include "TestEngine.h"

using script::lua;

namespace {
// One row of a parameterized test: the names are separated by spaces and looked up one by one in
// the same place.
struct Names {
  const char* where;  // an expression: a class or an object
  const char* names;
  // GoogleTest finds this by the type of its argument and shows the place in its messages instead
  // of the raw bytes of the row.
  friend void PrintTo(const Names& names, std::ostream* out) { *out << names.where; }
};

// The three aliases below share this fixture, but each gives its tests a suite name and a list of
// rows of its own.
class ScriptNames : public testing::TestWithParam<Names> {
 protected:
  // The engine is a member, so it is already there when this body runs. Every row starts with a
  // new one.
  ScriptNames() { LuaUtil::FillLists(); }
  // Asks Lua itself for the type and fetches the answer through the global kind. The place is
  // evaluated anew for each name, so a row like client.AvatarModelData() makes a fresh object each
  // time. If the place itself does not exist, the chunk throws and the test fails before it has
  // compared anything.
  std::string kindOf(const std::string& name) {
    lua().run(fmt("kind = type({0}['{1}'])", GetParam().where, name), "names");
    return lua().globals().get<std::string>("kind");
  }
  TestEngine engine;
};
using Callables = ScriptNames;
using Replaceables = ScriptNames;
using Properties = ScriptNames;
}  // namespace

TEST_P(Callables, AreFunctions) {
  // EXPECT goes on after a failure, so one run lists all the names of a row that are missing.
  for (const std::string& name : splitNonEmpty(GetParam().names, " ")) EXPECT_EQ(kindOf(name), "function") << name;
}
// The prefix is left empty, so the tests are simply called Callables.AreFunctions/0 and so on. The
// places are pasted into the chunk as they are and may therefore call functions, with quotes and
// all.
INSTANTIATE_TEST_SUITE_P(
    , Callables,
    testing::Values(
        Names{"client.TessikEngine.RPC.ServerProxy.Instance",
              "Connect Disconnect RpcCall Login BaseLogin Move OthersMove SendReConnectKey CheckDefMD5 ReConnect "
              "IsEnableReconnect InitRecord Print Process Update Release enableTimeout"},
        Names{"client.TessikEngine.RPC.ServerProxy", "Init SwitchToLocal SwitchToRemote OnLogout"},
        Names{"client.TessikEngine.RPC.Entity()",
              "GetPositionX GetPositionY GetPositionZ WaitCheck RpcCallResp IsLoaded IsEntityAvatar IsPet"},
        Names{"client.GameLoader.Utils.XML.XMLLoaderGameLoader.Parse('<a/>')",
              "GetObject GetNode GetNodeList GetValue IsLeafNode GetXml"},
        Names{"client.eng.create('camera'):add('Gray')", "Init"},
        Names{"client.AvatarModelData()", "GetEquipInfo"}, Names{"client.GameLoader.Utils.HttpUtils", "GetInstance"}));

// Here the place is no expression but the name of a class, without the leading client, because
// replace takes the whole path as a text. As the path stands between single quotes, it must not
// contain any.
TEST_P(Replaceables, TakeAFunctionOfTheScripts) {
  for (const std::string& name : splitNonEmpty(GetParam().names, " ")) {
    const std::string path = std::string(GetParam().where) + "." + name;
    // The second call has no function and so puts the method back. Nothing is called in between;
    // the test asks only that neither step throws.
    EXPECT_NO_THROW(lua().run(fmt("replace('{0}', function() end) replace('{0}')", path), "names")) << path;
  }
}
// A name may have a dot of its own: Context.get becomes
// ModuleActivity.HotActivityRewardItem.Context.get, the reading of a property rather than a plain
// method.
INSTANTIATE_TEST_SUITE_P(
    , Replaceables,
    testing::Values(
        Names{"Tessik.Util.TessikUtils",
              "FloatTips BattleFloatTips Clamp01 CeilToLong GetServerId getSortId IsZeroFloat CrossPoint InRect"},
        Names{"ExtensionUtil", "ToLanguage ToLanguageNew Rpc Contains IndexOf ToIntString"},
        Names{"Common.Utils.TessikLanguageUtil",
              "GetContentWithParams GetContentWithStringAndParams GetString GetStringWithString"},
        Names{"Common.Utils.TessikStringUtils", "Convert2ListInt Convert2ArrayInt Convert2DicIntInt"},
        Names{"GameData.client_scene_param_helper",
              "GetCheckAOIInterval SimulateIntervalInLeave MaxSimulateTimesInLeave SendInfoToServerInvertal"},
        Names{"GameLoader.Utils.HttpUtils", "Get Get2 Get3 HttpUpload"},
        Names{"GameLoader.Utils.Network.TCPClientWorker", "Connect"}, Names{"KCompUtil", "GetType"},
        Names{"Tessik.Util.RandomHelper", "GetRandomInt GetRandomFloat GetRandomByte GetRandomBoolean"},
        Names{"GameLoader.Utils.RandomHelper", "GetRandomIntWithMax GetRandomFloatWithMinAndMax"},
        Names{"Main", "GetType"}, Names{"EngineDriver", "GetType"}, Names{"ServerTimeClock", "AddClock Step"},
        Names{"TessikFileSystem", "LoadFiles"}, Names{"FileAccessManager", "LoadFiles"},
        Names{"TessikEngine.RPC.Entity", "RpcCall ActionRpcCall ListRpcCall"},
        Names{"ModuleChat.ChatBagView", "Refresh"}, Names{"Modules.Mgr.RuneManager", "RequireRuneCompose"},
        Names{"ModuleGuild.RedEnvelopeView", "OnClickRuleBtn JumpToSelectedIndex"},
        Names{"ModuleGuild.GuildManifestoInputView", "GetInputText SetInteractable"},
        Names{"ModuleMarket.MarketSellView", "HideOnSellInfoView"},
        Names{"ModuleMarket.MarketBuyView", "HideBuyInfoView HideIWantBuyView"},
        Names{"ModuleBoss.AncientBossMallView", "JumpToBossId"},
        Names{"ModuleActivity.LoginWeekActivityExhibitionView", "SelectDay"},
        Names{"ModuleActivity.HotActivityRewardItem", "Context.get"},
        Names{"IOUtils", "GetFileName GetFilePathWithoutExtention GetFileNameWithoutExtention"},
        Names{"StringExternsions", "UnityAssetBundleName PackList PackArray"}, Names{"DESCrypto", "Encrypt Decrypt"}));

TEST_P(Properties, AreRead) {
  for (const std::string& name : splitNonEmpty(GetParam().names, " ")) {
    const std::string kind = kindOf(name);
    // Any value will do, even false, whose type is boolean. A property that holds nil cannot be
    // told from one that is missing, so list only those that have a value in a fresh engine.
    EXPECT_TRUE(kind != "function" && kind != "nil") << name << " is a " << kind;
  }
}
// LogWriter is first a name and in the next row a place: the one row asks that it is there, the
// other looks into it.
INSTANTIATE_TEST_SUITE_P(
    , Properties,
    testing::Values(Names{"client.GameLoader.Utils.HttpUtils", "Instance Inst"},
                    Names{"client.GameLoader.Utils.LoggerHelper", "LogWriter"},
                    Names{"client.GameLoader.Utils.LoggerHelper.LogWriter", "LogPath"},
                    Names{"client.GameLoader.Utils.Timer.FrameTimerHeap", "INVALID_ID"},
                    Names{"client.LoadingContentManager", "FONT_ASSET_PATH DEFAULT_IMG_BG_PATH newestBgName"},
                    Names{"client.eng.TextAsset()", "bytes"}, Names{"client.AvatarModelData()", "equips"},
                    Names{"client.TessikEngine.RPC.Entity()", "localToWorldMatrix"},
                    Names{"client.AssetLoader.Instance", "isBusy loadExternalAssetName"},
                    Names{"client.Tessik.Util.TessikUtils", "CurrentAvailMemory"},
                    Names{"client.LuaUtil", "mymodule_monkey_cs_list2 mymodule_lua_call_cs_list2"},
                    Names{"client.LocalSetting", "settingData"}, Names{"client.SystemConfig", "ObjectPoolSettings"},
                    Names{"client.Global", "LuaMaxTimeStamp"},
                    Names{"client.EntityPropertyDefine", "money_gold trade_ticket"},
                    Names{"client.Common.Global.ColorDefine", "COLOR_ID_WHITE COLOR_QIANG_WEI"},
                    Names{"client.Modules.Mgr.ChargeManager", "IsChargeOpen NORMAL None_ChargeId"},
                    Names{"client.Modules.Data.TaskData", "ShowGuideFx ShowGuideFx2"},
                    Names{"client.Modules.Data.FriendData()", "newApplicationMsgSet newEnemyMsgSet"},
                    Names{"client.Modules.Data.TeamData()", "filterSet teamFilterSet"},
                    Names{"client.Modules.Data.FunctionData()", "functionNoticeDict functionSubIndexNoticeDict"},
                    Names{"client.GameDefine", "STATE_LOGIN STATE_SCENE"},
                    Names{"client.PhysicsLayerDefine", "Actor Terrain"}, Names{"client.LanguageSetting", "CN TW KR"},
                    Names{"client.InstanceDefine", "COND_TYPE_KILL_MONSTER MIN_STRENG MAP_ID_GUIDE_BUTTON"},
                    Names{"client.GameData.battle_attrs_config_helper", "nullValue"},
                    Names{"client.GameData.attri_effect_helper", "threshold"},
                    Names{"client.GameData.attri_effect_helper1", "BUFF_SWITCH_FLAG"},
                    Names{"client.GameData.item_reward_helper", "DIRECTING_ITEM_COMMON DIRECTING_ITEM_REWARD"}));

// A plain TEST takes ScriptNames as the name of a suite, not as the fixture above, so it makes its
// own engine.
TEST(ScriptNames, TakeACharacterAsATextOrByItsNumber) {
  TestEngine engine;
  // The separator is given as a text to PackList and as the number 44, the code of a comma, to
  // PackArray. The parts are 1,b and 2,3 and b and c, which join to 1,b2,3bc.
  lua().run(R"(
    local texts = client.StringExternsions
    packed = texts.PackList({ 1, "b" }, ",") .. texts.PackArray({ 2, 3 }, 44) .. client.IOUtils.GetFileName("a/b", "/") ..
      client.GameLoader.Utils.CommonUtils.GetFileName("a/c"))",
            "names");
  EXPECT_EQ(lua().globals().get<std::string>("packed"), "1,b2,3bc");
  // Two characters are no single character. The list is empty, so the separator must be refused
  // even where nothing would be joined with it.
  EXPECT_THROW(lua().run("client.StringExternsions.PackList({}, ', ')", "names"), Error);
}

TEST(ScriptNames, MakeObjectsOfTheirValues) {
  TestEngine engine;
  // The number of arguments chooses how an item link is made: the four of Axe give [1;1;1;5;4],
  // the two of Wing give [1;2;9]. The item's name is not part of either text, whereas the player's
  // name is.
  lua().run(R"(
    made = {
      client.ChatPlayerNameLinkWrapper(7, 'Tom', 3):ToDataString(),
      client.ChatItemLinkWrapper('Axe', 1, 5, 4):ToDataString(),
      client.ChatItemLinkWrapper('Wing', 9):ToDataString(),
      client.ChatLotteryNoticeLinkWrapper(6):ToDataString(),
      client.MarketPasswordData(function() end, 'Your password?').content,
    }
    made = table.concat(made, ' ')
    local glow = client.eng.shaderValueNumber('_Glow')
    client.Common.Utils.TessikGOTool.SetGlobalMaterialCaptureScale(glow, 2))",
            "names");
  EXPECT_EQ(lua().globals().get<std::string>("made"), "[8;7;Tom;3] [1;1;1;5;4] [1;2;9] [6;6] Your password?");
  // The script passed the number that shaderValueNumber gave for _Glow; reading the value by its
  // name shows that both mean the same one.
  EXPECT_EQ(eng::globalShaderValues().number("_Glow"), 2);
}

TEST(ScriptNames, OfGlobalMayBeForgotten) {
  TestEngine engine;
  // The facade is a global function of the scripts, and here it is swapped between the two
  // questions. Setting luaCurManorModeScript to nil lets the second question reach the new one.
  lua().run(R"(
    function SeasonCrossManorDataFacade() return { GetCurManorMode = function() return 4 end } end
    before = client.Global.luaCurManorModeScript
    first = client.Global.GetCurManorMode()
    function SeasonCrossManorDataFacade() return { GetCurManorMode = function() return 5 end } end
    client.Global.luaCurManorModeScript = nil
    second = client.Global.GetCurManorMode())",
            "names");
  // The property was read before the first question, so it must still be empty: nothing is fetched
  // until it is needed.
  EXPECT_TRUE(lua().globals().at("before").isNone());
  // Both answers in one number: 4 from the first facade and 5 from the second make 45.
  EXPECT_EQ(lua().globals().get<int>("first") * 10 + lua().globals().get<int>("second"), 45);
}
