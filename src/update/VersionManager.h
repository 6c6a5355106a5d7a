#pragma once
#include "kernel/Callback.h"
#include "storage/VersionInfo.h"

// The check for updates at the start.
class VersionManager : public Object {
  CLASS(VersionManager, Object);
  STATIC_FIELD(Ref<VersionManager>, Instance);
  VersionManager();

  // Goes on with the callback when the client may start. Without `isOpenCheck` only the packed data file is looked for.
  void CheckVersion(const Callback<void()>& callback, bool isOpenCheck);
  bool CompareProgramVersion(const Ref<VersionCodeInfo>& serverProgramVersion) const;

  FIELD(0, Ref<VersionInfo>, localVersion);
};
