#pragma once
#include "kernel/Callback.h"
#include "storage/VersionCodeInfo.h"

// The versions that this device has, and the packed data file that they belong to.
class VersionInfo : public Object {
  CLASS(VersionInfo, Object);
  STATIC_FIELD(Ref<VersionInfo>, installed);  // that of the VersionManager, once there is one
  VersionInfo();
  FIELD(0, Ref<VersionCodeInfo>, ProgramVersion);
  FIELD(0, Ref<VersionCodeInfo>, ResourceVersion);
  FIELD(0, Ref<VersionCodeInfo>, GameLoaderVersion);
  FIELD(0, Ref<VersionCodeInfo>, CDNVersion);  // stands in the addresses of remote bundles
  FIELD(0, std::string, firstPkgOutputPath);   // where the packed data file is on this device

  void LoadLocalFile();                                 // the stored versions, else those of the application
  void CopyFirstPkg(const Callback<void()>& callback);  // the file that ships with the application, when it is missing
};
