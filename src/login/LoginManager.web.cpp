/*
 * Asks a host over HTTP who the player is and where to connect, and hands the address and key to
 * LoginPc. LoginWeb builds the request in the form of the platform, and its answer returns through
 * OnWebLogin or OnWebLoginFail. A failure goes round again through LoginWeb with a backup host
 * while nextBackup names one, whereas a refusal by the server ends the login at once.
 * wantsUidOnly_ and isNullAccountAndUid change this path and are cleared along it, so the order in
 * which they are read matters.
 */
#include "login/LoginManager.h"

#include "core/attempt.h"
#include "engine/time.h"
#include "kernel/formats/digests.h"
#include "login/basics.h"
#include "net/HttpUtils.h"
#include "net/RemoteProxy.h"
#include "platform/desktop/PcForeignLauncherSdkMgr.h"
#include "ui/dialogs/SystemAlert.h"

// ---- The forms of the request

static std::string makersForm() {
  return fmt("/cgi-bin/login/orvel?name={0}&uid={1}&ext={2}&serverid=s{3}&platform={4}",
             escapeUri(LoginInfo::platformAccount), escapeUri(LoginInfo::platformUid), escapeUri(LoginInfo::ext),
             login::settings().SelectedServerID, LoginInfo::platformName);
}

// The values are filled in by position: uid, user name, time, sign, client. overseasForm and
// launcherForm both rely on this order.
static constexpr const char* kOverseasForm =
    "/cgi-bin/login/overseas?suid={0}&username={1}&timestamp={2}&suidSignStr={3}&client_id={4}";

static std::string overseasForm(std::string_view user, std::string_view time, std::string_view sign,
                                std::string_view client) {
  return fmt(kOverseasForm, escapeUri(LoginInfo::platformUid), escapeUri(user), escapeUri(time), escapeUri(sign),
             escapeUri(client));
}

static std::string overseasAndroidForm() {
  // Without the extra data an empty object stands in, so the request is still built, from its
  // default values.
  const auto proof = LoginInfo::ExtJsonData() ? LoginInfo::ExtJsonData() : make<Common::ExtJsonVo>();
  return overseasForm(LoginInfo::userName, proof->timestamp.to<std::string>(), proof->suidSignStr,
                      login::sdk().OrvelGameId());
}

static std::string portalForm(const Ref<PcQQSdkMgr>& portal) {
  return fmt("/cgi-bin/login/pc_qq?openid={0}&openkey={1}&appid={2}&pf={3}", portal->OpenId, portal->OpenKey,
             SystemConfig::GetValueInCfg("PcQQAppId"), portal->Pfkey);
}

static std::string launcherForm(const Ref<PcForeignLauncherSdkMgr>& launcher) {
  return fmt(kOverseasForm, launcher->suid, launcher->username, launcher->timestamp, launcher->suidSignStr,
             launcher->OrvelGameId());
}

static std::string storeForm(const ServerInfo& server) {
  // A server whose number() is 0 is named by its id: with id 57 it is sent as s57. An empty
  // "gameId" is sent as 1.
  const std::string game = SystemConfig::GetValueInCfg("gameId");
  return fmt(
      "/cgi-bin/login/"
      "appstore?suid={0}&timestamp={1}&plataccount={2}&sign={3}&tocken={4}&port={5}&serverid=s{6}&game_id={7}",
      escapeUri(LoginInfo::platformUid), escapeUri(LoginInfo::timestamp.view()), escapeUri(LoginInfo::platformAccount),
      escapeUri(LoginInfo::sign.view()), escapeUri(LoginInfo::token.view()), server.port,
      server.number() ? server.number() : server.id, game.empty() ? "1" : game);
}

static std::string iosForm(const Ref<ServerInfo>& server) {
  const std::string time = LoginInfo::timestamp.str(), sign = LoginInfo::sign.str();
  // The platform's name is tested before the region, so "hk" takes this form wherever it runs. The
  // two overseas groups differ in the user and the client they send: account and clientId here,
  // userName and platformId below.
  if (SystemConfig::IosPlatformName == "hk" || login::isRegion({"tw", "ru", "de"}))
    return overseasForm(LoginInfo::platformAccount, time, sign, LoginInfo::clientId);
  if (login::isRegion({"kr", "en", "jp", "sa"}))
    return overseasForm(LoginInfo::userName, time, sign, LoginInfo::platformId);
  if (!login::isRegion({"cn"})) return "";
  // The store's form reads the port and number of the server, so one must be chosen or recommended
  // by then. The other form does without the object.
  return contains(SystemConfig::IosPlatformName, "Quenvar") && SystemConfig::IsOrvelSDK != "1" ? storeForm(*server)
                                                                                               : makersForm();
}

