/*
 * Checks when the red dots of functions appear, rise to parent functions and vanish, and the rules
 * by which features ask for them or open. A test creates functions by their rows, gives them a
 * check through due() or replaces methods of the data managers, and then either requests a check
 * and steps the engine, or asks at once with CheckNoticeImmediately() or OnCheckNotice(). Many
 * rules read the player's data, so tests go from lost to registered data or swap in other data;
 * after a swap, OnPlayerData() has to be called before the dots are compared.
 */
#include "core/GameOfTheSeasonManager.h"
#include "features/character/wardrobe/RoleDressUpData.h"
#include "features/guild/GuildDataManager.h"
#include "features/guild/RedEnvelopeData.h"
#include "features/investment/investmentChecks.h"
#include "features/investment/InvestmentDataManager.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetSwitchShapeData.h"
#include "features/quest/TaskData.h"
#include "features/topUp/ChargeActivityData.h"
#include "features/welfare/LotteryDataManager.h"
#include "items/BagData.h"
#include "kernel/Method.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "tables/FunctionWorld.h"
#include "tables/growth/appearanceTables.h"
#include "tables/instance/taskTables.h"

using namespace GameData;

namespace {
struct RedDots : FunctionWorld {
  struct Due : ICheckNotice {  // a feature that something is due in
    explicit Due(std::function<bool()> isDue) : isDue(std::move(isDue)) {}
    bool OnCheckNotice() override { return isDue(); }
    std::function<bool()> isDue;
  };
  // The row of the function must exist already, because the result of GetFunction() is used
  // directly. Checks that capture locals by reference may run in later frames, so those locals
  // have to outlive the steps.
  void due(int32_t id, std::function<bool()> isDue) {
    Function::GetFunction(id)->SetCheckNotice(make<Due>(std::move(isDue)));
  }
  static void run(const std::string& script) { script::lua().run(script, "test"); }
};
}  // namespace

TEST_F(RedDots, AreCheckedOneAFrame) {
  std::string checks;
  for (int32_t id : {5, 6, 7}) {
    function(id, "");
    due(id, [&checks, id] {
      checks += toText(id);
      // Thrown after the id was logged, so the log shows that 6 had its turn while notices gets no
      // entry for it.
      if (id == 6) throw Error("no data");
      return true;
    });
  }
  // Hands out the log and empties it, so each expectation sees the checks of its own frames alone.
  const auto after = [&](int frames) {
    engine.step(0.03, frames);
    return std::exchange(checks, "");
  };
  // The second request for 5 joins the one still waiting: three checks follow, not four.
  for (int32_t id : {5, 6, 7, 5}) Function::CheckNotice(id);
  Function::Update();
  EXPECT_EQ(checks, "") << "not at the very moment of the request";
  EXPECT_EQ(after(1), "5");
  EXPECT_EQ(after(1), "6");
  EXPECT_EQ(after(1), "7") << "an error holds up nobody";
  EXPECT_EQ(after(3), "");
  EXPECT_EQ(notices, (std::map<int32_t, bool>{{5, true}, {7, true}}));

  Function::CheckNotice(7);
  // Drops the request for 7 made just before.
  Function::ResetAllFunction();
  EXPECT_EQ(after(2), "");
  // Two requests and one frame: if the reset had added a second call per frame, the log would read
  // "75".
  for (int32_t id : {7, 5}) Function::CheckNotice(id);
  EXPECT_EQ(after(1), "7") << "a reset makes no further call per frame";
  // The 5 is still waiting here. It is neither checked nor dropped while there is no player, and
  // its turn comes once the player is back.
  losePlayer();
  EXPECT_EQ(after(2), "") << "between two characters they wait";
  EntityMgr::Instance()->CurrentEntity(player);
  EXPECT_EQ(after(1), "5");
}

