// What achievements, the handbook and the change of vocation make of the server's answers. Their panels are used in the
// journey "collections".
#include "features/achievements/AchievementData.h"
#include "features/handbook/HandbookDataManager.h"
#include "features/vocation/VocationDataManager.h"
#include "items/ItemWorld.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"

namespace {

// Hand-made server messages and a few table rows go into the data managers of achievements,
// handbook and vocation, and the tests read back points, notice lists and star states as short
// strings. In both fixtures the data manager is a member, so it is made before the constructor
// body writes the rows. Small helpers send one message each, and the tests then ask the manager
// for its new state.
struct Achievements : ItemWorld {
  static constexpr uint32_t kUnderWay = 1, kReached = 2, kDrawn = 3;
  static constexpr int32_t kFights = 1, kTravels = 2, kUnknown = 777;
  Achievements() {
    tables.row("achievement_firstclass_sort", kFights, "secondclass = { 11, 12 }");
    tables.row("achievement_firstclass_sort", kTravels, "secondclass = { 21 }");
    // The first entry names the tuple type so that the bare braces after it can convert.
    // Achievements 1 and 2 belong to 11 and 12, which makes 10 + 20 = 30 points for the fights,
    // and 3 belongs to 21 with 40 for the travels.
    for (const auto& [id, points, belong] : {std::tuple(1, 10, 11), {2, 20, 12}, {3, 40, 21}})
      tables.row("achievement_data", id, fmt("event = '1:5', achievement_value = {0}, belong = {1}", points, belong));
    tables.row("achievement_preview", 1, "achievement_value = 30");
  }
  void update(uint32_t id, uint32_t status, std::optional<uint64_t> progress = {}) {
    const auto one = make<PbAchievementData>();
    one->achievement_id = id, one->status = status;
    // Without a number the process list stays empty, which is a different message from one that
    // tells a progress of 0.
    if (progress) one->process.emplace_back(make<PbAchievementProcess>())->process = *progress;
    data->AchievementUpdate({one});
  }
  Ref<AchievementData> data = make<AchievementData>();
};

TEST_F(Achievements, PointsCountOnceTheirRewardIsDrawn) {
  const auto points = [&] {
    return fmt("{0}/{1} {2}/{3} {4}/{5}", data->GetCurAchievementValueByFirstClassId(kFights),
               data->GetTotalAchievementValueByFirstClassId(kFights),
               data->GetCurAchievementValueByFirstClassId(kTravels),
               data->GetTotalAchievementValueByFirstClassId(kTravels), data->GetTotalCurAchievementVal(),
               data->TotalAchievementVal());
  };
  EXPECT_EQ(points(), "0/30 0/40 0/70");
  update(2, kReached);
  EXPECT_EQ(points(), "0/30 0/40 0/70");
  // The same news comes twice, yet the 20 points may count only once.
  for (int i = 0; i < 2; i++) update(2, kDrawn);
  update(3, kDrawn);
  // 20 of the fights and 40 of the travels make 60 of 70; the 10 of achievement 1 are still
  // missing.
  EXPECT_EQ(points(), "20/30 40/40 60/70");
}

TEST_F(Achievements, RewardsThatWaitShowInTheirClasses) {
  // The general notice comes first, then the first class, then its two second classes.
  const auto dots = [&] {
    return fmt("{0} {1} {2} {3}", data->CheckNotice(), data->completeFirstClassSet->has(kFights),
               data->completeAchievementClassSet->has(11), data->completeAchievementClassSet->has(12));
  };
  // The quiet state is kept so that drawing the reward can be compared with it.
  const std::string none = dots();
  update(1, kReached);
  // Achievement 1 belongs to 11, so 12 must stay dark although both lie in the same first class.
  EXPECT_EQ(dots(), fmt("{0} {1} {2} {3}", true, true, true, false));
  update(1, kDrawn);
  EXPECT_EQ(dots(), none);
}

TEST_F(Achievements, WhatTheTablesDontKnowIsLeftOut) {
  update(2, kUnderWay, 7);
  update(2, kUnderWay);
  EXPECT_EQ(data->GetSingleAchievementData(2)->currentNum, 7)
      << "no progress was told; the count stands beyond its goal";
  update(kUnknown, kReached);
  EXPECT_FALSE(data->CheckNotice() || data->GetSingleAchievementData(kUnknown));
  EXPECT_TRUE(said("777"));
}

struct Handbook : ItemWorld {
  static constexpr int32_t kWolfItem = 5101, kBearItem = 5102;
  // Card 1 lies in tab 11 and asks for level 1, card 2 in tab 12 and asks for level 50. Each costs
  // 2 of its item for the first level and 3 for the second, and nothing is listed beyond that.
  Handbook() {
    for (const auto& [id, item, level] : {std::tuple(1, kWolfItem, 1), {2, kBearItem, 50}}) {
      tables.row("item_common", item, "type = 11");
      tables.row("handbook_cards", id,
                 fmt("tabs = {0}, item = {1}, active_level = {2}, star_cost = {{ {{ 1, 2 }}, {{ 1, 3 }} }}", id + 10,
                     item, level));
    }
    tables.row("handbook_combine", 1, "combine_tabs = 31, active_condition = { 1, 2 }, upgrade_condition = { 1, 2 }");
  }
  void setCard(uint32_t id, uint32_t level) {
    const auto card = make<PbHandbookInfo>();
    card->card_id = id, card->level = level;
    data->RefreshCardInfo(card);
  }
  Ref<HandbookDataManager> data = make<HandbookDataManager>();
};

TEST_F(Handbook, ACardRisesForItsItemsFromItsLevelOn) {
  // CheckNotice has to run first, since the three lists are read as it leaves them. Empty lists
  // leave just the two separating spaces.
  const auto rising = [&] {
    data->CheckNotice();
    return join(*data->CardNoticeList, ",") + " " + join(*data->ItemNoticeList, ",") + " " +
           join(*data->CardTabNoticeList, ",");
  };
  EXPECT_EQ(rising(), "  ");
  // Two wolf items pay exactly for the first level. Nine bear items would be plenty, so only the
  // level can hold that card back.
  own(BagType::HandBookItemBag, {{kWolfItem, 2}, {kBearItem, 9}});
  EXPECT_EQ(rising(), "1 5101 11") << "he is too young for the bear";
  setCard(1, 1);
  EXPECT_EQ(rising(), "  ") << "the second level costs three";
  own(BagType::HandBookItemBag, {{kWolfItem, 9}});
  EXPECT_EQ(rising(), "1 5101 11");
  setCard(1, 2);
  EXPECT_EQ(rising(), "  ") << "it has the highest level";
}

TEST_F(Handbook, EachKindOfCardHasItsCellHoweverFewThereAre) {
  tables.param(1311, "4:1");
  tables.param(1312, "1");
  own(BagType::HandBookItemBag, {{kWolfItem, 2}, {kBearItem, 9}});
  TestInterface ui;
  const auto& bag = ui.open(PanelName::HandbookBag);
  const auto cells = ui.part(bag, "Container_lingshicangku/ScrollView_zhuangbeiliebiao/mask/content").get<KList>();
  // Eleven items lie in the bag, but they are of two kinds.
  EXPECT_EQ(cells->Count(), 2);
}

TEST_F(Handbook, ACombinationRisesWithAllItsCards) {
  const auto rising = [&] {
    data->CheckNotice();
    return join(*data->CombineNoticeList, ",") + " " + join(*data->CombineTabNoticeList, ",");
  };
  const auto setCombination = [&](uint32_t level) {
    const auto one = make<PbHandbookCombineInfo>();
    one->combine_id = 1, one->level = level;
    data->RefreshCombineInfo(one);
  };
  // Card 1 alone is not enough, however high it is.
  setCard(1, 2);
  EXPECT_EQ(rising(), " ");
  setCard(2, 1);
  EXPECT_EQ(rising(), "1 31");
  // Card 2 is still at level 1, and that holds the combination at its first level until both cards
  // have reached 2.
  setCombination(1);
  EXPECT_EQ(rising(), " ");
  setCard(2, 2);
  EXPECT_EQ(rising(), "1 31");
  setCombination(2);
  EXPECT_EQ(rising(), " ");
}

TEST_F(ItemWorld, TheFirstStarThatIsDarkIsTheNext) {
  // The order column differs from the ids: star 2 comes first, then 1, then 3. Star 4 belongs to
  // another level and must not appear among them.
  for (const auto& [id, level, order] : {std::tuple(1, 4, 2), {2, 4, 1}, {3, 4, 3}, {4, 5, 1}})
    tables.row("senior_vocation_change", id, fmt("type = {0}, order = {1}", level, order));
  const auto data = make<VocationDataManager>();
  // Tells which stars are lit and returns the states of level 4, whichever level the message was
  // about. In the states 0 is lit, 1 is the next one and 2 is a later one.
  const auto light = [&](uint32_t level, std::vector<uint32_t> stars) {
    const auto lit = make<PbSeniorVocationChange>();
    lit->vocation_level = level, lit->star_id_list = std::move(stars);
    data->UpdateSeniorDataInfo(lit);
    std::string states;
    for (const auto& star : *data->SeniorVocationData->entries.get(4))
      states += fmt("{0}:{1} ", star->Id, star->VocationStageState);
    return states;
  };
  EXPECT_EQ(light(4, {}), "2:1 1:2 3:2 ");
  EXPECT_EQ(light(4, {2, 777}), "2:0 1:1 3:2 ") << "the tables don't know 777";
  EXPECT_EQ(light(4, {2, 1, 3}), "2:0 1:0 3:0 ");
  // No row has level 9. Nothing is expected of the result; the call only has to come back.
  light(9, {1});
}

}  // namespace
