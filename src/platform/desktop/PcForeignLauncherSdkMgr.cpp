/*
 * Takes the player's login from the command line and turns the game's statistics calls into events
 * for the launcher's plug-in. start reads the JSON argument, then the plain ones behind it, and
 * takeArgument stores each value in the field named by its key; only then is the plug-in opened
 * and the login reported as done. SetupInfo hands the stored facts to the login handler. The two
 * regional classes at the end supply a platform type, name and language, and lead their own log
 * calls back to the shared ones.
 */
#include "platform/desktop/PcForeignLauncherSdkMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "kernel/formats/json.h"
#include "platform/desktop/Docking.h"
#include "platform/desktop/LoaderDockingService.h"

DESCRIBE(PcForeignLauncherSdkMgr, PcKrSdkMgr, PcJpSdkMgr)

using Launcher = GameLoader::DockingSystem::DockingService;

// The command line holds the player's token: no line of the log quotes any of it.
void PcForeignLauncherSdkMgr::start() {
  // Set first, because Init leads to the service's InitJsonValue, which asks
  // PlatformSdkMgr::Instance for the game id.
  Instance = this;
  LoggerHelper::Info("[PcForeignLauncherSdkMgr] Init [Start]");
  CommandLine = eng::deviceFact("commandLine");
  if (CommandLine.empty()) return LoggerHelper::Error("[PcForeignLauncherSdkMgr] 启动命令行参数为空! 请检查测试环境");
  // The order matters: a plain argument overwrites a JSON one with the same key. If either reader
  // fails, the plug-in isn't opened and the login isn't reported as done, though fields already
  // set keep their values.
  if (!readJsonArgument() || !readPlainArguments()) return;
  Init();
  LoggerHelper::Info("[PcForeignLauncherSdkMgr] Init [End]");
  IsLoginDone(true);
}

// Turns the parser's Error into null, so that the caller can log the failure instead of letting an
// exception leave start.
static Ref<JsonMap> jsonObjectIn(const std::string& text) {
  try {
    return parseJson(text).to<Ref<JsonMap>>();
  } catch (const Error&) {
    return nullptr;
  }
}

// Cuts from the first opening to the last closing brace and removes the backslash before each
// quote, so {\"suid\":\"7\"} becomes {"suid":"7"}. The last brace of the whole line counts, so the
// plain arguments must not contain one.
bool PcForeignLauncherSdkMgr::readJsonArgument() {
  const auto fail = [](const std::string& why) {
    LoggerHelper::Error("[PcForeignLauncherSdkMgr] Json解析失败:" + why);
    return false;
  };
  const size_t first = CommandLine.find('{'), last = CommandLine.rfind('}');
  // A missing opening brace is caught by the second test, because npos is the largest size_t and
  // so greater than last.
  if (last == CommandLine.npos || first > last) return fail("there are no braces");
  extStr = replace(CommandLine.substr(first, last - first + 1), "\\\"", "\"");
  const Ref<JsonMap> arguments = jsonObjectIn(extStr);
  if (!arguments) return fail("it is damaged");
  for (const auto& [key, value] : arguments->entries) {
    // An inner object is kept as JSON text, since takeArgument stores only text and numbers.
    const std::string text = value.kind() == Kind::Object ? toJson(value) : toText(value);
    if (!takeArgument(key, text)) return fail(key + " is no fitting number");
  }
  return true;
}

// Reads what follows the last brace: &LauncherName=Portal&access_token=ab== gives two items, the
// leading & adding no empty one. An item without an equals sign is logged by its position and
// skipped, while a value that doesn't fit its field ends the reading and with it the start.
bool PcForeignLauncherSdkMgr::readPlainArguments() {
  const auto items = splitNonEmpty(CommandLine.substr(CommandLine.rfind('}') + 1), "&");
  for (size_t i = 0; i < items.size(); i++) {
    const size_t equals = items[i].find('=');  // the first: tokens end in more of them
    if (equals == std::string::npos) {
      LoggerHelper::Error(fmt("[PcForeignLauncherSdkMgr] 启动器单一参数解析失败:#{0}", i + 1));
      continue;
    }
    const std::string key = items[i].substr(0, equals);
    // Doubled backslashes become single ones: C:\\Games is stored as C:\Games.
    if (takeArgument(key, replace(items[i].substr(equals + 1), "\\\\", "\\"))) continue;
    LoggerHelper::Error(fmt("[PcForeignLauncherSdkMgr] 启动器参数解析失败:{0} is no fitting number", key));
    return false;
  }
  return true;
}

