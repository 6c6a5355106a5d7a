/*
 * Gives the pool of assets its list of all bundles and the list of those that don't ship with the
 * application. InitObjectPool loads the first, onManifest sets up the pool and asks for the
 * second, and onExternalManifest either uses that one as it is or has it merged with a newer list,
 * saved on the device or downloaded. The steps are joined by callbacks, so what later ones need
 * waits in the cache fields. A start that succeeds ends in finishManifests, which posts the
 * callback given to InitObjectPool.
 */
#include "assets/ObjectPool.h"
#include "boot/EngineDriver.h"
#include "boot/LoaderDriver.h"
#include "boot/startErrors.h"
#include "boot/UpdateMgr.h"
#include "core/log/LoggerHelper.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "engine/system/web.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/json.h"
#include "kernel/Method.h"
#include "loading/bootTexts.h"
#include "loading/ConfirmBox.h"
#include "loading/ProgressBar.h"
#include "storage/ConstString.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "update/VersionManager.h"

static constexpr const char* kReleased = "发布模式";

// The file that an update has brought, else the one that ships with the application.
static std::string updatedPath(const std::string& name) { return SystemConfig::RuntimeResourcePath + name; }
static std::string addressOf(const std::string& name) {
  const std::string path = updatedPath(name);
  return eng::fileExists(path) ? std::string(ConstString::ASSET_FILE_HEAD) + path : IOUtils::GetStreamPath(name);
}
// The version is part of the name, so a list saved for another version is not found and a new one
// is downloaded. ObjectPool::VERSION has to be set before this is called.
static std::string savedListPath() {
  return updatedPath("Resources/external_local/external_" + ObjectPool::VERSION + ".mk");
}
static void showTip(int32_t line) {
  // The lines asked for go up to 30, so with 30 texts or fewer the tip stays as it is.
  if (SystemConfig::langList.size() > 30) ProgressBar::Instance->UpdateTip(bootText(line));
}

// None when it is damaged.
template<class T> static Ref<T> decoded(const std::string& url, const Bytes& content) {
  try {
    return fromJson<T>(content.view());
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("加载{0} 出错！errormsg={1}", url, e.message()));
    return nullptr;
  }
}

// ---- the manifest of all bundles

void EngineDriver::InitObjectPool(const Callback<void()>& callback) {
  SCRIPTED(InitObjectPool, callback);
  // Kept in a field because the lists arrive over several requests; finishManifests reads it at
  // the end.
  callbackCache_ = callback;
  const std::string& platform = eng::engine().options.platform;
  if (platform == "other" || platform == "macEditor") return loadDevelopmentManifest();
  const std::string url = addressOf("Resources/resources.mk");
  // addressOf falls back to the packaged file by itself, and comparing the addresses tells which
  // one it chose. onManifest needs to know, since there is nothing to fall back on after the
  // packaged list.
  loadManifest(url, url == IOUtils::GetStreamPath("Resources/resources.mk"));
}

void EngineDriver::loadDevelopmentManifest() {
  const std::string& ip = LoaderDriver::ip;
  const std::string path = StringExternsions::GetPath("Resources/resources.mk");
  // Without an ip and without the file the start stops here: finishManifests is not reached and
  // the callback doesn't run.
  if (ip.empty() && !eng::fileExists(path))
    return LoggerHelper::Error(fmt("[开发模式] 文件:{0}未找到 InitObjectPool[Fail]", path));
  LoggerHelper::Info(fmt("[开发模式] 加载:{0} InitObjectPool[Start]", path));
  const auto manifest = fromJson<BundleMap>(ResLoader::LoadByteFile(path).view());
  ObjectPool::Instance()->Initialize(ip, SystemConfig::RuntimeResourcePath, manifest, 60, false);
  LoggerHelper::Info(fmt("[开发模式] assetRootPath:{0}", ObjectPool::ASSET_ROOT_PATH));
  finishManifests();
}

