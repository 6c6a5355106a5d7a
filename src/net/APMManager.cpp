#include "net/APMManager.h"

#include "core/DriverLogger.h"
#include "engine/time.h"
#include "net/MonitorReport.h"

namespace GameLoader {

DESCRIBE(APMManager)

APMManager::APMManager() { readDevice(); }
APMManager& APMManager::Inst() { return eng::single<APMManager>(); }

Utils::MonitorReport APMManager::report() {
  const int32_t time = log_time < 1 ? int32_t(eng::utcNow().unixSeconds()) : log_time;
  return {{{"server_id", toText(server_id)},
           {"uid", toText(uid)},
           {"log_time", toText(time)},
           {"code", toText(code)},
           {"code_msg", code_msg},
           {"did", did},
           {"device", device},
           {"device_name", device_name},
           {"game_version", game_version},
           {"os", os},
           {"os_version", os_version},
           {"Mno", Mno},
           {"Nm", Nm}},
          f_code,
          [](const std::string& line) { DriverLogger::Info(line); }};
}

void APMManager::Run() {
  SCRIPTED(Run);
  sendLater();
}
template class Utils::MonitorCalls<APMManager>;

}  // namespace GameLoader
