/*
 * Drives the settings panel in a client that has entered a practice server, by taps on the panel's
 * own nodes. The helpers let the game run after each step, because panels load and react over time
 * rather than inside the call. The tests compare the panel's controls with the values in
 * SettingData and with the effect outside the panel, such as the volume of a playing source, an
 * opened page or a call to the platform. Configuration entries and platform methods are set per
 * test where a branch depends on them.
 */
#include "core/ExtensionUtil.h"
#include "engine/system/application.h"
#include "engine/ui/gestures.h"
#include "features/functions/function_helper.h"
#include "features/settings/HangupSettingView.h"
#include "features/settings/SettingData.h"
#include "net/TessikWorld.h"
#include "PanelClient.h"
#include "platform/PlatformSdkMgr.h"
#include "render/quality/DeviceSetting.h"
#include "Replaced.h"
#include "sound/AudioManager.h"
#include "storage/SystemConfig.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/entities/EntityCreature.h"
#include "world/player/ofPlayer.h"

namespace {
// Members are destroyed in reverse order, so the client is gone before the folder in which it
// keeps its files.
struct SettingsPanel : testing::Test {
  TemporaryFolder device;
  std::unique_ptr<PracticeClient> game;

  // A second call is a restart on the same device: the new client gets the same two directories,
  // so what was written there carries over. A failed ASSERT leaves only start(). In SetUp gtest
  // then skips the test's body, but a test that calls start() itself goes on.
  void start() {
    // Without this the old client would still exist while the new one is built, since an
    // assignment drops the old object only after its right side is done.
    game.reset();
    practice::Server::Setup setup;
    setup.memory = device / "accounts";
    eng::Options options;
    options.writableDir = device / "client";
    game = std::make_unique<PracticeClient>(setup, options);
    ASSERT_TRUE(game->play("lib/enter"));
    SystemConfig::CfgNodeData->entries.set("IsShowContactCustomerBtn", "1");  // the practice content hides it
  }
  void SetUp() override { start(); }

  static SettingData& settings() { return *ofPlayer<SettingData>(); }
  // The panel must be open and hold the path, as both results are dereferenced at once.
  static eng::Node& part(const std::string& path, int32_t panel = PanelName::Setting) {
    return *Ref(Ref(PanelManager::Instance()->GetPanel(panel))->node().find(path));
  }
  static eng::Node& basic(const std::string& path) { return part("Container_jibensheji/" + path); }
  void open(int32_t id = PanelName::Setting, const Value& data = {}) {
    ExtensionUtil::Show(id, data);
    game->run(0.5);
  }
  void close(int32_t id = PanelName::Setting) {
    ExtensionUtil::Close(id);
    game->run(0.2);
  }
  // The node is read only before the run, so a tap may close the panel it belongs to.
  void tap(const eng::Node& node) {
    eng::tap(node.path());
    game->run(0.3);
  }
  void answer(const std::string& button) { tap(part("Container_middleCenter/" + button, PanelName::MessageBox)); }
};
}  // namespace

TEST_F(SettingsPanel, HiddenMonstersStayHiddenAfterANewStart) {
  open();
  tap(basic("Container_pingbixuanxiang/Container_pingbi4/Toggle_pingbi"));
  close();
  start();
  // Without a monster the loop below would check nothing and pass. The further second keeps a
  // monster that has just appeared from passing merely because it isn't drawn yet.
  ASSERT_TRUE(game->until([] { return TessikWorld::MonsterEntities()->size() > 0; }));
  game->run(1);
  for (const auto& monster : *TessikWorld::MonsterEntities())
    EXPECT_FALSE(cast<EntityCreature>(monster.value)->actorVisible());
  open();
  EXPECT_TRUE(basic("Container_pingbixuanxiang/Container_pingbi4/Toggle_pingbi").get<KToggle>()->on());
}

