#include "core/Global.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/ChargeEverydayActivity.h"
#include "features/activity/FlashSaleActivity.h"
#include "kernel/Method.h"
#include "storage/LocalCacheHelper.h"
#include "tables/FunctionWorld.h"

using namespace GameData;

namespace {
struct ActivityFunctions : FunctionWorld {
  ActivityFunctions() {
    for (int32_t id : {36, 162, 244}) function(id, "");
    function(166, "panel = 728");
    all->entries.add(5, sale);
    all->entries.add(6, everyday);
    good->totalCount = good->personalBuyUplimit = 9;
    loseData();
  }
  static bool isDue(int32_t id) { return Function::GetFunction(id)->OnCheckNotice(); }
  static bool shines(int32_t id) {
    Function::CheckParticleVisible(id);
    return Function::ParticleVisible(id);
  }

  bool areOpen = true, hasNotice = false;
  int32_t round = 0;
  Ref<FlashSaleGood> good = make<FlashSaleGood>();
  Ref<Activity> sale = make<FlashSaleActivity>(), everyday = make<ChargeEverydayActivity>();
  Ref<ById<Ref<Activity>>> all = make<ById<Ref<Activity>>>();
  Replaced isActivityOpen{typeOf<Activity>(), "IsOpen", Replaced::Answer{[this](auto) { return areOpen; }}};
  Replaced getCurrentRound{typeOf<FlashSaleActivity>(), "GetCurrentRound",
                           Replaced::Answer{[this](auto) { return round; }}};
  Replaced getFlashSaleGoodsByRound{
      typeOf<FlashSaleActivity>(), "GetFlashSaleGoodsByRound",
      Replaced::Answer{[this](auto) { return make<List<Ref<FlashSaleGood>>>(std::vector{good}); }}};
  Replaced checkActivityFunctionAllClose{typeOf<ActivityDataManager>(), "CheckActivityFunctionAllClose",
                                         Replaced::Answer{[this](auto) { return !areOpen; }}};
  Replaced checkActivityFunctionNotice{typeOf<ActivityDataManager>(), "CheckActivityFunctionNotice",
                                       Replaced::Answer{[this](auto) { return hasNotice; }}};
  Replaced getActivityDicByFunctionId{typeOf<ActivityDataManager>(), "GetActivityDicByFunctionId",
                                      Replaced::Answer{[this](auto) { return all; }}};
};
}  // namespace

TEST_F(ActivityFunctions, RemindOnceADay) {
  player->dbid(1);
  Global::serverTimeStamp(1'600'000'000'000);
  EXPECT_FALSE(isDue(36) || isOpen(36)) << "before there are activities";
  data->Register();
  EXPECT_TRUE(isOpen(36));
  EXPECT_TRUE(isDue(36));
  EXPECT_FALSE(isDue(244));
  hasNotice = true;
  EXPECT_TRUE(isDue(244));
  for (int32_t slot : {LocalName::SprintRankActivity, LocalName::LuckyTreasureActivity})
    LocalCacheHelper::Write(slot, make<List<int32_t>>(Ints{1'600'000'000}), CacheLevel::Permanent, 0);
  EXPECT_FALSE(isDue(244)) << "its panel was seen today";
  EXPECT_TRUE(isDue(36));
  hasNotice = false;
  EXPECT_FALSE(isDue(36));
  Global::serverTimeStamp(1'600'086'400'000);
  EXPECT_TRUE(isDue(36));
}

TEST_F(ActivityFunctions, ShineForNewRoundsAndUnpaidDays) {
  EXPECT_FALSE(shines(166) || shines(162));
  data->Register();
  EXPECT_TRUE(shines(166));
  data->ActivityData->OpenedFlashSaleRound = 2;
  EXPECT_FALSE(shines(166));
  round = 3;
  EXPECT_TRUE(shines(166));
  good->personalBuyCount = 9;
  EXPECT_FALSE(shines(166));
  good->personalBuyCount = 0, good->limitType = 1;
  EXPECT_FALSE(shines(166)) << "nothing is left";
  good->leftCount = 1;
  EXPECT_TRUE(shines(166));

  EXPECT_FALSE(shines(162)) << "it has no rewards";
  const auto reward = make<ChargeEverydayReward>();
  everyday->ActivityRewardList = make<List<Ref<ActivityReward>>>(std::vector<Ref<ActivityReward>>{reward});
  EXPECT_TRUE(shines(162));
  reward->process = 6;
  EXPECT_FALSE(shines(162));
  areOpen = false;
  EXPECT_FALSE(isOpen(166) || shines(166));
}
