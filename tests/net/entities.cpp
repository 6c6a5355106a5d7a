/*
 * Sends server packets through Pluto to EntityMgr and checks what becomes of the entities:
 * creation, attributes, movement, calls, reuse and removal. Test classes registered for the entity
 * types write what happens to them into one shared string, which the tests read and empty step by
 * step. Later tests work on Entity directly, for the guard against repeated requests and its link
 * to the heartbeat, and on the listeners of EntityPropertyManager.
 */
#include <gtest/gtest.h>

#include "core/LuaTable.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/Method.h"
#include "net/arrivals.h"
#include "net/entities/EntityPropertyManager.h"
#include "net/paid.h"
#include "Replaced.h"
#include "World.h"

using namespace TessikEngine::RPC;

// Outlives the single test, so Crowd empties it at the start.
static std::string events;

// Attributes with a field, cur_hp and name, are stored there without an event. The others, such as
// mood, reach SetAttrToLua().
struct SeenCreature : Entity {
  CLASS(SeenCreature, Entity);
  FIELD(0, int64_t, cur_hp);
  FIELD(0, std::string, name);
  void SetAttrToLua(const std::string& attrName, const Value& value) override {
    events += attrName + "=" + toText(value) + " ";
    // Stands for an entity that refuses a value; the type must match too, so an int 13 elsewhere
    // wouldn't be meant.
    if (value == Value(uint8_t(13))) throw Error("no such mood");
  }
  void OnEnterWorld() override {
    Entity::OnEnterWorld();
    events += "world ";
  }
  void OnEnterSpace() override {
    Entity::OnEnterSpace();
    events += "space ";
  }
  void OnLeaveWorld() override {
    Entity::OnLeaveWorld();
    events += "left ";
    EntityMgr::Instance()->DestroyEntity(id);  // once more: nothing
  }
  void Reuse() override { events += "again "; }
};
// The definitions write on_arena_resp and Kick, so methods are found whatever the letter case.
// Lost is defined there but has no method here, on purpose for the test of calls.
struct OwnHero : SeenCreature {
  CLASS(OwnHero, SeenCreature);
  void On_Arena_Resp(int32_t action, uint32_t error, const Bytes& data) {
    SCRIPTED(On_Arena_Resp, action, error, data);
    events += "arena " + toText(action) + " " + toText(error) + " " + std::string(data.view()) + " ";
  }
  void kick() {
    SCRIPTED(kick);
    throw Error("kicked");
  }
  // Takes a signed number, so that an unsigned one of the same width doesn't fit.
  void spell(int16_t id) { SCRIPTED(spell, id); }
};
DESCRIBE(SeenCreature, OwnHero)

namespace {
struct Crowd : World {
  Crowd() {
    events.clear();
    mgr = EntityMgr::Instance();
    // The first registration of a name wins. Avatar is the type of other players, PlayerAvatar
    // that of the client's own.
    mgr->RegisterEntityType("Monster", typeOf<SeenCreature>());
    mgr->RegisterEntityType("Monster", typeOf<OwnHero>());  // too late
    mgr->RegisterEntityType("Avatar", typeOf<SeenCreature>());
    mgr->RegisterEntityType("PlayerAvatar", typeOf<OwnHero>());
    mgr->RegisterEntityType("Account", typeOf<Entity>());
  }
  // A monster comes into view.
  static Packet monster(uint32_t id) {
    // Type, id, then x and z in hundredths: 12345 and 678 become 123.45 and 6.78, with height 0.
    // Attributes may be added behind.
    return Packet(9).add(uint16_t(1)).add(id).add(uint16_t(12345)).add(uint16_t(678));
  }
  // Makes the entity the client's own; 77 is its dbid.
  static void attach(uint16_t type, uint32_t id) { receive(Packet(3).add("key").add(type).add(id).add(uint64_t(77))); }
  // Empties the record as it returns it, so each check sees only what has happened since the last
  // one.
  static std::string heard() { return std::exchange(events, ""); }
  EntityMgr* mgr;
};
constexpr uint32_t kFirst = 0x1000000;  // of the server's ids
}  // namespace

