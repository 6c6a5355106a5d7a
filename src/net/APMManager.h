#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"
#include "net/MonitorCalls.h"

namespace GameLoader {

namespace Utils {
struct MonitorReport;
}

// The reports of the first start-up stages, which have no player and no server yet. Everybody else reports by
// HttpUtils.
class APMManager : public Object, public Singleton<APMManager>, public Utils::MonitorCalls<APMManager> {
 public:
  CLASS(APMManager, Object);
  APMManager();
  static APMManager& Inst() { return *Instance(); }

  STATIC_FIELD(int32_t, server_id, 9999);
  STATIC_FIELD(int32_t, uid, 9999);
  STATIC_FIELD(int32_t, log_time);  // seconds since 1970; 0: when the report is made
  STATIC_FIELD(int32_t, code);
  STATIC_FIELD(std::string, code_msg);
  STATIC_FIELD(std::string, did);
  STATIC_FIELD(std::string, device);
  STATIC_FIELD(std::string, device_name);
  STATIC_FIELD(std::string, game_version, "0");
  STATIC_FIELD(std::string, os);
  STATIC_FIELD(std::string, os_version);
  STATIC_FIELD(std::string, Mno);
  STATIC_FIELD(std::string, Nm);
  STATIC_FIELD(int32_t, f_code);

  void Run();  // sends a report on another thread
  static Utils::MonitorReport report();
};

}  // namespace GameLoader

using GameLoader::APMManager;
