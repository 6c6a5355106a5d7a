// What PlatformSdkMgr does where there is no platform: nothing, unless a script takes the place of the operation.
#include "platform/PlatformSdkMgr.h"

// GETTER lets a script answer first, and the constant below is the fallback. AndroidSdkMgr doesn't
// override this, so there too None is the answer without a script.
PlatformSdkType PlatformSdkMgr::PlatformSdkMgrType() const {
  GETTER(PlatformSdkMgrType);
  return PlatformSdkType::None;
}
// No device is asked here, so false doesn't tell whether there is a microphone.
bool PlatformSdkMgr::isMicroPhoneEnable() const {
  GETTER(isMicroPhoneEnable);
  return false;
}
std::string PlatformSdkMgr::PlatformName() const {
  GETTER(PlatformName);
  return "";
}
std::string PlatformSdkMgr::OrvelGameId() const {
  GETTER(OrvelGameId);
  return "";
}
std::string PlatformSdkMgr::PfChannel() const {
  GETTER(PfChannel);
  return "";
}
// Unlike PfChannel, this isn't overridden by AndroidSdkMgr, so on Android too it is empty unless a
// script answers.
std::string PlatformSdkMgr::ChannelId() const {
  GETTER(ChannelId);
  return "";
}
// This and RawOrvelPid are answered apart: a script that replaces one leaves the other empty.
std::string PlatformSdkMgr::OrvelPid() const {
  GETTER(OrvelPid);
  return "";
}
std::string PlatformSdkMgr::RawOrvelPid() const {
  GETTER(RawOrvelPid);
  return "";
}
std::string PlatformSdkMgr::PackageName() const {
  GETTER(PackageName);
  return "";
}
// The value goes to the script and isn't kept. Without a script the getter still answers with an
// empty string afterwards.
void PlatformSdkMgr::PackageName(const std::string& value) { SETTER(PackageName, value); }
// The one yes-or-no answer in these defaults that is true. Setting it to false keeps nothing, so
// without a script it stays true.
bool PlatformSdkMgr::IsLoginUI() const {
  GETTER(IsLoginUI);
  return true;
}
void PlatformSdkMgr::IsLoginUI(bool value) { SETTER(IsLoginUI, value); }

// ---- Identity and device facts

Ref<List<std::string>> PlatformSdkMgr::GetDeviceInfo() {
  SCRIPTED(GetDeviceInfo);
  // Null, not an empty list, so the caller has to check before walking through it. Whoever feeds
  // deviceInfo of net/services.h from here has to turn null into an empty vector.
  return nullptr;
}
// Empty stands for unknown. A caller that picks texts by this needs a language of its own to fall
// back on.
std::string PlatformSdkMgr::GetLanguage() {
  SCRIPTED(GetLanguage);
  return "";
}
// An empty string isn't a charge of zero: whoever turns the answer into a number has to deal with
// the empty case first.
std::string PlatformSdkMgr::GetBattery() {
  SCRIPTED(GetBattery);
  return "";
}
std::string PlatformSdkMgr::GetWifiInfo() {
  SCRIPTED(GetWifiInfo);
  return "";
}
bool PlatformSdkMgr::HasLightSensorManager() {
  SCRIPTED(HasLightSensorManager);
  return false;
}
// Returns nothing in spite of its name. A script that finds out the figures has to deliver them by
// another way than the return value.
void PlatformSdkMgr::GetSysMemoryInfo() { SCRIPTED(GetSysMemoryInfo); }
// The given address isn't handed back when there is no proxy. On an empty answer the caller has to
// go on with its own baseIP and basePort.
std::string PlatformSdkMgr::GetProxyIp(const Text& baseIP, int32_t basePort) {
  SCRIPTED(GetProxyIp, baseIP, basePort);
  return "";
}
std::string PlatformSdkMgr::GetGameClientId() {
  SCRIPTED(GetGameClientId);
  return "";
}
std::string PlatformSdkMgr::GetOrvelInfo() {
  SCRIPTED(GetOrvelInfo);
  return "";
}
std::string PlatformSdkMgr::GetUniversalLink() {
  SCRIPTED(GetUniversalLink);
  return "";
}
// Asks about the platform, not about this class: even for "Pay", which is a method here, the
// fallback is false.
bool PlatformSdkMgr::IsSurportFunc(const Text& methodName) {
  SCRIPTED(IsSurportFunc, methodName);
  return false;
}
// Doesn't consult IsSurportFunc. A script that replaces one of the two has no effect on the other.
bool PlatformSdkMgr::IsSurportSpecialFunc(const Text& methodName) {
  SCRIPTED(IsSurportSpecialFunc, methodName);
  return false;
}
// Stays false after RequestAudioPermission too, since that does nothing without a script. Code
// that waits for a yes needs a way out.
bool PlatformSdkMgr::CheckPermission(const Text& permission) {
  SCRIPTED(CheckPermission, permission);
  return false;
}
void PlatformSdkMgr::RequestAudioPermission() { SCRIPTED(RequestAudioPermission); }

