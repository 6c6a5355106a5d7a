/*
 * Checks SettingData without a client, on top of the two stores of LocalCacheHelper: one common to
 * the device and one for each character. A new SettingData starts from the device's copy,
 * ReLoadSettingData takes the copy of the character chosen by LocalCacheHelper::Init, and
 * SaveSettingData writes both. A set changes only the values in memory and is announced by an
 * event, whose types the fixture collects as text. The damaged texts are put straight into the
 * stores, past the saving code.
 */
#include "events/EventDispatcher.h"
#include "events/SettingEvents.h"
#include "features/settings/SettingData.h"
#include "kernel/numbers.h"
#include "platform/PlatformSdkMgr.h"
#include "render/quality/DeviceSetting.h"
#include "Replaced.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "TestEngine.h"
#include "tests/shared/TestTables.h"

namespace {
struct StoredSettings : testing::Test {
  TestEngine engine;
  TestTables tables;
  Ref<SettingData> settings;
  std::string announced;

  // The common cache has to exist first, since making a SettingData on an empty device already
  // leaves the defaults there. The listener comes last, so nothing from that construction is in
  // `announced`.
  void SetUp() override {
    LocalCacheHelper::InitCommonLocalCache();
    settings = make<SettingData>();
    EventDispatcher::AddEventListener(SettingEvents::UPDATE_SYSTEM_SETTING,
                                      [this](int32_t type) { announced += toText(type) + " "; });
  }
  static std::string& deviceCopy() { return LocalCacheHelper::_commonCacheDict->entries["3"]; }
  // Init selects whose copy the reload reads, so it must come first. Saving afterwards makes this
  // character the device's last.
  void enterAs(uint64_t character) {
    LocalCacheHelper::Init(character);
    settings->ReLoadSettingData();
    settings->SaveSettingData();
  }
  int32_t music() const { return settings->GetSettingValue(SettingType::Music); }
};
}  // namespace

TEST_F(StoredSettings, EachCharacterHasHisOwnAndTheDeviceKeepsTheLast) {
  EXPECT_TRUE(deviceCopy().starts_with(R"({"sysSettingInfos":[{"settingType":1,"value":40},{"settingType":2,)"));
  EXPECT_TRUE(deviceCopy().ends_with(R"({"settingType":22,"value":0}],"pushSettingInfos":[]})"));
  enterAs(1);
  // A reload announces 21 types in a fixed order that isn't numeric: 15 down to 11 follow 10.
  // There is no 7.
  EXPECT_EQ(std::exchange(announced, ""), "1 2 3 4 5 6 8 9 10 15 14 13 12 11 16 17 18 19 20 21 22 ");

  settings->SetSettingValue(SettingType::Music, 70);
  // An equal value is announced again, while the set of Push below adds nothing: two notes for
  // three sets.
  settings->SetSettingValue(SettingType::Music, 70);
  settings->SetSettingValue(SettingType::Push, 1);
  EXPECT_EQ(announced, "1 1 ");
  EXPECT_EQ(make<SettingData>()->GetSettingValue(SettingType::Music), 40) << "a set doesn't save";
  settings->SaveSettingData();
  EXPECT_EQ(make<SettingData>()->GetSettingValue(SettingType::Music), 70);

  // The device's copy and the memory both hold 70 now, yet a character without a copy of his own
  // gets the default 40.
  enterAs(2);
  EXPECT_EQ(music(), 40);
  enterAs(1);
  EXPECT_EQ(music(), 70);
}

TEST_F(StoredSettings, TheDeviceDrawsAsTheCharacterHasChosenWhoIsHere) {
  const auto choose = [&](int32_t quality) {
    settings->SetSettingValue(SettingType::RenderQuality, quality);
    DeviceSetting::qualityType(quality);
    settings->SaveSettingData();
  };
  enterAs(1);
  choose(SettingData::RENDER_QUALITY_LOW);
  enterAs(2);
  choose(SettingData::RENDER_QUALITY_HIGH);
  enterAs(1);
  EXPECT_EQ(DeviceSetting::qualityType(), SettingData::RENDER_QUALITY_LOW);
  // Character 1 now has 0 stored. Entering as 2 sets the device to HIGH, and since 0 is not
  // applied on the return to 1, HIGH remains.
  choose(0);
  enterAs(2);
  enterAs(1);
  EXPECT_EQ(DeviceSetting::qualityType(), SettingData::RENDER_QUALITY_HIGH) << "there is no quality 0";
}

