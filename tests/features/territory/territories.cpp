// What the client keeps of the territories. Their main road is the journey "territories".
#include "core/action_config.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/territory/CrossManorData.h"
#include "features/territory/CrossManorManager.h"
#include "features/territory/ManorData.h"
#include "features/territory/ManorManager.h"
#include "kernel/formats/json.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/FunctionWorld.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"

namespace {

using enum action_config;

struct Territories : FunctionWorld {
  Territories() {
    for (const int32_t id : {191, 194, 195}) function(id, "");
    player->server_id = 1;
    player->alliance_id = 70;
  }
  // Goes the whole way of an answer from the network: the JSON becomes a message, the message
  // becomes bytes, and the manager has to read them again. The handler comes as a pointer to
  // member, so both managers share this path. The error code travels beside the body, which is
  // handed over even when the answer is a refusal.
  template<class Message, class Manager>
  static void answer(Manager& manager, void (Manager::*take)(uint32_t, uint32_t, const Bytes&), action_config action,
                     const std::string& json, uint32_t error = 0) {
    (manager.*take)(uint32_t(action), error, TessikProtoUtils::BuildProto(fromJson<Message>(json)));
  }
  template<class Message> static void ofGuilds(action_config action, const std::string& json, uint32_t error = 0) {
    answer<Message>(*ManorManager::Instance(), &ManorManager::OnTerritoryResp, action, json, error);
  }
  template<class Message> static void ofServers(action_config action, const std::string& json, uint32_t error = 0) {
    answer<Message>(*CrossManorManager::Instance(), &CrossManorManager::OnCrossTerritoryResp, action, json, error);
  }
  // The day is fixed, so only the hour decides. The conversion gives seconds and Global takes
  // milliseconds, hence the 1000; the cast to 64 bits comes first, or the product could overflow.
  static void clock(const char* time) {
    const Date now = Date::parse(std::string("2020-03-04 ") + time);
    Global::serverTimeStamp(uint64_t(TessikTimeUtil::UtcTime2ServerTimeStamp(now)) * 1000);
  }
  ManorData& guilds() { return *data->ManorData; }
  CrossManorData& servers() { return *data->CrossManorData; }
  // Every id is followed by a space, the last one too, so {1, 11} reads "1 11 " and an empty set
  // reads "".
  std::string reachable() {
    std::string all;
    for (const int32_t id : *servers().myCanEnterTerSet) all += toText(id) + " ";
    return all;
  }
};

// The player is in alliance 70, which the answer names as holder of territory 7, so that one
// becomes his. Territory 1 isn't in the answer: it has its place among the three, but nothing in
// it.
TEST_F(Territories, OfGuildsAreThreeWhateverTheServerSays) {
  ofGuilds<PbTerritoryAreas>(ACTION_TERRITORY_DATAS_REQ, R"({"alliance_rank":2,"fight_rank":5,"areas":[
      {"territory_id":2,"alliance_dbid":9},{"territory_id":7,"alliance_dbid":70}]})");
  EXPECT_EQ(guilds().territoryDict->size(), 3u);
  EXPECT_FALSE(guilds().territoryDict->entries[1]);
  EXPECT_TRUE(guilds().territoryDict->entries[2]);
  EXPECT_EQ(guilds().myTerritoryId, 7);

  // The score is the highest 32-bit number without a sign. Simply cast to int32_t it would turn
  // into -1, so it has to stop at INT32_MAX.
  ofGuilds<PbTerritoryScore>(ACTION_TERRITORY_SCORE_REQ, R"({"territory_id":2,"territory_score":4294967295})");
  EXPECT_EQ(guilds().myTerritoryScore, INT32_MAX) << "it must not count as less than nothing";
  ofGuilds<PbFightRankDatas>(ACTION_TERRITORY_FIGHT_RANK_REQ,
                             R"({"rank_datas":[{"member_rank":3},{"member_rank":1},{"member_rank":2}]})");
  EXPECT_EQ((*guilds().fightRankList)[0]->member_rank, 1u);

  // The same action is answered twice with the same empty body. Only the error code differs, and
  // it alone decides whether the hint is shown.
  ofGuilds<PbTerritoryAreas>(ACTION_TERRITORY_HEGEMONY_REQ, "{}", 35811);
  EXPECT_FALSE(guilds().isShowTipsManorHegemony) << "it was refused";
  ofGuilds<PbTerritoryAreas>(ACTION_TERRITORY_HEGEMONY_REQ, "{}");
  EXPECT_TRUE(guilds().isShowTipsManorHegemony);
}

