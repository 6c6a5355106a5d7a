/*
 * Creates creatures through the fixture's crowd, lets time pass with run(), and checks what has
 * become of each entity and its model. Several tests depend on reuse: one creature is destroyed or
 * dies first, and the next one then has its model, so the order of these steps matters. The others
 * cover properties for scripts, the list of bars, dummies that are parked as records, and an NPC
 * that comes and goes with its distance.
 */
#include "combat/skills/SkillManager.h"
#include "engine/Camera.h"
#include "script/lua/Lua.h"
#include "world/ai/EntityAI.h"
#include "world/cameras/CameraManager.h"
#include "world/entities/CreatureDataManager.h"
#include "world/entities/Crowd.h"
#include "world/entities/DummyManager.h"
#include "world/entities/EntityNPC.h"

namespace {
using Monsters = Crowd;

TEST_F(Monsters, ComeBackFromThePoolAsNew) {
  // The height of 9 is dropped, since the model must stand at 0, and the 15 comes out as a scale
  // of 1.5.
  const auto wolf = crowd.monster({3, 9, 5}, 15);
  run(0.5);
  const Handle<ACTActor> model = wolf->actor();
  ASSERT_TRUE(model);
  EXPECT_EQ(model->position(), Vec3(3, 0, 5));
  wolf->ResetScale();
  EXPECT_FLOAT_EQ(model->node().localScale().x, 1.5f);
  const auto skills = wolf->skillManager;
  // It is hidden and enlarged when it goes, so the checks on the next one fail unless reuse brings
  // back visibility and a scale of 1.
  wolf->show(false);
  TessikWorld::DestroyEntity(wolf->id);
  EXPECT_EQ(shownModels(), 0u);

  const auto next = crowd.monster();
  run(0.5);
  EXPECT_EQ(next, wolf);
  EXPECT_EQ(next->skillManager, skills);
  EXPECT_EQ(next->actor(), model);
  EXPECT_TRUE(model->isVisible());
  EXPECT_EQ(model->node().localScale().x, 1);
  EXPECT_EQ(models(true), 1u);
  EXPECT_TRUE(model->node().find("projection(Clone)"));
}

TEST_F(Monsters, TakeOnlyTheModelThatTheyAskedForLast) {
  // No time passes between these, so the three go without waiting for their models; the fourth
  // must still end with exactly one shown.
  for (int i = 0; i < 3; i++) TessikWorld::DestroyEntity(crowd.monster()->id);
  const auto wolf = crowd.monster();
  run(1);
  EXPECT_TRUE(wolf->actor());
  EXPECT_EQ(shownModels(), 1u);
}

TEST_F(Monsters, LeaveTheirCorpseToWhoeverWearsItNext) {
  const auto dead = crowd.monster();
  run(0.5);
  const Handle<ACTActor> model = dead->actor();
  dead->OnDeath();
  run(1.5);
  EXPECT_FALSE(dead->actor());
  const auto next = crowd.monster();
  run(0.5);
  ASSERT_EQ(next->actor(), model);

  // Its model now belongs to the next one, so it needs another to live again, and its removal
  // mustn't take the first model away.
  dead->OnRelive();
  run(0.5);
  EXPECT_TRUE(dead->actor() && dead->actor() != model);
  TessikWorld::DestroyEntity(dead->id);
  EXPECT_EQ(next->actor(), model);
  EXPECT_EQ(shownModels(), 1u);
}

TEST_F(Monsters, HandUnknownPropertiesToTheirScript) {
  // Each setter appends its kind, the name and the value to heard, so the text below also fixes
  // the order of the calls. The bool arrives as the number 1; tostring would turn a Lua boolean
  // into "true".
  script::lua().run(R"(
    heard = ""
    LuaEntityMonster = { New = function()
      local self = { id = 0 }
      local function note(kind) return function(name, value) heard = heard .. kind .. " " .. name .. "=" .. tostring(value) .. ";" end end
      function self.S_Assign(id) self.id = id end
      self.S_SetIntergerAttrToLua, self.S_SetBoolAttrToLua, self.S_SetStringAttrToLua = note("int"), note("bool"), note("text")
      return self
    end })",
                    "test");
  const auto wolf = crowd.monster();
  set(wolf, "mood", int8_t(-5));
  set(wolf, "tame", true);
  set(wolf, "howl", "oo");
  EXPECT_EQ(script::lua().globals().get<std::string>("heard"), "int mood=-5;bool tame=1;text howl=oo;");
  EXPECT_EQ(wolf->scriptNumber("id"), wolf->id);
}

