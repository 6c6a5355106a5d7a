// The buttons of activities: open with them, with their red dots and effects.
#include "features/activity/ActivityWorld.h"
#include "storage/remembered/LocalCacheHelper.h"

using namespace GameData;

namespace {
struct ActivityFunctions : ActivityWorld {
  // The rows must exist before the tests ask for them. The data is then taken away, so each test
  // begins as before the first entry and calls Register() itself.
  ActivityFunctions() {
    for (int32_t id : {36, 162, 244}) function(id, "");
    function(166, "panel = 728");
    loseData();
  }
  static bool isDue(int32_t id) { return Function::GetFunction(id)->OnCheckNotice(); }
  static bool shines(int32_t id) {
    // Brings the stored answer up to date first; reading alone would show the state of an earlier
    // check.
    Function::CheckParticleVisible(id);
    return Function::ParticleVisible(id);
  }
};
}  // namespace

TEST_F(ActivityFunctions, RemindOnceADay) {
  // The replacements below hold these by reference, so a change here changes their answers at
  // once.
  bool areOpen = true, hasNotice = false;
  const Replaced close(typeOf<ActivityDataManager>(), "CheckActivityFunctionAllClose",
                       Replaced::Answer{[&](auto) { return !areOpen; }});
  const Replaced notice(typeOf<ActivityDataManager>(), "CheckActivityFunctionNotice",
                        Replaced::Answer{[&](auto) { return hasNotice; }});
  player->dbid(1);
  Global::serverTimeStamp(1'600'000'000'000);
  EXPECT_FALSE(isDue(36) || isOpen(36)) << "before there are activities";
  data->Register();
  EXPECT_TRUE(isOpen(36));
  EXPECT_TRUE(isDue(36));
  EXPECT_FALSE(isDue(244));
  hasNotice = true;
  EXPECT_TRUE(isDue(244));
  // The stored second equals the clock, which makes it a visit of today. It silences 244; 36 stays
  // due as long as there is a notice.
  for (int32_t slot : {LocalName::SprintRankActivity, LocalName::LuckyTreasureActivity})
    LocalCacheHelper::Write(slot, make<List<int32_t>>(Ints{1'600'000'000}), CacheLevel::Permanent, 0);
  EXPECT_FALSE(isDue(244)) << "its panel was seen today";
  EXPECT_TRUE(isDue(36));
  hasNotice = false;
  EXPECT_FALSE(isDue(36));
  // Exactly 86400 seconds later the visit is no longer of today, so 36 is due again even without a
  // notice.
  Global::serverTimeStamp(1'600'086'400'000);
  EXPECT_TRUE(isDue(36));
}

TEST_F(ActivityFunctions, ShineForNewRoundsAndUnpaidDays) {
  EXPECT_FALSE(shines(166) || shines(162));
  data->Register();
  activity(5, "belong_to = 166, activities_type = 7, activities_id = { 1, 2 }");
  activity(6, "belong_to = 162, activities_type = 5, activities_id = { 1 }");
  tables.row("flash_sell", 1, "round = 2, time_type = 1, sell_time = '100', num = 9");
  // '313' is day 3 at 13:00, which the clock reaches on the 4th. Until then only round 2 can
  // shine.
  tables.row("flash_sell", 2, "round = 3, time_type = 1, sell_time = '313', num = 9, limit_type = 1");
  tables.row("charge_everyday", 1, "diamond_value = 60");
  activities().Init();
  EXPECT_FALSE(shines(166)) << "its goods come with the first message";
  say(to<PbFlashSaleInfo>(5));
  EXPECT_TRUE(shines(166));
  // Round 2 counts as seen from here on, so the effect goes out until round 3 begins.
  data->ActivityData->OpenedFlashSaleRound = 2;
  EXPECT_FALSE(shines(166));
  setClock("04 13:00:00");
  EXPECT_TRUE(shines(166));
  // Each call sends a new message with this one entry. The effect needs goods left on the server
  // and a purchase still allowed: with num = 9, 8 bought leave one, 9 leave none.
  const auto stock = [&](uint32_t left, uint32_t bought) {
    const auto info = to<PbFlashSaleInfo>(5);
    const auto entry = info->flashSaleData.emplace_back(make<PbFlashSaleData>());
    entry->flash_sale_id = 2;
    entry->server_remainder_num = left;
    entry->person_buy_num = bought;
    say(info);
    return shines(166);
  };
  EXPECT_FALSE(stock(0, 0)) << "nothing is left";
  EXPECT_FALSE(stock(1, 9)) << "he has bought all he may";
  EXPECT_TRUE(stock(1, 8));

  EXPECT_TRUE(shines(162));
  const auto paid = to<PbDailyChargeInfo>(6);
  const auto today = paid->dailyChargeData.emplace_back(make<PbDailyChargeData>());
  today->daily_charge_id = 1;
  // Enough for the row's diamond_value of 60, so the day counts as paid.
  today->process = 6;
  say(paid);
  EXPECT_FALSE(shines(162));
  setClock("10 00:00:00");
  EXPECT_FALSE(isOpen(166) || shines(166));
}
