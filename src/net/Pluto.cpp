/*
 * Builds outgoing packets and reads incoming ones. Encoded fields are pushed into a pooled buffer,
 * from which EndPluto cuts the packet and scrambles it; Decode goes the other way, reading the id,
 * unscrambling the rest and letting the packet object kept for that id read its fields. The
 * scrambler, the spare buffers and the kept packets are shared by all packets. Scrambling needs
 * the key, so CheckKey has to pass before the first packet.
 */
#include "net/Pluto.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "net/entities/entityPackets.h"
#include "net/loginPackets.h"
#include "storage/CryptoUtils.h"
#include "storage/keys.h"

DESCRIBE(TessikEngine::RPC::Pluto)

namespace TessikEngine::RPC {

namespace {
// The id stays readable in a scrambled packet, which lets RemoteProxy ask whether a packet counts
// before it is decoded, and name a damaged one in the log.
constexpr size_t kIdLength = sizeof(uint16_t);  // travels as it is

struct Scrambler : BitCryto {
  Scrambler() : BitCryto(key()) {}
  static const std::vector<int16_t>& key() {
    if (keys().packets.size() != 16) throw MissingKey("the key of the game server's packets needs 16 numbers");
    return keys().packets;
  }
  // The key restarts for each packet, so one that is lost or damaged doesn't spoil the next. Of a
  // packet of 6 bytes, bytes 2 to 5 change; one of 2 bytes stays as it is.
  template<class Step> void run(std::string& packet, Step step) {
    Reset();
    for (size_t i = kIdLength; i < packet.size(); i++) packet[i] = char((this->*step)(uint8_t(packet[i])));
  }
};

struct BufferStack : std::vector<std::string> {};

// Stands in for ids without a packet of their own: such a message is logged and passed over
// instead of throwing.
class NotImplementedPluto : public Pluto {
 public:
  void HandleData() override { warn(); }

 private:
  void DoDecode(std::string_view, int32_t&) override { warn(); }
  static void warn() { LoggerHelper::Warning("Calling a NotImplementedPluto decode."); }
};

// The packet that takes up the next message of each id, made when the first one comes.
struct Packets {
  Ref<Pluto> kept[32];
  Ref<Pluto>& of(uint16_t id) {
    // An id from 32 on goes to slot 0, so no id that arrives can reach past the array: 31 has its
    // own slot, 32 doesn't.
    Ref<Pluto>& packet = kept[id < std::size(kept) ? id : 0];
    if (!packet) packet = create(MSGIDType(id));
    return packet;
  }
  static Ref<Pluto> create(MSGIDType id) {
    switch (id) {
      case MSGIDType::MSGID_CLIENT_LOGIN_RESP: return make<LoginPluto>();
      case MSGIDType::MSGID_CLIENT_NOTIFY_ATTACH_BASEAPP: return make<BaseLoginPluto>();
      case MSGIDType::MSGID_CLIENT_ENTITY_ATTACHED: return make<EntityAttachedPluto>();
      case MSGIDType::MSGID_CLIENT_AVATAR_ATTRI_SYNC: return make<AvatarAttriSyncPluto>();
      case MSGIDType::MSGID_CLIENT_RPC_RESP: return make<RpcCallPluto>();
      case MSGIDType::CLIENT_ENTITY_POS_SYNC: return make<EntityPosSyncPluto>();
      case MSGIDType::MSGID_CLIENT_AOI_ENTITIES: return make<AOIEntitiesPluto>();
      case MSGIDType::MSGID_CLIENT_AOI_NEW_ENTITY: return make<AOINewEntityPluto>();
      case MSGIDType::MSGID_CLIENT_ENTITY_CELL_ATTACHED: return make<EntityCellAttachedPluto>();
      case MSGIDType::MSGID_CLIENT_OTHER_ENTITY_ATTRI_SYNC: return make<OtherAttriSyncPluto>();
      case MSGIDType::MSGID_CLIENT_OTHER_ENTITY_POS_SYNC: return make<OtherEntityPosSyncPluto>();
      case MSGIDType::MSGID_CLIENT_AOI_DEL_ENTITY: return make<AOIDelEntityPluto>();
      case MSGIDType::CLIENT_ENTITY_POS_PULL: return make<EntityPosPullPluto>();
      case MSGIDType::CLIENT_OTHER_ENTITY_POS_PULL: return make<OtherEntityPosPullPluto>();
      case MSGIDType::MSGID_CLIENT_ENTITY_POS_TELEPORT: return make<EntityPosTeleportPluto>();
      case MSGIDType::CLIENT_OTHER_ENTITY_TELEPORT: return make<OtherEntityPosTeleportPluto>();
      case MSGIDType::CLIENT_CHECK_RESP: return make<CheckDefMD5Pluto>();
      case MSGIDType::MSGID_CLIENT_RELOGIN_RESP: return make<ReConnectPluto>();
      case MSGIDType::MSGID_CLIENT_NOTIFY_MULTILOGIN: return make<DefuseLoginPluto>();
      default: return make<NotImplementedPluto>();
    }
  }
};
}  // namespace

std::string BufferPool::Get() {
  auto& pool = eng::single<BufferStack>();
  if (pool.empty()) return std::string(UNIT_BUFFER_LENGTH, 0);
  // A used buffer keeps its grown size and its old bytes; only the length that Pluto counts tells
  // what is valid.
  std::string buffer = std::move(pool.back());
  pool.pop_back();
  return buffer;
}
void BufferPool::Recycle(std::string buffer) { eng::single<BufferStack>().push_back(std::move(buffer)); }

void Pluto::CheckKey() { Scrambler::key(); }

Ref<EntityDef>& Pluto::CurrentEntity() {
  struct Current {
    Ref<EntityDef> def;
  };
  return eng::single<Current>().def;
}

Ref<Pluto> Pluto::Decode(std::string& data) {
  int32_t unLen = 0;
  // The data must hold at least the 2 bytes of the id. Afterwards unLen is 2, where DoDecode goes
  // on reading.
  const auto id = take<uint16_t>(data, unLen);
  eng::single<Scrambler>().run(data, &BitCryto::Decode);
  Ref<Pluto> packet = eng::single<Packets>().of(id);
  packet->DoDecode(data, unLen);
  return packet;
}

void Pluto::Push(std::string_view data) {
  if (m_szBuff.empty()) m_szBuff = BufferPool::Get();
  constexpr size_t unit = BufferPool::UNIT_BUFFER_LENGTH;
  const size_t length = m_unLen + data.size();
  // Grows in whole units beyond the needed length: 130 bytes give 130 / 128 * 128 + 128 = 256, and
  // exactly 256 give 384.
  if (length > m_szBuff.size()) m_szBuff.resize(length / unit * unit + unit);
  data.copy(&m_szBuff[m_unLen], data.size());
  m_unLen = length;
}

std::string Pluto::EndPluto() {
  std::string packet = m_szBuff.substr(0, m_unLen);
  // The buffer goes back and the length to 0 before scrambling, so the object is ready for its
  // next packet even if the missing key makes the next step throw.
  BufferPool::Recycle(std::exchange(m_szBuff, {}));
  m_unLen = 0;
  eng::single<Scrambler>().run(packet, &BitCryto::Encode);
  return packet;
}

}  // namespace TessikEngine::RPC
