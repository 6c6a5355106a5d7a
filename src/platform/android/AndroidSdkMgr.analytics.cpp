/*
 * Passes the game's events on to the log methods of the Android platform. General events go
 * through call; regional ones go through callIn with a group of regions, so the choice of region
 * is made here and callers needn't test it. Regional forms of one event share a platform method
 * name but differ in group and sometimes in the number of arguments. No method returns a result,
 * so the game can't learn from the call whether an event was sent.
 */
#include "core/log/LoggerHelper.h"
#include "platform/android/AndroidSdkMgr.h"

void AndroidSdkMgr::Log(const Text& msg) {
  SCRIPTED(Log, msg);
  call("showLog", msg);
}
void AndroidSdkMgr::PrintLogInfo(const Text& msg) {
  SCRIPTED(PrintLogInfo, msg);
  // Writes to the game's own log with the mark "[SDK]" and doesn't call the platform, unlike Log
  // and PostLog.
  LoggerHelper::Info("[SDK]" + msg.str());
}
void AndroidSdkMgr::PostLog(const Text& log) {
  SCRIPTED(PostLog, log);
  call("PostLog", log);
}
void AndroidSdkMgr::SelectServerLog(const Text& roleLevel, const Text& userName, const Text& serverId) {
  SCRIPTED(SelectServerLog, roleLevel, userName, serverId);
  call("logSelectServer", roleLevel, userName, serverId);
}
void AndroidSdkMgr::CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId,
                                  const Text& serverName) {
  SCRIPTED(CreateRoleLog, roleId, roleName, serverId, serverName);
  call("logCreateRole", roleId, roleName, serverId, serverName);
}
void AndroidSdkMgr::EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId, const Text& roleLevel,
                                 const Text& serverName) {
  SCRIPTED(EnterGameLog, serverId, roleName, roleId, roleLevel, serverName);
  // The platform method wants the role's id, name and level first and the server after them, so
  // the arguments are put in a new order. Passing them on as they came would put the server's id
  // in the place of the role's id.
  call("logEnterGame", roleId, roleName, roleLevel, serverId, serverName);
}
void AndroidSdkMgr::RoleLevelLog(int32_t roleLevel, int32_t serverId) {
  SCRIPTED(RoleLevelLog, roleLevel, serverId);
  // The numbers are turned into texts, the form in which the other events here hand over levels
  // and server ids.
  call("logRoleLevel", toText(roleLevel), toText(serverId));
}
void AndroidSdkMgr::LogGifCodeActive(const Text& uid, const Text& roleID, const Text& roleName, const Text& roleLevel,
                                     const Text& serverId, const Text& serverName, const Text& gifCode) {
  SCRIPTED(LogGifCodeActive, uid, roleID, roleName, roleLevel, serverId, serverName, gifCode);
  call("logGifCodeActive", uid, roleID, roleName, roleLevel, serverId, serverName, gifCode);
  note("LogGifCodeActive", uid, roleID, roleName, roleLevel, serverId, serverName, gifCode);
}
void AndroidSdkMgr::SelectServerLogHW(const Text& serverId) {
  SCRIPTED(SelectServerLogHW, serverId);
  callIn(kForeign, "logSelectServerHW", serverId);
}
void AndroidSdkMgr::LogForAFAndFB(const Text& eventLog) {
  SCRIPTED(LogForAFAndFB, eventLog);
  // Uses another group than LogForAF and LogForFB, so calling those two in turn is no replacement
  // for this one.
  callIn(kForeign, "logForAFAndFB", eventLog);
}
void AndroidSdkMgr::LogForAF(const Text& eventLog) {
  SCRIPTED(LogForAF, eventLog);
  callIn(kEnSaKorea, "logForAF", eventLog);
}
void AndroidSdkMgr::LogForFB(const Text& eventLog) {
  SCRIPTED(LogForFB, eventLog);
  callIn(kEnSaKorea, "logForFB", eventLog);
}
void AndroidSdkMgr::LogForFinishGuide(const Text& contentId) {
  SCRIPTED(LogForFinishGuide, contentId);
  callIn(kEnSaKorea, "logForFinishGuide", contentId);
}
void AndroidSdkMgr::LogForPaySuccessEN(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessEN, money, orderId);
  // The same platform name serves LogForPaySuccess, which sends just the money, and the KR and JP
  // forms, which send the order id as this one does. The group and the argument list belong
  // together: a region moved to another group gets a call with that group's arguments.
  callIn(kEnSa, "logForPaySuccess", money, orderId);
}
void AndroidSdkMgr::LogRoleLoginEN(const Text& name, const Text& dbid) {
  SCRIPTED(LogRoleLoginEN, name, dbid);
  callIn(kEnSa, "logRoleLogin", name, dbid);
}
void AndroidSdkMgr::LogForPaySuccess(const Text& money) {
  SCRIPTED(LogForPaySuccess, money);
  callIn(kTwRuDe, "logForPaySuccess", money);
}
void AndroidSdkMgr::LogRoleLogin(const Text& name) {
  SCRIPTED(LogRoleLogin, name);
  callIn(kTwRuDe, "logRoleLogin", name);
}
void AndroidSdkMgr::LogForMarry() {
  SCRIPTED(LogForMarry);
  callIn(kTwRuDe, "logForMarry");
}
void AndroidSdkMgr::LogForSpeakWorld() {
  SCRIPTED(LogForSpeakWorld);
  callIn(kTwRuDe, "logForSpeakWorld");
}
void AndroidSdkMgr::LogForJoinGangs() {
  SCRIPTED(LogForJoinGangs);
  callIn(kTwRuDe, "logForJoinGangs");
}
void AndroidSdkMgr::LogFinishGuide() {
  SCRIPTED(LogFinishGuide);
  callIn(kTwRuDe, "logFinishGuide");
}
void AndroidSdkMgr::LogloadStartBeforeLogin() {
  SCRIPTED(LogloadStartBeforeLogin);
  callIn(kTwRuDe, "logloadStartBeforeLogin");
}
void AndroidSdkMgr::LogloadFinishBeforeLogin() {
  SCRIPTED(LogloadFinishBeforeLogin);
  callIn(kTwRuDe, "logloadFinishBeforeLogin");
}
void AndroidSdkMgr::LogClickEnterGame() {
  SCRIPTED(LogClickEnterGame);
  // This event has a wider group than its neighbours, with Jp added to Tw, Ru and De, so it can't
  // simply share their constant.
  callIn(kTwRuJpDe, "logClickEnterGame");
}
void AndroidSdkMgr::LogForPaySuccessKR(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessKR, money, orderId);
  callIn(kKorea, "logForPaySuccess", money, orderId);
}
void AndroidSdkMgr::LogForFirstCharge(const Text& eventName, const Text& money, const Text& orderId) {
  SCRIPTED(LogForFirstCharge, eventName, money, orderId);
  // Sent for Korea in addition to what LogForPaySuccessKR offers; neither method calls the other,
  // so a caller that wants both events has to make both calls.
  callIn(kKorea, "logForFirstCharge", eventName, money, orderId);
}
void AndroidSdkMgr::LogRoleLoginKR(const Text& name, const Text& dbid) {
  SCRIPTED(LogRoleLoginKR, name, dbid);
  callIn(kKorea, "logRoleLogin", name, dbid);
}
void AndroidSdkMgr::LogRoleLoginJP(const Text& name, const Text& dbid) {
  SCRIPTED(LogRoleLoginJP, name, dbid);
  callIn(kJp, "logRoleLogin", name, dbid);
}
void AndroidSdkMgr::LogForPaySuccessJP(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessJP, money, orderId);
  callIn(kJp, "logForPaySuccess", money, orderId);
}
void AndroidSdkMgr::LogForYuanDian(const Text& eventName, const Text& eventValue) {
  SCRIPTED(LogForYuanDian, eventName, eventValue);
  callIn(kJp, "logForYuanDian", eventName, eventValue);
}
void AndroidSdkMgr::SelectServerLogYD(const Text& roleLevel, const Text& userName, const Text& serverId) {
  SCRIPTED(SelectServerLogYD, roleLevel, userName, serverId);
  // The region is tested here, and not left to callIn, because the note has to be skipped in other
  // regions as well. The test must therefore stay ahead of both lines.
  if (!isIn(kJp)) return;
  note("SelectServerLogYD", serverId);
  call("logSelectServerYD", roleLevel, userName, serverId);
}