// The numbers are pairs of opening and closing time, written as hours times 100 plus minutes: 100
// is 01:00. The opening minute belongs to the span and the closing one doesn't, so 1200,1200 is
// never open. If the end is smaller than the start, the span goes on past midnight. A start
// without an end, as the 1200 in the third place, opens nothing.
TEST_F(Territories, HaveHoursThatMayCrossMidnight) {
  const struct {
    const char *hours, *now;
    bool isOpen;
  } cases[] = {{"2200,100", "22:00:00", true},
               {"2200,100", "00:59:00", true},
               {"2200,100", "01:00:00", false},
               {"2200,100", "21:59:00", false},
               {"1200,1200", "12:00:00", false},
               {"1000,1100,2000,2100", "20:30:00", true},
               {"1000,1100,2000,2100", "15:00:00", false},
               {"1000,1100,1200", "12:30:00", false},
               {"", "12:30:00", false}};
  for (const auto& c : cases) {
    clock(c.now);
    // The replacement below holds this list by reference, so the list has to be declared before it
    // and to outlive it.
    const auto hours = make<List<int32_t>>();
    for (const auto& time : splitNonEmpty(c.hours, ",")) hours->items.push_back(parse<int32_t>(time));
    const Replaced list(typeOf<GameData::global_params_helper>(), "GetManorBossOpenTimeList",
                        Replaced::Answer{[&](auto) { return hours; }});
    EXPECT_EQ(guilds().IsOpenManorBoss(), c.isOpen) << c.hours << " " << c.now;
  }
}

// 1 leads to 11, that to 12 and 13, and these to each other, back, and to 14.
struct Roads : Territories {
  Roads() {
    tables.row("cross_territory", 1, "type = 1, next_station = { 11 }");
    tables.row("cross_territory", 11, "type = 2, next_station = { 12, 13 }");
    tables.row("cross_territory", 12, "type = 2, next_station = { 11, 13 }");
    tables.row("cross_territory", 13, "type = 2, next_station = { 11, 12, 14 }");
    tables.row("cross_territory", 14, "type = 2");
  }
  // Takes ids with commas between them and gives each to server 1, which is the player's own. An
  // answer replaces what the last one said: whoever isn't named any more is lost. With empty
  // `entries` the server has no entry point at all.
  void hold(const std::string& territories, const std::string& entries = R"({"territory_id":1,"server_id":1})") {
    std::string held;
    for (const auto& id : splitNonEmpty(territories, ","))
      held += std::string(held.empty() ? "" : ",") + R"({"server_id":1,"territory_id":)" + id + "}";
    ofServers<PbCrossTerritoryData>(ACTION_CROSS_TERRITORY_INFO_REQ,
                                    R"({"init_occupy":[)" + entries + R"(],"occupy_data":[)" + held + "]}");
  }
};

// What can be entered is the entry point, its neighbours, and the neighbours of each held
// territory that is itself connected with the entry. Holding 11 thus adds 12 and 13, and holding
// 13 as well adds 14.
TEST_F(Roads, LeadThroughWhatTheServerHolds) {
  hold("11", "");
  EXPECT_EQ(reachable(), "") << "its entry point isn't known yet";
  hold("");
  EXPECT_EQ(reachable(), "1 11 ");
  hold("11");
  EXPECT_EQ(reachable(), "1 11 12 13 ");
  hold("11,12,13");
  EXPECT_EQ(reachable(), "1 11 12 13 14 ");
  // The pairs are 1-11, 11-12, 11-13, 12-13 and 13-14. Roads that lead both ways count once.
  EXPECT_EQ(servers().GetMyManorArrowList()->size(), 5u) << "one for each pair of neighbours";
  hold("13");
  EXPECT_EQ(reachable(), "1 11 ") << "nothing leads there";
}

TEST_F(Roads, TheCrowdIsWhereMostAreAndOfEqualsTheHighestId) {
  // The counts stay in the manager from one call to the next, so each line below builds on those
  // before it and their order matters.
  const auto crowdAfter = [&](int32_t territory, int32_t people) {
    servers().SetManorHighestPeopelCount(territory, people);
    return servers().GetManorHighestPeopelCount()->terId;
  };
  EXPECT_EQ(crowdAfter(14, 30), 14);
  EXPECT_EQ(crowdAfter(12, 30), 14);
  EXPECT_EQ(crowdAfter(21, 30), 21);
  // 31 is the highest id so far, but a territory without people can't take the place of one with
  // 30.
  EXPECT_EQ(crowdAfter(31, 0), 21);
}

// The panel counts as showing throughout, so what comes in meanwhile has to wait. The second 11 is
// dropped instead of waiting behind the first; otherwise it would be next, and not 12.
TEST_F(Roads, RewardsAreShownOneAfterTheOther) {
  const Replaced panels(typeOf<PanelManager>(), "IsPanelShowing", Replaced::Answer{[](auto) { return true; }});
  const auto reward = [&](int32_t territory) {
    ofServers<PbCrossTerritoryReward>(ACTION_CROSS_TERRITORY_SHOW_REQ, fmt("{{\"territory_id\":{0}}}", territory));
    const auto shown = cast<PbCrossTerritoryReward>(shownData.object());
    return shown ? int32_t(shown->territory_id) : 0;
  };
  EXPECT_EQ(reward(11), 11);
  EXPECT_EQ(shownPanel, PanelName::CrossManorRewardTips);
  EXPECT_EQ(reward(11), 11) << "he has tapped twice";
  EXPECT_EQ(reward(12), 11);
  // Nothing is shown by this alone. The next answer sets the queue going again, and it brings 12,
  // which has waited longer than the 13 that has just arrived.
  servers().IsShowCrossTerritoryReward = false;  // a new map has closed the first one
  EXPECT_EQ(reward(13), 12);
}

}  // namespace
