/*
 * Fills the static settings of the client in two stages: first from the XML files that ship with
 * it, then from the web configuration cfg.xml and common.xml. Init drives it all: it sets the
 * folders, reads the shipped files, gets or accepts the two web texts and passes them to
 * onCfgLoaded and then onCommonLoaded. Both merge their keys into CfgNodeData, and takeCommonKeys
 * copies the merged keys into typed fields. The outcome goes through finish, which hands it to the
 * callback stored by Init. The remaining methods answer questions from the merged keys, so they
 * are useful only after Init.
 */
#include "storage/SystemConfig.h"

#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/preferences.h"
#include "engine/system/web.h"
#include "kernel/format.h"
#include "kernel/formats/Xml.h"
#include "kernel/Method.h"
#include "loading/Loader.h"
#include "loading/ProgressBar.h"
#include "storage/ConstString.h"
#include "storage/ResLoader.h"
#include "storage/VersionInfo.h"
#include "storage/xml/XMLParser.h"

DESCRIBE(SystemConfig)

namespace {

using Finished = Callback<void(bool, bool)>;
// Holds the callback of the current Init until finish takes it out.
Finished& initCallback() { return eng::single<Finished>(); }

// Takes the callback out before calling it, so the first outcome wins and later calls do nothing.
// After an empty common.xml, for instance, (false, false) is reported and a later (false, true)
// would find no callback.
void finish(bool result, bool downloadCfgResult) {
  Finished callback = std::exchange(initCallback(), {});
  if (!callback) return;
  try {
    callback(result, downloadCfgResult);
  } catch (const Error& e) {
    // An Error of the callback ends here. If it went on to Init, a failing callback would be
    // logged there as a failed configuration.
    LoggerHelper::Error("[系统配置初始化] 回调失败，reason:" + e.describe());
  }
}

// ---- the file that ships with the client

bool required(const XMLNode& node, const std::string& attribute) {
  // For attributes that must be there: an absent one throws, while a value other than "1", such as
  // "true", counts as false.
  Text value = node.GetValue(attribute);
  if (!value) throw MissingKey(attribute + " is missing");
  return *value == "1";
}

// Builds one bit mask from the items that are switched on. With INFO and ERROR at state "1" the
// result is 2 | 8 = 10, and it replaces the former levels as a whole.
void setLog(const XMLNode& node) {
  LoggerHelper::SetRegEx(node.GetValue("@filter"));
  static const OrderedMap<std::string, int32_t> bits{{"DEBUG", 1}, {"INFO", 2},    {"WARNING", 4},
                                                     {"ERROR", 8}, {"EXCEPT", 16}, {"CRITICAL", 32}};
  int32_t levels = 0;
  if (auto items = node.GetNodeList("item"))
    for (auto& item : *items) {
      // Skipped before its level is read, so an item that is off may lack @logLevel.
      if (!required(*item, "@state")) continue;
      Text level = item->GetValue("@logLevel");
      if (!level) throw MissingKey("@logLevel is missing");
      levels |= bits.get(*level);
    }
  LoggerHelper::CurrentLogLevels(levels);
}

// A later file changes only what it contains.
void apply(const XMLNode& document) {
  // The path takes the first element of that name below the first "config". When there is none,
  // the field keeps what an earlier file or its default gave it.
  auto setting = [&](const std::string& name) { return document.GetNode("config>0>" + name + ">0"); };
  auto take = [&](const std::string& name, const std::string& attribute, std::string& field) {
    if (auto node = setting(name)) field = node->GetValue("@" + attribute).str();
  };
  if (auto mode = setting("mode")) {
    SystemConfig::ReleaseMode = required(*mode, "@releaseMode");
    // Unlike releaseMode this attribute is optional: without it the former value stays.
    if (Text check = mode->GetValue("@isLocalUpdateVersion")) SystemConfig::IsOpenVersionCheck = *check == "1";
    LoggerHelper::Info(fmt("[SystemConfig] IsOpenVersionCheck:{0},str:{1}", SystemConfig::IsOpenVersionCheck,
                           mode->GetValue("@isLocalUpdateVersion").view()));
  }
  take("cfg", "url", SystemConfig::CfgUrl);
  take("link", "defaultAccount", SystemConfig::DefaultAccount);
  take("link", "defaultServer", SystemConfig::DefaultServer);
  if (auto log = setting("logSetting")) setLog(*log);
  if (auto profiler = setting("profilerSetting"))
    SystemConfig::canProfilerBeginSample = required(*profiler, "@beginSample");
  take("client", "main", SystemConfig::ClientMainDllName);
  take("client", "clientClass", SystemConfig::ClientClassName);
  take("runMode", "lua", SystemConfig::RunLua);
  take("gameName", "name", SystemConfig::GameName);
  if (auto speech = setting("xunfei")) SystemConfig::IsXunfei = speech->GetValue("@xunfei") == "1";
  take("isDevado", "devado", SystemConfig::IsDevado);
  take("versionInfo", "version", SystemConfig::VersionNum);
  take("isORVELSDK", "orvelsdk", SystemConfig::IsOrvelSDK);
}

// An Error ends here with a log entry, so a bad file doesn't stop the start. Settings applied
// before the error stay, and those after it in apply's order are not read from this file.
void loadFile(std::string_view name) {
  try {
    apply(*XMLLoaderGameLoader::Parse(ResLoader::LoadStringFromSystem(std::string(name))));
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("文件:{0} Load[Fail],reson:{1}", name, e.describe()));
  }
}

