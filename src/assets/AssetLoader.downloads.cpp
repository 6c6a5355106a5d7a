/*
 * Finds where the file of a bundle is, and deals with downloads that fail. An address is sought
 * among local files first, then in the package, then on the remote host. Failures go through
 * LoadError, which counts them, changes the host now and then, and puts the bundle back in line.
 * The background part takes missing external files from a shared list, one at a time, and stores
 * them without parsing.
 */
#include "assets/AssetLoader.h"
#include "assets/ObjectPool.h"
#include "engine/Engine.h"
#include "engine/system/application.h"
#include "engine/system/Console.h"
#include "engine/system/files.h"
#include "engine/time.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "net/HttpUtils.h"

// ---- Addresses

std::string AssetLoader::storedPath(const std::string& name) const {
  // An empty result means that the bundle is not external, and the callers test for that.
  return _objectPool->IsExternalAsset(name) ? ObjectPool::ASSET_ROOT_PATH + ObjectPool::externalInfo->entries[name]
                                            : "";
}

bool AssetLoader::IsFileExist(const std::string& physicalPath) {
  SCRIPTED(IsFileExist, physicalPath);
  return eng::fileExists(ObjectPool::ASSET_ROOT_PATH + physicalPath) || eng::fileExists(storedPath(physicalPath));
}
bool AssetLoader::IsExternalFile(const std::string& physicalPath) {
  SCRIPTED(IsExternalFile, physicalPath);
  // True when nothing has to be downloaded: the bundle is not an external one, or its file is
  // already here.
  return !_objectPool->IsExternalAsset(physicalPath) || IsFileExist(physicalPath);
}

std::string AssetLoader::GetAssetUrl(const std::string& physicalPath) {
  SCRIPTED(GetAssetUrl, physicalPath);
  const std::string file = (_objectPool->CheckDevadoAbExists(physicalPath) ? "devado2/" : "") + physicalPath;
  const std::string updated = ObjectPool::ASSET_ROOT_PATH + file, stored = storedPath(physicalPath);
  // An updated file wins over a stored download, and both win over the package and the remote
  // host.
  for (const std::string& local : {updated, stored})
    if (!local.empty() && (eng::fileExists(local) || eng::folderExists(local))) return local;

  const std::string& platform = eng::engine().options.platform;
  const bool released = ObjectPool::isReleaseMode || platform == "ios";
  const bool onPlayer = platform == "android" || platform == "windows";
  // Here the local path is returned although nothing exists there yet.
  if (!onPlayer && !released) return stored.empty() ? updated : stored;
  if (stored.empty()) return eng::packagedDir() + "/Resources/" + file;
  if (!loadExternalAction.dead()) {
    // Asking for an address has a side effect: the count rises each time a missing external file
    // gets here while a listener is alive.
    count++;
    if (onPlayer || SystemConfig::GetValueInCfg("IsHideLoadExternalTips") != "1") loadExternalAction(count);
  }
  return RemoteURL + ObjectPool::VERSION + "/" + physicalPath;
}

std::string AssetLoader::CheckCDNHost(const std::string& url, const std::string& physicalPath) {
  SCRIPTED(CheckCDNHost, url, physicalPath);
  // After a 403 or 404 this bundle goes to the other host than the one that refused it, whatever
  // the general switch says.
  if (const std::string* missing = _notFoundResDic.tryGet(physicalPath))
    return SystemConfig::IsCDNBakUrl(*missing) ? SystemConfig::GetMainUrl(*missing) : SystemConfig::GetBakUrl(*missing);
  return swichCDNFlag == 1 ? SystemConfig::GetBakUrl(url) : url;
}

bool AssetLoader::IsEncrypt(const std::string& physicalPath) {
  SCRIPTED(IsEncrypt, physicalPath);
  return isDevado && !_objectPool->CheckDevadoAbExists(physicalPath) && !_objectPool->IsExternalAsset(physicalPath) &&
         physicalPath != "devado2/atlas/cn/devadoatlas.json" &&
         !eng::fileExists(ObjectPool::ASSET_ROOT_PATH + physicalPath);
}
bool AssetLoader::IsContainsWhiteSpace(const std::string& path) {
  SCRIPTED(IsContainsWhiteSpace, path);
  // Only inner spaces count: " a b " contains one, " ab " does not.
  return contains(trimmed(path), " ");
}