// Empty where the build has no form.
std::string LoginManager::webLoginPath() {
  // iOS is settled first, by region; the type of the SDK is not asked there.
  if (login::runsOn("ios")) return iosForm(CurrentServer());
  using enum PlatformSdkType;
  switch (login::sdk().PlatformSdkMgrType()) {
    case AndroidOrvel: return makersForm();
    case AndroidKorea:
    case AndroidTw:
    case AndroidEn:
    case AndroidJp: return overseasAndroidForm();
    case AndroidRu:
    case AndroidDe:
    case AndroidSa: return login::isOn("IsLoginForORVEL") ? makersForm() : overseasAndroidForm();
    case PCKr:
    case PCJp: return launcherForm(cast<PcForeignLauncherSdkMgr>(&login::sdk()));
    case PCCnQQ:
      if (!login::isOn("IsQQDemo")) return portalForm(cast<PcQQSdkMgr>(&login::sdk()));
      // The demo has no web login. It notes the server's address and sets the mark that LoginWeb
      // reads right after this method returns, which then connects without a request.
      _baseIp = CurrentServer()->ip;
      _basePort = CurrentServer()->port;
      isNullAccountAndUid = true;
      return "";
    default: return "";
  }
}

void LoginManager::LoginWeb(const std::string& host) {
  SCRIPTED(LoginWeb, host);
  // Noted before anything can fail, because the error reports compare this host with the server's
  // own and its backups.
  _cgiIpCache = host;
  LoggerHelper::Info("LoginWeb " + host);
  // The path must be worked out before isNullAccountAndUid is tested below, as webLoginPath may
  // set it.
  const std::string path = webLoginPath(), url = path.empty() ? "" : "http://" + host + path;
  beginTime = eng::tickMs();
  // The mark holds for one web login and is cleared as it is read. No request goes out; the
  // address is the one stored last, and the key is emptied because no answer has granted one for
  // this login.
  if (std::exchange(isNullAccountAndUid, false)) {
    LoggerHelper::Info(fmt("isNullAccountAndUid is true and LoginPc:{0},{1}", _baseIp, _basePort));
    baseLoginKey.clear();
    if (std::exchange(wantsUidOnly_, false)) return;
    // Without a stored address there is nowhere to connect to, so the login ends here and the
    // waiting panel goes.
    return _baseIp.empty() ? isLoging(false) : LoginPc(_baseIp, _basePort);
  }
  LoggerHelper::Info(fmt("LoginUrl:{0},{1}",
                         login::withoutSecrets(url, {"sign", "tocken", "suidSignStr", "openkey", "ext"}),
                         isNullAccountAndUid));
  // Counted after the way out above, so a login that is passed over does not appear in the
  // counters.
  webLoginCount++;
  HttpUtils::Get(url, bind(this, &LoginManager::OnWebLogin), bind(this, &LoginManager::OnWebLoginFail));
}

void LoginManager::GetUidFromServer() {
  SCRIPTED(GetUidFromServer);
  const Ref<ServerInfo> server = CurrentServer();
  if (!server) return;
  LoggerHelper::Info("[GetUidFromServer] ip:" + server->ip);
  // Set before the call, since LoginWeb itself may use it up. Otherwise it lasts through the tries
  // on backup hosts, until an answer is read or the last try fails.
  wantsUidOnly_ = true;
  LoginWeb(server->ip);
}

// ---- The answer

