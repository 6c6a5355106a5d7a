#pragma once
#include "engine/assets/Texture.h"
#include "engine/random.h"
#include "kernel/Callback.h"
#include "kernel/List.h"
#include "storage/VersionCodeInfo.h"

using TextMap = Map<std::string, std::string>;

// The configuration of the client: the system configuration file that ships with it, then the web configuration
// "cfg.xml" and "common.xml". Scripts read and write all of it. Main thread.
class SystemConfig : public Object {
 public:
  CLASS(SystemConfig, Object);

  // Reads everything. The callback runs once: (true, true) complete; (false, false) a web configuration came empty;
  // (false, true) something failed.
  static void Init(const std::string& cfgXml, const std::string& commonXml, Callback<void(bool, bool)> callback);
  static std::string GetValueInCfg(const std::string& key);  // of the web configuration; "" for an absent key
  static std::string GetRoleHeadIconUrl(const std::string& roleHeadIconName);
  static bool isyyb();
  static bool isyybTwo();
  static void CheckOpenCDNBak();  // after Init: switches the backup addresses on if the device and the web want them
  static void ResetServerUrl();   // after the version check
  static bool isOtherBrand();     // by the system or the web configuration

  // Set by the start-up
  STATIC_FIELD(bool, isIphoneTest);
  STATIC_FIELD(std::vector<std::string>, langList);  // texts of the boot dialogs
  STATIC_FIELD(Ref<TextMap>, coInvestDict);
  STATIC_FIELD(std::string, LocalLanguage, "cn");  // of the texts

  // The system configuration file
  STATIC_FIELD(bool, ReleaseMode);
  STATIC_FIELD(bool, IsOpenVersionCheck);
  STATIC_FIELD(std::string, CfgUrl);
  STATIC_FIELD(std::string, DefaultAccount);
  STATIC_FIELD(std::string, DefaultServer);
  STATIC_FIELD(bool, canProfilerBeginSample);
  STATIC_FIELD(std::string, ClientMainDllName);
  STATIC_FIELD(std::string, ClientClassName);
  STATIC_FIELD(std::string, RunLua);  // "1": scripts hear the events of the client
  STATIC_FIELD(std::string, GameName);
  STATIC_FIELD(bool, IsXunfei);
  STATIC_FIELD(std::string, IsDevado);
  STATIC_FIELD(std::string, VersionNum);
  STATIC_FIELD(std::string, IsOrvelSDK);

  // The web configuration
  STATIC_FIELD(Ref<TextMap>, CfgNodeData);  // its keys
  STATIC_FIELD(std::string, commonUrl);
  STATIC_FIELD(std::string, ServerUrl);
  STATIC_FIELD(std::string, tempServerUrl);
  STATIC_FIELD(std::string, MarketUrl);
  STATIC_FIELD(Ref<VersionCodeInfo>, ProgramVersion);
  STATIC_FIELD(Ref<VersionCodeInfo>, ResourceVersion);
  STATIC_FIELD(Ref<VersionCodeInfo>, FullResourceVersion);
  STATIC_FIELD(Ref<VersionCodeInfo>, ProgressBarBgVersion);
  STATIC_FIELD(Ref<VersionCodeInfo>, CDNVersion);
  STATIC_FIELD(std::string, PackageUrl);
  STATIC_FIELD(std::string, PackageMd5Url);
  STATIC_FIELD(std::string, ExternalResourceUrl);
  STATIC_FIELD(std::string, ExternalResourceMd5Url);
  STATIC_FIELD(std::string, ApkUrl);
  STATIC_FIELD(std::string, ApkMd5);
  STATIC_FIELD(std::string, ProgressBarBgUrl);
  STATIC_FIELD(std::string, RemoteResourcesUrl);
  STATIC_FIELD(std::string, RemoteMonkeyUpdateUrl);
  STATIC_FIELD(std::string, CloseModules);
  STATIC_FIELD(std::string, IosPlatformName, "Quenvar");
  STATIC_FIELD(bool, IsGMShow);
  STATIC_FIELD(bool, printUILog);
  STATIC_FIELD(bool, IsUsePlatformSdk);
  STATIC_FIELD(bool, IsUsePlatformUpdate);
  STATIC_FIELD(bool, IsExportStreamingAssets);
  STATIC_FIELD(bool, IsUpdateBigApk);
  STATIC_FIELD(bool, IsOnlyUsePlatformCtrUpdate);
  STATIC_FIELD(bool, IsReviewingVersion);
  STATIC_FIELD(bool, needLoadCommonFile);  // Init downloads the web configuration itself

  // Fixed here; scripts may set them
  STATIC_FIELD(Ref<TextMap>, ObjectPoolSettings, make<TextMap>());
  STATIC_FIELD(bool, showGuide, true);
  STATIC_FIELD(bool, IsUseFileSystem, true);  // data files come out of the packed one
  STATIC_FIELD(bool, isMultiLanguagePackage);
  STATIC_FIELD(bool, isTitleUseLanguagePath);
  STATIC_FIELD(bool, isForUS);
  STATIC_FIELD(bool, isTestArabic);
  static bool isArabicLayout() { return LocalLanguage == "sa" || isTestArabic; }  // texts run from right to left
  STATIC_FIELD(bool, UseDynamicCharacters, true);
  STATIC_FIELD(bool, ONLINE, true);
  STATIC_FIELD(bool, IsUpdateGameLoader);
  STATIC_FIELD(bool, hasSDKMgr);
  STATIC_FIELD(bool, isDevelopeMode);

  // Folders, with a slash at the end: what the client downloads lies below them.
  STATIC_FIELD(std::string, RuntimeResourcePath);
  STATIC_FIELD(std::string, ResourcesPath);
  static void SetRuntimeFolders();

  // The content delivery network. The start-up sets the main base address of the region, CheckOpenCDNBak the backup.
  STATIC_FIELD(std::string, Language, "cn");
  STATIC_FIELD(Ref<TextMap>, cdnDict);
  STATIC_FIELD(std::string, cdnName);
  STATIC_FIELD(std::string, cdnRandomName);
  STATIC_FIELD(std::string, cdnBakName);
  STATIC_FIELD(std::string, cdnBakRandomName);
  STATIC_FIELD(std::vector<std::string>, lastCdnUrlList);
  STATIC_FIELD(bool, openCDNBak);

  static eng::Rng CreateRandom() { return {}; }
  static std::string GetRandomUrl(const std::string& url);  // passes every cache on the way
  static std::string GetRandomBakUrl(const std::string& url);
  static std::string GetBakUrl(const std::string& url);
  static bool IsCDNBakUrl(const std::string& url);
  static std::string GetMainUrl(const std::string& url);  // from a backup address
  // For repeated attempts at one address: main, backup, main ...
  static std::string IsSwichCDNBak(const std::string& url, bool needRandom);

  // Tips and pictures that change on the loading screen until the login panel stops them.
  static void LoadLoadingFloatTip(const std::string& url);
  static void LoadLoadingBackground(const std::string& url);
  static void StopLoadingFloatTipShow();
  static void StopLoadingBackground();
};
