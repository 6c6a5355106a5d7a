#pragma once
#include "core/log/Log.h"

namespace GameLoader {

using LoggerLevel = Utils::LogLevel;

// The log of the first start-up stage, ready before any configuration.
class DriverLogger : public Utils::LogCalls<DriverLogger> {
 public:
  static Utils::Log& log();
};

}  // namespace GameLoader

using GameLoader::DriverLogger;