namespace {
// An errorId of 0 means accepted. A backup that was not named has an empty host and port 0, and
// json tells a missing part from an empty one.
struct WebLogin {
  struct Place {
    std::string host;
    uint16_t port = 0;
  };
  int32_t errorId = 0;
  Place base, bgp, bgp2;
  std::string key, user;
  std::optional<std::string> json;
};

// "0,host,port,key,platform_user,host,port,host,port,json={...}", or only the id of an error. None if it is neither.
std::optional<WebLogin> readWebLogin(const std::string& answer) {
  constexpr std::string_view kJsonMark = ",json=";
  // The JSON is split off first, because the commas within it would otherwise be taken for
  // separators of fields.
  const size_t json = answer.find(kJsonMark);
  std::vector<std::string> fields = split(trimmed(std::string_view(answer).substr(0, json)), ",");
  // Nine fields are made certain, so that place(7) can read index 8. "0,h,7000,k" is thus a whole
  // answer with no user and two empty backups.
  fields.resize(9);
  const auto errorId = tryParse<int32_t>(fields[0]);
  if (!errorId) return {};
  const auto place = [&](size_t at) { return WebLogin::Place{fields[at], parseOrZero<uint16_t>(fields[at + 1])}; };
  WebLogin login{*errorId, place(1), place(5), place(7), fields[3], fields[4], {}};
  if (json != answer.npos) login.json = answer.substr(json + kJsonMark.size());
  // An accepted login needs a host, a port and a key: "0,h,0,k" is no answer at all. A refusal
  // such as "5" needs nothing more than its number.
  const bool isWhole = !login.base.host.empty() && login.base.port != 0 && !login.key.empty();
  return login.errorId != 0 || isWhole ? std::optional(login) : std::nullopt;
}
}  // namespace

void LoginManager::OnWebLogin(const std::string& answer) {
  SCRIPTED(OnWebLogin, answer);
  webLoginDoneCount++;
  const auto read = readWebLogin(answer);
  // An unreadable answer is handled like a failed request, so a backup host gets its turn.
  if (!read) return OnWebLoginFail(406, "the answer can't be read");
  // wantsUidOnly_ is cleared here whatever the answer says. LoginWeb cleared the other mark before
  // sending, so it is true here if it was set while the request was on its way.
  const bool isUidOnly = std::exchange(wantsUidOnly_, false) || isNullAccountAndUid;
  LoggerHelper::Info(fmt("[WebLogin] [{0}],cost:{1}ms,errorId:{2},isReturnEmptyAccount:{3},isNullAccountAndUid:{4}",
                         read->errorId == 0 ? "OK" : "Fail", eng::tickMs() - beginTime, read->errorId,
                         LoginInfo::isReturnEmptyAccount, isUidOnly));
  // What is thrown from here would pass for a failed request, and start a second login on a backup host.
  if (read->errorId != 0) {
    attempt("the refused web login", [&] { onWebRefusal(read->errorId); });
    return;
  }

  using TessikEngine::RPC::RemoteProxy;
  // RemoteProxy and this manager each keep the address and must agree, hence the joint
  // assignments. The home address starts out equal to the base.
  RemoteProxy::baseIP = RemoteProxy::homeIP = _baseIp = read->base.host;
  RemoteProxy::basePort = RemoteProxy::homePort = _basePort = read->base.port;
  baseLoginKey = read->key;
  // Backups that the answer leaves out overwrite the earlier ones with an empty host and port 0,
  // so none from another server lingers.
  RemoteProxy::bgpIP = bgpIp = read->bgp.host;
  RemoteProxy::bgpPort = bgpPort = read->bgp.port;
  RemoteProxy::bgpIP2 = bgpIp2 = read->bgp2.host;
  RemoteProxy::bgpPort2 = bgpPort2 = read->bgp2.port;
  if (read->json) {
    LoginInfo::serverJson = *read->json;
    LoggerHelper::Info(fmt("[WebLogin] LoginInfo.serverJson:{0} bytes", LoginInfo::serverJson.size()));
    if (login::hasProgramVersion("1.4.7.3"))
      attempt("setOauthData", [] { login::sdk().setOauthData(LoginInfo::serverJson); });
  }
  // Must precede takeUserId, which reads the uid out of this text.
  LoginInfo::platformId_uid = read->user;
  attempt("the user of the web login", [&] { takeUserId(isUidOnly); });
  if (isUidOnly) {
    // On the platform excepted here a mark that is set stays set, and the next LoginWeb goes
    // straight to the address just stored.
    if (LoginInfo::platformName != "anzhi") isNullAccountAndUid = false;
    return;
  }
  // Read after takeUserId, which may have replaced platformUid with the server's.
  HttpUtils::uid = LoginInfo::platformUid;
  HttpUtils::platform = login::runsOn("ios") ? SystemConfig::GetValueInCfg("IosPlatformName") : LoginInfo::platformName;
  LoggerHelper::Info(fmt("[WebLogin] Server Return platformId_uid:{0},platformUid:{1}", LoginInfo::platformId_uid,
                         LoginInfo::platformUid));
  LoginPc(_baseIp, _basePort, baseLoginKey);
}