// A key without a field, or with a field of a kind not handled here, is passed over and still
// counts as success, so extra arguments don't stop the start. Only a failed conversion gives
// false, such as abc for timestamp.
bool PcForeignLauncherSdkMgr::takeArgument(const std::string& key, const std::string& value) {
  const Field* field = type().field(key);
  if (!field || field->list || field->address) return true;
  if (field->kind != Kind::Text && field->kind != Kind::Int32 && field->kind != Kind::Uint64) return true;
  try {
    field->set(*this, value);
    return true;
  } catch (const Error&) {
    return false;
  }
}

// The plug-in only carries statistics: the player can log in without it.
void PcForeignLauncherSdkMgr::Init() {
  SCRIPTED(Init);
  // LauncherName comes from the command line, so both readers have to run before this.
  Launcher::Initialize(Docking::installation(), LauncherName);
}

// Once quit has closed the link, neither the plug-in nor the base class is updated any more.
void PcForeignLauncherSdkMgr::update() {
  if (_hasDestroy) return;
  Launcher::Update();
  PcSdkMgr::update();
}

// The flag that stops update is set before the link is closed.
void PcForeignLauncherSdkMgr::quit() {
  LoggerHelper::Info("[PcForeignLauncherSdkMgr] OnApplicationQuit");
  _hasDestroy = true;
  Launcher::Destroy();
}

// On Windows the end of this object ends the program as well.
void PcForeignLauncherSdkMgr::destroy() {
  LoggerHelper::Info("[PcForeignLauncherSdkMgr] OnDestroy");
  if (eng::engine().options.platform == "windows") eng::quit();
}

// ---- who is logged in

PlatformSdkType PcForeignLauncherSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::None;
}
// The regional classes replace this empty value with their language.
std::string PcForeignLauncherSdkMgr::spec_lang() const {
  GETTER(spec_lang);
  return "";
}
std::string PcForeignLauncherSdkMgr::OrvelGameId() const {
  GETTER(OrvelGameId);
  return configuredOnce(_orvelGameId, "PcGameId");
}
std::string PcForeignLauncherSdkMgr::ChannelId() const {
  GETTER(ChannelId);
  return configuredOnce(_channelId, "PcPayChannelId");
}
std::string PcForeignLauncherSdkMgr::PackageName() const {
  GETTER(PackageName);
  return configuredOnce(_packageName, "PCPackageName");
}
std::string PcForeignLauncherSdkMgr::Uid() const {
  GETTER(Uid);
  return suid;
}
void PcForeignLauncherSdkMgr::Uid(const std::string& value) { SETTER(Uid, value); }

void PcForeignLauncherSdkMgr::SetupInfo() {
  SCRIPTED(SetupInfo);
  // The handler gets the facts by position, so their order is fixed: PcQQSdkMgr fills the same
  // seven places, with JSON third and the platform's name fourth.
  const std::vector<Text> facts{suid, username, extStr, PlatformName(), access_token, signStr, toText(timestamp)};
  sdkLoginOkHandler.callIfAlive(username, make<LoginFacts>(facts));
}

// ---- statistics

