/*
 * Checks that getters of the parameter tables split, convert and keep the text of their rows as
 * callers expect, and what they give back when a row is missing, short or unreadable. A test
 * writes rows with set() or tables.row(), calls a static getter and compares. Getters keep what
 * they have parsed, so the order of writing and reading matters: a row changed after its first
 * read stays unseen until OnReloadData(), and some values outlast even that. The last test needs
 * no tables and covers the splitting of numbers into digits.
 */
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "engine/Screen.h"
#include "net/entities/Entity.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "tables/system/client_scene_param_helper.h"
#include "tables/system/global_helper.h"
#include "tables/system/global_params_helper.h"
#include "TestEngine.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"

using P = GameData::global_params_helper;
using Ints = std::vector<int32_t>;

namespace {
// The player is declared last, so it is made when the engine and the tables exist and is destroyed
// before them.
struct Parameters : testing::Test {
  TestEngine engine;
  TestTables tables;
  Ref<PlayerAvatar> player = makeTestPlayer();
  void set(std::initializer_list<std::pair<int32_t, const char*>> values) {
    for (auto& [id, value] : values) tables.param(id, value);
  }
};
}  // namespace

TEST_F(Parameters, NameTheMissingOnes) {
  try {
    P::GetGlobalParam(9999);
    // Reached when the call returns normally; without it a getter that no longer throws would pass
    // unnoticed.
    ADD_FAILURE();
  } catch (const MissingKey& e) {
    EXPECT_EQ(e.message(), "配置表global_params.xml 未找到配置项： 9999");
  }
}

TEST_F(Parameters, StayAsTheyWereFirstRead) {
  set({{206, "5"}, {1018, "400"}, {1090, "1,x"}});
  EXPECT_EQ(P::GetFightTipsCdTime(), 5);
  EXPECT_EQ(P::GetTopLevel(), 400);
  // The 1 of "1,x" parses before the x fails. The second round would get a list without an
  // exception if that beginning had been stored.
  for (int i = 0; i < 2; i++) EXPECT_THROW(P::GetSafeBuffIdList(), FormatError) << "nothing half read is kept";
  set({{206, "6"}, {1018, "500"}, {1090, "1,2"}});
  EXPECT_EQ(P::GetFightTipsCdTime(), 5);
  P::OnReloadData();
  EXPECT_EQ(P::GetFightTipsCdTime(), 6);
  // OnReloadData() forgets parameter 206 but not 1018, so the level stays 400 although its row
  // says 500 by now.
  EXPECT_EQ(P::GetTopLevel(), 400);
  EXPECT_EQ(P::GetSafeBuffIdList()->items, (Ints{1, 2}));
  // Compares the two references, not the items as above: the second call has to hand out the list
  // that the first one built.
  EXPECT_EQ(P::GetSafeBuffIdList(), P::GetSafeBuffIdList());

  set({{1224, "-1"}});
  // A row that really holds -1 can't be told from an unread one, so it is looked up again and the
  // 3 below shows without a reload.
  EXPECT_EQ(P::GetDeadBuffTime(), -1);
  set({{1224, "3"}});
  EXPECT_EQ(P::GetDeadBuffTime(), 3) << "-1 stands for what was not read yet";
}

TEST_F(Parameters, AreOpenToScripts) {
  set({{1018, "400"}, {1467, "30"}});
  // The getter must run before _topLevel is compared, since the call fills that field. The other
  // field still has its -1 because nothing asked for it yet.
  script::lua().run(R"(
    local params = client.GameData.global_params_helper
    assert(params.GetTopLevel() == 400 and params._topLevel == 400 and params._Saodang_mijing_open_level == -1)
    params._Saodang_mijing_open_level = 7
    replace("GameData.global_params_helper.GetGlobalParam", function(id) return "12" end))",
                    "test");
  // The 7 set by the script counts as already read. A lookup would have given the 12 of the
  // replaced function, as it does for the next getter.
  EXPECT_EQ(P::GetSaodangMijingOpen(), 7);
  EXPECT_EQ(P::GetUltraLevel(), 12);
}