TEST(Entities, ComeChangeMoveAndGo) {
  Crowd crowd;
  // Pairs of property number and value follow. The private secret is not passed on, but its text
  // has to be read over, or mood behind it would start at the wrong byte.
  crowd.receive(
      crowd.monster(kFirst).add(uint16_t(0)).add(-5).add(uint16_t(1)).add("hidden").add(uint16_t(4)).add(uint8_t(3)));
  // Attributes are set before the entity enters the world.
  EXPECT_EQ(crowd.heard(), "mood=3 world ");
  const auto monster = cast<SeenCreature>(crowd.mgr->GetEntity(kFirst));
  ASSERT_TRUE(monster);
  EXPECT_EQ(monster->cur_hp, -5);
  EXPECT_EQ(monster->position(), Vec3(123.45f, 0, 6.78f));
  EXPECT_EQ(crowd.mgr->entityMonsterIdList()->items, std::vector{kFirst});
  EXPECT_EQ(crowd.mgr->GetCreatureEntitys()->size(), 1u);

  // Entities that came before the scene enter the space now; the record shows it further down.
  // Later ones do so on arrival.
  crowd.mgr->OnEnterScene();
  monster->SetPositionY(5);
  // The packet has x and z only, so the height of 5 set before must remain.
  crowd.receive(Packet(12).add(kFirst).add(uint16_t(100)).add(uint16_t(200)).add(0u));
  EXPECT_EQ(monster->position(), Vec3(1, 5, 2));
  monster->ignore_teleport = true;
  // Would move the monster to (9, 9) if ignore_teleport weren't set.
  crowd.receive(Packet(19).add(kFirst).add(uint16_t(900)).add(uint16_t(900)));
  EXPECT_EQ(monster->position(), Vec3(1, 5, 2));
  crowd.receive(Packet(11).add(kFirst).add(uint16_t(2)).add("Orc"));
  EXPECT_EQ(monster->name, "Orc");
  EXPECT_EQ(crowd.heard(), "space ");

  crowd.receive(crowd.monster(kFirst));  // again: it is there already
  EXPECT_EQ(crowd.heard(), "");
  crowd.receive(Packet(15).add(kFirst));
  EXPECT_EQ(crowd.heard(), "left ");
  EXPECT_FALSE(crowd.mgr->HasEntity(kFirst));
  EXPECT_TRUE(crowd.mgr->entityMonsterIdList()->items.empty());
  // The object that has just left is used again under the new id, with Reuse() called first. The
  // next monster finds none free and gets an object of its own.
  crowd.receive(crowd.monster(kFirst + 1));
  EXPECT_EQ(crowd.heard(), "again world space ");
  EXPECT_EQ(crowd.mgr->GetEntity(kFirst + 1), monster);
  crowd.receive(crowd.monster(kFirst + 2));
  EXPECT_FALSE(crowd.mgr->GetEntity(kFirst + 2) == monster);
}

TEST(Entities, DamagedAttributesCostOnlyWhatFollows) {
  Crowd crowd;
  // Each tail follows a correct cur_hp: an unknown number (0x63 is 99), a property without type,
  // and a string whose length exceeds the packet. What was read before must hold, though the rest
  // can't be read.
  for (auto& [tail, line] :
       std::map<std::string, const char*>{{std::string("\x63\0rest", 6), "99==False"},
                                          {std::string("\3\0rest", 6), "prop Set Error::3--untyped,it has no type"},
                                          {std::string("\2\0\xff\xff"
                                                       "ab",
                                                       6),
                                           "prop Set Error::2--name,"}}) {
    eng::clearConsole();
    crowd.receive(crowd.monster(kFirst).add(uint16_t(0)).add(9).raw(tail));
    EXPECT_EQ(cast<SeenCreature>(crowd.mgr->GetEntity(kFirst))->cur_hp, 9);
    EXPECT_TRUE(eng::consoleHas(line)) << line;
    // Needed for the next round, since an arrival with a known id is ignored.
    crowd.mgr->DestroyEntity(kFirst);
  }
  // One that its entity refuses costs only itself.
  crowd.receive(crowd.monster(kFirst).add(uint16_t(4)).add(uint8_t(13)).add(uint16_t(0)).add(7));
  EXPECT_EQ(cast<SeenCreature>(crowd.mgr->GetEntity(kFirst))->cur_hp, 7);
  EXPECT_TRUE(crowd.mgr->GetEntity(kFirst)->isInWorld);
  EXPECT_TRUE(eng::consoleHas("SetAttr error2 : :mood byte:13"));
}

