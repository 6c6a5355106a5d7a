/*
 * Checks the helpers for system texts, views, chat limits, mails, platforms, sounds and vocations,
 * and finally reads the practice tables as a whole. The tests write rows and compare the helpers'
 * answers, often once with a row and once without, since helpers differ in what they do when it is
 * absent: a default, null or an exception. Season, language and player are state outside the
 * tables, set by a test before it asks.
 */
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "engine/Node.h"
#include "engine/system/files.h"
#include "net/entities/Entity.h"
#include "platform/PlatformSdkMgr.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "tables/basic/languageHelpers.h"
#include "tables/system/chatHelpers.h"
#include "tables/system/create_player_helper.h"
#include "tables/system/displayHelpers.h"
#include "tables/system/GlobalParams.h"
#include "tables/system/platform_helper.h"
#include "tables/system/soundHelpers.h"
#include "tables/system/special_platform_helper.h"
#include "tables/system/system_info_helper.h"
#include "tables/system/view_helper.h"
#include "TestEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

using namespace GameData;
using Ints = std::vector<int32_t>;

namespace {
Ref<List<int32_t>> ints(Ints items) { return make<List<int32_t>>(std::move(items)); }

// Members are built in the order they are declared, so the engine stands before the tables and
// both before the player, and they go in reverse.
struct SystemTables : testing::Test {
  TestEngine engine;
  TestTables tables;
  Ref<PlayerAvatar> player = makeTestPlayer();
};
}  // namespace

TEST_F(SystemTables, TipsHaveOtherTextsInASeason) {
  using T = system_info_helper;
  tables.row("system_info", 5, "descript = 'usual', type = '1,2', follow = 'a:1,2;b:3', super_link_color = 9");
  tables.row("system_info", 6, "descript = 'plain'");
  tables.row("system_info_extend", 5, "season_descript = 'season', season_follow = { { 'c' }, { { '4' } } }");
  tables.row("system_info_extend", 6, "season_desc = 3");
  // The bool becomes ownerDbid 0 or 1. GetFollowData keeps the two keys a and b in both rounds,
  // while GetExtendFollowData changes to c. Row 6 of the extension has no season_descript, so its
  // text stays "plain" in the season too.
  for (bool season : {false, true}) {
    GameOfTheSeasonManager::ownerDbid = season;
    EXPECT_EQ(T::GetContent(5), season ? "season" : "usual");
    EXPECT_EQ(T::GetExtendFollowData(5)->keys,
              season ? std::vector<std::string>{"c"} : (std::vector<std::string>{"a", "b"}));
    EXPECT_EQ(T::GetFollowData(5)->keys.size(), 2);
    EXPECT_EQ(T::GetContent(6), "plain");
  }
  EXPECT_EQ(T::GetTypeList(5)->items, (Ints{1, 2}));
  EXPECT_EQ(T::GetTypeList(6), system_info::table[6]->type());
  EXPECT_FALSE(T::HasConfig(7));
  EXPECT_FALSE(T::GetExtendConfig(7));
  // The message is part of what is checked, so the exception is caught by hand; without
  // ADD_FAILURE a call that does not throw would pass unnoticed.
  try {
    T::GetSuperLinkColor(7);
    ADD_FAILURE();
  } catch (const MissingKey& e) {
    EXPECT_EQ(e.message(), "System_info.xml 中未找到配置项: 7");
  }
}

