#include "update/UpdateApkMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/deviceBridge.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/DownloadProgress.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"
#include "storage/xml/XMLParser.h"
#include "update/updateHelp.h"
#include "update/VersionManager.h"

DESCRIBE(AssetList, UpdateApkMgr, PlatformUpdateCallback)

static bool runsOn(std::string_view platform) { return eng::engine().options.platform == platform; }

void UpdateApkMgr::Update() {
  SCRIPTED(Update);
  GetOutputRuntimeResourceFolder();
  if (SystemConfig::IsUsePlatformUpdate) {
    SetPlatformUpdateCallback();
    if (SystemConfig::IsUpdateBigApk) return updateByPlatform();
    return ExportFromStreamingAssets(bind(this, &UpdateApkMgr::updateByPlatform));
  }
  curTryNum = 0;
  const std::string address = SystemConfig::ApkUrl.substr(0, SystemConfig::ApkUrl.find('?'));
  const Text name = safeRelativePath(IOUtils::GetFileName(address, '/'));
  const bool isTaken = lower(name.view()).starts_with("pkg");  // the game's data lies in the same folder
  localApkPath = LocalApkFolder() + (name && !isTaken ? *name : "update.apk");
  LoggerHelper::Info(fmt("localApkFolder:{0},localApkPath:{1}", LocalApkFolder(), localApkPath));
  if (!SystemConfig::IsUpdateBigApk) return ExportFromStreamingAssets(bind(this, &UpdateApkMgr::OnExportFinished));
  if (runsOn("ios")) {
    LoggerHelper::Info("[自更新] IOS大包更新！");
    return goOnWithoutInstaller();
  }
  if (DownloadProgress::instance) DownloadProgress::instance->Show(SystemConfig::ApkUrl, 0, 0, 1, 1);
  DownloadApk(false);
}

void UpdateApkMgr::goOnWithoutInstaller() {
  if (localVersion->CompareProgramVersion(SystemConfig::ProgramVersion)) return update::showFinalBox("下载apk失败");
  VersionManager::Instance->CheckResourceVersions();
}

// ---- folders

std::string UpdateApkMgr::LocalApkFolder() {
  GETTER(LocalApkFolder);
  return GetOutputRuntimeResourceFolder();
}

std::string UpdateApkMgr::GetOutputRuntimeResourceFolder() {
  SCRIPTED(GetOutputRuntimeResourceFolder);
  if (!outputRuntimeResourceFolder.empty()) return outputRuntimeResourceFolder;
  const bool isEditor = runsOn("windowsEditor") || runsOn("macEditor");
  outputRuntimeResourceFolder = isEditor ? eng::writableDir() + "/RuntimeResource/" : SystemConfig::RuntimeResourcePath;
  outputResourceFolder = outputRuntimeResourceFolder + "Resources/";
  LoggerHelper::Info("[UpdateApkMgr] outputResourceFolder:" + outputResourceFolder);
  return outputRuntimeResourceFolder;
}

std::string UpdateApkMgr::GetStreamingAssetsmkFilePath() const {
  SCRIPTED(GetStreamingAssetsmkFilePath);
  return IOUtils::GetStreamPath("Resources/resources.mk");
}

// ---- the platform's own update

void UpdateApkMgr::updateByPlatform() { runsOn("android") ? OnPlatformUpdate() : goOnWithoutInstaller(); }

void UpdateApkMgr::SetPlatformUpdateCallback() {
  SCRIPTED(SetPlatformUpdateCallback);
  if (!runsOn("android")) return;
  LoggerHelper::Info("[Android] Init PlatformUpateCallback");
  eng::find("Driver")->getOrAdd<PlatformUpdateCallback>();
  eng::deviceBridge().call("setUpdateCallBack", {"Driver"});
}

void UpdateApkMgr::OnPlatformUpdate() {
  SCRIPTED(OnPlatformUpdate);
  if (!runsOn("android")) return;
  LoggerHelper::Info("[Android] update apk");
  eng::deviceBridge().call("updateVersion");
}

void UpdateApkMgr::OpenUrl() {
  SCRIPTED(OpenUrl);
  if (!runsOn("android")) return;
  LoggerHelper::Info("[Android] 打开一个url");
  eng::deviceBridge().call("OpenUrl");
}

// ---- the export