// ---- Downloads

void AssetLoader::SetUnityWebRequestParams(eng::WebOptions& request) {
  request.most = int64_t(1) << 30;  // some maps are large
  // The size limit of 1 << 30 bytes, 1 GiB, holds for every request; the settings below only on
  // demand.
  if (!needSetUnityWebRequestParams) return;
  request.timeout = timeout;
  request.expectContinue = useHttpContinue;
  request.redirects = redirectLimit;
  request.chunked = chunkedTransfer;
}

bool AssetLoader::holdsScripts(std::string_view path) {
  // The path is normalized and lowered first, so that "LuaAsset/Main" is held to the same rule as
  // "luaasset/main".
  const std::string place = lower(safeRelativePath(path).view());
  return place.starts_with("luaasset/") || place.starts_with("devado2/luaasset/");
}

// Scripts can do whatever the client can, and nothing else vouches for them on their way.
bool AssetLoader::mayDownload(const std::string& name, const std::string& url, eng::WebOptions& options) {
  if (!holdsScripts(name) || eng::deviceFact("plainScripts") == "1") return true;  // set for test hosts
  options.staysEncrypted = url.starts_with("https://");
  // A refusal queues no retry: LoadFromFile ends, and its Flight gives the bundle up.
  if (!options.staysEncrypted) eng::error(fmt("the scripts {0} are refused: {1} is no https address", name, url));
  return options.staysEncrypted;
}

void AssetLoader::logOnce(const std::string& name, const std::string& text) {
  // Once per bundle, not per text: after a failed download, a damaged file of the same bundle is
  // no longer logged.
  if (_errorPhysicalPath.add(name)) eng::error(text);
}

void AssetLoader::downloadFailed(BundleRecord& bundle, const std::string& url, const eng::WebRequest& request) {
  logOnce(bundle.name, fmt("url {0} Loading error in {1}, the reason is {2}", url, request.error, request.code));
  // Other failures may pass, so they are tried again. With a backup host, the first 403 or 404 is
  // noted and retried there; the second clears the note, reports the file and queues nothing, so
  // the bundle is given up.
  if (request.code != 403 && request.code != 404) {
    LoadError(bundle.name);
  } else if (SystemConfig::openCDNBak && !_notFoundResDic.has(bundle.name)) {
    _notFoundResDic.add(bundle.name, url);  // the other address may have it
    LoadError(bundle.name);
  } else {
    _notFoundResDic.remove(bundle.name);
    HttpUtils::send(code1, fmt("403、404资源：{0},{1}", url, request.code));
  }
}

void AssetLoader::SaveToExternal(const std::string& physicalPath, const std::string& bytes) {
  SCRIPTED(SaveToExternal, physicalPath, bytes);
  const std::string path = storedPath(physicalPath);
  // A file that is already stored is kept. For a bundle that is not external the path is empty and
  // nothing is written.
  if (!path.empty() && !eng::fileExists(path)) eng::replaceFile(path, bytes);
  if (physicalPath == _loadExternalAssetName) _loadExternalAssetName.clear();
}

bool AssetLoader::store(BundleRecord& bundle, const std::string& bytes) {
  try {
    SaveToExternal(bundle.name, bytes);
    return true;
  } catch (const FileError& e) {  // a full disk would make us download without end
    eng::error(e.message());
    // For 30 seconds this holds back retries and the background, but not new bundles from the
    // ordinary queue.
    _downloadAgainAt = eng::frameRealTimeD() + 30;
    LoadError(bundle.name);
    return false;
  }
}

// What was stored is no bundle: a portal's page, or a part of the file. The second time it is given up.
void AssetLoader::dropDamaged(BundleRecord& bundle, const std::string& path) {
  eng::deleteFile(path);
  logOnce(bundle.name, fmt("url {0} Loading error", path));
  // The first damage makes the count 1 and leads to a new download, as the file is gone by now;
  // the second makes it 2 and queues nothing.
  if (++damaged_.getOrAdd(bundle.name) < 2) LoadError(bundle.name);
}