TEST_F(SystemTables, SomeTextsModelsAndEffectsDependOnSeasonAndLanguage) {
  tables.row("season_chinese", 5, "chinese_id = 0");
  EXPECT_EQ(season_chinese_helper::GetFinalId(5), 5);
  // The replacement counts in a season alone, and a chinese_id of 0 is passed on as it is. Without
  // a row the id answers for itself.
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_EQ(season_chinese_helper::GetFinalId(5), 0);
  EXPECT_EQ(season_chinese_helper::GetFinalId(6), 6);

  tables.row("multi_language_model", 5, "multi_model_map = { { 'kr' }, { 'x' } }");
  SystemConfig::Language = "kr";
  EXPECT_TRUE(multi_language_model_helper::HasMultiModel(5));
  SystemConfig::Language = "tw";
  EXPECT_FALSE(multi_language_model_helper::HasMultiModel(5));

  tables.row("fx_id_lang", 5, "tw = 50, kr = 51");
  EXPECT_EQ(fx_lang_helper::GetFxId(5, "kr"), 51);
  EXPECT_EQ(fx_lang_helper::GetFxId(5, "cn"), 5);
  EXPECT_EQ(fx_lang_helper::GetFxId(6, "kr"), 6);

  for (auto [id, language] : {std::pair{1, "default"}, {2, "kr"}, {3, "kr"}})
    tables.row("special_character", id, fmt("language = '{0}'", language));
  // Of two rows for the same language the first one counts, and an unknown language gets the
  // default row. Once that is removed the answer is null, so it must not be remembered.
  EXPECT_EQ(special_character_helper::GetConfig("kr")->id(), 2);
  EXPECT_EQ(special_character_helper::GetConfig("en")->id(), 1);
  tables.remove("special_character", 1);
  EXPECT_FALSE(special_character_helper::GetConfig("en"));

  // The first character is dropped whatever it is, and the next six are read in pairs: 00, ff, 7F
  // give 0, 255, 127. Without a leading character the length is wrong and the result empty, but
  // wrong digits throw.
  EXPECT_EQ(style_helper::ColorHexToRGB("#00ff7F"), "0,255,127");
  EXPECT_EQ(style_helper::ColorHexToRGB("x0A0B0C"), "10,11,12");
  EXPECT_EQ(style_helper::ColorHexToRGB("00FF7F"), "");
  EXPECT_THROW(style_helper::ColorHexToRGB("#00FFxx"), FormatError);
}

TEST_F(SystemTables, ViewsOpenTheirPanels) {
  tables.row("view", 3, "panel_id = 70");
  std::string shown;
  Replaced show(typeOf<ExtensionUtil>(), "Show",
                [&](auto given) { shown += toText(given[0]) + toText(given[1]) + ";"; });
  view_helper::OpenView(3);
  view_helper::OpenMapEntry(3, 5);
  view_helper::OpenMapEntry(4, 5);
  view_helper::OpenViewByListArgs(4, nullptr);
  // "705" is panel 70 followed by the argument 5. View 4 has no row and shows nothing in the two
  // calls above, whereas GetPanelId and OpenViewByArrayArgs throw for it.
  EXPECT_EQ(shown, "70;705;");
  EXPECT_EQ(view_helper::GetViewPanelId(4), 0);
  EXPECT_THROW(view_helper::GetPanelId(4), MissingKey);
  EXPECT_THROW(view_helper::OpenViewByArrayArgs(4, ints({})), MissingKey);
}

TEST_F(SystemTables, StrongTipsNameEachFunctionOnce) {
  for (auto [id, function] : {std::pair{5, 40}, {3, 41}, {4, 40}})
    tables.row("strong_tips", id, fmt("function_id = {0}", function));
  EXPECT_EQ(strong_tips_helper::StrongTipConfigs()->size(), 3);
  // Function 40 has two tips but appears once, though all three rows stay in the list.
  EXPECT_EQ(strong_tips_helper::StrongTipFuncIdSet()->items, (Ints{40, 41}));
  EXPECT_FALSE(model_show_params_helper::GetShowParamInUI(5));
  EXPECT_TRUE(eng::consoleHas("model_show_params not containt id:5"));
}

