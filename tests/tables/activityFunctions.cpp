#include "core/Global.h"
#include "kernel/Method.h"
#include "storage/LocalCacheHelper.h"
#include "tables/FunctionWorld.h"

using namespace GameData;

// An activity with its rounds, goods and rewards.
class TestGood : public Object {
  CLASS(TestGood, Object);
  FIELD(0, int32_t, limitType);
  FIELD(0, int32_t, leftCount);
  FIELD(0, int32_t, totalCount, 9);
  FIELD(0, int32_t, personalBuyCount);
  FIELD(0, int32_t, personalBuyUplimit, 9);
};
class TestReward : public Object {
  CLASS_AS("Test.ChargeEverydayReward", TestReward, Object);
  FIELD(0, uint32_t, process);
};
class TestActivity : public Object {
  CLASS_AS("Test.ChargeEverydayActivity", TestActivity, Object);
  FIELD(0, bool, isOpen, true);
  FIELD(0, int32_t, round);
  FIELD(0, Ref<List<Ref<TestReward>>>, ActivityRewardList);
  bool IsOpen(bool isTip) {
    SCRIPTED(IsOpen, isTip);
    return isOpen;
  }
  int32_t GetCurrentRound() {
    SCRIPTED(GetCurrentRound);
    return round;
  }
  Ref<List<Ref<TestGood>>> GetFlashSaleGoodsByRound(int32_t wanted) {
    SCRIPTED(GetFlashSaleGoodsByRound, wanted);
    return make<List<Ref<TestGood>>>(std::vector{good});
  }
  Ref<TestGood> good = make<TestGood>();
};
class TestActivities : public Object {
  CLASS(TestActivities, Object);
  using Activities = Map<int32_t, Ref<TestActivity>>;
  FIELD(0, bool, IsOpenedChargeEverydayActivityPanel);
  FIELD(0, int32_t, OpenedFlashSaleRound, -1);
  bool CheckActivityFunctionAllClose(int32_t id, bool isTip) {
    SCRIPTED(CheckActivityFunctionAllClose, id, isTip);
    return !one->isOpen;
  }
  bool CheckActivityFunctionNotice(int32_t id) {
    SCRIPTED(CheckActivityFunctionNotice, id);
    return isDue;
  }
  Ref<Activities> GetActivityDicByFunctionId(int32_t id) {
    SCRIPTED(GetActivityDicByFunctionId, id);
    return all;
  }
  bool isDue = false;
  Ref<TestActivity> one = make<TestActivity>();
  Ref<Activities> all = make<Activities>();
};
DESCRIBE(TestGood, TestReward, TestActivity, TestActivities)

namespace {
struct ActivityFunctions : FunctionWorld {
  ActivityFunctions() {
    for (int32_t id : {36, 162, 244}) function(id, "");
    function(166, "panel = 728");
    activities->all->entries.add(5, activities->one);
  }
  static bool isDue(int32_t id) { return Function::GetFunction(id)->OnCheckNotice(); }
  static bool shines(int32_t id) {
    Function::CheckParticleVisible(id);
    return Function::ParticleVisible(id);
  }
  Ref<TestActivities> activities = make<TestActivities>();
};
}  // namespace

TEST_F(ActivityFunctions, RemindOnceADay) {
  LocalCacheHelper::Init(1);
  Global::serverTimeStamp(1'600'000'000'000);
  EXPECT_FALSE(isDue(36) || isOpen(36)) << "before there are activities";
  data->ActivityData = activities;
  EXPECT_TRUE(isOpen(36));
  EXPECT_TRUE(isDue(36));
  EXPECT_FALSE(isDue(244));
  activities->isDue = true;
  EXPECT_TRUE(isDue(244));
  for (int32_t slot : {LocalName::SprintRankActivity, LocalName::LuckyTreasureActivity})
    LocalCacheHelper::Write(slot, make<List<int32_t>>(Ints{1'600'000'000}), CacheLevel::Permanent, 0);
  EXPECT_FALSE(isDue(244)) << "its panel was seen today";
  EXPECT_TRUE(isDue(36));
  activities->isDue = false;
  EXPECT_FALSE(isDue(36));
  Global::serverTimeStamp(1'600'086'400'000);
  EXPECT_TRUE(isDue(36));
}

TEST_F(ActivityFunctions, ShineForNewRoundsAndUnpaidDays) {
  EXPECT_FALSE(shines(166) || shines(162));
  data->ActivityData = activities;
  const auto& sale = activities->one;
  const auto& good = sale->good;
  EXPECT_TRUE(shines(166));
  activities->OpenedFlashSaleRound = 2;
  EXPECT_FALSE(shines(166));
  sale->round = 3;
  EXPECT_TRUE(shines(166));
  good->personalBuyCount = 9;
  EXPECT_FALSE(shines(166));
  good->personalBuyCount = 0, good->limitType = 1;
  EXPECT_FALSE(shines(166)) << "nothing is left";
  good->leftCount = 1;
  EXPECT_TRUE(shines(166));

  EXPECT_FALSE(shines(162)) << "it has no rewards";
  const auto reward = make<TestReward>();
  sale->ActivityRewardList = make<List<Ref<TestReward>>>(std::vector{reward});
  EXPECT_TRUE(shines(162));
  reward->process = 6;
  EXPECT_FALSE(shines(162));
  sale->isOpen = false;
  EXPECT_FALSE(isOpen(166) || shines(166));
}