TEST_F(SettingsPanel, SoundAndQualityActAtOnceAndOddValuesAreKept) {
  // Both values have no place on the panel. They are set before it opens, so that opening, using
  // and closing it could spoil them.
  settings().SetSettingValue(SettingType::Speech, 250);
  settings().SetSettingValue(SettingType::RenderQuality, 9);
  open();
  eng::Node& qualities = basic("Container_yinxiaohuazhi/ToggleGroup_huazhi");
  // -1 means that no toggle is selected: quality 9 has none, and the panel doesn't pick another in
  // its place.
  EXPECT_EQ(qualities.get<KToggleGroup>()->SelectIndex(), -1);
  tap(*qualities.find("Toggle_0"));
  EXPECT_EQ(DeviceSetting::qualityType(), SettingData::RENDER_QUALITY_LOW);

  // Gives 0 both for silence and when no "Audio" source plays at all, so a sound has to be heard
  // first before a 0 proves anything. The wait below does that: music stands at 40 by default,
  // which is a volume of 0.4, just over the 0.39.
  const auto loudest = [] {
    float volume = 0;
    for (eng::Sound* source : eng::activeSounds())
      if (source->playing() && source->node().name == "Audio") volume = std::max(volume, source->volume);
    return volume;
  };
  ASSERT_TRUE(game->until([&] { return loudest() > 0.39f; })) << "the hall's music goes on";
  tap(basic("Container_yinxiaohuazhi/Slider_yinyue"));  // in its middle
  EXPECT_NEAR(settings().GetSettingValue(SettingType::Music), 50, 1);
  EXPECT_NEAR(loudest(), 0.5f, 0.02f);
  // As a float 0.53 is slightly less than 0.53, so cutting off 100 times it could give 52, yet 53
  // is expected. Plain rounding won't do either: 0.999 has to become 99, not 100, as the volume of
  // 0.99 below shows.
  basic("Container_yinxiaohuazhi/Slider_yinxiao").get<KSlider>()->value(0.53f);
  EXPECT_EQ(settings().GetSettingValue(SettingType::Sound), 53);
  basic("Container_yinxiaohuazhi/Slider_yinxiao").get<KSlider>()->value(0.999f);
  EXPECT_FLOAT_EQ(AudioManager::Instance()->volume->soundVolume(), 0.99f);
  tap(basic("Container_pingbixuanxiang/Container_pingbi5/Toggle_pingbi"));
  EXPECT_EQ(loudest(), 0);
  close();
  EXPECT_EQ(KComponentAudioCollective::audioVolume, 0);
  // The 250 has outlived a panel that was opened, used for other settings and closed.
  EXPECT_EQ(settings().GetSettingValue(SettingType::Speech), 250);
}

TEST_F(SettingsPanel, AnotherLanguageIsAskedForAndEndsTheGame) {
  SystemConfig::isMultiLanguagePackage = true;
  SystemConfig::LocalLanguage = "kr";
  SystemConfig::CfgNodeData->entries.set("IsShowSelectLanguage", "1");
  open();
  eng::Node& list = basic("Container_yinxiaohuazhi/Container_dropdownlist0");
  const auto choose = [&](const std::string& item) {
    tap(*list.find("Button_xialacaidan"));
    tap(*list.find("ScrollView_scrollView/mask/content/" + item));
  };
  // This is the language in use, "kr", so choosing it asks nothing.
  choose("item_1");
  EXPECT_FALSE(isOpen(PanelName::MessageBox));
  // Either way of declining has to put the label back, though the list has already taken the other
  // choice.
  for (const char* no : {"Button_quxiao", "Button_close"}) {
    choose("item_0");
    answer(no);
    EXPECT_EQ(list.find("Label_txtSelected")->get<eng::Text>()->text(), "Korean") << no;
  }
  choose("item_0");
  // answer() would go on running the game for a fixed time after the tap. Here until() does the
  // running and stops once the game is quitting.
  eng::tap(part("Container_middleCenter/Button_queding", PanelName::MessageBox).path());
  EXPECT_TRUE(game->until([&] { return game->quitting(); }, 1));
}

TEST_F(SettingsPanel, TheRegionDecidesHowTheSupportIsReached) {
  // With an address configured, a page that stays closed is due to the region alone.
  SystemConfig::CfgNodeData->entries.set("OpenUrlForContactCustomer", "https://example.com/help");
  open();
  const struct {
    const char* region;
    bool asks, opensPage;
  } cases[] = {{"de", false, true}, {"en", true, true}, {"tw", true, false}, {"kr", false, false}, {"cn", true, false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.region);
    // The panel stays open through all the cases, so the region has to be read at each tap and not
    // when the panel opens.
    SystemConfig::Language = c.region;
    eng::application().openedUrls.clear();
    tap(basic("Button_lianxikefu"));
    // An ASSERT, because answer() needs the box to be there.
    ASSERT_EQ(isOpen(PanelName::MessageBox), c.asks);
    if (c.asks) answer("Button_queding");
    EXPECT_EQ(eng::application().openedUrls.size(), size_t(c.opensPage));
  }
}