TEST(Entities, ComeInCrowdsOfWhichEachStandsForItself) {
  Crowd crowd;
  // Type, id, a position of zeros and the attributes. Packet::add() puts a length before each
  // entry, which lets the receiver go on behind one it can't use.
  auto entry = [](uint16_t type, uint32_t id, std::string_view rest) {
    std::string all(reinterpret_cast<char*>(&type), 2);
    return (all.append(reinterpret_cast<char*>(&id), 4) + std::string(4, 0)).append(rest);
  };
  // The listener throws for one entity, which nevertheless stays, as does the one after it.
  EventDispatcher::AddEventListener(RPCEvents::AOINewEntity, [](const Ref<CellAttachedInfo>& info) {
    if (info->id == kFirst + 3) throw Error("refused");
  });
  crowd.receive(Packet(8)
                    .raw(std::string(10, 'x'))
                    .add(entry(1, kFirst, std::string("\4\0\7", 3)))
                    .add(entry(9, kFirst + 1, "unknown"))
                    .add("cut")
                    .add(entry(1, kFirst + 3, ""))
                    .add(entry(1, kFirst + 4, "")));
  // Missing are kFirst + 1, whose type 9 is unknown, and the three bytes "cut", too short for an
  // entry.
  EXPECT_EQ(crowd.mgr->entityMonsterIdList()->items, (std::vector{kFirst, kFirst + 3, kFirst + 4}));
  EXPECT_TRUE(eng::consoleHas("Entity Attach Error."));
  EXPECT_TRUE(eng::consoleHas("refused"));
}

TEST(Entities, OneIsTheClientsOwn) {
  Crowd crowd;
  std::string key;
  EventDispatcher::AddEventListener(RPCEvents::ReConnectKey, [&](const std::string& k) { key = k; });
  crowd.attach(3, kFirst);
  // The packet ends within the id. It must throw before the key is announced, so the old key
  // remains.
  EXPECT_THROW(crowd.receive(Packet(3).add("other").add(0u)), IndexError);
  EXPECT_EQ(key, "key");
  EXPECT_EQ(Pluto::CurrentEntity()->Name, "Account");
  EXPECT_EQ(crowd.mgr->CurrentEntity()->dbid(), 77u);

  crowd.receive(Packet(9).add(uint16_t(2)).add(kFirst + 1).add(0u));  // first seen as somebody else's avatar
  // The same id was a SeenCreature until now. Attaching it replaces that object by an OwnHero, and
  // the account that was attached before goes.
  crowd.attach(2, kFirst + 1);
  EXPECT_FALSE(crowd.mgr->HasEntity(kFirst));
  const auto hero = cast<OwnHero>(crowd.mgr->CurrentEntity());
  ASSERT_TRUE(hero);
  EXPECT_EQ(hero->entityType, "PlayerAvatar");

  // Names no entity: the attributes are for the client's own.
  crowd.receive(Packet(4).add(uint16_t(0)).add(3));
  EXPECT_EQ(hero->cur_hp, 3);
  hero->canBeAttached = false;
  // With canBeAttached off this packet changes nothing; the same one is accepted below.
  crowd.receive(Packet(10).add(kFirst + 1).add(0u).add(uint16_t(0)).add(4));
  EXPECT_EQ(hero->cur_hp, 3);
  hero->canBeAttached = true;
  crowd.receive(Packet(10).add(kFirst + 1).add(0u).add(uint16_t(0)).add(4));
  EXPECT_EQ(hero->cur_hp, 4);
  crowd.receive(Packet(6).add(uint16_t(100)).add(uint16_t(200)));
  EXPECT_EQ(hero->position(), Vec3(1, 0, 2));
}

