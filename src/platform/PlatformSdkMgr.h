/*
 * Gives the game one interface to the platform, whichever manager stands behind it. Requests go
 * out through the virtual methods, and an answer that comes later reaches the game through a
 * handler field, which has to be assigned before the request is made. ShareMgr works this way with
 * createShareImage and createShareImageHandler. start() publishes the component in Instance, so
 * code that goes through Instance has to run after that. A manager that lacks an operation
 * inherits the one that does nothing, so a caller may get no answer at all and must not wait for
 * one.
 */
#pragma once
#include "engine/Component.h"
#include "kernel/List.h"

// The names of Android and iOS are mixed, with AndroidEn right after IOSEn, so a test for one of
// these systems has to list its members; a comparison of ranges would let others in. No number is
// written beside a name, so a new one belongs at the end, where it leaves the positions of the
// rest as they are.
ENUM(PlatformSdkType, int32_t, None, AndroidOrvel, AndroidKorea, AndroidTw, IOSCn, IOSTw, IOSKr, IOSEn, AndroidEn,
     IOSRu, AndroidRu, AndroidJp, IOSJp, AndroidDe, IOSDe, AndroidSa, IOSSa, PCCn, PCCnQQ, PCKr, PCJp);

// The game's one door to the publisher's platform and to the services of the device:
//   PlatformSdkMgr::Instance->LogForAFAndFB("EnterGame");
// This class stands for no platform at all: its operations do nothing and answer "", 0 or false. The loader adds it, or
// one of the managers in android/ and desktop/, which override what their platform can do.
class PlatformSdkMgr : public eng::Component {
  CLASS(PlatformSdkMgr, eng::Component);
  // Set by start() and shared by the whole game. ShareMgr dereferences it directly, so nothing can
  // be shared before the manager has started. If a second manager starts, it takes the place of
  // the first.
  STATIC_FIELD(Handle<PlatformSdkMgr>, Instance);  // from its first frame on
  // Of a login: user id, user name, extension, platform name, token, signature, time stamp.
  using LoginFacts = List<Text>;

  FIELD(0, bool, IsLogining);       // a login of the platform is under way
  FIELD(0, bool, isJustAutoLogin);  // it began by itself, and the web login follows at once
  FIELD(0, bool, isClosePanel);     // the back key has just closed a panel
  FIELD(0, std::string, ActualserverInfo);
  FIELD(0, Text, externalLinkArg);  // of the link that opened the game

