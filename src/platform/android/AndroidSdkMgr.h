/*
 * Declares the manager that stands between the game and the SDK on Android. A request goes out
 * through call() or callIn(), and its answer either comes back at once as a Value or arrives later
 * as a message to a callback method, which updates state and tells a handler. Login state and
 * identity live in the SDK's configuration, read through config() and isSet(), while the fields at
 * the end hold what the game side must remember between messages. Region-bound calls depend on
 * PlatformSdkMgrType(), so a regional manager changes them by overriding that one method.
 */
#pragma once
#include "engine/system/deviceBridge.h"
#include "platform/PlatformSdkMgr.h"

// Speaks with the SDK on a phone: it calls the activity's methods by name, reads and writes the values of the SDK's
// configuration, and gets the answers as messages to its methods of those names. An answer that is cut or garbled
// throws, which costs an error line. The managers of the regions differ in little but their type (regionalSdks.h).
class AndroidSdkMgr : public PlatformSdkMgr {
  CLASS(AndroidSdkMgr, PlatformSdkMgr);
  FIELD(0, Callback<void(const Text& json)>, LuaCommonOrvelInvokeCallback);
  // Gives the SDK this node's name, marks the login UI as wanted, adds AndroidUtils to the node
  // and ends with InitWxID().
  void start() override;

  // The region tests below shift by this value, so each type a manager returns must have a number
  // from 0 to 31.
  PlatformSdkType PlatformSdkMgrType() const override;
  std::string PlatformName() const override;
  std::string OrvelGameId() const override;
  std::string PfChannel() const override;
  // Asked of the activity by a method call, like PackageName(), and not read from a static value
  // like its neighbours.
  std::string ChannelId() const override;
  std::string OrvelPid() const override;
  std::string RawOrvelPid() const override;
  // Reader and writer both go to the SDK's "suid", so a new value holds for the SDK as well as for
  // the game.
  std::string Uid() const override;
  void Uid(const std::string& value) override;
  bool IsLoginUI() const override;
  void IsLoginUI(bool value) override;
  // OnComplete() sets this, and an exception, a cancel or a login error clears it. While it is
  // true, Login() does nothing and OnSwitchAccount() switches the user instead of logging in.
  bool IsLoginDone() const override;
  void IsLoginDone(bool value) override;
  // Kept as text in the SDK's configuration, so each read parses it and each write formats it.
  int32_t RecommendedServerID() const override;
  void RecommendedServerID(int32_t value) override;
  using PlatformSdkMgr::isNotchInScreen;
  // A method declared here hides the base's other overloads of the same name, which the using line
  // brings back. Properties whose reader and writer are both declared in this class need no such
  // line.
  bool isNotchInScreen() const override;
  using PlatformSdkMgr::PackageName;
  std::string PackageName() const override;
  // Null when the SDK has no device info, otherwise the pieces between the "|" signs.
  Ref<List<std::string>> GetDeviceInfo() override;
  std::string GetStringFromJava(const std::string& key);  // any value of the configuration

  // The activity tells of its life.
  void OnStart();
  // The SDK finds these methods by name, so the spelling is part of the agreement with it.
  // Renaming one, even OnDestory, would cut it off from its message.
  void OnPause();
  void OnStop();
  void OnRestart();
  void OnDestory();
  void OnResume();

