/*
 * Carries the client's requests to the game server, hands what arrives to the packet classes, and
 * brings a session back after a lost connection. Requests are encoded, kept in cacheSendQueue if
 * they count, and given to the worker; Update takes packets from the worker and has Pluto decode
 * and handle them. CloseHandler starts the way back: ReConnect tries the addresses through
 * ReConnect2, reconnected asks to resume or logs in again, and ReConnectResp or SetReConnectKey
 * ends it. The counts on both sides must cover the same packets, or the wrong ones are sent again.
 */
#include "net/RemoteProxy.h"

#include <numeric>
#include <set>

#include "core/log/LoggerHelper.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/format.h"
#include "net/entities/EntityMgr.h"
#include "net/entities/entityPackets.h"
#include "net/loginPackets.h"

namespace TessikEngine::RPC {

DESCRIBE(RemoteProxy)

// What the server tells anew after a reconnect isn't counted, and neither is the talk about the reconnect itself.
static constexpr int32_t kNotCounted[] = {3, 4, 8, 9, 10, 11, 12, 15, 21, 37};

RemoteProxy::RemoteProxy() : m_worker(make<TCPClientWorker>()) {
  m_worker->AddNeedSeriNumHead(int32_t(MSGIDType::BASEAPP_CLIENT_RPCALL));
  m_worker->AddNeedSeriNumHead(int32_t(MSGIDType::BASEAPP_CLIENT_RPC2CELL_VIA_BASE));
  for (int32_t id : kNotCounted) m_worker->AddNeedIgnoreHead(id);
}

void RemoteProxy::made() {
  m_worker->OnNetworkDisconnected = bind(this, &RemoteProxy::CloseHandler);
  m_worker->statusListener = bind(this, &RemoteProxy::OnNetStatusListener);
  EventDispatcher::AddEventListener(RPCEvents::BaseLogin, bind(this, &RemoteProxy::OnBaseLogin));
  EventDispatcher::AddEventListener(RPCEvents::ReConnectKey, bind(this, &RemoteProxy::SetReConnectKey));
}

void RemoteProxy::Release() {
  m_worker->Release();
  m_worker->OnNetworkDisconnected = nullptr;
  EventDispatcher::RemoveEventListener(RPCEvents::BaseLogin, bind(this, &RemoteProxy::OnBaseLogin));
  // Removal finds the listener by an equal binding, so object and method must be the same as in
  // made().
  EventDispatcher::RemoveEventListener(RPCEvents::ReConnectKey, bind(this, &RemoteProxy::SetReConnectKey));
  IsEnableReconnect(false);
  dropReceived();
}

void RemoteProxy::IsEnableReconnect(bool on) {
  auto handler = bind(this, &RemoteProxy::ReConnectResp);
  // Removing first keeps a repeated call with true from adding the handler twice, which would
  // handle one answer two times.
  EventDispatcher::RemoveEventListener(RPCEvents::ReConnectResp, handler);
  if (on) EventDispatcher::AddEventListener(RPCEvents::ReConnectResp, handler);
  takesUp = on;
}

// With neither key nor token hasSession() is false, so ReConnect reports LoginLost instead of
// dialling.
void RemoteProxy::ForgetSession() {
  IsEnableReconnect(false);
  reConnectKey.clear();
  forgetLogin();
}

// The outcome comes through connectedCB, since the return value is false either way. Without a
// usable key the callback runs before this method returns, so callers must set their state
// beforehand.
bool RemoteProxy::Connect(const std::string& ip, int32_t port, Callback<void(bool)> connectedCB) {
  m_isActiveDisconnect = false;
  try {
    Pluto::CheckKey();
  } catch (const Error& e) {
    LoggerHelper::Except(e);
    connectedCB(false);
    return false;
  }
  m_worker->Connect(ip, port, std::move(connectedCB));
  return false;
}

void RemoteProxy::Disconnect() {
  if (m_worker->Idle()) return;
  // Set before closing, because CloseHandler reads it to tell a wished-for end from a lost
  // connection.
  m_isActiveDisconnect = true;
  m_worker->Close();
}

// Requests

void RemoteProxy::RpcCall(const std::string& funcName, std::span<const Value> args) try {
  if (SomeToLocal && ToLocal(funcName, args)) return;
  const Ref<EntityDef> entity = Pluto::CurrentEntity();
  if (!entity) return LoggerHelper::Warning("Pluto.CurrentEntity is not set.");
  RpcCallPluto call;
  // The base method wins when both parts of the entity have one of this name; toCell is set only
  // when the cell is searched.
  call.svrMethod = entity->TryGetBaseMethod(funcName);
  if (!call.svrMethod) {
    call.svrMethod = entity->TryGetCellMethod(funcName);
    call.toCell = true;
  }
  if (!call.svrMethod) return LoggerHelper::Warning("RPCCall: Can not find function: " + funcName);
  Send(call.Encode(args));
} catch (const std::exception& e) {
  eng::error("Rpc call error: " + funcName + " " + e.what());
}

bool RemoteProxy::ToLocal(const std::string& funName, std::span<const Value> args) {
  static const std::set<std::string_view> localHandles{"CliEntityActionReq", "CliEntitySkillReq", "UseSkillReq",
                                                       "UseHpBottleReq"};
  static const std::set<uint8_t> remoteMissions{2, 20, 71, 222};
  // True keeps the call from the server. MissionReq with 20 first is sent, while with 5, or
  // without arguments, it stays local.
  if (funName == "MissionReq") return args.empty() || !remoteMissions.contains(args[0].to<uint8_t>());
  return localHandles.contains(funName);
}

template<class Packet, class... A> void RemoteProxy::send(const A&... fields) try {
  Send(Packet().Encode(fields...));
} catch (const std::exception& e) {
  LoggerHelper::Except(e);
}

void RemoteProxy::Login(const std::vector<std::string>& args) {
  if (!m_worker->Connected()) LoggerHelper::Error("Not connected!!");
  // A question left open from an earlier connection would hold counted packets back in the cache,
  // and an old token would make a later reconnect repeat the wrong login.
  awaitsAnswer = false;
  loginToken.clear();
  send<LoginPluto>(args);
}
void RemoteProxy::Login(const std::string& passport, const std::string& password, const std::string& loginArgs) {
  Login({passport, password, loginArgs});
}

void RemoteProxy::BaseLogin(const std::string& token) {
  loginToken = token;
  isLoginRepeated = false;
  ClearAllCache();
  // What the login server said last is no part of the session: counted, it would keep the client from resuming.
  while (Bytes packet = m_worker->Recv()) OnDataReceive(*packet);
  // From here on arriving packets count, from the 0 that ClearAllCache has set.
  enableCacheData = true;
  send<BaseLoginPluto>(token);
}

void RemoteProxy::Move(uint8_t face, uint16_t x, uint16_t y) { send<MovePluto>(face, x, y); }
void RemoteProxy::OthersMove(uint32_t entityID, uint16_t x, uint16_t y) { send<OthersMovePluto>(entityID, x, y); }
void RemoteProxy::CheckDefMD5(std::string_view digest) { send<CheckDefMD5Pluto>(digest); }

void RemoteProxy::SendReConnectKey(const std::string& key, uint32_t msgCnt) {
  // From now on counted packets wait in the cache. The question itself is among the uncounted
  // ones, so Send still lets it out.
  awaitsAnswer = true;
  waiting = 0;
  send<ReConnectPluto>(key, msgCnt);
}

// The way to the game server

void RemoteProxy::OnNetStatusListener(const std::string& status) {
  LoggerHelper::Info("网络状态:" + status);
  EventDispatcher::TriggerEvent(RPCEvents::NetStatus, status);
}

void RemoteProxy::OnBaseLogin(const std::string& ip, int32_t port, const std::string& token) {
  // The address is empty while the old connection closes, and ReConnect2 refuses an empty one, so
  // the old server isn't dialled again.
  baseIP = "";
  basePort = 0;
  Disconnect();
  ClearAllCache();
  LoggerHelper::Info("OnBaseLogin: " + ip + " port: " + toText(port));
  baseIP = ip;
  basePort = port;
  // Kept before connecting: if the connection is lost before the key for reconnects arrives,
  // reconnected() repeats the login with this token.
  loginToken = token;
  Connect(ip, port, [self = Handle<RemoteProxy>(this), token](bool connected) {
    if (connected)
      self->BaseLogin(token);
    else if (!self->m_isActiveDisconnect)
      EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  });
}

void RemoteProxy::SetReConnectKey(const std::string& key) {
  reConnectKey = key;
  // The key takes over from the token: the next reconnect resumes the session instead of logging
  // in again. After a first login that is all; after a repeated one this key is also the sign that
  // the reconnect has succeeded.
  loginToken.clear();
  if (!std::exchange(isLoginRepeated, false)) return;
  endReconnect();
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
}

void RemoteProxy::CloseHandler() {
  LoggerHelper::Info(fmt("Server Disconnect:{0} {1}", baseIP, basePort));
  if (enableCacheData || awaitsAnswer) dropReceived();  // uncounted, so the server sends it again
  enableCacheData = awaitsAnswer = false;
  EntityMgr::Instance()->DestroyAllOtherServerEntities();
  // A loss during a reconnect is a failed attempt, even if the connection had opened, and leads on
  // to the next address. It is tested first because reconnectFailed() looks at the wished-for end
  // itself.
  if (isReconnecting)
    reconnectFailed();
  else if (m_isActiveDisconnect)
    return;
  else
    ReConnect();
}

// Reconnecting: the server's address and the two others, one after the other. An attempt has succeeded when the server
// has taken up the session or the repeated login; an open connection says nothing, since a gate may stand before it.

void RemoteProxy::ReConnect() {
  if (m_worker->Connected()) return LoggerHelper::Error("ReConnect: m_tcpWorker is connected");
  // A count above 0 means that a round through the addresses is under way; a second one would
  // disturb its order.
  if (reconnectFailCount != 0)
    return LoggerHelper::Error("ReConnecting... reconnectFailCount:" + toText(reconnectFailCount));
  if (!hasSession()) return EventDispatcher::TriggerEvent(RPCEvents::LoginLost);
  connectCnt = 0;
  ReConnect2(baseIP, basePort);
}

void RemoteProxy::ReConnect2(const std::string& ip, int32_t port) {
  if (isReconnecting) return LoggerHelper::Error("ReConnect2 isReconnecting...");
  if (ip.empty() || port < 1) {
    LoggerHelper::Info(fmt("-ReConnect2() fail [{0}:{1}]", ip, port));
    // Without this reset ReConnect would refuse later tries as if a round were still running.
    reconnectFailCount = 0;
    return EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  }
  // Set before Connect, which may call back at once; set later, it would overwrite the false from
  // reconnectFailed() and block further attempts.
  isReconnecting = true;
  LoggerHelper::Info(fmt("-ReConnect1() [{0}:{1}] times", ip, port));
  connectCnt++;
  EventDispatcher::TriggerEvent(RPCEvents::NetStatusEventBegin);
  LoggerHelper::Info(fmt("-reconnect() [{0}:{1}] {2} times", ip, port, connectCnt));
  Connect(ip, port, [self = Handle<RemoteProxy>(this)](bool connected) {
    connected ? self->reconnected() : self->reconnectFailed();
  });
}

void RemoteProxy::reconnected() {
  if (loginToken.empty()) {
    SendReConnectKey(reConnectKey, _receiveCount);
  } else {
    BaseLogin(loginToken);
    // Must follow BaseLogin, which clears the flag.
    isLoginRepeated = true;
  }
  LoggerHelper::Info(fmt("ReConnect::: in {0} times receiveCount:{1}", connectCnt, _receiveCount));
}

void RemoteProxy::reconnectFailed() {
  // Cleared first, since ReConnect2 refuses to start while it is set.
  isReconnecting = false;
  if (m_isActiveDisconnect) {
    reconnectFailCount = 0;
    return;
  }
  LoggerHelper::Info(fmt("-reconnect() [{0}:{1}] {2} times fail", m_worker->ip, m_worker->port, connectCnt));
  const std::pair<std::string, int32_t> others[]{{bgpIP, bgpPort}, {bgpIP2, bgpPort2}};
  const bool isHome = baseIP == homeIP && basePort == homePort;
  // At the home address the count picks the next way: the first failure tries others[0] and leaves
  // 1, the second tries others[1] and leaves 2, the third ends the round. A way without an address
  // or port is skipped. Away from home the loop only counts up, and the failure is reported at
  // once.
  while (size_t(reconnectFailCount) < std::size(others)) {
    const auto& [ip, port] = others[reconnectFailCount++];
    if (isHome && !ip.empty() && port > 0) return ReConnect2(ip, port);
  }
  // The count is still 2 here, so a ReConnect before endReconnect() is refused; NetSocketManager
  // answers this event through a timer.
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  endReconnect();
}

void RemoteProxy::endReconnect() {
  reconnectFailCount = 0;
  isReconnecting = false;
  EventDispatcher::TriggerEvent(RPCEvents::NetStatusEventEnd);
}

void RemoteProxy::ReConnectResp(int32_t errID, uint32_t msgCnt) {
  // Each question takes one answer; a second one would trim the queue by an outdated count.
  if (!std::exchange(awaitsAnswer, false)) return LoggerHelper::Error("ReConnectResp: there was no question");
  endReconnect();
  if (errID >= 1) {
    LoggerHelper::Error("ReConnectResp::Error:" + toText(errID));
    return EventDispatcher::TriggerEvent(RPCEvents::ReConnectRejected, errID);
  }
  LoggerHelper::Info("ReConnectSucceeded:" + toText(errID) + ":" + toText(msgCnt));
  enableCacheData = true;
  SendWaitPack(msgCnt);
  m_worker->isPrintClose = true;
  EventDispatcher::TriggerEvent(RPCEvents::ReConnectSucceeded);
}

// What the server may lack after a lost connection

void RemoteProxy::Send(const std::string& data) {
  // The packet is cached first in either case, for one that goes out now may still get lost. Only
  // counted packets wait; the others are sent even before the answer.
  if (CacheSendData(data) && awaitsAnswer)
    waiting++;
  else
    m_worker->Send(data);
}

bool RemoteProxy::CacheSendData(const std::string& data) {
  if (!m_worker->CheckCanBeCache(data)) return false;
  if (_cacheSendDataIndex == 0) _cacheSendDataIndex = 1;
  cacheSendQueue.push_back(data);
  // When packet 5001 comes, number 1 is dropped and the oldest is number 2, so the index keeps
  // matching the front of the queue.
  if (cacheSendQueue.size() > kCached) {
    cacheSendQueue.pop_front();
    _cacheSendDataIndex++;
  }
  return true;
}

// The server has the first `n` packets. Those that it lacks go out again, then those that waited for its answer.
void RemoteProxy::SendWaitPack(uint32_t n) {
  // Say the queue holds 11 to 20, of which 19 and 20 wait: sent is 8. If the server has 15, min(8,
  // 15 + 1 - 11) = 5 go, and 16 to 20 are sent. If it has 5, packets 6 to 10 are no longer kept:
  // all 8 go, and the two that waited become 6 and 7. The limit by sent keeps waiting packets from
  // being erased.
  size_t sent = cacheSendQueue.size() - std::min(waiting, cacheSendQueue.size());
  const bool lost = _cacheSendDataIndex == 0 ? n > 0 : n < _cacheSendDataIndex - 1;
  if (lost)
    LoggerHelper::Error("sendDataIndex < this._cacheSendDataIndex - 1:" + toText(n) +
                        "::" + toText(_cacheSendDataIndex));
  else
    sent = std::min<size_t>(sent, n + 1 - std::max(_cacheSendDataIndex, 1u));
  cacheSendQueue.erase(cacheSendQueue.begin(), cacheSendQueue.begin() + sent);
  _cacheSendDataIndex = n + 1;
  for (const std::string& data : cacheSendQueue) m_worker->Send(data);
}

void RemoteProxy::ClearAllCache() {
  _receiveCount = _cacheSendDataIndex = 0;
  cacheSendQueue.clear();
  awaitsAnswer = false;
}

void RemoteProxy::dropReceived() {
  while (m_worker->Recv()) {}
}

// What arrives

// While a map loads all of it waits, but for the answer to a reconnect: until that is read nothing goes out, not even
// the heartbeat, and the server would seem silent.
void RemoteProxy::Update() {
  // Asked anew before each packet, since handling one may start a pause.
  const auto waits = [this] { return pauseHandleData && !awaitsAnswer; };
  const double begin = eng::realTimeD();
  double time = 0;
  int32_t count = 0;
  while (count < MAX_PACKETS_PER_FRAME && time <= MAX_HANDLE_DATA_TIME && !waits()) {
    Bytes packet = m_worker->Recv();
    if (!packet) break;
    OnDataReceive(*packet);
    // Time is taken after each packet, so a slow one may overrun the limit; the rest stay with the
    // worker until the next frame.
    time = eng::realTimeD() - begin;
    count++;
  }
  if (!canRecord || count == 0) return;
  _handletimePerFrame.push_back(float(time));
  _hadlePacketsPerFrame.push_back(count);
  _CNT_OVER_MAX_PACKETS_PER_FRAME += count == MAX_PACKETS_PER_FRAME;
}

void RemoteProxy::OnDataReceive(std::string& data) try {
  if (data.size() < 2) return LoggerHelper::Error("a packet of " + toText(data.size()) + " bytes came");
  // Counted before decoding, so a packet that then throws still counts as received and the
  // server's numbering stays in step.
  SetReceiveCount(data);
  Pluto::Decode(data)->HandleData();
} catch (const std::exception& e) {
  int32_t begin = 0;
  LoggerHelper::Except(e, "the packet " + toText(take<uint16_t>(data, begin)));
}

void RemoteProxy::SetReceiveCount(std::string_view data) {
  if (enableCacheData && m_worker->CheckCanBeCache(data)) _receiveCount++;
}

void RemoteProxy::InitRecord() {
  canRecord = true;
  _CNT_OVER_MAX_PACKETS_PER_FRAME = 0;
  _handletimePerFrame.clear();
  _hadlePacketsPerFrame.clear();
}

// Sorts the list. All is 0 without records.
template<class T> static std::array<double, 3> mostMeanMedian(std::vector<T>& list) {
  if (list.empty()) return {};
  std::sort(list.begin(), list.end());
  const size_t half = list.size() / 2;
  // For 1, 2, 4, 9 half is 2 and the median (2 + 4) / 2 = 3; for three values it is list[1].
  const double median = list.size() % 2 ? list[half] : (double(list[half - 1]) + list[half]) / 2;
  return {double(list.back()), std::accumulate(list.begin(), list.end(), 0.0) / list.size(), median};
}

void RemoteProxy::Print() {
  canRecord = false;
  // Sorting changes the order of the frames in both lists, so afterwards an entry of one no longer
  // belongs to the same entry of the other.
  auto [longest, meanTime, medianTime] = mostMeanMedian(_handletimePerFrame);
  auto [most, meanCount, medianCount] = mostMeanMedian(_hadlePacketsPerFrame);
  LoggerHelper::Info("=======================网络监测====================");
  LoggerHelper::Info(
      fmt("[TEST] 最长处理时间{0},平均处理时间{1},最大包量{2},平均包量{3}", longest, meanTime, most, meanCount));
  LoggerHelper::Info(fmt("[TEST] 处理时间中位数{0},包量中位数{1}", medianTime, medianCount));
  auto over = std::ranges::count_if(_handletimePerFrame, [](float time) { return time > MAX_HANDLE_DATA_TIME; });
  LoggerHelper::Info(fmt("处理时间5ms以上次数:{0}", over));
  LoggerHelper::Info(fmt("[TEST] _CNT_OVER_MAX_PACKETS_PER_FRAME:{0}", _CNT_OVER_MAX_PACKETS_PER_FRAME));
}

}  // namespace TessikEngine::RPC