void EngineDriver::loadManifest(const std::string& url, bool isPackaged) {
  LoggerHelper::Info(fmt("[{0}][InitObjectPool] 加载:{1}[Start]", kReleased, url));
  // The answer comes later, when the component may be gone. The handle is tested then, where a
  // bare this would dangle; the other requests here do the same.
  const Handle<EngineDriver> self = this;
  ResLoader::LoadWwwBytes(url, [=](const std::string& url, const Bytes& content) {
    if (self) self->onManifest(url, isPackaged, content);
  });
}

void EngineDriver::onManifest(const std::string& url, bool isPackaged, const Bytes& content) {
  const Ref<BundleMap> manifest = decoded<BundleMap>(url, content);
  if (!manifest) {
    if (isPackaged) return failStart(FormatError("there is no usable list of bundles"));
    // A damaged list from an update is replaced by the packaged one. Passing true ends this after
    // one more try, as a damaged packaged list fails the start.
    return loadManifest(IOUtils::GetStreamPath("Resources/resources.mk"), true);
  }
  LoggerHelper::Info(fmt("[{0}] 加载:{1} [OK]", kReleased, url));
  ProgressBar::Instance->TweenTo(0.5f);
  // Set before the external list is asked for, because the path of the saved list and the address
  // of the download both contain it.
  ObjectPool::VERSION = VersionManager::Instance->localVersion->CDNVersion->ToString();
  ObjectPool::Instance()->Initialize(LoaderDriver::ip, SystemConfig::RuntimeResourcePath, manifest, 60,
                                     SystemConfig::ReleaseMode);
  ObjectPool::RemoteURL(SystemConfig::RemoteResourcesUrl);
  LoggerHelper::Info(fmt("[{0}] assetRootPath:{1}", kReleased, ObjectPool::ASSET_ROOT_PATH));
  LoggerHelper::Info(fmt("[{0}] RemoteURL:{1}", SystemConfig::RemoteResourcesUrl, ObjectPool::VERSION));
  assetBundleTempDictCache_ = manifest;
  ResLoader::LoadWwwBytes(addressOf("Resources/external.mk"), bind(this, &EngineDriver::onExternalManifest));
}

// ---- the bundles that don't ship with the application

void EngineDriver::onExternalManifest(const std::string& url, const Bytes& content) {
  // An empty answer means that there is no such list. That is no error, and the start goes on
  // without external bundles.
  const Ref<TextMap> externals = content.view().empty() ? nullptr : decoded<TextMap>(url, content);
  if (externals && SystemConfig::GetValueInCfg("UseCdnExternal") == "1") {
    externalDictCache_ = externals;
    // The address of the local list is kept as well: mergeExternal gives it to the pool, even when
    // the entries come from the network.
    externalsFileCache_ = url;
    return LoadingLocalExternal();
  }
  if (externals) ObjectPool::Instance()->SetExternalInfo(externals, url);
  isDevado ? loadDevadoManifest() : finishManifests();
}

void EngineDriver::loadDevadoManifest() {
  const Handle<EngineDriver> self = this;
  const std::string url = addressOf("Resources/devado2/resources.mk");
  ResLoader::LoadWwwBytes(url, [=](const std::string& url, const Bytes& content) {
    if (!self) return;
    // A damaged list is left out, and the start finishes without it.
    if (auto manifest = decoded<BundleMap>(url, content)) ObjectPool::Instance()->InitDevado(manifest);
    self->finishManifests();
  });
}

// In a frame of its own: what fails from now on is no failed download.
void EngineDriver::finishManifests() {
  // mergeExternal gets here from inside the try block of takeDownloaded. Called directly, a
  // callback that throws would land in that catch and make the player download the list again. The
  // lambda holds its own copy of the callback and so doesn't need the component.
  eng::post([callback = callbackCache_] {
    if (callback.dead()) return;
    try {
      callback();
    } catch (const Error& e) {
      failStart(e);
    }
  });
}

