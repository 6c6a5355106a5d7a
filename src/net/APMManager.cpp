/*
 * Ties the start-up reports to the shared monitor code: the device is read on construction, and
 * Run() has the report sent later.
 */
#include "net/APMManager.h"

#include "core/log/DriverLogger.h"
#include "net/MonitorReport.h"

namespace GameLoader {

DESCRIBE(APMManager)

APMManager::APMManager() { readDevice(); }

Utils::MonitorReport APMManager::report() {
  return Utils::reportOf<APMManager>(Mno, [](const std::string& line) { DriverLogger::Info(line); });
}

void APMManager::Run() {
  SCRIPTED(Run);
  sendLater();
}
template class Utils::MonitorCalls<APMManager>;

}  // namespace GameLoader
