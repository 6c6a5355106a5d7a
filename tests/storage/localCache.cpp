/*
 * Keeps numbered slots of values, one JSON file for each role and one for the device, and pins
 * down the exact text of those files. Init chooses the role and swaps the slots held in memory;
 * without it, or InitCommonLocalCache for the device, a write does not stay. Many checks put a
 * file in place first or read it back afterwards, so a change of format shows here at once.
 */
#include "core/Global.h"
#include "engine/system/files.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/remembered/PerCharacter.h"
#include "storage/remembered/TodayMark.h"
#include "TestEngine.h"

namespace {

using Numbers = List<int32_t>;

struct Cache : testing::Test {
  TestEngine engine;
  std::string file(const std::string& name) { return eng::writableDir() + "/Config/cache/" + name + ".so"; }
  Ref<Numbers> numbers(std::initializer_list<int32_t> all) { return make<Numbers>(all); }
};

TEST_F(Cache, KeepsTheSlotsOfEachRole) {
  LocalCacheHelper::Write(11, numbers({1}), CacheLevel::Day, 0);
  EXPECT_FALSE(LocalCacheHelper::Read<Numbers>(11));  // no role yet

  LocalCacheHelper::Init(7);
  auto written = numbers({1, 2});
  LocalCacheHelper::Write(11, written, CacheLevel::Permanent, 1000);
  LocalCacheHelper::Write(5, "a|\"b\"", CacheLevel::Day, 1000);
  // Level 9 leaves the slot in the file as Permanent wrote it, with the time 1000 and no day
  // added.
  LocalCacheHelper::Write(11, written, 9, 1000);
  EXPECT_EQ(LocalCacheHelper::Read<Numbers>(11), written);
  EXPECT_THROW(LocalCacheHelper::Read<List<std::string>>(11), CastError);
  // A slot is the time, a bar and the value as JSON, and the file quotes that text once more. Day
  // adds 86400 seconds to the given 1000, which makes 87400.
  EXPECT_EQ(eng::readFile(file("7")), R"({"11":"1000|[1,2]","5":"87400|\"a|\\\"b\\\"\""})");

  LocalCacheHelper::Init(8);
  EXPECT_FALSE(LocalCacheHelper::Read<Numbers>(11));
  LocalCacheHelper::Init(7);
  EXPECT_EQ(LocalCacheHelper::Read<Numbers>(11)->items, written->items);
  EXPECT_EQ(LocalCacheHelper::Read<std::string>(5), "a|\"b\"");
  EXPECT_EQ(LocalCacheHelper::_dataDict->entries[11]->expireData, 1000);
}

TEST_F(Cache, OneBadSlotHarmsNoOther) {
  // Slot 1 holds strings where numbers are asked for, 3 has no number before the bar, and 4 has no
  // bar. Only 2 can be read.
  eng::replaceFile(file("7"), R"({"1":"0|[\"x\"]","2":"0|[2]","3":"x|[3]","4":"nothing"})");
  LocalCacheHelper::Init(7);
  for (int slot : {1, 3, 4}) EXPECT_FALSE(LocalCacheHelper::Read<Numbers>(slot)) << slot;
  LocalCacheHelper::Write(9, 9, 0, 0);
  // The unreadable slots go back into the file word for word: a write to one slot must not lose
  // the others.
  EXPECT_EQ(eng::readFile(file("7")), R"({"1":"0|[\"x\"]","2":"0|[2]","3":"x|[3]","4":"nothing","9":"-1|9"})");
  EXPECT_EQ(LocalCacheHelper::Read<Numbers>(2)->items, std::vector{2});
}

TEST_F(Cache, PutsADamagedFileAsideAndLeavesAnUnreadableOne) {
  eng::replaceFile(file("7"), "{cut");
  LocalCacheHelper::Init(7);
  EXPECT_EQ(eng::readFile(file("7") + ".bad"), "{cut");
  LocalCacheHelper::Write(1, 1, 0, 0);
  EXPECT_EQ(eng::readFile(file("7")), R"({"1":"-1|1"})");

  eng::makeFolders(file("8"));  // reading it fails
  LocalCacheHelper::Init(8);
  LocalCacheHelper::Write(1, 1, 0, 0);
  // Unlike the damaged file above, what cannot be read is left where it is, and the slot lives on
  // in memory.
  EXPECT_TRUE(eng::folderExists(file("8")));
  EXPECT_EQ(LocalCacheHelper::Read<int32_t>(1), 1);
}

