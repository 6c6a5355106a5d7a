#pragma once
#include "storage/VersionInfo.h"

// Fetches a newer picture for the loading screens, beside the start; after a failure the next start tries again.
class UpdateProgressBarBgMgr : public Object {
  CLASS(UpdateProgressBarBgMgr, Object);
  explicit UpdateProgressBarBgMgr(Ref<VersionInfo> localVersion) : localVersion(std::move(localVersion)) {}
  FIELD(0, Ref<VersionInfo>, localVersion);
  FIELD(0, std::string, runtimeResourceFolder);

  void Update(const std::string& runtimeResourceFolder);
  void OnLoaded(bool result);
};
