/*
 * Patches the packed data file by way of a temporary copy. The list of packages is fetched first,
 * over one of two routes that both end in beginPackages; that makes the copy and turns
 * TessikFileSystem to it, so that each package which take unpacks lands there. hasUpdateVer
 * carries the progress from take to onAllTaken, which puts the copy in the place of the original
 * only if a package went in. In contrast to the external resources, a package is unpacked within
 * take itself, without a queue.
 */
#include "update/UpdatePkgMgr.h"

#include "core/log/LoggerHelper.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "net/HttpUtils.h"
#include "storage/packed/FileAccessManager.h"
#include "storage/packed/TessikFileSystem.h"
#include "storage/ResLoader.h"
#include "storage/StringExternsions.h"
#include "storage/SystemConfig.h"
#include "update/updateHelp.h"

DESCRIBE(UpdatePkgMgr)

UpdatePkgMgr::UpdatePkgMgr(Ref<VersionInfo> localVersion)
    : PackUpdater(localVersion), firstPkgTempFilePath(localVersion->firstPkgOutputPath + "_temp_file") {}

void UpdatePkgMgr::Update(const Result& callback) {
  SCRIPTED(Update, callback);
  if (!localVersion->CompareResourceVersion(SystemConfig::ResourceVersion)) {
    LoggerHelper::Info(fmt("[自更新] 本地版本:{0}>=服务器版本:{1}，没有可更新pkg", *localVersion->ResourceVersion,
                           *SystemConfig::ResourceVersion));
    return callback.callIfAlive(true);
  }
  deleteLeftovers();
  // A value from an earlier run would make onAllTaken switch to a copy that this run never made.
  hasUpdateVer = nullptr;
  curTryNum = 0;
  pkgCallback = callback;
  DownloadPackageMd5();
}

// ---- the list

void UpdatePkgMgr::DownloadPackageMd5() {
  SCRIPTED(DownloadPackageMd5);
  const std::string& url = SystemConfig::PackageMd5Url;
  if (!mayFetchList(url)) return;
  // This route has a handler of its own, because it also hands over an error text, which is
  // reported before the next attempt.
  if (SystemConfig::openCDNBak)
    return ResLoader::DownloadCdnResources2Text(url, bind(this, &UpdatePkgMgr::OnPackageMd5Loaded1));
  ResLoader::LoadWwwText(SystemConfig::GetRandomUrl(url), bind(this, &UpdatePkgMgr::OnPackageMd5Loaded));
}

void UpdatePkgMgr::OnPackageMd5Loaded(const std::string& url, const Text& content) {
  SCRIPTED(OnPackageMd5Loaded, url, content);
  readList(url, content) ? beginPackages() : DownloadPackageMd5();
}

void UpdatePkgMgr::OnPackageMd5Loaded1(const std::string& url, const Text& content, const Text& error) {
  SCRIPTED(OnPackageMd5Loaded1, url, content, error);
  if (readList(url, content)) return beginPackages();
  SendApmCode(url, error.str());
  DownloadPackageMd5();
}

void UpdatePkgMgr::SendApmCode(const std::string& url, const std::string& error) {
  SCRIPTED(SendApmCode, url, error);
  const int32_t code = SystemConfig::IsCDNBakUrl(url) ? 9994 : 9996;
  LoggerHelper::Info(fmt("[UpdatePkgMgr] 下载文件:{0}[Fail], Apm上传code : {1} , error = {2}", url, code, error));
  HttpUtils::send(code, fmt("下载失败：error:{0}, url:{1}", error, url));
}

Ref<UpdatePack> UpdatePkgMgr::packNamed(const std::string& fileName) const {
  const auto pack = make<PkgInfo>();
  pack->httpUrl = SystemConfig::PackageUrl + fileName;
  pack->localSavePath = SystemConfig::RuntimeResourcePath + "package_temp_dir/" + fileName;
  return pack;
}

std::string UpdatePkgMgr::versionsIn(const std::string& fileName) const {
  return replace(replace(fileName, "package", ""), ".pkg", "");
}