TEST_F(Parameters, SteerFights) {
  tables.text(31, "Dawn");
  set({{300, "31"},
       {154, "1,2,30,31"},
       {227, "0.5,2"},
       {254, "x,5"},
       {291, "10,20,8,0.5,45"},
       {1026, "350"},
       {1186, "0"},
       {1319, "9001"},
       {307, "0.1"},
       {306, "200"},
       {304, "0.25,0.5"},
       {1027, "4,,5"}});
  EXPECT_EQ(P::GetCampName(1), "Dawn");
  // Row 300 names one text, so camp 2 has no entry and gets an empty name instead of an exception.
  EXPECT_EQ(P::GetCampName(2), "");
  EXPECT_TRUE(P::GetCampColor(2).same(Color(0.055f, 0.839f, 0.867f)));
  EXPECT_TRUE(P::GetCampColor(4).same(Color::white));
  EXPECT_EQ(P::GetPlayerStandByList()->items, (Ints{30, 31}));
  set({{154, "1"}});
  P::OnReloadData();
  EXPECT_TRUE(P::GetPlayerStandByList()->items.empty());
  EXPECT_EQ(P::GetPlayerAIInterval(), 0.5f);
  EXPECT_EQ(P::GetAIInterval(), 2);
  EXPECT_EQ(P::GetFlyChineseID(), 5);
  // Emptied after GetFlyChineseID(), so the message must come from GetFlyOperation(), which meets
  // the x. The 5 beside it is readable on its own.
  eng::clearConsole();
  EXPECT_EQ(P::GetFlyOperation(), 0);
  EXPECT_TRUE(eng::consoleHas("全局表254配置格式错误。"));
  // Row 291 serves two getters: the rotation takes its first two numbers and a z of 0, the field
  // of view takes the last, 45.
  EXPECT_EQ(P::GetRotation(), Vec3(10, 20, 0));
  EXPECT_EQ(P::GetFov(), 45);
  EXPECT_EQ(P::GetLockTargetDistance(), 3.5f);
  EXPECT_EQ(P::GetBossHpBarChangeTime(), 1);
  EXPECT_EQ(P::buffId(), 9001);
  // Row 1319 has a buff but no second number, and the missing range counts as 0.
  EXPECT_EQ(P::searchRange(), 0);
  EXPECT_EQ(P::GetTemporaryAIID(), 5);
  const Vec2 screen = eng::screen().size();
  EXPECT_EQ(P::GetTwoFingersSlideEffectiveDistance(), 0.1f * screen.y);
  EXPECT_EQ(P::GetTwoFingersSlideScaleEffectiveDistance(), 0.1f * screen.x);
  EXPECT_EQ(P::GetSlideBeginAreaHeight(), 0.5f * screen.x) << "also the height is a share of the width";
}

TEST_F(Parameters, OfGroupsAreReadAgainAfterAFailure) {
  set({{290, "1.5,2"}, {324, "11,x"}, {1352, "500,2000"}});
  // One row feeds several getters and is read as a whole: the ratio 1.5 is there, yet its getter
  // throws because the third number is missing. The second round shows that a failure isn't
  // remembered as a finished read.
  for (int i = 0; i < 2; i++) {
    EXPECT_THROW(P::GetPowerLevelIncreaseRatio(), IndexError);
    EXPECT_THROW(P::GetInCDFirstSound(), FormatError);
    EXPECT_THROW(P::artisan_trial_show_time_fade_in(), IndexError);
  }
  set({{290, "1.5,2,90"}, {324, "11,0.3,21,22,23"}, {1352, "500,2000,250"}});
  EXPECT_EQ(P::GetPowerLevelIncreaseRatio(), 1.5f);
  EXPECT_EQ(P::GetMaxSpeed(), 90);
  EXPECT_EQ(P::GetInCDFirstSound(), 11);
  // Row 324 is the first sound, the rate in seconds (0.3 becomes 300) and then the sounds to
  // choose from.
  EXPECT_EQ(P::GetInCDSoundRate(), 300);
  std::set<int32_t> heard;
  for (int i = 0; i < 100; i++) heard.insert(P::GetInCDRandomSound());
  EXPECT_EQ(heard, (std::set<int32_t>{21, 22, 23}));
  EXPECT_EQ(P::artisan_trial_show_time_fade_out(), 0.25f);
}