// ---- Login and account

void PlatformSdkMgr::SetupInfo() { SCRIPTED(SetupInfo); }
void PlatformSdkMgr::OnSwitchAccount() { SCRIPTED(OnSwitchAccount); }
// closePanelOrExit ends here when no panel was closed. Without a script the game simply goes on,
// because this doesn't call eng::quit.
void PlatformSdkMgr::ExitSdk() { SCRIPTED(ExitSdk); }
bool PlatformSdkMgr::IsShowLoginFirst() {
  SCRIPTED(IsShowLoginFirst);
  return false;
}
bool PlatformSdkMgr::IsGetUidFromServer() {
  SCRIPTED(IsGetUidFromServer);
  return false;
}
// A question, while LoginGameLog is the act itself. Neither calls the other, so the caller has to
// ask before it logs.
bool PlatformSdkMgr::IsLoginGameLog() {
  SCRIPTED(IsLoginGameLog);
  return false;
}
// Put in the negative: the fallback false says that switching accounts isn't to be hidden.
bool PlatformSdkMgr::IsHideSwitchAccount() {
  SCRIPTED(IsHideSwitchAccount);
  return false;
}
void PlatformSdkMgr::LoginGameLog() { SCRIPTED(LoginGameLog); }
void PlatformSdkMgr::setOauthData(const Text& values) { SCRIPTED(setOauthData, values); }
void PlatformSdkMgr::BindTempAccount() { SCRIPTED(BindTempAccount); }
// Registers nobody without a script, and GetIsHasRealName then stays false. A step that insists on
// a real name is held up there.
void PlatformSdkMgr::SetRealNameListener() { SCRIPTED(SetRealNameListener); }
bool PlatformSdkMgr::GetIsHasRealName() {
  SCRIPTED(GetIsHasRealName);
  return false;
}
// Leaves the members of this object alone as well: the uid and the state of the login stay as they
// were.
void PlatformSdkMgr::CleanLocalData() { SCRIPTED(CleanLocalData); }
// AndroidSdkMgr overrides this and sends the player to the network settings. The classes for iOS
// and the desktop come here.
void PlatformSdkMgr::SetNetwork() { SCRIPTED(SetNetwork); }
bool PlatformSdkMgr::isJingmoPlatform() {
  SCRIPTED(isJingmoPlatform);
  return false;
}
// Unlike isJingmoPlatform, this returns nothing though it reads like a question, so it can't stand
// in a condition.
void PlatformSdkMgr::isJingmoAndChargeable() { SCRIPTED(isJingmoAndChargeable); }
void PlatformSdkMgr::openJingmoAccount() { SCRIPTED(openJingmoAccount); }
// The time isn't returned, so a caller can't use it in the next statement.
void PlatformSdkMgr::GetServerTime() { SCRIPTED(GetServerTime); }
// Keeps nothing, so GetLanguage answers the same before and after.
void PlatformSdkMgr::SetSDKLanguage(const Text& type) { SCRIPTED(SetSDKLanguage, type); }
// Signing in and out here doesn't touch IsLoginDone. That state changes through its own setter and
// through Login.
void PlatformSdkMgr::OnSignIn() { SCRIPTED(OnSignIn); }
void PlatformSdkMgr::OnSignOut() { SCRIPTED(OnSignOut); }
void PlatformSdkMgr::ShowUserCenterForCW() { SCRIPTED(ShowUserCenterForCW); }
// Whether the bar is shown isn't remembered, so showing it twice or hiding it unshown reaches the
// script just the same.
void PlatformSdkMgr::ShowFloatBar() { SCRIPTED(ShowFloatBar); }
void PlatformSdkMgr::HideFloatBar() { SCRIPTED(HideFloatBar); }