TEST_F(RedDots, RiseToTheParent) {
  // A chain by em: 3 lies under 2, and 2 under 1. The locations 5, none and 4 tell the three apart
  // in the events below.
  function(1, "location = 4"), function(2, "em = 1"), function(3, "em = 2, location = 5");
  tables.row("strong_tips", 1, "function_id = 3");
  bool isDue = true;
  due(3, [&] { return isDue; });
  hearId("MainUIEvents_UPDATE_NOTICE"), hearId("FunctionEvents_onNoticeChange");
  hear("MainUIEvents_Refresh_BE_STRONG_TIP");
  // Change events go to functions that are listened to, so the news has
  // FunctionEvents_onNoticeChange for 1 and none for 2 and 3.
  Function::AddListener(1);
  Function::CheckNotice(3);
  engine.step(0.03, 5);
  EXPECT_TRUE(Function::IsNotice(1));
  // The updates run from the child up to the top: 5 for function 3, 0 for function 2 without a
  // location, 4 for function 1.
  EXPECT_EQ(news(),
            "MainUIEvents_Refresh_BE_STRONG_TIP MainUIEvents_UPDATE_NOTICE 5 MainUIEvents_UPDATE_NOTICE 0 "
            "MainUIEvents_UPDATE_NOTICE 4 FunctionEvents_onNoticeChange 1 ");
  Function::CloseNotice(3);
  engine.step(0.03, 5);
  EXPECT_TRUE(Function::IsNotice(1)) << "nobody listened to 3";
  EXPECT_FALSE(notices[3]);
  // Empty because the earlier news() took what had been heard, and closing 3 sent nothing upwards.
  EXPECT_EQ(news(), "");
  isDue = false;
  // Asks for the middle of the chain, not for 3 itself. The dot of 1 goes out all the same, since
  // nothing below is due any more.
  Function::CheckNotice(2);
  engine.step(0.03, 5);
  EXPECT_FALSE(Function::IsNotice(1));
}

TEST_F(RedDots, AreCheckedAtOnceWhereTheConfigurationSaysSo) {
  configure("IsClosePerFrameCheckNotice", "1");
  configure("ClosedFunctionIds", "6");
  function(5, ""), function(6, "");
  for (int32_t id : {5, 6}) due(id, [] { return true; });
  // No frame is stepped after this, so the answers must be there when the calls return. 7 has no
  // row, and a request for it must do no harm.
  for (int32_t id : {5, 6, 7}) Function::CheckNotice(id);
  EXPECT_TRUE(Function::IsNotice(5));
  EXPECT_FALSE(Function::IsNotice(6)) << "it is closed";
}

TEST_F(RedDots, AreLeftToScripts) {
  // The class answers in numbers, where 1 means yes: S_IsOpen returns 2, so the function counts as
  // closed. S_DoActivity is added inside S_Assgin, so DoActivity() reaches the script only if the
  // function was assigned first.
  run(R"(
    log = ''
    Pets = { New = function()
      local own = { S_IsNotice = function() return 1 end, S_IsOpen = function(tip) log = log .. 'open' .. tip return 2 end }
      own.S_Assgin = function(f)
        id = f['function'].__id
        own.S_DoActivity = function(notice) log = log .. 'do' .. notice end
      end
      return own
    end })");
  function(39, ""), function(40, ""), function(41, "");
  Function::RegisterSpecialFunction(39, "Pets");
  // No script class has this name; the function then keeps the ordinary rules and is open.
  Function::RegisterSpecialFunction(40, "Nothing");
  Function::AddSpecialFunction(39, make<Function>(row(39)));
  EXPECT_TRUE(Function::IsSpecialFunction(39));
  EXPECT_EQ(script::lua().globals().get<int32_t>("id"), 39);
  EXPECT_TRUE(Function::IsNotice(39));
  EXPECT_FALSE(Function::IsOpen(39, true));
  Function::DoActivity(39, false);
  // Booleans arrive in the script as numbers, true as 1 and false as 0.
  EXPECT_EQ(script::lua().globals().get<std::string>("log"), "open1do0");
  EXPECT_TRUE(Function::IsOpen(40, true)) << "without a class of its scripts";
  EXPECT_EQ(Function::GetFunction(41), Function::GetFunction(41));
  EXPECT_FALSE(Function::IsSpecialFunction(41));
}

