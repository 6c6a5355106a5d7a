/*
 * Builds packets as bytes and feeds them to the client, on top of an engine whose entity
 * definitions are XML files written and parsed at construction. A Packet gathers plain bytes
 * through chained calls and is scrambled when it turns into a string, which is what
 * World::receive() decodes and handles at once. The definitions give the type, method and property
 * numbers that such packets refer to.
 */
#pragma once
#include "engine/system/files.h"
#include "net/entities/DefParser.h"
#include "net/entities/EntityMgr.h"
#include "net/Pluto.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

// A packet as the server writes it.
class Packet {
 public:
  explicit Packet(uint16_t id) { add(id); }
  // The C++ type of the argument decides the width: add(0u) writes four bytes, add(uint16_t(0))
  // two. Text gets a 16-bit length in front, so add("key") writes five bytes.
  template<class T> Packet& add(T field) {
    if constexpr (std::is_arithmetic_v<T>) {
      bytes_.append(reinterpret_cast<const char*>(&field), sizeof field);
      return *this;
    } else {
      const std::string_view text = field;
      return add(uint16_t(text.size())).raw(text);
    }
  }
  Packet& raw(std::string_view bytes) {
    bytes_ += bytes;
    return *this;
  }
  // Scrambles a copy, so the packet can still be extended afterwards.
  operator std::string() const { return scrambled(bytes_, 1); }

  // With the key that TestEngine writes: +1 scrambles, -1 takes it back.
  static std::string scrambled(std::string bytes, int sign) {
    const int key[] = {3, 1, 4, 1, 5, 9, 2, 6, 5, 3, 5, 8, 9, 7, 9, 3};
    // The first two bytes, the id, stay plain. Byte 2 is shifted by 3, byte 3 by 1, and byte 18
    // starts the key again.
    for (size_t i = 2; i < bytes.size(); i++) bytes[i] = char(bytes[i] + sign * key[(i - 2) % 16]);
    return bytes;
  }

 private:
  std::string bytes_;
};

// An engine with entity definitions.
struct World : TestEngine {
  World() {
    SystemConfig::SetRuntimeFolders();
    // The order here gives the type numbers: Monster 1, Avatar 2, Account 3.
    define("entities", "<r><Monster>1</Monster><Avatar>1</Avatar><Account>1</Account></r>");
    // Packets name properties by their place: cur_hp 0, secret 1, name 2, untyped 3, mood 4.
    define("Monster", "<r><Parent>Avatar</Parent><Properties>" + property("cur_hp", "INT32") +
                          "<secret><Type>STRING</Type><Flags>CELL_PRIVATE</Flags></secret>" +
                          property("name", "STRING") + "<untyped><Flags>ALL_CLIENTS</Flags></untyped>" +
                          property("mood", "UINT8") + "</Properties></r>");
    define("Avatar",
           "<r><ClientMethods><on_arena_resp><a>UINT16</a><b>UINT32</b><c>PB_BLOB</c></on_arena_resp><Kick/>"
           "<Lost/></ClientMethods>"
           "<BaseMethods><hidden><a>INT8</a></hidden><arena_req><Exposed/><a> INT32 </a><b>LUA_TABLE</b></arena_req>"
           "</BaseMethods>"
           "<CellMethods><jump><Exposed/><a>UINT8</a><b>STRING</b></jump></CellMethods>"
           "<Properties>" +
               property("cur_hp", "INT32") + "</Properties></r>");
    define("Account", "<r><Properties>" + property("level", "INT16") + "</Properties></r>");
    DefParser()->InitEntityData();
  }
  static TessikEngine::RPC::DefParser* DefParser() { return TessikEngine::RPC::DefParser::Instance(); }
  static std::string property(const std::string& name, const std::string& type) {
    return "<" + name + "><Type>" + type + "</Type><Flags>OWN_CLIENT</Flags></" + name + ">";
  }
  // Writes the file and no more: a test that changes a definition has to call InitEntityData()
  // again.
  void define(const std::string& name, const std::string& xml) {
    eng::replaceFile(*this / "run/RuntimeResource/data/entity_defs/" + name + ".xml", xml);
  }
  // Exceptions from decoding or handling reach the caller, and some tests expect them.
  static void receive(std::string packet) { TessikEngine::RPC::Pluto::Decode(packet)->HandleData(); }
};