// ---- Payment

void PlatformSdkMgr::Pay(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                         const Text& price, const Text& coinName, const Text& productId, const Text& productName,
                         const Text& productDesc, const Text& productCount, const Text& callbackInfo, int32_t rate) {
  // Eleven of the twelve arguments are Text, so two in the wrong order still compile. Price and
  // count travel as text too, and rate alone is a number. Nothing comes back to the caller:
  // without a script no payment starts, and no failure is reported either.
  SCRIPTED(Pay, roleDbid, roleName, roleLevel, serverId, price, coinName, productId, productName, productDesc,
           productCount, callbackInfo, rate);
}
// Takes the same twelve arguments in the same order as Pay, so one set serves both. Pay doesn't
// call it, so the caller has to report the end of a payment itself.
void PlatformSdkMgr::logPayFinish(const Text& roleDbid, const Text& roleName, const Text& roleLevel,
                                  const Text& serverId, const Text& price, const Text& coinName, const Text& productId,
                                  const Text& productName, const Text& productDesc, const Text& productCount,
                                  const Text& callbackInfo, int32_t rate) {
  SCRIPTED(logPayFinish, roleDbid, roleName, roleLevel, serverId, price, coinName, productId, productName, productDesc,
           productCount, callbackInfo, rate);
}
// The function is chosen by its name at run time. A misspelt name isn't noticed here.
void PlatformSdkMgr::svipInvoke(const Text& funcName, const Text& money) { SCRIPTED(svipInvoke, funcName, money); }
std::string PlatformSdkMgr::GetRedeemProductId() {
  SCRIPTED(GetRedeemProductId);
  return "";
}
// Leaves no trace without a script: after redeeming for role "7", HaveRedeemedGift("7") still
// answers false.
void PlatformSdkMgr::RedeemGiftWithProductId(const Text& productId, const Text& serverId, const Text& roleId,
                                             const Text& callbackInfo) {
  SCRIPTED(RedeemGiftWithProductId, productId, serverId, roleId, callbackInfo);
}
bool PlatformSdkMgr::HaveRedeemedGift(const Text& roleId) {
  SCRIPTED(HaveRedeemedGift, roleId);
  return false;
}

// ---- Sharing and social

