/*
 * Plays against a practice server with a real player, and puts drops, loot, traps and portals
 * beside him. Things are created directly on the client, given their fields during creation, and
 * then followed while the game runs. What they ask of the server is read from the recorded events,
 * what they show from the nodes in the scene. Several tests hold on to a model's node, to see what
 * becomes of it after its entity is destroyed.
 */
#include "actor/ACTActor.h"
#include "combat/drops/ActorDropItem.h"
#include "combat/drops/EntityDeathDropItem.h"
#include "combat/drops/EntityDropItemClient.h"
#include "combat/drops/EntityDropItemServer.h"
#include "combat/portals/portals.h"
#include "combat/traps/EntityTrapItem.h"
#include "combat/traps/TrapFxManager.h"
#include "engine/world/Renderer.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "net/TessikWorld.h"
#include "PracticeClient.h"
#include "Replaced.h"
#include "world/ai/aiKinds.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace {

struct Things : testing::Test {
  PracticeClient game;
  Ref<PlayerAvatar> player;

  void SetUp() override {
    ASSERT_TRUE(game.play("lib/enter"));
    player = PlayerAvatar::Player();
    // Everything is placed relative to the player, so he must be in the scene and have his actor
    // first.
    ASSERT_TRUE(game.until([&] { return player->isInSpace && player->actor(); }));
    // The server's own drops would spoil the counting of models and picks. The half second
    // afterwards lets the removal reach the client.
    game.server.run("for _, drop in ipairs(entities(1, 'DropItem')) do drop:remove() end");
    game.run(0.5);
  }
  // Position and fields are set inside the creation callback, so they are in place before
  // CreateEntity returns.
  template<class T, class SetUp> Ref<T> put(const std::string& kind, Vec3 fromPlayer, SetUp setUp) {
    return cast<T>(TessikWorld::CreateEntity(kind, [&](const Ref<Entity>& entity) {
      entity->SetPosition(player->position() + fromPlayer);
      setUp(*cast<T>(entity));
    }));
  }
  template<class T> Ref<T> drop(const std::string& kind, Vec3 fromPlayer) {
    return put<T>(kind, fromPlayer, [](T& item) { item.type_id(7); });
  }
  static size_t modelsInSight() {
    // A set, because one model may have several renderers. Renderers that belong to no drop give a
    // null, which is taken out before counting.
    std::set<const ActorDropItem*> models;
    for (const auto& renderer : eng::activeRenderers()) models.insert(renderer->node().above<ActorDropItem>());
    models.erase(nullptr);
    return models.size();
  }
  // Compares only the beginning of an event, so a name alone counts calls with whatever arguments.
  int heard(const std::string& call) const {
    return int(std::ranges::count_if(game.events(),
                                     [&](const std::string& event) { return event.starts_with("call " + call); }));
  }
};

TEST_F(Things, OnlyOneWithTheRightPicksAServersDrop) {
  const auto item = drop<EntityDropItemServer>("DropItem", {5, 0, 0});
  struct Case {
    uint8_t rule;
    uint32_t owner, busy;
    bool may;
  };
  const uint32_t me = player->id;
  // Rule 0 lets anybody pick, 1 the owner, 2 refuses a stranger and 3 even the owner. If somebody
  // else is busy with the item it is closed, but one's own picking doesn't shut one out.
  for (const Case& c : {Case{0, 9, 0, true},
                        {1, me, 0, true},
                        {2, 9, 0, false},
                        {3, me, 0, false},
                        {0, 0, 9, false},
                        {0, 0, me, true}}) {
    item->pickup_type = c.rule;
    item->owner_id_2 = c.owner;
    item->picking_eid = c.busy;
    EXPECT_EQ(item->CanBePicked(me, false), c.may) << int(c.rule) << " " << c.owner << " " << c.busy;
  }
  EXPECT_FALSE(item->BePicked(me));  // his bar runs already
  // The last case left the player himself as the one who is picking, and that has to be cleared
  // for a new attempt.
  item->picking_eid = 0;
  // The id must be that of a player; the item's own is refused.
  EXPECT_FALSE(item->BePicked(item->id));
  item->read_bar_time = 500;
  EXPECT_TRUE(item->BePicked(me));
  game.run(0.2);
  EXPECT_EQ(heard("picking_server_item_req"), 1);
  // Only 200 of the 500 milliseconds of the bar have passed, so the start has been reported but
  // not yet the picking itself.
  EXPECT_EQ(heard("pickup_item_req"), 0);
}

