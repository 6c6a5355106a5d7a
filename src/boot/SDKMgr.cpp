/*
 * Hands start-up log lines to the device bridge on Android, nowhere else.
 */
#include "boot/SDKMgr.h"

#include "engine/Engine.h"
#include "engine/system/deviceBridge.h"

DESCRIBE(SDKMgr)

void SDKMgr::PostLog(const std::string& log) {
  if (eng::engine().options.platform == "android") eng::deviceBridge().call("PostLog", {log});
}