  // ---- Login and account (AndroidSdkMgr.login.cpp)
  void Login() override;
  // Marks the login as done, publishes its facts through SetupInfo() and, after an automatic
  // login, also tells webLoginHandler.
  void OnComplete(const Text& msg);
  // Can be called again at any time: it reads the facts afresh from the configuration and tells
  // sdkLoginOkHandler each time.
  void SetupInfo() override;
  // The three ways a login fails share giveUpLogin() and differ in the message id: 1 for an
  // exception, 2 for a cancel and -1 for an error, which alone carries a text.
  void OnException();
  void OnCancel();
  void LoginError(const Text& msg);
  void ShowMsg(int32_t msgId, const Text& msg);
  // Sends nothing unless the web configuration lists exactly four codes.
  void UploadErrorMsg(const Text& msg);
  // Forgets the real-name state first, since that belonged to the account being left.
  void OnSwitchAccount() override;
  void LoginOutSuccess(const Text& msg);
  void LoginGameLog() override;
  void setOauthData(const Text& values) override;
  void ExitSdk() override;
  void RestartGame() override;
  void ShowFloatBar() override;
  void HideFloatBar() override;
  void ShowUserCenterForCW() override;
  void GotoGameCenter() override;
  bool isJingmoPlatform() override;
  void openJingmoAccount() override;
  void OpenForum() override;
  void CleanLocalData() override;
  void SetRealNameListener() override;
  // Answers from a field and not from the SDK. RealNameSuccessCallback() and the setter fill the
  // field, and a switch of account clears it.
  bool GetIsHasRealName() override;
  void SetIsHasRealName(bool value);
  // Only "1" counts as having a real name, but the handler gets the text as it came.
  void RealNameSuccessCallback(const Text& result);
  // Reaches the SDK only for the Tw, Ru, Jp and De types; for others it has no effect.
  void BindTempAccount() override;
  void BindTempAccountSucc();
  // This flag and the three after it are false on any platform but Android, and false with an
  // error line when the read fails.
  bool IsShowLoginFirst() override;
  bool IsGetUidFromServer() override;
  bool IsLoginGameLog() override;
  bool IsHideSwitchAccount() override;

  // ---- Payment (AndroidSdkMgr.payment.cpp)
  void Pay(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId, const Text& price,
           const Text& coinName, const Text& productId, const Text& productName, const Text& productDesc,
           const Text& productCount, const Text& callbackInfo, int32_t rate) override;
  // Takes the same twelve arguments in the same order as Pay(). Eleven of them are Text, so the
  // compiler will not notice two that have changed places.
  void logPayFinish(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                    const Text& price, const Text& coinName, const Text& productId, const Text& productName,
                    const Text& productDesc, const Text& productCount, const Text& callbackInfo, int32_t rate) override;
  void OrvelSdkPaySuccess(const Text& data);
  void OrvelSdkPayFailed(const Text& data);
  void OrvelSdkPayCancel(const Text& data);
  void svipInvoke(const Text& funcName, const Text& money) override;
  void isJingmoAndChargeable() override;
  void OrvelSdkIsSupportPay(const Text& code);
  void GetServerTime() override;
  void OrvelSdkGetServerTime(const Text& serverTime);

  // ---- Sharing and social pages (AndroidSdkMgr.sharing.cpp)
  void InitWxID() override;
  void ShareLink(const Text& title, const Text& desc, const Text& link) override;
  void ShareImage(const Text& url) override;
  void OnWxDone();
  void OnWxNotFound();
  void OnWxCancel();
  void OnWxFail();
  void OnWxDenied();
  void onWxNotInstalledOrNotSupport();
  void OnWxUnknow();
  void GetShareUrl(const Text& uid, const Text& dbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                   const Text& serverName, const Text& callbackInfo, const Text& methodName) override;
  void OnGetShareUrl(const Text& url);
  void initLoadShareConfig(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                           const Text& serverId, const Text& serverName) override;
  void LoadShareConfigCallback(const Text& result);
  // Each path comes as a key followed by its value, two such pairs here and three in
  // mergeTextToImage(). All are Text, so only their order tells them apart.
  void createShareImage(const Text& savePathKey, const Text& savePathValue, const Text& bgPathKey,
                        const Text& bgPathValue, const Text& args) override;
  void mergeTextToImage(const Text& savePathKey, const Text& savePathValue, const Text& shareImagePathKey,
                        const Text& shareImagePathValue, const Text& shareBgPathKey, const Text& shareBgPathValue,
                        const Text& args) override;
  void CreateShareImageCallback(const Text& result);
  void MergeTextToImageCallback(const Text& result);
  void loginORVELChat(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                      const Text& serverId, const Text& serverJson, const Text& roleHeadIconUrl) override;
  void showSocialPage() override;
  void setChatUIConfig(const Text& keys, const Text& values) override;
  void hideShareBtn() override;
  void changeShareUrl(const Text& url) override;
  void updateUserInfo(const Text& roleId, const Text& roleName, const Text& roleLevel,
                      const Text& roleHeadIconUrl) override;
  void updateRelationship(const Text& roleId, const Text& relationType) override;
  void showHomePage(const Text& roleId) override;
  void jionQQGroup(const Text& groupKey) override;
  void SocialFollowCallback(const Text& otherRoleId);
  void SocialShareEWMCallback();
  void SocialOpenChatCallback(const Text& data);
  void FacebookShareAndLike(const Text& roleDbid, const Text& serverId, const Text& type) override;
  void FacebookShareSucc(const Text& data);
  void StorePraiseGuide() override;
  void StorePraiseGuideSucc();

