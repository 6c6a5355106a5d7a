/*
 * Turns failures of the login into numbered reports and passes them to HttpUtils::reportError.
 * Some reports choose their number by whether the host that failed is the chosen server's own or
 * one of its backups, so they depend on CurrentServer and on the host that LoginWeb noted last.
 * Texts from a web login lose their queries first, and most of those reports end with the counters
 * of web logins.
 */
#include "login/LoginManager.h"

#include "core/Global.h"
#include "engine/system/web.h"
#include "kernel/formats/digests.h"
#include "login/basics.h"
#include "net/entities/DefParser.h"
#include "net/HttpUtils.h"
#include "storage/VersionInfo.h"

// The query of a web login holds its proofs.
static std::string withoutQueries(std::string message) {
  // Cuts from a question mark to the next space or line break, or to the end if there is none:
  // "GET h/a?k=1 failed" becomes "GET h/a failed". Each pass removes the mark it found, so the
  // loop ends.
  for (size_t mark; (mark = message.find('?')) != message.npos;)
    message.erase(mark, message.find_first_of(" \n", mark) - mark);
  return message;
}

// "UploadErrorCode" is four numbers.
static std::optional<int32_t> uploadCode(size_t place) {
  // Place 2 is for the web login and place 3 for the socket. With any other count than four, or an
  // entry that is no number, there is no code and the upload is left out.
  const auto codes = split(SystemConfig::GetValueInCfg("UploadErrorCode"), ",");
  return codes.size() == 4 ? tryParse<int32_t>(codes[place]) : std::nullopt;
}

std::string LoginManager::nameOfStatus(int32_t status) {
  // A text such as "Not Found" is written "NotFound"; a status without a text appears as its
  // number.
  const std::string name = replace(eng::statusText(status), " ", "");
  return name.empty() ? toText(status) : name;
}

// Begins with a comma because it is appended to a finished message. The order is sent, answered,
// failed; an answer that can't be read counts in both of the last two.
std::string LoginManager::counters() const {
  return fmt(",{0},{1},{2}", webLoginCount, webLoginDoneCount, webLoginFailCount);
}

void LoginManager::SendCGILoginError(int32_t status, const std::string& msg) {
  SCRIPTED(SendCGILoginError, status, msg);
  HttpUtils::reportError(1111,
                         fmt("CGI登陆失败，原因[{0}:{1}]", nameOfStatus(status), withoutQueries(msg)) + counters());
}

void LoginManager::SendCGILoginError1(int32_t status, const std::string& msg) {
  SCRIPTED(SendCGILoginError1, status, msg);
  const Ref<ServerInfo> server = CurrentServer();
  // A host that is neither the server's own nor a backup, or a missing server, is reported as 1111
  // with port 0. The ports of the backups are those that the last successful web login named.
  const bool isBackup = server && !_cgiIpCache.empty() && _cgiIpCache != server->ip &&
                        (_cgiIpCache == server->bgp || _cgiIpCache == server->bgp2);
  int32_t port = 0;
  if (isBackup) port = _cgiIpCache == server->bgp ? bgpPort : bgpPort2;
  HttpUtils::reportError(isBackup ? 9992 : 1111, fmt("CGI登陆失败，原因[{0}:{1}], ip:{2}, port:{3}",
                                                     nameOfStatus(status), withoutQueries(msg), _cgiIpCache, port) +
                                                     counters());
}

void LoginManager::SendCGIServerConnectError(const std::string& msg) {
  SCRIPTED(SendCGIServerConnectError, msg);
  HttpUtils::reportError(9991, withoutQueries(msg));
}

void LoginManager::SendServerConnectError(const std::string& ip, int32_t port) {
  SCRIPTED(SendServerConnectError, ip, port);
  const Ref<ServerInfo> server = CurrentServer();
  // An address other than the chosen server's own counts as a backup and gives 9992. Without a
  // chosen server it is 1106.
  HttpUtils::reportError(server && ip != server->ip ? 9992 : 1106, fmt("无法连接服务器[{0}:{1}]", ip, port));
}

void LoginManager::SendBgpServerConnectError(const std::string& ip, int32_t port, const std::string& message) {
  SCRIPTED(SendBgpServerConnectError, ip, port, message);
  // The message goes out as it is; ip and port are not added to it.
  HttpUtils::reportError(9991, message);
}

void LoginManager::SendMD5CheckError() {
  SCRIPTED(SendMD5CheckError);
  const auto& definitions = *TessikEngine::RPC::DefParser::Instance();
  HttpUtils::log_time = int32_t(Global::serverTimeStampSecond());
  // VersionInfo::installed must be set by now, as the program's version is read from it.
  HttpUtils::reportError(1107, fmt("检查DEF时MD5码不正确！{0},{1},{2},{3},{4}", *VersionInfo::installed->ProgramVersion,
                                   toHex(definitions.m_defContentMD5.view()), definitions.error, definitions.parseFiles,
                                   definitions.parseFileCount));
}

void LoginManager::SendAccountLoginError(LoginResult result) {
  SCRIPTED(SendAccountLoginError, result);
  HttpUtils::reportError(1110, fmt("账号登录失败，原因{0}", result));
}

void LoginManager::UploadCgiErrorMsg(int32_t status, const std::string& msg) {
  SCRIPTED(UploadCgiErrorMsg, status, msg);
  const auto code = uploadCode(2);
  // The code is tested first, so a missing setting does not use up the single report.
  // std::exchange sets the mark and returns its old value, which stops the second call.
  if (!code || std::exchange(_hasUploadCGIError, true)) return;
  HttpUtils::reportError(*code, fmt("{0},{1}cgi连接失败，原因[{2}:{3}]", login::sdk().OrvelGameId(),
                                    LoginInfo::platformName, nameOfStatus(status), withoutQueries(msg)) +
                                    counters());
}

void LoginManager::UploadSocketErrorMsg(const std::string& ip, int32_t port) {
  SCRIPTED(UploadSocketErrorMsg, ip, port);
  const auto code = uploadCode(3);
  // Has a mark of its own, so an uploaded web failure does not silence a socket failure.
  if (!code || std::exchange(_hasUploadSocketError, true)) return;
  HttpUtils::reportError(
      *code, fmt("{0},{1}socket连接失败[{2}:{3}]", login::sdk().OrvelGameId(), LoginInfo::platformName, ip, port));
}

void LoginManager::SendBgpConnectError(const std::string& ip, int32_t port) {
  SCRIPTED(SendBgpConnectError, ip, port);
  // The number is fixed, so this one goes out without "UploadErrorCode".
  if (!std::exchange(_hasSendBgpError, true)) HttpUtils::reportError(1201, fmt("无法连接服务器[{0}:{1}]", ip, port));
}
