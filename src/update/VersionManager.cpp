/*
 * Leads the start through a chain of checks in which each step calls the next, often from the
 * callback of a load, a box or an updater. It reads the list of external files, loads the local
 * version, looks at the network, and then compares the application, the external resources and the
 * packed data file in turn. All updaters share one localVersion, so what one of them records is
 * what the next comparison sees. The chain ends well only in succeed, which runs the callback kept
 * by CheckVersion; errors thrown in a step that runs inside attempt end in a final box.
 */
#include "update/VersionManager.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "loading/IOSUpdateMessageBox.h"
#include "loading/Loader.h"
#include "net/HttpUtils.h"
#include "platform/PlatformSdkMgr.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "update/UpdateApkMgr.h"
#include "update/UpdateExternalResourceMgr.h"
#include "update/updateHelp.h"
#include "update/UpdatePkgMgr.h"
#include "update/UpdateProgressBarBgMgr.h"

DESCRIBE(VersionManager)

VersionManager::VersionManager()
    : localVersion(make<VersionInfo>()),
      updateApkMgr(make<UpdateApkMgr>(localVersion)),
      updateExternalResourceMgr(make<UpdateExternalResourceMgr>(localVersion)),
      updatePkgMgr(make<UpdatePkgMgr>(localVersion)),
      updateProgressBarBgMgr(make<UpdateProgressBarBgMgr>(localVersion)) {
  // The same object is made known to the rest of the program, so versions that the updaters record
  // are seen there too.
  VersionInfo::installed = localVersion;
}

void VersionManager::CheckVersion(const Callback<void()>& callback, bool isOpenCheck) {
  SCRIPTED(CheckVersion, callback, isOpenCheck);
  attempt([&] {
    if (!isOpenCheck) return SystemConfig::ReleaseMode ? localVersion->CopyFirstPkg(callback, nullptr) : callback();
    // Kept in a field because the chain goes on after this call has returned; succeed takes it out
    // again.
    checkCallback = callback;
    const std::string stored = SystemConfig::RuntimeResourcePath + "Resources/external.mk";
    // A list in the resource folder goes before the one shipped with the application, which is
    // then only the fallback in readExternalList.
    readExternalList(eng::fileExists(stored) ? "file://" + stored : IOUtils::GetStreamPath("Resources/external.mk"));
  });
}

// No error leaves the player in front of a bar that stands still.
void VersionManager::attempt(const std::function<void()>& step) {
  try {
    step();
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("CheckVersion [Fail] message:{0}", e.message()));
    LoggerHelper::Error(fmt("CheckVersion [Fail] reason:{0}", e.stack()));
    // The choice hangs on the words of the message: an error about a full disk must contain
    // exactly "Disk full" to get its own text.
    const bool isFull = contains(e.message(), "Disk full");
    update::showFinalBox(isFull ? bootText(2) : withStorageFault(bootText(19), e.message()));
  }
}

// The field is emptied before the call, so a callback that starts another check can store a new
// one without losing it.
void VersionManager::succeed() { std::exchange(checkCallback, {}).callIfAlive(); }

// ---- what the device has

// The files that the list of external resources names; none when it is damaged.
static std::optional<std::vector<std::string>> externalFilesIn(const std::string& url, std::string_view list) {
  try {
    std::vector<std::string> files;
    const auto bundles = fromJson<TextMap>(list);
    for (const auto& bundle : *bundles) files.push_back(bundle.value);
    return files;
  } catch (const Error& e) {
    if (!list.empty()) LoggerHelper::Error(fmt("加载{0} 出错！errormsg={1}", url, e.message()));
    // Differs from an empty vector: a readable list without entries is accepted, while this result
    // sends the caller to the built-in list.
    return std::nullopt;
  }
}

void VersionManager::readExternalList(const std::string& url) {
  ResLoader::LoadWwwBytes(url, [self = Ref(this)](const std::string& url, const Bytes& list) {
    const auto files = externalFilesIn(url, list.view());
    const std::string builtIn = IOUtils::GetStreamPath("Resources/external.mk");
    // The fallback happens once. If the built-in list is damaged too, both addresses are equal and
    // the loading goes on with no files.
    if (!files && url != builtIn) return self->readExternalList(builtIn);
    // This may run long after the attempt in CheckVersion has ended, so errors need a new one
    // here.
    self->attempt([&] {
      self->localVersion->LoadLocalFile(bind(self, &VersionManager::OnLocalFile),
                                        files.value_or(std::vector<std::string>()));
    });
  });
}

void VersionManager::OnLocalFile() {
  LoggerHelper::Info("本地文件加载[OK]");
  attempt([&] { CheckNetWork(); });
}

// ---- the network

// Mobile data is spent only on what the game can't do without.
void VersionManager::CheckNetWork() {
  update::logNetwork();
  // The full version of the external resources is not asked here: on mobile data, with application
  // and data file up to date, the check ends without fetching them.
  const bool isBehind = localVersion->CompareProgramVersion(SystemConfig::ProgramVersion) ||
                        localVersion->CompareResourceVersion(SystemConfig::ResourceVersion);
  update::isOnMobileData() && !isBehind ? succeed() : GotoStep3();
}

void VersionManager::OnSetNetwork(bool result) {
  SCRIPTED(OnSetNetwork, result);
  // A refusal leads to the network settings; the answer there either looks at the network again or
  // quits.
  result ? GotoStep3() : update::openNetworkSettings(bind(this, &VersionManager::OnKeepCheckNetWork));
}

void VersionManager::OnKeepCheckNetWork(bool result) {
  SCRIPTED(OnKeepCheckNetWork, result);
  result ? CheckNetWork() : eng::quit();
}

// ---- the application

