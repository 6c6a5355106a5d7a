/*
 * Times the decoding of server packets and their effect on entities, without a socket. The helpers
 * put a packet together byte by byte, World::scrambled encodes it, and World::receive decodes it
 * and lets it act. A World has to come first, as it starts the engine and registers the entity
 * types. Packets are scrambled before the timing and can be received again, since receive works on
 * a copy.
 */
#include "bench.h"
#include "engine/Engine.h"
#include "kernel/Method.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"
#include "net/Pluto.h"
#include "practiceContent.h"
#include "storage/CryptoUtils.h"
#include "storage/keys.h"
#include "storage/SystemConfig.h"

namespace {
constexpr uint32_t kFirst = 0x1000000;

struct Mob : Entity {
  CLASS(Mob, Entity);
  FIELD(0, uint32_t, monster_id);
  FIELD(0, int64_t, cur_hp);
  FIELD(0, float, speed);
  void HeartBeatResp() { SCRIPTED(HeartBeatResp); }
};
DESCRIBE(Mob)

template<class... A> std::string join(A... fields) {
  // Each argument is appended as wide as its type, in the machine's byte order. So the type of a
  // literal matters: number(4) takes two bytes, 7u four and int64_t(1000) eight.
  std::string bytes;
  (bytes.append(reinterpret_cast<const char*>(&fields), sizeof fields), ...);
  return bytes;
}
template<class... A> std::string packet(uint16_t id, A... fields) { return join(id, fields...); }
template<class Number> uint16_t number(Number n) { return uint16_t(n); }

// What the server shows of a monster that stands at the same place in each test.
std::string monster(uint32_t id) {
  return join(number(4), id, number(100), number(200), number(0), 7u, number(2), int64_t(1000), number(3), 1.5f);
}

// The practice content's entity types, seen by this client.
struct World {
  eng::Engine engine{[] {
    eng::Options options;
    options.packagedDir = bench::practiceFolder();
    options.prefs = "memory";
    return options;
  }()};
  World() {
    SystemConfig::RuntimeResourcePath = eng::engine().options.packagedDir + "/";
    TessikEngine::RPC::DefParser::Instance()->InitEntityData();
    for (auto name : {"Monster", "Avatar"}) EntityMgr::Instance()->RegisterEntityType(name, typeOf<Mob>());
    // This id is one below kFirst, so it doesn't meet the monsters, which count up from there.
    receive(scrambled(packet(3, number(0), number(2), kFirst - 1, uint64_t(1))));
  }
  static std::string scrambled(std::string packet) {
    // Each packet gets a new scrambler, so its bytes don't depend on the packets before it. The
    // first two bytes, the packet's id, stay plain.
    BitCryto scrambler(keys().packets);
    for (size_t i = 2; i < packet.size(); i++) packet[i] = char(scrambler.Encode(uint8_t(packet[i])));
    return packet;
  }
  static void receive(std::string packet) { TessikEngine::RPC::Pluto::Decode(packet)->HandleData(); }
};
}  // namespace

BENCH("net: read and apply a position") {
  World world;
  for (uint32_t i = 0; i < 200; i++) world.receive(world.scrambled(packet(9) + monster(kFirst + i)));
  std::vector<std::string> moves;
  // Moves i and i + 200 go to the same monster with other coordinates, so no monster gets the same
  // place twice in a row.
  for (uint32_t i = 0; i < 1000; i++)
    moves.push_back(world.scrambled(packet(12, kFirst + i % 200, number(i), number(i + 1), 0u)));
  size_t i = 0;
  within(1e-6, [&] { world.receive(moves[i++ % moves.size()]); });
}

BENCH("net: 1000 mixed packets") {
  World world;
  std::vector<std::string> packets;
  // Each id adds ten packets: one that shows the monster, five moves and four others. So 100
  // monsters make exactly 1000.
  for (uint32_t id = kFirst; packets.size() < 1000; id++) {
    packets.push_back(packet(9) + monster(id));
    for (uint16_t i = 0; i < 5; i++) packets.push_back(packet(12, id, i, i, 0u));
    packets.push_back(packet(11, id, number(2), int64_t(900)));
    packets.push_back(packet(4, number(1), number(5)));
    packets.push_back(packet(5, number(0)));
    packets.push_back(packet(15, id));
  }
  for (auto& one : packets) one = world.scrambled(one);
  within(5e-3, [&] {
    for (auto& one : packets) world.receive(one);
  });
}

BENCH("net: 2000 entities come and go") {
  World world;
  std::string crowd = packet(8) + std::string(10, 0);
  for (uint32_t i = 0; i < 2000; i++) {
    const std::string one = monster(kFirst + i);
    // Each monster is preceded by its size in two bytes, here 32.
    crowd += join(number(one.size())) + one;
  }
  crowd = world.scrambled(crowd);
  within(33e-3, [&] {
    world.receive(crowd);
    // Clearing is part of the time, and it lets the next run create the same ids anew.
    EntityMgr::Instance()->DestroyAllOtherServerEntities();
  });
}