void PlatformSdkMgr::ShareImage(const Text& url) { SCRIPTED(ShareImage, url); }
void PlatformSdkMgr::ShareLink(const Text& title, const Text& desc, const Text& link) {
  SCRIPTED(ShareLink, title, desc, link);
}
// The address isn't returned. callbackInfo and methodName go along with the request, so the script
// has them when it has an answer.
void PlatformSdkMgr::GetShareUrl(const Text& uid, const Text& dbid, const Text& roleName, const Text& roleLevel,
                                 const Text& serverId, const Text& serverName, const Text& callbackInfo,
                                 const Text& methodName) {
  SCRIPTED(GetShareUrl, uid, dbid, roleName, roleLevel, serverId, serverName, callbackInfo, methodName);
}
// These six values aren't kept for later: GetShareUrl wants them again, in the same order, ahead
// of its own two.
void PlatformSdkMgr::initLoadShareConfig(const Text& uid, const Text& roleId, const Text& roleName,
                                         const Text& roleLevel, const Text& serverId, const Text& serverName) {
  SCRIPTED(initLoadShareConfig, uid, roleId, roleName, roleLevel, serverId, serverName);
}
// Each path comes as a key followed by its value, first where to save and then the background.
// Without a script no image is written, so the caller can't count on a file being there.
void PlatformSdkMgr::createShareImage(const Text& savePathKey, const Text& savePathValue, const Text& bgPathKey,
                                      const Text& bgPathValue, const Text& args) {
  SCRIPTED(createShareImage, savePathKey, savePathValue, bgPathKey, bgPathValue, args);
}
// Three pairs of key and value here: the target, the image to be shared and its background. All
// are Text, so a swapped pair compiles.
void PlatformSdkMgr::mergeTextToImage(const Text& savePathKey, const Text& savePathValue, const Text& shareImagePathKey,
                                      const Text& shareImagePathValue, const Text& shareBgPathKey,
                                      const Text& shareBgPathValue, const Text& args) {
  SCRIPTED(mergeTextToImage, savePathKey, savePathValue, shareImagePathKey, shareImagePathValue, shareBgPathKey,
           shareBgPathValue, args);
}
void PlatformSdkMgr::hideShareBtn() { SCRIPTED(hideShareBtn); }
void PlatformSdkMgr::changeShareUrl(const Text& url) { SCRIPTED(changeShareUrl, url); }
void PlatformSdkMgr::FacebookPraise(const Text& url) { SCRIPTED(FacebookPraise, url); }
void PlatformSdkMgr::FacebookShareAndLike(const Text& roleDbid, const Text& serverId, const Text& type) {
  SCRIPTED(FacebookShareAndLike, roleDbid, serverId, type);
}
void PlatformSdkMgr::StorePraiseGuide() { SCRIPTED(StorePraiseGuide); }
// Separate from the login of the game: it neither looks at IsLoginDone nor sets it.
void PlatformSdkMgr::loginORVELChat(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                                    const Text& serverId, const Text& serverJson, const Text& roleHeadIconUrl) {
  SCRIPTED(loginORVELChat, uid, roleId, roleName, roleLevel, serverId, serverJson, roleHeadIconUrl);
}
// Repeats the part of loginORVELChat that belongs to the role, without uid and server. The two
// don't share a stored copy, so all four values are given each time.
void PlatformSdkMgr::updateUserInfo(const Text& roleId, const Text& roleName, const Text& roleLevel,
                                    const Text& roleHeadIconUrl) {
  SCRIPTED(updateUserInfo, roleId, roleName, roleLevel, roleHeadIconUrl);
}
void PlatformSdkMgr::updateRelationship(const Text& roleId, const Text& relationType) {
  SCRIPTED(updateRelationship, roleId, relationType);
}
void PlatformSdkMgr::showHomePage(const Text& roleId) { SCRIPTED(showHomePage, roleId); }
void PlatformSdkMgr::showSocialPage() { SCRIPTED(showSocialPage); }
// Keys and values come as one text each. Whether they match in number isn't checked here.
void PlatformSdkMgr::setChatUIConfig(const Text& keys, const Text& values) { SCRIPTED(setChatUIConfig, keys, values); }
void PlatformSdkMgr::jionQQGroup(const Text& groupKey) { SCRIPTED(jionQQGroup, groupKey); }
void PlatformSdkMgr::InitWxID() { SCRIPTED(InitWxID); }
void PlatformSdkMgr::openPicture() { SCRIPTED(openPicture); }
void PlatformSdkMgr::uploadPhoto(const Text& imagePath, const Text& photoType) {
  SCRIPTED(uploadPhoto, imagePath, photoType);
}
// Reports neither success nor failure, so the file at the local path can't be taken for granted
// after the call.
void PlatformSdkMgr::downloadPhoto(const Text& downloadUrl, const Text& localSavaPath) {
  SCRIPTED(downloadPhoto, downloadUrl, localSavaPath);
}
// The list doesn't come back from the call. Without a script the caller hears nothing more, so a
// view that waits for it needs an empty state.
void PlatformSdkMgr::fetchPhotoList(const Text& roleId) { SCRIPTED(fetchPhotoList, roleId); }
void PlatformSdkMgr::fetchDefaultAvatarList() { SCRIPTED(fetchDefaultAvatarList); }
void PlatformSdkMgr::deletePhoto(const Text& imgId) { SCRIPTED(deletePhoto, imgId); }
void PlatformSdkMgr::reportPhoto(const Text& imgId, const Text& desc) { SCRIPTED(reportPhoto, imgId, desc); }
// One operation for both directions: isUp tells them apart.
void PlatformSdkMgr::upPhoto(const Text& imgId, bool isUp) { SCRIPTED(upPhoto, imgId, isUp); }