TEST_F(SystemTables, ChatIsRestrictedByLevelAndReplies) {
  using C = chat_restrict_helper;
  tables.param(5116, "50");
  tables.row("chat_restrict", 1, "level = { 1, 49 }, diamond_require = { 300, 999 }, restrict_rate = { { 1 }, { 9 } }");
  tables.row("chat_restrict", 2, "level = { 60, 300 }, diamond_require = { 300 }");
  tables.row("chat_restrict", 4, "level = { 301, 400 }");
  // 55 falls between the ranges, and 350 is found just in row 4, which comes after the gap at id
  // 3; both get row 1.
  for (auto [level, row] : {std::pair{20, 1}, {55, 1}, {60, 2}, {350, 1}}) {
    player->level_ = uint16_t(level);
    EXPECT_EQ(C::GetIdByLevel(), row) << level;
  }
  // The charge is multiplied by 10 before it is compared: 30 gives 300, the lower bound, and 100
  // gives 1000, one over the upper. 429496760 gives 4294967600, which in 32 bits would wrap to 304
  // and wrongly fit. Row 2 has no upper bound and accepts none of them.
  for (auto [charge, free] : {std::pair{30u, true}, {100u, false}, {429496760u, false}}) {
    player->total_charge_ = charge;
    EXPECT_EQ(C::IsDiamondEnough(1), free) << charge;
    EXPECT_FALSE(C::IsDiamondEnough(2));
  }
  // With parameter 5116 at 50, 5 of 10 is exactly half and brings no restriction, while 6 of 10
  // does. 0 of 0 must not divide by zero and is treated as restricted.
  EXPECT_EQ(C::GetChatRestrictDict(1, 10, 5)->Count(), 0) << "few replies";
  EXPECT_EQ(C::GetChatRestrictDict(1, 10, 6)->TryGetValue(1), 9);
  EXPECT_EQ(C::GetChatRestrictDict(1, 0, 0)->TryGetValue(1), 9);
  EXPECT_EQ(C::GetLevelLimit(7)->items, (Ints{1, INT32_MAX}));
}

TEST_F(SystemTables, BiggestPayersAreFreeOfRestrictions) {
  tables.row("chat_restrict", 1, "diamond_require = { 300, 2147483647 }");
  // Times 10 this is 2147483640, just 7 below the upper bound, so it still fits.
  player->total_charge_ = 214748364;
  EXPECT_TRUE(chat_restrict_helper::IsDiamondEnough(1));
  tables.row("chat_restrict", 1, "diamond_require = { 0, 300 }");
  player->total_charge_ = 429496730;  // times 10 it is 4 beyond 32 bits
  EXPECT_FALSE(chat_restrict_helper::IsDiamondEnough(1));
}

TEST_F(SystemTables, SystemMailsHaveTexts) {
  using M = sys_mail_helper;
  tables.text(37748, "unknown");
  tables.row("font_style", 1, "color = '#FF0000'");
  // $(1,...) puts its content in the colour of font_style 1, and {1,item} takes the second
  // argument. {2} has no argument and stays in the text as written.
  tables.row("sys_mail", 5, "from = 'Guild', txt = '$(1,{0}) of {1,item} and {2}', classify = 2");
  EXPECT_EQ(M::GetSysMailFrom(5), "Guild");
  EXPECT_EQ(M::GetSysMailContent(5, make<List<Value>>(std::vector<Value>{3, "gold"})),
            "<color=#FF0000>3</color> of gold and {2}");
  EXPECT_EQ(M::GetSysMailTitle(6), "unknown");
  EXPECT_EQ(M::GetMailType(5), 2);
  // Emptied so that the next check sees just what GetMailType(0) writes. Type 1 is the fallback
  // for both 0 and 6, but a message comes for 6 alone.
  eng::clearConsole();
  EXPECT_EQ(M::GetMailType(0), 1);
  EXPECT_FALSE(eng::consoleHas("系统邮件配置错误"));
  EXPECT_EQ(M::GetMailType(6), 1);
  EXPECT_TRUE(eng::consoleHas("系统邮件配置错误，缺少邮件类型id为6"));
}

