/*
 * Creates characters for the account and reports the device to the server. A creation request goes
 * out with the chosen server's standing; a successful reply stores the new character locally and
 * starts the game with him at once, without asking for the list again. Random names take a request
 * and an event of their own. The device report is built as an ordered list whose positions become
 * the keys 1, 2, 3 and so on, so the order of the entries is part of the protocol.
 */
#include "login/PlayerAccount.h"

#include "core/attempt.h"
#include "core/Global.h"
#include "core/LuaTable.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "events/RPCEvents.h"
#include "events/SelectRoleEvents.h"
#include "login/basics.h"
#include "login/LoginManager.h"
#include "login/servers/ServerListManager.h"
#include "net/HttpUtils.h"
#include "net/ServerProxy.h"
#include "platform/desktop/PcSdkMgr.h"
#include "storage/VersionInfo.h"
#include "ui/tips/SystemInfoManager.h"

// ---- A new character

void PlayerAccount::OnCreateRoleReq(const std::string& roleName, uint8_t vocation, int32_t fashion) {
  SCRIPTED(OnCreateRoleReq, roleName, vocation, fashion);
  LoggerHelper::Debug(
      fmt("[创角请求] name:{0},vocation:{1},connected:{2}", roleName, vocation, ServerProxy::Connected()));
  RecordGameStepReq(3);
  if (!ServerProxy::Connected()) {
    // Two events, two listeners: the first tells the selection side that the request is over, the
    // second makes NetSocketManager treat this as a failed attempt. It uses up one of the
    // remaining attempts and brings a box after a second.
    EventDispatcher::TriggerEvent(SelectRoleEvents::C_SERVER_REQ_TIMEOUT);
    return EventDispatcher::TriggerEvent(RPCEvents::ReConnectFailed);
  }
  // The presence of the file alone decides; its content isn't read. The request then goes without
  // the mark for a recommended server.
  if (eng::fileExists(SystemConfig::RuntimeResourcePath + "Config/dont_intercept_whitelist.txt"))
    return RpcCall("create_character_no_check_req", {roleName, vocation, fashion});
  // SelectedServerTemp is text, and one that is no number counts as server 0.
  const bool isRecommended =
      ServerListManager::IsRecommondServer(parseOrZero<int32_t>(login::settings().SelectedServerTemp));
  RpcCall("create_character_req", {roleName, vocation, fashion, int32_t(isRecommended)});
}

void PlayerAccount::OnCreateCharacterResp(uint16_t errorID, uint64_t avatarDbid, const std::string& roleName) {
  SCRIPTED(OnCreateCharacterResp, errorID, avatarDbid, roleName);
  LoggerHelper::Info(fmt("[创角结果] avatarDbid:{0},roleName:{1},respCode:{2}", avatarDbid, roleName, errorID));
  if (errorID != 0) {
    // The failure goes three ways: to the panel, to the web report and to the player as a tip.
    EventDispatcher::TriggerEvent(SelectRoleEvents::S_CREATE_ROLE_FAIL, errorID);
    HttpUtils::send(1102, toText(errorID));
    return SystemInfoManager::Instance()->Show(errorID);
  }
  is_new_role = true;
  role_to_greet = avatarDbid;
  // Comes before the start, so that the choice is stored even if entering the game fails.
  UpdateLocalData(avatarDbid);
  OnStartGameReq(avatarDbid);
  // Must follow OnStartGameReq, which looks the name up in avatarList, doesn't find the new
  // character there and leaves the name empty.
  curRoleName = roleName;

  const int32_t serverId = login::settings().SelectedServerID;
  const auto server = ServerListManager::GetServerInfoByID(serverId);
  const std::string serverName = server ? server->name : "";
  LoginManager::Instance()->logSelectServerOnce(roleName);
  login::sdk().CreateRoleLog(toText(avatarDbid), roleName, toText(serverId), serverName);
  LoggerHelper::Info(fmt("LogForCreateRole avatarDbid:{0},createRoleName:{1},serverId:{2},serverName:{3}", avatarDbid,
                         roleName, serverId, serverName));
}

void PlayerAccount::UpdateLocalData(uint64_t avatarDbid) {
  SCRIPTED(UpdateLocalData, avatarDbid);
  LocalSettingData& settings = login::settings();
  settings.SelectedAvatarDbid = avatarDbid;
  // Provisional until OnEnterGameResp copies it to SelectedPlatform.
  if (ServerListManager::combineServerToggle) settings.SelectedPlatformTemp = Global::GetServerPlatform();
  // Captures nothing, because login::remember takes a plain function pointer. A server that is
  // already listed isn't added twice.
  const auto addOnce = [](std::vector<int32_t>& list, int32_t server) {
    if (!std::ranges::count(list, server)) list.push_back(server);
  };
  login::remember(parseOrZero<int32_t>(settings.SelectedServerTemp), settings.CreateRoleServerList,
                  settings.CreateRoleServerListWithPlatform, addOnce);
  attempt("saving the new character", &LocalSetting::Save);
}

