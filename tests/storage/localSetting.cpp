/*
 * Takes the settings through saving, restarting, damage and a place that cannot be written.
 * LocalSetting holds one object in memory, which Save writes to the file and Init fills or
 * adjusts. A test sets settingData to null before Init where the values must come from the file
 * and not from memory.
 */
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "storage/ConstString.h"
#include "storage/remembered/LocalSetting.h"
#include "TestEngine.h"

namespace {

struct LocalSettings : testing::Test {
  TestEngine engine;
  LocalSettingData& data() { return *LocalSetting::settingData; }
};

TEST_F(LocalSettings, SurviveARestart) {
  LocalSetting::Init();
  EXPECT_EQ(data().showSoloTitle, 1);
  data().UserAccount = "me";
  data().SelectedAvatarDbid = ~0ull;
  data().HistoryLoginServerList = make<LocalSettingData::Servers>(std::vector{3, -1});
  data().CreateRoleServerListWithPlatform = make<LocalSettingData::ServersByPlatform>();
  data().CreateRoleServerListWithPlatform->entries.add("tw", make<LocalSettingData::Servers>(std::vector{5, 6}));
  // An empty list still counts as an entry, so the size is 2 below, while the lists that were not
  // set stay null.
  data().CreateRoleServerListWithPlatform->entries.add("kr", make<LocalSettingData::Servers>());
  LocalSetting::Save();

  LocalSetting::settingData = nullptr;
  LocalSetting::Init();
  EXPECT_EQ(data().UserAccount, "me");
  EXPECT_EQ(data().SelectedAvatarDbid, ~0ull);
  EXPECT_EQ(data().HistoryLoginServerList->items, (std::vector{3, -1}));
  EXPECT_EQ(data().CreateRoleServerListWithPlatform->entries["tw"]->items, (std::vector{5, 6}));
  EXPECT_EQ(data().CreateRoleServerListWithPlatform->size(), 2);
  EXPECT_FALSE(data().CreateRoleServerList);
  EXPECT_FALSE(data().HistoryLoginServerListWithPlatform);
}

TEST_F(LocalSettings, ReplaceADamagedFile) {
  LocalSetting::Init();
  for (auto damage : {"<xml/>", "\x0a\xff"}) {
    eng::replaceFile(ConstString::LocalSettingPath, damage);
    // Init drops the account along with the damaged file but carries the platform over into the
    // new one.
    data().UserAccount = "me";
    data().SelectedPlatform = "kept";
    LocalSetting::Init();
    EXPECT_TRUE(eng::consoleHas("反序列化失败!"));
    EXPECT_EQ(data().UserAccount, "");
    EXPECT_EQ(LocalSettingData::decode(eng::readFile(ConstString::LocalSettingPath))->SelectedPlatform, "kept");
  }
}

TEST_F(LocalSettings, HoldForTheRunWhereTheyCannotBeSaved) {
  LocalSetting::Init();
  const std::string path = ConstString::LocalSettingPath;
  eng::deleteFile(path);
  // A folder with something in it stands where the file belongs, so Save cannot put the file
  // there. The Init that follows has no file to read and must leave the values in memory alone.
  eng::makeFolders(path + "/in the way");
  data().UserAccount = "me";
  LocalSetting::Save();
  LocalSetting::Init();  // the server list has arrived
  EXPECT_EQ(data().UserAccount, "me");
  EXPECT_TRUE(eng::consoleHas(path));

  eng::deleteFolder(path);
  LocalSetting::Save();
  LocalSetting::settingData = nullptr;
  LocalSetting::Init();
  EXPECT_EQ(data().UserAccount, "me");
}

TEST_F(LocalSettings, FollowMergedServers) {
  // The number is moved once: it goes into SelectedServerTemp and the preference becomes 0, so a
  // second Init changes nothing.
  eng::preferences().setInt("SelectServerIdBeforeCombine", 12);
  LocalSetting::Init();
  LocalSetting::Init();  // the server list has arrived
  EXPECT_EQ(data().SelectedServerTemp, "12");
  EXPECT_EQ(eng::preferences().getInt("SelectServerIdBeforeCombine", -1), 0);

  for (int32_t id : {7, 0}) {
    data().SelectedServerTemp = "";
    data().SelectedServerID = 5;
    LocalSetting::Save();
    LocalSetting::serverNumbers = make<ById<int32_t>>();
    // Server 5 becomes 7, then 0. The old number stays in SelectedServerTemp, and the new one is
    // taken even when it is 0.
    LocalSetting::serverNumbers->entries.add(5, id);
    LocalSetting::Init();
    EXPECT_EQ(data().SelectedServerTemp, "5");
    EXPECT_EQ(data().SelectedServerID, id);
  }
}

}  // namespace
