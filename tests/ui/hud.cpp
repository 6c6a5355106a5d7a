#include "combat/skills/CombatSystemTools.h"
#include "core/ExtensionUtil.h"
#include "engine/Camera.h"
#include "events/BattleUIEvents.h"
#include "events/MainUIEvents.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "ui/hud/bars/targetPanels.h"
#include "ui/hud/main/MainUIPanel.h"
#include "ui/hud/notices/SystemNoticeDisplayer.h"
#include "ui/hud/numbers/DamageManager.h"
#include "ui/hud/numbers/glyphs.h"
#include "ui/hud/numbers/HPPanel.h"
#include "ui/hud/numbers/PerformaceManager.h"
#include "ui/panels/PanelManager.h"
#include "world/player/PlayerAvatar.h"

namespace {

TEST(Hud, AHitIsWrittenAsItsWordAndItsDigits) {
  const struct {
    int64_t change;
    int32_t type;
    std::string text;
    float width;
  } cases[]{{-1205, AttackTypeNew::ATTACK_CRITICAL, "+2316", 182},
            {0, AttackTypeNew::ATTACK_MISS, "&", 141},
            {0, AttackTypeNew::ATTACK_NORMAL, "", 0},
            {-10, AttackTypeNew::ATTACK_NORMAL, "uv", 42},
            {35, AttackTypeNew::ADD_HP, ".US", 83},
            {-9, AttackTypeNew::ATTACK_SMASH_CRITICAL, "-E", 140},
            {-5, 77, "", 0}};
  for (const auto& hit : cases) {
    EXPECT_EQ(hud::lineOfHit(hit.change, hit.type).text, hit.text);
    EXPECT_EQ(hud::lineOfHit(hit.change, hit.type).width, hit.width);
  }
  EXPECT_EQ(hud::lineOfHit(INT64_MIN, AttackTypeNew::ATTACK_NORMAL).text.size(), 19u);
}

template<class Part> Part& partOfHud(int32_t panel, const char* path) {
  return *Handle(Handle(PanelManager::Instance()->GetPanel(panel)->node().find(path))->get<Part>());
}

void checkCoolDown(PracticeClient& game) {
  auto& mask = partOfHud<eng::Image>(PanelName::MainUIField,
                                     "Container_jineng/Container_jinengda1/Container_cd/Image_CDzhezhao");
  auto& seconds = *mask.node().parent()->find("Label_txtcdshijian")->get<eng::Text>();
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, 2, 5000.f);
  game.run(1.2);
  EXPECT_EQ(seconds.text(), "4");
  EventDispatcher::TriggerEvent(BattleUIEvents::SKILL_COOL_DOWN, 2, 2000.f);
  game.run(0.1);
  EXPECT_NEAR(mask.amount(), 0.38, 0.02) << "the longer one stays the whole circle";
  game.run(2);
  EXPECT_EQ(seconds.text(), "");
  EXPECT_EQ(mask.amount(), 0);
}

void checkFloodOfNumbers(PracticeClient& game) {
  DamageManager& numbers = *DamageManager::Instance();
  const eng::Node& camera = eng::mainCamera()->node();
  numbers.CreateDamageNumber(camera.pos() - camera.forward() * 30, 5, AttackTypeNew::ADD_HP, true);
  EXPECT_FALSE(numbers._damageList.at(0)->startAni) << "it is behind the camera";
  for (int round = 0; round < 2; round++) {
    for (int i = 0; i < 500; i++)
      PerformaceManager::Instance()->CreateDamageNumber(PlayerAvatar::Player()->GetPosition(), -i,
                                                        AttackTypeNew::ATTACK_SELF_NORMAL, true);
    game.run(0.4);
    EXPECT_GT(numbers._damageList.size(), 9u);
    EXPECT_TRUE(game.until([&] { return numbers._damageList.empty(); }, 3));
  }
  const auto made = PanelManager::Instance()->GetPanel(PanelName::HPPanel)->node().below<ModuleMainUI::DamageGridNew>();
  EXPECT_LE(std::ssize(made), numbers.maxCount);
}

void checkGainsOfExperience(PracticeClient& game) {
  auto rising = [] {
    auto lines = PanelManager::Instance()->GetPanel(PanelName::HPPanel)->node().below<ModuleMainUI::ExpMove>();
    std::erase_if(lines, [](auto* line) { return line->move_phase != ModuleMainUI::MOVE_PHASE::MOVING; });
    return lines;
  };
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(0), uint64_t(800));
  EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(800), uint64_t(700));
  EXPECT_TRUE(rising().empty());
  for (int i = 0; i < 100; i++) EventDispatcher::TriggerEvent(MainUIEvents::REFRESH_EXP, uint64_t(1), uint64_t(1235));
  ASSERT_EQ(rising().size(), 1u);
  EXPECT_TRUE(rising()[0]->node().get<eng::Text>()->text().starts_with(".$WVUT"));
  game.run(0.5);
  EXPECT_EQ(rising().size(), 2u);
  EXPECT_TRUE(game.until([&] { return rising().empty(); }, 10)) << "only 21 may wait";
}