  // Who hears the platform's answers: one for each, and assigning replaces.
  FIELD(0, Callback<void()>, maxEnergyHandler);
  FIELD(0, Callback<void()>, webLoginHandler);
  FIELD(0, Callback<void(int32_t tipId, bool isConfirmBox, const Text& msg)>, sdkTipHandler);
  FIELD(0, Callback<void(int32_t respCode, const Text& data)>, voucherHandler);
  // args holds the seven entries of LoginFacts by position: index 0 is the user id, 4 the token
  // and 6 the time stamp. An entry can't be moved or left out without shifting those behind it.
  FIELD(0, Callback<void(const Text& accountName, const Ref<LoginFacts>& args)>, sdkLoginOkHandler);
  // ShareMgr::OnWxShareCallback has the same parameters. When ok is false it looks type up as the
  // name of a failure, such as "OnWxCancel", and picks the player's message by it.
  FIELD(0, Callback<void(bool ok, const Text& type)>, wxShareResultHandler);
  FIELD(0, Callback<void(const Text& url, const Text& ewmPath)>, shareUrlHandler);
  FIELD(0, Callback<void(bool ok)>, sdkGoogleLoginHandler);
  FIELD(0, Callback<void(bool ok)>, sdkGoogleLogoutHandler);
  // A code of 0 means that the picture was composed and path leads to it; ShareMgr takes any other
  // code as a failure and shares nothing. ShareMgr assigns this anew before each createShareImage,
  // so another listener is replaced by the next composed share.
  FIELD(0, Callback<void(int32_t code, const Text& path)>, createShareImageHandler);
  FIELD(0, Callback<void(uint64_t otherRoleId)>, socialFollowHandler);
  FIELD(0, Callback<void()>, socialShareEWMHandler);
  FIELD(0, Callback<void(const Text&, const Text&)>, socialOpenChatHandler);
  FIELD(0, Callback<void(bool)>, orvelSdkIsSupportPayHandler);
  FIELD(0, Callback<void(const Text& serverTime)>, orvelSdkGetServerTimeHandler);
  FIELD(0, Callback<void(bool ok, const Text&)>, uploadPhotoHandler);
  FIELD(0, Callback<void(bool ok)>, downloadPhotoHandler);
  FIELD(0, Callback<void(bool ok, const Text& data)>, fetchPhotoHandler);
  FIELD(0, Callback<void(bool ok, const Text& data)>, fetchDefaultPhotoHandler);
  FIELD(0, Callback<void(bool ok, const Text&)>, deletePhotoHandler);
  FIELD(0, Callback<void(bool ok, const Text&)>, reportPhotoHandler);
  FIELD(0, Callback<void(bool ok, const Text&, bool isUp)>, upPhotoHandler);
  FIELD(0, Callback<void()>, loginOutSuccessHandler);
  FIELD(0, Callback<void()>, loginErrorHandler);
  FIELD(0, Callback<void(int32_t, int32_t)>, upPhotoLimitHandler);
  FIELD(0, Callback<void(bool isCharging)>, onBatteryStatusChangeHandler);
  FIELD(0, Callback<void(bool granted)>, onAduioPermissionGrantHandler);
  FIELD(0, Callback<void(int32_t type)>, onFacebookSuccHandler);
  FIELD(0, Callback<void()>, bindTempAccountSuccHandler);
  FIELD(0, Callback<void()>, onStorePraiseGuideSuccHandler);
  FIELD(0, Callback<void()>, onCheckClosePanel);
  FIELD(0, Callback<void(const Text&)>, onTranslateResult);
  FIELD(0, Callback<void(const Text&)>, onPlayADVideoResult);
  FIELD(0, Callback<void(const Text&)>, onRealNameSuccessCallback);

  // A manager that overrides start() has to call this one too or set Instance itself, else
  // Instance doesn't point to it.
  void start() override { Instance = this; }
  void update() override;
  std::string GetSdkManagerName() const;  // of the node that gets the platform's messages

  virtual PlatformSdkType PlatformSdkMgrType() const;
  virtual bool isMicroPhoneEnable() const;
  virtual std::string PlatformName() const;
  virtual std::string OrvelGameId() const;
  virtual std::string PfChannel() const;
  virtual std::string ChannelId() const;
  virtual std::string OrvelPid() const;
  virtual std::string RawOrvelPid() const;
  // From here on getters and setters share a name in pairs and differ in their parameters. A
  // manager that overrides just one of a pair hides the other from calls made through its own
  // type, so it needs both overrides or a using declaration. Calls through PlatformSdkMgr see
  // both.
  virtual std::string Uid() const;
  virtual void Uid(const std::string& value);
  virtual int32_t RecommendedServerID() const;
  virtual void RecommendedServerID(int32_t value);
  virtual bool isNotchInScreen() const;
  virtual void isNotchInScreen(bool value);
  virtual bool SetShowMC() const;
  virtual void SetShowMC(bool value);
  virtual bool IsLoginDone() const;
  virtual void IsLoginDone(bool value);
  virtual bool IsLoginUI() const;
  virtual void IsLoginUI(bool value);
  virtual std::string PackageName() const;
  virtual void PackageName(const std::string& value);

  // Identity and device facts
  virtual Ref<List<std::string>> GetDeviceInfo();
  virtual std::string GetLanguage();
  virtual std::string GetBattery();
  virtual std::string GetWifiInfo();
  virtual bool HasLightSensorManager();
  virtual void GetSysMemoryInfo();
  virtual std::string GetProxyIp(const Text& baseIP, int32_t basePort);
  virtual std::string GetGameClientId();
  virtual std::string GetOrvelInfo();
  virtual std::string GetUniversalLink();
  // The base answers false, so a feature that asks here first stays off on a platform whose
  // manager doesn't override this.
  virtual bool IsSurportFunc(const Text& methodName);
  virtual bool IsSurportSpecialFunc(const Text& methodName);
  virtual bool CheckPermission(const Text& permission);
  virtual void RequestAudioPermission();

