/*
 * Carries the start-up from the first stage's hand-over to the engine as a chain of callbacks.
 * Setup stores what it was given and has the configuration read; the boot texts, the platform SDK,
 * the version check, the packed files and EngineDriver follow in that order. A failure in the
 * configuration or the texts leads to a dialog whose answer runs the same chain again or leaves
 * the game. LoadClient, which makes Main, is a separate entry outside this chain.
 */
#include "boot/LoaderDriver.h"

#include "boot/Driver.h"
#include "boot/EngineDriver.h"
#include "boot/Main.h"
#include "boot/startErrors.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TimerHeap.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "loading/DownloadProgress.h"
#include "loading/stages.h"
#include "net/HttpUtils.h"
#include "platform/android/regionalSdks.h"
#include "platform/desktop/PcForeignLauncherSdkMgr.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/ResLoader.h"
#include "update/VersionManager.h"

DESCRIBE(LoaderDriver)

void LoaderDriver::made() {
  eng::print("LoaderDriver 1.0.9.2");
  Instance = this;
  eng::frameRate(30);
  node().keep();
  eng::neverSleep();
  repeat(&LoaderDriver::Tick, 1, 0.02);
  isPostLog = Driver::isPostLog;
}

void LoaderDriver::update() {
  realTimeSinceStartUp = eng::realTime();
  onUpdate.run();
}

void LoaderDriver::Tick() {
  SCRIPTED(Tick);
  TimerHeap::Tick();
  FrameTimerHeap::Tick();
}

// ---- what the first stage hands over

void LoaderDriver::Setup(const std::string& cfgXml, const std::string& commonXml, bool isIphoneTest,
                         const Ref<AnyList>& args) {
  SCRIPTED(Setup, cfgXml, commonXml, isIphoneTest, args);
  LoggerHelper::Info(fmt("[Setup()] cfgXml.len:{0},commonXml.len:{1}", u16len(cfgXml), u16len(commonXml)));
  takeArguments(*args);
  // Has to follow takeArguments, because the CDN is looked up by the language set there.
  chooseNetwork();
  // The dialogs must exist before SystemConfig::Init, whose callback may show the confirm box or
  // change the loading bar.
  makeDialogs(*args);
  // Kept so that OnConfirm can start the configuration again with the same two texts.
  cfgXml_ = cfgXml;
  commonXml_ = commonXml;
  SystemConfig::isIphoneTest = isIphoneTest;
  node().add<DownloadProgress>();
  VersionManager::Instance = make<VersionManager>();
  SystemConfig::Init(cfgXml, commonXml, bind(this, &LoaderDriver::LoadLangUrl));
  ProgressBar::Instance->CheckLoadingResCompelete(false);
  LoadCoInvestList();
}

void LoaderDriver::takeArguments(const AnyList& args) {
  // An index past the end yields an empty Value, so a short list and an unset entry are treated
  // alike: the present setting stays.
  auto given = [&](size_t i) { return i < args.size() ? args.at(i) : Value(); };
  if (const Value host = given(4); !host.isNone()) ip = host.to<std::string>();
  if (const Value language = given(5); !language.isNone()) SystemConfig::Language = language.to<std::string>();
  if (const Value texts = given(6); !texts.isNone()) SystemConfig::langList = texts.to<std::vector<std::string>>();
}

void LoaderDriver::chooseNetwork() {
  SystemConfig::cdnDict = Driver::regionAddresses("cdn");
  // A language without an entry falls back to "http", which makes the random name
  // "httpcdnconfig_".
  SystemConfig::cdnName = SystemConfig::cdnDict->entries.get(SystemConfig::Language, "http");
  SystemConfig::cdnRandomName = SystemConfig::cdnName + "cdnconfig_";
}

void LoaderDriver::makeDialogs(const AnyList& args) {
  // Entries 0 to 3 are read without a length test, unlike the later ones, so the first stage must
  // supply them.
  auto skin = [&](size_t i) { return args.at(i).to<Ref<eng::Node>>().get(); };
  ConfirmBox::Instance = make<ConfirmBox>(skin(0));
  if (args.size() >= 8 && !args.at(7).isNone()) IOSUpdateMessageBox::Instance = make<IOSUpdateMessageBox>(skin(7));
  auto bar = make<ProgressBar>(skin(1), args.at(2).to<float>(), args.at(3).to<float>());
  ProgressBar::Instance = bar;
  // The bar moves only through this list, which update() runs in each frame.
  onUpdate.add(bind(bar, &ProgressBar::OnUpdate));
  ProgressBar::loadStep = 1;
  bar->Show(false);
  // Jumps to 0.1 at once and then glides towards 0.3. Main carries on from there with 0.8 and up
  // to 0.95.
  bar->UpdateProgressForce(0.1f, true);
  bar->TweenTo(0.3f);
}

// ---- configuration and texts

