/*
 * Shares links and pictures, and connects the game with the SDK's social pages and chat. Requests
 * go to the device through call or callIn, and results return in separate callback methods that
 * feed stored handlers. The outcomes of a WeChat share all end in wxShareResultHandler, as a flag
 * and a reason, while both kinds of composed picture end in createShareImageHandler. Several
 * requests also draw on values from SystemConfig, which therefore has to be loaded first.
 */
#include "engine/system/files.h"
#include "platform/android/AndroidSdkMgr.h"
#include "storage/SystemConfig.h"

// The one place that knows this path. GetShareUrl gives it to the device and OnGetShareUrl gives
// it to the handler, so both must get the same. With a writable folder "/data/game" it is
// "/data/game/ewm.png".
static std::string invitePicture() { return eng::writableDir() + "/ewm.png"; }

void AndroidSdkMgr::InitWxID() {
  SCRIPTED(InitWxID);
  call("InitWXSdk", SystemConfig::GetValueInCfg("wxAppId"), SystemConfig::GetValueInCfg("hideShareChannel"));
}
void AndroidSdkMgr::ShareLink(const Text& title, const Text& desc, const Text& link) {
  SCRIPTED(ShareLink, title, desc, link);
  // The icon travels in a static field because shareLink takes only three arguments. It must be
  // set before the call, or the device would share with the icon of an earlier time.
  if (isIn(kTw)) eng::deviceBridge().setStatic("shareIconUrl", SystemConfig::GetValueInCfg("FacebookShareIconUrl"));
  call("shareLink", title, desc, link);
}
void AndroidSdkMgr::ShareImage(const Text& url) {
  SCRIPTED(ShareImage, url);
  // An empty url ends here: the device isn't called, and wxShareResultHandler isn't told either.
  if (!url.isEmpty()) call("shareImage", url);
}
void AndroidSdkMgr::OnWxDone() {
  SCRIPTED(OnWxDone);
  call("showLog", "OnWxDone");
  wxShareResultHandler.callIfAlive(true, {});
}

// The reason is both the log line and the second argument of the handler, so rewording it also
// changes what the handler receives.
void AndroidSdkMgr::failShare(const char* reason) {
  call("showLog", reason);
  wxShareResultHandler.callIfAlive(false, reason);
}