void LoginManager::takeUserId(bool isAllHeWants) {
  LoggerHelper::Info("[WebLogin] platformId_uid:" + LoginInfo::platformId_uid);
  // Everything after the first underscore is the uid: "12_a_b" gives "a_b". Without an underscore,
  // or on iOS, the platform's uid stays, and the steps below are left out too.
  const size_t mark = LoginInfo::platformId_uid.find('_');
  if (mark == std::string::npos || login::runsOn("ios")) return;
  LoginInfo::platformUid = LoginInfo::platformId_uid.substr(mark + 1);
  // A name that the platform did give is kept. Otherwise the uid serves as name and account, and
  // the login panel is told to refresh.
  if (LoginInfo::isReturnEmptyAccount || isAllHeWants) {
    LoginInfo::userName = LoginInfo::platformAccount = LoginInfo::platformUid;
    login::sdk().Uid(LoginInfo::platformUid);
    EventDispatcher::TriggerEvent(LoginEvents::REFRESH_LOGIN_ACCOUNTNAME, "");
  }
  // Asking who he is does not count as a login, so the platform's login log is left out.
  if (isAllHeWants) return;
  login::sdk().LoginGameLog();
  LoggerHelper::Info("LogLoginFinish platformUid:" + login::sdk().Uid());
}

void LoginManager::onWebRefusal(int32_t errorId) {
  constexpr int32_t kNotAcceptedText = 2021;
  isLoging(false);
  const std::string tip = getLoginTip(errorId, true);
  // The comparison uses the low eight bits of the id, so 256 more than MULTILOGIN still matches
  // it. That result is not reported as an error.
  if (LoginResult(low8(errorId)) != LoginResult::MULTILOGIN) SendCGILoginError1(200, tip);
  // These two compare the whole id. They get a floating tip and a switch of account; every other
  // refusal ends with an alert.
  if (errorId != int32_t(LoginResult::SERVER_BUSY) && errorId != int32_t(LoginResult::SDK_VERIFY_FAILED))
    return endWithAlert(kNotAcceptedText, tip);
  login::floatTip(tip);
  login::sdk().OnSwitchAccount();
}

void LoginManager::OnWebLoginFail(int32_t status, const std::string& msg) {
  SCRIPTED(OnWebLoginFail, status, msg);
  constexpr int32_t kLoginFailedText = 2054, kConnectionText = 2049;
  LoggerHelper::Info(
      fmt("[WebLogin] [Fail],errorCode:{0},cost:{1}ms", nameOfStatus(status), eng::tickMs() - beginTime));
  LoggerHelper::Info(fmt("[WebLogin] [Fail],msg:{0}", msg));
  webLoginFailCount++;
  // Must come before the next LoginWeb, which overwrites the noted host with the backup, and the
  // report would then name the wrong one.
  SendCGILoginError1(status, msg);
  const Ref<ServerInfo> server = CurrentServer();
  // nextBackup gets the count of failures by reference and is told which backups exist; 0 means
  // that none is left to try.
  if (const int32_t backup =
          nextBackup(cgiLoginFailCount, server && !server->bgp.empty(), server && !server->bgp2.empty())) {
    LoggerHelper::Info(backup == 1
                           ? fmt("本服cgi登录失败，执行bgp请求-----bgpIp:{0}bgpPort:{1}", server->bgp, bgpPort)
                           : fmt("本服cgi登录失败，执行bgp2请求-----bgp2Ip:{0}bgpPort:{1}", server->bgp2, bgpPort2));
    SendCGIServerConnectError(msg);
    // The login goes on, so neither the waiting panel nor wantsUidOnly_ is touched on this way
    // out.
    return LoginWeb(backup == 1 ? server->bgp : server->bgp2);
  }
  wantsUidOnly_ = false;
  endWithAlert(kLoginFailedText, fmt("Web{0}:{1}({2})", ExtensionUtil::ToLanguage(kLoginFailedText),
                                     ExtensionUtil::ToLanguage(kConnectionText), nameOfStatus(status)));
  // Reached when no backup remains, so a failure that a backup host makes good is not uploaded.
  UploadCgiErrorMsg(status, msg);
}
