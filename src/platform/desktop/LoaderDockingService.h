/*
 * Declares the loader's request numbers and a static interface to the launcher's plug-in. Callers
 * open the link with Initialize, run its messages with Update and close it with Destroy; in
 * between they send a ready-made event or build one with the JSON helpers.
 */
#pragma once
#include "platform/desktop/Docking.h"

namespace GameLoader::DockingSystem {

// The values are cast to int32_t and sent, so a name put in or moved would change the numbers that
// the plug-in receives. The main game's enumeration of the same name has another order; the two
// can't be exchanged.
ENUM(enumRequestID, int32_t, RequestID_None, RequestID_Log, RequestID_IPData, RequestID_OpenUrl, RequestID_RestartGame,
     RequestID_MAX);

// What the managers of launchers tell the launcher's plug-in. Nothing is sent before the plug-in has said that it is
// ready.
class DockingService : public Object {
  CLASS(DockingService, Object);

  // An open link isn't yet a ready one: this can be false after Initialize has returned true.
  static bool isReady();
  static bool Initialize(const std::string& launcherPath, const std::string& launcherName);
  static void Destroy();
  static void Update();
  static void ExecuteMessage(const Ref<CMessage>& message);
  static void OnMessage(const Ref<CMessage>& message);
  // Sends without asking isReady; that is left to the caller.
  static bool Request(int32_t nReqID, const Text& szInfo1, const Text& szInfo2, const Text& szInfo3);

  // The object that travels with an event
  static void InitJsonValue();
  static void ClearJson();
  static void SetJsonValue(const std::string& key, const std::string& value);
  static void SendLog(const std::string& eventName);
  static void SendLog();
  // Both shorter forms end here; szInfo becomes the request's third text.
  static void SendLog(int32_t reqID, const std::string& eventname, const std::string& szInfo);

  // Events
  static void SendSelectServerLog(const std::string& server);
  static void SendCreateRoleLog(const std::string& server, const std::string& roleId, const std::string& roleName);
  static void SendPurchase(const std::string& orderId, const std::string& money, const std::string& currency);
  static void SendRetainedDay(int32_t day, const std::string& roleId);
  static void SendLoginRoleLog();
  static void SendEnterGame();
  static void SendFirstRecharge();
  static void SendAchieveLevel(const std::string& level);
  static void SendAchieveLevel(int32_t level);
  static std::string UnicodeConvert(const std::string& text);

  // Commands
  static void OpenUrl(const std::string& url, bool isHorizontalScreen);
  static void RestartGame();
};

}  // namespace GameLoader::DockingSystem