// ---- the rules of features

TEST_F(RedDots, EndWithTheLastStep) {
  tables.param(1052, "1");  // the fight force of an attribute
  // Each entry is a level with an item and its count. Level 1 needs three of item 5; level 2 has
  // no entry, so the 3 must be set back to 0 rather than left over.
  tables.row("fashion", 1, "type = 1, material_need = '0:5,2;1:5,3'");
  const auto garment = make<RoleDressUpDetailData>(fashion::table[1]);
  garment->Level(1);
  EXPECT_EQ(garment->NeedMaterialNum, 3);
  garment->Level(2);
  EXPECT_EQ(garment->NeedMaterialNum, 0);

  // The cell is a list of keys followed by a list of values. At star 0 the entry with key 1
  // applies, two of item 5; at star 1 no further entry is found.
  tables.row("pet_changeling", 1, "type = 1, star_material = { { 1 }, { { 5, 2 } } }");
  const auto shape = make<PetSwitchShapeData>(pet_changeling::table[1]);
  EXPECT_EQ(shape->StarUpgradeNeedNum, 2);
  shape->StarLevel(1);
  EXPECT_EQ(shape->StarUpgradeNeedNum, 0);
}

TEST_F(RedDots, GatherWhatTheGuildOffers) {
  const Ints entries{83, 84, 86, 87, 95, 96, 97, 106};
  for (int32_t id : entries) function(id, "");
  loseData();
  const auto dots = [&] {
    Ints due;
    // Asks the checks directly, without the queue and without passing dots to parents, so what 83
    // shows comes from its own rule.
    for (int32_t id : entries)
      if (Function::GetFunction(id)->OnCheckNotice()) due.push_back(id);
    return due;
  };
  EXPECT_EQ(dots(), Ints());
  data->Register();
  // One flag at a time. 83 gathers them all, 84 and 86 stand for parts of the guild, and 87 is due
  // whenever one of its activities 95, 96, 97 or 106 is.
  const std::vector<std::pair<const char*, Ints>> cases{{"isShowOnekeyApllyTips", {83}},
                                                        {"isAllianceBossOpen", {83, 87, 106}},
                                                        {"isCanGetSalary", {83, 84}},
                                                        {"isNewApplyMsg", {83, 84}},
                                                        {"isCanUpgradeSpell", {83, 86}},
                                                        {"isAllianceDinnerOpen", {83, 87, 95}},
                                                        {"isAllianceDefendOpen", {83, 87, 96}},
                                                        {"isAllianceHegemonyOpen", {83, 87, 97}},
                                                        {"isExistGuildBossItem", {83, 87, 106}},
                                                        {"isShowHegemonyRewardNotDisTips", {83, 87, 97}},
                                                        {"showRankMsg", {83, 84}},
                                                        {"hasSendOrGainRedEnvelope", {83, 84}}};
  for (auto& [flag, due] : cases) {
    // The flags are spread over two objects, and the field lookup finds the owner of each.
    Object& keeper =
        typeOf<GuildDataManager>().field(flag) ? static_cast<Object&>(*data->GuildData) : *data->RedEnvelopeData;
    setMember(keeper, flag, true);
    EXPECT_EQ(dots(), due) << flag;
    // Must be cleared again, or the next case would also show the dots of this flag.
    setMember(keeper, flag, false);
  }
}

