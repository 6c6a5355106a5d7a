/*
 * Runs a chain of packs through two stages that overlap: a download on one side, and on the other
 * a background job that unpacks what has arrived. The stages meet in decompressQueue: take fills
 * it and DecompressPackage empties it, one pack at a time. DecompressPackage is called again after
 * each arrival, after each unpacked pack and after the last download, so whichever stage finishes
 * last ends the update. The local version rises with each unpacked pack, and the full version is
 * written only when all of them are in.
 */
#include "update/UpdateExternalResourceMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "engine/system/workers.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "loading/bootTexts.h"
#include "loading/DownloadProgress.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/ResLoader.h"
#include "storage/SystemConfig.h"

DESCRIBE(UpdateExternalResourceMgr)

static std::string externalPackFolder() { return SystemConfig::RuntimeResourcePath + "externalResource_temp_dir"; }

void UpdateExternalResourceMgr::Update(const Result& callback) {
  SCRIPTED(Update, callback);
  // mayTry in the base counts up from here; without the reset a second update would begin with the
  // attempts of the first one used up.
  curTryNum = 0;
  pkgCallback = callback;
  DownloadExternalResourceMd5();
}

// ---- the list

void UpdateExternalResourceMgr::DownloadExternalResourceMd5() {
  SCRIPTED(DownloadExternalResourceMd5);
  const std::string& url = SystemConfig::ExternalResourceMd5Url;
  if (!mayFetchList(url)) return;
  ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(url),
                         bind(this, &UpdateExternalResourceMgr::OnExternalResourceMd5Loaded));
}

void UpdateExternalResourceMgr::OnExternalResourceMd5Loaded(const std::string& url, const Text& content) {
  SCRIPTED(OnExternalResourceMd5Loaded, url, content);
  if (!readList(url, content)) return DownloadExternalResourceMd5();
  LoggerHelper::Info(fmt("[自更新] 需下载pkg最小版本{0}，文件数：{1}", *localVersion->ExternalResourceVersion,
                         int32_t(loadList.size())));
  beginPacks();
}

Ref<UpdatePack> UpdateExternalResourceMgr::packNamed(const std::string& fileName) const {
  const auto pack = make<ExternalResourceInfo>();
  pack->httpUrl = SystemConfig::ExternalResourceUrl + fileName;
  pack->localSavePath = externalPackFolder() + "/" + fileName;
  return pack;
}

// "externalResource1.0.0.0-1.0.0.1.pkg"
std::string UpdateExternalResourceMgr::versionsIn(const std::string& fileName) const {
  constexpr size_t kHead = 16, kTail = 4;
  return fileName.size() < kHead + kTail ? "" : fileName.substr(kHead, fileName.size() - kHead - kTail);
}

bool UpdateExternalResourceMgr::isNeeded(const UpdatePack& pack) const {
  return pack.lowVersion->Compare(*localVersion->ExternalResourceVersion) >= 0;
}

// ---- downloading

void UpdateExternalResourceMgr::fetch(const UpdatePack& pack) {
  isDownloading = true;
  webClientDownload->AsyncDownloadFile(pack.httpUrl, pack.localSavePath, true, step + 1, int32_t(loadList.size()),
                                       bind(this, &PackUpdater::OnLoaded), bind(this, &PackUpdater::OnLoadedFail));
}

void UpdateExternalResourceMgr::take(const Ref<UpdatePack>& pack) {
  if (step == 0) LoggerHelper::Info("[自更新] 开始ExternalResource解压线程");
  decompressQueue.push_back(pack);
  DecompressPackage();
}

void UpdateExternalResourceMgr::onAllTaken() {
  // The flag must fall before the call below. If the last pack is already unpacked, this call
  // alone is left to see the empty queue and end the update.
  isDownloading = false;
  loadList.empty() ? OnCompleted() : DecompressPackage();
}

// ---- unpacking