void AssetLoader::LoadError(const std::string& physicalPath) {
  SCRIPTED(LoadError, physicalPath);
  if (!_objectPool->IsExternalAsset(physicalPath)) return;
  // The errors of all external bundles count together, and every third one switches the host for
  // all of them.
  if (++cdnErrorTimes == 3) {
    cdnErrorTimes = 0;
    swichCDNFlag = swichCDNFlag == 1 ? 0 : 1;
  }
  BundleRecord& bundle = record(physicalPath);
  if (!bundle.onlyStore) {
    // The new state tells the Flight to keep the waiting requests, and its old value prevents a
    // second entry in the queue.
    if (std::exchange(bundle.way, BundleRecord::QueuedAgain) != BundleRecord::QueuedAgain) reload_.push_back(&bundle);
    return;
  }
  // A background file returns to the shared list instead of the retry queue. Its state stays as it
  // is, so the Flight makes it idle again, which GetNextExternalAssets requires.
  if (!IsFileExist(physicalPath)) {
    Names& list = ObjectPool::assetInExternalList;
    list.insert(errorCountDict.getOrAdd(physicalPath)++ < 2 ? list.begin() : list.end(), physicalPath);
  }
  _loadExternalAssetName.clear();
}

// ---- The background

void AssetLoader::DaemonPreLoadAsset() {
  // A name that is still set means that the last file is under way, which keeps the background to
  // one at a time.
  if (_loadExternalAssetPending || !_loadExternalAssetName.empty() || eng::frameRealTimeD() < _downloadAgainAt ||
      eng::reachability() == eng::Reachability::NotReachable)
    return;
  PreloadAssetFile();
  // Without externalInfo an empty list does not yet mean that everything is here.
  if (ObjectPool::externalInfo && ObjectPool::assetInExternalList.empty() && !allExternalLoaded.dead())
    allExternalLoaded();
}

void AssetLoader::PreloadAssetFile() {
  SCRIPTED(PreloadAssetFile);
  _loadExternalAssetName = GetNextExternalAssets();
  const std::string name = _loadExternalAssetName;
  if (!name.empty()) {
    errorCountDict.remove(name);
    LoadAssetList({name}, nullptr, false);
  }
  const int32_t total = ObjectPool::totalAssetsCount;
  // The file just taken counts as done, since it has left the list: with 100 in total and 40 left,
  // 60 is reported. The name is empty if none was found.
  progressChange.callIfAlive(total - int32_t(ObjectPool::assetInExternalList.size()), total, name);
}

std::string AssetLoader::GetNextExternalAssets() {
  SCRIPTED(GetNextExternalAssets);
  Names& list = ObjectPool::assetInExternalList;
  auto isWanted = [&](const std::string& name) {
    const BundleRecord& bundle = record(name);
    return !bundle.open && bundle.way == BundleRecord::Idle && !sceneLoadingSet.has(name) &&
           !sceneAssetBundleDict.has(name) && !IsFileExist(name);
  };
  // At most ten entries are examined per call, which bounds the file checks in one frame.
  const auto end = list.begin() + std::min<ptrdiff_t>(10, std::ssize(list));
  const auto next = std::find_if(list.begin(), end, isWanted);
  std::string name = next == end ? "" : *next;
  // The entries passed over leave the list too. If the third is wanted, the first three go; if
  // none of ten is, all ten go and the next pass looks further. The name was copied above because
  // this destroys the entry.
  list.erase(list.begin(), next == end ? end : next + 1);
  return name;
}

std::string AssetLoader::loadExternalAssetName() {
  GETTER(loadExternalAssetName);
  return _loadExternalAssetName;
}
void AssetLoader::StopLoadExternalAsset() {
  SCRIPTED(StopLoadExternalAsset);
  // A file already under way is still finished; only the next one is held back.
  _loadExternalAssetPending = true;
}
void AssetLoader::ContinueLoadExternalAsset() {
  SCRIPTED(ContinueLoadExternalAsset);
  _loadExternalAssetPending = false;
}
void AssetLoader::Print() {
  SCRIPTED(Print);
  eng::error(fmt("external state:{0},{1},{2}", _loadExternalAssetName, eng::reachability(), _loadExternalAssetPending));
}