TEST_F(Parameters, OfItemsFindTheirThresholds) {
  set({{1006, "30:300,10:100,20:200"},
       {1003, "1:1,2:3,3:5"},
       {1004, "4:2"},
       {1166, "1:30,50:60,80:100"},
       {1229, "7,8,9"},
       {1106, "101"},
       {1107, "102"},
       {1228, "103"},
       {381, "1:11,2:12"},
       {1460, "0:5;1:6"},
       {1008, "1:31"},
       {1168, "2"},
       {1005, "7:1,2;8:2,3"}});
  tables.text(31, "Helmet");
  // The thresholds stand unsorted in the row. Level 25 reaches 20 and gets 200, while 5 is below
  // the lowest and gets -1.
  for (auto [level, effect] : {std::pair{25, 200}, {30, 300}, {5, -1}}) EXPECT_EQ(P::GetTotalGemEffect(level), effect);
  EXPECT_TRUE(eng::consoleHas("gem_achieve_m not contain key:0"));
  EXPECT_EQ(P::NextGemLevel(20), 30);
  EXPECT_EQ(P::NextGemLevel(30), -1);
  player->vip_right_level_ = 3;
  // Slots 1 and 2 open at levels 1 and 3, slot 3 waits for level 5. Slot 4 depends on the VIP
  // level instead and needs 2, so it vanishes below at VIP level 1.
  EXPECT_EQ(P::GetGemSlotList(3)->items, (Ints{1, 2, 4}));
  player->vip_right_level_ = 1;
  EXPECT_EQ(P::GetGemSlotList(3)->items, (Ints{1, 2}));
  for (auto [level, limit] : {std::pair{50, 60}, {1, 30}, {60, INT32_MAX}, {90, INT32_MAX}, {0, 30}}) {
    player->level_ = uint16_t(level);
    EXPECT_EQ(P::GetStengthenLevelLimitByGlobalCfg(), limit) << level;
  }
  // The buffs 7,8,9 belong to the items of rows 1107, 1106 and 1228 in this order, so the first
  // buff goes with 102 and not with 101.
  for (auto [item, buff] : {std::pair{102, 7}, {101, 8}, {103, 9}, {104, 0}})
    EXPECT_EQ(P::GetItemIdToBuffId(item), buff);
  EXPECT_EQ(P::GetQualityIcon(9), 11);
  for (int32_t quality : {-3, 0, 2, 9}) EXPECT_EQ(P::GetTipsBgIdListByQuality(quality)->items, Ints{5}) << quality;
  EXPECT_EQ(P::GetTipsBgIdListByQuality(1)->items, Ints{6});
  EXPECT_EQ(P::GetEquipTypeName(1) + P::GetEquipTypeName(2), "Helmet");
  // Gem 2 stands in both groups, 7 and 8; the first group wins.
  EXPECT_EQ(P::GetInlayGemType(2), 7);
  player->money_gold = 20000;
  EXPECT_TRUE(P::CheckCanShowStrenthenNotice());
}

TEST_F(Parameters, OfOtherFeatures) {
  set({{256, "2,6"},
       {1192, "30"},
       {1174, "30,10,20"},
       {1635, " 1"},
       {5476, "kr,tw"},
       {258, "100"},
       {1275, "100,200"},
       {1277, "80"},
       {1079, "5,6"},
       {347, "1:9"},
       {1475, "100:5,500:10,1000:20"},
       {1302, "0:11,100:12,200:13"},
       {5513, "1:100,2:200,3:300"},
       {1225, "0:1;2:3"},
       {1337, "55:2,3:4"},
       {1256, "50,80"},
       {1345, "1:10"},
       {5022, "1:en,de;2:ru"},
       {5525, "a,b"},
       {5228, "en,kr"},
       {1246, "3:10,1:20"},
       {5697, "1:70"}});
  EXPECT_EQ(P::GetOffMarketStartSecondOfDay(), 7200);
  EXPECT_EQ(P::GetFlashSaleCountDown(), 1800);
  EXPECT_EQ(P::GetGuildDefenseTimes()->items, (Ints{10, 20, 30}));
  EXPECT_FALSE(P::IsLimitNameByServeName());
  SystemConfig::Language = "tw";
  EXPECT_TRUE(P::IsOpenTenLotteryCheck());
  player->accumulated_charge = 100;
  EXPECT_TRUE(P::CanQuickBuy());
  // Both ends of the range belong to it.
  for (auto [id, inside] : {std::pair{99, false}, {100, true}, {200, true}, {201, false}})
    EXPECT_EQ(P::IsInChallengeBossNoticeRange(id), inside);
  player->level_ = 80;
  EXPECT_FALSE(P::CanSelectOtherWorldBossFloor());
  EXPECT_EQ(P::GetTaskClassIcon(2), 0);
  for (auto [exp, rate] : {std::pair{50, 5}, {100, 5}, {700, 10}, {5000, 20}})
    EXPECT_EQ(P::GetPetExpUpgradeSpeedRate(exp), rate);
  // The first key not below the weight decides: 50 takes the text of 100, and 150 that of 200.
  // Past the last key, 250 falls back to the first text, 11.
  for (auto [weight, text] : {std::pair{50, 12}, {150, 13}, {250, 11}})
    EXPECT_EQ(P::GetArtifactQualityLangId(weight), text);
  EXPECT_EQ(P::GetUltraRank(150), 3);
  EXPECT_EQ(P::GetUltraRank(400), 0);
  EXPECT_FALSE(P::GetMythCastExtraCostListByLevel(0));
  EXPECT_EQ(P::GetChangeVocationItemId(), 55);
  EXPECT_EQ(P::GetMaxSealGridNum(), 50);
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_EQ(P::GetMaxSealGridNum(), 80);
  EXPECT_EQ(P::GetSoulUnlockLevelByPart(2), INT32_MAX);
  EXPECT_EQ((*P::GetLanguageSwitchList())[0]->items, (std::vector<std::string>{"en", "de"}));
  EXPECT_EQ(P::GetTexturePrefabName(1), "a");
  // Names are counted from 1, so with two names both 0 and 3 are outside.
  for (int32_t id : {0, 3}) EXPECT_THROW(P::GetTexturePrefabName(id), IndexError);
  EXPECT_TRUE(P::IsShowSeverTime("kr"));
  EXPECT_EQ(P::GetAssistantShowLevel(), 0);
  // Keeps the order of the row, unlike the guild times above, which come back sorted.
  EXPECT_EQ(P::GetManorTreasureScore()->items, (Ints{3, 1}));
  EXPECT_TRUE(P::IsSeasonTpDoorPanelFuncId(70));
  EXPECT_FALSE(P::IsSeasonTpDoorPanelFuncId(1));
}