// A saved list for this version is used without asking the network. The download follows only when
// the list is missing, empty or damaged.
void EngineDriver::LoadingLocalExternal() {
  SCRIPTED(LoadingLocalExternal);
  const std::string path = std::string(ConstString::ASSET_FILE_HEAD) + savedListPath();
  LoggerHelper::Info(fmt("开始加载本地存盘线上mk [Start] path: {0}", path));
  const Handle<EngineDriver> self = this;
  ResLoader::LoadWwwBytes(path, [=](const std::string&, const Bytes& content) {
    if (!self) return;
    if (const Ref<TextMap> list = content.view().empty() ? nullptr : decoded<TextMap>(path, content)) {
      LoggerHelper::Info(fmt("加载本地存盘线上mk [OK] path: {0}", path));
      return self->mergeExternal(list);
    }
    LoggerHelper::Info(fmt("加载本地存盘线上mk [Fail] path: {0} 下载线上cdn mk", path));
    self->DownloadCdnExternalMK();
  });
}

void EngineDriver::DownloadCdnExternalMK() {
  SCRIPTED(DownloadCdnExternalMK);
  showTip(28);
  // RemoteResourcesUrl has to end with a slash, as the version is joined on directly. The plain
  // address is kept beside the random one because the backup's address is made from it.
  const std::string url = SystemConfig::RemoteResourcesUrl + ObjectPool::VERSION + "/external/external.mk",
                    randomUrl = GetRandomUrl(url);
  beginTime1 = eng::tickMs();
  LoggerHelper::Info(fmt("DownloadCdnExternalMK()使用cdn的mk，下载external.mk文件:{0} [Start]", randomUrl));
  const Handle<EngineDriver> self = this;
  LoadConfigContent(randomUrl, [=](const std::string&, const Text& content, const std::string& errorMsg) {
    if (!self) return;
    // LoadConfigContent reports a failure as an empty content with a message. An empty file that
    // arrived without an error is treated the same way, only with an empty message.
    if (content.view().empty()) return self->downloadFromBackup(url, randomUrl, errorMsg);
    ProgressBar::Instance->TweenTo(0.55f);
    self->takeDownloaded(randomUrl, *content);
  });
}

void EngineDriver::downloadFromBackup(const std::string& url, const std::string& failedUrl,
                                      const std::string& errorMsg) {
  const std::string backupUrl = SystemConfig::GetBakUrl(url);
  LoggerHelper::Info(
      fmt("DownloadCdnExternalMK()使用cdn的mk，下载external.mk文件:{0} [Fail], cost:{1}ms, 开启备用cdn下载, url = {2}",
          failedUrl, eng::tickMs() - beginTime1, backupUrl));
  SendErrorApm(1000, failedUrl, errorMsg);
  const Handle<EngineDriver> self = this;
  LoadConfigContent(backupUrl, [=](const std::string&, const Text& content, const std::string& errorMsg) {
    if (!self) return;
    if (!content.view().empty()) return self->takeDownloaded(backupUrl, *content);
    // beginTime1 was set before the first download, so this time covers both attempts.
    LoggerHelper::Info(fmt("DownloadCdnExternalMK()下载备用域名cdn，external.mk文件:{0} [Fail],cost:{1}", backupUrl,
                           eng::tickMs() - self->beginTime1));
    self->SendErrorApm(1010, backupUrl, errorMsg);
    self->TryDownloadExternalAgain();
  });
}

void EngineDriver::takeDownloaded(const std::string& url, const std::string& content) {
  LoggerHelper::Info(fmt("下载external.mk文件:{0}[OK],cost:{1}ms", url, eng::tickMs() - beginTime1));
  try {
    // Parsed and merged before it is saved, so a text that can't be parsed goes to the retry and
    // is not stored.
    mergeExternal(fromJson<TextMap>(content));
    // The text is saved as it came, without the changes of the merge. LoadingLocalExternal merges
    // it again at the next start, against the lists that are there then.
    SaveExternal2Local(content);
  } catch (const Error& e) {
    LoggerHelper::Error(fmt("加载external.mk文件:{0} 出错！errormsg={1}", url, e.message()));
    TryDownloadExternalAgain();
  }
}