TEST(Entities, AnswerTheServersCalls) {
  Crowd crowd;
  crowd.attach(2, kFirst);
  crowd.heard();
  // Method number 0 with its arguments. The UINT16 goes into an int32_t, which holds each of its
  // values.
  crowd.receive(Packet(5).add(uint16_t(0)).add(uint16_t(9)).add(0u).add("data"));
  EXPECT_EQ(crowd.heard(), "arena 9 0 data ");
  // kick() throws; the error is logged with the method's name and doesn't reach receive().
  crowd.receive(Packet(5).add(uint16_t(1)));
  EXPECT_TRUE(eng::consoleHas("RPC resp error: method name: Kick"));
  crowd.receive(Packet(5).add(uint16_t(2)));
  EXPECT_TRUE(eng::consoleHas("Method not found: Lost,"));
  crowd.mgr->RPCCall("spell", make<List<Value>>(std::vector<Value>{uint16_t(1)}));  // would lose a bit
  EXPECT_TRUE(eng::consoleHas("method paras are: int16 , rpc resp paras are: uint16 "));
}

TEST(Entities, OfTheGameOutliveTheConnection) {
  Crowd crowd;
  crowd.attach(2, kFirst);
  const auto own = crowd.mgr->CreateClientEntity("Monster", [](const Ref<Entity>& e) { e->typeId = 5; });
  // Numbers of the client's own entities start far below kFirst, so they don't meet the server's.
  EXPECT_EQ(own->id, 10001u);
  EXPECT_EQ(own->typeId, 5);
  crowd.receive(crowd.monster(kFirst + 1));
  // Takes the monster and leaves the hero and the client's entity; the wider call below takes that
  // one too.
  crowd.mgr->DestroyAllOtherServerEntities();
  EXPECT_EQ(crowd.mgr->GetEntitys()->size(), 2u);
  crowd.mgr->DestroyAllOtherEntities();
  EXPECT_EQ(crowd.mgr->GetEntitys()->size(), 1u);
  EXPECT_TRUE(crowd.mgr->GetEntity(kFirst));
  // No class is registered for this name, so there is no entity.
  EXPECT_FALSE(crowd.mgr->CreateClientEntity("Unheard", nullptr));
}

TEST(Entities, DontRepeatGuardedRequests) {
  Crowd crowd;
  Entity player;
  uint64_t now = 1000000;
  player.timeStamp = [&] { return now; };
  // Only registered actions are guarded: 7 passes once and then waits, 8 passes freely.
  player.RegisterWait(7);
  EXPECT_TRUE(player.WaitCheck(7));
  EXPECT_FALSE(player.WaitCheck(7));
  EXPECT_TRUE(player.WaitCheck(8));
  // Neither is an answer to 7: the first argument is another number, or text. A number too large
  // for int32_t must do no harm.
  player.RpcCallResp("x", {uint32_t(4294967295), 7});
  player.RpcCallResp("x", {"7"});
  // Clearing another entity must not end the player's wait.
  Entity().ClearData();  // some monster
  EXPECT_FALSE(player.WaitCheck(7));
  player.RpcCallResp("x", {uint16_t(7)});
  EXPECT_TRUE(player.WaitCheck(7));
  // The clock counts milliseconds: after five seconds without an answer the action may be sent
  // again.
  now += 5000;
  EXPECT_TRUE(player.WaitCheck(7));
}

