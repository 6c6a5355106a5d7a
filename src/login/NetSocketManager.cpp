/*
 * Guides the player through a lost connection. The constructor subscribes static handlers to the
 * network events: a close brings up a box that offers another attempt, a failed attempt brings the
 * next box after a second until the counter is used up, and a rejection or a kick leads straight
 * to the box that ends the game. A success refills the counter. The handlers share two timer IDs,
 * the offersRetry mark and quitState, which has to be set before ShowQuitTips reports it.
 */
#include "login/NetSocketManager.h"

#include "core/ExtensionUtil.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "events/EventDispatcher.h"
#include "events/LoginEvents.h"
#include "events/PanelEvents.h"
#include "events/RPCEvents.h"
#include "features/topUp/ChargeManager.h"
#include "kernel/Method.h"
#include "net/HttpUtils.h"
#include "net/LoginInfo.h"
#include "net/ServerProxy.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/SystemConfig.h"
#include "ui/dialogs/questions.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/panels/PanelName.h"
#include "world/player/PlayerAvatar.h"
#include "world/player/PlayerTimerManager.h"

namespace GameMain::GlobalManager {

DESCRIBE(NetSocketManager)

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
  EventDispatcher::TriggerEvent(PanelEvents::SHOW_PANEL, PanelName::Reconnect, EventOptimize::GCOptimize);
}
// Closing the panel is left to OnReConnectSucceeded.
void NetSocketManager::OnEndReconnect() { SCRIPTED_STATIC(NetSocketManager, OnEndReconnect); }

void NetSocketManager::OnNetClose() {
  SCRIPTED_STATIC(NetSocketManager, OnNetClose);
  LoggerHelper::Info("与服务器断开连接!,isLoginNet:" + toText(GetInstance().isLoginNet));
  ShowReconnectTips();
}

void NetSocketManager::ShowReconnectTips() {
  SCRIPTED_STATIC(NetSocketManager, ShowReconnectTips);
  constexpr int32_t kConnectionText = 2049, kLostText = 2055, kReconnectText = 2056, kLeaveText = 2057;
  constexpr int32_t kSecondsToAnswer = 10;  // then it tries by itself
  ask({.title = kConnectionText,
       .text = kLostText,
       .sure = kReconnectText,
       .onSure = &OnTryLink,
       .cancel = kLeaveText,
       .onCancel = &OnExitGame,
       .hasCross = false,
       .closesBeside = false,
       .param = make<MessageBoxCountdownWrapper>(kSecondsToAnswer, 0, true),
       .panel = PanelName::SystemAlert});
  NetSocketManager& self = GetInstance();
  self.offersRetry = true;
  // A second close while a box shows would otherwise leave two attempts pending, with only the
  // later ID to stop them by.
  TimerHeap::DelTimer(self._reconnectTimerID);
  // Button and timer lead to the same method, so a player who doesn't answer gets his attempt
  // after 10 * 1000 ms.
  self._reconnectTimerID = TimerHeap::AddTimer(kSecondsToAnswer * 1000, 0, &OnTryLink);
}

void NetSocketManager::OnTryLink() {
  SCRIPTED_STATIC(NetSocketManager, OnTryLink);
  // When the player presses the button early, the timer is still pending and would start a second
  // attempt.
  stopTimers();
  GetInstance().offersRetry = false;
  SystemAlert::CloseMessageBox();
  ServerProxy::Instance()->ReConnect();
}

void NetSocketManager::OnReconnectFailed() {
  SCRIPTED_STATIC(NetSocketManager, OnReconnectFailed);
  stopTimers();
  // Read before the countdown, because the unsigned counter must not go below 0. From 5, five
  // failures in a row each bring another box and leave 0; the sixth brings the box that ends the
  // game.
  const bool last = _tryReConnectLimitTime == 0;
  if (last)
    quitState = "OnReconnectFailed0";
  else
    _tryReConnectLimitTime--;
  // The ID is kept so that a success or another failure within this second cancels the box.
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

void NetSocketManager::ShowQuitTips() {
  SCRIPTED_STATIC(NetSocketManager, ShowQuitTips);
  constexpr int32_t kConnectionText = 2049, kEndedText = 2058;
  // A pending attempt or retry box must not come up once the session is given up.
  stopTimers();
  ServerProxy::Instance()->ForgetSession();
  ServerProxy::Instance()->Disconnect();
  const bool ios = eng::engine().options.platform == "ios";
  HttpUtils::ReportPlayer(1112, "断线重连失败：" + quitState,
                          ios ? SystemConfig::IosPlatformName : LoginInfo::platformName);
  // Otherwise a late success would take the final box for a retry box and close it.
  GetInstance().offersRetry = false;
  tell({.title = kConnectionText,
        .text = kEndedText,
        .onSure = &OnExitGame,
        .hasCross = false,
        .closesBeside = false,
        .panel = PanelName::SystemAlert});
}

void NetSocketManager::OnExitGame() {
  SCRIPTED_STATIC(NetSocketManager, OnExitGame);
  if (eng::engine().options.platform != "windows") return PlatformSdkMgr::Instance->RestartGame();
  LoggerHelper::Info("OnExitGame");
  eng::quit();
}

void NetSocketManager::OnReConnectSucceeded() {
  SCRIPTED_STATIC(NetSocketManager, OnReConnectSucceeded);
  stopTimers();
  // The mark limits this to the retry box, so a message box with another purpose stays open.
  if (std::exchange(GetInstance().offersRetry, false)) SystemAlert::CloseMessageBox();
  _tryReConnectLimitTime = RECONNECT_LIMIT_TIME;
  lastReConnectTime = eng::realTime();
  EventDispatcher::TriggerEvent(PanelEvents::CLOSE_PANEL, PanelName::Reconnect, EventOptimize::GCOptimize);
  // The account has no avatar yet; what follows concerns only a player in the world.
  if (!PlayerAvatar::Player()) return;
  // Taking the mark and clearing it in one step gives one check of the charges for each pause.
  if (std::exchange(ServerProxy::Instance()->isApplicationPause, false)) ChargeManager::Instance()->CheckChargeInfo();
  PlayerTimerManager::GetInstance()->RefreshLocalTimeStamp();
}

void NetSocketManager::stopTimers() {
  // The IDs go back to 0 here, so a second call doesn't delete the same timer again.
  TimerHeap::DelTimer(std::exchange(GetInstance()._reconnectTimerID, 0));
  TimerHeap::DelTimer(std::exchange(GetInstance().boxTimerID, 0));
}

}  // namespace GameMain::GlobalManager
