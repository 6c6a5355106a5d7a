// The character sheet in the whole client, where the journey "character" doesn't lead.
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/RoleInfoEvent.h"
#include "events/TitleEvents.h"
#include "features/character/FightForceTipManager.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "features/character/sheet/EquipmentsInfoView.h"
#include "features/character/titles/TitleData.h"
#include "features/character/titles/TitleManager.h"
#include "features/functions/function_helper.h"
#include "features/handbook/HandbookManager.h"
#include "features/pet/PetData.h"
#include "features/pet/PetManager.h"
#include "PanelClient.h"
#include "protocol/TessikProtoUtils.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "tables/growth/appearanceTables.h"
#include "tables/social/titleHelpers.h"
#include "ui/models/ModelComponent.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Googletest builds this anew for each test, so each starts with a client of its own. If lib/enter
// fails to play, the ASSERT in SetUp ends the test before its body runs. data() and titles()
// dereference what ofPlayer returns, so they are for use after entering.
struct CharacterSheet : testing::Test {
  // The first two are ids of functions, which open() turns into rows of their table; the other two
  // are ids of titles. AutomaticFeeding and Activation take them from here without using the
  // fixture.
  static constexpr int32_t kWings = 47, kFashions = 58, kHunter = 2, kGuest = 3;
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }
  static RoleInfoDataManager& data() { return *ofPlayer<RoleInfoDataManager>(); }
  static TitleData& titles() { return *ofPlayer<TitleData>(); }
  // The row of the function goes to the panel as its data. It decides on which page the panel
  // opens: DressUp, for example, is opened here with 58 for clothes and with 64 for faces.
  BasePanel& open(int32_t panel, int32_t function) {
    return game.open(panel, GameData::function_helper::GetFunction(function));
  }
  PanelClient game;
};

TEST_F(CharacterSheet, ARefusedRunEndsAndShowsWhatThereIs) {
  game.server.run("command.materials(player)");
  BasePanel& panel = open(PanelName::RoleInfo, kWings);
  const auto wings = data().equipment(EquipmentType::Wing);
  ASSERT_TRUE(wings);
  // From here on the server's spend() only notes that it was called and refuses. It is replaced
  // after the materials were given and the panel opened, so the run starts with plenty and fails
  // at its first payment.
  game.server.run("function spend() tried = true refuse(2703) end");
  game.click(panel, "Container_zhuangbei/Container_tisheng/Button_yijiantisheng");
  // Until spend() is called the variable is nil, which tostring turns into "nil". So the
  // comparison simply stays false while the request is under way.
  EXPECT_TRUE(game.until([&] { return game.server.run("return tostring(tried)") == "true"; }));
  EXPECT_TRUE(game.until([&] { return wings->Level() == 1 && wings->CurExp == 0; }));
  // Level 1 without experience may also be what he had before the tap. The further second gives a
  // run that was still going time to show itself, in the level or in the label of its button.
  game.run(1);
  EXPECT_EQ(wings->Level(), 1);
  EXPECT_EQ(TestInterface::text(panel, "Container_zhuangbei/Container_tisheng/Button_yijiantisheng/label"), "Automatic");
}