// ---- Notifications

void PlatformSdkMgr::StartPushService(const Text& gameVersion, const Text& uid, const Text& family) {
  SCRIPTED(StartPushService, gameVersion, uid, family);
}
void PlatformSdkMgr::StopPushService() { SCRIPTED(StopPushService); }
void PlatformSdkMgr::AddNotificationRecord(int32_t tag) { SCRIPTED(AddNotificationRecord, tag); }
// The tag is a number here and in AddNotificationRecord, but text in SetupNotificationData: 5 here
// is "5" there.
void PlatformSdkMgr::CancelNotificationRecord(int32_t tag) { SCRIPTED(CancelNotificationRecord, tag); }
void PlatformSdkMgr::SetupNotificationData(const Text& id, const Text& time, const Text& date, const Text& type,
                                           const Text& tag, const Text& title, const Text& titleBanner,
                                           const Text& content, int32_t isAdd) {
  // isAdd is a number, not a bool, and goes to the script unchanged, as do time and date, which
  // aren't parsed here.
  SCRIPTED(SetupNotificationData, id, time, date, type, tag, title, titleBanner, content, isAdd);
}
void PlatformSdkMgr::OnSetupNotification() { SCRIPTED(OnSetupNotification); }
// A different operation from AddNotificationRecord, and it takes a time, not a tag. Its unit isn't
// named, unlike delayMs below.
void PlatformSdkMgr::addNotification(int32_t needTime) { SCRIPTED(addNotification, needTime); }
int32_t PlatformSdkMgr::SendNotificationOnce(int32_t id, int64_t delayMs, const Text& title, const Text& message,
                                             bool sound, bool vibrate, bool lights, const Text& bigIcon,
                                             const Text& soundName, const Text& channel, const Ref<AnyList>& actions) {
  SCRIPTED(SendNotificationOnce, id, delayMs, title, message, sound, vibrate, lights, bigIcon, soundName, channel,
           actions);
  // Zero whatever id was given: with id 7 the caller gets 0, not 7, and nothing has been
  // scheduled.
  return 0;
}
// timeoutMs comes right after delayMs and has the same type, so the two can be swapped unnoticed.
// The rest follows the order of SendNotificationOnce.
int32_t PlatformSdkMgr::SendNotificationRepeat(int32_t id, int64_t delayMs, int64_t timeoutMs, const Text& title,
                                               const Text& message, bool sound, bool vibrate, bool lights,
                                               const Text& bigIcon, const Text& soundName, const Text& channel,
                                               const Ref<AnyList>& actions) {
  SCRIPTED(SendNotificationRepeat, id, delayMs, timeoutMs, title, message, sound, vibrate, lights, bigIcon, soundName,
           channel, actions);
  return 0;
}

// ---- Analytics events