void AndroidSdkMgr::OnWxNotFound() {
  SCRIPTED(OnWxNotFound);
  failShare("OnWxNotFound");
}
void AndroidSdkMgr::OnWxCancel() {
  SCRIPTED(OnWxCancel);
  failShare("OnWxCancel");
}
void AndroidSdkMgr::OnWxFail() {
  SCRIPTED(OnWxFail);
  failShare("OnWxFail");
}
void AndroidSdkMgr::OnWxDenied() {
  SCRIPTED(OnWxDenied);
  failShare("OnWxDenied");
}
void AndroidSdkMgr::onWxNotInstalledOrNotSupport() {
  SCRIPTED(onWxNotInstalledOrNotSupport);
  failShare("onWxNotInstalledOrNotSupport");
}
void AndroidSdkMgr::OnWxUnknow() {
  SCRIPTED(OnWxUnknow);
  // It doesn't use failShare because the two texts differ in their first letter: the log gets
  // "onWxUnknow", the handler "OnWxUnknow".
  call("showLog", "onWxUnknow");
  wxShareResultHandler.callIfAlive(false, "OnWxUnknow");
}
void AndroidSdkMgr::GetShareUrl(const Text& uid, const Text& dbid, const Text& roleName, const Text& roleLevel,
                                const Text& serverId, const Text& serverName, const Text& callbackInfo,
                                const Text& methodName) {
  SCRIPTED(GetShareUrl, uid, dbid, roleName, roleLevel, serverId, serverName, callbackInfo, methodName);
  // The picture's path is put in as the eighth argument, ahead of methodName, which the device
  // takes last.
  call("getShareUrl", uid, dbid, roleName, roleLevel, serverId, serverName, callbackInfo, invitePicture(), methodName);
}
void AndroidSdkMgr::OnGetShareUrl(const Text& url) {
  SCRIPTED(OnGetShareUrl, url);
  note("OnGetShareUrl", url);
  shareUrlHandler.callIfAlive(url, invitePicture());
}
void AndroidSdkMgr::initLoadShareConfig(const Text& uid, const Text& roleId, const Text& roleName,
                                        const Text& roleLevel, const Text& serverId, const Text& serverName) {
  SCRIPTED(initLoadShareConfig, uid, roleId, roleName, roleLevel, serverId, serverName);
  call("initLoadShareConfig", uid, roleId, roleName, roleLevel, serverId, serverName);
}
void AndroidSdkMgr::LoadShareConfigCallback(const Text& result) { SCRIPTED(LoadShareConfigCallback, result); }
void AndroidSdkMgr::createShareImage(const Text& savePathKey, const Text& savePathValue, const Text& bgPathKey,
                                     const Text& bgPathValue, const Text& args) {
  SCRIPTED(createShareImage, savePathKey, savePathValue, bgPathKey, bgPathValue, args);
  // The paths and their keys pass through unchanged. The result comes back through
  // CreateShareImageCallback.
  call("createShareImage", savePathKey, savePathValue, bgPathKey, bgPathValue, args);
}
void AndroidSdkMgr::mergeTextToImage(const Text& savePathKey, const Text& savePathValue, const Text& shareImagePathKey,
                                     const Text& shareImagePathValue, const Text& shareBgPathKey,
                                     const Text& shareBgPathValue, const Text& args) {
  SCRIPTED(mergeTextToImage, savePathKey, savePathValue, shareImagePathKey, shareImagePathValue, shareBgPathKey,
           shareBgPathValue, args);
  call("mergeTextToImage", savePathKey, savePathValue, shareImagePathKey, shareImagePathValue, shareBgPathKey,
       shareBgPathValue, args);
}

// Serves both composing requests. The result holds two pieces: a whole number, then a text. The
// handler isn't told which of the two requests it belongs to.
void AndroidSdkMgr::takeComposedImage(const Text& result) {
  // Tested first, so a result nobody waits for isn't even split or parsed.
  if (createShareImageHandler.dead()) return;
  const auto pieces = piecesOf(result, 2);
  createShareImageHandler(parse<int32_t>(pieces[0]), pieces[1]);
}