  // Login and account
  virtual void Login();
  virtual void SetupInfo();
  virtual void OnSwitchAccount();
  virtual void ExitSdk();
  virtual void RestartGame();
  virtual bool IsShowLoginFirst();
  virtual bool IsGetUidFromServer();
  virtual bool IsLoginGameLog();
  virtual bool IsHideSwitchAccount();
  virtual void LoginGameLog();
  virtual void setOauthData(const Text& values);
  virtual void BindTempAccount();
  virtual void SetRealNameListener();
  virtual bool GetIsHasRealName();
  virtual void CleanLocalData();
  virtual void SetNetwork();
  virtual bool isJingmoPlatform();
  virtual void isJingmoAndChargeable();
  virtual void openJingmoAccount();
  virtual void GetServerTime();
  virtual void SetSDKLanguage(const Text& type);
  virtual void OnSignIn();
  virtual void OnSignOut();
  virtual void ShowUserCenterForCW();
  virtual void ShowFloatBar();
  virtual void HideFloatBar();

  // Payment
  virtual void Pay(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                   const Text& price, const Text& coinName, const Text& productId, const Text& productName,
                   const Text& productDesc, const Text& productCount, const Text& callbackInfo, int32_t rate);
  // Takes the same twelve arguments in the same order as Pay. The first eleven are texts in a row,
  // so the compiler doesn't notice two that are swapped, such as price and productCount.
  virtual void logPayFinish(const Text& roleDbid, const Text& roleName, const Text& roleLevel, const Text& serverId,
                            const Text& price, const Text& coinName, const Text& productId, const Text& productName,
                            const Text& productDesc, const Text& productCount, const Text& callbackInfo, int32_t rate);
  virtual void svipInvoke(const Text& funcName, const Text& money);
  virtual std::string GetRedeemProductId();
  virtual void RedeemGiftWithProductId(const Text& productId, const Text& serverId, const Text& roleId,
                                       const Text& callbackInfo);
  virtual bool HaveRedeemedGift(const Text& roleId);

  // Sharing and social
  virtual void ShareImage(const Text& url);
  virtual void ShareLink(const Text& title, const Text& desc, const Text& link);
  virtual void GetShareUrl(const Text& uid, const Text& dbid, const Text& roleName, const Text& roleLevel,
                           const Text& serverId, const Text& serverName, const Text& callbackInfo,
                           const Text& methodName);
  virtual void initLoadShareConfig(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                                   const Text& serverId, const Text& serverName);
  // Names and values come in pairs: ShareMgr passes "savePath" with the file to write, then "bg"
  // with the picture of the screen. args is one text of name:value parts joined with commas, such
  // as "action:rank,new_score_icon:". The outcome goes to createShareImageHandler and not to the
  // caller.
  virtual void createShareImage(const Text& savePathKey, const Text& savePathValue, const Text& bgPathKey,
                                const Text& bgPathValue, const Text& args);
  virtual void mergeTextToImage(const Text& savePathKey, const Text& savePathValue, const Text& shareImagePathKey,
                                const Text& shareImagePathValue, const Text& shareBgPathKey,
                                const Text& shareBgPathValue, const Text& args);
  virtual void hideShareBtn();
  virtual void changeShareUrl(const Text& url);
  virtual void FacebookPraise(const Text& url);
  virtual void FacebookShareAndLike(const Text& roleDbid, const Text& serverId, const Text& type);
  virtual void StorePraiseGuide();
  virtual void loginORVELChat(const Text& uid, const Text& roleId, const Text& roleName, const Text& roleLevel,
                              const Text& serverId, const Text& serverJson, const Text& roleHeadIconUrl);
  virtual void updateUserInfo(const Text& roleId, const Text& roleName, const Text& roleLevel,
                              const Text& roleHeadIconUrl);
  virtual void updateRelationship(const Text& roleId, const Text& relationType);
  virtual void showHomePage(const Text& roleId);
  virtual void showSocialPage();
  virtual void setChatUIConfig(const Text& keys, const Text& values);
  virtual void jionQQGroup(const Text& groupKey);
  virtual void InitWxID();
  virtual void openPicture();
  // This and the photo requests down to upPhoto return nothing; on Android the result comes back
  // in a separate callback, which passes it to the matching handler. downloadPhotoHandler gets a
  // mere bool, so with two downloads under way it can't tell which one has ended.
  virtual void uploadPhoto(const Text& imagePath, const Text& photoType);
  virtual void downloadPhoto(const Text& downloadUrl, const Text& localSavaPath);
  virtual void fetchPhotoList(const Text& roleId);
  virtual void fetchDefaultAvatarList();
  virtual void deletePhoto(const Text& imgId);
  virtual void reportPhoto(const Text& imgId, const Text& desc);
  virtual void upPhoto(const Text& imgId, bool isUp);

