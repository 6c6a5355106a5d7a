#include "update/VersionManager.h"

#include "core/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"

DESCRIBE(VersionManager)

VersionManager::VersionManager() : localVersion(make<VersionInfo>()) { VersionInfo::installed = localVersion; }

void VersionManager::CheckVersion(const Callback<void()>& callback, bool isOpenCheck) {
  SCRIPTED(CheckVersion, callback, isOpenCheck);
  if (!isOpenCheck && !SystemConfig::ReleaseMode) return callback();
  try {
    localVersion->LoadLocalFile();
    if (isOpenCheck && CompareProgramVersion(SystemConfig::ProgramVersion))
      LoggerHelper::Warning(fmt("program version {0} can't be fetched yet", *SystemConfig::ProgramVersion));
    if (isOpenCheck && SystemConfig::ResourceVersion->Compare(*localVersion->ResourceVersion) > 0)
      LoggerHelper::Warning(fmt("resource version {0} can't be fetched yet", *SystemConfig::ResourceVersion));
  } catch (const Error& e) {
    LoggerHelper::Error("CheckVersion [Fail] message:" + e.message());
    return LoggerHelper::Error("CheckVersion [Fail] reason:" + e.stack());
  }
  localVersion->CopyFirstPkg(callback);
}

bool VersionManager::CompareProgramVersion(const Ref<VersionCodeInfo>& serverProgramVersion) const {
  SCRIPTED(CompareProgramVersion, serverProgramVersion);
  return serverProgramVersion->Compare(*localVersion->ProgramVersion) > 0;
}