// This is no TEST_F because the fixture's client is built without a setup. The delay has to be set
// before the client is constructed with it.
TEST(AutomaticFeeding, OfWingsNeverFallsBackOnASlowLine) {
  practice::Server::Setup slowLine;
  slowLine.delay = 0.4;
  PanelClient game(slowLine);
  ASSERT_TRUE(game.play("lib/enter"));
  game.server.run("command.materials(player)");
  game.run(2);
  BasePanel& panel = game.open(PanelName::RoleInfo, GameData::function_helper::GetFunction(CharacterSheet::kWings));
  // Pairs compare by their first member and then by the second, so level 2 with 0 experience is
  // more than level 1 with 90. A new level that starts again at nothing therefore counts as
  // growth. Without wings the result is the smallest pair, 0 and 0.
  const auto growth = [] {
    const auto wings = CharacterSheet::data().equipment(EquipmentType::Wing);
    return wings ? std::pair(wings->Level(), wings->CurExp) : std::pair(0, 0);
  };
  const std::string automatic = "Container_zhuangbei/Container_tisheng/Button_yijiantisheng";
  game.click(panel, automatic, 1.6);  // before the panel's question about the wings is answered
  // The number of taps must be even. One tap would leave the run switched off, and level 4 would
  // never be reached.
  for (int tap = 0; tap < 2; tap++) game.click(panel, automatic);  // off and on again
  auto most = growth();
  // The check runs at each look, not just at the end: a value that falls back for a moment and
  // then recovers is reported too. The highest value is updated after the comparison, or the
  // comparison could not fail.
  EXPECT_TRUE(game.until([&] {
    EXPECT_GE(growth(), most);
    most = std::max(most, growth());
    return most.first == 4;
  }));

  // The feeding before has left requests among the events. They are dropped so that the count
  // covers this one click.
  game.forgetEvents();
  game.click(panel, "Container_zhuangbei/Container_tisheng/Container_xianyu/Container_wupin0", 3);
  const auto isPlume = [](const std::string& event) { return event.starts_with("call appearance_req 4202"); };
  EXPECT_EQ(std::ranges::count_if(game.events(), isPlume), 2) << "he has no more";
}

// He fights and buys on while a page lies open.
TEST_F(CharacterSheet, ItsPagesNoticeWhatHeGains) {
  // The first two are ids of functions, the others ids of items for the script's give().
  constexpr int32_t kShapes = 55, kRealm = 52, kFeather = 5161, kPlume = 5111, kCore = 5121, kPiece = 51102,
                    kEssence = 5141, kCloth = 5131, kPill = 5151;
  const std::string count = "Label_txtshuliang", bar = "ProgressBar_jingyan/txtjingyan";
  const std::string wings = "Container_zhuangbei/Container_tisheng/", detail = "Container_shizhuang/Container_zhuangban/",
                    overview = "Container_shizhuang/Container_zhuangbanzonglan/",
                    realm = "Container_jingjiejiemian/Container_jingjiejinsheng/Container_jinshentiaojian/";
  const std::string toOverview = detail + "Container_jibenxinxi/Button_zonglan",
                    toBreakingDown = overview + "Container_tisheng/Button_yifufenjie";
  // One row for each page: what to open, which item he gains, the label that must change and its
  // new text, and the buttons that lead to the page. A text like "3/10" is what he has and what is
  // needed. Three cloths read 15, so that label doesn't count pieces.
  const struct {
    int32_t panel, function, item;
    std::string label, wanted;
    std::vector<std::string> way = {};
  } pages[] = {
      {PanelName::RoleInfo, kWings, kFeather, wings + "Container_wupin0/" + count, "3"},
      {PanelName::RoleInfo, kWings, kPlume, wings + "Container_xianyu/Container_wupin0/Container_shengjishuliang/" + count, "3"},
      {PanelName::SwitchEquipmentShape, kShapes, kCore, "Container_huaxing/Container_huaxingjihuo/" + bar, "3/1"},
      {PanelName::DressUp, kFashions, kPiece, detail + "Container_tisheng/" + bar, "3/1"},
      {PanelName::DressUp, kFashions, kEssence, overview + "Container_tisheng/" + bar, "3/10", {toOverview}},
      {PanelName::DressUp, kFashions, kCloth, overview + "Container_zhuangbeifenjie/Label_txtjinghuashuliang", "15",
       {toOverview, toBreakingDown}},
      {PanelName::Realm, kRealm, kPill, realm + "Container_wupin/" + count, "3/2"}};
  // The item is given only after the page has been opened, as a page opened later would read the
  // right number anyway. Closing at the end matters because neighbouring rows use the same panel
  // and must start from its first view.
  for (const auto& page : pages) {
    BasePanel& panel = open(page.panel, page.function);
    for (const auto& step : page.way) game.click(panel, step, 0.5);
    game.server.run(fmt("give(player, {0}, 3)", page.item));
    game.run(1);
    EXPECT_EQ(TestInterface::text(panel, page.label), page.wanted) << page.item;
    ExtensionUtil::Close(page.panel);
    game.run(0.3);
  }

  // Now the essence arrives while the wardrobe is open but its overview isn't yet in view. The
  // loop has given 3 of item 5141 and 4 come on top, hence 7 of 10.
  BasePanel& panel = open(PanelName::DressUp, kFashions);
  game.server.run("give(player, 5141, 4)");
  game.run(1);
  game.click(panel, toOverview, 1);
  EXPECT_EQ(TestInterface::text(panel, overview + "Container_tisheng/" + bar), "7/10") << "gained before he looks at it";
  ExtensionUtil::Close(PanelName::DressUp);

  const BasePanel& sheet = game.open(PanelName::RoleInfo);
  const auto& dot = TestInterface::part(sheet, "Container_juese/Container_shuxing/Container_anniu/Button_chenghao/sharedtishi");
  // The dot must be off first, or its being on afterwards would say nothing about the new title.
  EXPECT_FALSE(dot.activeSelf());
  game.server.run("command.title(player, 2)");
  game.run(1);
  EXPECT_TRUE(dot.activeSelf()) << "of a new title";
}