void AndroidSdkMgr::CreateShareImageCallback(const Text& result) {
  SCRIPTED(CreateShareImageCallback, result);
  takeComposedImage(result);
}
void AndroidSdkMgr::MergeTextToImageCallback(const Text& result) {
  SCRIPTED(MergeTextToImageCallback, result);
  takeComposedImage(result);
}
void AndroidSdkMgr::loginORVELChat(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                                   const Text& serverId, const Text& serverJson, const Text& roleHeadIconUrl) {
  SCRIPTED(loginORVELChat, uid, roleId, roleName, roleLevel, serverId, serverJson, roleHeadIconUrl);
  call("loginORVELChat", uid, roleId, roleName, roleLevel, serverId, serverJson, roleHeadIconUrl);
}
// Everything that shapes the page is sent before the page is opened: the chat's settings first,
// then, on one channel, the hidden share button and the other share address.
void AndroidSdkMgr::showSocialPage() {
  SCRIPTED(showSocialPage);
  setChatUIConfig(SystemConfig::GetValueInCfg("SdkChatKeys"), SystemConfig::GetValueInCfg("SdkChatValues"));
  if (ChannelId() == "7682") {
    hideShareBtn();
    changeShareUrl(SystemConfig::GetValueInCfg("HWChangeUrl"));
  }
  call("showSocialPage");
}
void AndroidSdkMgr::setChatUIConfig(const Text& keys, const Text& values) {
  SCRIPTED(setChatUIConfig, keys, values);
  // Keys and values only make sense together, so if either text is empty nothing is sent. Keys "a"
  // with empty values, for example, leave the device's settings alone.
  if (!keys.isEmpty() && !values.isEmpty()) call("setChatUIConfig", keys, values);
}
void AndroidSdkMgr::hideShareBtn() {
  SCRIPTED(hideShareBtn);
  call("hideShareBtn");
}
void AndroidSdkMgr::changeShareUrl(const Text& url) {
  SCRIPTED(changeShareUrl, url);
  call("changeShareUrl", url);
}
void AndroidSdkMgr::updateUserInfo(const Text& roleId, const Text& roleName, const Text& roleLevel,
                                   const Text& roleHeadIconUrl) {
  SCRIPTED(updateUserInfo, roleId, roleName, roleLevel, roleHeadIconUrl);
  // The device's method takes a fifth argument, for which the game has no value; the null keeps
  // the count right.
  call("updateUserInfo", roleId, roleName, roleLevel, roleHeadIconUrl, nullptr);
}
void AndroidSdkMgr::updateRelationship(const Text& roleId, const Text& relationType) {
  SCRIPTED(updateRelationship, roleId, relationType);
  call("updateRelationship", roleId, relationType);
}
void AndroidSdkMgr::showHomePage(const Text& roleId) {
  SCRIPTED(showHomePage, roleId);
  call("showHomePage", roleId);
}
void AndroidSdkMgr::jionQQGroup(const Text& groupKey) {
  SCRIPTED(jionQQGroup, groupKey);
  call("jionQQGroup", groupKey);
  note("jionQQGroup", groupKey);
}
void AndroidSdkMgr::SocialFollowCallback(const Text& otherRoleId) {
  SCRIPTED(SocialFollowCallback, otherRoleId);
  // The id is parsed before callIfAlive looks at the handler, so the text is read as a number even
  // when nobody listens. It needs 64 bits without a sign.
  socialFollowHandler.callIfAlive(parse<uint64_t>(otherRoleId.view()));
}
void AndroidSdkMgr::SocialShareEWMCallback() {
  SCRIPTED(SocialShareEWMCallback);
  socialShareEWMHandler.callIfAlive();
}
void AndroidSdkMgr::SocialOpenChatCallback(const Text& data) {
  SCRIPTED(SocialOpenChatCallback, data);
  // As in takeComposedImage, the text is split only for a living handler. Both pieces stay text
  // here.
  if (socialOpenChatHandler.dead()) return;
  const auto pieces = piecesOf(data, 2);
  socialOpenChatHandler(pieces[0], pieces[1]);
}
void AndroidSdkMgr::FacebookShareAndLike(const Text& roleDbid, const Text& serverId, const Text& type) {
  SCRIPTED(FacebookShareAndLike, roleDbid, serverId, type);
  // The device's method takes two arguments in these regions and three, with the type, in the
  // others. By their names the two masks share no region, so one request leads to one call at
  // most.
  callIn(kEnSa, "facebookShareAndLike", roleDbid, serverId);
  callIn(kTwRuJpDe | kKorea, "facebookShareAndLike", roleDbid, serverId, type);
}
void AndroidSdkMgr::FacebookShareSucc(const Text& data) {
  SCRIPTED(FacebookShareSucc, data);
  note("FacebookShareSucc", data);
  onFacebookSuccHandler.callIfAlive(parse<int32_t>(data.view()));
}
void AndroidSdkMgr::StorePraiseGuide() {
  SCRIPTED(StorePraiseGuide);
  // The same split of regions as in FacebookShareAndLike, but here the name of the device's method
  // differs.
  callIn(kEnSa, "googlePlayPraise");
  callIn(kTwRuJpDe | kKorea, "storePraiseGuide");
}
void AndroidSdkMgr::StorePraiseGuideSucc() {
  SCRIPTED(StorePraiseGuideSucc);
  note("StorePraiseGuideSucc");
  onStorePraiseGuideSuccHandler.callIfAlive();
}
