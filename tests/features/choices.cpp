// What the player chooses while the answer to an opened panel is still on its way. The answer fills the panel, and
// takes no choice back.
#include "combat/skills/SkillManager.h"
#include "events/MallEvents.h"
#include "features/character/RoleInfoDataManager.h"
#include "features/character/RoleInfoManager.h"
#include "features/character/titles/TitleManager.h"
#include "features/daily/DailyActivityManager.h"
#include "features/functions/function_helper.h"
#include "features/handbook/handbookCards.h"
#include "features/pet/PetDataManager.h"
#include "features/pet/PetManager.h"
#include "features/quest/TaskManager.h"
#include "PanelClient.h"
#include "panelSamples.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"

namespace {

// Each is turned by GetFunction into the data that a panel is opened with: the wings for RoleInfo,
// the fashions for DressUp.
constexpr int32_t kWings = 47, kFashions = 58;  // functions

// One row of the table below: the panel is opened with data, the part at the path tapped is
// clicked, and look reads the part at shown. ask is a plain function pointer, so the lambdas given
// for it can capture nothing. Rows whose panel needs no data end with ask.
struct LateAnswer {
  const char* about;
  int32_t panel;
  std::string tapped, shown;
  void (*ask)();
  Value data = {};
};

// A text, or whether the part is seen.
std::string look(const BasePanel& panel, const std::string& path) {
  // A text wins over being seen: a part that has one gives its words even while it is hidden. For
  // the others activeInTree decides, so a part also counts as hidden when something above it is.
  const eng::Node& part = TestInterface::part(panel, path);
  const auto text = part.get<eng::Text>();
  return text ? text->text() : part.activeInTree() ? "seen" : "hidden";
}

// Each row is looked at three times: before the tap, after it, and after one more answer. The last
// two must be alike and the first must differ from them.
TEST(Choices, ALateAnswerTakesNoneBack) {
  using GameData::function_helper;
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // He gets these before the first panel opens, and the second that follows gives the news time to
  // reach the client.
  game.server.run("command.materials(player) command.petFood(player, 5) command.quest(player, 8)");
  game.run(1);

  const std::string wardrobe = "Container_shizhuang/", wings = "Container_zhuangbei/Container_tisheng/";
  const std::string titles = "Container_bottom/ScrollView_chenghao/mask/content/";
  const std::string quests = "Container_renwujiemian/Container_renwu/ScrollView_renwuliebiao/mask/content/";
  const std::string day = "Container_richanghuodong/", pet = "Container_chongwu/Container_jibenxinxi/";
  const auto askForFashions = [] { RoleInfoManager::Instance()->RequireDressUpData(DressUpType::Fashion); };
  const auto askForTheDay = [] { DailyActivityManager::Instance()->DailyBaseReq(1); };
  const LateAnswer answers[]{
      {"a fashion", PanelName::DressUp,
       wardrobe + "Container_zhuangbanliebiao/ScrollView_zhuangban/mask/content/item_1",
       wardrobe + "Container_zhuangban/Container_jibenxinxi/Container_name/Label_txtchibangmingzi", askForFashions,
       function_helper::GetFunction(kFashions)},
      {"all fashions", PanelName::DressUp, wardrobe + "Container_zhuangban/Container_jibenxinxi/Button_zonglan",
       wardrobe + "Container_zhuangbanzonglan", askForFashions, function_helper::GetFunction(kFashions)},
      {"the food of wings", PanelName::RoleInfo, wings + "Container_wupin1",
       wings + "Container_wupin1/ScaleImage_sharedxuanzhongkuang",
       [] { RoleInfoManager::Instance()->RequireEquipmentData(EquipmentType::Wing); },
       function_helper::GetFunction(kWings)},
      {"a passive skill", PanelName::PassiveSkill, "ScrollView_jinengliebiao/mask/content/item_1",
       "Container_middle/Label_txtjinengmingzi",
       [] { PlayerAvatar::Player()->skillManager->LearnedPassiveSkillListReq(); }},
      {"a group of titles", PanelName::TitlePanel, titles + "item_0", titles + "item_0/Image_weizhankai",
       [] { TitleManager::Instance()->RequestTitleBag(); }},
      {"a quest", PanelName::Task, quests + "item_1", quests + "content/Label_txtrenwumingzi",
       [] { TaskManager::Instance()->TaskListReq(); }},
      {"the level of vitality", PanelName::DailyActivity, day + "Container_waixingshengji/Button_waixingshengji",
       day + "Container_huoyuedengji", askForTheDay},
      {"the calendar", PanelName::DailyActivity, day + "Container_huodongzhouli/Button_huodongzhouli",
       day + "Container_rili", askForTheDay},
      {"a stage of the pet", PanelName::Pet, pet + "Image_sharedArrow_right", pet + "Label_txtchongwumingzi",
       [] { PetManager::Instance()->RequirePetInfo(PetType::Pet); }, PetType::Pet}};

  // One client serves all rows, so each round has to leave the screen as it found it.
  for (const LateAnswer& answer : answers) {
    SCOPED_TRACE(answer.about);
    const BasePanel& panel = game.open(answer.panel, answer.data);
    const std::string before = look(panel, answer.shown);
    game.click(panel, answer.tapped, 0.5);
    const std::string chosen = look(panel, answer.shown);
    // Without this a tap that changed nothing would go unnoticed: the comparison after the answer
    // would then hold with nothing chosen at all.
    EXPECT_NE(chosen, before);
    // The request is sent by hand, so that an answer is sure to come after the tap, however
    // quickly the panel's own one was served.
    answer.ask();
    game.run(0.5);
    EXPECT_EQ(look(panel, answer.shown), chosen);
    // DressUp and DailyActivity each stand in two rows. Left open, they would bring the choice of
    // one row into the next one's look before the tap.
    ExtensionUtil::Close(answer.panel);
    game.run(0.5);
  }
}

TEST(Choices, TheCardStaysUnderHisFingerWhileHeGainsOthers) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  const BasePanel& panel = game.open(PanelName::Handbook);
  // A handle can be tested after the card is gone, where a plain reference would dangle. It also
  // keeps to this very card: looking it up again would find a new one in its place.
  const Handle card = panel.node().below<ModuleHandbook::CardListItem>().at(0);
  for (int gained = 0; gained < 2; gained++) {  // a new stack, then one more of it
    game.server.run("give(player, 5101, 1)");
    game.run(0.5);
  }
  // The card must still exist and still be switched on; a list could fail him either way.
  EXPECT_TRUE(card && card->active());
}