TEST_F(RedDots, StopAtTheFirstReason) {
  function(39, ""), function(40, "");
  bool canDevour = true;
  std::string asked;
  const Replaced checkPetEquipDevourNotice(typeOf<PetDataManager>(), "CheckPetEquipDevourNotice",
                                           Replaced::Answer{[&](auto) { return canDevour; }});
  const Replaced checkPetNotice(typeOf<PetDataManager>(), "CheckPetNotice",
                                Replaced::Answer{[&](std::span<const Value> arguments) {
                                  // Logs which number is asked for. The log stays empty as long as
                                  // devouring is due, which shows that the first reason ends the
                                  // check.
                                  asked += toText(arguments[1]);
                                  return arguments[1] == Value(2);
                                }});
  EXPECT_TRUE(Function::GetFunction(39)->OnCheckNotice());
  EXPECT_EQ(asked, "");
  canDevour = false;
  EXPECT_FALSE(Function::GetFunction(39)->OnCheckNotice());
  EXPECT_TRUE(Function::GetFunction(40)->OnCheckNotice());
  // 39 asked with 1 and got no, 40 asked with 2 and got yes.
  EXPECT_EQ(asked, "12");
}

static Ref<Lottery> newLottery() {
  const auto lottery = make<Lottery>();
  lottery->maxCount = 10;
  return lottery;
}

TEST_F(RedDots, OfTheLotteryFollowThePlayersPresentData) {
  tables.param(5476, "xx");
  function(114, ""), function(115, "em = 114"), function(116, "em = 114");
  const auto lottery = newLottery();
  Ref<Lottery> present = lottery;
  int64_t keys = 0;
  // The answer reads present at the time of the call, so assigning another lottery later stands
  // for a change of character.
  const Replaced getLotteryDataByFunctionId(typeOf<LotteryDataManager>(), "GetLotteryDataByFunctionId",
                                            Replaced::Answer{[&](std::span<const Value> arguments) {
                                              return arguments[1] == Value(115) ? present : nullptr;
                                            }});
  const Replaced getItemNum(typeOf<BagData>(), "GetItemNum", Replaced::Answer{[&](auto) { return keys; }});
  loseData();
  const auto check = [](int32_t id) {
    Function::CheckNoticeImmediately(id);
    return Function::IsNotice(id);
  };
  EXPECT_FALSE(check(115)) << "before the player is in the world";
  data->Register();
  EXPECT_FALSE(check(115)) << "no costs are known";
  lottery->timeToCostDic = make<IntIntDictionary>();
  // Keys and values are parallel lists: one draw costs 2, ten cost 15. That is why one key isn't
  // enough and two are.
  lottery->timeToCostDic->keys = {1, 10}, lottery->timeToCostDic->values = {2, 15};
  keys = 1;
  EXPECT_FALSE(check(115));
  keys = 2;
  EXPECT_TRUE(check(115));
  EXPECT_FALSE(check(116)) << "it has no lottery";
  // 114 has no lottery of its own and shows the dot of its tab 115.
  EXPECT_TRUE(check(114));
  present = newLottery();  // another character
  Function::OnPlayerData();
  // OnPlayerData() alone clears the old character's dot, before any new check is asked for.
  EXPECT_FALSE(Function::IsNotice(114));
  EXPECT_FALSE(check(115));
  // All of maxCount is used up. Two keys would still pay for a draw, so the missing draws are the
  // reason for the answer.
  lottery->runCount = 10;
  present = lottery;
  EXPECT_FALSE(check(115)) << "there are no draws left";
}