TEST_F(Parameters, AngerLimitsHoldUntilTheNextTime) {
  set({{5176, "800:100,1200:150,2000:200"}});
  // Keys are clock times, with 800 for 8:00. Before the first and after the last time of a day the
  // energy of the last entry holds, 200, and the time given is the first one, 800.
  const struct {
    int32_t hour, minute, time, energy;
  } cases[]{{12, 30, 1200, 150}, {8, 0, 800, 100}, {21, 15, 800, 200}, {7, 59, 800, 200}};
  for (auto& c : cases) {
    // Turns the server's hour into UTC. Adding 24 keeps the remainder from being negative: with a
    // zone of -8, hour 7 gives 23.
    const auto utc = (c.hour + Global::serverTimeZone + 24) % 24;
    // Day 20000 is arbitrary but whole, so the hour alone sets the time of day. The cast must come
    // before the factor 1000, as milliseconds don't fit 32 bits.
    Global::serverTimeStamp(uint64_t(86400 * 20000 + utc * 3600 + c.minute * 60) * 1000);
    int32_t time = 0, energy = 0;
    P::GetSeasonCrossServerBossEnergy(time, energy);
    EXPECT_EQ(time, c.time) << c.hour;
    EXPECT_EQ(energy, c.energy) << c.hour;
  }
}

TEST_F(Parameters, OfScenesAreZeroWhenUnreadable) {
  using S = GameData::client_scene_param_helper;
  tables.row("client_scene_param", 1, "value = 'x'");
  EXPECT_EQ(S::Aoi(), 0);
  tables.row("client_scene_param", 1, "value = '1250'");
  EXPECT_EQ(S::Aoi(), 12.5f);
  tables.row("client_scene_param", 2, "value = '-5'");
  EXPECT_EQ(S::LeaveAoiTime(), 0);
  tables.row("client_scene_param", 14, "value = '30:40,60:60'");
  const auto list = S::GetSimulateHpList();
  // "30:40" means the value 30 forty times, followed by sixty times 60.
  EXPECT_EQ(std::count(list->begin(), list->begin() + 40, 30), 40);
  EXPECT_EQ(std::count(list->begin(), list->end(), 60), 60);
  // A missing row throws, whereas an unreadable one gave 0 above.
  EXPECT_THROW(S::StandardExp(), MissingKey);
}

TEST(Digits, StandInOrder) {
  using H = GameData::global_helper;
  EXPECT_EQ(H::ConvertIntToDigitalList(7, 3)->items, (Ints{0, 0, 7}));
  // The width pads with zeros but never cuts. For a negative number each digit carries the sign,
  // as the last case shows.
  EXPECT_EQ(H::ConvertIntToDigitalList(12345, 3)->items, (Ints{1, 2, 3, 4, 5}));
  EXPECT_EQ(H::ConvertIntToDigitalList(0, 0)->items, Ints{0});
  EXPECT_EQ(H::ConvertLongToDigitalList(-42, 0)->items, (Ints{-4, -2}));
}
