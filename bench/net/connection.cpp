/*
 * Measures the way of a position through a local socket to its entity. The whole stream is built
 * before the clock starts: 200 entities, then 500,000 moves. A second thread writes it while this
 * one calls Update until the entity of the last move stands where that move puts it. The time is
 * divided by the moves alone, so they also bear the cost of showing the crowd.
 */
#include <thread>

#include "bench.h"
#include "engine/Engine.h"
#include "engine/system/Socket.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"
#include "net/ServerProxy.h"
#include "practiceContent.h"
#include "server/Packet.h"
#include "storage/keys.h"
#include "storage/SystemConfig.h"

namespace {
constexpr uint32_t kFirst = 0x1000000, kCrowd = 200, kMoves = 500000;

// A frame is four bytes of length, two zero bytes and the scrambled packet. The length counts
// those six bytes too: a packet of 10 bytes gives 16.
std::string framed(const practice::Packet& packet) {
  std::string bytes = packet.bytes;
  practice::scramble(bytes, keys().packets, 1);
  const uint32_t length = uint32_t(bytes.size() + 6);
  return std::string(reinterpret_cast<const char*>(&length), 4) + std::string(2, '\0') + bytes;
}

// What a server sends that shows a crowd and then moves it about.
std::string stream() {
  std::string all;
  const uint16_t monster = 4, here = 100;
  for (uint32_t i = 0; i < kCrowd; i++)
    all += framed(practice::Packet(9).number(monster).number(kFirst + i).number(here).number(here));
  for (uint32_t i = 0; i < kMoves; i++)
    all += framed(practice::Packet(12).number(kFirst + i % kCrowd).number(uint16_t(i)).number(here).number(0u));
  return all;
}
}  // namespace

BENCH("net: a position from the wire to its entity") {
  eng::Options options;
  options.packagedDir = bench::practiceFolder();
  options.prefs = "memory";
  eng::Engine engine(options);
  SystemConfig::RuntimeResourcePath = options.packagedDir + "/";
  TessikEngine::RPC::DefParser::Instance()->InitEntityData();
  EntityMgr::Instance()->RegisterEntityType("Monster", typeOf<Entity>());

  eng::Listener listener;
  const auto proxy = ServerProxy::Instance();
  proxy->Connect("127.0.0.1", listener.port(), [](bool) {});
  const auto server = listener.accept();
  while (!ServerProxy::Connected()) engine.step();

  const std::string bytes = stream();
  const auto begin = std::chrono::steady_clock::now();
  // The stream is megabytes long, so a write on the reading thread could block for good once the
  // socket's buffers are full.
  std::thread writer([&] { server->write(bytes); });
  const uint32_t last = (kMoves - 1) % kCrowd;
  // 499,999 wraps to 41,247 in 16 bits, so x is about 412.47. No earlier move gives this entity
  // the same x: that takes a distance divisible by both 65,536 and 200, which is 1,638,400 moves
  // at least.
  const float x = float(uint16_t(kMoves - 1)) * 0.01f;
  while (!EntityMgr::Instance()->HasEntity(kFirst + last) ||
         EntityMgr::Instance()->GetEntity(kFirst + last)->position().x != x)
    proxy->Update();
  const std::chrono::duration<double> time = std::chrono::steady_clock::now() - begin;
  writer.join();
  proxy->Disconnect();
  bench::reportTime(time.count() / kMoves, 1e-6);
}
