/*
 * Loads a picture in the background of the start and records its version once it is stored. Update
 * compares the versions and starts the load without waiting; OnLoaded receives the result later
 * and writes the version that the next comparison uses.
 */
#include "update/UpdateProgressBarBgMgr.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"

DESCRIBE(UpdateProgressBarBgMgr)

void UpdateProgressBarBgMgr::Update(const std::string& runtimeResourceFolder) {
  SCRIPTED(Update, runtimeResourceFolder);
  if (SystemConfig::ProgressBarBgUrl.empty()) return;
  // Kept before the versions are compared, so the folder is known even when there is nothing to
  // fetch.
  this->runtimeResourceFolder = runtimeResourceFolder;
  if (!localVersion->CompareProgressBarBgVersion(SystemConfig::ProgressBarBgVersion)) return;
  const std::string url = SystemConfig::GetRandomUrl(SystemConfig::ProgressBarBgUrl);
  const std::string path = runtimeResourceFolder + "Resources/ProgressBarBg.png.u";
  LoggerHelper::Info("ProgressBarBgUrl:" + url);
  LoggerHelper::Info("localSavePath:" + path);
  ResLoader::LoadWwwBytes(url, path, bind(this, &UpdateProgressBarBgMgr::OnLoaded));
}

void UpdateProgressBarBgMgr::OnLoaded(bool result) {
  SCRIPTED(OnLoaded, result);
  LoggerHelper::Info("ProgressBarBg Update result:" + toText(result));
  if (!result) return;
  localVersion->ProgressBarBgVersion = SystemConfig::ProgressBarBgVersion;
  localVersion->Save();
  LoggerHelper::Info("ProgressBarBg VersionInfo Has Writer!");
}
