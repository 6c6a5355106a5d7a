/*
 * Plays the game server: splits the input into packets, scrambles each and has Pluto decode and
 * handle it. The world, with its definitions and registered types, is built once, and the
 * definition files are written before the parser reads them. Each input begins by attaching the
 * client to a Thing and ends by dropping the current entity and destroying the others, so that
 * entities are not carried over to the next input.
 */
#include "kernel/Method.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"
#include "net/Pluto.h"
#include "quietEngine.h"
#include "storage/CryptoUtils.h"
#include "storage/keys.h"

// Whatever the game server sends: packets are refused with an error, or they change entities, and nothing else happens.
namespace {
// Thing itself declares fields for only four of the fourteen property types defined below, so
// values arrive both with and without a field to hold them.
struct Thing : Entity {
  CLASS(Thing, Entity);
  FIELD(0, int8_t, INT8);
  FIELD(0, std::string, STRING);
  FIELD(0, Bytes, BLOB);
  FIELD(0, double, UINT64);
  void Take(int64_t number, const std::string& text, const Bytes& bytes, const Ref<AnyMap>& table) {
    SCRIPTED(Take, number, text, bytes, table);
  }
};
DESCRIBE(Thing)

struct World {
  World() {
    quietEngine();
    std::string properties;
    for (std::string type : {"INT8", "UINT8", "INT16", "UINT16", "INT32", "UINT32", "INT64", "UINT64", "FLOAT",
                             "FLOAT64", "BOOL", "STRING", "BLOB", "LUA_TABLE"})
      properties += "<" + type + "><Type>" + type + "</Type></" + type + ">";
    define("entities", "<r><Thing>1</Thing><PlayerThing>1</PlayerThing></r>");
    define("PlayerThing", "<r><Parent>Thing</Parent></r>");
    define("Thing",
           "<r><Properties>" + properties + "<secret><Type>STRING</Type><Flags>CELL</Flags></secret></Properties>" +
               "<ClientMethods><take><a>INT32</a><b>STRING</b><c>BLOB</c><d>LUA_TABLE</d></take></ClientMethods></r>");
    TessikEngine::RPC::DefParser::Instance()->InitEntityData();
    for (auto name : {"Thing", "PlayerThing"}) EntityMgr::Instance()->RegisterEntityType(name, typeOf<Thing>());
  }
  static void define(const std::string& name, const std::string& xml) {
    eng::replaceFile(SystemConfig::RuntimeResourcePath + "data/entity_defs/" + name + ".xml", xml);
  }
  void receive(std::string packet) {
    // A new scrambler for each packet starts from the same key state; the first two bytes stay
    // plain.
    BitCryto scrambler(keys().packets);
    for (size_t i = 2; i < packet.size(); i++) packet[i] = char(scrambler.Encode(uint8_t(packet[i])));
    try {
      TessikEngine::RPC::Pluto::Decode(packet)->HandleData();
    } catch (const Error&) {}
  }
};
}  // namespace

// The data are packets, each behind its length.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  static World world;
  // The length is given because the packet is full of zero bytes, at which a plain C string would
  // end.
  world.receive(std::string("\3\0\0\0\1\0\1\0\0\1\0\0\0\0\0\0\0\0", 18));  // the client is attached to a Thing
  std::string_view rest(reinterpret_cast<const char*>(data), size);
  while (!rest.empty()) {
    // The bytes 2, a, b, 1, c give the packets "ab" and "c". A length beyond the end takes what is
    // left, and a length of 0 gives an empty packet.
    const size_t length = uint8_t(rest[0]);
    world.receive(std::string(rest.substr(1, length)));
    rest.remove_prefix(std::min(rest.size(), length + 1));
  }
  EntityMgr::Instance()->CurrentEntity(nullptr);
  EntityMgr::Instance()->DestroyAllOtherServerEntities();
  return 0;
}
