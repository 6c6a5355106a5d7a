#pragma once
#include <string>

namespace GameLoader::Utils {

// What both reporters to the monitoring service offer; their definitions stand in MonitorReport.h. T::report() gives
// the record from the fields of T.
template<class T> class MonitorCalls {
 public:
  static void Commit(const std::string& proxy);  // sends a report now; "": without a proxy
  static std::string PostUri();                  // its text
  static std::string DnsRetryGet(const std::string& host);
  static void PostApmFail(const std::string& retip, const std::string& err_msg);

 protected:
  static void readDevice();
  static void sendLater();  // on another thread, with the values of now
};

}  // namespace GameLoader::Utils
