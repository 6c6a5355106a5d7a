/*
 * Turns the connection events of the network layer into what the player sees: a reconnect panel, a
 * box that offers another try, or a box whose one button leaves the game. A lost connection leads
 * to the retry box; a failed attempt leads back to it after a short wait until the tries are used
 * up, and then to the quit box. A success restores the number of tries. The two timers and
 * offersRetry are shared by these steps, so each step that ends an offer clears them.
 */
#include "net/NetSocketManager.h"

#include "core/ExtensionUtil.h"
#include "core/LoggerHelper.h"
#include "core/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/RPCEvents.h"
#include "kernel/Method.h"
#include "net/HttpUtils.h"
#include "net/ServerProxy.h"
#include "net/services.h"
#include "storage/SystemConfig.h"
#include "events/PanelEvents.h"

namespace GameMain::GlobalManager {

DESCRIBE(NetSocketManager)

static constexpr int32_t kReconnectPanel = 237;

NetSocketManager::NetSocketManager() {
  EventDispatcher::AddEventListener(RPCEvents::NetStatusEventClose, &OnNetClose);
  EventDispatcher::AddEventListener(RPCEvents::ReConnectFailed, &OnReconnectFailed);
  EventDispatcher::AddEventListener(RPCEvents::ReConnectRejected, &OnReConnectRejected);
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, &OnReConnectSucceeded);
  EventDispatcher::AddEventListener(LoginEvents::ON_KICK_OUT, &OnKickOut);
  EventDispatcher::AddEventListener(RPCEvents::NetStatusEventBegin, &OnBeginReconnect);
  EventDispatcher::AddEventListener(RPCEvents::NetStatusEventEnd, &OnEndReconnect);
}

void NetSocketManager::OnBeginReconnect() {
  SCRIPTED_STATIC(NetSocketManager, OnBeginReconnect);
  // The panel outlasts the end of an attempt, since OnEndReconnect leaves it alone;
  // OnReConnectSucceeded closes it.
  EventDispatcher::TriggerEvent(PanelEvents::SHOW_PANEL, kReconnectPanel, EventOptimize::GCOptimize);
}
void NetSocketManager::OnEndReconnect() { SCRIPTED_STATIC(NetSocketManager, OnEndReconnect); }

void NetSocketManager::OnNetClose() {
  SCRIPTED_STATIC(NetSocketManager, OnNetClose);
  LoggerHelper::Info("与服务器断开连接!,isLoginNet:" + toText(GetInstance().isLoginNet));
  ShowReconnectTips();
}

void NetSocketManager::ShowReconnectTips() {
  SCRIPTED_STATIC(NetSocketManager, ShowReconnectTips);
  net::services().closeBox();
  net::services().showBox({.title = ExtensionUtil::ToLanguage(2049),
                           .content = ExtensionUtil::ToLanguage(2055),
                           .confirm = &OnTryLink,
                           .confirmLabel = ExtensionUtil::ToLanguage(2056),
                           .cancel = &OnExitGame,
                           .cancelLabel = ExtensionUtil::ToLanguage(2057),
                           .countdown = 10});
  NetSocketManager& self = GetInstance();
  self.offersRetry = true;
  // The older retry timer goes first, or two of them would each call OnTryLink. The new one is set
  // to 10000, in step with the box's countdown of 10, so a box that nobody answers leads to a
  // retry, too.
  TimerHeap::DelTimer(self._reconnectTimerID);
  self._reconnectTimerID = TimerHeap::AddTimer(10000, 0, &OnTryLink);
}

void NetSocketManager::OnTryLink() {
  SCRIPTED_STATIC(NetSocketManager, OnTryLink);
  // The player may confirm before the retry timer is due; left running, it would start another
  // attempt.
  stopTimers();
  GetInstance().offersRetry = false;
  net::services().closeBox();
  ServerProxy::Instance()->ReConnect();
}

void NetSocketManager::OnReconnectFailed() {
  SCRIPTED_STATIC(NetSocketManager, OnReconnectFailed);
  stopTimers();
  // With 2 tries left, the first two failures lower the count to 1 and 0 and offer a retry; the
  // third finds 0 and leads to the quit box.
  const bool last = _tryReConnectLimitTime == 0;
  if (last)
    quitState = "OnReconnectFailed0";
  else
    _tryReConnectLimitTime--;
  GetInstance().boxTimerID = TimerHeap::AddTimer(1000, 0, last ? &ShowQuitTips : &ShowReconnectTips);
}

void NetSocketManager::OnReConnectRejected(int32_t errID) {
  SCRIPTED_STATIC(NetSocketManager, OnReConnectRejected, errID);
  quitState = "OnReConnectRejected:" + toText(errID);
  ShowQuitTips();
}
void NetSocketManager::OnKickOut() {
  SCRIPTED_STATIC(NetSocketManager, OnKickOut);
  quitState = "OnKickOut";
  ShowQuitTips();
}

// Callers set quitState first, because it goes into the report. The timers stop before anything
// else, or a pending retry would reconnect behind the quit box.
void NetSocketManager::ShowQuitTips() {
  SCRIPTED_STATIC(NetSocketManager, ShowQuitTips);
  stopTimers();
  ServerProxy::Instance()->Disconnect();
  const bool ios = eng::engine().options.platform == "ios";
  HttpUtils::ReportPlayer(1112, "断线重连失败：" + quitState,
                          ios ? SystemConfig::IosPlatformName : net::services().platformName());
  net::services().closeBox();
  GetInstance().offersRetry = false;
  net::services().showBox(
      {.title = ExtensionUtil::ToLanguage(2049), .content = ExtensionUtil::ToLanguage(2058), .confirm = &OnExitGame});
}

void NetSocketManager::OnExitGame() {
  SCRIPTED_STATIC(NetSocketManager, OnExitGame);
  if (eng::engine().options.platform != "windows") return net::services().restartGame();
  LoggerHelper::Info("OnExitGame");
  eng::quit();
}

void NetSocketManager::OnReConnectSucceeded() {
  SCRIPTED_STATIC(NetSocketManager, OnReConnectSucceeded);
  stopTimers();
  // Closes the box only while it is the retry offer, so that a box shown for another reason stays.
  if (std::exchange(GetInstance().offersRetry, false)) net::services().closeBox();
  _tryReConnectLimitTime = RECONNECT_LIMIT_TIME;
  lastReConnectTime = eng::realTime();
  EventDispatcher::TriggerEvent(PanelEvents::CLOSE_PANEL, kReconnectPanel, EventOptimize::GCOptimize);
  if (!net::services().hasPlayer()) return;
  if (std::exchange(ServerProxy::Instance()->isApplicationPause, false)) net::services().checkChargeInfo();
  net::services().refreshLocalTimeStamp();
}

void NetSocketManager::stopTimers() {
  // Each id is set to 0 as its timer is deleted, so a repeated call doesn't pass an old id again.
  TimerHeap::DelTimer(std::exchange(GetInstance()._reconnectTimerID, 0));
  TimerHeap::DelTimer(std::exchange(GetInstance().boxTimerID, 0));
}

}  // namespace GameMain::GlobalManager
