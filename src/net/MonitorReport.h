#pragma once
#include <mutex>

#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/web.h"
#include "engine/system/workers.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/MonitorCalls.h"

namespace GameLoader::Utils {

// One record on its way to the monitoring service, whose address is the start option device.monitorUrl. It holds its
// own values, so any thread may send it. Nobody learns what becomes of it, except through the log.
struct MonitorReport {
  static constexpr int32_t timeout = 5000;  // ms
  static std::string url();

  eng::HttpFields fields;  // in the order of the record
  int32_t f_code;          // names the record that tells of a failed delivery; 0: there is none
  void (*log)(const std::string& line);

  std::string text() const;
  void Commit(const std::string& proxy = "") const;
  void PostApmFail(const std::string& retip, const std::string& err_msg) const;
  // The address of a host from the resolver at device.resolverUrl, for networks that hide it; "0" when there is none.
  static std::string DnsRetryGet(const std::string& host);

 private:
  std::string post(const std::string& proxy) const;
  std::string postAround(const eng::HttpError& failure) const;
};

// The record of what stands in the fields of T.
template<class T> MonitorReport reportOf(const std::string& mno, void (*log)(const std::string&)) {
  const int64_t time = T::log_time < 1 ? eng::utcNow().unixSeconds() : T::log_time;
  return {{{"server_id", fmt("{0}", T::server_id)},
           {"uid", fmt("{0}", T::uid)},
           {"log_time", toText(time)},
           {"code", toText(T::code)},
           {"code_msg", T::code_msg},
           {"did", T::did},
           {"device", T::device},
           {"device_name", T::device_name},
           {"game_version", T::game_version},
           {"os", T::os},
           {"os_version", T::os_version},
           {"Mno", mno},
           {"Nm", T::Nm}},
          T::f_code,
          log};
}

template<class T> MonitorReport takeReport() {
  static constinit std::mutex lock;
  std::lock_guard guard(lock);
  T::device = "android";  // whatever it is: the service expects it
  MonitorReport report = T::report();
  T::log_time = 0;
  return report;
}

template<class T> void MonitorCalls<T>::Commit(const std::string& proxy) {
  SCRIPTED_STATIC(T, Commit, proxy);
  takeReport<T>().Commit(proxy);
}
template<class T> std::string MonitorCalls<T>::PostUri() {
  SCRIPTED_STATIC(T, PostUri);
  return T::report().text();
}
template<class T> std::string MonitorCalls<T>::DnsRetryGet(const std::string& host) {
  SCRIPTED_STATIC(T, DnsRetryGet, host);
  return MonitorReport::DnsRetryGet(host);
}
template<class T> void MonitorCalls<T>::PostApmFail(const std::string& retip, const std::string& err_msg) {
  SCRIPTED_STATIC(T, PostApmFail, retip, err_msg);
  T::report().PostApmFail(retip, err_msg);
}

template<class T> void MonitorCalls<T>::sendLater() {
  eng::work([report = takeReport<T>()] { report.Commit(); });
}

template<class T> void MonitorCalls<T>::readDevice() {
  T::did = eng::deviceFact("uniqueId");
  T::device = eng::deviceFact("model");
  T::device_name = eng::deviceFact("name");
  T::os = eng::deviceFact("os");
  T::os_version = eng::deviceFact("type");
  T::Nm = fmt("{0}", eng::reachability());
}

}  // namespace GameLoader::Utils
