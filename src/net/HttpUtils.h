#pragma once
#include "core/Singleton.h"
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "kernel/Type.h"
#include "net/MonitorCalls.h"

namespace GameLoader::Utils {

struct MonitorReport;

// Reports to the monitoring service, and plain web calls. Whoever meets an error worth counting writes:
//   HttpUtils::send(1105, "...");
class HttpUtils : public Object, public Singleton<HttpUtils>, public MonitorCalls<HttpUtils> {
 public:
  CLASS(HttpUtils, Object);
  HttpUtils();
  static HttpUtils& Inst() { return *Instance(); }

  // The fields of the next report
  STATIC_FIELD(int32_t, server_id, 1);
  STATIC_FIELD(std::string, uid, "unknown");
  STATIC_FIELD(int32_t, log_time);  // seconds since 1970; 0: when the report is made
  STATIC_FIELD(int32_t, code);
  STATIC_FIELD(std::string, code_msg);
  STATIC_FIELD(std::string, did);
  STATIC_FIELD(std::string, device);
  STATIC_FIELD(std::string, device_name);
  STATIC_FIELD(std::string, game_version);
  STATIC_FIELD(std::string, os);
  STATIC_FIELD(std::string, os_version);  // the kind of device
  STATIC_FIELD(std::string, mno, "unknown");
  STATIC_FIELD(std::string, Nm);  // what the network reached at the start
  STATIC_FIELD(std::string, platform, "unknown");
  STATIC_FIELD(int32_t, f_code);  // of the second report, after one that didn't find its host

  // For scripts; they don't travel
  STATIC_FIELD(std::string, isBGP, "0");
  STATIC_FIELD(int32_t, gra);  // MB, as the next three
  STATIC_FIELD(int32_t, systemMemory);
  STATIC_FIELD(int32_t, gameCostMem);
  STATIC_FIELD(int32_t, availableMem);
  STATIC_FIELD(std::string, geo);
  STATIC_FIELD(int32_t, avfps);
  STATIC_FIELD(std::vector<int32_t>, fps, std::vector<int32_t>(5));
  STATIC_FIELD(int32_t, timeCostSinceStartup);
  STATIC_FIELD(int32_t, pingOver300);
  STATIC_FIELD(int32_t, pingUnder100);
  STATIC_FIELD(int32_t, ping100To300);

  void Run();                                                  // sends a report on another thread
  static void send(int32_t code, const std::string& message);  // the same with these values
  // The same with these values and those of the player who is logged in.
  static void ReportPlayer(int32_t code, const std::string& code_msg, const std::string& platform);
  static void reportError(int32_t code, const std::string& message);  // under the platform that he logged in with
  static MonitorReport report();
  void ResetDeviceName();
  // Asks the platform about the device. Reports of the first moments, before it has started, go without its name.
  static Callback<Ref<List<std::string>>()>& deviceInfo();

  // These wait for the answer. A failure is told with 406; its text never holds the query of the address.
  using Done = Callback<void(const std::string& text)>;
  using Fail = Callback<void(int32_t code, const std::string& text)>;
  static void Get(const std::string& url, const Done& onDone, const Fail& onFail);
  static void Get2(const std::string& url, const Done& onDone,
                   const Fail& onFail);  // waits longer, by the system's proxy
  // These go on beside the frames.
  static void Get3(const std::string& url, const Done& onDone,
                   const Callback<void(int64_t, const std::string&)>& onFail, int32_t timeout);
  void HttpUpload(const std::string& filename, const std::string& path, const std::string& url,
                  const Callback<void(const Text& error)>& callback);

  static std::string GetLocalIP();  // "" when the device has no IPv4 address

 private:
  bool isSetDeviceName = false;
};

}  // namespace GameLoader::Utils

using GameLoader::Utils::HttpUtils;
