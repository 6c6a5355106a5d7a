#include "login/WebLoginInfoManager.h"

#include "kernel/notYet.h"

DESCRIBE(WindowsPlatformLoginData, WindowsWebPlatformLoginData, WebLoginInfoManager)

Ref<WindowsWebPlatformLoginData> WebLoginInfoManager::GetWebPlatformLoginData() const {
  NOT_YET();
  return nullptr;
}