// Else the automatic fight would wait for it for ever.
TEST_F(Things, TheAutomaticFightFetchesOnlyWhatItCanLock) {
  const auto ai = cast<EntityPlayerAI>(player->entityAI);
  const auto item = drop<EntityDropItemServer>("DropItem", {35, 0, 0});
  // 35 m is inside the search range of 50 but too far to lock, so the search must answer no.
  EXPECT_FALSE(ai->ProcSearchDropItem(50, make<List<int32_t>>()));
  item->SetPosition(player->position() + Vec3(5, 0, 0));
  player->SetLockDropItemId(item->id, false);  // as a tap does
  EXPECT_FALSE(player->has_lock_item);
  // The item is already noted from the tap, though without a lock. The search must still turn that
  // into a real lock.
  EXPECT_TRUE(ai->ProcSearchDropItem(50, make<List<int32_t>>()));
  EXPECT_TRUE(player->has_lock_item);
}

TEST_F(Things, NoModelStaysBehind) {
  TessikWorld::DestroyEntity(drop<EntityDropItemServer>("DropItem", {5, 0, 0})->id);  // while it loads
  const auto reused = drop<EntityDropItemServer>("DropItem", {6, 0, 0});
  game.run(1);
  // The first drop was destroyed before any time ran, so its late model must not appear beside the
  // second.
  EXPECT_EQ(modelsInSight(), 1u);
  const Handle<eng::Node> model = reused->GetTransform();
  // Counted once the model has loaded, as the base for the two counts below.
  const int parts = model->childCount();
  reused->AddLockEffect();
  game.run(0.5);
  EXPECT_EQ(model->childCount(), parts + 1);

  reused->RecievePickResp(4711);  // somebody out of sight
  TessikWorld::DestroyEntity(reused->id);
  game.run(0.1);
  EXPECT_EQ(modelsInSight(), 0u);
  // The node outlives the entity, so anything left hanging on it would still be there.
  EXPECT_EQ(model->childCount(), parts - 1);  // neither mark nor glow
}

TEST_F(Things, ClientDropsShowWhenNearAndAllAtHisFeetArePickedInOnePass) {
  const auto far = drop<EntityDropItemClient>("DropItemClient", {20.1f, 0, 0});
  game.run(0.5);
  EXPECT_FALSE(far->IsLoaded());
  // Nearness is measured along each axis: 19.9 both ways is about 28 m in a straight line and
  // still loads, while 20.1 along one axis does not.
  far->SetPosition(player->position() + Vec3(19.9f, 0, 19.9f));
  game.run(0.5);
  EXPECT_TRUE(far->IsLoaded());

  for (int i = 0; i < 3; i++) drop<EntityDropItemClient>("DropItemClient", {0.2f, 0, 0});
  GameSceneManager::GetInstance()->CheckDropItem();
  // All three leave the list during a single call, so the pass has to cope with a list that
  // shrinks under it. Only the far one remains.
  EXPECT_EQ(EntityMgr::Instance()->dropItemIdList()->items, std::vector{far->id});
  game.run(0.5);
  EXPECT_EQ(heard("pick_client_drop_req 7"), 3);
}

