/*
 * Sets the stage on which skills are tried: two fighters of opposite camps, table rows written by
 * the test, and a clock it moves by hand. A test first writes rows with strike or buff, then plays
 * them with cast, which also lets time pass, and then reads life, place or log. SetUp turns the
 * hero only after half a second has run.
 */
#pragma once
#include "actor/ACTActor.h"
#include "combat/buffs/BufferManager.h"
#include "combat/skills/CombatLogicObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "Replaced.h"
#include "TestEngine.h"
#include "tests/shared/TestFight.h"

// A hero at (5, 5) who looks along z, and a foe 2 m ahead of him. Whatever a hook throws fails the test.
struct Skirmish : testing::Test {
  // Tests append their own cells, and a cell named again later replaces the earlier one. A factor
  // of 1 costs a plain target 100 of its 900 life.
  static constexpr const char* kHitsAround =
      "target_type = 1, attack_region_type = 2, attack_region_arg = '300', target_max_count = 9, dmg_rate_lvl_factors "
      "= '1', ";
  TestEngine engine;
  TestFight fight;
  const Ref<EntityMonster> hero = fight.fighter({5, 0, 5}, TestFight::kHeroes), foe = fight.fighter({5, 0, 7});
  // Taken from hero, so it has to be declared after it.
  const Ref<SkillManager> skills = hero->skillManager;

  void SetUp() override {
    run(0.5);
    hero->face(0);
  }
  void TearDown() override {
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  static void run(double seconds) { TestCrowd::run(seconds); }
  // Counts lines, so a text found twice in one line counts once.
  static int linesWith(const std::string& text) {
    LoggerHelper::Release();
    return int(std::ranges::count_if(eng::consoleLines(),
                                     [&](const auto& line) { return line.text.find(text) != std::string::npos; }));
  }
  // A skill of one action, both under this id.
  void strike(int32_t id, const std::string& action, const std::string& skill = "") {
    fight.action(id, action);
    fight.skill(id, fmt("actions = '{0}', {1}", id, skill));
  }
  void cast(int32_t id, double seconds = 0.1) {
    // A refused cast fails the test here but doesn't end it, and the time passes all the same.
    EXPECT_TRUE(skills->PlaySkill(id, 0));
    run(seconds);
  }
  void buff(int32_t id, const std::string& cells = "") { fight.tables.row("buff", id, "total_time = 60000, " + cells); }
  bool give(const Ref<EntityCreature>& creature, int32_t id) {
    return creature->bufferManager->AddBuffer(id, 0, true, false, false, 0);
  }
};
