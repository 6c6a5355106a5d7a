/*
 * Writes a report as form text, posts it and logs whether the service took it. When the name of
 * the service's host can't be resolved, Commit asks a separate resolver for the address, posts
 * again through it and sends a second report about the failure. The outcome goes only to the log,
 * not to the caller.
 */
#include "net/MonitorReport.h"

#include "engine/system/application.h"
#include "kernel/format.h"
#include "kernel/formats/digests.h"
#include "kernel/text.h"

namespace GameLoader::Utils {

// While the device has no such fact this is empty, and both Commit and PostApmFail return without
// sending.
std::string MonitorReport::url() { return eng::deviceFact("monitorUrl"); }

// Only what would end or forge a field is escaped.
static std::string escaped(const std::string& value) {
  std::string all;
  for (char c : value)
    all += std::string_view("%&=+").find(c) == std::string::npos ? std::string(1, c) : escapeUri({&c, 1});
  return all;
}

std::string MonitorReport::text() const {
  log(fmt("code:{0},serverId:{1},log_time:{2},uid:{3}", eng::fieldOf(fields, "code"), eng::fieldOf(fields, "server_id"),
          eng::fieldOf(fields, "log_time"), eng::fieldOf(fields, "uid")));
  std::string all;
  // Each field brings its own '&', so the text begins with one: "&code=1105&uid=42". Only values
  // are escaped, so names must be free of special characters.
  for (auto& [name, value] : fields) all += "&" + name + "=" + escaped(value);
  return all;
}

std::string MonitorReport::post(const std::string& proxy) const {
  // The member counts milliseconds, fetch takes seconds: 5000 becomes 5.0.
  return eng::fetch("POST", url(),
                    {.headers = {{"Content-Type", "application/x-www-form-urlencoded"}},
                     .body = text(),
                     .timeout = timeout / 1000.0,
                     .proxy = proxy})
      .body;
}

void MonitorReport::Commit(const std::string& proxy) const {
  if (url().empty()) return;
  std::string answer;
  try {
    answer = post(proxy);
  } catch (const eng::HttpError& e) {
    log(fmt("尝试DNS重连! 状态值: {0}", e.kind));
    // Only a name that wasn't found is worth the detour, and only if the caller chose no proxy.
    // After other failures the answer stays empty and is logged as a failure below.
    if (e.kind == eng::HttpFailure::NameResolutionFailure && proxy.empty()) answer = postAround(e);
  }
  log(answer == "1" ? "APM提交成功!" : "APM提交失败!");
}

// The host's own address serves as the proxy for its name.
std::string MonitorReport::postAround(const eng::HttpError& failure) const {
  const std::string host = split(url(), "/").at(2), ip = DnsRetryGet(split(host, ":")[0]);
  if (ip == "0") return "";
  log("获取到DNS重连IP: " + ip);
  const std::string proxy = "http://" + ip + ":80";
  std::string answer;
  try {
    answer = post(proxy);
  } catch (const eng::HttpError& e) {
    log(fmt("尝试DNS重连! 状态值: {0}", e.kind));
  }
  // Sent whether or not the second attempt worked; it tells of the first failure, the one that led
  // here.
  PostApmFail(ip, fmt("ip:'{0}',status:'{1}',msg:'{2}'", ip, failure.kind, failure.message()));
  return answer;
}

void MonitorReport::PostApmFail(const std::string& retip, const std::string& err_msg) const {
  log("PostApmFail----------------------");
  if (f_code == 0 || url().empty()) return;
  // A copy, so that the changed code and message don't touch the original report. An f_code of 0
  // turns this second report off.
  MonitorReport report = *this;
  for (auto& [name, value] : report.fields) {
    if (name == "code") value = toText(f_code);
    if (name == "code_msg") value = err_msg;
  }
  try {
    report.post("http://" + retip + ":80");
  } catch (const eng::HttpError&) {  // there is nobody left to tell
  }
}

// "0" stands for every failure here, and postAround gives up on it.
std::string MonitorReport::DnsRetryGet(const std::string& host) {
  const std::string resolver = eng::deviceFact("resolverUrl");
  if (host.size() < 2 || resolver.empty()) return "0";
  try {
    const std::string answer =
        eng::fetch("GET", resolver + "/d?dn=" + escapeUri(host), {.timeout = timeout / 1000.0}).body;
    // The answer may list several addresses with ';' between them; the first one is used.
    const std::string ip = split(answer, ";")[0];
    const auto numbers = split(ip, ".");
    // The text becomes part of a proxy address, so it must be four decimal numbers. The digit test
    // rules out signs and blanks, tryParse what doesn't fit 8 bits: 255 passes, 256 doesn't.
    const bool good = numbers.size() == 4 && std::ranges::all_of(numbers, [](const std::string& number) {
                        return !number.empty() &&
                               std::ranges::all_of(number, [](char c) { return c >= '0' && c <= '9'; }) &&
                               tryParse<uint8_t>(number);
                      });
    return good ? ip : "0";
  } catch (const eng::HttpError&) {
    return "0";
  }
}

}  // namespace GameLoader::Utils