TEST(Entities, DontRepeatAPurchaseButMakeTheNext) {
  Crowd crowd;
  std::string sent;
  // Takes the place of Entity::RpcCall and records the table sent, so that nothing needs a
  // connection.
  const Replaced send(typeOf<Entity>(), "RpcCall", [&](auto given) {
    sent += given[2].template to<std::vector<Value>>()[1].template to<Ref<LuaTable>>()->ToString() + " ";
  });
  const auto player = make<Entity>();
  uint64_t now = 1000000;
  player->timeStamp = [&] { return now; };
  const auto buy = [&](int32_t goods) {
    player->ActionRpcCall("shop_req", 7, goods, LuaTable::numbered(List<int32_t>{goods}));
  };
  // From here on the contents decide: of 1, 1, 2, 2, 1 the first 1 and the first 2 go out.
  paid(action_config(7));
  for (const int32_t goods : {1, 1, 2, 2, 1}) buy(goods);
  EXPECT_EQ(std::exchange(sent, ""), "{1=1,2={1=1}} {1=2,2={1=2}} ");
  // The answer names the action, not the goods, so it counts for the oldest open request, 1; 2
  // still waits.
  player->RpcCallResp("x", {7});
  for (const int32_t goods : {2, 1}) buy(goods);
  EXPECT_EQ(std::exchange(sent, ""), "{1=1,2={1=1}} ") << "only the first one has been answered";
  now += 5000;
  buy(2);
  EXPECT_EQ(std::exchange(sent, ""), "{1=2,2={1=2}} ") << "the server says nothing about it";
  // Now the goods no longer matter: 3 goes out, and 4 is held back although it differs.
  player->RegisterWait(7);  // a script wants one at a time, whatever it is about
  for (const int32_t goods : {3, 4}) buy(goods);
  EXPECT_EQ(sent, "{1=3,2={1=3}} ");
}

TEST(Entities, DontRepeatARequestThatMayStillArrive) {
  Crowd crowd;
  Entity player;
  // Tied to the engine's real time, which crowd.step() moves, so that requests and heartbeats
  // share one clock.
  player.timeStamp = [] { return uint64_t(1e6 + eng::realTimeD() * 1000); };
  player.RegisterWait(7);
  crowd.step(1);
  onHeartbeatAnswered(eng::realTimeD());
  crowd.step(1);
  EXPECT_TRUE(player.WaitCheck(7));
  // Six seconds would be enough by time alone, but the last answered heartbeat is a second older
  // than the request, so nothing shows that it arrived.
  crowd.step(6);
  EXPECT_FALSE(player.WaitCheck(7)) << "it is sent again after the reconnect";
  onHeartbeatAnswered(eng::realTimeD());
  EXPECT_TRUE(player.WaitCheck(7)) << "the server has got it, and says nothing about it";
  crowd.step(200);
  EXPECT_TRUE(player.WaitCheck(7)) << "no heartbeat is answered any more";
  crowd.step(6);
  // Six seconds again, as in the refused case; the difference is that no heartbeat is to be
  // expected any more.
  onHeartbeatsEnded();
  EXPECT_TRUE(player.WaitCheck(7));
}

TEST(Entities, PropertiesTellWhoWatchesThem) {
  struct Watcher : Object {
    // May remove its own listener while the event is still on its way to the others.
    void hear() {
      count++;
      if (leaves) EntityPropertyManager::Instance()->RemoveEventListener(5, "cur_hp", bind(this, &Watcher::hear));
    }
    int count = 0;
    bool leaves = false;
  };
  Crowd crowd;
  auto& watchers = *EntityPropertyManager::Instance();
  const auto five = crowd.mgr->CreateEntity(5, "Monster"), six = crowd.mgr->CreateEntity(6, "Monster");
  const auto first = make<Watcher>(), second = make<Watcher>();
  first->leaves = true;
  for (auto& watcher : {first, first, second})
    watchers.AddEventListener(five.get(), "cur_hp", bind(watcher.get(), &Watcher::hear));
  // Another entity or another attribute must not call the watchers of cur_hp on entity 5.
  crowd.mgr->SetAttr(six, "cur_hp", 1);
  crowd.mgr->SetAttr(five, "name", "x");
  EXPECT_EQ(second->count, 0);
  crowd.mgr->SetAttr(five, "cur_hp", uint8_t(1));
  // The second watcher hears it although the first one, in front of it, has removed itself
  // meanwhile.
  EXPECT_EQ(second->count, 1);
  crowd.mgr->DestroyEntity(5);
  // The listeners went with the old entity, so a new one under the same id has none.
  const auto next = crowd.mgr->CreateEntity(5, "Monster");
  crowd.mgr->SetAttr(next, "cur_hp", 2);
  EXPECT_EQ(second->count, 1);
}
