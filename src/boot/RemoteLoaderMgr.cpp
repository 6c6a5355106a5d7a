/*
 * Works through requested assets in order, turning each into the list of files that ObjectPool
 * says it depends on and downloading those one by one. work() is the single loop behind it:
 * fetch() sets isBusy_ to stop it, and the download's callback clears that and calls work() again.
 * Waiting assets are in waitLoadList_, while curLoadList_ and step_ tell how far the present one
 * has come.
 */
#include "boot/RemoteLoaderMgr.h"

#include "assets/ObjectPool.h"
#include "core/log/LoggerHelper.h"
#include "engine/system/application.h"
#include "engine/system/files.h"
#include "kernel/format.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "loading/HttpWrappr.h"
#include "storage/ConstString.h"

namespace GameMain::RemoteLoader {

DESCRIBE(RemoteLoaderMgr)

// On phones the server is the start option device.assetServer.
RemoteLoaderMgr::RemoteLoaderMgr() {
  httpUrl = eng::isPhone() ? eng::deviceFact("assetServer")
                           : std::string(ConstString::ASSET_FILE_HEAD) + SystemConfig::ResourcesPath;
  localPath = eng::isPhone() ? SystemConfig::ResourcesPath : eng::writableDir() + "/remote_test/";
}

void RemoteLoaderMgr::Load(const std::string& path) {
  SCRIPTED(Load, path);
  if (path.empty() || std::ranges::count(waitLoadList_, path)) return;
  waitLoadList_.push_back(path);
  // Only the first request goes through StartLoad(), which lifts a pause; later ones leave a pause
  // in force.
  std::exchange(isStarted_, true) ? work() : StartLoad();
}
void RemoteLoaderMgr::LoadList(const std::vector<std::string>& list) {
  SCRIPTED(LoadList, list);
  for (auto& path : list) Load(path);
}
void RemoteLoaderMgr::CancelLoad(const std::string& path) {
  SCRIPTED(CancelLoad, path);
  std::erase(waitLoadList_, path);
}

void RemoteLoaderMgr::StartLoad() {
  SCRIPTED(StartLoad);
  isPause_ = false;
  LoggerHelper::Debug("开始");
  work();
}
void RemoteLoaderMgr::PauseLoad() {
  SCRIPTED(PauseLoad);
  isPause_ = true;
  LoggerHelper::Debug("暂停");
}

// Goes on until a file is on its way.
void RemoteLoaderMgr::work() {
  while (!isPause_ && !isBusy_) {
    if (step_ < curLoadList_.size()) {
      const std::string& file = curLoadList_[step_];
      isWanted(file) ? fetch(file) : void(step_++);
    } else if (!waitLoadList_.empty()) {
      // A copy, because CancelLoad() erases the very element that front() refers to.
      const std::string path = waitLoadList_.front();
      CancelLoad(path);
      curLoadList_ = ObjectPool::Instance()->GetDependAssetPhysicalPathList(path);
      step_ = 0;
      // Lets the idle message appear once more when this asset is done.
      isPrint_ = false;
    } else {
      if (!std::exchange(isPrint_, true)) LoggerHelper::Debug("[在线下载] 下载器已空闲");
      return;
    }
  }
}

// The names come from a manifest of the web: none may lead out of the folder.
static bool staysBelow(const std::string& file) {
  // An empty first step means a path from the root, as in "/a/b"; a colon there means a drive, as
  // in "C:/a".
  const auto steps = split(eng::normalPath(file), "/");
  return !steps[0].empty() && !contains(steps[0], ":") && std::ranges::count(steps, "..") == 0;
}

bool RemoteLoaderMgr::isWanted(const std::string& file) const {
  auto pool = ObjectPool::Instance();
  if (!staysBelow(file)) {
    LoggerHelper::Error("[在线下载依赖] no path for an asset: " + file);
    return false;
  }
  // Only the presence of a local file counts, so one that exists isn't compared with the server's.
  return !pool->IsLoadedAsset(file) && !pool->GetPresistAssetData(file) && !eng::fileExists(localPath + file);
}

void RemoteLoaderMgr::fetch(const std::string& file) {
  isBusy_ = true;
  HttpWrappr::LoadWwwDataForSpecial(httpUrl + file, [=, self = Ref(this)](const std::string&, const Bytes& bytes) {
    try {
      if (!bytes) throw MissingKey("nothing came");
      eng::replaceFile(self->localPath + file, *bytes);
    } catch (const Error&) {
      LoggerHelper::Info(fmt("[在线下载依赖] curLoadList[{0}]={1} Download [Fail]", self->step_, file));
    }
    // A failed file is passed over too, so that it can't hold up the rest. isBusy_ must be false
    // before work(), or its loop would end at once.
    self->step_++;
    self->isBusy_ = false;
    self->work();
  });
}

}  // namespace GameMain::RemoteLoader