TEST_F(RedDots, OfTheLotteryMakeTheScriptsDataOnce) {
  // The language is listed in parameter 5476, which opens the check for ten draws; the free ones
  // are asked from the script.
  SystemConfig::Language = "xx";
  tables.param(5476, "xx");
  for (int32_t id : {114, 115}) function(id, id == 115 ? "em = 114" : "");
  // These lotteries have no costs and give no reason for a dot, so the one seen below must come
  // from the script.
  const Replaced getLotteryDataByFunctionId(typeOf<LotteryDataManager>(), "GetLotteryDataByFunctionId",
                                            Replaced::Answer{[&](auto) { return newLottery(); }});
  // New() counts its calls and returns the shared table lottery, so a function added to it later
  // is found without another New().
  run("made, lottery = 0, {} LuaPlayerDataManager = { New = function() made = made + 1 return {LotteryData = lottery} "
      "end }");
  for (int i = 0; i < 3; i++) Function::CheckNoticeImmediately(115);
  EXPECT_FALSE(Function::IsNotice(115));
  run("function lottery.S_GetFreeTenPayTimes() return 1 end");
  Function::CheckNoticeImmediately(115);
  EXPECT_TRUE(Function::IsNotice(115));
  EXPECT_EQ(script::lua().globals().at("made"), Value(1));
}

TEST_F(RedDots, OfInvestmentsFollowThePlayersPresentData) {
  // Both rules always say yes, so the results depend on which functions get an investment rule at
  // all.
  const Replaced::Answer yes{[](auto) { return true; }};
  const Replaced isDue(typeOf<InvestmentCheckNotice>(), "OnCheckNotice", yes);
  const Replaced isOffered(typeOf<InvestmentCheckOpen>(), "OnCheckOpen", yes);
  for (int32_t id : {500, 501, 502}) function(id, "");
  run("Mine = { New = function() return { S_IsOpen = function() return 1 end } end }");
  Function::RegisterSpecialFunction(502, "Mine");
  // Stands for entering the world with the given investments. The rows must be written before the
  // investments are made from them, and the new manager must be in place before OnPlayerData()
  // reads it.
  const auto enter = [&](Ints types) {
    const auto investments = make<InvestmentDataManager>();
    investments->InvestmentDic->entries.clear();
    for (int32_t id : types) {
      tables.row("investment_type", id, fmt("new_function_id = {0}", id));
      investments->InvestmentDic->entries.set(id, make<Investment>(GameData::investment_type::table[id]));
    }
    data->InvestmentData = investments;
    Function::OnPlayerData();
    Ints dots;
    for (int32_t id : {500, 501, 502}) {
      Function::CheckNoticeImmediately(id);
      if (Function::IsNotice(id)) dots.push_back(id);
    }
    return dots;
  };
  // 502 has a class of its own in the scripts and keeps its rules; 99 has no function and is
  // passed over.
  EXPECT_EQ(enter({500, 502, 99}), Ints{500});
  // The dot of 500 must go along with its investment, and come back in the last step.
  EXPECT_EQ(enter({501}), Ints{501});
  EXPECT_FALSE(isOpen(500));
  EXPECT_TRUE(isOpen(502));
  EXPECT_EQ(enter({500, 501}), (Ints{500, 501}));
}

