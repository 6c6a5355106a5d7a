#pragma once
#include "core/Singleton.h"
#include "engine/Routine.h"
#include "kernel/Callback.h"
#include "login/loginData.h"

// The login that stands in the address of the web page that has started the game. Its "flag" is never logged.
class WebLoginInfoManager : public Object, public Singleton<WebLoginInfoManager> {
  CLASS(WebLoginInfoManager, Object);
  static WebLoginInfoManager* GetInstance() { return Instance(); }
  FIELD(0, std::string, cuuOnlineFlag, "1");  // "2" while the game is paused
  FIELD(0, int32_t, showWebLogFlag);          // for scripts

  void Parseurl();      // its account and its server become the chosen ones
  bool GetLoginInfo();  // has the address a query?
  Ref<WindowsWebPlatformLoginData> GetWebPlatformLoginData() const;  // none before Parseurl

  using Done = Callback<void(const std::string& text)>;
  using Fail = Callback<void(int32_t status, const std::string& error)>;
  eng::RoutineHandle GetHttpByWWW(const std::string& url, const Done& onDone, const Fail& onFail);  // it runs already

 private:
  FIELD(0, Ref<WindowsWebPlatformLoginData>, _webPlatformLoginData);
};
