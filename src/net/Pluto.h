#pragma once
#include "kernel/Callback.h"
#include "net/EntityDef.h"
#include "net/MSGIDType.h"

class BitCryto;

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

// One packet: the id of its message in 16 bits, then fields, scrambled with a key that starts anew in every packet.
// Main thread.
class Pluto : public Object {
 public:
  CLASS(Pluto, Object);

  // The packet with its fields read; `data` is unscrambled in place. It is used for the next packet of its kind once
  // HandleData has run. Damaged ones throw.
  static Ref<Pluto> Decode(std::string& data);
  virtual void HandleData() = 0;  // tells the game

  // Throws when the setting for the key isn't there, or not of 16 numbers: then nothing can be sent or read.
  static void CheckKey();

  // The type of the entity that this client is attached to; none before the first attachment.
  static const Ref<EntityDef>& CurrentEntity();
  static void CurrentEntity(Ref<EntityDef> def);
  // Finds the type of any other entity; the entity manager fills it in.
  using EntityFinder = Callback<Ref<EntityDef>(uint32_t)>;
  static EntityFinder& GetEntity();

  std::string m_funcName;
  uint16_t m_funcID = 0;

 protected:
  virtual void DoDecode(std::string_view data, int32_t& unLen) = 0;

  void Push(std::string_view data);
  void EndPluto(std::string& bytes);
  // The finished packet: the id, then each field as its type travels.
  template<class... A> std::string pack(MSGIDType id, const A&... fields) {
    Push(VUInt16::Instance().Encode(id));
    (Push(codecOf<A>().Encode(fields)), ...);
    return finish();
  }
  std::string finish();

 private:
  template<class T> static const VObject& codecOf() {
    if constexpr (std::is_same_v<T, std::string>)
      return VString::Instance();
    else if constexpr (std::is_same_v<T, uint16_t>)
      return VUInt16::Instance();
    else
      return static_cast<const VNumber<uint32_t, VType::V_UINT32>&>(VUInt32::Instance());
  }
  std::string m_szBuff;
  int32_t m_unLen = 0;
};

}  // namespace TessikEngine::RPC