  // Notifications
  virtual void StartPushService(const Text& gameVersion, const Text& uid, const Text& family);
  virtual void StopPushService();
  virtual void AddNotificationRecord(int32_t tag);
  virtual void CancelNotificationRecord(int32_t tag);
  virtual void SetupNotificationData(const Text& id, const Text& time, const Text& date, const Text& type,
                                     const Text& tag, const Text& title, const Text& titleBanner, const Text& content,
                                     int32_t isAdd);
  virtual void OnSetupNotification();
  virtual void addNotification(int32_t needTime);
  // The delay is in milliseconds and 64 bits wide: a day is 86400000, and a signed 32-bit number
  // would end after about 24.8 days. The base sends nothing and answers 0.
  virtual int32_t SendNotificationOnce(int32_t id, int64_t delayMs, const Text& title, const Text& message, bool sound,
                                       bool vibrate, bool lights, const Text& bigIcon, const Text& soundName,
                                       const Text& channel, const Ref<AnyList>& actions);
  // Differs from SendNotificationOnce in having timeoutMs between delayMs and title. Both times
  // are 64-bit milliseconds, so a call that swaps them still compiles.
  virtual int32_t SendNotificationRepeat(int32_t id, int64_t delayMs, int64_t timeoutMs, const Text& title,
                                         const Text& message, bool sound, bool vibrate, bool lights,
                                         const Text& bigIcon, const Text& soundName, const Text& channel,
                                         const Ref<AnyList>& actions);

