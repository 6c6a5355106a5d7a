// The rankings as the server's answers leave them; without panels.
#include "core/action_config.h"
#include "core/GameOfTheSeasonManager.h"
#include "features/rankings/RankDataManager.h"
#include "features/rankings/RankManager.h"
#include "SocialWorld.h"
#include "world/player/ofPlayer.h"

namespace {
// Answers go to RankManager as bytes, and the tests read RankDataManager and the rows made from
// single messages.
struct Rankings : SocialWorld {
  using enum action_config;
  // The rows differ in one respect each. With is_season 0 a ranking is listed at any time, with 1
  // outside a season, with 2 during one, and with 3 in neither case; not_show hides row 3. By sort
  // this gives 2, 1 outside a season and 1, 13 during one.
  Rankings() {
    tables.row("rank_list", 1, "sort = 2, is_season = 0, not_show = 0");
    tables.row("rank_list", 2, "sort = 1, is_season = 1, not_show = 0");
    tables.row("rank_list", 3, "sort = 3, is_season = 0, not_show = 1");
    tables.row("rank_list", 13, "sort = 4, is_season = 2, not_show = 0");
    tables.row("rank_list", 4, "sort = 0, is_season = 3, not_show = 0");
  }
  // An error other than 0 makes the answer a refusal; its json is then empty in these tests.
  template<class Pb> void receive(action_config action, const std::string& json, uint32_t error = 0) {
    RankManager::Instance()->OnRankResp(uint32_t(action), error, bytes<Pb>(json));
  }
  // Looks the data up at each call, so that it also finds a RankDataManager that a test has put in
  // place of the first.
  static std::vector<int32_t> opened() {
    std::vector<int32_t> types;
    const auto rankings = ofPlayer<RankDataManager>()->GetOpenedRankDataList();
    for (const auto& ranking : *rankings) types.push_back(ranking->RankType());
    return types;
  }
  static Ref<RankPlayer> rowOf(int32_t type, const std::string& json) {
    return RankPlayer::CreateRankPlayer(type, message<PbRankAvatarInfo>(json));
  }
};
}  // namespace

TEST_F(Rankings, ASeasonHasItsOwn) {
  EXPECT_EQ(opened(), (std::vector{2, 1}));
  // An owner other than 0 means that a season is on. The data is made anew so that the list is
  // built under that condition.
  GameOfTheSeasonManager::ownerDbid = 5;
  data->RankData = make<RankDataManager>();
  EXPECT_EQ(opened(), (std::vector{1, 13}));
  // A small script class for type 13: S_Assgin keeps the name of the row it is given, and
  // S_DoActivity returns it with a mark behind it, so "Ann!" proves that both were called in this
  // order.
  script::lua().run("SeasonFightForceRankPlayer = { New = function() return {"
                    " S_Assgin = function(row) name = row.PlayerName return 0 end,"
                    " S_DoActivity = function() return name .. '!' end } end }",
                    "season");
  const auto row = rowOf(13, R"({"name":"Ann"})");
  EXPECT_EQ(row->SortAttriDesc(), "Ann!");
  EXPECT_EQ(row->ExtraDesc(), "");
  EXPECT_EQ(rowOf(14, "{}")->SortAttriDesc(), "0") << "a class that the scripts lack";
  RankManager::Instance()->RequestCheckByRankType(13);
  EXPECT_EQ(news(), "sent 2072 {1=13};");
}

// One check tells the server's time of the list, 100. The first check asks for the list and the
// second doesn't, since the request is still under way. A refusal forgets that request, so the
// same time leads to a new one.
TEST_F(Rankings, AListIsAskedForWhenTheServersIsNewerOrWasRefused) {
  const auto check = [&] {
    receive<PbRankInfo>(ACTION_GET_TNE_MIN_RANKING, R"({"type":1,"ranking":12,"last_update_time":100})");
    return news();
  };
  EXPECT_EQ(check(), "sent 2057 {1=1};");
  EXPECT_EQ(check(), "");
  receive<PbRankInfoList>(ACTION_GET_TNE_MIN_RANK_LIST, "{}", 5);
  news();
  EXPECT_EQ(check(), "sent 2057 {1=1};") << "it was refused";
  receive<PbRankInfoList>(ACTION_GET_TNE_MIN_RANK_LIST,
                          R"({"type":1,"avatars_info":[{"rank":1,"name":"old","name_bytes":"Ann","guild_name_bytes":"Owls"}]})");
  // A refusal that comes after the list has arrived must not make the player's copy count as
  // missing, or the next check would load it again.
  receive<PbRankInfoList>(ACTION_GET_TNE_MIN_RANK_LIST, "{}", 5);
  news();
  EXPECT_EQ(check(), "") << "this one has come";

  const auto ranking = ofPlayer<RankDataManager>()->GetRankDataByRankType(1);
  ASSERT_EQ(ranking->GetRankPlayerList()->size(), 1u);
  // name_bytes goes before name, which is why "old" isn't shown. His own row takes its place, 12,
  // from the check and not from the list, where he doesn't appear.
  EXPECT_EQ((*ranking->GetRankPlayerList())[0]->PlayerName(), "Ann");
  EXPECT_EQ((*ranking->GetRankPlayerList())[0]->SortAttriDesc(), "Owls");
  EXPECT_EQ(ranking->rankPlayerSelf->Ranking(), 12);
  EXPECT_EQ(ranking->rankPlayerSelf->Dbid(), kMe);
}

// The description depends on the type of ranking. A ride_lv of 57 is split into 5 and 7 for the
// text 23509, and a missing one gives 0/0. For type 9 the last row of zhuxian_tower is 40, so 39
// is shown as a number and 40 as the text 23510.
TEST_F(Rankings, EachTellsWhatItIsAbout) {
  tables.row("pet", 1, "stair_name = '1:61,6:62'");
  tables.row("pet", 2, "stair_name = '1:61,6:62'");
  tables.row("zhuxian_tower", 40, "");
  tables.text(23509, "{0}/{1}");
  tables.text(23510, "all");
  tables.text(23511, "{0} exp");
  tables.param(1018, "300");
  EXPECT_EQ(rowOf(1, R"({"fight_force":55})")->ExtraDesc(), "55");
  EXPECT_EQ(rowOf(3, R"({"ride_lv":57})")->ExtraDesc(), "5/7");
  EXPECT_EQ(rowOf(4, "{}")->ExtraDesc(), "0/0");
  EXPECT_EQ(rowOf(5, R"({"wing_lv":8})")->ExtraDesc(), "8");
  EXPECT_EQ(rowOf(8, R"({"hangup_exp":900})")->ExtraDesc(), "900 exp");
  EXPECT_EQ(rowOf(9, R"({"mission_zhuxian_lv":39})")->ExtraDesc(), "39");
  EXPECT_EQ(rowOf(9, R"({"mission_zhuxian_lv":40})")->ExtraDesc(), "all");
  // An empty message must still give a row that can be shown: "0" for the value and no picture for
  // the title.
  EXPECT_EQ(rowOf(12, "{}")->SortAttriDesc(), "0");
  EXPECT_EQ(rowOf(12, "{}")->TitleResource(), "");
}