// The general file comes first and the one of the platform second, so the platform's values
// replace the general ones.
void loadSystemConfig() {
  loadFile(ConstString::SystemConfigFile);
  const std::string& platform = eng::engine().options.platform;
  if (platform == "android") loadFile(ConstString::SystemConfigAndroidFile);
  if (platform == "ios") loadFile(ConstString::SystemConfigIOSFile);
  if (platform == "windows") loadFile(ConstString::SystemConfigPcFile);
  // Runs after the files, because it passes on the address they gave and its result is the one
  // that stays.
  SystemConfig::CfgUrl = eng::deviceFact("config", SystemConfig::CfgUrl);
  LoggerHelper::Info(fmt("RuntimeResourcePath:{0},dllPath:{1},ReleaseMode:{2}", SystemConfig::RuntimeResourcePath, "",
                         SystemConfig::ReleaseMode));
}

// ---- the web configuration

// Each element below the root is a key; the first value of a key wins, except for the last server list.
void addKeys(const std::string& text) {
  auto& keys = SystemConfig::CfgNodeData->entries;
  // Parsed before a key is touched, so a text that fails to parse adds nothing.
  const auto root = XmlElement::parse(text);
  for (auto& child : root->children) {
    // cfg.xml is added before common.xml, so its values take precedence. If cfg.xml has serverlist
    // A and common.xml has B, the key keeps A while tempServerUrl ends as B, which ResetServerUrl
    // can switch to later.
    if (!keys.has(child->name)) keys.add(child->name, child->text);
    if (child->name == "serverlist") SystemConfig::tempServerUrl = child->text;
  }
}

