#pragma once
#include "core/time/TimerHeap.h"
#include "net/TessikWorld.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tests/shared/TestActors.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/entities/EntityDummy.h"
#include "world/entities/EntityMonster.h"
#include "world/scenes/GameSceneManager.h"

// For tests and benchmarks, after their engine: creatures with their models on flat ground, around a player, without a
// server and without a scene. It is map 1, a field; monster 101 is a wolf.
//   TestCrowd crowd;
//   const auto wolf = crowd.monster({3, 0, 5});
//   crowd.run(0.5);  // its model has come
class TestCrowd {
 public:
  static constexpr int32_t kSpeed = 143, kHitPoints = 345;
  TestTables tables;
  TestActors actors;
  Ref<PlayerAvatar> player;

  // `moreRows` may add attributes, which must be known before the first creature.
  explicit TestCrowd(const std::function<void(TestTables&)>& moreRows = [](TestTables&) {}) {
    addRows();
    moreRows(tables);
    GameData::battle_attrs_config_helper::InitailGlobalID2IndexArray();
    GameData::battle_attrs_config_helper::Init();
    TestActors::scenery("ground layer=Terrain +eng.Ground");
    GameSceneManager::GetInstance()->curMapID(1);
    player = makeTestPlayer();
    EntityMgr::Instance()->OnEnterScene();
  }

  // As the server would bring it into view: the properties are set before it enters the world.
  template<class T, class SetUp> Ref<T> enter(const std::string& typeName, uint32_t id, Vec3 place, SetUp setUp) {
    EntityMgr::Instance()->RegisterEntityType(typeName, typeOf<T>());
    return cast<T>(TessikWorld::CreateEntity(id, typeName, [&](const Ref<Entity>& entity) {
      entity->SetPosition(place);
      setUp(*cast<T>(entity));
    }));
  }
  Ref<EntityMonster> monster(Vec3 place = {}, uint8_t scale = 10) {
    return enter<EntityMonster>("Monster", serverId(), place, [&](EntityMonster& monster) {
      monster.monster_id(101);
      monster.scale = scale;
      monster.cur_hp = monster.max_hp = 50;
    });
  }
  Ref<EntityDummy> dummy(uint32_t monsterId = 101, Vec3 place = {}) {
    return enter<EntityDummy>("Dummy", TessikWorld::CreateEntityID(), place,
                              [&](EntityDummy& dummy) { dummy.monster_id(monsterId); });
  }
  template<class T = EntityAvatar> Ref<T> avatar(Vec3 place = {}, const std::string& typeName = "Avatar") {
    return enter<T>(typeName, serverId(), place, [](T& avatar) {
      avatar.vocation = 1;
      avatar.is_net_connected(1);
      avatar.cloth_dress_id(101);
    });
  }
  uint32_t serverId() { return ++lastServerId_; }

  // Frames of 1/30 s, with the timers; at least one.
  static void run(double seconds) {
    for (int frames = std::max(1, int(std::lround(seconds * 30))); frames > 0; frames--) {
      TestActors::run(0);
      TimerHeap::Tick();
    }
  }

 private:
  void addRows() {
    tables.row("map", 1, "space_name = 'meadow'");
    tables.row("instance", 1, "type = 1, team_type = 1, map_ids = '1'");
    tables.row("inst_type_operate", 1, "can_ride = 1");
    tables.row("battle_attrs_config", kSpeed, "name = 'speed_total', default_value = '500'");
    tables.row("battle_attrs_config", kHitPoints, "name = 'hp_dmg_cal', default_value = '0', value_type = 2");
    tables.row("monster", 101,
               "type = 1, model = 1001, model_low = 1001, hit_radius = 50, box_radius = 50, "
               "disappear_type = 1, disappear_time = 1000, monster_value_id = 1");
    tables.row("monster_value", 1, "monster_level = 3, attri_ids = '345', attri_values = '900'");
    tables.row("hero", 1, "body_radius = 40");
    tables.row("create_player", 1, "vocation = 1, cloth = { 101, 102 }, weapon = 111");
    for (const int32_t fashion : {101, 102, 111})
      tables.row("fashion", fashion,
                 fmt("model = '{0}', height = 180, radius = 40, combat_controller = 'hero.controller'", fashion));
    tables.row("pet", 2, "type = 2, model = { { 1 }, { 501 } }, box = { 100, 160, 200 }");
    const std::pair<int32_t, const char*> params[] = {{1026, "1500"},   {1030, "1"},   {1131, "0"}, {1134, "500"},
                                                      {1139, "901:50"}, {1219, "902"}, {1154, "3"}, {1173, "0"}};
    for (const auto& [id, value] : params) tables.param(id, value);
  }

  uint32_t lastServerId_ = 0x1000000;
};
