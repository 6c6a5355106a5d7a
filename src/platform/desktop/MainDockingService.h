#pragma once
#include "platform/desktop/Docking.h"

namespace GameMain::GlobalManager {

ENUM(enumRequestID, int32_t, RequestID_None, RequestID_GetData, RequestID_Login, RequestID_Charge, RequestID_Log,
     RequestID_PostData, RequestID_CheckPic, RequestID_MAX);

// What the scripts of the desktop build tell the launcher's plug-in. Nothing is sent before the plug-in has said that
// it is ready. The picture service's key and the picture to check are the start options device.pictureKey and
// device.pictureUrl.
class DockingService : public Object {
  CLASS(DockingService, Object);
  TEXT_CONSTANT(LogOpenGame, "OpenGame");
  TEXT_CONSTANT(LogOpenLoginView, "OpenLoginView");
  TEXT_CONSTANT(LogLogin, "Login");
  TEXT_CONSTANT(LogCreateRole, "CreateRole");
  TEXT_CONSTANT(LogSelectServer, "SelectServer");
  TEXT_CONSTANT(LogLevelUp, "LevelUp");
  TEXT_CONSTANT(LogOnline, "Online");
  STATIC_FIELD(std::string, _uid);
  STATIC_FIELD(std::string, _device_type);
  STATIC_FIELD(std::string, _orvelgid);
  STATIC_FIELD(Ref<JsonMap>, m_jsonInitValue);

  static bool isReady();
  static bool Initialize();
  static void DestroyDockingSocket();
  static void UpdateMes();
  static void ExecuteMessage(const Ref<CMessage>& message);
  static void OnMessage(const Ref<CMessage>& message);
  static bool Request(int32_t nReqID, const Text& szInfo1, const Text& szInfo2, const Text& szInfo3);

  // The object that travels with an event
  static void InitJsonValue();
  static void SetInitJson();
  static void ClearJson();
  static void SetJsonValue(const std::string& key, const std::string& value);
  static void SendLog(const std::string& eventName);
  static void SendLog();
  static void SendLog(int32_t reqID, const std::string& eventname, const std::string& szInfo);

  // Events that carry the keys of earlier ones along
  static void SendOpenGameLog();
  static void SendOpenLoginViewLog();
  static void SendLoginedLog();
  static void SendSelectServerLog();
  static void SendCreateRoleLog(const std::string& eventVal);
  static void SendRoleLevelChangeLog(const std::string& eventVal);
  static void RoleLevelChangeLog();
  static void SendOnlineLog(const std::string& eventVal);

  // Requests that begin with an empty object
  static void GetShareData();
  static void SendShareEnterLog();
  static void PostPicData(const std::string& imageData);
  static void CheckPicData();
  static std::string GetMacAddress();
};

}  // namespace GameMain::GlobalManager