// Reads the merged keys, so both files must have been added before.
void takeCommonKeys() {
  const auto& keys = SystemConfig::CfgNodeData->entries;
  auto version = [](const std::string& text) { return make<VersionCodeInfo>(text); };
  // These two helpers leave the field alone when the key is absent. That keeps defaults such as
  // that of IosPlatformName, but also values from an earlier Init.
  auto text = [&](const char* key, std::string& field) {
    if (auto value = keys.tryGet(key)) field = *value;
  };
  auto flag = [&](const char* key, bool& field) {
    if (auto value = keys.tryGet(key)) field = *value == "1";
  };
  SystemConfig::ServerUrl = keys["serverlist"];
  SystemConfig::MarketUrl = keys.get("market");
  SystemConfig::ProgramVersion = version(keys["ProgramVersion"]);
  SystemConfig::ResourceVersion = version(keys["ResourceVersion"]);
  SystemConfig::FullResourceVersion = version(keys.get("FullResourceVersion", "0.0.0.0"));
  SystemConfig::ProgressBarBgVersion = version(keys["ProgressBarBgVersion"]);
  SystemConfig::CDNVersion = version(keys.get("CDNVersion", "0.0.0.0"));
  SystemConfig::PackageUrl = keys["PackageUrl"];
  SystemConfig::PackageMd5Url = keys["PackageMd5List"];
  SystemConfig::ExternalResourceUrl = keys.get("ExternalResourceUrl");
  SystemConfig::ExternalResourceMd5Url = keys.get("ExternalResourceMd5Url");
  SystemConfig::ApkUrl = keys["ApkUrl"];
  SystemConfig::ApkMd5 = keys["ApkMd5"];
  flag("gmshow", SystemConfig::IsGMShow);
  text("IosPlatformName", SystemConfig::IosPlatformName);
  text("ProgressBarBgUrl", SystemConfig::ProgressBarBgUrl);
  flag("IsUsePlatformSdk", SystemConfig::IsUsePlatformSdk);
  flag("IsUsePlatformUpdate", SystemConfig::IsUsePlatformUpdate);
  flag("IsExportStreamingAssets", SystemConfig::IsExportStreamingAssets);
  flag("IsUpdateBigApk", SystemConfig::IsUpdateBigApk);
  flag("IsOnlyUsePlatformCtrUpdate", SystemConfig::IsOnlyUsePlatformCtrUpdate);
  text("RemoteResourcesUrl", SystemConfig::RemoteResourcesUrl);
  text("RemoteMonkeyUpdateUrl", SystemConfig::RemoteMonkeyUpdateUrl);
  flag("IsPrintUILog", SystemConfig::printUILog);
  text("CloseModules", SystemConfig::CloseModules);
  // Without a progress bar the rate is dropped and not even parsed.
  if (auto rate = keys.tryGet("ProgressBarRefreshRate"); rate && ProgressBar::Instance)
    ProgressBar::Instance->UpdateRefreshRate(parse<int32_t>(*rate));
  flag("IsReviewingVersion", SystemConfig::IsReviewingVersion);
}

// False when there is nothing to read.
bool arrived(const std::string& content, const std::string& url) {
  if (!content.empty()) return true;
  LoggerHelper::Info(fmt("下载:{0}失败", url));
  // Ends the whole initialisation for the caller, so whoever gets false here needs only to return.
  finish(false, false);
  return false;
}

// Only writes a log entry; the addresses stay as they are. It has to run after takeCommonKeys,
// which fills the server, package and resource addresses.
void tellPlainAddresses() {
  std::vector<std::string> plain;
  for (const std::string& url :
       {SystemConfig::CfgUrl, SystemConfig::commonUrl, SystemConfig::ServerUrl, SystemConfig::PackageUrl,
        SystemConfig::ExternalResourceUrl, SystemConfig::RemoteResourcesUrl})
    if (url.starts_with("http://")) plain.push_back(url);
  if (!plain.empty())
    LoggerHelper::Info("whoever is on the way can read and change what comes by plain http: " + join(plain, ", "));
}