void EngineDriver::TryDownloadExternalAgain() {
  SCRIPTED(TryDownloadExternalAgain);
  showTip(30);
  if (SystemConfig::GetValueInCfg("CloseReDownloadExternal") == "1") return;
  const Handle<EngineDriver> self = this;
  // A retry begins with the main address again, not with the backup; refusing quits the
  // application.
  ConfirmBox::Instance->Show(
      bootText(11) + "(C0003)", [=](bool isRetry) { isRetry ? self->DownloadCdnExternalMK() : self->onExit(false); },
      bootText(6), bootText(7), true);
}

// What ships with this package is not external, whatever the network's list says; what doesn't stays so.
void EngineDriver::mergeExternal(const Ref<TextMap>& list) {
  showTip(29);
  const auto& own = externalDictCache_->entries;
  const auto& all = assetBundleTempDictCache_->entries;
  // Say the package knows a, b and c, with b and c external, and the network lists a and b. This
  // loop removes a, which ships. The next one adds c with the package's own value, while b keeps
  // the network's. Names that the package doesn't know stay in the list.
  for (auto& bundle : all)
    if (!own.has(bundle.key)) list->entries.remove(bundle.key);
  if (SystemConfig::GetValueInCfg("CloseRepaireOldPackageCdn") != "1")
    for (auto& bundle : own)
      if (all.has(bundle.key) && !list->entries.has(bundle.key)) list->entries.add(bundle.key, bundle.value);
  ObjectPool::Instance()->SetExternalInfo(list, externalsFileCache_);
  finishManifests();
}

// Only the newest list stays.
void EngineDriver::SaveExternal2Local(const std::string& text) {
  SCRIPTED(SaveExternal2Local, text);
  try {
    const std::string path = savedListPath(), folder = StringExternsions::GetDirectoryName(path);
    LoggerHelper::Info(fmt("SaveExternal2Local 目录名： {0} ", folder));
    // Written before the others are deleted: if this throws, the older files stay.
    eng::replaceFile(path, text);
    // Deletes whatever else is listed in the folder, so nothing but these lists may be kept there.
    for (const std::string& file : eng::listFiles(folder))
      if (file != path) eng::deleteFile(file);
    LoggerHelper::Info(fmt("线上mk存盘完毕 path: {0}", path));
  } catch (const Error& e) {
    // Only logged, because the merged list is in use already. At the next start the missing file
    // leads to a new download.
    LoggerHelper::Info(fmt("线上mk存盘失败！errormsg={0}", e.message()));
  }
}

// ---- requests and reports

void EngineDriver::LoadConfigContent(const std::string& url, const Answer& callback) {
  SCRIPTED(LoadConfigContent, url, callback);
  eng::WebOptions options;
  options.timeout = 15;
  options.expectContinue = true;
  eng::web().get(url, options)->then([=](eng::AnyOp* operation) {
    const auto& request = static_cast<eng::WebRequest&>(*operation);
    // Tested before the status, since a request that never got an answer may have the code 0 too,
    // which the next test lets pass for local files.
    if (request.netError) return callback(url, Text(), request.error);
    // Local files have no status.
    if (request.code != 200 && request.code != 0) return callback(url, Text(), fmt("responseCode:{0}", request.code));
    callback(url, request.body, "");
  });
}

std::string EngineDriver::GetRandomUrl(const std::string& url) {
  SCRIPTED_STATIC(EngineDriver, GetRandomUrl, url);
  return Init::Update::UpdateMgr::GetRandomUrl(url);
}

void EngineDriver::SendErrorApm(int32_t code, const std::string& url, const std::string& errorMsg) {
  SCRIPTED(SendErrorApm, code, url, errorMsg);
  LoggerHelper::Info(fmt("[EngiuneDriver.SendErrorApm()] : 下载CDN文件: {0} [Fail],上报APM code = {1}", url, code));
  reportStartError(code, fmt("文件下载错误: {0}, url: {1}", errorMsg, url));
}

void EngineDriver::onExit(bool result) {
  SCRIPTED(onExit, result);
  // Quits whatever the result says.
  eng::quit();
}