static void unpackExternalPack(const std::string& path, std::stop_token stop, const FileFetch::Progress& progress) {
  // No percentage equals -1, so the first report gets through; after that only a new whole percent
  // does. Of 1000 bytes, 10 to 19 all count as 1 and are reported once.
  int64_t lastPercent = -1;
  FileAccessManager::DecompressFile(path, [&](int64_t done, int64_t total) {
    // The callback has no result to refuse with, so it throws to break off. The test stands before
    // the percent filter, so that a stop is noticed at each report.
    if (stop.stop_requested() || eng::ending().stop_requested()) throw Error("the unpacking was stopped");
    if (const int64_t percent = done * 100 / total; std::exchange(lastPercent, percent) != percent)
      progress(done, total);
  });
  eng::deleteFile(path);
}

void UpdateExternalResourceMgr::DecompressPackage() {
  SCRIPTED(DecompressPackage);
  // decompressingPkgInfo doubles as the mark of a running job; a pack that arrives meanwhile waits
  // in the queue until onUnpacked calls again.
  if (decompressingPkgInfo) return;
  if (decompressQueue.empty()) return isDownloading ? void() : recordFullVersion();
  decompressingPkgInfo = decompressQueue.front();
  decompressQueue.pop_front();
  unpacking_.start(
      [path = decompressingPkgInfo->localSavePath](std::stop_token stop, const FileFetch::Progress& progress) {
        unpackExternalPack(path, stop, progress);
        return "";
      },
      {bind(this, &UpdateExternalResourceMgr::onUnpacked), bind(this, &UpdateExternalResourceMgr::onUnpackingFailed),
       bind(this, &UpdateExternalResourceMgr::OnDecompressFileProgress)});
}

// While downloads run, the bar is theirs.
void UpdateExternalResourceMgr::OnDecompressFileProgress(int64_t decompressedLength, int64_t totalLength) {
  SCRIPTED(OnDecompressFileProgress, decompressedLength, totalLength);
  if (isDownloading) return;
  if (DownloadProgress::instance) DownloadProgress::instance->Close();
  ProgressBar::Instance->UpdateTip(bootTip(27, decompressingPkgInfo->fileName));
  // The casts come before the division: in whole numbers 50 of 200 would give 0 and not 0.25.
  ProgressBar::Instance->UpdateProgressForce(float(decompressedLength) / float(totalLength), true);
}

void UpdateExternalResourceMgr::onUnpacked(const std::string&) {
  try {
    localVersion->ExternalResourceVersion = decompressingPkgInfo->hightVersion;
    localVersion->Save();
  } catch (const Error& e) {
    // The failure path still reads decompressingPkgInfo, which is why it is cleared only after the
    // saving.
    return onUnpackingFailed(e.describe());
  }
  LoggerHelper::Info(fmt("[自更新] 文件:{0}加载并解压[OK]", decompressingPkgInfo->localSavePath));
  decompressingPkgInfo = nullptr;
  DecompressPackage();
}

void UpdateExternalResourceMgr::onUnpackingFailed(const std::string& error) {
  decompressQueue.clear();
  // The exchange frees the mark, while its result keeps the pack alive until failToUnpack returns.
  failToUnpack(*std::exchange(decompressingPkgInfo, nullptr), error);
}

// ---- the end

void UpdateExternalResourceMgr::recordFullVersion() {
  try {
    // The folder goes first: if that throws, the full version stays as it was.
    eng::deleteFolder(externalPackFolder());
    localVersion->FullResourceVersion = SystemConfig::FullResourceVersion;
    localVersion->Save();
  } catch (const Error& e) {
    return failToUnpack(*loadList.back(), e.describe());
  }
  LoggerHelper::Info(fmt("[自更新] 全部加载完成externalResource文件数:{0}", int32_t(loadList.size())));
  OnCompleted();
}

void UpdateExternalResourceMgr::OnCompleted() {
  SCRIPTED(OnCompleted);
  LoggerHelper::Info("[自更新] UpdateExternalResource OnCompleted!");
  closeFetch();
  finish(true);
}
