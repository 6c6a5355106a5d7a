// The small map in the whole client. The main road is the journey "maps".
#include "core/ExtensionUtil.h"
#include "features/boss/BossDataManager.h"
#include "features/dungeon/FieldCopyData.h"
#include "features/dungeon/maps/FieldSmallMapPanel.h"
#include "features/dungeon/MissionManager.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "tables/combat/monsterTables.h"
#include "tables/instance/instance_helper.h"
#include "tables/instance/worldMapHelpers.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

// Each test starts inside the game with the panel open. The helpers search the panel anew at each
// call, so they stay valid after a second show(), but they need the panel to exist.
struct SmallMap : testing::Test {
  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    show();
  }
  // A test calls it again to make the open panel take up changed data. The panel must exist before
  // part() can search it; the 0.4 gives it time to fill.
  void show() {
    ExtensionUtil::Show(PanelName::FieldSmallMapPanel);
    game.until([] { return PanelManager::Instance()->GetPanel(PanelName::FieldSmallMapPanel); });
    game.run(0.4);
  }
  static eng::Node& part(const std::string& path) {
    return TestInterface::part(*PanelManager::Instance()->GetPanel(PanelName::FieldSmallMapPanel),
                               "Container_xiaoditu/" + path);
  }
  static ModuleCopy::SmallMapElementView& view() {
    return *part("ScrollView_smallmap/mask/content/Container_elements").get<ModuleCopy::SmallMapElementView>();
  }
  static KList& places() {
    return *part("Container_guaiwudianleibiao/ScrollView_refreshPointliebiao/mask/content").get<KList>();
  }
  static size_t markersShown() { return view().node().below<ModuleCopy::SmallMapElement>().size(); }
  // The replacement lasts as long as the returned object, so the caller has to keep it in a local.
  static Replaced answers(const char* question, bool answer) {
    return {typeOf<GameSceneManager>(), question, Replaced::Answer{[=](auto) { return answer; }}};
  }

  PracticeClient game;
};

TEST_F(SmallMap, TheCornersOfTheWorldAreThoseOfThePicture) {
  // 64 units of the world cover 850 of the picture, whose origin is its upper left corner: z = 0
  // gives 0 * 850 / 64 - 850 = -850, and z = 64 gives 0.
  EXPECT_LT((view().ConvertToMap({0, 5, 0}) - Vec2(0, -850)).length(), 0.01f);
  EXPECT_LT((view().ConvertToMap({64, 5, 64}) - Vec2(850, 0)).length(), 0.01f);

  typeOf<GameData::minimap>().field("__rotation")->set(*view().minimap, 90);
  show();
  EXPECT_LT((view().leftBottomPos - Vec2(64, 0)).length(), 0.01f);
  const Vec2 name = view().node().find("Container_rotate/Container_elements/Wolf run")->makeRect().at();
  EXPECT_LT((name - view().ConvertToMap({12, 0, 51}) - Vec2(-20, 0)).length(), 0.01f);
  EXPECT_EQ(view().node().below<ModuleCopy::SmallMapElement>(true).size(), 5u) << "the markers are used again";

  // Equal corners leave no extent to divide by; the answer has to be zero and not NaN.
  view().rightTopPos = view().leftBottomPos;
  EXPECT_EQ(view().ConvertToMap({3, 0, 4}), Vec2());
}

TEST_F(SmallMap, AnotherKindOfMapListsItsBossesOrNothing) {
  EXPECT_EQ(places().Count(), 2);
  // Stays in force to the end, so the boss list below is also shown outside the field.
  const Replaced noField = answers("IsInField", false);
  show();
  EXPECT_EQ(places().Count(), 0);
  EXPECT_EQ(markersShown(), 1u);
  EXPECT_FALSE(part("Container_xianluguai").activeSelf());

  const auto bosses = make<List<Ref<GameData::BossData>>>();
  for (const int32_t id : {7, 8}) {
    const auto boss = bosses->items.emplace_back(make<GameData::BossData>());
    boss->bossId = id;
    boss->position = {21, 0, 40};
    boss->monster_cfg = GameData::monster::table[109];
  }
  const Replaced ofBosses = answers("IsDevilCrack", true);
  const Replaced list(typeOf<GameData::instance_helper>(), "GetBossDataList",
                      Replaced::Answer{[&](auto) { return bosses; }});
  // Set before show(), as the list takes its selection from it: 8 is the second of the two ids,
  // hence row 1.
  ofPlayer<BossDataManager>()->CurBossId = 8;
  show();
  EXPECT_EQ(places().SelectedIndex(), 1);
  EXPECT_EQ(markersShown(), 5u);
  places().Item(0)->Click();
  EXPECT_EQ(ofPlayer<BossDataManager>()->CurBossId, 7);
  // The tap on boss 7 sends him towards z = 40, and passing 35 is proof enough.
  EXPECT_TRUE(game.until([] { return PlayerAvatar::Player()->position().z > 35; }));
}

TEST_F(SmallMap, TheLinesOpenUpward) {
  eng::tap(part("Container_xianluguai/Button_shanglacaidan").path());
  game.run(0.4);
  const KList& lines = *part("Container_xianluguai/ScrollView_fenxianliebiao/mask/content").get<KList>();
  ASSERT_EQ(lines.Count(), 3);
  // The lines lie at -231, -180 and -129, each 51 above the one before, so the first is at the
  // bottom.
  for (int32_t i = 0; i < 3; i++) EXPECT_EQ(lines.Item(i)->node().makeRect().at().y, 51 * (i + 1) - 282);
  EXPECT_EQ(part("Container_xianluguai/ScrollView_fenxianliebiao/sharedxialaliebiaobg").makeRect().height(), 172);

  ofPlayer<FieldCopyData>()->currentLineData->mission_id = 4711;
  // With the request unanswered, the list can only draw on the lines it already has, and those
  // belong to another mission than 4711.
  const Replaced silence(typeOf<MissionManager>(), "RequestLineInfo", [](auto) {});
  show();
  eng::tap(part("Container_xianluguai/Button_shanglacaidan").path());
  game.run(0.4);
  EXPECT_EQ(lines.Count(), 0) << "they are those of another map";
}

}  // namespace
