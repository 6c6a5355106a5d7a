// What the welfare hall and the treasure hunts know.
#include "features/welfare/WelfareWorld.h"

namespace {

struct Welfare : WelfareWorld {};

// The last number of a request tells whether the blessing is free. Free needs three things here:
// kind 1, its waiting time over, and no free one taken yet. At second 1 the 10 seconds still run,
// at second 15 they are over. Then one is taken, and a waiting time of 0 no longer helps.
TEST_F(Welfare, OnlyGoldIsBlessedFreely) {
  tables.row("bless_data", 1, "bless_daily_free_times = { { 1, 2 }, { 1, 3 } }");
  welfare.RequirePray(1);
  EXPECT_EQ(news(), "") << "nothing is known of it";
  function(105, "");
  bless(1, 0, kNow + 10, 0);
  run(1);
  EXPECT_FALSE(data->PrayData->CheckFreePrayNotice());
  welfare.RequirePray(1);
  run(14);
  EXPECT_TRUE(data->PrayData->CheckFreePrayNotice());
  welfare.RequirePray(1);
  bless(1, 1, 0, 1);
  bless(2, 0, 0, 0);
  run(1);
  EXPECT_FALSE(data->PrayData->CheckFreePrayNotice());
  welfare.RequirePray(1);
  welfare.RequirePray(2);
  EXPECT_EQ(news(),
            "bless_action_req 5270 1 0;bless_action_req 5270 1 1;bless_action_req 5270 1 0;"
            "bless_action_req 5270 2 0;");
  data->DestoryData();
  // By these numbers a free one is due at once. The notice may still not come up, since the timer
  // that would raise it is stopped before any time passes.
  bless(1, 0, 0, 0);
  data->PrayData->OnLeaveWorld();
  run(6);
  EXPECT_FALSE(data->PrayData->CheckFreePrayNotice()) << "its timer has ended";
}

TEST_F(Welfare, HotNoticesHaveOneMark) {
  const auto notices = make<LoginNoticeMgr::Notices>();
  const auto add = [&](int32_t tag, const char* text) {
    notices->items.push_back(make<NoticeInfo>());
    notices->items.back()->typeTag = tag;
    notices->items.back()->noticeContent = text;
  };
  const auto manager = make<WelfareManager>();
  // There is no notice yet, so this must send nothing; the requests read further down include only
  // the later one.
  manager->QueryNoticeRewardStatus();
  add(NoticeInfo::kNew, "other");
  LoginNoticeMgr::Instance()->data->entries.set("tab", notices);
  function(113, "");
  EXPECT_FALSE(GameData::Function::GetFunction(113)->OnCheckNotice()) << "only a hot one has a reward";
  add(NoticeInfo::kHot, "abc");
  manager->QueryNoticeRewardStatus();
  EXPECT_EQ(news(), "announcement_req 5360 900150983cd24fb0d6963f7d28e17f72 91;");
  // This one comes after the query. The manager keeps the list it has asked about, so the reward
  // is drawn with the same mark as before.
  add(NoticeInfo::kHot, "more");
  manager->RequestDrawNoticeReward();
  EXPECT_EQ(news(), "announcement_req 5361 900150983cd24fb0d6963f7d28e17f72 91;");
  EXPECT_EQ(manager->noticeInfoList->size(), 1);

  manager->OnAnnouncementResp(5361, 12, 2);
  EXPECT_EQ(LoginNoticeMgr::Instance()->rewardStatus, 1) << "a refusal changes nothing";
  EXPECT_EQ(news(), "tip 12;");
  manager->OnAnnouncementResp(5361, 0, 2);
  EXPECT_EQ(LoginNoticeMgr::Instance()->rewardStatus, 2);
  manager->OnBindMobileResp(2553, 12, {});
  EXPECT_FALSE(manager->canBind);
  // The notices belong to a single object that outlives this test, so they are put back for the
  // tests that follow.
  LoginNoticeMgr::Instance()->rewardStatus = 1;
  LoginNoticeMgr::Instance()->data->entries.clear();
}

// Ten draws cost 9 keys and he has 7, so 2 are missing. Luck brings 5 of item 7 from 100 on and 10
// from 200 on, and nothing below that.
TEST_F(Welfare, ALotteryCountsItsKeysItsLuckAndItsFreeDraw) {
  tables.row("lottery_type", 3,
             "function_id = 115, item_id = 50, item_num = { { 1, 10 }, { 1, 9 } }, lucky_point = 300, "
             "lucky_reward = { { 100, 200 }, { { 7, 5 }, { 7, 10 } } }, score = { { 60 }, { 1 } }");
  tables.row("lottery_type", 4, "function_id = 115");
  function(115, "");
  data->Register();
  data->BagData = bags;
  own(BagType::ItemBag, {{50, 7}});
  const auto hunt = data->LotteryData->GetLotteryDataByFunctionId(115);
  ASSERT_EQ(hunt->lotteryId, 3) << "the first one with that function";
  EXPECT_EQ(hunt->missingKeys(10), 2);
  EXPECT_EQ(hunt->giveItemId, 60);
  EXPECT_TRUE(hunt->greateRewardList()->items.empty());

  const auto lucky = make<PbLuckyNotify>();
  lucky->lottery_id = 3;
  lucky->lucky_value = 250;
  data->LotteryData->UpdateLuckyValue(lucky);
  EXPECT_EQ(hunt->luckyValue, 0) << "nothing is known of it";
  // The free time comes as seconds from now and is kept as a point in time. A negative one has
  // already passed, so the draw is due; 0 means that there is none.
  lotteryIs(3, 4, 30);
  data->LotteryData->UpdateLuckyValue(lucky);
  EXPECT_EQ(hunt->luckyValue, 250);
  for (const auto& [value, bonus] : {std::pair(99, 0), {100, 5}, {199, 5}, {200, 10}}) {
    lotteryIs(3, 4, 30, uint32_t(value));
    EXPECT_EQ(hunt->additionProbability(), bonus) << value;
  }
  EXPECT_EQ(hunt->freeTime, kNow + 30);
  EXPECT_FALSE(hunt->isFreeDrawDue());
  setClock(31);
  EXPECT_TRUE(hunt->isFreeDrawDue());
  lotteryIs(3, 4, -5);
  EXPECT_TRUE(hunt->isFreeDrawDue());
  lotteryIs(3, 4, 0);
  EXPECT_FALSE(hunt->isFreeDrawDue());
  // No hunt has this id. The answer just has to pass without harm.
  lotteryIs(99, 1, 0);
}

}  // namespace