TEST_F(RedDots, OfTheClassChangeFollowItsTasks) {
  function(147, ""), function(148, "em = 147, tab = 2");
  player->vocation_level_ = 0;
  EXPECT_TRUE(Function::IsNotice(147)) << "until the first check";
  // Tab 2 needs vocation level 2.
  EXPECT_FALSE(isOpen(148));
  player->vocation_level_ = 2;
  EXPECT_TRUE(isOpen(148));
  const auto particle = [] { return Function::GetFunction(147)->OnCheckParticleVisible(); };
  loseData();
  EXPECT_FALSE(particle());
  data->Register();
  const auto tasks = data->TaskData;
  EXPECT_TRUE(particle()) << "the panel was not seen yet";
  tasks->HasOpenChangeVocationPanel = true;
  EXPECT_FALSE(particle());
  // Each of the two tasks lacks a part: the first has no table row, the last no state from the
  // server. The rule has to cope with both.
  const auto first = make<TaskInfoData>(), last = make<TaskInfoData>();
  first->taskItem = make<PbTaskItem>();
  tables.row("task_data", 8, "");
  last->taskData = task_data::table[8];
  const Replaced getTaskInfoByTaskType(typeOf<TaskData>(), "GetTaskInfoByTaskType", Replaced::Answer{[&](auto) {
                                         return make<List<Ref<TaskInfoData>>>(std::vector{first, last});
                                       }});
  EXPECT_FALSE(particle());
  first->taskItem->status = 2;
  EXPECT_TRUE(particle());
  // For a season character the finished first task no longer counts. What counts is whether
  // task_season of the next level's row, 3, has the last task, 8; the regular list has 9 instead.
  GameOfTheSeasonManager::ownerDbid = 5;
  EXPECT_FALSE(particle());
  tables.row("vocation_change", 3, "task = {7, 9}, task_season = {7, 8}");
  EXPECT_TRUE(particle());
  run(R"(LuaPlayerDataManager = { GetInstance = function() return { S_GetVocationDataManager = function()
           return { S_CheckNotice = function() return true end } end } end })");
  // From level 1 the next row would be 2, which doesn't exist, so there is no particle. The dot
  // comes from the script and doesn't depend on it.
  player->vocation_level_ = 1;
  EXPECT_FALSE(particle());
  EXPECT_TRUE(Function::GetFunction(147)->OnCheckNotice());
}

TEST_F(RedDots, OfTheFirstTopUpGiveWayToTheNextEntry) {
  function(21, ""), function(98, "");
  // Puts both entries and the dot into one text, so a state with both entries open would show up
  // too.
  const auto state = [&] {
    return std::string(isOpen(21) ? "first " : "") + (isOpen(98) ? "charge " : "") +
           (Function::GetFunction(21)->OnCheckNotice() ? "dot" : "");
  };
  loseData();
  EXPECT_EQ(state(), "");
  data->Register();
  const auto charges = data->ChargeActivityData;
  EXPECT_EQ(state(), "first ");
  // Status 2 lights the dot, and with 3 the first entry closes and the second opens in its place.
  charges->FirstChargeStatus(2);
  EXPECT_EQ(state(), "first dot");
  charges->FirstChargeStatus(3);
  EXPECT_EQ(state(), "charge ");
}

TEST_F(RedDots, AndOpenRulesOfTabsHoldForBothCharactersOfASeason) {
  tables.param(5476, "xx");
  for (const int32_t group : {114, 147}) function(group, "");
  function(115, "em = 114, season_state = 1"), function(116, "em = 114, season_state = 2");
  function(150, "em = 147, tab = 3, season_state = 1"), function(151, "em = 147, tab = 3, season_state = 2");
  const auto hunt = newLottery();  // with a draw that costs nothing
  hunt->timeToCostDic = make<IntIntDictionary>();
  // One draw costs 0, so the dot is due without any keys in the bag.
  hunt->timeToCostDic->keys = {1}, hunt->timeToCostDic->values = {0};
  const Replaced getLotteryDataByFunctionId(typeOf<LotteryDataManager>(), "GetLotteryDataByFunctionId",
                                            Replaced::Answer{[&](auto) { return hunt; }});
  player->vocation_level_ = 2;
  // The vocation level is 2 and the class tabs need 3. An open tab would mean that the tab's rule
  // was not attached for this character.
  const auto expectRules = [&](int32_t huntTab, int32_t classTab) {
    data->Register();
    Function::OnPlayerData();
    Function::CheckNoticeImmediately(huntTab);
    EXPECT_TRUE(Function::IsNotice(huntTab)) << huntTab;
    EXPECT_FALSE(isOpen(classTab)) << classTab;
  };
  // The order matters: the functions are first used with season state 2, and after the change
  // those of state 1 must have their rules as well.
  GameOfTheSeasonManager::ownerDbid = 5;  // he begins with his season character
  expectRules(116, 151);
  GameOfTheSeasonManager::ownerDbid = 0;  // and changes to the regular one
  expectRules(115, 150);
}