TEST_F(CharacterSheet, WhatHePicksUpDisturbsNoOpenPage) {
  constexpr int32_t kFeather = 5161, kEssence = 5141, kPotion = 101;
  // The short run lets the gain reach the client before the next step. Without it several gains
  // might be seen as one.
  const auto pickUp = [&](int32_t item) {
    game.server.run(fmt("give(player, {0}, 1)", item));
    game.run(0.3);
  };
  game.server.run(fmt("give(player, {0}, 9)", kFeather));
  BasePanel& sheet = open(PanelName::RoleInfo, kWings);
  const std::string lacking = "Container_zhuangbei/Container_tisheng/Container_wupin1";
  game.click(sheet, lacking);
  // A potion has nothing to do with the wings. What the first tap on the lacking item did has to
  // outlast it, so that the second tap finds the sheet as he left it and leads to the tips.
  pickUp(kPotion);
  game.click(sheet, lacking, 0.5);
  EXPECT_TRUE(isOpen(PanelName::ItemToolTips)) << "he asks where it comes from";
  // The tips and the sheet go, so that neither lies over the wardrobe when it is clicked.
  PanelManager::Instance()->CloseAllShowPanel();

  BasePanel& wardrobe = open(PanelName::DressUp, kFashions);
  const std::string overview = "Container_shizhuang/Container_zhuangbanzonglan/";
  game.click(wardrobe, "Container_shizhuang/Container_zhuangban/Container_jibenxinxi/Button_zonglan", 0.5);
  game.click(wardrobe, overview + "Container_tisheng/Button_yifufenjie", 0.5);
  game.forgetEvents();
  // Of four gains just the essence concerns this page. One question is right: none would mean that
  // it was missed, four that each potion asks as well. Opening the page asked too, which is why
  // the events were forgotten before.
  for (const int32_t item : {kPotion, kPotion, kEssence, kPotion}) pickUp(item);
  game.run(1);
  const auto isQuestion = [](const std::string& event) { return event.starts_with("call fashion_req"); };
  EXPECT_EQ(std::ranges::count_if(game.events(), isQuestion), 1);
  const eng::Node& figure = TestInterface::part(wardrobe, overview + "Container_modle");
  EXPECT_FALSE(figure.activeSelf()) << "it would cover the window";
  // The event is fired by hand in place of an answer that arrives while the window for breaking
  // down is still open. Refreshing the overview must not bring the figure back.
  EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BASE_INFO_UPDATE, 1);
  EXPECT_FALSE(figure.activeSelf()) << "nor does a late answer show it";
}

