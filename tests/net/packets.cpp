/*
 * Pins down the form of the packets in both directions. What the Encode methods write is turned
 * back to plain hex and compared, and packets put together by hand go into World::receive, which
 * ends in an event, an exception or a line on the console. A packet begins with a 16-bit id, low
 * byte first, and a text goes as a 16-bit length and its bytes. Remote calls also need
 * Pluto::CurrentEntity(), as the number of a method has a meaning just within an entity's
 * definition.
 */
#include <gtest/gtest.h>

#include "core/log/LoggerHelper.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/text.h"
#include "net/entities/entityPackets.h"
#include "net/loginPackets.h"
#include "World.h"

using namespace TessikEngine::RPC;

// Encode returns scrambled bytes; the pass with -1 turns them back, so the expectations can be
// read as hex.
static std::string plain(const std::string& packet) { return toHex(Packet::scrambled(packet, -1)); }
static RpcCallPluto callOf(const Ref<EntityDefMethod>& method, bool toCell) {
  RpcCallPluto call;
  call.svrMethod = method;
  call.toCell = toCell;
  return call;
}

TEST(Packets, ToTheServerHaveItsForm) {
  World world;
  EXPECT_EQ(plain(CheckDefMD5Pluto().Encode(std::string(16, 0))), "1e002000" + toHex(std::string(32, '0')));
  // 1f00 is the id 31; then come 0100 61 for "a", 0000 for the empty text and 0200 6263 for "bc".
  EXPECT_EQ(plain(LoginPluto().Encode("a", "", "bc")),
            "1f000100610000020062"
            "63");
  EXPECT_EQ(plain(LoginPluto().Encode({})), "1f00");
  EXPECT_EQ(plain(BaseLoginPluto().Encode("t")), "2000010074");
  // The 90 leaves no trace in the bytes: 6400 and c800 are 100 and 200.
  EXPECT_EQ(plain(MovePluto().Encode(90, 100, 200)), "22006400c800");
  EXPECT_EQ(plain(OthersMovePluto().Encode(7, 100, 200)), "2400070000006400c800");
  EXPECT_EQ(plain(ReConnectPluto().Encode("k", 5)), "250001006b05000000");
  const std::string text(300, 'x');  // longer than the buffer it is put together in
  EXPECT_EQ(plain(BaseLoginPluto().Encode(text)), "20002c01" + toHex(text));
}

TEST(Packets, CarryRemoteCalls) {
  World world;
  const auto avatar = world.DefParser()->GetEntityByName("Avatar");
  const std::vector<Value> args{7, "ab"};
  auto jump = callOf(avatar->TryGetCellMethod("jump"), true);
  EXPECT_THROW(jump.Encode(args), DefineParseException);  // nothing is attached yet
  EXPECT_THROW(world.receive(Packet(5).add(uint16_t(1))), DefineParseException);

  Pluto::CurrentEntity() = avatar;
  // The method's number 0 takes two bytes, 7 takes one, and the text has its length first. Without
  // toCell just the id changes, from 35 to 33.
  EXPECT_EQ(plain(jump.Encode(args)),
            "2300000007020061"
            "62");
  EXPECT_EQ(plain(callOf(avatar->TryGetCellMethod("jump"), false).Encode(args)),
            "21000000070200"
            "6162");
  EXPECT_THROW(jump.Encode(std::vector<Value>{7}), DefineParseException);

  std::string heard;
  EventDispatcher::AddEventListener(RPCEvents::RPCResp, [&](const std::string& name, const Ref<List<Value>>& values) {
    heard += name + ":";
    for (auto& value : *values) heard += std::string(value.typeName()) + " ";
  });
  world.receive(Packet(5).add(uint16_t(0)).add(uint16_t(9)).add(0u).add("blob"));
  // Kick takes no arguments, so the rest is passed over; a packet that is too short, as in the
  // last check, throws.
  world.receive(Packet(5).add(uint16_t(1)).add("of no use"));
  EXPECT_EQ(heard, "on_arena_resp:uint16 uint32 bytes Kick:");
  EXPECT_THROW(world.receive(Packet(5).add(uint16_t(99))), DefineParseException);
  EXPECT_THROW(world.receive(Packet(5).add(uint16_t(0)).add(uint16_t(9))), IndexError);
}

TEST(Packets, OfTheLoginBecomeEvents) {
  World world;
  std::string heard;
  auto note = [&](const std::string& what) { heard += what + ";"; };
  EventDispatcher::AddEventListener(RPCEvents::Login, [&](LoginResult r) { note("login " + toText(int(r))); });
  EventDispatcher::AddEventListener(RPCEvents::CheckDef, [&](uint8_t r) { note("defs " + toText(r)); });
  EventDispatcher::AddEventListener(RPCEvents::DefuseLogin, [&] { note("elsewhere"); });
  EventDispatcher::AddEventListener(RPCEvents::ReConnectResp,
                                    [&](int32_t e, uint32_t n) { note(toText(e) + "/" + toText(n)); });
  EventDispatcher::AddEventListener(RPCEvents::BaseLogin,
                                    [&](const std::string& ip, int32_t port, const std::string& token) {
                                      note(ip + ":" + toText(port) + " " + token);
                                      // An exception of a listener ends up on the console and
                                      // doesn't keep the following packets from being handled.
                                      throw Error("the listener failed");
                                    });
  world.receive(Packet(1).add(uint8_t(7)));
  world.receive(Packet(2).add("10.0.0.1").add(uint16_t(60000)).add("key"));
  world.receive(Packet(20).add(uint8_t(1)));
  // 4000000000 is beyond int32_t, whose limit is 2147483647, so the number has to stay unsigned.
  world.receive(Packet(21).add(uint8_t(3)).add(4000000000u));
  world.receive(Packet(22).add("ignored"));
  EXPECT_EQ(heard, "login 7;10.0.0.1:60000 key;defs 1;3/4000000000;elsewhere;");
  EXPECT_TRUE(eng::consoleHas("the listener failed"));
}

TEST(Packets, ThatMakeNoSenseAreRefused) {
  World world;
  // All four are shorter than the two bytes of an id.
  for (std::string packet : {"", "x", "\x02", "\x01"}) EXPECT_THROW(world.receive(packet), IndexError);
  EXPECT_THROW(world.receive(Packet(12).add(1u).add(uint16_t(1))), IndexError);
  LoggerHelper::SetRegEx("");
  for (uint16_t id : {0, 7, 13, 14, 23, 60000}) {
    // Without this, the lines of the ids before would be counted, too.
    eng::clearConsole();
    world.receive(Packet(id).add("body"));
    EXPECT_EQ(eng::consoleLines().size(), 2u) << id;  // when it is read and when it is handled
    EXPECT_TRUE(eng::consoleHas("Calling a NotImplementedPluto decode."));
  }
}

TEST(Packets, NeedTheKeyOfTheServer) {
  TestEngine engine;
  std::filesystem::remove(engine / "content/keys.ini");
  EXPECT_THROW(Pluto::CheckKey(), Error);
  EXPECT_THROW(MovePluto().Encode(0, 1, 2), Error);
}
