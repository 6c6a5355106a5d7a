/*
 * Tells the platform's SDK about the player's role: on entering, on a new level and when he shares
 * a link. ShowPlatform starts the reports and lets reportRole run once, guarded by a flag;
 * reportRole sends them one by one through tellPlatform, so each stands for itself. Sharing takes
 * two steps: a link is asked for, and OnShareUrlHandler passes it on when it comes.
 */
#include "world/player/PlayerAvatar.h"
#include "core/attempt.h"
#include "core/log/LoggerHelper.h"
#include "features/settings/SettingData.h"
#include "login/LoginManager.h"
#include "login/servers/ServerListManager.h"
#include "net/LoginInfo.h"
#include "platform/PlatformSdkMgr.h"
#include "platform/ShareMgr.h"
#include "storage/remembered/LocalSetting.h"
#include "storage/SystemConfig.h"
#include "tables/basic/icon_item_helper.h"
#include "world/player/ofPlayer.h"

namespace {
int32_t selectedServerId() { return LocalSetting::settingData->SelectedServerID; }

// A server that was merged into another is no longer listed.
std::string selectedServerName() {
  // Yields an empty name when the server isn't found, so the reports still go out with their id.
  const auto server = ServerListManager::GetServerInfoByID(selectedServerId());
  return server ? server->name : "";
}

// A report that fails doesn't keep the others back.
template<class Report> void tellPlatform(Report report) {
  attempt("platform report", [&] { report(*PlatformSdkMgr::Instance); });
}
}  // namespace

void PlayerAvatar::ShowPlatform() {
  SCRIPTED(ShowPlatform);
  if (LoginInfo::platformName == "belmor")
    tellPlatform([&](auto& sdk) { sdk.svipInvoke("bm_setHistoricalTreasure", toText(total_charge())); });
  // std::exchange sets the flag and gives back its old value, so only the first call gets through.
  // The flag is set before the reports are sent; one that fails isn't repeated by the next call.
  if (!std::exchange(_isShowPlatform, true)) reportRole();
}

void PlayerAvatar::reportRole() {
  constexpr int32_t kLevelBoard = 2, kPowerBoard = 3;
  const std::string serverId = toText(selectedServerId()), roleId = toText(dbid()), roleLevel = toText(account_level);
  const std::string& uid = LoginInfo::platformUid;
  // This flag belongs to LoginManager, not to the avatar, so another avatar doesn't report the
  // choice of server again while it is set.
  if (!std::exchange(LoginManager::Instance()->isSelectServerLog, true))
    tellPlatform([&](auto& sdk) { sdk.SelectServerLog(roleLevel, name(), serverId); });
  const std::string serverName = selectedServerName();
  tellPlatform([&](auto&) { ShowFloatBar(); });
  tellPlatform([&](auto& sdk) { sdk.initLoadShareConfig(uid, roleId, name(), roleLevel, serverId, serverName); });
  tellPlatform([&](auto& sdk) { sdk.SetGoogleGameServiceData(kLevelBoard, int32_t(account_level)); });
  tellPlatform([&](auto& sdk) { sdk.SetGoogleGameServiceData(kPowerBoard, power); });
  tellPlatform([&](auto& sdk) {
    // A head of his own goes before the icon of head_picture. The address is worked out inside the
    // report, so a failed lookup costs this report alone.
    const std::string head =
        customed_head.empty() ? SystemConfig::GetRoleHeadIconUrl(GameData::icon_item_helper::GetIcon(head_picture, 0))
                              : customed_head;
    sdk.loginORVELChat(uid, roleId, name(), roleLevel, serverId, LoginInfo::serverJson, head);
  });
  tellPlatform([&](auto&) { reportRoleLogin(); });
  tellPlatform([&](auto& sdk) { sdk.EnterGameLog(serverId, name(), roleId, toText(level()), serverName); });
}

void PlayerAvatar::reportRoleLogin() const {
  PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  const std::string& language = SystemConfig::Language;
  // Each group has its own call, and some take only the name. A language that isn't listed sends
  // no login report.
  if (language == "en" || language == "sa") {
    sdk.LogRoleLoginEN(name(), toText(dbid()));
  } else if (language == "tw" || language == "ru" || language == "de") {
    sdk.LogRoleLogin(name());
  } else if (language == "jp") {
    sdk.LogRoleLoginJP(name(), toText(dbid()));
  } else if (language == "kr") {
    sdk.LogRoleLoginKR(name(), toText(dbid()));
    if (SystemConfig::GetValueInCfg("IsShowActivityFullBanner") == "1") sdk.ShowActivityFullBanner();
  }
}

void PlayerAvatar::ShowFloatBar() {
  SCRIPTED(ShowFloatBar);
  // With "20" configured, level 19 returns before the flag is touched, so a later call at level 20
  // can still show the bar. If the entry parses to 0, no level from 0 up is held back.
  if (level() < parseOrZero<int32_t>(SystemConfig::GetValueInCfg("FloatBarOpenLevel"))) return;
  if (!std::exchange(_isShowFloatBar, true)) PlatformSdkMgr::Instance->ShowFloatBar();
}

void PlayerAvatar::RecordUpLevelLogToSdk() {
  SCRIPTED(RecordUpLevelLogToSdk);
  tellPlatform([&](auto& sdk) { sdk.RoleLevelLog(level(), selectedServerId()); });
}

void PlayerAvatar::OnSocialShareEWMHandler() {
  SCRIPTED(OnSocialShareEWMHandler);
  PlatformSdkMgr& sdk = *PlatformSdkMgr::Instance;
  // The handler has to be in place before the link is asked for, or an answer might find nobody to
  // take it.
  sdk.shareUrlHandler = bind(this, &PlayerAvatar::OnShareUrlHandler);
  sdk.GetShareUrl(LoginInfo::platformId_uid, toText(dbid()), name(), toText(account_level), toText(selectedServerId()),
                  selectedServerName(), "", "getInviteUrl");
}

void PlayerAvatar::OnShareUrlHandler(const Text& url, const Text& ewmPath) {
  SCRIPTED(OnShareUrlHandler, url, ewmPath);
  LoggerHelper::Info(fmt("shortUrl:{0}", url));
  LoggerHelper::Info(fmt("ewmPath:{0}", ewmPath));
  // Only the link is shared; ewmPath goes no further than the log.
  ShareMgr::Instance()->ShareLinkByUrl(url);
}

void PlayerAvatar::OnSocialOpenChatHandler(uint64_t dbid, const std::string& roleName) {
  SCRIPTED(OnSocialOpenChatHandler, dbid, roleName);
}

void PlayerAvatar::InitNotificationData() {
  SCRIPTED(InitNotificationData);
  ofPlayer<SettingData>()->SetupNotificationData();
}