void PlayerAccount::RandomNameReq(int32_t vocation) {
  SCRIPTED(RandomNameReq, vocation);
  // Returns without an event, so the caller gets no name and no error.
  if (!ServerProxy::Connected()) return;
  if (SystemConfig::isMultiLanguagePackage) {
    LoggerHelper::Info("random_name_ex_req vocation=" + toText(vocation));
    return RpcCall("random_name_ex_req", {vocation, SystemConfig::LocalLanguage});
  }
  LoggerHelper::Info("random_name_req vocation=" + toText(vocation));
  RpcCall("random_name_req", {vocation});
}

void PlayerAccount::OnRandomNameResp(const std::string& randomName) {
  SCRIPTED(OnRandomNameResp, randomName);
  LoggerHelper::Info("RandomName Resp name:" + randomName);
  EventDispatcher::TriggerEvent(LoginEvents::RANDOM_NAME_RESP, randomName);
}

// ---- The report about the device: texts under the keys 1, 2, 3 ...

static std::string gameIdOfDevice() {
  // On iOS the switch decides between the configured clientId and the SDK's ID. Android and
  // Windows use the SDK's, and any other platform reports an empty text.
  if (login::runsOn("ios") && !login::isOn("IsUseCoInvestUrl")) return SystemConfig::GetValueInCfg("clientId");
  return login::runsOn("android") || login::runsOn("windows") || login::runsOn("ios") ? login::sdk().OrvelGameId() : "";
}

// A device that can't resolve its own name answers with the reason.
static std::string ownAddress() {
  const std::string address = HttpUtils::GetLocalIP();
  // Looks at the form only: three dots and otherwise nothing but digits. A message with letters
  // fails, and so does an IPv6 address with its colons.
  const bool isAddress =
      std::ranges::count(address, '.') == 3 && address.find_first_not_of("0123456789.") == std::string::npos;
  return isAddress ? address : "";
}

// `told` is what the platform knows of the device.
static std::vector<std::string> deviceFacts(std::vector<std::string> told) {
  static const OrderedMap<std::string, std::string> kPlatforms{
      {"android", "android"}, {"ios", "ios"}, {"windows", "pc"}};
  const VersionInfo& own = *VersionInfo::installed;
  const std::string versions =
      fmt("Version:{0},pm:{1},res:{2},gl:{3},cdn:{4}", SystemConfig::GetValueInCfg("VersionNo"), *own.ProgramVersion,
          *own.ResourceVersion, *own.GameLoaderVersion, *own.CDNVersion);
  // Fills up with empty texts, so that told[1] to told[6] exist even if the platform gave little
  // or nothing.
  told.resize(7);
  // The place in this list is the key on the server: versions is 1, told[3] is 4, told[2] is 5,
  // told[1] is 6 and ownAddress() is 11. A new entry in the middle would shift all that follow.
  return {versions,
          eng::deviceFact("uniqueId"),
          kPlatforms.get(eng::engine().options.platform, "unknown"),
          told[3],
          told[2],
          told[1],
          told[4],
          told[5],
          told[6],
          gameIdOfDevice(),
          ownAddress()};
}

void PlayerAccount::SendMobileInfo() {
  SCRIPTED(SendMobileInfo);
  constexpr size_t kLoggedFacts = 16;  // the next one is the portal's key
  try {
    // The mark moves on with each stage, so the report in the handler below tells whether asking
    // the platform failed or something after it.
    mobileInfoReqErr = "1";
    const auto told = login::sdk().GetDeviceInfo();
    mobileInfoReqErr = told ? "2, deviceInfo.Length=" + toText(told->size()) : "2, error deviceInfo is null";
    std::vector<std::string> facts = deviceFacts(told ? told->items : std::vector<std::string>());
    // Only when the portal gives no device facts do six more entries follow the eleven, as keys 12
    // to 17. The braces copy facts[0] before the insertion can move it.
    if (const auto portal = cast<PcQQSdkMgr>(&login::sdk()); portal && !told)
      facts.insert(facts.end(), {SystemConfig::GetValueInCfg("PcQQAppId"), facts[0], "", "", portal->OpenId.str(),
                                 portal->OpenKey.str()});
    std::string line = "设备信息 : ";
    // With 17 entries the loop ends after the sixteenth and leaves OpenKey out of the log; with 11
    // it shows them all.
    for (size_t i = 0; i < std::min(facts.size(), kLoggedFacts); i++) line += fmt("{0}:{1}, ", i + 1, facts[i]);
    LoggerHelper::Info(line + ", systemId = " + facts[1]);
    RpcCall("mobile_info_req", {LuaTable::numbered(facts)});
  } catch (const Error& e) {
    // The server still gets its eleven entries, with those from the platform left empty.
    RpcCall("mobile_info_req", {LuaTable::numbered(deviceFacts({}))});
    HttpUtils::send(1115, fmt("mobile_info_req数据异常,error:{0}, StackTrace:{1}", mobileInfoReqErr, e.describe()));
  }
}
