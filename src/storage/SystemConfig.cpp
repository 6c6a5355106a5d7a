#include "storage/SystemConfig.h"

#include "engine/files.h"
#include "storage/services.h"

DESCRIBE(SystemConfig)

void SystemConfig::SetRuntimeFolders() {
  const std::string& ip = storage::services().ip;
  RuntimeResourcePath = (ip.empty() ? eng::writableDir() : ip) + "/RuntimeResource/";
  ResourcesPath = RuntimeResourcePath + "Resources/";
}