void LoaderDriver::LoadLangUrl(bool result, bool downloadCfgResult) {
  if (!result) {
    LoggerHelper::Error("InitSystemConfig Fail");
    return InitSystemConfigCallback(false, downloadCfgResult);
  }
  // A language from the first stage takes precedence; the configuration only fills an empty one.
  if (SystemConfig::Language.empty()) SystemConfig::Language = SystemConfig::GetValueInCfg("Language");
  LoggerHelper::Info("Language:" + SystemConfig::Language + ",ip:" + ip);
  // Texts handed over by the first stage save the download, and the chain goes straight on.
  if (!SystemConfig::langList.empty()) {
    LoggerHelper::Info("lang conent has download");
    return InitSystemConfigCallback(true, downloadCfgResult);
  }
  beginTime_ = eng::tickMs();
  const std::string url = SystemConfig::GetRandomUrl(SystemConfig::GetValueInCfg("langUrl"));
  LoggerHelper::Info(fmt("下载文件:{0} [Start]", url));
  ResLoader::LoadWwwText(url, bind(this, &LoaderDriver::OnLangUrlLoaded));
}

void LoaderDriver::OnLangUrlLoaded(const std::string& url, const Text& content) {
  // An empty answer counts as a failed download. The second false makes askAgain offer the network
  // settings.
  if (content.view().empty()) {
    LoggerHelper::Error("lang content is null url:" + url);
    return InitSystemConfigCallback(false, false);
  }
  SystemConfig::langList = parseBootTexts(*content, Keyless::WholeLine);
  InitSystemConfigCallback(true, false);
}

void LoaderDriver::InitSystemConfigCallback(bool result, bool downloadCfgResult) {
  if (!result) return askAgain(downloadCfgResult);
  SystemConfig::CheckOpenCDNBak();
  ProgressBar::isDevado = SystemConfig::isOtherBrand();
  if (SystemConfig::GetValueInCfg("ShowFloatTip") == "1") ProgressBar::Instance->SetLabFloatTipVisibility(true);
  AddPlatformSdkScript();
  versionNo = "Version:" + SystemConfig::GetValueInCfg("VersionNo");
  // Restarts the clock, so OnUpdateVersionCallback logs the time of the version check without the
  // download before it.
  beginTime_ = eng::tickMs();
  checkVersion();
}

// Confirming either box reads the configuration again; they differ in the other answer. With true,
// declining goes through OnConfirm to OnResetGame. With false, it goes to OnSetNetwork, which
// opens the network settings and shows the box again.
void LoaderDriver::askAgain(bool downloadCfgResult) {
  if (downloadCfgResult)
    ConfirmBox::Instance->Show("SystemConfig Init Fail！", bind(this, &LoaderDriver::OnConfirm), bootText(6),
                               bootText(9), true);
  else
    ConfirmBox::Instance->Show(bootText(11), bind(this, &LoaderDriver::OnSetNetwork), bootText(6), bootText(10), true);
}

void LoaderDriver::OnSetNetwork(bool result) {
  SCRIPTED(OnSetNetwork, result);
  if (result) return OnConfirm(true);
  // A failure can come before AddPlatformSdkScript has run, hence the test. Without an SDK the box
  // simply returns.
  if (PlatformSdkMgr::Instance) PlatformSdkMgr::Instance->SetNetwork();
  askAgain(false);  // the player comes back from the settings
}

void LoaderDriver::OnConfirm(bool result) {
  SCRIPTED(OnConfirm, result);
  if (!result) return OnResetGame(false);
  SystemConfig::Init(cfgXml_, commonXml_, bind(this, &LoaderDriver::LoadLangUrl));
}

void LoaderDriver::OnResetGame(bool) {
  // Without a configuration nobody knows the platform yet.
  PlatformSdkMgr::Instance ? PlatformSdkMgr::Instance->RestartGame() : eng::quit();
}

// ---- the platform

static const Type& sdkOf(const std::string& platform) {
  const std::string& language = SystemConfig::Language;
  if (!SystemConfig::IsUsePlatformSdk) return typeOf<PlatformSdkMgr>();
  if (platform == "android") {
    static const OrderedMap<std::string, const Type*> regions{
        {"kr", &typeOf<AndroidKoreaSdkMgr>()}, {"tw", &typeOf<AndroidTwSdkMgr>()}, {"en", &typeOf<AndroidEnSdkMgr>()},
        {"ru", &typeOf<AndroidRuSdkMgr>()},    {"jp", &typeOf<AndroidJpSdkMgr>()}, {"de", &typeOf<AndroidDeSdkMgr>()},
        {"sa", &typeOf<AndroidSaSdkMgr>()}};
    return *regions.get(language, &typeOf<AndroidSdkMgr>());
  }
  if (platform != "windows") return typeOf<PlatformSdkMgr>();
  if (SystemConfig::GetValueInCfg("IsPcQQ") == "1") return typeOf<PcQQSdkMgr>();
  return language == "kr" ? typeOf<PcKrSdkMgr>() : language == "jp" ? typeOf<PcJpSdkMgr>() : typeOf<PcSdkMgr>();
}