void PcForeignLauncherSdkMgr::SelectServerLogHW(const Text& serverId) {
  SCRIPTED(SelectServerLogHW, serverId);
  LoggerHelper::Info(fmt("[PcForeignLauncherSdkMgr][SelectServerLog] server: {0}", serverId));
  Launcher::SendSelectServerLog(serverId.str());
}
void PcForeignLauncherSdkMgr::CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId,
                                            const Text& serverName) {
  SCRIPTED(CreateRoleLog, roleId, roleName, serverId, serverName);
  LoggerHelper::Info(
      fmt("[PcForeignLauncherSdkMgr][CreateRoleLog] server={0}, roleId={1}, roleName={2}", serverId, roleId, roleName));
  Launcher::SendCreateRoleLog(serverId.str(), roleId.str(), roleName.str());
}
void PcForeignLauncherSdkMgr::LogRoleLogin(const Text& name) {
  SCRIPTED(LogRoleLogin, name);
  LoggerHelper::Info(fmt("[PcForeignLauncherSdkMgr][LogRoleLogin] name={0}", name));
  Launcher::SendLoginRoleLog();
}
void PcForeignLauncherSdkMgr::EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId,
                                           const Text& roleLevel, const Text& serverName) {
  SCRIPTED(EnterGameLog, serverId, roleName, roleId, roleLevel, serverName);
  LoggerHelper::Info(fmt("[PcForeignLauncherSdkMgr][EnterGameLog] serverId={0}", serverId));
  Launcher::SendEnterGame();
}
// Takes "FirstRecharge" and names that begin with level_; others are dropped without a log line.
// level_30 is cut to "30", which the service sends as achieve_level30.
void PcForeignLauncherSdkMgr::LogForAFAndFB(const Text& eventLog) {
  SCRIPTED(LogForAFAndFB, eventLog);
  if (eventLog == "FirstRecharge") {
    LoggerHelper::Info("[PcForeignLauncherSdkMgr][FirstRecharge] Send");
    Launcher::SendFirstRecharge();
  } else if (startsWith(eventLog.view(), "level_")) {
    LoggerHelper::Info(fmt("[PcForeignLauncherSdkMgr][AchieveLevel] Send {0}", eventLog));
    Launcher::SendAchieveLevel(replace(*eventLog, "level_", ""));
  }
}
void PcForeignLauncherSdkMgr::LogForNDayRetained(int32_t day, const Text& roleId) {
  SCRIPTED(LogForNDayRetained, day, roleId);
  LoggerHelper::Info(fmt("[PcForeignLauncherSdkMgr][LogForNDayRetained] day={0}, roleId={1}", day, roleId));
  Launcher::SendRetainedDay(day, roleId.str());
}
// The currency is fixed to USD, so money has to be a dollar amount.
void PcForeignLauncherSdkMgr::LogForPaySuccessHWPC(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessHWPC, money, orderId);
  LoggerHelper::Info("[PcForeignLauncherSdkMgr][LogForPaySuccessHW]");
  // SendPurchase takes the order id before the money, the reverse of this method. All are texts,
  // so a mix-up would still compile.
  Launcher::SendPurchase(orderId.str(), money.str(), "USD");
}

// ---- the two regions

PlatformSdkType PcKrSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::PCKr;
}
std::string PcKrSdkMgr::PlatformName() const {
  GETTER(PlatformName);
  return "Quenvarkr";
}
std::string PcKrSdkMgr::spec_lang() const {
  GETTER(spec_lang);
  return "ko-kr";
}
// Only the name is handed on; the event itself carries neither name nor dbid.
void PcKrSdkMgr::LogRoleLoginKR(const Text& name, const Text& dbid) {
  SCRIPTED(LogRoleLoginKR, name, dbid);
  LogRoleLogin(name);
}
void PcKrSdkMgr::LogForPaySuccessKR(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessKR, money, orderId);
  LogForPaySuccessHWPC(money, orderId);
}

PlatformSdkType PcJpSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::PCJp;
}
std::string PcJpSdkMgr::PlatformName() const {
  GETTER(PlatformName);
  return "Quenvarja";
}
std::string PcJpSdkMgr::spec_lang() const {
  GETTER(spec_lang);
  return "ja";
}
void PcJpSdkMgr::LogRoleLoginJP(const Text& name, const Text& dbid) {
  SCRIPTED(LogRoleLoginJP, name, dbid);
  LogRoleLogin(name);
}
// Takes the same way as the Korean call and so ends as a Purchase event.
void PcJpSdkMgr::LogForPaySuccessJP(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessJP, money, orderId);
  LogForPaySuccessHWPC(money, orderId);
}