void UpdateApkMgr::ExportFromStreamingAssets(const Callback<void()>& callback) {
  SCRIPTED(ExportFromStreamingAssets, callback);
  GetOutputRuntimeResourceFolder();
  LoggerHelper::Info(fmt("更新apk包ProgramVersion:{0} 将导出sd卡资源", *localVersion->ProgramVersion));
  exportCallback = callback;
  watch_.restart();
  ResLoader::LoadWwwBytes(GetStreamingAssetsmkFilePath(), bind(this, &UpdateApkMgr::OnLoadmk));
}

// When this throws, for a damaged manifest or a full disk, it is called again without bytes.
void UpdateApkMgr::OnLoadmk(const std::string& url, const Bytes& bytes) {
  SCRIPTED(OnLoadmk, url, bytes);
  if (bytes.view().empty()) {
    LoggerHelper::Info(fmt("[自更新] file:{0}[Not Found],StreamingAssets没有可导出资源,SD卡资源导出完成", url));
    return finishExport();
  }
  if (const std::string copy = outputResourceFolder + "resources.mk"; !eng::fileExists(copy))
    XMLParser::SaveBytes(copy, *bytes);
  const auto manifest = fromJson<AssetList>(bytes.view());
  LoggerHelper::Info(fmt("[自更新] resources.mk文件: {0} 加载[OK],cost:{1}ms", url, watch_.ms()));
  if (!manifest->assetMemoryDict || manifest->assetMemoryDict->size() == 0) {
    LoggerHelper::Info("[自更新] StreamingAssets没有可导出资源");
    return finishExport();
  }
  collectExports(*manifest);
  step = -1;
  ExportNext();
}

void UpdateApkMgr::collectExports(const AssetList& manifest) {
  watch_.restart();
  exportFileList.clear();
  for (const auto& [path, mode] : *manifest.assetMemoryDict)
    if (!(mode & EXTERNAL_MASK) && !eng::fileExists(outputResourceFolder + path)) exportFileList.push_back(path);
  LoggerHelper::Info(fmt("[自更新] 搜集导出资源:{0}个,cost:{1}ms", int32_t(exportFileList.size()), watch_.ms()));
  watch_.restart();
}

void UpdateApkMgr::ExportNext() {
  SCRIPTED(ExportNext);
  const auto count = int32_t(exportFileList.size());
  if (++step >= count) {
    LoggerHelper::Info(fmt("[自更新] StreamingAssets已全部导出{0}/{1},cost:{2},导出目录:{3}", step, count, watch_.ms(),
                           SystemConfig::ResourcesPath));
    return finishExport();
  }
  curExpAssetPath = exportFileList.at(step);
  const std::string source = IOUtils::GetStreamPath("Resources/" + curExpAssetPath);
  const std::string target = outputResourceFolder + curExpAssetPath;
  if (eng::fileExists(target)) return OnLoaded(true);
  ProgressBar::Instance->UpdateTip(fmt("正在导出第{0}/{1}个文件", step + 1, count));
  if (!contains(curExpAssetPath, "bytes/gameLoader.bytes"))
    return ResLoader::LoadWwwBytes(source, target, bind(this, &UpdateApkMgr::OnLoaded));
  ResLoader::ExportGameLoaderBytes(source, target, bind(this, &UpdateApkMgr::OnLoaded));
  LoggerHelper::Info("Export Bytes$GameLoader file!");
}

void UpdateApkMgr::OnLoaded(bool result) {
  SCRIPTED(OnLoaded, result);
  ProgressBar::Instance->UpdateProgressForce(float(step) / float(exportFileList.size()), true);
  ExportNext();
}

void UpdateApkMgr::finishExport() { std::exchange(exportCallback, {}).callIfAlive(); }

void UpdateApkMgr::OnExportFinished() {
  SCRIPTED(OnExportFinished);
  if (runsOn("ios")) {
    LoggerHelper::Info("[自更新] IOS小包更新 StreamingAssets资源导出[Finish]！");
    return goOnWithoutInstaller();
  }
  LoggerHelper::Info("[自更新] StreamingAssets资源导出[Finish]！");
  DownloadApk(false);
}

// ---- the package