bool UpdatePkgMgr::isNeeded(const UpdatePack& pack) const {
  return pack.lowVersion->Compare(*localVersion->ResourceVersion) >= 0 &&
         pack.hightVersion->Compare(*SystemConfig::ResourceVersion) <= 0;
}

// ---- the packages

void UpdatePkgMgr::beginPackages() {
  LoggerHelper::Info(fmt("[自更新] 需下载pkg文件数：{0}", int32_t(loadList.size())));
  try {
    // With an empty list the data file is neither copied nor closed, and onAllTaken finds no
    // hasUpdateVer and leaves it in place.
    if (!loadList.empty()) makeCopy();
  } catch (const Error& e) {
    return failToUnpack(*loadList.front(), e.describe());
  }
  beginPacks();
}

void UpdatePkgMgr::fetch(const UpdatePack& pack) {
  breakPointDownload->Download(SystemConfig::IsSwichCDNBak(pack.httpUrl, false), pack.localSavePath, true, step + 1,
                               int32_t(loadList.size()), bind(this, &PackUpdater::OnLoaded),
                               bind(this, &PackUpdater::OnLoadedFail));
}

void UpdatePkgMgr::take(const Ref<UpdatePack>& pack) {
  FileAccessManager::DecompressFile(pack->localSavePath, nullptr);
  eng::deleteFile(pack->localSavePath);
  // Set only after the unpacking, so it names a version whose contents are in the copy.
  hasUpdateVer = pack->hightVersion;
  LoggerHelper::Info(fmt("[自更新] 文件:{0}加载并解压[OK]", pack->localSavePath));
}

void UpdatePkgMgr::onAllTaken() {
  LoggerHelper::Info(
      fmt("[自更新] 正在切换到新pkg文件,hasUpdateVer:{0}", hasUpdateVer ? hasUpdateVer->ToString() : ""));
  try {
    if (hasUpdateVer) switchToCopy();
  } catch (const Error& e) {
    return failToUnpack(*loadList.back(), e.describe());
  }
  LoggerHelper::Info(fmt("[自更新] 全部加载完成pkg文件数:{0}", int32_t(loadList.size())));
  finish(true);
}

// ---- the copy

static void usePackedFile(const std::string& path) {
  // The old file is closed before the name changes; makeCopy and switchToCopy count on this when
  // they copy or move files afterwards.
  TessikFileSystem::Instance()->Close();
  TessikFileSystem::Instance()->FileFullName = path;
}

void UpdatePkgMgr::deleteLeftovers() const {
  eng::deleteFile(firstPkgTempFilePath);
  PackageBackUp(firstPkgTempFilePath).remove();
  eng::deleteUnfinished(StringExternsions::GetDirectoryName(firstPkgTempFilePath));
}

void UpdatePkgMgr::makeCopy() const {
  const std::string& original = localVersion->firstPkgOutputPath;
  if (eng::fileSize(original) == 0) throw FileError("there is nothing to patch in " + original);
  usePackedFile(original);
  TessikFileSystem::Instance()->Init();  // an interrupted batch of writes is undone while its backup lies beside it
  // Copied only after Init, so the copy starts from the repaired state; the backup belongs to the
  // path of the original and would not be looked for beside the copy.
  eng::copyFile(original, firstPkgTempFilePath);
  usePackedFile(firstPkgTempFilePath);
}

void UpdatePkgMgr::switchToCopy() {
  // Lets go of the copy before it is moved. Init comes after the move, so that it reads the
  // patched contents under the original name.
  usePackedFile(localVersion->firstPkgOutputPath);
  eng::moveFile(firstPkgTempFilePath, localVersion->firstPkgOutputPath);
  TessikFileSystem::Instance()->Init();
  localVersion->ResourceVersion = hasUpdateVer;
  // Comes last: if the move or Init throws, the saved version is still the old one.
  localVersion->Save();
  LoggerHelper::Info(fmt("[自更新] pkg补丁全部更新成功,更新后版本:{0}", *hasUpdateVer));
}