void PlatformSdkMgr::Log(const Text& msg) { SCRIPTED(Log, msg); }
// AndroidSdkMgr overrides this and sends the log through the device bridge. Log and PrintLogInfo
// have no such way there.
void PlatformSdkMgr::PostLog(const Text& log) { SCRIPTED(PostLog, log); }
void PlatformSdkMgr::PrintLogInfo(const Text& msg) { SCRIPTED(PrintLogInfo, msg); }
void PlatformSdkMgr::CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId,
                                   const Text& serverName) {
  SCRIPTED(CreateRoleLog, roleId, roleName, serverId, serverName);
}
// Level and server are numbers here, while EnterGameLog wants them as text: level 30 is 30 here
// and "30" there.
void PlatformSdkMgr::RoleLevelLog(int32_t roleLevel, int32_t serverId) { SCRIPTED(RoleLevelLog, roleLevel, serverId); }
// Mind the order: the server comes first and the role's name before its id, while CreateRoleLog
// starts with the role's id. All are Text, so a mix-up compiles.
void PlatformSdkMgr::EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId, const Text& roleLevel,
                                  const Text& serverName) {
  SCRIPTED(EnterGameLog, serverId, roleName, roleId, roleLevel, serverName);
}
void PlatformSdkMgr::SelectServerLog(const Text& roleLevel, const Text& userName, const Text& serverId) {
  SCRIPTED(SelectServerLog, roleLevel, userName, serverId);
}
void PlatformSdkMgr::SelectServerLogHW(const Text& serverId) { SCRIPTED(SelectServerLogHW, serverId); }
// Has the parameters of SelectServerLog but is an operation of its own. Calling one doesn't reach
// the other.
void PlatformSdkMgr::SelectServerLogYD(const Text& roleLevel, const Text& userName, const Text& serverId) {
  SCRIPTED(SelectServerLogYD, roleLevel, userName, serverId);
}
void PlatformSdkMgr::LogGifCodeActive(const Text& uid, const Text& roleID, const Text& roleName, const Text& roleLevel,
                                      const Text& serverId, const Text& serverName, const Text& gifCode) {
  SCRIPTED(LogGifCodeActive, uid, roleID, roleName, roleLevel, serverId, serverName, gifCode);
}
void PlatformSdkMgr::RecordMediaEvent(const Text& eventName, const Text& eventValue) {
  SCRIPTED(RecordMediaEvent, eventName, eventValue);
}
// Doesn't call LogForAF and LogForFB. A script that replaces just those two hears nothing of an
// event sent here.
void PlatformSdkMgr::LogForAFAndFB(const Text& eventLog) { SCRIPTED(LogForAFAndFB, eventLog); }
void PlatformSdkMgr::LogForAF(const Text& eventLog) { SCRIPTED(LogForAF, eventLog); }
void PlatformSdkMgr::LogForFB(const Text& eventLog) { SCRIPTED(LogForFB, eventLog); }
void PlatformSdkMgr::LogForFinishGuide(const Text& contentId) { SCRIPTED(LogForFinishGuide, contentId); }
void PlatformSdkMgr::LogForPaySuccess(const Text& money) { SCRIPTED(LogForPaySuccess, money); }
// This and the two variants below add the order's id, which LogForPaySuccess doesn't take. None
// falls back on another, so the caller has to choose the one its region's script replaces.
void PlatformSdkMgr::LogForPaySuccessEN(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessEN, money, orderId);
}
void PlatformSdkMgr::LogForPaySuccessKR(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessKR, money, orderId);
}
void PlatformSdkMgr::LogForPaySuccessJP(const Text& money, const Text& orderId) {
  SCRIPTED(LogForPaySuccessJP, money, orderId);
}
void PlatformSdkMgr::LogRoleLogin(const Text& name) { SCRIPTED(LogRoleLogin, name); }
// The regional variants add the dbid to the name. As with the payments, none of them passes on to
// LogRoleLogin.
void PlatformSdkMgr::LogRoleLoginEN(const Text& name, const Text& dbid) { SCRIPTED(LogRoleLoginEN, name, dbid); }
void PlatformSdkMgr::LogRoleLoginKR(const Text& name, const Text& dbid) { SCRIPTED(LogRoleLoginKR, name, dbid); }
void PlatformSdkMgr::LogRoleLoginJP(const Text& name, const Text& dbid) { SCRIPTED(LogRoleLoginJP, name, dbid); }
void PlatformSdkMgr::LogForSpeakWorld() { SCRIPTED(LogForSpeakWorld); }
void PlatformSdkMgr::LogForJoinGangs() { SCRIPTED(LogForJoinGangs); }
void PlatformSdkMgr::LogForMarry() { SCRIPTED(LogForMarry); }
void PlatformSdkMgr::LogFinishGuide() { SCRIPTED(LogFinishGuide); }
void PlatformSdkMgr::LogloadStartBeforeLogin() { SCRIPTED(LogloadStartBeforeLogin); }
// No time is kept between start and finish, and the order of the two calls isn't checked.
void PlatformSdkMgr::LogloadFinishBeforeLogin() { SCRIPTED(LogloadFinishBeforeLogin); }
void PlatformSdkMgr::LogClickEnterGame() { SCRIPTED(LogClickEnterGame); }
// Whether it really is the first charge isn't checked here. The caller has to know, or the event
// goes out again with each payment.
void PlatformSdkMgr::LogForFirstCharge(const Text& eventName, const Text& money, const Text& orderId) {
  SCRIPTED(LogForFirstCharge, eventName, money, orderId);
}
void PlatformSdkMgr::LogForYuanDian(const Text& eventName, const Text& eventValue) {
  SCRIPTED(LogForYuanDian, eventName, eventValue);
}
// Both are plain numbers of one type, so swapping type and value isn't noticed by the compiler.
void PlatformSdkMgr::SetGoogleGameServiceData(int32_t typeId, int32_t value) {
  SCRIPTED(SetGoogleGameServiceData, typeId, value);
}
void PlatformSdkMgr::OnShowAchievement() { SCRIPTED(OnShowAchievement); }
void PlatformSdkMgr::OnShowLeaderboard() { SCRIPTED(OnShowLeaderboard); }
void PlatformSdkMgr::SdkTest(const Text& type) { SCRIPTED(SdkTest, type); }

