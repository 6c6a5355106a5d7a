#include "boot/EngineDriver.h"
#include "boot/Main.h"
#include "engine/system/preferences.h"
#include "features/character/titles/TitleData.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"
#include "ui/hud/buttons/FunctionOpenTips.h"

namespace {

struct ToldDevice : PlatformSdkMgr {
  CLASS(ToldDevice, PlatformSdkMgr);
  std::string GetLanguage() override { return language; }
  void SetSDKLanguage(const Text& language) override { told = language.str(); }
  std::string language, told;
};
DESCRIBE(ToldDevice)

}  // namespace

TEST(Game, SpeaksThePlayersLanguage) {
  // The device's language counts only where the region offers it: pt-BR gives "en" in region en,
  // but "pt" with isForUS. Otherwise the region's fallback is taken, such as "en" for fr in de, or
  // "cn" for ja-JP in jp.
  struct {
    std::string region, device, language;
    bool isForUS = false;
  } cases[] = {{"en", "zh-Hant-TW", "cn"}, {"en", "pt-BR", "en"}, {"en", "pt-BR", "pt", true},
               {"en", "vi-VN", "vn"},      {"ru", "ru-RU", "ru"}, {"de", "fr", "en"},
               {"sa", "ar-SA", "en"},      {"sa", "tr-TR", "tr"}, {"jp", "ja-JP", "cn"}};
  for (auto& c : cases) {
    SCOPED_TRACE(c.region + " " + c.device);
    TestEngine e;
    auto device = eng::create("sdk")->add<ToldDevice>();
    device->language = c.device;
    e.step();
    SystemConfig::isMultiLanguagePackage = true;
    SystemConfig::Language = c.region;
    SystemConfig::isForUS = c.isForUS;
    Main::InitLocalLanguage();
    EXPECT_EQ(SystemConfig::LocalLanguage, c.language);
    EXPECT_EQ(device->told, c.language);
    eng::preferences().setText("local_language", "de");
    Main::InitLocalLanguage();
    EXPECT_EQ(SystemConfig::LocalLanguage, "de") << "once chosen it stays";
  }
}

TEST(Game, FindsThePicturesOfItsLanguage) {
  TestEngine e;
  SystemConfig::Language = "tw";
  Main::InitLocalLanguage();
  EXPECT_EQ(TitleData::PATH_FORMAT_WITH_LANGUAGE, "fx/ui/title/tw/{0}.prefab");
  EXPECT_EQ(ModuleMainUI::FunctionOpenTips::ICON_PATH, "Fx/UI/Function/{0}.png");
  SystemConfig::Language = "cn";
  Main::InitLocalLanguage();
  EXPECT_EQ(TitleData::PATH_FORMAT, "fx/ui/title/{0}.prefab");
}

TEST(Game, TurnsTextsIntoCodes) {
  // A character beyond ASCII becomes 63, the question mark.
  EXPECT_EQ(Main::AsciiStringFunc("Hi你"), "72,105,63");
  EXPECT_EQ(Main::AsciiStringFunc(""), "");
  // Only the low byte counts: 0x141 becomes 0x41, "A". 200 lies above ASCII and becomes a question
  // mark.
  EXPECT_EQ(Main::MapConstString({72, 105, 200, 0x141}), "Hi?A");
}