TEST_F(StoredSettings, ADamagedSlotGivesTheDefaults) {
  struct Case {
    std::string stored;
    int32_t ofDevice, ofCharacter;  // the music, which was at 55 when the character entered
  };
  // Text that doesn't read as settings gives the default to both. Where one of the two lists is
  // absent or null, the character keeps his 55, and a new SettingData has only its default 40. In
  // the last case the null and the unknown type 7 are passed over, and of two entries for the
  // music the later counts, 70 over 5.
  const Case cases[] = {
      {R"({"sysSettingInfos":[{"settingType":1,"val)", 40, 40},
      {R"({"sysSettingInfos":[{"settingType":1,"value":"loud"}],"pushSettingInfos":[]})", 40, 40},
      {"[1,2]", 40, 40},
      {"null", 40, 40},
      {R"({"sysSettingInfos":[{"settingType":1,"value":70}]})", 40, 55},
      {R"({"sysSettingInfos":null,"pushSettingInfos":[]})", 40, 55},
      {R"({"sysSettingInfos":[null,{"settingType":7,"value":1},{"settingType":1,"value":5},
           {"settingType":1,"value":70}],"pushSettingInfos":[]})",
       70, 70},
  };
  uint64_t character = 0;
  for (const Case& c : cases) {
    SCOPED_TRACE(c.stored);
    deviceCopy() = c.stored;
    settings = make<SettingData>();
    EXPECT_EQ(music(), c.ofDevice);

    // 55 is neither the default nor a stored value, so the result tells whether the music was
    // kept, reset or loaded.
    settings->SetSettingValue(SettingType::Music, 55);
    LocalCacheHelper::Init(++character);
    // A character's slot has "0|" before the JSON, which the device's slot lacks.
    LocalCacheHelper::_cacheDict->entries.set("3", "0|" + c.stored);
    settings->ReLoadSettingData();
    EXPECT_EQ(music(), c.ofCharacter);
    EXPECT_EQ(settings->SettingDict()->size(), 21u);
  }
}

TEST_F(StoredSettings, TheQualitiesFollowEverySetOfTheirBits) {
  const auto qualities = [&] { return settings->AutoPickEquipQualitySet()->items; };
  EXPECT_EQ(qualities(), (std::vector{1, 2, 3, 4, 5, 6, 7}));
  // Bit 0 stands for quality 1, so 5, binary 101, gives 1 and 3. Adding the 2 makes 7 and removing
  // the 1 leaves 6.
  settings->SetSettingValueByLua(SettingType::AutoPickupEquip, 5);
  EXPECT_EQ(qualities(), (std::vector{1, 3}));
  settings->AddEquipPickupSettingValue(2);
  settings->RemoveEquipPickupSettingValue(1);
  EXPECT_EQ(settings->GetSettingValue(SettingType::AutoPickupEquip), 6);
  EXPECT_EQ(announced, "16 16 16 ");
}

TEST_F(StoredSettings, EachChannelOfSpeechHasItsOwnBit) {
  settings->SetChatSpeechValue(ChatSpeechSettingType::Guild, true);
  settings->SetChatSpeechValue(ChatSpeechSettingType::World, true);
  // Clearing Guild after World was set shows that only the one bit goes.
  settings->SetChatSpeechValue(ChatSpeechSettingType::Guild, false);
  EXPECT_FALSE(settings->IsChatSpeechTypeSelected(ChatSpeechSettingType::Guild));
  EXPECT_TRUE(settings->IsChatSpeechTypeSelected(ChatSpeechSettingType::World));
}

TEST_F(StoredSettings, NotificationsKeepTheirDatesInTheirOwnRow) {
  EXPECT_EQ(settings->SetupNotificationData(), "");
  tables.text(5, "Arena");
  tables.row("notification", 1, "time = '20:00', type = 1, tag = 7, title = 5");
  tables.row("notification", 2, "date = { 4 }");
  tables.row("notification", 3, "time = '12:00', date = { 1, 2 }, titleBanner = 5, content = 5");
  // Columns are parted by ";" and rows by "_". Row 2 has no time and is left out. Row 1 has no
  // date but keeps an empty place, so "1,2" still belongs to row 3. An absent title is numbered by
  // place, not by id: row 3 comes second and gets "title2".
  EXPECT_EQ(settings->SetupNotificationData(),
            "1_3;20:00_12:00;_1,2;1_0;7_0;Arena_title2;title1_Arena;Notice has been Sended !_Arena");

  std::vector<std::string> handed;
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  const Replaced device(typeOf<PlatformSdkMgr>(), "SetupNotificationData", [&](std::span<const Value> arguments) {
    // Argument 0 is the object; the eight columns follow as separate arguments.
    for (const Value& column : arguments.subspan(1, 8)) handed.push_back(column.to<std::string>());
  });
  settings->SetupLoginPushNotification();
  EXPECT_EQ(join(handed, ";"), settings->SetupNotificationData());
}
