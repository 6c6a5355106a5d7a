/*
 * Fills the static fields that describe the device, the game and the player, and sends them as
 * monitoring reports; beside that it makes web calls. The send functions write their values into
 * the shared fields and end in Run(), which hands the report to another thread. Get and Get2 share
 * one blocking helper, while Get3 and HttpUpload return at once and answer through a callback.
 */
#include "net/HttpUtils.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/Socket.h"
#include "kernel/text.h"
#include "net/LoginInfo.h"
#include "net/MonitorReport.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "storage/VersionInfo.h"

// Takes a pointer to member, so that one function serves both versions; it gives "" while nothing
// is known of the installed ones.
static std::string installed(Ref<VersionCodeInfo> VersionInfo::*version) {
  return VersionInfo::installed ? toText(*((*VersionInfo::installed).*version)) : "";
}

namespace GameLoader::Utils {

DESCRIBE(HttpUtils)

HttpUtils::HttpUtils() {
  readDevice();
  gra = parseOrZero<int32_t>(eng::deviceFact("graphicsMemory"));
  systemMemory = parseOrZero<int32_t>(eng::deviceFact("memory"));
  auto version = [](const Ref<VersionCodeInfo>& info) { return info ? toText(*info) : ""; };
  // A value that was set before the first use of the object stays. A version that isn't known
  // takes part in the list as an empty text.
  if (game_version.empty())
    game_version = join(std::vector{version(SystemConfig::ProgramVersion), installed(&VersionInfo::ProgramVersion),
                                    version(SystemConfig::ResourceVersion), installed(&VersionInfo::ResourceVersion),
                                    version(SystemConfig::CDNVersion)},
                        ",");
  ResetDeviceName();
}

// The struct is local, so no other code can name this slot; the returned reference serves both to
// set the callback and to call it.
Callback<Ref<List<std::string>>()>& HttpUtils::deviceInfo() {
  struct Platform {
    Callback<Ref<List<std::string>>()> deviceInfo;
  };
  return eng::single<Platform>().deviceInfo;
}

void HttpUtils::ResetDeviceName() {
  SCRIPTED(ResetDeviceName);
  const std::string& kind = eng::engine().options.platform;
  // Once a name was found it is kept. Until then each Run() asks again, because the platform may
  // not have set its callback when the constructor ran.
  if (isSetDeviceName || (kind != "android" && kind != "windows")) return;
  const auto info = deviceInfo() ? deviceInfo()() : nullptr;
  if (!info || info->items.empty()) return;
  device_name = info->items.at(2);
  isSetDeviceName = true;
}

// Reports

MonitorReport HttpUtils::report() {
  MonitorReport report = reportOf<HttpUtils>(mno, [](const std::string& line) { LoggerHelper::Info(line); });
  report.fields.emplace_back("channel", platform);
  return report;
}

void HttpUtils::Run() {
  SCRIPTED(Run);
  ResetDeviceName();
  sendLater();
}
// The member definitions stand in MonitorReport.h; this instantiates them here for files that
// include only the declarations.
template class MonitorCalls<HttpUtils>;

void HttpUtils::send(int32_t code, const std::string& message) {
  // The parameter hides the static field of the same name, hence the qualified name. The field
  // keeps the value for later reports too.
  HttpUtils::code = code;
  code_msg = message;
  Inst().Run();
}

void HttpUtils::ReportPlayer(int32_t code, const std::string& code_msg, const std::string& platform) {
  HttpUtils::platform = platform;
  uid = LoginInfo::platformUid;
  // The settings may not be loaded yet; the report then carries server 0.
  server_id = LocalSetting::settingData ? LocalSetting::settingData->SelectedServerID : 0;
  send(code, code_msg);
}

void HttpUtils::reportError(int32_t code, const std::string& message) {
  ReportPlayer(code, message, LoginInfo::platformName);
}

// Web calls

// A query may hold what proves who the player is.
static std::string withoutQuery(const std::string& text, const std::string& url) {
  // For the url "a/b?t=1" each "a/b?t=1" in the text becomes "a/b". Without a '?' find() gives
  // npos, substr() keeps the whole url and the text stays as it is.
  return replace(text, url, url.substr(0, url.find('?')));
}

static void get(const std::string& url, const eng::FetchOptions& options, const HttpUtils::Done& onDone,
                const HttpUtils::Fail& onFail) {
  try {
    const auto answer = eng::fetch("GET", url, options);
    // Only 200 counts as success, so a 204 goes to onFail. onDone runs inside the try: a standard
    // exception that it throws ends in the catch below and is told as 406.
    if (answer.status == 200) return onDone(answer.body);
    if (onFail) onFail(answer.status, std::string(eng::statusText(answer.status)));
  } catch (const std::exception& e) {
    // Only the program's own Error carries a stack; for other exceptions the reason stays empty.
    auto error = dynamic_cast<const Error*>(&e);
    const std::string stack = error ? error->stack() : "";
    eng::print(withoutQuery(fmt("[HttpUtils] message:{0},reason:{1}, url = {2}", e.what(), stack, url), url));
    if (onFail) onFail(406, withoutQuery(fmt("url:{0} [message]:{1},reason:{2}", url, e.what(), stack), url));
  }
}

void HttpUtils::Get(const std::string& url, const Done& onDone, const Fail& onFail) {
  SCRIPTED_STATIC(HttpUtils, Get, url, onDone, onFail);
  get(url, {.headers = {{"Content-Type", "text/html"}}, .timeout = 6, .readTimeout = 6}, onDone, onFail);
}
void HttpUtils::Get2(const std::string& url, const Done& onDone, const Fail& onFail) {
  SCRIPTED_STATIC(HttpUtils, Get2, url, onDone, onFail);
  get(url, {.headers = {{"Content-Type", "text/html"}}, .timeout = 10, .proxy = "system"}, onDone, onFail);
}

void HttpUtils::Get3(const std::string& url, const Done& onDone,
                     const Callback<void(int64_t, const std::string&)>& onFail, int32_t timeout) {
  SCRIPTED_STATIC(HttpUtils, Get3, url, onDone, onFail, timeout);
  // The lambda copies the url and both callbacks, because it runs after this call has returned and
  // the caller's references may be gone.
  eng::web().get(url, {.timeout = double(timeout), .expectContinue = true})->then([=](eng::AnyOp* op) {
    auto& request = static_cast<eng::WebRequest&>(*op);
    // A request that failed by itself is told with its own error, which may quote the url; only
    // then is the status looked at.
    if (!request.error.empty()) return onFail(request.code, withoutQuery(request.error, url));
    if (request.code != 200) return onFail(request.code, "can not download");
    onDone(request.text());
  });
}

void HttpUtils::HttpUpload(const std::string& filename, const std::string& path, const std::string& url,
                           const Callback<void(const Text&)>& callback) {
  SCRIPTED(HttpUpload, filename, path, url, callback);
  // When the file gives no bytes, an empty one is uploaded; the callback hears only how the upload
  // went.
  const std::string bytes = StringExternsions::LoadByteFile(path).value_or("");
  eng::web().postParts(url, {{"file", bytes, filename, "a/log"}})->then([=](eng::AnyOp* op) {
    auto& request = static_cast<eng::WebRequest&>(*op);
    // The default Text tells the caller that there was no error.
    if (!request.failed()) return callback(Text());
    // An answer with an error status gives a text such as "404 Not Found"; a request that got no
    // such answer gives its own error.
    const std::string error =
        request.httpError() ? fmt("{0} {1}", request.code, eng::statusText(request.code)) : request.error;
    LoggerHelper::Error(error);
    callback(error);
  });
}

// Gives the first IPv4 address of the device's own host name. When the lookup fails, the result is
// the error's message, so a text that isn't empty need not be an address.
std::string HttpUtils::GetLocalIP() {
  SCRIPTED_STATIC(HttpUtils, GetLocalIP);
  try {
    for (auto& address : eng::resolve(eng::hostName()))
      if (!address.v6) return address.text;
    return "";
  } catch (const eng::SocketError& e) {
    return e.message();
  }
}

}  // namespace GameLoader::Utils
