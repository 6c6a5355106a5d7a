/*
 * Fires bullets described by table rows and records which skills they cast, and at whom. The skill
 * call is replaced, so nothing is really cast and the record is the result. A bullet of the client
 * hits, casts and ends by itself, whereas the server's kind just moves until it is destroyed.
 */
#include "actor/effects/ACTVisualFXManager.h"
#include "combat/bullets/EntityBulletClient.h"
#include "combat/skills/SkillManager.h"
#include "core/Global.h"
#include "Replaced.h"
#include "TestEngine.h"
#include "tests/shared/TestCrowd.h"
#include "world/entities/EntityNPC.h"

namespace {

struct Bullets : testing::Test {
  // Must equal the spell ids written into the row in shoot.
  static constexpr int32_t kHitSkill = 7, kEndSkill = 8;
  using Casts = std::vector<std::pair<int32_t, uint32_t>>;  // the skill, and who was hit
  // Members go in reverse order, so the replaced call, which writes to casts, is undone before
  // casts, crowd and engine are gone.
  TestEngine engine;
  TestCrowd crowd;
  const Ref<EntityMonster> caster = crowd.monster({5, 0, 5});
  Casts casts;
  Replaced skills{typeOf<SkillManager>(), "PlaySkill", Replaced::Answer{[this](std::span<const Value> a) {
                    casts.emplace_back(a[1].to<int32_t>(), a[3].to<uint32_t>());
                    return true;
                  }}};
  int32_t rows = 0;

  void TearDown() override {
    // An exception that ends up in the console would otherwise go unnoticed.
    for (const auto& line : eng::consoleLines()) EXPECT_NE(line.kind, eng::LineKind::Exception) << line.text;
  }
  // From 10, 10 eastward at 10 m a second, for one second.
  template<class T = EntityBulletClient> Ref<T> shoot(const std::string& cells, uint64_t lateMs = 0) {
    // Each shot gets a row of its own. The test's cells follow the defaults and override them, as
    // "horizontal_speed = 0" does.
    crowd.tables.row("bullet", ++rows,
                     "type = 1, horizontal_speed = 1000, duration = 1000, collision_args = { 50 }, "
                     "collision_spell_id = 7, end_spell_id = 8, " +
                         cells);
    Global::serverTimeStamp(1'000'000);
    return crowd.enter<T>(std::string(typeOf<T>().shortName()), crowd.serverId(), {}, [&](T& bullet) {
      bullet.bullet_cfg_id = rows;
      bullet.caster_id = caster->id;
      // An earlier tick makes the bullet start part way along its flight.
      bullet.create_tick = Global::serverTimeStamp() - lateMs;
      bullet.org_x = bullet.org_y = 1000;
      // Counted in steps of two degrees: 45 is 90 degrees, which is east.
      bullet.org_face = 45;
    });
  }
};

TEST_F(Bullets, OneThatHitsNobodyCastsItsEndSkillOnceAndGoes) {
  const auto bullet =
      shoot("vertical_offset = 100, horizontal_acceleration = 800, horizontal_acceleration_angle = 90", 300);
  const uint32_t id = bullet->id;
  crowd.run(0.2);
  // 0.3 s late plus 0.2 s run is half a second: 10 + 10 * 0.5 = 15 eastward, and 8 * 0.5² / 2 = 1
  // m sideways, from z = 10 to 9.
  EXPECT_LT(bullet->position().distance({15, 1, 9}), 0.4) << toText(bullet->position());
  EXPECT_EQ(bullet->GetTransform()->pos(), bullet->position());
  const Handle<eng::Node> model = bullet->GetTransform();
  crowd.run(0.8);
  EXPECT_EQ(casts, (Casts{{kEndSkill, 0}}));
  EXPECT_FALSE(TessikWorld::HasEntity(id));
  EXPECT_FALSE(model->activeInTree());
}

TEST_F(Bullets, OneThatStandsStillKeepsItsFacingWhenItsModelArrives) {
  const auto bullet = shoot("horizontal_speed = 0");
  crowd.run(0.5);
  // Without speed the facing can't come from the movement, only from the row's shot.
  EXPECT_LT(bullet->GetTransform()->forward().angle(Vec3::right), 1);
}

TEST_F(Bullets, EachLivingCreatureIsHitOnceWithinTheBudget) {
  Casts wanted;
  for (const float x : {12.f, 16.f, 16.f, 16.f}) wanted.emplace_back(kHitSkill, crowd.monster({x, 0, 10})->id);
  crowd.enter<EntityNPC>("NPC", crowd.serverId(), {14, 0, 10}, [](EntityNPC& npc) { npc.hitRadius = 1; });
  crowd.run(1);
  // A count of 0 sets no limit. The NPC in the path is spared, and after a hit the end skill is
  // not cast.
  shoot("collision_count = 0");
  crowd.run(1.5);
  EXPECT_EQ(std::exchange(casts, {}), wanted);

  const uint32_t id = shoot("collision_count = 3")->id;
  crowd.run(0.8);
  EXPECT_EQ(casts.size(), 3u);
  // The third hit uses up the budget, so the bullet goes before its second is over.
  EXPECT_FALSE(TessikWorld::HasEntity(id));
}

TEST_F(Bullets, BadRowsHitNobody) {
  crowd.monster({10, 0, 10});
  crowd.run(1);
  // An unknown type doesn't even cast the end skill; the other rows fly their course and hit
  // nobody.
  const std::pair<const char*, Casts> cases[] = {{"type = 9", {}},
                                                 {"collision_type = 4", {{kEndSkill, 0}}},
                                                 {"collision_args = {}", {{kEndSkill, 0}}},
                                                 {"target_type = 1", {{kEndSkill, 0}}}};
  for (const auto& [cells, wanted] : cases) {
    const uint32_t id = shoot(cells)->id;
    crowd.run(1.5);
    EXPECT_EQ(std::exchange(casts, {}), wanted) << cells;
    EXPECT_FALSE(TessikWorld::HasEntity(id)) << cells;
  }
}

TEST_F(Bullets, TheServersOwnFlyOnAndAFollowerOutlivesItsCaster) {
  const auto flying = shoot<EntityBulletServer>(""), following = shoot<EntityBulletServer>("type = 2");
  crowd.run(2);
  // Twice its duration has passed: 10 + 10 * 2 = 30.
  EXPECT_NEAR(flying->position().x, 30, 0.5);
  TessikWorld::DestroyEntity(caster->id);
  crowd.run(0.5);
  // The start of 10, 10 counts from the caster at 5, 5, and the place is kept once he is gone.
  EXPECT_LT(following->position().distance({15, 0, 15}), 0.01);
  EXPECT_TRUE(casts.empty());
}

TEST_F(Bullets, TheEffectOfItsAbsorptionOutlivesIt) {
  const auto bullet = shoot<EntityBulletServer>("remove_fx = { 1 }");
  crowd.run(0.5);
  const Vec3 place = bullet->position();
  // Must be set before the destruction, which is when the effect is left behind.
  bullet->beAbsorbed = true;
  TessikWorld::DestroyEntity(bullet->id);
  crowd.run(0.2);
  const auto effects = ACTVisualFXManager::GetInstance()->visualFXList();
  ASSERT_EQ(effects.size(), 1u);
  EXPECT_TRUE(effects[0]->instance()->activeInTree());
  EXPECT_LT(effects[0]->instance()->pos().distance(place), 0.01);
}

}  // namespace