TEST_F(SystemTables, RequirementsDependOnTheDevice) {
  using S = special_platform_helper;
  const std::pair<int32_t, const char*> rows[]{{1, "platform = 'X|P'"},
                                               {2, ""},
                                               {3, "platform = 'P', channal = 'D'"},
                                               {4, "platform = 'P', game_id = 'H'"},
                                               {5, "platform = 'A|IOSX|B', game_id = 'H'"}};
  // Row 3 asks for channel D and row 4 for game H, so Android with G and C passes 1 and 2. On iOS
  // the platform name alone decides: row 5 passes in spite of its game, and row 2, which names no
  // platform, does not. Id 6 has no row and passes nowhere.
  for (auto& [id, cells] : rows) tables.row("special_platform", id, cells);
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  std::string pc, android, ios;
  for (int32_t id = 1; id <= 6; id++) {
    if (S::IsInPCDeviceReq(ints({id}), "P")) pc += toText(id);
    if (S::IsInAndroidDeviceReq(ints({id}), "G", "C", "P")) android += toText(id);
    if (S::IsInIOSDeviceReq(ints({id}), "IOSX")) ios += toText(id);
  }
  EXPECT_EQ(android, "12");
  EXPECT_EQ(ios, "5");
  EXPECT_EQ(pc, "123") << "the channel does not count there";
  EXPECT_TRUE(S::IsInPCDeviceReq(ints({6, 1}), "P")) << "an unknown one is passed over";
}

// Not a SystemTables test, because the platform must be in the options before the engine is built.
// The mode forced at the end of a round must not reach the next one, which expects the mode of its
// own platform.
TEST(Platform, IsDecidedOnce) {
  for (auto [platform, mode] : {std::pair{"windows", 0}, {"android", 1}, {"other", 1}, {"windowsEditor", 2}}) {
    eng::Options options;
    options.platform = platform;
    TestEngine engine(options);
    EXPECT_EQ(platform_helper::GetPlatformMode(), mode);
    platform_helper::SetPlatformMode(PlatformMode::MOBILE);
    EXPECT_TRUE(platform_helper::InTouchPlatform());
  }
}

TEST_F(SystemTables, ProductInformationIsThatOfTheFirstRow) {
  tables.row("platform_info_change", 5,
             "game_id = 'G', product_info = 'first', platform = { { 'P' }, { { '0', 'C' } } }");
  // Written second but with the smaller id: for game G the row written first answers, so platform
  // Q is not found although this row names it.
  tables.row("platform_info_change", 4, "game_id = 'G', product_info = 'second', platform = { { 'Q' }, { { '0' } } }");
  using I = platform_info_change_helper;
  EXPECT_EQ(I::GetInfoString("G", "P", ""), "first");
  EXPECT_EQ(I::GetInfoString("G", "P", "C"), "first");
  for (auto [game, platform, channel] : {std::tuple{"G", "P", "D"}, {"G", "Q", ""}, {"H", "P", ""}})
    EXPECT_FALSE(I::NeedReadXmlData(game, platform, channel));
}

TEST_F(SystemTables, SoundsAndMusic) {
  SystemConfig::Language = "kr";
  tables.row("sound", 123, "path = 'voice/{0}/a', priority = 2");
  tables.row("sound", 10000, "path = 'fx/{0}'");
  EXPECT_EQ(sound_helper::Path(123), "voice/kr/a");
  // The language goes into the path of sound 123, but for 10000 the {0} is left as it is.
  EXPECT_EQ(sound_helper::Path(10000), "fx/{0}");
  EXPECT_THROW(sound_helper::Priority(5), MissingKey);

  const auto music = music_helper::GetInstance();
  EXPECT_FALSE(music->GetBgMusicData(1)) << "an unknown map";
  tables.row("map", 1, "");
  tables.row("map", 2, "bgMusic = '7,8'");
  tables.row("music", 7, "volume = 5");
  // Music 8 has no row, so a draw of 8 gives null and one of 7 gives data. With even odds, 100
  // draws practically never miss one of the two.
  std::set<bool> found;
  for (int i = 0; i < 100; i++) found.insert(bool(music->GetBgMusicData(2)));
  EXPECT_EQ(found.size(), 2) << "8 has no row";
  EXPECT_FALSE(music->GetBgMusicData(1));
  EXPECT_EQ(music->GetRandomMusic(ints({})), 0);

  // The rows are searched in the order they were written, and a path matches if it is part of the
  // name asked for. 'btn' therefore wins over the longer 'btn_ok'. Row 1 has no path and must not
  // match, or "Panel/x" would find it.
  tables.row("ui_audio", 1, "audio = 'none'");
  tables.row("ui_audio", 3, "path = 'btn', audio = 'a'");
  tables.row("ui_audio", 2, "path = 'btn_ok', audio = 'b'");
  EXPECT_EQ(ui_audio_helper::GetAudioAssetPath("Panel/btn_ok"), "a");
  EXPECT_EQ(ui_audio_helper::GetFMODPath("Panel/x"), "");
}