TEST_F(CharacterSheet, ItsNumbersFollowTheLevelAndTheMight) {
  double score = 5;
  // Each attribute of each creature now has the same value, read from the variable at the moment
  // of the call. Changing the variable is thus enough to change the ratings that the sheet
  // derives.
  const Replaced scores(typeOf<EntityCreature>(), "GetAttribute", Replaced::Answer{[&](auto) { return score; }});
  const BasePanel& panel = game.open(PanelName::RoleInfo);
  const auto shows = [&](const char* label) {
    return TestInterface::text(panel, fmt("Container_juese/Container_shuxing/{0}", label));
  };
  // The texts are only compared with later ones. Their exact numbers depend on the tables and
  // would tie the test to them.
  const std::string needed = shows("Container_EXP/ProgressBar_jingyan/txtjingyan");
  const std::string attack = shows("Label_txtgongjipingfen");
  // The score rises before the server reports the new level and might. The sheet recalculates on
  // that report, and with the old score it would show the same rating again.
  score = 6;
  game.server.run("player.entity.level = player.entity.level + 1 player.entity.fight_force = 4711");
  game.run(0.5);
  EXPECT_NE(shows("Container_EXP/ProgressBar_jingyan/txtjingyan"), needed);
  EXPECT_NE(shows("Label_txtgongjipingfen"), attack);
}

TEST_F(CharacterSheet, AButtonOfAClosedFeatureTellsWhyOnceATap) {
  int told = 0, heard = 0;
  // The answer is that nothing is open. The second argument asks for the reason to be shown to the
  // player; as a bool it adds 1 or 0, so told counts just the calls that explain themselves.
  const Replaced closed(typeOf<GameData::function_helper>(), "IsOpen", Replaced::Answer{[&](auto asked) {
                          told += asked[1].template to<bool>();
                          return false;
                        }});
  BasePanel& panel = open(PanelName::RoleInfo, kWings);
  const std::string shapes = "Container_zhuangbei/Container_tisheng/Button_huaxing";
  TestInterface::part(panel, shapes).get<KButton>()->onPointerUp.AddListener([&](auto...) { heard++; });
  // Refreshing the page once more is the point: if each refresh added another listener to the
  // button, one tap would explain twice. The test's own listener, added before, shows that the
  // refresh hasn't thrown out those of others either.
  TestInterface::part(panel, "Container_zhuangbei").get<ModuleRoleInfo::EquipmentsInfoView>()->UpdateLevel();
  // Opening and refreshing may have asked with an explanation too, so counting begins right before
  // the tap.
  told = 0;
  game.click(panel, shapes);
  EXPECT_EQ(std::pair(told, heard), std::pair(1, 1));
}

TEST_F(CharacterSheet, NothingIsBrokenDownBeforeItIsSeen) {
  game.server.run("command.materials(player)");
  int sent = 0;
  // The request for a list is swallowed, so no proposal arrives but those made below. The request
  // to break down is counted instead of sent, and nothing is lost by it.
  const Replaced noProposal(typeOf<RoleInfoManager>(), "RequireBreakDownDressUpList", [](auto) {});
  const Replaced breaking(typeOf<RoleInfoManager>(), "RequireBreakDownDressUp", [&](auto) { sent++; });
  BasePanel& panel = open(PanelName::DressUp, kFashions);
  game.click(panel, "Container_shizhuang/Container_zhuangban/Container_jibenxinxi/Button_zonglan");
  const std::string overview = "Container_shizhuang/Container_zhuangbanzonglan/";
  game.click(panel, overview + "Container_tisheng/Button_yifufenjie");
  // It does what the server's answer would do, with six of item 5131 to gain, and then presses the
  // button that starts breaking down. The piece is filled after it was put into the list, which
  // works because both refer to the same object.
  const auto propose = [&](int32_t type) {
    const auto proposal = make<PbFashionDecompose>();
    proposal->type = type;
    const auto piece = proposal->items.emplace_back(make<PbPairInfo>());
    piece->id = 5131;
    piece->value = 6;
    EventDispatcher::TriggerEvent(RoleInfoEvent::DRESS_UP_BREAK_DOWN_LIST_UPDATE, proposal);
    game.click(panel, overview + "Container_zhuangbeifenjie/Button_kaishifenjie");
  };
  // The page shows clothes, which are type 1. A proposal for type 2 comes first, while nothing
  // valid is there yet: it must not count as seen. The same one with type 1 then lets a single
  // request through.
  propose(2);
  EXPECT_EQ(sent, 0);
  propose(1);
  EXPECT_EQ(sent, 1);
}