TEST_F(Monsters, ThatWereHitShowTheirBarForAWhile) {
  CreatureDataManager& bars = *CreatureDataManager::GetInstance();
  std::vector<uint32_t> ids;
  // Hitting the first one again in each round keeps it recent without moving it in the list. When
  // the 31st joins, the second has waited longest and drops out, which leaves 30.
  for (int i = 0; i < 31; i++) {
    ids.push_back(crowd.monster()->id);
    bars.AddEntityIDWithTime(ids.back());
    run(0);
    bars.AddEntityIDWithTime(ids.front());
  }
  ids.erase(ids.begin() + 1);  // the one that was hit longest ago has made room
  EXPECT_EQ(bars.GetEntityIDList()->items, ids);
}

TEST_F(Monsters, ADummyOutlivesTheHitThatKillsIt) {
  DummyManager::GetInstance()->OnPlayerEnterWorld();
  const auto dummy = crowd.dummy();
  const uint32_t id = dummy->id;
  // Whoever deals the hit may still read the entity after this call; it leaves the world only
  // later.
  dummy->OnDeath();
  EXPECT_EQ(dummy->id, id);
  run(0.1);
  EXPECT_FALSE(TessikWorld::HasEntity(id));
}

TEST_F(Monsters, ScriptsMakeTheRecordOfAParkedOneInBothWays) {
  script::lua().run(R"(
    local empty = client.DummyData()
    local full = client.DummyData(7, 101, 2, 0, 3, empty.pos, empty.rotation, -1, empty.pos, 300, 900, 4)
    assert(empty.id == 0 and full.id == 7 and full.cur_hp == 300 and full.filedcopy_refresh_id == 4))",
                    "parked");
}

TEST_F(Monsters, ParkedDummiesComeBackTwoInAFrameAsTheyWere) {
  crowd.tables.param(227, "0.1,0.2");
  crowd.dummy();
  eng::Node& camera = *eng::create("camera");
  camera.tag = "MainCamera";
  camera.add<eng::Camera>();
  CameraManager::GetInstance()->mainCamera = camera.add<TessikMainCamera>();
  camera.pos({0, 0, -10});
  DummyManager& dummies = *DummyManager::GetInstance();
  // The last two records come back first, 3 and 2, and 1 needs another call. Record 3 has a max_hp
  // and keeps its 300; record 2 has 0 there and returns with 900.
  for (uint32_t id = 1; id <= 3; id++) {
    const auto data = make<DummyData>();
    data->id = id;
    data->monster_id = 101;
    data->cur_hp = 300;
    data->max_hp = id == 3 ? 900 : 0;
    data->isOwnedByAction = id != 3;
    data->ai_id = 1123;
    data->pos = {2, 0, 2};
    data->bornPos = {5, 0, 5};
    dummies.AddToDummyDataList(data);
  }
  dummies.CreateDummies();
  EXPECT_FALSE(TessikWorld::HasEntity(1));
  EXPECT_EQ(EntityCreature::find(2)->cur_hp, 900);
  EXPECT_EQ(EntityCreature::find(3)->cur_hp, 300);
  EXPECT_TRUE(dummies.IsCreatedByBHEntitySpawnMonsterAction(2) && !dummies.IsCreatedByBHEntitySpawnMonsterAction(3));
  dummies.CreateDummies();
  EXPECT_TRUE(TessikWorld::HasEntity(1));
  run(0.5);
  EXPECT_EQ(EntityCreature::find(3)->entityAI->blackBoard->bornPosition.flat(), Vec3(5, 0, 5));
}

TEST_F(Monsters, AnNpcIsShownOnlyNearThePlayer) {
  const auto setUp = [](EntityNPC& npc) {
    npc.actorID = 2001;
    npc.isInWorld = true;
  };
  const auto npc = crowd.enter<EntityNPC>("NPC", 1, {19, 50, 0}, setUp);
  run(0.5);
  // At 19 it is shown but the player hasn't entered, at 2 both hold, and at 20 neither does.
  for (const float x : {19, 2, 20}) {
    npc->SetPosition({x, 50, 0});
    for (int i = 0; i < 26; i++) npc->Update();
    EXPECT_EQ(shownModels(), x < 20 ? 1u : 0u) << x;
    EXPECT_EQ(npc->_playerEnter, x < 3) << x;
  }
  TessikWorld::DestroyEntity(1);
  // The first NPC was last hidden at 20, so the model that is taken over must be made visible
  // again.
  const auto next = crowd.enter<EntityNPC>("NPC", 2, {2, 0, 0}, setUp);
  run(0.5);
  EXPECT_EQ(shownModels(), 1u) << "it has the model of the distant one";
  TessikWorld::DestroyEntity(2);
  EXPECT_EQ(shownModels(), 0u);
}
}  // namespace