TEST_F(SettingsPanel, ThePlatformIsAskedForSupportAndForAnotherAccount) {
  std::string asked;
  const auto spyOn = [&](const char* name) {
    return Replaced(typeOf<PlatformSdkMgr>(), name, [&asked, name](std::span<const Value> arguments) {
      asked += name;
      // The first argument is the object itself, so a size of 2 means one argument of the method's
      // own, such as the text for SetClipData.
      if (arguments.size() == 2) asked += " " + arguments[1].to<std::string>();
    });
  };
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  const Replaced spies[]{spyOn("CustomerServices"), spyOn("showWebview"), spyOn("SetClipData"),
                         spyOn("OnSwitchAccount")};
  const Replaced name(typeOf<PlatformSdkMgr>(), "PlatformName", Replaced::Answer{[](auto) { return "shop"; }});
  const Replaced can(typeOf<PlatformSdkMgr>(), "IsSurportFunc", Replaced::Answer{[](auto) { return true; }});
  auto& configuration = SystemConfig::CfgNodeData->entries;
  // "shop", the name the platform gives, is the second of a comma-separated list, so comparing it
  // with the whole entry would fail.
  configuration.set("SettingShowSwitchAccountPlatform", "other,shop");
  configuration.set("OfficialAccountPlatform", "shop");
  configuration.set("OfficialAccountName", "helpdesk");
  open();
  // Emptying the record after each tap lets every check see its own calls only.
  const auto askedAt = [&](const eng::Node& button) {
    tap(button);
    return std::exchange(asked, "");
  };
  EXPECT_EQ(askedAt(basic("Container_zhanghao/Button_qiehuanzhanghao")), "OnSwitchAccount");
  SystemConfig::Language = "ru";
  EXPECT_EQ(askedAt(basic("Button_lianxikefu")), "CustomerServices");
  SystemConfig::Language = "en";
  // This tap only brings up the box. Had it called a watched method, the name would still be in
  // the record and spoil the exact comparison below.
  tap(basic("Button_lianxikefu"));
  EXPECT_EQ(askedAt(part("Container_middleCenter/Button_queding", PanelName::MessageBox)), "SetClipData helpdesk");
  configuration.set("IsSurportThirdKefu", "1");
  EXPECT_EQ(askedAt(basic("Button_lianxikefu")), "showWebview");

  settings().ShowCustomServiceBox();
  game->run(0.3);
  EXPECT_TRUE(isOpen(PanelName::MessageBox));
}

TEST_F(SettingsPanel, TimeAwayWithoutACardOrAShopOpensNothing) {
  // The function's data is fetched before GetFunction is replaced; from then on each look-up gives
  // an empty Value.
  open(PanelName::Setting, GameData::function_helper::GetFunction(159));
  const Replaced noShop(typeOf<GameData::function_helper>(), "GetFunction",
                        Replaced::Answer{[](auto) { return Value(); }});
  EXPECT_NO_THROW(part("Container_guajishezhi").get<ModuleSetting::HangupSettingView>()->OnClickHangAddBtn());
  EXPECT_FALSE(isOpen(PanelName::ItemSelectCount));
}

TEST_F(SettingsPanel, EachBoxOfABuffIsRemovedOnce) {
  // Counts over the whole log of the game so far, so a figure that stays at 1 also shows that no
  // second request followed.
  const auto removals = [&](int32_t buff) {
    return std::ranges::count(game->events(), fmt("call buff_action_req 0 {0}", buff));
  };
  // No time passes after this Show, so the second id reaches the panel before it has finished
  // loading. A buff is removed when another id takes its place: 552 for 103, then 104 for 552. The
  // same id again removes nothing, and a value that is no id closes the panel and removes the last
  // one.
  ExtensionUtil::Show(PanelName::FunctionBox, 103);
  open(PanelName::FunctionBox, 552);
  EXPECT_EQ(removals(103), 1) << "it came while the panel was loading";
  open(PanelName::FunctionBox, 552);
  EXPECT_EQ(removals(552), 0);
  open(PanelName::FunctionBox, 104);
  EXPECT_EQ(removals(552), 1);
  open(PanelName::FunctionBox, "no id");
  EXPECT_FALSE(isOpen(PanelName::FunctionBox));
  EXPECT_EQ(removals(104), 1);
}