void UpdateApkMgr::DownloadApk(bool isUseRandomUrl) {
  SCRIPTED(DownloadApk, isUseRandomUrl);
  const std::string& url = SystemConfig::ApkUrl;
  if (!mayTry(url, "[自更新apk] 加载:{0} 超过重试次数:{1}/{2}[Fail]"))
    return update::showFinalBox(isUseRandomUrl ? "apk md5验证失败" : "下载apk失败");
  breakPointDownload->Dispose();
  breakPointDownload->Download(isUseRandomUrl ? SystemConfig::GetRandomUrl(url) : url, localApkPath, true, 1, 1,
                               bind(this, &UpdateApkMgr::OnApkFinished), bind(this, &UpdateApkMgr::OnApkFail));
}

void UpdateApkMgr::OnApkFinished(const std::string& url) {
  SCRIPTED(OnApkFinished, url);
  LoggerHelper::Info(fmt("[自更新apk] apk:{0}下载完成！", url));
  breakPointDownload->Dispose();
  checkMd5();
}

void UpdateApkMgr::OnApkFail(const std::string& url) {
  SCRIPTED(OnApkFail, url);
  LoggerHelper::Info(fmt("[自更新apk] Apk:{0}载失败！", url));
  DownloadApk(false);
}

// A cache on the way may hold an older package: the next attempt goes past it.
void UpdateApkMgr::checkMd5() {
  SCRIPTED(checkMd5);
  checkFileMd5(localApkPath, SystemConfig::ApkMd5) ? InstallApk(localApkPath) : DownloadApk(true);
}

bool UpdateApkMgr::checkFileMd5(const std::string& filePath, const std::string& srcMd5) {
  SCRIPTED(checkFileMd5, filePath, srcMd5);
  return keepIfMatching(filePath, srcMd5, filePath, "apk文件:{0} 验证失败 srcMd5:{1},curMd5:{2}");
}

// The client never runs the file itself.
void UpdateApkMgr::InstallApk(const std::string& apkPath) {
  SCRIPTED(InstallApk, apkPath);
  LoggerHelper::Info("[自更新apk] 开始安装apk: " + localApkPath);
  eng::deviceBridge().call("openFile", {localApkPath});
  eng::quit();
}

// ---- the platform's answers

void PlatformUpdateCallback::OnNotNewVersion(const std::string& s) {
  SCRIPTED(OnNotNewVersion, s);
  LoggerHelper::Info("[OnNotNewVersion] result:" + s);
  VersionManager::Instance->CheckResourceVersions();
}
void PlatformUpdateCallback::OnCancelNormalUpdate(const std::string& s) {
  SCRIPTED(OnCancelNormalUpdate, s);
  LoggerHelper::Info("[OnCancelNormalUpdate] resp:" + s);
  eng::quit();
}
void PlatformUpdateCallback::OnCancelForceUpdate(const std::string& s) {
  SCRIPTED(OnCancelForceUpdate, s);
  LoggerHelper::Info("[OnCancelForceUpdate] resp:" + s);
  eng::quit();
}
void PlatformUpdateCallback::OnNotSDCard(const std::string& s) {
  SCRIPTED(OnNotSDCard, s);
  LoggerHelper::Info("[OnNotSDCard] resp:" + s);
}
void PlatformUpdateCallback::OnCheckVersionFailure(const std::string& s) {
  SCRIPTED(OnCheckVersionFailure, s);
  LoggerHelper::Info("[OnCheckVersionFailure] resp:" + s);
}
void PlatformUpdateCallback::OnForceUpdateLoading(const std::string& s) {
  SCRIPTED(OnForceUpdateLoading, s);
  LoggerHelper::Info("[OnForceUpdateLoading] resp:" + s);
}
void PlatformUpdateCallback::OnNormalUpdateLoading(const std::string& s) {
  SCRIPTED(OnNormalUpdateLoading, s);
  LoggerHelper::Info("[OnNormalUpdateLoading] resp:" + s);
}
void PlatformUpdateCallback::OnNetWorkError(const std::string& s) {
  SCRIPTED(OnNetWorkError, s);
  LoggerHelper::Info("[OnNetWorkError] resp:" + s);
}
void PlatformUpdateCallback::OnUpdateException(const std::string& s) {
  SCRIPTED(OnUpdateException, s);
  LoggerHelper::Info("[OnUpdateException] resp:" + s);
}