TEST_F(CharacterSheet, ASecondTapPaysForNoRealm) {
  // Nine pills are plenty for a step that takes two, so lack of material can't be what stops the
  // second tap.
  const auto pills = fromJson<PbRealmInfo>(R"({"items":[{"item_id":5151,"item_count":9}]})");
  BasePanel& panel = open(PanelName::Realm, 52);
  int sent = 0;
  // It is put in place after the panel has opened, so that nothing sent on opening is counted. As
  // the request goes nowhere, no answer to it ever comes.
  const Replaced sending(typeOf<RoleInfoManager>(), "RealmRpc", [&](auto) { sent++; });
  for (int tap = 0; tap < 2; tap++) {
    // This news still shows all nine pills, since it was asked for before the tap. If any news of
    // the realm ended the waiting, the second tap would pay again.
    EventDispatcher::TriggerEvent(RoleInfoEvent::REALM_INFO_UPDATE, pills);  // what the panel had asked for
    game.click(panel, "Container_jingjiejiemian/Container_jingjiejinsheng/Button_jinsheng");
  }
  EXPECT_EQ(sent, 1);
  // The wait for an answer has to end by itself within this time, or the button would stay dead
  // after a lost answer.
  game.run(5);
  game.click(panel, "Container_jingjiejiemian/Container_jingjiejinsheng/Button_jinsheng");
  EXPECT_EQ(sent, 2) << "a silent server isn't waited for any longer";
}

TEST_F(CharacterSheet, WhatTheTablesDontKnowIsLeftOut) {
  const auto wings = make<PbAppearanceBaseInfo>();
  // No equipment has type 9, so the update must leave no entry behind.
  wings->type = 9;
  data().UpdateEquipmentData(wings);
  EXPECT_FALSE(data().equipment(9));
  wings->type = 1;
  // The type is known but level 99 has no row. The entry is kept, needs 0 experience and gives no
  // notice of an upgrade, instead of failing on the absent row.
  wings->level = 99;
  data().UpdateEquipmentData(wings);
  EXPECT_EQ(data().equipment(1)->MaxExp, 0);
  EXPECT_FALSE(data().CheckEquipmentUpgradeNotice(1));
  // Back to a level that has a row, so that what follows concerns the realm alone.
  wings->level = 1;
  data().UpdateEquipmentData(wings);

  // The upgrade is asked for before the panel was ever open, and the data after it has closed.
  // There is nothing to compare here: the test holds if neither call nor answer fails without a
  // panel.
  RoleInfoManager::Instance()->RequireUpgradeRealm();
  open(PanelName::Realm, 52);
  ExtensionUtil::Close(PanelName::Realm);
  RoleInfoManager::Instance()->RequireRealmData();
  game.run(0.5);  // its answer comes when the panel has closed
}

TEST_F(CharacterSheet, TheOverviewIsAsNewAsTheWardrobe) {
  game.server.run("give(player, 51102, 1) give(player, 5141, 12)");
  std::map<std::string, int32_t> clothes;
  // Instead of loading a model it is noted which cloth was asked for, under the name of the
  // container around the model. A later load in the same container overwrites the earlier one, so
  // what stays is the latest state.
  const Replaced load(typeOf<ModelComponent>(), "LoadAvatarModelWithAllEquip", [&](std::span<const Value> a) {
    clothes[cast<ModelComponent>(a[0].object())->node().parent()->name] = a[2].to<int32_t>();
  });
  BasePanel& panel = open(PanelName::DressUp, kFashions);
  const std::string detail = "Container_shizhuang/Container_zhuangban/";
  const std::string overview = "Container_shizhuang/Container_zhuangbanzonglan/";
  // The order is needed: the single piece activates the costume, and only one that he owns can be
  // put on. The twelve essences aren't touched by it and read 12/10 in the overview.
  game.click(panel, detail + "Container_tisheng/Button_jihuo", 1);
  game.click(panel, detail + "Container_tisheng/Button_chuandai", 1);
  EXPECT_EQ(PlayerAvatar::Player()->cloth_dress_id(), 102u);
  game.click(panel, detail + "Container_jibenxinxi/Button_zonglan", 1);
  // Had the overview loaded nothing, the map would yield 0 here, which fails the check with a
  // readable number.
  EXPECT_EQ(clothes["Container_zhuangbanzonglan"], 102);
  EXPECT_EQ(TestInterface::text(panel, overview + "Container_tisheng/ProgressBar_jingyan/txtjingyan"), "12/10");
}