// An answer fills a list again while his finger rests on a row: it is still the same row as he lifts it.
TEST(Choices, TheRowStaysUnderHisFingerWhenAnAnswerComes) {
  // page is what must be clicked before the row can be seen; it is empty where the panel opens
  // with the row in sight.
  struct Case {
    int32_t panel;
    Value data;
    std::string page, row;
    void (*ask)();
  };
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  const std::string rows = "/mask/content/item_0";
  // The pet and the fashions ask their managers for the data again, while the mall of the lottery
  // is only told by an event in the client that its goods have changed.
  for (const Case& c : {
           Case{PanelName::Pet, PetType::Pet, "Container_chongwu/Container_shengjixinxi/Button_huaxing",
                "Container_chongwuhuaxing/Container_huaxingxinxi/ScrollView_chongwuliebiao" + rows,
                [] { PetManager::Instance()->RequirePetSwitchShapeInfo(PetType::Pet); }},
           Case{PanelName::DressUp, GameData::function_helper::GetFunction(kFashions), "",
                "Container_shizhuang/Container_zhuangbanliebiao/ScrollView_zhuangban" + rows,
                [] { RoleInfoManager::Instance()->RequireDressUpData(DressUpType::Fashion); }},
           Case{PanelName::Lottery, sampleDataOf(PanelName::Lottery), "ToggleGroup_fenye/Toggle_jifenshangcheng",
                "Container_xunbaoshangcheng/ScrollView_wupinliebiao" + rows,
                [] { EventDispatcher::TriggerEvent(MallEvents::MALL_INFO_UPDATE); }},
       }) {
    const BasePanel& panel = game.open(c.panel, c.data);
    if (!c.page.empty()) game.click(panel, c.page, 0.5);
    // The row is found once, before the answer. Found again by its path afterwards, a row made
    // anew would pass for the old one.
    const Handle<const eng::Node> row = &TestInterface::part(panel, c.row);
    c.ask();
    game.run(0.5);
    EXPECT_TRUE(row && row->activeInTree()) << c.row;
    ExtensionUtil::Close(c.panel);
    game.run(0.5);
  }
}

// Who has only looked up where another food comes from, and comes back, feeds what he has.
TEST(Choices, FoodThatHeLacksIsChosenUntilHeLeaves) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Five of each food are his before a panel opens. What he taps below, Container_wupin1, is the
  // one he lacks in either view.
  game.server.run("give(player, 5161, 5) give(player, 5201, 5)");
  game.run(1);
  const std::tuple<int32_t, Value, std::string> views[]{
      {PanelName::RoleInfo, GameData::function_helper::GetFunction(kWings), "Container_zhuangbei/Container_tisheng/"},
      {PanelName::Pet, PetType::Pet, "Container_chongwu/Container_shengjixinxi/"}};
  for (const auto& [id, data, foods] : views) {
    const BasePanel& panel = game.open(id, data);
    // The frame around a food marks it as chosen. It has no text, so look tells whether it is
    // seen.
    const auto isChosen = [&](const char* food) {
      return look(panel, foods + food + "/ScaleImage_sharedxuanzhongkuang") == "seen";
    };
    game.click(panel, foods + "Container_wupin1");
    // Lacking the food doesn't undo the tap: the choice holds as long as he stays.
    EXPECT_TRUE(isChosen("Container_wupin1")) << id;
    // Opening the mall over the panel and closing it again is the whole visit. The panel below is
    // never closed, so the change of choice has to come from his return.
    game.open(PanelName::Mall);
    ExtensionUtil::Close(PanelName::Mall);
    game.run(0.5);
    // Now the choice has gone back from the second food to the first.
    EXPECT_TRUE(isChosen("Container_wupin0")) << id;
    ExtensionUtil::Close(id);
    game.run(0.5);
  }
}

// His next tap on "Activate" would pay for another one.
TEST(Choices, WhatHeHasRaisedStaysInSight) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // With one 51102 in his bag before the panel opens, the fashion shown first is settled by what
  // he has at that moment.
  game.server.run("give(player, 51102, 1)");
  game.run(1);
  const BasePanel& panel = game.open(PanelName::DressUp, GameData::function_helper::GetFunction(kFashions));
  const std::string name = "Container_shizhuang/Container_zhuangban/Container_jibenxinxi/Container_name/";
  const std::string before = look(panel, name + "Label_txtchibangmingzi");
  // The one 51102 is used up and nine 51101 come in, so a panel that chose afresh by what he owns
  // would have a reason to turn to another fashion.
  game.server.run("spend(player, 51102, 1) give(player, 51101, 9)");
  game.run(0.5);
  // The answer fills the list again, which is the moment when the choice could jump.
  RoleInfoManager::Instance()->RequireDressUpData(DressUpType::Fashion);
  game.run(0.5);
  EXPECT_EQ(look(panel, name + "Label_txtchibangmingzi"), before);
}

}  // namespace