  // Analytics events
  virtual void Log(const Text& msg);
  virtual void PostLog(const Text& log);
  virtual void PrintLogInfo(const Text& msg);
  // Starts with the role, whereas EnterGameLog starts with the server and has the role's id third.
  // All of these are texts, so arguments copied from one call to the other compile and land in the
  // wrong places.
  virtual void CreateRoleLog(const Text& roleId, const Text& roleName, const Text& serverId, const Text& serverName);
  virtual void RoleLevelLog(int32_t roleLevel, int32_t serverId);
  virtual void EnterGameLog(const Text& serverId, const Text& roleName, const Text& roleId, const Text& roleLevel,
                            const Text& serverName);
  virtual void SelectServerLog(const Text& roleLevel, const Text& userName, const Text& serverId);
  virtual void SelectServerLogHW(const Text& serverId);
  virtual void SelectServerLogYD(const Text& roleLevel, const Text& userName, const Text& serverId);
  virtual void LogGifCodeActive(const Text& uid, const Text& roleID, const Text& roleName, const Text& roleLevel,
                                const Text& serverId, const Text& serverName, const Text& gifCode);
  virtual void RecordMediaEvent(const Text& eventName, const Text& eventValue);
  virtual void LogForAFAndFB(const Text& eventLog);
  virtual void LogForAF(const Text& eventLog);
  virtual void LogForFB(const Text& eventLog);
  virtual void LogForFinishGuide(const Text& contentId);
  // The plain form and those ending in EN, KR and JP report the same kind of event for different
  // regions. On Android each is tied to its own group of regions, and the plain one carries no
  // order id, so a caller has to choose the form by region.
  virtual void LogForPaySuccess(const Text& money);
  virtual void LogForPaySuccessEN(const Text& money, const Text& orderId);
  virtual void LogForPaySuccessKR(const Text& money, const Text& orderId);
  virtual void LogForPaySuccessJP(const Text& money, const Text& orderId);
  virtual void LogRoleLogin(const Text& name);
  virtual void LogRoleLoginEN(const Text& name, const Text& dbid);
  virtual void LogRoleLoginKR(const Text& name, const Text& dbid);
  virtual void LogRoleLoginJP(const Text& name, const Text& dbid);
  virtual void LogForSpeakWorld();
  virtual void LogForJoinGangs();
  virtual void LogForMarry();
  virtual void LogFinishGuide();
  virtual void LogloadStartBeforeLogin();
  virtual void LogloadFinishBeforeLogin();
  virtual void LogClickEnterGame();
  virtual void LogForFirstCharge(const Text& eventName, const Text& money, const Text& orderId);
  virtual void LogForYuanDian(const Text& eventName, const Text& eventValue);
  virtual void SetGoogleGameServiceData(int32_t typeId, int32_t value);
  virtual void OnShowAchievement();
  virtual void OnShowLeaderboard();
  virtual void SdkTest(const Text& type);

  // Voice
  virtual void initIflyVoice(const Text& appid);
  virtual void StartProcessSpeech();
  virtual void InitVoiceCom(const Text& roleName);
  virtual void ExitVoiceCom();
  virtual void GotyeStartTalkTo(const Text& tarName);
  virtual void GotyeStopTalk();
  virtual void GotyeSendVoiceMessage(int32_t isOk);
  virtual void GotyePlayVoiceMessage(const Text& senderName, const Text& msgID);
  virtual void GotyeLoginResult(const Text& errCode);
  virtual void GotyeLogoutResult(const Text& errCode);
  virtual void GotyeStartTalkToCallback();
  virtual void GotyeStopTalkCallback(const Text& msgStr);
  virtual void GotyeReceiveMessageCallback(const Text& resultStr);
  virtual void GotyeSendVoiceMessageCallback(const Text& result);
  virtual void GotyeVoicePlayCallback(const Text& result);
  virtual void GotyeVoicePlayStartCallback();
  virtual void GotyeVoicePlayingCallback(const Text& tStr);
  virtual void GotyeVoicePlayEndCallback();

  // Web pages, service and media
  virtual void callOrvelInvoke(const Text& funcName);
  virtual void openWebus(const Text& funcName, const Text& roleName, const Text& roleLevel);
  virtual void showWebview(const Text& type, const Text& fullScreen, const Text& url);
  virtual void GotoGameCenter();
  virtual void OpenForum();
  virtual void CustomerServices(const Text& serverId, const Text& dbid);
  virtual void CustomDialog();
  virtual void ShowCafePage();
  virtual void ShowActivityFullBanner();
  virtual void PlayADVideo(const Text& adName);
  virtual void TranslateInfo(const Text& info);

  // Device
  virtual void SetClipData(const Text& msg);
  virtual std::string GetClipData();
  virtual void Shake(int64_t milliseconds);
  virtual void StopShake();

 protected:
  // Virtual, so that a manager can answer the back key in its own way. closePanelOrExit is not
  // virtual and stays the common step that such an override can call.
  virtual void onBackKey();
  void closePanelOrExit();

 private:
  // Private, so managers reach this through the virtual accessors alone. An override that keeps
  // its value elsewhere leaves this one as it was.
  std::string uid_;
  // These are plain members without FIELD, so their starting values are written here; an int or
  // bool without one could start with an undefined value.
  int32_t recommendedServerId_ = 0;
  bool isNotchInScreen_ = false, showMC_ = false;
  bool m_isLoginDone = false;
  bool wasLoginDone_ = false;  // at any time in this run
};
