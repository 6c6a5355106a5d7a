#pragma once
#include "net/entities/EntityDef.h"
#include "net/MSGIDType.h"

namespace TessikEngine::RPC {

struct RPCConfig {
  static constexpr float POSITION_SCALE = 100;  // from world units to the positions in packets
};

// Lends the buffers in which packets are put together.
class BufferPool {
 public:
  static constexpr int32_t UNIT_BUFFER_LENGTH = 128;
  static std::string Get();
  static void Recycle(std::string buffer);
};

// One packet: the id of its message in 16 bits, then typed fields, scrambled with a key that begins anew in every
// packet. Main thread.
class Pluto : public Object {
 public:
  CLASS(Pluto, Object);

  // The packet with its fields read; `data` is unscrambled in place. A damaged one throws. The object serves the next
  // packet of its id, too: handle it first.
  static Ref<Pluto> Decode(std::string& data);
  virtual void HandleData() {}  // tells the game

  // Throws when the key is missing or has another length than the server's: no packet can be sent or read then.
  static void CheckKey();
  // The type of the entity that this client is attached to; none before the first attachment.
  static Ref<EntityDef>& CurrentEntity();

 protected:
  virtual void DoDecode(std::string_view, int32_t&) {}

  void Push(std::string_view data);
  std::string EndPluto();  // the finished packet
  // A whole packet: the id, then each field as its type travels.
  template<class... A> std::string pack(MSGIDType id, const A&... fields) {
    Push(VUInt16::Instance().Encode(uint16_t(id)));
    (Push(codecOf(fields).Encode(fields)), ...);
    return EndPluto();
  }

 private:
  static const VObject& codecOf(uint16_t) { return VUInt16::Instance(); }
  static const VObject& codecOf(uint32_t) { return VUInt32::Instance(); }
  static const VObject& codecOf(const std::string&) { return VString::Instance(); }

  std::string m_szBuff;
  size_t m_unLen = 0;
};

}  // namespace TessikEngine::RPC
