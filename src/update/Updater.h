#pragma once
#include "engine/time.h"
#include "storage/VersionInfo.h"

// What the three updaters share: each fetches a file, checks its digest, tries again a number of times, and then leaves
// the player only a box that quits.
class Updater : public Object {
  CLASS(Updater, Object);
  static constexpr const char* kWrongDigest = "文件:{0}  srcMd5:{1},curMd5:{2}验证失败";

  FIELD(0, Ref<VersionInfo>, localVersion);
  FIELD(0, int32_t, curTryNum);
  FIELD(0, int32_t, maxTryNum);  // after the first attempt
  FIELD(0, int32_t, step, -1);   // the place of the file in work

  // Does the file have this digest? If not, it is deleted, and the complaint is logged with `name` and both digests.
  static bool keepIfMatching(const std::string& path, const std::string& md5, const std::string& name,
                             const char* complaint);
  void onExit(bool result);

 protected:
  Updater(Ref<VersionInfo> localVersion, int32_t maxTryNum)
      : localVersion(std::move(localVersion)), maxTryNum(maxTryNum) {}
  // Counts an attempt. When there were too many, it logs the complaint with the address and both counts.
  bool mayTry(const std::string& url, const char* complaint);

  eng::Stopwatch watch_;  // of the attempt
};