// Runs after onCfgLoaded, which creates the map that addKeys extends. An Error on the way leaves
// this function and is reported by Init as (false, true).
void onCommonLoaded(const std::string& content) {
  if (!arrived(content, SystemConfig::commonUrl)) return;
  LoggerHelper::Info("common.xml 加载[OK]");
  addKeys(content);
  takeCommonKeys();
  tellPlainAddresses();
  LoggerHelper::Info(fmt("[SysteConfig] ProgramVersion:{0}", *SystemConfig::ProgramVersion));
  LoggerHelper::Info(fmt("[SysteConfig] ResourceVersion:{0}", *SystemConfig::ResourceVersion));
  LoggerHelper::Info(fmt("[SysteConfig] ProgressBarBgVersion:{0}", *SystemConfig::ProgressBarBgVersion));
  // The field is filled even without the key, so the key itself is asked, to keep the fallback out
  // of the log.
  if (SystemConfig::CfgNodeData->entries.has("CDNVersion"))
    LoggerHelper::Info(fmt("[SysteConfig] CDNVersion:{0}", *SystemConfig::CDNVersion));
  LoggerHelper::Info(
      fmt("IsUsePlatformUpdate:{0},IsUsePlatformSdk:{1},IsUpdateBigApk:{2},IsOnlyUsePlatformCtrUpdate:{3}",
          SystemConfig::IsUsePlatformUpdate, SystemConfig::IsUsePlatformSdk, SystemConfig::IsUpdateBigApk,
          SystemConfig::IsOnlyUsePlatformCtrUpdate));
  // Comes last, so the callback finds the fields of the web configuration filled.
  finish(true, true);
}

// Returns the body directly, so the whole chain of both files runs inside Init and under its try
// block.
std::string download(const std::string& url) { return eng::fetch("GET", url).body; }

// Starts a fresh key map from cfg.xml, begins loading the tips and backgrounds, and fetches
// common.xml when Init was not given both texts.
void onCfgLoaded(const std::string& content) {
  if (!arrived(content, SystemConfig::CfgUrl)) return;
  LoggerHelper::Info(fmt("cfgHttpUrl:{0} 加载[OK] ", SystemConfig::CfgUrl));
  SystemConfig::CfgNodeData = make<TextMap>();  // an earlier attempt leaves nothing
  addKeys(content);
  // The address of common.xml is itself a key of cfg.xml, so the two downloads can't change
  // places.
  SystemConfig::commonUrl = SystemConfig::GetValueInCfg("parent");

  std::string tips;
  // The key carries the language chosen on the device, or LocalLanguage when none is stored, such
  // as "loadingFloatTipUrl_cn". If that key is absent or empty, the general one is used below.
  if (SystemConfig::isMultiLanguagePackage)
    tips = SystemConfig::GetValueInCfg("loadingFloatTipUrl_" +
                                       eng::preferences().getText("local_language", SystemConfig::LocalLanguage));
  SystemConfig::LoadLoadingFloatTip(tips.empty() ? SystemConfig::GetValueInCfg("loadingFloatTipUrl") : tips);
  SystemConfig::LoadLoadingBackground(SystemConfig::GetValueInCfg("loadingBackgroundUrl"));

  // With both texts supplied, Init calls onCommonLoaded itself.
  if (!SystemConfig::needLoadCommonFile) return;
  const std::string url = SystemConfig::GetRandomUrl(SystemConfig::commonUrl);
  LoggerHelper::Info(fmt("commonHttpUrl:{0} 加载[Start]", url));
  onCommonLoaded(download(url));
}

}  // namespace

// Stores the callback first, so that each outcome below can reach it, then runs the two stages.
// Supplied texts and downloaded ones take the same path through onCfgLoaded and onCommonLoaded.
void SystemConfig::Init(const std::string& cfgXml, const std::string& commonXml, Callback<void(bool, bool)> callback) {
  SCRIPTED_STATIC(SystemConfig, Init, cfgXml, commonXml, callback);
  initCallback() = std::move(callback);
  try {
    // Comes first because loadSystemConfig logs the folder and the loading screen looks for its
    // pictures below it.
    SetRuntimeFolders();
    loadSystemConfig();
    // One empty text is enough to download both files; the other text is then not used.
    needLoadCommonFile = cfgXml.empty() || commonXml.empty();
    if (needLoadCommonFile) {
      const std::string url = GetRandomUrl(CfgUrl);
      LoggerHelper::Info(fmt("cfgHttpUrl:{0} 加载[Start]", url));
      onCfgLoaded(download(url));
    } else {
      LoggerHelper::Debug("[SystemConfig] Driver 中已下载cfg.xml和common.xml");
      onCfgLoaded(cfgXml);
      onCommonLoaded(commonXml);
    }
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("系统配置初始化[Fail],reason:{0}\n{1}", e.message(), e.stack()));
    // Does nothing if an outcome was already reported.
    finish(false, true);
  }
}

