#pragma once
#include "core/Singleton.h"
#include "login/loginData.h"

// The login that stands in the address of the web page that has started the game.
class WebLoginInfoManager : public Object, public Singleton<WebLoginInfoManager> {
  CLASS(WebLoginInfoManager, Object);
  static WebLoginInfoManager* GetInstance() { return Instance(); }
  FIELD(0, std::string, cuuOnlineFlag, "1");  // "2" while the game is paused

  Ref<WindowsWebPlatformLoginData> GetWebPlatformLoginData() const;
};