// ---- Voice

void PlatformSdkMgr::initIflyVoice(const Text& appid) { SCRIPTED(initIflyVoice, appid); }
void PlatformSdkMgr::StartProcessSpeech() { SCRIPTED(StartProcessSpeech); }
void PlatformSdkMgr::InitVoiceCom(const Text& roleName) { SCRIPTED(InitVoiceCom, roleName); }
void PlatformSdkMgr::ExitVoiceCom() { SCRIPTED(ExitVoiceCom); }
// Without a script nothing starts, and GotyeStartTalkToCallback doesn't follow either. Whoever
// shows a recording state shouldn't wait for that callback alone.
void PlatformSdkMgr::GotyeStartTalkTo(const Text& tarName) { SCRIPTED(GotyeStartTalkTo, tarName); }
void PlatformSdkMgr::GotyeStopTalk() { SCRIPTED(GotyeStopTalk); }
// isOk is a number, so the script receives 0 or 1 and not a bool when the caller means no or yes.
void PlatformSdkMgr::GotyeSendVoiceMessage(int32_t isOk) { SCRIPTED(GotyeSendVoiceMessage, isOk); }
void PlatformSdkMgr::GotyePlayVoiceMessage(const Text& senderName, const Text& msgID) {
  SCRIPTED(GotyePlayVoiceMessage, senderName, msgID);
}
// None of the fallbacks above calls this or the callbacks below. They change no state here, and
// what a result means is left to the script that takes their place.
void PlatformSdkMgr::GotyeLoginResult(const Text& errCode) { SCRIPTED(GotyeLoginResult, errCode); }
void PlatformSdkMgr::GotyeLogoutResult(const Text& errCode) { SCRIPTED(GotyeLogoutResult, errCode); }
void PlatformSdkMgr::GotyeStartTalkToCallback() { SCRIPTED(GotyeStartTalkToCallback); }
void PlatformSdkMgr::GotyeStopTalkCallback(const Text& msgStr) { SCRIPTED(GotyeStopTalkCallback, msgStr); }
// The result arrives as one text and is handed on unparsed.
void PlatformSdkMgr::GotyeReceiveMessageCallback(const Text& resultStr) {
  SCRIPTED(GotyeReceiveMessageCallback, resultStr);
}
void PlatformSdkMgr::GotyeSendVoiceMessageCallback(const Text& result) {
  SCRIPTED(GotyeSendVoiceMessageCallback, result);
}
void PlatformSdkMgr::GotyeVoicePlayCallback(const Text& result) { SCRIPTED(GotyeVoicePlayCallback, result); }
void PlatformSdkMgr::GotyeVoicePlayStartCallback() { SCRIPTED(GotyeVoicePlayStartCallback); }
void PlatformSdkMgr::GotyeVoicePlayingCallback(const Text& tStr) { SCRIPTED(GotyeVoicePlayingCallback, tStr); }
void PlatformSdkMgr::GotyeVoicePlayEndCallback() { SCRIPTED(GotyeVoicePlayEndCallback); }

