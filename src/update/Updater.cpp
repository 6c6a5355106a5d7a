/*
 * Holds the counting of attempts and the digest check of the updaters.
 */
#include "update/Updater.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/CryptoUtils.h"

DESCRIBE(Updater)

bool Updater::mayTry(const std::string& url, const char* complaint) {
  watch_.restart();
  // Compared before it is raised: with maxTryNum 3 the values 0 to 3 pass, which makes four
  // attempts, and the fifth call logs 5 and 3.
  if (curTryNum++ <= maxTryNum) return true;
  LoggerHelper::Error(fmt(complaint, url, curTryNum, maxTryNum));
  return false;
}

bool Updater::keepIfMatching(const std::string& path, const std::string& md5, const std::string& name,
                             const char* complaint) {
  const std::string actual = CryptoUtils::BuildFileMd5(path), expected = lower(trim(md5));
  // Without the first test, two empty digests would count as a match.
  if (!actual.empty() && actual == expected) return true;
  LoggerHelper::Error(fmt(complaint, name, expected, actual));
  try {
    eng::deleteFile(path);
  } catch (const FileError& e) {  // the attempts run out by themselves
    LoggerHelper::Error(e.message());
  }
  return false;
}

void Updater::onExit(bool result) {
  SCRIPTED(onExit, result);
  eng::quit();
}
