#pragma once
#include <deque>

#include "kernel/Enum.h"
#include "net/ServerProxy.h"
#include "net/TCPClientWorker.h"

namespace TessikEngine::RPC {

// The proxy that talks to the game server. Both sides number the packets of a session; after a lost connection each
// tells the other how many it has, and the missing ones are sent again.
class RemoteProxy : public ServerProxy {
 public:
  CLASS(RemoteProxy, ServerProxy);
  static constexpr uint16_t MAX_PACKETS_PER_FRAME = 1000;
  static constexpr float MAX_HANDLE_DATA_TIME = 0.005f;

  // Where the game server is, and two other ways to the one that the login found. The login fills them in.
  STATIC_FIELD(std::string, baseIP);
  STATIC_FIELD(int32_t, basePort);
  STATIC_FIELD(std::string, bgpIP);
  STATIC_FIELD(int32_t, bgpPort);
  STATIC_FIELD(std::string, bgpIP2);
  STATIC_FIELD(int32_t, bgpPort2);
  STATIC_FIELD(std::string, homeIP);  // the address of that one: after a hand-over the other ways lead elsewhere
  STATIC_FIELD(int32_t, homePort);
  STATIC_FIELD(int32_t, reconnectFailCount);  // of the addresses tried now
  STATIC_FIELD(bool, isReconnecting);         // the server hasn't taken up the session yet

  RemoteProxy();
  void made() override;
  const Ref<TCPClientWorker>& worker() const { return m_worker; }

  bool Connect(const std::string& ip, int32_t port, Callback<void(bool)> connectedCB) override;
  void Disconnect() override;
  void RpcCall(const std::string& funcName, std::span<const Value> args) override;
  void Login(const std::vector<std::string>& args) override;
  void Login(const std::string& passport, const std::string& password, const std::string& loginArgs) override;
  void BaseLogin(const std::string& token) override;
  void Move(uint8_t face, uint16_t x, uint16_t y) override;
  void OthersMove(uint32_t entityID, uint16_t x, uint16_t y) override;
  void SendReConnectKey(const std::string& key, uint32_t msgCnt) override;
  void CheckDefMD5(std::string_view digest) override;
  void Process() override { m_worker->Process(); }
  void ReConnect() override;
  void Update() override;
  void Release() override;  // it hears and hands on nothing from now on
  void enableTimeout(bool on) override { m_worker->enableTimeout(on); }
  void IsEnableReconnect(bool on) override;
  void forgetLogin() override { loginToken.clear(); }
  void ForgetSession() override;
  void InitRecord() override;
  void Print() override;

 private:
  static bool ToLocal(const std::string& funName, std::span<const Value> args);
  void OnNetStatusListener(const std::string& status);
  void OnBaseLogin(const std::string& ip, int32_t port, const std::string& token);
  void SetReConnectKey(const std::string& key);
  void CloseHandler();

  bool hasSession() const { return (takesUp && !reConnectKey.empty()) || !loginToken.empty(); }
  void ReConnect2(const std::string& ip, int32_t port);
  void reconnected();
  void reconnectFailed();
  void endReconnect();
  void ReConnectResp(int32_t errID, uint32_t msgCnt);

  template<class Packet, class... A> void send(const A&... fields);
  void Send(const std::string& data);
  bool CacheSendData(const std::string& data);
  void SendWaitPack(uint32_t sendDataIndex);
  void ClearAllCache();
  void dropReceived();
  void SetReceiveCount(std::string_view data);
  void OnDataReceive(std::string& data);

  Ref<TCPClientWorker> m_worker;
  bool m_isActiveDisconnect = false;  // wished for: no reconnect follows
  int32_t connectCnt = 0;
  std::string loginToken;  // until the server has given the key for reconnects
  bool isLoginRepeated = false;
  bool takesUp = false;  // see IsEnableReconnect

  bool enableCacheData = false;  // the session is up: what arrives counts
  uint32_t _receiveCount = 0;

  static constexpr size_t kCached = 5000;  // the player's own steps alone are two a second
  std::deque<std::string> cacheSendQueue;
  uint32_t _cacheSendDataIndex = 0;  // the number of the oldest, from 1; 0: none was sent yet
  bool awaitsAnswer = false;         // the server hasn't said yet what it lacks: packets wait in the cache
  size_t waiting = 0;                // so many

  bool canRecord = false;
  std::vector<float> _handletimePerFrame;
  std::vector<int32_t> _hadlePacketsPerFrame;
  int32_t _CNT_OVER_MAX_PACKETS_PER_FRAME = 0;
};

}  // namespace TessikEngine::RPC

using TessikEngine::RPC::RemoteProxy;