void VersionManager::GotoStep3() {
  const bool isNewer = localVersion->CompareProgramVersion(SystemConfig::ProgramVersion);
  updateProgressBarBgMgr->Update(updateApkMgr->GetOutputRuntimeResourceFolder());
  // With IsOnlyUsePlatformCtrUpdate the way through the application's update is taken even when
  // its version is not behind.
  if (!isNewer && !SystemConfig::IsOnlyUsePlatformCtrUpdate) return CheckResourceVersions();
  if (SystemConfig::GetValueInCfg("IsOpenUrlForApkorIpa") == "1") {
    const bool hasOwnBox = SystemConfig::IosPlatformName == "Quenvar" && IOSUpdateMessageBox::Instance;
    return offerUpdatePage(hasOwnBox ? *IOSUpdateMessageBox::Instance : *ConfirmBox::Instance);
  }
  const bool isTrial = localVersion->ProgramVersion->Compare(*make<VersionCodeInfo>("1.0.5.0")) < 0;
  if (isTrial && SystemConfig::GetValueInCfg("UpdateApkFromOfficial") == "1") {
    const char* const text =
        "《Sablemere》已正式首发，请““卸载””此删测包后重新在官网下载新包。\n首发多重福利，还能领取删测充值返利哦！";
    return ConfirmBox::Instance->Show(
        text, [](bool) { eng::quit(); }, bootText(25), "", false);
  }
  updateApkMgr->Update();
}

void VersionManager::offerUpdatePage(StartBox& box) {
  box.Show(bootText(24), bind(this, &VersionManager::OnJumpUpdateWithUrl), bootText(25), bootText(7), true);
}

void VersionManager::OnJumpUpdateWithUrl(bool result) {
  SCRIPTED(OnJumpUpdateWithUrl, result);
  if (result) {
    const std::string page = SystemConfig::GetValueInCfg("OpenUrlForApkorIpa");
    LoggerHelper::Info("OpenUrlForApkorIpa:" + page);
    eng::openUrl(page);
  }
  // Both answers quit; agreeing only opens the page first. The client does not go on with an
  // outdated application.
  eng::quit();
}

void VersionManager::test_jump() {
  SCRIPTED(test_jump);
  if (!IOSUpdateMessageBox::Instance) return LoggerHelper::Info("[mm] test_jump Instance = null");
  if (!ConfirmBox::Instance) return LoggerHelper::Info("[mm] test_jump ConfirmBox = null");
  offerUpdatePage(*IOSUpdateMessageBox::Instance);
}

// ---- the resources

void VersionManager::CheckResourceVersions() {
  SCRIPTED(CheckResourceVersions);
  // Needs no attempt, as it catches its own errors: a package that can't be deleted costs space
  // but must not hold up the update.
  DeleteApkFile();
  attempt([&] { CheckExternalResourceVersion(); });
}

// Packages of earlier updates.
void VersionManager::DeleteApkFile() {
  const std::string folder = updateApkMgr->LocalApkFolder();
  try {
    for (const std::string& file : eng::listFiles(folder, "*.apk")) eng::deleteFile(file);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("删除目录下:{0} apk文件 [Fail],reason:{1}", folder, e.describe()));
  }
}

static void postStatistics(const std::string& name) {
  try {
    // Errors are caught here, so that a failed report does not break the update it is about.
    if (Loader::isPostLog) PlatformSdkMgr::Instance->PostLog(name);
  } catch (const Error& e) {
    HttpUtils::send(8006, "postLog(" + name + ")打点异常ex=" + e.describe());
  }
}

void VersionManager::CheckExternalResourceVersion() {
  // The external resources come before the data file; CheckPkgVersion follows at once if they are
  // up to date, otherwise from the callback.
  if (!localVersion->CompareFullResourceVersion(SystemConfig::FullResourceVersion)) return CheckPkgVersion();
  postStatistics("pkg_download_begin");
  updateExternalResourceMgr->Update(bind(this, &VersionManager::onUpdateExternalResourceCallback));
}

void VersionManager::onUpdateExternalResourceCallback(bool result) {
  postStatistics(result ? "pkg_download_success" : "pkg_download_failed");
  // The chain stops here without succeed, so the client does not start.
  if (!result) return LoggerHelper::Error("外部资源更新失败！");
  LoggerHelper::Info("外部资源更新成功！");
  attempt([&] { CheckPkgVersion(); });
}

void VersionManager::CheckPkgVersion() {
  if (localVersion->CompareResourceVersion(SystemConfig::ResourceVersion))
    return updatePkgMgr->Update(bind(this, &VersionManager::onUpdatePkgCallback));
  LoggerHelper::Info("apk和pkg都没有可更新！");
  succeed();
}

void VersionManager::onUpdatePkgCallback(bool result) {
  if (!result) return LoggerHelper::Error("资源更新失败！");
  LoggerHelper::Info("资源更新成功！");
  succeed();
}

// ---- for others

bool VersionManager::CompareProgramVersion(const Ref<VersionCodeInfo>& serverProgramVersion) const {
  SCRIPTED(CompareProgramVersion, serverProgramVersion);
  return localVersion->CompareProgramVersion(serverProgramVersion);
}

void VersionManager::OpenUrl() {
  SCRIPTED(OpenUrl);
  updateApkMgr->OpenUrl();
}

std::string VersionManager::GetOutputRuntimeResourceFolder() {
  SCRIPTED(GetOutputRuntimeResourceFolder);
  return updateApkMgr->GetOutputRuntimeResourceFolder();
}

std::string VersionManager::GetStreamingAssetsmkFilePath() {
  SCRIPTED(GetStreamingAssetsmkFilePath);
  return updateApkMgr->GetStreamingAssetsmkFilePath();
}
