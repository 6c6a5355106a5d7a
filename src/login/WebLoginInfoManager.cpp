/*
 * Reads the login out of the address that launched the game and fetches web pages for callers. The
 * query is split into named values, which Parseurl keeps and turns into the chosen account and
 * server, while GetLoginInfo only checks and logs them. If the server list has already been read,
 * Parseurl also carries the choice on to LoginManager. Page requests run as routines on the frame
 * driver and answer through one of two callbacks.
 */
#include "login/WebLoginInfoManager.h"

#include "engine/system/application.h"
#include "engine/system/web.h"
#include "frame/FrameDriver.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/servers/ServerListManager.h"

DESCRIBE(WebLoginInfoManager)

static std::string launchAddress() {
  const std::string url = eng::deviceFact("launchAddress");
  // Only the logged copy is shortened; callers get the address with all its values.
  LoggerHelper::Info("webUrl:" + login::withoutSecrets(url, {"flag"}));
  return url;
}

// A name that comes twice has both values: "a,b".
static Ref<WindowsWebPlatformLoginData> readLaunchQuery(const std::string& url) {
  const auto launch = make<WindowsWebPlatformLoginData>();
  // Without a question mark find gives npos, and npos + 1 is 0, so the whole address is searched
  // for items.
  const auto items = splitNonEmpty(url.substr(url.find('?') + 1), "&");
  for (const std::string name : {"username", "name", "time", "cm", "flag", "server", "platform_id", "cid", "oid", "aid",
                                 "orvelpid", "orvelppid", "orvelgid"}) {
    std::vector<std::string> values;
    for (const std::string& item : items)
      if (startsWith(lower(item), name + "=")) values.push_back(item.substr(name.size() + 1));
    // Missing and empty values leave the member unset, which is what Parseurl tests for. Each name
    // in the list above has to be a member of the login data.
    if (const std::string value = join(values, ","); !value.empty()) setMember(*launch, name, value);
  }
  return launch;
}

static std::string lineOfLaunch(const WindowsPlatformLoginData& launch) {
  return fmt("[WebSDK]username:{0} time:{1} cm:{2} server:{3} platformid:{4} name:{5}", launch.username, launch.time,
             launch.cm, launch.server, launch.platform_id, launch.name);
}

void WebLoginInfoManager::Parseurl() {
  SCRIPTED(Parseurl);
  const std::string url = launchAddress();
  // An empty address is only logged. The login that is kept then has no values, and the account
  // and server in the settings stay unchanged.
  if (url.empty()) LoggerHelper::Error("url is nullOrEmpty");
  const auto launch = _webPlatformLoginData = readLaunchQuery(url);
  LoggerHelper::Info(lineOfLaunch(*launch) + fmt(" cid:{0} oid:{1} aid:{2} orvelpid:{3} orvelppid:{4} orvelgid:{5}",
                                                 launch->cid, launch->oid, launch->aid, launch->orvelpid,
                                                 launch->orvelppid, launch->orvelgid));

  LocalSettingData& settings = login::settings();
  if (launch->name) settings.UserAccount = *launch->name;
  if (launch->username) LoginInfo::platformAccount = *launch->username;
  const auto pieces = split(launch->server.view(), "S");  // "S12"
  // "S12" splits into an empty piece and "12", which gives server 12. "12" alone is a single piece
  // and gives none, and so does "Sx", whose second piece is no number.
  const auto server = pieces.size() > 1 ? tryParse<int32_t>(pieces[1]) : std::nullopt;
  if (server) {
    settings.SelectedServerID = *server;
    settings.SelectedServerTemp.clear();  // LocalSetting::Init finds the entry of the number
  }
  LocalSetting::Save();
  // The number can be matched to an entry only once the list is there. Until then it just waits in
  // the saved settings.
  if (!server || !ServerListManager::HasReadServerListCorrectly()) return;
  LocalSetting::Init();
  LoginManager::Instance()->ServerListInitCallback();
}

bool WebLoginInfoManager::GetLoginInfo() {
  SCRIPTED(GetLoginInfo);
  const std::string url = launchAddress();
  if (!contains(url, "?")) {
    LoggerHelper::Error(url.empty() ? "webUrl is nullOrEmpty" : "webUrl can't find ?");
    return false;
  }
  LoggerHelper::Info("command:" + login::withoutSecrets(url, {"flag"}).substr(url.find('?') + 1));
  // Parsed afresh for the log alone; the login kept by Parseurl isn't touched.
  LoggerHelper::Info(lineOfLaunch(*readLaunchQuery(url)));
  return true;
}

Ref<WindowsWebPlatformLoginData> WebLoginInfoManager::GetWebPlatformLoginData() const {
  SCRIPTED(GetWebPlatformLoginData);
  return _webPlatformLoginData;
}

// Takes its arguments by value, because the routine goes on after the caller's references may have
// ended.
static eng::Routine fetchPage(std::string url, WebLoginInfoManager::Done onDone, WebLoginInfoManager::Fail onFail) {
  const auto request = co_await eng::web().get(url);
  if (request->failed()) {
    // The status is 202 for every failure; only the text tells them apart. It is the network's
    // error, or else the HTTP code with its name, such as 404.
    onFail.callIfAlive(
        202, request->netError ? request->error : fmt("{0} {1}", request->code, eng::statusText(request->code)));
    co_return;
  }
  // Logged only up to the question mark, since the query can hold login values.
  LoggerHelper::Info(fmt("[www] HttpGetUrl:{0}---", url.substr(0, url.find('?'))));
  onDone.callIfAlive(request->text());
}

// The frame driver runs the routine, so it doesn't depend on this object being updated.
eng::RoutineHandle WebLoginInfoManager::GetHttpByWWW(const std::string& url, const Done& onDone, const Fail& onFail) {
  SCRIPTED(GetHttpByWWW, url, onDone, onFail);
  return FrameDriver::host().run(fetchPage(url, onDone, onFail));
}
