#include "boot/SDKMgr.h"

#include "engine/deviceBridge.h"
#include "engine/Engine.h"

DESCRIBE(SDKMgr)

void SDKMgr::PostLog(const std::string& log) {
  if (eng::engine().options.platform == "android") eng::deviceBridge().call("PostLog", {log});
}
