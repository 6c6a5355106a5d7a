#include "net/services.h"

#include "engine/Engine.h"
#include "platform/PlatformSdkMgr.h"
#include "update/VersionManager.h"

namespace {
struct Filled : net::Services {
  Filled() {
    restartGame = [] { PlatformSdkMgr::Instance->RestartGame(); };
    programVersion = [] { return installed(&VersionInfo::ProgramVersion); };
    resourceVersion = [] { return installed(&VersionInfo::ResourceVersion); };
  }
  static std::string installed(Ref<VersionCodeInfo> VersionInfo::*version) {
    const Ref<VersionManager> versions = VersionManager::Instance;
    return versions ? toText(*((*versions->localVersion).*version)) : "";
  }
};
}  // namespace

net::Services& net::services() { return eng::single<Filled>(); }