void LoaderDriver::AddPlatformSdkScript() {
  // Looks the SDK up at each call instead of capturing it, so it can be installed before the
  // component exists.
  HttpUtils::deviceInfo() = [] {
    return PlatformSdkMgr::Instance ? PlatformSdkMgr::Instance->GetDeviceInfo() : nullptr;
  };
  const Type& sdk = sdkOf(eng::engine().options.platform);
  // A component of this class that is already on the node is kept, so a repeated call adds no
  // second one.
  if (!node().get(sdk)) node().add(sdk);
  if (&sdk != &typeOf<PlatformSdkMgr>()) LoggerHelper::Info(fmt("[AddPlatformSdk] 添加{0}[OK]", sdk.shortName()));
}

void LoaderDriver::checkVersion() {
  const std::string& platform = eng::engine().options.platform;
  const Callback<void()> done = bind(this, &LoaderDriver::OnUpdateVersionCallback);
  // An editor outside release mode skips the check and goes on at once. In release mode
  // IsOpenVersionCheck is passed along, whereas the platforms below pass true.
  if (platform == "windowsEditor" || platform == "macEditor") {
    if (!SystemConfig::ReleaseMode) {
      LoggerHelper::Info("[开发模式] 加载引擎库[Start]");
      return done();
    }
    LoggerHelper::Info(fmt("[{0}] 版本检查开启状态:{1}",
                           SystemConfig::isIphoneTest ? "IphoneTest模式" : "开发模式下--发布模式",
                           SystemConfig::IsOpenVersionCheck));
    return VersionManager::Instance->CheckVersion(done, SystemConfig::IsOpenVersionCheck);
  }
  static const OrderedMap<std::string, const char*> names{{"windows", "PC"}, {"ios", "IPhone"}, {"android", "Android"}};
  const auto name = names.tryGet(platform);
  // A platform missing from the table ends the chain here, since done is not called. A newly
  // supported one therefore needs an entry.
  if (!name) return;
  LoggerHelper::Info(fmt("[{0}发布模式] 版本检查[Start]", *name));
  VersionManager::Instance->CheckVersion(done, true);
}

// ---- the engine stage

void LoaderDriver::OnUpdateVersionCallback() {
  stageReached("version check");
  LoggerHelper::Info(fmt("版本检查[OK],cost:{0}ms", eng::tickMs() - beginTime_));
  ProgressBar::Instance->SetLabFloatTipVisibility(true);
  ProgressBar::Instance->UpdateTip("");
  SystemConfig::ResetServerUrl();
  LoadEngine();
}

void LoaderDriver::LoadEngine() {
  LoggerHelper::Info(fmt("[LoadEngine] 正在载入引擎库 releaseMode:{0}[Start]", SystemConfig::ReleaseMode));
  // An Error from the packed files or from adding EngineDriver goes to failStart instead of
  // escaping into the version check that called back.
  try {
    InitFileSystem();
    stageReached("packed files");
    node().add<EngineDriver>();
  } catch (const Error& e) {
    failStart(e);
  }
}

void LoaderDriver::InitFileSystem() {
  if (SystemConfig::IsUseFileSystem) TessikFileSystem::Instance()->Init();
}

void LoaderDriver::LoadClient() {
  SCRIPTED(LoadClient);
  LoggerHelper::Debug("正在载入主程序");
  LoggerHelper::Info(fmt("[{0}][LoadClient] 加载主程序[Start]", "发布模式"));
  ConfirmBox::Instance->Close();
  // The new object is not held here; Main::InitMain stores it in Main::_instance.
  make<Main>();
}

// ---- co-investment packages

void LoaderDriver::LoadCoInvestList() {
  SCRIPTED_STATIC(LoaderDriver, LoadCoInvestList);
  // Once the names are there, further calls do nothing. After a failed download the dictionary is
  // still unset, so a later call tries again.
  if (SystemConfig::GetValueInCfg("IsUseCoInvestUrl") != "1" || SystemConfig::coInvestDict) return;
  const std::string url = SystemConfig::GetValueInCfg("CoInvestUrl");
  LoggerHelper::Info(fmt("下载共投包映射url:{0} [Start]", url));
  ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(url), &LoaderDriver::OnCoInvestListLoaded);
}

void LoaderDriver::OnCoInvestListLoaded(const std::string& urls, const Text& contents) {
  if (contents.view().empty()) return eng::error(fmt("urls:{0} 加载的内容为空", urls));
  // Filled completely before it is published in coInvestDict, so an error while parsing leaves no
  // half-read dictionary behind. An entry with gid "7" and name "abc" maps "7" to "abc".
  auto names = make<TextMap>();
  const auto entries = parseJson(contents.view()).to<Ref<JsonList>>();
  for (const Value& entry : *entries) {
    const auto& members = entry.to<Ref<JsonMap>>()->entries;
    names->entries.set(members["gid"].to<std::string>(), members["name"].to<std::string>());
  }
  SystemConfig::coInvestDict = names;
  LoggerHelper::Info(fmt("下载共投包映射url:{0} [Success]", urls));
}