TEST_F(Things, LootIsThrownFliesToHimAndTellsTheMapWhichItWas) {
  std::string told;
  EventDispatcher::AddEventListener(SpaceActionEvents::SpaceActionEvents_Cond,
                                    [&](int32_t, const std::string& which) { told = which; });
  const auto loot = put<EntityDeathDropItem>("ClientDropItem", {6, 0, 0}, [&](EntityDeathDropItem& item) {
    item.type_id(7);
    item.belongAvatar = player->id;
    item.pickDelayTime = 2;
  });
  const std::string wanted = toText(loot->id) + ":7";
  ASSERT_TRUE(game.until([&] { return loot->IsLoaded(); }));
  const Handle<eng::Node> model = loot->GetTransform();
  const Vec3 origin = loot->position();
  float height = 0, highest = 0, thrown = 0, nearest = 99;
  // Height and throw are overwritten on each pass and end with their values at the moment of the
  // message, while the peak is kept. So the message has to come when the loot lies on the ground,
  // 0.9 to 2.6 m from where it began.
  ASSERT_TRUE(game.until([&] {
    height = model->pos().y - player->position().y;
    highest = std::max(highest, height);
    thrown = (model->pos() - origin).flat().length();
    return !told.empty();
  }));
  EXPECT_EQ(told, wanted);
  EXPECT_NEAR(highest, 2.5, 0.05);
  EXPECT_NEAR(height, 0, 0.01) << "it lies on the ground";
  EXPECT_TRUE(thrown > 0.9 && thrown < 2.6) << thrown;
  ASSERT_TRUE(game.until([&] {
    // Measured only while the model is active, because its place no longer counts once it has
    // vanished.
    if (model->activeInTree()) nearest = (model->pos() - player->position()).flat().length();
    return !model->activeInTree();
  }));
  EXPECT_LT(nearest, 0.1);
}

TEST_F(Things, ATrapTakesItsModelsAndEffectsAlong) {
  const auto trap = put<EntityTrapItem>("Trap", {8, 0, 0}, [](EntityTrapItem& item) { item.trap_cfg_id = 1; });
  trap->ChangeModel();  // waits for the first
  std::vector<Handle<eng::Node>> models;
  // No time has run since the trap was created, so the first load is noted as well as the second.
  Replaced noted(typeOf<EntityTrapItem>(), "OnModelLoaded", [&](auto) { models.push_back(trap->model); });
  trap->trapFxManager->PlayVisibleFx(1, {3, 0, 4});
  ASSERT_TRUE(game.until([&] { return models.size() == 2 && TrapFxManager::TrapFxGo()->childCount() == 1; }));
  EXPECT_EQ(TrapFxManager::TrapFxGo()->child(0)->pos(), Vec3(3, 0, 4));
  trap->trapFxManager->PlayVisibleFx(999, {});
  // Asked for right before the destruction, with no time in between, so an effect still on its way
  // must not turn up afterwards.
  trap->trapFxManager->PlayVisibleFx(2, {});
  TessikWorld::DestroyEntity(trap->id);
  game.run(0.5);
  EXPECT_EQ(TrapFxManager::TrapFxGo()->childCount(), 0);
  for (const auto& model : models) EXPECT_FALSE(model->activeInTree());
}

TEST_F(Things, APersonalPortalShowsToItsOwnerAlone) {
  // Gives all portals the same model, whatever their configuration says.
  Replaced paths(typeOf<EntityPortal>(), "GetResourcePaths",
                 Replaced::Answer{[](auto) { return std::vector<std::string>{"things/portal.prefab"}; }});
  const auto portalOf = [&](uint64_t owner) {
    return put<EntityPortal>("Portal", {5, 9, 0}, [&](EntityPortal& portal) { portal.owner_dbid = owner; });
  };
  const auto own = portalOf(player->dbid()), foreign = portalOf(player->dbid() + 1);
  game.run(0.5);
  EXPECT_FALSE(foreign->GetTransform());
  const Handle<eng::Node> model = own->GetTransform();
  // The portal was put 9 m above the player, and its model is brought down to the ground.
  EXPECT_NEAR(model->pos().y, 0, 0.01);
  EXPECT_TRUE(model->find("trigger"));
  TessikWorld::DestroyEntity(own->id);
  game.run(0.1);
  // The handle turns false because the node itself is destroyed, unlike a drop's model, which is
  // only switched off.
  EXPECT_FALSE(model);
}

}  // namespace