TEST_F(Cache, TheDeviceHasOneOfItsOwn) {
  // This comes before the common cache is begun, so it does not stay and slot 3 reads as 0.
  LocalCacheHelper::WriteCommon(3, 1);
  LocalCacheHelper::InitCommonLocalCache();
  EXPECT_EQ(LocalCacheHelper::ReadCommon<int32_t>(3), 0);
  LocalCacheHelper::WriteCommon(3, numbers({4}));
  EXPECT_EQ(eng::readFile(file("common")), R"({"3":"[4]"})");
  EXPECT_EQ(LocalCacheHelper::ReadCommon<Numbers>(3)->items, std::vector{4});
  EXPECT_EQ(LocalCacheHelper::ReadCommon<int32_t>(3), 0);
}

TEST_F(Cache, ScriptsReadByTheTypeOfTheSlot) {
  // The number of the slot decides the type of 42, 64 and 98, whatever name the caller gives. For
  // slot 7 the name yields just its default, 0 for int32, and not the stored 3.
  eng::replaceFile(file("7"), R"({"42":"0|[1,2]","64":"0|[\"a\"]","98":"0|[{\"openTime\":5}]","7":"0|3"})");
  LocalCacheHelper::Init(7);
  EXPECT_TRUE(LocalCacheHelper::ReadByType(42, "LocalCache").is<Numbers>());
  EXPECT_TRUE(LocalCacheHelper::ReadByType(64, "int32").is<List<std::string>>());
  EXPECT_EQ(toJson(LocalCacheHelper::ReadByType(98, "int32")), R"([{"openTime":5}])");
  EXPECT_EQ(LocalCacheHelper::ReadByType(7, "int32"), Value(0));
  EXPECT_TRUE(LocalCacheHelper::ReadByType(7, "LocalCache").isNone());
  EXPECT_TRUE(LocalCacheHelper::ReadByType(42, "NoSuchType").isNone());
  EXPECT_EQ(LocalCacheHelper::ReadCommonByType(3, "bool"), Value(false));
}

TEST_F(Cache, StampsWithTheServersTime) {
  LocalCacheHelper::Init(7);
  Global::serverTimeStamp(5'000'999);
  LocalCache::Write(1, 1, CacheLevel::Day);
  // The server's time is in milliseconds: 5'000'999 is cut to 5000 seconds before the day is
  // added.
  EXPECT_EQ(LocalCacheHelper::_dataDict->entries[1]->expireData, 5000 + 86400);
}

TEST_F(Cache, ARemarkHoldsUntilTheDayEnds) {
  // Server time counts from 1970, and 20517 days later it is the fifth of March, hence 20260305
  // below.
  constexpr uint64_t kDay = 86'400'000, kMarchFifth = 20'517 * kDay;  // 2026
  constexpr TodayMark day{64}, second{42, TodayMark::Form::Second};
  LocalCacheHelper::Init(7);
  Global::serverTimeStamp(kMarchFifth + kDay / 2);
  for (const TodayMark& mark : {day, second}) {
    EXPECT_FALSE(mark.isSet());
    mark.set();
    EXPECT_TRUE(mark.isSet());
    mark.set(false);
    EXPECT_FALSE(mark.isSet());
    mark.set();
  }
  EXPECT_EQ((*LocalCache::Read<List<std::string>>(64))[0], "20260305");
  Global::serverTimeStamp(kMarchFifth + kDay * 3 / 2);
  EXPECT_FALSE(day.isSet());
  EXPECT_FALSE(second.isSet());

  Global::serverTimeStamp(kMarchFifth + kDay / 2);
  // This form has no leading zeros, 202635 for 20260305, and must still count as the same day.
  LocalCache::Write(64, make<List<std::string>>(std::vector<std::string>{"202635"}), 0);
  EXPECT_TRUE(day.isSet()) << "as older clients wrote it";
}

TEST_F(Cache, WhatIsKeptForACharacterBeginsAnewWithTheNext) {
  LocalCacheHelper::Init(7);
  PerCharacter<std::vector<int>> seen(std::vector{1});
  seen->push_back(2);
  EXPECT_EQ(*seen, (std::vector{1, 2}));
  // The change of role alone brings back the starting value; the 2 that was pushed is gone.
  LocalCacheHelper::Init(8);
  EXPECT_EQ(*seen, std::vector{1});
}

}  // namespace