TEST_F(CharacterSheet, TheFirstFaceBringsWhatItSays) {
  game.server.run("give(player, 51151, 1)");
  BasePanel& panel = open(PanelName::DressUp, 64);
  const std::string detail = "Container_shizhuang/Container_zhuangban/";
  // The same path exists below the detail and below the overview, so one string serves for both.
  // The two texts are compared with each other and not with a fixed value from the tables.
  const std::string row = "Container_jibenxinxi/Container_shuxing0/Label_txtshengzhiqian";
  game.click(panel, detail + "Container_tisheng/Button_jihuo", 1);
  const std::string brings = TestInterface::text(panel, detail + row);
  game.click(panel, detail + "Container_jibenxinxi/Button_zonglan", 1);
  EXPECT_EQ(TestInterface::text(panel, "Container_shizhuang/Container_zhuangbanzonglan/" + row), brings);
}

// Those for which the world isn't ready are listed only while he owns what activates them.
TEST_F(CharacterSheet, TheShapeThatHeRaisesStaysChosen) {
  // One core is enough for one activation. The changes to the tables make shape 1201 belong to
  // type 1 and free 1102 from its level limit.
  game.server.run("give(player, 5121, 1) tables.changeling[1201].type = 1 tables.changeling[1102].vocation_level_limit = 0");
  const auto hidden = cast<RoleSwitchShapeEquipmentData>(*data().RoleEquipmentDict->entries.tryGet(1201));
  data().shapesOf(1)->items.push_back(hidden);
  // A required world level of 500 keeps this shape hidden unless he owns its material. When the
  // activation spends the core the list can lose a row, and a choice remembered by its position
  // would slip to another shape.
  typeOf<GameData::changeling>().field("__world_level_show")->set(*hidden->_equipData, 500);
  BasePanel& panel = open(PanelName::SwitchEquipmentShape, 55);
  const std::string name = "Container_huaxing/Container_jibenxinxi/Label_txtchibangmingzi";
  const std::string growth = "Container_huaxing/Container_huaxingjihuo/";
  game.click(panel, growth + "ScrollView_zhuangbei/mask/content/item_1", 1);
  const std::string chosen = TestInterface::text(panel, name);
  game.click(panel, growth + "Button_jihuo", 1);
  // This also proves that the row chosen above was 1102. The name must stay the same although the
  // list was built again.
  EXPECT_EQ(data().levelOfEquipment(1102), 1);
  EXPECT_EQ(TestInterface::text(panel, name), chosen);
}

