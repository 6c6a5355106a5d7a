#pragma once
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "storage/SystemConfig.h"

// An engine that says nothing, for as long as the fuzzer runs. Its folder, with the keys, is this fuzzer's own, and
// lies in memory: on a disk, each file would be waited for.
inline eng::Engine& quietEngine() {
  static eng::Engine* const engine = [] {
    eng::echoConsole(false);
    eng::Options options;
    options.clock = "manual";
    options.prefs = "memory";
    options.writableDir = options.packagedDir = std::string("/dev/shm/") + program_invocation_short_name;
    eng::replaceFile(options.packagedDir + "/keys.ini",
                     "index=0123456789abcdef\npacks=fedcba9876543210\nmask=1\npackets=1,2,3,4,5,6,7,8,9,1,2,3,4,5,6,7");
    const auto made = new eng::Engine(options);
    LoggerHelper::CurrentLogLevels(0);
    SystemConfig::RuntimeResourcePath = eng::writableDir() + "/RuntimeResource/";
    return made;
  }();
  return *engine;
}
