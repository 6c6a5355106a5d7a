#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

namespace GameMain::GlobalManager {

// What the player sees of the connection: a panel while it is being restored, a box that offers another attempt, and at
// last one that leads out of the game.
class NetSocketManager : public Object, public Singleton<NetSocketManager> {
 public:
  CLASS(NetSocketManager, Object);
  NetSocketManager();
  static NetSocketManager& GetInstance() { return *Instance(); }  // hears of the connection from its first use on

  STATIC_FIELD(uint32_t, RECONNECT_LIMIT_TIME, 5);    // boxes between two successes
  STATIC_FIELD(uint32_t, _tryReConnectLimitTime, 5);  // those that are left
  STATIC_FIELD(float, lastReConnectTime);             // real time of the last success
  STATIC_FIELD(std::string, quitState);               // why the connection is lost for good
  FIELD(0, bool, isLoginNet, true);                   // the player isn't in the game yet

  static void OnNetClose();
  static void OnBeginReconnect();
  static void OnEndReconnect();
  static void OnReconnectFailed();
  static void OnReConnectRejected(int32_t errID);
  static void OnReConnectSucceeded();
  static void OnKickOut();

  static void ShowReconnectTips();
  static void ShowQuitTips();
  static void OnTryLink();
  static void OnExitGame();

 private:
  static void stopTimers();

  uint32_t _reconnectTimerID = 0, boxTimerID = 0;  // the next attempt, the next box
  bool offersRetry = false;                        // the box that shows
};

}  // namespace GameMain::GlobalManager

using GameMain::GlobalManager::NetSocketManager;