TEST(Activation, PaysForNoSecondStepOnASlowLine) {
  practice::Server::Setup slowLine;
  slowLine.delay = 0.15;
  PanelClient game(slowLine);
  ASSERT_TRUE(game.play("lib/enter"));
  const auto page = [](int32_t function) { return GameData::function_helper::GetFunction(function); };
  // Each row holds a panel with its data, the button that leads to the right page (empty where the
  // panel opens on it), the button that activates, and the start of the request it must send.
  const struct {
    int32_t panel;
    Value data;
    std::string way, button, request;
  } kinds[] = {
      {PanelName::DressUp, page(CharacterSheet::kFashions), "",
       "Container_shizhuang/Container_zhuangban/Container_tisheng/Button_jihuo", "call fashion_req 4222"},
      {PanelName::SwitchEquipmentShape, page(55), "", "Container_huaxing/Container_huaxingjihuo/Button_jihuo",
       "call appearance_req 4205"},
      {PanelName::Pet, PetType::Pet, "Container_chongwu/Container_shengjixinxi/Button_huaxing",
       "Container_chongwuhuaxing/Container_huaxingxinxi/Container_jihuo/Button_jihuo", "call pet_action_req 4286"}};
  for (const auto& kind : kinds) {
    BasePanel& panel = game.open(kind.panel, kind.data);
    if (!kind.way.empty()) game.click(panel, kind.way, 1);
    game.forgetEvents();
    // The count runs over all events since they were forgotten, so it adds up: 1 after two quick
    // taps, 2 after the third. The run before it is longer than the delay, so the answer is there
    // when the third tap comes.
    const auto asked = [&] {
      game.run(1);
      return std::ranges::count_if(game.events(), [&](const auto& event) { return event.starts_with(kind.request); });
    };
    for (int tap = 0; tap < 2; tap++) game.click(panel, kind.button);
    EXPECT_EQ(asked(), 1) << kind.request;
    game.click(panel, kind.button);
    EXPECT_EQ(asked(), 2) << kind.request << ": he has no material, but may try again at once";
    ExtensionUtil::Close(kind.panel);
  }

  // Waiting belongs to the single thing and not to the kind of request: while the pet's answer is
  // out, the mount's request must still go, and likewise the second card's.
  game.forgetEvents();
  for (const auto& [type, shape] : {std::pair(PetType::Pet, 2001), {PetType::Ride, 2101}})
    PetManager::Instance()->RequireActivePetSwitchShape(type, shape);
  for (const int32_t card : {1, 2}) HandbookManager::Instance()->EnableCardReq(card);
  game.run(1);
  for (const char* each : {"call pet_action_req 4286 {1=1,2=2001}", "call pet_action_req 4286 {1=2,2=2101}",
                           "call handbook_req 5540 {1=1}", "call handbook_req 5540 {1=2}"})
    EXPECT_TRUE(game.heard(each)) << each << ": another one waits for no answer";

  constexpr int32_t kClothes = 1, kParade = 102;
  // At level 0 the two calls are an activation, and the second is held back: level 1. From level 1
  // both are steps of growing and both go through: level 3. Nine pieces are given so that material
  // isn't the limit.
  const auto raiseTwice = [&] {
    for (int tap = 0; tap < 2; tap++) RoleInfoManager::Instance()->RequireUpgreadDressUp(kClothes, kParade);
    game.run(1);
    return ofPlayer<RoleInfoDataManager>()->levelOfDressUp(kClothes, kParade);
  };
  game.server.run("give(player, 51102, 9)");
  EXPECT_EQ(raiseTwice(), 1);
  EXPECT_EQ(raiseTwice(), 3) << "steps of growing follow as fast as he taps";
}

// ---- titles

struct Titles : CharacterSheet {
  // The time is counted back from the server's clock, so kTwoDays gives a title that has run out
  // if it lasts one day. mark is true for a title that he has already looked at.
  static Ref<PbTitleInfo> title(int32_t id, int64_t secondsAgo, bool mark = false) {
    const auto one = make<PbTitleInfo>();
    one->title_id = uint32_t(id);
    one->gain_time = uint32_t(Global::serverTimeStampSecond() - secondsAgo);
    one->mark = mark;
    return one;
  }
  // It takes the way of the server's full list, which replaces what was there: fill({}) leaves no
  // title at all.
  static void fill(std::initializer_list<Ref<PbTitleInfo>> all) {
    const auto list = make<PbTitleList>();
    list->titles = all;
    titles().Fill(list);
  }
  static constexpr int64_t kTwoDays = 2 * 86400;  // the guest's lasts one
};