  // ---- Photo album (AndroidSdkMgr.album.cpp)
  void InitAMap();
  void openPicture() override;
  void uploadPhoto(const Text& imagePath, const Text& photoType) override;
  void downloadPhoto(const Text& downloadUrl, const Text& localSavaPath) override;
  void fetchPhotoList(const Text& roleId) override;
  void fetchDefaultAvatarList() override;
  void deletePhoto(const Text& imgId) override;
  void reportPhoto(const Text& imgId, const Text& desc) override;
  void upPhoto(const Text& imgId, bool isUp) override;
  void UploadPhotoCallback(const Text& data);
  void DownloadPhotoCallback(const Text& data);
  void FetchPhotoCallback(const Text& data);
  void FetchDefaultPhotoCallback(const Text& data);
  void DeletePhotoCallback(const Text& data);
  void ReportPhotoCallback(const Text& data);
  void UpPhotoCallback(const Text& data);
  void UpPhotoLimitCallback(const Text& data);

  // ---- Analytics events (AndroidSdkMgr.analytics.cpp)
  void Log(const Text& msg) override;
  void PrintLogInfo(const Text& msg) override;
  void PostLog(const Text& log) override;
  void SelectServerLog(const Text& roleLevel, const Text& userName, const Text& serverId) override;
  void CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId, const Text& serverName) override;
  void EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId, const Text& roleLevel,
                    const Text& serverName) override;
  void RoleLevelLog(int32_t roleLevel, int32_t serverId) override;
  void LogGifCodeActive(const Text& uid, const Text& roleID, const Text& roleName, const Text& roleLevel,
                        const Text& serverId, const Text& serverName, const Text& gifCode) override;
  void SelectServerLogHW(const Text& serverId) override;
  void LogForAFAndFB(const Text& eventLog) override;
  void LogForAF(const Text& eventLog) override;
  void LogForFB(const Text& eventLog) override;
  void LogForFinishGuide(const Text& contentId) override;
  void LogForPaySuccessEN(const Text& money, const Text& orderId) override;
  void LogRoleLoginEN(const Text& name, const Text& dbid) override;
  void LogForPaySuccess(const Text& money) override;
  void LogRoleLogin(const Text& name) override;
  void LogForMarry() override;
  void LogForSpeakWorld() override;
  void LogForJoinGangs() override;
  void LogFinishGuide() override;
  void LogloadStartBeforeLogin() override;
  void LogloadFinishBeforeLogin() override;
  void LogClickEnterGame() override;
  void LogForPaySuccessKR(const Text& money, const Text& orderId) override;
  void LogForFirstCharge(const Text& eventName, const Text& money, const Text& orderId) override;
  void LogRoleLoginKR(const Text& name, const Text& dbid) override;
  void LogRoleLoginJP(const Text& name, const Text& dbid) override;
  void LogForPaySuccessJP(const Text& money, const Text& orderId) override;
  void LogForYuanDian(const Text& eventName, const Text& eventValue) override;
  void SelectServerLogYD(const Text& roleLevel, const Text& userName, const Text& serverId) override;

  // ---- Notifications and push (AndroidSdkMgr.notifications.cpp)
  void StartPushService(const Text& gameVersion, const Text& uid, const Text& family) override;
  void StopPushService() override;
  // The eight texts and isAdd go to the SDK in this very order; only the id is written to the log.
  void SetupNotificationData(const Text& id, const Text& time, const Text& date, const Text& type, const Text& tag,
                             const Text& title, const Text& titleBanner, const Text& content, int32_t isAdd) override;
  void OnSetupNotification() override;
  void AddNotificationRecord(int32_t tag) override;
  void CancelNotificationRecord(int32_t tag) override;
  void addNotification(int32_t needTime) override;
  // Gives back the id it was given, not an answer of the SDK, so the result does not prove that
  // the notification was set.
  int32_t SendNotificationOnce(int32_t id, int64_t delayMs, const Text& title, const Text& message, bool sound,
                               bool vibrate, bool lights, const Text& bigIcon, const Text& soundName,
                               const Text& channel, const Ref<AnyList>& actions) override;
  // timeoutMs stands third here, next to delayMs and of the same type, so a mix-up of the two
  // compiles.
  int32_t SendNotificationRepeat(int32_t id, int64_t delayMs, int64_t timeoutMs, const Text& title, const Text& message,
                                 bool sound, bool vibrate, bool lights, const Text& bigIcon, const Text& soundName,
                                 const Text& channel, const Ref<AnyList>& actions) override;
  // Packs red, green and blue into one number and leaves alpha out.
  int32_t ToInt(Color color);

  // ---- Device, permissions and voice (AndroidSdkMgr.device.cpp)
  std::string GetBattery() override;
  void BatteryStatusChange(const Text& status);
  std::string GetWifiInfo() override;
  std::string GetLanguage() override;
  bool HasLightSensorManager() override;
  // Returns nothing because the answer comes through GetSysMemoryInfoCallback(), which also starts
  // the report.
  void GetSysMemoryInfo() override;
  void GetSysMemoryInfoCallback(const Text& memory);
  void SetClipData(const Text& msg) override;
  std::string GetClipData() override;
  void Shake(int64_t milliseconds) override;
  void StopShake() override;
  void SetNetwork() override;
  // False means that no grant is known yet and that this very call has asked for it. Repeat the
  // check later to learn the outcome.
  bool CheckPermission(const Text& permission) override;
  // The answer comes to AduioPermissionGrant(), which tells its handler true only for "1".
  void RequestAudioPermission() override;
  void AduioPermissionGrant(const Text& result);
  // Sets the flag that ExitVoiceCom() looks at before it calls the SDK.
  void InitVoiceCom(const Text& roleName) override;
  void ExitVoiceCom() override;
  void initIflyVoice(const Text& appid) override;
  void StartProcessSpeech() override;
  void GotyeStartTalkTo(const Text& tarName) override;
  void GotyeStopTalk() override;
  void GotyeSendVoiceMessage(int32_t isOk) override;
  void GotyePlayVoiceMessage(const Text& senderName, const Text& msgID) override;
  // These results may hold a status name or its number; a text that is neither throws.
  void GotyeLoginResult(const Text& errCode) override;
  void GotyeLogoutResult(const Text& errCode) override;
  void GotyeSendVoiceMessageCallback(const Text& result) override;
  void GotyeStartTalkToCallback() override;
  void GotyeStopTalkCallback(const Text& msgStr) override;

  // ---- Web pages, translation and calls by name (AndroidSdkMgr.pages.cpp)
  bool IsSurportFunc(const Text& methodName) override;
  bool IsSurportSpecialFunc(const Text& methodName) override;
  void showWebview(const Text& type, const Text& fullScreen, const Text& url) override;
  void openWebus(const Text& funcName, const Text& roleName, const Text& roleLevel) override;
  void callOrvelInvoke(const Text& funcName) override;
  void TranslateInfo(const Text& info) override;
  void OnTranslateResult(const Text& result);
  void SetSDKLanguage(const Text& type) override;
  void CustomerServices(const Text& serverId, const Text& dbid) override;
  void ShowCafePage() override;
  void ShowActivityFullBanner() override;
  void CustomDialog() override;
  void SdkTest(const Text& type) override;
  void PlayADVideo(const Text& adName) override;
  void OnPlayADVideoResult(const Text& result);
  std::string GetProxyIp(const Text& baseIP, int32_t basePort) override;
  void CommonOrvelInvokeCall(const Text& funcName, const Text& paramJson);
  void CommonOrvelInvokeCallback(const Text& callbackDataJson);
  void SetExternalLinkArg(const Text& value);

 protected:
  // Packs the arguments into a list of Value in the order given. Each Value is built from the
  // argument's own type, so a cast at the call site, such as to int32_t or int64_t, decides what
  // the bridge gets. The caller turns the answer into the type it expects with to<T>().
  template<class... A> static Value call(const char* method, const A&... arguments) {
    return eng::deviceBridge().call(method, {Value(arguments)...});
  }
  static Text config(const char* name);  // none when the SDK has not set it
  // False both for a flag that is off and for one the SDK does not have.
  static bool isSet(const char* name);
  // A line of the log with the operation and its values.
  template<class... A> static void note(const char* operation, const A&... values) {
    // Only the packing is a template; the formatting sits in noteValues(), once for all
    // combinations of types.
    noteValues(operation, {Value(values)...});
  }

 private:
  // Sets of regions, a bit for each type.
  static constexpr uint32_t kKorea = 1 << int(PlatformSdkType::AndroidKorea),
                            kTw = 1 << int(PlatformSdkType::AndroidTw), kEn = 1 << int(PlatformSdkType::AndroidEn),
                            kRu = 1 << int(PlatformSdkType::AndroidRu), kJp = 1 << int(PlatformSdkType::AndroidJp),
                            kDe = 1 << int(PlatformSdkType::AndroidDe), kSa = 1 << int(PlatformSdkType::AndroidSa);
  // Sets are joined with a bitwise or, so a type may be in several of them, and a new region joins
  // a feature by adding its bit to that feature's set.
  static constexpr uint32_t kEnSa = kEn | kSa, kEnSaKorea = kEnSa | kKorea, kEnSaRuDe = kEnSa | kRu | kDe;
  // kForeign holds all seven regional types named above. AndroidOrvel has no bit in any of these
  // sets, so calls bound to them pass it by.
  static constexpr uint32_t kTwRuDe = kTw | kRu | kDe, kTwRuJpDe = kTwRuDe | kJp, kForeign = kEnSaKorea | kTwRuJpDe;
  // The shift binds tighter than the and. If a type had the number 5, its bit would be 32, and 32
  // >> 5 & 1 gives 1; a set without that bit gives 0.
  bool isIn(uint32_t regions) const { return regions >> int(PlatformSdkMgrType()) & 1; }
  // Outside the given regions nothing is called and nothing is logged. The SDK's answer is
  // dropped, so use call() where it is needed.
  template<class... A> void callIn(uint32_t regions, const char* method, const A&... arguments) const {
    if (isIn(regions)) call(method, arguments...);
  }

  static void noteValues(const char* operation, const std::vector<Value>& values);
  static std::vector<std::string> piecesOf(const Text& answer, size_t least);  // between commas; too few throw

  // Ends in the SDK's exit dialog for the AndroidOrvel type, and closes a panel or exits for the
  // others.
  void onBackKey() override;
  // Resets all three login marks before it shows the message, so whoever hears of it can start a
  // new login at once.
  void giveUpLogin(int32_t msgId, const Text& msg);
  // Also writes the platform's name into HttpUtils, which other requests share.
  void report(int32_t code, std::string_view label, const Text& msg) const;
  void failShare(const char* reason);
  void takeComposedImage(const Text& result);

  // Null until the first SetupInfo(), which then refills the same object each time. A listener
  // that keeps the reference will see its contents change at the next login.
  Ref<LoginFacts> loginReturnValue;
  std::string permissions;  // those that were granted when last asked for
  // Both are the game side's own memory: the SDK is not asked when they are read.
  bool hasInitVoice = false, isHasRealName = false;
  // Each goes from false to true at the first message of its kind, which keeps UploadErrorMsg()
  // from reporting that kind again.
  bool _hasUploadCancelMsg = false, _hasUploadFailedMsg = false;
};
