#include "platform/PlatformSdkMgr.h"

#include "engine/Engine.h"
#include "kernel/Method.h"
#include "platform/PcSdkMgr.h"

DESCRIBE(PlatformSdkMgr, PcSdkMgr, PcKrSdkMgr, PcJpSdkMgr, PcQQSdkMgr)

void PlatformSdkMgr::RestartGame() {
  SCRIPTED(RestartGame);
  eng::quit();
}

OPEN_METHOD(PlatformSdkMgr, PostLog, &PlatformSdkMgr::PostLog);
OPEN_METHOD(PlatformSdkMgr, SetNetwork, &PlatformSdkMgr::SetNetwork);
OPEN_METHOD(PlatformSdkMgr, GetLanguage, &PlatformSdkMgr::GetLanguage);
OPEN_METHOD(PlatformSdkMgr, SetSDKLanguage, &PlatformSdkMgr::SetSDKLanguage);
OPEN_GETTER(PlatformSdkMgr, OrvelGameId, &PlatformSdkMgr::OrvelGameId);
OPEN_GETTER(PlatformSdkMgr, PlatformName, &PlatformSdkMgr::PlatformName);
OPEN_GETTER(PlatformSdkMgr, PfChannel, &PlatformSdkMgr::PfChannel);