// ---- Web pages, service and media

void PlatformSdkMgr::callOrvelInvoke(const Text& funcName) { SCRIPTED(callOrvelInvoke, funcName); }
void PlatformSdkMgr::openWebus(const Text& funcName, const Text& roleName, const Text& roleLevel) {
  SCRIPTED(openWebus, funcName, roleName, roleLevel);
}
// fullScreen is text as well, so a bool has to be turned into words first. Nothing here checks
// that the type is known or the address is filled in.
void PlatformSdkMgr::showWebview(const Text& type, const Text& fullScreen, const Text& url) {
  SCRIPTED(showWebview, type, fullScreen, url);
}
void PlatformSdkMgr::GotoGameCenter() { SCRIPTED(GotoGameCenter); }
void PlatformSdkMgr::OpenForum() { SCRIPTED(OpenForum); }
// The server comes before the role here, while FacebookShareAndLike takes the role first.
void PlatformSdkMgr::CustomerServices(const Text& serverId, const Text& dbid) {
  SCRIPTED(CustomerServices, serverId, dbid);
}
void PlatformSdkMgr::CustomDialog() { SCRIPTED(CustomDialog); }
void PlatformSdkMgr::ShowCafePage() { SCRIPTED(ShowCafePage); }
void PlatformSdkMgr::ShowActivityFullBanner() { SCRIPTED(ShowActivityFullBanner); }
// The end of the video isn't reported by the call. A reward can't be given just because it has
// returned.
void PlatformSdkMgr::PlayADVideo(const Text& adName) { SCRIPTED(PlayADVideo, adName); }
// The translation isn't returned, so the caller keeps showing the original text until an answer
// comes by another way.
void PlatformSdkMgr::TranslateInfo(const Text& info) { SCRIPTED(TranslateInfo, info); }

// ---- Device

void PlatformSdkMgr::SetClipData(const Text& msg) { SCRIPTED(SetClipData, msg); }
std::string PlatformSdkMgr::GetClipData() {
  SCRIPTED(GetClipData);
  // SetClipData keeps no copy: after setting "abc", this still gives an empty string without a
  // script.
  return "";
}
void PlatformSdkMgr::Shake(int64_t milliseconds) { SCRIPTED(Shake, milliseconds); }
// Shake keeps no state, so stopping without a shake before it is harmless to this object and does
// nothing without a script.
void PlatformSdkMgr::StopShake() { SCRIPTED(StopShake); }