// A non-empty Loader::ip takes the place of the writable folder. From "/data" the folders become
// "/data/RuntimeResource/" and "/data/RuntimeResource/Resources/"; the second is built from the
// first, so the order matters.
void SystemConfig::SetRuntimeFolders() {
  const std::string& ip = Loader::ip;
  RuntimeResourcePath = (ip.empty() ? eng::writableDir() : ip) + "/RuntimeResource/";
  ResourcesPath = RuntimeResourcePath + "Resources/";
}

std::string SystemConfig::GetValueInCfg(const std::string& key) {
  SCRIPTED_STATIC(SystemConfig, GetValueInCfg, key);
  // There is no map before cfg.xml has arrived; callers then get "" just as for an absent key.
  return CfgNodeData ? CfgNodeData->entries.get(key) : "";
}

std::string SystemConfig::GetRoleHeadIconUrl(const std::string& roleHeadIconName) {
  SCRIPTED_STATIC(SystemConfig, GetRoleHeadIconUrl, roleHeadIconName);
  const std::string base = GetValueInCfg("avatarHeadIconBaseUrl");
  // The base address must bring its own slash: "icons/" and "12" give "icons/12.png". Without a
  // base the name comes back unchanged, with no ending.
  return base.empty() ? roleHeadIconName : base + roleHeadIconName + ".png";
}

bool SystemConfig::isyyb() {
  SCRIPTED_STATIC(SystemConfig, isyyb);
  return GetValueInCfg("IsYybFlag") == "1";
}
bool SystemConfig::isyybTwo() {
  SCRIPTED_STATIC(SystemConfig, isyybTwo);
  return GetValueInCfg("IsYyb2Flag") == "1";
}

void SystemConfig::CheckOpenCDNBak() {
  SCRIPTED_STATIC(SystemConfig, CheckOpenCDNBak);
  // A device without this preference keeps the current backup settings.
  if (!eng::preferences().has("openCDNBak")) return;
  cdnBakName = GetValueInCfg("BakCdnUrl");
  // Needs both sides: "1" on the device and an address in the web configuration.
  openCDNBak = eng::preferences().getText("openCDNBak") == "1" && !cdnBakName.empty();
  if (openCDNBak) cdnBakRandomName = cdnBakName + "cdnconfig_";
  LoggerHelper::Info(fmt("[SystemConfig.CheckOpenCDNBak] openCDNBak = {0}", openCDNBak));
}

bool SystemConfig::isOtherBrand() { return IsDevado == "1" || GetValueInCfg("IsDevado") == "1"; }

// Moves from the first server list found to the last one, which is that of common.xml when both
// files have one.
void SystemConfig::ResetServerUrl() {
  SCRIPTED_STATIC(SystemConfig, ResetServerUrl);
  if (GetValueInCfg("IsRunCfgServerlist") == "1") return;
  // A web program version above the installed one keeps the current list: 1.3 against an installed
  // 1.2 returns here. ProgramVersion must be filled by then, so this belongs after Init.
  if (VersionInfo::installed && ProgramVersion->Compare(*VersionInfo::installed->ProgramVersion) > 0) return;
  ServerUrl = tempServerUrl;
  LoggerHelper::Info("[ResetServerUrl] tempServerUrl:" + tempServerUrl);
}
