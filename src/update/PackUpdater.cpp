#include "update/PackUpdater.h"

#include "core/log/LoggerHelper.h"
#include "kernel/format.h"
#include "kernel/formats/Zip.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/bootTexts.h"
#include "update/updateHelp.h"

DESCRIBE(UpdatePack, PkgInfo, ExternalResourceInfo, PackUpdater)

// ---- the list

bool PackUpdater::mayFetchList(const std::string& url) {
  if (mayTry(url, "[自更新] 加载文件:{0}[Fail],已超过{1}/{2}次重试，将退出")) return true;
  giveUp(bootText(17));
  return false;
}

Ref<UpdatePack> PackUpdater::packOf(const XmlElement& entry) const {
  const Text name = safeRelativePath(entry.attribute("n"));
  const auto versions = split(name ? versionsIn(*name) : "", "-");
  if (versions.size() < 2 || versions[0].empty() || versions[1].empty())
    throw FormatError("\"" + entry.attribute("n") + "\" is no name of a pack");
  const auto pack = packNamed(*name);
  pack->fileName = *name;
  pack->lowVersion = make<VersionCodeInfo>(versions[0]);
  pack->hightVersion = make<VersionCodeInfo>(versions[1]);
  pack->md5 = entry.text;
  return pack;
}

bool PackUpdater::readList(const std::string& url, const Text& content) {
  loadList.clear();
  try {
    const auto root = XmlElement::parse(content.view());
    for (const auto& entry : root->children)
      if (const auto pack = packOf(*entry); isNeeded(*pack)) loadList.push_back(pack);
  } catch (const FormatError& e) {
    if (!content.isEmpty()) LoggerHelper::Error(fmt("[自更新] 加载文件:{0}[Fail],reason:{1}", url, e.message()));
    LoggerHelper::Info(fmt("[自更新] 加载文件:{0}[Fail],开始第{1}/{2}次重试", url, curTryNum, maxTryNum));
    return false;
  }
  LoggerHelper::Info(fmt("[自更新] 加载：{0}[OK],cost:{1}ms", url, watch_.ms()));
  return true;
}

// ---- the packs

void PackUpdater::beginPacks() {
  step = -1;
  DownloadNext();
}

void PackUpdater::DownloadNext() {
  SCRIPTED(DownloadNext);
  step++;
  curTryNum = 0;
  Download();
}

// The texts come from a download, too: one that is no format must not hide the box.
static std::string notFetchedText(const UpdatePack& pack) {
  try {
    return fmt(bootText(14), *pack.hightVersion, bootText(16));
  } catch (const FormatError&) {
    return bootText(16);
  }
}

void PackUpdater::Download() {
  SCRIPTED(Download);
  if (size_t(step) >= loadList.size()) return onAllTaken();
  const Ref<UpdatePack> pack = loadList[step];
  if (!mayTry(pack->httpUrl, "[自更新] 文件:{0}已超过{1}/{2}重试次数 [Fail]")) return giveUp(notFetchedText(*pack));
  LoggerHelper::Info(
      fmt("[自更新] 开始加载第{0}/{1}个文件:{2} [Start]", step + 1, int32_t(loadList.size()), pack->httpUrl));
  closeFetch();
  fetch(*pack);
}

void PackUpdater::OnLoadedFail(const std::string& url) {
  SCRIPTED(OnLoadedFail, url);
  Download();
}

void PackUpdater::OnLoaded(const std::string& url) {
  SCRIPTED(OnLoaded, url);
  LoggerHelper::Info(fmt("[自更新] 文件:{0}加载[OK],cost:{1}ms", url, watch_.ms()));
  closeFetch();
  const Ref<UpdatePack> pack = loadList.at(step);
  if (!checkFileMd5(pack)) {
    LoggerHelper::Info(fmt("[自更新] 文件:{0}md5校验[Fail]", pack->localSavePath));
    return Download();
  }
  try {
    take(pack);
  } catch (const Error& e) {
    return failToUnpack(*pack, e.describe());
  }
  DownloadNext();
}

bool PackUpdater::checkFileMd5(const Ref<UpdatePack>& pkgInfo) {
  SCRIPTED(checkFileMd5, pkgInfo);
  return keepIfMatching(pkgInfo->localSavePath, pkgInfo->md5, pkgInfo->httpUrl, kWrongDigest);
}

// ---- the end

void PackUpdater::failToUnpack(const UpdatePack& pack, const std::string& reason) {
  LoggerHelper::Error(fmt("文件:{0},本地路径:{1}解压[Fail],reason:{2}", pack.httpUrl, pack.localSavePath, reason));
  giveUp(withStorageFault(bootTip(18, pack.hightVersion->ToString()), reason));
}

void PackUpdater::giveUp(const std::string& text) {
  closeFetch();
  update::showFinalBox(text);
  finish(false);
}

void PackUpdater::finish(bool isUpToDate) { std::exchange(pkgCallback, {}).callIfAlive(isUpToDate); }