TEST_F(Titles, ATitleThatRanOutUnseenIsNewUntilItIsLookedAt) {
  // The hunter's title is valid and looked at, so it is available and not new. The guest's has run
  // out with its mark unset, so it is new and not available.
  fill({title(kHunter, 0, true), title(kGuest, kTwoDays)});
  EXPECT_EQ(titles().GetTitleState(kGuest), TitleStateType::OverdueUncheck);
  EXPECT_EQ(titles().NewTitleList->items, std::vector{kGuest});
  EXPECT_EQ(titles().GetAvailableTitleList()->items, std::vector{kHunter});

  const auto row = GameData::title_helper::GetConfig(kGuest);
  // The row is changed before the list is filled again, because filling decides which titles are
  // new.
  typeOf<GameData::title>().field("__get_show")->set(*row, 1);
  fill({title(kGuest, kTwoDays)});
  EXPECT_EQ(titles().NewTitleList->size(), 0u) << "the panel doesn't list it, so he can't look at it";
  fill({});
  EXPECT_EQ(titles().TitleDataDic->size(), 0u);
}

TEST_F(Titles, ANewTitleIsMarkedAlsoAfterTheirTableWasRenewed) {
  fill({});
  titles().AddTitle(title(kHunter, 0));
  // The table is taken out of the script between the two titles. The first must remain marked and
  // the second be added behind it, in the order in which he gained them.
  script::lua().run("client.GameData.XMLManager.title = nil", "test");
  titles().AddTitle(title(kGuest, 0));
  EXPECT_EQ(titles().NewTitleList->items, (std::vector{kHunter, kGuest}));
}

TEST_F(Titles, ARefusalChangesNoTitle) {
  fill({title(kHunter, 0)});
  std::string fired;
  const Callback<void(int32_t)> listener = [&](int32_t id) { fired += fmt("{0} ", id); };
  EventDispatcher::AddEventListener(TitleEvents::UpdateTitleData, listener);
  // Each action comes back with an error and no data, for title 2. Three of the five still report
  // an update, which lets the views refresh, but the title's state stays as it was.
  for (const uint32_t action : {5321u, 5322u, 5323u, 5324u, 5326u}) TitleManager::Instance()->OnTitleResp(action, 5101, 2, {});
  EXPECT_EQ(titles().GetTitleState(kHunter), TitleStateType::New);
  EXPECT_EQ(fired, "2 2 2 ");
}

// ---- his fight force

TEST_F(CharacterSheet, ARiseIsToldOnceAndStaysANumber) {
  std::vector<int32_t> told;
  // Argument 0 is the manager itself, 1 the panel and 2 its data, here the rise. Panels other than
  // the tip are ignored, and none is really shown.
  const Replaced panel(typeOf<UIManager>(), "ShowPanel", [&](auto arguments) {
    if (arguments[1].template to<int32_t>() == PanelName::FightForceTip) told.push_back(arguments[2].template to<int32_t>());
  });
  // The force is passed as text, so that numbers beyond int32 can be written into the script as
  // they are.
  const auto set = [this](const std::string& force) {
    game.server.run("player.entity.fight_force = " + force);
    game.run(0.3);
  };
  game.run(5.5);  // it is silent at first, and the server still counts what he has
  set("1000");
  told.clear();
  set("1500");
  set("1200");
  set("4000000000");
  // From 1000 to 1500 is a rise of 500, and the fall to 1200 tells nothing. From there to
  // 4000000000 it is 3999998800, more than an int32 holds, so the largest int32 is told instead of
  // a negative number.
  EXPECT_EQ(told, (std::vector{500, INT32_MAX}));

  set("1000");
  told.clear();
  ofPlayer<FightForceTipManager>()->IsInAutoStrengthen = true;
  for (const char* force : {"1100", "1300", "1350"}) set(force);
  EXPECT_EQ(told, std::vector<int32_t>());
  // The flag falls before the last answer arrives. The sum has to wait for that answer: 1400 less
  // the 1000 at the start is 400, while telling at once would give 350.
  ofPlayer<FightForceTipManager>()->IsInAutoStrengthen = false;
  set("1400");  // the answer to the last step
  game.run(1);
  EXPECT_EQ(told, std::vector{400}) << "what all steps have brought";
}

}  // namespace
