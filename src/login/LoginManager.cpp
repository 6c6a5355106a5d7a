#include "login/LoginManager.h"

#include "core/ExtensionUtil.h"
#include "core/LoggerHelper.h"
#include "engine/application.h"
#include "events/EventDispatcher.h"
#include "events/RPCEvents.h"
#include "kernel/digests.h"
#include "kernel/format.h"
#include "kernel/json.h"
#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "kernel/text.h"
#include "loading/stages.h"
#include "net/DefParser.h"
#include "net/ServerProxy.h"
#include "storage/LocalSetting.h"
#include "storage/SystemConfig.h"

DESCRIBE(LoginManager)

void LoginManager::made() {
  EventDispatcher::AddEventListener(RPCEvents::CheckDef, bind(this, &LoginManager::OnCheckDefMD5));
}

void LoginManager::InistTipDict() {
  SCRIPTED_STATIC(LoginManager, InistTipDict);
  constexpr int32_t kLastResult = 14, kTextBeforeFirst = 2013;
  loginTipDict = make<Tips>();
  for (uint8_t result = 1; result <= kLastResult; result++)
    loginTipDict->entries.add(result, ExtensionUtil::ToLanguage(kTextBeforeFirst + result));
}

void LoginManager::StartLoginSDK() { SCRIPTED(StartLoginSDK); }

// The server is that of the start option device.server, else the one of the configuration: HOST:PORT.
void LoginManager::Login() {
  SCRIPTED(Login);
  if (isLoging) return LoggerHelper::Info("isLoging");
  const std::string server = eng::deviceFact("server", SystemConfig::DefaultServer);
  const size_t colon = server.rfind(':');
  if (colon == server.npos) throw FormatError("\"" + server + "\" is no server: it must be HOST:PORT");
  const auto port = parse<int32_t>(server.substr(colon + 1));
  isLoging = true;
  LoginPc(server.substr(0, colon), port);
}

void LoginManager::LoginPc(const std::string& ip, int32_t port) {
  SCRIPTED(LoginPc, ip, port);
  LoggerHelper::Info(fmt("LoginPc ip={0},port={1}", ip, port));
  ServerProxy::Instance()->IsEnableReconnect(false);
  ServerProxy::Instance()->Connect(ip, port, [=, this](bool connected) { ConnectServerError(connected, ip, port); });
}

void LoginManager::ConnectServerError(bool connected, const std::string& ip, int32_t port) {
  SCRIPTED(ConnectServerError, connected, ip, port);
  if (!connected) {
    isLoging = false;
    return LoggerHelper::Info(fmt("无法连接服务器[{0}:{1}]", ip, port));
  }
  stageReached("connected");
  LoggerHelper::Info(fmt("[PcLogin] [{0}:{1}]", ip, port));
  ServerProxy::Instance()->Login({SystemConfig::DefaultAccount, "timestamp", "strSign", "strPlatId", "0", "token"});
  ServerProxy::Instance()->enableTimeout(true);
  CheckDefMD5();
}

void LoginManager::CheckDefMD5() {
  SCRIPTED(CheckDefMD5);
  const Bytes& digest = TessikEngine::RPC::DefParser::Instance()->m_defContentMD5;
  LoggerHelper::Info(fmt("[CheckDefMD5] [{0}]", toHex(digest.view())));
  ServerProxy::Instance()->CheckDefMD5(digest.view());
}

void LoginManager::OnCheckDefMD5(uint8_t result) {
  SCRIPTED(OnCheckDefMD5, result);
  if (result != 0) {
    isLoging = false;
    LoggerHelper::Error(result == 1 ? "检查DEF时MD5码不正确！" : "检查DEF时服务器链接不成功！");
  }
  LoggerHelper::Info("OnCheckDefMD5: " + toText(result));
}

void LoginManager::SetWindowsPlatformLoginInfo(const std::string& json) {
  SCRIPTED(SetWindowsPlatformLoginInfo, json);
  _windowsPlatformLoginData = fromJson<WindowsPlatformLoginData>(json);
  LocalSetting::settingData->UserAccount = _windowsPlatformLoginData->name.str();
}

Ref<WindowsPlatformLoginData> LoginManager::GetWindowsPlatformLoginData() const {
  SCRIPTED(GetWindowsPlatformLoginData);
  return _windowsPlatformLoginData;
}

void LoginManager::ResetLoginDefaultValue() {
  SCRIPTED(ResetLoginDefaultValue);
  NOT_YET();
}