void checkLayersOfBoss(PracticeClient& game) {
  const Ref<EntityCreature> wolf = cast<EntityCreature>(TessikWorld::MonsterEntities()->begin()->value);
  wolf->max_hp = wolf->cur_hp = 1000;
  ExtensionUtil::Show(PanelName::BossHp, make<List<Value>>(std::vector<Value>{wolf->id, 10}));
  ASSERT_TRUE(game.until([] { return PanelManager::Instance()->IsPanelShowing(PanelName::BossHp); }));
  const struct {
    int64_t hp;
    std::string left, colour;
    float fill, trail;
  } steps[]{{950, "10X", "Z", 0.5f, 1}, {920, "10X", "Z", 0.2f, 0.5f}, {899, "9X", "B", 0.99f, 1},
            {50, "1X", "R", 0.5f, 1},   {-7, "1X", "R", 0, 0.5f},      {INT64_MAX, "10X", "Z", 1, 1}};
  for (const auto& step : steps) {
    TessikWorld::SynEntityAttr(wolf, "cur_hp", step.hp);
    const auto& top = partOfHud<eng::Image>(
        PanelName::BossHp, ("Container_container/Container_up/Image_bossxuetiao" + step.colour).c_str());
    EXPECT_EQ(partOfHud<eng::Text>(PanelName::BossHp, "Container_container/Label_txtxuetiaoshu").text(), step.left);
    EXPECT_NEAR(top.amount() * top.alpha(), step.fill, 1e-4);
    EXPECT_NEAR(partOfHud<eng::Image>(PanelName::BossHp, "Container_container/Image_bossxuetiaohui").amount(),
                step.trail, 1e-4);
  }
  ExtensionUtil::Close(PanelName::BossHp);
}

void checkLowHealth() {
  const eng::Node& red = partOfHud<eng::Image>(PanelName::MainBattleUI, "ScaleImage_littlehp").node();
  const std::tuple<int64_t, int64_t, bool> cases[]{
      {200, 1000, true}, {201, 1000, false}, {0, 0, false}, {900, 1000, false}};
  for (const auto& [hp, most, warns] : cases) {
    PlayerAvatar::Player()->max_hp = most;
    TessikWorld::SynEntityAttr(PlayerAvatar::Player(), "cur_hp", hp);
    EXPECT_EQ(red.activeSelf(), warns) << hp << " of " << most;
  }
}

void checkOrderOfNotices(PracticeClient& game) {
  auto& view = partOfHud<ModuleMainUI::RedWarningView>(
      PanelName::BattleElement, "Container_battleElement/Container_notice/Container_middleCenter/Container_jineng");
  auto announce = [](int32_t text, int32_t priority, bool preempts) {
    const auto notice = make<SystemNoticeDisplayData>();
    notice->type = 1;
    notice->content = text;
    notice->time = 1000;
    notice->priority = priority;
    notice->is_preemption = preempts;
    EventDispatcher::TriggerEvent(TessikEngine::Events::Event<Ref<SystemNoticeData>>("BattleUIEvents_ShowInfomation"),
                                  notice);
  };
  auto shownAfter = [&](double seconds) {
    game.run(seconds);
    return view.Visible() ? view.node().find("Label_txtJineng")->get<eng::Text>()->text() : "";
  };
  announce(10, 5, false);
  announce(11, 3, false);
  announce(53004, 8, false);
  EXPECT_EQ(shownAfter(0.3), "Cancel");
  EXPECT_EQ(shownAfter(1), "OK");
  announce(53002, 2, true);
  EXPECT_EQ(shownAfter(0.2), "Leave");
  EXPECT_EQ(shownAfter(1.4), "") << "the one that waited is thrown out";
}

// One client for all, as entering the world takes most of the time.
TEST(Hud, ShowsWhatHappensInTheWorld) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  ASSERT_TRUE(game.until([] { return ModuleMainUI::HPPanel::isInitialed && PlayerAvatar::Player()->actor(); }));
  game.run(1);
  checkCoolDown(game);
  checkFloodOfNumbers(game);
  checkGainsOfExperience(game);
  checkLayersOfBoss(game);
  checkLowHealth();
  checkOrderOfNotices(game);
}

}  // namespace