TEST_F(SystemTables, VocationsHaveLooks) {
  using V = create_player_helper;
  tables.text(31, "Knight");
  for (int32_t id : {3, 1, 2})
    tables.row("create_player", id, fmt("vocation = {0}, name = 31, cloth = {{ {0}0 }}, weapon = 5", id));
  // Replaces the row of vocation 2, which loses its cloth; that is why its default fashion is 0
  // below. The 500 of the event comes back as a delay of 0.5.
  tables.row("create_player", 2, "vocation = 2, selected_effect_events = { { 10, 2, 500 } }");
  for (int32_t id : {4, 10}) tables.row("fashion", id, fmt("model = '{0}1'", id));
  tables.row("fashion", 9, "");
  EXPECT_EQ(V::GetModel(1, 4), 41);
  // Vocation 1 has cloth 10, whose model is 101. It steps in both for fashion 9, which has no
  // model, and for fashion 0.
  EXPECT_EQ(V::GetModel(1, 9), 101) << "a fashion without a model";
  EXPECT_EQ(V::GetModel(1, 0), 101);
  EXPECT_EQ(V::GetDefaultFashionId(2), 0);
  EXPECT_EQ(V::GetVocationName(1), "Knight");
  EXPECT_EQ(V::GetPlayerIcon(7), -1);
  EXPECT_EQ(V::GetBigIcon(7), 0);
  EXPECT_FALSE(V::GetSelectedEvents(7));
  EXPECT_EQ((*V::GetSelectedEvents(2))[0]->delay, 0.5f);
  EXPECT_EQ(V::GetCreatePlayerList(), V::GetCreatePlayerList());

  player->vocation = 1;
  // The player's own vocation is left out and the others keep the order in which they were
  // written. The list has to follow the player, so it cannot be kept like the one of
  // GetCreatePlayerList.
  EXPECT_EQ(V::GetVocationList()->items, (Ints{3, 2}));
  player->vocation = 2;
  EXPECT_EQ(V::GetVocationList()->items, (Ints{3, 1})) << "after a change of vocation";
}

TEST(PracticeTables, CanBeReadCellByCell) {
  TestEngine engine;
  const std::string folder = std::string(kProjectDir) + "/practice/scripts/";
  std::string modules;
  // Cuts the folder from the front and the four characters of ".lua" from the end, so
  // <folder>config/a.lua becomes 'config/a', the name by which scripts require it.
  for (const std::string& path : eng::listFiles(folder + "config/", "*.lua", true))
    modules += fmt("'{0}', ", path.substr(folder.size(), path.size() - folder.size() - 4));
  // Must be in place before config.lua runs, since its modules are found through it. "modules" is
  // no file but the list made above. For a missing module the answer is a text, by which a Lua
  // searcher says that it found nothing.
  script::lua().searchModules([&](const std::string& module) {
    if (module == "modules") return Value(script::lua().load("return { " + modules + "}", "@modules"));
    const std::string file = folder + module + ".lua";
    return std::filesystem::exists(file) ? Value(script::lua().load(eng::readFile(file), "@" + module)) : Value("none");
  });
  script::lua().run(eng::readFile(folder + "config.lua"), "config");
  LuaProtoUtility::Start();
  int32_t rows = 0;
  for (const AnyTable* table : XMLManager::tables()) {
    if (LuaConfigData::isStored(table->row)) continue;
    const auto ids = (*table)->GetIndexList();
    for (int32_t id : *ids)
      for (const Field& column : table->row.fields) column.get(*(*table)->GetValue(id));
    rows += (*table)->Count();
  }
  // Without this the test would also pass if no table had been loaded and the loop had nothing to
  // read.
  EXPECT_GT(rows, 40);
  EXPECT_EQ(create_player_helper::GetDefaultFashionId(1), 101);
  EXPECT_EQ(GlobalParams::GetRoleNameMaxLength(), 12);
}
